-- The prize, the turns left and the game clock, in the middle of the board.
require "kit"

local spr = file "alarm"
local panel = rect(-16, -52, 292, 76)
local CAPTION = style.body {size = 20, color = "#c9d8ff"}

spr:digits("prizePanelDigits", {size = 25, color = "white", outline = "ink"}, {glyphs = "0123456789:", index = 91})
spr:layout("boardWinMoney", {bound = panel}, function(ui)
  local prizeRow, limitRow = panel:inset(16, 5):rows(2)
  ui:add({draw.box(panel, {fill = "#23305ad0", radius = 24}), draw.box(around(panel.cx, panel.cy, prizeRow.w, 1.5), "#ffffff30")})

  local prizeLabel, prize = prizeRow:columns({130, "*"}, 5)
  ui:text("<text>prizeLabel", prizeLabel, "boardPrize", CAPTION {align = "r"})
  ui:text("<text>money_text", prize:inset(8, 0, 0, 0), style.body {size = 26, color = "#ffe884", align = "l"})

  local turnLabel, turn, clock, time = limitRow:columns({100, 44, 36, "*"})
  ui:text("<text>turnLabel", turnLabel, "boardTurnsLeft", CAPTION)
  ui:add("<scene>clock", draw.emoji("🕑", 22):at(clock:moved(6, 0)))
  ui:number("<_imgNum>turn", turn, {digits = "prizePanelDigits", spacing = -1})
  ui:number("<_imgNum>time", time, {digits = "prizePanelDigits", spacing = -1})
end)
