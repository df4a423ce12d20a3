-- The landmarks of the blossom board, by city, in the owner's colour.
require "kit"
local masonry = require "kit.board.landmarks.masonry"
local stuff = require "kit.board.materials"

local box, round, dome, ball, roof, slice = iso.box, iso.round, iso.dome, iso.ball, iso.roof, iso.slice
local function shaded(tint) return draw.horizontal(color.lighten(tint, 0.12), tint, color.darken(tint, 0.24)) end
local function mirrored(art) return {art, art:scaled(-1, 1)} end

local landmarks = {}

-- A sheaf
function landmarks.Reeds(tint)
  local stalks = {}
  for i = -4, 4 do
    local ear = draw.ellipse(around(0, 47, 6, 17), i % 2 == 0 and stuff.sand or color.darken(stuff.sand, 0.14))
    stalks[#stalks + 1] = draw.group({draw.line({0, 0, 0, 42}, color.darken(stuff.sand, 0.22), 3),
      ear}):rotated(-i * 7.5)
  end
  return {
    draw.path("M-14-4Q0-12 14-4L5 18H-5Z", rect(-14, -12, 28, 30), shaded(stuff.sand)), draw.group(stalks):at(0, 8),
    draw.path("M-7 15Q0 11 7 15V22Q0 18-7 22Z", rect(-7, 11, 14, 11), tint),
    draw.path("M0 17L-11 6L-6 4L2 14Z", rect(-11, 4, 13, 13), tint),
  }
end

-- A teapot
function landmarks.Teahill(tint)
  return {
    round {r = 18, height = 3, color = stuff.stone},
    draw.path("M14 15C34 13 30 38 14 34", rect(14, 13, 17, 23), {stroke = color.darken(tint, 0.2), width = 5}),
    draw.path("M-13 11C-25 14-24 29-31 36L-25 38C-17 33-18 27-10 26Z", rect(-31, 11, 21, 27), color.darken(tint, 0.06)),
    draw.path("M-18 20C-18 43 18 43 18 20C18 10 11 4 0 4S-18 10-18 20Z", rect(-18, 3, 36, 35), shaded(tint)),
    draw.path("M-18 23Q0 14 18 23V18Q0 9-18 18Z", rect(-18, 9, 36, 14), "white"),
    dome {r = 10, height = 6, color = stuff.white, at = {0, 0, 36}}, draw.circle(3.2, tint):at(0, 45),
  }
end

-- Bamboo
function landmarks.Bambu(tint)
  local leaf = draw.path("M0 0Q8 8 19 4Q10-4 0 0Z", rect(0, -3, 19, 10), stuff.leaf)
  local function cane(x, y, height)
    local parts = {draw.box(rect(-3, 0, 6, height), draw.horizontal("#9ccf9a", "#4f9c6c"))}
    for joint = 10, height, 11 do parts[#parts + 1] = draw.line({-3.6, joint, 3.6, joint},
      color.darken(stuff.leaf, 0.3), 1.6) end
    parts[#parts + 1] = {leaf:rotated(20):at(2, height - 4), leaf:scaled(-1, 1):rotated(-10):at(-2, height - 12),
      leaf:scaled(0.8):rotated(-25):at(2, height - 20)}
    return draw.group(parts):at(x, y)
  end
  return {round {r = 16, tip = 19, height = 11, color = tint, top = stuff.earth}, cane(-8, 13, 40), cane(9, 12, 32),
    cane(0, 8, 50)}
end

-- A crane
function landmarks.Cranes(tint)
  return {
    dome {r = 18, height = 6, color = stuff.slate}, draw.line({0, 4, 0, 22}, stuff.dark, 2.2),
    draw.line({5, 4, 5, 22}, stuff.dark, 2.2),
    draw.path("M12 22C24 24 27 14 25 8C17 12 10 14 7 20Z", rect(7, 8, 20, 16), stuff.dark),
    draw.path("M-13 33C-15 22 8 15 22 24C20 37-2 42-13 33Z", rect(-15, 18, 37, 22), shaded(stuff.white)),
    draw.path("M-9 30C-22 42-5 46-12 56", rect(-18, 30, 14, 26), {stroke = "white", width = 5}),
    draw.line({-14, 57, -25, 54}, stuff.brass, 2.8),
    draw.circle(5, "white"):at(-12, 57), draw.path("M-17 58Q-12 66-7 58Q-12 60-17 58Z", rect(-17, 58, 10, 6), tint),
    draw.circle(1.2, "navy"):at(-14, 56.5),
    draw.path("M0 33Q14 36 21 24Q8 22-2 27Z", rect(-2, 22, 23, 14), tint),
  }
end

-- A kite that has come down. It is low, since the toll of a far square lies right behind.
function landmarks.Kitehill(tint)
  local bow = draw.polygon({-5, 3, 5, -3, 5, 3, -5, -3}, color.lighten(tint, 0.3))
  local function quarter(x, y, paint) return draw.polygon({0, y, x, 3, 0, 3}, paint) end
  return {
    dome {r = 24, height = 11, color = stuff.leaf},
    draw.path("M8 8Q20 8 19-3", rect(8, -3, 12, 11), {stroke = stuff.dark, width = 1.6}), bow:at(17, 6), bow:at(19, -2),
    draw.group({
      quarter(-15, 18, tint), quarter(15, 18, "white"), quarter(-15, -20, "white"),
      quarter(15, -20, color.darken(tint, 0.15)),
    }):scaled(1, 0.85):rotated(24):at(0, 17),
  }
end

-- Carp that swim in the wind
function landmarks.Koiford(tint)
  local function carp(y, paint, size)
    local scales = {}
    for i = 0, 2 do scales[i + 1] = draw.arc(4, 100, 260, "#ffffffc0", 1.6):at(12 + 6 * i, 0) end
    return draw.group({draw.path("M0-7Q15-9 29-3L38-8L35 0L38 8L29 3Q15 9 0 7Z", rect(0, -9, 38, 18), paint),
      draw.ellipse(around(0, 0, 5, 14), "white"),
      draw.circle(2.6, "white"):at(6, 2), draw.circle(1.4, "navy"):at(6, 2), scales}):scaled(size):at(-11, y)
  end
  return {
    box {u = 16, height = 5, color = stuff.stone}, draw.line({-12, 4, -12, 63}, stuff.earth, 2.8),
    draw.circle(3.4, stuff.brass):at(-12, 64),
    carp(52, tint, 1), carp(35, stuff.slate, 0.85), carp(20, color.lighten(tint, 0.35), 0.7),
  }
end

-- A ferry
function landmarks.Ferry(tint)
  local panes = {}
  for i = -2, 2 do panes[i + 3] = draw.circle(1.6, stuff.glass):at(5 * i, 0) end
  return {
    draw.ellipse(around(0, 0, 60, 35), stuff.water),
    slice {shape = {-14, 0, 13, 0, 17, 10, -18, 10}, depth = 14, color = tint},
    box {u = 24, v = 11, height = 8, color = stuff.white, at = {1, 0, 10}},
    iso.upright(draw.group(panes)):at(iso.point(1, -5.5, 14)),
    box {u = 14, v = 9, height = 7, color = stuff.white, windows = {3, 1}, glass = stuff.glass, at = {-2, 0, 18}},
    round {r = 3.8, height = 13, color = tint, at = {4, 0, 23}},
    round {r = 3.8, height = 4, color = stuff.dark, at = {4, 0, 34}},
  }
end

-- Ink and brush
function landmarks.Inkwell(tint)
  local brush = draw.group({draw.box(rect(-2.2, 14, 4.4, 36),
    {fill = draw.horizontal(stuff.sand, stuff.earth), radius = 2}),
    draw.path("M-4 15Q-5 6 0-3Q5 6 4 15Z", rect(-4, -3, 8, 18), stuff.dark)})
  return {
    iso.face({{-15, -15, 1}, {15, -15, 1}, {15, 15, 1}, {-15, 15, 1}}, "white"), brush:rotated(-24):at(5, 25),
    round {r = 17, tip = 13, height = 17, color = tint, top = stuff.dark, at = {0, 0, 2}},
    draw.box(around(0, 4, 15, 9), {fill = "white", radius = 2}),
  }
end

-- A great drum
function landmarks.Taiko(tint)
  local nails = {}
  for i = 0, 11 do nails[i + 1] = draw.circle(1.1, stuff.dark):at(15.5 * math.cos(i * math.pi / 6),
    15.5 * math.sin(i * math.pi / 6)) end
  return {
    box {u = 5, v = 26, height = 12, color = stuff.earth, at = {8, 0}},
    box {u = 5, v = 26, height = 12, color = stuff.earth, at = {-6, 0}},
    slice {shape = iso.wheel(18, 18), along = "v", depth = 22, color = tint, at = {1, 0, 10}},
    iso.upright({draw.circle(17, stuff.stone), nails, draw.circle(7, {stroke = stuff.dark, width = 2})},
      "v"):at(iso.point(-10, 0, 28)),
  }
end

-- A tree in blossom
function landmarks.Plumly(tint)
  local petals, tuft = {}, color.lighten(tint, 0.42)
  for i, spot in ipairs({{13, 33, 13}, {-14, 31, 14}, {1, 44, 16}, {-2, 30, 12}}) do
    petals[i] = draw.circle(spot[3], draw.radial(color.lighten(tint, 0.65), tuft,
      color.lighten(tint, 0.12))):at(spot[1], spot[2])
  end
  local flower = draw.star(4, "white", 5, 0.6)
  return {
    dome {r = 17, height = 5, color = stuff.leaf},
    draw.path("M-5 2Q2 14-3 28L4 28Q7 14 6 2Z", rect(-5, 2, 12, 26), shaded(stuff.earth)), petals,
    flower:at(-15, 34), flower:at(3, 49), flower:at(13, 34), flower:at(-1, 29),
  }
end

-- A robe on its stand
function landmarks.Silkby(tint)
  local flower = draw.star(4.4, color.lighten(tint, 0.6), 5, 0.6)
  return {
    box {u = 18, height = 4, color = stuff.earth}, draw.line({0, 4, 0, 52}, stuff.earth, 3),
    draw.line({-27, 50, 27, 50}, stuff.earth, 3),
    draw.path("M-7 52L-26 49V24H-13V6Q0 1 13 6V24H26V49L7 52L0 42Z", rect(-26, 3, 52, 49), shaded(tint)),
    draw.line({-7, 52, 2, 36, 2, 5}, "white", 3), draw.line({7, 52, -1, 38}, "white", 3),
    draw.box(rect(-13, 21, 26, 9), stuff.accent), flower:at(-19, 32), flower:at(19, 38), flower:at(-7, 12),
    flower:at(8, 15),
  }
end

-- A stone lantern
function landmarks.Lantern(tint)
  return {
    box {u = 22, height = 5, color = stuff.stone}, round {r = 6, height = 16, color = stuff.stone, at = {0, 0, 5}},
    box {u = 18, height = 4, color = stuff.stone, at = {0, 0, 19}},
    box {u = 14, height = 16, color = stuff.stone, windows = {1, 1}, glass = "#ffe79a", at = {0, 0, 23}},
    box {u = 20, height = 2.5, color = color.darken(tint, 0.2), at = {0, 0, 39}},
    roof {u = 20, height = 13, color = tint, at = {0, 0, 41}}, ball {r = 3.4, color = stuff.stone, at = {0, 0, 52}},
  }
end

-- A great bell
function landmarks.Belltop(tint)
  local post = draw.box(rect(-2.5, 0, 5, 45), draw.horizontal(stuff.earth, color.darken(stuff.earth, 0.25)))
  local bell = draw.path("M-16 0C-11 7-13 29 0 31C13 29 11 7 16 0Q0-8-16 0Z", rect(-16, -4, 32, 35),
    shaded(stuff.brass))
  local band = draw.path("M-13 7Q0 1 13 7", rect(-13, 3, 26, 5), {stroke = color.darken(stuff.brass, 0.35), width = 2})
  return {
    box {u = 28, height = 4, color = stuff.stone}, post:at(-20, 27), post:at(20, 27),
    draw.group({bell, band, draw.circle(3, stuff.earth):at(0, 32)}):at(0, 13),
    draw.polygon({-25, 48, 25, 48, 29, 45, 29, 50, 18, 62, -18, 62, -29, 50, -29, 45},
      draw.vertical(color.lighten(tint, 0.12), tint, color.darken(tint, 0.2))),
  }
end

-- A castle in the old style
function landmarks.Jade(tint)
  local function floor(side, height, base)
    return {box {u = side, height = height, color = stuff.white, windows = {4, 1}, glass = stuff.dark,
      at = {0, 0, base}},
      box {u = side + 7, height = 2, color = color.darken(tint, 0.25), at = {0, 0, base + height}},
      roof {u = side + 7, height = side * 0.5, color = tint, at = {0, 0, base + height + 2}}}
  end
  return {
    slice {shape = {-16, 0, 16, 0, 13, 9, -13, 9}, depth = 28, color = stuff.slate}, floor(21, 9, 9), floor(14, 9, 25),
    masonry.gable {u = 15, v = 14, height = 11, color = tint, wall = stuff.white, at = {0, 0, 38}},
  }
end

-- A tiger
function landmarks.Tigris(tint)
  local fur = "#f0d2a4"
  local function stripe(x, y, turn) return draw.polygon({-1.8, 0, 1.8, 0, 0, -7}, stuff.dark):rotated(turn):at(x, y) end
  local half = {draw.circle(6, color.darken(fur, 0.1)):at(-13, 47), draw.circle(3, "white"):at(-13, 47)}
  return {
    draw.path("M12 8C30 4 30 22 22 30", rect(12, 5, 17, 25), {stroke = color.darken(fur, 0.15), width = 5.5}),
    draw.circle(3.4, stuff.dark):at(22, 30),
    draw.path("M-14 0C-19 16-10 30 0 30S19 16 14 0Q0-7-14 0Z", rect(-17, -4, 34, 34), shaded(fur)), stripe(-13, 13, 80),
    stripe(13, 13, -80), stripe(-13, 6, 80), stripe(13, 6, -80),
    draw.ellipse(around(0, 9, 14, 20), "white"), mirrored(draw.group(half)),
    draw.ellipse(around(0, 37, 37, 31), shaded(fur)), stripe(0, 53, 0), stripe(-6, 52, 8), stripe(6, 52, -8),
    stripe(-18, 38, 80), stripe(18, 38, -80), draw.ellipse(around(0, 30, 18, 13), "white"),
    draw.polygon({-3, 34, 3, 34, 0, 30.5}, stuff.dark),
    mirrored(draw.group({draw.circle(2.5, "navy"):at(-8, 39)})),
    draw.path("M-13 24Q0 16 13 24L12 19Q0 11-12 19Z", rect(-13, 13, 26, 11), tint),
  }
end

-- Fireworks
function landmarks.Sparks(tint)
  local function rocket(height, paint)
    return draw.group({draw.line({0, -14, 0, 4}, stuff.earth, 2), draw.box(rect(-5, 0, 10, height), shaded(paint)),
      draw.box(rect(-5, height * 0.4, 10, 5), "white"),
      draw.polygon({-7, height, 7, height, 0, height + 12}, color.darken(tint, 0.2))})
  end
  return {
    draw.star(9, "#fff0b0", 8, 0.35):at(-21, 50), draw.star(7, "#e8ddff", 8, 0.35):at(22, 43),
    rocket(22, stuff.accent):rotated(18):at(-9, 20), rocket(22, stuff.slate):rotated(-18):at(9, 20),
    rocket(28, tint):at(0, 20),
    box {u = 19, height = 14, color = stuff.earth}, iso.upright(draw.star(5, "white"), "v"):at(iso.point(-9.5, 0, 7)),
  }
end

-- A skyscraper. It is not tall, since a button hangs over that square.
function landmarks.Skyrise(tint)
  local tower, height = masonry.storeys({{23, 14}, {16, 13}, {10, 10}}, stuff.white)
  return {tower, roof {u = 11, height = 9, color = tint, at = {0, 0, height}}}
end

-- A dragon
function landmarks.Dragon(tint)
  local scales = "#6fb394"
  local wing = draw.path("M0 0C6 16 16 24 28 25Q23 18 24 12Q18 13 17 6Q11 7 9 1Z", rect(0, 0, 28, 25), tint)
  local horn = draw.path("M0 0Q8 3 11 11Q2 9-4 3Z", rect(-4, 0, 15, 11), stuff.stone)
  return {
    wing:at(5, 20), wing:scaled(-1, 1):at(-3, 20),
    draw.path("M8 6C30-2 32 14 22 18", rect(8, 2, 22, 17), {stroke = scales, width = 6}),
    draw.polygon({22, 25, 15, 17, 26, 14}, tint),
    draw.path("M-14 0C-18 15-8 22-7 36H8C8 24 18 15 14 0Q0-7-14 0Z", rect(-16, -4, 32, 40), shaded(scales)),
    draw.path("M-7 0C-9 12-3 20-3 32H4C4 20 9 12 7 0Q0-4-7 0Z", rect(-8, -2, 16, 34), "#e9e2bd"),
    horn:at(5, 50), horn:scaled(-1, 1):at(-5, 50),
    draw.path("M-13 44C-13 57 13 57 13 44C13 38 12 33 10 30Q0 25-10 30C-12 33-13 38-13 44Z", rect(-13, 27, 26, 27),
    shaded(scales)),
    draw.ellipse(around(0, 33, 19, 11), color.lighten(scales, 0.3)),
    mirrored(draw.group({draw.circle(3, "white"):at(-6.5, 43), draw.circle(1.7, "navy"):at(-6, 43),
    draw.circle(1.2, stuff.dark):at(-3.5, 34)})),
  }
end

return landmarks
