-- What players build: land, villas, buildings, hotels, landmarks and resorts, each arriving, standing and leaving.
require "kit"
local geometry = require "world.board_geometry"
local ground = require "kit.board.ground"

local WORLD_MAP_SCALE = 1.3 -- the code enlarges structures on that map

local function dust(delay)
  local puff = draw.circle(6, "#ffffffe0")
  return ground.lying(effect.burst {piece = puff, count = 8, radius = 34, time = 450})
    :animated(motion.during(delay)):at(0, 2)
end

-- Each takes a structure standing on the origin.
local phases = {
  start = function(art)
    local spring = motion.keys {{0, sx = 0.5, sy = 0.05}, {200, sx = 0.85, sy = 1.35, y = 10, ease = "out"},
      {340, sx = 1.15, sy = 0.85, y = 0, ease = "in"}, {480, scale = 1, ease = "out"}}
    return {dust(0), art:animated(spring), effect.sparkle(24, 480):at(8, art:bounds().top)}
  end,
  keep = function(art) return {art} end,
  ["end"] = function(art) return {art:animated(motion.keys {{0}, {300, sy = 0.1, opacity = 0, ease = "in"}})} end,
  release = function(art)
    return {art:animated(motion.shake(2.5, 300) .. motion.keys {{0}, {300, sx = 1.2, sy = 0.1, opacity = 0}}), dust(0)}
  end,
}

-- Structures stand at the back of their square, which the marker tells the code.
local function addPhase(spr, name, index, art, sound, place, trackName)
  spr:animation(name, {index = index}, function(fx)
    if sound then fx:sound("Sound/GameFx/" .. sound, 0) end
    fx:add(trackName, draw.group(art), {at = place or {0, 0}})
    fx:script("BACK_EFFECT")
  end)
end

local function inked(art) return draw.group(art):outlined("navy", 1.5) end

local function walls(tint, height, floors)
  return iso.box {u = 14, height = height, color = color.lighten(tint, 0.12), top = color.lighten(tint, 0.45),
    windows = {2, floors}, glass = "white"}
end

local function flag(tint)
  return {
    ground.disc(22, tint), draw.line({0, 0, 0, 33}, "white", 2),
    draw.polygon({1, 34, 24, 34, 18, 25, 24, 16, 1, 16}, tint),
  }
end

-- They are low, so that they hide nothing of the square behind.
local structures = {
  {name = "Land", stride = 2, removalStride = 2, draw = flag},
  {name = "Villa", stride = 6, removalStride = 3, draw = function(tint)
    return {walls(color.lighten(tint, 0.25), 11, 1), iso.roof {u = 17, height = 16, color = tint}:at(0, 11)}
  end},
  {name = "Building", stride = 6, removalStride = 3, draw = function(tint) return {walls(tint, 20, 2)} end},
  {name = "Hotel", stride = 6, removalStride = 3, draw = function(tint)
    return {walls(tint, 26, 3), iso.box {u = 7, height = 4, color = tint}:at(0, 26)}
  end},
}

-- The code finds a colour's variant a fixed stride after the first colour's.
local function writeStructures(spr, scale)
  local first = 0
  for _, structure in ipairs(structures) do
    for _, block in ipairs({{structure.stride, "start", "keep"}, {structure.removalStride, "end", "release"}}) do
      for colour = 0, ground.colourCount - 1 do
        local art = inked(structure.draw(color.players[colour]))
        for offset = 0, 1 do
          local phase = block[offset + 2]
          local name = structure.name .. "_" .. phase .. (colour > 0 and "_" .. colour or "")
          addPhase(spr, name, first + colour * block[1] + offset, {draw.group(phases[phase](art)):scaled(scale)},
            phase == "start" and "structure.wav")
        end
      end
      first = first + ground.colourCount * block[1]
    end
  end
end

writeStructures(file "GameStructLand", 1)
writeStructures(file "m0/GameStructLand", 1 / WORLD_MAP_SCALE)

-- A landmark stands on a plinth whose sheet the code swaps for the owner's: one sheet a square, colour after colour.
local function declarePlinths(spr)
  local first = {}
  for colour = 0, ground.colourCount - 1 do
    local tint = color.players[colour]
    local plinth = draw.group({ground.slab(60, 60, 14, color.lighten(tint, 0.1), color.darken(tint, 0.08), 10)})
      :outlined("navy", 3)
    for square = 0, geometry.squareCount - 1 do
      local sheet = spr:sheet(plinth, colour * geometry.squareCount + square)
      first[square] = first[square] or sheet
    end
  end
  return first
end

ground.eachMap("GameStructLandMark", function(map, spr)
  local plinths = declarePlinths(spr)
  for _, square in ipairs(map.squares) do
    spr:scene(("%02d_info"):format(square.index),
      {plinths[square.index]:at(0, -22), draw.emoji(square.icon, 88):at(0, 10)})
  end
  for block, phase in ipairs({"start", "keep", "end", "release"}) do
    for index = 1, geometry.squareCount - 1 do
      local landmark = draw.group({plinths[index]:named("base"):scaled(0.48):at(0, 8),
        draw.emoji(map.squares[index + 1].icon, 88):scaled(0.52):at(0, 26)})
      local art = phases[phase](landmark)
      if phase == "start" then art[#art + 1] = effect.burst {count = 12, radius = 70, time = 800}:at(0, 30) end
      addPhase(spr, "LandMark_" .. phase .. (index > 1 and "_" .. index or ""),
        (block - 1) * geometry.squareCount + index - 1, art, phase == "start" and "landmark.wav", nil, "base")
    end
  end
end)

local function parasol(tint)
  local canopy = "M-16 22Q-14 37 0 37Q14 37 16 22Q11 25 6 20Q0 24-6 20Q-11 25-16 22Z"
  return inked({
    draw.line({0, 4, 0, 30}, "white", 1.5),
    draw.path(canopy, rect(-16, 20, 32, 17), tint),
    draw.path("M0 37Q-4 32-4 22H4Q4 32 0 37Z", rect(-4, 22, 8, 15), "white"),
  }):scaled(0.85):moved(0, -4)
end

local PARASOL_PLACES = {{0}, {12, -12}, {18, 0, -18}}

local function resort(shape, tint, level)
  local parasols, plot = {}, shape.spot(0, ground.plotRow)
  for i, up in ipairs(PARASOL_PLACES[level]) do
    local spot = shape.spot(up, ground.plotRow)
    parasols[i] = parasol(tint):moved(spot[1] - plot[1], spot[2] - plot[2])
  end
  return draw.group(parasols), plot
end

local function addWaves(spr, side, shape)
  for _, wave in ipairs({{"", "#e8ffff"}, {"_p", "#fff0f6"}}) do
    local foam = ground.row(shape, ground.plotDepth, {stroke = wave[2], width = 2}, 3):at(shape.spot(0, ground.plotRow))
    spr:animation("wave_" .. side .. wave[1], foam:animated(motion.blink(0.25, 1800) + motion.pulse(0.86, 1800)))
  end
end

for colour = 0, ground.colourCount - 1 do
  local spr = file("GameStructResort" .. colour)
  for side = 1, 4 do
    local shape = geometry.shape(side - 1, false)
    for level = 1, #PARASOL_PLACES do
      local art, plot = resort(shape, color.players[colour], level)
      for i, phase in ipairs({"start", "keep", "release"}) do
        addPhase(spr, ("%d_%s_%d"):format(side, ("abc"):sub(i, i), level), nil, phases[phase](art),
          phase == "start" and "structure.wav", plot)
      end
    end
    if colour == 0 then addWaves(spr, side, shape) end
  end
end
