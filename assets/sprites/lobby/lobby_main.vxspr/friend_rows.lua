-- The rows of the hub's two rankings and of the list of friends to invite, and the notice of gift points.
require "kit"
local hub = require "kit.lobby.hub"
local people = require "kit.social.people"
local spr = file "lobby_main"

local row = rect(0, 0, hub.list.w, 58)
local tile = row:inset(3, 3, 7, 0)

spr:digits("rank_num", style.body {size = 18, color = color.darken("orange", 0.2), outline = "white"})

local function noPlayMark(ui) ui:add("<scene>listoff", people.rowMark(tile, "purple", "rankNotPlaying")) end

local function rankingRow(name, addPicture, addAction)
  spr:layout(name, {bound = row}, function(ui)
    local rank, picture, about, action = tile:inset(5, 4):columns({56, 48, "*", 66}, 6)
    local id, score = about:rows(2)
    ui:add(look.tile(tile))
    ui:hotspot("<btn>flistSlot", tile:inset(0, 0, addAction and action.w + 10 or 0, 0))
    ui:add("<scene>123", draw.emoji("🥇", 42), {at = rank})
    ui:text("<text>rank", rank, style.heading)
    addPicture(ui, picture)
    ui:text("<text>id", id, people.name)
    ui:layer("<layer>score", score)
    ui:text("<text>score", score, people.remark)
    if addAction then addAction(ui, action) end
  end)
end

rankingRow("listbar", function(ui, place) people.photo(ui, "<layer>photo", place) end, function(ui, place)
  local function send(name, tint, emoji)
    local icons = {look.icon(emoji, 27):at(place.cx - 10, place.cy + 2), look.icon("right", 16):at(place.cx + 17, place.cy + 2)}
    ui:button(name, place, {
      art = {look.button(place, tint), icons}, pressed = {look.button(place, tint, "pressed"), icons},
      disabled = {look.button(place, "grey", "disabled"), look.icon("check", 22):at(place.cx, place.cy + 2)},
    })
  end
  send("<btn>send", "gold", "clover")
  send("<btn>sendBtn2", "purple", "⏰")
  ui:add("<scene>sendOff", draw.emoji("🔕", 28):faded(0.6):at(place))
  noPlayMark(ui)
end)

rankingRow("listbar_ALL", function(ui, place)
  local window = place:place("c", 44, 44)
  ui:layer("<layer>card", around(window.cx, window.cy - 7, 74, 97))
  ui:layer("<layer>cardWindow", window)
  ui:add("<scene>cardFrame", {
    draw.box(window:inset(-3), {stroke = "white", width = 4, radius = 10}),
    draw.box(window:inset(-1), {stroke = "sky", width = 2, radius = 8}),
  })
end)

spr:layout("listbar_invite", {bound = row}, function(ui)
  local picture, text, action = tile:inset(8, 5):columns({44, "*", 100}, 6)
  ui:add({look.tile(tile, "mine"), draw.emoji("🎉", 36):at(picture)})
  ui:text("<text>inviteHint", text, "friendsInviteHint", style.body {size = 15, align = "l"})
  ui:button("<btn>listinvite", action, {color = "orange", text = "friendsInvite"})
end)

spr:layout("invitelist", {bound = row}, function(ui)
  local photo, name, action = tile:inset(6, 4):columns({48, "*", 100}, 8)
  ui:add(look.tile(tile))
  people.photo(ui, "<layer>MyPhoto", photo)
  ui:text("<text>userName", name, people.name)
  ui:button("<btn>invite", action, {color = "orange", text = "friendsInvite"})
  noPlayMark(ui)
end)

local notice = hub.equipment:place("t", 300, 62, 0, 4)
spr:layout("Gift_info", {bound = notice}, function(ui)
  local picture, text = notice:inset(10, 6):columns({46, "*"}, 6)
  local way, points = text:rows(2)
  ui:add("<scene>bubble", {look.bubble(notice, "t", "tip"), look.icon("gift", 40):at(picture)})
  ui:text("<_text>gift", way, style.body {size = 15})
  ui:text("<_text>point", points, style.heading {color = "green"})
end)
