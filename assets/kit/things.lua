-- Small pictures of things, each drawn once for every icon that shows it: a few planes, lit from the left, with a line
-- round the silhouette as on everything else. They are named by their emoji.
local parts = require "kit.things.parts"

local pictures = {}
for _, group in ipairs {"goods", "paper", "tools", "places", "people"} do
  for character, picture in pairs(require("kit.things." .. group)) do pictures[character] = picture end
end

local things = {}

local SIDE, AROUND = 100, 25

-- What reaches beyond the square would be cut off, so it is moved inside, and made smaller if it has to be.
local function fitted(markup)
  local whole = SIDE + 2 * AROUND
  local left, top, right, bottom = bake.ink(bake.draw(
    ('<svg xmlns="http://www.w3.org/2000/svg" width="%d" height="%d" viewBox="%d %d %d %d">%s</svg>')
      :format(whole, whole, -AROUND, -AROUND, whole, whole, markup), whole, whole))
  local scale = SIDE / math.max(SIDE, right - left, bottom - top)
  local function shift(from, to) return math.max(0, -(from - AROUND) * scale) + math.min(0, SIDE - (to - AROUND) * scale) end
  local x, y = shift(left, right), shift(top, bottom)
  if x == 0 and y == 0 then return markup end
  return ('<g transform="translate(%g %g) scale(%g)">%s</g>'):format(x, y, scale, markup)
end

local markups = {}

--- SVG content in a square of 100, y down, or nil for what is not drawn here.
function things.markup(character)
  local picture = pictures[character]
  if not picture then return nil end
  if not markups[character] then
    local rims, faces = {}, {}
    for _, part in ipairs(picture) do rims[#rims + 1], faces[#faces + 1] = part.rim, part.face end
    markups[character] = fitted(('<defs>%s</defs><g transform="translate(3 3) scale(.94)">%s%s</g>')
      :format(parts.lamp, table.concat(rims), table.concat(faces)))
  end
  return markups[character]
end

return things
