-- The result of a game between people: the frames, the players' rows, the team lists and the event lines.
require "kit"
local result = require "kit.result.result_screen"
local spr = file "pop_result"

local TEAM_BAND, TEAM_MARGIN, HEADS_HEIGHT = 62, 4, 20
local DETAIL = style.body {size = 14, align = "l"}

-- The cells of a row: rank, face, name, gold, score and lucky item. A team's rows have no rank.
local function cellsOf(line, team) return line:inset(6, 0):columns({team and 0 or 50, 74, "*", 150, 118, 34}, 4) end

spr:digits("RankDigits", style.on("blue", 22), {glyphs = "1234"})
spr:digits("BigRankDigits", style.on("orange", 34), {glyphs = "1234"})
spr:digits("WinDigits", {size = 26, color = "#c25e00", outline = false, weight = 0.03}, {glyphs = "0123456789,-"})

for players = 2, 4 do
  local height = result.myRowHeight + (players - 1) * result.rowHeight + HEADS_HEIGHT + 110
  local frame = around(400, 208, result.listWidth + 32, height)
  for _, name in ipairs {"Win", "Lose"} do
    local won = name == "Win"
    spr:layout(("Bg_%s_%dPlayer"):format(name, players), {bound = frame}, function(ui)
      local heads, list = result.frame(ui, frame, won):rows({HEADS_HEIGHT, "*"})
      local gold, score = select(4, cellsOf(heads))
      ui:text(gold, "resultGoldWon@head", style.note {size = 15, align = "l"})
      ui:text(score, "resultPoints", style.note {size = 15, align = "l"})
      ui:add("<scene>title", result.verdict(frame, won))
      ui:layer("<_layer>list", list)
    end)
  end
end

-- The delay keeps a row hidden until the code starts its entrance.
local ENTRANCE = {delay = 1, motion = motion.fadeIn(120) + motion.keys {{0}, {110, scale = 1.05}, {260, scale = 1}}}

local function addAmount(ui, name, cell, asDigits)
  if asDigits then return ui:number("<_imgNum>" .. name, cell, {digits = "WinDigits", align = "l"}) end
  ui:text("<_text>" .. name, cell, style.value {align = "l", size = 20})
end

local function addMyDetails(ui, under)
  local caption, score = under.name:columns({74, "*"})
  ui:text("<_text>", caption, "resultWeek", DETAIL)
  ui:text("<_text>weekScore", score, "resultAmount", DETAIL)
  local mark, percent, bonus = under.gold:columns({18, 36, "*"}, 3)
  local vip = DETAIL {color = color.darken("purple", 0.3)}
  ui:add("<_scene>vip", look.icon("diamond", mark))
  ui:text("<_text>percent", percent, vip {align = "r"})
  ui:text("<_text>bonus", bonus, vip)
end

--- {team, mine, won, background}
local function row(name, spec)
  local bound = rect(0, 0, result.listWidth, spec.mine and result.myRowHeight or result.rowHeight)
  if spec.team then bound = rect(0, 0, bound.w - TEAM_BAND - TEAM_MARGIN, bound.h - TEAM_MARGIN) end
  local tile = bound:inset(0, spec.team and 2 or 3)
  local rank, face, player, gold, score, lucky = cellsOf(tile:inset(0, 4), spec.team)
  local line, under = {name = player, gold = gold, score = score}, {}
  if spec.mine then
    for key, cell in pairs(line) do line[key], under[key] = cell:inset(0, 5):rows({"*", 22}) end
  end
  local medal = rank:place("c", spec.mine and 48 or 36, spec.mine and 48 or 36)
  face = face:place("c", math.min(face.h, 60), math.min(face.h, 60))

  spr:layout(name, {bound = bound}, function(ui)
    local entrance = spec.won and {} or ENTRANCE
    ui:add(spec.background, {
      look.tile(tile, spec.won and "selected" or spec.mine and "mine" or "normal"),
      not spec.team and look.badge(medal, spec.won and "#ffb01f" or spec.mine and "blue" or "#8793c2"),
      look.icon("gold", line.gold:place("l", 26, 26)), look.icon("star", line.score:place("l", 24, 24)),
    }, {delay = entrance.delay, motion = entrance.motion})
    if not spec.team then
      ui:number(spec.mine and "<_imgNum>rankBig" or "<_imgNum>rank", medal,
        {digits = spec.mine and "BigRankDigits" or "RankDigits"})
    end
    ui:layer("<_layer>face", face)
    local mvp = spec.mine and face:place("b", 46, 20, 0, -3) or face:place("bl", 44, 20, -24, -4) -- beside a small face
    ui:add("<_scene>mvp", spec.team and look.badge(mvp, "red", "MVP") or
      draw.emoji("👑", 26):rotated(22):at(face.x + 3, face.top - 5), {hidden = true})
    ui:text("<_text>UserName", line.name:inset(0, 0, spec.won and 38 or 4, 0),
      style.body {size = spec.mine and 22 or 18, align = "l"})
    addAmount(ui, "money", line.gold:inset(30, 0, 4, 0), spec.won)
    addAmount(ui, "record", line.score:inset(28, 0, 0, 0), spec.won)
    ui:layer("<_layer>pop_luckyitem", lucky:place("c", 34, 34))
    if spec.mine then addMyDetails(ui, under) end
    if spec.won then
      ui:text("<_text>LevelBounus", under.score, "resultLevelBonus", DETAIL)
      ui:layer("<_layer>monopoly", line.name:place("r", 0, 0, 20))
    end
    if not spec.mine then
      ui:add("<_scene>bankruptcy", {look.tile(tile, "locked"), draw.emoji("🚪", 30):at(face)})
      ui:text("<_text>bankruptcy", player, "resultEmptySeat", style.key)
    end
  end)
end

row("_myWinList", {mine = true, won = true, background = "<scene>Win_list_bg"})
row("_myLoseList", {mine = true, background = "<scene>Lose_list_bg"})
row("_etcCharList", {background = "<scene>object_list_bg"})
row("myWinList", {team = true, mine = true, won = true, background = "<scene>base"})
row("myLoseList", {team = true, mine = true, background = "<scene>base"})
row("etcCharList", {team = true, background = "<scene>base"})

local function teamList(side, team, outcome)
  local height = (side == "My" and result.myRowHeight or result.rowHeight) + result.rowHeight
  local bound = rect(0, 0, result.listWidth, height)
  local tint, band = team:lower(), bound:place("l", TEAM_BAND)
  spr:layout(("Team%s%sList_%s"):format(side, team, outcome), {bound = bound}, function(ui)
    ui:add("<scene>team", {
      draw.box(bound:inset(0, 2), {fill = draw.vertical(color.lighten(tint, 0.25), tint), radius = 17}),
      draw.emoji(outcome == "win" and "🏆" or "🥈", 40):at(band.cx, band.cy + 13),
      draw.label(outcome == "win" and "resultWon" or "resultLost", band:place("c", 54, 24):moved(0, -24), style.on(tint, 19)),
    })
    ui:layer("<_layer>list", bound:inset(TEAM_BAND, TEAM_MARGIN, TEAM_MARGIN, TEAM_MARGIN))
  end)
end

for _, side in ipairs {"My", "Enemy"} do
  for _, team in ipairs {"Red", "Blue"} do
    teamList(side, team, "win")
    teamList(side, team, "lose")
  end
end

for i, name in ipairs {"Effect_Monopoly_Triple", "Effect_Monopoly_Line", "Effect_Tourism"} do
  spr:animation(name, {draw.emoji(result.monopolies[i].emblem, 32):animated(motion.pop():after(500)),
    effect.burst {radius = 44, count = 8, time = 900}})
end

for _, guide in ipairs {{"win", "orange", "resultGuideWon"}, {"lose", "blue", "resultGuideLost"}} do
  local box = around(758, 208, 72, 78)
  spr:layout("guidebtn_" .. guide[1], {bound = box}, function(ui)
    ui:button("<btn>resultGuide", box, {color = guide[2], text = guide[3], style = {size = 14}})
  end)
end

spr:layout("BonusTimeEvent", {bound = around(42, 208, 76, 88)}, function(ui, box)
  local icon, words = box:inset(4, 8):rows({"*", 24})
  ui:add(look.panel(box, {color = "purple", border = "white"}))
  ui:add(look.icon("gold", 40):animated(motion.pulse(1.12, 800)), {at = icon})
  ui:text("<text>bonus", words, style.on("purple", 15))
end)

spr:layout("season_event", {bound = rect(0, 0, 185, 40)}, function(ui, box)
  ui:add({look.pill(box, "purple"), look.icon("gift", box:place("l", 26, 26, 9))})
  ui:text("<text>point", box:inset(38, 4, 10, 4), style.on("purple", 15))
end)
