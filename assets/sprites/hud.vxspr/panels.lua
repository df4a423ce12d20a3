-- The player panels, hud_1 to hud_4: clockwise from the lower right, each with the face on its outer side.
require "kit"

local spr = file "hud"
local PANEL = rect(0, 0, 282, 75)
local PLATE = PANEL:inset(3, 2)

-- The game swaps these sheets in by rank and by player colour.
local RANKS = {{"1st", "gold"}, {"2nd", "white"}, {"3rd", "#ffd9b0"}, {"4th", "#dfe5ff"}}
local rankArt, plateArt, circleArt
for rank, name in ipairs(RANKS) do
  local art = spr:sheet(draw.label(name[1], around(0, 0, 42, 26), style.light {size = 20, color = name[2], outlineWidth = 0.13}), 67 + rank)
  rankArt = rankArt or art
end
for _, first in ipairs({72, 78}) do
  for colour = 0, 5 do
    local tint = color.players[colour]
    local fill = draw.vertical(color.mix("#2c3a78", tint, 0.08), "navy")
    local art = spr:sheet(draw.box(PLATE:centered(), {fill = fill, stroke = tint, width = 3, radius = 17, shadow = 1.5}):flat(), first + colour)
    plateArt = plateArt or art
  end
end
for colour = 0, 5 do
  local tint = color.players[colour]
  local art = spr:sheet(draw.circle(23, {fill = draw.vertical(color.lighten(tint, 0.25), tint), stroke = "white", width = 2.5}), 84 + colour)
  circleArt = circleArt or art
end

local CLASS, LEVEL = around(0, 0, 26, 18), around(0, 0, 26, 18)
for grade = 0, 4 do
  spr:scene("class_" .. grade + 1, {look.badge(CLASS, color.grades[grade]),
    draw.label(color.gradeNames[grade], CLASS:inset(3, 0), style.on(color.grades[grade], 12))}, {bound = CLASS})
  spr:scene("LevelBG_" .. grade + 1, look.badge(LEVEL, color.darken(color.grades[grade], 0.45)), {bound = LEVEL})
end
for level = 1, 25 do
  spr:scene("Levelnum_" .. level, draw.label(tostring(level), LEVEL, style.body {size = 12, color = "white"}), {bound = LEVEL})
end

local TIME_BAR = around(0, 0, 142, 6)
spr:gauge("timeBar", TIME_BAR, {color = "#35e06f", drain = true})

local AUTO = rect(0, 0, 55, 22)
spr:animation("auto_01", {look.badge(AUTO, "purple"), draw.label("AUTO", AUTO:inset(4, 0), style.on("purple", 13)):animated(motion.blink(0.4))})

-- Places in a panel whose face is on the left, mirrored for the right. `beyond` is a row towards the screen's middle.
local function placesOf(slot)
  local places = {left = slot == 1 or slot == 2, low = slot < 2}
  function places.at(x, y, w, h) return rect(places.left and x or PANEL.w - x - w, y, w, h) end
  function places.beyond(x, gap, w, h) return places.at(x, places.low and PANEL.h + gap or -gap - h, w, h) end
  return places
end

local function addCard(ui, places)
  local face = places.at(10, 8, 53, 59)
  ui:layer("<layer>face", face)
  ui:add("<scene>card_class", "class_1", {at = face:place("bl", 26, 18, -3, -4)})
  local level = face:place("br", 26, 18, -3, -4)
  ui:add("<scene>card_levelbg", "LevelBG_1", {at = level})
  ui:add("<scene>card_levelnum", "Levelnum_1", {at = level})
  ui:layer("<layer>autoIcon", face:place("t", AUTO.w, AUTO.h, 0, -3))
end

local function addFigures(ui, places)
  local align = places.left and "l" or "r"
  local text = style.body {align = align, color = "white"}
  ui:text("<text>playerName", places.at(73, 50, 128, 19), text {size = 14})
  ui:add({look.icon("cash", places.at(72, 30, 20, 20)), look.icon("🏙", places.at(75, 15, 14, 14))})
  ui:text("<text>asset", places.at(97, 29, 118, 22),
    text {size = 18, color = {250, 237, 195}, outline = {226, 220, 168, 200}, outlineWidth = 0.03})
  ui:text("<text>totalAsset", places.at(97, 13, 118, 17), text {size = 14})
  ui:add("<scene>timeBar", "timeBar", {at = places.at(73, 6.5, TIME_BAR.w, TIME_BAR.h), loop = false})

  local rank = places.at(224, 14, 47, 47)
  ui:add("<scene>1stLight", draw.group({effect.shine(40)}):at(rank), {loop = false})
  ui:add("<scene>circle", circleArt:at(rank))
  ui:layer("<layer>rank", rank) -- keeps the lettering bright while the game dims the circle
  ui:add("<_scene>grade", rankArt:at(rank))
  for _, team in ipairs({"red", "blue"}) do
    ui:add("<scene>team_" .. team, look.badge(places.at(222, 3, 51, 19), team):flat(), {hidden = true})
    ui:text("<_text>", places.at(222, 3, 51, 19), "hudTeam_" .. team, style.on(team, 12))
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
    draw.box(PLATE:centered(), {fill = color.alpha("navy", 0.62), radius = 17}),
    look.badge(around(0, 0, 140, 34), "red", "BANKRUPT"):rotated(6):animated(motion.pop()),
  }):at(PANEL), {bound = PLATE})
  local tag = places.beyond(110, 6, 160, 34)
  ui:add("<scene>item_dubble", booster(tag, "🎲", "Lucky double!"):at(tag), {bound = tag})
  ui:add("<scene>item_salary", booster(tag, "💰", "Salary boost!"):at(tag), {bound = tag})
  ui:layer("<layer>luckyitem", PANEL)
end

local function addOwnControls(ui, places)
  ui:add("<scene>myPlayer", look.badge(places.at(214, 62, 56, 24), "green", "YOU"):animated(motion.bob(4, 800)), {loop = false})
  local function round(name, column, row, tint, icon)
    ui:button(name, places.beyond(6 + 46 * column, 4 + 46 * row, 42, 42), {color = tint, icon = icon, round = true})
  end
  round("<btn>chatting", 0, 0, "blue", "💬")
  round("<btn>stop", 0, 0, "gold", "🚪")
  round("<btn>emoticon", 1, 0, "purple", "😀")
  round("<btn>blackhole", 0, 1, "cyan", "🌀")
  ui:button("<btn>exit", places.beyond(100, 4, 96, 42), {color = "red", text = "hudExit"})
end

local arrows = file "GameSelectUser"

for slot = 0, 3 do
  local places = placesOf(slot)
  spr:layout("hud_" .. slot + 1, {bound = PANEL}, function(ui)
    local halo = draw.box(PLATE:inset(-4), {stroke = "#fff3a8", width = 7, radius = 21}):glowing("gold")
    ui:add("<scene>hudTurnColor", halo:animated(motion.blink(0.55, 1100)), {loop = false})
    ui:add("<scene>base", plateArt:named("nameBack"):at(PANEL))
    ui:hotspot("<_btn>back", PANEL)
    ui:script("<_btnEnd>")
    addCard(ui, places)
    addFigures(ui, places)
    addMarks(ui, places)
    if slot == 0 then addOwnControls(ui, places) end
    ui:layer("<layer>emotiLayer", places.beyond(56, slot == 0 and 58 or 10, 2, 2))
  end)

  local arrow = draw.polygon({-9, 22, 9, 22, 9, 2, 22, 2, 0, -22, -22, 2, -9, 2},
    {fill = draw.vertical("#ffe680", "orange"), stroke = "white", width = 3, shadow = 1.5})
    :rotated(places.low and 0 or 180):at(places.beyond(120, 6, 44, 44))
  arrows:animation("point" .. slot, {index = slot}, arrow:animated(motion.bob(places.low and 12 or -12, 600)))
  arrows:animation("leave" .. slot, {index = slot + 4}, arrow:animated(motion.vanish()))
end
