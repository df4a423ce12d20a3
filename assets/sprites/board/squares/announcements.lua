-- What rises over a square for a moment: headlines, fireworks, the salary and the toll.
require "kit"
local ground = require "kit.board.ground"

local headlines = file "GameEffectText"
for _, line in ipairs({{"ColorMonopoly", "overMonopoly", "gold", sound = "Sound/voice/Mission_Success_A01.mp3"},
  {"Worldcup", "overHost", "orange"}, {"Festival", "overFestival", "pink"}}) do
  local lettering = {size = 38, color = draw.vertical("white", line[3]), outline = "ink", outlineWidth = 0.14, weight = 0.04}
  headlines:animation(line[1], function(fx)
    if line.sound then fx:sound(line.sound, 0) end
    fx:add(effect.burst {radius = 110, color = line[3], time = 700})
    fx:add(draw.label(line[2], lettering):animated(motion.pop(380) .. motion.move(0, 12, 1000) .. motion.fadeOut(250)))
    fx:script("Readable", "", around(0, 6, 220, 56))
  end)
end

file "GameEffectMonopoly":animation("Fireworks", function(fx)
  for i, shell in ipairs({{-30, 70, "pink"}, {34, 92, "cyan"}, {0, 120, "gold"}}) do
    local sparks = {effect.burst {count = 14, radius = 60, color = shell[3], time = 750}, effect.ripple(46, shell[3])}
    fx:add(draw.group(sparks), {at = {shell[1], shell[2]}, delay = 260 * (i - 1)})
  end
end)

-- The amount lies on a dark ground, on which gold and white both stand out.
local function plate(box, amount, tint)
  return draw.group({
    draw.box(box, {fill = draw.vertical(color.lighten(tint, 0.2), tint), stroke = "white", width = 3.5, radius = 20, shadow = true}),
    draw.box(amount:inset(2, 1), {fill = color.mix(tint, "navy", 0.8), radius = 14}),
  })
end

local function coins(radius) return effect.burst {piece = look.icon("gold", 28), count = 10, radius = radius, time = 900} end

-- The code fades its two texts in and out over 1.7 s.
file "GameEffectGetSalary":animation("Start", function(fx)
  local box = around(0, 52, 170, 76)
  local caption, amount = box:inset(10, 6):rows({26, "*"})
  fx:sound("Sound/GameFx/salary.wav", 0)
  fx:add(coins(130):at(box))
  fx:add(plate(box, amount, "green"):animated(motion.pop(250) + ground.fadeAfter(1450)))
  fx:script("ORIGIN", "", caption)
  fx:script("Money", "", amount)
end)

local toll = file "GameEffectPassMoney"
toll:animation("Money", coins(110):at(0, 40))
local tollBox = around(0, 46, 170, 76)
toll:layout("Tolls", {bound = tollBox}, function(ui)
  local caption, amount = tollBox:inset(10, 6):rows({26, "*"})
  ui:script("Readable", "", tollBox)
  ui:add("<scene>bg", plate(tollBox, amount, "red"))
  ui:text("<_text>caption", caption, "squareToll", style.on("red", 21))
  ui:text("<_text>defaultToll", amount, style.light {size = 34})
  ui:text("<_text>discountToll", amount, style.light {size = 34, color = "gold"})
  ui:layer("<_layer>Rentdiscount", rect(tollBox.cx, tollBox.top + 14, 1, 1))
end)
