-- The button that ends auto play, from the middle of the screen's lower edge. It lies over the player's turn tab.
require "kit"

local area = around(327, 92, 140, 42)
file "GameBtnAuto":layout("Auto_me", {bound = area}, function(ui)
  local robot, words = area:inset(8, 2, 8, 1 + look.buttonLip):columns({26, "*"}, 2)
  local title, hint = words:rows({"4*", "3*"})
  ui:button("<btn>auto", area, {color = "orange"})
  ui:add("<_scene>robot", draw.emoji("🤖", robot))
  ui:text("<_text>", title, "autoPlayOn", style.on("orange", 16))
  ui:text("<_text>", hint, "autoPlayStop", style.on("orange", 12))
end)
