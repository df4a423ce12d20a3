-- What a price is paid in. The code swaps these into a "<scene>" control.
require "kit"

local spr = file "lobby_pop"
for _, icon in ipairs {{"icon_cash", "💳"}, {"icon_zam", "diamond"}, {"icon_coin", "diamond"}, {"icon_Money", "gold"}, {"icon_social", "clover"}} do
  spr:scene(icon[1], look.icon(icon[2], 24))
end
