-- The one rig of every character and skin: a head on a little coat. `who` is an entry of the catalogue.
local Art = require "kit.art"
local Rect = require "kit.rect"
local draw = require "kit.draw"

local figure = {}

local COAT = "M-9 44C-13 32 -20 18 -20 8C-20 -4 20 -4 20 8C20 18 13 32 9 44Z"
local COAT_BOX = Rect.new(-24, -6, 48, 54)
local HEAD_SIZE, HEAD_HEIGHT = 56, 60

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

--- Three layers standing on the origin: a white rim, the coat in greys for a player's colour to tint, and the rest.
function figure.standing(who)
  local rim = draw.path(COAT, COAT_BOX, {fill = "white", stroke = "white", width = 6})
  local coat = draw.path(COAT, COAT_BOX, draw.horizontal("#f0f0f0", "white", "#e6e6e6", "#b4b4b4"))
  local front = {
    draw.circle(2.6, "white"):at(0, 22), draw.circle(2.6, "white"):at(0, 12),
    draw.box(Rect.around(0, 34, 30, 9), {fill = who.accent, radius = 4.5}),
    figure.head(who, HEAD_SIZE):at(0, HEAD_HEIGHT),
  }
  return Art.of({rim}), Art.of({coat}), Art.of(front)
end

return figure
