-- What the rows that show a person have in common.
require "kit"

local people = {}

people.name = style.body {size = 17, align = "l"}
people.remark = style.note {align = "l"}

--- A framed photo, with the layer that the code fills.
function people.photo(ui, name, place)
  local frame = place:place("c", math.min(place.w, place.h), math.min(place.w, place.h))
  ui:add(draw.box(frame, {fill = "white", stroke = "sky", width = 2, radius = 8}))
  ui:layer(name, frame:inset(3))
end

--- A banner that covers a row for a moment.
function people.rowMark(place, tint, id)
  return {draw.box(place, {fill = tint, radius = 12}), draw.label(id, place:inset(16, 8), style.on(tint, 20))}
end

return people
