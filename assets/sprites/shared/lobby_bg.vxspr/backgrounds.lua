-- The backgrounds that several screens share.
require "kit"
local menuScreen = require "kit.shell.menu_screen"

local spr = file "lobby_bg"

-- The code shows one of these layers at a time.
local TITLES = {
  {"title_01", "s2275"}, {"title_02", "s2274"}, {"title_03", "hubShop"}, {"title_04", "hubLuckyItems"},
  {"title_05", "titleCollection"}, {"title_06", "hubDice"}, {"title_07", "titleRooms"}, {"title_08", "titleStakes"},
  {"title_09", "helpCardsTab"}, {"title_10", "s2286"}, {"title_11", "titleSingle"}, {"title_12", "stakeEconomy"},
  {"title_13", "stakeBusiness"}, {"title_14", "stakeFirst"},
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
  ui:add(menuScreen.title("stakeSingle", menuScreen.frame(ui, "grape")))
end)

spr:tooltip("guide_1", around(400, 240, 340, 64))
