-- The lucky item that pays the fee of a bank loan. It lies over the picture of the loan popup, around its origin.
require "kit"

local card = around(0, 0, 136, 170)
file "GameEffectLuckyitem":layout("pop_luckyitem_loan", {bound = card}, function(ui)
  local icon, name, info = card:inset(8):rows({60, 22, "*"}, 2)
  ui:add("<scene>card", look.panel(card, {border = "green"}), {bound = card, motion = motion.pop()})
  ui:layer("<_layer>itemlucky", icon:place("c", 54, 54))
  ui:text("<_text>itemname", name, style.body {color = "green"})
  ui:text("<_text>iteminfo", info, style.note {color = "ink"})
end)
