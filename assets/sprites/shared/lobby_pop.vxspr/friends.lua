-- The rows of friends in the room and in the shop, and the banners of an invitation.
require "kit"
local people = require "kit.social.people"
local spr = file "lobby_pop"

local roomRow = rect(0, 0, 360, 62)
local roomTile = roomRow:inset(0, 0, 8, 0)

local function presence(ui, name, place, tint, text)
  ui:add(name, look.badge(place:place("l", 78, 23), tint, text))
end

spr:layout("flistSlot", {bound = roomRow}, function(ui)
  local photo, about, action = roomTile:inset(7, 6):columns({50, "*", 108}, 8)
  local name, state = about:rows(2)
  ui:add(look.tile(roomTile))
  ui:hotspot("<btn>flistSlot", roomTile:inset(0, 0, action.w + 14, 0))
  people.photo(ui, "<layer>userPhoto", photo)
  ui:text("<text>userName", name, people.name)
  presence(ui, "<scene>userOnline", state, "green", "friendOnline")
  presence(ui, "<scene>userOffline", state, "grey", "friendOffline")
  presence(ui, "<scene>block", state, "purple", "friendPrivate")
  ui:button("<btn>invite", action:inset(0, 2), {color = "green"})
  ui:text("<text>btn", action:moved(0, 2), "friendsInvite@green", style.caption {size = 19})
  ui:text("<text>inviting", action, style.body {color = "blue"})
end)

-- The code centres this on the row, whose photo and name it leaves to be seen.
spr:animation("flistSlot_d", {bound = roomRow}, {
  draw.box(roomRow, "clear"), people.rowMark(roomTile:inset(5):place("r", 164), "orange", "friendBusy"),
})

local giftRow = rect(0, 0, 368, 58)
spr:layout("gift_slot", {bound = giftRow}, function(ui)
  local tile = giftRow:inset(0, 0, 6, 0)
  local photo, name, action = tile:inset(6):columns({46, "*", 100}, 8)
  ui:add(look.tile(tile))
  people.photo(ui, "<layer>userPhoto", photo)
  ui:text("<text>plyer", name, people.name)
  ui:button("<btn>inviteBtn", action, {color = "blue", text = "friendsChoose"})
end)

-- The code slides a banner by the height of its "<scene>bg", which therefore reaches the top of the screen.
local function banner(name, place, tint, nameLabel, text, addButtons)
  spr:layout(name, {bound = place}, function(ui)
    local panel = place:inset(0, 6, 0, 0)
    local photo, about, action = panel:inset(14, 12):columns({62, "*", addButtons and 228 or 32}, 12)
    local who, what = about:rows({26, "*"})
    ui:add("<scene>bg", {draw.box(place, "clear"), look.panel(panel, {border = tint, radius = 22})})
    people.photo(ui, "<layer>userPhoto", photo)
    ui:text(nameLabel, who, style.heading {align = "l"})
    ui:text("<text>what", what, text, style.body {size = 15, align = "l"})
    if addButtons then addButtons(ui, action:inset(0, 5)) else ui:add(draw.emoji("💌", 32):at(action)) end
  end)
end

banner("matchInvite", screen:place("t", 590, 92), "green", "<text>popInfor_2", "invitationQuestion", function(ui, place)
  local no, yes = place:columns(2, 8)
  ui:button("<btn>closeBtn", no, {color = "blue", text = "invitationDecline"})
  ui:button("<btn>okBtn", yes, {color = "green", text = "invitationAccept"})
end)
-- It keeps clear of the room's friend list, which lies over it on the left.
banner("matchFaild", screen:inset(6, 0):place("tr", 364, 92), "orange", "<text>popInfor_3", "invitationMissed")
