-- The questions in the middle of the screen: taking over, tax, defence cards, the island, loans and bankruptcy.
require "kit"
local popups = require "kit.game.popups"

local spr = file "pop_notice"
local GAIN = "#18964a"

-- A picture with words or figures beside it, over a row of buttons. Calls content(ui, beside, buttons).
local function question(name, spec, content)
  local frame = {w = 480, h = spec.h or 290, title = spec.title, color = spec.color, close = spec.close}
  popups.window(spr, name, frame, function(ui, body)
    local top, buttons = body:rows({"*", 54}, 14)
    local picture, beside = top:columns({128, "*"}, 16)
    ui:add(popups.medallion(spec.icon, 124, spec.color), {at = picture})
    content(ui, beside, buttons, picture)
  end)
end

local function explainedBill(ui, area, textName, textId, lines)
  local text, bill = area:rows({"*", 10 + 27 * #lines}, 6)
  ui:text(textName, text, textId, style.body {align = "l"})
  popups.bill(ui, bill, 1, lines)
end

question("popBankrup_2", {title = "takeOverTitle", icon = "🤝", color = "orange", h = 300}, function(ui, beside, buttons)
  explainedBill(ui, beside, "<text>popText_1", "takeOverText", {
    {"popPrice", "<text>takeovercostValue"}, {"popSaving", "<text>taxdiscountValue", GAIN},
    {"popCashAfter", "<text>subNum_1"},
  })
  popups.offerButtons(ui, buttons, {cancel = "<btn>cancle", text = "takeOverButton", price = "<_text>okCost"})
end)

question("popTax_1", {title = "taxTitle", icon = "🧾", color = "#6b7fd7", h = 300}, function(ui, beside, buttons)
  explainedBill(ui, beside, "<text>popText_1", "taxText", {
    {"taxDue", "<text>subNum_1", "red"}, {"popDiscount", "<text>taxdiscountValue", GAIN},
    {"popCashAfter", "<text>quenzavalue"},
  })
  ui:priceButton("<btn>ok", buttons:place("c", 260), {text = "popPay", price = "<_text>tax"})
end)

question("popLoan_MiRto", {title = "loanTitle", icon = "🏦", color = "blue", h = 300, close = "<btn>closeBtn"},
  function(ui, beside, buttons, picture)
    explainedBill(ui, beside, "<text>popText_1", "loanText",
      {{"loanAmount", "<text>subNum_2", GAIN}, {"loanGold", "<text>goldvalue"}})
    ui:priceButton("<btn>ok", buttons:place("c", 290), {text = "loanButton", price = "<_text>okCost", icon = "gold"})
    ui:layer("<layer>pop_luckyitem_loan", picture:place("c", 0, 0))
  end)

question("popBankrup_1", {title = "bankruptTitle", icon = "😭", color = "red"}, function(ui, beside, buttons)
  explainedBill(ui, beside, "<text>popText_1", "bankruptText", {{"bankruptEarnings", "<text>subNum_1"}})
  local back, quit = buttons:columns(2, 14)
  ui:button("<btn>closeBtn", back, {color = "blue", text = "bankruptBack"})
  ui:button("<btn>ok", quit, {color = "red", text = "bankruptButton"})
end)

local function defence(name, icon, tint, title, threat, promise)
  question(name, {title = title, icon = icon, color = tint, h = 284}, function(ui, beside, buttons)
    local above, below = beside:rows({"*", 56}, 8)
    local keep, use = buttons:columns({150, "*"}, 14)
    ui:text("<text>defence_text_1", above, threat, style.heading {size = 19, align = "l"})
    ui:add(look.well(below, "#e3f8ea"))
    ui:text("<text>defence_text_3", below:inset(12, 4), promise, style.body {color = GAIN})
    ui:button("<btn>cancle", keep, {color = "blue", text = "defenceKeep"})
    ui:button("<btn>btnOk", use, {color = "green", text = "defenceUse"})
  end)
end

defence("popDefense_1", "👼", "#f5a10f", "defenceAngel", "defenceToll", "defenceNoToll")
defence("popDefense_2", "✂", "pink", "defenceCoupon", "defenceToll", "defenceHalfToll")
defence("popDefense_3", "👼", "#f5a10f", "defenceAngel", "defenceAttack", "defenceBlock")
defence("popDefense_4", "🛡", "blue", "defenceShield", "defenceAttack", "defenceBlock")

popups.window(spr, "popIsland_1", {w = 516, h = 320, title = "islandTitle", color = "#1fb5a3"}, function(ui, body)
  local text, choices = body:rows({24, "*"}, 10)
  ui:text(text, "islandText", style.body {size = 17})
  local ways = {
    {"🎲", "green", "islandRoll", "islandRollNote"}, {"💵", "blue"}, {"🗝", "purple", "islandCard", "islandCardNote"},
  }
  for i, tile in ipairs({choices:columns(3, 10)}) do
    local icon, tint, caption, noteId = unpack(ways[i])
    local picture, note, button = tile:inset(8):rows({"*", 22, 50}, 4)
    ui:add(look.tile(tile))
    ui:add(popups.medallion(icon, 90, tint), {at = picture})
    if noteId then
      ui:text(note, noteId, style.note)
      ui:button("<btn>btn_" .. i, button, {color = tint, text = caption})
    else
      local key, value = note:columns({"3*", "2*"}, 5)
      ui:text(key, "popSaving@note", style.note {align = "r"})
      ui:text("<_text>cost", value, style.note {align = "l", color = GAIN})
      ui:priceButton("<btn>btn_" .. i, button, {color = tint, text = "popPay@small", price = "<_text>escCost", size = 20, sample = "00"})
    end
  end
end)
