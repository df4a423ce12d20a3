-- The default die, and one for each dice of the catalogue.
local Mesh = require "kit.mesh"
local catalogue = require "world.catalogue"

Mesh.die({one = "red"}):save("Dice_Default.ASE")

for _, dice in ipairs(catalogue.dice) do
  Mesh.die({color = dice.colour, faces = dice.rainbow, pips = dice.pips, stars = dice.key == "Star"}):save(dice.file)
end
