-- The arrow at an edge of a list that has more behind it. The list turns it; as drawn it points up.
require "kit"

file "list":scene("more", draw.group {
  draw.box(around(0, 0, 36, 14), {fill = color.alpha("ink", 0.8), stroke = "white", width = 1.5, radius = 7}),
  draw.line({-5, -2.5, 0, 2.5, 5, -2.5}, "white", 2.5),
}:flat())
