-- Ready-made moving art around the origin. The scatter is fixed, so every bake gives the same files.
local Art = require "kit.art"
local Rect = require "kit.rect"
local color = require "kit.color"
local draw = require "kit.draw"
local look = require "kit.look"
local motion = require "kit.motion"
local options = require "kit.options"

local effect = {}

--- A number in 0..1 that looks random and depends only on its arguments.
function effect.scatter(index, salt) return math.sin(index * 12.9898 + (salt or 0) * 78.233) * 43758.5453 % 1 end
local scatter = effect.scatter

--- Pieces flying outwards and fading: {piece, count, radius, time, color}.
function effect.burst(spec)
  spec = options.check(spec, "piece count radius time color")
  local piece = Art.of(spec.piece or draw.star(9, "white"):tinted(spec.color or "gold"))
  local count, time, pieces = spec.count or 10, spec.time or 600, {}
  for i = 1, count do
    local angle = 2 * math.pi * (i + scatter(i) * 0.6) / count
    local reach = (spec.radius or 70) * (0.65 + 0.35 * scatter(i, 1))
    local flight = motion.keys {
      {0, scale = 0.3},
      {time, x = reach * math.cos(angle), y = reach * math.sin(angle), scale = 0.7 + 0.5 * scatter(i, 2),
        rotation = 240 * scatter(i, 3) - 120, ease = "out"},
    }
    pieces[i] = piece:animated(flight + motion.fadeOut(time * 0.4):after(time * 0.6))
  end
  return Art.of(pieces)
end

--- Paper (or `piece`) raining through a rectangle: {piece, count, time}.
function effect.confetti(rect, spec)
  spec = options.check(spec, "piece count time")
  local time, pieces = spec.time or 2200, {}
  local paper = draw.box(Rect.around(0, 0, 12, 7), {fill = "white", radius = 2})
  local size = Art.of(spec.piece or paper):bounds()
  local lane = rect:inset(math.max(size.w, size.h) * 0.6, 0) -- a piece at the screen's edge would leave a streak there
  for i = 1, spec.count or 40 do
    local fall = time * (0.55 + 0.15 * scatter(i, 1))
    local x, drift = lane.x + lane.w * scatter(i), 90 * scatter(i, 2) - 45
    if x + drift < lane.x or x + drift > lane.right then drift = -drift end
    local tumble = motion.keys {{0}, {fall, x = drift, y = -rect.h, rotation = 1000 * scatter(i, 3) - 500}}
    local life = tumble + motion.fadeIn(80) + motion.fadeOut(fall * 0.2):after(fall * 0.8)
    pieces[i] = Art.of(spec.piece or paper:tinted(color.players[i % 6]))
      :at(x, rect.top):animated(life:after(time * 0.3 * scatter(i, 4)))
  end
  return Art.of(pieces)
end

--- A glint that flares once; invisible before and after. It does not fade, which would look grey before a dark ground.
function effect.sparkle(size, time)
  time = time or 500
  return draw.star((size or 20) / 2, "white", 4, 0.28):animated(motion.keys {
    {0, scale = 0}, {time / 2, scale = 1, rotation = 45}, {time, scale = 0, rotation = 90},
  })
end

--- A ring that widens and fades.
function effect.ripple(radius, tint, time)
  return draw.circle(radius, {stroke = tint or "white", width = radius * 0.1})
    :animated(motion.keys {{0, scale = 0.2}, {time or 500, scale = 1, opacity = 0, ease = "out"}})
end

--- Slowly turning rays, to stand behind a prize. It loops.
function effect.shine(radius, tint)
  return Art.of({look.rays(radius, tint or "gold"):animated(motion.spin(2000, -30)),
    draw.glow(radius * 0.6, tint or "gold")})
end

return effect
