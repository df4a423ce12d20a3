-- The message about a dice upgrade that brings something new.
require "kit"

local spr = file "lobby_pop"

spr:popup("system_pop", {w = 460, h = 310}, function(ui, body)
  local picture, text, bar = body:rows({104, "*", 52}, 8)
  ui:add({look.rays(60, "gold"):animated(motion.spin(9000)):at(picture), draw.die(60, "white"):at(picture)})
  ui:text("<text>popInfor", text, style.body {size = 18})
  ui:button("<btn>okBtn", bar:place("c", 200), {color = "green", text = "boxOk"})
end)
