-- The logo's entrance, and the screen on which the game checks for new data.
require "kit"
local brand = require "kit.shell.brand"

local spr = file "Loading"
local bar = screen:place("b", 520, 26, 0, 14)
local notice = screen:place("b", 420, 26, 0, 46)

spr:animation("Logo_Ani", {time = 1400}, function(timeline)
  timeline:add(brand.scenery())
  timeline:add(brand.logo(true):at(brand.logoPlace))
  timeline:add(effect.burst {radius = 280, count = 18, time = 700}, {at = brand.logoPlace, delay = 680})
  timeline:add(draw.box(screen, "paper"), {motion = motion.fadeOut(300)})
end)

spr:layout("Loading", {bound = screen}, function(ui)
  ui:add(brand.scenery())
  ui:add(brand.logo():at(brand.logoPlace))
  ui:add(look.pill(bar))
  ui:add("<scene>cdnnotice", look.pill(notice))
  ui:text("<text>cdnnotice", notice:inset(10, 0), style.body {size = 14, color = "white"})
  ui:text("<text>Percent", bar:place("r", 126, nil, -134), style.light {align = "l"})
  ui:text("<text>version", screen:place("tr", 200, 24, 12, 6), style.light {size = 13, align = "r"})
end)

spr:gauge("LoadingBar", bar:inset(4), {color = "gold"})
