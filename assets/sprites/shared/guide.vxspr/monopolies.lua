-- What the monopoly was that ended a game, for its winner and ("_L") for the others.
require "kit"
local buildings = require "kit.board.buildings"
local resorts = require "kit.board.resorts"
local result = require "kit.result.result_screen"
local spr = file "guide"

local WINNER = color.players[0]
local function city(tint) return {tint, buildings.villa(WINNER)} end
local resort = {"cyan", resorts(WINNER, 1)}
local GAP = false

local GUIDES = {
  {name = "triple",
    squares = {city "pink", city "pink", GAP, city "green", city "green", GAP, city "orange", city "orange"}},
  {name = "line", squares = {city "green", resort, city "green", city "blue", resort, city "blue", city "blue"}},
  {name = "tour", squares = {resort, GAP, resort, GAP, resort, GAP, resort, GAP, resort}},
}

local function strip(squares)
  local parts, x = {}, 0
  for _, square in ipairs(squares) do
    if square then
      local box = rect(x, 0, 56, 76)
      parts[#parts + 1] = {
        draw.box(box, {fill = color.lighten(square[1], 0.6), stroke = square[1], width = 3, radius = 10}),
        draw.group({square[2]}):fit(box:inset(7, 12)),
      }
    end
    x = x + (square and 60 or 22)
  end
  return draw.group(parts):pivot()
end

local frame = screen:place("c", 500, 330)
for i, guide in ipairs(GUIDES) do
  local monopoly = result.monopolies[i]
  local id = "result" .. monopoly.key
  for _, reader in ipairs {{suffix = "", text = "Won"}, {suffix = "_L", text = "Lost"}} do
    spr:layout("resultguide_" .. guide.name .. reader.suffix, {bound = frame}, function(ui)
      local picture, words, footer = frame:inset(20, look.headerHeight + 16, 20, 18):rows({108, "*", 52}, 8)
      ui:add({look.veil(), look.frame(frame, monopoly.color), look.well(picture)})
      ui:add(strip(guide.squares):at(picture))
      ui:text(frame:place("t", nil, look.headerHeight), id .. "Title", style.on(monopoly.color, 25))
      ui:text(words, id .. reader.text, style.body {size = 18})
      ui:button("<btn>ok", footer:place("c", 200), {color = "green", text = "resultGotIt"})
    end)
  end
end
