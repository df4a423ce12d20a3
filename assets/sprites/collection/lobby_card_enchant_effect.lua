-- The effects of an enchant, which play over the enchant tab's panels, and of a class enchant.
require "kit"
local card = require "kit.collection.card"
local craft = require "kit.collection.card_craft"
local spr = file "lobby_card_enchant_effect"

local FACE, GAUGE = craft.face:moved(unpack(craft.targetAt)), craft.gauge:moved(unpack(craft.targetAt))
local WELL = craft.materialWell:moved(unpack(craft.materialsAt))
local cover = card.cover(color.grades[3], "+")
local aura = draw.box(FACE, {fill = color.alpha("gold", 0.25), stroke = "gold", width = 6, radius = 14}):glowing("gold"):pivot()

spr:layout("BackGround", {bound = screen}, function() end)

-- The cards lift off after 200 ms, when the tab takes its own away, and fly 200 ms apart.
for count = 1, 5 do
  spr:animation(("Card_%02d"):format(count), function(fx)
    for i = 1, count do
      local x, leaves = WELL.x + 44 + (i - 1) * 56, 400 + 200 * i
      local flight = motion.fly(FACE.cx - x, FACE.cy - WELL.cy, 600, 70) + motion.keys {{0}, {600, rotation = 360}}
      fx:add(cover:scaled(0.45):at(x, WELL.cy)
        :animated(motion.pop(200) .. motion.wait(leaves - 200) .. flight .. motion.vanish(120)))
      fx:add({effect.ripple(90, "gold", 400), effect.burst {count = 8, radius = 100, time = 450}},
        {at = FACE, delay = leaves + 600})
    end
  end)
end

spr:animation("Card_Power", {time = 800}, {aura:animated(motion.blink(0.5, 400)), craft.gather(130, "gold", 800, 14):at(FACE)})
spr:animation("Card_Power_Remove", aura:animated(motion.grow(1.15, 300) + motion.fadeOut(300)))

spr:animation("Gage_Levelup", {
  effect.burst {count = 8, radius = 46, time = 450}:at(GAUGE.right, GAUGE.cy),
  draw.label("levelUp", style.banner {size = 24}):at(GAUGE.cx, GAUGE.cy + 96)
    :animated(motion.pop(150) .. (motion.move(0, 34, 400) + motion.fadeOut(200):after(200))),
})

-- The card is redrawn under the flash, after 900 ms.
spr:animation("Card_FinalShow", function(fx)
  fx:add({craft.gather(170, "white", 900, 18), craft.flash(230, 900, 500)}, {at = FACE})
  fx:add(craft.fanfare("gold"), {at = FACE, delay = 900})
end)

local GLYPH = rect(0, 0, 10, 18)
for glyph in ("+0123456789"):gmatch(".") do
  spr:scene("Gage_Num_" .. glyph, draw.label(glyph, {size = 15, color = "gold", outline = "ink", outlineWidth = 0.1, weight = 0.04}):animated(motion.pop(250)))
end
spr:layout("Gage_Num", {bound = GLYPH}, function(ui) ui:add("<scene>num", "Gage_Num_+", {at = GLYPH}) end)
spr:animation("Gauge_numEffect", effect.sparkle(34, 600):at(0, GLYPH.cy))

-- The class enchant: two cards circle each other and meet when the game shows the result.
local MEET, LENGTH = 2800, 4600

local function orbit(phase)
  local keys, steps = {}, 48
  for step = 0, steps do
    local share = step / steps
    local angle, radius = phase + 6 * math.pi * share ^ 2, 190 * (1 - share ^ 3)
    keys[step + 1] = {MEET * share, x = radius * math.cos(angle), y = 0.45 * radius * math.sin(angle), scale = 1 - 0.3 * share}
  end
  return (motion.keys(keys) + motion.fadeIn(250)) .. motion.vanish(40)
end

for _, variant in ipairs({{"", "gold"}, {"_purple", "purple"}}) do
  local suffix, tint = unpack(variant)
  local pairCover = card.cover(tint, "?")
  spr:animation("compose_effect_back" .. suffix, {time = LENGTH}, function(fx)
    fx:add(look.veil():animated(motion.fadeIn(250)))
    fx:add({draw.glow(100, tint):scaled(2.6):animated(motion.fadeIn(1500)), pairCover:animated(orbit(0)),
      pairCover:animated(orbit(math.pi))}, {at = craft.reveal})
    fx:add(effect.shine(140, tint):scaled(2), {at = craft.reveal, delay = MEET})
  end)
  spr:animation("compose_effect_front" .. suffix, function(fx)
    fx:add(craft.gather(330, tint, MEET, 36), {at = craft.reveal})
    fx:add(craft.flash(520, 350, 500), {at = craft.reveal, delay = MEET - 350})
    fx:add({craft.fanfare(tint):at(craft.reveal), effect.confetti(screen, {time = LENGTH - MEET}),
      draw.label("gradeUp", style.banner):at(400, 392):animated(motion.pop())}, {delay = MEET})
  end)
end

spr:layout("compose_Scard", {bound = screen}, function(ui) ui:layer("<layer>scard", craft.reveal) end)
