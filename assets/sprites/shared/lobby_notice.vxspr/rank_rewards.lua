-- Last week's prizes, as they are handed over.
require "kit"

local spr = file "lobby_notice"

local function pedestal(ui, cell, number)
  local picture, caption = cell:inset(8):rows({"*", 26})
  ui:add({look.tile(cell, "selected"), draw.glow(58, "white"):at(picture):animated(motion.pulse(1.08, 1800))})
  ui:layer("<layer>goods" .. number, picture:place("c", 92, 92))
  ui:text("<text>goods" .. number, caption, style.heading {size = 17})
  return picture
end

local function weekReward(name, columns)
  spr:popup(name, {w = 60 + 170 * columns, h = 350, title = "weeklyRewardTitle", color = "orange"}, function(ui, body)
    local text, prizes, action = body:rows({28, "*", 52}, 10)
    local box, item, money = prizes:columns(columns, 10)
    pedestal(ui, box, 2)
    ui:add("<scene>noreward", draw.emoji("🍃", 56):at(pedestal(ui, item, 1)))
    if money then
      ui:text("<text>noreward", pedestal(ui, money, 3), "weeklyTooFewGames", style.note {size = 15})
      ui:text("<text>playnum", text, style.body {size = 18})
    else
      ui:text(text, "weeklyWellPlayed", style.body {size = 18})
    end
    ui:button("<btn>ok", action:place("c", 200), {color = "green", text = "boxOk"})
  end)
end

weekReward("event_weekrewardpop", 3)
weekReward("event_weekrewardpop_0", 2)

spr:popup("event_rankingrewardpop2", {w = 440, h = 350, title = "weeklyRewardTitle@event", color = "purple"}, function(ui, body)
  local rank, prize, action = body:rows({32, "*", 52}, 10)
  ui:text("<text>rank", rank, style.heading)
  pedestal(ui, prize:place("c", 170), "")
  for _, side in ipairs({-1, 1}) do
    ui:add(draw.emoji("🎉", 60):scaled(-side, 1):at(prize.cx + 140 * side, prize.cy):animated(motion.sway(8, 1200)))
  end
  ui:button("<btn>ok", action:place("c", 200), {color = "green", text = "boxOk"})
end)
