-- The game's logo and the scenery of its title screens.
local Art = require "kit.art"
local Rect = require "kit.rect"
local color = require "kit.color"
local draw = require "kit.draw"
local iso = require "kit.iso"
local look = require "kit.look"
local motion = require "kit.motion"

local piece = require "kit.collection.piece"
local landmark = require "kit.board.landmarks"
local specials = require "kit.board.specials"
local world = require("world.boards").maps[1]

local brand = {logoPlace = {400, 362}}

-- A word's letters, arched, each with a deep side and a white rim.
local function word(text, size, fill, y)
  local letters, advances, width = {}, {}, 0
  for letter in text:gmatch(".") do
    advances[#advances + 1] = select(2, bake.outline(letter, size)) + size * 0.06
    width = width + advances[#advances]
  end
  local x = -width / 2
  for i, advance in ipairs(advances) do
    local function layer(tint, weight, drop) return draw.label(text:sub(i, i),
      {size = size, color = tint, weight = weight}):at(0, -drop * size) end
    local centre = x + advance / 2
    local function placed(art) return Art.of(art):flat():rotated(-centre / 26):at(centre, y - centre ^ 2 / 3000) end
    letters[i] = {
      rim = placed({layer("white", 0.38, 0), layer("white", 0.38, 0.07), draw.circle(size * 0.3, "white")}),
      face = placed({layer("ink", 0.24, 0.07), layer("ink", 0.24, 0), layer(fill, 0.085, 0)}),
    }
    x = x + advance
  end
  return letters
end

--- The logo around the origin, about 520×170. With `entering`, its letters and dice tumble in within a second.
function brand.logo(entering)
  local letters = word("PELIX", 50, draw.vertical("white", "#a8dcff"), 52)
  for _, letter in ipairs(word("QUENZA", 86, draw.vertical("#fff3a0", "gold", "orange"), -14)) do letters[#letters + 1] =
    letter end
  local rims, faces = {}, {}
  for i, letter in ipairs(letters) do
    local entrance = entering and motion.drop(70, 420):after(i * 45) or motion.none
    rims[i], faces[i] = letter.rim:animated(entrance), letter.face:animated(entrance)
  end
  -- Fills the gaps between the two words, once the letters have landed.
  local backing = draw.box(Rect.around(0, 30, 130, 30), "white"):animated(entering and motion.fadeIn():after(800) or motion.none)
  local function die(tint, x, y, tilt)
    local throw = motion.slide(x, 120, 520) + motion.keys {{0, rotation = tilt * 18}, {520, rotation = 0, ease = "out"}}
    return draw.die(50, tint):rotated(tilt):at(x, y):animated(entering and throw:after(420) or motion.none)
  end
  local logo = Art.of({die("white", -142, 58, 16), die("red", 142, 58, -14), backing, rims, faces})
  return entering and logo or logo:flat()
end

local TILE_COLORS = {"#8adfae", "#fff4dc", "#9cc3ff", "#ffc2de", "#ffe699", "#cdb5ff", "#ffb4a3"}

-- What stands on the edge of the small board: tile u, tile v, a city and the colour of its owner.
local SIGHTS = {
  {4, 3, "Bellamy", 1}, {4, 2, "Zafiran", 3}, {4, 1, "Solara", 2}, {3, 4, "Regalia", 0}, {2, 4, "Azul", 1},
  {1, 4, "Lotuan", 2}, {0, 3, "Tambo", 3}, {0, 2, "Kiriko", 0}, {0, 1, "Fernley", 2}, {3, 0, "Aurum", 0},
  {2, 0, "Quenza", 1}, {1, 0, "Mossby", 3},
}
local CORNERS = {{0, 0, "start"}, {0, 4, "island"}, {4, 4, "olympic"}, {4, 0, "worldTour"}}

-- A small board, five tiles a side, with a lagoon in the middle.
local function island()
  local step, tiles, standing = 44, {}, {}
  local function spot(u, v, height) return iso.point((u - 2) * step, (v - 2) * step, height) end
  for u = 4, 0, -1 do
    for v = 4, 0, -1 do
      local edge = u % 4 == 0 or v % 4 == 0
      local tint = edge and TILE_COLORS[(u * 3 + v) % #TILE_COLORS + 1]
      tiles[#tiles + 1] = edge and iso.box({u = step - 1, height = 9, color = tint, top = tint}):at(spot(u, v)) or false
    end
  end
  for _, sight in ipairs(SIGHTS) do
    local u, v, place, player = unpack(sight)
    local art = landmark(world, {place = place}, color.players[player])
    standing[#standing + 1] = Art.of({art}):at(spot(u, v, 9))
  end
  for _, corner in ipairs(CORNERS) do
    standing[#standing + 1] = Art.of({specials.on(corner[3], world):scaled(0.8)}):at(spot(corner[1], corner[2], 9))
  end
  table.sort(standing, function(a, b) return a.state.y * 1000 + a.state.x > b.state.y * 1000 + b.state.x end)
  local boat = iso.standing({
    iso.slice {shape = {-16, 0, 14, 0, 22, 11, -20, 11}, depth = 13, color = "#c98d5f"},
    draw.line({0, 8, 0, 54}, "#8a5f45", 3), draw.polygon({3, 15, 27, 22, 3, 52}, "white"),
    draw.polygon({-3, 17, -17, 15, -3, 46}, "#dfe3f6"),
  })
  local base = iso.box({u = 5 * step + 8, height = 14, color = "#dcbb85", top = "#4fd0d8"}):at(0, -14)
  return Art.of({base, tiles, boat:at(0, -6), standing}):flat()
end

local function onCloud(character, player)
  return Art.of({look.cloud(118):at(4, -8), Art.of({piece(character, color.players[player], "glad")}):scaled(1.45)}):flat()
end

--- The full-screen scenery behind the logo.
function brand.scenery()
  local function traveller(art, x, y, period) return art:at(x, y):animated(motion.bob(8, period)) end
  return Art.of({
    look.backdrop("sky"),
    look.screenRays(brand.logoPlace, 0.4),
    island():scaled(0.6):at(400, 176):animated(motion.bob(4, 4000)),
    traveller(draw.emoji("🎈", 54), 74, 262, 3000), traveller(specials.craft(world), 716, 260, 4000),
    traveller(onCloud("Fox", 0), 176, 122, 2400), traveller(onCloud("Panda", 3), 624, 122, 2000),
  })
end

return brand
