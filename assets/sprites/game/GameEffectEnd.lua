-- How a monopoly has won the game, as its winner and the others see it, and the fireworks.
require "kit"
local banner = require "kit.game.end_banner"
local spr = file "GameEffectEnd"

local MONOPOLIES = {
  {name = "Triple", title = "Triple Monopoly!", emblem = "👑", color = "red", holding = "three colour groups"},
  {name = "Line", title = "Line Monopoly!", emblem = "🏆", color = "blue", holding = "a whole side of the board"},
  {name = "Tourism", title = "Resort Monopoly!", emblem = "🏝", color = "green", holding = "all the resorts"},
}
for _, win in ipairs(MONOPOLIES) do
  banner(spr, win.name, {title = win.title, emblem = win.emblem, color = win.color, festive = true,
    caption = "You own " .. win.holding .. "!", reward = "Monopoly bonus"})
  banner(spr, win.name .. "_other", {title = win.title, emblem = win.emblem, color = "purple",
    caption = "A rival owns " .. win.holding .. " and wins."})
end

-- In screen coordinates, and clear of the middle.
spr:animation("Fireworks", {time = 1900}, function(fx)
  local tints = {"gold", "pink", "cyan", "orange", "green"}
  for i = 1, 9 do
    local tint = tints[i % #tints + 1]
    local reach = 190 + 150 * effect.scatter(i)
    local place = {screen.cx + (i % 2 == 0 and reach or -reach), 150 + 270 * effect.scatter(i, 1)}
    fx:add({effect.ripple(70, tint, 450), effect.burst {color = tint, radius = 100, count = 14, time = 750},
      effect.sparkle(70, 350)}, {at = place, delay = (i - 1) * 140})
  end
end)
