-- The methods of a sprite file for things that show a quantity: digit glyphs and gauges.
local Art = require "kit.art"
local Rect = require "kit.rect"
local SpriteFile = require "kit.sprite_file"
local color = require "kit.color"
local draw = require "kit.draw"
local motion = require "kit.motion"
local options = require "kit.options"
local style = require "kit.style"

-- The game reaches the first thirteen by number.
local GLYPHS = "0123456789,KM.+-x%/:"
-- Amounts are grouped by four digits, and K and M stand for the units of those groups.
local UNIT_WORDS = {K = "万", M = "亿"}
local GAUGE_MS = 1000

local function glyph(character, textStyle)
  local unit = UNIT_WORDS[character]
  local art = draw.label(unit or character, unit and textStyle {size = textStyle.size * 0.8, weight = 0.06} or
    textStyle)
  local box = Rect.new(0, 0, art:bounds().w + textStyle.size * 0.04, textStyle.size)
  return art:at(box):boxed(box)
end

--- Glyphs with their lower left at the origin, as a multi-scene with a track for each and a scene with a layer for
--- each: {glyphs, motion, index}.
function SpriteFile:digits(name, textStyle, spec)
  spec, textStyle = options.check(spec, "glyphs motion index"), style.light(textStyle)
  local layers = {}
  self:animation(name, {index = spec.index}, function(timeline)
    for character in (spec.glyphs or GLYPHS):gmatch(".") do
      local art = glyph(character, textStyle):named(character)
      layers[#layers + 1] = spec.motion and art:animated(spec.motion) or art
      timeline:add(character, Art.of({layers[#layers]}))
    end
  end)
  self:scene(name, layers)
end

--- A bar that fills its rectangle from the left, in step with its progress, over one second (or `time`). It is both a
--- scene and a multi-scene: {color, time, drain}. With `drain` it empties instead.
function SpriteFile:gauge(name, rect, spec)
  spec = options.check(spec, "color time drain stub")
  local tint, time, h = spec.color or "green", spec.time or GAUGE_MS, rect.h
  local fill = draw.vertical(color.lighten(tint, 0.35), tint, color.darken(tint, 0.08))
  -- Two round ends and a straight middle, so that the ends stay round at any length.
  local function moving(art, empty, dot, full)
    local function key(state, ratio) return options.merge(state, {(spec.drain and 1 - ratio or ratio) * time}) end
    local first, middle, last = key(empty, 0), key(dot, h / rect.w), key(full, 1)
    return art:at(rect.x, rect.cy):animated(motion.keys(spec.drain and {last, middle, first} or {first, middle, last}))
  end
  local cap, bar = draw.circle(h / 2, fill), Art.of({draw.box(Rect.new(0, -h / 2, 4, h), fill)})
  local gone, dot = {x = 0, scale = 0}, {x = h / 2, scale = 1}
  self:both(name, {
    spec.stub and cap:at(rect.x + h / 2, rect.cy) or false,
    moving(cap, gone, dot, dot),
    moving(cap, gone, dot, {x = rect.w - h / 2, scale = 1}),
    moving(bar, {x = 0, sx = 0}, {x = h / 2, sx = 0}, {x = h / 2, sx = (rect.w - h) / 4}),
  }, {time = time, bound = rect})
end
