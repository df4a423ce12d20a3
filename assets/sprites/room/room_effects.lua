-- The room's small animations: the experience counter and the draw of a magic card.
require "kit"

local xp = file "lobby_xp"
local figure = style.banner {size = 16}
-- The code puts the pieces at 644, 30. They are drawn far from there, on the top bar's gauge of experience.
local function piece(width) return rect(92 - 644, 450 - 30, width, 18) end
-- Each piece's plate reaches under the next one, so that together they make one badge.
local function plate(box) return draw.box(box:inset(0, -2, -10, -2), {fill = "navy", radius = 8}) end
xp:layout("NumXP", {bound = piece(44)}, function(ui, box)
  ui:add({plate(box:inset(-8, 0, 0, 0)), draw.label("roomExperience", box, figure)})
end)
xp:layout("Num", {bound = piece(10)}, function(ui, box)
  ui:add(plate(box))
  ui:add("<scene>num", draw.label("0", figure), {at = box})
end)
for digit = 0, 9 do xp:animation("XP_" .. digit, draw.label(tostring(digit), figure)) end

file "lobby_itemeffect_chance":animation("Item_ChanceCard", {time = 1400}, function(fx)
  local back = {
    draw.box(around(0, 0, 84, 112), {fill = draw.vertical("purple", "navy"), stroke = "white", width = 3, radius = 12}),
    draw.label("?", style.banner {size = 56}),
  }
  fx:add(back, {motion = motion.keys {
    {0}, {150, sx = 0}, {300, sx = 1}, {420, sx = 0}, {540, sx = 1}, {800, sx = 0, opacity = 1}, {820, sx = 0, opacity = 0},
  }})
  fx:add(effect.burst {radius = 110, time = 600, color = "gold"}, {delay = 780})
end)
