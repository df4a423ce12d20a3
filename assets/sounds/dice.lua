-- The rattle of a throw and the knocks of a landing die, which ring brighter as the dice is upgraded.
local sounds = require("world.catalogue").diceSounds

local function synth(path, effects)
  local arguments = { "-R", "-n", "-r", "22050", "-c", "1", "-b", "16", "$out" }
  for word in effects:gmatch("%S+") do table.insert(arguments, word) end
  bake.sox(path, arguments)
end

synth(sounds.throw, "synth 0.28 pinknoise vol 0.3 bandpass 1400 900 tremolo 22 85 fade q 0.05 0.28 0.18 norm -14")

local sets = { { pitch = 330, seconds = 0.07 }, { pitch = 523, seconds = 0.11 }, { pitch = 880, seconds = 0.24 } }
local intervals = { 1, 9 / 8, 5 / 4, 3 / 2 }
for number, set in ipairs(sets) do
  for variant, path in ipairs(sounds.bounces[number]) do
    local knock = "synth %g triangle %d vol 0.4 fade t 0.002 %g %g"
    synth(path, knock:format(set.seconds, set.pitch * intervals[variant], set.seconds, set.seconds - 0.005))
  end
end
