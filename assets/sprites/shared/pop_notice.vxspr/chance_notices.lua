-- Why a square or a card does nothing this time. Each closes by itself; its name is also the id of its text.
require "kit"
local popups = require "kit.game.popups"

local spr = file "pop_notice"

local NOTICES = {
  {"popNoMoneyOlympic", "🏆"}, {"popNoCityOlympic", "🏆"}, {"popNoCityMoveOlympic", "🏆"}, {"popNoCityBuild", "🏗"},
  {"popNoMoneyBuild", "🏗"}, {"popNoMoney", "💸"}, {"popNoCityAttack", "🎯"}, {"popNoCityChange", "🔄"},
  {"popNoCityTrans", "💝"}, {"popNoMoneyArriveTour", "🧳"}, {"popNoMoneyTakeover", "🤝"},
}

for _, notice in ipairs(NOTICES) do
  popups.window(spr, notice[1], {w = 440, h = 164, close = "<btn>close"}, function(ui, _, frame)
    local picture, text = frame:inset(18, 12, 54, 12):columns({104, "*"}, 16)
    ui:add(popups.medallion(notice[2], 100, "orange"), {at = picture})
    ui:text("<text>body", text, notice[1], style.body {size = 19, align = "l"})
  end)
end
