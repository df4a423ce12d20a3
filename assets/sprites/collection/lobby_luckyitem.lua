-- The machine that sells lucky capsules, and their opening.
require "kit"
local lucky = require "kit.collection.lucky"
local menuScreen = require "kit.shell.menu_screen"

local spr = file "lobby_luckyitem"

local WHOLE = {bound = screen}
local BALLS = {"#ff5a3c", "#3d8bff", "#22b957", "#ffd23f", "#b45cff", "#ff8fc8", "#19c3d6"}

local function machine()
  local art = {
    draw.ellipse(around(0, -168, 230, 30), color.alpha("black", 0.25)),
    draw.polygon({-72, -30, 72, -30, 96, -160, -96, -160}, {fill = draw.vertical("#ff7a5c", "#d6334a"), stroke = "ink", width = 4}),
    draw.box(around(0, -160, 210, 22), {fill = "gold", stroke = "ink", width = 4, radius = 11}),
    draw.box(around(0, -130, 60, 36), {fill = "navy", radius = 14}),
    draw.circle(112, {fill = draw.radial("#ffffff", "#bfe6ff"), stroke = "ink", width = 4}):at(0, 62),
  }
  local places = {{-34, -12}, {22, -16}, {-68, 28}, {-10, 32}, {52, 22}, {-44, 76}, {14, 82}, {70, 70}}
  for i, place in ipairs(places) do
    table.insert(art, lucky.capsule(BALLS[i % #BALLS + 1]):scaled(0.54):rotated(i * 67)
      :animated(motion.bob(3, 900 + 300 * (i % 3))):at(place[1], place[2]))
  end
  table.insert(art, {
    draw.ellipse(around(0, 0, 62, 20), color.alpha("white", 0.8)):rotated(38):at(-54, 134),
    draw.box(around(0, -40, 164, 22), {fill = "gold", stroke = "ink", width = 4, radius = 11}),
    draw.box(around(0, 174, 84, 22), {fill = "#ff5a3c", stroke = "ink", width = 4, radius = 11}),
    draw.circle(24, {fill = "paper", stroke = "ink", width = 4}):at(0, -82),
    draw.star(17, {fill = "gold", stroke = "ink", width = 2}):animated(motion.sway(30, 1800)):at(0, -82),
  })
  return draw.group(art)
end

local MACHINE = {400, 194}
spr:animation("Gacha_pop_start", {bound = screen, time = 700}, function(fx)
  fx:clip(belowBar, "belowBar")
  fx:add(machine():flat(), {at = MACHINE, motion = motion.drop(300, 700)})
end)
spr:animation("Gacha_pop", WHOLE, function(fx)
  fx:clip(menuScreen.content, "content")
  fx:add({look.rays(260, color.alpha("gold", 0.6)):animated(motion.spin(14400)):at(400, 252), machine():at(unpack(MACHINE))})
end)

local OFFERS = {
  {button = "<btn>gacha_Nomal", kind = "Normal", color = "green", currency = "gold", sample = "0,000",
    card = rect(36, 70, 210, 290)},
  {button = "<btn>gacha_Premium", kind = "Premium", color = "purple", currency = "diamond", sample = "00",
    card = rect(554, 70, 210, 290)},
}
spr:layout("Gacha_pop_UI", WHOLE, function(ui)
  -- The top bar stays in view for its gold and diamonds, but dimmed, as it takes no touches.
  ui:add(draw.box(screen, color.alpha("navy", 0.35)))
  ui:clip(belowBar, "belowBar")
  ui:add(menuScreen.title("luckyBox", menuScreen.frame(ui, "night", "<btn>close")))
  ui:layer("<layer>bgAni", screen)
  local cards = {}
  for i, offer in ipairs(OFFERS) do
    local capsule = lucky.capsule(lucky.tints[offer.kind]):animated(motion.sway(8, 2000))
    cards[i] = {look.panel(offer.card), capsule:at(offer.card.cx, offer.card.cy + 30)}
  end
  ui:add("<scene>bg", cards)
  for _, offer in ipairs(OFFERS) do
    ui:text("<_text>", offer.card:place("t", nil, 40, 0, 12), "lucky" .. offer.kind .. "Box", style.heading {size = 22})
    ui:text("<_text>", offer.card:place("b", nil, 26, 0, 82), "lucky" .. offer.kind .. "Odds", style.note {size = 16})
  end
  for i, offer in ipairs(OFFERS) do
    local button = offer.card:place("b", 176, 58, 0, 16)
    ui:priceButton(offer.button, button,
      {color = offer.color, icon = offer.currency, price = "<_text>price" .. i, sample = offer.sample})
  end
end)

local CAPSULE = around(400, 226, 190, 190)
for _, kind in ipairs({"Normal", "Premium", "LevelFull"}) do
  local tint = lucky.tints[kind]
  local capsule = lucky.capsule(tint):scaled(1.7)
  local top, bottom = lucky.halves(tint)

  spr:layout("LuckyItemOpen_UI_" .. kind, WHOLE, function(ui)
    ui:add(look.veil())
    ui:layer("<layer>bgAni", screen)
    ui:add("<scene>title", {
      look.rays(200, tint):animated(motion.spin(9000)):at(CAPSULE),
      draw.label(kind == "LevelFull" and "luckyTapReward" or "luckyTapCapsule", style.banner):at(400, 388),
    })
    ui:button("<btn>capsule", CAPSULE, {art = capsule:at(CAPSULE)})
  end)
  if kind ~= "LevelFull" then
    spr:animation("Effect_Luckyitem_" .. kind, WHOLE, function(fx)
      fx:add(capsule, {at = CAPSULE, motion = motion.drop(340, 800)})
    end)
  end
  -- The result opens after 2 s, and the effect has to outlast that.
  spr:animation("LuckyItemOpen_Effect_" .. kind, {bound = screen, time = 2100}, function(fx)
    local function burstAway(dy)
      return motion.shake(7, 450) .. motion.shake(12, 450) .. (motion.move(0, dy, 450, "out") + motion.fadeOut(450))
    end
    fx:add(effect.shine(230, "gold"), {at = CAPSULE, delay = 900, motion = motion.pop() .. motion.wait(600) .. motion.fadeOut(250)})
    fx:add(top:scaled(1.7), {at = CAPSULE, motion = burstAway(150)})
    fx:add(bottom:scaled(1.7), {at = CAPSULE, motion = burstAway(-150)})
    fx:add(effect.burst {count = 16, radius = 230, time = 900}, {at = CAPSULE, delay = 900})
    fx:add(draw.emoji("🍀", 80), {at = CAPSULE, delay = 950, motion = motion.pop() .. motion.wait(550) .. motion.vanish(200)})
  end)
end
