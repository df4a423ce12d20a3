-- The popup that explains a board's special squares.
require "kit"

--- `entries` are three of {place, string id}, where a place is one of world.boards.
return function(spr, name, map, entries)
  spr:popup(name, {w = 560, h = 370, title = map.nameId, close = "<btn>close"}, function(ui, body)
    for i, row in ipairs({body:rows(#entries, 10)}) do
      local place, about = unpack(entries[i])
      local icon, words = row:inset(12, 8):columns({68, "*"}, 12)
      local heading, text = words:rows({26, "*"})
      ui:add({look.well(row), draw.circle(34, "white"):at(icon), draw.emoji(place[2], 46):at(icon)})
      ui:add(draw.label("sq" .. place[1], heading, style.heading {align = "l", color = "blue"}))
      ui:text(text, about, style.body {align = "l", valign = "t"})
    end
  end)
end
