-- Tools, instruments and clothes.
local parts = require "kit.things.parts"

local t = parts.tints
local solid, disc, bar, mark, dot, stroke = parts.solid, parts.disc, parts.bar, parts.mark, parts.dot, parts.stroke
local box, star, turned = parts.box, parts.star, parts.turned

local function watch(tint)
  return {solid(box(43, 4, 14, 14), t.stone, 3), disc(50, 56, 38, nil, tint), dot(50, 56, 28, nil, t.white),
    stroke("M50 56V38M50 56L60 62", 6, t.dark)}
end

return {
  ["✏"] = {
    turned(45, 50, 50, {
      solid(box(38, 2, 24, 14), t.pink, 4), solid(box(38, 16, 24, 54), t.gold), mark(box(54, 16, 8, 54), t.goldDark),
      mark(box(38, 14, 24, 7), t.stone), solid("M38 70H62L50 98Z", "#ffe3bd", 2),
      mark("M45.5 87H54.5L50 98Z", t.dark),
    }),
  },
  ["🖋"] = {
    turned(45, 50, 50, {
      solid(box(38, 2, 24, 52), t.dark, 6), mark(box(38, 40, 24, 8), t.gold),
      solid("M36 56H64L58 76L50 98L42 76Z", t.gold, 3), stroke("M50 76V94", 3, "#a8650c"),
      dot(50, 72, 4, nil, "#a8650c"),
    }),
  },
  ["🔮"] = {
    solid("M24 76H76L86 93H14Z", t.goldDark, 5), disc(50, 44, 38, nil, t.purple),
    mark("M20 40C20 24 32 14 44 13C32 22 26 32 26 46Z", "#dac8ff"), mark(star(58, 46, 17, 4, 0.32), t.white),
    mark(star(38, 60, 8, 4, 0.32), "#e7dbff"),
  },
  ["🛍"] = {
    bar("M36 34V22C36 4 64 4 64 22V34", 6, t.purpleDark), solid("M16 32H84L90 92H10Z", t.white, 5),
    mark("M66 30H85L91 94H66Z", t.pale), mark(star(48, 64, 19), "#ff63b8"),
  },
  ["🎒"] = {
    bar("M36 22V10H64V22", 7, t.redDark), solid("M18 46C18 10 82 10 82 46V90H18Z", t.red, 6),
    solid(box(28, 56, 44, 34), "#ff8a76", 6), stroke("M30 38H70M38 66H62", 5, t.gold),
  },
  ["⏱"] = watch(t.blue),
  ["🕑"] = {
    disc(50, 50, 43, nil, "#dfe6fa"), dot(50, 50, 32, nil, t.white), stroke("M50 50V28M50 50L64 58", 6, t.dark),
  },
  ["⏰"] = watch(t.red),
  ["⏳"] = {
    solid("M24 14H76C76 36 60 42 56 50C60 58 76 64 76 86H24C24 64 40 58 44 50C40 42 24 36 24 14Z", "#d8f1ff"),
    mark("M34 30H66C62 38 54 42 50 50C46 42 38 38 34 30ZM50 62C60 70 68 74 69 84H31C32 74 40 70 50 62Z", t.gold),
    bar("M20 12H80M20 88H80", 10, t.wood),
  },
  ["🎵"] = {
    bar("M36 74V22L82 12V64", 9, t.blue), bar("M36 28L82 18", 13, t.blue), disc(25, 76, 15, 12, t.blue),
    disc(71, 66, 15, 12, t.blueDark),
  },
  ["🔊"] = {
    solid("M8 36H28L54 14V86L28 64H8Z", t.slate, 6),
    bar("M68 36C74 44 74 56 68 64M80 22C94 38 94 62 80 78", 7, t.blue),
  },
  ["🔋"] = {
    solid(box(40, 6, 20, 12), t.stone, 4), solid(box(24, 18, 52, 74), t.green, 10),
    mark("M55 30L36 58H49L45 80L64 50H51Z", t.white),
  },
  ["🖥"] = {
    solid(box(40, 72, 20, 14), t.stone), bar("M30 89H70", 8, t.stone), solid(box(6, 14, 88, 60), t.slate, 8),
    mark(box(13, 21, 74, 46), "#7fd0ff"), mark("M13 21H52L28 67H13Z", "#b7e8ff"),
  },
  ["📷"] = {
    solid("M32 26L38 14H62L68 26Z", t.slate, 4), solid(box(6, 26, 88, 58), t.dark, 10),
    mark(box(2, 40, 96, 8), t.slate), dot(50, 55, 22, nil, t.pale), dot(50, 55, 15, nil, "#4aa8f5"),
    dot(45, 50, 5, nil, t.white), dot(82, 35, 4, nil, t.gold),
  },
  ["⚙"] = {
    bar("M50 10V90M10 50H90M21.7 21.7L78.3 78.3M78.3 21.7L21.7 78.3", 17, t.stone), disc(50, 50, 32, nil, t.stone),
    dot(50, 50, 22, nil, "#d4dcf2"), dot(50, 50, 11, nil, t.slate),
  },
  ["💼"] = {
    bar("M34 30V16H66V30", 8, t.woodDark), solid(box(6, 28, 88, 60), t.wood, 10),
    mark("M2 28H98V48C70 60 30 60 2 48Z", "#cf8f52"), stroke("M4 50C30 62 70 62 96 50", 4, t.woodDark),
    solid(box(41, 48, 18, 18), t.gold, 4),
  },
  ["🧳"] = {
    bar("M36 24V9H64V24", 7, t.slate), solid(box(28, 88, 8, 5) .. box(64, 88, 8, 5), t.dark, 3),
    solid(box(14, 24, 72, 62), t.blue, 12), stroke("M32 26V84M50 26V84M68 26V84", 5, t.blueDark),
  },
  ["🎯"] = {
    disc(48, 52, 42, nil, t.red), dot(48, 52, 32, nil, t.white), dot(48, 52, 22, nil, t.red),
    dot(48, 52, 11, nil, t.white), bar("M48 52L82 18", 5, t.dark),
    solid("M76 24L78 10L90 2L90 12L99 12L90 22Z", t.blue, 3),
  },
  ["🛡"] = {
    solid("M50 6L90 18V46C90 70 72 86 50 95C28 86 10 70 10 46V18Z", "#dfe7fb", 4),
    mark("M50 18L79 27V47C79 64 66 76 50 83Z", t.blueDark), mark("M50 18L21 27V47C21 64 34 76 50 83Z", t.blue),
    mark(star(50, 49, 17), t.white),
  },
  ["🗝"] = {
    turned(45, 50, 50, {bar("M50 38V94M50 92H66M50 76H62", 9, t.gold), bar("M50 6A16 16 0 1 1 49.9 6Z", 11, t.gold)}),
  },
  ["🔨"] = {
    turned(40, 50, 50, {
      solid(box(43, 30, 14, 66), t.wood, 4), solid("M20 10H72C82 10 88 18 88 28L74 34H20Z", t.stone, 5),
      mark(box(18, 10, 12, 24), t.slate),
    }),
  },
  ["🔧"] = {
    turned(45, 50, 50, {
      bar("M50 38V88", 18, t.stone), solid("M38 2C24 10 22 34 38 42H62C78 34 76 10 62 2V24L50 32L38 24Z", t.stone, 4),
      dot(50, 86, 5, nil, t.slate),
    }),
  },
  ["✂"] = {
    bar("M34 66L72 8", 10, "#dfe6fa"), bar("M66 66L28 8", 10, t.stone), bar("M28 64A13 13 0 1 0 28.1 64Z", 9, t.red),
    bar("M72 64A13 13 0 1 0 72.1 64Z", 9, t.red),
  },
  ["🔌"] = {
    bar("M50 62C50 84 66 90 88 86", 8, t.slate), bar("M38 26V8M62 26V8", 8, t.gold),
    solid("M24 28H76V44C76 60 66 68 50 68C34 68 24 60 24 44Z", t.dark, 6),
    mark("M54 34L40 50H49L46 62L60 46H51Z", t.gold),
  },
  ["🧭"] = {
    disc(50, 50, 43, nil, t.gold), dot(50, 50, 33, nil, "#f4f8ff"),
    turned(45, 50, 50, {mark("M50 20L60 50H40Z", t.red), mark("M50 80L60 50H40Z", t.stone)}),
    dot(50, 50, 5, nil, t.dark),
  },
  ["🧲"] = {bar("M24 80V44C24 8 76 8 76 44V80", 22, t.red), bar("M24 76V80M76 76V80", 22, "#eef2ff")},
  ["🧮"] = {
    solid(box(6, 10, 88, 80), t.wood, 8), mark(box(14, 18, 72, 64), "#fff4e0"),
    stroke("M14 32H86M14 50H86M14 68H86", 3, t.woodDark), dot(26, 32, 7, nil, t.red), dot(42, 32, 7, nil, t.red),
    dot(74, 32, 7, nil, t.red), dot(30, 50, 7, nil, t.blue), dot(60, 50, 7, nil, t.blue), dot(76, 50, 7, nil, t.blue),
    dot(24, 68, 7, nil, t.green), dot(40, 68, 7, nil, t.green), dot(56, 68, 7, nil, t.green),
  },
  ["🔱"] = {
    bar("M50 96V40", 9, t.gold), bar("M22 20V32C22 60 78 60 78 32V20", 9, t.gold),
    solid("M50 2L61 26H39Z M22 8L32 28H12Z M78 8L88 28H68Z", t.goldLight, 3), bar("M38 72H62", 7, t.blue),
  },
  ["☂"] = {
    bar("M50 46V82C50 96 70 96 70 82", 7, t.wood), bar("M50 10V4", 6, t.wood),
    solid("M6 52C8 24 28 10 50 10C72 10 92 24 94 52C86 46 74 46 66 52C60 46 40 46 34 52C26 46 14 46 6 52" ..
      "Z", t.purple, 3), mark("M50 10C40 22 34 36 34 52C40 46 60 46 66 52C66 36 60 22 50 10Z", "#c9b2ff"),
  },
  ["🪄"] = {
    turned(45, 46, 54, {
      solid(box(39, 18, 14, 78), t.dark, 4), mark(box(39, 18, 14, 14) .. box(39, 84, 14, 12), t.white),
    }), solid(star(76, 20, 18, 4, 0.34), t.gold, 2), solid(star(40, 16, 11, 4, 0.34), t.goldLight, 1),
    solid(star(84, 56, 11, 4, 0.34), t.goldLight, 1),
  },
  ["💊"] = {
    turned(45, 50, 50, {
      bar("M50 24V50", 36, t.red), bar("M50 50V76", 36, t.white), mark(box(32, 26, 36, 24), t.red),
      stroke("M40 24V40", 5, "#ffc0b4"),
    }),
  },
  ["💡"] = {
    solid(box(38, 74, 24, 18), t.stone, 6),
    solid("M50 6C72 6 84 22 82 40C80 54 66 60 64 74H36C34 60 20 54 18 40C16 22 28 6 50 6Z", "#ffdb4d"),
    mark("M32 26C26 34 28 42 32 46C32 36 34 30 42 22Z", t.white), stroke("M40 82H60", 3, t.slate),
  },
  ["🚨"] = {
    solid("M22 74V48C22 8 78 8 78 48V74Z", t.red, 4), solid(box(10, 74, 80, 17), t.slate, 6),
    mark("M34 68V46C34 34 40 28 46 26C44 34 43 40 43 48V68Z", "#ffc0b4"),
    stroke("M8 28L14 34M92 28L86 34M50 2V4", 6, t.gold),
  },
  ["🚧"] = {
    bar("M22 60V92M78 60V92", 8, t.slate), solid(box(5, 26, 90, 34), t.gold, 6),
    mark("M18 26H34L18 60H5V52ZM52 26H68L52 60H36ZM86 26H95V40L86 60H70Z", t.dark),
  },
  ["🎩"] = {
    solid("M26 14C40 20 60 20 74 14L70 76H30Z", "#3a4273", 5), mark("M28 54H72L71 68H29Z", t.red),
    disc(50, 78, 45, 12, "#3a4273"), mark("M27 66C40 72 60 72 73 66L72 76C60 80 40 80 28 76Z", t.redDark),
  },
  ["👒"] = {
    disc(50, 68, 46, 20, "#f6d58a"),
    solid("M26 62C24 28 34 18 50 18C66 18 76 28 74 62C66 70 34 70 26 62Z", "#fbe3a6", 3),
    mark("M25.5 50H74.5V64C66 71 34 71 25.5 64Z", t.pink),
  },
  ["🎓"] = {
    solid("M26 50V74C34 84 66 84 74 74V50Z", "#2f3768", 3), solid("M50 20L96 42L50 64L4 42Z", "#48528c", 4),
    bar("M50 42L84 50V74", 4, t.gold), disc(84, 78, 5, 7, t.gold),
  },
  ["🧢"] = {
    solid("M50 66C70 58 90 62 96 72C90 80 70 80 48 78Z", "#2b62d0", 3),
    solid("M8 72C4 36 24 20 46 20C68 20 80 40 80 66C58 64 30 74 8 72Z", t.blue, 4), disc(46, 19, 5, 4, "#9cc4ff"),
    mark(star(36, 48, 13), t.white),
  },
  ["⛑"] = {
    disc(50, 74, 46, 12, "#ffd34d"), solid("M14 72C14 34 30 18 50 18C70 18 86 34 86 72Z", t.gold, 4),
    mark("M41 16H59V74H41Z", "#ffe58a"), mark("M26 40C30 32 34 28 38 26V70H24C23 58 24 48 26 40Z", "#ffd766"),
  },
  ["🧵"] = {
    solid(box(24, 6, 52, 14) .. box(24, 80, 52, 14), t.wood, 4), solid(box(30, 20, 40, 60), t.pink, 4),
    stroke("M30 34L70 28M30 46L70 40M30 58L70 52M30 70L70 64", 3.5, "#d84a86"),
  },
  ["🛒"] = {
    bar("M6 14H20L34 66H82", 7, t.slate), solid("M24 24H92L82 54H32Z", "#9cc4ff", 4),
    stroke("M42 26L46 52M58 26V52M74 26L70 52M28 39H86", 3.5, t.white), disc(40, 84, 8, nil, t.dark),
    disc(76, 84, 8, nil, t.dark),
  },
  ["🎬"] = {
    solid(box(8, 42, 84, 48), t.dark, 5),
    turned(-9, 10, 38, {
      solid(box(8, 20, 84, 18), t.white, 3),
      mark("M20 20H36L26 38H10ZM52 20H68L58 38H42ZM84 20H92V32L90 38H74Z", t.dark),
    }), mark("M42 54L64 66L42 78Z", t.gold),
  },
  ["🧦"] = {
    solid("M34 10H72V52C72 64 62 68 52 78C40 92 14 94 12 74C12 62 34 62 34 46Z", t.blue, 4),
    mark(box(32, 8, 42, 14), t.white), mark("M34 32H72V40H34ZM33 50L72 50C72 54 71 57 69 59L31 54Z", "#c7ddff"),
  },
  ["☔"] = {
    bar("M50 46V82C50 96 70 96 70 82", 7, t.wood),
    solid("M6 56C8 32 28 20 50 20C72 20 92 32 94 56C86 50 74 50 66 56C60 50 40 50 34 56C26 50 14 50 6 56" ..
      "Z", t.purple, 3), mark("M50 20C40 30 34 42 34 56C40 50 60 50 66 56C66 42 60 30 50 20Z", "#c9b2ff"),
    stroke("M14 4L10 14M36 2L32 10M66 2L62 10M90 4L86 14", 6, t.water),
  },
  ["🆘"] = {
    disc(50, 50, 43, nil, t.red), mark("M36 8H64V32H36ZM36 68H64V92H36ZM8 36H32V64H8ZM68 36H92V64H68Z", t.white),
    disc(50, 50, 17, nil, t.water),
  },
  ["📡"] = {
    solid("M30 92L42 60H54L66 92Z", t.stone, 3), solid("M14 14C6 50 42 82 80 72Z", t.white, 4),
    mark("M14 14C24 40 48 62 80 72C60 74 20 52 14 14Z", t.pale), bar("M46 44L66 26", 6, t.slate),
    disc(70, 22, 7, nil, t.red), stroke("M82 6C90 10 94 16 95 24", 5, t.blue),
  },
  ["🔕"] = {
    disc(50, 86, 10, 8, t.goldDark),
    solid("M50 8C70 8 78 24 78 42C78 62 84 68 90 78H10C16 68 22 62 22 42C22 24 30 8 50 8Z", t.gold, 4),
    bar("M14 12L88 90", 8, t.red),
  },
  ["👟"] = {
    solid("M8 76V40C20 48 30 44 36 34L62 56C76 62 94 60 94 76Z", t.blue, 4), solid("M6 76H95V86H6Z", t.white, 4),
    stroke("M40 46L48 38M50 54L58 46M60 60L68 52", 5, t.white),
  },
  ["⚽"] = {
    disc(50, 50, 43, nil, t.white),
    mark("M50 34L65 45L59 62H41L35 45ZM50 7L62 14L50 22L38 14ZM92 42L84 56L78 44L84 30ZM8 42L16 56L22 44L16 30Z" ..
      "M70 88L56 90L62 76L76 74ZM30 88L44 90L38 76L24 74Z", t.dark),
    stroke("M50 22V34M78 44L65 45M22 44L35 45M62 76L59 62M38 76L41 62", 3.5, t.dark),
  },
}
