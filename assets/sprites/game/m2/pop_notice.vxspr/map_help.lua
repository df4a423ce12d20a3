require "kit"
local map = require("world.boards").maps[3]

require "kit.game.map_help"(file "m2/pop_notice", "Pop_mapinfo", map, {
  {{"LuckyDraw", "🎰"}, "mapHelpDraw"}, {map.bonusGame, "mapHelpBonus"}, {map.worldTour, "mapHelpTravel"},
})
