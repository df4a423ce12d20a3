-- The computer players, each a name and the character that it plays. The first three are the opponents of the three
-- difficulties. None is the fox, which most people play.
local characters = require("world.catalogue").characterByKey

return {
  { name = "Biscuit", character = characters.Rabbit },
  { name = "Marlow", character = characters.Dog },
  { name = "Duchess", character = characters.Cat },
  { name = "Mochi", character = characters.Panda },
  { name = "Juniper", character = characters.Frog },
  { name = "Rex", character = characters.Lion },
  { name = "Saffron", character = characters.Tiger },
  { name = "Ziggy", character = characters.Unicorn },
}
