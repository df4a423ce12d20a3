-- Arranges melodies and their chords into a looping tune, with bass, broken chords and a shaker under each melody.
local synth = require("kit.synth")

local RATE = 16000 -- the instruments are mellow, and baking time grows with the rate
local LOUDNESS = -19
local STEPS_PER_BAR = 8

-- How hard each instrument plays to carry a melody as loudly as the others.
local leads = { marimba = 0.9, flute = 0.44, pluck = 0.77, horn = 0.45, keys = 0.57, cosmic = 0.53, bell = 0.67 }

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

-- However many notes a pattern has, it is as loud as the others.
local function playPattern(mix, instrument, pattern, tones, at, step, length, gain)
  local _, rests = pattern:gsub("%.", "")
  for position, symbol in pattern:gmatch("()([^.])") do
    for _, pitch in ipairs(tones[symbol]) do
      mix:note(instrument, at + (position - 1) * step, length * step,
        gain / math.sqrt(#tones[symbol] * (#pattern - rests)), pitch)
    end
  end
end

local function accompany(mix, style, chords, at, step)
  for bar, chord in ipairs(chords) do
    local start = at + (bar - 1) * STEPS_PER_BAR * step
    playPattern(mix, "bass", style.bass, chordTones(chord, 2), start, step, 1.6, 0.9)
    playPattern(mix, "pluck", style.chords, chordTones(chord, 4), start, step, 0.7, 0.75)
    playPattern(mix, "shaker", style.shaker, { x = { 0 } }, start, step, 0.3, 1.7)
  end
end

-- tune: bpm, style, and its strains, each with chords (one a bar), a melody (in eighths) and the lead that plays it.
return function(path, tune)
  local step, steps = 30 / tune.bpm, 0
  local mix = synth.mix(RATE)
  for _, strain in ipairs(tune) do
    local chords = {}
    for chord in strain.chords:gmatch("%S+") do chords[#chords + 1] = chord end
    accompany(mix, styles[tune.style], chords, steps * step, step)
    local length = mix:line(strain.lead, strain.melody, steps * step, step, leads[strain.lead])
    if length ~= #chords * STEPS_PER_BAR then error("the melody does not fill its bars", 2) end
    steps = steps + length
  end
  mix:save(path, LOUDNESS, steps * step)
end
