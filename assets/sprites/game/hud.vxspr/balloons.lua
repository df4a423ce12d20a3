-- What a player says. The origin is the corner nearest to the speaker's panel, so a balloon grows towards the board.
require "kit"
local corners = require "kit.board.corners"

local spr = file "hud"
for _, corner in ipairs(corners) do
  local box = around(-corner.x * 34, -corner.y * 19, 68, 38)
  local tail = (corner.y < 0 and "b" or "t") .. (corner.x < 0 and "l" or "r")
  spr:layout("chat_" .. corner.number + 1, {bound = box}, function(ui)
    ui:add("<scene>resize", draw.group({look.bubble(box)}), {at = {0, 0}})
    ui:text("<text>body", box:inset(12, 8), style.body {size = 16})
    ui:add("<scene>tail", look.bubbleTail(box:inset(-8, 0), tail))
  end)
end
