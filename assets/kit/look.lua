-- The game's recurring pieces as art. Each fills the rectangle it is given and has its origin at the centre.
local Art = require "kit.art"
local Rect = require "kit.rect"
local color = require "kit.color"
local draw = require "kit.draw"
local motion = require "kit.motion"
local options = require "kit.options"
local style = require "kit.style"

local look = {headerHeight = 54, buttonLip = 4}

local lighten, darken, alpha = color.lighten, color.darken, color.alpha

local function around(rect, make) return Art.of(make(rect:centered())):at(rect) end

--- A raised sheet of paper: {color, border, radius, shadow}.
function look.panel(rect, spec)
  spec = options.check(spec, "color border radius shadow")
  return draw.box(rect, {
    fill = spec.color or "paper", stroke = spec.border, width = 3, radius = spec.radius or 18,
    shadow = spec.shadow ~= false,
  })
end

--- A sunken area inside a panel: behind lists, fields and figures.
function look.well(rect, tint) return draw.box(rect, {fill = tint or "mist", radius = 12}) end

--- A dark, see-through capsule for white text on a backdrop.
function look.pill(rect, tint) return draw.box(rect,
  {fill = tint or alpha("navy", 0.72), radius = math.min(rect.h / 2, 22)}) end

function look.field(rect) return draw.box(rect, {fill = "white", stroke = "line", width = 2, radius = 12}) end

function look.divider(rect) return draw.box(rect:place("c", rect.w, 2), {fill = "line", radius = 1}) end

local TILES = {
  normal = {"white", "line"}, selected = {"cream", "#ffb01f"}, locked = {"mist", "line"}, mine = {"#e2efff", "blue"},
}

--- A list row or a choice: "normal", "selected", "locked" or "mine".
function look.tile(rect, state)
  local colors = TILES[state or "normal"] or error("unknown tile state '" .. state .. "'", 2)
  return draw.box(rect, {fill = colors[1], stroke = colors[2], width = 2, radius = 14})
end
look.row = look.tile

--- A popup's paper with a coloured header.
function look.frame(rect, tint, headerHeight)
  local radius, header = 24, headerHeight or look.headerHeight
  tint = tint or "blue"
  return draw.stretchy(rect, {radius + 8, math.max(header, radius + 8), radius + 8, radius + 8}, function(box)
    local band = box:place("t", box.w, header)
    local face = Art.of({
      draw.box(box, "paper"),
      header > 0 and draw.box(band, draw.vertical(lighten(tint, 0.14), tint)),
      header > 0 and draw.box(band:place("b", box.w, 3), darken(tint, 0.12)),
    })
    return face:clipped(draw.box(box, {fill = "white", radius = radius})):shadowed(3)
  end)
end

--- The point of a bubble, at an anchor of its rectangle ("b", "t", "l", "r", "bl", "tr"...).
function look.bubbleTail(rect, anchor, tint)
  local spot = rect:inset(#anchor > 1 and 26 or 0, 0):place(anchor, 0, 0)
  local tip = Art.of({draw.polygon({-8, 2.5, -8, 1, 0, -8, 8, 1, 8, 2.5}, tint),
    draw.line({-8, 1, 0, -8, 8, 1}, "ink", 2)})
  return tip:rotated(({b = 0, r = 90, t = 180, l = 270})[anchor:sub(1, 1)]):at(spot):flat()
end

--- A bubble, with a tail at that anchor if one is given: white for what somebody says, "tip" for the game's hints.
function look.bubble(rect, tail, tint)
  local body = draw.box(rect, {fill = tint or "white", stroke = "ink", width = 2, radius = 12})
  return tail and Art.of({body, look.bubbleTail(rect, tail, tint)}):pivot(rect) or body
end

--- The glossy face of a button; `state` is nil, "pressed" or "disabled". A `round` one is a disc or a capsule.
function look.button(rect, tint, state, round)
  tint = state == "disabled" and "#bcc3d9" or tint or "blue"
  local side = math.min(rect.w, rect.h)
  local radius = round and side / 2 or math.min(18, side * 0.36)
  local sunk = state == "pressed" and look.buttonLip - 1 or 0
  local top, bottom = lighten(tint, 0.1), tint
  if sunk > 0 then top, bottom = darken(tint, 0.12), darken(tint, 0.04) end
  local border = radius + 10
  return draw.stretchy(rect, {border, nil, border, nil}, function(box)
    local face = box:inset(0, sunk, 0, look.buttonLip - sunk)
    local isDisc = round and rect.w == rect.h
    local gloss = face:inset(round and side * 0.17 or 4, 3):place("t", nil, face.h * 0.4)
    local sheen = draw.vertical(alpha("white", sunk > 0 and 0.16 or 0.36), alpha("white", 0.1))
    return {
      draw.box(box:inset(0, sunk, 0, 0), {fill = darken(tint, 0.32), radius = radius, shadow = sunk == 0 and 1.2}),
      draw.box(face, {fill = draw.vertical(top, bottom), radius = radius}),
      isDisc and draw.ellipse(gloss, sheen) or draw.box(gloss, {fill = sheen, radius = radius}),
    }
  end)
end

function look.tab(rect, active, tint)
  tint = active and (tint or "blue") or darken(tint or "blue", 0.42)
  return draw.box(rect, {
    fill = draw.vertical(lighten(tint, active and 0.18 or 0.06), tint), stroke = active and "gold" or nil, width = 3, radius = 14,
    shadow = active and 1.5,
  })
end

local SYMBOLS = {
  close = {{-1, -1, 1, 1}, {-1, 1, 1, -1}}, plus = {{-1.2, 0, 1.2, 0}, {0, -1.2, 0, 1.2}}, minus = {{-1.2, 0, 1.2, 0}},
  check = {{-1.3, 0, -0.4, -0.9, 1.3, 1}}, left = {{0.5, 1.2, -0.7, 0, 0.5, -1.2}},
  right = {{-0.5, 1.2, 0.7, 0, -0.5, -1.2}},
  up = {{-1.2, -0.5, 0, 0.7, 1.2, -0.5}}, down = {{-1.2, 0.5, 0, -0.7, 1.2, 0.5}},
  back = {{-0.1, 1.2, -1.3, 0, -0.1, -1.2}, {-1.2, 0, 1.4, 0}},
  home = {{-1.6, 0, 0, 1.5, 1.6, 0}, {-1.05, 0.3, -1.05, -1.3, 1.05, -1.3, 1.05, 0.3}},
  menu = {{-1.3, 1.1, 1.3, 1.1}, {-1.3, 0, 1.3, 0}, {-1.3, -1.1, 1.3, -1.1}},
}

local function symbol(strokes, size, tint, outline)
  local rims, faces = {}, {}
  for i, stroke in ipairs(strokes) do
    local points = {}
    for j, value in ipairs(stroke) do points[j] = value * size * 0.22 end
    rims[i], faces[i] = outline and draw.line(points, outline, size * 0.27) or false,
      draw.line(points, tint, size * 0.16)
  end
  return Art.of({rims, faces}):flat()
end

local function goldCoin(size)
  local radius = size * 0.47
  return Art.of({
    draw.circle(radius, "#d98a0b"):at(0, -size * 0.03),
    draw.circle(radius, draw.vertical("#ffe680", "#ffbe1f")):at(0, size * 0.02),
    draw.circle(radius * 0.74, {fill = "#ffd23f", stroke = "#eba313", width = size * 0.05}):at(0, size * 0.02),
    draw.star(radius * 0.5, "#fff6c9"):at(0, size * 0.02),
  }):flat()
end

local CURRENCIES = {diamond = "💎", clover = "🍀", cash = "💵", gift = "🎁", star = "⭐", lock = "🔒"}

--- An icon of a size or in a rectangle: an emoji; "gold", "diamond", "clover", "cash", "gift", "star", "lock";
--- or a stroke symbol in `tint`: close, plus, minus, check, left, right, up, down, back, home, menu.
function look.icon(name, size, tint, outline)
  if Rect.is(size) then return look.icon(name, math.min(size.w, size.h), tint, outline):at(size) end
  if SYMBOLS[name] then return symbol(SYMBOLS[name], size, tint or "white", outline) end
  if name == "gold" then return goldCoin(size) end
  return draw.emoji(CURRENCIES[name] or name, size)
end

--- A small capsule for a count or a word; `label` is baked in if given.
function look.badge(rect, tint, label)
  tint = tint or "red"
  return around(rect, function(box)
    return {
      draw.box(box, {fill = draw.vertical(lighten(tint, 0.15), tint), stroke = "white", width = 2, radius = box.h / 2,
        shadow = 1}),
      label and draw.label(label, box:inset(4, 0), style.on(tint, math.max(12, box.h * 0.58))),
    }
  end)
end

function look.checkBox(rect) return draw.box(rect,
  {fill = "white", stroke = "grey", width = 2, radius = rect.h * 0.28}) end

function look.tick(rect)
  return around(rect, function(box)
    return {draw.box(box, {fill = "green", radius = box.h * 0.28}), look.icon("check", box.h * 0.9)}
  end):flat()
end

function look.switch(rect, on)
  return around(rect, function(box)
    return {
      draw.box(box, {fill = on and "green" or "#bcc3d9", radius = box.h / 2}),
      draw.ellipse(box:place(on and "r" or "l", box.h - 6, box.h - 6, 3), {fill = "white", shadow = 1}),
    }
  end)
end

--- The groove behind a gauge.
function look.groove(rect, tint) return draw.box(rect, {fill = tint or "#d9deef", radius = rect.h / 2}) end

--- A face in a coloured ring.
function look.portrait(rect, face, tint)
  tint = tint or "blue"
  return around(rect, function(box)
    return {
      draw.ellipse(box, {fill = lighten(tint, 0.6), stroke = tint, width = math.max(2, box.w * 0.05)}),
      face and draw.emoji(face, box:inset(box.w * 0.17)),
    }
  end)
end

--- A banner for headlines. Its band ends 0.6 of its height from either side, and folds back by 0.24 to the tails.
function look.ribbon(rect, tint)
  tint = tint or "red"
  return around(rect, function(box)
    local h = box.h
    local band = box:inset(h * 0.6, 0, h * 0.6, h * 0.16)
    local turn, tailTop = -h * 0.24, h * 0.26
    local tail = Art.of({
      draw.polygon({turn, tailTop, h * 0.6, tailTop, h * 0.34, (tailTop + box.y) / 2, h * 0.6, box.y, turn, box.y},
        darken(tint, 0.18)),
      draw.polygon({turn, band.y + 2, 0, band.y + 2, 0, band.y, turn, box.y}, darken(tint, 0.55)),
    }):flat()
    return {
      tail:at(band.right, 0), tail:scaled(-1, 1):at(band.x, 0),
      draw.box(band, {fill = draw.vertical(lighten(tint, 0.18), tint), radius = 2}),
    }
  end)
end

--- The dark ground of a reveal. It is far larger than the screen, to cover that while its window grows.
function look.veil() return draw.box(Rect.screen, alpha("#141b3e", 0.93)):scaled(4) end

--- Wedges of light spreading from the origin.
function look.rays(radius, tint, count)
  count = count or 12
  local wedges = {}
  for i = 0, count - 1 do
    local from, to = 2 * math.pi * i / count, 2 * math.pi * (i + 0.5) / count
    wedges[i + 1] = ("M0 0L%.1f %.1fL%.1f %.1fZ")
      :format(radius * math.cos(from), radius * math.sin(from), radius * math.cos(to), radius * math.sin(to))
  end
  tint = tint or "white"
  local fade = draw.radial(tint, color.alpha(tint, 0.55), color.alpha(tint, 0))
  return draw.path(table.concat(wedges), Rect.around(0, 0, 2 * radius), fade):flat(math.min(2, 256 / radius))
end

--- Rays behind a whole screen. They fade at its top and bottom, since a taller window continues what is there.
function look.screenRays(center, opacity)
  local lit = draw.vertical("clear", "white", "white", "white", "white", "white", "white", "white", "clear")
  return look.rays(420):faded(opacity):at(center):clipped(draw.box(Rect.screen, lit)):flat(0.75)
end

--- A card of a grade (0 to 4), with its letter and, if given, an emoji face. The lowest fifth is a plate for a name.
function look.card(rect, grade, face)
  local tint = color.grades[grade] or error("grades run from 0 to 4", 2)
  return around(rect, function(box)
    local unit = box.w / 100
    local window = box:inset(6 * unit, 6 * unit, 6 * unit, box.h * 0.22)
    local stage = Art.of({
      draw.box(window, draw.vertical(lighten(tint, 0.45), lighten(tint, 0.85))), look.rays(box.h * 0.6):faded(0.7)
        :at(window),
    })
    local frame = Art.of({
      draw.box(box, {fill = draw.vertical(lighten(tint, 0.25), darken(tint, 0.1)), stroke = darken(tint, 0.3),
        width = 1.5 * unit, radius = 12 * unit, shadow = 2 * unit}),
      stage:clipped(draw.box(window, {fill = "white", radius = 8 * unit})),
      draw.label(color.gradeNames[grade], window:place("tl", 34 * unit, 24 * unit, 5 * unit, 2 * unit),
        style.on(tint, 22 * unit) {align = "l", outlineWidth = 0.13, weight = 0.03}),
    })
    return {frame:flat(), face and draw.emoji(face, window:inset(13 * unit):moved(0, -3 * unit))}
  end)
end

function look.cloud(width, tint)
  local unit = width / 100
  local puffs = {draw.box(Rect.new(-50 * unit, -22 * unit, width, 30 * unit), {fill = "white", radius = 15 * unit})}
  for _, puff in ipairs({{-22, 6, 17}, {4, 10, 24}, {28, 2, 14}}) do
    puffs[#puffs + 1] = draw.circle(puff[3] * unit, "white"):at(puff[1] * unit, puff[2] * unit)
  end
  return Art.of(puffs):flat():tinted(tint or "white")
end

local BACKDROPS = {
  sky = {"#3fa4f6", "#bfeaff"}, sunset = {"#ff8f6b", "#ffe3a3"}, mint = {"#2fc4b2", "#d2f8d9"},
  grape = {"#7a5cf0", "#e2c9ff"}, night = {"#161d4a", "#44529f"},
}
local CLOUDS = {{95, 340, 130}, {690, 326, 150}, {250, 170, 80}, {590, 190, 100}}

-- Towers under domes, gables and spires, behind hills.
local function skyline(rect, tint)
  local parts, x, n = {}, 4, 0
  while true do
    n = n + 1
    local w, h = 30 + n * 37 % 26, 70 + n * n * 29 % 40
    if x + w + 3 > rect.w then break end -- what is cut by the edge would run on beside a narrower picture
    local middle, top = x + w / 2, h - 8
    parts[#parts + 1] = draw.box(Rect.new(x, -8, w, h), {fill = "white", radius = 3})
    parts[#parts + 1] = n % 3 == 0 and draw.circle(w / 2, "white"):at(middle, top)
      or n % 3 == 1 and draw.polygon({x - 3, top - 2, x + w + 3, top - 2, middle, top + w * 0.6}, "white")
      or draw.polygon({middle - 4, top - 2, middle + 4, top - 2, middle, top + 26}, "white")
    x = x + w + 5 + n % 4 * 7
  end
  local function hills(heights, fill)
    local path = ("M0 0V%gQ%g %g %g %gT%g %gV0Z")
      :format(heights[1], rect.w * 0.25, heights[2], rect.w * 0.52, heights[3], rect.w, heights[4])
    return draw.path(path, Rect.new(0, 0, rect.w, 140), fill)
  end
  return Art.of({hills({70, 24, 58, 82}, color.alpha("white", 0.16)), Art.of(parts):faded(0.3), hills({40, 72, 40, 50}, tint)})
    :clipped(draw.box(Rect.new(0, 0, rect.w, 140), "white")):flat(1)
end

--- A whole screen's background with drifting clouds: "sky", "sunset", "mint", "grape" or "night".
function look.backdrop(theme, rect)
  rect = rect or Rect.screen
  local colors = BACKDROPS[theme or "sky"] or error("unknown backdrop '" .. theme .. "'", 2)
  local parts = {draw.box(rect, draw.vertical(unpack(colors))), skyline(rect, color.mix(colors[2], colors[1], 0.3))
    :at(rect.x, rect.y), theme ~= "night" and draw.glow(170, "white"):faded(0.5):at(rect.right - 170, rect.top - 170) or false}
  for i, cloud in ipairs(CLOUDS) do
    parts[#parts + 1] = look.cloud(150):scaled(cloud[3] / 150):faded(theme == "night" and 0.1 or 0.45)
      :at(rect.x + cloud[1] * rect.w / 800, rect.y + cloud[2] * rect.h / 480)
        :animated(motion.drift(i % 2 == 0 and 18 or -18, 12000))
  end
  return Art.of(parts)
end

--- The band across a screen that holds its title and back button, to go with a backdrop's theme.
function look.titleBar(rect, theme)
  local tint = BACKDROPS[theme or "sky"][1]
  return draw.box(rect, draw.vertical(darken(tint, 0.36), darken(tint, 0.24)))
end

return look
