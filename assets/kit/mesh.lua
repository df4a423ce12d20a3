-- Models: coloured triangles, and the dice and coins made of them.
local color = require "kit.color"
local json = require "kit.json"
local options = require "kit.options"

local Mesh = {}
Mesh.__index = Mesh

function Mesh.new() return setmetatable({positions = {}, normals = {}, colors = {}, indices = {}}, Mesh) end

local function append(list, values)
  for _, value in ipairs(values) do list[#list + 1] = value end
end

--- Returns the vertex's index.
function Mesh:vertex(position, normal, tint)
  append(self.positions, position)
  append(self.normals, normal)
  append(self.colors, color.bytes(tint))
  return #self.positions / 3 - 1
end

--- Triangles from the first of the vertices, which run counter-clockwise seen from outside.
function Mesh:fan(vertices)
  for i = 2, #vertices - 1 do append(self.indices, {vertices[1], vertices[i], vertices[i + 1]}) end
end

function Mesh:save(name)
  local header = {version = 1, ticksPerFrame = 160, frameRate = 30, firstFrame = 0, lastFrame = 0}
  bake.write("model/" .. name, json.encode(options.merge(header, self)))
end

-- A plane is {right, up, normal}; this is the point x, y on it, z out from the origin.
local function onPlane(plane, x, y, z)
  local point = {}
  for axis = 1, 3 do point[axis] = plane[1][axis] * x + plane[2][axis] * y + plane[3][axis] * z end
  return point
end

--- A flat shape around x, y on a plane; `radii` are its corners' distances, evenly spaced from straight up.
function Mesh:patch(plane, x, y, z, radii, tint)
  local vertices = {self:vertex(onPlane(plane, x, y, z), plane[3], tint)}
  for i, radius in ipairs(radii) do
    local angle = 2 * math.pi * (i - 1) / #radii
    vertices[i + 1] =
      self:vertex(onPlane(plane, x - radius * math.sin(angle), y + radius * math.cos(angle), z), plane[3], tint)
  end
  vertices[#vertices + 1] = vertices[2]
  self:fan(vertices)
end

local function radii(count, radius, otherRadius)
  local list = {}
  for i = 1, count do list[i] = i % 2 == 0 and otherRadius or radius end
  return list
end

local X, Y, Z, NX, NY, NZ = {1, 0, 0}, {0, 1, 0}, {0, 0, 1}, {-1, 0, 0}, {0, -1, 0}, {0, 0, -1}
-- By the number on the face.
local DIE_FACES = {{X, Y, Z}, {Z, Y, NX}, {NX, NZ, NY}, {X, NZ, Y}, {NZ, Y, X}, {NX, Y, NZ}}
local PIPS = {
  {{0, 0}}, {{-1, -1}, {1, 1}}, {{-1, -1}, {0, 0}, {1, 1}}, {{-1, -1}, {-1, 1}, {1, -1}, {1, 1}},
  {{-1, -1}, {-1, 1}, {0, 0}, {1, -1}, {1, 1}}, {{-1, -1}, {-1, 0}, {-1, 1}, {1, -1}, {1, 0}, {1, 1}},
}
local HALF_EDGE, FLAT, PIP_SPACING, RELIEF = 25, 18, 11.5, 0.25
local GRID = {-HALF_EDGE, -21, -FLAT, FLAT, 21, HALF_EDGE}

-- A side of a cube, pulled onto a rounded one.
function Mesh:roundedSide(plane, tint)
  local rows = {}
  for row, y in ipairs(GRID) do
    rows[row] = {}
    for column, x in ipairs(GRID) do
      local coreX, coreY = math.max(-FLAT, math.min(FLAT, x)), math.max(-FLAT, math.min(FLAT, y))
      local bevel = HALF_EDGE - FLAT
      local length = math.sqrt((x - coreX) ^ 2 + (y - coreY) ^ 2 + bevel ^ 2)
      local nx, ny, nz = (x - coreX) / length, (y - coreY) / length, bevel / length
      local position = onPlane(plane, coreX + nx * bevel, coreY + ny * bevel, FLAT + nz * bevel)
      rows[row][column] = self:vertex(position, onPlane(plane, nx, ny, nz), tint)
      if row > 1 and column > 1 then
        self:fan({rows[row - 1][column - 1], rows[row - 1][column], rows[row][column], rows[row][column - 1]})
      end
    end
  end
end

--- {color, faces, pips, one, stars}: the colours of the body (or of each of its faces), the pips and the single pip;
--- `stars` makes the pips stars.
function Mesh.die(spec)
  spec = options.check(spec, "color faces pips one stars")
  local mesh = Mesh.new()
  for number, plane in ipairs(DIE_FACES) do
    mesh:roundedSide(plane, spec.faces and spec.faces[number] or spec.color or "white")
    local radius, tint = number == 1 and 8 or 4.8, number == 1 and spec.one or spec.pips or "ink"
    local shape = spec.stars and radii(10, radius * 1.3, radius * 0.65) or radii(16, radius, radius)
    for _, pip in ipairs(PIPS[number]) do
      mesh:patch(plane, pip[1] * PIP_SPACING, pip[2] * PIP_SPACING, HALF_EDGE + RELIEF, shape, tint)
    end
  end
  return mesh
end

local COIN_RADIUS, COIN_HALF_THICKNESS, COIN_SIDES = 40, 4, 64

function Mesh:coinEdge(plane)
  for side = 1, COIN_SIDES do
    local corners = {}
    for i, corner in ipairs({{-1, 1}, {-1, -1}, {0, -1}, {0, 1}}) do
      local angle = 2 * math.pi * (side + corner[1]) / COIN_SIDES
      local x, y = math.cos(angle), math.sin(angle)
      corners[i] = self:vertex(onPlane(plane, x * COIN_RADIUS, y * COIN_RADIUS, corner[2] * COIN_HALF_THICKNESS),
        onPlane(plane, x, y, 0), "#e8a818")
    end
    self:fan(corners)
  end
end

-- `strokes` are the bars of a letter, each {left, bottom, right, top}.
function Mesh:coinFace(plane, tint, strokes)
  for i, disc in ipairs({{COIN_RADIUS, "gold"}, {33, "#d8960f"}, {31, tint}}) do
    self:patch(plane, 0, 0, COIN_HALF_THICKNESS + (i - 1) * RELIEF, radii(COIN_SIDES, disc[1], disc[1]), disc[2])
  end
  for _, bar in ipairs(strokes) do
    local corners = {}
    for i, corner in ipairs({{1, 2}, {3, 2}, {3, 4}, {1, 4}}) do
      corners[i] = self:vertex(onPlane(plane, bar[corner[1]], bar[corner[2]], COIN_HALF_THICKNESS + 3 * RELIEF), plane[3], "white")
    end
    self:fan(corners)
  end
end

--- Lying flat, with heads (an H on red) on +Y and tails (a T on blue) on -Y.
function Mesh.coin()
  local mesh, top, bottom = Mesh.new(), DIE_FACES[4], DIE_FACES[3]
  mesh:coinEdge(top)
  mesh:coinFace(top, "red", {{-15, -18, -7, 18}, {7, -18, 15, 18}, {-7, -4, 7, 4}})
  mesh:coinFace(bottom, "blue", {{-16, 9, 16, 17}, {-4, -20, 4, 9}})
  return mesh
end

return Mesh
