-- What a lucky item pays to a player who is stuck on the island.
require "kit"

local box = around(40, 130, 240, 56)
file "GameEffectLuckyitem":layout("pop_luckyitem_island", {bound = box}, function(ui)
  ui:add(draw.box(box, {fill = "green", stroke = "white", width = 3.5, radius = 28, shadow = true}))
  ui:add(draw.emoji("🍀", 40):at(box.x + 32, box.cy))
  ui:text("<text>money", box:inset(56, 6, 14, 6), "squareAllowance", style.on("green", 24))
end)
