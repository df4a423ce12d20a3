-- What a game costs, flying off as it starts: a clover, and at the higher stakes a ticket too.
require "kit"
local goodsArt = require "kit.social.goods"

local spr = file "lobby_clover"
local spend = motion.keys {
  {0}, {350, y = 60, scale = 2.4, rotation = 20, ease = "back"}, {650, y = 66, scale = 2.4, rotation = -10},
  {950, y = 120, scale = 3.2, rotation = 0, opacity = 0, ease = "in"},
}

local clover = look.icon("clover", 32)
local function ticket(kind) return goodsArt.ticket(kind):scaled(0.36) end

for stake, fees in ipairs {{clover}, {clover, ticket("businessTicket")}, {clover, ticket("firstClassTicket")}} do
  spr:animation("GameUse_" .. stake, {time = 1000}, function(fx)
    fx:add(effect.burst {radius = 90, time = 600, color = "gold"}, {at = {0, 60}, delay = 300})
    for i, fee in ipairs(fees) do fx:add(fee, {at = {(i - 1) * 70, 0}, motion = spend}) end
  end)
end
