-- What stands on the corners and on the squares that nobody can own, by the square's kind. Each stands on the origin.
require "kit"
local ground = require "kit.board.ground"
local stuff = require "kit.board.materials"

local specials = {}

local disc, patch = ground.disc, ground.patch

local function shade(u, v) return patch(u, v, color.alpha("navy", 0.15)) end

function specials.start()
  local cells, size = {}, 11
  for u = -2, 1 do
    for v = -2, 1 do
      if (u + v) % 2 == 0 then
        cells[#cells + 1] = patch(size, size, stuff.dark):at(iso.point((u + 0.5) * size, (v + 0.5) * size, 5))
      end
    end
  end
  return iso.standing({iso.box {u = 47, height = 5, color = stuff.slate, top = "white"}, cells}, iso.shadow(47, 47))
end

local function islet(plants)
  return iso.standing({
    iso.round {r = 31, tip = 28, height = 4, color = stuff.sand},
    iso.dome {r = 28, height = 9, color = color.lighten(stuff.sand, 0.12), at = {0, 0, 4}}, plants,
  }, {disc(92, "white"), disc(85, stuff.water)})
end

local function palm()
  local leaf, crown = "M0 0C8 13 22 13 29-4C19 3 10 2 0-3Z", {}
  for i, turn in ipairs({{1, 1, 28}, {-1, 1, -28}, {1, 1, -8}, {-1, 1, 8}, {1, 0.85, 62}, {-1, 0.85, -62}}) do
    crown[i] = draw.path(leaf, rect(0, -5, 30, 16), color.darken(stuff.leaf, i % 2 == 0 and 0 or 0.2))
      :scaled(turn[1], turn[2]):rotated(turn[3])
  end
  return {
    draw.path("M-3 0Q5 20 1 40L6 40Q12 20 5 0Z", rect(-3, 0, 13, 40),
      draw.horizontal(stuff.earth, color.darken(stuff.earth, 0.3))),
    draw.group(crown):at(4, 40),
  }
end

local function pine()
  local parts = {draw.path("M-4 0Q6 12-4 26L2 27Q12 12 5 0Z", rect(-5, 0, 15, 27), color.darken(stuff.earth, 0.2))}
  for _, tuft in ipairs({{-13, 22, 11}, {13, 25, 12}, {-2, 35, 15}}) do
    parts[#parts + 1] = iso.dome {r = tuft[3], height = tuft[3] * 0.8, color = stuff.leaf}:at(tuft[1], tuft[2])
  end
  return parts
end

local function mist()
  local wisps = {}
  for i, wisp in ipairs({{-20, 2, 18}, {21, 10, 12}, {-3, -12, 22}}) do
    local half = wisp[3]
    wisps[i] = draw.path(("M%d 0Q0-3 %d 0"):format(-half, half), around(0, 0, 2 * half, 3),
      {stroke = "#ffffffe6", width = 8}):at(wisp[1], wisp[2])
  end
  return wisps
end

local function castaway()
  local crater = disc(13, color.darken(stuff.slate, 0.22))
  return iso.standing({
    iso.dome {r = 36, height = 19, color = stuff.slate}, crater:at(-19, 2), crater:scaled(1.2):at(20, 0),
    crater:scaled(0.6):at(3, -10),
    draw.box(around(0, 30, 23, 19), {fill = color.darken(stuff.accent, 0.2), radius = 5}),
    draw.box(around(0, 24, 18, 22), {fill = draw.horizontal("white", stuff.white, "#c9cbe4"), radius = 7}),
    iso.ball {r = 12, color = "#f4f4ff"}:at(0, 32),
    draw.box(around(0, 44, 17, 12), {fill = draw.horizontal(stuff.glass, "#39406e"), radius = 6}),
    draw.circle(2, "white"):at(-4, 46),
  }, iso.shadow(36))
end

-- A queue: the glass that measures it, between two ropes that show beside whoever stands there.
local function queue()
  local plate = iso.round {r = 18, height = 5, color = stuff.accent}
  local function pillar(x, y) return draw.box(rect(x - 2, y, 4, 48), color.darken(stuff.accent, 0.15)) end
  local function bulb(foot, tip, height, paint, base)
    return iso.round {r = foot, tip = tip, height = height, color = paint, at = {0, 0, base}}
  end
  local function post(u, v)
    return draw.group({iso.round {r = 5, height = 2, color = stuff.brass},
      iso.round {r = 2, height = 23, color = stuff.brass},
      iso.ball {r = 3.4, color = stuff.brass, at = {0, 0, 21}}}):at(iso.point(u, v))
  end
  local function rope(u, v)
    local x, y = iso.point(u, v, 21)
    return draw.path("M-14 8.75Q-2-10 14-8.75", rect(-14, -11, 28, 20),
      {stroke = color.darken(stuff.accent, 0.1), width = 4}):at(x, y)
  end
  return iso.standing({
    post(24, 10), rope(24, -4), post(24, -18),
    plate, pillar(0, 13), bulb(13, 3, 22, "#dfeaff", 5), bulb(11, 4, 10, stuff.sand, 5), bulb(3, 13, 22, "#dfeaff", 27),
    bulb(3, 9, 13, stuff.sand, 28), pillar(-15, 4), pillar(15, 4), plate:at(0, 49),
    post(-14, 26), rope(-14, 12), post(-14, -2),
  }, iso.shadow(24))
end

specials.island = {
  [0] = function() return islet(draw.group(palm()):at(2, 8)) end,
  castaway,
  function() return {islet(draw.group(pine()):at(0, 9)), mist()} end,
  [4] = queue,
}

local function stadium()
  local arches = {}
  for i = -3, 3 do
    local x = 41 * math.sin(i * 0.4)
    arches[i + 4] = draw.box(around(x, 9 - 41 * iso.slope * math.cos(i * 0.4), 6 * math.cos(i * 0.36), 11),
      {fill = stuff.slate, radius = 3})
  end
  return iso.standing({
    iso.round {r = 43, height = 20, color = stuff.stone, top = stuff.white}, arches,
    draw.group({disc(78, draw.horizontal(color.darken(stuff.accent, 0.1), color.lighten(stuff.accent, 0.25))),
      disc(50, color.darken(stuff.accent, 0.2)), disc(47, "#8fce95"),
      patch(19, 13, {stroke = "white", width = 1.3}),
      draw.line({6.5, -6.5 * iso.slope, -6.5, 6.5 * iso.slope}, "white", 1.2)}):at(0, 20),
  }, iso.shadow(43))
end

local function trophy()
  local metal = draw.horizontal(color.lighten(stuff.brass, 0.4), stuff.brass, color.darken(stuff.brass, 0.25))
  local handle = draw.path("M0 0C-18 1-16 18-2 16", rect(-15, 0, 15, 17),
    {stroke = color.darken(stuff.brass, 0.12), width = 4.5})
  return iso.standing({
    iso.box {u = 40, height = 5, color = stuff.accent},
    iso.box {u = 25, height = 4, color = stuff.white, at = {0, 0, 5}},
    iso.round {r = 10, tip = 4, height = 7, color = stuff.brass, at = {0, 0, 9}}, handle:at(-14, 22),
    handle:scaled(-1, 1):at(14, 22),
    draw.path("M-20 26C-19 7-8 0 0 0C8 0 19 7 20 26Z", rect(-20, 0, 40, 26), metal):at(0, 15),
    draw.ellipse(around(0, 41, 40, 13), color.darken(stuff.brass, 0.3)), draw.star(8, "white"):at(0, 27),
  }, iso.shadow(40, 40))
end

local function marchingDrum()
  local cords = {}
  for i = -3, 3 do
    local x = 33 * math.sin(i * 0.5)
    cords[#cords + 1], cords[#cords + 2] = x, 12 + (i % 2 == 0 and 7 or -7) - 33 * iso.slope * math.cos(i * 0.5)
  end
  local function stick(x, lean)
    return draw.group({draw.line({0, 0, 0, 36}, stuff.earth, 4), draw.circle(4.5, stuff.sand)}):rotated(lean):at(x, 22)
  end
  return iso.standing({
    iso.round {r = 35, height = 5, color = stuff.accent},
    iso.round {r = 33, height = 16, color = stuff.white, at = {0, 0, 4}},
    draw.line(cords, stuff.dark, 1.8), iso.round {r = 35, height = 5, color = stuff.accent, at = {0, 0, 20}},
    disc(62, stuff.stone):at(0, 25), stick(-8, -66), stick(8, 62),
  }, iso.shadow(35))
end

specials.olympic = {[0] = stadium, trophy, stadium, [4] = marchingDrum}

local function plane()
  return draw.group({
    iso.face({{2, 4, 17}, {-10, 35, 19}, {-18, 35, 19}, {-12, 4, 17}}, "#e3e4f5"),
    iso.face({{-26, 2, 20}, {-33, 14, 21}, {-38, 14, 21}, {-35, 2, 20}}, "#e3e4f5"),
    draw.path("M-36-21C-20-16 18 8 33 18C42 25 38 32 28 28C10 20-20-2-38-16Z", rect(-40, -22, 82, 54),
      draw.vertical("white", "white", "#c4c8e4")):at(0, 17),
    iso.face({{-26, 0, 22}, {-36, 0, 24}, {-42, 0, 42}, {-35, 0, 41}}, stuff.accent),
    iso.face({{4, -4, 14}, {-12, -37, 14}, {-21, -37, 14}, {-12, -4, 14}}, "#ffffff"),
    iso.face({{-27, -2, 19}, {-34, -14, 19}, {-40, -14, 19}, {-36, -2, 19}}, "#ffffff"),
    draw.path("M22 14L31 20L29 23L19 17Z", rect(19, 14, 12, 9), stuff.dark):at(3, 20),
  }):scaled(0.92):at(7, -2) -- clear of the neighbour's name
end

local function airport()
  local line = patch(13, 2.5, "white")
  local runway = {patch(74, 30, "#8d96bd"), line:at(iso.point(-24, 0)), line, line:at(iso.point(24, 0))}
  local shadow = iso.face({{2, 4}, {-12, 32}, {-22, 32}, {-14, 0}, {-24, -34}, {-14, -34}}, color.alpha("navy", 0.15))
  return iso.standing(plane(), {runway, shadow:at(9, -3)})
end

local function rocket()
  local fin = draw.path("M0 0L13-8Q14 8 0 20Z", rect(0, -8, 14, 28), color.darken(stuff.accent, 0.2))
  return draw.group({
    fin:at(9, 6), fin:scaled(-1, 1):tinted("#e8e4ff"):at(-9, 6), iso.round {r = 7, height = 6, color = stuff.dark},
    draw.path("M-10 4C-17 26-11 50 0 63C11 50 17 26 10 4Q0-1-10 4Z", rect(-15, 2, 30, 61),
      draw.horizontal("white", "#f2f1fc", "#bfc3e0")),
    draw.path("M-10.5 46Q-6 57 0 63Q6 57 10.5 46Q0 41-10.5 46Z", rect(-11, 43, 22, 20),
      draw.horizontal(color.lighten(stuff.accent, 0.2), color.darken(stuff.accent, 0.25))),
    draw.circle(5, {fill = stuff.glass, stroke = stuff.slate, width = 1.5}):at(0, 32),
    draw.path("M-2.5-5H2.5V17Q0 22-2.5 17Z", rect(-3, -5, 6, 27), stuff.accent),
  }):at(0, 10)
end

local function launchPad()
  local pad = {iso.round {r = 34, height = 8, color = stuff.slate}, disc(48, stuff.white):at(0, 8),
    disc(38, stuff.slate):at(0, 8)}
  return iso.standing({pad, rocket()}, iso.shadow(36))
end

-- Three cars that run along u, so high above the ground.
local function train(height)
  local function car(u, length)
    local stripe = iso.upright(draw.box(rect(-length / 2, 2, length, 3), stuff.accent))
    local panes = iso.upright(draw.box(rect(-length / 2 + 3, 8, length - 6, 6), {fill = stuff.glass, radius = 1.5}))
    return draw.group({iso.box {u = length, v = 17, height = 18, color = stuff.white},
      draw.group({stripe, panes}):at(iso.point(0, -8.5))})
      :at(iso.point(u, 0, height))
  end
  local nose = iso.slice {shape = {-13, 0, 9, 0, 9, 18, 0, 18, -8, 11, -13, 5}, depth = 17, color = stuff.white}
  local shield = iso.face({{-1.5, -6.5, 17}, {-7, -6.5, 12}, {-7, 6.5, 12}, {-1.5, 6.5, 17}}, stuff.glass)
  local stripe = iso.upright(draw.box(rect(-12, 2, 21, 3), stuff.accent)):at(iso.point(0, -8.5))
  return {car(29, 22), car(5, 22), draw.group({nose, shield, stripe}):at(iso.point(-17, 0, height))}
end

local function railway()
  local rails = {patch(88, 23, "#b9a78f")}
  for i = -4, 4 do rails[#rails + 1] = patch(4, 23, "#8c7a6a"):at(iso.point(i * 10, 0)) end
  return iso.standing(train(2), {rails, shade(72, 18):at(iso.point(5, -7))})
end

local function monorail()
  local function pillar(u) return iso.box {u = 7, height = 16, color = stuff.slate, at = {u, 0}} end
  return iso.standing({pillar(32), pillar(2), pillar(-27),
    iso.box {u = 84, v = 8, height = 5, color = stuff.slate, at = {0, 0, 15}}, train(19)},
    shade(84, 14):at(7, -3))
end

specials.worldTour = {[0] = airport, launchPad, railway, [4] = monorail}

function specials.chance()
  local ribbon, half, top = stuff.accent, 11, 20
  local function band(points, shade) return iso.face(points, color.darken(ribbon, shade)) end
  local loop = draw.path("M0 0C4 12 20 13 19 4C18-2 8-3 0 0Z", rect(0, -2, 20, 13), color.darken(ribbon, 0.08))
  return iso.standing({
    iso.box {u = 20, height = 15, color = "#eeeafd"}, iso.box {u = 23, height = 6, color = "#f6f3ff", at = {0, 0, 14}},
    band({{-half, -3, 0}, {-half, 3, 0}, {-half, 3, top}, {-half, -3, top}}, 0.1),
    band({{-3, -half, 0}, {3, -half, 0}, {3, -half, top}, {-3, -half, top}}, 0.26),
    patch(23, 6, ribbon):at(0, top), patch(6, 23, ribbon):at(0, top),
    draw.group({loop, loop:scaled(-1, 1), draw.circle(3.5, color.darken(ribbon, 0.2)):at(0, 1)}):at(0, top + 1),
  }, iso.shadow(22, 22))
end

local function coins()
  local gold, edge = "#f2d88c", "#a87f35"
  local function lying(u, v, height)
    return {iso.round {r = 16, height = 5, color = gold, top = "#fdf1c6", at = {u, v, height}},
      disc(32, {stroke = edge, width = 1.3}):at(iso.point(u, v, height + 5))}
  end
  return iso.standing({
    lying(4, 4, 0), lying(2, 5, 6), lying(5, 3, 12), lying(3, 5, 18), draw.circle(13, edge):at(-7, 9),
    draw.circle(13, {fill = "#fdf1c6", stroke = gold, width = 3}):at(-9.5, 9.5), draw.star(7.5, edge):at(-9.5, 9.5),
  }, iso.shadow(19))
end

local function alien()
  local skin = "#9cc9ae"
  local eye = draw.ellipse(around(0, 0, 9, 15), "#2b2f55")
  return iso.standing({
    iso.round {r = 14, tip = 8, height = 11, color = stuff.accent},
    draw.path("M0 0C-8 1-20 15-20 27C-20 47 20 47 20 27C20 15 8 1 0 0Z", rect(-20, 0, 40, 42),
      draw.horizontal(color.lighten(skin, 0.25), skin, color.darken(skin, 0.2))):at(0, 5),
    eye:rotated(35):at(-8.5, 25), eye:rotated(-35):at(8.5, 25),
  }, iso.shadow(16))
end

local function goal()
  local bars, net = {}, {}
  for i = -3, 3 do net[#net + 1] = draw.line({i * 7, 0, i * 7, 25}, "#8f98bfb0", 1) end
  for i = 1, 3 do net[#net + 1] = draw.line({-21, i * 6.5, 21, i * 6.5}, "#8f98bfb0", 1) end
  bars = {draw.box(rect(-21, 0, 42, 25), "#eef1ffd0"), net, draw.line({-22, 0, -22, 26, 22, 26, 22, 0}, "white", 4)}
  local panel = draw.star(4.2, stuff.dark, 5, 0.82)
  return iso.standing({
    iso.upright(draw.group(bars), "v"):at(iso.point(4, 4)),
    draw.group({iso.ball {r = 9.5, color = "white"}, panel:at(0, 9), panel:scaled(0.6):at(-7, 14),
      panel:scaled(0.6):at(7, 13), panel:scaled(0.6):at(-5, 2), panel:scaled(0.6):at(6, 3)})
      :at(iso.point(-12, -8)),
  }, iso.shadow(17))
end

specials.bonusGame = {[0] = coins, alien, goal, [4] = coins}

function specials.tax()
  local cloth = "#b9a28a"
  return iso.standing({
    draw.path("M-7 30C-24 20-24 0-12-3Q0-7 12-3C24 0 24 20 7 30Z", rect(-21, -6, 42, 36),
      draw.horizontal(color.lighten(cloth, 0.2), cloth, color.darken(cloth, 0.22))),
    draw.path("M-7 31L-12 42Q-5 38 0 41Q6 38 12 42L7 31Z", rect(-12, 31, 24, 11), color.darken(cloth, 0.08)),
    draw.line({-7, 30.5, 7, 30.5}, stuff.accent, 4),
    draw.label("%", {size = 22, color = "white", weight = 0.09}):at(0, 12),
  }, iso.shadow(20))
end

function specials.drawGame()
  local wedges, tints = {}, {stuff.accent, "white", stuff.slate, "white"}
  for i = 0, 7 do
    local from, to = math.rad(45 * i), math.rad(45 * i + 45)
    wedges[i + 1] = draw.polygon({0, 0, 17 * math.cos(from), 17 * math.sin(from), 18.4 * math.cos((from + to) / 2),
      18.4 * math.sin((from + to) / 2), 17 * math.cos(to), 17 * math.sin(to)}, tints[i % 4 + 1])
  end
  return iso.standing({
    iso.box {u = 14, v = 24, height = 5, color = stuff.slate},
    iso.box {u = 5, v = 7, height = 12, color = stuff.slate, at = {0, 0, 5}},
    iso.slice {shape = iso.wheel(20, 20), along = "v", depth = 5, color = stuff.brass, at = {0, 0, 8}},
    iso.upright(draw.group({wedges, draw.circle(4, stuff.dark)}), "v"):at(iso.point(-2.5, 0, 28)),
    draw.polygon({0, 0, 5, 10, -5, 10}, stuff.dark):at(iso.point(-2.5, 0, 43)),
  }, iso.shadow(14, 24))
end

local standing = {}

--- The thing that stands on a square of that kind on a map.
function standing.on(kind, map)
  local make = specials[kind]
  if type(make) == "table" then make = make[map.kind] end
  return draw.group({make()}):flat()
end

local crafts = {[0] = plane, rocket, function() return train(2) end, [4] = function() return train(19) end}

--- What carries a traveller off, where it stands on its corner.
function standing.craft(map) return iso.standing({crafts[map.kind]()}) end

return standing
