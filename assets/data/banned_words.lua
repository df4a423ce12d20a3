-- Words refused in names and masked in chat. They match anywhere in a text, so none may be part of a harmless word.
local words = { "asshole", "bastard", "bitch", "bullshit", "dumbass", "fuck", "idiot", "shit", "slut", "whore" }

local records = {}
for position, word in ipairs(words) do records[position] = bake.pack("str", word) end
bake.write("Data/Badfilter.dat", table.concat(records))
