-- The picture by which popups and messages show a square: what stands on it, in no player's colour.
require "kit"
local landmark = require "kit.board.landmarks"
local resort = require "kit.board.resorts"
local special = require "kit.board.specials"
local stuff = require "kit.board.materials"

local pictures = {}

--- Fills a box of that size around the origin.
function pictures.square(map, square, size)
  local art = square.kind == "city" and landmark(map, square, stuff.accent) or square.prices and resort(stuff.accent,
    1) or
    special(square.kind, map)
  return art:fit(around(0, 0, size))
end

return pictures
