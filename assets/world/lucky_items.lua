-- The lucky items. `effect` is a SkillEffect; the stat starts at `base` per cent and gains `step` with each level.
local function item(name, emoji, grade, effect, base, step, stat, text)
  return { name = name, emoji = emoji, grade = grade, effect = effect, base = base, step = step, stat = stat,
    text = text }
end

local items = {
  item("Piggy Bank", "🐷", 0, 8, 3, 1, "Starting cash +%d%%", "Begin each game with extra cash."),
  item("Pay Packet", "💵", 0, 6, 10, 2, "Salary +%d%%", "Collect more each time you pass Start."),
  item("Coconut", "🥥", 0, 15, 20, 5, "Allowance %d%%", "Get part of a salary when you're stranded."),
  item("Hard Hat", "⛑", 1, 3, 4, 1, "Build cost -%d%%", "Everything you build costs less."),
  item("Abacus", "🧮", 1, 16, 25, 5, "Tax-free chance %d%%", "May spare you the tax."),
  item("Honey Pot", "🍯", 1, 17, 10, 3, "Prize +%d%% of salary", "Each lap adds to the winner's prize."),
  item("Umbrella", "☂", 2, 4, 20, 4, "Block chance %d%%", "May ward off an attack on your city."),
  item("Magnet", "🧲", 2, 2, 6, 2, "Tolls earned +%d%%", "Visitors pay more in your cities."),
  item("Gold Pen", "🖋", 3, 7, 8, 2, "Takeover cost -%d%%", "Take over cities for less."),
  item("Trident", "🔱", 3, 5, 30, 5, "Pierce chance %d%%", "Your attacks may break through a defence card."),
  item("Crystal Ball", "🔮", 4, 21, 30, 5, "Gold card chance %d%%", "May turn your chance card into a gold one."),
  item("Wing Charm", "🪶", 4, 1, 15, 3, "Half toll chance %d%%", "May halve a toll that you pay."),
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
