-- The room's purchases: the magic card, and the ticket for a game among friends.
require "kit"

local spr = file "lobby_pop"

local function buyButton(ui, place, tint, caption)
  ui:priceButton("<btn>okBtn", place,
    {color = tint, text = caption, icon = "gold", iconName = "<_scene>icon_", price = "<text>popBtnText"})
end

-- Lays a stage for the picture on the left, and returns it, the room for text and the room for buttons.
local function showcase(ui, body, tint)
  local upper, actions = body:rows({"*", 54}, 14)
  local stage, words = upper:columns({160, "*"}, 16)
  ui:add(draw.box(stage, {fill = draw.vertical(color.lighten(tint, 0.6), tint), radius = 16}))
  ui:add(effect.shine(72, "white"), {at = stage})
  return stage:place("c", 120, 120), words, actions
end

local paragraph = style.body {size = 18, align = "l"}
local note = style.note {size = 15, align = "l"}

spr:popup("itempopup", {w = 500, h = 310, title = "s1868", close = "<btn>closeBtn", color = "purple"}, function(ui, body)
  local picture, words, actions = showcase(ui, body, "purple")
  local about, cards = words:rows(2, 4)
  ui:layer("<layer>itemIcon", picture)
  ui:text("<text>popitemInfor", about, paragraph)
  ui:text(cards, "roomMagicCards", note)
  buyButton(ui, actions:place("c", 220), "green", "roomDraw")
end)

spr:popup("itempopup_2", {w = 520, h = 310, title = "s1868", close = "<btn>closeBtn", color = "purple"}, function(ui, body)
  local picture, words, actions = showcase(ui, body, "purple")
  local name, got, kept, again = words:rows({36, "*", 24, 40}, 2)
  local redraw, keep = actions:columns(2, 14)
  ui:layer("<layer>itemIcon", picture)
  ui:text("<text>popTitle", name, style.heading {size = 26, color = "purple", align = "l"})
  ui:text("<text>popInfor1", got, paragraph)
  ui:text("<text>popInfor2", kept, "roomMagicKept", note)
  ui:text("<text>popInfor3", again, "roomMagicAgain", note)
  buyButton(ui, redraw, "blue", "roomRedraw")
  ui:button("<btn>cardselect", keep, {color = "green", text = "roomKeep"})
end)

local function ticketPopup(name, text, addButtons)
  spr:popup(name, {w = 500, h = 290, title = "roomTicketTitle", color = "pink"}, function(ui, body)
    local picture, words, actions = showcase(ui, body, "pink")
    ui:add(require("kit.social.goods").ticket("friendTicket"):scaled(1.3):at(picture):animated(motion.sway(8, 1600)))
    ui:text("<text>about", words, text, paragraph)
    addButtons(ui, actions)
  end)
end

ticketPopup("playtiket_pop", "roomTicketNeeded", function(ui, actions)
  local cancel, buy = actions:columns(2, 14)
  ui:button("<btn>cancleBtn", cancel, {color = "blue", text = "boxCancel"})
  buyButton(ui, buy, "green", "roomBuy")
end)

ticketPopup("play_pop", "roomTicketHelp", function(ui, actions)
  ui:button("<btn>closeBtn", actions:place("c", 200), {color = "green", text = "boxOk"})
end)
