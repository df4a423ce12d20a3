-- The hearts of a sent clover. They start at the button that was pressed; the friend's photo is to its left.
require "kit"
local hub = require "kit.lobby.hub"
local spr = file "heart_01"

-- Both of a ranking row's buttons lie in one place.
local photoFromLeft, buttonFromRight = 94, 45
local distance = hub.list.w - photoFromLeft - buttonFromRight

local function flight(name, emoji)
  local heart = draw.emoji(emoji, 34)
  spr:animation(name, heart:animated(motion.pop(160) .. motion.fly(-distance, 0, 520, 36) .. motion.vanish(100)))
end

flight("robby_heart_move01", "💖")
flight("robby_heart_move02", "💜")

spr:animation("robby_heart_click01", function(fx)
  fx:add(effect.burst {piece = draw.emoji("💖", 18), count = 6, radius = 40, time = 500})
end)
