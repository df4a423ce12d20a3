-- The picture of each square, in the square's own space.
require "kit"
local geometry = require "world.board_geometry"
local ground = require "kit.board.ground"
local standing = require "kit.board.specials"
local wording = require "kit.wording"

local NAME_SIZE, NAME_NARROWING, NAME_WIDTH = 18, 0.86, 60
local SAND = "#fff0cf"
local WATERS = {tourist = "#8fdcec", beach = "#ffc4d8"}
local CORNERS = {start = "#5fd6a0", island = "#4cc6f0", olympic = "#ffb42e", worldTour = "#8f9bff"}

local tiles = {cornerRow = 18} -- how far above a corner's centre its picture stands

local function block(shape, top, side)
  return ground.slab(shape.u - 2, shape.v - 2, geometry.thickness, top, side, 4):at(shape.centre)
end

local function lyingAlong(shape, art, row) return iso.onGround(art, shape.alongU and "u" or "v"):at(shape.spot(0, row)) end

-- The scale at which a name is as wide as its place, if it can then be read on the screen.
local function fitting(what, label, size, width)
  local scale = width / label:bounds().w
  wording.checkSize(what, size * scale * geometry.screenScale)
  return scale
end

local function lettering(what, tint)
  local label = draw.label(what, {size = NAME_SIZE, color = tint or "navy", weight = 0.03})
  return label:scaled(math.min(NAME_NARROWING, fitting(what, label, NAME_SIZE, NAME_WIDTH)), 1.08)
end

local function tollField(shape, paint, inset)
  return ground.row(shape, ground.tollDepth + 4 - 2 * inset, paint, inset):at(shape.spot(0, ground.tollRow))
end

local function city(square, shape)
  return {
    block(shape, color.lighten(square.colour, 0.66), color.lighten(square.colour, 0.3)),
    ground.row(shape, ground.plotDepth, color.lighten(square.colour, 0.48), 3):at(shape.spot(0, ground.plotRow)),
    lyingAlong(shape, lettering(square.nameId), ground.nameRow),
  }
end

-- A shore: sand before, and rippled water where a city has its plot.
local function resort(square, shape)
  local water = WATERS[square.kind]
  local ripple = draw.path("M-24 0q6 7 12 0t12 0t12 0t12 0", rect(-24, -4, 48, 8), {stroke = "white", width = 2.5})
  return {
    block(shape, SAND, "#e0c08a"),
    ground.row(shape, ground.plotDepth, water, 3):at(shape.spot(0, ground.plotRow)),
    lyingAlong(shape, ripple, ground.plotRow - 6), lyingAlong(shape, ripple, ground.plotRow + 6),
    lyingAlong(shape, lettering(square.nameId), ground.nameRow),
  }
end

local function special(map, square, shape)
  local parts = {block(shape, map.palette.tile, "#c3c9e0"), standing.on(square.kind, map):at(shape.spot(0, 18))}
  local first, second = wording.of(square.nameId):match("^(%S+) (.+)$")
  if not first then return {parts, lyingAlong(shape, lettering(square.nameId), ground.tollRow + 3)} end
  return {parts, lyingAlong(shape, lettering({words = first}), ground.tollRow + 12), lyingAlong(shape, lettering({words = second}), ground.tollRow - 5)}
end

local function corner(map, square, shape)
  local x, y = unpack(shape.centre)
  local tint = CORNERS[square.kind]
  -- On the top one pieces stand lower, and the screen ends above it.
  local top = shape.side == 2
  local name = draw.label(square.nameId, {size = 20, color = "navy", weight = 0.035, outline = "#ffffffd0"})
  local size = math.min(1, fitting(square.nameId, name, 20, top and 72 or 84))
  return {
    block(shape, draw.radial(color.lighten(tint, 0.88), color.lighten(tint, 0.66)), color.lighten(tint, 0.3)),
    standing.on(square.kind, map):at(x, y + (top and 12 or tiles.cornerRow)),
    name:scaled(size):at(x, top and y - 24 or y - 19),
  }
end

--- A property's name in white, which lies exactly over the printed one.
function tiles.litName(square, shape)
  return draw.group({lyingAlong(shape, lettering(square.nameId, "white"), ground.nameRow)}):flat()
end

--- The field under the toll of an owned square. Tiles are pale, so that strong colour always means a player.
function tiles.ownerField(shape, tint)
  return draw.group({tollField(shape, {fill = tint, stroke = color.darken(tint, 0.35), width = 1.2}, 1)}):flat()
end

function tiles.tile(map, square, shape)
  local art = shape.corner and corner(map, square, shape) or square.kind == "city" and city(square, shape) or
    square.prices and resort(square, shape) or special(map, square, shape)
  return draw.group(art):flat()
end

return tiles
