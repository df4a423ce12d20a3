-- The inventory's first tab: the equipped card, and the panel that compares another with it.
require "kit"
local card = require "kit.collection.card"
local inventory = require "kit.collection.inventory"
local spr = file "lobby_card_character"

local EQUIPPED = rect(0, 0, inventory.stage.w, inventory.stage.h)
local SELECTION = rect(0, 0, 389, inventory.stage.h)
local HEADER = 38

inventory.listBar(spr)
card.compareArrows(spr)

spr:layout("equipCard", {bound = EQUIPPED}, function(ui)
  -- While another card is compared, only the abilities stay in view.
  local sheet, slots = EQUIPPED:columns({568, "*"}, 6)
  local picture, facts = sheet:inset(12, 8):columns({154, "*"}, 14)
  local header, abilities = facts:rows({HEADER, "*"})
  local face, level = picture:rows({202, "*"}, 2)
  inventory.slidingSheets(ui, sheet, sheet:inset(facts.x - 9, 0, 0, 0))
  ui:add("<_scene>slotTray", look.panel(slots))
  ui:layer("<layer>card", card.within(face))
  ui:text("<text>level", level, style.heading {size = 16})
  ui:add("<scene>max", look.badge(level:place("r", 44, 22, 4), "orange", "markMax"):animated(motion.pulse(1.1, 1000)))
  ui:text("<text>title", header, "cardEquipped", style.heading {align = "l"})
  ui:button("<btn>i", header:place("r", 34, 34), {color = "blue", label = "i", round = true, style = {size = 20}})
  card.abilities(ui, abilities, {dice = true, firstLabel = "<text>status_1"})

  for i, row in ipairs({slots:inset(0, 5):rows(4, 2)}) do
    local slot = row:place("c", row.h, row.h)
    ui:add("<scene>slotline" .. i, draw.box(rect(sheet.right, slot.cy - 3, slot.x - sheet.right + 4, 6), "gold"))
    ui:layer("<layer>Luckyitem" .. i, slot)
  end
end)

local picture, facts = SELECTION:inset(10, 8):columns({104, "*"}, 8)
local header, abilities = facts:rows({HEADER, "*"})

spr:layout("selectCard", {bound = SELECTION}, function(ui)
  local face, action = picture:inset(0, 4):rows({"*", 52}, 8)
  ui:add(inventory.sidePanel(SELECTION))
  ui:layer("<layer>card", card.within(face))
  ui:add("<scene>Fcardinfobg", look.well(action))
  ui:text("<_text>noEquip", action:inset(4), "cardCannotEquip", style.note)
  ui:button("<btn>equipCard", action, {color = "green", text = "cardEquip"})
  ui:text("<text>title", header, "cardCompare", style.heading {align = "l"})
  ui:button("<btn>close", header:place("r", 34, 34), {color = "red", icon = "close"})
  card.abilities(ui, abilities, {dice = true, arrows = true})
end)

spr:layout("SpecialCardinfo", function(ui) card.materialNote(ui, abilities:inset(-4, -1), "cardMaterialNote", 17) end)

require("kit.collection.lucky").toolTip(spr, rect(173, 5, 390, 238), {216, 155, 93, 32}, true)
