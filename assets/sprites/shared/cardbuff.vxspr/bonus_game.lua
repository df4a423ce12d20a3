-- The flag over a guess that the player's card has saved.
require "kit"

local box = around(0, 0, 170, 34)
local flag = draw.group({look.badge(box, "purple"), draw.label("cardLuck", box:inset(10, 2), style.on("purple", 20))})
file "cardbuff":animation("cardeffect_bonusGame", {effect.burst {radius = 90}, flag:animated(motion.pop())})
