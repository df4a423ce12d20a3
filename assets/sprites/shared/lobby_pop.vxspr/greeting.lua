-- Typing the greeting of the player's profile.
require "kit"

local spr = file "lobby_pop"

spr:popup("greeting_pop", {w = 480, h = 230, margin = 10, title = "greetingTitle", color = "purple"}, function(ui, body)
  local field, rule, action = body:rows({54, "*", 50}, 8)
  ui:add(look.field(field))
  ui:text("<text>input", field:inset(10, 2), style.body {size = 22})
  ui:text(rule, "greetingRule", style.note {size = 15})
  ui:button("<btn>noBtn", action:place("c", 180), {color = "blue", text = "boxCancel"})
end)
