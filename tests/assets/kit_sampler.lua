-- Every piece of the kit, for the eye and for the bakery's tests.
require "kit"

local spr = file "kit_sampler"

spr:popup("buy", {w = 480, h = 340, title = "s1723", close = "<btn>close"}, function(ui, body)
  local choices, toll, buttons = body:rows({"*", 32, 52}, 8)
  for i, cell in ipairs({choices:columns(4, 6)}) do
    local name, picture, price = cell:inset(6):rows({24, "*", 28})
    ui:add({
      look.tile(cell, i < 4 and "selected" or "locked"),
      draw.label(({"kindLand", "kindVilla", "kindBuilding", "kindHotel"})[i], name, style.body),
      draw.emoji(({"🚩", "🏠", "🏢", "🏨"})[i], picture:inset(8)):faded(i < 4 and 1 or 0.35),
      draw.label(i * 60, price, style.heading),
    })
  end
  ui:add({draw.label("buyNewToll", toll, style.key), draw.label("410", toll, style.value)})
  local no, yes = buttons:columns({"*", "2*"}, 16)
  ui:button("<btn>no", no, {color = "grey", text = "boxCancel"})
  ui:button("<btn>yes", yes, {color = "green", label = "buyBuy"})
end)

spr:button("go", around(0, 0, 110, 46), {color = "red", label = "turnHurry"})
spr:digits("digits", style.banner {size = 30})
spr:gauge("fill", rect(0, 0, 200, 14))

spr:layout("pieces", {bound = screen}, function(ui)
  ui:add(look.backdrop("grape"))
  local title, page = screen:rows({52, "*"})
  ui:add({look.titleBar(title),
    draw.label("titleCollection", title:inset(70, 0), style.title {align = "l", outline = "ink"})})
  ui:button("<btn>back", title:place("l", 48, 42, 10), {icon = "back"})
  for i, cell in ipairs({title:place("r", 330, 40, 10):columns(3, 6)}) do ui:tab("<btn>tab" .. i, cell,
    {label = tostring(i)}) end
  ui:add(look.tab(title:place("c", 100, 40), true))

  local left, right = page:inset(12):columns({"3*", "2*"}, 12)
  ui:add(look.panel(left))
  local cards, buttons, states, small = left:inset(14):rows({116, 76, 46, "*"}, 10)
  for i, cell in ipairs({cards:columns(5, 6)}) do ui:add(look.card(cell, i - 1, ({"🐸", "🦊", "🐼", "🐯", "🦄"})[i])) end
  local shop, roll, price, help = buttons:columns({84, 76, "*", 44}, 10)
  ui:button("<btn>shop", shop, {icon = "🛒", label = "hubShop", color = "orange"})
  ui:button("<btn>roll", roll, {label = "rollButton", color = "red", round = true})
  ui:button("<btn>price", price:inset(0, 12), {icon = "diamond", label = "1,200", color = "gold"})
  ui:button("<btn>help", help:place("c", 44, 44), {label = "?", round = true, color = "purple"})
  for i, cell in ipairs({states:columns(3, 6)}) do ui:add(({"go", "go_s", "go_d"})[i], {at = cell}) end
  local row, bits = small:rows(2, 8)
  ui:add({look.row(row, "mine"), look.portrait(row:place("l", 44, 44, 6), "🐸", "green"),
    look.groove(row:place("r", 200, 14, 14))})
  ui:add("fill", {at = {row.right - 214, row.cy - 7}})
  ui:add(look.icon("gold", row:place("l", 34, 34, 70)))
  local check, switch, badge, field = bits:columns({44, 60, 56, "*"}, 12)
  ui:checkBox("<btn>check", "<scene>tick", check)
  ui:add({look.switch(switch:inset(2, 11), true), look.badge(badge:inset(0, 14), "red", "markNew"),
    look.field(field:inset(0, 6))})

  local ribbon, prize, bubble, town = right:rows({56, "*", 50, 110}, 8)
  ui:add({look.ribbon(ribbon), draw.label("resultWin", ribbon:inset(0, 0, 0, 9), style.on("red", 26))})
  ui:add({effect.shine(100), draw.emoji("🏆", 80)}, {at = prize})
  ui:add(effect.burst {time = 1600}, {at = prize})
  ui:add(look.bubble(bubble, "bl"))
  ui:add({
    iso.box({u = 70, height = 10, color = "#9cc3ff"}), iso.onGround(draw.label("sqMossby", style.body), "v"):at(-22, -2),
    iso.box({u = 20, height = 40, color = "paper", top = "red", windows = {2, 4}}):at(14, 22),
  }, {at = town})
end)

spr:scene("first", draw.circle(10, "red"), {index = 40})
spr:scene("second", draw.circle(10, "blue"))
local coat = spr:sheet(draw.box(rect(100, 100, 40, 40), "red"), 7)
spr:sheet(draw.box(rect(100, 100, 40, 40), "white"):tinted("green"))
spr:scene("coated", coat:named("coat"))

spr:layout("entrance", {bound = screen}, function(ui)
  local plate = around(200, 300, 120, 80)
  ui:add("<scene>plate", look.panel(plate), {motion = motion.pop() + motion.slide(-300, 0)})
  ui:button("<_btn>go", plate:place("b", 80, 40), {text = "boxOk"})
  ui:number("<_imgNum>score", plate:place("t", 120, 40), {digits = "digits", text = "12K0,3"})
  ui:add(draw.group({draw.circle(10, "red"):at(100, 0)}):at(600, 240):animated(motion.spin(800, 360)))
end)
