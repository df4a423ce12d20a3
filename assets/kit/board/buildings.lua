-- What is built on a city before its landmark, in the owner's colour. All are low, so that they hide nothing of the square
-- behind.
require "kit"
local ground = require "kit.board.ground"

local buildings = {}

local function inked(art) return draw.group(art):outlined("navy", 1.5) end

local function walls(tint, height, floors)
  return iso.box {u = 14, height = height, color = color.lighten(tint, 0.12), top = color.lighten(tint, 0.45),
    windows = {2, floors}, glass = "white"}
end

function buildings.land(tint)
  return inked {
    ground.disc(22, tint), draw.line({0, 0, 0, 33}, "white", 2),
    draw.polygon({1, 34, 24, 34, 18, 25, 24, 16, 1, 16}, tint),
  }
end

function buildings.villa(tint)
  return inked {walls(color.lighten(tint, 0.25), 11, 1), iso.roof {u = 17, height = 16, color = tint}:at(0, 11)}
end

function buildings.building(tint) return inked {walls(tint, 20, 2)} end

function buildings.hotel(tint) return inked {walls(tint, 26, 3), iso.box {u = 7, height = 4, color = tint}:at(0, 26)} end

return buildings
