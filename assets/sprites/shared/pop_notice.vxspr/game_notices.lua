-- What has just happened to the player, the question before giving up, and the rules of the black hole.
require "kit"
local popups = require "kit.game.popups"
local spr = file "pop_notice"

-- A notice's name is also the id of its title, and with "Text" that of its text.
local function notice(name, spec, extra)
  local frame = {w = 470, h = spec.h or 196, title = name, color = spec.color, close = not extra and "<btn>close" or nil}
  popups.window(spr, name, frame, function(ui, body)
    local above = extra and body:inset(0, 0, 0, 64) or body
    local picture, text = above:columns({104, "*"}, 16)
    ui:add(popups.medallion(spec.icon, 100, spec.color), {at = picture})
    ui:text("<text>body", text, name .. "Text", style.body {size = 18, align = "l"})
    if extra then extra(ui, body:place("b", nil, 54)) end
  end)
end

notice("popDesertIsland", {icon = "🆘", color = "orange"})
notice("popArriveTourBlock", {icon = "🧳", color = "blue"})
notice("popTripleBouble", {icon = "🎲", color = "red"})
notice("Pop_BlackHole", {icon = "🌀", color = "purple", h = 250})
notice("popIngmaeQuit", {icon = "🏳", color = "blue", h = 264}, function(ui, buttons)
  local quit, stay = buttons:columns(2, 14)
  ui:button("<btn>btnOk", quit, {color = "red", text = "quitGiveUp"})
  ui:button("<btn>cancle", stay, {color = "green", text = "quitStay"})
end)

popups.window(spr, "popNotice_1", {w = 440, h = 190, close = "<btn>closeBtn"}, function(ui, _, frame)
  local name, first, second = frame:inset(24, 16):rows({44, "*", "*"}, 6)
  ui:add("<scene>line", look.divider(name:place("b", nil, 2)))
  ui:text("<_text>popName", name:inset(36, 0))
  ui:text("<_text>popText_1", first)
  ui:text("<_text>popText_2", second)
end)
