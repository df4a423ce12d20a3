-- The banners for a player who is one square short of winning, around the centre of the screen. They keep to a narrow
-- band, since the squares concerned flash on the board meanwhile.
require "kit"

local SETS = {{"Line", "resultLineTitle", "🛣"}, {"Triple", "resultTripleTitle", "🏙"}, {"Tourism", "resultResortsTitle", "🏖"}}
local SIDES = {
  {suffix = "_other", first = 6, tint = "red", icon = "🚨", line = "threatRival"},
  {suffix = "", first = 9, tint = "blue", icon = "🏆", line = "threatMine"},
}

local spr = file "GameEffectFinishWarning"
local band = around(0, -22, 470, 92) -- below the prize
local left, middle, right = band:inset(14, 8):columns({64, "*", 64}, 4)
local headline, subline = middle:rows({"*", 26})
local stay = motion.pop(320) .. motion.wait(2100) .. motion.vanish(250)

for _, side in ipairs(SIDES) do
  for i, set in ipairs(SETS) do
    spr:animation("Threat" .. set[1] .. side.suffix, {index = side.first + i - 1}, function(fx)
      local paint = draw.vertical(color.lighten(side.tint, 0.15), color.darken(side.tint, 0.2))
      fx:add(effect.burst {radius = 260, count = 16, color = "gold", time = 800})
      fx:add({
        draw.box(band, {fill = paint, stroke = "white", width = 4, radius = 30, shadow = true}),
        draw.label(set[2], headline, style.banner {size = 34}),
        draw.label(side.line, subline, style.on(side.tint, 17)),
        draw.emoji(side.icon, 56):at(left):animated(motion.pulse(1.15, 400)),
        draw.emoji(set[3], 56):at(right):animated(motion.sway(8, 800)),
      }, {motion = stay})
    end)
  end
end
