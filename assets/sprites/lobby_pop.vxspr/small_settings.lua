-- The small settings popup of the login screen.
require "kit"

local spr = file "lobby_pop"

spr:popup("lobbyOption", {w = 400, h = 300, title = "menuSettings@title", close = "<btn>closeBtn"}, function(ui, body)
  local rows = {body:rows(3, 12)}
  for i, setting in ipairs({{"🎵", "option_bgm"}, {"🔊", "option_se"}}) do
    local icon, label, switch = rows[i]:inset(10, 6):columns({34, "*", 110}, 8)
    ui:add({look.tile(rows[i]), draw.emoji(setting[1], 28):at(icon)})
    ui:text(label, setting[2], style.body {align = "l"})
    ui:button("<btn>optionBtn_" .. i, switch, {color = "blue"})
    ui:text("<text>popBtnText_" .. i, switch:moved(0, 2), style.on("blue", 18))
  end
  ui:button("<btn>optionBtn_3", rows[3]:place("c", 200, 50), {color = "red", text = "s2058@large"})
end)
