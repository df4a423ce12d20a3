-- The dice event's page, and the recommendations after a losing streak.
require "kit"
local catalogue = require "world.catalogue"
local spr = file "lobby_notice"

-- In the order in which the code fills the shelf.
local SHOWN_DICE = {"Yellow", "Star", "Rainbow", "Heart"}

local diceNames = {}
for _, dice in ipairs(catalogue.dice) do diceNames[dice.key] = dice.nameId end

spr:popup("eventpop_2", {w = 600, h = 370, title = "eventDiceTitle", close = "<btn>close", color = "purple"}, function(ui, body)
  local text, shelf, offer, action = body:rows({28, "*", 30, 54}, 8)
  ui:text("<text>about", text, "eventDiceText", style.body {size = 18})
  for place, cell in ipairs {shelf:columns(4, 12)} do
    local picture, name = cell:inset(6):rows({"*", 24})
    ui:add({look.well(cell), draw.glow(56, color.alpha("gold", 0.6)):at(picture)})
    ui:add(draw.label(diceNames[SHOWN_DICE[place]], name, style.body))
    ui:layer("<layer>goods" .. (place > 1 and place or ""), picture:place("c", 90, 90))
  end
  ui:text("<text>infor_4", offer, style.heading {color = "red"})
  ui:button("<btn>ok", action:place("c", 260), {color = "green", text = "eventDiceGo"})
end)

local function recommendation(name, withTest)
  spr:popup(name, {w = 580, h = 340, title = true, close = "<btn>close", color = "purple"}, function(ui, body)
    local about, actions = body:rows({"*", 54}, 14)
    local picture, words = about:columns({180, "*"}, 16)
    local subtitle, info = words:inset(0, 14):rows({44, "*"})
    ui:add(look.well(picture))
    ui:add(effect.shine(84), {at = picture})
    ui:layer("<layer>goods", picture:place("c", 130, 130))
    ui:text("<text>subtitle", subtitle, style.heading {size = 24, align = "l"})
    ui:text("<text>info", info, style.body {size = 18, align = "l", valign = "t"})
    local places = {actions:columns(withTest and 3 or 2, 12)}
    ui:button("<btn>SinglePlay", places[1], {color = "purple", icon = "🤖", text = "eventPractise"})
    if withTest then ui:button("<btn>gotest", places[2], {color = "orange", icon = "🔮", text = "eventTakeTest"}) end
    ui:button("<btn>ok", places[#places], {color = "green", text = "eventShowMe"})
  end)
end
recommendation("ecentpop_3", false)
recommendation("ecentpop_3_2", true)
recommendation("ecentpop_3_3", false)
