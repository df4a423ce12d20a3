-- Messages, and whatever else is written on.
local parts = require "kit.things.parts"

local t = parts.tints
local solid, disc, bar, mark, dot, stroke = parts.solid, parts.disc, parts.bar, parts.mark, parts.dot, parts.stroke
local box, star, heart, turned = parts.box, parts.star, parts.heart, parts.turned

local function envelope(isSealed)
  return {
    solid(box(8, 22, 84, 58), t.white, 8), mark("M8 80L42 48H58L92 80Z", t.pale), stroke("M9 24L50 56L91 24", 5, t.stone),
    isSealed and mark(heart(50, 55, 17), t.red) or nil,
  }
end

local function mailbox(letter, flag)
  return {
    solid(box(44, 62, 12, 32), t.wood), solid("M8 66V42C8 18 44 18 44 42V66Z", "#2f6fdc", 4),
    solid("M26 24H70C92 24 94 42 92 66H44V42C44 30 36 24 26 24Z", "#5aa2ff", 4), mark("M14 62V43C14 28 38 28 38 43V62Z", t.dark),
    letter, flag,
  }
end

local function megaphone()
  return {
    bar("M38 66L46 88", 12, t.stone), solid("M8 44L78 10L90 66L16 70Z", t.red, 5), solid("M8 44L24 36L30 69L16 70Z", "#fff4e8", 4),
    disc(84, 38, 8, 29, "#ffb4a6"), dot(84, 38, 3.5, 12, t.redDark),
  }
end

local function calendar()
  return {
    solid(box(10, 18, 80, 72), t.white, 8), mark("M10 18H90V40H10Z", t.red), bar("M30 10V24M70 10V24", 7, t.slate),
    mark(box(22, 50, 12, 11) .. box(44, 50, 12, 11) .. box(66, 50, 12, 11) .. box(22, 69, 12, 11) .. box(66, 69, 12, 11), t.stone),
    mark(box(44, 69, 12, 11), t.red),
  }
end

local function question(tint) return {bar("M29 32C29 6 74 6 72 33C70 48 50 48 50 66", 13, tint), disc(50, 88, 7.5, nil, tint)} end

return {
  ["✉"] = envelope(),
  ["💌"] = envelope(true),
  ["💬"] = {
    solid("M50 12C78 12 95 26 95 46C95 66 78 80 50 80C45 80 40 79.5 36 79L16 92L20 72C10 66 5 57 5 46" ..
      "C5 26 22 12 50 12Z", t.white, 2), dot(29, 46, 7, nil, t.slate), dot(50, 46, 7, nil, t.slate),
    dot(71, 46, 7, nil, t.slate),
  },
  ["📬"] = mailbox(mark("M12 46L30 40L40 56L22 64Z", t.white), bar("M70 46V12H84V22H72", 6, t.red)),
  ["📭"] = mailbox(),
  ["📣"] = megaphone(),
  ["📢"] = megaphone(),
  ["📖"] = {
    solid("M6 20H94V84H6Z", t.blueDark, 5), mark("M12 18C26 12 40 14 50 22V80C40 72 26 70 12 76Z", t.white),
    mark("M88 18C74 12 60 14 50 22V80C60 72 74 70 88 76Z", t.pale),
    stroke("M20 32C28 29 36 30 42 33M20 46C28 43 36 44 42 47M58 33C64 30 72 29 80 32M58 47" ..
      "C64 44 72 43 80 46", 4, t.stone),
  },
  ["📒"] = {
    solid(box(16, 8, 68, 84), t.gold, 8), mark(box(12, 4, 16, 92), t.goldDark), mark(star(58, 42, 18), t.white),
    stroke("M44 74H72", 5, "#fff3c9"),
  },
  ["📰"] = {
    solid(box(10, 12, 80, 76), t.white, 6), mark(box(18, 20, 64, 14), t.blue), mark(box(18, 42, 30, 36), t.stone),
    stroke("M56 45H80M56 59H80M56 74H80", 5, t.stone),
  },
  ["📜"] = {
    solid(box(22, 14, 56, 72), "#f7e2b5", 2), bar("M18 14H82M18 86H82", 11, "#d9a866"),
    stroke("M34 34H66M34 50H66M34 66H56", 5, "#a9773c"),
  },
  ["📝"] = {
    solid(box(10, 10, 64, 80), t.white, 6), stroke("M24 28H60M24 44H60M24 60H44", 5, t.stone),
    turned(40, 70, 62, {
      solid(box(62, 28, 16, 46), t.gold, 2), solid("M62 74H78L70 92Z", "#ffe3bd", 2),
      solid(box(62, 20, 16, 8), t.pink, 3),
    }),
  },
  ["🧾"] = {
    solid("M20 8H80V92L70 84L60 92L50 84L40 92L30 84L20 92Z", t.white, 3), stroke("M32 26H68M32 42H68", 6, t.stone),
    stroke("M32 60H54", 6, t.green),
  },
  ["📅"] = calendar(),
  ["🗓"] = calendar(),
  ["🏷"] = {
    solid("M8 14H46L92 58L58 92L8 46Z", "#ff9f5a", 8), dot(26, 32, 8, nil, t.white),
    stroke("M46 46L66 66M38 56L56 74", 5, "#fff0de"),
  },
  ["❓"] = question(t.red),
  ["❔"] = question(t.white),
  ["📈"] = {
    solid(box(8, 10, 84, 80), t.white, 8), stroke("M22 74L42 52L56 62L78 30", 7, t.red),
    stroke("M62 30H78V46", 7, t.red),
  },
  ["📊"] = {
    solid(box(8, 10, 84, 80), t.white, 8), mark(box(20, 52, 16, 26), t.green), mark(box(42, 24, 16, 54), t.red),
    mark(box(64, 40, 16, 38), t.blue),
  },
  ["🗺"] = {
    solid("M6 20L35 10L65 20L94 10V80L65 90L35 80L6 90Z", "#f8e6b8", 4), mark("M35 10L65 20V90L35 80Z", "#e8cf92"),
    mark("M12 34L30 26V50L14 58Z M70 40L90 32V60L72 68Z", t.green), stroke("M20 70L36 58L50 64L66 44", 5, t.red),
    dot(72, 36, 5, nil, t.red),
  },
  ["🗂"] = {
    solid("M8 18H40L48 28H92V84H8Z", t.goldDark, 5), mark(box(16, 32, 68, 30), t.white),
    solid("M8 44H92V84H8Z", t.gold, 5), mark(box(36, 58, 28, 10), "#fff1c0"),
  },
}
