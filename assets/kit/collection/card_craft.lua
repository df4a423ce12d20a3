-- What the enchant and compose screens share with the effects that play over them.
require "kit"
local card = require "kit.collection.card"
local inventory = require "kit.collection.inventory"

local craft = {}

--- The enchant tab's panels, each from its own origin, and where they stand while a card is enchanted.
craft.target, craft.targetAt = rect(0, 0, 454, inventory.stage.h), {2, inventory.stage.y}
craft.materials, craft.materialsAt = rect(0, 0, 337, inventory.stage.h), {460, inventory.stage.y}

local picture
picture, craft.facts = craft.target:inset(12, 8):columns({142, "*"}, 12)
local face, level, gauge = picture:rows({186, "*", 16}, 2)
craft.face, craft.level, craft.gauge = card.within(face), level, gauge:place("t", nil, 12)
craft.materialHeader, craft.materialWell, craft.materialPrice, craft.materialAction =
  craft.materials:inset(12, 8):rows({32, 112, "*", 52}, 2)

--- Where a new card is revealed.
craft.reveal = around(400, 238, card.face.w, card.face.h)

--- An empty place for a card.
function craft.slot(area)
  return draw.box(area, {fill = color.alpha("purple", 0.1), stroke = color.alpha("purple", 0.4), width = 2, radius = 10})
end

--- A white blaze at its brightest after `peak` ms.
function craft.flash(radius, peak, fade)
  return draw.glow(100, "white"):scaled(radius / 100):animated(motion.keys {
    {0, scale = 0.1, opacity = 0}, {peak, scale = 1, opacity = 1, ease = "in"}, {peak + fade, scale = 1.3, opacity = 0},
  })
end

--- Stars drawn in towards the origin, one after another.
function craft.gather(radius, tint, time, count)
  local star, stars = draw.star(8, "white", 4, 0.4):tinted(tint), {}
  for i = 1, count do
    local angle = 2 * math.pi * i * 0.382
    stars[i] = star:animated(motion.keys {
      {0, x = radius * math.cos(angle), y = radius * math.sin(angle), opacity = 0},
      {time * 0.1, opacity = 1}, {time * 0.45, x = 0, y = 0, rotation = 180, opacity = 1, ease = "in"},
      {time * 0.5, opacity = 0},
    }:after(time * 0.5 * i / count))
  end
  return draw.group(stars)
end

--- What bursts from a card that has just been revealed.
function craft.fanfare(tint)
  return draw.group({effect.ripple(100, tint, 700):scaled(2.4), effect.burst {count = 22, radius = 230, time = 900, color = tint}})
end

return craft
