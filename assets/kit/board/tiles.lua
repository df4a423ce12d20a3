-- The picture of each square, in the square's own space.
require "kit"
local geometry = require "world.board_geometry"
local ground = require "kit.board.ground"

local NAME_WIDTH, NAME_SIZE, PLOT_DEPTH = 54, 17, 24

local colours = {
  tourist = "#2fc4c9", beach = "#ff8fb8", chance = "#ffc93c", bonusGame = "#b78cff", tax = "#93a4c8",
  drawGame = "#ff8a5c", start = "#5fd67f", island = "#4cc6f0", olympic = "#ffb42e", worldTour = "#8f9bff",
}

local function block(shape, top, side)
  return {
    ground.slab(shape.u - 1.5, shape.v - 1.5, geometry.thickness, top, side, 5):at(shape.centre),
    ground.face(shape, {stroke = "#ffffffb0", width = 1.4}, 0.75):at(shape.centre),
  }
end

-- A long name is narrowed rather than shrunk, so that it keeps its height.
local function name(shape, text, row, tint)
  local label = draw.label(text, {size = NAME_SIZE, color = tint or "ink", weight = 0.035})
  local narrowed = label:scaled(math.min(1, NAME_WIDTH / label:bounds().w), 1.1)
  return iso.onGround(narrowed, shape.alongU and "u" or "v"):at(shape.spot(0, row))
end

local function property(map, square, shape, tint)
  return {
    block(shape, color.mix(map.palette.tile, tint, 0.1), color.lighten(tint, 0.1)),
    ground.row(shape, PLOT_DEPTH + 22, color.lighten(tint, 0.58), 2):at(shape.spot(0, ground.plotRow - 12)),
    ground.row(shape, PLOT_DEPTH, draw.vertical(color.lighten(tint, 0.2), tint), 2):at(shape.spot(0, ground.plotRow - 1)),
    name(shape, square.name, ground.nameRow + 2),
    square.kind ~= "city" and ground.figure(square.icon, 33):at(shape.spot(0, ground.plotRow)):moved(0, -3),
  }
end

local function special(square, shape, tint)
  return {
    block(shape, draw.radial(color.lighten(tint, 0.75), color.lighten(tint, 0.3)), tint),
    ground.disc(54, "#ffffff99"):at(shape.spot(0, 10)),
    ground.figure(square.icon, 44):at(shape.spot(0, 4)):moved(shape.alongU and -5 or 5, 0),
    name(shape, square.name, ground.tollRow - 2),
  }
end

local function corner(square, shape, tint)
  local x, y = unpack(shape.centre)
  local caption = style.on(tint, 20) {weight = 0.04, outline = color.darken(tint, 0.62), outlineWidth = 0.16, color = "white"}
  return {
    block(shape, draw.radial(color.lighten(tint, 0.7), color.lighten(tint, 0.15)), tint),
    ground.disc(88, {fill = "#ffffff70", stroke = "#ffffffd0", width = 2.5}):at(x, y),
    ground.figure(square.icon, 58):at(x, y - 4),
    draw.label(square.name, around(x, y - 16, 88, 22), caption),
  }
end

local tiles = {}

--- A property's name in white, which lies exactly over the printed one.
function tiles.litName(square, shape) return draw.group({name(shape, square.name, ground.nameRow + 2, "white")}):flat() end

function tiles.tile(map, square, shape)
  local tint = square.colour or colours[square.kind]
  local art = square.prices and property(map, square, shape, tint) or
    (shape.corner and corner or special)(square, shape, tint)
  return draw.group(art):flat()
end

return tiles
