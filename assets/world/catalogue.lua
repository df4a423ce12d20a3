-- Everything a player can own, buy or receive. The item tables, names, cards and icons are all made from this.
-- Each item has `id`, `type`, `nameId`, `textId` and `emoji`; `catalogue.items` lists them all.
local catalogue = {}

catalogue.types = { pack = 1, character = 2, dice = 3, coins = 4, money = 5, magicCard = 6, friendTicket = 7,
  nickname = 8, oddEven = 9, withdrawBooster = 10, diceBooster = 11, giftBox = 12, businessTicket = 13,
  firstClassTicket = 14, luckyCapacity = 15, clovers = 16, skin = 22 }
catalogue.currencies = { realMoney = 1, coins = 2, clovers = 4, money = 5 }
catalogue.packKinds = { normal = 1, rare = 2, lucky = 3, gift = 4 }
catalogue.abilities = { "islandEscape", "diceControl", "feeDiscount", "tollDiscount", "buildDiscount", "bonusGameLuck",
  "takeOverDiscount", "goldBonus", "scoreBonus", "expBonus", "doubleChance", "topGradeDiscount" }

-- Card grades 0 to 4. `power` is a card's usual ability value at its first and its last level.
catalogue.grades = {
  { name = "C", colour = "#9aa7c7", maxLevel = 5, power = { 6, 14 } },
  { name = "B", colour = "#22b957", maxLevel = 10, power = { 12, 26 } },
  { name = "A", colour = "#3d8bff", maxLevel = 15, power = { 22, 40 } },
  { name = "A+", colour = "#a66bff", maxLevel = 20, power = { 34, 54 } },
  { name = "S", colour = "#ffb81f", maxLevel = 25, power = { 46, 70 } },
}
for position, grade in ipairs(catalogue.grades) do
  grade.grade = position - 1
  grade.background = "bg_" .. grade.grade
  grade.hologramFront, grade.hologramBack = "holo_front_" .. grade.grade, "holo_back_" .. grade.grade
end

-- The second is the tutorial's opponent and the guides' sample card, whose id the client knows.
catalogue.characters = {
  { key = "Fox", emoji = "🦊", colour = "#ff8a3c", accent = "#ffe0b8",
    talents = { "diceControl", "takeOverDiscount" }, starter = true },
  { key = "Owl", emoji = "🦉", colour = "#3d8bff", accent = "#dcecff",
    talents = { "tollDiscount", "feeDiscount" } },
  { key = "Rabbit", emoji = "🐰", colour = "#ff8fc8", accent = "#ffe3f1",
    talents = { "bonusGameLuck", "diceControl" }, starter = true },
  { key = "Frog", emoji = "🐸", colour = "#4fd0e8", accent = "#d8f7fc",
    talents = { "islandEscape", "tollDiscount" }, starter = true },
  { key = "Cat", emoji = "🐱", colour = "#a66bff", accent = "#eadcff",
    talents = { "takeOverDiscount", "tollDiscount" }, starter = true },
  { key = "Lion", emoji = "🦁", colour = "#ffb81f", accent = "#fff0c2",
    talents = { "feeDiscount", "buildDiscount" }, starter = true },
  { key = "Unicorn", emoji = "🦄", colour = "#6f8bff", accent = "#e2e8ff",
    talents = { "diceControl", "doubleChance" }, composeOnly = true },
  { key = "Hamster", emoji = "🐹", colour = "#ffd23f", accent = "#fff7d1",
    talents = {}, material = true },
  { key = "Panda", emoji = "🐼", colour = "#3fbf7f", accent = "#d9f7e4",
    talents = { "buildDiscount", "tollDiscount" }, starter = true },
  { key = "Tiger", emoji = "🐯", colour = "#f0505a", accent = "#ffdfe0",
    talents = { "bonusGameLuck", "takeOverDiscount" }, starter = true },
  { key = "Dog", emoji = "🐶", colour = "#8fc63f", accent = "#ecf8d5",
    talents = { "islandEscape", "diceControl" }, starter = true },
}
catalogue.characterByKey, catalogue.starters = {}, {}
for row, character in ipairs(catalogue.characters) do
  character.id, character.row = 40000 + row, row
  character.file, character.icon = "Char_" .. character.key .. ".vxspr", "Card_" .. character.key
  catalogue.characterByKey[character.key] = character
  if character.starter then table.insert(catalogue.starters, character) end
end

-- A skin is its character wearing `accessory`.
catalogue.skins = {
  { key = "FoxMagician", of = "Fox", accessory = "🎩", colour = "#5a3fa8", accent = "#e4d9ff",
    price = 60, bonus = { diceControl = 5 } },
  { key = "FoxHoliday", of = "Fox", accessory = "👒", colour = "#19c3d6", accent = "#d6fbff",
    price = 60, bonus = { islandEscape = 5 } },
  { key = "FoxRoyal", of = "Fox", accessory = "👑", colour = "#d6334a", accent = "#ffe2a8",
    price = 150, bonus = { tollDiscount = 8 }, limited = true },
  { key = "PandaScholar", of = "Panda", accessory = "🎓", colour = "#23508f", accent = "#d9e8ff",
    price = 60, bonus = { buildDiscount = 5 } },
  { key = "PandaSport", of = "Panda", accessory = "🧢", colour = "#ff5a3c", accent = "#ffe0d9",
    price = 80, bonus = { bonusGameLuck = 5 }, new = true },
}
for number, skin in ipairs(catalogue.skins) do
  skin.id, skin.character, skin.currency = 45000 + number, catalogue.characterByKey[skin.of], "coins"
  skin.emoji, skin.file, skin.icon = skin.character.emoji, "Skin_" .. skin.key .. ".vxspr", "Skin_" .. skin.key
  skin.row, skin.perkId = skin.character.row, "item" .. skin.id .. "p"
  skin.background, skin.frame = "bg_skin" .. number, skin.limited and "bgskin3" or "bgskin2"
  skin.hologramFront, skin.hologramBack = catalogue.grades[5].hologramFront, catalogue.grades[5].hologramBack
end

-- A dice costs `coinPrice` in coins until the player reaches `moneyLevel`, then `price` in money.
-- `abilities` are its values at the top level. `rainbow` is a colour for each face, in place of `colour`.
catalogue.dice = {
  { id = 60001, key = "Classic", emoji = "🎲", colour = "#fffdf6", pips = "#23305a",
    coinPrice = 10, price = 2000, moneyLevel = 1, abilities = { diceControl = 10 } },
  { id = 60002, key = "Yellow", emoji = "🍯", colour = "#ffd23f", pips = "#7a4a00",
    coinPrice = 30, price = 12000, moneyLevel = 3, abilities = { buildDiscount = 16, goldBonus = 10 } },
  { id = 60003, key = "Star", emoji = "⭐", colour = "#3d8bff", pips = "#fff3a8",
    coinPrice = 60, price = 30000, moneyLevel = 8, abilities = { diceControl = 20, islandEscape = 20, expBonus = 10 } },
  { id = 60004, key = "Heart", emoji = "💖", colour = "#ff8fc8", pips = "#ffffff",
    coinPrice = 90, price = 50000, moneyLevel = 12, abilities = { tollDiscount = 20, bonusGameLuck = 22 } },
  { id = 60009, key = "Ember", emoji = "🔥", colour = "#ff5a3c", pips = "#fff3d6",
    coinPrice = 120, price = 80000, moneyLevel = 18,
    abilities = { takeOverDiscount = 24, feeDiscount = 20, scoreBonus = 10 } },
  { id = 60006, key = "Rainbow", emoji = "🌈", colour = "#a66bff", pips = "#23305a",
    coinPrice = 200, price = 150000, moneyLevel = 25,
    abilities = { diceControl = 28, tollDiscount = 20, goldBonus = 20, doubleChance = 24 },
    rainbow = { "#ff5a6e", "#ff9d1f", "#f5c518", "#35d06b", "#2fb8f0", "#a66bff" } },
}
for _, dice in ipairs(catalogue.dice) do
  dice.icon, dice.file, dice.currency = "Dice_" .. dice.key, "Dice_" .. dice.key .. ".ASE", "coins"
  dice.effectFile = "DiceEffect_" .. dice.key .. ".vxspr"
end

local diceSounds = { throw = "Sound/Dice/Throw.wav", bounces = {} }
for set, name in ipairs { "Bounce", "BounceBright", "BounceChime" } do
  diceSounds.bounces[set] = {}
  for variant = 1, 4 do diceSounds.bounces[set][variant] = ("Sound/Dice/%s%d.wav"):format(name, variant) end
end
catalogue.diceSounds = diceSounds

catalogue.goods = require "world.goods"

catalogue.items = {}
for _, family in ipairs { { "characters", "character" }, { "skins", "skin" }, { "dice", "dice" }, { "goods" } } do
  for _, item in ipairs(catalogue[family[1]]) do
    item.type = item.type or family[2]
    item.nameId = "item" .. (item.wordsOf or item.id)
    item.textId = item.textId or item.nameId .. "d"
    table.insert(catalogue.items, item)
  end
end

-- Boxes that arrive by mail. `animation` is the number of the opening multi-scene in Store_Goods.
catalogue.boxes = {
  { id = 1, icon = "Box_Champion", emoji = "🏆", colour = "#ffb81f", animation = 0 },
  { id = 2, icon = "Box_Bronze", emoji = "🎁", colour = "#d08a4e", animation = 1 },
  { id = 3, icon = "Box_Silver", emoji = "🎁", colour = "#b8c4dc", animation = 2 },
  { id = 4, icon = "Box_Gold", emoji = "🎁", colour = "#ffd23f", animation = 3 },
  { id = 5, icon = "Box_Diamond", emoji = "💎", colour = "#4fd0e8", animation = 4 },
  { id = 10, icon = "Box_Cheer", emoji = "📦", colour = "#22b957", animation = 5 },
}

catalogue.luckyItems = require "world.lucky_items"

return catalogue
