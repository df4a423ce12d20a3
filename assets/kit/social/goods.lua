-- Pictures of what the shop sells, each about 80 across and drawn around the origin.
require "kit"

local goods = {}

local GIFT_SIZE = 56

--- Adds an item icon, and the smaller "_gift" one that lists show unscaled.
function goods.icon(spr, name, art)
  art = draw.group({art})
  spr:both(name, {art})
  spr:animation(name .. "_gift", {art:fit(around(0, 0, GIFT_SIZE, GIFT_SIZE))})
end

local function gloss(tint) return draw.vertical(color.lighten(tint, 0.3), tint, color.darken(tint, 0.1)) end

local function solid(tint, radius) return {fill = gloss(tint), stroke = color.darken(tint, 0.4), width = 2, radius = radius} end

--- A present's body and its lid.
function goods.boxParts(tint, emblem)
  local body = draw.group {
    draw.box(around(0, -14, 62, 50), solid(tint, 7)), draw.box(around(0, -14, 14, 48), "paper"),
    draw.circle(16, {fill = "paper", stroke = color.darken(tint, 0.4), width = 1.5}):at(0, -16),
    draw.emoji(emblem == "🎁" and "⭐" or emblem, 22):at(0, -16),
  }
  local loop = draw.ellipse(around(0, 0, 24, 15), {fill = "paper", stroke = color.darken(tint, 0.4), width = 2})
  local lid = draw.group {
    loop:rotated(-25):at(-11, 32), loop:rotated(25):at(11, 32),
    draw.box(around(0, 17, 74, 19), solid(color.lighten(tint, 0.1), 6)), draw.box(around(0, 17, 14, 17), "paper"),
  }
  return body:flat(4), lid:flat(4)
end

function goods.box(tint, emblem) return draw.group {goods.boxParts(tint, emblem)} end

local HEAPS = {
  {{0, 0, 62}},
  {{-16, 6, 48}, {15, -6, 54}},
  {{0, 16, 46}, {-21, -12, 46}, {21, -12, 46}},
  {{-15, 16, 38}, {15, 16, 38}, {-29, -13, 38}, {29, -13, 38}, {0, -15, 42}},
}

--- More of a currency for each size from 1 to 6; the last two fill a chest.
function goods.heap(icon, size)
  local parts = {}
  local inChest = size > #HEAPS
  for _, piece in ipairs(HEAPS[inChest and size - 2 or size]) do
    local art = look.icon(icon, piece[3] * (inChest and 0.85 or 1))
    parts[#parts + 1] = inChest and art:at(piece[1] * 0.85, piece[2] * 0.7 + 16) or art:at(piece[1], piece[2])
  end
  if inChest then
    parts[#parts + 1] = {
      draw.box(around(0, -20, 88, 42), solid(size == 5 and "#b9773c" or "purple", 8)),
      draw.box(around(0, -3, 94, 11), solid("gold", 4)), draw.box(around(0, -14, 16, 20), solid("gold", 5)),
    }
  end
  return draw.group(parts)
end

--- A sealed pack, or a fan of them for several cards.
function goods.pack(tint, cards)
  local wrapper = draw.group {
    draw.box(around(0, 0, 54, 74), solid(tint, 8)),
    draw.box(around(0, 0, 44, 64), {fill = "clear", stroke = color.alpha("white", 0.7), width = 1.5, radius = 5}),
    draw.star(17, {fill = gloss("gold"), stroke = "white", width = 2}),
  }:flat(3)
  if cards == 1 then return wrapper end
  return draw.group {
    wrapper:rotated(16):at(-16, -1), cards > 3 and wrapper:rotated(-16):at(16, -1), wrapper,
    look.badge(around(22, -24, 52, 31), "red", "x" .. cards),
  }
end

local TICKETS = {
  businessTicket = {"purple", "💼"}, firstClassTicket = {"orange", "👑"}, friendTicket = {"green", "🤝"},
  giftTicket = {"pink", "🎁"},
}

--- The ticket of a kind, or nil if the kind is no ticket.
function goods.ticket(kind)
  if not TICKETS[kind] then return nil end
  local tint, emblem = unpack(TICKETS[kind])
  return draw.group {
    draw.box(around(0, 0, 88, 54), solid(tint, 9)),
    draw.line({22, -22, 22, 22}, color.alpha("white", 0.8), 2),
    draw.circle(20, "paper"):at(-12, 0), draw.emoji(emblem, 29):at(-12, 0), draw.star(7, "white"):at(33, 0),
  }:flat(3):rotated(10)
end

--- An emblem on a small card.
function goods.card(tint, emblem)
  return draw.group {
    draw.box(around(0, 0, 62, 80), solid(tint, 9)),
    draw.box(around(0, 0, 52, 70), {fill = draw.vertical("white", color.lighten(tint, 0.7)), radius = 6}),
    draw.emoji(emblem, 42),
  }
end

return goods
