-- The inventory's enchant tab, the choice of materials, and the class enchant.
require "kit"
local card = require "kit.collection.card"
local craft = require "kit.collection.card_craft"
local inventory = require "kit.collection.inventory"
local spr = file "lobby_card_enchant"

inventory.listBar(spr)

-- At rest the panel fills the stage like those of the other tabs. Its ends slide out of sight once a card is picked.
local REST_X = 268
local SHEET = rect(inventory.stage.x - REST_X, 0, inventory.stage.w, inventory.stage.h)
local INTRO = rect(SHEET.x, 0, -SHEET.x, SHEET.h):inset(12, 8, 0, 8)

for _, name in ipairs({"equipCard", "equipCard_off"}) do
  spr:layout(name, {bound = craft.target}, function(ui)
    local header, abilities = craft.facts:rows({40, "*"}, 2)
    local title, class, help = header:columns({"*", 134, 38}, 6)
    inventory.slidingSheets(ui, SHEET, craft.target:inset(2, 0, 0, 0))
    ui:add({craft.slot(craft.face), look.groove(craft.gauge)})
    ui:add(draw.emoji("✨", 56):at(INTRO.cx, INTRO.top - 50))
    ui:text(INTRO:inset(2, 86, 2, 40), "s2099@intro", style.note {size = 15})
    ui:add("<scene>cardselectef", look.icon("down", 40, "purple"):at(craft.face:place("b", 40, 40, 0, 18))
      :animated(motion.bob(6, 900)))
    ui:text("<text>card", craft.face:inset(12, 10, 12, 50), "enchantPickTarget", style.body {size = 17})
    ui:layer("<layer>card", craft.face)
    ui:text("<text>level", craft.level, style.heading {size = 16})
    ui:layer("<layer>expGauge", craft.gauge)
    ui:add("<scene>max", look.badge(craft.level:place("r", 42, 20, -7), "orange", "markMax"):animated(motion.pulse(1.1, 1000)))
    ui:text("<text>title", title, "enchantHeading", style.heading {align = "l"})
    if name == "equipCard" then
      ui:button("<btn>compose", class, {color = "purple", text = "enchantClass", style = {size = 16}})
    end
    ui:button("<btn>help", help:place("c", 38, 38), {color = "blue", label = "?", round = true, style = {size = 20}})
    card.abilities(ui, abilities, {firstLabel = "<text>status_1"})
  end)
end

spr:layout("selectCard", {bound = craft.materials}, function(ui)
  local action, price = craft.materialAction, craft.materialPrice:place("c", 120, 26)
  ui:add({inventory.sidePanel(craft.materials), look.well(craft.materialWell)})
  ui:text("<text>title", craft.materialHeader, "enchantMaterials", style.heading {align = "l"})
  ui:text("<text>cardselect", craft.materialWell:inset(14), "enchantNoMaterials", style.note {size = 16})
  ui:layer("<layer>cardslot", craft.materialWell:place("c", craft.materialWell.w - 16, 96))
  ui:add("<scene>icon_coin", look.icon("gold", price:place("l", 24, 24)))
  ui:text("<text>enchant", price:inset(30, 0, 0, 0), style.value {align = "l"})
  ui:text("<text>levelinfo", action, "enchantAtTop", style.heading {size = 18, color = "orange"})
  ui:button("<btn>cardselect", action, {color = "blue", icon = "plus", text = "enchantChoose"})
  ui:button("<btn>enchant", action, {color = "green", icon = "✨", text = "s1833"})
end)

spr:animation("arrow", draw.group({draw.circle(15, {fill = "orange", stroke = "white", width = 3}),
  look.icon("left", 18, "white")}):flat():at(craft.materialsAt[1] - 2, 335):animated(motion.drift(4, 700)))

--- Each button names the present order, and changes to the other.
local function sortButtons(ui, area)
  ui:button("<btn>sortup", area, {color = "blue", text = "enchantSortBest", style = {size = 16}})
  ui:button("<btn>sortdown", area, {color = "blue", text = "enchantSortWorst", style = {size = 16}})
end

local ROW = rect(0, 0, 116, 150)
spr:layout("card_select", {bound = ROW}, function(ui)
  local face = card.within(ROW:inset(3))
  ui:layer("<layer>card", face)
  ui:add("<scene>cardselect", {
    draw.box(face, {fill = color.alpha("white", 0.18), radius = 11}),
    draw.box(face:inset(-3), {fill = "clear", stroke = "gold", width = 4.5, radius = 14}),
  })
  ui:add("<scene>check", look.tick(face:place("br", 36, 36, 8, 36)))
end)

local costArea
for _, name in ipairs({"card_pop", "card_pop_off"}) do
  spr:popup(name, {w = 760, h = 404, title = "enchantSelectTitle", close = "<btn>close"}, function(ui, body)
    local tools, list, foot = body:inset(0, 0, 0, 12):rows({42, "*", 54}, 10)
    local sort, all, option = tools:columns({150, 130, "*"}, 10)
    local count, level, cost, done = foot:columns({130, 180, "*", 190}, 10)
    costArea = cost
    sortButtons(ui, sort)
    ui:button("<btn>cardall", all, {color = "orange", text = "enchantSelectAll", style = {size = 16}})
    if name == "card_pop" then
      local box = option:place("r", 40, 40)
      ui:text("<text>check", option:inset(0, 0, 46, 0), "enchantIncludeMaxed", style.body {size = 15, align = "r"})
      ui:button("<btn>check", box, {art = look.checkBox(box)})
      ui:button("<btn>checked", box, {art = look.tick(box)})
    end
    ui:add({look.well(list), look.well(count), look.well(level), look.well(cost),
      look.icon("gold", cost:place("l", 30, 30, 48))})
    ui:text(list:place("t", nil, 22, 0, 3), "enchantRule", style.note)
    ui:layer("<layer>cardslot", list:place("b", list.w - 12, ROW.h, 0, 13))
    ui:text("<text>nocard", list, "enchantNoCandidates", style.note {size = 17})
    ui:text("<text>cardea", count, style.body {size = 18})
    ui:text("<text>exp2", level, style.body {size = 18})
    ui:text("<text>cost", cost:inset(84, 0, 8, 0), style.value {align = "l"})
    ui:button("<btn>ok", done, {color = "green", text = "enchantSelectDone"})
  end)
end
spr:tooltip("guide", around(costArea.cx, costArea.top + 26, 250, 38), {tail = "b", style = {color = "red"}})

spr:popup("compose_pop", {w = 720, h = 420, title = "enchantClass@title", close = "<btn>close", color = "purple"},
  function(ui, body)
    local sum, stock = body:rows({"*", 121}, 12)
    local shelf, sort = stock:columns({"*", 150}, 10)
    local first, plus, second, equals, result, side = sum:columns({128, 44, 128, 44, 128, "*"})
    local go = side:inset(18, 0, 0, 0):place("c", nil, 64)
    local price = go:place("b", 110, 30, 0, -38):moved(12, 0)
    for i, slot in ipairs({{first, "classFirst"}, {second, "classSecond"}, {result, "classResult"}}) do
      local face = card.within(slot[1])
      ui:add({craft.slot(face), draw.emoji(i == 3 and "🌟" or "🃏", 48):faded(i == 3 and 1 or 0.45):at(face.cx, face.cy + 16)})
      ui:text("<text>cardinfo" .. i, face:place("b", nil, 40, 0, 14), slot[2], style.note {size = 16})
      ui:layer("<layer>card" .. i, face)
    end
    for _, sign in ipairs({{"+", plus}, {"=", equals}}) do
      ui:add(draw.label(sign[1], style.body {size = 44, color = "line"}):at(sign[2]))
      ui:add("<scene>" .. sign[1], draw.label(sign[1], style.banner {size = 44}):at(sign[2]))
    end
    sortButtons(ui, sort:place("c", nil, 46))
    ui:button("<btn>compose", go, {color = "green", text = "classGo"})
    ui:add("<_scene>icon_coin", look.icon("gold", price:place("l", 26, 26)))
    ui:text("<_text>composecost", price:inset(32, 0, 0, 0), style.value {align = "l"})
    ui:add(look.well(shelf))
    ui:layer("<layer>cardslot", shelf:inset(8, 7))
    ui:text("<text>nocard", shelf:inset(16), "classNoCards", style.note {size = 16})
  end)
