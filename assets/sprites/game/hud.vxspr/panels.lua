-- The player panels, hud_1 to hud_4: clockwise from the lower right, each with the face on its outer side.
require "kit"
local turnTab = require "kit.board.turn_tab"

local spr = file "hud"
local PANEL = rect(0, 0, 282, 75)
local TAB = turnTab.area
local HALO = require("kit.board.corners").halo
local PLATE = rect(4, 4, 244, 67) -- narrower than the panel, which would touch the board

-- The game swaps these sheets in by rank and by player colour.
local RANKS = {{"hudRank1", "gold"}, {"hudRank2", "white"}, {"hudRank3", "#ffd9b0"}, {"hudRank4", "#dfe5ff"}}
local rankArt, plateArt, circleArt
for rank, name in ipairs(RANKS) do
  local art = spr:sheet(draw.label(name[1], around(0, 0, 27, 20), style.light {size = 16, color = name[2], outlineWidth = 0.13}), 67 + rank)
  rankArt = rankArt or art
end
for _, first in ipairs({72, 78}) do
  for colour = 0, 5 do
    local tint = color.players[colour]
    local fill = draw.vertical("#1c2554", "#0f1538")
    local art = spr:sheet(draw.box(PLATE:centered(), {fill = fill, stroke = tint, width = 3, radius = 14, shadow = 1.5}):flat(), first + colour)
    plateArt = plateArt or art
  end
end
-- Dark, since every turn tints the circle afresh, even on a panel that a side game has dimmed.
for colour = 0, 5 do
  local art = spr:sheet(draw.circle(19, color.mix("#0f1538", color.players[colour], 0.25)), 84 + colour)
  circleArt = circleArt or art
end

local CLASS, LEVEL = around(0, 0, 22, 16), around(0, 0, 38, 16)
for grade = 0, 4 do
  spr:scene("class_" .. grade + 1, {draw.box(CLASS, {fill = color.darken(color.grades[grade], 0.25), radius = 5}),
    draw.label(color.gradeNames[grade], CLASS:inset(2, 0), style.body {size = 12, color = "white"})}, {bound = CLASS})
  spr:scene("LevelBG_" .. grade + 1, draw.box(LEVEL, {fill = color.darken(color.grades[grade], 0.65), radius = 5}), {bound = LEVEL})
end
for level = 1, 25 do
  spr:scene("Levelnum_" .. level, draw.label({"levelShort", level}, LEVEL, style.body {size = 12, color = "white"}), {bound = LEVEL})
end

-- The game stretches this second over the whole turn.
spr:scene("timeBar", turnTab.timeBar(1000), {time = 1000, bound = TAB})

local AUTO = rect(0, 0, 64, 18)
spr:animation("auto_01", {draw.box(AUTO, {fill = "purple", radius = 5}),
  draw.label("hudAuto", AUTO:inset(4, 0), style.on("purple", 13)):animated(motion.blink(0.4))})

-- Places in a panel whose face is on the left, mirrored for the right. `beyond` is a row towards the screen's middle.
local function placesOf(slot)
  local places = {left = slot == 1 or slot == 2, low = slot < 2}
  function places.at(x, y, w, h)
    x = x + HALO
    return rect(places.left and x or PANEL.w - x - w, places.low and y + HALO or y - HALO, w, h)
  end
  function places.beyond(x, gap, w, h) return places.at(x, places.low and PANEL.h + gap or -gap - h, w, h) end
  places.plate = places.at(PLATE.x, PLATE.y, PLATE.w, PLATE.h)
  places.tab = places.beyond(12, -2, TAB.w, TAB.h) -- at the outer end, which no popup reaches
  return places
end

local function addTurnMarks(ui, places, words)
  local halo = draw.box(places.plate:inset(-5), {fill = "white", stroke = "navy", width = 2, radius = 19})
  local dots = {} -- where the time bar lies while a question is open
  for i = 1, 3 do dots[i] = draw.circle(3, "grey"):at(places.tab.cx + 12 * (i - 2), places.tab.cy + turnTab.bar.cy) end
  ui:add("<scene>hudTurnColor", draw.group({
    draw.box(places.plate:inset(-5), {fill = "white", radius = 19}):glowing("white"):animated(motion.blink(0.2, 1100)),
    halo, turnTab.face("white", words, "navy"):at(places.tab), dots,
  }), {loop = false})
  ui:add("<scene>timeBar", "timeBar", {at = places.tab, loop = false})
end

local function addCard(ui, places)
  ui:layer("<layer>face", places.at(10, 9, 51, 57))
  local badges = places.at(177, 48, AUTO.w, AUTO.h)
  local class, level = badges:inset(1):columns({CLASS.w, LEVEL.w}, 2)
  ui:add("<scene>card_class", "class_1", {at = class})
  ui:add("<scene>card_levelbg", "LevelBG_1", {at = level})
  ui:add("<scene>card_levelnum", "Levelnum_1", {at = level})
  ui:layer("<layer>autoIcon", badges)
end

local function addFigures(ui, places)
  local text = style.body {align = places.left and "l" or "r", color = "white"}
  ui:text("<text>playerName", places.at(69, 47, 105, 18), text {size = 13})
  local cashIcon, cash = places.at(69, 26, 116, 22):columns({36, "*"})
  local totalLabel, total = places.at(69, 9, 116, 17):columns({36, "*"})
  ui:add(look.icon("cash", cashIcon:place("l", 22, 22, 3)))
  ui:text("<text>asset", cash, text {size = 18, color = {250, 237, 195}, outline = {226, 220, 168, 200}, outlineWidth = 0.03})
  ui:text("<text>totalLabel", totalLabel, "hudTotal", style.body {size = 12, color = "#b4bfe6", align = "l"})
  ui:text("<text>totalAsset", total, text {size = 14})

  local rank = places.at(202, 8, 38, 38)
  ui:add("<scene>circle", circleArt:at(rank))
  ui:layer("<layer>rank", rank) -- keeps the lettering bright while the game dims the circle
  ui:add("<_scene>grade", rankArt:at(rank))
  local crown = draw.emoji("👑", 19):rotated(places.left and 35 or -35):animated(motion.sway(6, 1600))
  ui:add("<scene>1stLight", crown:at(places.at(203, 39, 0, 0)), {loop = false})
  local teamTag = places.at(253, places.low and 4 or 51, 46, 20)
  for _, team in ipairs({"red", "blue"}) do
    ui:add("<scene>team_" .. team, look.badge(teamTag, team):flat(), {hidden = true})
    ui:text("<_text>", teamTag, "hudTeam_" .. team, style.on(team, 12))
  end
end

local function booster(area, emoji, words)
  local tag = area:centered()
  return draw.group({look.badge(tag, "orange"), draw.emoji(emoji, tag:place("l", 24, 24, 8)),
    draw.label(words, tag:inset(34, 2, 10, 2), style.on("orange", 16))})
    :animated(motion.pop() .. motion.wait(1300) .. motion.fadeOut())
end

local function addMarks(ui, places)
  ui:add("<scene>bankruptcy", draw.group({
    draw.box(PLATE:centered(), {fill = color.alpha("navy", 0.62), radius = 14}),
    look.badge(around(0, 0, 140, 34), "red", "boardBankrupt"):rotated(6):animated(motion.pop()),
  }):at(places.plate), {bound = places.plate})
  local tag = places.beyond(100, 38, 160, 34)
  ui:add("<scene>item_dubble", booster(tag, "🎲", "hudLuckyDouble"):at(tag), {bound = tag})
  ui:add("<scene>item_salary", booster(tag, "💰", "hudSalaryBoost"):at(tag), {bound = tag})
  ui:layer("<layer>luckyitem", PANEL)
end

local function addOwnControls(ui, places)
  ui:add("<scene>myPlayer", look.badge(places.at(253, 27, 46, 22), "navy", "hudYou"):animated(motion.drift(2, 800)), {loop = false})
  local function round(name, column, row, tint, icon)
    ui:button(name, places.beyond(6 + 46 * column, 39 + 45 * row, 42, 42), {color = tint, icon = icon, round = true})
  end
  round("<btn>chatting", 0, 0, "blue", "💬")
  round("<btn>stop", 0, 0, "gold", "🚪")
  round("<btn>emoticon", 1, 0, "purple", "😀")
  round("<btn>blackhole", 0, 1, "navy", "🌀")
  -- Covers the whole tab: a player goes bankrupt while it still shows.
  ui:button("<btn>exit", places.tab:inset(-3, -2), {color = "red", text = "hudExit"})
end

local arrows = file "GameSelectUser"

for slot = 0, 3 do
  local places = placesOf(slot)
  spr:layout("hud_" .. slot + 1, {bound = PANEL}, function(ui)
    addTurnMarks(ui, places, slot == 0 and "turnMine" or "turnTheirs")
    ui:add("<scene>base", plateArt:named("nameBack"):at(places.plate))
    ui:hotspot("<_btn>back", places.plate)
    ui:script("<_btnEnd>")
    addCard(ui, places)
    addFigures(ui, places)
    addMarks(ui, places)
    if slot == 0 then addOwnControls(ui, places) end
    ui:layer("<layer>emotiLayer", places.beyond(56, slot == 0 and 86 or 10, 2, 2))
  end)

  local arrow = draw.polygon({-9, 22, 9, 22, 9, 2, 22, 2, 0, -22, -22, 2, -9, 2},
    {fill = draw.vertical("#ffe680", "orange"), stroke = "white", width = 3, shadow = 1.5})
    :rotated(places.low and 0 or 180):at(places.beyond(120, 6, 44, 44))
  arrows:animation("point" .. slot, {index = slot}, arrow:animated(motion.bob(places.low and 12 or -12, 600)))
  arrows:animation("leave" .. slot, {index = slot + 4}, arrow:animated(motion.vanish()))
end
