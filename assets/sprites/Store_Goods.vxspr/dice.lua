-- The icons of the catalogue's dice.
require "kit"
local catalogue = require "world.catalogue"

local spr = file "Store_Goods"

for _, dice in ipairs(catalogue.dice) do
  local tint = dice.key == "Classic" and "white" or dice.colour
  spr:both(dice.icon, draw.die(72, tint):animated(motion.sway(5, 2400)))
end
