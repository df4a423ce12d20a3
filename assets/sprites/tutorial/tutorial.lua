-- The overlay of the tutorial and the guides: the coach's speech, what he points with, and the way out.
require "kit"
require "scripts.Spots"
local coach = require("world.catalogue").characterByKey.Owl
local figure = require "kit.collection.figure"
local endBanner = require "kit.game.end_banner"
local geometry = require "world.board_geometry"
local turnTab = require "kit.board.turn_tab"

local overlay = file "SinglePlay"

-- Beside the coach's panel on the board, and over the top bar in the menus. Nothing that he speaks of may lie there.
local SPEECH = rect(296, 394, 498, 80)
-- Its bounds are as wide as the popup may grow, so a text wraps and the box keeps still while it is typed.
overlay:layout("guide_left", {bound = around(SPEECH.cx, SPEECH.cy, 640, SPEECH.h)}, function(ui)
  local face, words, button = SPEECH:inset(10, 6, 12, 6):columns({62, "*", 72}, 8)
  ui:add("<scene>resize", look.panel(SPEECH, {border = "gold", radius = 22, shadow = true}))
  ui:add("<scene>coach", {
    draw.circle(30, draw.vertical(coach.accent, coach.colour)):at(face),
    figure.head(coach, 50):at(face):animated(motion.bob(2, 1600)),
  })
  ui:text("<text>body", words, style.body {size = 16, align = "l"})
  ui:button("<btn>ok", button:place("c", nil, 52), {color = "green", text = "coach_next"})
end)

local SKIP = screen:place("bl", 96, 42, 10, 10)
overlay:layout("btn_stop", {bound = SKIP}, function(ui)
  ui:button("<btn>stop", SKIP, {color = "orange", text = "coach_skip"})
end)

-- Its origin is the spot to touch. It comes in from the side, so that it fits beside a button at the screen's foot.
file("TutorialHand"):animation("hand", {time = 900}, function(fx)
  fx:add(effect.ripple(26, "gold", 900))
  local press = motion.keys {{0, x = 12, y = -4}, {300, ease = "in"}, {900, x = 12, y = -4, ease = "smooth"}}
  fx:add(draw.group({draw.emoji("👆", 48):rotated(70):at(24, -3)}):animated(press))
end)

-- The code veils everything around an iris, so each is a piece of the same veil with a hole in it. The veil is the one
-- that the code puts behind a guide's words.
local iris = file "GameTutoIris"
-- Its soft edge bleeds past its bounds, where the code cuts it off.
local VEIL_OPACITY, RIM, BLEED = 180 / 255, 8, 2
iris:scene("Fillbox", draw.box(around(0, 0, 64, 64), color.alpha("#000000", VEIL_OPACITY)), {bound = around(0, 0, 32, 32)})

local sticker = look.badge(around(0, 0, 98, 32), "red", "tutorialFree")

local function spotlight(spot, ring, radius)
  local piece = ring:centered():inset(-RIM)
  local picture = piece:inset(-BLEED)
  local hole = ('x="%d" y="%d" width="%d" height="%d" rx="%d"'):format(RIM + BLEED, RIM + BLEED, ring.w, ring.h, radius)
  local markup = ([[<mask id="hole"><rect width="999" height="999" fill="white"/><rect %s/></mask>
    <rect width="%d" height="%d" opacity="%g" mask="url(#hole)"/>
    <rect %s fill="none" stroke="#ffd23f" stroke-width="3"/>]]):format(hole, picture.w, picture.h, VEIL_OPACITY, hole)
  iris:layout(spot.name, {bound = piece}, function(ui)
    ui:add("<scene>iris", draw.svg(picture, markup), {bound = piece})
    if spot.price then ui:add("<scene>free", sticker:at(spot.price[1] - ring.cx, spot.price[2] - ring.cy)) end
  end)
end

-- What shows the subject while the coach speaks, in screen co-ordinates.
local marks = file "TutorialMarks"

local function mark(spot, area, art)
  assert(area.right <= SPEECH.x or area.top <= SPEECH.y, "the coach's speech covers " .. spot.name)
  marks:animation(spot.name, art)
end

local function markControl(spot, ring, radius)
  local frame = draw.box(ring, {fill = "#ffffff24", stroke = "gold", width = 4, radius = radius})
  mark(spot, ring, {frame:animated(motion.blink(0.7, 1000)), spot.price and sticker:at(spot.price) or false})
end

local function arrow(tip, degrees)
  local shape = draw.polygon({0, 0, -20, 18, -20, 8, -40, 8, -40, -8, -20, -8, -20, -18},
    {fill = draw.vertical("#ffe680", "orange"), stroke = "navy", width = 2.5})
  return draw.group({draw.group({shape:moved(-6, 0)}):animated(motion.drift(5, 700))}):rotated(degrees):at(tip)
end

-- From the front, since pieces and buildings stand at the back. Start has no room below it.
local function markSquare(spot)
  local square = geometry.square(spot.square)
  local function onScreen(back)
    local point = square.shape.spot(0, back)
    return geometry.toScreen(square.origin[1] + point[1], square.origin[2] + point[2])
  end
  local centre, front = onScreen(0), onScreen(-geometry.depth / 2)
  local degrees = math.deg(math.atan2(centre[2] - front[2], centre[1] - front[1]))
  if spot.square == 0 then front, degrees = {centre[1] - 46, centre[2] - 16}, 0 end
  mark(spot, around(centre[1], centre[2], 40, 40), arrow(front, degrees))
end

-- The tutorial has no time limit, so this is a picture of the timer, where a game has it.
local function markTimer(spot)
  local area = turnTab.area:moved(725, 91)
  local tab = draw.group({turnTab.face("white", "turnMine", "navy"), turnTab.timeBar(8000)})
  mark(spot, area, {tab:at(area), arrow({area.cx, area.top}, -90)})
end

endBanner(marks, "victory", {title = "resultWin", caption = "tutorialVictory", emblem = "🏆", color = "red", festive = true})

marks:animation("gift", draw.group({
  look.rays(150):animated(motion.spin(12000, 360)), look.icon("gold", 110):at(0, 12):animated(motion.bob(5, 1600)),
  look.ribbon(around(0, -74, 300, 56), "red"), draw.label("tutorialGift", around(0, -69, 220, 36), style.on("red", 26)),
}):at(screen.cx, screen.cy - 45)) -- clear of the panel in the middle of the board

local names = {}
for name in pairs(Spots) do names[#names + 1] = name end
table.sort(names)
for _, name in ipairs(names) do
  local spot = Spots[name]
  if spot.square then
    markSquare(spot)
  elseif spot.timer then
    markTimer(spot)
  elseif spot[3] then
    local ring = around(unpack(spot)):inset(-3)
    local radius = spot.round and ring.h / 2 or 18
    if not spot.explained then spotlight(spot, ring, radius) end
    markControl(spot, ring, radius)
  end
end
