-- Writes JSON with sorted keys, so that the same source always gives the same bytes.
local json = {null = {}}

local function quote(text)
  return '"' .. text:gsub('[%c"\\]', function(c) return ("\\u%04x"):format(c:byte()) end) .. '"'
end

local function number(value)
  assert(value == value and math.abs(value) < math.huge, "a number is not finite")
  local rounded = math.floor(value * 1000 + 0.5) / 1000
  return ("%.14g"):format(rounded)
end

function json.encode(value)
  if type(value) == "string" then return quote(value) end
  if type(value) == "number" then return number(value) end
  if type(value) == "boolean" then return tostring(value) end
  if value == json.null then return "null" end

  local items = {}
  if #value > 0 or next(value) == nil then
    for i, item in ipairs(value) do items[i] = json.encode(item) end
    return "[" .. table.concat(items, ",") .. "]"
  end
  for key, item in pairs(value) do items[#items + 1] = quote(key) .. ":" .. json.encode(item) end
  table.sort(items)
  return "{" .. table.concat(items, ",") .. "}"
end

return json
