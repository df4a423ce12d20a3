-- The deed of a city, which leaves one player's corner, flips in the middle of the screen and goes on to another's.
require "kit"
local corners = require "kit.board.corners"

local spr = file "GameEffectReceipt"
local CARD = around(0, 0, 132, 128)
local KINDS = {
  {name = "Receipt", title = "deedSold", tint = "red"},
  {name = "Change", title = "deedSwapped", tint = "purple"},
  {name = "Give", title = "deedGiven", tint = "pink"},
}

local function paper(kind)
  local header = CARD:inset(8):place("t", nil, 28)
  return draw.group({
    draw.box(CARD, {fill = draw.vertical("paper", "cream"), stroke = "gold", width = 4, radius = 14, shadow = 3}),
    draw.box(header, {fill = draw.vertical(color.lighten(kind.tint, 0.2), kind.tint), radius = 9}),
    draw.label(kind.title, header:inset(8, 3), style.on(kind.tint, 18)),
    draw.ellipse(around(0, -42, 80, 32), draw.vertical("#e3f1d6", "#c5e3b8")),
  }):flat()
end

-- The code swaps the buildings between 1000 and 1200 ms, while the card stands on its edge.
local function journey(from, to, middle)
  local function near(corner, time, ease)
    local x, y = unpack(corner.screen(140, 50))
    return {time, x = x - middle[1], y = y - middle[2], scale = 0.3, rotation = 20 * corner.x, ease = ease}
  end
  return motion.keys {
    near(from, 0), {450, x = 0, y = 0, scale = 1, rotation = 0, ease = "back"},
    {950}, {1100, sx = 0.03, sy = 1.12, ease = "in"}, {1250, scale = 1, ease = "out"},
    {1620}, near(to, 1960, "in"),
  } + motion.fadeIn(80) + motion.fadeOut(80):after(1900)
end

for _, kind in ipairs(KINDS) do
  local art = paper(kind)
  for _, from in ipairs(corners) do
    for _, to in ipairs(corners) do
      -- The two deeds of an exchange pass each other.
      local aside = kind.name == "Change" and (from.number < to.number and 72 or -72) or 0
      local middle = {400 + aside, 200} -- below the prize
      local name = ("%s_%s_to_%s"):format(kind.name, from.letter:upper(), to.letter:upper())
      spr:layout(name, {bound = screen}, function(ui)
        local function standing(dx, dy) return rect(middle[1] + dx, middle[2] + dy, 2, 2) end
        ui:add("<scene>deed", art, {at = middle, motion = journey(from, to, middle)})
        ui:text("<_text>city", around(middle[1], middle[2] + 14, 118, 24), style.body {size = 19})
        ui:layer("<_layer>hotel", standing(17, -38))
        ui:layer("<_layer>building", standing(0, -42))
        ui:layer("<_layer>villa", standing(-16, -46))
        ui:layer("<_layer>resort", standing(0, -30))
      end)
    end
  end
end
