-- Isometric art. On the ground, u runs up to the right and v up to the left, each measured along the screen's x.
-- Light comes from the upper left: tops are bright, walls that face left a little darker, those that face right darkest.
-- A body stands on the origin, the centre of its base, or `at` {u, v, height}.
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

local function lit(tint) return color.lighten(tint, 0.18), color.darken(tint, 0.1), color.darken(tint, 0.26) end

local function body(parts, spec) return Art.of(parts):flat():at(iso.point(unpack(spec.at or {0, 0}))) end

local function wall(length, height, tint, windows, glass)
  local rect = Rect.new(0, 0, length, height)
  local parts = {draw.box(rect, tint)}
  for _, cell in ipairs(windows and rect:inset(1.5, 2):grid(windows[1], windows[2]) or {}) do
    parts[#parts + 1] = draw.box(cell:inset(cell.w * 0.2, cell.h * 0.24), glass)
  end
  return Art.of(parts)
end

--- A box: {u, v, height, color, top, windows = {across, up}, glass}.
function iso.box(spec)
  options.check(spec, "u v height color top windows glass at")
  local u, v, height = spec.u / 2, (spec.v or spec.u) / 2, spec.height
  local top, left, right = lit(spec.color)
  return body({
    -- The whole outline first, so that no background shows through the seams.
    iso.face({{-u, -v, 0}, {u, -v, 0}, {u, -v, height}, {u, v, height}, {-u, v, height}, {-u, v, 0}}, right),
    wall(2 * v, height, left, spec.windows, spec.glass or "#8fc4ff"):sheared(-1, iso.slope, 0, 1):at(iso.point(-u, -v)),
    wall(2 * u, height, right, spec.windows, spec.glass or "#6a9fe0"):sheared(1, iso.slope, 0, 1):at(iso.point(-u, -v)),
    iso.face({{-u, -v, height}, {u, -v, height}, {u, v, height}, {-u, v, height}}, spec.top or top),
  }, spec)
end

--- A pointed roof: {u, v, height, color}.
function iso.roof(spec)
  options.check(spec, "u v height color at")
  local u, v, peak = spec.u / 2, (spec.v or spec.u) / 2, {0, 0, spec.height}
  return body({
    iso.face({{-u, -v}, {u, -v}, {u, v}, {-u, v}}, color.lighten(spec.color, 0.18)),
    iso.face({{-u, v}, {-u, -v}, peak}, spec.color),
    iso.face({{-u, -v}, {u, -v}, peak}, color.darken(spec.color, 0.22)),
  }, spec)
end

local function roundFill(tint)
  local _, left, right = lit(tint)
  return draw.horizontal(color.lighten(tint, 0.06), left, right)
end

local function disc(r, paint) return draw.ellipse(Rect.around(0, 0, 2 * r, 2 * r * iso.slope), paint) end

--- A column, or a cone if `tip` is 0: {r, tip, height, color, top}. The radii are measured along the screen's x.
function iso.round(spec)
  options.check(spec, "r tip height color top at")
  local r, tip, height = spec.r, spec.tip or spec.r, spec.height
  local side = ("M%g 0A%g %g 0 0 1 %g 0L%g %gH%gZ"):format(-r, r, r * iso.slope, r, tip, height, -tip)
  local wide = math.max(r, tip)
  return body({
    draw.path(side, Rect.new(-wide, -r * iso.slope, 2 * wide, height + r * iso.slope), roundFill(spec.color)),
    tip > 0 and disc(tip, spec.top or color.lighten(spec.color, 0.18)):at(0, height),
  }, spec)
end

--- Half an egg: {r, height, color}. An onion dome narrows to a point.
function iso.dome(spec)
  options.check(spec, "r height color onion at")
  local r, height = spec.r, spec.height or spec.r
  local base = ("M%g 0A%g %g 0 0 1 %g 0"):format(-r, r, r * iso.slope, r)
  local cap = ("A%g %g 0 0 1 %g 0Z"):format(r, height, -r)
  if spec.onion then
    cap = ("C%g %g %g %g 0 %gC%g %g %g %g %g 0Z"):format(1.5 * r, 0.5 * height, 0.2 * r, 0.6 * height, height,
      -0.2 * r, 0.6 * height, -1.5 * r, 0.5 * height, -r)
  end
  return body({draw.path(base .. cap, Rect.new(-r, -r * iso.slope, 2 * r, height + r * iso.slope),
    roundFill(spec.color))}, spec)
end

--- A ball on the ground: {r, color}.
function iso.ball(spec)
  options.check(spec, "r color at")
  return body({draw.circle(spec.r, roundFill(spec.color)):at(0, spec.r)}, spec)
end

--- Flat art on an upright plane that runs along u and faces right, or along v and faces left.
function iso.upright(art, along) return Art.of(art):sheared(1, along == "v" and -iso.slope or iso.slope, 0, 1) end

--- An upright shape with a depth: {shape = {x, height, ...}, along = "u"|"v", depth, color, face}. The points run
--- counter-clockwise, and x to the right; the shape faces as in `upright`.
function iso.slice(spec)
  options.check(spec, "shape along depth color face at")
  local shape, half, alongV = spec.shape, spec.depth / 2, spec.along == "v"
  local top, left, right = lit(spec.color)
  local front, side = right, left
  if alongV then front, side = left, right end
  local function point(i, depth)
    local x, height = shape[i], shape[i + 1]
    if alongV then return {depth, -x, height} end
    return {x, depth, height}
  end
  local parts, face = {}, {}
  for i = 1, #shape, 2 do
    local next = (i + 1) % #shape + 1
    local dx, dy = shape[next] - shape[i], shape[next + 1] - shape[i + 1]
    local outward, up = dy * (alongV and 1 or -1), -dx
    if outward + 2 * iso.slope * up > 0 then
      local tint = color.mix(side, top, math.max(0, up) / math.sqrt(dx * dx + dy * dy))
      parts[#parts + 1] = iso.face({point(i, -half), point(next, -half), point(next, half), point(i, half)},
        {fill = tint, stroke = tint, width = 0.4})
    end
    face[#face + 1] = point(i, -half)
  end
  parts[#parts + 1] = iso.face(face, spec.face or front)
  return body(parts, spec)
end

--- The points of a round shape for `slice`, with its centre so high.
function iso.wheel(r, height)
  local points = {}
  for i = 0, 23 do
    points[2 * i + 1], points[2 * i + 2] = r * math.cos(i * math.pi / 12), height + r * math.sin(i * math.pi / 12)
  end
  return points
end

--- What a body throws on the ground, to the lower right: round, or `u` by `v`.
function iso.shadow(u, v)
  local tint = color.alpha("navy", 0.15)
  if not v then return disc(u, tint):at(u * 0.25, -u * 0.12) end
  u, v = u / 2, v / 2
  return iso.face({{-u, -v}, {u, -v}, {u, v}, {-u, v}}, tint):at(8, -2)
end

--- Parts from back to front as one thing, with a line round its silhouette. `ground` lies beneath, without the line.
function iso.standing(parts, ground)
  return Art.of({ground or false, Art.of(parts):outlined("navy", 1.6)}):flat()
end

return iso
