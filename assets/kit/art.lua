-- Art is an unchanging value: one picture or a group of art, with a place, a tint and perhaps a motion. Its methods
-- return changed copies. Wherever the kit takes art it also takes a plain list, as a group.
--
-- A picture is {markup, box, extent}: SVG with y up, the rectangle it is meant to fill, and the one that holds all its
-- ink. It may have `density` (the most pixels a unit worth baking) and `compact` (see draw.stretchy).
local Rect = require "kit.rect"
local color = require "kit.color"
local motion = require "kit.motion"
local options = require "kit.options"

local Art = {}
Art.__index = Art

local definitionIds, definitionCount = {}, 0

--- An SVG definition whose id is written @. Returns the markup and the address, equal for equal definitions.
function Art.define(definition)
  if not definitionIds[definition] then
    definitionCount = definitionCount + 1
    definitionIds[definition] = "d" .. definitionCount
  end
  local id = definitionIds[definition]
  return "<defs>" .. definition:gsub("@", id) .. "</defs>", "url(#" .. id .. ")"
end

function Art.is(value) return getmetatable(value) == Art end

function Art.fromPicture(picture) return setmetatable({picture = picture, state = motion.rest}, Art) end

--- `overflow` is how far the ink reaches beyond the box.
function Art.fromMarkup(markup, box, overflow)
  return Art.fromPicture({markup = markup, box = box, extent = box:inset(-math.ceil(overflow or 0))})
end

--- Art as it is, or a list as a group around the origin. `false` entries are skipped.
function Art.of(value)
  if Art.is(value) then return value end
  if type(value) ~= "table" or
    getmetatable(value) then error("expected art or a list of art, got " .. type(value), 2) end
  local children = {}
  for i = 1, table.maxn(value) do
    if value[i] then children[#children + 1] = Art.of(value[i]) end
  end
  return setmetatable({children = children, state = motion.rest}, Art)
end

function Art:with(changes) return setmetatable(options.merge(self, changes), Art) end
function Art:withState(changes) return self:with({state = options.merge(self.state, changes)}) end

--- Puts its origin at x, y, at {x, y} or at a rectangle's centre.
function Art:at(where, y)
  local px, py = Rect.point(where, y)
  return self:withState({x = px, y = py})
end

function Art:moved(dx, dy) return self:at(self.state.x + dx, self.state.y + dy) end
function Art:scaled(sx, sy) return self:withState({sx = self.state.sx * sx, sy = self.state.sy * (sy or sx)}) end
function Art:rotated(degrees) return self:withState({rotation = self.state.rotation + degrees}) end
function Art:faded(opacity) return self:withState({opacity = self.state.opacity * opacity}) end
function Art:additive() return self:with({isAdditive = true}) end
function Art:animated(added) return self:with({motion = self.motion and self.motion + added or added}) end

--- Gives its layer fixed bounds, in the scene's space.
function Art:boxed(rect) return self:with({layerBox = rect}) end

function Art:tinted(tint)
  local c = color.bytes(tint)
  return self:withState({r = c[1] / 255, g = c[2] / 255, b = c[3] / 255}):faded(c[4] / 255)
end

--- Where the point x, y of something in `state` lies in its parent.
function Art.apply(state, x, y)
  local sin, cos = math.sin(math.rad(state.rotation)), math.cos(math.rad(state.rotation))
  x, y = x * state.sx, y * state.sy
  return state.x + x * cos - y * sin, state.y + x * sin + y * cos
end

local function mapRect(rect, map)
  local points = {}
  for _, corner in ipairs({{rect.x, rect.y}, {rect.right, rect.y}, {rect.x, rect.top}, {rect.right, rect.top}}) do
    points[#points + 1], points[#points + 2] = map(corner[1], corner[2])
  end
  return Rect.enclosing(points)
end

-- The pictures' box or extent in the parent's space; nil for an empty group.
local function measure(art, field)
  local rect = art.picture and art.picture[field]
  for _, child in ipairs(art.children or {}) do
    local part = measure(child, field)
    rect = rect and part and rect:union(part) or rect or part
  end
  return rect and mapRect(rect, function(x, y) return Art.apply(art.state, x, y) end)
end

--- The rectangle it fills at rest, without shadows.
function Art:bounds() return measure(self, "box") or Rect.new(self.state.x, self.state.y, 0, 0) end

--- Stays where it is, but turns and scales about that point (by default its centre).
function Art:pivot(where, y)
  local px, py = Rect.point(where or self:bounds(), y)
  return Art.of({self:moved(-px, -py)}):at(px, py)
end

--- Scaled evenly and centred to fit a rectangle.
function Art:fit(rect)
  local bounds = self:bounds()
  return self:pivot():scaled(math.min(rect.w / bounds.w, rect.h / bounds.h)):at(rect)
end

local function filtered(markup, region, primitives)
  local definition, address = Art.define(
    ('<filter id="@" filterUnits="userSpaceOnUse" x="%g" y="%g" width="%g" height="%g" ' ..
      'color-interpolation-filters="sRGB">%s</filter>')
      :format(region.x, region.y, region.w, region.h, primitives))
  return definition .. '<g filter="' .. address .. '">' .. markup .. "</g>"
end

local function markupOf(art)
  local state, parts = art.state, {art.picture and art.picture.markup}
  for i, child in ipairs(art.children or {}) do parts[i] = markupOf(child) end
  local markup = ('<g transform="translate(%g %g) rotate(%g) scale(%g %g)" opacity="%g">')
    :format(state.x, state.y, state.rotation, state.sx, state.sy, state.opacity) .. table.concat(parts) .. "</g>"
  if state.r * state.g * state.b == 1 then return markup end
  local matrix = ("%g 0 0 0 0 0 %g 0 0 0 0 0 %g 0 0 0 0 0 1 0"):format(state.r, state.g, state.b)
  return filtered(markup, measure(art, "extent"), '<feColorMatrix values="' .. matrix .. '"/>')
end

--- One picture in place of many. The whole keeps its place, name and motion; its parts lose theirs.
function Art:flat(density)
  local home, empty = self:at(0, 0), Rect.new(0, 0, 1, 1)
  local flat = Art.fromPicture({
    markup = markupOf(home), box = home:bounds(), extent = measure(home, "extent") or empty, density = density,
  })
  return flat:at(self.state.x, self.state.y)
    :with({name = self.name, motion = self.motion, isAdditive = self.isAdditive})
end

local function hasMovingParts(art)
  for _, child in ipairs(art.children or {}) do
    if child.motion or hasMovingParts(child) then return true end
  end
  return false
end

--- Names its layer. A group becomes one picture, so that the name means all of it, unless its parts move.
function Art:named(name)
  return ((self.picture or hasMovingParts(self)) and self or self:flat()):with({name = name})
end

-- Flattens the art and lays the result of change(picture) over its picture.
local function redrawn(art, change)
  local flat = art:flat()
  return flat:with({picture = options.merge(flat.picture, change(flat.picture))})
end

local function silhouette(picture, region, blur, tint)
  local c = color.bytes(tint)
  local matrix = ("0 0 0 0 %g 0 0 0 0 %g 0 0 0 0 %g 0 0 0 %g 0"):format(c[1] / 255, c[2] / 255, c[3] / 255, c[4] / 255)
  return filtered(picture.markup, region, ('<feGaussianBlur stdDeviation="%g"/><feColorMatrix values="%s"/>')
    :format(blur, matrix))
end

function Art:shadowed(blur, drop, tint)
  blur = blur or 3
  drop = drop or blur * 0.8
  return redrawn(self, function(picture)
    local region = picture.extent:inset(-math.ceil(blur * 2.5))
    local shadow = silhouette(picture, region, blur, tint or "#10184055")
    return {
      markup = ('<g transform="translate(0 %g)">'):format(-drop) .. shadow .. "</g>" .. picture.markup,
      extent = region:inset(0, 0, 0, -math.ceil(drop)),
    }
  end)
end

--- With a solid rim of about that width round its silhouette.
function Art:outlined(tint, width)
  return redrawn(self, function(picture)
    local region = picture.extent:inset(-math.ceil(width + 1))
    local c = color.bytes(tint)
    local matrix = ("0 0 0 0 %g 0 0 0 0 %g 0 0 0 0 %g 0 0 0 9 -0.5"):format(c[1] / 255, c[2] / 255, c[3] / 255)
    local rim = ('<feGaussianBlur stdDeviation="%g"/><feColorMatrix values="%s"/>'):format(width * 0.8, matrix)
    return {markup = filtered(picture.markup, region, rim) .. picture.markup, extent = region}
  end)
end

function Art:glowing(tint, blur) return self:shadowed(blur or 5, 0, tint or "gold") end

function Art:grey()
  return redrawn(self, function(picture)
    return {markup = filtered(picture.markup, picture.extent, '<feColorMatrix type="saturate" values="0"/>')}
  end)
end

--- Only the part under `shape`, which is drawn white in the same space as this art.
function Art:clipped(shape)
  shape = Art.of(shape):moved(-self.state.x, -self.state.y)
  return redrawn(self, function(picture)
    local region = measure(shape, "extent")
    local definition, address = Art.define(
      ('<mask id="@" maskUnits="userSpaceOnUse" x="%g" y="%g" width="%g" height="%g">%s</mask>')
        :format(region.x, region.y, region.w, region.h, markupOf(shape)))
    return {markup = definition .. '<g mask="' .. address .. '">' .. picture.markup .. "</g>", box = shape:bounds(),
      extent = region}
  end)
end

--- Its x axis turned into the vector (a, b) and its y axis into (c, d): for skews and isometric faces.
function Art:sheared(a, b, c, d)
  local function map(x, y) return a * x + c * y, b * x + d * y end
  return redrawn(self, function(picture)
    return {
      markup = ('<g transform="matrix(%g %g %g %g 0 0)">'):format(a, b, c, d) .. picture.markup .. "</g>",
      box = mapRect(picture.box, map), extent = mapRect(picture.extent, map),
    }
  end)
end

return Art
