-- The bonus game of the park map: a penalty kick. The actors are drawn around the middle of the stage.
local bonus = require "kit.board.bonus_game"
local spr = file "m2/GameWinBonusgame"
local stage = bonus.stage
local goal = around(stage.cx, stage.cy + 26, 300, 100)
local CORNER_X, KEEPER_Y, BALL_Y = 104, 8, -78

local scenery = {
  draw.box(stage, {fill = draw.vertical("#8fd8ff", "#dff4ff", "#6fd36a", "#2fa84f"), radius = 20}),
  draw.box(goal, "#23305a55"),
}
for x = goal.x + 20, goal.right - 20, 20 do scenery[#scenery + 1] = draw.box(rect(x, goal.y, 1, goal.h), "#ffffff99") end
for y = goal.y + 20, goal.top - 20, 20 do scenery[#scenery + 1] = draw.box(rect(goal.x, y, goal.w, 1), "#ffffff99") end
scenery[#scenery + 1] = {
  draw.line({goal.x, goal.y, goal.x, goal.top, goal.right, goal.top, goal.right, goal.y}, "white", 7),
  draw.box(rect(stage.x, goal.y - 3, stage.w, 3), "white"), draw.ellipse(around(stage.cx, stage.cy + BALL_Y - 17, 40, 10), "white"),
}
for _, corner in ipairs({{-1, bonus.high, "HIGH"}, {1, bonus.low, "LOW"}}) do
  local sign = around(stage.cx + corner[1] * CORNER_X, goal.top - 22, 68, 24)
  scenery[#scenery + 1] = {draw.box(sign, {fill = corner[2], radius = 12}), draw.label(corner[3], sign, style.on(corner[2], 15))}
end

bonus.table(spr, {title = "Penalty Kick", color = "green", scenery = scenery, actors = function(ui)
  ui:layer("<layer>FootBallPlayer", stage:place("c", 0, 0))
end})

local keeper = draw.group({draw.emoji("🐼", 58), draw.emoji("✋", 28):at(42, 0), draw.emoji("✋", 28):scaled(-1, 1):at(-42, 0)})
  :flat():at(0, KEEPER_Y)
local ball, kicker = draw.emoji("⚽", 38):at(0, BALL_Y), draw.emoji("👟", 50):scaled(-1, 1):at(-58, BALL_Y - 8)

spr:animation("ready", {keeper:animated(motion.drift(26, 1600)), ball, kicker:animated(motion.sway(8, 1600))})

local function kick(name, way, scores)
  local dive = scores and -way or way
  local flight = {{0}, {300}, {750, x = way * CORNER_X, y = 96, scale = 0.65, rotation = 540}}
  flight[4] = scores and {1200, x = way * (CORNER_X + 14), y = 70, scale = 0.6, rotation = 600, ease = "bounce"} or
    {1300, x = way * 150, y = 6, scale = 0.9, rotation = 900, ease = "bounce"}
  spr:animation(name, {time = 2400}, function(fx)
    fx:add(keeper:animated(motion.keys {{0}, {380}, {750, x = dive * 88, y = 6, rotation = -dive * 50, ease = "out"}}))
    fx:add(kicker:animated(motion.keys {{0}, {180, x = -20, rotation = -25}, {320, x = 26, y = 6, rotation = 25}, {700, x = 0, y = 0, rotation = 0}}))
    fx:add(ball:animated(motion.keys(flight)))
    fx:add(draw.label(scores and "GOAL!" or "Saved!", style.banner):at(0, -56):animated(
      motion.pop() .. motion.wait(350) .. motion.fadeOut(150)), {delay = 750})
  end)
end
kick("left_success", -1, true)
kick("left_fail", -1, false)
kick("right_success", 1, true)
kick("right_fail", 1, false)
