-- The fills of the menus' gauges. The game stops one at the width of the layer that holds it, so each serves any layer
-- up to WIDTH wide and of its own height. The layout draws the groove.
require "kit"

local spr = file "gauge"
local WIDTH = 420

local GAUGES = {
  {"gauge_1", 6, "blue"}, {"gauge_2", 6, "orange"}, -- a low and a high ability, on a card's back
  {"gauge_3", 10, "blue", stub = true}, {"gauge_4", 10, "orange"}, {"gauge_9", 10, "pink"}, -- in lists; the dice's share
  {"gauge_13", 10, "blue"}, {"gauge_13bg", 10, "#b5d3ff", stub = true}, -- a dice ability (empty at 1), and its maximum
  {"gauge_6", 12, "purple"}, {"gauge_7", 12, "green"}, -- dice level, card experience
  {"gauge_8", 12, "gold"}, {"gauge_12", 16, "gold"}, -- the player's experience: top bar, result screen
  {"gauge_5", 16, "pink"}, {"gauge_14", 22, "pink"}, -- gift points
}

for _, gauge in ipairs(GAUGES) do
  local name, height, tint = unpack(gauge)
  spr:gauge(name, rect(0, 0, WIDTH, height), {color = tint, stub = gauge.stub})
end
