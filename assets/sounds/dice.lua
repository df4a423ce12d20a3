-- The rattle of a throw, and the bounces of plain, upgraded and fully upgraded dice.
local synth = require("kit.synth")
local sounds = require("world.catalogue").diceSounds

synth.effect(sounds.throw, 0.04, { { "wood", "A5 F5 B5 G5 C6" }, { "shaker", "C5 C5 C5 C5 C5" }, peak = 0.35 })

local NOTES = { "C", "D", "E", "G" }
local RINGS = { false, "marimba", "bell" }

for set, files in ipairs(sounds.bounces) do
  for variant, file in ipairs(files) do
    local lines = { { "wood", NOTES[variant] .. "5" }, peak = 0.35 }
    if RINGS[set] then lines[2] = { RINGS[set], NOTES[variant] .. "6", 0.5 } end
    synth.effect(file, 0.06, lines)
  end
end
