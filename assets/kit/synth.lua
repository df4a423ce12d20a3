-- A small additive synthesiser for the game's music and effects.
--
-- A line of notes is a text: "C5 E5 G5:2 - C6+E6:4". A note lasts one step, or ":n" steps;
-- "-" is a rest, "+" joins a chord, "C4>C6" slides, and "|" is a bar line for the reader.
local synth = {}

local sin, exp, floor, min, abs = math.sin, math.exp, math.floor, math.min, math.abs
local TAU = 2 * math.pi
local RELEASE = 0.04 -- seconds; every note fades out, so nothing clicks
local MAX_PEAK = 0.8

-- partials: { frequency ratio, level, decay per second }. ring: how long a note outlasts its steps.
local instruments = {
  marimba = { ring = 0.25, partials = { { 1, 1, 7 }, { 4, 0.25, 28 } } },
  bell = { ring = 0.45, partials = { { 1, 1, 4.5 }, { 2, 0.3, 7 }, { 3, 0.12, 12 } } },
  coin = { ring = 0.2, partials = { { 1, 1, 12 }, { 2.76, 0.3, 20 } } },
  pluck = { ring = 0.1, partials = { { 1, 1, 6 }, { 2, 0.45, 10 }, { 3, 0.25, 16 } } },
  keys = { ring = 0.15, partials = { { 1, 1, 2.5 }, { 2, 0.3, 5 } } },
  flute = { attack = 0.03, vibrato = 0.004, partials = { { 1, 1, 0.7 }, { 2, 0.18, 1 } } },
  horn = { attack = 0.02, partials = { { 1, 1, 1.2 }, { 2, 0.5, 1.5 }, { 3, 0.3, 2.5 }, { 4, 0.1, 4 } } },
  cosmic = { attack = 0.02, ring = 0.25, vibrato = 0.012, partials = { { 1, 1, 2.5 }, { 3, 0.15, 3 } } },
  -- A phone's speaker plays only the upper partials, from which the ear makes out the rest.
  bass = { partials = { { 1, 1, 3 }, { 2, 0.6, 4 }, { 3, 0.45, 5 }, { 4, 0.4, 5 }, { 6, 0.35, 6 }, { 8, 0.25, 7 } } },
  blip = { partials = { { 1, 1, 14 } } },
  wood = { noise = 90, partials = { { 1, 1, 45 }, { 2.4, 0.4, 70 } } },
  shaker = { attack = 0.004, noise = 55, partials = {} },
}

local SEMITONES = { C = 0, D = 2, E = 4, F = 5, G = 7, A = 9, B = 11 }
local ACCIDENTALS = { ["#"] = 1, b = -1, [""] = 0 }

-- The MIDI number of a name such as "F#4".
function synth.pitch(name)
  local letter, accidental, octave = name:match("^([A-G])([#b]?)(%d)$")
  if not letter then error("not a note: " .. name) end
  return 12 * (octave + 1) + SEMITONES[letter] + ACCIDENTALS[accidental]
end

local function frequency(pitch) return 440 * 2 ^ ((pitch - 69) / 12) end

local function addPartial(wave, rate, partial, from, to, vibrato)
  local step = TAU * frequency(from) * partial[1] / rate
  local slide = 2 ^ ((to - from) / 12 / #wave)
  local level, decay, phase = partial[2], exp(-partial[3] / rate), 0
  if frequency(math.max(from, to)) * partial[1] > rate * 0.45 then return end -- it would alias
  for i = 1, #wave do
    wave[i] = wave[i] + level * sin(phase)
    phase = phase + (vibrato and step * (1 + vibrato * sin(TAU * 5.5 * i / rate)) or step)
    step, level = step * slide, level * decay
  end
end

-- Its own generator, so that every bake gives the same bytes.
local function addNoise(wave, rate, decay)
  local seed = 1
  for i = 1, #wave do
    seed = seed * 16807 % 2147483647
    wave[i] = wave[i] + (seed / 2147483647 - 0.5) * exp(-decay * i / rate)
  end
end

local function renderNote(instrument, rate, from, to, seconds)
  local wave = {}
  for i = 1, floor((seconds + (instrument.ring or 0)) * rate) do wave[i] = 0 end
  for _, partial in ipairs(instrument.partials) do addPartial(wave, rate, partial, from, to, instrument.vibrato) end
  if instrument.noise then addNoise(wave, rate, instrument.noise) end
  local attack, release = (instrument.attack or 0.003) * rate, min(RELEASE * rate, #wave / 2)
  for i = 1, floor(min(attack, #wave)) do wave[i] = wave[i] * i / attack end
  for i = 0, floor(release) do wave[#wave - i] = wave[#wave - i] * i / release end
  return wave
end

local Mix = {}
Mix.__index = Mix

function synth.mix(rate) return setmetatable({ rate = rate, samples = {}, waves = {} }, Mix) end

function Mix:note(instrumentName, at, seconds, gain, from, to)
  local instrument = instruments[instrumentName] or error("no instrument " .. instrumentName)
  local key = table.concat({ instrumentName, from, to or from, seconds }, " ")
  local wave = self.waves[key] or renderNote(instrument, self.rate, from, to or from, seconds)
  self.waves[key] = wave
  local samples, start = self.samples, floor(at * self.rate)
  for i = #samples + 1, start + #wave do samples[i] = 0 end
  for i = 1, #wave do samples[start + i] = samples[start + i] + gain * wave[i] end
end

-- Plays a line of notes from second `at`, `step` seconds a step. Returns its length in steps.
function Mix:line(instrumentName, notes, at, step, gain)
  local position = 0
  for token in notes:gmatch("[^%s|]+") do
    local chord, steps = token:match("^([^:]+):?([%d.]*)$")
    steps = tonumber(steps) or 1
    for note in chord:gmatch("[^+-]+") do
      local from, to = note:match("^([^>]+)>?(.*)$")
      self:note(instrumentName, at + position * step, steps * step, gain, synth.pitch(from),
        to ~= "" and synth.pitch(to) or nil)
    end
    position = position + steps
  end
  return position
end

-- Puts what rings past the end onto the start.
local function foldLoop(samples, length)
  for i = #samples + 1, length do samples[i] = 0 end
  for i = #samples, length + 1, -1 do
    samples[i - length], samples[i] = samples[i - length] + samples[i], nil
  end
end

local function littleEndian(value, bytes)
  return bytes == 0 and "" or string.char(value % 256) .. littleEndian(floor(value / 256), bytes - 1)
end

-- The loudest sample, and the mean power over the loudest `seconds`, weighted like the ear: the treble counts for more.
local function measure(samples, rate, seconds)
  local blockLength, treble = floor(rate / 10), 1 - exp(-TAU * 2000 / rate)
  local loudest, low, blocks = 0, 0, {}
  for first = 1, #samples, blockLength do
    local energy = 0
    for i = first, min(first + blockLength - 1, #samples) do
      local sample = samples[i]
      low = low + treble * (sample - low)
      local heard = sample + 0.55 * (sample - low)
      energy = energy + heard * heard
      if abs(sample) > loudest then loudest = abs(sample) end
    end
    blocks[#blocks + 1] = energy
  end
  local count, sum, most = floor(seconds * 10 + 0.5), 0, 0
  for i = 1, #blocks do
    sum = sum + blocks[i] - (blocks[i - count] or 0)
    most = math.max(most, sum)
  end
  return loudest, most / (seconds * rate)
end

local function pcm16(samples, scale)
  local chunks, bytes = {}, {}
  for first = 1, #samples, 2000 do
    local count = 0
    for i = first, min(first + 1999, #samples) do
      local value = samples[i] * scale % 65536
      local low = value % 256
      bytes[count + 1], bytes[count + 2], count = low - low % 1, (value - low) / 256 % 256, count + 2
    end
    chunks[#chunks + 1] = string.char(unpack(bytes, 1, count))
  end
  return table.concat(chunks)
end

-- The recording as a mono WAV file.
function Mix:wav(loudness, loopSeconds)
  if loopSeconds then foldLoop(self.samples, floor(loopSeconds * self.rate)) end
  local loudest, power = measure(self.samples, self.rate, loopSeconds or 0.4)
  local scale = min(math.sqrt(10 ^ ((loudness + 0.69) / 10) / 2 / power), MAX_PEAK / loudest)
  local data, le = pcm16(self.samples, scale * 32767), littleEndian
  return "RIFF" .. le(36 + #data, 4) .. "WAVEfmt " .. le(16, 4) .. le(1, 2) .. le(1, 2) .. le(self.rate, 4)
    .. le(self.rate * 2, 4) .. le(2, 2) .. le(16, 2) .. "data" .. le(#data, 4) .. data
end

-- Writes the recording as the asset `path`, a ".wav" or an ".mp3". It loops seamlessly if `loopSeconds` is given.
-- `loudness` is in LUFS, as both speakers play it: a loop's on the whole, and any other's over its loudest 0.4 s.
function Mix:save(path, loudness, loopSeconds)
  local wav = self:wav(loudness, loopSeconds)
  if path:match("%.wav$") then return bake.write(path, wav) end
  -- Only with a variable bit rate (-4.7: medium quality, quickly encoded) does the file tell players to skip the silence
  -- that encoding adds at both ends. An effect gets some of its own, since a little of its end is skipped too.
  bake.sox(path, { "-t", "wav", "-", "-C", -4.7, "$out", "pad", 0, loopSeconds and 0 or 0.05 }, wav)
end

local EFFECT_RATE = 22050

-- Bakes an effect from lines { instrument, notes, gain } that start together, `step` seconds a step.
-- `lines.loudness` is that of an announcement unless given; `lines.loop` (in steps) makes it seamless.
function synth.effect(path, step, lines)
  local mix = synth.mix(EFFECT_RATE)
  for _, line in ipairs(lines) do mix:line(line[1], line[2], 0, step, line[3] or 1) end
  mix:save(path, lines.loudness or -15, lines.loop and lines.loop * step)
end

return synth
