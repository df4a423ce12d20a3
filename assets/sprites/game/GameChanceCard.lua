-- The chance cards: a picture for each, by its number, and a frame for each grade and kind of answer.
require "kit"
local cards = require "world.chance_cards"
local popups = require "kit.game.popups"

local spr = file "GameChanceCard"

local CARD = around(400, 272, 264, 324)
local WINDOW, RIBBON, TEXT = CARD:inset(14):rows({168, 36, "*"})
local BUTTONS = around(400, 76, 224, 54)
-- By the card's mode: an attack, a benefit, a penalty.
local SKIES = {[0] = {"#ff6f4f", "#ffd98a"}, {"#3fb4ff", "#d6f7e4"}, {"#6a5acb", "#d5c6f5"}}

-- The popup reads the ids of the cards' texts from the names of the first two multi-scenes.
spr:animation(cards.textPrefix, {})
spr:animation(tostring(cards.textBase), {})

for _, card in ipairs(cards) do
  local window = WINDOW:centered()
  spr:scene("card" .. card.id, {
    draw.box(window, {fill = draw.vertical(unpack(SKIES[card.mode])), radius = 14}),
    look.rays(82):animated(motion.spin(9000, 360)),
    draw.star(9, "white", 4, 0.35):at(-88, 54):animated(motion.blink(0.2, 1500)),
    draw.star(12, "white", 4, 0.35):at(86, 40):animated(motion.blink(0.2, 1000)),
    draw.star(7, "white", 4, 0.35):at(-74, -38):animated(motion.blink(0.2, 900)),
    draw.emoji(card.icon, 100):at(0, 6):animated(motion.bob(5, 1800)),
  }, {index = card.id, bound = window})
end

local function cardLayout(name, tint, ribbonTint, buttons)
  spr:layout(name, {bound = around(400, 240, 300, 392)}, function(ui)
    -- As wide as makes it fold round the edges of the card.
    local ribbon = RIBBON:inset(-54, -10, -54, -2)
    ui:add(popups.scrim)
    ui:add(look.rays(230, color.lighten(tint, 0.5)):animated(motion.spin(16000, 360)), {at = CARD})
    ui:add({
      draw.box(CARD, {fill = draw.vertical(color.lighten(tint, 0.45), tint, color.darken(tint, 0.12)),
        stroke = color.darken(tint, 0.3), width = 2, radius = 24, shadow = 4}),
      draw.box(CARD:inset(10), {fill = "paper", radius = 17}),
    })
    ui:add("<scene>base", "card1", {at = WINDOW})
    ui:add(look.ribbon(ribbon, ribbonTint))
    ui:text("<text>Subject", ribbon:inset(44, 0, 44, 8), style.title {size = 24})
    ui:text("<text>Contents", TEXT:inset(8, 2), style.body {size = 18})
    ui:layer("<layer>cardBuff", CARD:place("tl", 0, 0, 22, 22))
    buttons(ui)
  end)
end

local function pair(yes, text)
  return function(ui)
    local left, right = BUTTONS:columns({84, "*"}, 8)
    ui:button("<btn>pass", left, {color = "blue", text = "cardPass"})
    ui:button(yes, right, {color = "green", text = text})
  end
end

local ANSWERS = {
  function(ui) ui:closeButton("<btn>close", CARD:moved(22, 20)) end,
  pair("<btn>use", "cardUse"),
  function(ui) ui:button("<btn>ok", BUTTONS:place("c", 200), {color = "green", text = "boxOk"}) end,
  pair("<btn>get", "cardKeep"),
}
local GRADES = {
  {"#ffbe1f", "goldCloseCard", "goldUseCard", "goldOkCard", "goldGetCard", ribbon = "orange"},
  {"#9db4dc", "silverCloseCard", "silverUseCard", "silverOkCard", "silverGetCard", ribbon = "blue"},
  {"#d98a52", "bronzeCloseCard", "bronzeUsecard", "bronzeOkCard", "bronxeGetCard", ribbon = "#c8692c"},
}
for _, grade in ipairs(GRADES) do
  for i, buttons in ipairs(ANSWERS) do cardLayout(grade[i + 1], grade[1], grade.ribbon, buttons) end
end
