-- What lies behind and within the ring of squares: a sky, islets, the board's base and its middle. The very middle
-- stays calm, since the dice and the roll button are there.
require "kit"
local corners = require "kit.board.corners"
local geometry = require "world.board_geometry"
local ground = require "kit.board.ground"

local scatter = effect.scatter
local AREA = rect(0, 0, geometry.width, geometry.height)
local FIELD = geometry.edge - 2 * geometry.depth
local FLOOR = {geometry.centre[1], geometry.centre[2] - geometry.thickness}
local DENSITY = 1.3 -- the board is shown at about two thirds of its size

local function onFloor(art, x, y) return draw.group({art}):at(FLOOR[1] + x, FLOOR[2] + y) end

local function anywhere(count, salt, make)
  local pieces = {}
  for i = 1, count do pieces[i] = make(i):at(AREA.w * scatter(i, salt), AREA.h * scatter(i, salt + 1)) end
  return pieces
end

local function clouds(tint)
  local pieces = {}
  for i, cloud in ipairs({{120, 500, 190}, {1190, 560, 170}, {420, 740, 150}, {880, 730, 130}, {330, 190, 170},
    {980, 170, 200}, {40, 250, 130}, {1250, 300, 140}}) do
    pieces[i] = look.cloud(160):scaled(cloud[3] / 160):tinted(tint):at(cloud[1], cloud[2])
      :animated(motion.drift(i % 2 == 0 and 26 or -26, 12000))
  end
  return pieces
end

local function stars()
  local dust = anywhere(170, 3, function(i) return draw.circle(0.8 + 1.2 * scatter(i, 9), "#ffffffc0") end)
  local glints = anywhere(26, 7, function(i)
    return draw.star(8, "white", 4, 0.25):scaled(0.6 + 0.4 * scatter(i)):animated(motion.blink(0.1, 1500 + 500 * (i % 4)))
  end)
  return {draw.glow(300, "#ff63b866"):at(150, 620), draw.glow(320, "#2cc6e855"):at(1130, 220), draw.group(dust):flat(1),
    glints}
end

-- Beside each player's panel floats an islet, on which that player's money lies.
local function islet(palette, figure, inward)
  local rock = color.mix(palette.rim, "#a8744a", 0.7)
  local parts = {
    draw.path("M-80 0C-72-36-34-38-18-62Q-5-74 8-60C30-40 68-38 80 0Z", rect(-80, -70, 160, 70),
      draw.vertical(rock, color.darken(rock, 0.4))),
    draw.ellipse(around(0, -3, 168, 70), palette.rim),
    draw.ellipse(around(0, 3, 168, 68), draw.radial(color.lighten(palette.ground, 0.35), palette.ground)),
    ground.figure(figure, 46):at(inward * -54, 4),
  }
  return draw.group(parts):flat(DENSITY)
end

local function rings(tint)
  local parts = {}
  for i, width in ipairs({190, 300, 410}) do parts[i] = ground.disc(width, {stroke = tint, width = 5 - i}) end
  return parts
end

local function rays(tint, tips, inner) return ground.lying(draw.star(150, tint, tips, inner)) end

local function blossom(tint)
  local petal, petals = draw.path("M0 8C-62 56-50 124-14 142L0 126L14 142C50 124 62 56 0 8Z", rect(-50, 0, 100, 142), tint), {}
  for i = 1, 5 do petals[i] = petal:rotated(72 * i) end
  return ground.lying(petals)
end

local function pool(water, shore)
  return {
    ground.patch(FIELD - 36, FIELD - 36, shore, 130),
    ground.patch(FIELD - 62, FIELD - 62, {fill = draw.radial(color.lighten(water, 0.55), water), stroke = "#ffffffb0",
      width = 4}, 122),
  }
end

local function stripes(first, second)
  local parts = {ground.disc(500, "#ffffff")}
  for i = 0, 23 do
    local from, to = i * math.pi / 12, (i + 1) * math.pi / 12
    parts[#parts + 1] = ground.lying(draw.polygon({0, 0, 240 * math.cos(from), 240 * math.sin(from), 240 * math.cos(to),
      240 * math.sin(to)}, i % 2 == 0 and first or second))
  end
  return {parts, ground.disc(250, {fill = draw.radial("#fff6d8", "#ffe08a"), stroke = "white", width = 6})}
end

-- Figures are {emoji, size, x, y} from the middle of the floor; `afloat` ones rock gently. None is a
-- building, which would be taken for a player's.
local themes = {
  [0] = {
    sky = function() return {draw.glow(330, "#fff8c8cc"):at(1130, 700), clouds("#ffffffe6")} end,
    floor = function() return {pool("#2cb7e0", "#ffe9a8"), rays("#ffffff38", 8, 0.3), rings("#ffffff40")} end,
    figures = {{"🌳", 46, -305, 2}, {"🌼", 20, -274, -18}, {"🌴", 50, 300, 0}, {"🌷", 22, 274, -18}, {"🌲", 40, 0, 188}},
    afloat = {{"⛵", 46, -185, 26}, {"🐳", 42, 190, 30}},
    islets = {"🌳", "🗿", "🏰", "⛰"},
    flying = {"🎈", "🕊"},
  },
  [1] = {
    sky = stars,
    floor = function()
      return {ground.patch(FIELD - 30, FIELD - 30, {fill = draw.radial("#7a4fd8", "#2d2a80", "#171a52"), stroke = "#7ff0ff",
        width = 3}, 110), rings("#9fe8ff55"), rays("#ffffff18", 12, 0.45)}
    end,
    figures = {{"✨", 30, -312, -4}, {"✨", 30, 312, -4}},
    afloat = {{"🌍", 44, -190, 24}, {"🪐", 54, 195, 24}, {"🌕", 22, -228, 2}},
    islets = {"🚀", "🔮", "🛰", "🌋"},
    flying = {"🛸", "☄"},
  },
  [2] = {
    sky = function() return {draw.glow(300, "#ffffffcc"):at(150, 680), clouds("#fff6fae6")} end,
    floor = function() return {pool("#6fcfd0", "#f6e7cf"), blossom("#ffffff40"), rings("#ffffff40")} end,
    figures = {{"🎋", 44, -305, 0}, {"🌸", 22, -274, -18}, {"🎋", 44, 302, 0}, {"🌸", 22, 274, -18}, {"🌸", 34, 0, 190}},
    afloat = {{"🦢", 42, -185, 26}, {"🐟", 38, 190, 30}},
    islets = {"🗻", "🎋", "🏯", "🌸"},
    flying = {"🪁", "🦋"},
  },
  [4] = {
    sky = function() return {draw.glow(330, "#fff3b0cc"):at(1130, 700), clouds("#fff1e6e6")} end,
    floor = function() return {stripes("#ffb3c7", "#fff4f0"), ground.lying(draw.star(96, "#ffffff90"))} end,
    figures = {{"🍩", 34, -296, -4}, {"🍦", 40, 296, -4}, {"🍭", 36, 0, 186}},
    afloat = {{"🎈", 38, -190, 40}, {"🎈", 34, 195, 44}},
    islets = {"🎡", "🎢", "🏰", "🎪"},
    flying = {"🎈", "🪁"},
  },
}

local function base(palette, theme)
  local side = geometry.edge + 16
  local parts = {
    onFloor(ground.slab(side, side, 16, color.lighten(palette.rim, 0.45), palette.rim, 18), 0, 0),
    onFloor(ground.patch(FIELD + 8, FIELD + 8, draw.radial(color.lighten(palette.ground, 0.3), palette.ground)), 0, 0),
    onFloor(theme.floor(), 0, 0),
  }
  for _, figure in ipairs(theme.figures) do
    parts[#parts + 1] = onFloor(ground.figure(figure[1], figure[2]), figure[3], figure[4])
  end
  return {onFloor(ground.patch(side, side, "#10184030", 30):flat(0.08), 0, -34), draw.group(parts):flat(DENSITY)}
end

local FLYING_PLACES = {{325, 650}, {955, 655}}

return function(map)
  local palette, theme = map.palette, themes[map.kind]
  local parts = {draw.box(AREA, draw.vertical(color.darken(palette.sky, 0.06), palette.sky, palette.horizon)), theme.sky()}
  local function add(art) parts[#parts + 1] = art end
  for i, corner in ipairs(corners) do
    add(islet(palette, theme.islets[i], -corner.x):at(geometry.fromScreen(unpack(corner.onIslet(0, 0)))))
  end
  for i, place in ipairs(FLYING_PLACES) do
    add(draw.emoji(theme.flying[i], 44):at(place):animated(motion.bob(14, 4000) + motion.sway(5, 6000)))
  end
  add(base(palette, theme))
  for _, figure in ipairs(theme.afloat) do
    add(onFloor(ground.figure(figure[1], figure[2]):flat():animated(motion.bob(4, 3000) + motion.drift(10, 12000)),
      figure[3], figure[4]))
  end
  return parts
end
