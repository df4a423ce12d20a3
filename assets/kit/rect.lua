-- Rectangles, y up, and the ways to cut them up. Besides x, y, w and h they have cx, cy, right and top.
local Rect = {}
Rect.__index = Rect

local function round(value) return math.floor(value + 0.5) end

function Rect.new(x, y, w, h)
  return setmetatable({x = x, y = y, w = w, h = h, cx = x + w / 2, cy = y + h / 2, right = x + w, top = y + h}, Rect)
end

function Rect.around(cx, cy, w, h) return Rect.new(cx - w / 2, cy - (h or w) / 2, w, h or w) end

function Rect.is(value) return getmetatable(value) == Rect end

--- The smallest rectangle around a flat list x1, y1, x2, y2...
function Rect.enclosing(points)
  local left, bottom, right, top = math.huge, math.huge, -math.huge, -math.huge
  for i = 1, #points, 2 do
    left, right = math.min(left, points[i]), math.max(right, points[i])
    bottom, top = math.min(bottom, points[i + 1]), math.max(top, points[i + 1])
  end
  return Rect.new(left, bottom, right - left, top - bottom)
end

function Rect:union(other)
  return Rect.enclosing({self.x, self.y, self.right, self.top, other.x, other.y, other.right, other.top})
end

function Rect:moved(dx, dy) return Rect.new(self.x + dx, self.y + dy, self.w, self.h) end

--- The same size, around the origin.
function Rect:centered() return Rect.around(0, 0, self.w, self.h) end

--- inset(all), inset(sides, topAndBottom) or inset(left, top, right, bottom). Negative values grow it.
function Rect:inset(left, top, right, bottom)
  top = top or left
  right, bottom = right or left, bottom or top
  return Rect.new(self.x + left, self.y + bottom, self.w - left - right, self.h - top - bottom)
end

--- A w×h rectangle at an anchor ("c", "l", "r", "t", "b", "tl", "tr", "bl", "br"). dx and dy lead inwards from an
--- anchored edge, else right and up.
function Rect:place(anchor, w, h, dx, dy)
  w, h, dx, dy = w or self.w, h or self.h, dx or 0, dy or 0
  local x = anchor:find("l") and self.x + dx or anchor:find("r") and self.right - w - dx or self.cx - w / 2 + dx
  local y = anchor:find("b") and self.y + dy or anchor:find("t") and self.top - h - dy or self.cy - h / 2 + dy
  return Rect.new(x, y, w, h)
end

local function share(size) return type(size) == "string" and (tonumber(size:sub(1, -2)) or 1) end

-- Calls make(start, length) for each part and returns the results.
local function split(total, sizes, gap, make)
  if type(sizes) == "number" then
    local count = sizes
    sizes = {}
    for i = 1, count do sizes[i] = "*" end
  end
  local spare, shares = total - gap * (#sizes - 1), 0
  for _, size in ipairs(sizes) do
    if share(size) then shares = shares + share(size) else spare = spare - size end
  end
  local parts, start = {}, shares == 0 and spare / 2 or 0
  for i, size in ipairs(sizes) do
    local length = share(size) and spare * share(size) / shares or size
    parts[i] = make(round(start), round(length))
    start = start + length + gap
  end
  return unpack(parts)
end

--- Left to right. `sizes` is a count, or a list of widths and shares of the rest ("*", "2*"). Widths alone are centred.
function Rect:columns(sizes, gap)
  return split(self.w, sizes, gap or 0, function(start, w) return Rect.new(self.x + start, self.y, w, self.h) end)
end

--- Top to bottom, like columns.
function Rect:rows(sizes, gap)
  return split(self.h, sizes, gap or 0, function(start, h) return Rect.new(self.x, self.top - start - h, self.w, h) end)
end

--- A list of cells in reading order.
function Rect:grid(columns, rows, gap, rowGap)
  local cells = {}
  for _, row in ipairs({self:rows(rows, rowGap or gap)}) do
    for _, cell in ipairs({row:columns(columns, gap)}) do cells[#cells + 1] = cell end
  end
  return cells
end

--- The point that `where` stands for: a rectangle's centre, {x, y}, or the two numbers.
function Rect.point(where, y)
  if Rect.is(where) then return where.cx, where.cy end
  if type(where) == "table" then return where[1], where[2] end
  return where, y
end

Rect.screen = Rect.new(0, 0, 800, 480)

return Rect
