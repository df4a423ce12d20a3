-- One .vxspr being written. It is saved when the bake step ends.
local Art = require "kit.art"
local Numbering = require "kit.numbering"
local Rect = require "kit.rect"
local Sheets = require "kit.sheets"
local Timeline = require "kit.timeline"
local controls = require "kit.controls"
local json = require "kit.json"
local look = require "kit.look"
local options = require "kit.options"
local scene = require "kit.scene"
local style = require "kit.style"

local SpriteFile = {}
SpriteFile.__index = SpriteFile

local FORMAT_VERSION = 1
local TIP_LINE_HEIGHT = 20
local LOOK_SUFFIXES = {"", "_s", "_d"}
local opened = {}

--- The file spr/<name>.vxspr; the same one for all the sources of a step.
function SpriteFile.open(name)
  name = name:gsub("%.vxspr$", "")
  if not opened[name] then
    local file = setmetatable({
      name = name, sheets = Sheets.new(), scenes = Numbering.new("scene"), multiScenes = Numbering.new("multi-scene"),
      buttonCount = 0,
    }, SpriteFile)
    opened[name] = file
    bake.finally(function() file:save() end)
  end
  return opened[name]
end

function SpriteFile:save()
  local stem = "spr/" .. self.name
  local pages, sheets = self.sheets:finish(stem)
  local scenes = self.scenes:finish(scene.encode)
  local multiScenes = self.multiScenes:finish(Timeline.encode)
  bake.write(stem .. ".vxspr", json.encode({
    version = FORMAT_VERSION, density = Sheets.density, pages = pages, sheets = sheets, scenes = scenes,
    multiScenes = multiScenes,
  }))
end

--- A sheet that code reaches by number. Returns it as art, for scenes whose sheet the code swaps.
function SpriteFile:sheet(art, index)
  art = Art.of(art)
  local state = art.state
  if not art.picture or state.sx ~= 1 or state.sy ~= 1 or state.rotation ~= 0 then art = art:flat() end
  local sheet = self.sheets:declare(art.picture, state.x, state.y, scene.tint(art.state), index)
  local moved = Art.of({art}):flat().picture
  return Art.fromPicture(options.merge(moved, {sheet = sheet}))
end

--- A scene: {index, time, bound}. `bound = true` takes the art's own bounds.
function SpriteFile:scene(name, art, spec)
  spec, art = options.check(spec, "index time bound"), Art.of(art)
  local built = scene.build(art, self.sheets, spec.time, spec.bound == true and art:bounds() or spec.bound)
  built.name = name
  return self.scenes:declare(built, spec.index)
end

function SpriteFile:findScene(name)
  return self.scenes.named[name] or error(("there is no scene '%s' yet in %s"):format(name, self.name), 0)
end

-- A scene for a track, numbered out of the way unless it has a name.
function SpriteFile:addScene(name, art, bound)
  if name then return self:scene(name, art, {bound = bound}) end
  return self.scenes:addExtra(scene.build(art, self.sheets, nil, bound))
end

--- The scenes name, name_s and name_d of a button, around the origin. Takes the options of a timeline's button.
function SpriteFile:button(name, rect, spec)
  local looks, touch = controls.buttonLooks(rect, spec or {})
  self.buttonCount = self.buttonCount + 1
  local built = {}
  for i, suffix in ipairs(LOOK_SUFFIXES) do
    if looks[i] then
      built[i] = self:addScene(name and name .. suffix, Art.of(looks[i]), touch)
      built[i].name = (name or "#button" .. self.buttonCount) .. suffix
    end
  end
  return built[1]
end

local function multiScene(file, name, spec, content, isLayout)
  if content == nil then spec, content = nil, spec end
  spec = options.check(spec, "index time bound origin")
  local timeline = file.multiScenes:declare(Timeline.new(file, name, spec.origin), spec.index)
  timeline.time, timeline.isLayout = spec.time, isLayout
  if type(content) == "function" then content(timeline, spec.bound) else timeline:add(content) end
  if spec.bound then timeline:bound(spec.bound) end
  return timeline
end

--- animation(name [, {index, time, bound, origin}], art or function(timeline, bound)): a multi-scene that a sprite
--- plays.
function SpriteFile:animation(name, spec, content) return multiScene(self, name, spec, content, false) end

--- The same for a screen, slot or panel with controls: what loops in it goes on for good.
function SpriteFile:layout(name, spec, content) return multiScene(self, name, spec, content, true) end

--- The same three looks as multi-scenes, lying in their rectangle: for a button that the code makes from those.
function SpriteFile:multiSceneButton(name, rect, spec)
  local looks, touch = controls.buttonLooks(rect, spec or {})
  for i, suffix in ipairs(LOOK_SUFFIXES) do
    if looks[i] then self:animation(name .. suffix, {bound = touch:moved(rect.cx, rect.cy)}, Art.of(looks[i])
      :moved(rect.cx, rect.cy)) end
  end
end

local function addHeader(ui, frame, spec)
  local header = frame:place("t", frame.w, look.headerHeight)
  ui:text(spec.titleName or "<text>title", header:inset(spec.close and 52 or 20, 4), spec.title ~= true and spec.title or
    nil, style.title)
end

--- A framed layout in the middle of the screen: {w, h, title, titleName, close, color, resizable, index}. `title` is a
--- string id, or true when the code sets it; `close` names the close button. Calls content(ui, body, frame).
function SpriteFile:popup(name, spec, content)
  options.check(spec, "w h title titleName close color resizable dim margin index")
  local frame = Rect.screen:place("c", spec.w or 480, spec.h or 300)
  local headerHeight = (spec.title or spec.titleName) and look.headerHeight or 0
  return self:layout(name, {bound = frame:inset(-(spec.margin or 0)), index = spec.index}, function(ui)
    if spec.dim == true then ui:dim() elseif spec.dim then ui:add(spec.dim) end
    ui:add(spec.resizable and "<scene>resize" or nil, look.frame(frame, spec.color, headerHeight))
    if headerHeight > 0 then addHeader(ui, frame, spec) end
    if content then content(ui, frame:inset(20, headerHeight + 16, 20, 18), frame) end
    if spec.close then ui:closeButton(spec.close, frame) end
  end)
end

--- A resizable tip around "<text>body", for the code to size to its text: {tail, text, style, color, index}.
function SpriteFile:tooltip(name, rect, spec)
  spec = options.check(spec, "tail style index text color")
  local tint = spec.color or "tip"
  return self:layout(name, {bound = rect, index = spec.index}, function(ui)
    ui:add("<scene>resize", look.bubble(rect, nil, tint))
    ui:text("<text>body", rect:inset(12, math.min(8, (rect.h - TIP_LINE_HEIGHT) / 2)), spec.text, style.body {size = 14}(spec.style))
    if spec.tail then ui:add("<scene>tail", look.bubbleTail(rect, spec.tail, tint)) end
  end)
end

--- Both a scene and a multi-scene of that name, since code asks for either.
function SpriteFile:both(name, art, spec)
  spec = options.check(spec, "time bound")
  local built = self:scene(name, art, spec)
  local bound = spec.bound == true and Art.of(art):bounds() or spec.bound
  return self:animation(name, {time = built.time, bound = bound}, function(timeline) timeline:add(name) end)
end

return SpriteFile
