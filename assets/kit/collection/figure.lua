-- The one rig of every character and skin: a head on a little coat. `who` is an entry of the catalogue.
local Art = require "kit.art"
local Rect = require "kit.rect"
local draw = require "kit.draw"

local figure = {}

local COAT = "M-8 30C-11 21 -17 13 -17 6C-17 -4 17 -4 17 6C17 13 11 21 8 30Z"
local COAT_BOX = Rect.new(-17, -2, 34, 32)
local HEAD_SIZE, HEAD_HEIGHT = 44, 44

--- Every character and skin.
function figure.all()
  local catalogue = require "world.catalogue"
  local all = {unpack(catalogue.characters)}
  for _, skin in ipairs(catalogue.skins) do all[#all + 1] = skin end
  return all
end

-- The emoji of an owl is the whole bird. This is its head, in a square of 100.
local function owlHead(size)
  local half = [[
    <path d="M51 17C36 17 24 15 9 5C6 16 8 25 13 32C8 39 5 47 5 56C5 80 26 94 51 94Z" fill="#8d5b45"/>
    <path d="M51 42C44 29 31 27 22 33C10 41 9 60 19 71C28 81 42 84 51 84Z" fill="#f3c9a0"/>
    <path d="M9 5C20 24 38 22 50 44C36 30 14 34 9 5Z" fill="#5d3a2e"/>
    <circle cx="32" cy="53" r="14" fill="#fff"/><circle cx="34" cy="53" r="8" fill="#2f2f2f"/>
    <circle cx="31" cy="50" r="2.6" fill="#fff"/>]]
  return draw.svg(Rect.around(0, 0, size), ([[
    <g transform="scale(%g)">%s<g transform="matrix(-1 0 0 1 100 0)">%s</g>
    <path d="M42 63Q50 54 58 63Q55 73 50 78Q45 73 42 63Z" fill="#ffa000"/></g>]]):format(size / 100, half, half))
end

--- The head around the origin, with a skin's hat on it.
function figure.head(who, size)
  return Art.of({
    who.emoji == "🦉" and owlHead(size) or draw.emoji(who.emoji, size),
    who.accessory and draw.emoji(who.accessory, size * 0.62):rotated(-10):at(size * 0.06, size * 0.46) or false,
  })
end

--- Three layers standing on the origin: a rim like a sticker's, which no building has; the coat in greys for a player's
--- colour to tint; and the head.
function figure.standing(who)
  local head = Art.of({figure.head(who, HEAD_SIZE):at(0, HEAD_HEIGHT)}):outlined("navy", 1.2)
  local coat = Art.of({draw.path(COAT, COAT_BOX, draw.horizontal("white", "white", "#f0f0f0", "#c8c8c8"))})
  return Art.of({coat, head}):outlined("white", 3):outlined("navy", 2.2), coat, head
end

return figure
