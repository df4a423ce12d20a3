-- The flag over a toll that the payer's card has lowered.
require "kit"

local box = around(0, 0, 150, 34)
local flag = draw.group({
  draw.box(box, {fill = "purple", stroke = "white", width = 2.5, radius = 17}),
  draw.label("cardDiscount", box:inset(10, 2), style.on("purple", 20)),
})
file "cardbuff":animation("cardeffect_rentdiscount", {effect.burst {radius = 90}, flag:animated(motion.pop())})
