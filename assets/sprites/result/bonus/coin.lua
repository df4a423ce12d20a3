-- The bonus game as a coin toss on green felt.
local bonus = require "kit.result.bonus_game"
local stage = bonus.stage
local spot = around(stage.cx, stage.cy - 22, 300, 150)

local scenery = {
  draw.box(stage, {fill = draw.radial("#3fd07f", "#12824a"), stroke = "#a9672b", width = 6, radius = 20}),
  draw.ellipse(spot, {fill = "#ffffff14", stroke = "#ffffff66", width = 3}),
  draw.ellipse(spot:inset(14, 9), {stroke = "#ffffff33", width = 2}),
}
for i, corner in ipairs({"tl", "tr", "bl", "br"}) do
  scenery[#scenery + 1] = draw.emoji(({"🍀", "💎", "💰", "🎲"})[i], 34):at(stage:place(corner, 34, 34, 16, 22))
end

local skin = {title = "sqCoinToss", color = "purple", ways = bonus.headsOrTails, hint = "bonusCoinHint", scenery = scenery}
function skin.actors(ui) ui:layer("<layer>coinPosition", spot:place("c", 0, 0)) end
bonus.table(file "GameWinBonusgame", skin)
