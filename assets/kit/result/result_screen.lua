-- What the layouts of the result screen share: its measures, its headline and the three monopolies.
require "kit"

local result = {listWidth = 600, myRowHeight = 84, rowHeight = 56}

result.monopolies = {
  {key = "Triple", emblem = "👑", color = "red", title = "winTriple"},
  {key = "Line", emblem = "🏆", color = "blue", title = "winLine"},
  {key = "Resorts", emblem = "🏝", color = "green", title = "winResorts"},
}

--- A ribbon across the top edge of a frame.
function result.headline(frame, id, tint, ink)
  local width = math.min(frame.w - 30, 440)
  return draw.group({
    look.ribbon(around(0, 0, width, 68), tint),
    draw.label(id, around(0, 6, width - 128, 46), style.banner {color = ink or "gold", weight = 0.03}),
  }):at(frame.cx, frame.top)
end

--- Rays around the origin. They are sky blue, because thin gold over a dark ground turns olive.
function result.rays() return look.rays(250, "#8fd0ff"):animated(motion.spin(2000, -30)) end

--- The paper of a result with its footer; returns the room between headline and footer.
function result.frame(ui, frame, won)
  if won then ui:add(result.rays(), {at = {frame.cx, frame.top - 60}, scale = 2}) end
  ui:add(look.panel(frame, {border = won and "gold" or "line", radius = 26}))
  if won then
    for side = -1, 1, 2 do
      ui:add(draw.emoji("🎉", 58):scaled(side, 1):animated(motion.sway(8, 900)),
        {at = {frame.cx + side * 252, frame.top + 14}})
    end
  end
  ui:add(draw.emoji(won and "👑" or "🎲", 50):animated(motion.bob(3, 1400)), {at = {frame.cx, frame.top + 50}})

  local footer = frame:inset(16, 14):place("b", nil, 52)
  ui:button("<btn>Exit", footer:place("c", 210), {color = "green", text = "resultContinue"})
  local note, bar = footer:place("r", 180, 36):rows({"*", 10}, 4)
  ui:text(note, "resultMovesOn", style.note)
  ui:layer("<layer>dTimer", bar)
  ui:layer("<layer>event", footer:place("l", 185, 40))
  return frame:inset(16, 38, 16, 72)
end

function result.verdict(frame, won)
  if won then return result.headline(frame, "resultWin", "red") end
  return result.headline(frame, "resultLose", "blue", "white")
end

return result
