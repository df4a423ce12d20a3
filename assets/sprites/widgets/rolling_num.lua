-- Digits that drop into a row of tiles, one after another. "_" is a leading zero, as on a counter.
require "kit"

local cell = rect(0, 0, 42, 56)
local tile = draw.box(cell:inset(2, 0), {fill = draw.vertical("#34468a", "ink"), stroke = "gold", width = 2, radius = 9})

file("rolling_num"):animation("numberscroll", function(timeline)
  for digit = 0, 9 do
    local figure = draw.label(tostring(digit), style.light {size = 36, color = "gold"}):at(cell)
    timeline:add(tostring(digit), {tile:boxed(cell), figure:animated(motion.pop(230))})
  end
  timeline:add("_", {tile:boxed(cell), draw.label("0", style.body {size = 36, color = "#56659f"}):at(cell)})
end)
