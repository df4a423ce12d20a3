-- The tip and the progress line over the loading animations.
require "kit"

file("Loading"):layout("loading_tip", {bound = screen}, function(ui)
  local card = screen:place("b", 640, 76, 0, 44)
  local icon, tip = card:inset(16, 8):columns({52, "*"}, 10)
  ui:add({look.panel(card), draw.emoji("💡", 42):at(icon)})
  ui:text("<text>tip", tip, style.body {size = 17, align = "l"})
  ui:text("<text>loading", screen:place("b", 400, 28, 0, 8), style.light)
end)
