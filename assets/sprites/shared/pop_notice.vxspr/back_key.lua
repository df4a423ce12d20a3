-- The answer to the back key during a game.
require "kit"
local spr = file "pop_notice"

spr:layout("alert1", function(ui)
  local box = screen:place("c", 400, 52) -- clear of the prize
  local icon, text = box:inset(16, 8):columns({36, "*"}, 10)
  ui:add(look.panel(box, {border = "blue"}))
  ui:add(draw.emoji("🚪", 34):at(icon))
  ui:text("<text>backKey", text, "game_back_key", style.body {align = "l"})
end)
