require "kit"
local map = require("world.boards").maps[3]

require "kit.game.map_help"(file "m2/pop_notice", "Pop_mapinfo", map, {
  {"drawGame", "mapHelpDraw"}, {"bonusGame", "mapHelpBonus"}, {"worldTour", "mapHelpTravel"},
})
