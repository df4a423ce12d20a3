-- The shows of the corner squares, in a corner's own space. "back" lies behind the pieces and "front" before them;
-- "a" opens, "b" stays and "c" closes.
require "kit"
local geometry = require "world.board_geometry"
local ground = require "kit.board.ground"
local specials = require "kit.board.specials"
local stuff = require "kit.board.materials"
local tiles = require "kit.board.tiles"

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
  return draw.polygon({-3, 0, 3, 0, 24, 110, -24, 110}, draw.vertical("#fff6b000", "#fff6b0a0")):at(x, 0):rotated(lean)
    :animated(motion.sway(lean, 2400))
end

local function pennants()
  local parts, tints = {draw.path("M-66 4Q0-52 66 4", rect(-66, -26, 132, 30), {stroke = "white", width = 1.5})},
  {stuff.accent, "white"}
  for i = 1, 7 do
    local share = i / 8
    parts[i + 1] = draw.polygon({-6, 0, 6, 0, 0, -13}, tints[i % 2 + 1]):at(132 * share - 66,
      4 - 112 * share * (1 - share))
  end
  return draw.group(parts):flat():at(0, -16):animated(motion.bob(2, 1200))
end

local function torch(x)
  local flame = "M0 0C-9 1-8 10-5 13C-4 10-3 9-2 9C-2 14 0 18 3 20C2 16 8 14 7 7C7 2 4 0 0 0Z"
  local bowl = iso.standing {iso.round {r = 3, tip = 6, height = 12, color = stuff.slate}}
  local fire = {draw.path(flame, rect(-9, 0, 17, 20), "#ff9f4a"),
    draw.path(flame, rect(-9, 0, 17, 20), "#ffe9a0"):scaled(0.5)}
  return draw.group({draw.group(fire):flat():at(0, 11):animated(motion.pulse(1.15, 600)), bowl}):at(x, 0)
end

local olympic = file "GameEffectOlympic"
addShow(olympic, "Olympic", "back", {floodlight(-56, -14), floodlight(56, 14)})
addShow(olympic, "Olympic", "front", {pennants(), torch(-66), torch(66)})
for i, side in ipairs({1, 0}) do
  local shape = geometry.shape(side, false)
  olympic:animation("location_bottom_00" .. i, {
    ground.face(shape, {fill = "#ffe14a88", stroke = "orange", width = 4}):at(shape.centre)
      :animated(motion.blink(0.2, 500):times(3) + ground.fadeAfter(1400)),
    effect.burst {radius = 80, time = 900}:at(shape.centre),
  })
end

local function cloud()
  local drops = {}
  for i = -1, 1 do drops[i + 2] = draw.line({0, 0, -3, -9}, "#bfe9ff", 2.5):at(13 * i, i == 0 and -19 or -14) end
  return draw.group({drops, look.cloud(52):tinted("#c9d0ea")}):flat()
end

local function fin()
  return draw.group({ground.disc(30, {stroke = "white", width = 2}),
    iso.standing {draw.path("M-9 0Q-4 16 9 20Q4 10 9 0Z", rect(-9, 0, 18, 20),
      draw.horizontal(stuff.slate, stuff.dark))}}):flat()
end

local function rock()
  return iso.standing {iso.ball {r = 10, color = stuff.slate}, draw.ellipse(around(-3, 12, 6, 4), stuff.dark),
    draw.circle(1.5, stuff.dark):at(4, 7)}
end

local function boat()
  return iso.standing {draw.polygon({0, 0, -9, 3, 0, 17}, "#ffffff"), draw.polygon({0, 0, 9, 3, 0, 17}, "#cdd2ea"),
    draw.polygon({-17, 6, 17, 6, 10, -4, -10, -4}, "#e6e8f6")}
end

local function clock()
  return iso.standing {draw.circle(15, {fill = "white", stroke = stuff.accent, width = 4}),
    draw.line({0, 8, 0, 0, 6, -3}, stuff.dark, 2.4)}
end

-- By map kind: what hangs over a stranded piece, and what keeps it company on the left and on the right.
local COMPANY = {[0] = {cloud, fin, fin}, {rock, rock, rock}, {cloud, boat, fin}, [4] = {clock}}

ground.eachMap("GameEffectIsland", function(map, island)
  local above, left, right = unpack(COMPANY[map.kind])
  addShow(island, "island", "back", above():at(-34, 92):animated(motion.drift(12, 2000)), nil, "Sound/GameFx/island.wav")
  addShow(island, "island", "front", {
    left and left():at(-52, 6):animated(motion.drift(8, 2000)),
    right and right():scaled(0.8):at(50, 6):animated(motion.bob(2, 1000)),
  })
end)

-- How the craft leaves: the plane climbs, the rocket rises, and the trains run off the board.
local WAYS = {[0] = {380, 330}, {0, 420}, {330, 206}, [4] = {330, 206}}

local pad = ground.disc(124, {fill = "#ffffff28", stroke = "white", width = 4})
local function glint(x, y, delay)
  return draw.star(8, "white", 4, 0.3):at(x,
    y):animated(motion.keys {{0, opacity = 0}, {delay, y = 0}, {delay + 300, opacity = 1}, {1400, y = 26, opacity = 0},
    {1600}})
end
local glints = {glint(-50, 0, 0), glint(50, 4, 500), glint(-22, -24, 300), glint(27, -22, 800)}

ground.eachMap("GameEffectWorldTour", function(map, tour)
  local x, y = unpack(WAYS[map.kind])
  local leaving = motion.shake(2, TAKE_OFF_MS) .. (motion.move(x, y, 700, "in") + ground.fadeAfter(500, 200))
  local ring = pad:animated(motion.blink(0.4, 1200))
  addShow(tour, "spaceship", "back", ring, {
    pad:animated(ground.fadeAfter(TAKE_OFF_MS, 400)), specials.craft(map):at(0, tiles.cornerRow):animated(leaving),
  })
  addShow(tour, "spaceship", "front", glints,
    ground.lying(effect.burst {piece = draw.circle(13, "#ffffffe0"), count = 12, radius = 90, time = 1200}))
end)
