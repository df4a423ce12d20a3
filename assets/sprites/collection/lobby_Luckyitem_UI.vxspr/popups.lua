-- The popups about one lucky item, the bag's extension, and the book.
require "kit"

local spr = file "lobby_Luckyitem_UI"

local STAT = style.heading {size = 18, color = "blue", align = "l"}

-- The item on the left; gives the room beside it, and that of the buttons.
local function itemPopup(ui, body)
  local upper, buttons = body:rows({"*", 54}, 12)
  local picture, facts = upper:columns({140, "*"}, 14)
  ui:add({look.well(picture), look.rays(66, "gold"):animated(motion.spin(12000)):at(picture)})
  ui:layer("<layer>Luckitem", picture:place("c", 100, 100))
  return facts, buttons
end

for _, kind in ipairs({{"iteminfo_pop", "luckyPutOn", "green"}, {"itemcancel_pop", "luckyTakeOff", "blue"}}) do
  spr:popup(kind[1], {w = 520, h = 310, title = "luckyInfo", close = "<btn>close", color = "purple"}, function(ui, body)
    local facts, buttons = itemPopup(ui, body)
    local name, stat, range, text = facts:rows({34, 28, 22, "*"}, 2)
    local sell, ok = buttons:columns({140, "*"}, 14)
    ui:text("<text>itemname", name, style.heading {size = 24, align = "l"})
    ui:text("<text>itemstat", stat, STAT)
    ui:text("<text>itemlv", range, style.note {size = 14, align = "l"})
    ui:text("<text>iteminfo", text, style.body {align = "l"})
    ui:button("<btn>sell", sell, {color = "red", text = "s2606"})
    ui:button("<btn>ok", ok, {color = kind[3], text = kind[2]})
  end)
end

spr:popup("itemsell_pop", {w = 470, h = 290, title = "s2604", titleName = "<text>title", color = "red"}, function(ui, body)
  local facts, buttons = itemPopup(ui, body)
  local question, price = facts:rows({"*", 48}, 8)
  local caption, amount = price:inset(14, 6):columns(2)
  local cancel, ok = buttons:columns(2, 14)
  ui:text("<text>itemsell", question, style.heading)
  ui:add("<scene>price", look.well(price))
  ui:text("<_text>cost", caption, "s2608", style.key)
  ui:amount("<text>costnum", amount, "gold")
  ui:button("<btn>cancel", cancel, {color = "blue", text = "s2607", textName = "<_text>cancel"})
  ui:button("<btn>ok", ok, {color = "red", text = "s2606", textName = "<_text>ok"})
end)

spr:popup("invenextend_pop", {w = 420, h = 310, title = "luckyExtendTitle", close = "<btn>close"}, function(ui, body)
  local picture, text, bar = body:rows({"*", 58, 54}, 8)
  local button = bar:place("c", 260)
  ui:add(draw.emoji("🎒", 78):at(picture))
  ui:text("<text>info", text, style.body {size = 19})
  ui:priceButton("<btn>ok", button,
    {text = "s2914", textName = "<_text>layer", icon = "diamond", price = "<_text>cost", sample = "00"})
end)

for _, name in ipairs({"ItemGet_pop", "ItemGet_pop_full"}) do
  spr:popup(name, {w = 540, h = 310, title = "luckyPrize", close = "<btn>close", color = "orange"}, function(ui, body)
    local facts, buttons = itemPopup(ui, body)
    local title, stat, text = facts:inset(0, 12):rows({"*", 32, "*"}, 2)
    ui:text("<text>itemname", title, style.heading {size = 24, align = "l"})
    ui:text("<text>itemfuntion", stat, STAT)
    ui:text("<text>iteminfo", text, style.body {align = "l", color = "muted"})
    if name == "ItemGet_pop_full" then return ui:button("<btn>ok", buttons:place("c", 200), {color = "green", text = "s3103"}) end

    local ok, again = buttons:columns({140, "*"}, 14)
    ui:button("<btn>ok", ok, {color = "blue", text = "s3103"})
    local currency = ui:priceButton("<btn>gacha", again,
      {text = "luckyAgain", icon = "gold", iconName = "<_scene>coin", price = "<_text>price", sample = "0,000"})
    ui:add("<_scene>dia", look.icon("diamond", currency))
  end)
end

local ROW = rect(0, 0, 620, 92)
spr:popup("itembook_pop", {w = 680, h = 410, title = "luckyBook@title", close = "<btn>close"}, function(ui, body, frame)
  ui:text("<text>itemnum", frame:place("tl", 100, 40, 26, 8), style.light {size = 20, align = "l"})
  local note, list = body:inset(0, -8, 0, 0):rows({22, "*"}, 2)
  ui:text(note, "luckyBookNote", style.note {size = 15})
  ui:layer("<layer>itembookslot", list:place("c", ROW.w + 10))
end)

spr:layout("itembook_slot", {bound = ROW}, function(ui)
  local picture, facts, side = ROW:inset(10):columns({72, "*", 150}, 12)
  local header, text = facts:rows({34, "*"})
  local name, stat = header:columns({140, "*"})
  ui:add(look.row(ROW:inset(1, 3)))
  ui:layer("<layer>Luckitem", picture)
  ui:text("<text>itemname", name, style.heading {align = "l"})
  ui:text("<text>itemstat", stat, STAT {size = 16})
  ui:text("<text>iteminfo", text, style.body {size = 14, align = "l"})
  ui:text("<text>condition", side:place("b", nil, 40), style.note)
  ui:add("<scene>income", look.badge(side:place("t", 92, 26, 0, 2), "green", "s3424"))
end)
