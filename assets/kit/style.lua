-- Text styles, for text controls and baked labels alike. Call one to vary it: style.note{align = "l"}.
local color = require "kit.color"
local options = require "kit.options"

local Style = {}
Style.__call = function(base, changes) return setmetatable(options.merge(base, changes), Style) end

local style = {body = setmetatable({size = 16, color = "ink"}, Style)}
style.note = style.body {size = 14, color = "muted"}
style.key = style.body {color = "muted", align = "l"}
style.value = style.body {size = 19, align = "r"}
style.heading = style.body {size = 20}
style.light = style.body {color = "white", outline = "ink"}
-- A see-through outline takes on whatever lies beneath: a ground of any colour, or the grey of a disabled button.
style.caption = style.light {size = 20, outline = color.alpha("#141a3c", 0.6), outlineWidth = 0.08}
style.title = style.caption {size = 25}
style.banner = style.light {size = 40, color = "gold", outlineWidth = 0.12}

--- White, outlined to stand on a ground of that colour.
function style.on(ground, size)
  return style.light {size = size or 18, outline = color.darken(ground, 0.5), outlineWidth = 0.08}
end

return style
