-- The effects of a compose: the shuffle ("Low") and the roll ("High").
require "kit"
local card = require "kit.collection.card"
local craft = require "kit.collection.card_craft"
local spr = file "lobby_cardcombi"

local MIDDLE = craft.reveal
-- The code shows the reel from 92 to 719. The window is centred round that, and its shaded ends hide the difference.
local WINDOW = around(MIDDLE.cx, MIDDLE.cy, 638, card.face.h)
local CABINET = WINDOW:inset(-26)

--- Five cards that fan out and slide together, `rounds` times.
local function shuffle(tint, rounds, time)
  local cover, cards = card.cover(tint, "?"), {}
  for i, side in ipairs({-2, 2, -1, 1, 0}) do
    cards[i] = cover:at(MIDDLE):animated(motion.keys {
      {0}, {time / rounds / 2, x = side * 85, y = -8 * side * side, rotation = -9 * side, ease = "out"},
      {time / rounds, x = 0, y = 0, rotation = 0, ease = "in"},
    }:times(rounds))
  end
  return cards
end

local function headline(text) return draw.label(text, style.banner):at(400, 408):animated(motion.pop()) end

local REVEAL = 1500
spr:layout("Low_Bottom", {bound = screen}, function(ui)
  ui:add({look.veil(), effect.shine(140, "cyan"):scaled(1.7):at(MIDDLE)})
end)
spr:animation("Low_Shuffle", shuffle("blue", 3, REVEAL))
spr:animation("Low_Above", function(fx)
  fx:add(craft.flash(300, 250, 400), {at = MIDDLE, delay = REVEAL - 250})
  fx:add({craft.fanfare("cyan"):at(MIDDLE), headline("combineNew")}, {delay = REVEAL})
end)

local SHUFFLE = 700
local cabinet = draw.group({
  draw.box(CABINET, {fill = draw.vertical(color.lighten("purple", 0.2), color.darken("purple", 0.25)), stroke = "gold",
    width = 5, radius = 26}),
  draw.box(WINDOW:inset(-3), {fill = "navy", radius = 6}),
})

spr:layout("High_Bound", {bound = screen}, look.veil())
spr:animation("High_Shuffle", shuffle("purple", 2, SHUFFLE))
spr:animation("High_1Step_Bottom", cabinet:animated(motion.fadeIn(SHUFFLE)))
spr:animation("High_1Step_Above", craft.flash(480, SHUFFLE, 250):at(MIDDLE))
spr:animation("High_2Step_Bottom", {effect.shine(140, "purple"):scaled(3):at(MIDDLE), cabinet})

local shade = draw.box(WINDOW:place("l", 60), draw.horizontal("navy", "navy", color.alpha("navy", 0.5), color.alpha("navy", 0))):flat()
local ends = {shade, shade:scaled(-1, 1):at(WINDOW:place("r", 60))}

--- The lights and the pointers. Each lap has them faster and warmer.
for lap, lights in ipairs({{"cyan", 700}, {"gold", 450}, {"orange", 260}}) do
  local tint, period = unpack(lights)
  local bulb, parts = draw.circle(6, "white"):tinted(tint), {}
  local blink = {motion.keys {{0}, {period / 2, opacity = 0.2}, {period, opacity = 1}},
    motion.keys {{0, opacity = 0.2}, {period / 2, opacity = 1}, {period, opacity = 0.2}}}
  for i = 0, 19 do
    for _, y in ipairs({CABINET.y + 13, CABINET.top - 13}) do
      table.insert(parts, bulb:at(WINDOW.x + WINDOW.w * i / 19, y):animated(blink[i % 2 + 1]))
    end
  end
  local pointer = draw.polygon({-18, 14, 18, 14, 0, -14}, {fill = tint, stroke = "white", width = 3})
  spr:animation("High_2_" .. lap .. "Step_Above", {
    ends, parts, pointer:at(MIDDLE.cx, WINDOW.top + 8), pointer:rotated(180):at(MIDDLE.cx, WINDOW.y - 8),
    lap < 3 and draw.label("combineSkip", style.light {size = 18}):at(400, 78),
  })
end

spr:animation("High_3Step_Above", {
  draw.box(rect(WINDOW.x, WINDOW.y, MIDDLE.x - WINDOW.x, WINDOW.h), color.alpha("navy", 0.7)):animated(motion.fadeIn(200)),
  draw.box(rect(MIDDLE.right, WINDOW.y, WINDOW.right - MIDDLE.right, WINDOW.h), color.alpha("navy", 0.7))
    :animated(motion.fadeIn(200)),
  draw.box(MIDDLE, {fill = "clear", stroke = "gold", width = 7, radius = card.radius}):glowing("gold"),
  craft.fanfare("gold"):at(MIDDLE), effect.confetti(screen, {time = 1300}), headline("combineNew"),
})
