-- Calls a player who is chatting back to the game.
require "kit"

local spr = file "lobby_pop"
local function tip(name, box, tint, icon, text)
  spr:layout(name, {bound = box}, function(ui)
    ui:add(draw.box(box, {fill = tint, stroke = "white", width = 2.5, radius = box.h / 2, shadow = 3}))
    ui:add(draw.emoji(icon, 28):at(box.x + 28, box.cy):animated(motion.pulse(1.2, 700)))
    ui:text("<text>body", box:inset(48, 2, 14, 2), text, style.on(tint, 18))
  end)
end

tip("Qchat_tip2", around(400, 380, 260, 42), "green", "🎲", "boardChatMyTurn")
tip("Qchat_tip3", around(400, 332, 260, 42), "red", "⚡", "boardChatAttacked")
