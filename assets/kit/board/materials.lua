-- What the things on the board are made of. Strong colours belong to the players; the accent is no player's.
return {
  stone = "#f1e9da", white = "#fbfaff", slate = "#8f98bf", dark = "#56608c", sand = "#ead09c", earth = "#a9815f",
  leaf = "#58a580", brass = "#e3c27a", accent = "#ab95f0", glass = "#66739f", water = "#9fdcec",
}
