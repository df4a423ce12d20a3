-- Isometric art. On the ground, u runs up to the right and v up to the left, each measured along the screen's x.
local Art = require "kit.art"
local Rect = require "kit.rect"
local color = require "kit.color"
local draw = require "kit.draw"
local options = require "kit.options"

local iso = {slope = 0.625}

function iso.point(u, v, height) return u - v, (u + v) * iso.slope + (height or 0) end

--- A polygon through points {u, v, height}.
function iso.face(corners, paint)
  local points = {}
  for _, corner in ipairs(corners) do points[#points + 1], points[#points + 2] = iso.point(unpack(corner)) end
  return draw.polygon(points, paint)
end

--- Flat art laid on the ground, reading up to the right ("u") or down to the right ("v").
function iso.onGround(art, direction)
  local x = 1 / math.sqrt(1 + iso.slope ^ 2)
  local y = x * iso.slope
  if direction == "v" then return Art.of(art):sheared(x, -y, x, y) end
  return Art.of(art):sheared(x, y, -x, y)
end

local function wall(length, height, tint, windows, glass)
  local rect = Rect.new(0, 0, length, height)
  local parts = {draw.box(rect, tint)}
  for _, cell in ipairs(windows and rect:inset(1.5, 2):grid(windows[1], windows[2]) or {}) do
    parts[#parts + 1] = draw.box(cell:inset(cell.w * 0.2, cell.h * 0.24), glass)
  end
  return Art.of(parts)
end

--- A box standing on the origin, which is the centre of its base: {u, v, height, color, top, windows = {across, up},
--- glass}.
function iso.box(spec)
  options.check(spec, "u v height color top windows glass")
  local u, v, height = spec.u / 2, (spec.v or spec.u) / 2, spec.height
  local top = spec.top or color.lighten(spec.color, 0.18)
  local left, right = color.darken(spec.color, 0.1), color.darken(spec.color, 0.26)
  return Art.of({
    -- The whole outline first, so that no background shows through the seams.
    iso.face({{-u, -v, 0}, {u, -v, 0}, {u, -v, height}, {u, v, height}, {-u, v, height}, {-u, v, 0}}, right),
    wall(2 * v, height, left, spec.windows, spec.glass or "#8fc4ff"):sheared(-1, iso.slope, 0, 1):at(iso.point(-u, -v)),
    wall(2 * u, height, right, spec.windows, spec.glass or "#6a9fe0"):sheared(1, iso.slope, 0, 1):at(iso.point(-u, -v)),
    iso.face({{-u, -v, height}, {u, -v, height}, {u, v, height}, {-u, v, height}}, top),
  }):flat()
end

--- A pointed roof on the origin: {u, v, height, color}.
function iso.roof(spec)
  options.check(spec, "u v height color")
  local u, v, peak = spec.u / 2, (spec.v or spec.u) / 2, {0, 0, spec.height}
  return Art.of({
    iso.face({{-u, -v}, {u, -v}, {u, v}, {-u, v}}, color.lighten(spec.color, 0.18)),
    iso.face({{-u, v}, {-u, -v}, peak}, spec.color),
    iso.face({{-u, -v}, {u, -v}, peak}, color.darken(spec.color, 0.22)),
  }):flat()
end

return iso
