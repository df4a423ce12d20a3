-- The shop's category buttons and item cards.
require "kit"
local goodsArt = require "kit.goods"
local spr = file "lobby_shop"

for _, icon in ipairs {{"cash", "💳"}, {"COIN_SMALL", "diamond"}, {"MONEY", "gold"}, {"HEART", "clover"}} do
  spr:scene(icon[1], look.icon(icon[2], 24))
end

-- Categories.
local slot = rect(0, 0, 360, 158)
local banner = slot:moved(8, 0)
local CATEGORIES = {
  {"Category_dia", "Diamonds", "Rare packs and dice", "#2f9bff", goodsArt.heap("diamond", 5)},
  {"Category_gold", "Gold", "Tickets and upgrades", "#ff9d1f", goodsArt.heap("gold", 6)},
  {"Category_clover", "Clovers", "One for each game", "#22b957", goodsArt.heap("clover", 3)},
  {"Category_card", "Cards", "New characters", "#a66bff", draw.group {
    goodsArt.card("green", "🐼"):rotated(16):at(-22, -2), goodsArt.card("pink", "🐰"):rotated(-16):at(22, -2),
    goodsArt.card("orange", "🦊")}, scale = 1.05},
}
for _, category in ipairs(CATEGORIES) do
  local tint, face = category[4], banner:inset(0, 4):centered()
  local picture, words = face:inset(10, 22):columns({150, "*"})
  local title, line = words:rows({"3*", "2*"})
  spr:scene(category[1], {
    draw.box(face, {fill = draw.vertical(color.lighten(tint, 0.35), tint), stroke = "white", width = 4, radius = 24}),
    draw.glow(70, color.alpha("white", 0.8)):at(picture), category[5]:scaled(category.scale or 1.25):at(picture),
    draw.label(category[2], title, style.on(tint, 36)), draw.label(category[3], line:inset(4, 0, 4, 18), style.on(tint, 17)),
  })
end

spr:layout("Category", {bound = slot}, function(ui)
  ui:button("<btn>category", banner, {scene = "Category_dia"})
  ui:text("<text>info", banner:place("b", 340, 22, 0, 10), "shopGuestInfo", style.light {size = 13})
end)

-- Item cards.
local function cardFace(box, tint, shade)
  return draw.box(box, {fill = draw.vertical(color.darken("paper", shade), color.lighten(tint, 0.75 - shade)),
    stroke = "white", width = 3, radius = 18})
end

local function front(name, width, tint, fill)
  local card = rect(0, 0, width, 150)
  local title, middle, price = card:inset(10, 8):rows({26, "*", 36}, 2)
  spr:layout(name, {bound = card}, function(ui)
    local function art(state)
      return {cardFace(card, tint, state and 0.1 or 0), look.button(price, "green", state)}
    end
    ui:button("<btn>slotShop", card, {art = art(), pressed = art("pressed")})
    ui:text("<text>itemName", title, style.heading {size = width > 200 and 19 or 17})
    local tag = price:place("c", 120, nil, 0, 1)
    ui:add("<scene>icon", "MONEY", {at = tag:place("l", 28)})
    ui:text("<text>itemPrice", tag:inset(30, 0, 0, 0), style.on("green", 19))
    fill(ui, middle, card)
    ui:button("<btn>giftBtn", price:place("r", 40, 40), {color = "purple", icon = "gift"})
    local corner = middle:place("tl", 44, 22, -4, 0)
    ui:add("<scene>badge_hot", look.badge(corner:centered(), "red", "HOT"):animated(motion.pulse(1.1, 900)), {at = corner})
    ui:add("<scene>_new", look.badge(corner:centered(), "purple", "NEW"):animated(motion.pulse(1.1, 900)),
      {at = corner:moved(0, -24)})
  end)
  return card
end

local function currencyCard(name, width, tint, backButton)
  local card = front(name .. "_1", width, tint, function(ui, middle, card)
    ui:layer("<layer>ItemIcon", middle:place("c", 90, 64))
    local bonus = middle:place("tr", 64, 24, -2, 2)
    ui:add("<scene>badge", look.badge(bonus, "orange"))
    ui:text("<text>badgeInfor", bonus, style.on("orange", 14))
    ui:button("<btn>inforBtn", card:place("tr", 32, 32, 4, 4), {color = "blue", label = "i", round = true})
  end)
  spr:layout(name, {bound = card}, function(ui)
    local title, text = card:inset(14):rows({28, "*"})
    ui:button(backButton, card, {art = cardFace(card, tint, 0)})
    ui:text("<text>itemName", title, style.heading)
    ui:text("<text>itemDesc", text, style.body)
  end)
end

currencyCard("slotShopG", 234, "blue", "<btn>slotShopBack_G")
currencyCard("slotShopB", 358, "green", "<btn>slotShopBack_B")

front("slotShop_cardpack", 196, "purple", function(ui, middle)
  local icon, text = middle:inset(0, 2):columns({"*", 76}, 2)
  ui:layer("<layer>ItemIcon", icon:inset(24, 0, 0, 0))
  ui:text("<text>itemDesc", text, style.note {color = "ink"})
end)

local eventLine = rect(6, 50, 72, 36)
spr:layout("event_info", {bound = eventLine}, function(ui)
  ui:add(draw.box(eventLine, {fill = "pink", stroke = "white", width = 2, radius = 10}))
  ui:text("<text>event", eventLine, style.on("pink", 13))
end)
