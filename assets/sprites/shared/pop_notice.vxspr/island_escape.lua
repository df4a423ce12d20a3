-- Over a piece that gets off the island, from the point above its head.
require "kit"

local notice = rect(-126, 46, 186, 64)

file("pop_notice"):layout("pop_Island_2", {bound = notice}, function(ui)
  ui:add({look.bubble(notice, "br", "tip"), draw.emoji("🎉", notice:place("l", 44, 44, 10)):animated(motion.sway(8))})
  ui:text(notice:inset(58, 6, 8, 6), "pieceEscaped", style.body {size = 20, color = "green"})
  ui:layer("<layer>cardbuff", notice:place("t", nil, 44, 0, -48))
end)
