-- What the game recommends after a losing streak, and the dice personality test.
local advice = {}

local function tip(icon) return { icon = icon } end

-- By the reason of the defeat: two about cards, two about dice, three about lucky items.
advice.byReason = {
  tip("Pack_rare_1"),
  tip("Pack_normal_5"),
  tip("Dice_Star"),
  tip("Dice_Heart"),
  tip("LuckyItem_Premium"),
  tip("LuckyItem_Premium"),
  tip("LuckyItem_Normal"),
}
advice.general = {
  tip("Pack_rare_3"),
  tip("Dice_Rainbow"),
  tip("LuckyItem_Premium"),
}

-- Four for each of the five groups below: a yes counts for that group.
advice.questions = {
  "🍰", "🛒",
  "🐷", "🏰",
  "🗺", "📖",
  "🗂", "🧩",
  "🎂", "🍪",
  "🎬", "🐶",
  "🏃", "🌶",
  "🎢", "🥇",
  "🌠", "🧭",
  "🧦", "☔",
}

advice.groups = {
  { dice = { 60002, 60004, 60009 } },
  { dice = { 60003, 60002, 60006 } },
  { dice = { 60004, 60003, 60002 } },
  { dice = { 60009, 60003, 60006 } },
  { dice = { 60006, 60004, 60003 } },
}

for key, entry in ipairs(advice.byReason) do entry.subtitleId, entry.textId = "tip" .. key, "tip" .. key .. "d" end
for key, entry in ipairs(advice.general) do entry.subtitleId, entry.textId = "hint" .. key, "hint" .. key .. "d" end
for number, group in ipairs(advice.groups) do group.textId = "psygroup" .. number end
for number, entry in ipairs(advice.questions) do
  advice.questions[number] = { emoji = entry, textId = "psy" .. number, picture = "Q_" .. number }
end

return advice
