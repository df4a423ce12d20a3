-- The item catalogue, and the tables of the shop.
local catalogue = require "world.catalogue"
local tables = require "world.tables"

local testOfferPercent = 20

local function giftPoints(item)
  local sold = item.category or item.type == "dice"
  return sold and item.currency == "coins" and math.ceil((item.coinPrice or item.price) / 10) or 0
end

local identity, price, look = "i32 s16 i32*5 x4 ", "i64 f64 x16 i32*4 ", "s16 i32 x4 i32 s64 s64 i32 x192 i32*2"
tables.write("ItemList", identity .. price .. look, catalogue.items, function(item, displayOrder)
  local coinPrice = item.coinPrice or item.currency == "coins" and item.price or 0
  local offerPercent = item.type == "dice" and testOfferPercent or 0
  return {
    item.id, item.nameId, item.category or -1, catalogue.types[item.type], item.category ~= nil,
    catalogue.currencies[item.currency] or 0, item.giftable or false,
    item.amount or 1, item.price or 0, item.moneyLevel or 0, coinPrice, coinPrice * (100 - offerPercent) / 100,
    offerPercent,
    item.textId, item.row or 0, item.box or -1, item.file or "", item.icon, catalogue.packKinds[item.packKind] or 0,
    displayOrder, giftPoints(item),
  }
end)

local tiers, packs = {}, {}
for _, item in ipairs(catalogue.goods) do
  if item.currency == "realMoney" then table.insert(tiers, { item.price, item.label }) end
  if item.type == "pack" then table.insert(packs, { item.id, "-1" }) end
end
tables.write("PriceTier", "i32 x16 s16", tiers)
tables.write("CardPackSpr", "i32 x256 s64", packs)
tables.write("BoxTypeInfo", "i32 s64 i32", catalogue.boxes, function(box) return { box.id, box.icon, box.animation } end)

-- No item is a bundle of others.
tables.write("GroupItemList", "i32", {})
