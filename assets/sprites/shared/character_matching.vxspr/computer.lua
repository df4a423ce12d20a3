-- The game against the computer: beside the boards, the opponent and the start button.
require "kit"
local carousel = require "kit.room.map_carousel"
local piece = require "kit.collection.piece"
local opponents = require "world.computer_players"

local spr = file "character_matching"
local panel, fee, buttons = carousel.beside:rows({"*", 40, 62}, 10)
local stage, name, level, reward = panel:inset(10, 10):rows({"*", 30, 30, 26}, 3)
-- Where the code starts the clover's flight.
local CLOVER = around(610, 108, 32, 32)

for _, layout in ipairs {"start_single", "start_single_off"} do
  spr:layout(layout, {bound = screen}, function(ui)
    carousel.controls(ui, layout == "start_single")
    ui:add("<scene>opponent", {
      look.panel(panel, {radius = 24}), draw.box(stage, {fill = draw.vertical("#e6d9ff", "#c3a8ff"), radius = 16}),
      look.rays(stage.h / 2, "white"):at(stage), look.pill(level:place("c", 130), "purple"),
    })
    ui:text("<_text>level", level, style.on("purple", 18))
    ui:text("<_text>gold tip", reward, style.body {color = color.darken("orange", 0.25)})
    ui:button("<btn>Lv_L", stage:place("l", 46, 50, 10), {color = "purple", icon = "left"})
    ui:button("<btn>Lv_R", stage:place("r", 46, 50, 10), {color = "purple", icon = "right"})

    local pill = rect(fee.x, CLOVER.cy - 19, fee.w, 38)
    ui:add(look.pill(pill, color.alpha("navy", 0.6)))
    ui:text(rect(pill.x, pill.y, CLOVER.x - pill.x - 6, pill.h), "singleEntry", style.body {color = "white", align = "r"})
    ui:add("<scene>Clover", look.icon("clover", CLOVER))
    ui:add(draw.label("matchOneClover", rect(CLOVER.right + 6, pill.y, 120, pill.h), style.light {size = 18, align = "l"}))

    local cancel, start = buttons:columns({96, "*"}, 10)
    ui:button("<btn>cancelSingle", cancel, {color = "blue", text = "singleCancel"})
    ui:button("<btn>startSingle", start, {color = "green", icon = "🎲", text = "singleStart", style = {size = 28}})
  end)
end

-- The controls of each difficulty's opponent.
local PICTURES = {"<scene>Cha_1", "<scene>Cha_3", "<scene>Cha_2"}
local NAMES = {"<scene>Cha_Text", "<scene>Cha_Text2", "<scene>Cha_Text3"}

spr:animation("single_Cha", function(fx)
  for difficulty, control in ipairs(PICTURES) do
    local opponent = opponents[difficulty].character
    fx:add(control, draw.group({piece(opponent.key, opponent.colour)}):scaled(1.45):pivot():at(stage):animated(motion.pop()))
  end
end)

spr:animation("single_Text", function(fx)
  for difficulty, control in ipairs(NAMES) do
    fx:add(control, draw.label({words = opponents[difficulty].name}, name, style.heading {size = 24}):animated(motion.fadeIn()))
  end
end)
