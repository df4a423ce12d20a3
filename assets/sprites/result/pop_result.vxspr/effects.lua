-- What falls around the result: confetti and coins for a winner, a few leaves for the others.
require "kit"
local spr = file "pop_result"

local MARGINS = {screen:place("l", 90), screen:place("r", 90)}

spr:animation("Effect_Win", {time = 2400}, function(fx)
  for i, margin in ipairs(MARGINS) do fx:add(effect.confetti(margin, {count = 12 + i, time = 2400})) end
  for i = 1, 8 do
    fx:add(effect.sparkle(34), {at = {170 + 460 * effect.scatter(i), 385 + 80 * effect.scatter(i, 1)}, delay = i * 230})
  end
end)

spr:animation("Effect_Win_Coin", function(fx)
  fx:sound("Sound/voice/GameWin_A02.mp3", 0)
  fx:add(effect.confetti(screen, {piece = look.icon("gold", 38), count = 60, time = 2600}))
end)

spr:animation("Effect_Lose", function(fx)
  for i, margin in ipairs(MARGINS) do
    fx:add(effect.confetti(margin, {piece = draw.emoji("🍂", 28), count = 3 + i, time = 4500}))
  end
end)
