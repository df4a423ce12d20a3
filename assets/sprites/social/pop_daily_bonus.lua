-- The daily card and the attendance board.
require "kit"
local spr = file "pop_daily_bonus"

-- The daily card. The code turns it face up after a second, and then slides it to its place in the result.
local dealt = around(400, 256, 160, 210)
local kept = dealt:moved(-179, -12)
local REVEAL_MS = 1000

local cardBack = draw.group {
  draw.box(dealt:centered(), {fill = draw.vertical("purple", "blue"), stroke = "white", width = 5, radius = 16}),
  draw.box(dealt:centered():inset(13), {fill = "clear", stroke = "gold", width = 2, radius = 10}),
  draw.glow(64, color.alpha("white", 0.6)), draw.die(76),
}:flat()

spr:layout("1", {bound = screen}, function(ui)
  local heading = around(400, 408, 380, 56)
  ui:add(draw.box(belowBar, draw.radial("#5a3fa8", "navy")))
  ui:add(effect.shine(190), {at = dealt})
  ui:add({look.ribbon(heading, "red"), draw.label("dailyCard", heading:inset(50, 0, 50, 8), style.title)})
  ui:layer("<layer>card", dealt)
  ui:button("<btn>start", around(400, 100, 240, 58), {color = "green", text = "dailyOpen"})
  ui:add("<_scene>back", cardBack:at(dealt))
end)

spr:animation("Card_Roll", {bound = screen}, function(fx)
  local turns = {{0, sx = 1}}
  for _, time in ipairs {200, 380, 530, 660, 770, 860, 935} do turns[#turns + 1] = {time, sx = #turns % 2 == 1 and 0.05 or 1} end
  turns[#turns + 1] = {REVEAL_MS, sx = 1, opacity = 1}
  turns[#turns + 1] = {REVEAL_MS + 200, sx = 1, opacity = 0}
  fx:add({cardBack}, {at = dealt, motion = motion.keys(turns)})
  fx:add(effect.burst {count = 20, radius = 220, time = 700, color = "gold"}, {at = dealt, delay = REVEAL_MS})
end)

spr:layout("2", {bound = screen}, function(ui)
  local panel = rect(116, 110, 568, 262)
  local side = rect(kept.right + 16, panel.y, panel.right - kept.right - 32, panel.h):inset(0, 16)
  local heading, amount, points, vip, action = side:rows({32, "*", 22, 26, 54}, 4)
  local badge, vipText, rate = vip:place("c", 190):columns({30, "*", 60})
  ui:add(look.panel(panel))
  ui:layer("<layer>card", kept)
  ui:text("<text>about", heading, "dailyCardText", style.heading)
  local coin, reels = amount:place("c", 44 + 6 + 5 * 42):columns({44, "*"}, 6)
  ui:add(look.icon("gold", coin))
  ui:layer("<layer>bonus", reels)
  ui:text("<text>LoginBonus", points, style.note {size = 15})
  ui:add("<scene>vip", look.icon("👑", badge))
  ui:text("<text>point", vipText, style.body)
  ui:text("<text>percent", rate, style.value {color = "orange"})
  ui:button("<btn>Receive", action:place("c", 230), {color = "green", text = "dailyReceive"})
end)

-- The attendance board.
local ICON = 56

spr:popup("LoginBonus", {w = 770, h = 420, title = "attendTitle", close = "<btn>close", color = "orange"}, function(ui, body, frame)
  local days, footer = body:inset(-6, -4):rows({"*", 34}, 6)
  ui:button("<btn>info", frame:place("tl", 42, 42, 12, 6), {color = "blue", label = "?", style = {size = 24}})
  for day, cell in ipairs(days:grid(8, 3, 5)) do
    local icon, label = cell:place("t", ICON, ICON, 0, 14), cell:place("b", nil, 18, 0, 4)
    ui:add(look.tile(cell, day % 6 == 0 and "selected" or nil))
    ui:add("<scene>num" .. day, draw.label(tostring(day), icon, style.heading {size = 34, color = "muted"}))
    ui:layer("<layer>item" .. day, icon)
    ui:add(draw.label(tostring(day), cell:place("tl", 22, 16, 4, 4), style.note))
    ui:text("<text>item" .. day, label:inset(4, 0), style.body {size = 13})
  end
  local unit, left, ending = footer:inset(10, 0):columns({78, 60, "*"}, 6)
  ui:text("<text>daysLeft", unit, "attendDaysLeft", style.body {align = "l"})
  ui:text("<text>datenum", left, style.value {size = 24, color = "red", align = "l"})
  local calendar, date = ending:place("r", 150):columns({26, "*"}, 6)
  ui:add(draw.emoji("🗓", calendar))
  ui:text("<text>date2", date, style.key)
end)

-- Its white rim hides what is left of the prize.
local function stamp(name, tint)
  local seal = draw.group {
    draw.circle(34, "white"), draw.circle(28, tint), draw.circle(23, {stroke = "white", width = 1.5}),
    look.icon("check", 30),
  }:flat()
  spr:animation(name, function(fx)
    fx:add({seal:animated(motion.keys {
      {0, scale = 3, opacity = 0, rotation = 30}, {260, scale = 1, opacity = 1, rotation = 8, ease = "in"},
      {340, scale = 1.12, opacity = 1, rotation = 8}, {800, scale = 1, opacity = 1, rotation = 8, ease = "out"}})})
    fx:add(effect.burst {count = 10, radius = 64, time = 450, color = "gold"}, {delay = 260})
  end)
end
stamp("LoginBonusEffect1", "blue")
stamp("LoginBonusEffect2", "green")

-- The code puts a tip at its reward's lower left, moved by these and by the width of its text.
local TIP_W, TIP_H, TIP_TEXT_W = 176, 56, 152
local LEFT_SHIFT, RIGHT_SHIFT, RISE, CLEARANCE = -13, 10, 18, 12
local tipY = (ICON - TIP_H) / 2 - RISE - 3
spr:tooltip("tooltip1", rect(-CLEARANCE - TIP_W - TIP_TEXT_W - LEFT_SHIFT, tipY, TIP_W, TIP_H), {tail = "r"})
spr:tooltip("tooltip2", rect(ICON + CLEARANCE - TIP_TEXT_W - RIGHT_SHIFT, tipY, TIP_W, TIP_H), {tail = "l"})
