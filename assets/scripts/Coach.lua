-- What the tutorial and the guides share. An entry file registers this first, and its steps from Load.
-- Whatever waits works only in a step file.
Coach = {finished = false}

local TICKS_PER_SECOND = 30
local PATIENCE = 5 -- in seconds
local HAND_FILE, HAND_ID = "TutorialHand.vxspr", 1
local HAND_MAX_X = 736 -- further right, it would leave the screen
local MARKS_FILE, MARK_ID = "TutorialMarks.vxspr", 3

function Coach.pause(seconds) Zq.DELAY(seconds * TICKS_PER_SECOND) end

-- Gives up after `seconds`, if there are any.
function Coach.waitUntil(condition, seconds)
  local ticksLeft = seconds and seconds * TICKS_PER_SECOND or math.huge
  while not condition() and ticksLeft > 0 do
    Zq.DELAY(1)
    ticksLeft = ticksLeft - 1
  end
end

-- Takes string ids, and returns when the player has read the last.
function Coach.say(...)
  Zq.SMES()
  for _, id in ipairs {...} do Zq.MES(id) end
  Zq.EMES()
end

-- Plays one of the marks, in place of the last.
function Coach.mark(name, loop, x, y)
  Zq.ANI_LOAD(MARKS_FILE)
  Zq.ANI_PLAY(MARKS_FILE, name, loop, x, y, MARK_ID)
end

-- Says it with a mark on one of `Spots`.
function Coach.show(spot, ...)
  Coach.mark(spot.name, 1, 0, 0)
  Coach.say(...)
  Zq.ANI_STOP(MARK_ID)
end

-- The hand keeps to the lower right of a control, clear of its caption. Returns where it points.
function Coach.pointAt(spot)
  local x, y, w, h = unpack(spot)
  if w then
    Zq.MASKEFFECT(spot.name, "<scene>iris", x, y, 0, 0.4)
    local right, down = 0.36, 0.22
    if spot.round then right, down = 0.2, 0.1 end
    x, y = math.min(x + w * right, HAND_MAX_X), y - h * down
  end
  Zq.ANI_LOAD(HAND_FILE)
  Zq.ANI_PLAY(HAND_FILE, "hand", 1, x, y, HAND_ID)
  return x, y
end

function Coach.stopPointing()
  Zq.ANI_STOP(HAND_ID)
  Zq.STOPMASK()
end

function Coach.pointUntil(spot, condition)
  Coach.pointAt(spot)
  Coach.waitUntil(condition)
  Coach.stopPointing()
end

-- Gives a test of whether the game has called that global since, which then answers `result`.
function Coach.onCallback(name, result)
  local called = false
  _G[name] = function()
    called = true
    return result
  end
  return function() return called end
end

-- The game calls this when the server refuses something. A guide that waits for a gift puts its own in place.
function RequestRefused() end

local expected

local function pressed() return not expected end

-- Points at the spot until the player presses a control that sends `command`, and then does `action` in the screen's
-- place. An action that returns false keeps the player trying. Every other press is dropped. With no button under the
-- hand for a while, the guide ends, as nobody could go on.
function Coach.await(spot, command, action)
  expected = {command = command, action = action}
  local x, y = Coach.pointAt(spot)
  local secondsWithout = 0
  repeat
    Coach.waitUntil(pressed, 1)
    secondsWithout = Zq.HAS_BUTTON(x, y) and 0 or secondsWithout + 1
  until pressed() or secondsWithout == PATIENCE
  Coach.stopPointing()
  if not pressed() then
    Coach.finished = true
    Coach.waitUntil(function() return false end)
  end
  Coach.pause(0.5)
end

-- The callbacks of a guide. The tutorial has an Update of its own.
function Update()
  return Coach.finished and Zq.OUTEND() or 0
end

function OnCommand(command)
  if expected and command == expected.command and expected.action() ~= false then expected = nil end
end
