-- What each character's and skin's file holds for the board: the piece, its trail and its face on the player panel.
require "kit"
local figure = require "kit.collection.figure"

local keys = motion.keys
local BODY, OVERHEAD = rect(0, 0, 44, 70), 74
local FACE = rect(0, 0, 59, 66)

local function hop(height, ms)
  return keys {{0}, {ms * 0.15, sx = 1.12, sy = 0.84}, {ms * 0.5, y = height, sx = 0.94, sy = 1.08, ease = "out"},
    {ms * 0.85, y = 0, scale = 1, ease = "in"}, {ms * 0.92, sx = 1.1, sy = 0.88}, {ms, scale = 1}}
end

local function slump(ms) return keys {{0}, {ms, sx = 1.08, sy = 0.84, rotation = 8, ease = "bounce"}} end

local function drip(emoji, x)
  return draw.emoji(emoji, 22):at(x, 50):animated(keys {{0, opacity = 0}, {150, opacity = 1}, {700, y = -22, opacity = 0}}:times(3))
end

local function shakenDie()
  return draw.emoji("🎲", 22):at(26, 26):animated((motion.sway(25, 240) + motion.bob(7, 240)):times(5) .. motion.vanish())
end

-- Each is {name, the figure's motion, what goes on around it, its mood}.
local ACTIVITIES = {
  {"Idle", keys {{0}, {600, sx = 0.98, sy = 1.05, ease = "smooth"}, {1200, scale = 1, ease = "smooth"}}},
  {"Success", hop(26, 480):times(3), effect.burst {count = 8, radius = 62, time = 800}:at(0, 40), "glad"},
  {"Fai", motion.shake(5, 360) .. slump(360) .. motion.wait(1300) .. keys {{0}, {300, sx = 1 / 1.08, sy = 1 / 0.84, rotation = -8}},
    drip("💧", 24), "sad"},
  {"Dice", motion.sway(8, 240):times(5) .. hop(16, 380), shakenDie()},
  {"Win", hop(30, 520):times(8), {effect.confetti(rect(-60, 0, 120, 150), {count = 18, time = 3600}),
    draw.emoji("🏆", 34):at(30, 24):animated(motion.pop())}, "glad"},
  {"Lose", slump(600), {draw.emoji("🌧", 40):at(-8, 76):animated(motion.fadeIn(400)), drip("💧", -24)}, "sad"},
}

local function addActivities(spr, who)
  for _, activity in ipairs(ACTIVITIES) do
    local rim, coat, front = figure.standing(who, activity[4])
    spr:animation("activity_" .. activity[1], function(fx)
      -- The game tints track 1, and halves the opacity of a piece that waits. Four coats of paint keep that one in sight.
      for _, part in ipairs({rim, coat, front}) do
        fx:add(draw.group({part, part, part, part}):animated(activity[2]))
      end
      if activity[3] then fx:add(activity[3]) end
    end)
  end
end

local function addDescriptor(spr)
  spr:scene("body", {}, {bound = BODY})
  spr:animation("playerObj", function(layout)
    local function link(x, y) layout:add("<linkBound>", "body", {at = {x, y}}) end
    local function part(name, source, scene) return ("%s(%s,ms,%s)\n"):format(name, source, scene) end

    link(0, 0)
    for _, activity in ipairs(ACTIVITIES) do
      layout:script("<activity>" .. activity[1], part("activity_" .. activity[1], "*", "activity_" .. activity[1]))
    end
    layout:script("<effect>Bowl1", part("EffectStart", "GameEffectDebuff", "ripOff"))
    layout:script("<effect>MoveReverse", part("KeepEffect", "GameEffectDebuff", "reverse"))
    layout:script("<effect>cMoveX2", part("KeepEffect", "GameEffectDebuff", "double"))
    link(0, OVERHEAD)
    layout:script("<effect>alarm", "EffectStart,0")
    layout:script("<effect>islandNotice", part("EffectStart", "GameCharIsland", "pop_Island_1") .. "ReleaseEffect,0")
  end)
end

local function addTrail(spr, who)
  spr:animation("air01", effect.sparkle(26, 500))
  spr:animation("air02", draw.star(10, "white"):tinted(who.colour)
    :animated(keys {{0, scale = 0.4}, {200, scale = 1}, {600, y = 24, rotation = 90, scale = 0.3, opacity = 0}}))
  spr:animation("land", draw.group({effect.ripple(46, who.colour, 450)}):scaled(1, 0.625))
  spr:animation("land1", effect.burst {count = 5, radius = 40, time = 350, color = "white"})
end

local function addFaces(spr, who)
  local window = FACE:inset(4)
  for _, side in ipairs({{"hud_L", -5}, {"hud_R", 5}}) do
    local name, lean = unpack(side)
    spr:animation(name, {
      draw.box(window, {fill = draw.vertical(color.lighten(who.colour, 0.4), who.accent), radius = 9}),
      figure.head(who, who.accessory and 41 or 49):rotated(lean):at(window:moved(0, who.accessory and -5 or 0)),
    })
  end
end

for _, who in ipairs(figure.all()) do
  local spr = file(who.file)
  addDescriptor(spr)
  addActivities(spr, who)
  addTrail(spr, who)
  addFaces(spr, who)
end
