-- The prize, the turns left and the game clock, in the middle of the board.
require "kit"

local spr = file "alarm"
local panel = rect(0, -22, 260, 46)
local plate = rect(44, 18, 172, 42)

spr:digits("prizePanelDigits", {size = 27, color = "white", outline = "ink"}, {glyphs = "0123456789:", index = 91})
spr:layout("boardWinMoney", {bound = panel}, function(ui)
  ui:add(draw.box(panel, {fill = "#23305ad8", stroke = "#ffffff70", width = 2, radius = 23}))
  ui:add(draw.box(plate, {fill = draw.vertical("#ffe884", "#ffb92e"), stroke = "white", width = 2.5, radius = 21, shadow = 2}))
  ui:add(draw.emoji("🏆", 28):at(plate.x + 26, plate.cy))
  ui:text("<text>money_text", plate:inset(44, 2, 12, 2), style.body {size = 26})

  local turnLabel, turn, clock, time = panel:inset(14, 8, 14, 3):columns({58, 48, 30, "*"})
  ui:text("<text>turnLabel", turnLabel, "boardTurnsLeft", style.body {size = 20, color = "#b9d4ff"})
  ui:add("<scene>clock", draw.emoji("⏰", 25):at(clock))
  ui:number("<_imgNum>turn", turn, {digits = "prizePanelDigits", spacing = -1})
  ui:number("<_imgNum>time", time, {digits = "prizePanelDigits", spacing = -1})
end)
