-- The buttons under the shop's shelves.
require "kit"
local menuScreen = require "kit.shell.menu_screen"
local spr = file "lobby_bg"

local coupon, cardInfo = screen:place("bl", 160, 42, 32, 7), screen:place("br", 200, 42, 36, 7)

spr:layout("coupon", {bound = coupon, origin = menuScreen.origin}, function(ui)
  ui:button("<btn>coupon", coupon, {color = "purple", icon = "🏷", text = "shopCoupon"})
end)

spr:layout("card_info", {bound = cardInfo}, function(ui)
  ui:button("<btn>cardInfo", cardInfo, {color = "blue", icon = "📖", text = "shopCardInfo"})
end)
