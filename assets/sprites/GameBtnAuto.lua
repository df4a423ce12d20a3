-- The button that ends auto play, from the middle of the screen's lower edge. It lies within the ring of squares.
require "kit"

local area = around(0, 186, 216, 58)
file "GameBtnAuto":layout("Auto_me", {bound = area}, function(ui)
  local robot, words = area:inset(10, 4, 10, 4 + look.buttonLip):columns({44, "*"}, 4)
  local title, hint = words:rows({"4*", "3*"})
  ui:button("<btn>auto", area, {color = "orange"})
  ui:add("<_scene>robot", draw.emoji("🤖", robot))
  ui:text("<_text>", title, "autoPlayOn", style.on("orange", 21))
  ui:text("<_text>", hint, "autoPlayStop", style.on("orange", 14))
end)
