-- The measures of a character card, and the table of abilities that stands beside one.
require "kit"

local card = {}

card.face = rect(0, 0, 160, 210)
card.radius = 16
--- The size of name, grade and level: 12 on the smallest cards, which are shown at 0.45.
card.lettering = 27
--- The picture, and the name plate below it.
card.window, card.plate = card.face:inset(8):rows({"*", 40})

--- The largest card that fits an area, at an anchor of it.
function card.within(area, anchor)
  local scale = math.min(area.w / card.face.w, area.h / card.face.h)
  return area:place(anchor or "c", card.face.w * scale, card.face.h * scale)
end

--- The names of the abilities, by gauge number. The twelfth takes the first gauge on cards of the top grade.
card.abilityTexts = {"s1531", "s1852", "s1853", "s1854", "s1855", "s1856", "s1857", "s1859", "s1858", "s1863", "s2356"}

--- Their pictures, which stand in for the names where a card is small.
card.abilityIcons = {"🗝", "🎯", "🧾", "✂", "🔨", "🤞", "🤝", "gold", "🏆", "star", "🎲", "🏛"}

local NUMBER_WIDTH, ARROW_WIDTH = 22, 16

--- The scenes that cUtil::UpdateCompareAbility shows. A file needs them once if it has a table with `arrows`.
--- Each brings a dark ground for the number at its left, which the code colours like the arrow.
function card.compareArrows(spr)
  local ground = draw.box(rect(-ARROW_WIDTH / 2 - NUMBER_WIDTH, -8, NUMBER_WIDTH + ARROW_WIDTH, 16), {fill = "navy", radius = 8})
  spr:scene("statarrow", {ground, draw.polygon({-5, -4, 3, -4, -1, 4}, "#ff5ae7")})
  spr:scene("statdown", {ground, draw.polygon({-5, 4, 3, 4, -1, -4}, "#0dc1d6")})
end

--- The mark of a top-grade card's first gauge, which lays its own picture over the usual one.
function card.topAbility(ui, area, icon)
  ui:add("<scene>SclassBG", {draw.box(area, {fill = "cream", radius = 8}), look.icon(card.abilityIcons[12], icon)})
end

--- The controls that cUtil::UpdateAbilityGauge fills: {columns, dice, arrows, firstLabel}.
function card.abilities(ui, area, spec)
  spec = spec or {}
  local columns = spec.columns or 1
  local perColumn = math.ceil(#card.abilityTexts / columns)
  local lanes = {area:columns(columns, 12)}
  for i, text in ipairs(card.abilityTexts) do
    local row = select((i - 1) % perColumn + 1, lanes[math.ceil(i / perColumn)]:rows(perColumn))
    local icon, label, gauge, own, arrow, added =
      row:columns({19, columns == 1 and 138 or 125, "*", NUMBER_WIDTH + 3, spec.arrows and ARROW_WIDTH or 0, spec.dice and 26 or 0})
    icon, gauge = icon:place("l", 16, 16), gauge:place("c", nil, 10)
    ui:add(look.icon(card.abilityIcons[i], icon))
    if i == 1 then card.topAbility(ui, row:inset(-3, 0), icon) end
    ui:add(look.groove(gauge))
    ui:text(i == 1 and spec.firstLabel or "<text>gageInfoText_" .. i, label, text .. "@table",
      style.body {size = 13, align = "l"})
    ui:layer("<layer>gage_" .. i, gauge)
    if spec.arrows then ui:add("<scene>statarrow" .. i, "statarrow", {at = arrow, hidden = true}) end
    ui:text("<text>gageNum_" .. i, own, style.body {size = 13, align = "r"})
    if spec.dice then ui:text("<text>diceNum_" .. i, added, style.body {size = 13, color = "#18964a", align = "r"}) end
  end
end

--- What covers the abilities of a card that is only good for enchanting.
function card.materialNote(ui, area, textId, textSize)
  local note = area:inset(6)
  local picture, text = note:inset(8):rows(2)
  ui:add({draw.box(area, {fill = "paper", radius = 8}), look.well(note, "cream"), draw.emoji("✨", 52):at(picture)})
  ui:text("<text>special", text, textId, style.body {size = textSize})
end

--- The reverse of a card that has not been revealed, around the origin.
function card.cover(tint, mark)
  local box = card.face:centered()
  return draw.group({
    draw.box(box, {fill = draw.vertical(color.lighten(tint, 0.25), color.darken(tint, 0.2)), stroke = "white", width = 5,
      radius = card.radius}),
    look.rays(72):faded(0.6),
    draw.box(box:inset(13), {fill = "clear", stroke = color.alpha("white", 0.5), width = 2, radius = 9}),
    draw.label(mark, style.on(tint, 68) {weight = 0.04}),
  }):flat()
end

return card
