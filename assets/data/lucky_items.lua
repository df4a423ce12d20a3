-- The lucky items: their book, their boxes and their enhancement.
local catalogue = require "world.catalogue"
local tables = require "world.tables"

local items, currencies = catalogue.luckyItems, catalogue.currencies
local grades = tables.range(0, 4)

tables.write("SkillTypeList", "i32", items, function(item) return item.effect end)
tables.write("SkillUIDList", "i32*5 x8 i32*2 s16 i32 x4", items, function(item)
  local sellPrice = 300 * 2 ^ item.grade
  return { item.uid, item.effect, item.base, item.top, item.maxLevel, sellPrice, item.grade, item.icon, item.effect }
end)
tables.write("LuckyItemDictionary", "i32 s16*4 x16 s16 i32 x64", items, function(item)
  return { item.uid, item.nameId, item.statId, item.textId, "luckyObtain", "luckyRange", true }
end)

-- Id, price, currency, box grade and fixed item.
local guideBox, guideItem, fixedItemGrade = 22, 42, 5
local store = {
  { 1, 2500, currencies.money, 0, 0 },
  { 2, 25, currencies.coins, 1, 0 },
  { guideBox, 0, currencies.money, 0, guideItem },
  { 23, 2500, currencies.money, 0, 0 },
  { 24, 25, currencies.coins, 1, 0 },
  { 87, 0, currencies.coins, 2, 0 },
  { 88, 0, currencies.coins, 3, 0 },
  { 89, 0, currencies.coins, 4, 0 },
}
for _, item in ipairs(items) do table.insert(store, { item.storeId, 0, 0, fixedItemGrade, item.uid }) end
tables.write("SkillStoreList", "i32*5 x4", store)
tables.write("RewardTutorialSkill", "i32*2 x8", { { guideBox, guideItem } })

-- A fully trained card gives any item of its own grade.
tables.write("GetCardItemGradeToSkill", "i32*4", items, function(item) return { item.uid, item.grade, 1, item.storeId } end)
tables.write("SkillSlotInfo", "i32 x4", { 0, 2, 3, 4 })

-- Per mille, by the material's grade. The guide enhances a grade 0 item, and that must not fail.
tables.write("SkillEnchantRate", "i32*5", {
  { 1000, 1000, 1000, 1000, 1000 },
  { 500, 850, 1000, 1000, 1000 },
  { 250, 450, 750, 1000, 1000 },
  { 120, 220, 400, 700, 1000 },
  { 60, 110, 200, 350, 650 },
})
tables.write("SkillEnchantPrice", "i32*7", grades, function(grade)
  return tables.range(1, 7, function(level) return 300 * (grade + 1) * level end)
end)
tables.write("FailedRewardSPointExp", "i32*8", grades, function(grade)
  return tables.range(0, 7, function(level) return 1 + 2 * grade + level end)
end)
