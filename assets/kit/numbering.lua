-- Gives a file's sheets, scenes or multi-scenes their numbers. Those that a source declares count up in its order, from
-- an explicit index where it gives one; those that the kit makes for itself follow them all, out of the way.
local json = require "kit.json"

local Numbering = {}
Numbering.__index = Numbering

function Numbering.new(kind) return setmetatable({kind = kind, slots = {}, named = {}, extras = {}, cursor = 0},
  Numbering) end

function Numbering:declare(entry, index)
  if entry.name and self.named[entry.name] then error(("there is already a %s '%s'"):format(self.kind, entry.name),
    0) end
  if index and self.slots[index] then error(("%s number %d is already taken"):format(self.kind, index), 0) end
  index = index or self.cursor
  while self.slots[index] do index = index + 1 end
  self.slots[index], self.cursor, entry.index = entry, index + 1, index
  if entry.name then self.named[entry.name] = entry end
  return entry
end

function Numbering:addExtra(entry)
  self.extras[#self.extras + 1] = entry
  return entry
end

--- Numbers the extras, and returns `encode(entry)` for every number, with null in the gaps.
function Numbering:finish(encode)
  local count = self.slots[table.maxn(self.slots)] and table.maxn(self.slots) + 1 or 0
  for _, entry in ipairs(self.extras) do
    self.slots[count], entry.index = entry, count
    count = count + 1
  end
  local list = {}
  for index = 0, count - 1 do list[index + 1] = self.slots[index] and encode(self.slots[index]) or json.null end
  return list
end

return Numbering
