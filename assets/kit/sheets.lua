-- The sheets of one sprite file. Equal pictures are drawn once and share their pixels.
local Numbering = require "kit.numbering"
local Rect = require "kit.rect"

local Sheets = {density = 2}
Sheets.__index = Sheets

function Sheets.new()
  return setmetatable({numbering = Numbering.new("sheet"), bitmaps = {}, bitmapOf = {}, sheetOf = {}}, Sheets)
end

-- Whole units, so that pixels are not resampled needlessly.
local function wholeExtent(picture)
  local extent = picture.extent
  return Rect.new(extent.x, extent.y, math.max(1, math.ceil(extent.w - 0.01)), math.max(1, math.ceil(extent.h - 0.01)))
end

function Sheets:bitmap(picture, extent, density)
  density = math.min(density, picture.density or density, bake.maxBitmapSide / math.max(extent.w, extent.h))
  local w, h = math.max(1, math.floor(extent.w * density + 0.5)), math.max(1, math.floor(extent.h * density + 0.5))
  local document = ('<svg xmlns="http://www.w3.org/2000/svg" width="%d" height="%d" ' ..
    'viewBox="%g %g %g %g" preserveAspectRatio="none">')
    :format(w, h, extent.x, -extent.top, extent.w, extent.h) .. '<g transform="scale(1 -1)">' .. picture.markup ..
      "</g></svg>"
  if not self.bitmapOf[document] then
    self.bitmaps[#self.bitmaps + 1] = bake.draw(document, w, h)
    self.bitmapOf[document] = {slot = #self.bitmaps, w = w, h = h}
  end
  return self.bitmapOf[document]
end

function Sheets:make(picture, zoom)
  if not picture.compact then
    local extent = wholeExtent(picture)
    return {bitmap = self:bitmap(picture, extent, Sheets.density * zoom), extent = extent}
  end
  local drawn, slice = wholeExtent(picture.compact), {}
  for i, border in ipairs(picture.slice) do slice[i] = math.floor(border * Sheets.density + 0.5) end
  local extent = picture.extent:inset(0, picture.compact.extent.h - drawn.h, picture.compact.extent.w - drawn.w, 0)
  return {bitmap = self:bitmap(picture.compact, drawn, Sheets.density), extent = extent, slice = slice}
end

--- The sheet that shows a picture which is drawn at `zoom` times its size.
function Sheets:find(picture, zoom)
  if picture.sheet and picture.sheet.owner == self then return picture.sheet end
  -- In steps, so that nearly equal sizes share their pixels.
  local sheet = self:make(picture, 2 ^ (math.ceil(2 * math.log(zoom) / math.log(2) - 0.01) / 2))
  local extent = sheet.extent
  local key = table.concat({sheet.bitmap.slot, extent.x, extent.y, extent.w, extent.h}, " ")
  self.sheetOf[key] = self.sheetOf[key] or self.numbering:addExtra(sheet)
  return self.sheetOf[key]
end

--- A sheet with a number of its own, showing the picture moved by dx, dy and multiplied by `tint`.
function Sheets:declare(picture, dx, dy, tint, index)
  local sheet = self:make(picture, 1)
  sheet.extent, sheet.tint, sheet.owner = sheet.extent:moved(dx, dy), tint, self
  return self.numbering:declare(sheet, index)
end

--- Writes the atlas pages, and returns their names and the file's list of sheets.
function Sheets:finish(stem)
  local pages, placements = bake.atlas(stem, self.bitmaps)
  return pages, self.numbering:finish(function(sheet)
    local page, x, y = unpack(placements[sheet.bitmap.slot])
    local extent = sheet.extent
    return {
      page = page, rect = {x, y, sheet.bitmap.w, sheet.bitmap.h}, offset = {extent.x, extent.y},
      size = {extent.w, extent.h},
      slice = sheet.slice, color = sheet.tint,
    }
  end)
end

return Sheets
