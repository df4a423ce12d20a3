-- The room: its band, the four seats, the bar of equipment and items, the main button, and the hints over them.
require "kit"
local menuScreen = require "kit.shell.menu_screen"
local boards = require "world.boards"

local spr = file "lobby_pop"
local band = menuScreen.band:inset(10, 5)
local back, stake, map, mode, ticket, mute, chat = band:columns({56, 160, 170, "*", 86, 48, 100}, 8)
local seatRow, bar = menuScreen.content:inset(14, 8):rows({190, "*"}, 14)
local seats = {seatRow:columns(4, 12)}
local equipment, right = bar:columns({336, "*"}, 10)
local shelf, actions = right:rows({"*", 52}, 6)
local tiles = {shelf:columns(4, 6)}
local findPlayers, besideFindPlayers = actions:columns({140, "*"}, 8)
local banner = rect(stake.x - 3, band.cy - 20, ticket.right - stake.x + 6, 40)

-- Remarks on the bar lie between it and the seats, where they hide nothing.
local function above(place) return place:place("t", nil, 20, 0, -15) end

for number, class in ipairs {{"stakeEconomy", "blue"}, {"stakeBusiness", "purple"}, {"stakeFirst", "orange"}, {"stakeEasy", "green"}} do
  local place = around(0, 0, stake.w, 36)
  spr:animation("channel_" .. number, {
    draw.box(place, {fill = class[2], stroke = "white", width = 2, radius = 18}),
    draw.label(class[1], place:inset(12, 3), style.on(class[2], 21)),
  })
end

for number, kind in ipairs {0, 1, 2, 4} do
  for _, board in ipairs(boards.maps) do
    if board.kind == kind then
      local place = around(0, 0, map.w, 36)
      spr:scene("map_" .. number, {
        look.pill(place, color.alpha("navy", 0.55)), draw.emoji(board.icon, 28):at(place:place("l", 28, 28, 6)),
        draw.label(board.nameId, place:inset(38, 3, 10, 3), style.body {size = 17, color = "white"}),
      })
    end
  end
end

local function mainButtons(ui, place)
  local big = {size = 25}
  ui:add("<scene>waiting", look.pill(place:inset(0, 3), color.alpha("navy", 0.5)))
  ui:text("<_text>waiting", place:inset(10, 3), "roomWaiting", style.body {size = 19, color = "white"})
  ui:button("<btn>start", place, {color = "green", icon = "🎲", text = "roomStart", style = big})
  ui:button("<btn>ready", place, {color = "green", icon = "check", text = "roomReady", style = big})
  ui:button("<btn>release", place, {color = "blue", text = "roomRelease", style = {size = 22}})
end

local function muteIcon()
  local slash = {-12, -12, 12, 12}
  return draw.group({draw.emoji("💬", 28), draw.line(slash, "white", 7), draw.line(slash, "red", 4)})
end

local function countdown(ui)
  local gauge = around(banner.cx, menuScreen.band.y, 360, 10)
  ui:add("<scene>idleWarning", {
    draw.box(banner, {fill = "tip", stroke = "red", width = 2, radius = 20}), look.groove(gauge:inset(-2), "paper"),
  }, {hidden = true})
  ui:text("<_text>idleWarning", banner:inset(14, 0), style.body {size = 17})
  ui:layer("<layer>dTimer", gauge)
end

local function room(name, friends, teams)
  spr:layout(name, {bound = screen}, function(ui)
    ui:add(look.titleBar(menuScreen.band))
    ui:button("<btn>closeBtn", back, {color = "orange", icon = "back"})
    ui:add("<scene>channel", look.pill(around(0, 0, stake.w, 36), "green"), {at = stake})
    ui:add("<scene>map", "map_1", {at = map})
    if teams then ui:add(draw.label("matchTeams", mode:place("l", 70, 36), style.light {size = 20})) end
    ui:button("<btn>chatreject", mute, {color = "purple", icon = muteIcon()})
    ui:button("<btn>disable_chat", chat, {color = "grey", text = "roomChatOff"})
    ui:button("<btn>chat", chat, {color = "blue", icon = "💬", text = "roomChat"})
    for number, seat in ipairs(seats) do ui:layer("<layer>slot" .. number, seat:place("c", 180)) end
    countdown(ui)
    if not friends then return mainButtons(ui, actions) end

    ui:button("<btn>play_info", ticket, {color = "cyan"})
    ui:add("<_scene>ticket", require("kit.social.goods").ticket("friendTicket"):fit(ticket:place("l", 38, 32, 7, 2)))
    ui:text("<_text>playTicket", ticket:inset(42, 2, 6, 6), style.on("cyan", 19))
    -- What shows once there is nobody left to find.
    ui:add(look.pill(findPlayers:inset(2, 5), color.alpha("navy", 0.5)))
    ui:add(draw.label("roomFriends", findPlayers:inset(12, 8), style.body {color = "white"}))
    ui:button("<btn>random", findPlayers, {color = "blue", text = "roomFindPlayers", style = {size = 18}})
    mainButtons(ui, besideFindPlayers)
  end)
end
room("matchMultiSolo")
room("matchMultiTeam", false, true)
room("matchFriendSolo", true)
room("matchFriendTeam", true, true)

-- The item bar. Gauges are numbered by ability; the first one's caption depends on the card.
local GAUGES = {{1}, {2, "roomDiceControl"}, {4, "roomTollDiscount"}, {5, "roomBuildDiscount"}}
local BOOSTERS = {{"item70014", "🎯"}, {"item70013", "💵"}, {"item70012", "🎲"}}
local pictures, changes = equipment:inset(10, 10, 10, 6):rows({"*", 38}, 4)
local card, abilities, dice = pictures:columns({82, "*", 76}, 8)
local changeCard, changeDice = changes:columns(2, 8)
local cardTip, diceTip = above(equipment:inset(4, 0)):columns(2, 6)

local function itemTile(ui, number, face, state)
  local tile = tiles[number]
  local price = tile:place("b", tile.w - 16, 24, 0, 7)
  face = {face, look.pill(price, "mist")}
  local art = {look.panel(tile, {radius = 14, border = state}), face}
  ui:button("<btn>item" .. number, tile, {art = art, pressed = {look.tile(tile, "selected"), face}, disabled = art})
  ui:add("<scene>icon" .. number, look.icon("gold", 24), {at = price:place("l", 24, 24, 1)})
  ui:text("<text>itemcost" .. number, price:inset(26, 0, 6, 0), style.body)
end

local function picturePlace(tile) return tile:place("t", 48, 48, 0, 9) end
local function namePlace(tile) return tile:place("b", tile.w - 10, 20, 0, 32) end

spr:layout("match_item", {bound = bar}, function(ui)
  ui:add(look.panel(equipment, {radius = 18}))
  ui:layer("<layer>card", card)
  ui:add(look.well(dice))
  ui:layer("<layer>dice", dice:place("c", 64, 64))
  for i, row in ipairs({abilities:rows(#GAUGES, 1)}) do
    local ability, caption = GAUGES[i][1], GAUGES[i][2]
    local words, gauge = row:rows({"*", 10})
    local label, value, bonus = words:columns({"*", 18, 24})
    ui:text(caption and "<text>ability" .. ability or "<text>gageInfoText_1", label, caption or "s1531",
      style.note {size = 12, align = "l", color = "ink"})
    ui:text("<text>gageNum_" .. ability, value, style.body {size = 12, align = "r"})
    ui:text("<text>diceNum_" .. ability, bonus, style.body {size = 12, align = "r", color = "pink"})
    ui:add(look.groove(gauge))
    ui:layer("<layer>gage_" .. ability, gauge)
  end
  ui:button("<btn>idchange", changeCard, {color = "blue", text = "roomChangeCard", style = {size = 16}})
  ui:button("<btn>change", changeDice, {color = "blue", text = "roomChangeDice", style = {size = 16}})

  for number, booster in ipairs(BOOSTERS) do
    local tile = tiles[number]
    local box = tile:place("tr", 20, 20, 6, 10)
    itemTile(ui, number, {
      draw.emoji(booster[2], 44):at(picturePlace(tile)), look.checkBox(box),
      draw.label(booster[1], namePlace(tile), style.body {size = 14}),
    })
    ui:add("<scene>check" .. number, {draw.box(tile, {stroke = "green", width = 4, radius = 14}), look.tick(box)})
  end
  itemTile(ui, 4, false, "purple")
  ui:layer("<layer>chancecard", picturePlace(tiles[4]))
  ui:text("<text>card", namePlace(tiles[4]), style.body {size = 14})
end)

spr:layout("alert", {bound = bar}, function(ui)
  local function strip(name, place, tint, text)
    ui:add(name, look.pill(place, tint), {hidden = true})
    ui:text("<_text>", place:inset(8, 0), text, style.body {size = 15, color = "white"})
  end
  strip("<scene>itemalert", above(shelf:inset(50, 0)), "navy", "roomItemsLocked")
  strip("<scene>itemalert2", cardTip, "navy", "roomEquipmentLocked")
  -- Below the prices, since the booster's tip shows at the same time.
  strip("<scene>goldlack", shelf:inset(50, 0):place("b", nil, 22, 0, -17), color.darken("red", 0.15), "roomShortOfGold")
end)

spr:layout("iteminfo", {bound = rect(shelf.x, shelf.top, shelf.w, 22)}, function(ui, box)
  ui:add("<scene>resize", look.bubble(box, nil, "tip"))
  ui:text("<text>body", box:inset(12, 1), style.body {size = 14})
  for number = 1, #BOOSTERS do
    ui:add("<scene>iteminfo_arrow" .. number, look.bubbleTail(around(tiles[number].cx, box.cy, 60, box.h), "b", "tip"))
  end
end)

spr:tooltip("cardinfo", cardTip, {style = {size = 13}})
spr:tooltip("diceinfo", diceTip, {style = {size = 13, color = color.darken("pink", 0.3)}})
for _, name in ipairs {"randomguide", "randomguide2"} do
  spr:tooltip(name, besideFindPlayers:inset(0, -1), {tail = "l"})
end
spr:tooltip("chatbox", around(90, 187, 110, 30), {tail = "b", color = "white", style = {size = 15}})

for number, text in ipairs {"roomAllReady", "roomPleaseReady"} do
  spr:layout("match_alert" .. number, {bound = banner}, function(ui, box)
    ui:add(draw.box(box, {fill = "navy", stroke = "gold", width = 2, radius = 20, shadow = 3}))
    ui:text("<text>alert", box:inset(14, 0), text, style.body {size = 17, color = "white"})
  end)
end

spr:layout("matchFlist", {bound = rect(6, 4, 386, 434)}, function(ui, box)
  local friends, bookmarks = box:place("t", nil, 42, 0, 10):inset(13, 0):columns(2, 6)
  local list = rect(box.x + 13, 66, box.w - 26, friends.y - 72)
  ui:add({look.panel(box, {radius = 22, border = "blue"}), look.well(list:inset(-3))})
  ui:tab("<btn>flist_tab1", friends, {text = "roomFriendsTab"})
  ui:tab("<btn>flist_tab2", bookmarks, {text = "roomBookmarksTab"})
  ui:layer("<layer>fslot", list)
  ui:button("<btn>closeBtn", box:place("b", 180, 44, 0, 10), {color = "blue", text = "roomClose"})
end)
