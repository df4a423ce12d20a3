-- Throwing the dice: the buttons, the power gauge, the numbers, and the effects of upgraded dice. In board units.
require "kit"
local catalogue = require "world.catalogue"

local keys = motion.keys
local BUTTON = rect(590, 217.5, 120, 110) -- where the game puts the roll button

local buttons = file "GameBtnDice"
local ROLL, SIDE = BUTTON:centered(), around(0, 0, 72, 60)
-- The faces fill only the upper part of what takes touches, to clear the heads of the pieces around Start.
local SIDE_FACE = SIDE:place("t", nil, 42)
local FACE = around(0, 0, 120, 72)
local FACE_RISE = (ROLL.h - FACE.h) / 2

local function rollFace(tint, state, caption)
  local ink = style.on(state == "disabled" and "grey" or tint, 33) {weight = 0.03}
  local lettering = draw.group({
    caption and look.badge(around(0, 35, 88, 28), "navy", caption) or
      {draw.die(30, "white"):rotated(14):at(-15, 37), draw.die(30, "white"):rotated(-12):at(16, 36)},
    draw.label("rollButton", around(0, 2, 90, 38), ink),
  })
  return draw.group({
    draw.box(FACE, {fill = "white", radius = FACE.h / 2, shadow = 2}), look.button(FACE:inset(5), tint, state, true),
    lettering:moved(0, state == "pressed" and -3 or 0):faded(state == "disabled" and 0.7 or 1),
  }):at(0, FACE_RISE)
end

local function rollButton(name, tint, caption)
  local normal = rollFace(tint, nil, caption):animated(motion.pulse(1.05, 1000))
  buttons:animation(name, {bound = ROLL}, {effect.ripple(78, "white", 1000):at(0, FACE_RISE), normal})
  buttons:animation(name .. "_s", {bound = ROLL}, rollFace(tint, "pressed", caption):scaled(0.95))
  buttons:animation(name .. "_d", {bound = ROLL}, rollFace(tint, "disabled", caption))
end

rollButton("Roll", "red")
rollButton("booster_roll", "orange", "rollDouble")
rollButton("odd_roll", "purple", "rollOdd")
rollButton("even_roll", "blue", "rollEven")

for _, side in ipairs({{"Odd", "purple"}, {"Even", "blue"}}) do
  local name, tint = unpack(side)
  local lettering = draw.label("choose" .. name, SIDE_FACE:inset(4, 3, 4, 7), style.caption {size = 23})
  local chosen = {draw.box(SIDE_FACE:inset(-4), {fill = "gold", radius = 20}), look.button(SIDE_FACE, tint, "pressed"),
    draw.label("choose" .. name, SIDE_FACE:inset(6), style.on(tint, 23))}
  buttons:multiSceneButton(name, SIDE, {art = {look.button(SIDE_FACE, tint), lettering}, pressed = chosen,
    disabled = {look.button(SIDE_FACE, tint, "disabled"), lettering:faded(0.6)}})

  -- A child of its button, whose origin is its lower left.
  local balloon = around(SIDE.w / 2, SIDE.h + 30, 84, 36)
  buttons:layout(name .. "_Count", {bound = balloon}, function(ui)
    ui:add(look.bubble(balloon, "b", "tip"))
    ui:text("<text>" .. name:lower() .. "_count", balloon:inset(6, 2), "diceItemCount", style.body {size = 22})
  end)
end

local explanation = around(0, 142, 350, 62)
buttons:layout("NoItems", {bound = explanation}, function(ui)
  ui:add(look.bubble(explanation, nil, "tip"))
  ui:text("<text>explanation", explanation:inset(12, 4), "diceItemsMissing", style.body {size = 21})
end)

local gauges = file "GameDiceGage"
local RADIUS, FROM, TO, CYCLE_MS, SEGMENTS = 76, 172, 8, 1200, 24

local function angleOf(power) return FROM + (TO - FROM) * power end

local function band(from, to, tint, width) return draw.arc(RADIUS, angleOf(to), angleOf(from), tint, width) end

local function heat(power)
  return power < 0.5 and color.mix("#35e06f", "gold", power * 2) or color.mix("gold", "red", power * 2 - 1)
end

-- The needle swings to full power in the first half of the cycle, and back in the second.
local function gauge(ground)
  local parts = {band(0, 1, "white", 25), band(0, 1, "navy", 19), ground or false}
  for i = 1, ground and 0 or SEGMENTS do
    local lit = (i - 0.5) / SEGMENTS * CYCLE_MS / 2
    parts[#parts + 1] = band((i - 1) / SEGMENTS, i / SEGMENTS, heat(i / SEGMENTS), 14)
      :animated(motion.during(lit, CYCLE_MS - lit))
  end
  local knob = draw.circle(13, {fill = "white", stroke = "ink", width = 3}):at(RADIUS, 0)
  parts[#parts + 1] = draw.group({knob})
    :animated(keys {{0, rotation = FROM}, {CYCLE_MS / 2, rotation = TO}, {CYCLE_MS, rotation = FROM}})
  return draw.group(parts):at(BUTTON.cx, BUTTON.cy + FACE_RISE)
end

local quarters = {}
for i = 1, 4 do quarters[i] = band((i - 1) / 4 + 0.025, i / 4 - 0.025, heat((i - 0.5) / 4), 14) end

gauges:animation("Gage", gauge())
gauges:animation("Gage_tuto", gauge(quarters))
gauges:animation("Gage_tuto_ef", function(fx)
  for i = 1, 4 do
    local glow = band((i - 1) / 4, i / 4, "white", 28):animated(keys {{0, opacity = 0.1}, {300, opacity = 0.75}, {600, opacity = 0.1}})
    fx:add("<scene>ef" .. i, draw.group({glow}):at(BUTTON.cx, BUTTON.cy + FACE_RISE))
  end
end)

local numbers = file "GameEffectDiceNum"
local NUMBER_NODE, NUMBER_PLACE = {105, 825}, {640, 330}

local function figure(number, tint)
  local paint = draw.vertical(color.lighten(tint, 0.7), tint)
  return draw.label(tostring(number), style.banner {size = 104, color = paint, outlineWidth = 0.09, weight = 0.04, shadow = true})
end

local function series(stem, suffix, count, make)
  for n = 1, count do
    numbers:animation(stem:format(n) .. suffix, {origin = NUMBER_NODE}, draw.group({make(n)}):at(NUMBER_PLACE))
  end
end

for _, variant in ipairs({{"", "gold"}, {"_card", "pink"}}) do
  local suffix, tint = unpack(variant)
  local glow = draw.glow(95, tint):animated(motion.fadeIn())
  series("number_%d", suffix, 12, function(sum)
    return {glow, effect.ripple(110, "white", 450), figure(sum, tint):animated(motion.pop())}
  end)
  for face = 1, 6 do
    local banner = draw.group({look.ribbon(around(0, 0, 270, 52), "red"),
      draw.label("rollDoubled", around(0, 4, 190, 40), style.on("red", 31))})
    numbers:animation(("number_%d_double%s"):format(2 * face, suffix), {origin = NUMBER_NODE}, draw.group({
      glow, effect.burst {count = 14, radius = 170, time = 800, color = tint},
      banner:at(0, -72):animated(motion.pop():after(120)), figure(2 * face, tint):animated(motion.pop()),
    }):at(NUMBER_PLACE))
  end
  series("end_%d", suffix, 12, function(sum)
    return figure(sum, tint):animated(motion.grow(1.15, 120) .. motion.wait(200) .. motion.vanish(260))
  end)
end

local itemNotice = around(640, 628, 340, 58)
file("GameDiceEffect_Item"):layout("Effect_ItemUse", {bound = itemNotice}, function(ui)
  ui:add("<scene>plate", {look.panel(itemNotice, {border = "purple"}), draw.emoji("🎲", itemNotice:place("l", 42, 42, 14))})
  ui:text("<_text>itemnum", itemNotice:inset(62, 6, 12, 6), "diceItemsLeft", style.body {size = 22})
end)

for _, dice in ipairs(catalogue.dice) do
  local spr = file(dice.effectFile)
  local mote = dice.key == "Classic" and draw.star(11, "gold") or draw.emoji(dice.emoji, 24)
  spr:animation("air01", effect.sparkle(28, 450))
  spr:animation("air02", mote:animated(keys {{0, scale = 0.3}, {140, scale = 1}, {600, y = 26, scale = 0.4, opacity = 0}}))
  spr:animation("land", {
    draw.group({effect.ripple(60, dice.colour, 500), draw.glow(46, dice.colour):animated(motion.fadeOut(500))}):scaled(1, 0.625),
    effect.burst {piece = mote:scaled(0.7), count = 6, radius = 64, time = 500},
  })
end
