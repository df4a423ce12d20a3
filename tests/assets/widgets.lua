-- A popup with one of each widget, and a box that grows with its text.
require "kit"
local spr = file "widgets"

spr:digits("gold", style.banner {size = 26})
spr:gauge("level", around(0, 0, 170, 16), {color = "green"})

spr:animation("backdrop", look.backdrop("sky"))

spr:popup("picker", {w = 620, h = 400, title = true, close = "<btn>close"}, function(ui, body)
  local top, buttons = body:rows({"*", 52}, 12)
  local list, side = top:columns({"*", 190}, 14)
  ui:add(look.well(list))
  ui:layer("<layer>list", list:inset(6))
  local picture, name, gauge, price = side:rows({"*", 30, 26, 40}, 4)
  ui:add("<scene>gift", draw.emoji("🎁", 80):animated(motion.bob(5, 1200)), {at = picture})
  ui:text("<text>chosen", name, style.heading)
  ui:add("<scene>level", "level", {at = gauge})
  ui:number("<_imgNum>price", price, {digits = "gold"})
  local no, yes = buttons:columns(2, 14)
  ui:button("<btn>cancel", no, {color = "grey", label = "shopLater"})
  ui:button("<btn>ok", yes, {color = "green", icon = "gift", textName = "<_text>send"})
end)

local cell = rect(0, 0, 356, 56)
spr:layout("row", {bound = cell}, function(ui)
  local face, name, pick = cell:inset(8, 6):columns({44, "*", 90}, 10)
  ui:add({look.row(cell), look.portrait(face, "🦊", "orange")})
  ui:text("<text>name", name, style.body {align = "l", size = 18})
  ui:button("<btn>pick", pick, {label = "friendsChoose"})
end)

spr:popup("notice", {w = 320, h = 200, title = true, resizable = true}, function(ui, body)
  local text, button = body:rows({"*", 48}, 10)
  ui:text("<text>body", text, style.body {size = 18})
  ui:button("<btn>ok", button:place("c", 140), {color = "green", label = "boxOk"})
end)
