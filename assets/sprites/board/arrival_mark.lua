-- The pin over the square where a walk will end.
require "kit"

file "GameEffectArrivalMark":animation("arrival mark", {time = 800}, function(fx)
  local outline = "M0 0 C-8 14 -21 24 -21 40 A21 21 0 0 0 21 40 C21 24 8 14 0 0 Z"
  local pin = draw.group({
    draw.path(outline, rect(-21, 0, 42, 61), {fill = "white", stroke = "navy", width = 3.5}),
    draw.circle(8.5, "navy"):at(0, 40),
  }):flat()
  fx:add(draw.group({draw.ellipse(around(0, 0, 30, 17), "#23305a50"), effect.ripple(44, "white", 800):scaled(1, 0.625)}))
  fx:add(draw.group({pin:animated(motion.bob(12, 800))}))
end)
