-- What each character's and skin's file holds for its card: the portrait, the name plate and a small picture.
require "kit"
local card = require "kit.collection.card"
local figure = require "kit.collection.figure"

local SMALL = rect(0, 0, 64, 64)
local SHOWCASE = rect(0, 0, 200, 210)

-- Behind one that is only good for enchanting, so that it does not look like a card to play with.
local TRAINING_GROUND = draw.group({
  draw.box(card.window, "cream"),
  draw.emoji("✨", 64):at(card.window:place("tl", 64, 64, 4, 40)),
  draw.emoji("✨", 64):at(card.window:place("tr", 64, 64, 4, 40)),
})

-- Head and shoulders, standing on the origin.
local function bust(who)
  local edge = color.darken(who.colour, 0.4)
  local coat = draw.group({
    draw.path("M-52 0C-52 34 -30 46 0 46C30 46 52 34 52 0Z", rect(-55, -2, 110, 52),
      {fill = draw.vertical(color.lighten(who.colour, 0.15), color.darken(who.colour, 0.15)), stroke = "navy", width = 3}),
    draw.polygon({-17, 43, 17, 43, 0, 6}, who.accent),
    draw.polygon({0, 26, -13, 33, -13, 19}, edge), draw.polygon({0, 26, 13, 33, 13, 19}, edge),
    draw.circle(3.5, "gold"):at(0, 26),
  }):flat()
  return draw.group({coat, figure.head(who, who.accessory and 80 or 92):at(0, who.accessory and 71 or 77)
    :animated(motion.bob(2, 2400))})
end

for _, who in ipairs(figure.all()) do
  local spr = file(who.file)
  local portrait = bust(who):at(card.window.cx, card.window.y)
  if who.material then portrait = draw.group({TRAINING_GROUND, portrait}) end
  spr:scene("photo", portrait)

  spr:layout("nameClass", {bound = card.face}, function(ui)
    local words = who.material and "cardTraining" or who.nameId
    ui:add(draw.label(words, card.plate:inset(7, 1, 7, 8), style.light {size = card.lettering, outline = "navy"}))
  end)

  spr:animation("small_card", function(picture)
    picture:clip(SMALL, "small_card")
    picture:add({
      draw.box(SMALL, {fill = draw.vertical(color.lighten(who.colour, 0.3), who.accent), radius = 14}),
      figure.head(who, who.accessory and 42 or 50):at(SMALL:moved(0, who.accessory and -5 or 0)),
    })
  end)

  if who.accessory then
    spr:scene("skin", portrait)
    spr:layout("skin_pop", {bound = SHOWCASE}, function(ui)
      ui:add(draw.box(SHOWCASE, {fill = draw.vertical(who.colour, who.accent), radius = 16}))
      ui:add(effect.shine(98, "white"), {at = SHOWCASE})
      ui:add(bust(who):scaled(1.25):at(SHOWCASE.cx, 1))
    end)
  end
end
