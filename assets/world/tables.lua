-- Writes the fixed-record files under Data/.
local tables = {}

local function flatten(value, into)
  if type(value) ~= "table" then
    table.insert(into, value)
  else
    for _, part in ipairs(value) do flatten(part, into) end
  end
  return into
end

-- `fields` gives the values of one record from a row and its position; lists among them are spread out.
-- Without it the rows are the values.
function tables.write(name, format, rows, fields)
  local records = {}
  for position, row in ipairs(rows) do
    records[position] = bake.pack(format, unpack(flatten(fields and fields(row, position) or row, {})))
  end
  bake.write("Data/" .. name .. ".dat", table.concat(records))
end

-- The list of `make(n)`, or else of n itself, for each n from `first` to `last`.
function tables.range(first, last, make)
  local list = {}
  for n = first, last do table.insert(list, make and make(n) or n) end
  return list
end

return tables
