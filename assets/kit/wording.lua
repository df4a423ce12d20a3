-- Measures the texts of the string table, for what has to stand right beside one.
local wording = {}

local texts

local function readTexts()
  texts = {}
  for _, name in ipairs(bake.list("strings")) do
    if name:match("%.tsv$") then
      for id, text in ("\n" .. bake.read("strings/" .. name)):gmatch("\n([^#%s]+)\t([^\t\r\n]*)") do texts[id] = text end
    end
  end
end

--- The width of some words on one line.
function wording.width(words, size) return (select(2, bake.outline(words, size))) end

--- The words of an id; nil if the .tsv files lack it.
function wording.of(id)
  if not texts then readTexts() end
  return texts[id:match("^[^@]*")]
end

return wording
