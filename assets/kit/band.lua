-- Arranges a melody and its chords into a looping tune: bass, broken chords and a shaker under the
-- melody, which is played once by each of the tune's lead instruments.
local synth = require("kit.synth")

local RATE = 16000 -- the instruments are mellow, and baking time grows with the rate
local PEAK = 0.45
local STEPS_PER_BAR = 8

-- One bar in eighths. 1, 3 and 5 are the chord's tones, 8 the octave, x all three, "." a rest.
local styles = {
  stroll = { bass = "1...5..1", chords = "..x...x.", shaker = "..x...x." },
  bounce = { bass = "1.5.1.5.", chords = ".x.x.x.x", shaker = "..x...xx" },
  island = { bass = "1..5..1.", chords = ".x..x.x.", shaker = "x.xxx.xx" },
  drift = { bass = "1.....5.", chords = "13585313", shaker = "........" },
  chase = { bass = "1.11.15.", chords = "15851585", shaker = ".x.x.x.x" },
}

local function chordTones(name, octave)
  local letter, minor = name:match("^([A-G][#b]?)(m?)$")
  local root = synth.pitch(letter .. octave)
  local third = root + (minor == "m" and 3 or 4)
  return { ["1"] = { root }, ["3"] = { third }, ["5"] = { root + 7 }, ["8"] = { root + 12 }, x = { root, third, root + 7 } }
end

local function playPattern(mix, instrument, pattern, tones, at, step, length, gain)
  for position, symbol in pattern:gmatch("()([^.])") do
    for _, pitch in ipairs(tones[symbol]) do
      mix:note(instrument, at + (position - 1) * step, length * step, gain / math.sqrt(#tones[symbol]), pitch)
    end
  end
end

local function accompany(mix, style, chords, at, step)
  for bar, chord in ipairs(chords) do
    local start = at + (bar - 1) * STEPS_PER_BAR * step
    playPattern(mix, "bass", style.bass, chordTones(chord, 2), start, step, 1.6, 0.55)
    playPattern(mix, "pluck", style.chords, chordTones(chord, 3), start, step, 0.7, 0.3)
    playPattern(mix, "shaker", style.shaker, { x = { 0 } }, start, step, 0.3, 0.16)
  end
end

-- tune: bpm, style, chords (one a bar), melody (in eighths), leads.
return function(path, tune)
  local step, chords = 30 / tune.bpm, {}
  for chord in tune.chords:gmatch("%S+") do chords[#chords + 1] = chord end
  local steps = #chords * STEPS_PER_BAR
  local mix = synth.mix(RATE, #tune.leads * steps * step)
  for verse, lead in ipairs(tune.leads) do
    local at = (verse - 1) * steps * step
    accompany(mix, styles[tune.style], chords, at, step)
    if mix:line(lead, tune.melody, at, step, 0.55) ~= steps then error("the melody does not fill its bars", 2) end
  end
  mix:save(path, PEAK)
end
