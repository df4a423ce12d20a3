-- The result of a game against a computer player.
require "kit"
local result = require "kit.result.result_screen"
local spr = file "pop_result"

local FRAME = around(400, 208, 632, 370)
local PURSE, HINT, OFFERS = FRAME:inset(24, 46, 24, 80):rows({96, 26, "*"}, 4)
local TILES = {OFFERS:columns(3, 12)}
local CONTROLS = {
  {"<scene>Triple", "<_text>TripleReward", title = "<scene>tripleTitle", coins = "SingleCoin_Triple"},
  {"<scene>Line", "<_text>LineReward", title = "<scene>lineTitle", coins = "SingleCoin_Line"},
  {"<scene>Tour", "<text>TourReward", title = "<scene>tourTitle", coins = "SingleCoin_Tourism"},
}

local function addPurse(ui, name, caption)
  local coin, words, vip = PURSE:inset(16, 8):columns({"*", 260, "*"})
  local label, amount = words:rows({22, "*"})
  ui:add(look.well(PURSE, "cream"))
  ui:add({look.icon("gold", 44):at(-30, -10), look.icon("gold", 44):at(30, -10),
    look.icon("gold", 62):animated(motion.bob(3, 1200))}, {at = coin})
  ui:text("<text>", label, caption, style.body {color = "muted"})
  ui:text(name, amount, style.banner {size = 48, outline = "#a35a00", outlineWidth = 0.09})
  local bonus, percent = vip:inset(14, 16):rows(2)
  ui:add("<scene>vip", look.panel(vip:inset(8, 8), {color = "purple", border = "white"}))
  ui:text("<text>bonus", bonus, style.on("purple", 15))
  ui:text("<text>percent", percent, style.on("purple", 21))
end

local function addOffer(ui, i)
  local tile, monopoly = TILES[i], result.monopolies[i]
  local emblem, words = tile:inset(10, 20):columns({56, "*"}, 8)
  local name, amount = words:rows(2)
  local function face(state)
    return {look.tile(tile, state), draw.emoji(monopoly.emblem, emblem), look.icon("gold", amount:place("l", 24, 24))}
  end
  local figure = amount:inset(28, 0, 0, 0)
  ui:add(face())
  ui:text("<text>Reward" .. i, figure, style.value {align = "l", color = "muted"})
  ui:add(CONTROLS[i][1], {face("selected"), look.tick(tile:place("tr", 26, 26, -5, -5))})
  ui:text(CONTROLS[i][2], figure, style.value {align = "l", size = 22, color = "green"})
  ui:text("<text>", name, "result" .. monopoly.key, style.heading {align = "l"})
end

spr:layout("SinglePlay_WIN", {bound = FRAME}, function(ui)
  result.frame(ui, FRAME, true)
  ui:add("<scene>basicTitle", result.verdict(FRAME, true))
  addPurse(ui, "<text>WIN_Gold", "resultGoldWon")
  ui:text(HINT, "resultMonopolyRewards", style.note {size = 14})
  for i, monopoly in ipairs(result.monopolies) do
    ui:add(CONTROLS[i].title, result.headline(FRAME, monopoly.title, monopoly.color))
    addOffer(ui, i)
  end
end)

spr:layout("SinglePlay_LOSE", {bound = FRAME}, function(ui)
  result.frame(ui, FRAME, false)
  ui:add(result.verdict(FRAME, false))
  addPurse(ui, "<text>Lose_Gold", "resultConsolation")
  local card = OFFERS:inset(0, -18, 0, 0)
  local bulb, tip = card:inset(24, 12):columns({64, "*"}, 18)
  ui:add({look.tile(card, "mine"), draw.emoji("💡", bulb)})
  ui:text("<text>Tip", tip, style.heading {align = "l"})
end)

-- Coins hop from the earned tile into the purse.
for i, tile in ipairs(TILES) do
  spr:animation(CONTROLS[i].coins, function(fx)
    for coin = 0, 9 do
      local flight = motion.fly(PURSE.cx - tile.cx + 80 * effect.scatter(coin) - 40, PURSE.cy - tile.cy, 380, 60)
      fx:add(look.icon("gold", 32), {at = tile, delay = coin * 100, motion = flight .. motion.vanish(120)})
    end
    fx:add(effect.burst {radius = 130, count = 16}, {at = PURSE, delay = 1250})
  end)
end
