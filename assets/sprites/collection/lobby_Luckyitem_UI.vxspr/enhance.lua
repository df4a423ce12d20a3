-- Enhancing a lucky item: the workbench, its hints, the effect and the results.
require "kit"

local spr = file "lobby_Luckyitem_UI"

local FRAME = around(400, 222, 740, 412)
local BENCH, BAR, LIST = FRAME:inset(20, 66, 20, 14):rows({"*", 56, 92}, 8)
local BY_GRADE, BY_LEVEL, RATE, RUN = BAR:columns({112, 112, "*", 250}, 8)
local TARGET_TIP, TARGET, ARROW, MATERIAL, MATERIAL_TIP = BENCH:inset(12):columns({"*", 100, 90, 100, "*"}, 10)

spr:scene("arrowdown", look.icon("down", 18, "gold", "ink"))
spr:scene("arrowup", look.icon("up", 18, "gold", "ink"))

spr:layout("enhance_pop", {bound = FRAME}, function(ui)
  ui:add({look.frame(FRAME, "purple", 54), look.well(LIST)})
  ui:text(FRAME:place("t", nil, 54), "luckyEnhance@title", style.on("purple", 25))
  ui:closeButton("<btn>close", FRAME)
  ui:add("<scene>inven_bg", draw.box(BENCH, {fill = draw.vertical("#3a2f86", "#6a4bc9"), radius = 18}))
  ui:layer("<layer>Epuipitem1", TARGET:place("c", 100, 100))
  ui:layer("<layer>Epuipitem2", MATERIAL:place("c", 100, 100))
  ui:text(TARGET:place("b", nil, 20, 0, -4), "luckyTarget", style.light {size = 14})
  ui:text(MATERIAL:place("b", nil, 20, 0, -4), "luckyMaterial", style.light {size = 14})
  ui:add("<scene>arrow_ef", look.icon("left", 48, "gold", "ink"):animated(motion.drift(8, 900)), {at = ARROW})

  for i, sort in ipairs({{"class", "luckyByGrade", BY_GRADE}, {"level", "luckyByLevel", BY_LEVEL}}) do
    local place = sort[3]:inset(0, 6)
    ui:button("<btn>" .. sort[1], place, {color = "blue"})
    ui:text("<_text>" .. sort[1], place:inset(24, 0, 24, 4), sort[2], style.on("blue", 17))
    ui:add("<_scene>select_ef" .. i, draw.box(place, {fill = "clear", stroke = "gold", width = 3, radius = 15})
      :animated(motion.blink(0.5, 1400)))
    ui:add("<_scene>" .. sort[1] .. "_arrow", "arrowdown", {at = place:place("r", 18, 18, 8, 2)})
  end
  ui:text("<text>percent", RATE, style.heading)
  ui:priceButton("<btn>enhance", RUN, {text = "luckyEnhance@priced", textName = "<_text>enhance", icon = "gold",
    iconName = "<_scene>coin", price = "<_text>price"})
  ui:text("<_text>unpriced", RUN:inset(0, 0, 0, look.buttonLip), "luckyEnhance@priced", style.caption {size = 22})
  ui:layer("<layer>itemslot", LIST:inset(10, 10, 10, 10))
end)

-- Points at the list, and covers the success rate until there is one.
spr:layout("enhance_alert", {bound = screen}, function(ui)
  local pill = RATE:inset(-2, 6)
  ui:add("<scene>pill", look.bubble(pill, "b", "tip"))
  ui:text("<_text>select", pill:inset(8, 4), style.body {size = 15})
end)
spr:layout("enhance_tip1", {bound = screen}, function(ui)
  local level, text = TARGET_TIP:inset(0, 16):rows({50, "*"})
  ui:text("<text>lv", level, style.light {size = 18, color = "gold"})
  ui:text("<text>info", text, "s3053", style.light {size = 15})
  ui:text("<text>noitem_info", TARGET_TIP, "luckyAtTop", style.light {size = 17})
end)
spr:layout("enhance_tip2", {bound = screen}, function(ui)
  ui:text("<text>info", MATERIAL_TIP, "s3055", style.light {size = 15})
end)

local REVEAL = 2700
local PRIZE = around(400, 240, 130, 130)
local function forging(name, reveal)
  spr:layout(name, {bound = screen}, function(ui)
    local gather = motion.keys {{0, scale = 0.3}, {REVEAL - 200, scale = 1.3, ease = "in"}, {REVEAL, scale = 0}}
    ui:add(look.veil(), {motion = motion.fadeIn(200)})
    ui:add(draw.glow(150, "#c9a6ff"), {at = PRIZE, motion = gather})
    ui:add(draw.emoji("🔮", 80), {at = PRIZE, motion = motion.pop(300) .. motion.shake(5, 550):times(4) .. motion.vanish(200)})
    for i = 1, 12 do
      local dx, dy = 240 * math.cos(i * 2.4), 180 * math.sin(i * 2.4)
      ui:add(draw.star(14, "gold"), {at = PRIZE, delay = i * 160, motion = motion.slide(dx, dy, 500) .. motion.vanish(100)})
    end
    reveal(ui)
    ui:layer("<layer>Luckitem", PRIZE)
  end)
end
forging("eft_success", function(ui)
  ui:add(effect.shine(220, "gold"), {at = PRIZE, delay = REVEAL, motion = motion.pop()})
  ui:add(effect.confetti(screen, {time = 2000}), {delay = REVEAL})
  ui:add(draw.label("luckySuccess", style.banner), {at = {400, 360}, delay = REVEAL, motion = motion.pop()})
end)
forging("eft_fail", function(ui)
  ui:add(effect.burst {piece = look.cloud(70), count = 8, radius = 150, time = 1200}, {at = PRIZE, delay = REVEAL})
  ui:add(draw.label("luckyFailure", style.banner {color = "mist"}), {at = {400, 360}, delay = REVEAL, motion = motion.drop(40)})
end)

spr:popup("enhancepop_success ", {w = 500, h = 310, title = "luckyEnhanced", color = "green"}, function(ui, body)
  local upper, bar = body:rows({"*", 54}, 12)
  local picture, facts = upper:columns({140, "*"}, 14)
  local name, before, arrow, after = facts:rows({40, "*", 24, "*"}, 2)
  ui:add({look.rays(76, "gold"):animated(motion.spin(9000)):at(picture), look.icon("down", 22, "green"):at(arrow)})
  ui:layer("<layer>Luckitem", picture:place("c", 100, 100))
  ui:text("<text>itemname", name, style.heading {size = 24})
  ui:text("<text>stat1", before, style.note {size = 17})
  ui:text("<text>stat2", after, style.heading {color = "green"})
  ui:button("<btn>ok", bar:place("c", 200), {color = "green", text = "s3103", textName = "<_text>ok"})
end)

spr:popup("enhancepop_fail", {w = 480, h = 300, title = "luckyNotEnhanced"}, function(ui, body)
  local picture, text, bar = body:rows({"*", 60, 54}, 8)
  ui:add(draw.emoji("💨", 68):at(picture))
  ui:text("<text>info", text, style.body {size = 17})
  ui:button("<btn>ok", bar:place("c", 200), {color = "green", text = "s3103", textName = "<_text>ok"})
end)
