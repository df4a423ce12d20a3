-- Easy mode: the player's seat, the boosters and the start button, and the popup that explains the mode.
require "kit"
local coach = require("world.catalogue").characterByKey.Owl
local figure = require "kit.collection.figure"
local menuScreen = require "kit.shell.menu_screen"

local spr = file "lobby_pop"
local back, title = menuScreen.band:inset(10, 5):columns({56, "*"}, 14)
local upper, actions = menuScreen.content:inset(20, 16):rows({"*", 64}, 16)
local player, shelf = upper:columns({190, "*"}, 16)
local heading, offer = shelf:inset(14, 10, 14, 14):rows({32, "*"}, 6)
local tiles = {offer:columns(3, 12)}

local BOOSTERS = {
  {name = "item70014", emoji = "🎯", about = "easyOddEven", alert = "<scene>itemalert"},
  {name = "item70013", emoji = "💵", about = "easySalary", alert = "<scene>itemalert2"},
  {name = "item70012", emoji = "🎲", about = "easyDice", alert = "<scene>itemalert3"},
}

local function boosterTile(ui, number, booster, tile)
  local picture, name, about, price = tile:inset(8, 12):rows({"*", 26, 22, 32}, 3)
  local box, pill = tile:place("tr", 26, 26, 9, 9), price:inset(14, 0)
  local face = {
    draw.emoji(booster.emoji, 68):at(picture), draw.label(booster.name, name, style.heading {size = 19}),
    look.pill(pill, "white"), look.checkBox(box),
  }
  ui:button("<btn>item" .. number, tile, {art = {look.tile(tile), face}, pressed = {look.tile(tile, "selected"), face}})
  ui:text(about, booster.about, style.note {size = 14})
  ui:add("<scene>icon" .. number, look.icon("gold", 24), {at = pill:place("l", 24, 24, 31)})
  ui:text("<text>itemcost" .. number, pill:inset(61, 0, 0, 0), style.value {align = "l"})
  ui:add("<scene>check" .. number, {draw.box(tile, {stroke = "green", width = 4, radius = 14}), look.tick(box)})
end

spr:layout("matcheasy", {bound = screen}, function(ui)
  ui:button("<btn>closeBtn", back, {color = "orange", icon = "back"})
  ui:add(menuScreen.title("easyInfoTitle", title))

  local seat, rival = player:rows({190, "*"}, 14)
  ui:layer("<layer>slot1", seat:place("c", 180))
  ui:add({look.pill(rival:inset(5, 4), color.alpha("navy", 0.55)), draw.emoji("🐣", 42):at(rival:place("l", 44, 44, 20))})
  ui:add(draw.label("easyVersus", rival:inset(68, 10, 16, 10), style.title))

  ui:add(look.panel(shelf, {radius = 22}))
  ui:text(heading, "easyBoosters", style.heading)
  for number, booster in ipairs(BOOSTERS) do boosterTile(ui, number, booster, tiles[number]) end

  local info, start = actions:columns({190, "*"}, 16)
  ui:button("<btn>info", info:inset(5), {color = "blue", text = "easyHowItWorks"})
  ui:button("<btn>start", start:place("c", 340), {color = "green", icon = "🎲", text = "easyStart", style = {size = 25}})
end)

spr:layout("alert_easy", {bound = screen}, function(ui)
  for number, booster in ipairs(BOOSTERS) do
    local place = tiles[number]:place("b", tiles[number].w - 12, 36, 0, 10)
    ui:add(booster.alert, look.pill(place, "red"), {hidden = true})
    ui:text("<_text>", place, "easyShortOfGold", style.on("red", 15))
  end
end)

local POINTS = {
  {draw.emoji("🐣", 44), "easyInfoDuel"}, {draw.emoji("🏨", 44), "easyInfoBuild"}, {figure.head(coach, 44), "easyInfoAdvice"},
  {draw.emoji("🏆", 44), "easyInfoWin"}, {draw.emoji("🎯", 44), "easyInfoBoosters"},
}
local page = rect(0, 0, 600, #POINTS * 64)

spr:popup("easymode_ipop", {w = 640, h = 412, title = "easyInfoTitle", close = "<btn>closeBtn", color = "green"},
  function(ui, body) ui:layer("<layer>ipop_in", body:place("c", page.w, page.h)) end)

spr:layout("easymode_ipop_in", {bound = page}, function(ui)
  for i, row in ipairs({page:rows(#POINTS, 6)}) do
    local icon, text = row:inset(12, 4):columns({52, "*"}, 12)
    ui:add({look.well(row), POINTS[i][1]:at(icon)})
    ui:text(text, POINTS[i][2], style.body {align = "l"})
  end
end)
