-- The card of a lucky item that has just acted, beside its owner's panel and in that panel's space.
require "kit"

local spr = file "GameEffectLuckyitem"

for slot = 0, 3 do
  local card = rect(6, slot < 2 and 80 or -81, 270, 76)
  spr:layout("LuckItem_Hud_" .. slot + 1, {bound = card}, function(ui)
    local icon, words = card:inset(10, 8):columns({60, "*"}, 8)
    local name, info = words:rows({22, "*"})
    ui:add("<scene>card", {look.panel(card, {border = "green"}), look.well(icon, "#dff7e6")},
      {bound = card, motion = motion.pop()})
    ui:layer("<_layer>itemlucky", icon:inset(4))
    ui:text("<_text>itemname", name, style.body {align = "l", color = "green"})
    ui:text("<_text>iteminfo", info, style.note {align = "l", color = "ink"})
  end)
end
