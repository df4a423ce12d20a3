require "kit"
local map = require("world.boards").maps[5]

require "kit.game.map_help"(file "m4/pop_notice", "Pop_worldmap", map, {
  {{"LuckyDraw", "🎰"}, "mapHelpDraw"}, {map.olympic, "mapHelpOlympic"}, {map.worldTour, "mapHelpTravel"},
})
