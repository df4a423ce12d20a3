-- The areas of the inventory screen, and the bar beside its lists.
require "kit"
local card = require "kit.collection.card"

local inventory = {}

--- The tab buttons; where a tab puts its panels; the shelf with the list; and the strip at the foot.
inventory.tabs = rect(6, 183, 142, 248)
inventory.stage = rect(155, 183, 640, 248)
inventory.shelf = rect(0, 40, 800, 137)
inventory.foot = rect(0, 0, 800, 40)

--- The dice screen's column: the way back, as high as on the card screen, then its tab and two buttons.
function inventory.diceButtons() return inventory.tabs:rows({inventory.tabs:rows(5, 5).h, "*", "*", "*"}, 5) end

--- The sheets of a panel that slides half out of sight: the one of the part that stays, and the one that it rests on.
--- A `<_…>` control that follows goes with the latter.
function inventory.slidingSheets(ui, whole, part)
  ui:add("<scene>partSheet", look.panel(part), {hidden = true})
  ui:add("<scene>wholeSheet", look.panel(whole))
end

--- The ground of a panel that waits right beside the screen, where not even its shadow may show.
function inventory.sidePanel(area) return look.panel(area:inset(1, 0, 0, 0), {border = "gold", shadow = false}) end

function inventory.shelfArt()
  return {
    draw.box(inventory.shelf, draw.vertical(color.alpha("navy", 0.35), color.alpha("navy", 0.6))):flat(0.5),
    draw.box(inventory.foot, "navy"), draw.box(inventory.foot:place("t", nil, 3), "gold"),
  }
end

--- The mark of something not yet seen, in the top right corner of a rectangle.
function inventory.newMark(area) return look.badge(area:place("tr", 42, 20), "red", "markNew"):animated(motion.pulse(1.1, 900)) end

local BAR = {origin = {1, 42}, bound = rect(1, 42, 250, 132)}
local SHOP, SORTS = rect(6, 45, 242, 126):columns({112, "*"}, 6)

--- Three cards, face down, around the origin.
function inventory.cardFan(scale)
  local cards = {}
  for i, grade in ipairs({1, 2, 4}) do
    cards[i] = card.cover(color.grades[grade], "?"):rotated((2 - i) * 16):at((i - 2) * 74, i == 2 and 11 or 0)
  end
  return draw.group(cards):scaled(scale):flat()
end

local function shopButton(ui)
  local function face(state)
    local fan = inventory.cardFan(0.27):at(SHOP.cx, SHOP.cy + 18)
    return {look.button(SHOP, "pink", state), state and fan or fan:animated(motion.sway(5, 1800))}
  end
  ui:button("<btn>shop", SHOP, {art = face(), pressed = face("pressed")})
  ui:text("<_text>shop", SHOP:place("b", nil, 34, 0, 8), "cardShop", style.on("pink", 19))
end

--- "listBtn" with the shop button, and what `more(ui)` adds.
function inventory.shopBar(spr, more)
  spr:layout("listBtn", BAR, function(ui)
    shopButton(ui)
    more(ui)
  end)
end

--- "listBtn" as CardListTab needs it. `more(ui)` may add controls, for which the foot has room.
function inventory.listBar(spr, more)
  spr:scene("arrowdown", look.icon("down", 20, "gold", "ink"))
  spr:scene("arrowup", look.icon("up", 20, "gold", "ink"))
  spr:layout("listBtn", BAR, function(ui)
    shopButton(ui)
    local places = {SORTS:rows(2, 6)}
    for i, sort in ipairs({{"Rating", "cardSortGrade"}, {"Latest", "cardSortAge"}}) do
      ui:button("<btn>" .. sort[1], places[i], {color = "blue"})
      ui:text("<_text>" .. sort[1], places[i]:inset(26, 0, 26, 4), sort[2], style.on("blue", 18))
      ui:add("<_scene>select_ef" .. i, draw.box(places[i], {fill = "clear", stroke = "gold", width = 3, radius = 18})
        :animated(motion.blink(0.5, 1400)))
      ui:add("<_scene>" .. sort[1] .. "_arrow", "arrowdown", {at = places[i]:place("r", 20, 20, 7, 2)})
    end
    ui:text("<text>cardea", inventory.foot:place("r", 150, 28, 12), style.light {size = 17, align = "r"})
    if more then more(ui) end
  end)
end

return inventory
