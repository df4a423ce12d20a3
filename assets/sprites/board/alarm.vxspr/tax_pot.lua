-- The sum in the tax pot, around the centre of the start square.
require "kit"

local box = around(0, -50, 104, 26)
file "alarm":layout("popSaveTax", {bound = box, index = 90}, function(ui)
  ui:add(draw.box(box, {fill = "navy", stroke = "gold", width = 2.5, radius = 14}))
  ui:add(draw.emoji("💰", 24):at(box.x + 18, box.cy))
  ui:text("<text>money", box:inset(32, 2, 10, 2), style.body {size = 20, color = "gold"})
end)
