-- The background of the inventory, with its tabs and their tool tips.
require "kit"
local inventory = require "kit.collection.inventory"
local menuScreen = require "kit.shell.menu_screen"
local spr = file "lobby_bg"

local TABS = {
  {"<btn>Character", "🃏", "cardTabEquip"}, {"<btn>Cardenchant", "✨", "cardTabEnchant"},
  {"<btn>Compose", "🧩", "cardTabCompose"}, {"<btn>skin", "🎩", "cardTabSkins"},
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
      ui:add("<_scene>new" .. i - 1, inventory.newMark(places[i]:moved(4, 7)))
    end
  end
end)

-- The tips all show at once, so the first brings a page for them, over the panel that they would cut up.
local page = inventory.stage:inset(-2, -1)
local welcome = {
  draw.box(page, {fill = draw.vertical("#3a4a86", "navy"), radius = 18}),
  draw.label("collectionWelcome", page:inset(16, 6, 270, 6):place("t", nil, 44), style.title {align = "l"}),
  inventory.cardFan(0.7):at(page.right - 150, page.cy + 6),
  draw.label("tapToContinue", style.light {size = 16}):at(page.right - 150, page.y + 24),
}

for i, place in ipairs(places) do
  local tip = rect(place.right + 20, place.cy - 19, 330, 38)
  spr:layout("tab_guide" .. i, {bound = tip}, function(ui)
    if i == 1 then ui:add(welcome) end
    ui:add("<scene>resize", look.bubble(tip, nil, "tip"))
    ui:text("<text>body", tip:inset(12, 8), style.body {size = 15, align = "l"})
    ui:add("<scene>tail", look.bubbleTail(tip, "l", "tip"))
  end)
  spr:tooltip("character_guide_" .. i, inventory.foot:place("c", 400, 34), {})
end
