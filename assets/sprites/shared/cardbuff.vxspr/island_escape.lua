-- Above the notice of an escape from the island, when a card made it.
require "kit"

local tag = rect(0, 0, 186, 44)

file("cardbuff"):layout("cardeffect_escapeIsland", {bound = tag}, function(ui)
  ui:add({look.badge(tag, "purple"), draw.emoji("🃏", tag:place("l", 30, 30, 10))})
  ui:text(tag:inset(42, 4, 12, 4), "pieceCardPower", style.on("purple", 20))
end)
