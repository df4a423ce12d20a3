-- The parts of a card that all characters share. Backgrounds and whatever the code swaps lie around the origin;
-- layouts and overlays have the card's lower left corner there.
require "kit"
local card = require "kit.collection.card"
local catalogue = require "world.catalogue"
local spr = file "largeCardBg"

local lighten, darken, alpha = color.lighten, color.darken, color.alpha
local FACE, BOX = card.face, card.face:centered()
local WINDOW, PLATE = card.window:moved(-FACE.cx, -FACE.cy), card.plate:moved(-FACE.cx, -FACE.cy)
local CLASS, LEVEL = FACE:place("tl", 46, 46, 2, 2), FACE:place("tr", 80, 32, 7, 8)
local BACK_HEADER, BACK_TABLE = FACE:inset(6):rows({36, "*"})
local BACK_GAUGES = {1, 2, 3, 4, 5, 6, 7, 11}

local function rounded(box, fill, radius) return draw.box(box, {fill = fill, radius = radius or card.radius}) end

local function background(name, top, bottom, motif)
  local parts = {draw.box(BOX, draw.vertical(top, bottom)), draw.glow(78, alpha("white", 0.8)):at(WINDOW)}
  for i = 1, motif and 14 or 0 do
    parts[#parts + 1] = motif:scaled(0.5 + effect.scatter(i, 3)):faded(0.4)
      :at(WINDOW.x + WINDOW.w * effect.scatter(i, 1), WINDOW.y + WINDOW.h * (i - 0.5) / 14)
  end
  spr:scene(name, draw.group(parts):clipped(rounded(BOX:inset(2), "white")):flat(), {bound = BOX})
end

local function frame(name, tint, studs)
  local metal = draw.vertical(lighten(tint, 0.5), tint, lighten(tint, 0.3), darken(tint, 0.15))
  local parts = {
    draw.box(PLATE:inset(-3, 0, -3, -3), draw.vertical(darken(tint, 0.25), darken(tint, 0.5))),
    draw.box(BOX:inset(1), {fill = "clear", stroke = metal, width = 8, radius = card.radius}),
    draw.box(BOX, {fill = "clear", stroke = darken(tint, 0.45), width = 1.5, radius = card.radius}),
    draw.box(BOX:inset(7.5), {fill = "clear", stroke = alpha("white", 0.8), width = 1.5, radius = 9}),
    draw.box(PLATE:place("t", nil, 4, 0, -2), {fill = lighten(tint, 0.55), radius = 2}),
  }
  for _, side in ipairs(studs and {-1, 1} or {}) do
    parts[#parts + 1] = draw.star(10, {fill = "white", stroke = darken(tint, 0.3), width = 1}, 4, 0.45)
      :at(side * (BOX.right - 10), PLATE.top)
  end
  spr:scene(name, draw.group(parts):flat(), {bound = BOX})
end

local function glints(count)
  local parts = {}
  for i = 1, count do
    local side = i % 2 == 0 and 1 or -1
    local flare = motion.keys {{0, scale = 0.1, opacity = 0}, {350, scale = 1, opacity = 1, rotation = 45},
      {700, scale = 0.1, opacity = 0, rotation = 90}}
    parts[i] = draw.star(12, "white", 4, 0.28)
      :at(card.window.cx + side * (38 + 20 * effect.scatter(i, 6)), card.window.y + 16 + 96 * effect.scatter(i, 7))
      :animated(flare:after(400 * i))
  end
  return parts
end

local function sheen()
  local band = draw.box(rect(-22, -card.window.h / 2, 44, card.window.h),
    draw.horizontal(alpha("white", 0), alpha("white", 0.55), alpha("white", 0))):flat()
  return band:at(card.window.x + 22, card.window.cy):animated(motion.keys {
    {0, opacity = 0}, {350, x = 50, opacity = 1}, {700, x = 100, opacity = 0}, {2800, opacity = 0}})
end

local MOTIFS = {false, draw.circle(6, "white"), draw.star(9, "white", 4, 0.6), draw.star(9, "white", 4, 0.3),
  draw.star(9, "white")}

for number, grade in ipairs(catalogue.grades) do
  local tint = grade.colour
  background(grade.background, lighten(tint, 0.15), lighten(tint, 0.7), MOTIFS[number])
  frame("bg" .. number, tint, number >= 3)
  spr:scene(grade.hologramBack, number >= 3 and look.rays(74):faded(0.2 * number):at(card.window)
    :animated(motion.spin(3000, -30)) or {})
  spr:scene(grade.hologramFront, {number >= 2 and sheen(), number >= 4 and glints(number)}, {time = 2800})

  local stars = {}
  for i = 1, number do
    stars[i] = draw.star(7.5, {fill = "gold", stroke = darken(tint, 0.5), width = 1.2}):at((i - (number + 1) / 2) * 16, 0)
  end
  spr:scene("line" .. number, draw.group(stars):flat())
  local seal = rect(-20, -20, #grade.name > 1 and 54 or 40, 40)
  spr:scene("class_" .. number, draw.group({
    draw.box(seal, {fill = draw.vertical(lighten(tint, 0.3), darken(tint, 0.15)), stroke = "white", width = 3, radius = 20,
      shadow = 1}),
    draw.label(grade.name, seal, style.on(tint, card.lettering) {weight = 0.04}),
  }):flat())
  spr:scene("reinforce_bg" .. number, look.pill(LEVEL:centered(), alpha(darken(tint, 0.55), 0.85)))
  spr:scene("bg_infor_" .. number, draw.group({
    rounded(BOX, tint), rounded(BACK_TABLE:moved(-FACE.cx, -FACE.cy), "paper", 10),
    draw.label({"cardGrade", grade.name}, BACK_HEADER:moved(-FACE.cx, 2 - FACE.cy), style.on(tint, 26)),
  }):flat(), {bound = BOX})
end

for level = 1, catalogue.grades[#catalogue.grades].maxLevel do
  spr:scene("num_" .. level, draw.label({"levelShort", level}, LEVEL:centered():inset(5, 0), style.body {size = card.lettering, color = "white"}))
end

for _, skin in ipairs(catalogue.skins) do background(skin.background, skin.colour, skin.accent, MOTIFS[4]) end
background("bg_skin100", "#ffb3dc", "#fff0f8", MOTIFS[4])
background("bg_skincha", "#8fd0ff", "#f0faff", MOTIFS[2])
frame("bgskin1", "sky")
frame("bgskin2", "pink", true)
frame("bgskin3", "#ffb81f", true)
spr:scene("bgskin_equip", draw.box(BOX, {fill = "clear", stroke = "green", width = 7, radius = card.radius}), {bound = BOX})

spr:scene("equip_slot", look.badge(card.window:place("bl", 104, 35, -2, 8), "green", "diceEquipped"))
local MARK = card.window:place("br", 42, 42, 2, 8)
spr:scene("close", {look.badge(MARK, "red"), look.icon("close", MARK:inset(8))})
spr:scene("select", {
  rounded(FACE, alpha("white", 0.18)),
  -- Around the card, since it lies over the grade and the level.
  draw.box(FACE:inset(-3), {fill = "clear", stroke = "gold", width = 5, radius = card.radius + 3}),
  look.tick(MARK),
})
for _, preview in ipairs({{"compose_cardA+", 4}, {"compose_cardS", 5}}) do
  local grade = catalogue.grades[preview[2]]
  spr:scene(preview[1], {card.cover(grade.colour, grade.name):at(FACE), sheen()}, {bound = FACE})
end

local function layout(name, build) spr:layout(name, {bound = FACE}, build) end

layout("cardBg", function(ui) ui:add("<scene>bg", "bg_0", {at = FACE}) end)
layout("btnCardBg", function(ui) ui:button("<btn>bg", FACE, {scene = "bg_0"}) end)
layout("back", function(ui) ui:add("<scene>back", "bg1", {at = FACE}) end)
layout("HoloGramlayer", function(ui) ui:layer("<layer>hologram", FACE) end)
layout("frame_shadow", function(ui) ui:add(draw.box(FACE:inset(3), {fill = "navy", radius = card.radius, shadow = 4})) end)
layout("new", function(ui) ui:add(look.badge(FACE:place("tl", 72, 34, 6, 6), "red", "markNew")) end)
layout("SpecialCardinfo", function(ui) card.materialNote(ui, BACK_TABLE, "cardMaterialName", 25) end)

layout("lineBg", function(ui)
  ui:add("<scene>lingBg", "line1", {at = {FACE.cx, card.plate.y + 2}})
  ui:add("<scene>reinforce_num", "reinforce_bg1", {at = LEVEL})
  ui:add("<scene>num", "num_1", {at = LEVEL})
  ui:add("<scene>class", "class_1", {at = CLASS})
end)

-- The back is shown at as little as half its size, where only pictures and large numbers can be read.
layout("popCardInfor", function(ui)
  ui:button("<btn>bg", FACE, {scene = "bg_infor_1"})
  for position, cell in ipairs(BACK_TABLE:inset(4):grid(2, 4, 2)) do
    local number = BACK_GAUGES[position]
    local icon, figures = cell:columns({27, 32}, 5)
    local value, gauge = figures:rows({31, 6})
    icon = icon:place("c", 27, 27)
    ui:add(look.icon(card.abilityIcons[number], icon))
    if position == 1 then card.topAbility(ui, cell:inset(-1), icon) end
    ui:text("<text>gageNum_" .. number, value, style.body {size = 25, align = "l"})
    ui:add(look.groove(gauge))
    ui:layer("<layer>gage_" .. number, gauge)
  end
end)
