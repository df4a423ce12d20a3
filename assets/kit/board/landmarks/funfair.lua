-- The landmarks of the funfair board, by city, in the owner's colour.
require "kit"
local masonry = require "kit.board.landmarks.masonry"
local stuff = require "kit.board.materials"

local box, round, dome, ball, slice = iso.box, iso.round, iso.dome, iso.ball, iso.slice
local function shaded(tint) return draw.horizontal(color.lighten(tint, 0.12), tint, color.darken(tint, 0.24)) end
local function mirrored(art) return {art, art:scaled(-1, 1)} end

-- Stripes down a round wall or a pointed canopy, whose half widths are `foot` and `tip`.
local function stripes(foot, tip, height, paint)
  local parts = {}
  local function rim(r, angle) return r * math.sin(angle), -r * iso.slope * math.cos(angle) end
  for i = -2, 2 do
    local from, to = i * 0.62 - 0.16, i * 0.62 + 0.16
    local x1, y1 = rim(foot, from)
    local x2, y2 = rim(foot, to)
    local x3, y3 = rim(tip, to)
    local x4, y4 = rim(tip, from)
    parts[i + 3] = draw.polygon({x1, y1, x2, y2, x3, y3 + height, x4, y4 + height}, color.darken(paint, 0.06 * (i + 2)))
  end
  return draw.group(parts)
end

local function canopy(r, height, tint)
  return draw.group({round {r = r, tip = 0, height = height, color = tint}, stripes(r, 0, height, "white")})
end

local landmarks = {}

-- A tub of popcorn
function landmarks.Popcorn(tint)
  local puffs = {}
  for i, spot in ipairs({{-13, 45, 7}, {12, 45, 7}, {0, 51, 9}, {-7, 41, 7}, {8, 40, 7}, {0, 43, 7}}) do
    puffs[i] = draw.circle(spot[3], draw.radial("white", "#fff6d8", "#f1d99c")):at(spot[1], spot[2])
  end
  return {round {r = 15, tip = 20, height = 35, color = tint, top = stuff.sand}, stripes(15, 20, 35, "white"), puffs}
end

-- A lollipop
function landmarks.Lollipop(tint)
  local swirl = {}
  for i = 0, 5 do
    swirl[i + 1] = draw.path("M0 0Q12 1 17 10Q9 7 0 0Z", rect(0, 0, 17, 10), "white"):scaled(1.15):rotated(60 * i)
  end
  local function disc(paint) return draw.circle(21, paint) end
  return {
    round {r = 13, height = 5, color = stuff.stone}, draw.box(around(0, 15, 4.5, 26), {fill = "white", radius = 2}),
    masonry.relief(disc, tint, 4):at(-1, 41), draw.group(swirl):at(-1, 41),
  }
end

-- A pony on its pole
function landmarks.Ponies(tint)
  local coat, mane = stuff.white, stuff.accent
  local leg = draw.path("M-3 12L-3 0H3L3 12Z", rect(-3, 0, 6, 12), "#dcdcf0")
  return {
    round {r = 16, height = 5, color = stuff.stone},
    draw.box(rect(-1.5, 5, 3, 60), draw.horizontal(stuff.brass, color.darken(stuff.brass, 0.3))),
    draw.path("M19 33C30 34 28 20 24 15C22 20 20 24 16 26Z", rect(16, 15, 13, 19), mane), leg:rotated(-35):at(-15, 12),
    leg:rotated(20):at(-8, 10), leg:rotated(-15):at(11, 10), leg:rotated(25):at(17, 11),
    draw.path("M-16 48C-18 40-20 20-8 19Q6 15 19 20C23 28 20 37 11 36Q2 35-3 36C-5 42-8 50-12 52L-25 45Q-27 39-22 39Z",
      rect(-26, 16, 48, 37), shaded(coat)),
    draw.path("M-12 54C-2 52-1 42 1 35L-5 34Q-7 44-14 50Z", rect(-14, 34, 15, 20), mane),
    draw.polygon({-14, 50, -9, 51, -10, 58}, coat), draw.circle(1.6, "navy"):at(-17, 46),
    draw.path("M-4 37Q4 33 13 37V26Q4 22-4 26Z", rect(-4, 24, 17, 13), tint),
  }
end

-- A giraffe
function landmarks.Safari(tint)
  local fur, spots = "#edd093", {}
  for i, spot in ipairs({{-8, 21, 6}, {1, 23, 7}, {10, 20, 6}, {-11, 33, 5}, {-11, 43, 4},
    {4, 16, 4}}) do spots[i] = draw.ellipse(around(spot[1], spot[2], spot[3], spot[3] * 0.85), stuff.earth) end
  local function leg(x) return draw.box(rect(x, 0, 4.5, 17), color.darken(fur, 0.1)) end
  return {
    dome {r = 19, height = 4, color = stuff.leaf}, leg(-11), leg(-4), leg(6), leg(12),
    draw.line({16, 24, 21, 13}, stuff.earth, 2),
    draw.path("M-16 61C-17 44-17 20-11 14H15C19 20 18 28 11 28Q-3 29-6 36L-7 61Z", rect(-17, 14, 35, 47), shaded(fur)),
    spots,
    draw.line({-13, 63, -14, 71}, stuff.earth, 2), draw.line({-8, 63, -7, 71}, stuff.earth, 2),
    draw.path("M-5 64C-9 69-17 67-22 61Q-28 57-24 54Q-15 52-7 57Z", rect(-27, 53, 22, 15), shaded(fur)),
    draw.circle(1.6, "navy"):at(-15, 62), draw.path("M-16.5 42Q-11 38-6.5 42V36Q-11 32-16.5 36Z", rect(-17, 34, 11, 8),
      tint),
  }
end

-- A dinosaur. It is low, since the toll of a far square lies right behind.
function landmarks.Dinos(tint)
  local skin = "#74b58e"
  local function leg(x, shade) return draw.box(rect(x, -3, 7, 13), {fill = color.darken(skin, shade), radius = 2}) end
  local plates = {}
  for i, plate in ipairs({{-15, 18, 34, 0.8}, {-8, 24, 18, 1}, {1, 26, 0, 1.2}, {10, 23, -20, 1},
    {17, 16, -42, 0.8}}) do
    plates[i] = draw.polygon({-5, -3, 5, -3, 3.5, 5, 0, 9, -3.5, 5},
      tint):scaled(plate[4]):rotated(plate[3]):at(plate[1], plate[2])
  end
  return {
    dome {r = 21, height = 4, color = stuff.sand}, leg(-12, 0.28), leg(9, 0.28), plates,
    draw.path("M-28 12C-29 6-22 5-15 8Q0 3 14 7Q21 9 30 4C28 14 20 16 15 20C8 27-6 28-14 19C-20 19-27 18-28 12Z",
      rect(-29, 3, 59, 23), shaded(skin)),
    draw.circle(1.7, "navy"):at(-22, 13.5), leg(-7, 0.12), leg(4, 0.12),
  }
end

-- A log boat at the foot of its slide
function landmarks.Flume(tint)
  local function drop(x, y, r) return draw.circle(r, "#f4fcff"):at(x, y) end
  local function rider(u) return ball {r = 4.6, color = stuff.sand, at = {u, 0, 9}} end
  return {
    draw.ellipse(around(0, 0, 60, 35), stuff.water),
    box {u = 4, v = 13, height = 32, color = stuff.earth, at = {14, 6}},
    slice {shape = {-6, 0, 0, 0, 17, 32, 17, 40, -6, 5}, depth = 13, color = stuff.slate, at = {0, 6}},
    iso.face({{-6, 1, 5.5}, {17, 1, 40.5}, {17, 11, 40.5}, {-6, 11, 5.5}}, "#d5f1f9"),
    drop(-20, 10, 6), drop(-12, 14, 5), drop(17, 2, 5),
    draw.group({slice {shape = {-13, 0, 13, 0, 15, 10, -16, 10}, depth = 13, color = tint}, rider(7),
      rider(-3)}):at(iso.point(-4, -4, 1)),
    drop(-27, 0, 5), drop(-22, -7, 6), drop(-12, -11, 4.5), drop(-30, 7, 3),
  }
end

-- A dolphin that leaps through a ring
function landmarks.Dolphin(tint)
  local skin = "#8fa6cf"
  return {
    draw.ellipse(around(0, 0, 60, 35), stuff.water), draw.ellipse(around(0, -2, 34, 15), {stroke = "white", width = 2}),
    draw.path("M4 9A12 21 0 0 1 4 51", rect(4, 9, 12, 42), {stroke = color.darken(tint, 0.15), width = 4.5}),
    draw.path("M-27 21C-22 42-2 49 12 38C21 31 24 20 23 9L31 1L21 4L10 1L18 10C16 20 9 26-2 27Q-12 28-20 22Z",
      rect(-27, 1, 58, 43), draw.vertical(skin, skin, "#eef2fb")),
    draw.path("M-1 41Q6 52 14 51Q10 44 11 38Z", rect(-1, 38, 15, 14), color.darken(skin, 0.12)),
    draw.path("M-6 29Q-5 20 2 17Q3 24 2 28Z", rect(-6, 17, 9, 12), color.darken(skin, 0.15)),
    draw.circle(1.8, "navy"):at(-15, 30), draw.path("M4 9A12 21 0 0 0 4 51", rect(-8, 9, 12, 42),
      {stroke = tint, width = 4.5}),
  }
end

-- A racing car
function landmarks.Karts(tint)
  local function wheel(u, v)
    return {slice {shape = iso.wheel(6.5, 6.5), depth = 6, color = stuff.dark, at = {u, v}},
      iso.upright(draw.circle(2.6, "white")):at(iso.point(u, v - 3, 6.5))}
  end
  return {
    iso.face({{-16, -16, 0.5}, {16, -16, 0.5}, {16, 16, 0.5}, {-16, 16, 0.5}}, stuff.slate), wheel(11, 10),
    wheel(-10, 10),
    slice {shape = {-21, 3, 17, 3, 17, 14, 7, 14, 3, 10, -6, 10, -21, 6}, depth = 13, color = tint},
    ball {r = 6, color = stuff.white, at = {3, 0, 11}},
    box {u = 5, v = 22, height = 3, color = "white", at = {16, 0, 19}}, wheel(11, -9), wheel(-10, -9),
    iso.upright(draw.circle(4.5, "white")):at(iso.point(2, -6.5, 7)),
  }
end

-- An arcade machine
function landmarks.Arcade(tint)
  local function across(points, paint) return iso.face(points, paint) end
  return {
    slice {shape = {-11, 0, 11, 0, 11, 50, -9, 50, -9, 42, -3, 38, -6, 25, -13, 21, -11, 17}, depth = 22, color = tint},
    across({{-9, -9, 43}, {-9, 9, 43}, {-9, 9, 49}, {-9, -9, 49}}, "#fff0b0"),
    across({{-3, -9, 37}, {-6, -9, 26}, {-6, 9, 26}, {-3, 9, 37}}, "#2c3163"),
    across({{-4, -3, 34}, {-5, -3, 29}, {-5, 3, 29}, {-4, 3, 34}}, "#8ff0c4"),
    across({{-6, -10, 25}, {-13, -10, 21}, {-13, 10, 21}, {-6, 10, 25}}, "white"),
    draw.line({-14, 12, -14, 19}, stuff.dark, 2), draw.circle(3, stuff.accent):at(-14, 20),
    draw.circle(1.8, stuff.accent):at(-6, 9), draw.circle(1.8, stuff.dark):at(-2, 7),
    iso.face({{-11, -5, 5}, {-11, 5, 5}, {-11, 5, 13}, {-11, -5, 13}}, stuff.dark),
  }
end

-- A carousel
function landmarks.Twirler(tint)
  local function horse(x, y) return draw.group({draw.line({0, -3, 0, 21}, stuff.brass, 1.8),
    draw.path("M-6 9L-9 6L-4 4L-4-1H-2L-1 2H3L4-1H6L6 5Q6 7 3 7H-1Z", rect(-9, -1, 15, 10), "white")}):at(x, y) end
  return {
    round {r = 24, height = 6, color = stuff.white, top = stuff.stone},
    round {r = 7, height = 23, color = stuff.accent, at = {0, 0, 6}}, horse(-15, 8), horse(15, 8), horse(0, -2),
    round {r = 26, height = 4, color = color.darken(tint, 0.1), at = {0, 0, 27}}, canopy(26, 21, tint):at(0, 31),
    draw.circle(3, stuff.brass):at(0, 53),
  }
end

-- A teacup to ride in
function landmarks.Teacups(tint)
  local dot = draw.circle(3, "white")
  return {
    round {r = 25, height = 4, color = stuff.white}, draw.ellipse(around(0, 4, 34, 21), stuff.stone),
    draw.path("M16 15C34 14 32 36 18 33", rect(16, 15, 14, 19), {stroke = color.darken(tint, 0.2), width = 5}),
    round {r = 12, tip = 21, height = 28, color = tint, top = "white", at = {0, 0, 7}},
    draw.ellipse(around(0, 34, 35, 21), stuff.earth),
    dot:at(-12, 16), dot:at(0, 12), dot:at(12, 16), dot:at(-6, 4), dot:at(6, 4),
  }
end

-- A teddy bear
function landmarks.Toybox(tint)
  local fur = "#b98f6c"
  local half = draw.group({
    draw.circle(7, fur):at(-12, 49), draw.circle(3.6, color.lighten(fur, 0.4)):at(-12, 49),
    draw.ellipse(around(0, 0, 10, 17), color.darken(fur, 0.08)):rotated(-40):at(-15, 20),
  })
  local feet = draw.group({draw.circle(7.5, fur):at(-11, 3), draw.circle(4, color.lighten(fur, 0.45)):at(-11, 3),
    draw.circle(2, "navy"):at(-6, 41)})
  return {
    mirrored(half), draw.ellipse(around(0, 14, 31, 30), shaded(fur)),
    draw.ellipse(around(0, 13, 17, 18), color.lighten(fur, 0.4)), draw.circle(17, shaded(fur)):at(0, 39),
    draw.ellipse(around(0, 34, 15, 11), color.lighten(fur, 0.5)), draw.ellipse(around(0, 37, 5, 3.5), "navy"),
    mirrored(feet),
    mirrored(draw.polygon({0, 24, -12, 30, -12, 18}, tint)), draw.circle(3, color.darken(tint, 0.2)):at(0, 24),
  }
end

-- A ghost
function landmarks.Spooks(tint)
  return {
    round {r = 17, height = 4, color = stuff.slate},
    draw.path("M-18 5C-19 30-18 58 0 58S19 30 18 5Q13 0 9 6Q5 0 0 6Q-5 0-9 6Q-13 0-18 5Z", rect(-19, 2, 38, 56),
      draw.horizontal("white", "white", "#cfcfe9")),
    mirrored(draw.group({draw.ellipse(around(-6.5, 40, 6, 9), "navy"), draw.ellipse(around(-21, 26, 12, 8), "white")})),
    draw.ellipse(around(0, 29, 8, 9), "navy"),
    mirrored(draw.polygon({0, 17, -10, 22, -10, 12}, tint)), draw.circle(2.6, color.darken(tint, 0.2)):at(0, 17),
  }
end

-- A magician's hat
function landmarks.Magic(tint)
  local hat = "#4a5284"
  local ear = draw.group({draw.ellipse(around(-6, 55, 8, 24), "white"),
    draw.ellipse(around(-6, 54, 3.6, 16), "#eec6d4")})
  return {
    round {r = 25, height = 3, color = hat}, round {r = 14, tip = 18, height = 31, color = hat, top = "#2c3163",
      at = {0, 0, 3}}, round {r = 14.3, tip = 15.3, height = 8, color = tint, top = "clear", at = {0, 0, 3}},
    ear, ear:scaled(-1, 1):rotated(-8), draw.path("M-12 34C-14 51 14 51 12 34Q0 24-12 34Z", rect(-13, 28, 26, 20),
      shaded(stuff.white)), mirrored(draw.circle(1.9, "navy"):at(-5, 39)), draw.circle(1.8, "#e79ab4"):at(0, 36),
  }
end

-- A circus tent
function landmarks.BigTop(tint)
  return {
    round {r = 25, height = 16, color = tint}, stripes(25, 25, 16, "white"),
    draw.path("M-7-12V0Q-2 4 0 6Q4 2 7-2V-13Q0-17-7-12Z", rect(-7, -15, 14, 21), stuff.dark):at(0, -1),
    round {r = 28, tip = 10, height = 17, color = tint, at = {0, 0, 16}}, stripes(28, 10, 17, "white"):at(0, 16),
    canopy(10, 15, tint):at(0, 33), draw.line({0, 47, 0, 59}, stuff.dark, 1.8),
    draw.polygon({1, 59, 12, 55, 1, 51}, tint),
  }
end

-- A big wheel
function landmarks.Wheel(tint)
  local spokes, cabins = {}, {}
  for i = 0, 7 do
    local angle = math.rad(45 * i + 22.5)
    local x, y = 25 * math.cos(angle), 25 * math.sin(angle)
    spokes[i + 1] = draw.line({0, 0, x, y}, stuff.slate, 1.8)
    cabins[i + 1] = draw.box(around(x, y - 2, 9, 9), {fill = i % 2 == 0 and tint or "white", radius = 3})
  end
  return {
    box {u = 24, height = 4, color = stuff.stone}, draw.line({3, 36, 15, 6}, stuff.slate, 3),
    draw.line({3, 36, -9, 8}, stuff.slate, 3),
    draw.group({spokes, draw.circle(25, {stroke = stuff.white, width = 4}),
      draw.circle(16, {stroke = stuff.white, width = 1.8}), cabins}):at(0, 37),
      draw.line({0, 37, 12, 0}, "#a9b1d4", 3.6), draw.line({0, 37, -12, 2}, "#a9b1d4", 3.6),
      draw.circle(4, tint):at(0, 37),
  }
end

-- A roller coaster
function landmarks.Coaster(tint)
  local loop = "M-31 20C-22 20-16 4 0 3C22 3 26 39 2 40C-20 40-18 4 4 3C16 3 22 6 30 15"
  local function track(paint, width) return draw.path(loop, rect(-31, 3, 61, 37), {stroke = paint, width = width}):at(0,
    6) end
  local function pillar(x, foot, top) return draw.line({x, foot, x, top}, stuff.slate, 3) end
  local function car(x, y, turn)
    return draw.group({draw.circle(3.6, stuff.sand):at(0, 11),
      draw.box(around(0, 5, 12, 9), {fill = stuff.dark, radius = 2.5})}):rotated(turn):at(x, y)
  end
  return {
    box {u = 26, height = 4, color = stuff.stone}, pillar(2, 8, 46), pillar(-24, 2, 22), pillar(25, 2, 18),
    track(color.darken(tint, 0.3), 7.5), track(tint, 4.5),
    car(-28, 27, -8), car(-17, 20, -40),
  }
end

-- The castle in the middle of the park
function landmarks.Castle(tint)
  return masonry.castle(tint, {r = 4, side = 21, wall = 15, keep = 37, color = "#f3dfe9"})
end

return landmarks
