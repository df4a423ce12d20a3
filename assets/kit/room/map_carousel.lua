-- Where the choice of a board lies on the matching screens, and its controls.
require "kit"
local menuScreen = require "kit.shell.menu_screen"

local carousel = {sideOffset = 156}

local left
left, carousel.beside = menuScreen.content:inset(12, 14):columns({446, "*"}, 12)
local area, caption = left:rows({"*", 48}, 8)
carousel.card = area:place("c", 200, 256)

--- Without a choice there is only the first board.
function carousel.controls(ui, hasChoice)
  ui:add(look.pill(caption, color.alpha("navy", 0.6)))
  if not hasChoice then
    ui:add("Map_02_World", {at = carousel.card})
    return ui:text(caption:inset(16, 0), "s2259", style.body {color = "white"})
  end
  ui:text("<text>mapinfo", caption:inset(16, 0), style.body {color = "white"})
  ui:layer("<layer>rolling", area)
  ui:layer("<layer>slideArea", carousel.card)
  for _, side in ipairs {"left", "right"} do
    local place = area:place(side:sub(1, 1), 44, 44)
    local arrow = {look.button(place, "orange", nil, true), look.icon(side, place:inset(11):moved(0, 2), "white")}
    ui:button("<btn>" .. side .. "Map", place, {art = arrow, disabled = arrow})
  end
end

return carousel
