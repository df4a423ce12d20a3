-- The bar along the top of the menus: level, clovers, diamonds and gold.
require "kit"

local spr = file "lobby_bg_infor"
local bar = screen:place("t", nil, screen.h - belowBar.h)
local level, clovers, diamonds, gold = bar:inset(8, 6):columns({170, 254, 140, "*"}, 12)
local figure = style.body {color = "white", align = "r"}

local function slot(rect)
  return draw.box(rect, {fill = "#121a42", stroke = "#5468b3", width = 1.5, radius = rect.h / 2})
end

local function plusButton(ui, name, rect)
  ui:button(name, rect:place("r", 30, 32), {color = "green", icon = "plus"})
end

local function currency(ui, rect, icon, names)
  local iconRect = rect:place("l", 32, 32, -2)
  ui:add({slot(rect), look.icon(icon, iconRect)})
  ui:layer(names.sparkle, iconRect)
  ui:text(names.amount, rect:inset(30, 0, 34, 0), figure {align = "c"})
  plusButton(ui, names.plus, rect)
end

spr:layout("myInforBg", {bound = bar}, function(ui)
  ui:add(draw.box(bar, draw.vertical("#34468a", "ink")))
  ui:add(draw.box(bar:place("b", nil, 5, 0, -5), draw.vertical(color.alpha("navy", 0.3), color.alpha("navy", 0))))

  local gauge = level:place("r", 80, 12, 10)
  ui:add({slot(level), look.icon("star", level:place("l", 30, 30, -2)), look.groove(gauge, color.alpha("white", 0.22))})
  ui:text("<text>Level", level:inset(30, 0, 92, 0), figure {size = 15, align = "c"})
  ui:layer("<layer>ExpGauge", gauge)

  ui:add(slot(clovers))
  for i, cell in ipairs({clovers:place("l", 130, 26, 6):columns(5)}) do
    ui:add(look.icon("clover", cell):grey():faded(0.3))
    ui:add("<scene>clover" .. i, look.icon("clover", cell))
  end
  -- The surplus shows above five clovers and the countdown below five, so they share a place.
  local count = clovers:inset(138, 0, 38, 0)
  ui:text("<text>socialPoint", count, figure)
  ui:text("<text>time", count, figure {color = "gold"})
  plusButton(ui, "<btn>plus1", clovers)

  currency(ui, diamonds, "diamond", {sparkle = "<layer>dia_ani", amount = "<text>coin", plus = "<btn>plus2"})
  currency(ui, gold, "gold", {sparkle = "<layer>coin_ani", amount = "<text>quenzaMoney", plus = "<btn>plus3"})
end)

spr:both("dia_ani", effect.sparkle(22):at(22, 23))
spr:both("coin_ani", effect.sparkle(22):at(22, 23))
spr:both("clover_light", effect.sparkle(18):at(18, 19))

spr:tooltip("guide", around(diamonds.cx, bar.y - 44, 300, 60), {tail = "t"})
