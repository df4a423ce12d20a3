-- The backgrounds that several screens share.
require "kit"
local menuScreen = require "kit.shell.menu_screen"

local spr = file "lobby_bg"

-- The code shows one of these layers at a time.
local TITLES = {
  {"title_01", "Gold"}, {"title_02", "Diamonds"}, {"title_03", "Shop"}, {"title_04", "Lucky items"},
  {"title_05", "Collection"}, {"title_06", "Dice"}, {"title_07", "Rooms"}, {"title_08", "Choose your stakes"},
  {"title_09", "Character cards"}, {"title_10", "Clovers"}, {"title_11", "Single player"}, {"title_12", "Economy"},
  {"title_13", "Business"}, {"title_14", "First Class"},
}

spr:layout("lobbyBg_1", {bound = screen}, function(ui) ui:add(look.backdrop("sky")) end)

spr:layout("lobbyBg_3", {bound = screen, origin = menuScreen.origin}, function(ui)
  local home, rest = menuScreen.frame(ui, "sky"):inset(-6, 0, 0, 0):columns({56, "*"}, 14)
  ui:button("<btn>lobbyExit", home, {color = "blue", icon = "home"})
  local titles = {}
  for i, title in ipairs(TITLES) do titles[i] = menuScreen.title(title[2], rest):named(title[1]) end
  ui:add("<scene>lobbyTitle", titles, {scene = "title"})
end)

spr:layout("lobbyBg_7", {bound = screen, origin = menuScreen.origin}, function(ui)
  ui:add(menuScreen.title("Play the computer", menuScreen.frame(ui, "grape")))
end)

spr:tooltip("guide_1", around(400, 240, 340, 64))
