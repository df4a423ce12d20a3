-- Each map's backdrop and tiles, and the eight descriptors that tell a square where its effects lie and which they are.
require "kit"
local backdrop = require "kit.board.backdrops"
local geometry = require "world.board_geometry"
local ground = require "kit.board.ground"
local tiles = require "kit.board.tiles"

local SIDE_NAMES = {[0] = "LB", "LT", "RT", "RB"}
local CORNER_NAMES = {[0] = "B", "L", "T", "R"}
local PARTS = {start = "EffectStart", keep = "KeepEffect", ["end"] = "EffectEnd", release = "ReleaseEffect"}
local STRUCTURE_GAP = 18
-- On the screen. The turn tabs hang from the outer parts of the panels.
local UPPER_PANELS_EDGE, TURN_TABS_EDGE, TURN_TABS_WIDTH = 405, 362, 146

local function above(point, height) return {point[1], point[2] + height} end
local function round(value) return math.floor(value + 0.5) end

-- The parts of an effect are the multi-scenes "<stem>_<part>" of `source`. Without parts it only marks a place.
local function addEffect(ui, name, place, source, stem, parts)
  local lines = {}
  for part in (parts or ""):gmatch("%a+") do
    lines[#lines + 1] = ("%s(%s, ms, %s_%s)"):format(PARTS[part], source, stem, part)
  end
  ui:add("<linkBound>", "point", {at = place})
  ui:script("<effect>" .. name, parts and table.concat(lines, "\n") or "EffectStart(0)")
end

local function addTapPolygon(ui, face)
  local function edge(from, to) return {round(from[1]), round(from[2]), round(to[1]), round(to[2])} end
  ui:script("<coll>1", "", edge(face[2], face[1]))
  ui:script("<coll>2", "", edge(face[3], face[4]))
end

local function addPropertyEffects(ui, shape)
  local plot, toll = shape.spot(0, ground.plotRow), shape.spot(0, ground.tollRow)
  -- Medals hang from the front edge, beside the toll that they change.
  local function medalPlace(up, out) return above(shape.spot(up, -geometry.depth / 2 - out), -9) end
  addEffect(ui, "Land", plot, "GameStructLand", "Land", "start keep end release")
  for i, name in ipairs({"Villa", "Building", "Hotel"}) do
    addEffect(ui, name, shape.spot((i - 2) * STRUCTURE_GAP, ground.plotRow), "GameStructLand", name, "start keep end release")
  end
  addEffect(ui, "LandMark", plot, "GameStructLandMark", "LandMark", "start keep end release")
  addEffect(ui, "Money", toll)
  addEffect(ui, "Multi", toll)
  for _, name in ipairs({"Festival", "Olympic", "BigFestival"}) do
    addEffect(ui, name, medalPlace(14, 5), "GameSquareMark", name, "start keep")
  end
  for _, name in ipairs({"Buff_Sickness", "Buff_BlackOut", "Buff_YellowDust"}) do
    addEffect(ui, name, medalPlace(-12, 16), "GameSquareMark", name, "keep")
  end
end

local function describe(spr, name, shape)
  local outline = shape.corner and "corner" or shape.alongU and "odd" or "even"
  -- Pieces stand at half a corner's bound: behind its caption, and on the top one with their heads on the screen.
  local stand = shape.centre[2] + (shape.side == 2 and -4 or 2)
  spr:scene(name .. "_bound", {}, {bound = rect(0, 0, 2 * shape.centre[1], 2 * stand)})
  spr:animation(name, function(ui)
    addTapPolygon(ui, shape.face)
    ui:add("<linkBound>", name .. "_bound")
    ui:script("<activity>", "activity_Idle(*, s, tile_0)")
    if not shape.corner then addPropertyEffects(ui, shape) end
    addEffect(ui, "Select", shape.centre, "GameSquareMark", "Select_" .. outline, "keep")
    addEffect(ui, "FestivalInit", shape.centre, "GameSquareMark", "FestivalInit_" .. outline, "start keep")
    addEffect(ui, "Monopoly", shape.centre, "GameSquareMark", "Monopoly_" .. outline, "start keep end release")
    addEffect(ui, "Buff_BlackHole", shape.centre, "GameSquareMark", "Buff_BlackHole", "keep")
    addEffect(ui, "ChanceIcon", above(shape.centre, 40), "GameSquareMark", "ChanceIcon", "start")
    addEffect(ui, "OlympicInit", above(shape.centre, 30))
  end)
end

ground.eachMap("GameBoardBlock", function(map, spr)
  for _, square in ipairs(map.squares) do
    local place = geometry.square(square.index)
    local bound = rect(place.origin[1], place.origin[2], 2 * place.shape.centre[1], 2 * place.shape.centre[2])
    spr:scene("tile_" .. square.index, tiles.tile(map, square, place.shape):at(place.origin), {index = square.index, bound = bound})
  end
  for _, square in ipairs(map.squares) do
    if square.prices then spr:scene("lit_name_" .. square.index, tiles.litName(square, geometry.square(square.index).shape)) end
  end
  for side = 0, 3 do
    for colour = 0, ground.colourCount - 1 do
      spr:scene(("owner_%d_%d"):format(side, colour), tiles.ownerField(geometry.shape(side, false), color.players[colour]))
    end
  end
  spr:scene("game_bg", backdrop(map), {time = 12000, bound = rect(0, 0, geometry.width, geometry.height)})
  spr:scene("point", {}, {bound = rect(0, 0, 0, 0)})
  for side = 0, 3 do
    describe(spr, "nObjBlock" .. SIDE_NAMES[side], geometry.shape(side, false))
    describe(spr, "nObjBlock" .. CORNER_NAMES[side], geometry.shape(side, true))
  end
  spr:animation("camera_rest", function(fx)
    fx:script("Panorama", "", rect(-geometry.skyBeside, 0, geometry.width + 2 * geometry.skyBeside, geometry.height))
    local left, top = unpack(geometry.fromScreen(0, UPPER_PANELS_EDGE))
    fx:script("Readable", "", rect(round(left), 0, round(geometry.width - 2 * left), round(top)))
    local tabsLeft, tabsTop = unpack(geometry.fromScreen(TURN_TABS_WIDTH, TURN_TABS_EDGE))
    fx:script("BetweenTurnTabs", "", rect(round(tabsLeft), round(tabsTop), round(geometry.width - 2 * tabsLeft), round(top - tabsTop)))
  end)
end)
