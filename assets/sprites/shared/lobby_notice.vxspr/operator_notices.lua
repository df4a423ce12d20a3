-- The operator's text notices.
require "kit"

local spr = file "lobby_notice"
local WIDTH = 400

spr:popup("server_notice4", {w = 580, h = 380, title = "operatorNoticeTitle"}, function(ui, body)
  local content, action = body:rows({"*", 52}, 10)
  local picture, list = content:columns({"*", WIDTH + 34}, 10)
  ui:add({draw.emoji("📣", 76):at(picture):animated(motion.sway(6, 1600)), look.well(list)})
  ui:layer("<layer>layer", list:inset(16, 12, 8, 12))
  ui:button("<btn>notice1", action:place("c", 200), {color = "green", text = "boxOk"})
end)

-- High enough for any notice, since the code takes the height of the text.
local slot = rect(0, 0, WIDTH, 1200)
spr:layout("server_notice4_1", {bound = slot}, function(ui)
  ui:text("<text>index3", slot, style.body {size = 18, align = "l", valign = "b"})
end)
