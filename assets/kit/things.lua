-- Small pictures of things, each drawn once for every icon that shows it: a few planes, lit from the left, with a line
-- round the silhouette as on everything else. They are named by their emoji.
local parts = require "kit.things.parts"

local pictures = {}
for _, group in ipairs {"goods", "paper", "tools", "places", "people"} do
  for character, picture in pairs(require("kit.things." .. group)) do pictures[character] = picture end
end

local things = {}

--- SVG content in a square of 100, y down, or nil for what is not drawn here.
function things.markup(character)
  local picture = pictures[character]
  if not picture then return nil end
  local rims, faces = {}, {}
  for _, part in ipairs(picture) do rims[#rims + 1], faces[#faces + 1] = part.rim, part.face end
  return ('<defs>%s</defs><g transform="translate(3 3) scale(.94)">%s%s</g>')
    :format(parts.lamp, table.concat(rims), table.concat(faces))
end

return things
