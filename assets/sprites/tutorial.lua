-- The overlay of the tutorial and the guides: the coach's speech, the pointing hand, the spotlight and the way out.
require "kit"
local coach = require("world.catalogue").characterByKey.Owl
local figure = require "kit.figure"
local overlay = file "SinglePlay"

-- In the middle of the board, where it covers no piece and no panel.
local SPEECH = rect(165, 178, 470, 134)
-- Its bounds are as wide as the popup may grow, so a text wraps and the box keeps still while it is typed.
overlay:layout("guide_left", {bound = around(SPEECH.cx, SPEECH.cy, 640, SPEECH.h)}, function(ui)
  local face, words = SPEECH:inset(16, 10, 16, 22):columns({96, "*"}, 14)
  local plate = around(face.cx, face.y + 4, 100, 22)
  ui:add("<scene>resize", look.panel(SPEECH, {border = "gold", radius = 24, shadow = true}))
  ui:add("<scene>coach", {
    draw.circle(46, {fill = draw.vertical("#bfe6ff", "blue"), stroke = "white", width = 4}):at(face.cx, face.cy + 6),
    figure.head(coach, 70):at(face.cx, face.cy + 10):animated(motion.bob(3, 1600)),
    draw.box(plate, {fill = "ink", radius = 11}),
    draw.label("Coach Quill", plate:inset(6, 2), style.body {size = 14, color = "white"}),
  })
  ui:text("<text>body", words, style.body {size = 17, align = "l"})
  ui:button("<btn>ok", around(SPEECH.right - 84, SPEECH.y - 3, 120, 46), {color = "green", text = "coach_next"})
end)

local SKIP = screen:place("tr", 96, 42, 10, 10)
overlay:layout("btn_stop", {bound = SKIP}, function(ui)
  ui:button("<btn>stop", SKIP, {color = "orange", text = "coach_skip"})
end)

-- Its origin is the spot to touch.
file("TutorialHand"):animation("hand", {time = 900}, function(fx)
  fx:add(effect.ripple(34, "gold", 900))
  local press = motion.keys {{0, x = 10, y = -12}, {300, ease = "in"}, {900, x = 10, y = -12, ease = "smooth"}}
  fx:add(draw.group({draw.emoji("👆", 54):rotated(35):at(20, -20)}):animated(press))
end)

-- The code veils everything around an iris, so each is a piece of the same veil with a hole in it.
local iris = file "GameTutoIris"
-- Its soft edge bleeds past its bounds, where the code cuts it off.
local VEIL, VEIL_OPACITY, RIM, BLEED = "#10163a", 0.6, 8, 2
iris:scene("Fillbox", draw.box(around(0, 0, 64, 64), color.alpha(VEIL, VEIL_OPACITY)), {bound = around(0, 0, 32, 32)})

local function spotlight(name, w, h, radius)
  local piece = around(0, 0, w + 2 * RIM, h + 2 * RIM)
  local picture = piece:inset(-BLEED)
  local hole = ('x="%d" y="%d" width="%d" height="%d" rx="%d"'):format(RIM + BLEED, RIM + BLEED, w, h, radius)
  local markup = ([[<mask id="hole"><rect width="999" height="999" fill="white"/><rect %s/></mask>
    <rect width="%d" height="%d" fill="%s" opacity="%g" mask="url(#hole)"/>
    <rect %s fill="none" stroke="#ffd23f" stroke-width="4"/>]]):format(hole, picture.w, picture.h, VEIL, VEIL_OPACITY, hole)
  iris:layout(name, {bound = piece}, function(ui) ui:add("<scene>iris", draw.svg(picture, markup), {bound = piece}) end)
end

spotlight("round", 150, 150, 75)
spotlight("short", 166, 76, 26)
spotlight("button", 196, 76, 26)
spotlight("long", 266, 68, 26)
spotlight("card", 112, 140, 18)
spotlight("wide", 326, 68, 26)
spotlight("tab", 150, 54, 22)
spotlight("item", 104, 104, 22)
