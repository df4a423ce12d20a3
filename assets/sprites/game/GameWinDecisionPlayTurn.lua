-- The cards that decide who moves first. The layouts' origin is the top left of the screen.
require "kit"

local spr = file "GameWinDecisionPlayTurn"

local CARD = around(0, 0, 108, 150)
local TABLE = around(400, 244, 540, 290)
local COUNTDOWN_SECONDS = 5

local function blank(tint, border)
  return draw.box(CARD, {fill = draw.vertical(color.lighten(tint, 0.25), tint), stroke = border or "white", width = 5,
    radius = 16, shadow = 3})
end

local function back(tint, mark, border)
  return draw.group({
    blank(tint, border), look.rays(48):faded(0.6),
    draw.box(CARD:inset(11), {stroke = color.alpha("white", 0.55), width = 2, radius = 9}), mark,
  })
end

local mine = back("green", draw.label("orderMine", style.on("green", 32)), "gold")
local taken = back("#8793c2", look.icon("check", 56))
spr:button("card_back", CARD, {art = back("blue", draw.label("?", style.banner {size = 68})), disabled = taken})
spr:scene("card_back_d1", mine, {bound = CARD})

local function reveal(name, from, tint, caption)
  local face = draw.group({
    blank(tint), look.rays(52):at(0, 14), draw.emoji("🥇", 72):at(0, 18),
    draw.label(caption, CARD:place("b", 92, 30, 0, 12), style.on(tint, 21)),
  })
  spr:animation(name, {bound = CARD, time = 2400}, function(fx)
    fx:add(effect.shine(150, "gold"), {motion = motion.keys {{0, scale = 0}, {300, scale = 0}, {600, scale = 1}, {2400, scale = 1}}})
    fx:add(from:animated(motion.keys {{0, sx = 1}, {160, sx = 0}}))
    fx:add(face:animated(motion.keys {{0, sx = 0, sy = 1}, {160, sx = 0, sy = 1}, {460, sx = 1.2, sy = 1.2, ease = "back"},
      {2400, sx = 1.2, sy = 1.2}}))
  end)
end
reveal("card_first", mine, "#ffb01f", "orderFirst")
reveal("card_first_other", taken, "purple", "orderOtherFirst")

local digits = {}
for second = COUNTDOWN_SECONDS, 1, -1 do digits[#digits + 1] = draw.label(tostring(second), style.on("red", 32)) end
spr:scene("timer", {draw.circle(27, {fill = "red", stroke = "white", width = 4, shadow = 2}), draw.frames(digits, 1000)},
  {time = COUNTDOWN_SECONDS * 1000, bound = around(0, 0, 64, 64)})

for count = 1, 4 do
  spr:layout("chooseCard" .. count, {bound = screen, origin = {0, screen.h}}, function(ui)
    local title, hint, row = TABLE:inset(20, 16):rows({44, 26, "*"})
    ui:add("<scene>bg", draw.box(TABLE, {fill = draw.vertical("#3a4c9c", "#1d2757"), stroke = "gold", width = 3,
      radius = 28, shadow = 4}))
    ui:text("<text>title0", title, "orderTitle", style.banner {size = 32})
    ui:text("<text>title1", hint, "orderText", style.light {size = 17})
    ui:add("<scene>timer", "timer", {at = TABLE:place("tr", 0, 0, 46, 44), loop = false})
    for i, cell in ipairs({row:place("c", count * (CARD.w + 16) - 16, CARD.h):columns(count, 16)}) do
      ui:button("<btn>card" .. i - 1, cell, {scene = "card_back"})
    end
  end)
end
