-- What lies behind and within the ring of squares: a sky, the board's base and its middle. Nothing here stands up or
-- has a strong colour, since it would be taken for a piece, a building or a mark.
require "kit"
local geometry = require "world.board_geometry"
local ground = require "kit.board.ground"

local scatter = effect.scatter
local AREA = rect(0, 0, geometry.width, geometry.height)
local SKY = AREA:inset(-geometry.skyBeside, 0)
local FIELD = geometry.edge - 2 * geometry.depth
local FLOOR = {geometry.centre[1], geometry.centre[2] - geometry.thickness}
local DENSITY = 1.3 -- the board is shown at about two thirds of its size

local function onFloor(art, x, y) return draw.group({art}):at(FLOOR[1] + x, FLOOR[2] + y) end

local function anywhere(count, salt, make)
  local pieces, area = {}, AREA:inset(0, 10) -- a star at the lower edge would leave a streak on a taller screen
  for i = 1, count do pieces[i] = make(i):at(area.w * scatter(i, salt), area.y + area.h * scatter(i, salt + 1)) end
  return pieces
end

local function clouds(tint)
  local pieces = {}
  for i, cloud in ipairs({{290, 640, 110}, {1000, 650, 120}, {330, 190, 100}, {-110, 330, 130}, {1390, 400, 130}}) do
    pieces[i] = look.cloud(160):scaled(cloud[3] / 160):tinted(tint):at(cloud[1], cloud[2])
      :animated(motion.drift(i % 2 == 0 and 26 or -26, 12000))
  end
  return pieces
end

local function stars()
  local dust = anywhere(170, 3, function(i) return draw.circle(0.8 + 1.2 * scatter(i, 9), "#ffffffc0") end)
  local glints = anywhere(14, 7, function(i)
    return draw.star(8, "white", 4, 0.25):scaled(0.6 + 0.4 * scatter(i)):animated(motion.blink(0.1, 1500 + 500 * (i % 4)))
  end)
  local field = draw.group(dust):flat(1)
  return {draw.glow(250, "#b463ff"):faded(0.6):at(250, 620), draw.glow(250, "#2cc6e8"):faded(0.6):at(1030, 220),
    field, field:moved(-AREA.w, 0), field:moved(AREA.w, 0), glints}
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

local function stripes(tint)
  local parts = {}
  for i = 0, 22, 2 do
    local from, to = i * math.pi / 12, (i + 1) * math.pi / 12
    parts[#parts + 1] = draw.polygon({0, 0, 205 * math.cos(from), 205 * math.sin(from), 205 * math.cos(to), 205 * math.sin(to)}, tint)
  end
  return ground.lying(parts)
end

local function daylight(tint) return function() return {draw.glow(185, "#fff8dc"):at(1030, 650), clouds(tint)} end end

-- `floor` is the colour of the middle and of its rim, and `pattern` lies on it.
local themes = {
  [0] = {sky = daylight("#ffffff80"), floor = {"#6fd0dc", "#24739f"}, base = "#2d6a9f", pattern = rays("#ffffff30", 8, 0.3)},
  [1] = {sky = stars, floor = {"#5f48b8", "#1d1f5e"}, base = "#4a45a8", pattern = rays("#ffffff14", 12, 0.45)},
  [2] = {sky = daylight("#ffffff80"), floor = {"#9fd8b8", "#3a8080"}, base = "#8a5a6e", pattern = blossom("#ffffff38")},
  [4] = {sky = daylight("#fff4ec80"), floor = {"#e9a9cb", "#74509f"}, base = "#5f4a9e", pattern = stripes("#ffffff24")},
}

-- What the far squares cast on the middle, which lies lower: darkest at their feet.
local function shadows()
  local strips, size = {}, FIELD + 8
  for depth = 1.5, 36, 1.5 do
    local tint, away = "#0c205005", (size - depth) / 2
    strips[#strips + 1] = {ground.patch(depth, size, tint):at(iso.point(away, 0)), ground.patch(size, depth, tint):at(iso.point(0, away))}
  end
  return strips
end

local function base(theme)
  local side = geometry.edge + 6
  local board = draw.group({
    ground.slab(side, side, 4, theme.base, theme.base, 8),
    ground.patch(FIELD + 8, FIELD + 8, draw.radial(theme.floor[1], color.mix(theme.floor[1], theme.floor[2], 0.5), theme.floor[2])),
    theme.pattern, rings("#ffffff30"), shadows(),
  })
  return {onFloor(ground.patch(side, side, "#10184030", 30):flat(0.08), 0, -22), onFloor(board:flat(DENSITY), 0, 0)}
end

return function(map)
  local palette, theme = map.palette, themes[map.kind]
  return {draw.box(SKY, draw.vertical(color.darken(palette.sky, 0.06), palette.sky, palette.horizon)), theme.sky(), base(theme)}
end
