-- The four corners of the game screen, from the local player's at the bottom right, clockwise.
local geometry = require "world.board_geometry"

local corners = {}
for number, side in ipairs({{1, -1}, {-1, -1}, {-1, 1}, {1, 1}}) do
  local corner = {number = number - 1, letter = string.char(96 + number), x = side[1], y = side[2]}
  -- The point of the screen that lies so far in from this corner, and the point of the board under it.
  function corner.screen(dx, dy) return {400 + corner.x * (400 - dx), 240 + corner.y * (240 - dy)} end
  function corner.board(dx, dy) return geometry.fromScreen(unpack(corner.screen(dx, dy))) end
  corners[number] = corner
end

corners.raised = {0, 25} -- where the code puts the piles, the notes and the cards

return corners
