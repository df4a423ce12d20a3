require "kit"
local map = require("world.boards").maps[5]

require "kit.game.map_help"(file "m4/pop_notice", "Pop_worldmap", map, {
  {"drawGame", "mapHelpDraw"}, {"olympic", "mapHelpOlympic"}, {"worldTour", "mapHelpTravel"},
})
