-- The icons of the catalogue's dice.
require "kit"
local catalogue = require "world.catalogue"

local spr = file "Store_Goods"

local function picture(dice)
  if dice.key == "Classic" then return draw.die(72) end
  return draw.group {
    draw.die(68, dice.colour, {pips = dice.pips, paint = dice.rainbow and draw.horizontal(unpack(dice.rainbow))}),
    draw.circle(15, {fill = "white", stroke = "ink", width = 2.5}):at(24, -26), draw.emoji(dice.emoji, 20):at(24, -26),
  }:flat()
end

for _, dice in ipairs(catalogue.dice) do spr:both(dice.icon, picture(dice):animated(motion.sway(5, 2400))) end
