-- The inventory's skin tab, and the popup of one skin.
require "kit"
local card = require "kit.collection.card"
local inventory = require "kit.collection.inventory"
local spr = file "lobby_card_skin"

local heading, shelf = inventory.stage:inset(6, 6, 6, 12):rows({34, "*"})
local slots = {shelf:inset(4, 0):columns(5, 5)}
local LOOK = rect(0, 0, slots[1].w, slots[1].h)
local PICTURE, CAPTION = LOOK:inset(6):rows({142, "*"}, 2)

inventory.shopBar(spr, function(ui) ui:text("<text>title", heading, "skinHeading", style.heading) end)

spr:layout("bg", {bound = inventory.stage}, function(ui)
  -- The list of a character with more than two skins: four looks wide, with the gaps and margins that the code leaves.
  ui:layer("<layer>skin", shelf:place("c", 4 * (LOOK.w + 10) + 30):moved(5, 0))
  for i, slot in ipairs(slots) do ui:layer("<layer>card" .. i, slot) end
end)

local function lookTile(ui)
  ui:button("<btn>bg", LOOK, {art = look.tile(LOOK), disabled = look.tile(LOOK)})
  ui:layer("<_layer>card", card.within(PICTURE))
  ui:add("<_scene>disable", {draw.box(card.within(PICTURE), {fill = color.alpha("navy", 0.4), radius = 11}),
    look.icon("lock", PICTURE:place("tr", 32, 32, 6, 6))})
  ui:text("<_text>info", CAPTION, style.body {size = 15})
  ui:text("<_text>info2", CAPTION, style.body {size = 15, color = "red"})
end
spr:layout("skincard", {bound = LOOK}, lookTile)

-- The pages of a skin book: a look under a heading, and the place of one that is missing.
local PAGE = rect(0, 0, LOOK.w, LOOK.h + 28)
local NUMBER = PAGE:place("t", nil, 28)
spr:layout("skinbook_cardskin", {bound = PAGE}, function(ui)
  ui:add(look.well(PAGE))
  ui:text("<text>skinnum", NUMBER, style.body {size = 15})
  lookTile(ui)
end)
spr:layout("skinbook_noskin", {bound = PAGE}, function(ui)
  ui:add({look.well(PAGE), look.tile(LOOK, "locked")})
  ui:text("<text>skinnum", NUMBER, style.body {size = 15})
  ui:text("<text>info", LOOK, style.heading {size = 48, color = "muted"})
end)

spr:layout("skincard_bg", {bound = LOOK}, function(ui)
  ui:add({look.tile(LOOK, "locked"), draw.emoji("🧵", 48):at(PICTURE):faded(0.45)})
  ui:text("<text>info", CAPTION, "skinToCome", style.note)
end)

local ACTION = rect(0, 0, 250, 56)
for _, action in ipairs({
  {"btn_equip", "skinWear"}, {"btn_limited", "skinNotForSale"}, {"btn_have", "s3425"}, {"btn_nocard", "skinNoCard"},
}) do
  spr:button(action[1], ACTION, {color = "green", label = action[2]})
end
-- The code swaps this button's scenes, so its caption and currency are part of them.
local function buyFace(state)
  local caption, icon = ACTION:inset(0, 0, 0, look.buttonLip):place("c", 112):columns({42, 28, "*"}, 8)
  return {look.button(ACTION, "green", state), draw.label("skinBuy", caption, style.caption {size = 22}),
    look.icon("diamond", icon)}
end
spr:button("btn_buy", ACTION, {art = buyFace(), pressed = buyFace("pressed"), disabled = buyFace("disabled")})

spr:popup("skinbook_pop", {w = 540, h = 310, title = "skinTitle", close = "<btn>close", color = "purple"}, function(ui, body)
  local picture, facts = body:columns({200, "*"}, 18)
  local name, story, perk, action = facts:rows({44, "*", 38, ACTION.h}, 8)
  action = action:place("c", ACTION.w)
  ui:layer("<layer>cardskin", picture:place("c", 200, 210))
  ui:add("<scene>class", look.badge(picture:place("tl", 88, 28, 6, 14), "red", "s3428"))
  ui:add(look.pill(name, color.darken("purple", 0.35)))
  -- The name plate is drawn in a card's space.
  ui:layer("<layer>cardname", rect(name.cx - card.plate.cx, name.cy - card.plate.cy - 3, card.face.w, card.plate.top))
  ui:text("<text>stat1", story, style.body)
  ui:add(look.well(perk, "cream"))
  ui:text("<text>stat2", perk, style.body {size = 18, color = "#c7831a"})
  ui:button("<btn>buy", action, {scene = "btn_buy"})
  ui:text("<text>cardprice", action:place("r", 97, 40, 2, 2),
    style.caption {size = 22, align = "l", color = "#fff3a8"})
end)
