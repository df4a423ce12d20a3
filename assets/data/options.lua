-- The game's numeric options, the stakes that scale them, and the client's own options.
local tables = require "world.tables"

-- By OptionId, at the base stake. A list fills the ids from there on; the others are 0.
local options = {
  [0] = 1000, -- StartingMoney
  [1] = 140, -- Salary
  [2] = 85, -- EscapeCharge
  [3] = 30, -- TravelPrice
  [4] = 1500, -- TimeLimitSeconds
  [5] = 30, -- TurnLimit
  [9] = 25, -- OlympicPrice
  [13] = 10, -- TaxPercent
  [16] = 500, -- LoanLimit
  [19] = 0, -- MinPlayMoney
  [20] = 20000, -- MaxStartingMoney
  [21] = 100000000000, -- MaxBankMoney
  [22] = 30, -- BonusBetLow
  [23] = 60, -- BonusBetMiddle
  [24] = 100, -- BonusBetHigh
  [33] = 70, -- DrawGameSmallPrize
  [34] = 200, -- DrawGameLargePrize
  [35] = 1000000000, -- MaxCoin
  [36] = 1, -- LevelBonusPercent
  [38] = 2000, -- GuideReward
  [41] = 200, -- MaxSocialPoints
  [42] = 50, -- MaxReceivedSocialPoints
  [43] = 200, -- MaxCards
  [44] = 200, -- MaxDice
  [45] = 5000, -- MaxLoginReward
  [47] = 5, -- GiftPointsWay4
  [48] = 10, -- GiftPointsWay5
  [49] = 100, -- MaxGiftPoints
  [50] = 999999999, -- MaxGold
  [51] = 99, -- MaxInstantItems
  [53] = 5, -- MaxFriendPlayTickets
  [54] = 3600, -- SocialPointSendInterval
  [55] = 86400, -- FriendInviteInterval
  [57] = 10, -- AppReviewReward
  [58] = 50, -- SocialPointReceiveLimit
  [59] = 50, -- SocialPointSendLimit
  [60] = 5, -- QuietFriendSendLimit
  [61] = 3, -- LosingStreakLength
  [62] = 10, -- MaxConsecutiveLosses
  [64] = 7, -- RebuyDays
  [65] = { 90001, 90002, 90003, 90004 }, -- FirstGiftBoxItem
  [69] = { 10, 30 }, -- FirstGiftBoxPrice
  [71] = 10, -- GiftPointsWay1
  [72] = 5, -- GiftPointsWay2
  [73] = 5, -- GiftPointsWay3
  [74] = 0, -- GiftPointsWay7
  [75] = 50, -- MaxLuckyItems
  [76] = 20000, -- MaxGoldTeam
  [77] = 10000, -- MaxGoldTwoPlayers
  [78] = 15000, -- MaxGoldThreePlayers
  [79] = 20000, -- MaxGoldFourPlayers
  [80] = 5000, -- MaxScoreTeam
  [81] = 3000, -- MaxScoreTwoPlayers
  [82] = 4000, -- MaxScoreThreePlayers
  [83] = 5000, -- MaxScoreFourPlayers
  [84] = 20000, -- AbuseScore
  [85] = 10, -- AbusePlayCount
  [86] = 3600, -- AbuseSeconds
  [87] = 50, -- NewAccountCoins
  [88] = 10000, -- NewAccountGold
  [89] = 10, -- NewAccountSocialPoints
  [93] = 10, -- MaxEasyModeLevel
  [94] = 0, -- GiftPointsWay9
  [95] = 0, -- GiftPointsWay10
  [96] = 0, -- GiftPointsWay11
  [97] = 0, -- GiftPointsWay12
  [98] = 0, -- DailyResetMinutes
  [99] = 2400, -- SocialRechargeSeconds
}

local values = tables.range(0, 99, function() return 0 end)
for id, value in pairs(options) do
  for offset, part in ipairs(type(value) == "table" and value or { value }) do values[id + offset] = part end
end
tables.write("Option", "i64", values)

-- Economy, business, first class and easy mode.
local stakes = {
  { scale = 100, charge = 0 }, { scale = 200, charge = 5 }, { scale = 300, charge = 10 }, { scale = 100, charge = 0 },
}
local seedLimitPercent = 100
tables.write("SeedCfg", "i32*4 i64", stakes, function(stake)
  return { stake.scale, stake.scale, stake.scale, stake.charge, seedLimitPercent }
end)

local easyTipLimit, socialPointCutOver, noticeSpeed, newDice = 2, 0, 100, { 60006, 60009 }
tables.write("ClientOption", "i64*6", { { 0, easyTipLimit, socialPointCutOver, noticeSpeed, newDice } })

-- One gateway for each login platform. Both are off: a deployment that has gateways patches this table.
tables.write("Hvo_ConnectInfo", "i32 u16 x2 s128 u8 x3", { 4, 5 }, function(platform)
  return { platform, 80, "localhost", false }
end)
