require "kit"
local map = require("world.boards").maps[5]

require "kit.game.map_help"(file "m4/pop_notice", "Pop_worldmap", map, {
  {{"Lucky Draw", "🎰"}, "mapHelpDraw"}, {map.olympic, "mapHelpOlympic"}, {map.worldTour, "mapHelpTravel"},
})
