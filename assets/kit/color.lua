-- The palette. Wherever the kit takes a colour it takes a palette name, "#rrggbb", "#rrggbbaa" or {r, g, b[, a]}.
local color = {}

color.palette = {
  ink = "#23305a", paper = "#fffdf6", muted = "#58638a", white = "#ffffff", black = "#000000", clear = "#00000000",
  blue = "#3d8bff", green = "#22b957", red = "#ff5a3c", gold = "#ffd23f", orange = "#ff9f1c", purple = "#9b6bff",
  pink = "#ff63b8", cyan = "#2cc6e8", grey = "#8d97ba", navy = "#1b2550", sky = "#43a9f7",
  mist = "#e9ecf8", line = "#cfd5ea", cream = "#fff2cf", tip = "#fff0b3",
}

--- By player colour, from 0: red, blue, yellow, green, pink, cyan.
color.players = {[0] = "#ff4a3d", "#327aff", "#ffbb38", "#11d156", "#ff63d1", "#41d1f0"}

--- By card grade, from 0.
color.grades = {[0] = "#9aa7c7", "#22b957", "#3d8bff", "#a66bff", "#ffb81f"}
color.gradeNames = {[0] = "C", "B", "A", "A+", "S"}

--- {r, g, b, a}, each 0..255.
function color.bytes(value)
  if type(value) == "table" then return {value[1], value[2], value[3], value[4] or 255} end
  local r, g, b, a = tostring(color.palette[value] or value):match("^#(%x%x)(%x%x)(%x%x)(%x?%x?)$")
  if not r then error(("'%s' is not a colour"):format(tostring(value)), 2) end
  return {tonumber(r, 16), tonumber(g, 16), tonumber(b, 16), tonumber(a, 16) or 255}
end

local function hex(c) return ("#%02x%02x%02x%02x"):format(c[1] + 0.5, c[2] + 0.5, c[3] + 0.5, c[4] + 0.5) end

--- From `from` towards `to` by `amount` (0..1), keeping the alpha of `from`.
function color.mix(from, to, amount)
  local a, b = color.bytes(from), color.bytes(to)
  for i = 1, 3 do a[i] = a[i] + (b[i] - a[i]) * amount end
  return hex(a)
end

function color.lighten(value, amount) return color.mix(value, "white", amount) end

-- Warm colours are shaded towards rust and the others towards a deep blue, which keeps both from turning muddy.
function color.darken(value, amount)
  local r, g, b = unpack(color.bytes(value))
  local warm = r >= g and r - b > 60
  return color.mix(value, warm and "#5a1400" or "#0c1040", warm and math.min(1, amount * 1.25) or amount)
end

function color.alpha(value, opacity)
  local c = color.bytes(value)
  return hex({c[1], c[2], c[3], 255 * opacity})
end

--- The colour as SVG writes it.
function color.css(value)
  local c = color.bytes(value)
  return ("rgba(%d,%d,%d,%.3f)"):format(c[1], c[2], c[3], c[4] / 255)
end

return color
