-- The hearts of a sent clover. They start at the button that was pressed; the friend's photo is to its left.
require "kit"
local spr = file "heart_01"

local function flight(name, distance)
  local heart = draw.emoji("💖", 34)
  spr:animation(name, heart:animated(motion.pop(160) .. motion.fly(-distance, 0, 520, 36) .. motion.vanish(100)))
end

flight("robby_heart_move01", 250)
flight("robby_heart_move02", 200)

spr:animation("robby_heart_click01", function(fx)
  fx:add(effect.burst {piece = draw.emoji("💖", 18), count = 6, radius = 40, time = 500})
end)
