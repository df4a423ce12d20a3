-- What the pictures of things are made of: parts of the silhouette, each with its share of the line round the whole and
-- lit from the left, and what is painted on them. Coordinates are those of a square of 100, y down.
local color = require "kit.color"

local parts = {}

local RIM = 7.5

parts.lamp = [[<linearGradient id="thingShade"><stop stop-color="#fff" stop-opacity=".22"/>
  <stop offset=".4" stop-color="#fff" stop-opacity="0"/><stop offset=".6" stop-color="#2a2560" stop-opacity="0"/>
  <stop offset="1" stop-color="#2a2560" stop-opacity=".2"/></linearGradient>]]

parts.tints = {
  gold = "#ffc42e", goldLight = "#ffe58a", goldDark = "#e88f12", red = "#ff5d4a", redDark = "#cf3634", blue = "#4a95ff",
  blueDark = "#2b62d0", water = "#58c8ea", green = "#35c066", greenDark = "#1e8d4a", white = "#ffffff", pale = "#dbe3f8",
  stone = "#a9b4d6", slate = "#5b6896", dark = "#2b3563", wood = "#b5773f", woodDark = "#8a5329", skin = "#ffcf8f",
  skinDark = "#eba65c", purple = "#a277ff", purpleDark = "#7547d6", pink = "#ff7fb6", orange = "#ff9f5a",
}

local function pen(tint, width)
  return (' fill="none" stroke="%s" stroke-width="%g" stroke-linecap="round" stroke-linejoin="round"/>'):format(tint, width)
end
local function path(data) return '<path d="' .. data .. '"' end
local function ellipse(x, y, rx, ry) return ('<ellipse cx="%g" cy="%g" rx="%g" ry="%g"'):format(x, y, rx, ry or rx) end
local function rimmed(element, width) return element .. pen(color.css("navy"), width) end

local function formed(element, fill, round)
  local soft = round and (' stroke="%s" stroke-width="%g" stroke-linejoin="round"'):format(fill, round) or ""
  return {
    rim = rimmed(element, RIM + (round or 0)),
    face = ('%s fill="%s"%s/>%s fill="url(#thingShade)"/>'):format(element, fill, soft, element),
  }
end

--- A closed shape; `round` is the width of a pen that rounds its corners.
function parts.solid(data, fill, round) return formed(path(data), fill, round) end
function parts.disc(x, y, rx, ry, fill) return formed(ellipse(x, y, rx, ry), fill) end
--- A thick line.
function parts.bar(data, width, fill)
  return {rim = rimmed(path(data), width + RIM), face = path(data) .. pen(fill, width)}
end

function parts.mark(data, fill) return {face = path(data) .. ' fill="' .. fill .. '"/>'} end
function parts.dot(x, y, rx, ry, fill) return {face = ellipse(x, y, rx, ry) .. ' fill="' .. fill .. '"/>'} end
function parts.stroke(data, width, tint) return {face = path(data) .. pen(tint, width)} end
function parts.ring(x, y, radius, width, tint) return {face = ellipse(x, y, radius) .. pen(tint, width)} end

local function transformed(transform, list)
  local rims, faces = {}, {}
  for i, part in ipairs(list) do rims[i], faces[i] = part.rim or "", part.face end
  local function wrap(markup) return ('<g transform="%s">%s</g>'):format(transform, table.concat(markup)) end
  return {rim = wrap(rims), face = wrap(faces)}
end

--- A list of parts as one, turned clockwise about a point or mirrored left to right.
function parts.turned(angle, x, y, list) return transformed(("rotate(%g %g %g)"):format(angle, x, y), list) end
function parts.mirrored(list) return transformed("matrix(-1 0 0 1 100 0)", list) end

-- Path data.

function parts.box(x, y, w, h) return ("M%g %gh%gv%gh%gZ"):format(x, y, w, h, -w) end

function parts.star(x, y, radius, tips, inner)
  local points = {}
  tips = tips or 5
  for i = 0, 2 * tips - 1 do
    local reach, angle = i % 2 == 0 and radius or radius * (inner or 0.52), math.pi * i / tips
    points[i + 1] = ("%.1f %.1f"):format(x + reach * math.sin(angle), y - reach * math.cos(angle))
  end
  return "M" .. table.concat(points, "L") .. "Z"
end

function parts.heart(x, y, size)
  local points = {0, 1, -0.5, 0.62, -1.05, 0.2, -1.05, -0.32, -1.05, -0.98, -0.3, -1.1, 0, -0.5, 0.3, -1.1, 1.05, -0.98,
    1.05, -0.32, 1.05, 0.2, 0.5, 0.62, 0, 1}
  for i, value in ipairs(points) do points[i] = ("%g"):format((i % 2 == 1 and x or y) + value * size) end
  return "M" .. table.concat(points, " ", 1, 2) .. "C" .. table.concat(points, " ", 3) .. "Z"
end

return parts
