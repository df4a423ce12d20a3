-- What stands under, over and beside a piece, whichever character it is. The origin is the piece's feet.
require "kit"

local keys = motion.keys
local GROUND = 0.625 -- how a circle on the board is flattened

local function onGround(art) return draw.group({art}):scaled(1, GROUND) end

file("GameCharPanColor"):animation("pan", onGround({
  draw.circle(22, draw.radial(color.alpha("navy", 0.6), color.alpha("navy", 0.5), color.alpha("navy", 0))),
}))

local turn = file "GameCharTurn"
for colour = 0, 5 do
  local tint = color.players[colour]
  local arrow = draw.polygon({-14, 20, 14, 20, 0, 1}, {fill = tint, stroke = "white", width = 4}):outlined("navy", 2)
  turn:animation("upper" .. colour, {index = 1 + colour}, arrow:animated(motion.bob(7, 700)))
end
for colour = 0, 5 do
  local tint = color.players[colour]
  turn:animation("lower" .. colour, {index = 8 + colour},
    onGround({draw.circle(21, {fill = "white", stroke = tint, width = 4}), effect.ripple(40, "white", 1000)}))
end

local function badge(tint, content, x, y)
  return draw.group({draw.circle(17, {fill = tint, stroke = "white", width = 3, shadow = 1}), content}):scaled(0.8):at(x, y)
end

local buffs = file "GameEffectDebuff"
buffs:animation("ripOff", badge("red", draw.emoji("💸", 24), -34, 50):animated(motion.pop()))
buffs:animation("reverse", badge("purple", look.icon("back", 26), -34, 20):animated(motion.drift(-5, 900)))
buffs:animation("double", badge("orange", draw.label("x2", style.on("orange", 20)), 34, 20):animated(motion.pulse(1.15)))

-- The island is the left corner, so its notice leans out over the sea, clear of the next square's buildings.
local island = file "GameCharIsland"
local notice = rect(-126, 46, 186, 76)
local digitBox, words = notice:inset(10, 8):columns({48, "*"}, 6)
local small, large = words:rows(2)
for turns = 0, 9 do
  island:sheet(draw.label(tostring(turns), style.on("orange", 38)):at(digitBox.w / 2, digitBox.h / 2), 42 + turns)
end
island:animation("pop_Island_1", function(ui)
  ui:add({look.bubble(notice, "br"), draw.box(digitBox, {fill = "orange", radius = 12})})
  ui:script("smallText", "pieceStranded", small)
  ui:script("largeText", "pieceTurnsLeft", large)
  ui:script("num", "", digitBox)
end)

file("GameEffectBankrupt"):animation("Bankruptcy", function(fx)
  fx:script("Readable", "", around(0, 6, 170, 68))
  fx:add(effect.burst {piece = draw.emoji("💸", 34), count = 9, radius = 110, time = 1300}, {at = {0, -40}})
  fx:add(look.badge(around(0, 6, 170, 46), "red", "boardBankrupt"):rotated(8)
    :animated(keys {{0, scale = 2.4, opacity = 0}, {220, scale = 1, opacity = 1, ease = "in"}} .. motion.shake(5) ..
      motion.wait(1600) .. motion.fadeOut(300)))
end)

local frames = file "CardHudEffect"
local FRAME = rect(0, 0, 59, 66)

local function frame(name, glintColour, glints)
  frames:animation(name, function(fx)
    -- The game tints track 0, and the face covers all but the border.
    fx:add(draw.box(FRAME, {fill = draw.vertical("white", "#d0d0d0"), radius = 12}))
    if glintColour then
      fx:add(draw.box(FRAME:inset(-1), {stroke = glintColour, width = 2.5, radius = 13}):animated(motion.blink(0.3, 1600)))
    end
    for i, anchor in ipairs(glints or {}) do
      fx:add(effect.sparkle(22):at(FRAME:inset(1):place(anchor, 0, 0)), {delay = (i - 1) * 360})
    end
  end)
end

frame("Default")
frame("A+_1", "#e2c9ff", {"tl", "br"})
frame("A+_2", "#e2c9ff", {"tr", "bl"})
frame("A+_3", "#e2c9ff", {"l", "tr"})
frame("S_1", "gold", {"tl", "tr", "br", "bl"})
