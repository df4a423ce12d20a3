-- The button that ends auto play, around the middle of the screen's lower edge.
require "kit"

local area = around(0, 40, 216, 60)
file "GameBtnAuto":layout("Auto_me", {bound = area}, function(ui)
  local robot, words = area:inset(10, 4, 10, 4 + look.buttonLip):columns({44, "*"}, 4)
  local title, hint = words:rows({"4*", "3*"})
  ui:button("<btn>auto", area, {color = "orange"})
  ui:add("<_scene>robot", draw.emoji("🤖", robot))
  ui:text("<_text>", title, "autoPlayOn", style.on("orange", 21))
  ui:text("<_text>", hint, "autoPlayStop", style.on("orange", 14))
end)
