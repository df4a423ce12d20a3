-- The boards' pictures, and the two rolls in which the code swaps them.
require "kit"
local boards = require "world.boards"
local carousel = require "kit.room.map_carousel"
local landmark = require "kit.board.landmarks"

local spr = file "character_matching"
local frame = carousel.card:centered()
local view, caption = frame:inset(7):rows({"*", 44})

local function miniature(palette)
  local side, tiles = 78, 6
  local art = {iso.box {u = side, v = side, height = 9, color = palette.rim, top = palette.ground}}
  local step = side / tiles
  for u = tiles - 1, 0, -1 do
    for v = tiles - 1, 0, -1 do
      if u == 0 or v == 0 or u == tiles - 1 or v == tiles - 1 then
        local top = (u + v) % 2 == 0 and palette.tile or color.players[(u + 2 * v) % 4]
        local x, y = iso.point((u + 0.5) * step - side / 2, (v + 0.5) * step - side / 2, 9)
        art[#art + 1] = draw.group {iso.box {u = step - 1, v = step - 1, height = 3, color = palette.tile, top = top}}
          :moved(x, y)
      end
    end
  end
  return draw.group(art):flat()
end

-- Three landmarks on the miniature, the last one in front.
local function skyline(map, places)
  local parts = {}
  for i, spot in ipairs({{-37, 24, 3}, {37, 24, 1}, {0, 2, 0}}) do
    parts[i] = draw.group({landmark(map, {place = places[i]}, color.players[spot[3]])}):scaled(0.95):at(spot[1],
      view.y + 52 + spot[2])
  end
  return parts
end

local function picture(name, map, sights)
  local palette = map.palette
  spr:both(name, draw.group {
    look.panel(frame, {radius = 22}),
    draw.box(view, {fill = draw.vertical(palette.sky, palette.horizon), radius = 16}),
    draw.emoji(map.scenery[1], 34):at(view.x + 28, view.top - 30),
    draw.emoji(map.scenery[3], 30):at(view.right - 26, view.top - 44),
    miniature(palette):moved(0, view.y + 62),
    sights and skyline(map, sights) or draw.emoji(map.icon, 80):shadowed():at(0, view.y + 108),
    draw.label(map.nameId, caption:inset(6, 4), style.heading {size = 23}),
  }:flat())
end

picture("Map_01_Random", {nameId = "matchSurprise", icon = "🎲", scenery = {"❓", nil, "✨"},
  palette = {sky = "#ff9d3c", horizon = "#ffeaa0", ground = "#b48cff", rim = "#7a54d6", tile = "paper"}})
picture("Map_02_World", boards.maps[1], {"Azul", "Zafiran", "Regalia"})
picture("Map_03_Space", boards.maps[2], {"Cobalt9", "Pulsar", "Andara"})
picture("Map_03_Korea", boards.maps[3], {"Plumly", "Lantern", "Jade"})
picture("Map_04_ThemePark", boards.maps[5], {"Wheel", "BigTop", "Twirler"})

local TIME, SIDE_SCALE = 400, 0.58

-- `way` is 1 when the pictures move to the right.
local function roll(name, way)
  local function middle(time) return {time, x = 0, scale = 1, opacity = 1} end
  local function side(time, sign, opacity)
    return {time, x = sign * way * carousel.sideOffset, scale = SIDE_SCALE, opacity = opacity or 1}
  end
  local arrive = motion.keys {side(0, -1), middle(TIME)}
  local tracks = {
    {"gone", motion.keys {side(0, 1), side(TIME * 0.3, 1, 0), side(TIME * 0.5, -1, 0), side(TIME, -1)}},
    {"target_under", arrive},
    {"center", motion.keys {middle(0), side(TIME, 1)}},
    {"target_over", arrive + motion.keys {{0, opacity = 0}, {TIME * 0.45, opacity = 0}, {TIME * 0.55, opacity = 1}}},
  }
  spr:animation(name, {time = TIME}, function(fx)
    for _, track in ipairs(tracks) do fx:add(track[1], "Map_01_Random", {at = carousel.card, motion = track[2]}) end
  end)
end

for _, suffix in ipairs {"", "_SinglePlay"} do
  roll("MapRoll_Left" .. suffix, -1)
  roll("MapRoll_Right" .. suffix, 1)
  spr:layout("mapHelp" .. suffix, {bound = screen}, function(ui)
    ui:button("<btn>mapHelp", carousel.card:place("tr", 40, 40, -12, -12), {color = "blue", label = "?", round = true})
  end)
end
