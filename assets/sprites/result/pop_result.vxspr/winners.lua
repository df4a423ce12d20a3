-- What rains on the list of players as the result screen opens for a winner.
require "kit"
local spr = file "pop_result"

for _, list in ipairs {{name = "Single", piece = "👑"}, {name = "Team", piece = "🤝"}} do
  spr:animation("Effect_Win_List" .. list.name, function(fx)
    fx:add(effect.confetti(screen, {time = 2000}))
    fx:add(effect.confetti(screen:inset(60, 0), {piece = draw.emoji(list.piece, 30), count = 7, time = 2000}))
  end)
end
