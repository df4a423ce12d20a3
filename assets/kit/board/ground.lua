-- What the board's sprite files share: shapes that lie on a square, and the maps that have art of their own.
require "kit"
local boards = require "world.boards"
local geometry = require "world.board_geometry"

local ground = {
  -- How far behind a side square's centre its three rows lie.
  plotRow = 27, nameRow = -2, tollRow = -27,
  plotDepth = 26, tollDepth = 26,
  colourCount = 6,
}

--- Calls `write(map, file)` for each map that looks different. The first one's file is the others' fallback.
function ground.eachMap(name, write)
  for _, map in ipairs(boards.maps) do
    if rawget(map, "palette") then write(map, file(map.kind == 0 and name or ("m%d/%s"):format(map.kind, name))) end
  end
end

--- A rounded rectangle on the ground around the origin, `u` by `v`.
function ground.patch(u, v, paint, radius)
  paint = type(paint) == "table" and not paint.gradient and paint or {fill = paint}
  local flat = draw.box(around(0, 0, u, v), {fill = paint.fill, stroke = paint.stroke, width = paint.width,
    radius = radius or 0})
  return flat:sheared(1, geometry.slope, -1, geometry.slope)
end

--- A circle on the ground, `width` across on the screen.
function ground.disc(width, paint) return draw.ellipse(around(0, 0, width, width * geometry.slope), paint) end

--- Art that keeps moving while it lies on the ground. Only for round things that turn or pulse.
function ground.lying(art) return draw.group({art}):scaled(1, geometry.slope) end

--- The face of a square of that shape, around the origin.
function ground.face(shape, paint, inset)
  inset = inset or 1
  return ground.patch(shape.u - 2 * inset, shape.v - 2 * inset, paint, 5)
end

--- A strip across a side square, `depth` deep, around the origin.
function ground.row(shape, depth, paint, inset)
  local along = geometry.step - 2 * (inset or 3)
  return ground.patch(shape.alongU and along or depth, shape.alongU and depth or along, paint, 4)
end

--- A slab whose top is around the origin.
function ground.slab(u, v, thickness, top, side, radius)
  local lit, shaded, wall = {}, {}, ground.patch(u, v, color.darken(side, 0.2), radius)
  local litWall = ground.patch(u, v, side, radius)
  for drop = thickness, 1, -2 do
    lit[#lit + 1], shaded[#shaded + 1] = litWall:at(0, -drop), wall:at(0, -drop)
  end
  local bounds = draw.group(lit):bounds()
  local leftOfFrontCorner = draw.box(rect(bounds.x, bounds.y, v, bounds.h), "white")
  return draw.group({shaded, draw.group(lit):clipped(leftOfFrontCorner), ground.patch(u, v, top, radius)}):flat()
end

--- Ends a one-shot: holds for `ms`, then fades.
function ground.fadeAfter(ms, fade) return motion.fadeOut(fade or 250):after(ms) end

--- The four kinds of side square and the corner, numbered 1 to 5 as the code numbers an effect's variants.
function ground.variants()
  local shapes = {}
  for side = 0, 3 do shapes[side + 1] = geometry.shape(side, false) end
  shapes[5] = geometry.shape(0, true)
  return shapes
end

return ground
