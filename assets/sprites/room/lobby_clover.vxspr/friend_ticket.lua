-- The master's friend ticket, flying off as a game among friends starts.
require "kit"

file "lobby_clover":animation("GameItem_1", {time = 1000}, function(fx)
  fx:add(require("kit.social.goods").ticket("friendTicket"):scaled(0.8),
    {motion = motion.pop() .. (motion.move(0, 110, 650) + motion.fadeOut(650))})
end)
