-- The warnings that a limit is near, and the endings that are no monopoly.
require "kit"
local banner = require "kit.game.end_banner"
local spr = file "GameEffectFinishWarning"

banner(spr, "EndWarning_1", {index = 0, title = "endMinutes", emblem = "⏰", color = "orange",
  caption = "endOverText"})
banner(spr, "EndWarning_2", {title = "endTurns", emblem = "⏳", color = "orange",
  caption = "endOverText"})
banner(spr, "EndWarning_3", {title = "endLast", emblem = "🏆", color = "red", festive = true,
  caption = "endLastText"})
banner(spr, "EndWarning_4", {title = "endOver", emblem = "🏁", color = "blue",
  caption = "endOverText"})
