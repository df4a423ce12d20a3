-- What stands on a resort in its owner's colour: a parasol at first, then a bungalow, then both.
require "kit"
local masonry = require "kit.board.landmarks.masonry"
local stuff = require "kit.board.materials"

local function parasol(tint)
  local canopy = "M-18 0C-18 11-9 16 0 16S18 11 18 0Q12-4 6-1Q0-5-6-1Q-12-4-18 0Z"
  local towel = {
    iso.face({{-9, -5}, {9, -5}, {9, 5}, {-9, 5}}, "white"),
    iso.face({{-3.5, -5}, {3.5, -5}, {3.5, 5}, {-3.5, 5}}, tint),
  }
  return iso.standing({
    draw.group(towel):at(8, -3), draw.line({0, 0, 0, 24}, "white", 2.6),
    draw.group({
      draw.path(canopy, rect(-18, -4, 36, 20), draw.horizontal(color.lighten(tint, 0.1), tint,
        color.darken(tint, 0.2))),
      draw.path("M-6-1Q0-5 6-1Q6 10 0 16Q-6 10-6-1Z", rect(-6, -4, 12, 20), "white"),
    }):at(0, 22),
  }, iso.shadow(13))
end

local function bungalow(tint)
  local function leg(u, v) return iso.box {u = 3, height = 7, color = stuff.earth, at = {u, v}} end
  return iso.standing({
    leg(9, 9), leg(-9, 9), leg(9, -9), leg(-9, -9), iso.box {u = 23, height = 3, color = stuff.earth, at = {0, 0, 6}},
    iso.box {u = 14, height = 11, color = stuff.stone, at = {0, 0, 9}}, masonry.arch("v", 5, 8, {-7, 0, 9}),
    masonry.arch("u", 5, 8, {0, -7, 9}),
    iso.roof {u = 21, height = 18, color = tint, at = {0, 0, 18}},
  }, iso.shadow(14))
end

--- {x, y} is the way up the screen along the resort's edge.
return function(tint, level, x, y)
  if level == 1 then return parasol(tint) end
  if level == 2 then return bungalow(tint) end
  return draw.group({bungalow(tint):at(0.3 * x, 0.3 * y), parasol(tint):at(-0.7 * x, -0.7 * y)})
end
