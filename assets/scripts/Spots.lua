-- What the coach points at. A control is {x, y, w, h} about its centre on the screen, and gets a spotlight; a bare
-- {x, y} gets only the hand. `price` is where a sticker covers a price that the guide does not charge.
-- Nobody has to touch what is only `explained`.
-- assets/sprites/tutorial/tutorial.lua draws the spotlights and the marks from this table.
Spots = {
  -- The board
  start = {square = 0},
  mossby = {square = 1},
  fernley = {square = 3},
  azul = {square = 10},
  nordvik = {square = 13},
  chance = {square = 21},
  timer = {timer = true},
  firstRoll = {406, 139, 114, 114, round = true}, -- with room for the gauge
  roll = {429, 128},
  buy = {570, 96},
  takeOver = {570, 128},
  chanceCard = {450, 78},
  gift = {}, -- has a picture of its own

  -- Choosing a game
  stakes = {400, 190, 764, 322, explained = true},
  easy = {109, 190, 180, 322, explained = true},
  boards = {235, 221, 448, 262, explained = true},
  matches = {629, 196, 322, 356, explained = true},

  -- Cards
  enchantTab = {77, 307, 142, 46},
  composeTab = {77, 256, 142, 46},
  sampleCard = {303, 107, 96, 126},
  chooseMaterials = {628, 217, 313, 52},
  materialsDone = {665, 95, 190, 54},
  enchant = {628, 217, 313, 52, price = {614, 263}},
  compose = {703, 268, 160, 67},
  confirmCompose = {550, 161},

  -- Lucky items
  machine = {240, 42, 147, 64},
  capsule = {141, 115, 176, 58, price = {141, 117}},
  closePrize = {212, 114},
  firstItem = {380, 282, 74, 74},
  equip = {540, 132},
  firstSlot = {111, 284, 95, 95},
  workshop = {86, 42, 147, 64},
  sampleItem0 = {96, 76, 74, 74},
  sampleItem1 = {184, 76, 74, 74},
  enhance = {625, 158, 250, 56, price = {688, 160}},
  closeResult = {440, 133},
}
for row = 0, 4 do Spots["material" .. row] = {104 + 118 * row, 220, 110, 144} end
for name, spot in pairs(Spots) do spot.name = name end
