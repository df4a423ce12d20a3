-- The landmarks of the first board, by city, in the owner's colour.
require "kit"
local masonry = require "kit.board.landmarks.masonry"
local stuff = require "kit.board.materials"

local box, round, dome, roof = iso.box, iso.round, iso.dome, iso.roof
local function at(art, u, v, height) return draw.group({art}):at(iso.point(u, v, height)) end

local landmarks = {}

-- A cottage
function landmarks.Mossby(tint)
  return {
    dome {r = 8, height = 15, color = stuff.leaf, at = {10, 8}}, box {u = 22, v = 18, height = 13, color = stuff.white},
    masonry.arch("v", 5, 9, {-11, 0}, stuff.earth), masonry.arch("u", 5, 7, {-4, -9, 4}),
    masonry.arch("u", 5, 7, {5, -9, 4}),
    box {u = 4, height = 16, color = stuff.earth, at = {5, 4, 13}},
    masonry.gable {u = 26, v = 23, height = 15, color = tint, wall = stuff.white, at = {0, 0, 12}},
  }
end

-- A windmill
function landmarks.Fernley(tint)
  local vane = draw.group({draw.line({0, 0, 0, 23}, stuff.earth, 1.6), draw.box(rect(0, 6, 6.5, 17), "white")})
  local vanes = {}
  for i = 0, 3 do vanes[i + 1] = vane:rotated(90 * i + 22) end
  return {
    round {r = 13, tip = 8.5, height = 30, color = stuff.stone}, masonry.arch("v", 5, 10, {-6, 2}, stuff.earth),
    round {r = 10, tip = 0, height = 13, color = tint, at = {0, 0, 30}},
    draw.group({vanes, draw.circle(2.6, stuff.dark)}):at(-5, 31),
  }
end

-- A temple in steps
function landmarks.Tambo(tint)
  local steps = {}
  for i = 0, 3 do steps[i + 1] = box {u = 28 - 5 * i, height = 6, color = stuff.stone, at = {0, 0, 6 * i}} end
  return {
    steps, masonry.arch("v", 6, 11, {-14, 0}, stuff.dark), masonry.arch("u", 6, 11, {0, -14}, stuff.dark),
    dome {r = 9, height = 13, color = tint, at = {0, 0, 24}},
    round {r = 3, tip = 0, height = 14, color = stuff.brass, at = {0, 0, 35}},
  }
end

-- A gate before a shrine
function landmarks.Kiriko(tint)
  local function post(v) return round {r = 2.6, height = 33, color = tint, at = {0, v}} end
  return {
    box {u = 24, v = 30, height = 3, color = stuff.stone}, post(10),
    box {u = 3, v = 27, height = 4, color = tint, at = {0, 0, 22}}, post(-10),
    iso.slice {shape = {-17, 1, 17, 1, 20, 8, 0, 5.5, -20, 8}, along = "v", depth = 5, color = color.darken(tint, 0.12),
      at = {0, 0, 32}},
  }
end

-- A lotus in its pond. It is low, as all that stand there, since the toll of a far square lies right behind.
function landmarks.Lotuan(tint)
  local function petal(paint, width, height, turn)
    local w = width / 2
    local shape = ("M0 0C%g %g %g %g 0 %gC%g %g %g %g 0 0Z"):format(-w * 1.4, height * 0.3, -w, height * 0.8, height, w,
      height * 0.8, w * 1.4, height * 0.3)
    return draw.path(shape, rect(-w, 0, width, height), paint):rotated(turn)
  end
  local petals = {}
  for _, turn in ipairs({52, -52, 27, -27, 0}) do petals[#petals + 1] = petal(color.lighten(tint, 0.12), 15, 27,
    turn) end
  for _, turn in ipairs({74, -74, 42, -42, 14, -14}) do petals[#petals + 1] = petal(color.lighten(tint, 0.5), 11, 20,
    turn) end
  return {
    draw.ellipse(around(0, 0, 60, 36), stuff.water), draw.ellipse(around(-14, -3, 20, 11), stuff.leaf),
    draw.ellipse(around(15, 1, 22, 12), stuff.leaf),
    draw.ellipse(around(2, -10, 17, 9), color.lighten(stuff.leaf, 0.15)), draw.group(petals):at(0, 1),
  }
end

-- A lighthouse
function landmarks.Azul(tint)
  local parts = {dome {r = 17, height = 6, color = stuff.slate}}
  for i = 0, 4 do
    parts[#parts + 1] = round {r = 10 - i, tip = 9 - i, height = 8, color = i % 2 == 0 and stuff.white or tint,
      at = {0, 0, 4 + 8 * i}}
  end
  return {
    parts, round {r = 8, height = 2.5, color = stuff.dark, at = {0, 0, 44}},
    round {r = 4.5, height = 7, color = "#ffeeb0", at = {0, 0, 46}},
    round {r = 7, tip = 0, height = 9, color = tint, at = {0, 0, 53}},
  }
end

-- A fountain
function landmarks.Marisol(tint)
  local jet = draw.path("M0 0Q3 17 12 14Q20 10 20-6", rect(0, -6, 20, 22), {stroke = "#d8f4fb", width = 3.4})
  return {
    round {r = 21, height = 7, color = tint, top = stuff.stone}, draw.ellipse(around(0, 7, 36, 22), stuff.water),
    round {r = 4, height = 18, color = stuff.stone, at = {0, 0, 4}},
    round {r = 5, tip = 13, height = 5, color = stuff.stone, at = {0, 0, 20}, top = stuff.water},
    round {r = 3, height = 10, color = stuff.stone, at = {0, 0, 24}},
    jet:scaled(0.95, 1):at(0, 36), jet:scaled(-0.95, 1):at(0, 36), jet:scaled(0.45, 0.9):at(0, 36),
    jet:scaled(-0.45, 0.9):at(0, 36),
  }
end

-- A ship with one sail
function landmarks.Nordvik(tint)
  local shields = {}
  for i = 0, 3 do
    shields[i + 1] = iso.upright(draw.circle(3.2,
      {fill = i % 2 == 0 and tint or "white", stroke = stuff.dark, width = 1})):at(iso.point(5 * i - 7.5, -6, 8))
  end
  local cloth = {draw.box(rect(-15, 0, 30, 23), "white")}
  for i = 0, 2 do cloth[i + 2] = draw.box(rect(-15 + 12 * i, 0, 6, 23), tint) end
  return {
    draw.ellipse(around(0, 0, 56, 32), stuff.water),
    iso.slice {shape = {-12, 0, 12, 0, 17, 9, 19, 21, 14, 11, -14, 11, -19, 21, -17, 9}, depth = 12,
      color = stuff.earth},
    at(draw.line({0, 0, 0, 42}, stuff.earth, 2.4), 0, 0, 9),
    iso.upright(draw.group(cloth), "v"):at(iso.point(-1, 0, 24)), shields,
  }
end

-- A church
function landmarks.Eisholm(tint)
  return {
    box {u = 24, v = 15, height = 14, color = stuff.white, at = {4, 0}},
    masonry.gable {u = 26, v = 18, height = 12, color = tint, at = {4, 0, 14}},
    masonry.arch("u", 4, 9, {5, -7.5, 3}), masonry.arch("u", 4, 9, {12, -7.5, 3}),
    box {u = 12, height = 31, color = stuff.white, at = {-9, 0}}, masonry.arch("v", 5, 9, {-15, 0}, stuff.earth),
    masonry.arch("v", 4, 7, {-15, 0, 19}),
    masonry.arch("u", 4, 7, {-9, -6, 19}), roof {u = 14, height = 21, color = tint, at = {-9, 0, 31}},
    at({draw.line({0, 0, 0, 9}, stuff.dark, 1.8), draw.line({-3, 6, 3, 6}, stuff.dark, 1.8)}, -9, 0, 51),
  }
end

-- A tower that leans
function landmarks.Rosetti(tint)
  local storeys = {}
  for i = 0, 5 do
    local arches = {}
    for n = -2, 2 do arches[n + 3] = draw.box(around(9 * math.sin(n * 0.55), 3.5 - 9 * iso.slope * math.cos(n * 0.55),
      2.4, 4.6), {fill = stuff.glass, radius = 1.2}) end
    storeys[i + 1] = draw.group({round {r = 10, height = 7.5, color = stuff.white}, arches,
      round {r = 11, height = 1.6, color = i == 5 and tint or stuff.stone, at = {0, 0, 7}}}):at(0, 8.2 * i)
  end
  return {round {r = 16, height = 3, color = stuff.stone},
    draw.group({storeys, round {r = 7.5, height = 6, color = stuff.white, at = {0, 0, 50}},
    dome {r = 8, height = 6, color = tint, at = {0, 0, 56}}}):rotated(-8):at(-3, 3)}
end

-- A temple with columns
function landmarks.Valmira(tint)
  return {
    box {u = 30, v = 24, height = 4, color = stuff.stone},
    box {u = 21, v = 14, height = 19, color = stuff.glass, at = {0, 0, 4}},
    masonry.columns(24, 17, 19, 4, 3):at(0, 4), box {u = 28, v = 21, height = 4, color = stuff.stone, at = {0, 0, 23}},
    masonry.gable {u = 30, v = 23, height = 12, color = tint, at = {0, 0, 27}},
  }
end

-- A clock tower
function landmarks.Bellamy(tint)
  local face = draw.group({draw.circle(5.6, {fill = "white", stroke = stuff.dark, width = 1.4}),
    draw.line({0, 3.6, 0, 0, 2.6, -1}, stuff.dark, 1.4)})
  return {
    box {u = 22, height = 9, color = stuff.stone, windows = {4, 1}, glass = stuff.glass},
    box {u = 14, height = 31, color = stuff.stone, windows = {2, 1}, glass = stuff.slate, at = {0, 0, 9}},
    box {u = 16, height = 14, color = stuff.white, at = {0, 0, 32}}, iso.upright(face, "v"):at(iso.point(-8, 0, 39)),
    iso.upright(face, "u"):at(iso.point(0, -8, 39)),
    roof {u = 18, height = 21, color = tint, at = {0, 0, 46}},
  }
end

-- A domed palace between two slender towers
function landmarks.Zafiran(tint)
  local function minaret(u, v)
    return at({round {r = 2.8, height = 36, color = stuff.white},
      round {r = 4, height = 2, color = stuff.stone, at = {0, 0, 26}},
      round {r = 3.6, tip = 0, height = 9, color = tint, at = {0, 0, 36}}}, u, v)
  end
  return {
    minaret(13, 13), box {u = 22, height = 17, color = stuff.white}, masonry.arch("v", 8, 13, {-11, 0}),
    masonry.arch("u", 8, 13, {0, -11}),
    round {r = 11, height = 4, color = stuff.stone, at = {0, 0, 17}},
    dome {r = 11, height = 23, color = tint, onion = true, at = {0, 0, 21}}, minaret(-13, 13), minaret(13, -13),
  }
end

-- Onion domes
function landmarks.Orlova(tint)
  local function spire(u, v, r, height, paint)
    return at({round {r = r, height = height, color = stuff.stone},
      dome {r = r, height = r * 2.5, color = paint, onion = true, at = {0, 0, height}}}, u, v)
  end
  return {
    box {u = 26, height = 8, color = stuff.stone}, spire(9, 9, 5, 23, tint), spire(0, 0, 7.5, 36, tint),
    spire(-9, 9, 5, 23, stuff.white),
    spire(9, -9, 5, 23, stuff.white), spire(-9, -9, 5.5, 19, tint), masonry.arch("v", 4, 6, {-13, 5}, stuff.dark),
    masonry.arch("u", 4, 6, {5, -13}, stuff.dark),
  }
end

-- A lattice tower
function landmarks.Solara(tint)
  local iron = "#cdbfae"
  local side = draw.group({
    draw.path("M0-13L-7-9Q-8 3-15-4L-23 1Q-6 24-2 62H0Z", rect(-23, -13, 23, 75), iron),
    draw.line({-15, 8, -3, 17, -9, 21, -1, 30, -6, 34, -1, 42, -4, 45}, color.darken(iron, 0.4), 1.3),
  })
  return {
    side, side:scaled(-1, 1):tinted("#c8c4d4"), box {u = 13, height = 3, color = tint, at = {0, 0, 7}},
    box {u = 8, height = 3, color = tint, at = {0, 0, 26}},
    round {r = 2.6, tip = 0, height = 10, color = tint, at = {0, 0, 58}},
  }
end

-- A pyramid
function landmarks.Aurum(tint)
  return {
    roof {u = 34, height = 38, color = stuff.sand}, masonry.arch("v", 6, 8, {-15, 0}, stuff.dark),
    roof {u = 14, height = 16, color = tint, at = {0, 0, 23}},
  }
end

-- A castle
function landmarks.Regalia(tint) return masonry.castle(tint, {r = 4.6, side = 22, wall = 15, keep = 34}) end

-- A capitol
function landmarks.Quenza(tint)
  return {
    box {u = 32, height = 4, color = stuff.stone}, box {u = 22, height = 14, color = stuff.glass, at = {0, 0, 4}},
    masonry.columns(25, 25, 14, 4, 4):at(0, 4),
    box {u = 29, height = 4, color = stuff.white, at = {0, 0, 18}},
    round {r = 13, height = 8, color = stuff.white, at = {0, 0, 22}},
    dome {r = 12.5, height = 18, color = tint, at = {0, 0, 30}},
    round {r = 2.5, height = 6, color = stuff.white, at = {0, 0, 47}},
    round {r = 2, tip = 0, height = 8, color = tint, at = {0, 0, 53}},
  }
end

return landmarks
