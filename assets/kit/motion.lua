-- Motions: changes over time, relative to where a thing rests. `a + b` plays both at once, `a .. b` one after the
-- other.
-- A motion is a list of parts, each a run of linear keys; the parts' states add up.
local color = require "kit.color"
local options = require "kit.options"

local motion = {}
local Motion = {}
Motion.__index = Motion

local REST = {x = 0, y = 0, sx = 1, sy = 1, rotation = 0, opacity = 1, r = 1, g = 1, b = 1}
local ADDED = {x = true, y = true, rotation = true}
local STEP_MS, MAX_STEPS = 40, 12
motion.rest = REST

local function bounce(t)
  if t < 0.5 then return 4 * t * t end
  if t < 0.83 then return 1 - 0.2 * math.sin((t - 0.5) / 0.33 * math.pi) end
  return 1 - 0.05 * math.sin((t - 0.83) / 0.17 * math.pi)
end

local EASES = {
  ["in"] = function(t) return t * t end,
  out = function(t) return t * (2 - t) end,
  smooth = function(t) return (1 - math.cos(t * math.pi)) / 2 end,
  back = function(t) return 1 + 2.7 * (t - 1) ^ 3 + 1.7 * (t - 1) ^ 2 end,
  bounce = bounce,
}

local function round(value) return math.floor(value + 0.5) end

local function between(from, to, ratio, time)
  local state = {time = time}
  for field in pairs(REST) do state[field] = from[field] + (to[field] - from[field]) * ratio end
  return state
end

local function readKey(key, previous)
  options.check(key, "1 x y scale sx sy rotation opacity color ease")
  local state = {time = round(key[1])}
  for field in pairs(REST) do state[field] = key[field] or previous[field] end
  state.sx, state.sy = key.sx or key.scale or previous.sx, key.sy or key.scale or previous.sy
  if key.color then
    local c = color.bytes(key.color)
    state.r, state.g, state.b = c[1] / 255, c[2] / 255, c[3] / 255
  end
  return state
end

local function appendEased(keys, to, easeName)
  local from = keys[#keys]
  local ease = EASES[easeName] or error("unknown ease '" .. easeName .. "'")
  local steps = math.min(MAX_STEPS, math.ceil((to.time - from.time) / STEP_MS))
  for step = 1, steps - 1 do
    keys[#keys + 1] = between(from, to, ease(step / steps), round(from.time + (to.time - from.time) * step / steps))
  end
end

--- motion.keys{{0, scale = 0}, {300, scale = 1, ease = "back"}}. What a key leaves out stays as it was.
function motion.keys(list)
  local keys = {}
  for _, key in ipairs(list) do
    local previous = keys[#keys]
    local state = readKey(key, previous or REST)
    if previous then
      state.time = math.max(state.time, previous.time + 1) -- two keys at one time make a jump
      if key.ease then appendEased(keys, state, key.ease) end
    end
    keys[#keys + 1] = state
  end
  return setmetatable({{keys = keys, start = 0}}, Motion)
end

local function mapParts(source, change)
  local result = setmetatable({}, Motion)
  for i, part in ipairs(source) do result[i] = options.merge(part, change(part)) end
  return result
end

local function duration(part) return part.keys[#part.keys].time end

function Motion:length()
  local length = 0
  for _, part in ipairs(self) do length = math.max(length, part.start + duration(part)) end
  return length
end

--- Starts later; until then it holds its first key.
function Motion:after(ms) return mapParts(self, function(part) return {start = part.start + round(ms)} end) end

-- `laps` runs of a part, squeezed into `total` ms, with times from `start`.
local function unroll(part, laps, total, start)
  local keys, lap = {}, total / laps
  for n = 0, laps - 1 do
    for _, key in ipairs(part.keys) do
      local time = round(start + lap * (n + key.time / math.max(duration(part), 1)))
      keys[#keys + 1] = options.merge(key, {time = math.max(time, #keys > 0 and keys[#keys].time + 1 or 0)})
    end
  end
  return keys
end

--- Plays `count` times and ends.
function Motion:times(count)
  return mapParts(self, function(part) return {keys = unroll(part, count, duration(part) * count, 0), loop = false} end)
end

--- Repeats for as long as its scene lasts.
function Motion:loop() return mapParts(self, function() return {loop = true} end) end

function Motion:loops()
  for _, part in ipairs(self) do
    if not part.loop then return false end
  end
  return true
end

function Motion.__add(first, second)
  local both = setmetatable({unpack(first)}, Motion)
  for _, part in ipairs(second) do both[#both + 1] = part end
  return both
end

function Motion.__concat(first, second) return first + second:after(first:length()) end

local function stateOf(keys, time)
  if time <= keys[1].time then return keys[1] end
  for i = 2, #keys do
    local from, to = keys[i - 1], keys[i]
    if time < to.time then return between(from, to, (time - from.time) / (to.time - from.time)) end
  end
  return keys[#keys]
end

local function addTimes(times, keys, withTurns)
  for i, key in ipairs(keys) do
    times[key.time] = true
    if withTurns and i > 1 and key.rotation ~= keys[i - 1].rotation then
      for time = keys[i - 1].time, key.time, STEP_MS do times[time] = true end
    end
  end
end

--- Lays the motion out over `total` ms, loops stretched to a whole number of laps. Returns a function from time to
--- `base` changed by the motion, and adds the times worth a key to the set `times`. `withTurns` asks for enough of them
--- to carry something off-centre round a turn.
function Motion:unfold(total, base, times, withTurns)
  local runs = {}
  for i, part in ipairs(self) do
    local span = part.loop and math.max(total - part.start, 1) or duration(part)
    local laps = part.loop and math.max(1, round(span / math.max(duration(part), 1))) or 1
    runs[i] = unroll(part, laps, span, part.start)
    addTimes(times, runs[i], withTurns)
  end
  return function(time)
    local state = options.merge(base)
    for _, keys in ipairs(runs) do
      local change = stateOf(keys, time)
      for field in pairs(REST) do
        state[field] = ADDED[field] and state[field] + change[field] or state[field] * change[field]
      end
    end
    return state
  end
end

--- The times of a set, in order.
function motion.sortedTimes(set)
  local times = {}
  for time in pairs(set) do times[#times + 1] = time end
  table.sort(times)
  return times
end

motion.none = setmetatable({}, Motion)

local keys = motion.keys

function motion.wait(ms) return keys {{0}, {ms}} end
function motion.fadeIn(ms) return keys {{0, opacity = 0}, {ms or 200, opacity = 1}} end
function motion.fadeOut(ms) return keys {{0}, {ms or 200, opacity = 0}} end
function motion.pop(ms) return keys {{0, scale = 0.2}, {ms or 320, scale = 1, ease = "back"}} + motion.fadeIn(100) end
function motion.grow(scale, ms) return keys {{0}, {ms or 300, scale = scale, ease = "out"}} end
function motion.move(dx, dy, ms, ease) return keys {{0}, {ms or 300, x = dx, y = dy, ease = ease or "smooth"}} end

--- Shrinks away.
function motion.vanish(ms)
  return keys {{0}, {ms or 200, scale = 0.2, opacity = 0, ease = "in"}}
end

--- Arrives at rest from dx, dy away.
function motion.slide(dx, dy, ms)
  return keys {{0, x = dx, y = dy}, {ms or 300, x = 0, y = 0, ease = "out"}} + motion.fadeIn(120)
end

--- Falls from above and bounces to rest.
function motion.drop(height, ms)
  return keys {{0, y = height}, {ms or 480, y = 0, ease = "bounce"}} + motion.fadeIn(80)
end

--- Leaves rest for dx, dy on an arc that rises by `arc`.
function motion.fly(dx, dy, ms, arc)
  ms = ms or 500
  return keys {{0}, {ms, x = dx, y = dy}} + keys {{0}, {ms / 2, y = arc or 40, ease = "out"}, {ms, y = 0, ease = "in"}}
end

function motion.shake(distance, ms)
  distance, ms = distance or 5, ms or 360
  return keys {{0}, {ms / 12, x = distance}, {ms / 4, x = -distance}, {ms / 3, x = 0}}:times(3)
end

--- Visible only from `from` until `to` (for good when nil).
function motion.during(from, to)
  local shown = from > 0 and keys {{from - 1, opacity = 0}, {from, opacity = 1}} or motion.none
  return to and shown + keys {{to - 1}, {to, opacity = 0}} or shown
end

local function thereAndBack(field, value, ms)
  return keys {{0}, {ms / 2, [field] = value, ease = "smooth"},
    {ms, [field] = REST[field] or 1, ease = "smooth"}}:loop()
end

function motion.pulse(scale, ms) return thereAndBack("scale", scale or 1.08, ms or 900) end
function motion.bob(height, ms) return thereAndBack("y", height or 6, ms or 1200) end
function motion.drift(dx, ms) return thereAndBack("x", dx or 12, ms or 6000) end
function motion.blink(opacity, ms) return thereAndBack("opacity", opacity or 0.25, ms or 1000) end

function motion.sway(degrees, ms)
  degrees, ms = degrees or 6, ms or 1400
  return keys {
    {0}, {ms / 4, rotation = degrees, ease = "out"}, {ms * 3 / 4, rotation = -degrees, ease = "smooth"},
    {ms, rotation = 0, ease = "in"},
  }:loop()
end

function motion.spin(ms, degrees) return keys {{0}, {ms or 1000, rotation = degrees or -360}}:loop() end

return motion
