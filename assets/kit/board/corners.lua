-- The four corners of the game screen, from the local player's at the bottom right, clockwise.
local corners = {}
for number, side in ipairs({{1, -1}, {-1, -1}, {-1, 1}, {1, 1}}) do
  local corner = {number = number - 1, letter = string.char(96 + number), x = side[1], y = side[2]}
  -- The point of the screen that lies so far in from this corner.
  function corner.screen(dx, dy) return {400 + corner.x * (400 - dx), 240 + corner.y * (240 - dy)} end
  -- The same from where the player's riches lie, past the turn tab. The local player's make way for the buttons.
  local richesX, richesY = 54, corner.y < 0 and 142 or 146
  if number == 1 then richesX, richesY = 176, 92 end
  function corner.byRiches(inward, up) return corner.screen(richesX + inward, richesY - corner.y * up) end
  corners[number] = corner
end

corners.halo = 5 -- how far in a panel lies, so that the ring round the player whose turn it is stays on the screen
corners.raised = {0, 25} -- where the code puts the piles, the notes and the cards

return corners
