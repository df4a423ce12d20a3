-- One seat of a room, with its lower left at the origin. Easy mode shows the player's own.
require "kit"

local spr = file "lobby_pop"
local seat = rect(0, 0, 180, 190)
local stage, name, status = seat:inset(8):rows({"*", 28, 32}, 3)
local photo = stage:place("c", 88, 88)
local EMPTY = 5
local BELOW_CHAT = 14 -- a chat bubble covers the top of the stage

local closed = {look.icon("lock", 52):faded(0.5):at(photo), draw.label("seatClosed", name, style.note {size = 15})}

local function state(ui, control, label, tint)
  local place = status:inset(18, 1)
  ui:add(control, {look.pill(place, tint), draw.label(label, place:inset(8, 2), style.on(tint, 17))})
end

spr:layout("slot", {bound = seat}, function(ui)
  for number = 1, EMPTY do
    local tint = number == EMPTY and "line" or color.players[number - 1]
    ui:add("<scene>slot_" .. number, {
      look.panel(seat, {border = tint, radius = 20}),
      draw.box(stage, {fill = draw.vertical(color.lighten(tint, 0.55), tint), radius = 14}),
      draw.box(photo:inset(-3), {fill = color.alpha("white", 0.85), radius = 23}),
    })
  end
  ui:layer("<layer>userPhoto", photo)
  ui:add("<scene>vacant", draw.label("?", photo, style.heading {size = 56, color = "line"}), {hidden = true})
  ui:add("<scene>slot_random_lock", closed)
  ui:add("<scene>me_icon", look.badge(stage:place("tl", 44, 26, -2, BELOW_CHAT), "orange", "seatMine"))
  ui:add("<scene>wait", draw.emoji("⏳", 26):at(stage:place("br", 30, 30, 4, 4)):animated(motion.sway(14, 1200)))
  ui:text("<text>userName", name, style.heading {size = 18})
  ui:text("<text>Standbyposition", name, style.note {size = 15})
  state(ui, "<scene>roomMaster", "seatHost", "orange")
  state(ui, "<scene>ready", "seatReady", "green")
  state(ui, "<scene>ready_d", "seatNotReady", "grey")
  state(ui, "<scene>loading", "seatLoading", "cyan")

  local action = status:inset(10, -3)
  ui:button("<btn>finvite", action, {color = "green", icon = "plus", text = "friendsInvite@seat"})
  ui:button("<btn>slot_random", action, {color = "blue", text = "seatOpen"})
  -- The code shows a seat that can be opened as a vacant one.
  ui:add("<_scene>closed", {draw.box(photo, {fill = "#f9fafd", radius = 20}), draw.box(name:inset(0, 2), "paper"), closed})
  ui:button("<btn>friend+", stage:place("tr", 34, 34, 2, BELOW_CHAT), {color = "blue", icon = "star"})
  for _, side in ipairs {{"red", "seatJoinRed"}, {"blue", "seatJoinBlue"}} do
    local team, id = unpack(side)
    ui:button("<btn>goto" .. team, stage:place("b", 96, 30, 0, -6), {color = team, text = id})
  end
end)
