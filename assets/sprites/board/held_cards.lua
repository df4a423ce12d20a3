-- The chance card that a player keeps: lying beside the panel, and played from there.
require "kit"
local corners = require "kit.board.corners"
local cards = require "world.chance_cards"
local geometry = require "world.board_geometry"

local spr = file "GameChanceCardMe"
local FACE = around(0, 0, 104, 136)
local HELD_SCALE = 0.42
local KEPT = {
  {name = "Escape", card = cards[7], tint = "cyan"},
  {name = "Shield", card = cards[16], tint = "blue", lucky = true},
  {name = "Angel", card = cards[17], tint = "gold", lucky = true},
  {name = "Discount", card = cards[20], tint = "pink"},
  {name = "Free", card = cards[26], tint = "green", lucky = true},
}

local function blank(tint)
  local fill = draw.vertical(color.lighten(tint, 0.45), tint)
  return draw.box(FACE, {fill = fill, stroke = "white", width = 6, radius = 14, shadow = 3})
end

-- Held, it is too small for a caption.
local function emblem(kept)
  return draw.group({blank(kept.tint), draw.circle(44, "#ffffffb0"), draw.emoji(kept.card.icon, 72)}):flat()
end

local function face(kept)
  return draw.group({blank(kept.tint), draw.circle(40, "#ffffffb0"):at(0, 14), draw.emoji(kept.card.icon, 60):at(0, 14),
    draw.label(kept.card.nameId, FACE:inset(9):place("b", nil, 26), style.light {size = 20})}):flat()
end

local back = draw.group({blank("orange"), draw.box(FACE:inset(12), {stroke = "#ffffff90", width = 3, radius = 8}),
  draw.label("?", style.light {size = 76})}):flat()

local function restingPlace(corner)
  if corner.number == 0 then return corner.byRiches(-58, 44) end
  return corner.byRiches(62, corner.y < 0 and -10 or 10)
end

local function held(name, art, corner)
  spr:animation(name, {origin = corners.raised}, function(fx)
    local place = geometry.fromScreen(unpack(restingPlace(corner)))
    fx:add(art:scaled(HELD_SCALE):rotated(8 * corner.x):animated(motion.pop(400)), {at = place})
  end)
end

-- This one plays on the screen, not on the board.
local function played(name, art, corner, lucky)
  local x, y = unpack(restingPlace(corner))
  local middle = {400, 250}
  local rise = motion.keys {{0, x = x - middle[1], y = y - middle[2], scale = 0.3, rotation = 8 * corner.x},
    {380, x = 0, y = 0, scale = 1, rotation = 0, ease = "back"}, {1100}, {1350, scale = 1.6, opacity = 0, ease = "in"}}
  spr:animation(name, {origin = corners.raised, time = 1400}, function(fx)
    local glow = motion.pop() .. motion.wait(500) .. motion.fadeOut(250)
    fx:add(effect.shine(130, lucky and "green" or "gold"), {at = middle, delay = 280, motion = glow})
    fx:add(art, {at = middle, motion = rise})
    fx:add(effect.burst {piece = lucky and draw.emoji("🍀", 28) or nil, radius = 140}, {at = middle, delay = 320})
  end)
end

for _, kept in ipairs(KEPT) do
  local art = face(kept)
  held("a_" .. kept.name, emblem(kept), corners[1])
  for _, corner in ipairs(corners) do
    local name = corner.letter .. "Use_" .. kept.name
    played(name, art, corner)
    if kept.lucky then played(name .. "_Lucky", art, corner, true) end
  end
end
for number = 2, #corners do held(corners[number].letter .. "_Card", back, corners[number]) end
