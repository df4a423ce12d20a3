-- A character's piece as it stands on the board, for the pictures of other screens.
local draw = require "kit.draw"
local figure = require "kit.collection.figure"

local cast = {}
for _, who in ipairs(figure.all()) do cast[who.key] = who end

--- Stands on the origin, about 72 high; `mood` as for its face.
return function(key, tint, mood)
  local rim, coat, head = figure.standing(cast[key], mood)
  return draw.group {rim, coat:tinted(tint), head}
end
