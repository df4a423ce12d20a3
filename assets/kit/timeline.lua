-- A multi-scene while it is being written. Each method appends tracks, so the order of calls is the drawing order.
local Art = require "kit.art"
local Rect = require "kit.rect"
local motion = require "kit.motion"
local options = require "kit.options"
local scene = require "kit.scene"

local Timeline = {}
Timeline.__index = Timeline

-- A layout is played once, so what loops in it is made to last longer than anyone looks at a screen.
local FOREVER_MS = 2 * 3600 * 1000
local MIN_REFERENCE_SCALE = 0.01

--- `origin` is where the code puts the node, so that the source can speak in screen coordinates.
function Timeline.new(file, name, origin)
  local x, y = Rect.point(origin or {0, 0})
  return setmetatable({file = file, name = name, tracks = {}, dx = -x, dy = -y}, Timeline)
end

function Timeline:append(track)
  if track.name and #track.name > 63 then error("the track name '" .. track.name .. "' is longer than 63 bytes", 0) end
  track.delay = track.delay and math.floor(track.delay + 0.5)
  self.tracks[#self.tracks + 1] = track
  return track
end

function Timeline:edges(rect)
  if not Rect.is(rect) then return rect or {0, 0, 0, 0} end
  local edges = {rect.x + self.dx, rect.top + self.dy, rect.right + self.dx, rect.y + self.dy}
  for i, edge in ipairs(edges) do edges[i] = math.floor(edge + 0.5) end
  return edges
end

function Timeline:place(name, built, x, y, spec)
  local state = options.merge(motion.rest, {
    x = x + self.dx, y = y + self.dy, sx = spec.scale, sy = spec.scale, rotation = spec.rotation,
    opacity = spec.opacity,
  })
  local loop = spec.loop
  if loop == nil then loop = built.loops end
  return self:append({name = name, built = built, state = state, motion = spec.motion, delay = spec.delay,
    hidden = spec.hidden, loop = loop})
end

--- add([name,] art or scene name [, {at, motion, delay, loop, hidden, scale, rotation, opacity, scene, bound}])
function Timeline:add(name, what, spec)
  local isName = type(name) == "string" and (type(what) == "string" or Art.is(what) or
    (what and (table.maxn(what) > 0 or not next(what))))
  if name ~= nil and not isName then name, what, spec = nil, name, what end
  spec = options.check(spec, "at motion delay loop hidden scale rotation opacity scene bound")
  local x, y = Rect.point(spec.at or {0, 0})
  if type(what) == "string" then return self:place(name, self.file:findScene(what), x, y, spec) end

  -- The track carries the art's position, so that it is the pivot of the track's motion and of scenes swapped in.
  local art = Art.of(what)
  local bound = spec.bound or (name and name:find("^<") and art:bounds())
  local homeX, homeY = art.state.x, art.state.y
  if not Art.is(what) and not spec.at then homeX, homeY = Rect.point(bound or art:bounds()) end
  local built = self.file:addScene(spec.scene, art:moved(-homeX, -homeY), bound and bound:moved(-homeX, -homeY))
  if spec.at then homeX, homeY = x, y end
  return self:place(name, built, homeX, homeY, spec)
end

--- `rect` may also be four raw numbers {left, top, right, bottom}.
function Timeline:script(name, text, rect, delay)
  return self:append({name = name, delay = delay, script = {text = text or "", rect = self:edges(rect)}})
end

function Timeline:sound(file, delay) return self:append({sound = file, delay = delay}) end

--- Cuts the tracks after it to the rectangle; without one, ends the cutting.
function Timeline:clip(rect, name) return self:append({name = name, clip = self:edges(rect)}) end

function Timeline:bound(rect) return self:script("<bound>", "<bound>", rect) end

local function isControl(track) return track.name and track.name:find("^<") end

function Timeline:naturalTime()
  local time = 0
  for _, track in ipairs(self.tracks) do
    local length = math.max(track.built and track.built.time or 0, track.motion and track.motion:length() or 0)
    time = math.max(time, (track.delay or 0) + (track.sound and 1 or length))
  end
  return time
end

local function trackKey(state, time)
  local opacity = math.max(0, math.min(1, state.opacity))
  return options.merge(scene.placement(state), {time = time, opacity = opacity ~= 1 and opacity or nil})
end

-- Returns the scene reference's state and the keys.
local function encodeMotion(track, span)
  if not track.motion then return track.state end
  local times, keys = {[0] = true}, {}
  local stateAt = track.motion:unfold(span, track.state, times)
  local first = stateAt(0)
  if isControl(track) then
    -- A control and its children are measured in the reference's state, so that is the resting one, and the motion
    -- takes over a millisecond later.
    first, times[1] = options.merge(track.state, {opacity = first.opacity}), true
  elseif math.abs(first.sx * first.sy) == 0 then
    first = options.merge(first, {sx = MIN_REFERENCE_SCALE, sy = MIN_REFERENCE_SCALE})
  end
  for _, time in ipairs(motion.sortedTimes(times)) do
    if time > 0 then keys[#keys + 1] = trackKey(stateAt(time), time) end
  end
  return first, keys
end

local function encodeTrack(track, time, loopTime)
  local encoded = {name = track.name, delay = track.delay, hidden = track.hidden, script = track.script,
    sound = track.sound, clip = track.clip}
  if not track.built then return encoded end
  local first, keys = encodeMotion(track, time - (track.delay or 0))
  encoded.scene, encoded.keys = options.merge(trackKey(first), {index = track.built.index}), keys
  if track.loop and track.built.time > 0 then
    encoded.scene.length, encoded.scene["repeat"] = loopTime, math.ceil(loopTime / track.built.time)
  end
  return encoded
end

--- The multi-scene as the file holds it. Scenes must have their numbers by now.
function Timeline:encode()
  local time, tracks, hasLoopingDecoration = self.time or self:naturalTime(), {}, false
  for i, track in ipairs(self.tracks) do
    tracks[i] = encodeTrack(track, time, (self.isLayout or isControl(track)) and FOREVER_MS or time)
    hasLoopingDecoration = hasLoopingDecoration or (track.loop and not isControl(track))
  end
  if self.isLayout and hasLoopingDecoration and not self.time then time = FOREVER_MS end
  return {name = self.name, time = time, tracks = tracks}
end

return Timeline
