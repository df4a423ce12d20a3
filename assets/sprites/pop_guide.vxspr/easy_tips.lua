-- The tip of easy mode. It rests against the left edge, under the upper panels, and slides out by its own width.
require "kit"

local slide = rect(0, 336, 470, 58)
file "pop_guide":layout("slide_guide1", {bound = slide}, function(ui)
  local owl, text, stop = slide:inset(8, 4, 10, 4):columns({46, "*", 66}, 6)
  ui:add("<scene>bg", {look.panel(slide:inset(-20, 0, 0, 0), {border = "gold", radius = 20}), draw.emoji("🦉", owl)},
    {bound = slide})
  ui:text("<_text>guide", text, style.body {size = 15, align = "l"})
  ui:button("<_btn>stop", stop:inset(0, 5), {color = "grey", label = "Got it", style = {size = 15}})
end)
