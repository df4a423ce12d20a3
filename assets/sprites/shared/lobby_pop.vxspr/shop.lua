-- The purchase dialogue, the stake tickets and the attendance board's explanation.
require "kit"
local goodsArt = require "kit.social.goods"
local spr = file "lobby_pop"

local PICTURES = {
  {"itemicon_coin", goodsArt.heap("diamond", 3)}, {"itemicon_money", goodsArt.heap("gold", 3)},
  {"itemicon_social", goodsArt.heap("clover", 3)},
  {"icon_ticket1", goodsArt.ticket("businessTicket")}, {"icon_ticket2", goodsArt.ticket("firstClassTicket")},
}
for _, picture in ipairs(PICTURES) do spr:scene(picture[1], {picture[2]:scaled(1.15):animated(motion.bob(3, 1600))}) end

local sentence = style.body {size = 18}

--- A popup with a lit picture on the left, words on the right and buttons below.
local function dialogue(name, title, tint, fill)
  local frame = {w = 500, h = 290, title = title, titleName = "<text>popTitle", close = "<btn>closeBtn", color = tint}
  spr:popup(name, frame, function(ui, body)
    local about, buttons = body:rows({"*", 54}, 14)
    local picture, words = about:columns({140, "*"}, 14)
    ui:add({look.well(picture), draw.glow(62, color.alpha("gold", 0.6)):at(picture)})
    fill(ui, picture, words, buttons)
  end)
end

local function priceButton(ui, area, sample)
  ui:priceButton("<btn>okBtn", area,
    {iconName = "<_scene>icon_", iconScene = "icon_Money", price = "<text>popBtnText", sample = sample})
end

local function okButton(ui, buttons, text)
  ui:button("<btn>okBtn", buttons:place("c", 230), {color = "green", text = text or "boxOk"})
end

local function question(ui, picture, words)
  ui:layer("<layer>itemicon", picture:place("c", 100, 96))
  ui:text("<text>popInfor", words, sentence)
end

dialogue("shopBuy", "shopBuyTitle", "blue", function(ui, picture, words, buttons)
  question(ui, picture, words)
  priceButton(ui, buttons:place("c", 230), "000")
end)

dialogue("shopBuy2", "shopBuyTitle", "blue", function(ui, picture, words, buttons)
  local coins, money = buttons:columns(2, 14)
  question(ui, picture, words)
  ui:priceButton("<btn>okBtn2", coins, {color = "purple", icon = "diamond", price = "<text>popBtnText2", sample = "00"})
  priceButton(ui, money, "0,000")
end)

dialogue("shopGoStore", "shopShortTitle", "orange", function(ui, picture, words, buttons)
  ui:add("<scene>icon", "itemicon_money", {at = picture})
  ui:text("<text>popInfor", words, "shopShortText", sentence)
  okButton(ui, buttons, "shopGo")
end)

dialogue("shopSuccess", "shopThanksTitle", "green", function(ui, picture, words, buttons)
  local name, rest = words:inset(0, 26):rows(2)
  ui:add(effect.shine(62), {at = picture})
  ui:layer("<layer>itemicon", picture:place("c", 100, 96))
  ui:text("<text>popInfor_1", name, style.heading {size = 24})
  ui:text("<text>thanks", rest, "shopThanksText", sentence)
  okButton(ui, buttons)
end)

dialogue("shopErorr", "shopErrorTitle", "orange", function(ui, picture, words, buttons)
  ui:add(draw.face("🐱", 80, "sad"):at(picture))
  ui:text("<text>popInfor", words, "shopErrorText", sentence)
  okButton(ui, buttons)
end)

local function parcel(name, title, direction, caption)
  dialogue(name, title, "purple", function(ui, picture, words, buttons)
    local what, who = words:rows({"*", 62}, 4)
    local label, photo, person = who:inset(12, 6):columns({44, 50, "*"}, 8)
    ui:add({goodsArt.box("purple", "⭐"):scaled(1.1):at(picture), look.well(who)})
    ui:text("<text>popInfor_3", what, style.heading {size = 24})
    ui:text(label, direction, style.body {color = "muted"})
    ui:layer("<layer>userPhoto", photo)
    ui:text("<text>popInfor_2", person, style.body {size = 18, align = "l"})
    okButton(ui, buttons, caption)
  end)
end
parcel("shopGiftSuccess", "shopGiftSentTitle", "shopGiftTo")
parcel("shopGiftAccept", "shopMailTitle", "shopMailFrom", "shopMailAccept")

spr:popup("shopGiftFriend", {w = 660, h = 400, title = "shopGiftTitle", close = "<btn>closeBtn"}, function(ui, body)
  local list, side = body:columns({380, "*"}, 14)
  local icon, item, recipient, button = side:rows({"*", 30, 64, 54}, 10)
  local photo, name = recipient:inset(8):columns({48, "*"}, 8)
  ui:add({look.well(list), look.well(recipient)})
  ui:layer("<layer>list", list:inset(6))
  ui:layer("<layer>itemicon", icon:inset(10))
  ui:text("<text>popInfor_2", item, style.heading)
  ui:layer("<layer>userPhoto", photo)
  ui:text("<text>userName", name, style.body {align = "l"})
  priceButton(ui, button, "00")
end)

spr:popup("friendGift", {w = 784, h = 260, title = true, close = "<btn>closeBtn", color = "purple"}, function(ui, body)
  ui:add(look.well(body))
  ui:layer("<layer>list", body:inset(8, 0):place("c", nil, 166))
  ui:text("<text>empty", body, "shopNoGifts", sentence {color = "muted"})
end)

dialogue("freeCharge", "freeChargeTitle", "orange", function(ui, picture, words, buttons)
  ui:add("<scene>icon", "itemicon_money", {at = picture})
  ui:text("<text>popInfor", words, "freeChargeText", sentence)
  okButton(ui, buttons)
end)

dialogue("come_pop", "ticketFirstTitle", "blue", function(ui, picture, words, buttons)
  local need, perk = words:inset(0, 8):rows({"3*", "2*"})
  local later, buy = buttons:columns({"2*", "3*"}, 14)
  ui:add("<scene>icon", "icon_ticket2", {at = picture})
  ui:text("<text>popInfor_1", need, "ticketFirstNeed", style.heading)
  ui:text("<text>popInfor_2", perk, "ticketFirstPerk", style.body {size = 15, color = "muted"})
  ui:button("<btn>laterBtn", later, {color = "blue"})
  ui:text("<text>popBtnText2", later:moved(0, 2), "shopLater", style.caption)
  priceButton(ui, buy, "0,000")
end)

spr:popup("DailyEvent_i", {w = 500, h = 250, title = "attendTitle@shop", close = "<btn>closeBtn"}, function(ui, body)
  local picture, words = body:columns({110, "*"}, 12)
  ui:add(draw.emoji("📅", 80):at(picture))
  ui:text("<text>about", words, "attendInfo", style.body {size = 17, align = "l"})
end)
