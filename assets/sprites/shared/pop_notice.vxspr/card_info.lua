-- One card, large, beside its abilities.
require "kit"
local card = require "kit.collection.card"
local spr = file "pop_notice"

local abilities

spr:popup("popCardinfo", {w = 540, h = 372, title = "cardDetails", close = "<btn>close"}, function(ui, body)
  local top, action = body:rows({"*", 50}, 12)
  local picture
  picture, abilities = top:columns({card.face.w, "*"}, 20)
  ui:layer("<layer>card", picture:place("c", card.face.w, card.face.h))
  card.abilities(ui, abilities)
  ui:button("<btn>ok", action:place("c", 200), {color = "green", text = "cardOk"})
end)

spr:layout("SpecialCardinfo", function(ui) card.materialNote(ui, abilities:inset(-5, -2), "cardMaterialNote", 17) end)
