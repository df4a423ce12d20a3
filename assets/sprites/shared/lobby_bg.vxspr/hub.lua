-- The hub's background with its dock of buttons, and the background of character creation.
require "kit"
local hub = require "kit.lobby.hub"

local spr = file "lobby_bg"
local ORIGIN = {0, 42}

local CARDS = {name = "<btn>Inventory", icon = "🦊", text = "hubCards", color = "orange"}
local DICE = {name = "<btn>Dice", icon = "🎲", text = "hubDice", color = "blue", mark = "<_scene>new1"}
local LUCKY = {name = "<btn>Lucky", icon = "🔮", text = "hubLuckyItems", color = "purple", mark = "<_scene>new2"}
local SHOP = {name = "<btn>Shop", icon = "🛍", text = "hubShop", color = "pink"}

local function background(name, entries, variant)
  spr:layout(name, {bound = screen, origin = ORIGIN}, function(ui)
    ui:add(look.backdrop("sky"))
    for i, cell in ipairs({hub.dock:columns(#entries, 8)}) do
      local entry = entries[i]
      ui:button(entry.name, cell, {color = entry.color, icon = entry.icon, text = entry.text .. (variant or "")})
      if entry.mark then
        ui:add(entry.mark, look.badge(cell:place("tr", 44, 20, -3, -5), "red", "markNew"):animated(motion.pulse(1.12, 900)))
      end
    end
  end)
end

background("lobbyBg_5", {CARDS, DICE, LUCKY, SHOP})
background("lobbyBg_5_off", {CARDS, DICE, SHOP}, "@wide")

local count = hub.dock:place("tl", 30, 20, -3, -4)
spr:layout("card_num", {bound = count, origin = ORIGIN}, function(ui)
  ui:add("<scene>badge", look.badge(count, "ink"))
  ui:text("<_text>card_num", count, style.body {size = 13, color = "white"})
end)

-- Points at the menu in the corner.
spr:animation("option_alert",
  draw.box(around(768, 409, 54, 52), {stroke = "gold", width = 4, radius = 20}):animated(motion.blink(0.1, 900)))

spr:layout("characterselect", {bound = screen}, function(ui)
  ui:add(look.backdrop("sunset"))
  ui:add(draw.label("hubChooseCharacter", screen:place("t", 600, 52, 0, 8), style.banner))
end)
