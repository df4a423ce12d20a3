-- The catalogue's consumables: currencies, card packs, tickets, boosters and gift boxes.
-- Those with a `category` are sold in the shop, in this order. `icon` is a scene of Store_Goods. `wordsOf` is the id of
-- the item whose name and text they share; `unit` is the text that makes a name of an amount.
local goods = {}

local function add(item) table.insert(goods, item) end

local function currencyShelf(shelf, offers)
  for size, offer in ipairs(offers) do
    add { id = shelf.firstId + size - 1, type = shelf.type, category = shelf.category, currency = shelf.currency,
      amount = offer[1], price = offer[2], label = offer[3], unit = shelf.unit, textId = shelf.text,
      icon = shelf.icon .. size, emoji = shelf.emoji, size = size }
  end
end

-- The price of diamonds is the id of a price tier, shown as its label.
currencyShelf({ firstId = 10001, type = "coins", category = 0, currency = "realMoney", unit = "s2055", icon = "Ruby_",
  emoji = "💎", text = "aboutDiamonds" },
  { { 20, 1, "$1.99" }, { 55, 2, "$4.99" }, { 120, 3, "$9.99" }, { 260, 4, "$19.99" }, { 700, 5, "$49.99" },
    { 1500, 6, "$99.99" } })
currencyShelf({ firstId = 20001, type = "money", category = 1, currency = "coins", unit = "s2030", icon = "Coin_",
  emoji = "🪙", text = "aboutGold" },
  { { 5000, 10 }, { 16000, 30 }, { 28000, 50 }, { 60000, 100 }, { 190000, 300 }, { 340000, 500 } })
currencyShelf({ firstId = 30001, type = "clovers", category = 2, currency = "coins", unit = "s2054", icon = "Clover_",
  emoji = "🍀", text = "aboutClovers" },
  { { 5, 5 }, { 12, 10 }, { 26, 20 }, { 70, 50 } })

local packLooks = {
  normal = { currency = "money", colour = "#3d8bff" },
  rare = { currency = "coins", colour = "#a66bff" },
  lucky = { currency = "coins", colour = "#22b957" },
  gift = { currency = "coins", colour = "#ff8fc8" },
}

local function pack(id, kind, cards, price)
  local look = packLooks[kind]
  add { id = id, type = "pack", packKind = kind, amount = cards, price = price, category = price and 3,
    currency = look.currency, colour = look.colour,
    icon = ("Pack_%s_%d"):format(kind, cards), emoji = "🃏" }
end

pack(50001, "normal", 1, 1500)
pack(50002, "normal", 5, 7000)
pack(50003, "normal", 10, 13000)
pack(50004, "normal", 20, 25000)
pack(50005, "normal", 30, 36000)
pack(50011, "rare", 1, 20)
pack(50012, "rare", 3, 55)
pack(50013, "rare", 5, 90)
pack(50015, "rare", 10, 170)
pack(50021, "lucky", 1, 80)
pack(50014, "gift", 1)
pack(50024, "lucky", 1)

local boosters = {
  { type = "oddEven", icon = "Item_OddEven", emoji = "🎯", price = 300, amount = 3, ids = { 70014, 70017, 70007, 70011 } },
  { type = "withdrawBooster", icon = "Item_Cash", emoji = "💵", price = 200, amount = 1, ids = { 70013, 70016, 70002, 70010 } },
  { type = "diceBooster", icon = "Item_Double", emoji = "🎲", price = 100, amount = 1, ids = { 70012, 70015, 70001, 70018 } },
}
for _, booster in ipairs(boosters) do
  for stake, priceFactor in ipairs { 1, 2, 4, 0.5 } do
    add { id = booster.ids[stake], wordsOf = booster.ids[1], type = booster.type, icon = booster.icon,
      emoji = booster.emoji, amount = booster.amount, currency = "money", price = booster.price * priceFactor }
  end
end

local function single(id, type, icon, emoji, currency, price)
  add { id = id, type = type, icon = icon, emoji = emoji, currency = currency, price = price }
  return goods[#goods]
end

single(70003, "magicCard", "Item_Magic", "🪄", "money", 500)
single(70004, "magicCard", "Item_Magic", "🪄", "money", 300)
single(70005, "businessTicket", "Ticket_Business", "🎫", "money", 1000)
single(70006, "firstClassTicket", "Ticket_First", "🎟", "money", 3000)
single(70008, "friendTicket", "Ticket_Friend", "🤝", "coins", 2)
single(70009, "nickname", "Item_Name", "📝", "coins", 30)

for step, price in ipairs { 10, 10, 15, 20, 25, 30 } do
  local bag = single(80000 + step, "luckyCapacity", "Item_Bag", "🎒", "coins", price)
  bag.amount, bag.wordsOf = 5, 80001
end

local function giftBox(id, box, icon, price)
  local gift = single(id, "giftBox", icon, "🎁", "coins", price)
  gift.box, gift.wordsOf = box, 90001 + box
end

giftBox(90001, 0, "Gift_Normal", 0)
giftBox(90002, 1, "Gift_Special", 0)
giftBox(90003, 0, "Gift_Normal", 10)
giftBox(90004, 1, "Gift_Special", 30)

return goods
