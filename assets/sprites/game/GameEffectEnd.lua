-- How a monopoly has won the game, as its winner and the others see it, and the fireworks.
require "kit"
local banner = require "kit.game.end_banner"
local spr = file "GameEffectEnd"

local MONOPOLIES = {
  {name = "Triple", title = "winTriple", emblem = "👑", color = "red"},
  {name = "Line", title = "winLine", emblem = "🏆", color = "blue"},
  {name = "Tourism", title = "winResorts", emblem = "🏝", color = "green"},
}
for _, win in ipairs(MONOPOLIES) do
  banner(spr, win.name, {title = win.title, emblem = win.emblem, color = win.color, festive = true,
    caption = win.title .. "Mine", reward = "winBonus"})
  banner(spr, win.name .. "_other", {title = win.title, emblem = win.emblem, color = "purple", caption = "winRival"})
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
