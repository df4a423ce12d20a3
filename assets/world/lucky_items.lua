-- The lucky items. `effect` is a SkillEffect; the stat starts at `base` per cent and gains `step` with each level.
local function item(emoji, grade, effect, base, step)
  return { emoji = emoji, grade = grade, effect = effect, base = base, step = step }
end

local items = {
  item("🐷", 0, 8, 3, 1),  -- Piggy Bank
  item("💵", 0, 6, 10, 2),  -- Pay Packet
  item("🥥", 0, 15, 20, 5),  -- Coconut
  item("⛑", 1, 3, 4, 1),  -- Hard Hat
  item("🧮", 1, 16, 25, 5),  -- Abacus
  item("🍯", 1, 17, 10, 3),  -- Honey Pot
  item("☂", 2, 4, 20, 4),  -- Umbrella
  item("🧲", 2, 2, 6, 2),  -- Magnet
  item("🖋", 3, 7, 8, 2),  -- Gold Pen
  item("🔱", 3, 5, 30, 5),  -- Trident
  item("🔮", 4, 21, 30, 5),  -- Crystal Ball
  item("🪶", 4, 1, 15, 3),  -- Wing Charm
}

for number, entry in ipairs(items) do
  entry.uid = 40 + number
  entry.storeId = 100 + entry.uid
  entry.icon = "Lucky_" .. entry.uid
  entry.maxLevel = entry.grade >= 3 and 7 or 5
  entry.top = entry.base + entry.step * entry.maxLevel
  entry.nameId = "lucky" .. entry.uid
  entry.statId, entry.textId = entry.nameId .. "s", entry.nameId .. "d"
end

return items
