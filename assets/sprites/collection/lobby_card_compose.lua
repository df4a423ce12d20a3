-- The inventory's compose tab.
require "kit"
local card = require "kit.collection.card"
local craft = require "kit.collection.card_craft"
local inventory = require "kit.collection.inventory"
local spr = file "lobby_card_compose"

local bench, side = inventory.stage:inset(12, 8):columns({"*", 160}, 26)
local header, slots, odds = bench:rows({40, "*", 62}, 6)
local luckyHint, lucky, plain, plainHint = side:rows({34, "*", "*", 34}, 10)

inventory.listBar(spr)

spr:layout("cardCompose", {origin = {54, 182}, bound = inventory.stage}, function(ui)
  local title, turn, help = header:columns({"*", 92, 38}, 6)
  ui:add(look.panel(inventory.stage))
  ui:text("<text>title", title, "composeHeading", style.heading {align = "l"})
  ui:button("<btn> turn", turn, {color = "blue", icon = "🔄", text = "composeTurn", style = {size = 16}})
  ui:button("<btn>help", help:place("c", 38, 38), {color = "blue", label = "?", round = true, style = {size = 20}})
  for i, cell in ipairs({slots:columns(5, 4)}) do
    local face = card.within(cell)
    ui:add({craft.slot(face), look.icon("plus", 28, "purple"):faded(0.4):at(face)})
    ui:layer("<layer>composeCard_" .. i, face)
  end
  ui:add("<scene>arrow", look.icon("right", 22, "orange"):at(bench.right + 12, side.cy):animated(motion.drift(3, 700)))

  local grade, chance = odds:inset(14, 5):rows(2)
  ui:add("<scene>odds", look.well(odds))
  ui:text("<_text>preserve", grade, style.body {size = 18, align = "l"})
  ui:text("<_text>preserve2", chance, style.body {size = 18, align = "l"})

  ui:add("<scene>disable", {craft.slot(side), draw.emoji("🧩", 76):at(side.cx, side.cy + 36)})
  ui:text("<text>disable", side:place("b", 140, 80, 0, 16), "composeNeedsCards", style.body {size = 17})
  ui:button("<btn>luckyCompose", lucky, {color = "purple", text = "composeLucky", style = {size = 18}})
  ui:button("<btn>compose", plain, {color = "green", text = "composePlain"})
end)

spr:tooltip("guide_2", luckyHint, {tail = "b"})
spr:tooltip("guide_3", plainHint, {tail = "t"})
