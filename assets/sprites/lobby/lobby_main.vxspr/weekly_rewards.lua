-- What the two rankings pay, and last week's ranking among friends.
require "kit"
local catalogue = require "world.catalogue"
local goods = require "kit.social.goods"
local hub = require "kit.lobby.hub"
local weekly = require "world.weekly_rewards"

local spr = file "lobby_main"

local boxes = {}
for _, box in ipairs(catalogue.boxes) do boxes[box.id] = box end

local function prize(id, size) return goods.box(boxes[id].colour, boxes[id].emoji):scaled(size / 80):flat() end

local PRIZES = {{2, "s2032"}, {3, "s2033"}, {4, "s2034"}, {5, "s2035"}, {1, "s2036"}, {10, "s2037"}}
for number, box in ipairs(PRIZES) do
  local name = draw.label(box[2], around(22, -10, 104, 24), style.light {align = "l"})
  spr:scene("gift_" .. number, {prize(box[1], 62):at(-64, 0), name})
end

local page = rect(0, 0, 580, 356)

spr:popup("event_ranking", {w = page.w + 40, h = page.h + 88, title = "weeklyFriendsTitle", close = "<btn>close",
  color = "orange", dim = true}, function(ui, body) ui:layer("<layer>content", body) end)

local function digits(place)
  local layers = {}
  for digit = 0, 9 do layers[digit + 1] = draw.label(tostring(digit), style.banner):at(place):named(tostring(digit)) end
  return layers
end

local function highlight(ui, name, place) ui:add(name, look.tile(place, "selected")) end

local function standing(ui, place)
  local rank, words, box = place:inset(10, 6):columns({104, "*", 180}, 8)
  local players, rewarded = words:inset(0, 10):rows(2)
  ui:add(draw.box(place, {fill = draw.vertical("#7b5cf0", "#3d6bf0"), radius = 16}))
  ui:text(rank:place("t", nil, 20), "weeklyMyPlace", style.light {size = 14})
  ui:add("<scene>num1", digits(around(rank.cx - 20, rank.cy - 10, 24, 44)))
  ui:add("<scene>num2", digits(around(rank.cx + 4, rank.cy - 10, 24, 44)))
  ui:text("<text>playnum", players, style.light {size = 17})
  ui:text("<text>lanktext1", rewarded, style.light {size = 15, color = "gold"})
  ui:text(box:place("r", 108, 20, 0, 12), "weeklyMyPrize", style.light {size = 14, align = "l"})
  ui:add("<scene>gift", "gift_6", {at = box:moved(12, 0)})
end

local function tiers(ui, place)
  for i, tier in ipairs(weekly.ranks) do
    local cell = select(i, place:columns(#weekly.ranks, 6))
    local players, prizes, places = cell:inset(6):rows({20, "*", 18})
    local winner, others = prizes:columns(2)
    ui:add(look.tile(cell))
    highlight(ui, "<scene>select" .. i, cell)
    ui:add({
      draw.label(tier.most and {"weeklyPlayers", tier.fewest, tier.most} or {"weeklyManyPlayers", tier.fewest}, players, style.body {size = 14}),
      prize(tier.winnerBox, 48):at(winner), prize(tier.box, 38):at(others),
      draw.label("hudRank1", places:place("l", winner.w), style.note),
      draw.label({"weeklyTop", tier.places or tier.percent .. "%"}, places:place("r", others.w), style.note),
    })
  end
  ui:add("<scene>gift1_d", draw.box(place, {fill = color.alpha("navy", 0.7), radius = 14}))
  ui:add("<scene>gift2_d", look.icon("lock", place:place("t", 40, 40, 0, 14)))
  ui:text("<_text>locked", place:place("b", nil, 40, 0, 6), "weeklyTooFew", style.light {size = 16})
end

local function gameSteps(ui, place)
  for i, step in ipairs(weekly.games) do
    local cell = select(i, place:columns(#weekly.games, 6))
    local picture, games = cell:inset(5):rows({"*", 18})
    ui:add(look.tile(cell))
    highlight(ui, "<scene>select2_" .. i, cell)
    ui:add({prize(step.box, 48):at(picture), draw.label({"weeklyGames", step.games}, games, style.body {size = 14})})
  end
end

spr:layout("event_ranking_in", {bound = page}, function(ui)
  local me, placeHeading, places, gameHeading, games, note = page:inset(2, 0):rows({82, 22, 106, 22, 84, "*"}, 4)
  standing(ui, me)
  ui:text(placeHeading, "weeklyByPlace", style.key {size = 15})
  tiers(ui, places)
  ui:text(gameHeading, "weeklyByGames", style.key {size = 15})
  gameSteps(ui, games)
  ui:text(note, "weeklyNote", style.note)
end)

local row = rect(0, 0, 300, 44)

spr:popup("Ranking_RewardPop", {w = 560, h = 400, title = "weeklyAllTitle", close = "<btn>close", color = "purple",
  dim = true}, function(ui, body)
  local mine, list = body:columns({"*", row.w + 10}, 12)
  local picture, rank, reward, claim = mine:inset(10):rows({"*", 44, 30, 52}, 6)
  ui:add({draw.box(mine, {fill = "cream", radius = 16}), draw.emoji("🏆", 84):at(picture):animated(motion.bob(4, 2000))})
  ui:text("<text>rank", rank, style.heading {size = 32, color = "purple"})
  ui:text("<text>reward", reward, style.heading {size = 18})
  ui:text("<text>Rankinfo", rect(claim.x, claim.y, claim.w, 90), "weeklyUnranked", style.body {color = "muted"})
  ui:button("<btn>reward", claim, {color = "green", text = "weeklyClaim"})
  ui:layer("<layer>list", list)
end)

local badge = around(0, 0, 70, 26)
spr:scene("RewardPop_rank1", draw.emoji("🥇", 36))
spr:scene("RewardPop_rank2-10", draw.emoji("🥈", 36))
spr:scene("RewardPop_rank11-50", draw.emoji("🥉", 36))
spr:scene("RewardPop_rank51-100", look.badge(badge, "purple", {"weeklyTop", 10}))

spr:layout("Ranking_Rewardlist", {bound = row}, function(ui)
  local rank, icon, amount = row:inset(8, 4):columns({104, 36, "*"}, 8)
  ui:add(look.tile(row))
  ui:add("<scene>rank", "RewardPop_rank1", {at = rank})
  ui:text("<text>rank", rank, style.heading {size = 17})
  ui:layer("<layer>reward", icon)
  ui:text("<text>rewardinfo", amount, style.body {align = "l"})
end)

spr:popup("ranking_pop", {w = 640, h = 430, title = "weeklyLastTitle", color = "orange"}, function(ui, body)
  local ranking, side = body:columns({hub.list.w, "*"}, 14)
  local list, mine = ranking:rows({"*", hub.myRow.h}, 4)
  local picture, text, action = side:rows({"*", 80, 56}, 8)
  ui:add({look.well(list), effect.shine(96):at(picture), draw.emoji("🏆", 96):at(picture)})
  ui:layer("<layer>list", list)
  ui:layer("<layer>list_my", mine)
  ui:text(text, "weeklyLastText", style.body {size = 17})
  ui:button("<btn>ok", action, {color = "green", text = "boxOk@weekly"})
end)
