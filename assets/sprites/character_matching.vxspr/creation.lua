-- Character creation: the starting characters on the left, the chosen one's card and abilities on the right.
require "kit"
local catalogue = require "world.catalogue"

local spr = file "character_matching"
local choices, right = screen:inset(14, 66, 14, 12):columns({350, "*"}, 14)
local detail, action = right:rows({"*", 62}, 10)

-- In the order of the gauges.
local ABILITIES = {
  {"lsland", "s1851"}, {"dice", "s1852"}, {"tax", "s1853"}, {"golden", "s1854"}, {"cost", "s1855"}, {"macau", "s1856"},
  {"takeover", "s1857"},
}

local function starters()
  local found = {}
  for _, character in ipairs(catalogue.characters) do
    if character.starter then found[#found + 1] = character end
  end
  return found
end

local function choice(ui, number, character, cell)
  local picture, name = cell:inset(6):rows({"*", 28})
  local id = "char" .. number
  ui:button("<btn>" .. id .. "_select", cell, {art = {
    draw.box(cell, {fill = draw.vertical(character.accent, color.lighten(character.colour, 0.3)), stroke = "white",
      width = 3, radius = 18, shadow = 2}),
    draw.glow(46, "white"):at(picture), draw.emoji(character.emoji, 76):at(picture),
    look.pill(name, color.darken(character.colour, 0.3)),
  }})
  ui:text("<text>" .. id .. "_Name", name, style.body {size = 17, color = "white"})
  ui:add("<scene>" .. id .. "_chosen", {
    draw.box(cell:inset(-3), {fill = "clear", stroke = "gold", width = 6, radius = 21}),
    look.tick(cell:place("tr", 34, 34, 4, 4)),
  })
end

local function abilities(ui, area)
  local rows, grooves = {area:rows(#ABILITIES)}, {}
  local function cells(row) return row:columns({124, "*", 24}, 4) end
  for i, row in ipairs(rows) do grooves[i] = look.groove(select(2, cells(row)):place("c", nil, 10)) end
  ui:add("<scene>statsBG", grooves)
  for i, row in ipairs(rows) do
    local label, gauge, value = cells(row)
    ui:text("<text>" .. ABILITIES[i][1], label, ABILITIES[i][2] .. "@large", style.body {size = 13, align = "l"})
    ui:layer("<layer>gage_" .. i, gauge:place("c", nil, 10))
    ui:text("<text>gageNum_" .. i, value, style.body {size = 14, align = "r"})
  end
end

spr:layout("CharacterInfo", {bound = screen}, function(ui)
  local characters = starters()
  local cells = choices:grid(2, math.ceil(#characters / 2), 12)
  for number, character in ipairs(characters) do choice(ui, number, character, cells[number]) end

  local name, description, below = detail:inset(16, 12):rows({40, 44, "*"}, 4)
  local card, stats = below:columns({140, "*"}, 12)
  ui:add(look.panel(detail))
  ui:add("<scene>prompt", draw.emoji("👈", 80):at(detail.cx, detail.cy + 24):animated(motion.drift(10, 1000)))
  ui:text("<_text>prompt", detail:place("c", 340, 40, 0, -56), "createPrompt", style.heading {color = "muted"})
  ui:text("<text>name", name:inset(44, 0), style.heading {size = 28})
  ui:text("<text>description", description, style.note {size = 16})
  ui:layer("<layer>characterFace", card:place("c", 140, 184))
  abilities(ui, stats:inset(0, 14))
  ui:add("<scene>detail_info_ani", effect.ripple(26, "blue", 1400), {at = name:place("r", 40, 40)})
  ui:button("<btn>i", name:place("r", 40, 40), {color = "blue", label = "?", round = true})
  ui:button("<btn>create", action, {color = "green", text = "createButton"})
end)
