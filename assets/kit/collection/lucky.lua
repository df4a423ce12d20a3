-- Pictures and pieces of layout that the lucky-item screens share.
require "kit"

local lucky = {}

--- The two halves of a capsule of radius 50 around the origin.
function lucky.halves(tint)
  local function half(sweep, fill)
    local arc = ("M0 50 A50 50 0 0 %d 100 50 Z"):format(sweep)
    return draw.svg(around(0, 0, 108, 108), ('<path transform="translate(4 4)" d="%s" fill="%s" stroke="#23305a" '
      .. 'stroke-width="4" stroke-linejoin="round"/>'):format(arc, fill))
  end
  local top = draw.group {half(1, tint), draw.ellipse(around(0, 0, 26, 12), color.alpha("white", 0.65)):rotated(35):at(-22, 30)}
  local bottom = draw.group {half(0, "#fffdf6"), draw.star(20, {fill = "gold", stroke = "ink", width = 3})}
  return top:flat(), bottom:flat()
end

lucky.tints = {Normal = "#3d8bff", Premium = "#b45cff", LevelFull = "#ff9a2e"}

function lucky.capsule(tint) return draw.group {lucky.halves(tint)}:flat() end

--- "pop_iteminfo". `arrows` are the heights of the four slots, which lie to the right of `box`.
function lucky.toolTip(spr, box, arrows, withButtons)
  spr:layout("pop_iteminfo", {bound = box}, function(ui)
    local sizes = withButtons and {30, 28, "*", 46} or {30, 28, "*"}
    local name, stat, text, buttons = box:inset(14, 12):rows(sizes, 4)
    ui:add(look.bubble(box, nil, "tip"))
    for i, y in ipairs(arrows) do
      ui:add("<scene>arrow" .. i, look.bubbleTail(around(box.cx, y, box.w, 0), "r", "tip"))
    end
    ui:text("<text>itemname", name, style.heading)
    ui:text("<text>itemstat", stat, style.heading {size = 17, color = "blue"})
    ui:text("<text>iteminfo", text, style.body {size = 15})
    if not withButtons then return end
    local close, go = buttons:columns({"2*", "3*"}, 8)
    ui:button("<btn>close", close, {color = "blue", text = "luckyClose", style = {size = 17}})
    ui:button("<btn>goinven", go, {color = "green", text = "luckyToItems", style = {size = 17}})
  end)
end

return lucky
