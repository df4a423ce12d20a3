-- Bakes the string table from every .tsv file of this folder and from the names of the world.
-- The format is described in docs/strings.md.
local FONT = "msyh.ttf"
local MAX_BYTES = 2047
local DEFAULT_STYLE = { size = 16, align = "c", valign = "c", color = "35,48,90,255", outline = "", shadow = "" }
local COLORS = {
  ink = "#23305a", paper = "#fffdf6", white = "#ffffff", muted = "#6b7699",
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
  local style = {}
  for word in text:gmatch("%S+") do
    local key, value = word:match("^(%a+)=(.+)$")
    local parsed = styleReaders[key] and styleReaders[key](value)
    if not parsed then fail(place, "bad style '" .. word .. "'") end
    style[key] = parsed
  end
  return style
end

local records, ids = {}, {}

local function define(place, id, text, style)
  if #text > MAX_BYTES then fail(place, id .. " is longer than " .. MAX_BYTES .. " bytes") end
  if not records[id] then
    records[id] = { place = place, text = text, style = setmetatable({}, { __index = DEFAULT_STYLE }) }
    ids[#ids + 1] = id
  end
  local record = records[id]
  if record.text ~= text then
    fail(place, ('%s is "%s" here but "%s" at %s'):format(id, text, record.text, record.place))
  end
  for key, value in pairs(style) do record.style[key] = rawget(record.style, key) or value end
end

local function readFile(path)
  local number = 0
  for line in (bake.read(path) .. "\n"):gmatch("(.-)\r?\n") do
    number = number + 1
    if line:match("^%s*[^#%s]") then
      local place = "assets/" .. path .. ":" .. number
      local id, text, style = line:match("^(%S+)\t([^\t]*)\t?(.*)$")
      if not id then fail(place, "expected an id, a tab and a text") end
      define(place, id, (text:gsub("\\n", "\n")), readStyle(place, style))
    end
  end
end

for _, name in ipairs(bake.list("strings")) do
  if name:match("%.tsv$") then readFile("strings/" .. name) end
end
for id, text in pairs(require("world.texts")) do define("assets/world/texts.lua", id, text, {}) end

table.sort(ids)
local bytes = {}
for index, id in ipairs(ids) do
  local style = records[id].style
  bytes[index] = bake.pack("str str str i32 str str str str str", id, records[id].text, FONT, style.size, style.align, style.valign,
    style.color, style.outline, style.shadow)
end
bake.write("Data/ADD_ALL", table.concat(bytes))
