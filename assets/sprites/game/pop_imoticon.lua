-- The picture messages: their popup, its six pages, and a scene "imoticon_<page>_<index>" for each picture.
require "kit"
local boards = require "world.boards"
local popups = require "kit.game.popups"
local squarePictures = require "kit.board.pictures"
local spr = file "pop_imoticon"

-- Four of this size fit a panel's balloon.
local PICTURE = around(0, 0, 42, 42)
local PAGE = rect(0, 0, 544, 198)
local TINTS = {"blue", "green", "orange", "pink", "purple"}

local function each(text, make)
  local pictures = {}
  for word in text:gmatch("%S+") do pictures[#pictures + 1] = make(word, TINTS[#pictures % #TINTS + 1]) end
  return pictures
end

-- A place has a picture of its own for the picker, whose tiles have room for its name at full size.
local function places(mapKind)
  local pictures, map = {}, boards.maps[mapKind + 1]
  for _, square in ipairs(map.squares) do
    local function named(size, width, fontSize)
      local name = draw.label(square.nameId, around(0, -size / 2 - 1, width, 16), style.body {size = fontSize})
      return draw.group({squarePictures.square(map, square, size, square.colour):at(0, 7), name})
    end
    if square.prices then pictures[#pictures + 1] = {sent = named(28, PICTURE.w, 12), tile = named(34, 59, 14)} end
  end
  return pictures
end

local function lettering(radius, size)
  return function(word, tint)
    return {draw.box(PICTURE, {fill = tint, radius = radius}), draw.label(word:find("%a%a") and "say" .. word or word, PICTURE:inset(3), style.on(tint, size))}
  end
end

-- In the order of CEmoticonPopUp::Page.
local PAGES = {
  each("😀 😂 😍 😎 🥳 😉 🤔 😮 😱 😭 😡 😴 🤑 😇 😈 🥺 👍 👎 👏 🙏 💪 🔥 💖 🎲", function(face) return draw.emoji(face, 40) end),
  places(0),
  places(1),
  each("Hi Bye GG Nice Wow Oops Yes No Thx Sorry Help Wait Go Buy Sell Build Mine Yours Here Lucky Ouch Haha Team Again",
    lettering(12, 17)),
  each("1 2 3 4 5 6 7 8 9 10 11 12 0 + - x = ? ! Odd Even", lettering(21, 26)),
  places(2),
}

local cells = PAGE:inset(6):grid(8, 3, 4)
for number, pictures in ipairs(PAGES) do
  spr:layout("slot_imoticon_" .. number - 1, {bound = PAGE}, function(ui)
    for i, picture in ipairs(pictures) do
      local face = picture.tile or draw.group(picture):scaled(1.15)
      ui:button("<btn>imoticon_" .. i - 1, cells[i], {art = {look.tile(cells[i]), face:at(cells[i])}})
    end
  end)
  for i, picture in ipairs(pictures) do
    spr:scene(("imoticon_%d_%d"):format(number - 1, i - 1), picture.sent or picture, {bound = PICTURE})
  end
end

popups.window(spr, "pop", {w = PAGE.w + 40, h = 410, title = "emoticonTitle", close = "<btn>closeBtn"}, function(ui, body)
  local tabs, page, line = body:rows({46, PAGE.h, "*"}, 8)
  for i, area in ipairs({tabs:columns(4, 6)}) do
    local name = ({"imoticon", "city", "talk", "num"})[i]
    ui:add(look.tab(area, true))
    ui:text(area, "emoticonTab_" .. name .. "@open", style.on("blue", 18))
    ui:tab("<btn>tab_" .. name, area, {text = "emoticonTab_" .. name, style = {size = 18}})
  end
  local preview, back, send = line:place("c", nil, 56):columns({"*", 90, 170}, 10)
  ui:add({look.well(page), look.field(preview)})
  ui:layer("<layer>imoticonslot", page:place("c", PAGE.w, PAGE.h))
  ui:layer("<layer>imoticon", preview:place("c", 4 * (PICTURE.w + 2), PICTURE.h))
  ui:button("<btn>back", back, {color = "blue", text = "emoticonUndo"})
  ui:button("<btn>okBtn", send, {color = "green", text = "emoticonSend"})
end)
