-- The names and descriptions that the rule tables refer to, by string id. They join the string table.
local advice = require "world.advice"
local catalogue = require "world.catalogue"

local texts = {
  luckyRange = "%2$d%% to %1$d%%, by level",
  luckyObtain = "From: capsules and max-level cards",
}

local function addAll(entries, fields)
  for _, entry in ipairs(entries) do
    for _, field in ipairs(fields) do
      if entry[field] then texts[entry[field .. "Id"]] = entry[field] end
    end
  end
end

local maps = require("world.boards").maps
addAll(maps, { "name" })
for _, map in ipairs(maps) do addAll(map.squares, { "name" }) end
addAll(require "world.chance_cards", { "name", "text" })
addAll(require "world.attendance", { "label" })
addAll(catalogue.items, { "name", "text" })
addAll(catalogue.skins, { "perk" })
addAll(catalogue.luckyItems, { "name", "stat", "text" })
addAll(advice.byReason, { "subtitle", "text" })
addAll(advice.general, { "subtitle", "text" })
addAll(advice.questions, { "text" })
addAll(advice.groups, { "text" })

-- The card help works these ids out from the character's row.
for row, character in ipairs(catalogue.characters) do
  texts["ct" .. (row + 999)] = character.name .. ", " .. character.title
  texts["c" .. (row + 1036)] = character.text
end

return texts
