-- The tip of easy mode, which slides out by its own width. It rests in the lower left corner, where an easy game, being
-- for two, has no panel. It is narrow, to be clear of the squares there and of every popup's answers.
require "kit"
local coach = require("world.catalogue").characterByKey.Owl
local figure = require "kit.collection.figure"

local slide = rect(0, 4, 164, 124)
file "pop_guide":layout("slide_guide1", {bound = slide}, function(ui)
  local top, text = slide:inset(8, 5, 8, 7):rows({40, "*"}, 2)
  local panel = look.panel(slide:inset(-20, 0, 0, 0), {border = "gold", radius = 20})
  ui:add("<scene>bg", {panel, figure.head(coach, 38):at(top:place("l", 38, 38))}, {bound = slide})
  ui:text("<_text>guide", text, style.body {size = 14, align = "l"})
  ui:button("<_btn>stop", top:place("r", 40, 40), {color = "blue", icon = "close"})
end)
