-- Money, prizes and treats.
local parts = require "kit.things.parts"

local t = parts.tints
local solid, disc, bar, mark, dot, stroke, ring = parts.solid, parts.disc, parts.bar, parts.mark, parts.dot, parts.stroke, parts.ring
local box, star, heart, turned = parts.box, parts.star, parts.heart, parts.turned

local function medal(metal, dark, digit)
  return {
    solid("M22 6H44L58 44L42 52Z", t.blue, 2), solid("M78 6H56L42 44L58 52Z", t.blueDark, 2),
    disc(50, 66, 29, nil, metal), ring(50, 66, 22, 3, dark), stroke(digit, 7, dark),
  }
end

local function leaf(angle) return turned(angle, 50, 47, {solid(heart(50, 25, 21), "#43c95f", 3)}) end

local function ticket(tint)
  return {turned(-20, 50, 50, {solid("M6 28H94V42A9 9 0 0 0 94 60V74H6V60A9 9 0 0 0 6 42Z", tint, 4),
    stroke("M66 32V70", 3, t.white), mark(star(38, 51, 15), t.white)})}
end

return {
  ["⭐"] = {
    solid(star(50, 54, 45), t.gold, 8),
    mark("M50 9L50 54L39.5 33Z M7 40L50 54L28 61Z M50 54L23 90L27 63Z", "#ffe17a"),
  },
  ["🌟"] = {
    solid(star(50, 54, 45), t.goldLight, 8),
    mark("M50 9L50 54L39.5 33Z M7 40L50 54L28 61Z M50 54L23 90L27 63Z", t.white),
  },
  ["🍀"] = {
    bar("M50 50C52 68 58 80 68 92", 7, "#2b9f4c"), leaf(45), leaf(135), leaf(225), leaf(315),
    stroke("M50 47V23M50 47H26M50 47H74M50 47V70", 4, "#23964a"),
    stroke("M41 38L31 28M59 38L69 28M41 56L31 66M59 56L69 66", 3.5, "#9af09a"),
  },
  ["💎"] = {
    solid("M24 16H76L95 42L50 90L5 42Z", "#56c8fb", 5), mark("M24 16L33 42H5Z M50 16L33 42H67Z", "#c9f3ff"),
    mark("M76 16L67 42H95Z", "#8fdcff"), mark("M33 42H67L50 90Z", "#8be0ff"), mark("M67 42H95L50 90Z", "#2f9be8"),
  },
  ["💵"] = {
    solid(box(14, 14, 82, 46), "#2c9a55", 6), stroke(box(22, 21, 66, 30), 3, "#8fdcaa"),
    solid(box(4, 30, 84, 52), "#3fb86c", 6), stroke(box(12, 38, 68, 36), 3.5, "#b5ecc4"),
    dot(46, 56, 15, nil, "#d8f7df"), mark(star(46, 56.5, 11), "#2a9450"),
  },
  ["💸"] = {
    turned(-18, 50, 50, {
      solid("M34 44C10 44 0 28 2 8C20 8 38 20 46 40Z", t.white, 3),
      solid("M70 40C86 38 96 26 96 12C82 10 66 20 58 36Z", t.pale, 3), solid(box(5, 38, 90, 46), "#3fb86c", 6),
      stroke(box(13, 46, 74, 30), 3, "#b5ecc4"), dot(50, 61, 13, nil, "#d8f7df"), mark(star(50, 61.5, 9), "#2a9450"),
    }),
  },
  ["💰"] = {
    solid("M36 26C30 18 28 12 32 8C40 12 44 6 50 8C56 6 60 12 68 8C72 12 70 18 64 26Z", "#dfb27c", 3),
    solid("M36 30H64C82 42 92 58 90 74C88 90 72 93 50 93C28 93 12 90 10 74C8 58 18 42 36 30Z", "#c98f55"),
    stroke("M34 29H66", 7, "#7d4b26"), dot(50, 64, 20, nil, t.goldDark), dot(50, 62, 19, nil, t.gold),
    mark(star(50, 62.5, 13), "#fff3bd"),
  },
  ["🎁"] = {
    solid(box(14, 44, 72, 46), t.red, 6), solid(box(8, 30, 84, 16), "#ff7a66", 6), mark(box(42, 27, 16, 66), t.gold),
    solid("M50 28C36 30 22 24 24 14C27 5 44 10 50 28Z", t.gold, 3),
    solid("M50 28C64 30 78 24 76 14C73 5 56 10 50 28Z", t.goldDark, 3),
  },
  ["📦"] = {
    solid(box(10, 34, 80, 56), "#d9a066", 5), solid("M14 12H86L94 34H6Z", "#eebf88", 4),
    mark(box(42, 10, 16, 42), "#fff0d8"), stroke("M22 78H38", 5, t.wood),
  },
  ["🔒"] = {
    bar("M30 48V32C30 6 70 6 70 32V48", 11, t.stone), solid(box(17, 45, 66, 45), t.gold, 10),
    dot(50, 62, 8, nil, "#7a4a12"), stroke("M50 64V76", 7, "#7a4a12"),
  },
  ["🏆"] = {
    bar("M28 20H12C10 40 20 50 34 50M72 20H88C90 40 80 50 66 50", 7, t.goldDark),
    solid(box(43, 56, 14, 20), t.goldDark, 2), solid(box(28, 76, 44, 15), t.wood, 5),
    solid("M24 9H76C76 40 70 62 50 62C30 62 24 40 24 9Z", t.gold, 4),
    mark("M33 14H42C41 34 43 46 48 55C38 52 33 36 33 14Z", t.goldLight),
  },
  ["👑"] = {
    solid("M14 82L6 32L30 50L50 16L70 50L94 32L86 82Z", t.gold, 6), mark("M14 70H86L84 85H16Z", t.goldDark),
    disc(6, 30, 6, nil, t.goldLight), disc(50, 14, 7, nil, t.goldLight), disc(94, 30, 6, nil, t.goldLight),
    dot(50, 77, 6, 5, t.red), dot(29, 77, 4, nil, t.blue), dot(71, 77, 4, nil, t.blue),
  },
  ["🥇"] = medal(t.gold, "#b86a00", "M44 58L51 53V79"),
  ["🥈"] = medal("#d5dcee", "#7480a8", "M42 59C43 50 58 51 57 60C56 66 46 72 42 78H58"),
  ["🥉"] = medal("#f0a269", "#9c4f1e", "M43 55C58 50 60 64 49 65C62 66 59 82 43 77"),
  ["🏅"] = medal(t.gold, "#b86a00", "M50 58V74M42 66H58"),
  ["🎫"] = ticket(t.pink),
  ["🎟"] = ticket(t.orange),
  ["✨"] = {
    solid("M42 8C46 36 54 46 80 52C54 58 46 68 42 94C38 68 30 58 4 52C30 46 38 36 42 8Z", t.gold, 2),
    solid("M80 6C82 18 86 22 97 24C86 26 82 30 80 42C78 30 74 26 63 24C74 22 78 18 80 6Z", t.goldLight),
    solid("M80 66C82 76 85 79 95 81C85 83 82 86 80 96C78 86 75 83 65 81C75 79 78 76 80 66Z", t.goldLight),
  },
  ["💖"] = {
    solid(heart(50, 49, 43), "#ff5f9a", 3), mark("M22 26C14 34 16 46 22 52C20 40 22 32 30 26Z", "#ffc3dc"),
    mark(star(66, 36, 10, 4, 0.36), t.white),
  },
  ["💜"] = {solid(heart(50, 49, 43), t.purple, 3), mark("M22 26C14 34 16 46 22 52C20 40 22 32 30 26Z", "#e0d2ff")},
  ["💝"] = {
    solid(heart(50, 49, 43), "#ff5f9a", 3), stroke("M10 54C36 50 64 36 84 14", 11, t.gold),
    disc(62, 30, 9, nil, t.goldLight),
  },
  ["🎉"] = {
    solid("M30 34L68 70L10 92Z", t.gold, 5), stroke("M24 52L50 76M19 68L34 82", 6, t.purple),
    bar("M50 42C46 30 54 26 50 12", 6, t.red), bar("M60 54C72 56 74 48 90 52", 6, t.blue),
    disc(70, 32, 6, nil, t.green), disc(88, 14, 5, nil, t.gold), disc(72, 10, 4.5, nil, t.pink),
    disc(90, 74, 5, nil, t.red), disc(30, 12, 5, nil, t.blue),
  },
  ["🎈"] = {
    bar("M50 78C44 84 56 88 50 97", 3, t.white), solid("M43 80L50 72L57 80Z", t.redDark, 3),
    solid("M50 6C72 6 84 22 84 40C84 60 66 76 50 76C34 76 16 60 16 40C16 22 28 6 50 6Z", t.red),
    mark("M30 24C24 32 24 42 28 48C28 36 32 28 40 20Z", "#ffc0b4"),
  },
  ["🃏"] = {
    turned(-14, 50, 50, {solid(box(10, 14, 46, 66), t.blue, 8)}),
    turned(10, 50, 50, {solid(box(38, 18, 48, 68), t.white, 8), mark(star(62, 52, 19), t.red)}),
  },
  ["🎰"] = {
    bar("M88 56V26", 6, t.slate), disc(88, 22, 8, nil, t.red), solid(box(8, 14, 70, 76), t.red, 10),
    mark(box(15, 34, 56, 28), t.white), mark(box(33, 34, 2.5, 28) .. box(51, 34, 2.5, 28), t.stone),
    stroke("M20 42H29L24 55M38 42H47L42 55M56 42H65L60 55", 4, t.redDark), mark(box(24, 72, 38, 10), t.gold),
  },
  ["💳"] = {
    solid(box(6, 22, 88, 58), t.blue, 8), mark(box(2, 32, 96, 12), t.dark), mark(box(16, 54, 20, 14), t.gold),
    stroke("M56 66H82", 5, t.pale),
  },
  ["🐷"] = {
    solid("M18 34L14 12L40 22Z M82 34L86 12L60 22Z", "#f487a0", 4), disc(50, 54, 42, 38, "#ffa9bb"),
    dot(32, 46, 5, 6.5, t.dark), dot(68, 46, 5, 6.5, t.dark), dot(30.5, 44, 2, nil, t.white),
    dot(66.5, 44, 2, nil, t.white), dot(50, 62, 17, 12, "#f37b95"), dot(43, 62, 3.5, 5, "#a8405a"),
    dot(57, 62, 3.5, 5, "#a8405a"), stroke("M38 25H62", 6, t.redDark),
  },
  ["🍯"] = {
    solid("M22 34C10 50 10 78 26 92H74C90 78 90 50 78 34Z", "#f2a63a", 4), solid(box(18, 18, 64, 16), t.gold, 8),
    mark("M22 36H78V44C74 50 70 44 66 50C60 62 54 46 46 52C38 58 34 46 22 48Z", "#ffdf7a"),
    mark(box(34, 60, 32, 20), "#fff1cf"),
  },
  ["🥥"] = {
    disc(50, 50, 43, nil, "#8a5a3a"), dot(56, 54, 34, nil, "#fff9ee"), dot(58, 56, 24, nil, "#e3edf7"),
    stroke("M18 36L26 28M14 52L20 46", 4, "#b98a63"),
  },
  ["🎂"] = {
    bar("M50 40V22", 8, t.blue), solid("M50 2C58 12 56 18 50 18C44 18 42 12 50 2Z", t.gold, 2),
    solid(box(12, 42, 76, 46), "#f9c98c", 8),
    mark("M8 40H92V56C86 66 78 66 74 58C68 68 58 68 52 58C46 68 36 68 30 58C24 66 14 66 8 56Z", "#ff8fb5"),
    mark(box(8, 72, 84, 7), "#fff3dc"),
  },
  ["🍰"] = {
    solid("M8 56L60 30L94 50V80L42 92L8 78Z", "#ffe3b3", 4), solid("M8 50L60 24L94 44L42 62Z", "#ff8fb5", 4),
    mark("M8 64L42 76L94 62V68L42 83L8 70Z", t.white), disc(58, 28, 10, nil, t.red),
  },
  ["🍪"] = {
    disc(50, 50, 43, nil, "#dca35c"), dot(34, 34, 7, nil, t.woodDark), dot(62, 28, 6, nil, t.woodDark),
    dot(70, 54, 8, nil, t.woodDark), dot(44, 58, 7, nil, t.woodDark), dot(26, 62, 5, nil, t.woodDark),
    dot(58, 78, 6, nil, t.woodDark),
  },
  ["🌶"] = {
    bar("M74 20C76 12 82 8 90 8", 7, t.greenDark),
    solid("M62 22C90 12 96 40 82 60C66 84 34 92 8 88C34 80 50 66 54 44C55 34 56 26 62 22Z", t.red, 3),
    solid("M58 26C62 12 86 14 88 28C78 24 70 30 58 26Z", t.green, 3),
    stroke("M66 40C64 56 54 68 44 74", 5, "#ffb0a0"),
  },
  ["🍭"] = {
    bar("M54 60L74 94", 7, t.white), disc(46, 40, 36, nil, t.pink),
    stroke("M46 40C52 32 62 42 54 50C42 60 28 46 36 32C46 16 72 24 72 44", 7, t.white),
  },
  ["🧩"] = {
    solid("M14 28H38C30 8 62 8 54 28H76V50C96 42 96 74 76 66V90H14Z", t.green, 5), dot(45, 88, 9, nil, t.greenDark),
    stroke("M24 38V62", 5, "#9df0b0"),
  },
}
