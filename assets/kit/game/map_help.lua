-- The popup that explains a board's special squares.
require "kit"
local pictures = require "kit.board.pictures"

local function find(map, kind)
  for _, square in ipairs(map.squares) do
    if square.kind == kind then return square end
  end
end

--- `entries` are three of {kind of square, string id}.
return function(spr, name, map, entries)
  spr:popup(name, {w = 560, h = 370, title = map.nameId, close = "<btn>close"}, function(ui, body)
    for i, row in ipairs({body:rows(#entries, 10)}) do
      local square, about = find(map, entries[i][1]), entries[i][2]
      local icon, words = row:inset(12, 8):columns({68, "*"}, 12)
      local heading, text = words:rows({26, "*"})
      ui:add({look.well(row), draw.circle(34, "white"):at(icon), pictures.square(map, square, 56):at(icon)})
      ui:add(draw.label(square.nameId, heading, style.heading {align = "l", color = "blue"}))
      ui:text(text, about, style.body {align = "l", valign = "t"})
    end
  end)
end
