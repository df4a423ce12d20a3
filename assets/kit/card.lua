-- The measures of a character card, and the table of abilities that stands beside one.
require "kit"

local card = {}

card.face = rect(0, 0, 160, 210)
card.radius = 16
--- The picture, and the name plate below it.
card.window, card.plate = card.face:inset(8):rows({"*", 40})

--- The largest card that fits an area, at an anchor of it.
function card.within(area, anchor)
  local scale = math.min(area.w / card.face.w, area.h / card.face.h)
  return area:place(anchor or "c", card.face.w * scale, card.face.h * scale)
end

--- The names of the abilities, by gauge number. The twelfth takes the first gauge on cards of the top grade.
card.abilityTexts = {"s1531", "s1852", "s1853", "s1854", "s1855", "s1856", "s1857", "s1859", "s1858", "s1863", "s2356"}

--- The scenes that cUtil::UpdateCompareAbility shows. A file needs them once if it has a table with `arrows`.
function card.compareArrows(spr)
  spr:scene("statarrow", draw.polygon({-5, -4, 5, -4, 0, 5}, "#ff5ae7"):animated(motion.bob(1.5, 700)))
  spr:scene("statdown", draw.polygon({-5, 4, 5, 4, 0, -5}, "#0dc1d6"):animated(motion.bob(1.5, 700)))
end

--- The controls that cUtil::UpdateAbilityGauge fills: {columns, dice, arrows, firstLabel}.
function card.abilities(ui, area, spec)
  spec = spec or {}
  local columns = spec.columns or 1
  local perColumn = math.ceil(#card.abilityTexts / columns)
  local lanes, rows, grooves = {area:columns(columns, 12)}, {}, {}
  local function cells(row) return row:columns({114, "*", 20, spec.dice and 24 or 0, spec.arrows and 10 or 0}, 1) end
  for i in ipairs(card.abilityTexts) do
    rows[i] = select((i - 1) % perColumn + 1, lanes[math.ceil(i / perColumn)]:rows(perColumn))
    grooves[i] = look.groove(select(2, cells(rows[i])):place("c", nil, 10))
  end

  ui:add("<scene>SclassBG", draw.box(rows[1]:inset(-3, 0), {fill = color.alpha("gold", 0.3), radius = 8}))
  ui:add(grooves)
  for i, row in ipairs(rows) do
    local label, gauge, own, added, arrow = cells(row)
    ui:text(i == 1 and spec.firstLabel or "<text>gageInfoText_" .. i, label, card.abilityTexts[i],
      style.body {size = 12, align = "l"})
    ui:layer("<layer>gage_" .. i, gauge:place("c", nil, 10))
    ui:text("<text>gageNum_" .. i, own, style.body {size = 13, align = "r"})
    if spec.dice then ui:text("<text>diceNum_" .. i, added, style.body {size = 12, color = "green", align = "r"}) end
    if spec.arrows then ui:add("<scene>statarrow" .. i, "statarrow", {at = arrow, hidden = true}) end
  end
end

--- What covers the abilities of a card that is only good for enchanting.
function card.materialNote(ui, area, textSize)
  local picture, text = area:inset(8):rows({"2*", "3*"})
  ui:add({draw.box(area, {fill = "cream", radius = 10}), draw.emoji("🍼", math.min(52, picture.h)):at(picture)})
  ui:text("<text>special", text, "cardMaterialNote@" .. textSize, style.body {size = textSize})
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
