-- The pictures by which popups and messages show squares and what can be built there: as on the board, but in no player's
-- colour. Each fills a box of that size around the origin.
require "kit"
local buildings = require "kit.board.buildings"
local landmark = require "kit.board.landmarks"
local masonry = require "kit.board.landmarks.masonry"
local resort = require "kit.board.resorts"
local specials = require "kit.board.specials"
local stuff = require "kit.board.materials"

local pictures = {}

local function fit(art, size) return draw.group({art}):fit(around(0, 0, size)) end

--- Land, villa, building or hotel.
function pictures.building(kind, size) return fit(buildings[kind](stuff.accent), size) end

--- Any landmark.
function pictures.landmark(size)
  return fit(iso.standing(masonry.castle(stuff.accent, {r = 4.6, side = 22, wall = 15, keep = 34})), size)
end

function pictures.resort(level, size) return fit(resort(stuff.accent, level, 26, 16), size) end

function pictures.special(kind, map, size) return fit(specials.on(kind, map), size) end

function pictures.square(map, square, size, tint)
  tint = tint or stuff.accent
  if square.kind == "city" then return fit(landmark(map, square, tint), size) end
  if square.prices then return fit(resort(tint, square.kind == "beach" and 1 or 2), size) end
  return pictures.special(square.kind, map, size)
end

return pictures
