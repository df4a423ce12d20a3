-- The wait for an opponent in easy mode, shown over the loading animation.
require "kit"

-- The popup centres its bounds, so they are the screen's.
file("character_matching"):layout("easy_matching", {bound = screen}, function(ui)
  local card = screen:place("t", 560, 84, 0, 20)
  local clock, text, exit = card:inset(14, 12):columns({60, "*", 120}, 12)
  ui:add({look.panel(card), draw.circle(30, "gold"):at(clock)})
  ui:text("<text>matching1", clock, style.heading {size = 24})
  ui:text("<text>matching", text, style.heading {align = "l"})
  ui:button("<btn>Exit", exit:inset(0, 5), {color = "blue", text = "matchLeave"})
end)
