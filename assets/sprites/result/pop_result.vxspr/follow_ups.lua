-- The good news that may follow a result: a new level, a new best score and a climb among friends.
require "kit"
local result = require "kit.result.result_screen"
local spr = file "pop_result"

--- {title, color, height, share}; `content` gets the room between headline and buttons.
local function celebration(name, spec, content)
  local frame = screen:place("c", 480, spec.height)
  spr:layout(name, {bound = frame}, function(ui)
    local body, footer = frame:inset(22, 44, 22, 18):rows({"*", 54}, 12)
    local share, close = footer:columns({170, "*"}, 14)
    ui:add(look.veil())
    ui:add(result.rays(), {at = frame, scale = 1.8})
    ui:add(look.panel(frame, {border = "gold", radius = 26}))
    content(ui, body)
    ui:add(result.headline(frame, spec.title, spec.color))
    ui:button(spec.share, share, {color = "blue", icon = "📣", text = "resultShare"})
    ui:button(spec.share .. "_2", share, {color = "blue", icon = "💬", text = "resultShare"})
    ui:button("<btn>popClose", close, {color = "green", text = "resultContinue@popup"})
    ui:add(effect.confetti(screen, {time = 1800}))
  end)
end

spr:digits("LevelDigits", style.on("orange", 50), {glyphs = "0123456789"})
spr:animation("Effect_LevelupRotate", effect.shine(105))

local function levelUp(name, addReward)
  local spec = {title = "levelUp", color = "purple", height = 330, share = "<btn>ok"}
  celebration(name, spec, function(ui, body)
    local top, bonus = body:rows({"*", 36}, 8)
    local medal, reward = top:columns(2, 14)
    ui:layer("<layer>leveleffect", medal:place("c", 0, 0))
    ui:add("<scene>medal", draw.group({
      draw.star(74, {fill = draw.vertical("#ffe680", "#ffb01f"), stroke = "#d98a0b", width = 3}, 16, 0.86),
      draw.circle(52, {fill = "orange", stroke = "white", width = 3}),
      draw.label("resultLevel", style.on("orange", 18)):at(0, 28),
    }):at(medal))
    ui:number("<_imgNum>level", medal:place("c", 80, 54):moved(-3, -10), {digits = "LevelDigits", spacing = -6})
    local caption, prize = reward:inset(8):rows({24, "*"})
    ui:add(look.tile(reward, "selected"))
    ui:text(caption, "resultReward", style.body {color = "muted"})
    addReward(ui, prize)
    ui:add("<scene>icon_ranking", {look.well(bonus, "#e2efff"), look.icon("star", bonus:place("l", 24, 24, 92))})
    ui:text("<text>levelBonus", bonus:inset(124, 0, 10, 0), "resultScoreBonus", style.body {size = 17, align = "l"})
  end)
end

levelUp("popLevelup", function(ui, prize)
  local icon, amount = prize:rows({"*", 42})
  ui:add("<scene>icon", look.icon("gold", 66):at(icon))
  ui:add("<scene>icon2", look.icon("diamond", 66):at(icon))
  ui:text("<text>reward_1", amount, "resultRewardAmount", style.heading {size = 30})
end)
levelUp("popLevelup_2", function(ui, prize)
  local icon, name = prize:rows({"*", 26})
  ui:layer("<layer>item", icon:place("c", 90, 90))
  ui:text("<text>itemname", name, style.heading {size = 18})
end)

-- The wheels of a counter; "_" is one that has not been reached.
spr:animation("ScoreWheels", function(timeline)
  local turn = motion.keys {{0, opacity = 0.15}, {90, y = 10, opacity = 1}, {220, y = 0}}
  for character in ("0123456789,_"):gmatch(".") do
    local box = rect(0, 0, character == "," and 16 or 47, 64)
    local wheel = character == "," and draw.label(",", style.heading {size = 40}):at(box.cx, 18) or {
      draw.box(box:inset(2, 0), {fill = draw.vertical("#44529f", "ink"), radius = 10}),
      draw.label(character == "_" and "0" or character, box,
        style.body {size = 44, color = character == "_" and "#5a68ad" or "gold"}),
    }
    timeline:add(character, {draw.group({wheel}):flat():boxed(box):animated(turn)})
  end
end)

celebration("popMyScore",
  {title = "resultRecord", color = "red", height = 330, share = "<btn>ok"},
  function(ui, body)
    local cup, counter, old = body:rows({"*", 66, 36}, 10)
    ui:add("<scene>cup", draw.emoji("🏆", 76):at(cup))
    ui:number("<_imgNum>score", counter, {digits = "ScoreWheels"})
    ui:add(look.well(old:inset(14, 0)))
    local caption, value = old:inset(30, 0):columns(2)
    ui:text(caption, "resultOldBest", style.key)
    ui:text("<text>popOldScore", value, style.value)
  end)

local function addRival(ui, tile, number, mine)
  -- The code asks for the player's rank and photo with a doubled bracket.
  local odd = (mine and ">" or "") .. "Info_" .. number
  local arrow, rank, photo, name, score = tile:inset(12, 10):columns({28, 44, 56, "*", 120}, 8)
  ui:add("<scene>Info_" .. number, {
    look.tile(tile, mine and "selected" or "normal"),
    draw.polygon({-12, -8, 12, -8, 0, 12}, mine and "green" or "red"):rotated(mine and 0 or 180):at(arrow),
    look.icon("star", score:place("r", 22, 22)),
  })
  ui:text("<_text>" .. odd .. "_rank", rank,
    style.heading {size = mine and 34 or 26, color = mine and "orange" or "muted"})
  ui:layer("<_layer>" .. odd .. "_photo", photo:place("c", 56, 56))
  ui:text(("<_text>Info_%d_text_1"):format(number), name, style.heading {align = "l"})
  ui:text(("<_text>Info_%d_text_2"):format(number), score:inset(0, 0, 27, 0), style.value)
end

celebration("popMyRanking",
  {title = "resultRankUp", color = "green", height = 300, share = "<btn>btnBoast"},
  function(ui, body)
    local upper, lower = body:rows(2, 8)
    addRival(ui, lower, 1, false)
    addRival(ui, upper, 2, true)
  end)
