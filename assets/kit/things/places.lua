-- Places, vehicles, weather and what grows.
local parts = require "kit.things.parts"

local t = parts.tints
local solid, disc, bar, mark, dot, stroke = parts.solid, parts.disc, parts.bar, parts.mark, parts.dot, parts.stroke
local box, star, turned = parts.box, parts.star, parts.turned

local function windows(columns, rows, x, y, step)
  local panes = {}
  for i = 0, columns * rows - 1 do panes[i + 1] = box(x + i % columns * step, y + math.floor(i / columns) * step, 8, 9) end
  return mark(table.concat(panes), "#fff2b8")
end

return {
  ["🌍"] = {
    disc(50, 50, 44, nil, "#4aa8f5"),
    mark("M28 14C44 8 52 12 50 22C48 30 40 28 38 36C36 46 24 44 20 52C12 50 8 46 8 42C10 30 18 20 28 14Z", "#5fd07c"),
    mark("M60 40C72 32 88 38 93 50C92 64 84 76 74 82C64 80 68 68 60 62C52 56 52 46 60 40Z", "#5fd07c"),
    mark("M28 66C36 62 44 68 44 76C44 84 40 90 36 91C26 86 20 78 22 70Z", "#5fd07c"),
  },
  ["🌐"] = {
    disc(50, 50, 44, nil, "#4aa8f5"),
    stroke("M50 8C24 30 24 70 50 92C76 70 76 30 50 8ZM50 8V92M9 50H91M16 28H84M16 72H84", 4, "#d5f0ff"),
  },
  ["🏛"] = {
    solid("M50 8L94 34V42H6V34Z", "#f3ead8", 4), solid(box(10, 78, 80, 13), "#d8cbb2", 4),
    solid(box(16, 42, 68, 36), "#8b94bd"),
    mark(box(19, 42, 11, 36) .. box(44, 42, 11, 36) .. box(69, 42, 11, 36), "#fff8ea"),
    dot(50, 28, 6, nil, t.goldDark),
  },
  ["🏦"] = {
    solid("M50 8L94 34V42H6V34Z", "#cfe0ff", 4), solid(box(10, 78, 80, 13), "#aebfe6", 4),
    solid(box(16, 42, 68, 36), t.slate),
    mark(box(19, 42, 11, 36) .. box(44, 42, 11, 36) .. box(69, 42, 11, 36), "#f4f8ff"), dot(50, 28, 8, nil, t.gold),
  },
  ["🏠"] = {
    solid(box(18, 46, 64, 44), "#fff3dc", 3), solid("M50 8L94 46V54H6V46Z", t.red, 4),
    mark(box(42, 62, 17, 28), t.wood), mark(box(25, 60, 11, 12) .. box(65, 60, 11, 12), "#7fd0ff"),
  },
  ["🏚"] = {
    turned(-7, 50, 90, {
      solid(box(18, 46, 64, 42), "#d8c7a8", 3), solid("M50 10L94 46V54H6V46Z", "#a97a5a", 4),
      mark(box(42, 62, 17, 26), t.woodDark),
    }), stroke("M58 26L48 42L60 54L46 70L56 84", 5, t.dark),
  },
  ["🏨"] = {
    solid(box(16, 22, 68, 70), "#ff8f7a", 4), solid(box(28, 8, 44, 14), t.gold, 3), windows(3, 3, 28, 32, 18),
    mark(box(42, 78, 16, 14), t.dark),
  },
  ["🏙"] = {
    solid(box(6, 44, 32, 48), t.blue, 3), solid(box(62, 34, 32, 58), t.purple, 3),
    solid(box(32, 12, 36, 80), "#7fb0ff", 3), windows(2, 4, 39, 22, 16), windows(1, 2, 14, 54, 16),
    windows(1, 3, 78, 44, 16),
  },
  ["🏗"] = {
    bar("M30 92V16", 9, t.gold), bar("M8 26H92", 9, t.gold), bar("M76 28V52", 3, t.slate),
    solid(box(62, 54, 28, 20), t.red, 3), solid(box(14, 84, 32, 10), t.slate, 3),
    solid(box(8, 28, 12, 14), t.slate, 2), stroke("M30 16L60 26", 4, t.goldDark),
  },
  ["🚪"] = {
    solid(box(22, 6, 56, 86), t.woodDark, 4), mark(box(29, 13, 42, 79), "#d08d4e"),
    mark(box(36, 21, 28, 24) .. box(36, 54, 28, 28), t.wood), dot(66, 51, 4.5, nil, t.gold),
  },
  ["🏝"] = {
    disc(50, 74, 45, 20, "#58c8ea"), disc(50, 70, 33, 13, "#f3d394"), bar("M52 68C50 50 52 42 58 32", 7, t.wood),
    solid("M58 32C44 14 26 16 18 30C34 26 46 28 58 32ZM58 32C52 12 68 4 84 12C76 16 66 22 58 32ZM58 32" ..
      "C76 22 90 32 92 46C82 38 70 34 58 32ZM58 32C44 34 34 44 34 56C42 46 50 40 58 32Z", "#3fae62", 3),
  },
  ["🏖"] = {
    disc(50, 82, 45, 12, "#f3d394"), bar("M54 34L46 82", 6, t.white),
    solid("M8 50C10 22 38 6 60 12C82 18 94 38 88 62C78 50 70 48 62 52C52 44 44 42 36 46C26 40 16 42 8 50Z", t.red, 3),
    mark("M60 12C48 20 38 32 36 46C44 42 52 44 62 52C66 38 66 24 60 12Z", t.white),
  },
  ["🎡"] = {
    bar("M50 46L28 94M50 46L72 94", 7, t.slate), bar("M50 10A36 36 0 1 1 49.9 10Z", 6, t.blue),
    stroke("M50 10V82M14 46H86M24.5 20.5L75.5 71.5M75.5 20.5L24.5 71.5", 3.5, "#9cc4ff"), disc(50, 10, 8, nil, t.red),
    disc(86, 46, 8, nil, t.gold), disc(14, 46, 8, nil, t.green), disc(76, 21, 8, nil, t.pink),
    disc(24, 21, 8, nil, t.purple), disc(76, 71, 8, nil, t.purple), disc(24, 71, 8, nil, t.pink),
    disc(50, 46, 7, nil, t.gold),
  },
  ["🎪"] = {
    bar("M50 16V5", 4, t.slate), solid("M50 4L68 10L50 16Z", t.gold, 2), solid("M14 46H86V92H14Z", t.white, 3),
    mark(box(14, 46, 14, 46) .. box(72, 46, 14, 46), t.red),
    mark("M50 50C58 62 62 76 62 92H38C38 76 42 62 50 50Z", t.dark),
    solid("M50 16C62 34 78 42 94 48C88 60 78 58 72 50C66 60 56 60 50 50C44 60 34 60 28 50C22 58 12 60 6 48" ..
      "C22 42 38 34 50 16Z", t.red, 3),
    mark("M50 16C56 34 64 44 72 50C66 60 56 60 50 50C44 60 34 60 28 50C36 44 44 34 50 16Z", "#fff0e4"),
  },
  ["🚩"] = {bar("M24 8V94", 7, t.slate), solid("M28 12L88 34L28 58Z", t.red, 5)},
  ["🏁"] = {
    bar("M16 8V94", 7, t.slate), solid("M20 14C42 2 62 28 92 14V62C62 76 42 50 20 62Z", t.white, 3),
    mark("M20 14C29 9 37 10 44 12V28C36 26 28 26 20 30ZM68 18C76 20 84 18 92 14V30C84 34 76 34 68 34ZM44 28" ..
      "C52 30 60 34 68 34V50C60 50 52 46 44 44ZM20 46C28 42 36 42 44 44V57C36 55 28 57 20 62ZM68 50" ..
      "C76 50 84 50 92 46V62C84 66 76 67 68 66Z", t.dark),
  },
  ["🏳"] = {bar("M18 8V94", 7, t.slate), solid("M22 14C42 4 62 28 92 14V60C62 74 42 50 22 60Z", t.white, 3)},
  ["🛫"] = {
    turned(-22, 50, 46, {
      solid("M6 24L18 24L28 38H78C90 38 97 46 97 50C97 54 90 56 82 56H24C14 52 8 40 6 24Z", t.white, 3),
      solid("M40 46H58L44 76H34Z", t.blue, 3), solid("M44 38H58L42 20H34Z", "#9cc4ff", 3),
      dot(80, 45, 5, 3.5, "#4aa8f5"), dot(38, 46, 0.1, nil, t.white),
    }), bar("M14 90H86", 7, t.slate),
  },
  ["🚀"] = {
    turned(40, 50, 50, {
      solid("M40 76H60L50 98Z", t.gold, 3), solid("M32 54L16 72V82L34 74ZM68 54L84 72V82L66 74Z", t.purple, 3),
      solid("M50 2C66 18 72 40 66 76H34C28 40 34 18 50 2Z", t.white, 3),
      mark("M50 2C57 9 62 17 65 26H35C38 17 43 9 50 2Z", t.purple), dot(50, 44, 10, nil, t.slate),
      dot(50, 44, 6.5, nil, "#7fd0ff"),
    }),
  },
  ["🛸"] = {
    solid("M36 66L22 96H78L64 66Z", "#8ff0c8"), solid("M30 44C30 8 70 8 70 44Z", "#a8ecff", 3),
    disc(50, 52, 46, 18, t.stone), mark("M8 46C24 60 76 60 92 46C100 54 90 70 50 70C10 70 0 54 8 46Z", t.slate),
    dot(24, 57, 5, nil, t.gold), dot(50, 62, 5, nil, t.red), dot(76, 57, 5, nil, t.gold),
  },
  ["⛵"] = {
    bar("M50 8V72", 5, t.wood), solid("M55 12C74 28 84 46 86 62H55Z", t.white, 3),
    solid("M44 22C32 34 22 50 18 62H44Z", "#ffb4a6", 3), solid("M6 70H94L80 92H20Z", t.wood, 4),
  },
  ["🪐"] = {
    disc(50, 50, 31, nil, "#f2b877"),
    mark("M22 40C34 46 66 46 78 40L80 48C66 54 34 54 19.5 48ZM23 62C36 66 64 66 77 62L72 70C60 74 40 74 28 70" ..
      "Z", "#d98e4f"),
    turned(-20, 50, 50, {bar("M21 46C6 50 0 56 8 60C24 68 76 68 92 60C100 56 94 50 79 46", 6, "#ffe0a8")}),
  },
  ["🌙"] = {solid("M62 6C28 8 10 34 16 60C24 92 66 104 90 74C58 76 38 42 62 6Z", t.goldLight, 4)},
  ["🌈"] = {
    bar("M10 78C10 20 90 20 90 78", 10, t.red), bar("M20 78C20 34 80 34 80 78", 10, t.gold),
    bar("M30 78C30 48 70 48 70 78", 10, t.blue), disc(16, 80, 13, 9, t.white), disc(84, 80, 13, 9, t.white),
  },
  ["🌤"] = {
    disc(38, 38, 26, nil, t.gold), stroke("M38 2V4", 1, t.gold),
    solid("M30 84C12 84 10 62 28 60C30 44 54 40 62 54C76 46 94 56 90 70C90 80 82 84 74 84Z", t.white, 4),
  },
  ["🌧"] = {
    bar("M30 72L24 90M50 74L44 92M70 72L64 90", 7, t.blue),
    solid("M28 62C8 62 6 38 26 36C28 16 56 10 66 30C82 22 98 34 92 50C92 58 84 62 76 62Z", "#c9d4f0", 4),
  },
  ["💧"] = {
    solid("M50 5C62 28 82 46 82 66C82 84 68 95 50 95C32 95 18 84 18 66C18 46 38 28 50 5Z", t.water, 2),
    mark("M32 58C28 68 32 78 40 82C36 74 35 66 38 56Z", t.white),
  },
  ["🌊"] = {
    solid("M4 90C4 40 30 10 62 12C82 14 92 30 88 44C80 36 66 38 64 50C62 66 80 74 96 72V90Z", t.blue, 4),
    mark("M62 12C82 14 92 30 88 44C84 40 78 38 73 40C76 30 66 24 54 26C36 30 24 46 20 64C20 36 38 10 62 12" ..
      "Z", "#e2f5ff"), stroke("M20 80C34 72 44 80 58 78", 5, "#a5d3ff"),
  },
  ["💨"] = {
    bar("M6 38H58C76 38 76 14 60 14C52 14 48 20 50 26", 9, "#cfe4fb"),
    bar("M14 54H80C98 54 96 80 80 80C72 80 68 74 70 68", 9, t.white),
    bar("M6 70H44C56 70 56 88 44 88C38 88 36 84 37 80", 9, "#cfe4fb"),
  },
  ["🌪"] = {
    bar("M12 16H88", 13, "#d9b98a"), bar("M20 34H78", 13, "#c9a472"), bar("M34 52H74", 13, "#d9b98a"),
    bar("M44 70H66", 12, "#c9a472"), bar("M46 88H52", 11, "#d9b98a"),
  },
  ["🌀"] = {
    disc(50, 50, 43, nil, "#5a3fb8"),
    stroke("M50 50C56 40 68 50 60 60C48 72 28 58 34 40C42 20 74 22 80 46", 8, "#c9b2ff"),
    dot(50, 51, 6, nil, t.white),
  },
  ["⚡"] = {solid("M60 5L16 56H44L34 95L84 40H55Z", t.gold, 6), mark("M60 5L16 56H30L62 14Z", t.goldLight)},
  ["🔥"] = {
    solid("M52 4C56 22 84 34 84 62C84 82 70 95 50 95C30 95 16 82 16 62C16 48 24 40 28 30C34 34 36 38 38 44" ..
      "C46 34 52 22 52 4Z", "#ff7a2e", 2),
    mark("M52 44C54 54 68 60 68 74C68 86 60 92 50 92C40 92 32 86 32 74C32 66 38 62 40 56C44 58 45 62 46 64" ..
      "C50 58 52 52 52 44Z", "#ffd84a"),
  },
  ["💥"] = {
    solid(star(50, 50, 46, 9, 0.62), t.red, 3), mark(star(50, 50, 33, 9, 0.6), t.gold),
    mark(star(50, 50, 17, 7, 0.6), t.white),
  },
  ["🌳"] = {
    bar("M50 94V58", 14, t.wood),
    solid("M50 6C70 2 84 18 80 32C96 38 96 66 76 68C66 78 34 78 24 68C4 66 4 38 20 32C16 18 30 2 50 6Z", t.green, 3),
    mark("M32 20C24 28 30 34 24 40C16 44 18 54 24 56C22 40 34 34 40 18Z", "#8fe6a0"),
  },
  ["🌴"] = {
    bar("M52 92C48 70 50 54 58 38", 9, t.wood),
    solid("M58 38C44 18 22 18 12 36C30 30 46 34 58 38ZM58 38C50 14 70 2 90 12C80 18 66 26 58 38ZM58 38" ..
      "C78 26 94 38 96 56C84 46 72 40 58 38ZM58 38C42 40 30 50 30 66C40 54 50 46 58 38Z", t.green, 3),
  },
  ["🌸"] = {
    turned(0, 50, 50, {disc(50, 24, 17, 20, "#ffb3d1")}), turned(72, 50, 50, {disc(50, 24, 17, 20, "#ffb3d1")}),
    turned(144, 50, 50, {disc(50, 24, 17, 20, "#ffb3d1")}), turned(216, 50, 50, {disc(50, 24, 17, 20, "#ffb3d1")}),
    turned(288, 50, 50, {disc(50, 24, 17, 20, "#ffb3d1")}), dot(50, 50, 18, nil, "#ffd3e5"),
    dot(50, 50, 9, nil, t.gold),
  },
  ["🎋"] = {
    bar("M44 96C46 64 50 34 62 8", 7, t.green),
    solid("M58 20C74 10 86 16 94 24C82 30 70 30 56 26ZM50 46C34 34 20 38 10 48C24 54 38 54 50 50ZM50 62" ..
      "C64 52 78 56 88 66C74 72 62 70 49 66Z", "#5fd07c", 2), solid(box(70, 30, 10, 20), t.red, 2),
    solid(box(22, 56, 10, 20), t.gold, 2), solid(box(64, 72, 10, 20), t.pink, 2),
  },
  ["🏮"] = {
    bar("M50 16V4M50 84V97", 5, t.gold), disc(50, 50, 40, 33, t.red),
    stroke("M50 18V82M32 21C22 38 22 62 32 79M68 21C78 38 78 62 68 79", 3.5, "#ffa08c"),
    solid(box(34, 12, 32, 9) .. box(34, 79, 32, 9), t.gold, 3),
  },
  ["🪁"] = {
    bar("M34 66C20 72 34 84 16 94", 4, t.slate), solid("M72 4L96 36L32 70L30 26Z", t.red, 4),
    mark("M72 4L96 36L62 52Z", t.blue), mark("M72 4L62 52L30 26Z", t.gold), solid("M14 78L26 84L16 88Z", t.pink, 3),
  },
  ["🪶"] = {
    bar("M14 92L40 60", 6, t.wood), solid("M28 76C20 40 52 8 92 6C92 40 72 76 36 78Z", "#e9eefc", 3),
    mark("M28 76C40 56 60 32 92 6C92 40 72 76 36 78Z", "#b9c6ea"), stroke("M24 80L74 24", 4, t.slate),
  },
  ["🍂"] = {
    bar("M30 92L46 66", 6, t.wood), solid("M84 8C90 40 80 70 46 72C22 70 16 44 32 28C46 14 66 20 84 8Z", t.orange, 3),
    stroke("M46 66L74 26M56 52L44 38M64 40L78 42", 4, "#c9622a"),
  },
  ["🍃"] = {
    bar("M14 92L34 66", 6, t.greenDark),
    solid("M92 8C96 50 78 82 42 80C18 74 16 44 34 28C50 14 72 20 92 8Z", t.green, 3),
    stroke("M34 70L76 26M52 50L44 36M62 40L76 44", 4, "#a5ecb4"),
  },
  ["🔙"] = {bar("M80 82H52C92 82 92 34 52 34H26", 15, t.red), solid("M34 10L6 34L34 58Z", t.red, 5)},
  ["🔝"] = {bar("M50 90V40", 18, t.green), solid("M50 6L86 46H14Z", t.green, 5)},
  ["🏰"] = {
    solid(box(24, 40, 52, 52), "#e6e9f6", 3), solid(box(6, 32, 22, 60) .. box(72, 32, 22, 60), "#d3d9ee", 3),
    solid("M17 6L32 34H2Z M83 6L98 34H68Z", t.red, 3), solid("M50 14L66 40H34Z", t.blue, 3),
    mark("M40 92V72C40 60 60 60 60 72V92Z", t.wood),
    mark(box(13, 46, 8, 12) .. box(79, 46, 8, 12) .. box(46, 46, 8, 10), t.slate),
  },
  ["🎢"] = {
    bar("M10 92V60M30 92V30M70 92V52M90 92V72", 5, t.slate),
    bar("M6 64C20 60 18 20 34 20C52 20 50 62 70 50C80 44 84 66 96 70", 8, t.red),
    turned(-14, 34, 14, {solid(box(22, 2, 26, 14), t.gold, 4)}),
  },
  ["🌠"] = {
    solid(box(6, 6, 88, 88), "#2d2f78", 12), stroke("M18 80L52 46M14 60L40 38M38 86L62 62", 5, "#8f9bf0"),
    mark(star(66, 34, 24), t.gold), dot(22, 22, 3, nil, t.white), dot(82, 76, 3, nil, t.white),
  },
  ["🛣"] = {solid("M36 8H64L92 92H8Z", t.slate, 4), stroke("M50 16V28M50 42V58M50 72V90", 6, t.gold)},
}
