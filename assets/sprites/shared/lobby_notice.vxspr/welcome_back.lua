-- Greets a player whose account has been resting.
require "kit"

file("lobby_notice"):popup("restingpop", {w = 460, h = 270, title = "welcomeBackTitle"}, function(ui, body)
  local about, action = body:rows({"*", 52}, 12)
  local picture, text = about:columns({120, "*"}, 12)
  ui:add(draw.emoji("🤗", 84):at(picture):animated(motion.sway(8, 1600)))
  ui:text("<text>body", text, "welcomeBackText", style.body {size = 18, align = "l"})
  ui:button("<btn>ok", action:place("c", 200), {color = "green", text = "boxOk"})
end)
