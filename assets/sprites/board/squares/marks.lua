-- What marks a square: selections, recommendations, festivals, monopolies, afflictions and the icons of played cards.
require "kit"
local geometry = require "world.board_geometry"
local ground = require "kit.board.ground"

local outlines = {even = geometry.shape(0, false), odd = geometry.shape(1, false), corner = geometry.shape(0, true)}
local OUTLINE_ORDER = {"even", "odd", "corner"}
local marks = file "GameSquareMark"

-- The code shows sheet n - 1 for n turns left.
for level = 1, 9 do
  marks:sheet(draw.label(level, {size = 23, color = "white", weight = 0.04}), level - 1)
end

local function frame(shape, tint, fill) return ground.face(shape, {fill = fill, stroke = tint, width = 3.5}) end

local function glints(shape, tint)
  local parts = {}
  for i, corner in ipairs(shape.face) do
    parts[i] = draw.star(8, tint, 4, 0.3):at(corner[1] - shape.centre[1], corner[2] - shape.centre[2])
      :animated(motion.pulse(i % 2 == 0 and 0.3 or 1.5, 1200))
  end
  return parts
end

local function flash(shape, tint)
  return frame(shape, tint, "#ffffffc0"):animated(motion.fadeIn(120) .. motion.keys {{0}, {480, scale = 1.35, opacity = 0}})
end

for _, outline in ipairs(OUTLINE_ORDER) do
  local shape = outlines[outline]
  local golden = {frame(shape, "#ffc400"):animated(motion.blink(0.6, 1200)), glints(shape, "#fff6c0")}
  marks:animation("Select_" .. outline .. "_keep", frame(shape, "white", "#ffffff30"))
  marks:animation("FestivalInit_" .. outline .. "_start",
    {flash(shape, "pink"), effect.confetti(around(0, 45, 110, 110), {count = 22, time = 1100})})
  marks:animation("FestivalInit_" .. outline .. "_keep", glints(shape, "white"))
  marks:animation("Monopoly_" .. outline .. "_start", {flash(shape, "gold"), effect.burst {radius = 80}})
  marks:animation("Monopoly_" .. outline .. "_keep", golden)
  marks:animation("Monopoly_" .. outline .. "_release", golden)
  marks:animation("Monopoly_" .. outline .. "_end",
    draw.emoji("👑", 44):at(0, -44):animated(motion.drop(50) + ground.fadeAfter(1100)))
end

local function medal(emoji, tint, size)
  return draw.group({draw.circle(size / 2, {fill = draw.vertical("white", color.lighten(tint, 0.5)), stroke = tint,
    width = size / 13, shadow = 2}), draw.emoji(emoji, size * 0.68)}):flat()
end

local events = {
  {"Festival", medal("🎉", "grey", 28)},
  {"Olympic", medal("🏆", "grey", 28)},
  {"BigFestival", draw.group({medal("🎉", "grey", 28):at(-9, 0), medal("🏆", "grey", 28):at(9, 0)})},
}
for _, event in ipairs(events) do
  marks:animation(event[1] .. "_start", {event[2]:animated(motion.pop(400)), effect.burst {radius = 44, time = 500}})
  marks:animation(event[1] .. "_keep", event[2]:animated(motion.sway(8, 1600)))
end

for _, buff in ipairs({{"Sickness", "🦠"}, {"BlackOut", "⚡"}, {"YellowDust", "🌪"}, {"BlackHole", "🌀"}}) do
  marks:animation("Buff_" .. buff[1] .. "_keep", function(fx)
    fx:add(draw.group({draw.box(around(0, 0, 54, 30), {fill = "navy", stroke = "white", width = 2, radius = 15}),
      draw.emoji(buff[2], 22):at(-10, 0)}):flat())
    fx:script("num", "", rect(12, 0, 1, 1))
  end)
end

-- In the order of the icon numbers that the game sends.
local CARD_ICONS = {{"🛡", "blue"}, {"✂", "pink"}, {"👼", "gold"}, {"🔄", "cyan"}, {"🔌", "navy"}, {"💥", "red"},
  {"🦠", "green"}, {"🔨", "red"}, {"🌪", "orange"}, {"🛸", "purple"}}
for i, icon in ipairs(CARD_ICONS) do
  marks:animation("ChanceIcon_start" .. (i > 1 and "_" .. i or ""), {
    effect.ripple(80, icon[2], 700),
    medal(icon[1], icon[2], 84):animated(motion.pop(380) .. motion.move(0, 16, 1200) .. motion.vanish(250)),
  })
end

local selection = file "Block_Select"
local easy = file "Block_RecomEasymode"

local function pointer(tint)
  return draw.polygon({0, 0, 21, 24, 10, 24, 10, 44, -10, 44, -10, 24, -21, 24},
    {fill = draw.vertical(color.lighten(tint, 0.35), tint), stroke = "white", width = 3.5, shadow = 2})
end

for i, name in ipairs({"01", "02", "Select_Point"}) do
  local shape = outlines[OUTLINE_ORDER[i]]
  selection:animation(name, frame(shape, "white", "#ffffffb0"):at(shape.centre):animated(ground.fadeAfter(80, 320)))
  -- Without a fill, which would make a square look switched off.
  selection:animation("_" .. name, ground.face(shape, {stroke = "#ffb300", width = 5}, 2):at(shape.centre)
    :animated(motion.blink(0.65, 900)))
  easy:animation("RecomEasy_Block" .. i, {
    frame(shape, "green", "#7dff9f44"):at(shape.centre):animated(motion.blink(0.4, 800)),
    pointer("green"):at(shape.centre[1], shape.centre[2] + 22):animated(motion.bob(14, 800)),
  })
end

local recommendation = file "Block_Recom"
for colour = 0, ground.colourCount - 1 do
  local tint = color.players[colour]
  recommendation:animation("recommend_" .. colour, {
    ground.lying(effect.ripple(60, tint, 700):animated(motion.wait(700))),
    pointer(tint):at(0, 14):animated(motion.pop() + motion.bob(16, 700):times(4) + ground.fadeAfter(2600)),
  })
end

-- The price tags of squares that may be sold. They are small, since neighbours show theirs too.
local sale = file "GameWinMustSellEffect"
for _, tag in ipairs({{"Select", "paper", "orange", "ink"}, {"SelectComplete", "green", "white", "white"}}) do
  local box = around(0, 4, 56, 23)
  sale:layout(tag[1], {bound = box}, function(ui)
    local art = draw.group({draw.box(box:centered(), {fill = tag[2], stroke = tag[3], width = 2, radius = 11, shadow = 2})})
    ui:add("<scene>bg", art:at(box):animated(motion.pop(250)))
    local plus, amount = box:inset(5, 1, 3, 1):columns({11, "*"})
    local figures = style.body {size = 16, color = tag[4], align = "l"}
    ui:add("<_scene>plus", draw.label("+", plus, figures))
    ui:text("<_text>money", amount, figures {align = "c"})
    if tag[1] == "SelectComplete" then
      ui:text("<_text>SelectComplete", box:moved(0, 18), "squareSell", style.light {size = 14})
    end
  end)
end
