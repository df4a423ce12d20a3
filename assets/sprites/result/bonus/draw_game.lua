-- The draw game: a card names a fate, and a roulette picks whom it befalls.
require "kit"
local popups = require "kit.game.popups"
local wording = require "kit.wording"
local spr = file "GameBokbulbok"

-- In the order of DrawKind and of DrawTarget.
local FATES = {
  {"drawWindfall", "💰", "green"}, {"drawFine", "🧾", "red"}, {"drawStranded", "🏝", "red"}, {"drawToStart", "🏁", "blue"},
  {"drawFreeTrip", "🧳", "green"}, {"drawLostCard", "🃏", "red"}, {"chance9", "💸", "red"}, {"chance11", "🔙", "blue"},
  {"chance17", "👟", "blue"}, {"chance27", "🔌", "red"}, {"chance35", "🦠", "red"}, {"chance29", "🌪", "red"},
  {"drawDoubleToll", "📈", "green"},
}
local TARGETS = {{"drawThisPlayer", "🙋", "blue"}, {"drawRichest", "👑", "orange"}, {"drawPoorest", "🥺", "pink"}, {"drawEveryone", "🎉", "green"}}
local RADIUS, SPIN_MS = 122, 2300

local frame = rect(100, 60, 600, 360)
local header, body = frame:rows({56, "*"})
local picture, words = body:inset(18, 14):columns({272, "*"}, 14)
local wheelPlace = picture:moved(0, -6)
local title, info, action = words:inset(0, 10, 0, 4):rows({56, "*", 84}, 8)
local TITLE_BOX = around(0, 0, title.w, title.h)

for i, fate in ipairs(FATES) do
  spr:scene(("PenaltyTextani_%02d"):format(i), popups.medallion(fate[2], 210, fate[3]):animated(motion.pop(500)),
    {time = 3000})
end
for i, fate in ipairs(FATES) do
  local heading = style.heading {size = 32, color = color.darken(fate[3], 0.15), align = "l", weight = 0.03}
  spr:scene(("PanaltyText_%02d"):format(i), {
    draw.emoji(fate[2], 44):at(TITLE_BOX.x + 28, 0), draw.label(fate[1], TITLE_BOX:inset(60, 4, 4, 4), heading),
  })
end

-- The first target is at the top, and the others follow clockwise.
local function drawWheel()
  local parts = {draw.circle(RADIUS + 10, {fill = "gold", stroke = "#c7831a", width = 3})}
  for i, target in ipairs(TARGETS) do
    local wedge = {0, 0}
    for degrees = 45, 135, 5 do
      wedge[#wedge + 1] = RADIUS * math.cos(math.rad(degrees))
      wedge[#wedge + 1] = RADIUS * math.sin(math.rad(degrees))
    end
    parts[#parts + 1] = draw.group({
      draw.polygon(wedge, {fill = target[3], stroke = "white", width = 2}), draw.emoji(target[2], 44):at(0, 58),
      draw.label(target[1], around(0, 94, 104, 24), style.on(target[3], 19)),
    }):rotated(-90 * (i - 1))
  end
  parts[#parts + 1] = {draw.circle(20, {fill = "white", stroke = "gold", width = 4}), look.icon("star", 24)}
  return draw.group(parts):flat()
end
local wheel = drawWheel()
local pointer = draw.group({draw.polygon({-15, 8, 15, 8, 0, -26}, {fill = "red", stroke = "white", width = 3})})
local WHEEL_BOX, POINTER_BOX = around(0, 0, 2 * RADIUS + 24, 2 * RADIUS + 24), around(0, 0, 60, 60)
local pointerPlace = {wheelPlace.cx, wheelPlace.cy + RADIUS + 10}

-- Every spin ends as it began: straight, after overshooting, or after nearly stopping short.
for i, nearly in ipairs({0, -62, 62}) do
  spr:scene("Roulette_Anitype_" .. i, wheel:animated(motion.keys {
    {0}, {SPIN_MS - 450, rotation = -1440 + nearly, ease = "out"}, {SPIN_MS, rotation = -1440, ease = "smooth"},
  }), {bound = WHEEL_BOX})
end
for i = 1, 3 do
  local flick = motion.keys {{0}, {50, rotation = 14 + 4 * i}, {150, rotation = 0}}
  spr:scene("Point_Anitype_" .. i, pointer:animated(flick:times(11 + i)), {bound = POINTER_BOX})
end

local function step(name, time, titleName, content)
  spr:layout(name, {bound = frame, time = time}, function(ui)
    ui:add({look.frame(frame, "purple", header.h), draw.label("sqLuckyDraw", header, style.on("purple", 32) {weight = 0.03}),
      look.well(info)})
    ui:add(titleName, "PanaltyText_01", {at = title})
    content(ui)
  end)
end

step("Step_01", 3000, "<scene>panaltyText1", function(ui)
  ui:script("<_text>iteminfo", "", info:inset(10), 500)
  ui:add("panaltyTextani", "PenaltyTextani_01", {at = picture})
  ui:text(action, "drawWho", style.heading {size = 22, color = "purple"})
end)

step("Step_02", nil, "<scene>panaltyText", function(ui)
  ui:text("<text>iteminfo", info:inset(10))
  ui:add({wheel:at(wheelPlace), pointer:at(unpack(pointerPlace))})
  ui:button("<btn>start", action:place("t", nil, 64), {color = "green", text = "drawSpin", style = {size = 28}})
  ui:layer("<layer>dTimer", action:place("b", 220, 10))
end)

-- Turning the whole control is what makes a spin end on this target.
for i, target in ipairs(TARGETS) do
  step("Step_03_Usertype" .. i, 4600, "<scene>panaltyText", function(ui)
    ui:text("<text>iteminfo", info:inset(10))
    local turn = 90 * (i - 1)
    ui:add("<scene>Anitype_Roulette", "Roulette_Anitype_1",
      {at = wheelPlace, motion = motion.keys {{0, rotation = 0}, {400, rotation = turn - 360}}})
    ui:add("<scene>Anitype_Point", "Point_Anitype_1", {at = pointerPlace})
    ui:add({effect.burst {radius = 120}, draw.label({"exclaimed", wording.of(target[1])}, action:centered(), style.banner {size = 46}):animated(motion.pop())},
      {at = action, delay = SPIN_MS})
  end)
end

spr:layout("user_ID", function(ui)
  local banner = around(400, 446, 250, 38)
  ui:add(look.pill(banner))
  ui:text("<text>ID", banner:inset(12, 0), style.light {size = 17})
end)
