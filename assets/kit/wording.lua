-- The words of the .tsv files under assets/strings, for lettering that is drawn into the art, and for measuring what has
-- to stand right beside a text.
local caller = require "kit.caller"

local wording = {}

-- What is too long for its place is drawn smaller, but below this size it could not be read.
local SMALLEST_SIZE = 8

-- These read alike in every language, as does anything without two letters in a row: "x2", "A+", "?".
local MARKS = {MVP = true, VS = true}

-- The client's, as shares of the size.
local ASCENT, LINE_HEIGHT = 0.9, 1.25

local entries, words

--- All lines in order, each {id, text, style, place}.
function wording.entries()
  if entries then return entries end
  entries, words = {}, {}
  for _, name in ipairs(bake.list("strings")) do
    local number = 0
    for line in (name:find("%.tsv$") and bake.read("strings/" .. name) .. "\n" or ""):gmatch("(.-)\r?\n") do
      number = number + 1
      if line:find("^%s*[^#%s]") then
        local place = ("assets/strings/%s:%d"):format(name, number)
        local id, text, textStyle = line:match("^(%S+)\t([^\t]*)\t?(.*)$")
        if not id then error(place .. ": expected an id, a tab and a text", 0) end
        text = text:gsub("\\n", "\n")
        entries[#entries + 1], words[id] = {id = id, text = text, style = textStyle, place = place}, text
      end
    end
  end
  return entries
end

--- The width of some words on one line.
function wording.width(text, size) return (select(2, bake.outline(text, size))) end

local function widthOf(text)
  local isDrawn, width = pcall(wording.width, text, SMALLEST_SIZE)
  return isDrawn and width or 0 -- an emoji
end

--- Whether the words of an id can be read in a rectangle, where the game draws them smaller if need be. A value that it
--- fills in counts as three digits.
function wording.fits(id, rect)
  local lines = 0
  for paragraph in (wording.of(id):gsub("%%[%d$'.]*l*%a", "000") .. "\n"):gmatch("(.-)\n") do
    local filled = 0
    lines = lines + 1
    for word, blank in paragraph:gmatch("(%S+)(%s?)") do
      local width = widthOf(word)
      if word:find("[\227-\244]") then -- Chinese breaks anywhere
        lines, filled = lines + math.floor((filled + width) / rect.w), (filled + width) % rect.w
      else
        if width > rect.w then return false end
        if filled + width > rect.w and filled > 0 then lines, filled = lines + 1, 0 end
        filled = filled + width
      end
      filled = filled + widthOf(blank)
    end
  end
  return (ASCENT + LINE_HEIGHT * (lines - 1)) * SMALLEST_SIZE <= rect.h
end

--- The words of an id, or of its variant; nil if the .tsv files lack it.
function wording.of(id)
  wording.entries()
  return words[id:match("^[^@]*")]
end

-- As the client writes them.
local function grouped(amount) return (tostring(amount):reverse():gsub("(%d%d%d)", "%1,"):reverse():gsub("^,", "")) end

local function isMark(text) return MARKS[text] or not text:find("%a%a") and not text:find("^[a-wyz]%d") end

--- What to draw for an id, for a list of an id and the values of its printf format, or for a mark. {words =
--- "Biscuit"} gives them itself: a name that no language changes, or part of a text.
function wording.drawn(what)
  if type(what) == "table" and what.words then return what.words end
  local id = tostring(type(what) == "table" and what[1] or what)
  local text = wording.of(id)
  if not text then
    if type(what) ~= "table" and isMark(id) then return id end
    error(("%s: '%s' is no text of assets/strings. Words are drawn by their id."):format(caller.line(), id), 0)
  end
  if type(what) ~= "table" then return text end
  local nth = 0
  return (text:gsub("%%([%d$']*)l*([ds%%])", function(flags, kind)
    if kind == "%" then return "%" end
    nth = nth + 1
    local value = what[1 + (tonumber(flags:match("^(%d+)%$")) or nth)]
    if value == nil then error(("%s: '%s' has too few values for '%s'"):format(caller.line(), id, text), 0) end
    return flags:find("'") and grouped(value) or tostring(value)
  end))
end

--- Refuses lettering that had to be squeezed to a size at which it cannot be read.
function wording.checkSize(what, size)
  if size >= SMALLEST_SIZE then return end
  local id = type(what) == "table" and what[1] or what
  error(("%s: %s is too long for its place: '%s'"):format(caller.line(), id or "a name", wording.drawn(what)), 0)
end

return wording
