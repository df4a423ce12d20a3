-- The lobby's button for the page of game notices, beside the menu.
require "kit"

local place = belowBar:place("tr", 48, 46, 62, 6)

file("lobby_main_event"):layout("btn_event1", {bound = place}, function(ui)
  ui:button("<btn>event", place, {color = "purple", icon = "📣"})
end)
