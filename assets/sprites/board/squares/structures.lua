-- What players build: land, villas, buildings, hotels, landmarks and resorts, each arriving, standing and leaving.
require "kit"
local buildings = require "kit.board.buildings"
local geometry = require "world.board_geometry"
local ground = require "kit.board.ground"
local landmark = require "kit.board.landmarks"
local resort = require "kit.board.resorts"

local WORLD_MAP_SCALE = 1.3 -- the code enlarges structures on that map
local LANDMARK_DENSITY = 2 -- a game shows them in up to six colours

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

-- Land also returns when its houses are lost, so its flag only knocks.
local structures = {
  {name = "Land", stride = 2, removalStride = 2, sound = "piece_move.wav"},
  {name = "Villa", stride = 6, removalStride = 3}, {name = "Building", stride = 6, removalStride = 3},
  {name = "Hotel", stride = 6, removalStride = 3},
}

-- The code finds a colour's variant a fixed stride after the first colour's.
local function writeStructures(spr, scale)
  local first = 0
  for _, structure in ipairs(structures) do
    for _, block in ipairs({{structure.stride, "start", "keep"}, {structure.removalStride, "end", "release"}}) do
      for colour = 0, ground.colourCount - 1 do
        local art = buildings[structure.name:lower()](color.players[colour])
        for offset = 0, 1 do
          local phase = block[offset + 2]
          local name = structure.name .. "_" .. phase .. (colour > 0 and "_" .. colour or "")
          addPhase(spr, name, first + colour * block[1] + offset, {draw.group(phases[phase](art)):scaled(scale)},
            phase == "start" and (structure.sound or "structure.wav"))
        end
      end
      first = first + ground.colourCount * block[1]
    end
  end
end

writeStructures(file "GameStructLand", 1)
writeStructures(file "m0/GameStructLand", 1 / WORLD_MAP_SCALE)

-- The code swaps a landmark's sheet for its owner's: one for each square, colour after colour.
local function declareLandmarks(spr, map)
  local first = {}
  for colour = 0, ground.colourCount - 1 do
    for _, square in ipairs(map.squares) do
      if square.kind == "city" then
        local art = landmark(map, square, color.players[colour]):flat(LANDMARK_DENSITY)
        local sheet = spr:sheet(art, colour * geometry.squareCount + square.index)
        first[square.index] = first[square.index] or sheet
      end
    end
  end
  return first
end

ground.eachMap("GameStructLandMark", function(map, spr)
  local landmarks = declareLandmarks(spr, map)
  for square = 0, geometry.squareCount - 1 do
    spr:scene(("%02d_info"):format(square), {landmarks[square] and landmarks[square]:scaled(1.6):at(0, -40)})
  end
  for block, phase in ipairs({"start", "keep", "end", "release"}) do
    for square = 1, geometry.squareCount - 1 do
      if landmarks[square] then
        local art = phases[phase](landmarks[square]:named("base"))
        if phase == "start" then art[#art + 1] = effect.burst {count = 12, radius = 70, time = 800}:at(0, 30) end
        addPhase(spr, "LandMark_" .. phase .. (square > 1 and "_" .. square or ""),
          (block - 1) * geometry.squareCount + square - 1, art, phase == "start" and "landmark.wav", nil, "base")
      end
    end
  end
end)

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
    local plot, far = shape.spot(0, ground.plotRow), shape.spot(26, ground.plotRow)
    for level = 1, 3 do
      local art = resort(color.players[colour], level, far[1] - plot[1], far[2] - plot[2])
      for i, phase in ipairs({"start", "keep", "release"}) do
        addPhase(spr, ("%d_%s_%d"):format(side, ("abc"):sub(i, i), level), nil, phases[phase](art),
          phase == "start" and "structure.wav", plot)
      end
    end
    if colour == 0 then addWaves(spr, side, shape) end
  end
end
