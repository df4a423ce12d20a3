-- The warnings that a limit is near, and the endings that are no monopoly.
require "kit"
local banner = require "kit.game.end_banner"
local spr = file "GameEffectFinishWarning"

banner(spr, "EndWarning_1", {index = 0, title = "3 minutes left!", emblem = "⏰", color = "orange",
  caption = "When time is up, the richest player wins."})
banner(spr, "EndWarning_2", {title = "3 turns left!", emblem = "⏳", color = "orange",
  caption = "After the last turn, the richest player wins."})
banner(spr, "EndWarning_3", {title = "Last one standing!", emblem = "🏆", color = "red", festive = true,
  caption = "Every rival is out of the game."})
banner(spr, "EndWarning_4", {title = "Game over!", emblem = "🏁", color = "blue",
  caption = "The richest player wins."})
