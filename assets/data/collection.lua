-- The rules of character cards, dice and skins.
local catalogue = require "world.catalogue"
local tables = require "world.tables"

local characters, grades, packKinds = catalogue.characters, catalogue.grades, catalogue.packKinds
local percentAbilities = { goldBonus = true, scoreBonus = true, expBonus = true }

local function perAbility(value)
  return tables.range(1, #catalogue.abilities, function(i) return math.floor(value(catalogue.abilities[i]) or 0) end)
end

-- A card of the top grade trades its island escape for the landmark discount, which the gauges show in its place.
local function cardAbilities(character, grade, power)
  local lacking = grade == grades[#grades] and "islandEscape" or "topGradeDiscount"
  return perAbility(function(ability)
    if character.material or ability == lacking then return 0 end
    if percentAbilities[ability] then return power / 4 end
    local talented = ability == character.talents[1] or ability == character.talents[2]
    return talented and power * 1.15 + 14 or power
  end)
end

local otherCharacterRate, neverComposed = 1, 3
for _, grade in ipairs(grades) do
  tables.write("GetCardAbility_" .. grade.grade, "i32*27 s16*3 i32*4", characters, function(character)
    return {
      character.row, cardAbilities(character, grade, grade.power[1]), cardAbilities(character, grade, grade.power[2]),
      grade.maxLevel, grade.grade, grade.background, grade.hologramFront, grade.hologramBack,
      character.material or false, grade.maxLevel, character.material and 0 or otherCharacterRate,
      character.material and neverComposed or 0,
    }
  end)
  -- The enchanting guide counts on level 5 beginning at 80, and on five cards of the lowest grade reaching it.
  tables.write("CardLevelExpTable_" .. grade.grade, "i32",
    tables.range(0, grade.maxLevel - 1, function(gained) return 2 * gained * (gained + 6) end))
end

tables.write("FirstCreateCardInfo", "i32 x8 i32", catalogue.starters, function(character) return { character.id, 0 } end)

-- An ability point is worth 0.2 %, except where the value is a percentage already.
tables.write("AbilityCorrect", "f64", catalogue.abilities, function(name) return percentAbilities[name] and 1 or 0.2 end)
tables.write("BuffAbilityIndex", "i32*25", { { 1, perAbility(function() return 1 end), perAbility(function() return 5 end) } })

-- Enchanting, by the material's grade: first for the same character, then for another.
tables.write("GetCardExp", "i32*5", { { 18, 50, 120, 280, 600 }, { 12, 30, 72, 168, 360 } })
tables.write("GetCardExpRaito", "i32*5", { { 1000, 1000, 1000, 1000, 1000 }, { 750, 750, 750, 750, 750 } })
tables.write("EnchantRate", "i32*5", { { 10, 10, 15, 20, 25 } })
tables.write("CardUpgrade", "i32*2 x4 i32 i64 i32", {
  { 0, "money", 1000 }, { 1, "money", 4000 }, { 2, "money", 12000 }, { 3, "money", 40000 },
}, function(step)
  local grade = step[1]
  return { grade, grades[grade + 1].maxLevel, catalogue.currencies[step[2]], step[3], grade + 1 }
end)

-- Composing: the cards' points add up, and the sum picks the odds of each grade, in per cent.
tables.write("CardMixPoint", "i32", { 10, 40, 160, 640, 2560 })
tables.write("CardMixLuckyPrice", "i32", { 5, 10, 20, 40, 60 })
tables.write("CardMixRate", "i32*6", {
  { 20, { 75, 25, 0, 0, 0 } },
  { 50, { 20, 75, 5, 0, 0 } },
  { 80, { 0, 75, 25, 0, 0 } },
  { 200, { 0, 25, 70, 5, 0 } },
  { 320, { 0, 0, 80, 20, 0 } },
  { 800, { 0, 0, 30, 67, 3 } },
  { 1280, { 0, 0, 0, 85, 15 } },
  { 3200, { 0, 0, 0, 35, 65 } },
  { 5120, { 0, 0, 0, 0, 100 } },
}, function(row) return { row[1], tables.range(1, #grades, function(grade) return row[2][grade] * 1000 end) } end)

local function drawWeights(character, weight)
  return { character.row, character.composeOnly or false, tables.range(1, #grades, function() return weight end) }
end

tables.write("GetCardSkinMix", "i32*7", characters, function(character)
  return drawWeights(character, character.material and 0 or character.composeOnly and 4 or 10)
end)

local packGrades = {
  { packKinds.normal, { 75, 22, 3, 0, 0 } },
  { packKinds.rare, { 0, 62, 30, 7, 1 } },
  { packKinds.lucky, { 0, 0, 65, 28, 7 } },
  { packKinds.gift, { 50, 35, 12, 3, 0 } },
}
local packCharacters = {}
for _, pack in ipairs(packGrades) do
  for _, character in ipairs(characters) do
    local weight = character.material and 5 or 10
    if not character.composeOnly then table.insert(packCharacters, { pack[1], drawWeights(character, weight) }) end
  end
end
tables.write("GetCardProbability", "i32*6", packGrades)
tables.write("GetCardSkin", "i32*8", packCharacters)

local maxDiceLevel, landingMarkOpacities = 9, { 200, 140 }
local sounds = catalogue.diceSounds
tables.write("DiceEnchantInfo", "i32*11 s64*14 x128 i32*2", catalogue.dice, function(dice, number)
  local prices = tables.range(1, maxDiceLevel, function(level) return 100 * level * (number + level) end)
  return { dice.id, prices, number, "spr/" .. dice.effectFile, sounds.throw, sounds.bounces, landingMarkOpacities }
end)
for number, dice in ipairs(catalogue.dice) do
  tables.write("DiceAbility_" .. number, "i32*12", tables.range(0, maxDiceLevel), function(level)
    return perAbility(function(ability)
      local top = dice.abilities[ability]
      return top and math.ceil(top * (level + 1) / (maxDiceLevel + 1))
    end)
  end)
end

tables.write("SkinInfo", "i32*3 x4 i32 s64*7 i32", catalogue.skins, function(skin, number)
  return { skin.id, skin.character.id, number, skin.new or false, skin.background, skin.file, skin.hologramFront,
    skin.hologramBack, skin.textId, skin.perkId, skin.frame, skin.limited or false }
end)
for number, skin in ipairs(catalogue.skins) do
  tables.write("SkinAbility_" .. number, "i32", perAbility(function(ability) return skin.bonus[ability] end))
end
