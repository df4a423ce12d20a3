-- The choice of a stake: a row of cards, and the badges of bonus-time events on them.
require "kit"
local menuScreen = require "kit.shell.menu_screen"
local piece = require "kit.collection.piece"

local spr = file "character_matching"
local list = menuScreen.content:inset(13, 6)
local CARD_WIDTH, CARD_HEIGHT, GAP = 182, 322, 12
local PITCH = CARD_WIDTH + GAP

-- The code puts the three stakes 20 after the easy card's bounds, or at 43 if there is no such card. These measures
-- centre the row either way.
local function rowStart(cards) return (list.w - cards * PITCH + GAP) / 2 end
local STAKES_X, EASY_BOUND_WIDTH = rowStart(3) - 43, 43 + PITCH / 2 - 20

spr:layout("channel", {bound = screen}, function(ui)
  ui:layer("<layer>channel", list)
  ui:button("<btn>single", menuScreen.band:place("r", 240, 44, 10), {color = "purple", icon = "🤖", text = "stakeSingle"})
end)

local function pile(u, v, coins)
  local discs = {}
  for i = 1, coins do
    local side = i % 2 == 0 and "#ffbe1f" or "#e89a10"
    discs[i] = iso.round {r = 12, height = 6, color = side, top = "#ffdc66", at = {u, v, 6 * i - 6}}
  end
  return iso.standing(discs)
end

-- A piece on a tile of the board, and beside it in piles what can be won.
local function stage(picture, spec)
  local piles = {}
  for i, spot in ipairs(spec.piles or {}) do piles[i] = pile(unpack(spot)) end
  local tile = iso.box {u = 68, height = 11, color = color.darken(spec.color, 0.1), top = color.lighten(spec.color, 0.72)}
  return draw.group {
    iso.standing({tile}):moved(0, -11), draw.group({piece(spec.piece, spec.color, "glad")}):scaled(1.45), piles,
    spec.idea and draw.emoji(spec.idea, 34):at(50, 66) or false,
  }:at(picture.cx, picture.y + 56)
end

local function card(ui, x, spec)
  local frame = rect(x, 22, CARD_WIDTH, CARD_HEIGHT)
  local picture, words = frame:inset(7):rows({186, "*"})
  local name, about, footer = words:inset(6):rows({38, 24, "*"}, 3)
  local art = {
    look.panel(frame, {border = spec.color, radius = 24}),
    draw.box(picture, {fill = draw.vertical(color.lighten(spec.color, 0.45), spec.color), radius = 18}),
    look.rays(math.min(picture.w, picture.h) / 2, "white"):faded(0.6):at(picture),
    look.cloud(46):at(picture.x + 30, picture.top - 44), look.cloud(34):at(picture.right - 24, picture.top - 26),
    stage(picture, spec),
    draw.label(spec.name, name, style.heading {size = 27, color = color.darken(spec.color, 0.25), weight = 0.03}),
    look.button(footer:inset(2), spec.color),
  }
  ui:button(spec.button, frame, {art = art, pressed = draw.group(art):tinted("#dfe4f5"):moved(0, -3)})
  ui:text("<_text>", about, spec.about, style.body {color = "muted", size = 15})
  ui:text(spec.footer or "<_text>", footer:inset(8, 6, 8, 10), spec.footerText, style.on(spec.color, 16))
end

spr:layout("channel_easybtn", {bound = rect(0, 0, EASY_BOUND_WIDTH, list.h)}, function(ui)
  card(ui, rowStart(4), {button = "<btn>easy", name = "stakeEasy", piece = "Rabbit", idea = "💡", color = "green", about = "stakeEasyAbout",
    footer = "<_text>easylv"})
end)

local STAKES = {
  {button = "<btn>econo", name = "stakeEconomy", piece = "FoxHoliday", piles = {{-24, 12, 3}}, color = "blue", about = "stakeEconomyAbout",
    footerText = "stakeFree"},
  {button = "<btn>business", name = "stakeBusiness", piece = "PandaScholar", piles = {{-12, 28, 6}, {-28, 6, 3}}, color = "purple", about = "stakeBusinessAbout",
    footer = "<_text>myticket_1"},
  {button = "<btn>first", name = "stakeFirst", piece = "FoxRoyal", piles = {{-6, 30, 9}, {-24, 12, 6}, {-30, -10, 3}}, color = "orange", about = "stakeFirstAbout",
    footer = "<_text>myticket_2"},
}
spr:layout("channel_btn", {bound = rect(0, 0, STAKES_X + #STAKES * PITCH - GAP, list.h)}, function(ui)
  for i, stake in ipairs(STAKES) do card(ui, STAKES_X + (i - 1) * PITCH, stake) end
end)

-- The code puts these on the middle of a card's upper edge.
local badge = around(0, -2, 128, 34)
local caption, factor = badge:inset(10, 2):columns({"*", 48})
for _, event in ipairs {{"", "eventGold", "red"}, {"2", "eventBonus", "purple"}, {"3", "eventHappy", "pink"}} do
  local name, reward, tint = "BonusTimeEvent" .. event[1], event[2], event[3]
  spr:animation(name, {time = 3000}, function(fx)
    fx:add(draw.box(badge, {fill = tint, stroke = "white", width = 3, radius = 17}))
    fx:add(draw.label(reward, caption, style.on(tint, 17)))
    fx:add(effect.sparkle(20), {at = {badge.right - 6, badge.top - 2}})
  end)
  spr:layout(name .. "_num", {bound = badge}, function(ui) ui:text("<text>bonus1", factor, style.on(tint, 19)) end)
end
