-- The five boards: their places, colours and prices. Both the rule tables and the board art are made from this.
-- `boards.maps` lists them by map kind from 0; each has `squares` in board order, whose `index` starts at 0.
local boards = {}

boards.types = { city = 0, tourist = 1, beach = 2, chance = 3, start = 4, island = 5, worldTour = 6, bonusGame = 7,
  tax = 8, olympic = 9, drawGame = 13 }

boards.groupColours = { "#8fc43c", "#1fb5a3", "#3da5f5", "#8a70ff", "#ff78b9", "#c9a21c", "#b765e0", "#ff7a45" }

-- Laps needed before land, villa, building, hotel and landmark may be built.
local standardLaps = { 0, 0, 0, 1, 1 }

-- A number is a city of that colour group. The advisor and the tutorial rely on this order.
local order = {
  "start", 1, "bonusGame", 1, "tourist", 2, 2, 2,
  "island", "beach", 3, 3, "chance", 4, "tourist", 4,
  "olympic", 5, "tourist", 5, 5, "chance", 6, 6,
  "worldTour", "beach", 7, "chance", 7, 8, "tax", 8,
}

local function round(value) return math.floor(value / 5 + 0.5) * 5 end

local function priced(build, toll)
  return { build = build, sale = math.floor(build / 2), toll = round(toll), takeOver = build * 2 }
end

-- For land, villa, building, hotel and landmark, at the base stake. Dearer groups return more of their cost.
-- The cheapest city with a building costs just enough for a new player's discount of 1.2 % to show.
local function cityPrices(group, place)
  local land, unit, yield = 21 + 5 * group + 4 * place, 11 + 3 * group, 0.55 + 0.08 * group
  return {
    priced(land, land * 0.3),
    priced(unit, unit * yield),
    priced(unit * 3, unit * 3 * yield),
    priced(unit * 5, unit * 6 * yield),
    priced(unit * 5, 55 + unit * 5),
  }
end

local resortPrices = { tourist = { priced(55, 35) }, beach = { priced(45, 40) } }

local commonPlaces = {
  start = "Start", chance = "Chance", tax = "TaxOffice", drawGame = "LuckyDraw",
}

-- `places` are the cities and resorts in board order, each the end of its name's id. A city's landmark is called the same.
local world = {
  icon = "🌍",
  palette = { sky = "#4fb2f7", horizon = "#bfeaff", ground = "#8fdc7a", rim = "#4ea85a", tile = "#fffdf6" },
  scenery = { "🌳", "⛵", "🎈", "🌴" },
  island = "LostIsle", olympic = "Games", worldTour = "Airport", bonusGame = "CoinToss",
  places = {
    "Mossby", "Fernley", "Ember", "Tambo", "Kiriko", "Lotuan", "Corals", "Azul", "Marisol", "Nordvik", "Pines",
    "Eisholm", "Rosetti", "Dunes", "Valmira", "Bellamy", "Zafiran", "Orlova", "Palms", "Solara", "Aurum",
    "Regalia", "Quenza",
  },
}

local space = {
  icon = "🚀",
  palette = { sky = "#1b1f4f", horizon = "#5a3fa8", ground = "#6f6bd8", rim = "#3b378f", tile = "#f1f0ff" },
  scenery = { "🪐", "⭐", "🛸", "🌙" },
  island = "Adrift", olympic = "StarCup", worldTour = "WarpGate", bonusGame = "AlienDuel", tax = "StarToll",
  places = {
    "Dusty", "Pebblon", "Comet", "Verdia", "Sporos", "Xylo", "Moon", "Glacion", "Aquaris", "Cobalt9", "Rings",
    "Voltara", "Nebulia", "Aurora", "Pulsar", "Andara", "Mekton", "Pixelia", "Sunspot", "Helion", "Ambra",
    "Novara", "Zenith",
  },
}

local highlands = {
  icon = "🌸",
  palette = { sky = "#f5a3c4", horizon = "#ffe3dc", ground = "#b5e08a", rim = "#7a9f55", tile = "#fffaf2" },
  scenery = { "🌸", "🏮", "🎋", "🪁" },
  island = "MistyIsle", olympic = "Stadium", worldTour = "Express", bonusGame = "Penalty",
  replace = { [21] = "drawGame" },
  places = {
    "Reeds", "Teahill", "Summit", "Bambu", "Cranes", "Kitehill", "Shells", "Koiford", "Ferry", "Inkwell",
    "Springs", "Taiko", "Plumly", "Maples", "Silkby", "Lantern", "Belltop", "Jade", "Sunrise", "Tigris", "Sparks",
    "Skyrise", "Dragon",
  },
}

-- The beginners' board shares the first one's picture, and so its places.
local easy = setmetatable({ icon = "🐣", laps = { 0, 0, 0, 0, 0 } }, { __index = world })

local funfair = {
  icon = "🎡",
  palette = { sky = "#a990ee", horizon = "#ffd9c2", ground = "#7fd8c4", rim = "#3f9c8b", tile = "#fffdf6" },
  scenery = { "🎈", "🎪", "🍭", "🎡" },
  island = "LongQueue", olympic = "Parade", worldTour = "Monorail", bonusGame = "CoinToss",
  replace = { [12] = "drawGame", [27] = "drawGame" },
  places = {
    "Popcorn", "Lollipop", "Golf", "Ponies", "Safari", "Dinos", "Waves", "Flume", "Dolphin", "Karts", "Picnic",
    "Arcade", "Twirler", "Maze", "Teacups", "Toybox", "Spooks", "Magic", "Lagoon", "BigTop", "Wheel", "Coaster",
    "Castle",
  },
}

local function laySquares(map)
  local squares, placesUsed, groupSizes = {}, 0, {}
  for position, entry in ipairs(order) do
    local index = position - 1
    local kind = map.replace and map.replace[index] or entry
    local square = { index = index, kind = kind, group = 0 }
    if type(kind) == "number" then
      groupSizes[kind] = (groupSizes[kind] or 0) + 1
      square.kind, square.group, square.colour = "city", kind, boards.groupColours[kind]
      square.prices = cityPrices(kind, groupSizes[kind])
    else
      square.prices = resortPrices[kind]
    end
    if square.prices then placesUsed = placesUsed + 1 end
    square.type = boards.types[square.kind]
    square.place = square.prices and map.places[placesUsed] or map[kind] or commonPlaces[kind]
    square.nameId = "sq" .. square.place
    squares[position] = square
  end
  assert(placesUsed == #map.places, "map " .. map.kind .. " has places without a square")
  return squares
end

boards.maps = { world, space, highlands, easy, funfair }
for position, map in ipairs(boards.maps) do
  map.kind = position - 1
  map.nameId = "map" .. map.kind
  map.laps = map.laps or standardLaps
  map.squares = laySquares(map)
end

return boards
