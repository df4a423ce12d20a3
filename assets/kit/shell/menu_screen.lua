-- The background of a menu screen: scenery, and under the top bar a band with the back button and the title.
require "kit"

local menuScreen = {}

--- Where the code places these backgrounds.
menuScreen.origin = {0, 42}
--- The band, and what is left below it for the screen's content.
menuScreen.band, menuScreen.content = belowBar:rows({52, "*"})

--- Adds one of look.backdrop's themes, the band and the back button, and returns the rest of the band.
function menuScreen.frame(ui, theme, backButton)
  local back, rest = menuScreen.band:inset(10, 5):columns({56, "*"}, 14)
  ui:add(look.backdrop(theme))
  ui:add(look.titleBar(menuScreen.band, theme))
  ui:button(backButton or "<btn>lobbyBack", back, {color = "orange", icon = "back"})
  return rest
end

--- Lettering for a title in that rest.
function menuScreen.title(id, rest)
  return draw.label(id, rest:place("l", 320), style.title {align = "l"})
end

return menuScreen
