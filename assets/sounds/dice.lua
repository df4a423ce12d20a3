-- The rattle of a throw, and the bounces of plain, upgraded and fully upgraded dice.
local synth = require("kit.synth")
local sounds = require("world.catalogue").diceSounds

synth.effect(sounds.throw, 0.04, { { "wood", "A6 F6 B6 G6 C7" }, { "shaker", "C5 C5 C5 C5 C5" }, loudness = -17 })

local NOTES = { "C", "D", "E", "G" }
local RINGS = { false, "marimba", "bell" }
local LOUDNESS = { -22, -21, -20 }

for set, files in ipairs(sounds.bounces) do
  for variant, file in ipairs(files) do
    local lines = { { "wood", NOTES[variant] .. "6" }, loudness = LOUDNESS[set] }
    if RINGS[set] then lines[2] = { RINGS[set], NOTES[variant] .. "6", 0.5 } end
    synth.effect(file, 0.06, lines)
  end
end
