-- Money: the piles beside the panels, notes on their way from one to another, and the amounts that go with them.
require "kit"
local corners = require "kit.board.corners"
local geometry = require "world.board_geometry"

local scatter = effect.scatter
local NOTE = "#5fd68a"
local spr = file "GameEffectFlyMoneyAni"

local function animation(index, name, art, time)
  spr:animation(name, {index = index, origin = corners.raised, time = time}, function(fx) fx:add(art, {at = {0, 0}}) end)
end

local bundle = draw.group({
  iso.box {u = 30, v = 17, height = 9, color = "#d9f7e2", top = NOTE},
  iso.face({{-12, -6, 9}, {12, -6, 9}, {12, 6, 9}, {-12, 6, 9}}, {stroke = "#1c9a52", width = 1}),
  iso.face({{-3.5, -8.5, 0}, {3.5, -8.5, 0}, {3.5, -8.5, 9}, {3.5, 8.5, 9}, {-3.5, 8.5, 9}, {-3.5, -8.5, 9}}, "gold"),
}):flat()
local ingot = draw.group({
  iso.box {u = 26, v = 13, height = 10, color = "#ffc21f", top = "#ffe884"},
  iso.face({{-8, -3, 10}, {8, -3, 10}, {8, 3, 10}, {-8, 3, 10}}, {stroke = "#e09a00", width = 1}),
}):flat()
local shadow = draw.ellipse(around(0, -3, 92, 44), draw.radial("#23305a55", "#23305a00"))
local cloud = draw.group({look.cloud(124):scaled(1, 0.75):faded(0.8):at(0, -4), shadow:scaled(0.8)}):flat()

local function pileSpot(corner) return geometry.fromScreen(unpack(corner.byRiches(-4, -4))) end
local function goldSpot(corner) return geometry.fromScreen(unpack(corner.byRiches(31, -2))) end

-- `places` are {u, v, storey}, from the back to the front.
local function heap(base, piece, places, at, storeyHeight)
  local parts = {base}
  for i, place in ipairs(places) do
    local u, v, storey = unpack(place)
    parts[i + 1] = piece:at(iso.point(u, v, storey * storeyHeight))
  end
  local glint = effect.sparkle(20, 500):animated(motion.wait(2400)):at(8, 16)
  return draw.group({draw.group({parts, glint}):at(at)})
end

local function smallPile(corner, size)
  local back, front, places = math.ceil((size + 1) / 2), math.floor((size + 1) / 2), {}
  for storey = 0, back - 1 do places[#places + 1] = {0, 9, storey} end
  for storey = 0, front - 1 do places[#places + 1] = {0, -9, storey} end
  return heap(cloud, bundle, places, pileSpot(corner), 9.5)
end

for size = 0, 6 do
  for _, corner in ipairs(corners) do
    animation(corner.number + 4 * size, ("pile_%s%d"):format(corner.letter, size), smallPile(corner, size))
  end
end

local INGOTS = {{0, 7, 0}, {0, -7, 0}, {0, 0, 1}}
local MORE_INGOTS = {{0, 14, 0}, {0, 0, 0}, {0, -14, 0}, {0, 7, 1}, {0, -7, 1}, {0, 0, 2}}
for _, corner in ipairs(corners) do
  local index = ({219, 222, 221, 220})[corner.number + 1]
  animation(index, "gold_" .. corner.letter, heap(shadow, ingot, INGOTS, goldSpot(corner), 10))
  animation(index + 4, "fortune_" .. corner.letter, heap(shadow, ingot, MORE_INGOTS, goldSpot(corner), 10))
end

-- A departure gathers the notes in a fan above the amount; at HANDOVER the arrival takes them on from there.
local HANDOVER, FLIGHT, STAGGER, LENGTH = 1750, 560, 420, 2900
local NOTES_BY_SIZE = {[0] = 13, 9, 7, 5, 3}
local note = draw.group({
  draw.box(around(0, 0, 70, 38), {fill = draw.vertical("#8cecae", NOTE), stroke = "#12733c", width = 2, radius = 5}),
  draw.box(around(0, 0, 59, 27), {stroke = "#ffffffb0", width = 1.5, radius = 4}),
  draw.circle(11, {fill = "#eafff1", stroke = "#1c9a52", width = 1.5}), draw.star(7, "#1c9a52"),
}):flat()

local function fanPose(i, count, time, ease)
  local angle = (i - (count + 1) / 2) * math.min(20, 130 / count)
  local reach = 62 + count * 2
  return {time, x = 640 + reach * math.sin(math.rad(angle)), y = 380 + reach * math.cos(math.rad(angle)),
    rotation = 90 - angle, scale = 1, ease = ease}
end

local function farPose(i, place, time, ease)
  return {time, x = place[1], y = place[2] + 10, rotation = 360 * scatter(i) - 90, scale = 0.55, ease = ease}
end

local function hop(i) return motion.fly(0, 0, FLIGHT, 30 + 70 * scatter(i, 1)) end

local function departure(place, count)
  local notes = {}
  for i = 1, count do
    local start = STAGGER * (i - 1) / count
    local flight = motion.keys {farPose(i, place, 0), fanPose(i, count, FLIGHT, "out")} + hop(i) + motion.fadeIn(80)
    notes[i] = note:animated(flight:after(start) + motion.during(0, HANDOVER))
  end
  return draw.group(notes)
end

local function arrival(place, count)
  local notes = {}
  for i = 1, count do
    local start = HANDOVER + STAGGER * (i - 1) / count
    local flight = motion.keys {fanPose(i, count, 0), farPose(i, place, FLIGHT, "in")} + hop(i)
    notes[i] = note:animated((flight .. motion.fadeOut(80)):after(start) + motion.during(HANDOVER))
  end
  return draw.group(notes)
end

local BANK = {640, 860}
local POT = geometry.square(0).centre
local function flight(index, name, direction, place, size)
  spr:animation(name .. size, {index = index, origin = corners.raised, time = LENGTH}, function(fx)
    fx:add(direction(place, NOTES_BY_SIZE[size]), {at = {0, 0}})
    if direction == arrival then
      fx:add(effect.burst {count = 8, radius = 70, time = 500}, {at = place, delay = HANDOVER + FLIGHT})
    end
  end)
end

for size = 0, 4 do
  for number = 0, 4 do
    local corner = corners[number + 1]
    local place, letter = corner and pileSpot(corner) or BANK, corner and corner.letter or "bank"
    flight(28 + 5 * size + number, "from_" .. letter, departure, place, size)
    flight(53 + 5 * size + number, "to_" .. letter, arrival, place, size)
  end
  flight(228 + size, "to_pot", arrival, POT, size)
  flight(233 + size, "from_pot", departure, POT, size)
end

-- The pot's pile, largest first, beside its label, where it hides no square.
for size = 0, 4 do
  local places = {}
  for storey = 0, 4 - size do places[storey + 1] = {0, 0, storey} end
  local pile = draw.group({heap(shadow, bundle, places, {0, 0}, 9.5)}):scaled(0.8):at(POT[1] - 84, POT[2] - 46)
  animation(238 + size, "pot" .. size, {pile})
end

file "GameEffectFlyMoneyNum":digits("centerMoneyNum",
  {size = 66, color = draw.vertical("#fff6b0", "gold", "#ffa51f"), outline = "ink", outlineWidth = 0.11})

-- A player's cash while it changes, over the figures on that player's panel.
local labels = file "GameEffectFlyMoneyUI"
labels:digits("cash", {size = 26, color = "white", outline = "ink"})
for _, change in ipairs({{name = "In", tint = "green", icon = "up"}, {name = "Out", tint = "red", icon = "down"}}) do
  for _, corner in ipairs(corners) do
    local x, y = unpack(corner.screen(155 + corners.halo, corners.halo + (corner.y < 0 and 27 or 48)))
    local box = around(x, y, 180, 42)
    labels:layout("MoneyUI_" .. change.name .. corner.number, {bound = box}, function(ui)
      local pill = around(0, 0, box.w, box.h)
      local fill = draw.vertical(color.lighten(change.tint, 0.2), change.tint)
      local art = draw.group({
        draw.box(pill, {fill = fill, stroke = "white", width = 2.5, radius = 20, shadow = 2}),
        look.icon(change.icon, 17, "white"):at(pill.x + 19, 0),
      }):flat()
      local life = motion.keys {{0, sx = 0.7}, {160, sx = 1, ease = "back"}, {1500}, {1620, sy = 0.2, opacity = 0}}
      ui:add("<scene>bg", draw.group({art:animated(life)}), {at = box})
      ui:add("<scene>anchor", draw.box(box, "clear")) -- carries the digits
      ui:number("<_imgNum>money", box:inset(32, 2, 22, 2), {digits = "cash", spacing = 1})
    end)
  end
end
