-- Shapes, emoji and lettering, each returned as art whose origin is its centre unless said otherwise.
-- A paint is a fill, or {fill, stroke, width, radius, shadow}. A fill is a colour or a gradient.
local Art = require "kit.art"
local Rect = require "kit.rect"
local color = require "kit.color"
local faces = require "kit.faces"
local motion = require "kit.motion"
local options = require "kit.options"
local things = require "kit.things"
local wording = require "kit.wording"

local draw = {group = Art.of}

local EMOJI_WIDTH, EMOJI_HEIGHT = 136, 128
-- Beyond this size the font has too few pixels, and its picture is enlarged with the edges kept sharp.
local PLAIN_EMOJI_SIZE, EMOJI_ZOOM = 64, 3
local DEFAULT_SIZE, CAP_HEIGHT, LINE_HEIGHT = 18, 0.7, 1.2
local STRETCHED_MIDDLE = 4

local function gradient(element, attributes, colors)
  local stops = {}
  for i, stop in ipairs(colors) do
    stops[i] = ('<stop offset="%g" stop-color="%s"/>'):format((i - 1) / (#colors - 1), color.css(stop))
  end
  return {gradient = ('<%s id="@" %s>%s</%s>'):format(element, attributes, table.concat(stops), element)}
end

--- Evenly spaced colours: top to bottom, left to right, and centre to rim.
function draw.vertical(...) return gradient("linearGradient", 'x1="0" y1="1" x2="0" y2="0"', {...}) end
function draw.horizontal(...) return gradient("linearGradient", "", {...}) end
function draw.radial(...) return gradient("radialGradient", "", {...}) end

local function readPaint(paint)
  if type(paint) ~= "table" or paint.gradient or paint[1] then return {fill = paint or "white"} end
  return options.check(paint, "fill stroke width radius shadow")
end

local function svgFill(fill)
  if not fill then return "", "none" end
  if type(fill) == "table" and fill.gradient then return Art.define(fill.gradient) end
  return "", color.css(fill)
end

local function strokeWidth(paint) return paint.stroke and (paint.width or 2) or 0 end

local function shape(element, box, paint, overflow)
  local fillDefinition, fill = svgFill(paint.fill)
  local strokeDefinition, stroke = svgFill(paint.stroke)
  local markup = ('%s%s<%s fill="%s" stroke="%s" stroke-width="%g" stroke-linejoin="round" stroke-linecap="round"/>')
    :format(fillDefinition, strokeDefinition, element, fill, stroke, strokeWidth(paint))
  local art = Art.fromMarkup(markup, box, overflow or strokeWidth(paint) / 2 + 1)
  return paint.shadow and art:shadowed(tonumber(paint.shadow)) or art
end

--- Art that is baked small and stretched: `make(rect)` draws it in any rectangle, and must not vary between the borders
--- {left, top, right, bottom}. A direction whose borders are nil is not stretched.
function draw.stretchy(rect, borders, make)
  local left, top, right, bottom = borders[1], borders[2], borders[3], borders[4]
  local w = left and math.min(rect.w, math.ceil(left + right) + STRETCHED_MIDDLE) or rect.w
  local h = top and math.min(rect.h, math.ceil(top + bottom) + STRETCHED_MIDDLE) or rect.h
  local art = Art.of({make(rect:centered())}):flat()
  if w == rect.w and h == rect.h then return art:at(rect) end

  local box = Rect.around(0, 0, w, h)
  local compact = Art.of({make(box)}):flat().picture
  local extent, slice = compact.extent, {0, 0, 0, 0}
  if w < rect.w then slice[1], slice[3] = box.x - extent.x + left + 1, extent.right - box.right + right + 1 end
  if h < rect.h then slice[2], slice[4] = extent.top - box.top + top + 1, box.y - extent.y + bottom + 1 end
  return Art.fromPicture(options.merge(art.picture, {compact = compact, slice = slice})):at(rect)
end

--- A rectangle, rounded by the paint's radius. Its stroke lies inside.
function draw.box(rect, paint)
  paint = readPaint(paint)
  local width, radius = strokeWidth(paint), math.min(paint.radius or 0, rect.w / 2, rect.h / 2)
  local function make(box)
    local inner = box:inset(width / 2)
    local element = ('rect x="%g" y="%g" width="%g" height="%g" rx="%g"')
      :format(inner.x, inner.y, inner.w, inner.h, math.max(0, radius - width / 2))
    return shape(element, box, paint, radius > 0 and 1 or 0)
  end
  local gradients = (type(paint.fill) == "table" and paint.fill.gradient or "") ..
    (type(paint.stroke) == "table" and paint.stroke.gradient or "")
  local border = math.max(radius, width) + (paint.shadow and 2 * (tonumber(paint.shadow) or 3) or 0)
  local across = (gradients == "" or gradients:find('y1="1"')) and border or nil
  local down = gradients == "" and border or nil
  return draw.stretchy(rect, {across, down, across, down}, make)
end

--- An ellipse filling a rectangle. Its stroke lies inside.
function draw.ellipse(rect, paint)
  paint = readPaint(paint)
  local width = strokeWidth(paint)
  return shape(('ellipse rx="%g" ry="%g"'):format((rect.w - width) / 2, (rect.h - width) / 2), rect:centered(), paint,
    1):at(rect)
end

function draw.circle(radius, paint) return draw.ellipse(Rect.around(0, 0, 2 * radius), paint) end

--- A soft disc of light.
function draw.glow(radius, tint)
  local function faint(opacity) return color.alpha(tint or "white", opacity) end
  local art = draw.circle(radius, draw.radial(faint(1), faint(0.6), faint(0.2), faint(0)))
  return art:flat(math.min(1, 64 / radius))
end

--- SVG path data, y up, inside `box`. The origin is that of the coordinates, as for polygon, line and arc.
function draw.path(data, box, paint) return shape('path d="' .. data .. '"', box, readPaint(paint)) end

--- Points are a flat list: x1, y1, x2, y2...
function draw.polygon(points, paint)
  return draw.path("M" .. table.concat(points, " ") .. "Z", Rect.enclosing(points), paint)
end

function draw.line(points, tint, width)
  return draw.path("M" .. table.concat(points, " "), Rect.enclosing(points), {stroke = tint, width = width})
end

--- A stroke round the origin between two angles, counter-clockwise from the right.
function draw.arc(radius, from, to, tint, width)
  local points, steps = {}, math.max(1, math.ceil(math.abs(to - from) / 3))
  for step = 0, steps do
    local angle = math.rad(from + (to - from) * step / steps)
    points[#points + 1], points[#points + 2] = radius * math.cos(angle), radius * math.sin(angle)
  end
  return draw.line(points, tint, width)
end

function draw.star(radius, paint, tips, innerRatio)
  tips = tips or 5
  local points = {}
  for i = 0, 2 * tips - 1 do
    local reach = i % 2 == 0 and radius or radius * (innerRatio or 0.5)
    points[#points + 1], points[#points + 2] = reach * math.sin(i * math.pi / tips),
      reach * math.cos(i * math.pi / tips)
  end
  return draw.polygon(points, paint)
end

--- Ordinary SVG content (y down, from 0, 0 at the top left) filling a rectangle.
function draw.svg(rect, content)
  local markup = ('<g transform="translate(%g %g) scale(1 -1)">'):format(-rect.w / 2, rect.h / 2) .. content .. "</g>"
  return Art.fromMarkup(markup, rect:centered(), 1):at(rect)
end

local DIE_PIPS = {
  top = {{0, 0}}, left = {{-1, -1}, {0, 0}, {1, 1}}, right = {{-1, -1}, {-1, 1}, {0, 0}, {1, -1}, {1, 1}},
}

--- A die seen from above one corner, about `size` wide. `marks` may give the colour of its `pips` and a `paint` for
--- its faces.
function draw.die(size, tint, marks)
  tint, marks = tint or "white", options.check(marks, "pips paint")
  local half = size / 2
  local face = Rect.new(0, 0, half, half)
  local function side(pips, shade, pipColor)
    local parts = {
      draw.box(face, {fill = marks.paint or tint, radius = half * 0.18}),
      draw.box(face, {fill = color.alpha("#5a6ab8", shade), radius = half * 0.18}),
    }
    for _, pip in ipairs(pips) do
      parts[#parts + 1] = draw.circle(half * (#pips == 1 and 0.19 or 0.1), pipColor)
        :at(half * (0.5 + pip[1] * 0.25), half * (0.5 + pip[2] * 0.25))
    end
    return Art.of(parts)
  end
  local rise, drop = 0.56, 1.1
  local outline = {0, -drop, 1, rise - drop, 1, rise, 0, 2 * rise, -1, rise, -1, rise - drop}
  for i, value in ipairs(outline) do outline[i] = value * half * 0.94 end
  local pips, edge = marks.pips or tint == "white" and "ink" or "white", color.mix(tint, "#5a6ab8", 0.22)
  return Art.of({
    draw.polygon(outline, {fill = "ink", stroke = "ink", width = size * 0.15}),
    draw.polygon(outline, {fill = edge, stroke = edge, width = size * 0.04}),
    side(DIE_PIPS.top, 0, tint == "white" and "red" or pips):sheared(1, rise, -1, rise),
    side(DIE_PIPS.left, 0.14, pips):sheared(-1, rise, 0, -drop),
    side(DIE_PIPS.right, 0.32, pips):sheared(1, rise, 0, -drop),
  }):flat()
end

-- Two arrows that chase each other.
local function exchange(size)
  local r, arrows = size * 0.33, {}
  for i, tint in ipairs({"blue", "green"}) do
    local arc = draw.arc(r, 20, 150, tint, size * 0.15)
    local tip = draw.polygon({-size * 0.2, 0, size * 0.2, 0, 0, -size * 0.25}, {fill = tint, stroke = tint, width = size * 0.04})
    arrows[i] = Art.of({arc, tip:rotated(8):at(r * 0.98, r * 0.32)}):rotated(180 * (i - 1))
  end
  return Art.of(arrows):outlined("white", size * 0.05)
end

local emojiAddresses = {}

local function drawn(markup, size)
  return markup and draw.svg(Rect.around(0, 0, size), ('<g transform="scale(%g)">%s</g>'):format(size / 100, markup))
end

--- An animal's face of a size, named by its emoji; nil for other emoji. It may be "glad" or "sad".
function draw.face(animal, size, mood) return drawn(faces.markup(animal, mood), size) end

--- One emoji of a size, or filling a rectangle. Animals' faces and most things are the game's own pictures; the rest
--- comes from the font.
function draw.emoji(character, size)
  if Rect.is(size) then return draw.emoji(character, math.min(size.w, size.h)):at(size) end
  local box = Rect.around(0, 0, size)
  if character == "🎲" then return draw.die(size * 0.8) end
  if character == "🔄" then return exchange(size) end
  local own = draw.face(character, size) or drawn(things.markup(character), size)
  if own then return own end
  local zoom = size > PLAIN_EMOJI_SIZE and EMOJI_ZOOM or 1
  local key = character .. zoom
  emojiAddresses[key] = emojiAddresses[key] or bake.emoji(character, zoom)
  local w = size * EMOJI_WIDTH / EMOJI_HEIGHT
  local image = ('<image transform="scale(1 -1)" x="%g" y="%g" width="%g" height="%g" href="')
    :format(-w / 2, -size / 2, w, size) .. emojiAddresses[key] .. '"/>'
  return Art.fromPicture({markup = image, box = box, extent = box:inset(-1), density = zoom * EMOJI_HEIGHT / size})
end

local function lettering(text, style)
  local size, lines, widest = style.size or DEFAULT_SIZE, {}, 0
  for line in (text .. "\n"):gmatch("(.-)\n") do
    local data, width = bake.outline(line, size)
    lines[#lines + 1], widest = {data = data, width = width}, math.max(widest, width)
  end
  local box = Rect.around(0, 0, widest, size * (1 + LINE_HEIGHT * (#lines - 1)))
  local rim = style.outline and size * (style.outlineWidth or 0.1) or 0
  local weight = size * (style.weight or 0)
  local fill = style.color or "ink"
  local rims, faces = {}, {}
  for i, line in ipairs(lines) do
    local slack = (widest - line.width) * (({l = 0, r = 1})[style.align] or 0.5)
    local baseline = box.top - size * ((1 + CAP_HEIGHT) / 2 + LINE_HEIGHT * (i - 1))
    -- The outline has y down. Turning it over also turns a gradient over, hence the numbers are flipped instead.
    local data = line.data:gsub("(%-?[%d.]+) (%-?[%d.]+) ", function(x, y)
      return ("%.2f %.2f "):format(x + box.x + slack, baseline - y)
    end):gsub("(.)M", "%1ZM") .. (line.data == "" and "" or "Z")
    local element, overflow = 'path d="' .. data .. '"', rim + weight + size * 0.15
    rims[i] = rim > 0 and shape(element, box, {fill = style.outline, stroke = style.outline, width = 2 * rim + weight},
      overflow)
    faces[i] = shape(element, box, {fill = fill, stroke = weight > 0 and fill or nil, width = weight}, overflow)
  end
  local art = Art.of({rims, faces}):flat()
  return style.shadow and art:shadowed(size * 0.05, size * 0.07) or art
end

--- label(id, style) or label(id, rect, style): lettering baked into the art, in the words that the string table has for
--- the id. It may also be {id, values...} or a mark such as "x2". In a rectangle it is aligned, and shrinks to fit. The
--- style is a text style whose colour may be a gradient, with `weight` and `shadow` besides.
function draw.label(what, rect, style)
  if not Rect.is(rect) then rect, style = nil, rect end
  style = options.check(style, "size color align valign outline outlineWidth weight shadow")
  local art = lettering(wording.drawn(what), style)
  if not rect then return art end
  local squeezed = rect.w / math.max(1, art:bounds().w)
  if squeezed < 1 then
    wording.checkSize(what, (style.size or DEFAULT_SIZE) * squeezed)
    art = art:scaled(squeezed)
  end
  local anchor = (style.align or "c") .. (style.valign or "c")
  return art:at(rect:place(anchor, art:bounds().w, art:bounds().h))
end

--- Shows the list's art one after another, `ms` each.
function draw.frames(list, ms)
  local shown = {}
  for i, frame in ipairs(list) do shown[i] = Art.of(frame)
    :animated(motion.during((i - 1) * ms, i < #list and i * ms or nil)) end
  return Art.of(shown):animated(motion.wait(#list * ms))
end

return draw
