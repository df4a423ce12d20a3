-- A lucky item turns the drawn card into a better one.
require "kit"

local spr = file "GameChanceCardItemEffect"

spr:animation("Chance", {bound = around(0, 0, 400, 400)}, function(fx)
  local entrance = motion.pop() .. motion.wait(700) .. motion.fadeOut()
  fx:add(effect.shine(170, "gold"), {motion = entrance})
  fx:add(draw.emoji("🍀", 110):animated(entrance))
  fx:add(effect.burst {count = 16, radius = 190, time = 600}, {delay = 800})
end)

spr:animation("EftCardIcon", {
  draw.circle(28, {fill = "white", stroke = "green", width = 3, shadow = 2}),
  draw.emoji("🍀", 36):animated(motion.pulse(1.15, 900)),
})
