-- The maker's mark that opens the game.
require "kit"

local LENGTH = 1400

file("CI"):animation("CI", {time = LENGTH}, function(timeline)
  timeline:add(draw.box(screen, "paper"))
  timeline:add({
    draw.die(76):at(400, 285):animated(motion.drop(90, 520)),
    draw.label({words = "pelix"}, {size = 58, weight = 0.03}):at(400, 196):animated(motion.slide(0, -16):after(260)),
    draw.label("G A M E S", style.note {size = 15}):at(400, 146):animated(motion.fadeIn():after(460)),
  }, {motion = motion.fadeOut(250):after(LENGTH - 250)})
end)
