require "kit"
local map = require("world.boards").maps[1]

require "kit.game.map_help"(file "pop_notice", "Pop_worldmap", map, {
  {map.bonusGame, "mapHelpBonus"}, {map.olympic, "mapHelpOlympic"}, {map.worldTour, "mapHelpTravel"},
})
