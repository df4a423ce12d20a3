-- The background of the dice screen.
require "kit"
local inventory = require "kit.collection.inventory"
local menuScreen = require "kit.shell.menu_screen"

local spr = file "lobby_bg"

spr:layout("lobbyBg_6", {bound = screen, origin = menuScreen.origin}, function(ui)
  local exit, tab = inventory.diceButtons()
  ui:add({look.backdrop("mint"), inventory.shelfArt()})
  ui:button("<btn>lobbyExit", exit, {color = "orange", icon = "back", text = "cardExit"})
  ui:tab("<btn>Dice", tab, {icon = "🎲", text = "diceTab"})
  ui:text(inventory.foot:place("c", 490, 28, 0, -1), "diceLegend", style.light {size = 14})
  ui:button("<btn>lobbyBack", inventory.foot:place("l", 142, 33, 6, -1), {color = "green", text = "cardReturn"})
end)
