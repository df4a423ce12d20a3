-- A card's ability gauges beside a dice's status list.
require "kit"
local spr = file "ability_panel"

spr:scene("statarrow", look.icon("up", 12, "pink"))
spr:scene("statdown", look.icon("down", 12, "cyan"))

spr:layout("card", function(ui)
  ui:add(look.panel(rect(20, 40, 420, 400)))
  ui:add("<scene>SclassBG", draw.box(rect(30, 400, 400, 30), "cream"))
  ui:text("<text>gageInfoText_1", rect(36, 400, 130, 30), style.note)
  for slot, row in ipairs {rect(170, 52, 260, 378):rows(12)} do
    local bar, number, added, arrow = row:columns {140, 40, 40, "*"}
    ui:layer("<layer>gage_" .. slot, bar:place("c", nil, 10))
    ui:text("<text>gageNum_" .. slot, number, style.body)
    ui:text("<text>diceNum_" .. slot, added, style.note)
    ui:add("<scene>statarrow" .. slot, "statarrow", {at = arrow})
  end
end)

spr:layout("dice", function(ui)
  ui:add(look.panel(rect(450, 200, 330, 240)))
  for slot, row in ipairs {rect(460, 210, 310, 220):rows(6)} do
    local label, bar, numbers = row:columns {120, 120, "*"}
    ui:text("<text>status_" .. slot, label, style.note)
    ui:layer("<layer>gauge_" .. slot, bar:place("c", nil, 10))
    ui:text("<text>gageNum_" .. slot, numbers, style.note)
  end
end)
