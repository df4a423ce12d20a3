-- The one rig of every character and skin: a head on a coat, and what shows behind them. `who` is an entry of the catalogue.
local Art = require "kit.art"
local Rect = require "kit.rect"
local draw = require "kit.draw"

local figure = {}

local SLIM = "M-8 30C-10 21 -16 13 -16 6C-16 -3 16 -3 16 6C16 13 10 21 8 30Z"
local STOUT = "M-13 30C-19 24 -23 15 -22 6C-21 -4 21 -4 22 6C23 15 19 24 13 30Z"
local COAT_BOX = Rect.new(-23, -2, 46, 32)
-- The head's size and height, lower under a hat: the top corner leaves room for 72 with the rim.
local BARE, HATTED = {43, 43.5}, {39, 41}

local function shape(data, paint) return draw.path(data, Rect.new(-34, -3, 68, 48), paint) end
local function stroke(data, tint, width) return shape(data, {stroke = tint, width = width}) end
local function pair(art) return {art, Art.of({art}):scaled(-1, 1)} end

-- By what each is told apart when its face is too small to see: a tail, wings or feet, and a coat of its own width. The
-- rim closes the `gap` between a tail and its coat.
local BODIES = {
  Fox = {behind = {
    shape("M4 0C20 -4 32 3 32 17C32 27 27 32 21 35C19 30 12 26 7 20Z", "#f0762b"),
    shape("M32 17C32 27 27 32 21 35C19 31 17 28 14 25.5C22 26 28 22 32 17Z", "#fff6ea"),
  }},
  Cat = {gap = {-18, 14}, behind = stroke("M-6 3C-19 -1 -27 4 -25 13C-24 19 -22 21 -25 27", "#7f86a6", 5.5)},
  Dog = {behind = shape("M8 2C19 1 28 10 28 22C28 27 22 27 21 23C20 17 16 13 8 12Z", "#9a5b3b")},
  Panda = {coat = STOUT},
  Rabbit = {behind = draw.circle(8, "#fbf8ff"):at(17, 7)},
  Frog = {coat = STOUT, behind = pair(shape("M12 7C19 8 25 5 28 0C25 -3 16 -3 8 -2Z", "#79b96a"))},
  Lion = {gap = {18, 14}, behind = {stroke("M6 3C20 -1 27 5 25 16", "#eeb65a", 4.5),
    shape("M24 13C30 17 31 24 26 30C19 26 18 19 24 13Z", "#b4642f")}},
  Tiger = {gap = {18, 14}, behind = {stroke("M6 3C20 -1 27 5 25 15C24.5 19 25 22 27 25", "#f79a3c", 7),
    stroke("M18.5 -0.5L17 5M28 6L22 9M28.3 15.5L22 15M29.5 25L24 27", "#47304a", 2.6)}},
  Unicorn = {behind = {shape("M4 0C18 -5 31 0 30 11C29 18 25 20 27 28C17 26 13 20 8 16Z", "#ab95f0"),
    stroke("M14 3C24 2 25 9 22 15C21 18 21 20 22 23", "#f59ac4", 3)}},
  Hamster = {coat = STOUT},
  Owl = {coat = STOUT, behind = pair(shape("M12 27C22 25 28 15 26 2C21 4 17 7 14 11Z", "#6a4638"))},
}

--- Every character and skin.
function figure.all()
  local catalogue = require "world.catalogue"
  local all = {unpack(catalogue.characters)}
  for _, skin in ipairs(catalogue.skins) do all[#all + 1] = skin end
  return all
end

--- The head around the origin, with a skin's hat on it. It may be "glad" or "sad".
function figure.head(who, size, mood)
  return Art.of({
    draw.face(who.emoji, size, mood),
    who.accessory and draw.emoji(who.accessory, size * 0.58):outlined("navy", size * 0.03):rotated(-10)
      :at(size * 0.06, size * 0.43) or false,
  })
end

--- Three layers standing on the origin: what shows behind, in a rim like a sticker's, which no building has; the coat in
--- greys for a player's colour to tint; and the head.
function figure.standing(who, mood)
  local body, size, height = BODIES[who.of or who.key], unpack(who.accessory and HATTED or BARE)
  local head = Art.of({figure.head(who, size, mood):at(0, height)})
  local coat = Art.of({draw.path(body.coat or SLIM, COAT_BOX, draw.horizontal("white", "white", "#ececec", "#c4c4c4"))})
  local whole = Art.of({
    body.gap and draw.circle(6, "white"):at(body.gap) or false,
    body.behind and Art.of({body.behind}):outlined("navy", 1.4) or false, coat:outlined("navy", 1.4), head,
  })
  return whole:outlined("white", 2.6):outlined("navy", 1.2), coat, head
end

return figure
