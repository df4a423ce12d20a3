-- The faces of the animals, each drawn once for pieces, panels, cards and wherever else it shows. `faces.markup` gives
-- ordinary SVG content that fills a square of 100, y down, with a line round the silhouette as on everything else.
local color = require "kit.color"

local LINE, DARK = color.css("navy"), "#28284a"
local PINK, NOSE = "#f59bb0", "#3a2b44"

local function path(data, fill) return ('<path d="%s" fill="%s"/>'):format(data, fill) end
local function oval(x, y, rx, ry, fill)
  return ('<ellipse cx="%g" cy="%g" rx="%g" ry="%g" fill="%s"/>'):format(x, y, rx, ry or rx, fill)
end
local function line(data, width, tint)
  return ('<path d="%s" fill="none" stroke="%s" stroke-width="%g" stroke-linecap="round" stroke-linejoin="round"/>')
    :format(data, tint or NOSE, width)
end
local function mirrored(markup) return '<g transform="matrix(-1 0 0 1 100 0)">' .. markup .. "</g>" end
local function both(markup) return markup .. mirrored(markup) end

local SHADE = [[<linearGradient id="faceShade"><stop stop-color="#fff" stop-opacity=".16"/>
  <stop offset=".4" stop-color="#fff" stop-opacity="0"/><stop offset=".62" stop-color="#2a2560" stop-opacity="0"/>
  <stop offset="1" stop-color="#2a2560" stop-opacity=".2"/></linearGradient>]]

-- The eyes in a mood: open, or closed with joy or grief.
local function eyes(mood, x, y, size, tint)
  size, tint = size or 1, tint or DARK
  if mood then
    local bend = mood == "glad" and -9 or 7
    return both(line(("M%g %gq%g %g %g %g"):format(x - 7 * size, y - bend * size / 3, 7 * size, bend * size, 14 * size,
      mood == "glad" and 0 or -2 * size), 4.2, tint))
  end
  local function eye(at)
    return oval(at, y, 5.4 * size, 6.8 * size, tint) .. oval(at - 1.7 * size, y - 2.6 * size, 2 * size, nil, "#fff")
  end
  return eye(x) .. eye(100 - x)
end

local function blush(x, y) return both(oval(x, y, 6, 3.8, "#ff7d8c66")) end

local function snout(y, width, tint)
  return path(("M%g %gQ50 %g %g %gQ%g %g 50 %gQ%g %g %g %gZ"):format(50 - width, y - 3, y - 6, 50 + width, y - 3, 50 + width,
    y + 2, y + 4.5, 50 - width, y + 2, 50 - width, y - 3), tint or NOSE)
end

local function mouth(mood, y, width)
  if mood == "sad" then
    return line(("M%g %gQ50 %g %g %g"):format(50 - width * 0.7, y + 6, y - 1, 50 + width * 0.7, y + 6), 2.6)
  end
  return line(("M%g %gQ%g %g 50 %gQ%g %g %g %g"):format(50 - width, y + 1, 50 - width * 0.4, y + 6, y, 50 + width * 0.4, y + 6,
    50 + width, y + 1), 2.4)
end

local ROUND = "M50 20C76 20 93 37 93 59C93 82 74 94 50 94C26 94 7 82 7 59C7 37 24 20 50 20Z"

-- Each: the silhouette behind the head, the head and its colour, what is painted on it, and the features.
local animals = {
  ["🦊"] = {
    behind = both(path("M15 54C7 36 6 17 12 5C27 10 41 22 49 36Z", "#f0762b") ..
      path("M19 40C14 29 14 21 17 15C26 20 32 26 38 34Z", "#5d2c3a")),
    head = "M50 29C64 29 76 34 83 44C88 51 92 58 96 66C88 69 82 79 68 87C61 91 56 94 50 94C44 94 39 91 32 87" ..
      "C18 79 12 69 4 66C8 58 12 51 17 44C24 34 36 29 50 29Z", fur = "#f5832f",
    marks = both(path("M0 62C22 54 40 62 50 84L51 100L0 100Z", "#fff6ea")),
    features = function(mood)
      return eyes(mood, 33, 58) .. snout(82, 7)
    end,
  },
  ["🐱"] = {
    behind = both(path("M10 56C5 36 6 18 11 8C25 12 37 20 45 30Z", "#7f86a6") ..
      path("M16 38C13 29 14 23 16 18C23 21 29 25 34 30Z", PINK)),
    head = "M50 24C75 24 94 39 94 61C94 83 74 93 50 93C26 93 6 83 6 61C6 39 25 24 50 24Z", fur = "#8f97b8",
    marks = path("M46 20H54L52 41H48ZM33 20L40 21L41 36H38ZM67 20L60 21L59 36H62Z", "#5c6386") ..
      both(path("M4 57L18 60L4 63ZM4 68L17 68L6 73Z", "#5c6386")) .. both(oval(42, 77, 13, 11, "#f4f3fb")),
    features = function(mood)
      return eyes(mood, 30, 59) .. snout(70, 5.5, PINK) .. mouth(mood, 76, 9)
    end,
  },
  ["🐶"] = {
    head = "M50 14C74 14 86 32 86 56C86 80 72 94 50 94C28 94 14 80 14 56C14 32 26 14 50 14Z", fur = "#fff4e3",
    marks = path("M55 8C60 30 56 46 62 62C70 74 84 72 92 62V8Z", "#d9a066"),
    over = both(path("M32 15C16 13 4 28 3 50C2 68 8 80 16 80C26 80 26 62 27 48C28 36 34 28 38 18Z", "#9a5b3b")),
    features = function(mood)
      return eyes(mood, 37, 54) .. snout(69, 9) .. line("M50 72V78", 2.4) .. mouth(mood, 78, 9) ..
      (mood == "sad" and "" or path("M45 83.5Q50 81 55 83.5V87Q50 94 45 87Z", "#ff8296"))
    end,
  },
  ["🐼"] = {
    behind = both(oval(19, 23, 16, nil, "#3b3f62") .. oval(20, 25, 8, nil, "#5a5f88")),
    head = ROUND, fur = "#fdfcff",
    marks = "",
    features = function(mood)
      return both('<g transform="rotate(28 31 58)">' .. oval(31, 58, 11.5, 15, "#3b3f62") .. "</g>") ..
      (mood and eyes(mood, 33, 57, 0.9, "#fff") or both(oval(33, 56, 6, nil, "#fff")) .. eyes(nil, 34, 56.5, 0.72)) ..
      snout(73, 7) .. mouth(mood, 79, 8)
    end,
  },
  ["🐰"] = {
    behind = both(path("M41 50C26 44 17 24 20 9C22 1 31 0 37 8C45 19 49 36 48 50Z", "#f3eef7") ..
      path("M38 40C30 33 25 21 26 13C27 8 31 9 34 14C39 22 42 32 42 41Z", PINK)),
    head = "M50 36C72 36 86 48 86 67C86 86 70 95 50 95C30 95 14 86 14 67C14 48 28 36 50 36Z", fur = "#fbf8ff",
    marks = "",
    features = function(mood)
      return eyes(mood, 35, 65) .. blush(25, 77) .. snout(75, 5, PINK) .. mouth(mood, 80, 8)
    end,
  },
  ["🐸"] = {
    behind = both(oval(27, 27, 18, nil, "#79b96a")),
    head = "M50 28C78 28 96 44 96 64C96 84 76 93 50 93C24 93 4 84 4 64C4 44 22 28 50 28Z", fur = "#84c574",
    marks = path("M0 72C20 78 80 78 100 72V100H0Z", "#dff0c4"),
    features = function(mood)
      return both(oval(27, 26, 12.5, nil, "#fff")) .. eyes(mood, 29, 27, 1.25) ..
      both(oval(45, 52, 1.7, 2.2, "#41793f")) .. blush(17, 60) ..
      line(mood == "sad" and "M26 76Q50 62 74 76" or "M20 65Q50 84 80 65", 3, "#2f5a3c")
    end,
  },
  ["🦁"] = {
    behind = path("M50 3C57 1 62 4 66 8C74 6 81 11 83 18C91 21 95 28 94 36C99 43 99 51 95 57C97 66 93 74 86 78C82 87 74 92 66 91" ..
      "C60 97 40 97 34 91C26 92 18 87 14 78C7 74 3 66 5 57C1 51 1 43 6 36C5 28 9 21 17 18C19 11 26 6 34 8C38 4 43 1 50 3Z",
      "#b4642f") .. both(oval(25, 27, 9, nil, "#eeb65a") .. oval(26, 28, 4.6, nil, "#a8572f")),
    head = "M50 22C69 22 80 35 80 54C80 74 69 88 50 88C31 88 20 74 20 54C20 35 31 22 50 22Z", fur = "#f7c86c",
    marks = both(oval(42, 73, 12, 11, "#fff1d6")),
    features = function(mood)
      return eyes(mood, 36, 52, 0.95) .. snout(65, 7.5) .. line("M50 68V73", 2.4) .. mouth(mood, 73, 8)
    end,
  },
  ["🦄"] = {
    behind = path("M44 28L52 1L60 28Z", "#f4c95f") .. path("M47 18L57.5 21L58.7 25L45.6 22Z", "#d99f3c") ..
      path("M46 18C26 10 8 22 10 42C2 52 4 66 12 72C10 84 20 92 30 88L40 40Z", "#ab95f0") ..
      both(path("M24 40C16 30 17 19 21 13C31 16 38 24 40 33Z", "#f1edfb")) ..
      both(path("M26 32C23 26 23 22 24 20C29 22 32 25 34 30Z", PINK)),
    head = "M50 23C70 23 81 36 79 53C78 62 75 66 75 74C75 88 65 96 50 96C35 96 25 88 25 74C25 66 22 62 21 53C19 36 30 23 50 23Z",
    fur = "#fbf9ff",
    marks = path("M20 100V76C34 68 66 68 80 76V100Z", "#e6dcfa"),
    features = function(mood)
      return path("M56 20C40 14 22 22 21 42C30 44 36 40 38 34C42 40 52 38 56 20Z", "#f59ac4") ..
      path("M56 20C44 19 33 26 30 42C36 40 37 37 38 34C42 40 52 38 56 20Z", "#c8b8fb") .. eyes(mood, 34, 58) ..
      both(oval(42, 80, 2.4, 3, "#9583c9")) ..
      line(mood == "sad" and "M42 91Q50 86 58 91" or "M42 88Q50 92 58 88", 2.4, "#7b69b3")
    end,
  },
  ["🐹"] = {
    behind = both(oval(21, 25, 13, nil, "#d79a55") .. oval(22, 26, 7, nil, PINK)),
    head = "M50 18C70 18 82 28 87 44C95 52 98 62 95 72C91 88 72 94 50 94C28 94 9 88 5 72C2 62 5 52 13 44C18 28 30 18 50 18Z",
    fur = "#e8b06a",
    marks = path("M50 14C54 34 62 46 76 52C90 56 100 62 100 80V100H0V80C0 62 10 56 24 52C38 46 46 34 50 14Z", "#fff8ec"),
    features = function(mood)
      return eyes(mood, 33, 53) .. blush(18, 69) .. snout(64, 5, PINK) .. mouth(mood, 69, 7)
    end,
  },
  ["🐯"] = {
    behind = both(oval(20, 24, 15, nil, "#e8862e") .. oval(21, 26, 8, nil, "#fff1dc")),
    head = ROUND, fur = "#f79a3c",
    marks = both(path("M0 66C16 56 34 60 38 70L50 74V100H0Z", "#fff6e8")) ..
      path("M45 16H55L52 39H48ZM29 17L38 16L42 33H39ZM71 17L62 16L58 33H61Z", "#47304a") ..
      both(path("M2 45L20 51L2 55ZM2 61L17 63L4 69Z", "#47304a")),
    features = function(mood)
      return eyes(mood, 32, 55) .. snout(69, 7, "#e06a78") .. line("M50 72V76", 2.4) .. mouth(mood, 76, 9)
    end,
  },
  ["🦉"] = {
    behind = both(path("M50 28C36 22 20 18 7 4C3 20 6 36 14 46Z", "#6a4638")),
    head = "M50 20C76 20 94 36 94 60C94 82 76 95 50 95C24 95 6 82 6 60C6 36 24 20 50 20Z", fur = "#966650",
    marks = both(path("M50 40C40 24 12 28 11 56C10 78 34 88 50 80Z", "#f6dcb9")) ..
      path("M50 44L38 22Q50 16 62 22Z", "#6a4638"),
    features = function(mood)
      return both(oval(31, 55, 15.5, nil, "#fff")) .. eyes(mood, 32.5, 55, 1.45) ..
      path("M42 65Q50 57 58 65Q56 75 50 80Q44 75 42 65Z", "#f2a33a")
    end,
  },
  ["🐻"] = {
    behind = both(oval(20, 24, 15, nil, "#9a6a49") .. oval(21, 26, 8, nil, "#d9a67d")),
    head = ROUND, fur = "#ad7a55", marks = oval(50, 76, 21, 16, "#f0d3b0"),
    features = function(mood)
      return eyes(mood, 31, 55) .. snout(69, 8) .. line("M50 72V77", 2.4) .. mouth(mood, 77, 8)
    end,
  },
  ["🐨"] = {
    behind = both(oval(17, 36, 17, 18, "#98a1bd") .. oval(17, 38, 10, 11, "#f3c4d2")),
    head = "M50 18C74 18 88 34 88 57C88 81 72 93 50 93C28 93 12 81 12 57C12 34 26 18 50 18Z", fur = "#abb4cf", marks = "",
    features = function(mood)
      return eyes(mood, 31, 55) ..
        path("M50 44C58 44 61 52 61 61C61 70 57 74 50 74C43 74 39 70 39 61C39 52 42 44 50 44Z", "#45496b") ..
        mouth(mood, 78, 7)
    end,
  },
  ["🐮"] = {
    behind = both(path("M25 28C14 26 12 14 17 6C20 14 27 17 36 18Z", "#f3e3bd") ..
      path("M22 42C10 44 3 36 2 27C12 25 22 28 28 34Z", "#6d5148")),
    head = "M50 17C70 17 81 30 80 47C80 56 86 62 86 74C86 88 70 95 50 95C30 95 14 88 14 74C14 62 20 56 20 47C19 30 30 17 50 17Z",
    fur = "#fdf9f3", marks = path("M54 10C52 28 58 42 68 56L90 58V10Z", "#6d5148") ..
      path("M0 100V70C30 60 70 60 100 70V100Z", "#f7bcc0"),
    features = function(mood)
      return both(oval(34, 50, 7, 8.4, "#fff")) .. eyes(mood, 34, 50) .. both(oval(38, 75, 3, 4, "#b0616c")) .. mouth(mood, 82, 8)
    end,
  },
  ["🐵"] = {
    behind = both(oval(14, 52, 12, 14, "#8a5a41") .. oval(14, 53, 6.5, 8, "#f0c49c")),
    head = "M50 10C74 10 87 28 87 54C87 80 72 94 50 94C28 94 13 80 13 54C13 28 26 10 50 10Z", fur = "#99664a",
    marks = path("M50 36C40 26 20 30 20 50C20 58 24 62 22 72C22 88 34 92 50 92C66 92 78 88 78 72C76 62 80 58 80 50C80 30 60 26 50 36Z",
      "#f6d3ae"),
    features = function(mood) return eyes(mood, 36, 52) .. both(oval(47, 65, 1.6, 2, NOSE)) .. mouth(mood, 75, 12) end,
  },
  ["🐭"] = {
    behind = both(oval(22, 26, 20, nil, "#a9aecb") .. oval(23, 27, 12, nil, "#f7b9c8")),
    head = "M50 28C70 28 84 42 86 62C88 82 70 94 50 94C30 94 12 82 14 62C16 42 30 28 50 28Z", fur = "#c3c8e0", marks = "",
    features = function(mood) return eyes(mood, 35, 60) .. blush(25, 73) .. snout(74, 5.5, PINK) .. mouth(mood, 79, 8) end,
  },
}

local faces = {}

--- SVG content in a square of 100, or nil for what is no animal here. The mood may be "glad" or "sad".
function faces.markup(character, mood)
  local animal = animals[character]
  if not animal then return nil end
  local head, id = path(animal.head, animal.fur), "face" .. character:byte(-1)
  local outline = (animal.behind or "") .. head .. (animal.over or "")
  return table.concat {
    "<defs>", SHADE, ('<clipPath id="%s"><path d="%s"/></clipPath></defs>'):format(id, animal.head),
    '<g transform="translate(3 3) scale(.94)">',
    ('<g stroke="%s" stroke-width="7.5" stroke-linejoin="round">'):format(LINE), outline, "</g>",
    animal.behind or "", head, ('<g clip-path="url(#%s)">'):format(id), animal.marks, "</g>",
    path(animal.head, "url(#faceShade)"), animal.over or "", animal.features(mood), "</g>",
  }
end

return faces
