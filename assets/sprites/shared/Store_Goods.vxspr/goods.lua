-- The icons of the catalogue's goods, cards and skins, and of the magic cards.
require "kit"
local catalogue = require "world.catalogue"
local chanceCards = require "world.chance_cards"
local goodsArt = require "kit.social.goods"
local spr = file "Store_Goods"

local CURRENCY_ICONS = {coins = "diamond", money = "gold", clovers = "clover"}

local function picture(item)
  if CURRENCY_ICONS[item.type] then return goodsArt.heap(CURRENCY_ICONS[item.type], item.size) end
  if item.type == "pack" then return goodsArt.pack(item.colour, item.amount) end
  if item.type == "character" then return goodsArt.card(item.colour, item.emoji) end
  if item.type == "skin" then return {goodsArt.card(item.colour, item.emoji), draw.emoji(item.accessory, 30):at(0, 22)} end
  return goodsArt.ticket(item.type) or draw.emoji(item.emoji, 76)
end

-- Dice and gift boxes have sources of their own, and several items may share an icon.
local drawn = {}
for _, item in ipairs(catalogue.items) do
  if item.type ~= "dice" and item.type ~= "giftBox" and not drawn[item.icon] then
    drawn[item.icon] = true
    goodsArt.icon(spr, item.icon, picture(item))
  end
end

goodsArt.icon(spr, "ChanceCard_0", goodsArt.card("purple", "❓"))
for number, card in ipairs {7, 16, 17, 20, 7, 7} do
  goodsArt.icon(spr, "ChanceCard_" .. number, goodsArt.card("orange", chanceCards[card].icon))
end
