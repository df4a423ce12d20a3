-- The landmarks of the space board, by city, in the owner's colour.
require "kit"
local masonry = require "kit.board.landmarks.masonry"
local stuff = require "kit.board.materials"

local box, round, dome = iso.box, iso.round, iso.dome
local function at(art, u, v, height) return draw.group({art}):at(iso.point(u, v, height)) end
local function shaded(tint) return draw.horizontal(color.lighten(tint, 0.12), tint, color.darken(tint, 0.24)) end

local landmarks = {}

-- A dish that listens to the sky
function landmarks.Dusty(tint)
  local dish = draw.group({
    draw.path("M-21 0Q-19-19 0-19Q19-19 21 0Z", rect(-21, -19, 42, 19), color.darken(tint, 0.18)),
    draw.ellipse(around(0, 0, 42, 17), {fill = stuff.white, stroke = tint, width = 3}),
    draw.ellipse(around(1, -1.5, 26, 9), "#d3d8ec"), draw.line({0, -2, 0, 16}, stuff.dark, 2),
    draw.circle(3.2, stuff.accent):at(0, 16),
  })
  return {
    box {u = 20, height = 7, color = stuff.stone, windows = {3, 1}},
    round {r = 9, tip = 4, height = 16, color = stuff.slate, at = {0, 0, 7}},
    dish:rotated(32):at(-3, 42),
  }
end

-- An observatory
function landmarks.Pebblon(tint)
  local tube = draw.group({draw.box(around(0, 0, 27, 10), {fill = draw.vertical("white", stuff.slate), radius = 2}),
    draw.ellipse(around(-13, 0, 5, 11), stuff.dark)})
  return {
    round {r = 19, height = 15, color = stuff.stone}, masonry.arch("v", 6, 10, {-12, 2}, stuff.dark),
    dome {r = 18, height = 21, color = tint, at = {0, 0, 15}},
    draw.path("M-13 0Q-12 14-3 20L4 20Q-4 13-4-3Z", rect(-13, -3, 17, 23), stuff.dark):at(0, 14),
    tube:rotated(-34):at(-14, 31),
  }
end

-- A cactus
function landmarks.Verdia(tint)
  local function limb(points, width) return {draw.line(points, color.darken(stuff.leaf, 0.14), width),
    draw.line(points, stuff.leaf, width * 0.55):moved(-width * 0.14, 0)} end
  return {
    round {r = 16, tip = 19, height = 11, color = tint, top = stuff.earth},
    limb({-1, 26, -14, 26, -14, 38}, 8), limb({1, 20, 13, 20, 13, 34}, 8), limb({0, 12, 0, 52}, 13),
    draw.star(6, color.lighten(tint, 0.45), 5, 0.55):at(0, 59),
  }
end

-- A giant mushroom
function landmarks.Sporos(tint)
  local spots = {}
  for i, spot in ipairs({{-12, 36, 8}, {2, 42, 10}, {13, 32, 6},
    {-2, 28, 6}}) do spots[i] = draw.ellipse(around(unpack(spot)), "white") end
  local small = {round {r = 3, height = 8, color = stuff.stone}, dome {r = 8, height = 8, color = tint, at = {0, 0, 7}}}
  return {
    at(small, 11, 3), round {r = 8, tip = 6, height = 24, color = stuff.stone},
    dome {r = 23, height = 27, color = tint, at = {0, 0, 23}}, spots, at(small, -10, -2),
  }
end

-- A rover. It is low, since the toll of a far square lies right behind.
function landmarks.Xylo(tint)
  local function wheel(u, v)
    return {
      iso.slice {shape = iso.wheel(5.5, 5.5), depth = 5, color = stuff.dark, at = {u, v}},
      iso.upright(draw.circle(2.2, "white")):at(iso.point(u, v - 2.5, 5.5)),
    }
  end
  return {
    draw.ellipse(around(0, 0, 58, 34), stuff.slate), wheel(12, 9), wheel(0, 9), wheel(-12, 9),
    box {u = 30, v = 15, height = 8, color = tint, at = {0, 0, 6}},
    box {u = 11, v = 11, height = 8, color = stuff.white, at = {-6, 0, 14}},
    iso.upright(draw.box(around(0, 0, 7, 4), {fill = stuff.dark, radius = 1}), "v"):at(iso.point(-11.5, 0, 18)),
    at({draw.line({0, 0, 0, 9}, stuff.dark, 1.8),
      draw.ellipse(around(0, 10, 12, 7), {fill = "white", stroke = stuff.slate, width = 1.5})}, 9, 0, 13),
    wheel(12, -8), wheel(0, -8), wheel(-12, -8),
  }
end

-- Ice crystals
function landmarks.Glacion(tint)
  local function crystal(u, v, side, height, paint)
    return at({box {u = side, height = height, color = paint},
      iso.roof {u = side, height = side * 1.5, color = paint, at = {0, 0, height}}}, u, v)
  end
  local ice = "#bfe6f5"
  return {
    crystal(8, 6, 9, 22, ice), crystal(-4, 9, 8, 14, "#dff3fb"), crystal(0, 0, 12, 34, color.lighten(tint, 0.3)),
    crystal(9, -7, 8, 12, "#dff3fb"),
    crystal(-9, -3, 9, 18, ice), crystal(-3, -11, 6, 8, ice),
  }
end

-- An octopus
function landmarks.Aquaris(tint)
  local arm = draw.path("M0 9Q-10-2-22 5", rect(-22, -2, 22, 11), {stroke = color.darken(tint, 0.2), width = 7})
  local eye = {draw.circle(4.6, "white"), draw.circle(2.4, "navy"):at(0.6, -0.4)}
  return {
    draw.ellipse(around(0, 0, 58, 34), stuff.water), arm:at(0, 5), arm:scaled(-1, 1):at(0, 5),
    arm:scaled(0.7, 1.1):at(-2, -4), arm:scaled(-0.7, 1.1):at(2, -4),
    draw.path("M-12 4C-8 14-19 20-18 33C-16 55 16 55 18 33C19 20 8 14 12 4Q0-6-12 4Z", rect(-19, -1, 38, 51),
      shaded(tint)),
    draw.group(eye):at(-7, 25), draw.group(eye):at(7, 25),
  }
end

-- A satellite
function landmarks.Cobalt9(tint)
  local cells = {draw.box(rect(-9, -7, 18, 14), tint)}
  for i = -1, 1 do cells[#cells + 1] = draw.line({i * 4.5, -7, i * 4.5, 7}, "#ffffffb0", 1) end
  cells[#cells + 1] = draw.line({-9, 0, 9, 0}, "#ffffffb0", 1)
  local panel = iso.upright(draw.group(cells))
  return {
    round {r = 12, height = 4, color = stuff.stone}, round {r = 2.5, height = 22, color = stuff.slate, at = {0, 0, 3}},
    panel:at(iso.point(17, 0, 38)), at(draw.line({-12, -7.5, 12, 7.5}, stuff.dark, 2), 0, 0, 38),
    box {u = 12, height = 19, color = stuff.white, at = {0, 0, 27}},
    iso.upright(draw.circle(3.6, stuff.accent)):at(iso.point(0, -6, 37)),
    panel:at(iso.point(-17, 0, 38)), draw.line({0, 49, 0, 58}, stuff.dark, 1.8), draw.circle(3, tint):at(0, 60),
  }
end

-- A battery
function landmarks.Voltara(tint)
  return {
    round {r = 15, height = 7, color = stuff.dark}, round {r = 15, height = 33, color = stuff.white, at = {0, 0, 7}},
    round {r = 15, height = 9, color = tint, at = {0, 0, 40}},
    round {r = 6, height = 5, color = stuff.slate, at = {0, 0, 49}},
    draw.polygon({3, 13, -8, -2, -1, -2, -4, -13, 8, 3, 1, 3}, tint):at(0, 18),
  }
end

-- A crystal ball
function landmarks.Nebulia(tint)
  return {
    round {r = 18, tip = 10, height = 10, color = stuff.earth},
    round {r = 12, height = 4, color = stuff.brass, at = {0, 0, 10}},
    draw.circle(20, draw.radial(color.lighten(tint, 0.75), color.lighten(tint, 0.4), tint,
      color.darken(tint, 0.3))):at(0, 34),
    draw.star(8, "white", 4, 0.3):at(-6, 39), draw.star(5, "white", 4, 0.3):at(7, 29),
  }
end

-- A star with its ring
function landmarks.Pulsar(tint)
  local function half(side)
    return draw.path(("M-30 0A30 9 0 0 %d 30 0"):format(side), rect(-30, -9, 60, 18),
      {stroke = tint, width = 4}):rotated(24):at(0, 37)
  end
  return {
    round {r = 14, tip = 4, height = 19, color = stuff.stone}, half(0),
    draw.circle(15, draw.radial("white", "white", "#dcd4fb", stuff.accent)):at(0, 37), half(1),
  }
end

-- A saucer
function landmarks.Andara(tint)
  local function foot(x, y) return draw.line({x * 0.6, y + 14, x, y}, stuff.dark, 3) end
  return {
    draw.ellipse(around(0, 0, 40, 25), color.lighten(tint, 0.5)), foot(-18, 2), foot(18, 2), foot(0, -8),
    masonry.saucer(tint):at(0, 26),
  }
end

-- A robot
function landmarks.Mekton(tint)
  local eye = draw.circle(2.7, "#fff2b8")
  return {
    box {u = 7, height = 7, color = stuff.dark, at = {4, -4}},
    box {u = 7, height = 7, color = stuff.dark, at = {-4, 4}},
    box {u = 5, height = 15, color = stuff.slate, at = {11, -11, 9}},
    box {u = 16, height = 19, color = tint, at = {0, 0, 6}},
    iso.upright(draw.box(around(0, 0, 9, 8), "white"), "v"):at(iso.point(-8, 0, 16)),
    box {u = 5, height = 15, color = stuff.slate, at = {-11, 11, 9}},
    round {r = 4, height = 3, color = stuff.dark, at = {0, 0, 25}},
    box {u = 18, height = 17, color = stuff.white, at = {0, 0, 27}},
    iso.upright({draw.box(around(0, 0, 14, 8), {fill = stuff.dark, radius = 3}), eye:at(-3.5, 0), eye:at(3.5, 0)},
      "v"):at(iso.point(-9, 0, 36)),
    draw.line({0, 44, 0, 54}, stuff.dark, 2), draw.circle(3.2, tint):at(0, 56),
  }
end

-- An invader of the first video games
local INVADER = {
  "..#.....#..", "...#...#...", "..#######..", ".##.###.##.", "###########", "#.#######.#", "#.#.....#.#",
  "...##.##...",
}

function landmarks.Pixelia(tint)
  local size = 4.6
  local function invader(paint)
    local cells = {}
    for y, row in ipairs(INVADER) do
      for first, last in row:gmatch("()#+()") do
        cells[#cells + 1] = draw.box(rect((first - 6.5) * size, (#INVADER - y) * size, (last - first) * size,
          size + 0.3), paint)
      end
    end
    return draw.group(cells)
  end
  return {box {u = 23, height = 6, color = stuff.stone}, masonry.relief(invader, tint, 4):at(-2, 13)}
end

-- An eternal flame
function landmarks.Helion(tint)
  local flame = "M0 0C-17 2-16 18-9 25C-8 20-5 19-4 18C-5 28 0 36 6 40C4 31 15 27 14 13C13 4 7 0 0 0Z"
  return {
    round {r = 12, height = 4, color = stuff.stone}, round {r = 5, height = 14, color = stuff.stone, at = {0, 0, 4}},
    round {r = 7, tip = 17, height = 9, color = stuff.slate, at = {0, 0, 17}},
    draw.path(flame, rect(-16, 0, 31, 40), tint):at(0, 24),
    draw.path(flame, rect(-16, 0, 31, 40), color.lighten(tint, 0.6)):scaled(0.52):at(1, 24),
  }
end

-- A volcano
function landmarks.Ambra(tint)
  local rock = "#8a7484"
  return {
    draw.circle(6, "#f2f0fa"):at(-3, 49), draw.circle(8, "#f2f0fa"):at(5, 57),
    round {r = 25, tip = 9, height = 36, color = rock, top = color.darken(tint, 0.2)},
    draw.path("M-9 36Q-9 30-12 24Q-10 18-6 22Q-4 12-1 12Q2 14 2 23Q5 17 8 21Q9 30 9 36Q0 26-9 36Z",
      rect(-12, 12, 21, 24), tint),
    draw.path("M-5 34Q-4 42 1 48Q1 42 6 35Z", rect(-5, 34, 11, 14), tint),
  }
end

-- A new star. It is low, since a button hangs over that square.
function landmarks.Novara(tint)
  local function star(paint) return draw.star(20, paint, 5, 0.5) end
  return {
    box {u = 22, height = 4, color = stuff.stone}, box {u = 15, height = 4, color = stuff.white, at = {0, 0, 4}},
    masonry.relief(star, tint, 5):at(-2, 26),
  }
end

-- A gem that floats
function landmarks.Zenith(tint)
  local function facet(points, paint) return draw.polygon(points, paint) end
  return {
    box {u = 24, height = 4, color = stuff.stone},
    round {r = 13, tip = 8, height = 7, color = stuff.slate, at = {0, 0, 4}},
    draw.ellipse(around(0, 11, 11, 6), "white"),
    draw.group({
      facet({-20, 30, 0, 0, -7, 26}, color.darken(tint, 0.1)), facet({-7, 26, 0, 0, 8, 26}, color.darken(tint, 0.2)),
      facet({8, 26, 0, 0, 20, 30}, color.darken(tint, 0.34)),
      facet({-20, 30, -7, 26, -10, 40}, color.lighten(tint, 0.3)),
      facet({-10, 40, -7, 26, 8, 26, 10, 40}, color.lighten(tint, 0.6)), facet({20, 30, 8, 26, 10, 40}, tint),
    }):at(0, 16),
  }
end

return landmarks
