-- The banner that sweeps over the board when a game ends or is about to: an emblem, a ribbon and a line beneath.
require "kit"

local TIME = 1900
local LEAVE = motion.fadeOut(250):after(TIME - 250)

--- {title, caption, emblem, color, festive, reward, index}; drawn around the origin.
return function(spr, name, spec)
  spr:animation(name, {time = TIME, index = spec.index}, function(fx)
    -- Nearly solid in the middle, where it hides the prize panel. It reaches beyond the widest screens.
    local band = draw.box(around(0, 36, 1400, 330),
      draw.vertical("#101a4800", "#101a48c0", "#101a48f4", "#101a48f4", "#101a48c0", "#101a4800"))
    fx:add({draw.box(around(0, 0, 100, 100), "#101a4870"):scaled(140), band}, {motion = motion.fadeIn(200) + LEAVE})
    fx:add(effect.shine(150, "white"):tinted(spec.festive and "gold" or spec.color), {at = {0, 70}, motion = motion.pop() + LEAVE})
    if spec.festive then
      fx:sound("Sound/GameFx/victory.wav", 0)
      fx:add(effect.burst {radius = 300, count = 20, time = 900}, {delay = 200})
    end
    fx:add(draw.emoji(spec.emblem, 84), {at = {0, 88}, motion = motion.drop(120) + LEAVE})
    fx:add({look.ribbon(around(0, 0, 560, 76), spec.color),
      draw.label(spec.title, around(0, 6, 430, 54), style.banner {color = spec.festive and "gold" or "white"})},
      {at = {0, 10}, motion = motion.pop() + LEAVE})
    fx:add(draw.label(spec.caption, around(0, 0, 520, 28), style.light {size = 21}),
      {at = {0, -54}, motion = motion.fadeIn(200):after(200) + LEAVE})
    if not spec.reward then return end
    fx:add("reward", {look.pill(around(0, 0, 220, 40)), look.icon("gold", 32):at(-86, 0),
      draw.label(spec.reward, around(16, 0, 164, 26), style.light {size = 20, color = "gold"})},
      {at = {0, -112}, motion = motion.pop():after(400) + LEAVE})
  end)
end
