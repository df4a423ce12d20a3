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

--- The head around the origin, with a skin's hat on it.
function figure.head(who, size)
  return Art.of({
    draw.emoji(who.emoji, size),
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
