-- Character creation: the starting characters in a row, and below them the chosen one's card and abilities.
require "kit"
local catalogue = require "world.catalogue"

local spr = file "character_matching"
local choices, detail, action = screen:inset(14, 68, 14, 10):rows({112, "*", 58}, 10)

-- In the order of the gauges.
local ABILITIES = {
  {"lsland", "s1851"}, {"dice", "s1852"}, {"tax", "s1853"}, {"golden", "s1854"}, {"cost", "s1855"}, {"macau", "s1856"},
  {"takeover", "s1857"},
}

local function choice(ui, number, character, cell)
  local picture, name = cell:inset(6):rows({"*", 26})
  local id = "char" .. number
  ui:button("<btn>" .. id .. "_select", cell, {art = {
    draw.box(cell, {fill = draw.vertical(character.accent, color.lighten(character.colour, 0.3)), stroke = "white",
      width = 3, radius = 18, shadow = 2}),
    draw.glow(38, "white"):at(picture), draw.emoji(character.emoji, 62):at(picture),
    look.pill(name, color.darken(character.colour, 0.3)),
  }})
  ui:text("<text>" .. id .. "_Name", name, style.body {size = 16, color = "white"})
  ui:add("<scene>" .. id .. "_chosen", {
    draw.box(cell:inset(-3), {fill = "clear", stroke = "gold", width = 6, radius = 21}),
    look.tick(cell:place("tr", 26, 26, -4, -4)),
  })
end

local function abilities(ui, area)
  local rows, grooves = {area:rows(#ABILITIES)}, {}
  local function cells(row) return row:columns({142, "*", 24}, 4) end
  for i, row in ipairs(rows) do grooves[i] = look.groove(select(2, cells(row)):place("c", nil, 10)) end
  ui:add("<scene>statsBG", grooves)
  for i, row in ipairs(rows) do
    local label, gauge, value = cells(row)
    ui:text("<text>" .. ABILITIES[i][1], label, ABILITIES[i][2] .. "@create", style.body {size = 15, align = "l"})
    ui:layer("<layer>gage_" .. i, gauge:place("c", nil, 10))
    ui:text("<text>gageNum_" .. i, value, style.body {size = 15, align = "r"})
  end
end

spr:layout("CharacterInfo", {bound = screen}, function(ui)
  local cells = {choices:columns(#catalogue.starters, 9)}
  for number, character in ipairs(catalogue.starters) do choice(ui, number, character, cells[number]) end

  local card, about, stats = detail:inset(16, 12):columns({140, 190, "*"}, 16)
  local name, description = about:inset(0, 28):rows({40, "*"}, 4)
  local help = action:place("c", 40, 40, 200, 0)
  ui:add(look.panel(detail))
  ui:add("<scene>prompt", draw.emoji("👆", 72):at(detail.cx, detail.cy + 24):animated(motion.bob(8, 1000)))
  ui:text("<_text>prompt", detail:place("c", 340, 40, 0, -56), "createPrompt", style.heading {color = "muted"})
  ui:text("<text>name", name, style.heading {size = 28})
  ui:text("<text>description", description, style.note {size = 16})
  ui:layer("<layer>characterFace", card:place("c", 140, 184))
  abilities(ui, stats:inset(0, 2))
  ui:add("<scene>detail_info_ani", effect.ripple(26, "blue", 1400), {at = help})
  ui:button("<btn>i", help, {color = "blue", label = "?", round = true})
  ui:button("<btn>create", action:place("c", 320), {color = "green", text = "createButton"})
end)
