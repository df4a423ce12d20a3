-- The lucky-item screen: the equip slots on the left and the bag on the right.
require "kit"
local inventory = require "kit.collection.inventory"
local lucky = require "kit.collection.lucky"
local menuScreen = require "kit.shell.menu_screen"

local spr = file "lobby_Luckyitem_UI"

local LEFT, BAG = menuScreen.content:inset(12, 10):columns({"*", 464}, 10)
local WORN, ACTIONS = LEFT:rows({"*", 64}, 8)
local HEADING, GRID, CARD = WORN:inset(14, 8):rows({34, "*", 40}, 2)
local SLOTS = GRID:place("c", 196, 196):grid(2, 2, 12)

for number, name in ipairs({"C", "B", "A", "A+", "S"}) do
  spr:scene("Equip_class_" .. number, look.badge(around(0, 0, 38, 28), color.grades[number - 1], name))
end

spr:layout("Item_Inven", {bound = screen}, function(ui)
  local band = menuScreen.frame(ui, "grape")
  local header, list = BAG:inset(20, 8, 10, 12):rows({46, "*"}, 4)
  local title, count, extend = header:columns({"*", 90, 48}, 8)
  local enhance, box = ACTIONS:columns(2, 8)
  ui:add({menuScreen.title("hubLuckyItems", band), look.panel(WORN), look.panel(BAG)})

  local book = band:place("r", 168)
  ui:button("<btn>ItemBook", book, {color = "blue", icon = "📖", text = "luckyBook", style = {size = 18}})
  ui:add("<_scene>new", inventory.newMark(book:place("l", 42, 20, -34, 2)))

  ui:text(HEADING, "luckyEquipped", style.heading)
  for i, slot in ipairs(SLOTS) do ui:layer("<layer>Epuipitem" .. i, slot) end
  ui:add("<scene>Equip_Class", "Equip_class_1", {at = CARD:place("l", 38, 28, 4)})
  ui:text("<_text>slotinfo", CARD:inset(50, 0, 0, 0), style.note {size = 14, align = "l"})

  ui:text(title, "luckyBag", style.heading {align = "l"})
  ui:text("<text>item_num", count, style.value)
  ui:button("<btn>invenextend", extend:inset(0, 3), {color = "orange", icon = "plus"})
  ui:layer("<layer>itemslot", list)

  ui:button("<btn>enhance", enhance, {color = "blue", text = "luckyEnhance"})
  ui:button("<btn>Luckyitem", box, {color = "green", text = "luckyBox"})
  ui:button("<btn>Luckyitem_off", ACTIONS, {color = "green", text = "luckyBox"})
end)

for i, slot in ipairs(SLOTS) do spr:tooltip("Alert" .. i, rect(slot.right + 12, slot.cy - 24, 330, 48), {tail = "l"}) end

spr:layout("ItemSelect_pop", {bound = BAG}, function(ui)
  local title, picture, name, stat, top, cancel = BAG:inset(24, 16):rows({44, "*", 30, 26, 24, 52}, 4)
  ui:add(look.panel(BAG, {border = "gold"}))
  ui:text(title, "luckyPickSlot", style.heading {size = 24})
  ui:layer("<layer>Luckitem", picture:place("c", 104, 104))
  ui:add("<scene>arrow", look.icon("left", 64, "gold", "ink"):animated(motion.drift(12, 800)), {at = picture:place("l", 64, 64, 30)})
  ui:text("<text>itemname", name, style.heading)
  ui:text("<text>itemstat", stat, style.heading {size = 17, color = "blue"})
  ui:text("<text>itemlv", top, style.note {size = 14})
  ui:button("<btn>cancle", cancel:place("c", 180), {color = "blue", text = "s2607"})
end)

local INVITATION = BAG:place("c", 400, 250, 0, -16)
spr:layout("ItemgAlert_pop", {bound = INVITATION}, function(ui)
  local picture, text, button = INVITATION:inset(20, 16):rows({"*", 56, 54}, 6)
  ui:add({look.panel(INVITATION, {border = "gold"}),
    lucky.capsule(lucky.tints.Premium):scaled(0.8):animated(motion.sway(8, 2000)):at(picture)})
  ui:text(text, "luckyNone", style.body {size = 18})
  ui:button("<btn>gacha", button:place("c", 210), {color = "green", text = "luckyBox@alert"})
  ui:closeButton("<btn>close", INVITATION)
end)
