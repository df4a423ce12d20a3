-- The tab that stands out from the panel of the player whose turn it is, around the origin.
local turnTab = {area = around(0, 0, 126, 36), bar = around(0, -9, 110, 10)}

local WORDS = around(0, 7, 110, 18)

function turnTab.face(fill, words, ink)
  return draw.group({draw.box(turnTab.area, {fill = fill, stroke = "navy", width = 2, radius = 11}),
    draw.label(words, WORDS, {size = 15, color = ink, weight = 0.04})}):flat()
end

--- Drains in `ms`, and has the colour `last` in its last quarter.
function turnTab.draining(bar, ms, last)
  local left, hurry = bar:inset(1.5), 0.75 * ms
  local drain = motion.keys {{0}, {ms, sx = 0}} +
    motion.keys {{0, color = "#22c95e"}, {0.45 * ms}, {0.55 * ms, color = "orange"}, {hurry - 1}, {hurry, color = last}}
  return draw.group({
    draw.box(bar, {fill = "navy", radius = bar.h / 2}),
    draw.group({draw.box(rect(0, -left.h / 2, left.w, left.h), {fill = "white", radius = left.h / 2})}):at(left.x, left.cy):animated(drain),
  })
end

-- Its last quarter turns the tab red.
function turnTab.timeBar(ms)
  local hurry, blink = 0.75 * ms, ms / 40
  local flash = motion.keys {{0}, {math.floor(blink / 2), opacity = 0.6}, {blink, opacity = 1}}:times(10):after(hurry)
  return {
    turnTab.face("white", "", "white"):animated(motion.during(hurry)),
    turnTab.face("#f5222d", "turnHurry", "white"):animated(motion.during(hurry) + flash),
    turnTab.draining(turnTab.bar, ms, "white"),
  }
end

return turnTab
