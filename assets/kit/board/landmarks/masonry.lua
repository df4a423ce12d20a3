-- The parts that many landmarks are built of. Each stands on the origin, or `at` {u, v, height}.
require "kit"
local stuff = require "kit.board.materials"

local masonry = {}

local function place(at) return iso.point(unpack(at or {0, 0})) end

--- A round tower under a pointed roof.
function masonry.tower(r, height, tint, at, wall)
  return draw.group({
    iso.round {r = r, height = height, color = wall or stuff.stone},
    iso.round {r = r + 2, tip = 0, height = r * 2.3 + 2, color = tint, at = {0, 0, height}},
  }):at(place(at))
end

--- A roof whose ridge runs along u: {u, v, height, color, wall, at}.
function masonry.gable(spec)
  local half = spec.v / 2
  return iso.slice {shape = {-half, 0, half, 0, 0, spec.height}, along = "v", depth = spec.u, color = spec.color,
    face = color.darken(spec.wall or stuff.stone, 0.04), at = spec.at}
end

--- An arched opening on a wall: u or v is where that wall runs past the front corner.
function masonry.arch(along, w, h, at, tint)
  local shape = ("M%g 0H%gV%gQ%g %g 0 %gQ%g %g %g %gZ"):format(-w / 2, w / 2, h * 0.6, w / 2, h, h, -w / 2, h, -w / 2,
    h * 0.6)
  return iso.upright(draw.path(shape, rect(-w / 2, 0, w, h), tint or stuff.glass), along):at(place(at))
end

--- Columns before both visible walls of a box.
function masonry.columns(u, v, height, across, deep)
  local columns = {}
  local function add(x, y) columns[#columns + 1] = iso.round {r = 1.9, height = height, color = stuff.white,
    at = {x, y}} end
  for i = deep, 1, -1 do add(-u / 2, v * (i / deep - 0.5)) end
  for i = across, 0, -1 do add(u * (i / across - 0.5), -v / 2) end
  return draw.group(columns)
end

--- Boxes on each other, each {side, height}, with windows.
function masonry.storeys(list, wall, glass)
  local parts, height = {}, 0
  for i, storey in ipairs(list) do
    parts[i] = iso.box {u = storey[1], height = storey[2], color = wall or stuff.white,
      windows = {math.max(2, math.floor(storey[1] / 4)), math.max(1, math.floor(storey[2] / 6))},
      glass = glass or stuff.glass, at = {0, 0, height}}
    height = height + storey[2]
  end
  return draw.group(parts), height
end

--- A castle with a keep and a tower at each corner.
function masonry.castle(tint, spec)
  local r, out = spec.r, spec.side / 2
  local function tower(u, v) return masonry.tower(r, spec.wall + 8, tint, {u, v}, spec.color) end
  return {
    tower(out, out), iso.box {u = spec.side, height = spec.wall, color = spec.color or stuff.stone},
    masonry.tower(r * 1.25, spec.keep, tint, {0, 0}, spec.color), tower(-out, out), tower(out, -out),
    masonry.arch("v", 6, 9, {-out, 1}, stuff.dark), masonry.arch("u", 6, 9, {1, -out}, stuff.dark),
    tower(-out, -out),
  }
end

--- A flying saucer, around the origin.
function masonry.saucer(tint)
  local lamps = {}
  for i = -2, 2 do lamps[i + 3] = draw.circle(2, "#fff2b8"):at(11 * i, -10 + i * i * 0.9) end
  return draw.group({
    iso.round {r = 14, tip = 27, height = 6, color = stuff.slate, at = {0, 0, -8}},
    iso.round {r = 27, tip = 13, height = 9, color = stuff.white, at = {0, 0, -2}}, lamps,
    iso.dome {r = 13, height = 15, color = tint, at = {0, 0, 7}}, draw.ellipse(around(-5, 14, 6, 8), "#ffffff90"),
  })
end

--- A thick shape that faces the viewer. `shape(paint)` draws it.
function masonry.relief(shape, tint, depth)
  local parts = {}
  for i = depth, 1, -1 do parts[#parts + 1] = shape(color.darken(tint, 0.28)):moved(i, 0.6 * i) end
  return draw.group({parts, shape(tint)})
end

return masonry
