-- The shop's category buttons and item cards.
require "kit"
local goodsArt = require "kit.social.goods"
local spr = file "lobby_shop"

for _, icon in ipairs {{"cash", "💳"}, {"COIN_SMALL", "diamond"}, {"MONEY", "gold"}, {"HEART", "clover"}} do
  spr:scene(icon[1], look.icon(icon[2], 24))
end

-- Categories.
local slot = rect(0, 0, 356, 154)
local banner = slot:moved(10, 7)
local CATEGORIES = {
  {"Category_dia", "s2274", "shopDiamondsAbout", "#2f9bff", goodsArt.heap("diamond", 5)},
  {"Category_gold", "s2275", "shopGoldAbout", "#ff9d1f", goodsArt.heap("gold", 6)},
  {"Category_clover", "s2286", "shopCloversAbout", "#22b957", goodsArt.heap("clover", 3)},
  {"Category_card", "shopCards", "shopCardsAbout", "#a66bff", draw.group {
    goodsArt.card("green", "🐼"):rotated(16):at(-22, -2), goodsArt.card("pink", "🐰"):rotated(-16):at(22, -2),
    goodsArt.card("orange", "🦊")}, scale = 1.05},
}
for _, category in ipairs(CATEGORIES) do
  local tint, face = category[4], banner:inset(0, 4):centered()
  local picture, words = face:inset(10, 22, 20, 22):columns({144, "*"})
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

-- The shelf spaces its cards by their bounds. They are drawn above those, to keep clear of the buttons under the shelf.
local CARD_HEIGHT, LIFT = 146, 10

local function front(name, width, tint, sample, fill)
  local bound = rect(0, 0, width, CARD_HEIGHT)
  local card = bound:moved(0, LIFT)
  local title, middle, price = card:inset(10, 10, 10, 8):rows({24, "*", 36}, 2)
  spr:layout(name, {bound = bound}, function(ui)
    local function art(state)
      return {cardFace(card, tint, state and 0.1 or 0), look.button(price, "green", state)}
    end
    ui:button("<btn>slotShop", card, {art = art(), pressed = art("pressed")})
    ui:text("<text>itemName", title, style.heading {size = 19})
    ui:price(price, {iconName = "<scene>icon", iconScene = "MONEY", price = "<text>itemPrice", sample = sample, size = 19})
    fill(ui, middle, card)
    ui:button("<btn>giftBtn", middle:place("r", 44, 44), {color = "purple", icon = "gift"})
    for i, mark in ipairs {{"<scene>badge_hot", "red", "markHot"}, {"<scene>_new", "purple", "markNew"}} do
      local place = card:place("tl", 46, 22, 50 * i - 40, -10)
      ui:add(mark[1], look.badge(place:centered(), mark[2], mark[3]):animated(motion.pulse(1.1, 900)), {at = place})
    end
  end)
  return card, bound
end

local function currencyCard(name, width, tint, sample, backButton)
  local card, bound = front(name .. "_1", width, tint, sample, function(ui, middle, card)
    ui:layer("<layer>ItemIcon", middle:place("c", 72, 60))
    local bonus = card:place("tr", 72, 22, 10, -10)
    ui:add("<scene>badge", look.badge(bonus, "orange"))
    ui:text("<text>badgeInfor", bonus, style.on("orange", 14))
    ui:button("<btn>inforBtn", card:place("tr", 28, 28, 8, 13), {color = "blue", label = "i", round = true})
  end)
  spr:layout(name, {bound = bound}, function(ui)
    local title, text = card:inset(14, 10):rows({24, "*"})
    ui:button(backButton, card, {art = cardFace(card, tint, 0)})
    ui:text("<text>itemName", title, style.heading {size = 19})
    ui:text("<text>itemDesc", text, style.body)
  end)
end

currencyCard("slotShopG", 234, "blue", "000", "<btn>slotShopBack_G")
currencyCard("slotShopB", 358, "green", "00", "<btn>slotShopBack_B")

front("slotShop_cardpack", 235, "purple", "0000", function(ui, middle)
  local icon, text = middle:inset(10, 2):columns({"*", 90}, 2)
  ui:layer("<layer>ItemIcon", icon)
  ui:text("<text>itemDesc", text, style.body {size = 15})
end)

-- In the space of a card's button.
local eventLine = rect(9, 54, 66, 44)
spr:layout("event_info", {bound = eventLine}, function(ui)
  ui:add(draw.box(eventLine, {fill = "pink", radius = 10}))
  ui:text("<text>event", eventLine:inset(5, 3), style.on("pink", 13))
end)
