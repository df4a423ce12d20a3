require "kit"
local map = require("world.boards").maps[2]

require "kit.game.map_help"(file "m1/pop_notice", "Pop_spacemap2", map, {
  {"tax", "mapHelpTaxPot"}, {"island", "mapHelpBlackHole"}, {"bonusGame", "mapHelpBonus"},
})
