-- The tour of the hub: each page lights up one part and explains it from the other half of the screen.
require "kit"
local hub = require "kit.lobby.hub"

local spr = file "lobby_info"

local function shadeAround(lit)
  local shade = screen:inset(-4) -- its soft edge stays off the screen
  local hole = ('<rect x="%g" y="%g" width="%g" height="%g" rx="18"'):format(lit.x - shade.x, shade.top - lit.top, lit.w, lit.h)
  local mask = '<mask id="m"><rect width="999" height="999" fill="white"/>' .. hole .. ' fill="black"/></mask>'
  local veil = ('<rect width="%g" height="%g" fill="#141c3a" opacity="0.7" mask="url(#m)"/>'):format(shade.w, shade.h)
  return draw.svg(shade, mask .. veil):flat(0.5)
end

local function page(name, part, icon, id)
  spr:layout(name, {bound = screen}, function(ui)
    local lit = part:inset(-4)
    local bubble = around(part.cx > screen.cx and 200 or 600, 220, 340, 270)
    local picture, title, text, action = bubble:inset(18, 14):rows({58, 28, "*", 48}, 4)
    ui:add({shadeAround(lit), draw.box(lit, {stroke = "gold", width = 5, radius = 18}):animated(motion.blink(0.4, 1000))})
    ui:add({look.panel(bubble), draw.emoji(icon, 54):at(picture):animated(motion.bob(3, 1600))})
    ui:text(title, id .. "Title", style.heading {size = 22})
    ui:text(text, id, style.body)
    ui:button("<btn>ok", action:place("c", 170), {color = "green", text = "boxOk@small"})
  end)
end

page("Step_03", hub.play, "🎲", "tourPlay")
page("Step_02", hub.equipment, "🦊", "tourEquipment")
page("Step_04", hub.ranking, "🏆", "tourRanking")
page("Step_01", hub.giftPoints, "🎁", "tourGifts")
