-- Profiles: another player's, and the player's own with its two tabs and the rows of past games.
require "kit"

local spr = file "lobby_main"
local HEADER = 48
local key, value = style.key {size = 13}, style.value {size = 17}

local function window(ui, frame, tint)
  ui:add(look.frame(frame, tint, HEADER))
  ui:button("<btn>exit", frame:place("tr", 40, 40, 8, 4), {color = "red", icon = "close"})
  return frame:place("t", nil, HEADER):inset(54, 0), frame:inset(12, HEADER + 8, 12, 12)
end

-- A tile with an icon, a caption and a number.
local function figure(ui, place, icon, caption, name)
  local picture, words = place:inset(6, 3):columns({32, "*"}, 6)
  local above, below = words:rows({16, "*"})
  ui:add({look.well(place), look.icon(icon, picture:place("c", 30, 30))})
  ui:text(above, caption, key {size = 12})
  ui:text(name, below, value {align = "l"})
end

local function otherProfile(name, frame, opts)
  spr:layout(name, {bound = frame}, function(ui)
    local title, body = window(ui, frame, "blue")
    -- The tip of a lucky item opens just above the lowest row.
    local top, greeting, gear = body:rows({184, "*", 88}, 8)
    local card, facts = top:columns({140, "*"}, 10)
    local score, money, record = facts:rows({50, 50, "*"}, 6)
    ui:text("<text>nick", title, style.title)
    ui:layer("<layer>card", card)
    figure(ui, score, "🏆", "profileWeekScore", "<text>score2")
    figure(ui, money, "gold", "profileWeekGold", "<text>money2")
    local rate, games = record:inset(8, 6):rows({"*", 22})
    ui:add(draw.box(record, {fill = "cream", radius = 12}))
    ui:text("<text>score_p", rate, style.heading {size = 22, color = "green"})
    ui:text("<text>totalscore", games, style.note {size = 14})

    local dice, slots = gear:columns({opts.lucky and 100 or gear.w - 6, "*"}, 6)
    ui:add(look.well(dice))
    ui:layer("<layer>dice", dice:place("t", 52, 52, 0, 4))
    ui:text("<text>dicename", dice:place("b", dice.w - 6, 20, 0, 3), style.body {size = 13})
    if opts.lucky then
      local row, heading = slots:inset(0, 4):rows({"*", 18})
      ui:text(heading, "profileLuckyItems", style.body {size = 13})
      for i, slot in ipairs({row:columns(4, 4)}) do ui:layer("<layer>Luckyitem" .. i, slot:place("c", 60, 60)) end
    end

    local words = opts.nudge and greeting:inset(0, 0, 108, 0) or greeting
    local who, text = words:inset(14, 8):rows({18, "*"})
    ui:add(draw.box(words, {fill = color.lighten("blue", 0.85), radius = 16}))
    ui:text("<text>greeting", who, key)
    ui:text("<text>input", text, style.body {size = 19})
    if opts.nudge then
      ui:button("<btn>pester", greeting:place("r", 100), {color = "orange", icon = "👋", text = "profileNudge"})
    else
      ui:button("<btn>gift", greeting:place("r", 100), {color = "purple", icon = "gift"})
    end
  end)
end

-- A little larger than what it covers in the hub.
local besideList = rect(397, 4, 399, 434)
otherProfile("infoPop_lobby", besideList, {lucky = true})
otherProfile("infoPop_lobby_off", besideList, {})
otherProfile("infoPop_match", besideList, {lucky = true, nudge = true})

local page = rect(0, 0, 496, 254)

local ownFrame = around(400, 222, page.w + 24, 420)
spr:layout("infoPop_lobby_my", {bound = ownFrame}, function(ui)
  ui:dim()
  local title, body = window(ui, ownFrame, "purple")
  local greeting, tabs, content = body:rows({44, 42, page.h}, 6)
  local text, edit = greeting:columns({"*", 110}, 8)
  local weekly, total, card = tabs:columns({"*", "*", 110}, 8)
  ui:text(title, "profileMine", style.title)
  ui:add(look.field(text))
  ui:text("<text>input", text:inset(12, 2), style.body {size = 18})
  ui:button("<btn>edit", edit, {color = "orange", icon = "✏", text = "profileEdit"})
  ui:tab("<btn>weekly", weekly, {icon = "📅", text = "profileTabWeek"})
  ui:tab("<btn>total", total, {icon = "🏅", text = "profileTabTotal"})
  ui:button("<btn>bg", card, {color = "purple", text = "profileCard"})
  ui:layer("<layer>", content)
end)

local function recordLine(ui, place, heading, games, rate)
  local label, count, share = place:inset(12, 0):columns({110, "*", 60})
  ui:add(draw.box(place, {fill = "cream", radius = 12}))
  if heading:find("^<") then ui:text(heading, label, key {size = 15}) else ui:text(label, heading, key {size = 15}) end
  ui:text(games, count, style.body)
  ui:text(rate, share, value {color = "green"})
end

spr:layout("infoPop_lobby_weekly", {bound = page}, function(ui)
  local level, earnings, all, team, solo, bonuses = page:rows({30, 52, 34, 34, 34, "*"}, 4)
  local number, bar = level:columns({70, "*"}, 6)
  bar = bar:place("c", nil, 16)
  ui:text("<text>Level", number, style.heading {color = "purple"})
  ui:add(look.groove(bar))
  ui:layer("<layer>ExpGauge", bar)
  ui:text("<_text>Expnum", bar, style.body {size = 12})

  local score, money = earnings:columns(2, 6)
  figure(ui, score, "🏆", "profileWeekScore", "<text>score2")
  figure(ui, money, "gold", "profileWeekGold", "<text>money2")
  recordLine(ui, all, "profileAllGames", "<text>totalscore", "<text>score_p")
  recordLine(ui, team, "<text>total_2", "<text>total_score2", "<text>score_p2")
  recordLine(ui, solo, "<text>total_3", "<text>total_score3", "<text>score_p3")
  local byLevel, byDice = bonuses:columns(2, 6)
  figure(ui, byLevel, "star", "profileLevelBonus", "<text>level_p")
  figure(ui, byDice, "🎲", "profileDiceBonus", "<text>dice_p")
end)

local listWidth = page.w - 10
local totals = rect(0, 0, listWidth, 162)
spr:layout("infoPop_lobby_total", {bound = totals}, function(ui)
  local bests, all, trophies, heading = totals:rows({52, 34, 42, "*"}, 4)
  local score, money = bests:columns(2, 6)
  figure(ui, score, "🏆", "profileBestWeek", "<text>score2")
  figure(ui, money, "🔥", "profileBestGame", "<text>money2")
  recordLine(ui, all, "profileAllGames", "<text>totalscore", "<text>score_p")
  for place, medal in ipairs({"🥇", "🥈", "🥉"}) do
    local cell = select(place, trophies:columns(3, 6))
    ui:add(look.well(cell))
    ui:amount("<text>trophy" .. place, cell:place("c", 76, 32), medal, value {align = "l"})
  end
  ui:text(heading, "profileLastGames", key {size = 15})
end)

local stamp = around(0, 0, 84, 28)
for _, mode in ipairs({{"solo", "", "green"}, {"team", "_r", "red"}, {"team", "_b", "blue"}}) do
  local kind, team, tint = unpack(mode)
  local function outcome(name, word, fill)
    spr:scene("infoPop_" .. kind .. name .. team, {
      draw.box(stamp, {fill = fill, radius = 14}), draw.label(word, stamp:inset(6, 2), style.on(fill, 16)),
    })
  end
  outcome("win", kind == "team" and "profileTeamWin" or "profileWin", tint)
  outcome("lose", kind == "team" and "profileTeamLoss" or "profileLoss", kind == "team" and color.mix(tint, "grey", 0.7) or "grey")
end

local game = rect(0, 0, listWidth, 66)
spr:layout("infoPop_lobby_totallist", {bound = game}, function(ui)
  local mine, opponents = game:inset(8, 5):columns({84, "*"}, 8)
  local result, points = mine:rows({30, "*"})
  ui:add(look.tile(game))
  ui:add("<scene>result", "infoPop_solowin", {at = result})
  ui:text("<text>result_rankingp", points, style.heading {size = 18})
  ui:add("<scene>bankrupt", draw.emoji("💸", 22):at(points.x + 8, points.cy))
  for i, cell in ipairs({opponents:columns(3, 4)}) do
    local words, add = cell:columns({"*", 40}, 4)
    local name, theirPoints = words:inset(0, 6):rows(2)
    ui:text("<text>id_" .. i, name, style.body {size = 14, align = "r"})
    ui:text("<text>ranking_p" .. i, theirPoints, style.note {align = "r"})
    ui:button("<btn>fplus" .. i, add:place("c", 40, 40), {color = "orange", icon = "plus"})
  end
end)
