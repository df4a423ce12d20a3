-- The popups of a card at its top level, and of the lucky compose.
require "kit"
local spr = file "lobby_pop"

local function emblem(emoji, tint, area)
  return {effect.shine(62, tint):at(area), draw.emoji(emoji, 72):at(area):animated(motion.bob(3, 2000))}
end

spr:popup("maxlevel_pop", {w = 480, h = 350, title = "enchantTopTitle", color = "orange"}, function(ui, body)
  local picture, first, second, action = body:rows({"*", 28, 46, 52}, 4)
  ui:add(emblem("🏆", "gold", picture))
  ui:text("<text>popInfor_1", first, style.body {size = 18})
  ui:text("<text>popInfor_2", second, style.note {size = 15})
  ui:button("<btn>okBtn", action:place("c", 200), {color = "green", text = "cardOk"})
end)

spr:popup("luckyCompose", {w = 460, h = 320, title = "composeLucky@title", color = "purple"}, function(ui, body)
  local picture, text, buttons = body:rows({"*", 48, 54}, 6)
  local cancel, pay = buttons:columns(2, 14)
  ui:add(emblem("🧩", "purple", picture))
  ui:text("<text>offer", text, "composeLuckyOffer", style.body {size = 17})
  ui:button("<btn>close", cancel, {color = "blue", text = "s1843"})
  ui:priceButton("<btn>okBtn", pay, {icon = "diamond", price = "<text>popBtnText", sample = "00"})
end)
