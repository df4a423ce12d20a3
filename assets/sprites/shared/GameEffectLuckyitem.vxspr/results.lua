-- The lucky item that added to a player's winnings, on that player's row of the result.
require "kit"

local box = rect(0, 0, 34, 34)
for _, name in ipairs {"pop_luckyitem_me", "pop_luckyitem_other"} do
  file "GameEffectLuckyitem":layout(name, {bound = box}, function(ui)
    ui:add("<scene>card", look.portrait(box, nil, "green"))
    ui:layer("<_layer>itemlucky", box:inset(3))
  end)
end
