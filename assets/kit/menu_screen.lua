-- The background of a menu screen: scenery, and under the top bar a band with the back button and the title.
require "kit"

local menuScreen = {}

--- Where the code places these backgrounds.
menuScreen.origin = {0, 42}
--- The band, and what is left below it for the screen's content.
menuScreen.band, menuScreen.content = belowBar:rows({52, "*"})

local PATTERN = {"🎲", "🍀", "⭐", "🏠"}

--- A backdrop with a faint pattern. `theme` is one of look.backdrop's.
function menuScreen.scenery(theme)
  local art = {look.backdrop(theme)}
  for i, cell in ipairs(screen:grid(7, 4)) do
    local tilt = 50 * effect.scatter(i, 1) - 25
    local shift = math.ceil(i / 7) % 2 == 0 and 28 or -28
    art[#art + 1] = draw.emoji(PATTERN[i % #PATTERN + 1], 44):rotated(tilt):at(cell):moved(shift, 0):faded(0.1)
  end
  return art
end

--- Adds the scenery, the band and the back button, and returns the rest of the band.
function menuScreen.frame(ui, theme, backButton)
  local back, rest = menuScreen.band:inset(10, 5):columns({56, "*"}, 14)
  ui:add(menuScreen.scenery(theme))
  ui:add(look.titleBar(menuScreen.band))
  ui:button(backButton or "<btn>lobbyBack", back, {color = "orange", icon = "back"})
  return rest
end

--- Lettering for a title in that rest.
function menuScreen.title(text, rest)
  return draw.label(text, rest:place("l", 320), style.title {align = "l", outline = "navy"})
end

return menuScreen
