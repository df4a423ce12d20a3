-- The texts that hold an amount of the rule tables, by string id. They join the string table.
local catalogue = require "world.catalogue"
local wording = require "kit.wording"

local texts = {}

local function add(id, reward) texts[id] = wording.drawn { reward.unit, reward.amount } end

for _, item in ipairs(catalogue.goods) do
  if item.unit then add(item.nameId, item) end
end
for _, reward in ipairs(require "world.attendance") do
  if reward.unit then add(reward.labelId, reward) end
end

-- The card help works this id out from the character's row.
for _, character in ipairs(catalogue.characters) do
  texts["c" .. (character.row + 1036)] = wording.of(character.textId)
end

return texts
