-- The digits of the bonus game, and the bar that drains in the last nine seconds of a side game's turn.
require "kit"

local digits = file "GameWinBonusgameNum"
digits:digits("num", {size = 26, color = "gold", outline = "ink"})
digits:digits("numOff", {size = 26, color = "muted", outline = "white"})

file "Bg_Timer":gauge("BgTimer", rect(0, 0, 360, 10), {color = "red", time = 9000, drain = true})
