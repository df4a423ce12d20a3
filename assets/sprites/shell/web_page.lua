-- What the desktop host shows in place of a web page: its address.
require "kit"
local spr = file "web_page"

local function addressCard(ui, area)
  local globe, heading, hint, address = area:rows({"*", 28, 20, 62}, 6)
  ui:add({draw.glow(46, "white"):at(globe), draw.emoji("🌐", 52):at(globe)})
  ui:add(draw.label("webTitle", heading, style.heading))
  ui:add(draw.label("webHint", hint, style.note {size = 15}))
  ui:add(look.field(address))
  ui:text("<text>address", address:inset(10, 4), style.body {size = 15, color = color.darken("blue", 0.2)})
end

spr:layout("page", function(ui) addressCard(ui, around(0, 0, 310, 190)) end)
spr:layout("widePage", function(ui) addressCard(ui, around(0, 0, 580, 190)) end)

spr:popup("fullScreen", {w = 620, h = 300, close = "<btn>close"}, function(ui, body)
  local card, buttons = body:rows({"*", 52}, 16)
  addressCard(ui, card)
  ui:button("<btn>ok", buttons:place("c", 240), {color = "green", label = "webBack"})
end)
