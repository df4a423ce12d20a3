-- The shows of the corner squares, in a corner's own space. "back" lies behind the pieces and "front" before them;
-- "a" opens, "b" stays and "c" closes.
require "kit"
local geometry = require "world.board_geometry"
local ground = require "kit.board.ground"

local CENTRE = geometry.shape(0, true).centre
local TAKE_OFF_MS = 600

local function addShow(spr, stem, layer, art, departure, sound)
  local function add(phase, content, time, startsFlight)
    spr:animation(("%s_%s_%s"):format(stem, phase, layer), {time = time}, function(fx)
      if sound and phase == "a" then fx:sound(sound, 0) end
      fx:add(draw.group({content}), {at = CENTRE})
      if startsFlight then fx:script("PlayerStart", "", nil, TAKE_OFF_MS) end
    end)
  end
  add("a", draw.group({art}):animated(motion.pop(450)), 450)
  add("b", art)
  add("c", departure or draw.group({art}):animated(motion.fadeOut(400)), not departure and 400 or nil, departure)
end

local function floodlight(x, lean)
  return draw.polygon({-3, 0, 3, 0, 26, 110, -26, 110}, draw.vertical("#fff6b000", "#fff6b0d0")):at(x, 0):rotated(lean)
    :animated(motion.sway(lean, 2400))
end

local function pennants()
  local parts = {draw.path("M-66 4Q0-52 66 4", rect(-66, -26, 132, 30), {stroke = "white", width = 1.5})}
  for i = 1, 7 do
    local share = i / 8
    parts[i + 1] = draw.polygon({-6, 0, 6, 0, 0, -13}, color.players[i % 6])
      :at(132 * share - 66, 4 - 112 * share * (1 - share))
  end
  return draw.group(parts):flat():at(0, -16):animated(motion.bob(2, 1200))
end

local olympic = file "GameEffectOlympic"
addShow(olympic, "Olympic", "back", {floodlight(-56, -14), floodlight(56, 14)})
addShow(olympic, "Olympic", "front", {pennants(), draw.emoji("🔥", 26):at(-66, 10):animated(motion.pulse(1.2, 600)),
  draw.emoji("🔥", 26):at(66, 10):animated(motion.pulse(1.2, 600))})
for i, side in ipairs({1, 0}) do
  local shape = geometry.shape(side, false)
  olympic:animation("location_bottom_00" .. i, {
    ground.face(shape, {fill = "#ffe14a88", stroke = "orange", width = 4}):at(shape.centre)
      :animated(motion.blink(0.2, 500):times(3) + ground.fadeAfter(1400)),
    effect.burst {radius = 80, time = 900}:at(shape.centre),
  })
end

-- By map kind: what hangs over a stranded piece and what keeps it company, and what carries a traveller off.
local CAST = {
  [0] = {weather = "🌧", company = {"🦈", "🦀"}, craft = draw.emoji("✈", 54):rotated(45)},
  [1] = {weather = "☄", company = {"👾", "🛰"}, craft = draw.emoji("🚀", 58):rotated(45)},
  [2] = {weather = "🌧", company = {"🐟", "🐢"}, craft = draw.emoji("🎫", 44):rotated(20)},
  [4] = {weather = "💤", company = {"🐌", "🐢"}, craft = draw.emoji("🎟", 44):rotated(20)},
}

local surf = ground.disc(132, {stroke = "#ffffffd0", width = 4}):animated(motion.pulse(0.88, 2000) + motion.blink(0.4, 2000))
ground.eachMap("GameEffectIsland", function(map, island)
  local cast = CAST[map.kind]
  addShow(island, "island", "back", {surf, draw.emoji(cast.weather, 50):at(-34, 92):animated(motion.drift(12, 2000))},
    nil, "Sound/GameFx/island.wav")
  addShow(island, "island", "front", {
    draw.emoji(cast.company[1], 34):at(-52, 14):animated(motion.drift(10, 2000) + motion.sway(8, 2000)),
    draw.emoji(cast.company[2], 26):at(46, 14):animated(motion.bob(3, 1000)),
  })
end)

local pad = ground.disc(112, {fill = "#9ff0ff77", stroke = "#e8ffff", width = 4})
local beam = draw.path("M-46 0Q0-38 46 0V110H-46Z", rect(-46, -20, 92, 130), draw.vertical("#bff4ff00", "#bff4ff80"))
local launch = motion.shake(3, TAKE_OFF_MS) .. (motion.move(0, 420, 700, "in") + ground.fadeAfter(500, 200))
ground.eachMap("GameEffectWorldTour", function(map, tour)
  local craft = CAST[map.kind].craft:at(50, 34)
  addShow(tour, "spaceship", "back", {pad:animated(motion.blink(0.5, 1200)), craft:animated(motion.bob(5, 1200))},
    {pad:animated(ground.fadeAfter(TAKE_OFF_MS, 400)), craft:animated(launch)})
  addShow(tour, "spaceship", "front", beam:animated(motion.blink(0.5, 1200)), {
    beam:animated(motion.keys {{0}, {TAKE_OFF_MS, sy = 2}, {TAKE_OFF_MS + 400, sx = 0.1, opacity = 0}}),
    ground.lying(effect.burst {piece = draw.circle(13, "#ffffffe0"), count = 12, radius = 90, time = 1200}),
  })
end)
