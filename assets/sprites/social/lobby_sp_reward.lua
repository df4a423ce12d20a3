-- Gift boxes: the offer, the pick among three, and the prize.
require "kit"
local goodsArt = require "kit.social.goods"
local spr = file "lobby_sp_reward"

local LOOKS = {Normal = {"blue", "🍀"}, Daebak = {"pink", "⭐"}}
local WAY_LINES, WAY_LINE_HEIGHT = 8, 20

local ticketArt = goodsArt.ticket("giftTicket")

local function ticketButton(ui, name, place, count)
  ui:button(name, place, {color = "green", icon = ticketArt, label = count, style = {size = 22, color = "#fff3a8"}})
end

local function boxOffer(ui, place, boxLook, title)
  local picture, name, buttons = place:inset(10):rows({"*", 24, 48}, 4)
  ui:add({
    look.tile(place, boxLook == LOOKS.Daebak and "selected" or nil),
    goodsArt.box(boxLook[1], boxLook[2]):scaled(0.95):at(picture):animated(motion.sway(4, 1800)),
  })
  ui:text("<text>" .. title, name, title, style.body {size = 17})
  return buttons
end

spr:popup("gift_1", {w = 720, h = 436, title = "giftBoxesTitle", close = "<btn>close", color = "pink"}, function(ui, body)
  local left, right = body:columns({"*", 256}, 16)
  local meter, guide = left:rows({96, "*"}, 10)
  local heading, ways = guide:inset(14, 8):rows({34, "*"}, 8)
  local star, headline = heading:columns({34, "*"}, 4)
  local caption, bar = meter:inset(14, 12):rows({40, "*"}, 6)
  local hint, ticket, tickets = caption:columns({"*", 52, 34}, 4)
  local window = ways:place("c", ways.w, WAY_LINES * WAY_LINE_HEIGHT)
  bar = bar:place("c", nil, 22)
  ui:add({look.tile(meter), look.groove(bar), ticketArt:fit(ticket)})
  ui:add({look.tile(guide), look.icon("star", star:inset(3)), look.divider(heading:place("b", nil, 2, 0, -4))})
  ui:text("<text>hint", hint, "giftBoxesHint", style.body {align = "l"})
  ui:text("<text>gift", tickets, style.heading {size = 24})
  ui:layer("<layer>gauge", bar)
  ui:text("<text>giftpoint", bar, style.body {size = 15})
  ui:text("<text>waysHeading", headline, "giftBoxesWays", style.heading {align = "l"})
  ui:layer("<layer>way", window)
  ui:text("<text>way", window, style.body {align = "l"})
  ui:text("<text>way_2", window, style.body {align = "l", color = "red"})

  local normal, special = right:rows(2, 10)
  ticketButton(ui, "<btn>normal", boxOffer(ui, normal, LOOKS.Normal, "giftBoxesNormal"), "1")
  local forTickets, forCoins = boxOffer(ui, special, LOOKS.Daebak, "giftBoxesSpecial"):columns(2, 8)
  ticketButton(ui, "<btn>special", forTickets, "5")
  ui:priceButton("<btn>speial_dia", forCoins, {color = "purple", icon = "diamond", price = "<_text>price", sample = "00"})
end)

-- The animations of a box are drawn in the space of its layer, which is as large as the icon of a prize.
local slot = rect(0, 0, 72, 72)
local pedestal = around(slot.cx, slot.cy - 18, 184, 210)

spr:popup("gift_2", {w = 720, h = 436, title = "giftBoxesPick", color = "pink"}, function(ui, body)
  local boxes, hint = body:rows({"*", 28}, 6)
  for box, column in ipairs({boxes:columns(3, 12)}) do
    local place = column:place("c", pedestal.w, pedestal.h)
    ui:add(look.tile(place))
    ui:layer("<layer>gift_" .. box, slot:moved(place.x - pedestal.x, place.y - pedestal.y))
    ui:text("<text>gift_" .. box, place:place("b", place.w - 16, 46, 0, 12), style.body {size = 17})
    ui:hotspot("<btn>?_" .. box, place)
  end
  ui:text("<text>pickHint", hint, "giftBoxesPickHint", style.body {color = "muted"})
end)

for _, lookName in ipairs({"Normal", "Daebak"}) do
  local body, lid = goodsArt.boxParts(LOOKS[lookName][1], LOOKS[lookName][2])
  local function burstOpen(fx)
    fx:add({body:scaled(1.6)}, {at = slot, motion = motion.fadeOut(220)})
    fx:add({lid:scaled(1.6)}, {at = slot, motion = motion.keys {{0, y = 0}, {350, x = 24, y = 60, rotation = -30, opacity = 0, ease = "out"}}})
  end
  for box = 1, 3 do
    local name = lookName .. "_" .. box
    spr:animation("Close_" .. name, draw.group({body, lid}):scaled(1.6):at(slot):animated(motion.sway(5, 800 + 200 * box)))
    spr:animation("Open_" .. name, function(fx)
      fx:add(draw.box(slot:inset(-12), {fill = color.alpha("white", 0.45), radius = 16}))
      burstOpen(fx)
    end)
    spr:animation("Open_" .. name .. "_Me", {time = 2400}, function(fx)
      fx:add(look.tile(pedestal, "selected"))
      fx:add(effect.shine(84, "gold"), {at = slot, motion = motion.pop(250)})
      fx:add(look.badge(pedestal:place("t", 80, 24, 0, -10), "green", "giftYours"))
      burstOpen(fx)
      fx:add(effect.burst {count = 14, radius = 100, time = 700, color = "gold"}, {at = slot})
    end)
  end
end

spr:popup("gift_3", {w = 460, h = 400, title = "giftBoxesWon", color = "pink"}, function(ui, body)
  local stage, name, note, buttons = body:rows({"*", 34, 22, 54}, 6)
  local again, ok = buttons:columns(2, 14)
  ui:layer("<layer>eft_rotate", rect(stage.cx, stage.cy, 1, 1))
  ui:add("<scene>plate", draw.circle(50, {fill = "white", stroke = "gold", width = 4}):at(stage))
  for _, layer in ipairs({"gift_1", "gift_2", "gift_2_coin"}) do ui:layer("<layer>" .. layer, stage:place("c", 68, 68)) end
  ui:text("<text> gift", name, style.heading {size = 24})
  ui:text("<text>delivery", note, "giftBoxesDelivery", style.note {size = 15})

  ui:priceButton("<btn>dia", again,
    {color = "purple", text = "giftBoxesAgain", icon = "diamond", price = "<_text>Btn_dia", sample = "00"})
  ui:button("<btn>ok", ok, {color = "green", text = "giftBoxesDone"})
end)

spr:animation("gift_3_effect", effect.shine(104, "gold"))
