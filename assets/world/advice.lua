-- What the game recommends after a losing streak, and the dice personality test.
local advice = {}

local function tip(icon, subtitle, text) return { icon = icon, subtitle = subtitle, text = text } end

-- By the reason of the defeat: two about cards, two about dice, three about lucky items.
advice.byReason = {
  tip("Pack_rare_1", "Time for a better card", "The winner's card was a grade above yours. A rare pack may help."),
  tip("Pack_normal_5", "Enchant your card", "The winner's card had a higher level. Spare cards make yours stronger."),
  tip("Dice_Star", "Try new dice", "The winner had better dice. Find the pair that suits you."),
  tip("Dice_Heart", "Give your dice an edge", "The winner's dice were upgraded further than yours."),
  tip("LuckyItem_Premium", "Rarer luck", "The winner's lucky items outclassed yours. Try a Premium Capsule."),
  tip("LuckyItem_Premium", "Enhance your items", "Enhanced lucky items are stronger and work more often."),
  tip("LuckyItem_Normal", "Bring some luck", "The winner carried more lucky items. Fill your slots!"),
}
advice.general = {
  tip("Pack_rare_3", "Meet a new hero", "A stronger character card can turn your luck around."),
  tip("Dice_Rainbow", "A fresh pair of dice", "Every pair has its own abilities. Which is yours?"),
  tip("LuckyItem_Premium", "A little extra luck", "Lucky items help just when you need them."),
}

-- Four for each of the five groups below: a yes counts for that group.
advice.questions = {
  { "Do you save the best bite for last?", "🍰" }, { "Do you always hunt for a bargain?", "🛒" },
  { "Is your piggy bank heavy?", "🐷" }, { "Did you love building sandcastles?", "🏰" },
  { "Do you plan a trip to the minute?", "🗺" }, { "Do you read the manual first?", "📖" },
  { "Is your desk always tidy?", "🗂" }, { "Do you enjoy a hard puzzle?", "🧩" },
  { "Do you remember every birthday?", "🎂" }, { "Would you share your last biscuit?", "🍪" },
  { "Do happy endings make you cry?", "🎬" }, { "Do you greet every dog you meet?", "🐶" },
  { "Do you race people to the door?", "🏃" }, { "Do you order the spiciest dish?", "🌶" },
  { "Do you ride in the front of a roller coaster?", "🎢" }, { "Is second place just not enough?", "🥇" },
  { "Do you wish on shooting stars?", "🌠" }, { "Would you travel without a map?", "🧭" },
  { "Do you have a pair of lucky socks?", "🧦" }, { "Do you dance in the rain?", "☔" },
}

advice.groups = {
  { dice = { 60002, 60004, 60009 }, text = "You are a Builder: patient, thrifty and hard to ruin." },
  { dice = { 60003, 60002, 60006 }, text = "You are a Navigator: you leave nothing to chance." },
  { dice = { 60004, 60003, 60002 }, text = "You are a Charmer: doors open wherever you go." },
  { dice = { 60009, 60003, 60006 }, text = "You are a Challenger: the boldest move is your move." },
  { dice = { 60006, 60004, 60003 }, text = "You are a Dreamer: luck seems to follow you around." },
}

for key, entry in ipairs(advice.byReason) do entry.subtitleId, entry.textId = "tip" .. key, "tip" .. key .. "d" end
for key, entry in ipairs(advice.general) do entry.subtitleId, entry.textId = "hint" .. key, "hint" .. key .. "d" end
for number, group in ipairs(advice.groups) do group.textId = "psygroup" .. number end
for number, entry in ipairs(advice.questions) do
  advice.questions[number] = { text = entry[1], emoji = entry[2], textId = "psy" .. number, picture = "Q_" .. number }
end

return advice
