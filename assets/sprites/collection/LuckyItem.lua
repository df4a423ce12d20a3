-- The slot of a lucky item: frames, icons, and the marks that are laid over them.
require "kit"
local catalogue = require "world.catalogue"
local inventory = require "kit.collection.inventory"

local spr = file "LuckyItem"

local SLOT = rect(0, 0, 72, 72)
local FACE = SLOT:centered()
local RADIUS = 15
local BADGE = around(0, 0, 33, 26) -- lettered large enough for a slot at four fifths of its size
local GRADES = {[0] = "C", "B", "A", "A+", "S"}
local SLOT_GRADES = {0, 2, 3, 4}
local tag = style.light {size = 13}

-- It lies over the grade's badge, which keeps clear of it.
local function outline(r, tint) return draw.box(r, {fill = "clear", stroke = tint, width = 4, radius = RADIUS}) end

spr:scene("Slot_", draw.group {
  draw.box(FACE, {fill = color.alpha("purple", 0.18), stroke = color.alpha("purple", 0.3), width = 2, radius = RADIUS}),
  draw.star(14, color.alpha("white", 0.55), 4, 0.45),
}:flat())
for grade = 0, #GRADES do
  local tint = color.grades[grade]
  spr:scene("Slot_" .. grade, draw.group {
    draw.box(FACE, {fill = draw.vertical(color.lighten(tint, 0.35), color.darken(tint, 0.2)), radius = RADIUS}),
    draw.box(FACE:inset(4), {fill = draw.radial("white", color.lighten(tint, 0.45)), radius = RADIUS - 4}),
  }:flat())
  spr:scene("class_" .. grade, look.badge(BADGE, tint, GRADES[grade]))
end
for _, item in ipairs(catalogue.luckyItems) do
  spr:scene(item.icon, draw.emoji(item.emoji, 46):shadowed(2, 2):animated(motion.bob(1.5, 2200)))
end
for level = 1, 7 do spr:scene("level" .. level, look.badge(BADGE, "navy", "+" .. level)) end
for number, grade in ipairs(SLOT_GRADES) do
  spr:scene("Slot_shadow_" .. number, {
    draw.box(FACE, {fill = color.alpha("navy", 0.62), radius = RADIUS}),
    look.icon("lock", 26):at(0, 18),
    draw.label("luckyByGrade", tag {size = 16}):at(0, -5), draw.label(GRADES[grade], tag {size = 18}):at(0, -22),
  })
end

local function hologram(name, tint, sparks)
  local art = {look.rays(31, tint):animated(motion.spin(6000)):at(SLOT)}
  for i = 1, sparks do
    local angle = 0.7 + i * 2 * math.pi / sparks
    art[i + 1] = draw.star(6, "white", 4, 0.3):animated(motion.blink(0, 600 + 300 * i))
      :at(SLOT.cx + 27 * math.cos(angle), SLOT.cy + 27 * math.sin(angle))
  end
  spr:animation(name, {bound = SLOT}, art)
end
hologram("Slot_hologram_A+", "white", 3)
hologram("Slot_hologram_s", "gold", 5)

local function layout(name, fill) spr:layout(name, {bound = SLOT}, fill) end

local function contents(ui)
  ui:layer("<_layer>hologram", SLOT)
  ui:add("<_scene>item", catalogue.luckyItems[1].icon, {at = SLOT})
  ui:add("<_scene>class", "class_0", {at = SLOT:place("tl", BADGE.w, BADGE.h, 4, 4)})
end
layout("Slot", function(ui)
  ui:add("<scene>slot", "Slot_", {at = SLOT})
  contents(ui)
end)
layout("Slot_Btn", function(ui)
  ui:add("<btn>slot", "Slot_", {at = SLOT})
  contents(ui)
end)

layout("Slot_epuip", function(ui)
  ui:add("<scene>equip", draw.group {draw.circle(10, {fill = "green", stroke = "white", width = 2}),
    look.icon("check", 12, "white")}:flat():animated(motion.pulse(1.12, 1400)), {at = SLOT:place("bl", 22, 22, 1, 1)})
end)
layout("Slot_lock", function(ui) ui:add("<scene>lock", "Slot_shadow_1", {at = SLOT}) end)
layout("Slot_select", function(ui) ui:add("<scene>slect", outline(SLOT, "gold"):animated(motion.blink(0.3, 800))) end)
layout("NEW", function(ui)
  ui:add("<scene>new", inventory.newMark(SLOT))
end)
for number, role in ipairs({{"luckyTarget", "green"}, {"luckyMaterial", "red"}}) do
  layout("slot_enhance" .. number, function(ui)
    local band = SLOT:place("c", 66, 20)
    ui:add({outline(SLOT, role[2]), draw.box(band, {fill = role[2], radius = 6}), draw.label(role[1], band, tag)})
  end)
end
layout("Slot_level", function(ui) ui:add("<scene>level", "level1", {at = SLOT:place("br", BADGE.w, BADGE.h, -1, -1)}) end)
layout("Slot_close", function(ui)
  ui:button("<btn>slotclose", SLOT:place("tr", 28, 28, -8, -8), {color = "red", icon = "close", round = true})
end)
