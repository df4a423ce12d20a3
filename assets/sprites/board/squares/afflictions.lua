-- Holes, plagues, earthquakes and the flying saucer. Each "a" opens, "b" stays and "c" closes, in a square's own space.
require "kit"
local ground = require "kit.board.ground"
local masonry = require "kit.board.landmarks.masonry"
local stuff = require "kit.board.materials"

local spr = file "GameEffectBlackOut"
local scatter = effect.scatter

local function add(name, art, place, marker, time)
  spr:animation(name, {time = time}, function(fx)
    fx:add(draw.group({art}), {at = place})
    fx:script(marker)
    fx:script("InOutPosition", "", rect(place[1], place[2], 1, 1))
  end)
end

local function addCycle(stem, art, place, marker)
  add(stem .. "_a", draw.group({art}):animated(motion.pop(500)), place, marker, 500)
  add(stem .. "_b", art, place, marker)
  add(stem .. "_c", draw.group({art}):animated(motion.vanish(500)), place, marker, 500)
end

-- A squashed layer cannot turn, so the arms are a few pictures shown in turn.
local function vortex(core, rim, arm)
  local frames, count = {}, 6
  for frame = 1, count do
    local arms = {}
    for i = 0, 2 do
      local angle = 120 * (i + frame / count)
      arms[i + 1] = {draw.arc(28, angle, angle + 70, arm, 3), draw.arc(16, angle + 50, angle + 120, arm, 2.5)}
    end
    frames[frame] = ground.lying(arms):flat()
  end
  return {ground.disc(80, draw.radial(core, core, rim, color.alpha(rim, 0.3))), draw.frames(frames, 70)}
end

-- The vortex keeps to the back of the square, clear of the name. A frame shows the hole where buildings stand in it.
local function hole(shape, mouth, core, rim, arm)
  local frame = ground.face(shape, {fill = color.alpha(rim, 0.22), stroke = rim, width = 5}, 2)
  return {
    frame:at(shape.centre[1] - mouth[1], shape.centre[2] - mouth[2]):animated(motion.blink(0.75, 840)),
    draw.group(vortex(core, rim, arm)):scaled(0.72),
  }
end

local function hovering(piece, count)
  local parts = {}
  for i = 1, count do
    parts[i] = piece:scaled(0.6 + 0.4 * scatter(i, 2)):at(60 * (i - 0.5) / count - 30, 26 + 20 * scatter(i))
      :animated(motion.bob(i % 2 == 0 and 6 or -6, 1600) + motion.blink(0.4, i % 2 == 0 and 1600 or 800))
  end
  return parts
end

local gust = draw.path("M-22 0Q0-6 14 0Q24 6 15 11Q8 12 9 6", rect(-22, -4, 46, 16), {stroke = "#ffe08a", width = 3})
local plagues = {
  {"sickness", hovering(draw.circle(7, {fill = "#8fe36699", stroke = "#3f9c3a", width = 1.5}), 6)},
  {"blackout", hovering(draw.emoji("⚡", 24), 3)},
  {"Yellow", hovering(gust, 4)},
}

for n, shape in ipairs(ground.variants()) do
  local mouth = shape.corner and shape.spot(12, 12) or shape.spot(0, ground.plotRow)
  addCycle("blackhole_" .. n, hole(shape, mouth, "#0a0620", "#7a3cff", "#c9a6ff"), mouth, "BLOCK_EFFECT")
  addCycle("whitehole_" .. n, hole(shape, mouth, "white", "#0098ff", "#2c9be8"), mouth, "BLOCK_EFFECT")
  add("whitehole_" .. n .. "_bg", ground.lying(draw.glow(36, "#d8f8ff")):animated(motion.pulse(1.12, 1200)), mouth,
    "BACK_EFFECT")
  if not shape.corner then
    local plot = shape.spot(0, ground.plotRow)
    for _, plague in ipairs(plagues) do addCycle(plague[1] .. "_" .. n, plague[2], plot, "FRONT_EFFECT") end
    add("Yellow_" .. n .. "_on", draw.emoji("🌪", 70):at(0, 34)
      :animated(motion.slide(-110, 0, 500) .. motion.shake(8, 500) .. (motion.move(110, 20, 400) + motion.fadeOut(400))),
      shape.centre, "FRONT_EFFECT")
    local crack = draw.line({-40, 4, -22, -6, -10, 8, 4, -8, 18, 6, 40, -4}, "#5a3418", 4)
    add("earthquake_" .. n .. "_a", {
      crack:animated(motion.pop(200) + ground.fadeAfter(1100)),
      effect.burst {piece = draw.star(7, "#a8744a", 3, 0.8), count = 12, radius = 70, time = 1000},
    }, shape.centre, "FRONT_EFFECT")
  end
end

-- Around the foot of the structure that it takes, which rises after a second.
local beam = draw.polygon({-10, 84, 10, 84, 30, -6, -30, -6}, draw.vertical("#c8ffb0e0", "#c8ffb030"))
spr:animation("UFO_1", {
  beam:animated(motion.fadeIn(250):after(600) + ground.fadeAfter(1900)),
  iso.standing({masonry.saucer(stuff.accent)}):at(0, 92)
    :animated(motion.slide(-240, 120, 600) .. motion.wait(1500) .. (motion.move(260, 160, 450, "in") + motion.fadeOut(450))),
})
