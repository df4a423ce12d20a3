-- The bonus game of the park map: a penalty kick. The actors are drawn around the middle of the stage.
local bonus = require "kit.result.bonus_game"
local spr = file "m2/GameWinBonusgame"
local stage = bonus.stage
local goal = around(stage.cx, stage.cy + 26, 300, 100)
local CORNER_X, KEEPER_Y, BALL_Y = 104, 14, -78

local scenery = {
  draw.box(stage, {fill = draw.vertical("#8fd8ff", "#dff4ff", "#6fd36a", "#2fa84f"), radius = 20}),
  draw.box(goal, "#23305a55"),
}
for x = goal.x + 20, goal.right - 20, 20 do scenery[#scenery + 1] = draw.box(rect(x, goal.y, 1, goal.h), "#ffffff99") end
for y = goal.y + 20, goal.top - 20, 20 do scenery[#scenery + 1] = draw.box(rect(goal.x, y, goal.w, 1), "#ffffff99") end
scenery[#scenery + 1] = {
  draw.line({goal.x, goal.y, goal.x, goal.top, goal.right, goal.top, goal.right, goal.y}, "white", 7),
  draw.box(rect(stage.x, goal.y - 3, stage.w, 3), "white"), draw.ellipse(around(stage.cx, stage.cy + BALL_Y - 14, 40, 10), "white"),
}
for i, way in ipairs(bonus.leftOrRight) do
  scenery[#scenery + 1] = bonus.token(way, 38):at(stage.cx + (2 * i - 3) * (CORNER_X + 14), goal.top - 30)
end

local skin = {title = "bonusKickTitle", color = "green", ways = bonus.leftOrRight, hint = "bonusKickHint", scenery = scenery}
function skin.actors(ui) ui:layer("<layer>FootBallPlayer", stage:place("c", 0, 0)) end
bonus.table(spr, skin)

-- A player around the middle of his shirt. `hand` is where the right hand is; the left one mirrors it.
local function footballer(spec)
  local x, y = unpack(spec.hand)
  local half = draw.group({
    draw.line({8, -16, 11, -34}, spec.fur, 9), draw.ellipse(around(14, -38, 18, 9), "ink"),
    draw.line({11, 8, x, y}, spec.shirt, 10), draw.circle(spec.glove and 8 or 5.5, spec.glove or spec.fur):at(x, y),
  })
  local body = draw.group({
    half:flat(), half:flat():scaled(-1, 1), draw.box(around(0, -17, 30, 16), {fill = spec.shorts, radius = 4}),
    draw.box(around(0, 1, 32, 28), {fill = spec.shirt, radius = 8}),
    draw.label(spec.number, style.body {size = 17, color = "white", weight = 0.04}):at(0, -1),
  })
  return draw.group({body:outlined("navy", 1.5), draw.emoji(spec.head, 44):at(0, 31)}):flat()
end

local keeper = footballer {head = "🐻", fur = "#ad7a55", shirt = "purple", shorts = "ink", number = "1", hand = {36, 22}, glove = "gold"}
  :at(0, KEEPER_Y)
local kicker = footballer {head = "🐯", fur = "#f79a3c", shirt = "red", shorts = "white", number = "9", hand = {26, -8}}
  :at(-62, BALL_Y + 16)
local ball = draw.emoji("⚽", 32):at(0, BALL_Y)

spr:animation("ready", {keeper:animated(motion.drift(26, 1600)), ball, kicker:animated(motion.bob(2, 800))})

local function kick(name, way, scores)
  local dive = scores and -way or way
  local flight = {{0}, {300}, {750, x = way * CORNER_X, y = 96, scale = 0.65, rotation = 540}}
  flight[4] = scores and {1200, x = way * (CORNER_X + 14), y = 70, scale = 0.6, rotation = 600, ease = "bounce"} or
    {1300, x = way * 150, y = 6, scale = 0.9, rotation = 900, ease = "bounce"}
  spr:animation(name, {time = 2400}, function(fx)
    fx:add(keeper:animated(motion.keys {{0}, {380}, {750, x = dive * 88, y = 6, rotation = -dive * 50, ease = "out"}}))
    fx:add(kicker:animated(motion.keys {{0}, {180, x = -20, rotation = -12}, {320, x = 22, y = 6, rotation = 25}, {700, x = 0, y = 0, rotation = 0}}))
    fx:add(ball:animated(motion.keys(flight)))
    fx:add(draw.label(scores and "bonusGoal" or "bonusSaved", style.banner):at(56, -64):animated(
      motion.pop() .. motion.wait(350) .. motion.fadeOut(150)), {delay = 750})
  end)
end
kick("left_success", -1, true)
kick("left_fail", -1, false)
kick("right_success", 1, true)
kick("right_fail", 1, false)
