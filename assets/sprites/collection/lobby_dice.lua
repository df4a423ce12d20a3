-- The dice screen: the panel of one dice, the tiles of the list, and the throw preview.
require "kit"
local inventory = require "kit.collection.inventory"

local spr = file "lobby_dice"

local STAGE = inventory.stage
local PICTURE, GAUGES, SIDE = STAGE:inset(14, 12):columns({164, "*", 196}, 16)
local NOTES, HINT, ACTION = SIDE:rows({"*", 34, 66}, 2)
local CAPTION, PRICE = ACTION:inset(10, 5, 10, 9):rows(2)
local CURRENCY, AMOUNT = PRICE:inset(52, 0, 0, 0):columns({24, "*"}, 4)

spr:scene("icon_coin", look.icon("gold", 22))
spr:scene("icon_gem", look.icon("diamond", 22))

local function portrait(ui)
  local name, icon, level, gauge = PICTURE:rows({30, "*", 22, 12}, 4)
  ui:add({draw.box(icon, {fill = draw.radial("white", "#bfe9ff"), radius = 18}),
    look.rays(68, "white"):animated(motion.spin(14000)):at(icon)})
  ui:text("<text>name", name, style.heading)
  ui:layer("<layer>ItemIcon", icon:place("c", 100, 100, 0, 8))
  ui:add("<scene>equip", look.badge(icon:place("b", 100, 24, 0, 4), "green", "diceEquipped"))
  ui:add("<scene>select", look.badge(icon:place("b", 100, 24, 0, 4), "orange", "s3427"))
  ui:add("<scene>new", look.badge(icon:place("tl", 50, 22, 4, 4), "red", "markNew"))
  ui:text("<text>dicelevel", level, style.heading {size = 16})
  ui:add("<_scene>groove", look.groove(gauge))
  ui:layer("<layer>dicelevel", gauge)
end

local function abilities(ui)
  local heading, list = GAUGES:rows({30, "*"})
  local title, key = heading:columns({96, "*"})
  ui:text(title, "diceAbilities", style.heading {align = "l"})
  ui:text(key, "diceNowAndTop", style.note {align = "r"})
  -- The bar of an ability's maximum serves as its groove, so an unused row stays blank.
  for i, row in ipairs({list:rows(6, 3)}) do
    local texts, gauge = row:rows({"*", 10})
    local label, numbers = texts:columns({"*", 70})
    ui:text("<text>status_" .. i, label, style.body {size = 14, align = "l"})
    ui:text("<text>gageNum_" .. i, numbers, style.body {size = 14, align = "r"})
    ui:layer("<layer>gauge_" .. i, gauge)
  end
end

local function actions(ui)
  local caption, price = style.caption {size = 18}, style.caption {size = 19, align = "l", color = "#fff3a8"}
  ui:button("<btn>upgrade", ACTION, {color = "green"})
  ui:text("<_text>level", CAPTION, caption)
  ui:text("<_text>cost1", AMOUNT, price)
  ui:text("<_text>top", ACTION, "diceTopLevel", style.caption)
  ui:button("<btn>buy", ACTION, {color = "green"})
  ui:text("<_text>buy", CAPTION, "diceBuy", caption)
  ui:text("<_text>cost", AMOUNT, price)
  ui:add("<scene>icon", "icon_coin", {at = CURRENCY})

  local before, gem, now = PRICE:inset(28, 0, 0, 0):columns({44, 24, "*"}, 4)
  ui:button("<btn>buy_sale", ACTION, {color = "green"})
  ui:text("<_text>buy_sale", CAPTION, "diceBuy", caption)
  ui:add("<_scene>sale_icon", "icon_gem", {at = gem})
  ui:text("<_text>sale_cost1", before, style.body {size = 18})
  ui:add("<_scene>sale_line", draw.line({before.cx - 17, before.cy, before.cx + 17, before.cy}, "ink", 1))
  ui:text("<_text>sale_cost2", now, price)
end

spr:layout("EquipDice", {bound = STAGE, origin = {20, 183}}, function(ui)
  local _, _, preview, help = inventory.diceButtons()
  local level, price = HINT:rows(2)
  ui:add({look.panel(STAGE), look.well(NOTES)})
  portrait(ui)
  abilities(ui)
  ui:layer("<layer>diceinfo", NOTES:inset(8, 4, 2, 4))
  ui:text("<text>levelinfo1", level, style.note)
  ui:text("<text>levelinfo2", price, style.note)
  actions(ui)
  ui:button("<btn>preview", preview, {color = "purple", icon = "✨", text = "dicePreview"})
  ui:button("<btn>info", help, {color = "blue", icon = "💡", text = "diceHelp"})
end)

local ENTRY = rect(0, 0, NOTES.w - 14, 44)
spr:layout("diceInfo", {bound = ENTRY}, function(ui) ui:text("<text>diceinfo", ENTRY, style.body {size = 14, align = "l"}) end)

local TILE = rect(0, 0, 136, 124)
local NAME, ICON, FOOT = TILE:inset(8, 6):rows({22, "*", 26}, 2)
local BUY, COIN, COST = FOOT:inset(16, 0, 4, 0):columns({30, 22, "*"}, 3)
local GOLD_LOCK = ICON:place("bl", 22, 22, 0, 2)
local PADLOCK = GOLD_LOCK:place("br", 17, 17, -7, -2)
local SALE = ICON:place("tr", 46, 22, -4)
local small = style.light {size = 15}
local cost = small {align = "l"}

spr:layout("diceList", {bound = TILE}, function(ui)
  local function footer(tint) return draw.box(FOOT, {fill = tint, radius = 13}) end
  ui:button("<btn>normal", TILE, {art = look.tile(TILE), pressed = look.tile(TILE, "selected")})
  ui:button("<btn>keep", TILE, {art = look.tile(TILE), pressed = look.tile(TILE, "selected")})
  ui:button("<btn>equip", TILE, {art = look.tile(TILE, "mine"), pressed = look.tile(TILE, "selected")})
  ui:add("<scene>select", draw.box(TILE:inset(1), {fill = "clear", stroke = "gold", width = 5, radius = 14}))
  ui:text("<text>name", NAME, style.heading {size = 16})
  ui:layer("<layer>ItemIcon", ICON:place("c", 60, 60))
  ui:add("<scene>keep", footer("blue"))
  ui:text("<_text>keep", FOOT, "diceOwned", small)
  ui:add("<scene>equipDice", footer("green"))
  ui:text("<_text>equipDice", FOOT, "diceEquipped", small)
  ui:add("<scene>contentarea2", footer("navy"))
  ui:text("<text>buy", BUY, "diceBuy@small", small {size = 13})
  ui:add("<scene>icon", "icon_gem", {at = COIN})
  ui:text("<text>price", COST, cost)
  -- Only the price in gold is locked.
  ui:add("<scene>slotlock", {look.icon("gold", GOLD_LOCK), draw.ellipse(PADLOCK, "navy"),
    look.icon("lock", PADLOCK:inset(2))})
  ui:add("<scene>sale", draw.box(SALE, {fill = "red", radius = 11}))
  ui:text("<text>slotlock", SALE, small {size = 13})
  ui:add("<scene>new", look.badge(ICON:place("tl", 42, 20, -5), "red", "markNew"))
end)

spr:layout("dicebuy", {bound = TILE}, function(ui)
  local coin, amount = FOOT:inset(20, 0, 4, 0):columns({22, "*"}, 4)
  ui:add("<scene>icon2", "icon_coin", {at = coin})
  ui:text("<_text>price", amount, cost)
  ui:add("<scene>icon", "icon_gem", {at = COIN})
  ui:text("<_text>buy", BUY, "diceBuy@small", small {size = 13})
  ui:text("<_text>price2", COST, cost)
  ui:add("<scene>sale", draw.box(SALE, {fill = "red", radius = 11}))
  ui:text("<_text>sale_price", SALE, small {size = 13})
end)

spr:tooltip("alert", GAUGES:place("b", nil, 44), {tail = "l", style = {size = 16}})

spr:popup("preview_pop", {w = 540, h = 390, title = true, titleName = "<text>name", close = "<btn>close"}, function(ui, body)
  ui:add(draw.box(body, {fill = draw.radial("#4fd08a", "#178a52"), stroke = "#b9772e", width = 6, radius = 18}))
  ui:layer("<layer>diceef", body:inset(6))
end)
