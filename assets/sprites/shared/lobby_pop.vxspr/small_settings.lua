-- The small settings popup of the login screen.
require "kit"

local spr = file "lobby_pop"

spr:popup("lobbyOption", {w = 400, h = 300, title = "menuSettings@title", close = "<btn>closeBtn"}, function(ui, body)
  local rows = {body:rows(3, 12)}
  for i, setting in ipairs({{"🎵", "option_bgm"}, {"🔊", "option_se"}}) do
    local icon, label, state, place = rows[i]:inset(10, 6):columns({34, "*", 44, 76}, 8)
    local switch = place:place("c", nil, 40)
    ui:add({look.tile(rows[i]), draw.emoji(setting[1], 28):at(icon)})
    ui:text(label, setting[2], style.body {align = "l"})
    ui:button("<btn>optionBtn_" .. i, switch, {art = look.switch(switch, false), pressed = look.switch(switch, false)})
    ui:add("<_scene>on_" .. i, look.switch(switch, true))
    ui:text("<text>popBtnText_" .. i, state, style.body {align = "r"})
  end
  ui:button("<btn>optionBtn_3", rows[3]:place("c", 200, 50), {color = "red", text = "s2058@large"})
end)
