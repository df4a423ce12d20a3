-- Weekly, daily, gift-box and computer-match rewards.
local catalogue = require "world.catalogue"
local tables = require "world.tables"

local currencies, none = catalogue.currencies, -1
local giftPack, luckyPack = 50014, 50024

local weekly = require "world.weekly_rewards"
tables.write("RankRewardInfo", "i32*4 x220 i32*2 x4", weekly.ranks, function(tier)
  return { tier.fewest, tier.most or none, tier.places or none, tier.percent or 0, tier.winnerBox, tier.box }
end)
tables.write("PlayRewardInfo", "i32*3 x40", weekly.games, function(step) return { step.games, step.box, step.item } end)

-- Each step is the last place, or percentage, that gets the amount.
local function writeLadder(name, currency, firstPlace, steps)
  tables.write(name, "i32*6 x36", steps, function(step, position)
    return { position == 1 and firstPlace or steps[position - 1][1] + 1, step[1], currency, step[2], none, none }
  end)
end

writeLadder("AllRankRewardInfo", currencies.coins, 1, {
  { 1, 500 }, { 2, 300 }, { 3, 200 }, { 10, 150 }, { 20, 120 }, { 30, 100 }, { 50, 80 }, { 100, 60 }, { 200, 50 },
  { 300, 40 }, { 500, 30 }, { 700, 25 }, { 1000, 20 },
})
writeLadder("AllRankRewardInfoPro", currencies.money, 0, {
  { 1, 9000 }, { 3, 8000 }, { 5, 7000 }, { 10, 6000 }, { 15, 5000 }, { 20, 4000 }, { 30, 3000 }, { 40, 2500 },
  { 50, 2000 }, { 60, 1500 }, { 70, 1000 }, { 85, 700 }, { 100, 500 },
})

local attendanceEvent = 5
tables.write("TermDailyRewardEvent", "i32*3 x4 i32*2 s15", require "world.attendance", function(reward, day)
  return { attendanceEvent, day, reward.item or none, currencies[reward.currency] or 0, reward.amount or 1,
    reward.labelId or "" }
end)
tables.write("TermDailyRewardRandomTable", "i32*3 x12", { { 1, 90, giftPack }, { 1, 10, luckyPack } })

local function item(weight, id) return { weight, none, id } end
local function lucky(weight, number) return { weight, catalogue.luckyItems[number].storeId, none } end

tables.write("RandomBoxProbability_0", "i32*3", {
  item(30, 30001), item(25, 20001), item(20, giftPack), item(5, 10001), lucky(8, 1), lucky(7, 3), lucky(5, 4),
})
tables.write("RandomBoxProbability_1", "i32*3", {
  item(25, 30003), item(25, 20002), item(15, luckyPack), item(10, 10002), lucky(12, 7), lucky(9, 9), lucky(4, 11),
})

-- Difficulty, experience, gold for a win, and the bonus for a triple, a line and a tourism monopoly.
tables.write("RewardValue", "i32*6", {
  { 1, 20, 300, 100, 200, 300 }, { 2, 35, 600, 200, 400, 600 }, { 3, 50, 1000, 400, 700, 1000 },
})
