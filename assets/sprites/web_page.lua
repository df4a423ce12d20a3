-- What the desktop host shows in place of a web page: its address.
require "kit"
local spr = file "web_page"

local function addressCard(ui, area)
  local globe, heading, address = area:rows({"*", 28, 36}, 8)
  ui:add({draw.glow(52, "white"):at(globe), draw.emoji("🌐", 56):at(globe)})
  ui:add(draw.label("This page lives on the web", heading, style.heading))
  ui:add(look.field(address))
  ui:text("<text>address", address:inset(10, 0), style.body {size = 13, color = "blue"})
end

spr:layout("page", function(ui) addressCard(ui, around(0, 0, 310, 150)) end)

spr:popup("fullScreen", {w = 600, h = 290, close = "<btn>close"}, function(ui, body)
  local card, buttons = body:rows({"*", 52}, 16)
  addressCard(ui, card)
  ui:button("<btn>ok", buttons:place("c", 200), {color = "green", label = "Back to the game"})
end)
