-- Bakes the string table from every .tsv file of this folder, the amounts that the goods are named after, and the layouts' styles.
-- The format is described in docs/strings.md.
local wording = require "kit.wording"

local FONT = "msyh.ttf"
local MAX_BYTES = 2047
local DEFAULT_STYLE = { size = 16, align = "c", valign = "c", color = "35,48,90,255", outline = "", shadow = "" }
local COLORS = {
  ink = "#23305a", paper = "#fffdf6", white = "#ffffff", muted = "#58638a",
  blue = "#3d8bff", green = "#22b957", red = "#ff5a3c", gold = "#ffd23f",
}

local function color(value)
  local r, g, b, a = (COLORS[value] or value):match("^#(%x%x)(%x%x)(%x%x)(%x?%x?)$")
  return r and table.concat({ tonumber(r, 16), tonumber(g, 16), tonumber(b, 16), tonumber(a, 16) or 255 }, ",")
end

-- "ink,0.12" gives the colour's four numbers and then the rest.
local function colorAndNumbers(value)
  local name, numbers = value:match("^([^,]+)([-%d.,]*)$")
  return name and color(name) and color(name) .. numbers
end

local styleReaders = {
  size = function(value) return tonumber(value:match("^%d+$")) end,
  align = function(value) return value:match("^[lcr]$") end,
  valign = function(value) return value:match("^[tcb]$") end,
  color = color,
  outline = colorAndNumbers,
  shadow = colorAndNumbers,
}

local function fail(place, message) error(place .. ": " .. message, 0) end

local function readStyle(place, text)
  local style = setmetatable({}, { __index = DEFAULT_STYLE })
  for word in text:gmatch("%S+") do
    local key, value = word:match("^(%a+)=(.+)$")
    local parsed = styleReaders[key] and styleReaders[key](value)
    if not parsed then fail(place, "bad style '" .. word .. "'") end
    style[key] = parsed
  end
  return style
end

local records, ids, mistakes = {}, {}, {}

local function define(place, id, text)
  if #text > MAX_BYTES then fail(place, id .. " is longer than " .. MAX_BYTES .. " bytes") end
  if not records[id] then
    records[id] = { place = place, text = text, style = DEFAULT_STYLE }
    ids[#ids + 1] = id
  end
  local record = records[id]
  if record.text ~= text then
    fail(place, ('%s is "%s" here but "%s" at %s'):format(id, text, record.text, record.place))
  end
end

local function sameStyle(a, b)
  for key in pairs(DEFAULT_STYLE) do
    if a[key] ~= b[key] then return false end
  end
  return true
end

local function setStyle(place, id, words)
  local record, style = records[id], readStyle(place, words)
  if not record.styledAt then
    record.style, record.styleWords, record.styledAt = style, words, place
  elseif not sameStyle(record.style, style) then
    mistakes[#mistakes + 1] = ('%s has two styles. Make them alike, or write "%s@variant" in one place.\n  %s: %s\n  %s: %s')
      :format(id, id:match("^[^@]*"), record.styledAt, record.styleWords, place, words)
  end
end

-- A variant's record has no words of its own: the game takes those of its id.
local function readLayoutStyles()
  for place, id, words in bake.notes():gmatch("([^\t]*)\t([^\t]*)\t([^\n]*)\n") do
    if records[id:match("^[^@]*")] then
      if not records[id] then define(place, id, "") end
      setStyle(place, id, words)
    else
      mistakes[#mistakes + 1] = place .. ": there is no text " .. id
    end
  end
end

for _, entry in ipairs(wording.entries()) do
  define(entry.place, entry.id, entry.text)
  if entry.style:find("%S") then setStyle(entry.place, entry.id, entry.style) end
end
for id, text in pairs(require("world.texts")) do define("assets/world/texts.lua", id, text) end
readLayoutStyles()
if #mistakes > 0 then error(table.concat(mistakes, "\n"), 0) end

table.sort(ids)
local bytes = {}
for index, id in ipairs(ids) do
  local style = records[id].style
  bytes[index] = bake.pack("str str str i32 str str str str str", id, records[id].text, FONT, style.size, style.align, style.valign,
    style.color, style.outline, style.shadow)
end
bake.write("Data/ADD_ALL", table.concat(bytes))
