-- The card of a lucky item that has helped in the bonus game.
require "kit"

local card = rect(0, 0, 270, 76)
file "GameEffectLuckyitem":layout("LuckyItem_Bonusgame", {bound = card}, function(ui)
  local icon, words = card:inset(10, 8):columns({60, "*"}, 8)
  local name, info = words:rows({22, "*"})
  ui:add("<scene>card", look.panel(card, {border = "gold"}), {bound = card})
  ui:layer("<_layer>itemlucky", icon:inset(4))
  ui:text("<_text>itemname", name, style.body {align = "l", color = "orange"})
  ui:text("<_text>iteminfo", info, style.note {align = "l", color = "ink"})
end)
