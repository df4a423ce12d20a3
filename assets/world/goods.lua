-- The catalogue's consumables: currencies, card packs, tickets, boosters and gift boxes.
-- Those with a `category` are sold in the shop, in this order. `icon` is a scene of Store_Goods.
local goods = {}

local function add(item) table.insert(goods, item) end

local grouped = require("world.amounts").grouped

local function currencyShelf(shelf, offers)
  for size, offer in ipairs(offers) do
    add { id = shelf.firstId + size - 1, type = shelf.type, category = shelf.category, currency = shelf.currency,
      amount = offer[1], price = offer[2], label = offer[3], name = grouped(offer[1]) .. " " .. shelf.unit,
      text = shelf.text, icon = shelf.icon .. size, emoji = shelf.emoji, size = size }
  end
end

-- The price of diamonds is the id of a price tier, shown as its label.
currencyShelf({ firstId = 10001, type = "coins", category = 0, currency = "realMoney", unit = "Diamonds", icon = "Ruby_",
  emoji = "💎", text = "Diamonds buy card packs, dice, gold and clovers." },
  { { 20, 1, "$1.99" }, { 55, 2, "$4.99" }, { 120, 3, "$9.99" }, { 260, 4, "$19.99" }, { 700, 5, "$49.99" },
    { 1500, 6, "$99.99" } })
currencyShelf({ firstId = 20001, type = "money", category = 1, currency = "coins", unit = "Gold", icon = "Coin_",
  emoji = "🪙", text = "Gold pays for tickets, boosters and upgrades." },
  { { 5000, 10 }, { 16000, 30 }, { 28000, 50 }, { 60000, 100 }, { 190000, 300 }, { 340000, 500 } })
currencyShelf({ firstId = 30001, type = "clovers", category = 2, currency = "coins", unit = "Clovers", icon = "Clover_",
  emoji = "🍀", text = "Each game costs one clover." },
  { { 5, 5 }, { 12, 10 }, { 26, 20 }, { 70, 50 } })

local packLooks = {
  normal = { name = "Card Pack", currency = "money", colour = "#3d8bff", grades = "C–A" },
  rare = { name = "Rare Pack", currency = "coins", colour = "#a66bff", grades = "B–S" },
  lucky = { name = "Lucky Pack", currency = "coins", colour = "#22b957", grades = "A–S" },
  gift = { name = "Gift Pack", currency = "coins", colour = "#ff8fc8", grades = "C–A+" },
}

local function pack(id, kind, cards, price)
  local look = packLooks[kind]
  add { id = id, type = "pack", packKind = kind, amount = cards, price = price, category = price and 3,
    currency = look.currency, name = look.name .. (cards > 1 and " x" .. cards or ""), colour = look.colour,
    text = ("%d %s, grade %s"):format(cards, cards > 1 and "cards" or "card", look.grades),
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
  { type = "oddEven", name = "Odd or Even", icon = "Item_OddEven", emoji = "🎯", price = 300,
    text = "Choose an odd or even roll, three times a game.", amount = 3, ids = { 70014, 70017, 70007, 70011 } },
  { type = "withdrawBooster", name = "Salary Boost", icon = "Item_Cash", emoji = "💵", price = 200,
    text = "Your first salary is doubled.", amount = 1, ids = { 70013, 70016, 70002, 70010 } },
  { type = "diceBooster", name = "Double Start", icon = "Item_Double", emoji = "🎲", price = 100,
    text = "Your first roll is a double.", amount = 1, ids = { 70012, 70015, 70001, 70018 } },
}
for _, booster in ipairs(boosters) do
  for stake, priceFactor in ipairs { 1, 2, 4, 0.5 } do
    add { id = booster.ids[stake], type = booster.type, name = booster.name, text = booster.text, icon = booster.icon,
      emoji = booster.emoji, amount = booster.amount, currency = "money", price = booster.price * priceFactor }
  end
end

local function single(id, type, name, icon, emoji, currency, price, text)
  add { id = id, type = type, name = name, icon = icon, emoji = emoji, currency = currency, price = price, text = text }
  return goods[#goods]
end

single(70003, "magicCard", "Magic Card", "Item_Magic", "🪄", "money", 500, "Draw a chance card to take into the game.")
single(70004, "magicCard", "Magic Redraw", "Item_Magic", "🪄", "money", 300, "Swap your Magic Card for a new draw.")
single(70005, "businessTicket", "Business Ticket", "Ticket_Business", "🎫", "money", 1000, "One game at Business stakes.")
single(70006, "firstClassTicket", "First Class Ticket", "Ticket_First", "🎟", "money", 3000, "One game at First Class stakes.")
single(70008, "friendTicket", "Friend Ticket", "Ticket_Friend", "🤝", "coins", 2, "Host one game with your friends.")
single(70009, "nickname", "Name Change", "Item_Name", "📝", "coins", 30, "Choose a new name.")

for step, price in ipairs { 10, 10, 15, 20, 25, 30 } do
  single(80000 + step, "luckyCapacity", "Bigger Bag", "Item_Bag", "🎒", "coins", price, "Room for 5 more lucky items.")
    .amount = 5
end

local function giftBox(id, box, name, icon, price)
  single(id, "giftBox", name, icon, "🎁", "coins", price, "Pick one of three boxes and keep the prize.").box = box
end

giftBox(90001, 0, "Gift Box", "Gift_Normal", 0)
giftBox(90002, 1, "Special Gift Box", "Gift_Special", 0)
giftBox(90003, 0, "Gift Box", "Gift_Normal", 10)
giftBox(90004, 1, "Special Gift Box", "Gift_Special", 30)

return goods
