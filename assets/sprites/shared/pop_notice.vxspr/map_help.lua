require "kit"
local map = require("world.boards").maps[1]

require "kit.game.map_help"(file "pop_notice", "Pop_worldmap", map, {
  {"bonusGame", "mapHelpBonus"}, {"olympic", "mapHelpOlympic"}, {"worldTour", "mapHelpTravel"},
})
