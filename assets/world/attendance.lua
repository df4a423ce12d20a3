-- The reward of each of the attendance board's 24 days: an item, or an amount of a currency.
local function gold(amount) return { currency = "money", amount = amount, unit = "s2030" } end
local function diamonds(amount) return { currency = "coins", amount = amount, unit = "s2055" } end
local giftPack, luckyPack, clovers = { item = 50014 }, { item = 50024 }, { item = 30001 }

local days = {
  gold(500), clovers, gold(800), diamonds(3), gold(1000), giftPack,
  gold(1000), clovers, gold(1500), diamonds(5), gold(1500), giftPack,
  gold(2000), clovers, gold(2000), diamonds(8), gold(2500), luckyPack,
  gold(3000), clovers, gold(4000), giftPack, gold(5000), diamonds(30),
}

for day, reward in ipairs(days) do
  if reward.unit then reward.labelId = "attend" .. day end
end

return days
