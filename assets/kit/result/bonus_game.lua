-- The table of the high/low bonus game, which its three skins share. All is in screen coordinates.
require "kit"

local bonus = {}

local DIGITS = "GameWinBonusgameNum"
local frame = rect(76, 14, 648, 420)
local header, body = frame:rows({56, "*"})
local side, middle, history = body:inset(14, 12, 14, 14):columns({132, "*", 52}, 10)
local stage, hint, buttons = middle:rows({"*", 26, 62}, 2)
local gainBox = around(400, 192, 240, 44)

bonus.stage = stage

--- The two sides of a guess, "high" first: {caption, color, icon or letter}.
bonus.leftOrRight = {{caption = "bonusLeft", color = "red", icon = "left"}, {caption = "bonusRight", color = "blue", icon = "right"}}
bonus.headsOrTails = {
  {caption = "bonusHeads", color = "red", letter = "H"},
  {caption = "bonusTails", color = "blue", letter = "T"},
}

--- A side's mark on a disc of its colour, around the origin.
function bonus.token(way, size)
  local mark = way.letter and draw.label(way.letter, style.body {size = size * 0.62, color = "white", weight = 0.04}) or
    look.icon(way.icon, size * 0.5, "white")
  return draw.group({draw.circle(size / 2, {fill = way.color, stroke = "white", width = size / 16}), mark})
end

local function number(ui, name, area, text)
  ui:number(name, area, {file = DIGITS, digits = "num", text = text or "0", align = "c", valign = "c"})
end

local function addHeader(ui, skin)
  local player, clock = header:place("l", 170, 42, 14), header:place("r", 46, 42, 16)
  ui:add(draw.label(skin.title, header:place("c", 260, 44), style.on(skin.color, 30) {weight = 0.03}))
  ui:add("<scene>player", {look.pill(player), look.pill(clock)})
  ui:layer("<_layer>playerImg", player:place("l", 42, 42))
  ui:text("<text>userID", player:inset(48, 0, 10, 0), style.light {size = 16, align = "l"})
  ui:add("<scene>clock", look.icon("⏱", 26):at(clock:moved(-38, 0)))
  number(ui, "<_imgNum>timer", clock:inset(7, 9), "10")
end

-- A ground for golden digits.
local function darkPlate(area, radius)
  return draw.box(area, {fill = draw.vertical("#3a4a86", "ink"), stroke = "gold", width = 3, radius = radius})
end

local function addStakes(ui)
  local caption, stakes, prize = side:rows({20, 156, "*"}, 6)
  ui:text(caption, "bonusStake", style.note {size = 15})
  for i, row in ipairs({stakes:rows(3, 6)}) do
    local coin = look.icon("cash", 26):at(row:place("l", 26, 26, 10))
    local chosen = {darkPlate(row, 12), coin}
    ui:add({look.tile(row), coin})
    ui:button("<btn>BtnBet" .. i, row, {art = chosen, pressed = chosen, disabled = chosen})
    number(ui, "<_imgNum>bet" .. i, row:inset(42, 12, 10, 12))
  end
  local words, multiplier, amount = prize:inset(8):rows({20, "*", 30})
  ui:add("<scene>prize", darkPlate(prize, 16))
  ui:text("<_text>", words, "bonusPrize", style.light {size = 15})
  ui:layer("<_layer>multi", multiplier:place("c", 0, 0))
  number(ui, "<_imgNum>prize", amount)
end

local function addRounds(ui)
  for i, cell in ipairs({stage:place("t", 210, 28, 0, 8):columns(3, 8)}) do
    local name = ({"1st", "2nd", "3rd"})[i]
    local text = "x" .. 2 ^ i
    ui:add("<scene>" .. name .. "Game", {
      draw.box(cell, {fill = "#323f80", stroke = "white", width = 2, radius = 14}), draw.label(text, cell, style.light {size = 18}),
    })
    ui:add("<scene>" .. name .. "Win", {
      draw.box(cell, {fill = "gold", stroke = "white", width = 2, radius = 14}),
      draw.label(text, cell, style.body {size = 18}),
    })
  end
end

local function addButtons(ui, ways)
  local high, low, stop = buttons:columns({"5*", "5*", "4*"}, 8)
  for _, spec in ipairs({{"High", high, ways[1]}, {"Low", low, ways[2]}, {"Stop", stop}}) do
    local name, area, way = unpack(spec)
    local tint = way and way.color or "green"
    local function face(state)
      local words, ground = area:inset(10, 4, 10, 4 + look.buttonLip), state == "disabled" and "grey" or tint
      if not way then
        return {look.button(area, tint, state), draw.label("bonusCollect", words:place("t", nil, 24), style.on(ground, 20))}
      end
      local token = bonus.token({color = ground, icon = way.icon, letter = way.letter}, 32):at(words:place("l", 32, 32, 3))
      return {
        look.button(area, tint, state), token, draw.label(way.caption, words:inset(38, 0, 0, 0), style.on(ground, 26)),
      }
    end
    -- The pressed look also tells the watchers what was chosen.
    local chosen = {face(), draw.box(area:inset(2), {stroke = "gold", width = 5, radius = 18})}
    ui:button("<btn>Btn" .. name, area, {art = face(), pressed = chosen, disabled = face("disabled"), scene = "Btn" .. name})
  end
  number(ui, "<_imgNum>won", stop:inset(10, 28, 10, 4 + look.buttonLip))
end

local function addEnding(spr, name, spec)
  local card = around(400, 240, 340, 190)
  spr:animation(name, {time = 1400}, function(fx)
    fx:add(draw.box(frame, {fill = "#141c3c99", radius = 24}):animated(motion.fadeIn(200)))
    if spec.gain then fx:add(effect.shine(210, "gold"), {at = card, motion = motion.pop()}) end
    fx:add(draw.group({
      look.panel(card, {border = spec.color, radius = 26}),
      draw.emoji(spec.icon, 76):at(card.cx, card.top - 4),
      draw.label(spec.title, around(card.cx, card.cy + 16, 300, 50), style.on(spec.color, 40) {color = spec.color, outline = false, weight = 0.04}),
      spec.gain and look.pill(gainBox:inset(-14, -6)) or draw.label(spec.line, gainBox, style.note {size = 22}),
    }):pivot():animated(motion.pop()))
    if spec.gain then
      fx:add(effect.confetti(screen, {time = 1400, count = spec.confetti}))
      fx:script("<_imgNum>MoneyWin", "", gainBox)
    end
  end)
end

local function addResults(spr)
  for _, times in ipairs({2, 4, 8}) do
    local label = draw.label("x" .. times, style.banner {size = 46})
    spr:animation("Num" .. times, times == 2 and label or {effect.burst {radius = 60}, label:animated(motion.pop())})
  end
  spr:animation("Result_WinMini", function(fx)
    fx:add({effect.burst {radius = 150, count = 14}, draw.label("bonusDoubled", style.banner {size = 56}):animated(motion.pop(200))},
      {at = stage:moved(0, 44)})
    fx:script("<layer>luckyitem", "", stage:place("b", 270, 76, 0, 6))
  end)
  addEnding(spr, "Result_WinYou", {title = "bonusJackpot", icon = "🏆", color = "#f5a10f", gain = true, confetti = 50})
  addEnding(spr, "Result_StopWin", {title = "bonusCollected", icon = "💰", color = "green", gain = true, confetti = 20})
  addEnding(spr, "Result_Lose", {title = "bonusLost", line = "bonusLostText", icon = "💸", color = "blue"})
end

--- Writes all that the skins share. A skin is {title = a string id, color, ways, hint = a string id, scenery = art, actors = function(ui)}.
function bonus.table(spr, skin)
  spr:layout("Gamebg", {bound = frame}, function(ui)
    ui:add({look.frame(frame, skin.color, header.h), skin.scenery, look.well(history)})
    skin.actors(ui)
    addHeader(ui, skin)
    addStakes(ui)
    addRounds(ui)
    ui:text(hint, skin.hint, style.body)
    addButtons(ui, skin.ways)
    ui:add("<scene>history", look.icon("📜", 28):at(history:place("t", 28, 28, 0, 16)))
    ui:text("<_text>", history:place("t", nil, 34, 0, 50), "bonusHistory", style.note {size = 13})
    -- The button that ends auto play lies over the strip's lower end.
    ui:layer("<_layer>beforeCard", around(history.cx, history.y + 100, 0, 0))
    ui:layer("<layer>dTimer", stage:place("b", 220, 10, 0, 8))
    ui:layer("<layer>cardbuff", stage:place("b", 0, 0, 0, 44))
  end)
  spr:layout("UserGame", function(ui)
    local banner = around(400, 454, 230, 38)
    ui:add(look.pill(banner))
    ui:text(banner:place("l", 100, nil, 6), "bonusWatching", style.light {size = 16, align = "r"})
    ui:text("<text>userName", banner:inset(112, 0, 10, 0), style.light {size = 17, color = "gold", align = "l"})
  end)
  spr:scene("HistoryIcon_Back", bonus.token(skin.ways[1], 24))
  spr:scene("HistoryIcon_Front", bonus.token(skin.ways[2], 24))
  addResults(spr)
end

return bonus
