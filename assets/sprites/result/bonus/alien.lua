-- The bonus game of the space map: a saucer fires at one of two eggs.
local bonus = require "kit.result.bonus_game"
local spr = file "m1/GameWinBonusgame"
local stage = bonus.stage
local EGG_X, EGG_Y, SAUCER_Y = 118, stage.y + 96, stage.top - 72

local scenery = {draw.box(stage, {fill = draw.vertical("#141746", "#5a3fa8"), radius = 20})}
for i = 1, 22 do
  local x, y = stage.x + 14 + effect.scatter(i, 1) * (stage.w - 28), stage.y + 80 + effect.scatter(i, 2) * (stage.h - 92)
  scenery[#scenery + 1] = draw.star(2 + i % 3, "#fff6c8", 4, 0.4):at(x, y):animated(motion.blink(0.2, 800 * (1 + i % 2)))
end
scenery[#scenery + 1] = draw.emoji("🪐", 44):at(stage.right - 44, stage.top - 40)
for i, way in ipairs(bonus.leftOrRight) do
  local pad = around(stage.cx + (2 * i - 3) * EGG_X, EGG_Y - 48, 124, 46)
  scenery[#scenery + 1] = {
    draw.ellipse(pad, {fill = way.color, stroke = "white", width = 2}),
    draw.label(way.caption, pad:moved(0, -9), style.on(way.color, 17)),
  }
end
scenery[#scenery + 1] = draw.emoji("🛸", 64):at(stage.cx, SAUCER_Y):animated(motion.bob(4, 1600))

local skin = {title = "sqAlienDuel", color = "navy", ways = bonus.leftOrRight, hint = "bonusEggHint", scenery = scenery}
function skin.actors(ui)
  ui:layer("<layer>alien0", around(stage.cx - EGG_X, EGG_Y, 0, 0))
  ui:layer("<layer>alien1", around(stage.cx + EGG_X, EGG_Y, 0, 0))
  ui:layer("<layer>point_move_shot_L", around(stage.cx, SAUCER_Y, 0, 0))
  ui:layer("<layer>point_move_shot_R", around(stage.cx, SAUCER_Y, 0, 0))
end
bonus.table(spr, skin)

local egg = draw.group({
  draw.ellipse(around(0, 0, 74, 96), {fill = draw.vertical("#d8ffc2", "#5fd06a"), stroke = "#2c8a4a", width = 3}),
  draw.circle(9, "#a66bff"):at(-14, 14), draw.circle(6, "#a66bff"):at(16, 22), draw.circle(11, "#a66bff"):at(10, -18),
}):flat()
spr:animation("alien_egg_03", egg:animated(motion.sway(5, 1400)))

for i, way in ipairs({-1, 1}) do
  local flight = motion.move(way * EGG_X, EGG_Y - SAUCER_Y, 400) .. motion.fadeOut(40)
  spr:animation("point_move_shot_0" .. i, {draw.glow(30, "cyan"):animated(flight), draw.circle(9, "white"):animated(flight)})
end

-- The first frame is the whole egg, which waits for the shot.
local function hatching(name, content, tint)
  spr:animation(name, {time = 1200}, function(fx)
    fx:add(egg:animated(motion.shake(5, 200) .. motion.vanish(120)))
    fx:add(effect.burst {radius = 80, color = tint}, {delay = 220})
    fx:add(draw.emoji(content, 80):animated(motion.pop()), {delay = 240})
  end)
end
hatching("alien_win_02", "💎", "gold")
hatching("alien_lose_01", "👾", "purple")
