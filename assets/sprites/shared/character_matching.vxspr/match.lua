-- The match screen: beside the boards, two big buttons that each unfold into a team game and a solo game.
require "kit"
local carousel = require "kit.room.map_carousel"
local piece = require "kit.collection.piece"

local spr = file "character_matching"
local upper, lower = carousel.beside:rows(2, 12)

local players = color.players

-- Each of the cast is {character, player, place in the row}.
local MODES = {
  {place = upper, name = "matchQuick", color = "green", about = "matchQuickAbout", aboutName = "<_text>", emblem = "⚡",
    cast = {{"Cat", 2, -102}, {"Fox", 0, -48}, {"Panda", 3, 48}, {"Dog", 1, 100}}},
  {place = lower, name = "matchFriends", color = "blue", about = "matchFriendsAbout", aboutName = "<_text>friendplay", emblem = "💖",
    cast = {{"Fox", 0, -48}, {"Rabbit", 2, 42}}},
}

local function meeting(mode)
  local pieces = {draw.glow(58, color.alpha("white", 0.7)):at(0, 38)}
  for _, entry in ipairs(mode.cast) do
    pieces[#pieces + 1] = piece(entry[1], players[entry[2]], "glad"):moved(entry[3], 0)
  end
  pieces[#pieces + 1] = draw.emoji(mode.emblem, 38):at(0, 38)
  return draw.group(pieces)
end

-- Heads in the colours of their players; those of a team share a plate.
local function heads(teams)
  local plates, x = {}, 0
  for _, team in ipairs(teams) do
    local w = 34 * #team.heads + 6
    plates[#plates + 1] = draw.box(rect(x, -20, w, 40),
      {fill = color.lighten(team.tint, 0.55), stroke = "white", width = 2.5, radius = 13})
    for i, head in ipairs(team.heads) do plates[#plates + 1] = draw.emoji(head, 30):at(x + 34 * i - 14, 0) end
    x = x + w + 5
  end
  return draw.group(plates):pivot()
end

local WAYS = {
  PlayTeam = heads {{tint = players[0], heads = {"🦊", "🐼"}}, {tint = players[1], heads = {"🐱", "🐶"}}},
  PlaySolo = heads {{tint = players[0], heads = {"🦊"}}, {tint = players[2], heads = {"🐱"}}, {tint = players[1], heads = {"🐶"}}},
}

local function modeControls(ui, number, mode)
  local icon, name, about = mode.place:inset(14, 14, 14, 18):rows({"*", 40, 24})
  local function face(tint, state)
    return {
      draw.box(mode.place, {fill = color.darken(tint, 0.28), radius = 26, shadow = true}),
      draw.box(mode.place:inset(0, state and 3 or 0, 0, state and 3 or 7),
        {fill = draw.vertical(color.lighten(tint, 0.3), tint), stroke = color.lighten(tint, 0.55), width = 2, radius = 26}),
      meeting(mode):at(icon.cx, icon.y + 3),
      draw.label(mode.name, name, style.on(tint, 30)),
    }
  end
  ui:button("<btn>Match" .. number, mode.place,
    {art = face(mode.color), pressed = face(mode.color, "pressed"), disabled = face("grey")})
  ui:text(mode.aboutName, about, mode.about, style.on(mode.color, 16))
  if number == 2 then ui:text("<text>need_Pindor_login", about, "matchNeedsLogin", style.on("grey", 16)) end

  local heading, ways = mode.place:inset(14, 10, 14, 14):rows({34, "*"}, 6)
  local panel = draw.group {
    look.panel(mode.place, {border = mode.color, radius = 26}),
    draw.label(mode.name, heading, style.heading {size = 23, color = color.darken(mode.color, 0.2)}),
  }:pivot()
  ui:add(("<scene>Match%d_Ani"):format(number), panel:animated(motion.keys {{0, sy = 0.6}, {160, sy = 1, ease = "back"}}),
    {hidden = true})

  local team, solo = ways:columns(2, 12)
  for _, way in ipairs {{"PlayTeam", team, "matchTeams", "orange"}, {"PlaySolo", solo, "matchSolo", mode.color}} do
    local control, place, label, tint = unpack(way)
    local picture, words = place:inset(6, 10, 6, 12):rows({"*", 28})
    local function art(state)
      return {look.button(place, tint, state), WAYS[control]:fit(picture:inset(5, 0)), draw.label(label, words, style.on(tint, 22))}
    end
    ui:add(("<scene>%s%d_Ani"):format(control, number), draw.group(art()):pivot():animated(motion.pop(200)), {hidden = true})
    ui:button("<btn>" .. control .. number, place, {art = art(), pressed = art("pressed")})
  end
end

for _, name in ipairs {"start", "start_off"} do
  spr:layout(name, {bound = screen}, function(ui)
    carousel.controls(ui, name == "start")
    for number, mode in ipairs(MODES) do modeControls(ui, number, mode) end
  end)
end

-- The number of players is asked under the quick match's solo button.
local chooser = lower:inset(-2)
local tailX = upper.right - 84
local bubble = {
  look.panel(chooser, {border = "green", radius = 26}),
  draw.polygon({tailX - 16, chooser.top - 2, tailX + 16, chooser.top - 2, tailX, chooser.top + 20}, "green"),
}

-- Only the first 30 per cent are played.
spr:animation("solo_mode", {time = 600}, function(fx)
  fx:add({draw.group(bubble):moved(-tailX, -chooser.top)},
    {at = {tailX, chooser.top}, motion = motion.keys {{0, scale = 0.2}, {180, scale = 1, ease = "out"}}})
end)

spr:layout("solo_mode_bg", {bound = chooser}, function(ui)
  local question, counts, any = chooser:inset(16, 10, 16, 14):rows({30, "*", 46}, 8)
  ui:add(bubble)
  ui:text(question, "matchHowMany", style.heading)
  for i, place in ipairs({counts:columns(3, 10)}) do
    ui:button(("<btn>%dp"):format(i + 1), place, {color = "green", label = tostring(i + 1), style = {size = 30}})
  end
  ui:button("<btn>random", any, {color = "blue", icon = "🎲", text = "matchAnyNumber"})
end)
