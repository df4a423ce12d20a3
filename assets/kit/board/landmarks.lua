-- What stands on a city that has everything: its landmark, on a plinth in the owner's colour.
require "kit"
local ground = require "kit.board.ground"

local PLINTH, THICKNESS = 35, 6
local files = {[0] = "world", "space", "highlands", [4] = "funfair"}

--- The landmark of a square, with the middle of the plinth's foot on the origin.
return function(map, square, tint)
  local landmark = require("kit.board.landmarks." .. files[map.kind])[square.place]
  local plinth = ground.slab(PLINTH, PLINTH, THICKNESS, color.lighten(tint, 0.15), color.darken(tint, 0.1), 6)
  return iso.standing({plinth:at(0, THICKNESS), draw.group(landmark(tint)):at(0, THICKNESS)},
    iso.shadow(PLINTH, PLINTH))
end
