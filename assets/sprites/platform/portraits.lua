-- The profile pictures that the practice server's platform serves, and the icon of the window and of invitations.
local color = require "kit.color"
local faces = require "kit.faces"
local things = require "kit.things"

local SIDE = 100

local pictures = {
  ["portraits/mabel"] = {"🐱", "pink"},
  ["portraits/otto"] = {"🐻", "green"},
  ["portraits/priya"] = {"🦄", "purple"},
  ["portraits/jonas"] = {"🐸", "gold"},
  ["portraits/yuna"] = {"🐰", "cyan"},
  ["portraits/felix"] = {"🦊", "blue"},
  ["portraits/amara"] = {"🦁", "red"},
  ["portraits/theo"] = {"🐼", "orange"},
  ["portraits/ines"] = {"🐨", "gold"},
  ["portraits/kofi"] = {"🐯", "cyan"},
  ["portraits/greta"] = {"🐮", "green"},
  ["portraits/milo"] = {"🐵", "blue"},
  ["portraits/suki"] = {"🐭", "purple"},
  ["portraits/visitor1"] = {"😎", "blue"},
  ["portraits/visitor2"] = {"🤠", "green"},
  ["portraits/visitor3"] = {"🥳", "purple"},
  ["portraits/visitor4"] = {"🤩", "red"},
  icon = {"🎲", "blue"},
}
for _, player in ipairs(require "world.computer_players") do
  pictures["portraits/" .. player.name:lower()] = {player.character.emoji, player.character.colour}
end

for name, picture in pairs(pictures) do
  local emoji, ground = unpack(picture)
  local face = faces.markup(emoji) or things.markup(emoji)
  local content = face and '<g transform="translate(13 13) scale(.74)">' .. face .. "</g>" or
    ('<image x="11" y="14" width="78" height="73" href="%s"/>'):format(bake.emoji(emoji, 1))
  local svg = ([[
<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">
  <linearGradient id="ground" x2="0" y2="1"><stop stop-color="%s"/><stop offset="1" stop-color="%s"/></linearGradient>
  <rect width="100" height="100" rx="16" fill="url(#ground)"/>
  <circle cx="50" cy="50" r="42" fill="#fff" opacity=".35"/>
  %s
</svg>]]):format(color.css(color.lighten(ground, 0.45)), color.css(ground), content)
  bake.write(name .. ".png", bake.png(bake.draw(svg, SIDE, SIDE)))
end
