-- Favourite friends: the two lists, the head-to-head record and the explanation.
require "kit"
local people = require "kit.social.people"
local spr = file "lobby_bookmark"

local WIDTH, HEIGHT = 500, 460
local RECORD_ORIGIN = {20, 306}
local list = around(400, 211, WIDTH - 40, 284)
local row = rect(0, 0, list.w, 58)
local tile = row:inset(3, 4, 7, 0)

spr:popup("Flist", {w = WIDTH, h = HEIGHT, title = "bookmarkTitle", close = "<btn>close", color = "orange",
  dim = true}, function(ui, _, frame)
  local mine, addedMe = rect(list.x, list.top + 6, list.w, 44):columns(2, 6)
  local hint, count, info = rect(list.x, frame.y + 10, list.w, 40):columns({"*", 70, 40}, 8)
  ui:add(look.well(list:inset(-3)))
  ui:tab("<btn>tab1", mine, {icon = "star", text = "bookmarkTabMine"})
  ui:tab("<btn>tab2", addedMe, {icon = "👋", text = "bookmarkTabAddedMe"})
  ui:text("<text>empty", list, "bookmarkNobody", style.body {color = "muted"})
  ui:layer("<layer>list", list)
  ui:text("<text>hint", hint, "bookmarkHint", people.remark)
  ui:text("<text>page", count, style.value)
  ui:button("<btn>info", info, {color = "blue", label = "?", round = true})
end)

spr:scene("list1", look.tile(tile:centered(), "selected"))
spr:scene("list1_d", look.tile(tile:centered()))

local function personRow(name, ground, actionWidth, addActions)
  spr:layout(name, {bound = row}, function(ui)
    local photo, about, action = tile:inset(6, 4):columns({46, "*", actionWidth}, 8)
    local id, remark = about:rows(2)
    ui:add("<scene>bg", ground, {at = tile})
    people.photo(ui, "<layer>photo", photo)
    ui:text("<text>id", id, people.name)
    ui:text("<text>rankingP", remark, people.remark {size = 14})
    addActions(ui, action:inset(0, 1))
  end)
end

personRow("Flist_tab1", "list1", 120, function(ui, place)
  ui:button("<btn>score", place, {color = "blue", text = "bookmarkRecord"})
end)

personRow("Flist_tab2", "list1_d", 166, function(ui, place)
  local add, remove = place:columns({"*", 44}, 6)
  ui:button("<btn>fplus", add, {color = "green", text = "bookmarkAddBack"})
  ui:button("<btn>del", remove, {color = "red", icon = "close"})
end)

spr:layout("Flist_tab1_no", {bound = row}, function(ui)
  local picture, text = tile:inset(10, 4):columns({40, "*"}, 10)
  ui:add({draw.box(tile, {fill = color.alpha("white", 0.5), stroke = "line", width = 2, radius = 12}), draw.emoji("🎲", 30):at(picture)})
  ui:text("<text>howTo", text, "bookmarkHowTo", people.remark {size = 15})
end)

-- A record hangs from the row that the list holds at its top.
local record = list:place("t", list.w, 214, 0, row.h + 10)
local function recordLayout(name, addBody)
  spr:layout(name, {bound = record, origin = RECORD_ORIGIN}, function(ui)
    local heading, body, buttons = record:inset(18, 12):rows({30, "*", 46}, 8)
    local remove, close = buttons:columns(2, 14)
    ui:add(look.bubble(record, "t"))
    ui:text("<text>heading", heading, "bookmarkHeadToHead", style.heading)
    addBody(ui, body)
    ui:button("<btn>popFdel", remove, {color = "red", text = "s2925"})
    ui:button("<btn>exit", close, {color = "blue", text = "bookmarkClose"})
  end)
end

recordLayout("Flist_infopop1", function(ui, body)
  local results, score = body:columns({"3*", "2*"}, 10)
  local caption, points = score:inset(8, 14):rows({22, "*"})
  ui:add({look.tile(results), look.tile(score, "selected")})
  ui:text("<text>total", results:inset(8), style.body {size = 19})
  ui:text("<text>scoreCaption", caption, "bookmarkScore", style.note)
  ui:text("<text>score", points, style.heading {size = 28})
end)

local function recordPending(name, emoji, text)
  recordLayout(name, function(ui, body)
    local picture, words = body:inset(14, 6):columns({60, "*"}, 12)
    ui:add({look.tile(body), draw.emoji(emoji, 52):at(picture)})
    ui:text("<text>pending", words, text, style.body {align = "l"})
  end)
end
recordPending("Flist_infopop2", "⏳", "bookmarkRecordWaiting")
recordPending("Flist_infopop3", "🍂", "bookmarkRecordDismissed")

local TIPS = {{"⭐", "bookmarkTipAdd"}, {"🤝", "bookmarkTipMutual"}, {"💌", "bookmarkTipInvite"}, {"📒", "bookmarkTipLimits"}}
local tips = rect(0, 0, 500, #TIPS * 66)

spr:popup("Flist_ipop", {w = 540, h = 366, title = "bookmarkTipTitle", close = "<btn>close"}, function(ui, body)
  ui:layer("<layer>info", body:place("c", tips.w, tips.h))
end)

spr:layout("Flist_ipop_in", {bound = tips}, function(ui)
  for i, place in ipairs({tips:inset(2):rows(#TIPS, 6)}) do
    local picture, text = place:inset(10, 4):columns({44, "*"}, 10)
    ui:add({look.tile(place), draw.emoji(TIPS[i][1], 36):at(picture)})
    ui:text("<text>tip" .. i, text, TIPS[i][2], style.body {align = "l"})
  end
end)
