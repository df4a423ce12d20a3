-- The busy indicator.
require "kit"

local plate = screen:place("c", 104, 104)

file("Loadingicon"):layout("Loading", {bound = plate}, function(ui)
  ui:add(draw.box(plate, {fill = color.alpha("navy", 0.8), radius = 28}))
  local spinner = draw.group {
    draw.circle(39, {stroke = color.alpha("white", 0.18), width = 6}),
    draw.arc(36, 0, 100, "gold", 6):animated(motion.spin(900)),
    draw.die(34):animated(motion.pulse(1.12, 900)),
  }
  ui:add("<scene>mark", spinner:at(plate))
end)
