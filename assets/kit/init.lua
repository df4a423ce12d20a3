-- The art kit; docs/assets.md is its reference. Requiring it makes these names global for the sprite sources.
require "kit.meters"
local Rect = require "kit.rect"

local kit = {
  file = require("kit.sprite_file").open,
  rect = Rect.new,
  around = Rect.around,
  screen = Rect.screen,
  --- What the top bar leaves of the screen.
  belowBar = Rect.screen:inset(0, 42, 0, 0),
  color = require "kit.color",
  draw = require "kit.draw",
  effect = require "kit.effect",
  iso = require "kit.iso",
  look = require "kit.look",
  motion = require "kit.motion",
  style = require "kit.style",
}

for name, value in pairs(kit) do _G[name] = value end

return kit
