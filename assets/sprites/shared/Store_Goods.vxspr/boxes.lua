-- The boxes that arrive by mail, and their openings, which the box table names by number.
require "kit"
local catalogue = require "world.catalogue"
local goodsArt = require "kit.social.goods"
local lucky = require "kit.collection.lucky"
local spr = file "Store_Goods"

local SHAKE_MS, BURST_MS = 900, 1100

for _, box in ipairs(catalogue.boxes) do
  spr:animation(box.icon .. "_open", {index = box.animation, bound = screen, time = SHAKE_MS + BURST_MS}, function(fx)
    local body, lid = goodsArt.boxParts(box.colour, box.emoji)
    local rattle = motion.pop(300) .. motion.shake(7, SHAKE_MS - 300)
    local leave = motion.wait(BURST_MS - 250) .. motion.fadeOut(250)
    fx:add(look.veil(), {motion = motion.fadeIn(200) .. motion.wait(SHAKE_MS - 200) .. leave})
    fx:add(effect.shine(190, box.colour), {at = screen, delay = SHAKE_MS, motion = motion.pop(200) .. motion.wait(650) .. motion.fadeOut(250)})
    fx:add({body:scaled(2)}, {at = screen, motion = rattle .. leave})
    fx:add({lid:scaled(2)}, {at = screen, motion = rattle .. motion.keys {
      {0, y = 0}, {500, x = 70, y = 150, rotation = -40, opacity = 0, ease = "out"}}})
    fx:add(effect.burst {count = 18, radius = 190, time = 800, color = "gold"}, {at = screen, delay = SHAKE_MS})
  end)
end

spr:layout("ItemOpen_Bound", {bound = screen}, function(ui) ui:layer("<layer>stage", screen) end)

for _, box in ipairs(catalogue.boxes) do goodsArt.icon(spr, box.icon, goodsArt.box(box.colour, box.emoji)) end
goodsArt.icon(spr, "Gift_Normal", goodsArt.box("blue", "🍀"))
goodsArt.icon(spr, "Gift_Special", goodsArt.box("pink", "⭐"))
for _, kind in ipairs({"Normal", "Premium"}) do
  goodsArt.icon(spr, "LuckyItem_" .. kind, lucky.capsule(lucky.tints[kind]):scaled(0.8))
end
