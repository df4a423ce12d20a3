-- Moods, hands and helpers.
local parts = require "kit.things.parts"

local t = parts.tints
local solid, disc, bar, mark, dot, stroke = parts.solid, parts.disc, parts.bar, parts.mark, parts.dot, parts.stroke
local box, star, heart, turned, mirrored = parts.box, parts.star, parts.heart, parts.turned, parts.mirrored

local BROWN = "#5a3413"

-- Eyes and mouths, by name.
local EYES = {
  open = {
    dot(34, 43, 5.5, 8, BROWN), dot(66, 43, 5.5, 8, BROWN), dot(32.5, 40, 2, nil, t.white), dot(64.5, 40, 2, nil, t.white),
  },
  glad = {stroke("M25 46Q34 32 43 46M57 46Q66 32 75 46", 5.5, BROWN)},
  shut = {stroke("M25 42Q34 51 43 42M57 42Q66 51 75 42", 5.5, BROWN)},
  tight = {stroke("M25 36L41 44L25 52M75 36L59 44L75 52", 5.5, BROWN)},
  wink = {dot(34, 43, 5.5, 8, BROWN), dot(32.5, 40, 2, nil, t.white), stroke("M57 46Q66 34 75 46", 5.5, BROWN)},
  wide = {
    dot(34, 42, 10, 12, t.white), dot(66, 42, 10, 12, t.white), dot(34, 44, 4.5, nil, BROWN), dot(66, 44, 4.5, nil, BROWN),
  },
  angry = {dot(34, 48, 5.5, 6.5, BROWN), dot(66, 48, 5.5, 6.5, BROWN), stroke("M22 34L42 42M78 34L58 42", 5.5, BROWN)},
  begging = {
    dot(33, 46, 11, 13, BROWN), dot(67, 46, 11, 13, BROWN), dot(29, 41, 4.5, nil, t.white),
    dot(63, 41, 4.5, nil, t.white), dot(37, 51, 2.5, nil, t.white), dot(71, 51, 2.5, nil, t.white),
  },
  hearts = {mark(heart(33, 43, 13), t.red), mark(heart(67, 43, 13), t.red)},
  coins = {dot(33, 42, 13, nil, t.green), dot(67, 42, 13, nil, t.green), mark(star(33, 42, 9) .. star(67, 42, 9), t.white)},
  stars = {mark(star(33, 43, 15), t.red), mark(star(67, 43, 15), t.red)},
  shades = {mark("M12 32H88V40C88 54 80 58 70 58C60 58 55 52 53 42H47C45 52 40 58 30 58C20 58 12 54 12 40Z", t.dark),
    stroke("M24 39L20 47M66 39L62 47", 4, "#8fa0d8")},
}
local MOUTHS = {
  smile = {stroke("M30 61Q50 80 70 61", 5.5, BROWN)},
  grin = {mark("M26 57H74C74 74 64 83 50 83C36 83 26 74 26 57Z", "#8a2f24"), mark("M29 57H71V64H29Z", t.white),
    mark("M36 77C42 70 58 70 64 77C60 81 56 83 50 83C44 83 40 81 36 77Z", "#ff8a8a")},
  frown = {stroke("M33 76Q50 60 67 76", 5.5, BROWN)},
  flat = {stroke("M36 70L64 66", 5.5, BROWN)},
  small = {stroke("M42 72Q50 66 58 72", 5, BROWN)},
  gasp = {dot(50, 70, 9, 11, "#8a2f24")},
}

local function mood(eyes, mouth, above, behind, tint)
  local face = {disc(50, 50, 43, nil, tint or "#ffcd3c")}
  for _, list in ipairs({EYES[eyes], MOUTHS[mouth], above or {}}) do
    for _, part in ipairs(list) do face[#face + 1] = part end
  end
  for i, part in ipairs(behind or {}) do table.insert(face, i, part) end
  return face
end

local function tear(x) return mark(("M%g 48c6 10 9 14 9 20a9 9 0 0 1 -18 0c0 -6 3 -10 9 -20Z"):format(x), t.water) end
local halo = bar("M26 12C26 4 74 4 74 12C74 20 26 20 26 12Z", 5, t.goldLight)

-- A hand that points up.
local function pointing()
  return {
    bar("M56 44V40M69 47V44M80 54V52", 14, t.skinDark), bar("M40 56V13", 15, t.skin),
    solid("M33 46H86C90 66 84 80 76 84V92H40V84C30 78 20 70 15 60C16 50 26 50 33 58Z", t.skin, 4), solid(box(34, 86, 48, 10), t.blue, 4),
    stroke("M52 50V60M64 50V60M76 52V60", 3.5, t.skinDark),
  }
end

local function thumb()
  return {
    solid(box(6, 44, 18, 46), t.blue, 5),
    solid("M28 46L46 12C60 10 62 22 56 40H82C92 40 92 52 86 54C94 58 92 68 85 69C90 74 87 82 80 82C80 90 76 92 68 92H40L28 86Z", t.skin, 3),
    stroke("M70 54H84M70 68H83M68 81H78", 3.5, t.skinDark),
  }
end

local function palm()
  return {
    bar("M34 52L26 24M47 48L44 13M60 48L63 14M71 54L81 27", 13, t.skin), bar("M34 74L15 54", 13, t.skin),
    solid("M30 48H74C80 72 70 93 52 93C38 93 28 82 27 64Z", t.skin, 4), stroke("M42 70Q54 64 64 72", 3.5, t.skinDark),
  }
end

return {
  ["😀"] = mood("open", "grin"),
  ["😂"] = mood("tight", "grin", {tear(12), tear(88)}),
  ["😍"] = mood("hearts", "grin"),
  ["😎"] = mood("shades", "smile"),
  ["🥳"] = mood("glad", "grin", {solid("M16 34L66 17L30 1Z", t.pink, 3), disc(30, 4, 5, nil, t.gold)}),
  ["😉"] = mood("wink", "smile"),
  ["🤔"] = mood(
    "open", "flat",
    {
      stroke("M24 28Q34 22 42 30M58 24Q68 18 78 26", 5, BROWN), bar("M30 92L42 80", 12, t.skin),
      bar("M42 80H58", 9, t.skin),
    }),
  ["😮"] = mood("open", "gasp"),
  ["😱"] = mood("wide", "gasp", nil, nil, "#9fc4ff"),
  ["😭"] = mood("shut", "frown", {mark("M26 52H42V92C36 92 30 88 26 84ZM58 52H74V84C70 88 64 92 58 92Z", t.water)}),
  ["😡"] = mood("angry", "frown", nil, nil, "#ff6f55"),
  ["😴"] = mood("shut", "small", {bar("M70 8H92L72 30H94", 6, t.blue)}),
  ["🤑"] = mood("coins", "grin"),
  ["😇"] = mood("glad", "smile", {halo}),
  ["😈"] = mood(
    "angry", "smile", nil,
    {solid("M16 32C6 20 8 10 10 4C22 8 32 14 36 20ZM84 32C94 20 92 10 90 4C78 8 68 14 64 20Z", t.purpleDark, 3)},
    "#b48aff"),
  ["🥺"] = mood("begging", "small"),
  ["🤩"] = mood("stars", "grin"),
  ["🤠"] = mood(
    "open", "grin",
    {
      solid("M4 24C20 34 80 34 96 24C96 38 76 42 50 42C24 42 4 38 4 24Z", t.wood, 3),
      solid("M26 30C28 4 40 4 50 10C60 4 72 4 74 30C66 36 34 36 26 30Z", "#cf8f52", 3),
    }),
  ["🤗"] = mood(
    "glad", "smile",
    {
      disc(22, 82, 13, 11, t.skin), disc(78, 82, 13, 11, t.skin),
      stroke("M17 76V84M24 75V84M76 75V84M83 76V84", 3, t.skinDark),
    }),
  ["😰"] = mood("open", "frown", {tear(82)}, nil, "#ffe08a"),
  ["😩"] = mood("tight", "frown"),
  ["🤒"] = mood(
    "shut", "small", {bar("M56 72L88 62", 8, t.white), stroke("M60 71L74 66.5", 4, t.red)}, nil, "#d9e07a"),
  ["🤷"] = mood(
    "open", "flat",
    {
      disc(10, 66, 9, 12, t.skin), disc(90, 66, 9, 12, t.skin),
      stroke("M24 28Q34 20 42 28M58 28Q66 20 76 28", 5, BROWN),
    }),
  ["👼"] = {
    solid("M26 62C8 62 0 44 4 28C16 30 28 40 34 52ZM74 62C92 62 100 44 96 28C84 30 72 40 66 52Z", t.white, 4),
    disc(50, 58, 34, nil, "#ffd9a8"),
    solid("M18 48C18 20 82 20 82 48C74 44 70 36 62 38C50 42 34 40 30 38C28 44 24 46 18 48Z", "#f2b14a", 2),
    dot(38, 60, 4.5, 6, BROWN), dot(62, 60, 4.5, 6, BROWN), stroke("M40 74Q50 83 60 74", 4.5, BROWN),
    dot(28, 71, 5, 3.5, "#ff9c8c"), dot(72, 71, 5, 3.5, "#ff9c8c"), halo,
  },
  ["👍"] = thumb(),
  ["👎"] = {turned(180, 50, 50, {mirrored(thumb())})},
  ["👏"] = {
    turned(-24, 50, 50, {mirrored(palm())}), turned(18, 50, 60, palm()), stroke("M84 8L90 2M92 20L99 18", 5, t.gold),
  },
  ["🙏"] = {
    solid("M48 10C40 12 30 40 26 60L22 80L36 92L50 80V10Z", t.skin, 4),
    solid("M52 10C60 12 70 40 74 60L78 80L64 92L50 80V10Z", t.skinDark, 4),
    solid("M10 76L22 66L42 86L32 97ZM90 76L78 66L58 86L68 97Z", t.blue, 3), stroke("M50 16V80", 3, "#c9803a"),
  },
  ["💪"] = {
    solid("M12 84C6 54 16 22 38 10C52 6 60 18 52 26C44 32 42 38 42 46C60 36 88 44 94 64C96 86 72 94 44 92" ..
      "C30 92 16 94 12 84Z", t.skin, 3), stroke("M44 58C54 48 70 50 78 58", 4, t.skinDark),
    stroke("M36 22H46", 4, t.skinDark),
  },
  ["👋"] = {turned(12, 50, 50, palm())},
  ["👆"] = pointing(),
  ["👉"] = {turned(90, 50, 50, pointing())},
  ["👇"] = {turned(180, 50, 50, {mirrored(pointing())})},
  ["🤞"] = {
    solid("M30 52H74C82 72 74 95 52 95C34 95 22 80 22 64Z", t.skin, 4), bar("M40 56L56 14", 13, t.skin),
    bar("M58 56L42 12", 13, "#ffdcaa"), stroke("M42 68Q54 62 64 70", 3.5, t.skinDark),
  },
  ["🤝"] = {
    solid("M2 30L20 22L32 60L14 70Z", t.blue, 4), solid("M98 30L80 22L68 60L86 70Z", t.red, 4),
    solid("M24 30C38 26 44 30 52 28C64 24 72 26 78 30L72 60C64 72 54 82 46 80C38 78 28 66 24 58Z", t.skin, 3),
    stroke("M48 76L40 68M57 72L47 62M65 66L55 56", 3.5, t.skinDark),
    stroke("M44 44C52 48 56 42 60 42L72 58", 4, t.skinDark),
  },
  ["🤖"] = {
    bar("M50 24V12", 6, t.stone), disc(50, 11, 7, nil, t.red),
    solid(box(4, 46, 14, 24) .. box(82, 46, 14, 24), t.slate, 4), solid(box(16, 26, 68, 62), "#cfd8f3", 14),
    mark("M24 38H76V62H24Z", t.dark), dot(37, 50, 7, nil, "#5fe3ff"), dot(63, 50, 7, nil, "#5fe3ff"),
    stroke("M38 75H62", 5, t.slate),
  },
  ["👾"] = {
    solid("M18 34V14H34V24H66V14H82V34H94V70H82V86H62V76H38V86H18V70H6V34Z", t.green, 3),
    mark(box(26, 42, 14, 16) .. box(60, 42, 14, 16), t.dark), mark(box(28, 44, 5, 6) .. box(62, 44, 5, 6), t.white),
  },
  ["🐣"] = {
    disc(50, 40, 31, 32, "#ffd84a"), solid("M20 48C8 46 4 54 6 60C14 66 22 62 26 56Z", "#ffbf2e"),
    solid("M80 48C92 46 96 54 94 60C86 66 78 62 74 56Z", "#f0a820"),
    solid("M15 60L27 53L38 62L50 53L62 62L73 53L85 60C86 82 70 94 50 94C30 94 14 82 15 60Z", "#fbfaff", 2),
    dot(38, 34, 5, 6, t.dark), dot(62, 34, 5, 6, t.dark), dot(36.5, 32, 1.8, nil, t.white),
    dot(60.5, 32, 1.8, nil, t.white), mark("M41 43Q50 38 59 43Q55 52 50 52Q45 52 41 43Z", "#ff8a2b"),
  },
  ["🦠"] = {
    bar("M50 8V92M8 50H92M20 20L80 80M80 20L20 80", 7, "#7fcf4a"), disc(50, 8, 5, nil, "#7fcf4a"),
    disc(50, 92, 5, nil, "#7fcf4a"), disc(8, 50, 5, nil, "#7fcf4a"), disc(92, 50, 5, nil, "#7fcf4a"),
    disc(20, 20, 5, nil, "#7fcf4a"), disc(80, 80, 5, nil, "#7fcf4a"), disc(80, 20, 5, nil, "#7fcf4a"),
    disc(20, 80, 5, nil, "#7fcf4a"), disc(50, 50, 30, nil, "#9be05a"), dot(40, 46, 4.5, 6, t.dark),
    dot(60, 46, 4.5, 6, t.dark), stroke("M40 64Q50 56 60 64", 4.5, t.dark), dot(64, 34, 4, nil, "#6fb83c"),
  },
  ["🏃"] = {
    bar("M52 40L34 46L22 36M56 40L72 52L86 44", 9, t.skin),
    bar("M48 62L30 74L14 70M54 62L70 74L66 92", 10, t.blueDark), bar("M58 36L50 60", 17, t.red),
    disc(66, 16, 12, nil, t.skin),
  },
  ["🙋"] = mood("glad", "grin", nil, {bar("M88 70V16", 14, t.skin), disc(88, 12, 9, nil, t.skin)}),
}
