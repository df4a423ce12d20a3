-- What a square offers and what it tells about itself. Each map has its own file, for its squares' pictures.
require "kit"
local ground = require "kit.board.ground"
local pictures = require "kit.board.pictures"
local popups = require "kit.game.popups"

local WIDTH = 500
local GAIN = "#18964a"
local KINDS = {
  {stem = "land", name = "kindLand"},
  {stem = "villa", name = "kindVilla"},
  {stem = "building", name = "kindBuilding", lock = "limitBuilding"},
  {stem = "hotel", name = "kindHotel", lock = "limitHotel"},
}
local SQUARE_COLOURS = {
  tourist = "#22b8d6", beach = "#ff7fb6", chance = "#ffa62b", start = "#22b957", island = "#1fb5a3",
  worldTour = "#3d8bff", bonusGame = "#a66bff", tax = "#6b7fd7", olympic = "#f5a10f", drawGame = "#ff5a8c",
}

local function tintOf(square) return square.colour or SQUARE_COLOURS[square.kind] end

local function titleBar(tint)
  local bar = around(0, 0, WIDTH, look.headerHeight)
  return draw.stretchy(bar, {32, nil, 32, nil}, function(box)
    return draw.group({
      draw.box(box, draw.vertical(color.lighten(tint, 0.14), tint)),
      draw.box(box:place("b", nil, 3), color.darken(tint, 0.12)),
    }):clipped(draw.box(box:inset(0, 0, 0, -30), {fill = "white", radius = 24}))
  end)
end

-- The code finds a square's title bar and picture by counting from the first.
local function declareSquares(spr, map)
  for _, square in ipairs(map.squares) do spr:scene("titlebar" .. square.index, titleBar(tintOf(square))) end
  for _, square in ipairs(map.squares) do
    spr:scene("clip" .. square.index + 1, {
      draw.circle(36, {fill = "white", stroke = color.darken(tintOf(square), 0.12), width = 3, shadow = 2}),
      pictures.square(map, square, 54),
    }, {bound = around(0, 0, 80, 80)})
  end
end

local function squarePopup(spr, name, height, close, content)
  popups.window(spr, name, {w = WIDTH, h = height, close = close}, function(ui, _, frame)
    local header = frame:place("t", nil, look.headerHeight)
    ui:add("<scene>title", "titlebar0", {at = header})
    ui:add("<scene>clip", "clip1", {at = {header.x + 58, header.cy + 10}})
    ui:text("<text>blockName", header:inset(100, 4), style.light {size = 27, outlineWidth = 0.08})
    content(ui, frame:inset(20, look.headerHeight + 16, 20, 16))
  end)
end

local function kindTile(ui, tile, kind)
  local stem = kind.stem
  local name, picture, price, status = tile:inset(4, 7, 4, 6):rows({22, "*", 26, 18})
  local corner = tile:place("tr", 24, 24, -5, -8)
  local note = style.note {size = 13}
  ui:button("<btn>" .. stem, tile, {scene = "btnStruct"})
  ui:add("<_scene>" .. stem .. "Check", look.checkBox(corner))
  ui:add("<_scene>" .. stem .. "Check1", {look.tile(tile, "selected"), look.tick(corner)})
  ui:add("<_scene>" .. stem .. "text", {look.tile(tile, "mine"), look.tick(corner)})
  ui:add("<_scene>" .. stem .. "Picture", pictures.building(stem, 52):at(picture))
  ui:text("<_text>", name, kind.name, style.body)
  ui:text("<_text>" .. stem .. "Cost", price, style.heading)
  ui:text("<_text>" .. stem .. "Cost_b", price, style.heading {color = "muted"})
  ui:text("<_text>" .. stem .. "text_b", status, "buyBuilt", note {color = "blue"})
  if stem == "land" then ui:text("<_text>landtext_y", status, "buyIncluded", note {color = "blue"}) end
  if kind.lock then
    for _, suffix in ipairs({"", "1"}) do ui:add("<_scene>" .. kind.lock .. suffix, look.icon("lock", 36):at(picture)) end
    ui:text("<text>" .. stem .. "disable_turn", status, "buyLapsToGo", note)
  end
  ui:text("<text>" .. stem .. "disable_money", status, "buyTooDear", note {color = "#a81c0e"})
end

local PRICE = {"popPrice", "<text>buildcostValue"}
local DISCOUNT = {"popDiscount", "<text>costdiscountValue", GAIN}
local BALANCE = {"popCashAfter", "<text>balanceValue"}
local NEW_TOLL = {"buyNewToll", "<text>tollsValue", "red"}

-- An offer: what `showcase` draws, a bill, and the two buttons.
local function offer(spr, name, lines, text, price, showcase)
  squarePopup(spr, name, 372, nil, function(ui, body)
    local top, bill, buttons = body:rows({"*", 62, 54}, 11)
    showcase(ui, top)
    popups.bill(ui, bill, 2, lines)
    popups.offerButtons(ui, buttons, {cancel = "<btn>cancel", text = text, price = price})
  end)
end

local function visitTiles(ui, area, suffix)
  for visit, tile in ipairs({area:columns(3, 8)}) do
    local name, picture, toll = tile:inset(4, 8):rows({22, "*", 28})
    ui:add(look.tile(tile, visit == 3 and "selected" or "normal"))
    ui:add(pictures.resort(visit, 50 + 6 * visit):at(picture))
    ui:text(name, "buyVisit" .. visit, style.body {size = 15, color = "muted"})
    ui:text("<text>" .. visit .. suffix, toll, style.heading {size = 22})
  end
end

local RESORTS = {"", "_pink"}

local function offers(spr)
  local tile = around(0, 0, 109, 148)
  -- The popup halves the colour of a tile that cannot be chosen, so that look is mostly see-through.
  spr:button("btnStruct", tile, {art = look.tile(tile), disabled = look.tile(tile):faded(0.25)})
  offer(spr, "popBuyCity", {PRICE, NEW_TOLL, DISCOUNT, BALANCE}, "buyBuild", "<_text>buyCost", function(ui, area)
    for i, cell in ipairs({area:columns(4, 8)}) do kindTile(ui, cell, KINDS[i]) end
  end)
  offer(spr, "popBuyLandMark", {PRICE, NEW_TOLL, DISCOUNT, BALANCE}, "buyBuild", "<_text>okValue", function(ui, area)
    local picture, words = area:inset(12, 0):columns({124, "*"}, 16)
    local heading, text = words:inset(0, 16):rows({36, "*"})
    ui:add(look.tile(area, "selected"))
    ui:add(popups.medallion(draw.group({}), 120, "#ffb01f"), {at = picture})
    ui:layer("<layer>landmark", picture:inset(0, 12))
    ui:text(heading, "buyLandmarkTitle", style.heading {size = 24, align = "l"})
    ui:text(text, "buyLandmarkText", style.key)
  end)
  for _, resort in ipairs(RESORTS) do
    offer(spr, "popBuyTourist" .. resort, {PRICE, BALANCE, DISCOUNT}, "buyBuy", "<_text>okValue",
      function(ui, area) visitTiles(ui, area, "visit") end)
  end
end

local function info(spr, name, height, content)
  squarePopup(spr, name, height, "<btn>close", function(ui, body)
    local top, buttons = body:rows({"*", 48}, 12)
    content(ui, top)
    ui:button("<btn>Recom", buttons:place("c", 250), {color = "blue", icon = "👉", text = "infoRecommend"})
  end)
end

local function cityInfo(ui, area)
  local top, bill = area:rows({"*", 40}, 10)
  local stage, list = top:columns({180, "*"}, 12)
  ui:add(draw.box(stage, {fill = draw.vertical("#9fdcff", "#e9f8ff"), radius = 14}))
  ui:add(look.rays(76):animated(motion.spin(12000, 360)), {at = stage})
  ui:layer("<layer>landmark", stage)
  local heading, prices = list:rows({20, "*"}, 2)
  ui:text(heading:inset(10, 0), "infoPrices", style.note {size = 15, align = "r"})
  for i, row in ipairs({prices:rows(5, 3)}) do
    local kind = KINDS[i] or {stem = "LandMark", name = "kindLandmark"}
    local icon, name, cost = row:inset(10, 0):columns({26, "*", 90}, 8)
    ui:add({draw.box(row, {fill = i == 5 and "cream" or "mist", radius = 9}), (i == 5 and pictures.landmark(27) or pictures.building(kind.stem, 22)):at(icon)})
    ui:text(name, kind.name .. "@row", style.body {align = "l"})
    ui:text("<text>" .. kind.stem .. "Cost", cost, style.value {size = 18})
  end
  popups.bill(ui, bill, 2, {{"infoTakeOver", "<text>price"}, {"infoToll", "<text>toll", "red"}})
end

-- Layout, kind, and the ids of its headline and its explanation.
local SPECIAL_SQUARES = {
  {"popChance", "chance", "infoChance"}, {"popStartPoint", "start", "infoStart"},
  {"popDesertIsland", "island", "infoIsland"}, {"popWorldtour", "worldTour", "infoTour"},
  {"popMacauInfo", "bonusGame", "infoBonus"}, {"popTax", "tax", "infoTax"},
  {"popDiceWorldCup", "olympic", "infoGames"}, {"popBokbulbok", "drawGame", "infoDraw"},
}

local function infos(spr, map)
  info(spr, "popCityInfo", 372, cityInfo)
  for _, resort in ipairs(RESORTS) do
    info(spr, "popTouristInfo" .. resort, 334, function(ui, area)
      local top, bill = area:rows({"*", 40}, 10)
      visitTiles(ui, top, "visits")
      popups.bill(ui, bill, 2, {{"popPrice", "<text>lankPrice"}, {"infoToll", "<text>toll", "red"}})
    end)
  end
  for _, special in ipairs(SPECIAL_SQUARES) do
    local name, kind, id = unpack(special)
    info(spr, name, 274, function(ui, area)
      local picture, words = area:inset(6, 0):columns({120, "*"}, 18)
      local heading, text = words:rows({40, "*"})
      ui:add(popups.medallion(pictures.special(kind, map, 92), 116, SQUARE_COLOURS[kind]), {at = picture})
      ui:text("<text>title_1", heading, id, style.heading {size = 22, align = "l"})
      ui:text("<text>sub_text_1", text, id .. "Text", style.key {size = 18, valign = "t"})
    end)
  end
end

ground.eachMap("pop_buy_infor", function(map, spr)
  declareSquares(spr, map)
  offers(spr)
  infos(spr, map)
end)
