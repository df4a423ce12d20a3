-- The lobby's folding menu, which hangs under the right end of the top bar, and its "how to play" popup.
require "kit"
local controls = require "kit.controls"
local coach = require("world.catalogue").characterByKey.Owl
local figure = require "kit.collection.figure"

local spr = file "lobby_bg"
local handle = belowBar:place("tr", 48, 46, 8, 6)
local ENTRY_WIDTH, ENTRY_HEIGHT, MARGIN = 164, 44, 8

local NEWS = {name = "<btn>menu1", icon = "📰", text = "menuNews"}
local FAVOURITES = {name = "<btn>menu2", icon = "⭐", text = "menuFavourites"}
local GUIDE = {name = "<btn>menu3", icon = "📖", text = "menuGuide"}
local SETTINGS = {name = "<btn>menu4", icon = "⚙", text = "menuSettings"}

spr:layout("menu_close", {bound = handle}, function(ui) ui:button("<btn>menu", handle, {color = "blue", icon = "menu"}) end)

local function menu(suffix, entries)
  local height = #entries * (ENTRY_HEIGHT + MARGIN) + MARGIN
  local panel = rect(handle.right - ENTRY_WIDTH - 2 * MARGIN, handle.y - 4 - height, ENTRY_WIDTH + 2 * MARGIN, height)
  local rows = {panel:inset(MARGIN):rows(#entries, MARGIN)}

  spr:layout("menu_open" .. suffix, {bound = panel}, function(ui)
    ui:add(look.panel(panel))
    for i, entry in ipairs(entries) do
      ui:button(entry.name, rows[i], {color = "blue", icon = entry.icon, text = entry.text})
    end
    ui:button("<btn>close", handle, {color = "orange", icon = "up"})
  end)

  local function face(place, spec) return draw.group(controls.buttonLooks(place, spec)[1]):at(place) end

  -- Only the first half is played.
  spr:animation("menu_ani" .. suffix, {time = 600}, function(timeline)
    local sheet = {look.panel(panel)}
    for i, entry in ipairs(entries) do
      sheet[#sheet + 1] = face(rows[i], {color = "blue", icon = entry.icon, label = entry.text})
    end
    local unfold = motion.keys {{0, sy = 0.05, opacity = 0}, {300, sy = 1, opacity = 1, ease = "out"}}
    timeline:add({draw.group(sheet):moved(-panel.cx, -panel.top)}, {at = {panel.cx, panel.top}, motion = unfold})
    timeline:add(face(handle, {color = "orange", icon = "up"}))
  end)
end

menu("", {NEWS, FAVOURITES, GUIDE, SETTINGS})
menu("_off", {NEWS, GUIDE, SETTINGS})

spr:popup("guide_pop", {w = 470, h = 300, title = "menuGuide@title", close = "<btn>close", dim = true}, function(ui, body)
  local about, action = body:rows({"*", 56}, 12)
  local picture, text = about:columns({140, "*"}, 12)
  ui:add({look.well(picture), figure.head(coach, 92):at(picture):animated(motion.bob(4, 1800))})
  ui:text("<text>about", text, "guideAbout", style.body {size = 17, align = "l"})
  ui:button("<btn>tutorial", action:place("c", 260), {color = "green", text = "guideTutorial"})
end)
