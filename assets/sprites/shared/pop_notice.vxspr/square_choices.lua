-- The notices that lie inside the ring of squares while the player picks among them. All is in board units, and keeps
-- to the diamond that the squares leave free.
require "kit"
local cards = require "world.chance_cards"
local popups = require "kit.game.popups"
local turnTab = require "kit.board.turn_tab"
local wording = require "kit.wording"

local spr = file "pop_notice"
local onBoard = popups.onBoard
local BOUND = onBoard(0, 600, 380)
local CAPTION = {size = 27}

local function button(ui, name, area, tint, text)
  ui:button(name, area, {color = tint, text = text, style = CAPTION})
end

-- A card under a picture: {icon, color, title, wayOut, wayOutText}. Calls content(ui, area) for the card's text.
local function notice(name, spec, content)
  spr:layout(name, {bound = BOUND}, function(ui)
    local card = onBoard(22, 440, 160)
    local title, text = card:inset(18, 24, 18, 12):rows({42, "*"})
    ui:add(look.panel(card, {border = spec.color, radius = 28}))
    ui:add(popups.medallion(spec.icon, 104, spec.color), {at = onBoard(132, 0, 0)})
    ui:text("<text>title", title, spec.title, style.heading {size = 32, color = color.darken(spec.color, 0.2)})
    content(ui, text)
    if spec.wayOut then button(ui, spec.wayOut, onBoard(-100, 230, 66), "blue", spec.wayOutText or "popNoThanks@board") end
  end)
end

local function sentence(id)
  return function(ui, area) ui:text("<text>popText_2", area, id, style.body {size = 23}) end
end

notice("popOlympic", {icon = "🏆", color = "#f5a10f", title = "pickGames", wayOut = "<btn>taxOk"}, sentence "pickGamesText")
notice("popFreeBuild", {icon = "🏗", color = "green", title = "pickBuild", wayOut = "<btn>Cancel"}, sentence "pickBuildText")
-- The game stretches this second over the time left.
local TIME_BAR = around(0, 0, 300, 14)
spr:scene("timeBar", turnTab.draining(TIME_BAR, 1000, "red"), {time = 1000, bound = TIME_BAR})
notice("popSpacetour", {icon = "🧳", color = "blue", title = "pickTour", wayOut = "<btn>taxOk", wayOutText = "pickRollInstead"},
  function(ui, area)
    sentence "pickTourText"(ui, area:inset(0, 0, 0, 16))
    ui:add("<scene>timeBar", "timeBar", {at = area:place("b", 300, 14), loop = false})
  end)
notice("popBlackHole", {icon = "🌀", color = "purple", title = "pickHole", wayOut = "<btn>taxOk"}, sentence "pickHoleText")

local ATTACKS = {
  {11, "popEarthquake", "earthquake"}, {13, "popSellout", "sellOut"}, {14, "popCityBlackout", "blackout"},
  {15, "popYellowSandstorm", "yellowSand"}, {18, "popEpidemic", "epidemic"}, {19, "popAlieninvasion", "alien"},
}
for _, attack in ipairs(ATTACKS) do
  local card = cards[attack[1]]
  spr:scene(attack[3], draw.label({"exclaimed", wording.of(card.nameId)}, style.banner))
  notice(attack[2], {icon = card.icon, color = "red", title = card.nameId}, function(ui, area)
    local hint = onBoard(-92, 290, 48)
    sentence(card.textId)(ui, area)
    ui:text(hint, "pickTarget", style.banner {size = 30})
    ui:layer("<layer>title", onBoard(-148, 0, 0))
  end)
end

-- Two steps, each with a box that the code ticks. The second is pale until its turn.
local function steps(first, second)
  return function(ui, area)
    for i, row in ipairs({area:inset(24, 2):rows(2)}) do
      local box, text = row:place("l", 30, 30), row:inset(42, 0, 0, 0)
      local words = style.body {size = 23, align = "l"}
      ui:add(look.checkBox(box))
      ui:add("<scene>check" .. i, look.tick(box))
      ui:text("<text>popText_" .. i, text, i == 1 and first or second, words)
      if i == 2 then ui:text("<text>popText_2_Dark", text, second .. "@dim", words {color = "#a9b1cc"}) end
    end
  end
end

local gift, swap = cards[21], cards[12]
notice("popUlban_Donation", {icon = gift.icon, color = "pink", title = gift.nameId}, steps("pickOwnCity", "pickReceiver"))
notice("popUlban_Change", {icon = swap.icon, color = "blue", title = swap.nameId, wayOut = "<btn>Cancel"},
  steps("pickOwnCity", "pickRivalCity"))

local WAY_BUTTON, SELL_BUTTON = rect(0, 0, 168, 62), rect(0, 0, 220, 66)

local function highlight(name, area)
  spr:animation(name, {
    draw.box(area:inset(-6), {stroke = "gold", width = 7, radius = 24}):animated(motion.blink(0.3, 700)),
    draw.emoji("👆", 48):at(area.right - 14, area.y + 4):animated(motion.bob(6, 700)),
  })
end
highlight("eft_Recom", WAY_BUTTON)
highlight("eft_Recom_OK", SELL_BUTTON)

spr:layout("popBankrupt", {bound = BOUND}, function(ui)
  local card, ribbon = onBoard(78, 350, 120), onBoard(150, 280, 50)
  local hint, captions, figures = card:inset(14, 22, 14, 6):rows({32, 24, "*"})
  ui:add({look.panel(card, {border = "red", radius = 24}), look.ribbon(ribbon, "red")})
  ui:text(ribbon:inset(36, 0, 36, 9), "debtTitle", style.on("red", 28))
  ui:text("<text>saleHint", hint, "debtText", style.body {size = 21})
  ui:text("<text>the sale of", hint, "debtUncovered", style.body {size = 21})
  for i, column in ipairs({{"debtOwed", "red"}, {"debtSurplus", "#18964a"}}) do
    ui:text((select(i, captions:columns(2))), column[1], style.note {size = 19})
    ui:text("<text>subNum_" .. i, (select(i, figures:columns(2))), style.heading {size = 32, color = column[2]})
  end

  local ways = {onBoard(-20, 3 * WAY_BUTTON.w + 20, WAY_BUTTON.h):columns(3, 10)}
  local sell = onBoard(-94, SELL_BUTTON.w, SELL_BUTTON.h)
  local loansLeft = ways[2]:place("r", 70, 30, 12):moved(0, 4)
  button(ui, "<btn>Tax_1", ways[1], "blue", "debtSuggest")
  ui:button("<btn>Tax_2", ways[2], {color = "purple"})
  ui:text("<_text>", ways[2]:inset(10, 0, 86, look.buttonLip), "debtLoan", style.caption(CAPTION))
  ui:add("<_scene>loansLeft", draw.box(loansLeft, {fill = "white", radius = 15}))
  ui:text("<_text>subTitle_2", loansLeft:place("l", 20, nil, 5), style.body {size = 21})
  ui:text("<_text>", loansLeft:inset(26, 0, 4, 0), "debtLoansLeft", style.body {size = 21, align = "l"})
  button(ui, "<btn>Tax_3", ways[3], "red", "debtGiveUp")
  button(ui, "<btn>taxOk", sell, "green", "debtSell")
  for i, way in ipairs(ways) do ui:layer("<layer>recom_tax" .. i, way) end
  ui:layer("<layer>recom_ok", sell)
end)
