-- The card of a player at the table, with and without the row of lucky items.
require "kit"
local popups = require "kit.game.popups"
local spr = file "pop_notice"

local ABILITIES = {"s1531", "s1852", "s1853", "s1854", "s1855", "s1856", "s1857", "s1859", "s1858", "s1863", "s2356"}

local function addAbilities(ui, area)
  ui:add(look.well(area))
  for i, row in ipairs({area:inset(10, 8):rows(#ABILITIES)}) do
    local name, gauge, card, dice = row:columns({134, "*", 26, 28}, 2)
    if i == 1 then ui:add("<scene>SclassBG", draw.box(row:inset(-5, 0), {fill = "#fff0b8", radius = 8})) end
    ui:add(look.groove(gauge:place("c", nil, 10)))
    ui:text("<text>gageInfoText_" .. i, name, ABILITIES[i] .. "@large", style.body {size = 14, align = "l"})
    ui:layer("<layer>gage_" .. i, gauge:place("c", nil, 10))
    ui:text("<text>gageNum_" .. i, card, style.body {size = 14, align = "r"})
    ui:text("<text>diceNum_" .. i, dice, style.body {size = 14, align = "r", color = "green"})
  end
end

local function addProfile(ui, area)
  local face, greeting, score, action = area:columns({62, "*", 130, 150}, 10)
  local caption, figure = score:inset(0, 6):rows({20, "*"})
  ui:add({look.well(face), look.field(greeting)})
  ui:layer("<layer>face", face:place("c", 58, 58))
  ui:text("<text>greeting_text", greeting:inset(12, 4), style.body {size = 15, align = "l"})
  ui:text(caption, "playerWeekScore", style.note)
  ui:text("<text>recordNumber", figure, style.heading {size = 22})
  ui:button("<btn>autoPlayer", action:inset(0, 5), {color = "orange", text = "autoPlayOn@button", style = {size = 18}})
  ui:button("<btn>friend+", action:inset(0, 5), {color = "green", text = "playerBookmark", style = {size = 18}})
end

local function playerInfo(name, withLuckyItems)
  local frame = {w = withLuckyItems and 720 or 640, h = 410, title = true, titleName = "<text>popName", close = "<btn>closeBtn"}
  popups.window(spr, name, frame, function(ui, body)
    local profile, below = body:rows({62, "*"}, 10)
    local card, abilities, items = below:columns(withLuckyItems and {180, "*", 156} or {180, "*"}, 10)
    addProfile(ui, profile)
    ui:layer("<layer>charCard", card:place("c", 176, 231))
    addAbilities(ui, abilities)
    if not items then return end
    ui:add(look.well(items))
    ui:text(items:place("t", nil, 24, 0, 16), "playerLuckyItems", style.heading {size = 17})
    for i, cell in ipairs(items:place("c", 142, 142, 0, -12):grid(2, 2, 6)) do ui:layer("<layer>Luckyitem" .. i, cell) end
  end)
end

playerInfo("popUserInfo", true)
playerInfo("popUserInfo_off", false)
