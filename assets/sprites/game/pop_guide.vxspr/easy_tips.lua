-- The tip of easy mode, which slides out by its own width. It rests clear of the squares in the lower left corner,
-- where an easy game, being for two, has no panel.
require "kit"
local coach = require("world.catalogue").characterByKey.Owl
local figure = require "kit.collection.figure"

local slide = rect(0, 4, 316, 76)
file "pop_guide":layout("slide_guide1", {bound = slide}, function(ui)
  local face, text, stop = slide:inset(4, 5, 8, 5):columns({38, "*", 40}, 4)
  local panel = look.panel(slide:inset(-20, 0, 0, 0), {border = "gold", radius = 20})
  ui:add("<scene>bg", {panel, figure.head(coach, face.w):at(face)}, {bound = slide})
  ui:text("<_text>guide", text, style.body {size = 14, align = "l"})
  ui:button("<_btn>stop", stop:place("c", 40, 40), {color = "blue", icon = "close"})
end)
