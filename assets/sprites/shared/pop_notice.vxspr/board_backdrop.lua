-- Darkens everything but the squares while the player picks one. It lies on the board.
require "kit"
local geometry = require "world.board_geometry"

file "pop_notice":animation("centerPopupBack", function(fx)
  local sky = rect(0, 0, geometry.width, geometry.height):inset(-geometry.skyBeside, 0)
  fx:add(draw.box(sky, "#141c3ca0"):animated(motion.fadeIn(250)))
end)
