-- The dice personality test.
require "kit"
local advice = require "world.advice"
local spr = file "Psychological_test"

for _, question in ipairs(advice.questions) do spr:scene(question.picture, draw.emoji(question.emoji, 92)) end

local function crystalBall(ui, place)
  ui:add(effect.shine(80, "purple"), {at = place})
  ui:add(draw.emoji("🔮", 92):at(place):animated(motion.bob(4, 1600)))
end

spr:popup("Test_start", {w = 560, h = 330, title = "diceTestTitle", close = "<btn>close", color = "purple"}, function(ui, body)
  local about, action = body:rows({"*", 54}, 12)
  local picture, text = about:columns({180, "*"}, 12)
  crystalBall(ui, picture)
  ui:text("<text>intro", text, "diceTestIntro", style.body {size = 19, align = "l"})
  ui:button("<btn>start", action:place("c", 240), {color = "green", text = "diceTestStart"})
end)

spr:popup("Test_question", {w = 560, h = 330, title = true, titleName = "<text>Q", color = "purple"}, function(ui, body, frame)
  local about, actions = body:rows({"*", 58}, 14)
  local picture, text = about:columns({170, "*"}, 16)
  local no, yes = actions:columns(2, 14)
  local count = frame:place("tr", 64, 28, 16, 14)
  ui:add({look.well(picture), look.pill(count)})
  ui:text("<text>num", count, style.light {size = 17})
  ui:add("<scene>Qimg", advice.questions[1].picture, {at = picture})
  ui:text("<text>question", text, style.heading {size = 24})
  ui:button("<btn>no", no, {color = "blue", text = "boxNo"})
  ui:button("<btn>yes", yes, {color = "green", text = "boxYes"})
end)

spr:popup("Test_Loading", {w = 360, h = 250, color = "purple"}, function(ui, body)
  local picture, text = body:rows({"*", 36})
  ui:add(effect.shine(80, "purple"), {at = picture})
  ui:add(draw.die(84):animated(motion.spin(1200)), {at = picture})
  ui:text("<text>wait", text, "diceTestLoading", style.heading)
end)

local function offer(ui, slot, cell)
  local name, picture, about, price = cell:inset(8):rows({26, "*", 40, 26}, 2)
  local discount, tag = cell:place("tl", 52, 24, 6, 38), price:place("c", 70)
  ui:button("<btn>check_" .. slot, cell, {art = look.tile(cell), pressed = look.tile(cell, "selected"), disabled = look.tile(cell)})
  local chosen = {look.tile(cell, "selected"), look.tick(cell:place("tr", 28, 28, 8, 36))}
  ui:button("<btn>checked_" .. slot, cell, {art = chosen, pressed = chosen})
  ui:text("<text>name" .. slot, name, style.heading {size = 18})
  ui:layer("<layer>dice_" .. slot, picture:inset(4))
  ui:text("<text>stat" .. slot .. "_info", about, style.note {color = "ink"})
  ui:amount("<text>cost" .. slot, tag, "diamond", style.value {align = "l"})
  ui:add("<scene>sale" .. slot, look.badge(discount, "red"))
  ui:text("<_text>sale" .. slot, discount, style.on("red", 14))
  ui:add("<scene>holdbg" .. slot, {
    draw.box(cell, {fill = color.alpha("white", 0.6), radius = 14}),
    look.badge(around(picture.cx, picture.cy, 100, 32), "green", "s3424"),
  }, {hidden = true})
end

spr:popup("Test_result", {w = 660, h = 420, title = true, close = "<btn>close", color = "purple"}, function(ui, body)
  local verdict, shelf, action = body:rows({30, "*", 54}, 10)
  ui:text("<text>result", verdict, style.heading {size = 19})
  for slot, cell in ipairs {shelf:columns(3, 12)} do offer(ui, slot, cell) end

  local go = action:place("c", 260)
  local was, old = rect(go.right + 14, go.y + 2, 130, go.h):columns({62, "*"}, 5)
  ui:priceButton("<btn>go", go, {text = "diceTestBuy", icon = "diamond", price = "<_text>salecost2", sample = "00"})
  ui:text("<_text>", was, "diceTestWas", style.key {align = "r"})
  ui:text("<_text>salecost1", old, style.key)
end)
