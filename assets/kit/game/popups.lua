-- Pieces that the popups of a game share.
require "kit"
local options = require "kit.options"
local geometry = require "world.board_geometry"

local popups = {}

--- Lighter than a menu's dim, since the player's cash and time must stay readable. It is large enough to cover the screen
--- while a popup spins out of its square.
popups.scrim = draw.box(around(0, 0, 100, 100), "#141c3c6e"):scaled(140):at(screen)

--- `spr:popup`, set off from the board by a scrim.
function popups.window(spr, name, spec, content)
  return spr:popup(name, options.merge(spec, {dim = popups.scrim}), content)
end

--- A picture in a ring with rays turning behind it, around the origin: art, or the name of an icon.
function popups.medallion(icon, size, tint)
  return draw.group({
    draw.circle(size / 2, {fill = draw.vertical(color.lighten(tint, 0.45), color.lighten(tint, 0.8)), stroke = tint,
      width = size * 0.04}),
    look.rays(size * 0.46):animated(motion.spin(12000, 360)),
    (type(icon) == "string" and look.icon(icon, size * 0.62) or icon):animated(motion.bob(size * 0.025, 2000)),
  })
end

--- Lines of a bill, each {caption id, control name, colour}, in a well of that many columns.
function popups.bill(ui, area, columns, lines)
  ui:add(look.well(area))
  for column = 1, columns - 1 do
    ui:add(draw.box(around(area.x + area.w * column / columns, area.cy, 2, area.h - 16), color.alpha("muted", 0.3)))
  end
  local cells = area:inset(4, 5):grid(columns, math.ceil(#lines / columns), 0)
  for i, line in ipairs(lines) do
    local key, value = cells[i]:inset(columns > 1 and 16 or 10, 0):columns({"3*", "2*"})
    ui:text(key, line[1], style.key {size = 15})
    ui:text(line[2], value, style.value {size = 18, color = line[3]})
  end
end

--- The way out, named `cancel`, beside the price button "<btn>ok" that says `text` and has the text control `price`.
function popups.offerButtons(ui, area, spec)
  local no, yes = area:columns({140, "*"}, 14)
  ui:button(spec.cancel, no, {color = "blue", text = "popNoThanks", style = {size = 19}})
  ui:priceButton("<btn>ok", yes, {text = spec.text, price = spec.price, color = spec.color, icon = spec.icon})
end

--- A rectangle of the board, `up` from its middle.
function popups.onBoard(up, w, h) return around(geometry.centre[1], geometry.centre[2] + up, w, h) end

return popups
