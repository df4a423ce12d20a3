-- The methods of a timeline that make controls. Names are the full ones that the code uses, such as "<btn>ok".
local Art = require "kit.art"
local Rect = require "kit.rect"
local Timeline = require "kit.timeline"
local caller = require "kit.caller"
local color = require "kit.color"
local draw = require "kit.draw"
local look = require "kit.look"
local options = require "kit.options"
local style = require "kit.style"
local wording = require "kit.wording"

local controls = {}

local MIN_TOUCH_SIZE, MIN_TEXT_SIZE = 40, 12
local ICON_GAP, CAPTION_SLACK = 4, 6
-- A caption of two lines keeps off the edges of its button.
local CAPTION_MARGIN, LINE_HEIGHT = 4, 1.25
local BUTTON_OPTIONS = "color icon label text textName style round tab art pressed disabled scene motion delay"

local function encodeStyle(given)
  local text = options.merge(style.body, options.check(given, "size color align valign outline outlineWidth"))
  if text.size < MIN_TEXT_SIZE then error(("a text of size %g is too small to read"):format(text.size), 0) end
  return {
    size = text.size, color = color.bytes(text.color), align = text.align or "c", valign = text.valign or "c",
    outline = color.bytes(text.outline or "clear"), outlineWidth = text.outlineWidth,
  }
end

-- Hands an id's style to strings/table.lua, in the words of a .tsv file.
local function noteStyle(timeline, id, text)
  local function hex(bytes) return ("#%02x%02x%02x%02x"):format(unpack(bytes)) end
  local words = ("size=%g align=%s valign=%s color=%s"):format(text.size, text.align, text.valign, hex(text.color))
  if text.outline[4] > 0 then words = ("%s outline=%s,%g"):format(words, hex(text.outline), text.outlineWidth or 0.1) end
  bake.note(("%s (%s)\t%s\t%s"):format(caller.line(), timeline.name or timeline.file.name, id, words))
end

function Timeline:freshName(typeToken)
  return ("%slabel%d"):format(typeToken, #self.tracks)
end

--- text([name,] rect [, string id] [, style]). An id's style goes into the string table, so an id has one style:
--- for the same words in another, write "id@variant".
function Timeline:text(name, rect, id, textStyle)
  if Rect.is(name) then name, rect, id, textStyle = "<text>", name, rect, id end
  if type(id) == "table" then id, textStyle = nil, id end
  assert(Rect.is(rect), "a text needs a rectangle")
  local track = self:script(name:find(">$") and self:freshName(name) or name, id, rect)
  if not id then
    track.script.style = encodeStyle(textStyle)
    return track
  end
  if wording.of(id) and not wording.fits(id, rect) then
    error(("%s: %s is too long for its box of %g x %g: '%s'"):format(caller.line(), id, rect.w, rect.h, wording.of(id)), 0)
  end
  if textStyle then noteStyle(self, id, encodeStyle(textStyle)) end
  return track
end

--- An empty "<layer>" or "<custom>" for the code to fill.
function Timeline:layer(name, rect) return self:script(name, "", rect) end

--- An "<_imgNum>": {file, digits, text, spacing, align, valign}, drawn with glyphs made by file:digits.
function Timeline:number(name, rect, spec)
  options.check(spec, "file digits text spacing align valign")
  -- An empty text would be skipped by the script's tokenizer, and a blank has no glyph.
  local script = ("%s,%s,text=%s\n%d,%s,%s")
    :format(spec.file or self.file.name, spec.digits, spec.text or " ", spec.spacing or 0, spec.align or "c",
      spec.valign or "c")
  return self:script(name, script, rect)
end

-- There are few sizes, so that buttons of about one height can share a caption's id.
local function captionStyle(rect, spec)
  return style.caption {size = rect.h >= 50 and 21 or rect.h >= 40 and 17 or 14}(spec.style)
end

-- Where the icon and the caption go on a button's face. Side by side, they are centred as a pair.
local function arrange(rect, spec)
  local face = spec.tab and rect or rect:inset(0, 0, 0, look.buttonLip)
  local height = math.max(face.h - 2 * CAPTION_MARGIN, math.min(face.h, LINE_HEIGHT * captionStyle(rect, spec).size))
  local caption = face:inset(math.min(8, rect.w * 0.06), 0):place("c", nil, height)
  if not spec.icon then return nil, caption end
  if not (spec.text or spec.label or spec.textName) then return face:inset(math.min(face.w, face.h) * 0.16), caption end
  if rect.h >= 64 and rect.w < rect.h * 1.8 then
    local icon, below = face:inset(3, 6, 3, 3):rows({"*", 20})
    return icon, below, 14
  end
  local size = math.min(face.h * 0.64, 40)
  local words = spec.label and wording.drawn(spec.label) or spec.text and wording.of(spec.text)
  local needed = words and size + ICON_GAP + wording.width(words, captionStyle(rect, spec).size) + CAPTION_SLACK
  local pair = caption:place("c", math.min(caption.w, needed or caption.w))
  return pair:place("l", size, size), pair:inset(size + ICON_GAP, 0, 0, 0)
end

local function buttonArt(rect, spec, state)
  local tint = spec.color or "blue"
  local iconRect, captionRect, size = arrange(rect, spec)
  local ground = state == "disabled" and not spec.tab and "grey" or tint
  local icon = spec.icon and (Art.is(spec.icon) and spec.icon:fit(iconRect) or
    look.icon(spec.icon, iconRect, "white", color.darken(ground, 0.45)))
  local labelStyle = captionStyle(rect, {style = options.merge({size = size}, spec.style)})
  local content = Art.of({icon or false, spec.label and draw.label(spec.label, captionRect, labelStyle)})
  if spec.tab then return {look.tab(rect, state ~= nil, tint), content} end
  return {
    look.button(rect, tint, state, spec.round),
    content:moved(0, state == "pressed" and -2 or 0):faded(state == "disabled" and 0.6 or 1),
  }
end

--- The normal, pressed and disabled art of a button, around the origin, and its touch area.
function controls.buttonLooks(rect, spec)
  options.check(spec, BUTTON_OPTIONS)
  local box = rect:centered()
  local touch = Rect.around(0, 0, math.max(rect.w, MIN_TOUCH_SIZE), math.max(rect.h, MIN_TOUCH_SIZE))
  local function own(art) return art and Art.of(art):moved(-rect.cx, -rect.cy) end
  if spec.art then return {own(spec.art), own(spec.pressed), own(spec.disabled)}, box end
  return {buttonArt(box, spec), own(spec.pressed) or buttonArt(box, spec, "pressed"), own(spec.disabled) or
    buttonArt(box, spec, "disabled")}, touch
end

--- A glossy button, or one of your own `art`. `text` is the string id of its caption, a child control that `textName`
--- names; `label` is a baked one.
function Timeline:button(name, rect, spec)
  spec = options.check(spec, BUTTON_OPTIONS)
  local built = spec.scene and self.file.scenes.named[spec.scene] or self.file:button(spec.scene, rect, spec)
  local track = self:place(name, built, rect.cx, rect.cy, {motion = spec.motion, delay = spec.delay, loop = false})
  if spec.text or spec.textName then
    local _, captionRect, size = arrange(rect, spec)
    local textStyle = captionStyle(rect, {style = options.merge({size = size}, spec.style)})
    self:text(spec.textName or "<_text>", captionRect, spec.text, textStyle)
    if name:find("^<_") then self:script(self:freshName("<_btnEnd>")) end
  end
  return track
end

--- What a button says of its price, centred on it as one line: the caption `text` (named `textName`), if any, the
--- `icon` of the currency, and the text control `price`, with room for a number like `sample`. `iconName` names the
--- icon's control; `iconScene` is a scene to show there in place of `icon`.
function Timeline:price(rect, spec)
  options.check(spec, "text textName icon iconName iconScene price sample size")
  local face = rect:inset(6, 0, 6, look.buttonLip)
  local lettering = captionStyle(rect, {style = {size = spec.size or math.min(22, math.floor(rect.h * 0.5))}})
  local iconSize = math.floor(lettering.size * 1.3)
  local tag = iconSize + ICON_GAP + wording.width(spec.sample or "000", lettering.size)
  local words = spec.text and math.min(face.w - tag, wording.width(wording.of(spec.text), lettering.size) + 14) or 0
  local caption, icon, number = face:inset((face.w - words - tag) / 2, 0, 0, 0):columns({words, iconSize, "*"})
  if spec.text then self:text(spec.textName or "<_text>", caption:inset(0, 0, 8, 0), spec.text, lettering) end
  local iconName = spec.iconName or self:freshName("<_scene>")
  self:add(iconName, spec.iconScene or look.icon(spec.icon or "cash", iconSize), {at = icon})
  self:text(spec.price, number:inset(ICON_GAP, 0, 0, 0), lettering {align = "l", color = "#fff3a8"})
  return icon
end

--- A button, green unless it has a `color`, with such a price. Returns the place of the icon.
function Timeline:priceButton(name, rect, spec)
  local price = options.merge(spec)
  price.color = nil
  self:button(name, rect, {color = spec.color or "green"})
  return self:price(rect, price)
end

--- A button that looks active while it is pressed or disabled.
function Timeline:tab(name, rect, spec) return self:button(name, rect, options.merge(spec, {tab = true})) end

--- Darkens what lies behind a modal window that the code opens without dimming: what is dark takes no touches. It is far
--- larger than the screen because it shrinks with the window as that opens.
function Timeline:dim() return self:add(draw.box(Rect.screen, "#00000082"):scaled(4)) end

--- An invisible button.
function Timeline:hotspot(name, rect) return self:button(name, rect, {art = {}}) end

--- The red cross in the top right corner of a frame.
function Timeline:closeButton(name, frame)
  return self:button(name, frame:place("tr", 36, 36, 11, 9), {color = "red", icon = "close"})
end

--- A box to tap, and over it a tick for the code to show and hide.
function Timeline:checkBox(buttonName, tickName, rect)
  local box = rect:place("l", 26, 26, 7)
  self:button(buttonName, rect, {art = look.checkBox(box)})
  self:add(tickName, look.tick(box))
end

--- An icon and, to its right, a text for an amount.
function Timeline:amount(name, rect, icon, textStyle)
  self:add(look.icon(icon, rect:place("l", rect.h, rect.h)))
  return self:text(name, rect:inset(rect.h + 4, 0, 0, 0), style.value {align = "l"}(textStyle))
end

return controls
