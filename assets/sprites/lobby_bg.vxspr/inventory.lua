-- The background of the inventory, with its tabs and their tool tips.
require "kit"
local inventory = require "kit.inventory"
local menuScreen = require "kit.menu_screen"
local spr = file "lobby_bg"

local TABS = {
  {"<btn>Character", "🃏", "cardTabEquip"}, {"<btn>Cardenchant", "✨", "cardTabEnchant"},
  {"<btn>Compose", "🔮", "cardTabCompose"}, {"<btn>skin", "🎩", "cardTabSkins"},
}
local places = {inventory.tabs:rows(#TABS + 1, 5)}
local exit = table.remove(places, 1)

local shelf = inventory.shelfArt()
spr:scene("LobbyBg_3", look.backdrop("sky"))
spr:scene("LobbyBg_3_skin", look.backdrop("grape"))
spr:scene("LobbyBg_3_shadow", shelf)
spr:scene("LobbyBg_3_shadowskin", {shelf, look.panel(inventory.stage)})

spr:layout("lobbyBg_4", {bound = screen, origin = menuScreen.origin}, function(ui)
  ui:add("<scene>bg1", "LobbyBg_3")
  ui:add("<scene>shadow", "LobbyBg_3_shadow")
  ui:button("<btn>lobbyExit", exit, {color = "orange", icon = "back", text = "cardExit"})
  ui:button("<btn>lobbyBack", inventory.foot:place("l", 142, 33, 6, -1), {color = "green", text = "cardReturn"})
  for i, tab in ipairs(TABS) do
    ui:tab(tab[1], places[i], {icon = tab[2], text = tab[3]})
    if i > 1 then
      ui:add("<_scene>new" .. i - 1, look.badge(places[i]:place("tr", 20, 20, -5, -4), "red", "N")
        :animated(motion.pulse(1.15, 900)))
    end
  end
end)

for i, place in ipairs(places) do
  spr:tooltip("tab_guide" .. i, rect(place.right + 12, place.cy - 19, 240, 38), {tail = "l"})
  spr:tooltip("character_guide_" .. i, inventory.foot:place("c", 400, 36), {})
end
