-- The hub: the ranking panel on the left; gift points, equipment and the way into a game on the right.
require "kit"
local hub = require "kit.lobby.hub"

local spr = file "lobby_main"

local ABILITY_TEXTS = {"s1851", "s1852", "s1853", "s1854", "s1855", "s1856", "s1857", "s1859", "s1858", "s1863", "s2356"}

local function stage(panel, glowAt)
  local inner = panel:inset(4)
  local light = draw.group({draw.box(inner, draw.vertical("#7b5cf0", "#3d6bf0")), look.rays(330):faded(0.35):at(glowAt)})
  return {look.panel(panel), light:clipped(draw.box(inner, {fill = "white", radius = 14}))}
end

local function equipmentFront(ui)
  local card, about = hub.equipment:inset(14, 12):columns({140, "*"}, 14)
  local name, dice, hint = about:rows({42, "*", 18}, 6)
  local picture, caption = dice:inset(6):columns({92, "*"}, 4)
  -- Higher than "Upgrade" on the dice screen, or two slow taps on "Change" would pay for one.
  local change, diceName = caption:rows({42, "*"}, 2)
  local glass = color.alpha("navy", 0.35)

  ui:add("<scene>BG_Front", {
    stage(hub.equipment, card), look.pill(name, glass), draw.box(dice, {fill = glass, radius = 16}),
    draw.glow(46, color.alpha("white", 0.7)):at(picture):animated(motion.pulse(1.08, 2400)),
  })
  ui:layer("<_layer>card", card)
  ui:text("<_text>Name", name:inset(12, 0, 46, 0), style.light {size = 21})
  ui:button("<_btn>idchange", name:place("r", 42, 42), {color = "orange", icon = "✏"})
  ui:layer("<_layer>dice", picture:place("c", 84, 84))
  ui:text("<_text>Money", diceName, style.light {size = 16})
  ui:text("<_text>dicelevel", picture:place("b", nil, 16), style.light {size = 12})
  ui:text("<_text>turnHint", hint, "hubTurnCard", style.body {size = 12, color = "white"})
  ui:button("<_btn>change", change, {color = "blue", text = "hubChangeDice"})
end

local function equipmentBack(ui)
  local side, table = hub.equipment:inset(12, 10):columns({110, "*"}, 8)
  local heading, card = side:rows({30, 144}, 4)
  local rows, grooves = {table:rows(#ABILITY_TEXTS)}, {}
  local function cells(row) return row:columns({116, "*", 22, 26}, 2) end
  for i, row in ipairs(rows) do grooves[i] = look.groove(select(2, cells(row)):place("c", nil, 10)) end

  ui:add("<scene>BG_Back", {look.panel(hub.equipment), grooves})
  ui:add("<scene>SclassBG", draw.box(rows[1], {fill = color.alpha("gold", 0.3), radius = 8}))
  ui:layer("<layer>card", card)
  ui:text("<text>status_12", heading, "hubAbilities", style.heading)
  for i, row in ipairs(rows) do
    local label, gauge, own, added = cells(row)
    ui:text("<text>status_" .. i, label, ABILITY_TEXTS[i], style.body {size = 12, align = "l"})
    ui:layer("<layer>gage_" .. i, gauge:place("c", nil, 10))
    ui:text("<text>gageNum_" .. i, own, style.body {size = 12, align = "r"})
    ui:text("<text>diceNum_" .. i, added, style.body {size = 12, color = "green", align = "r"})
  end
end

local function playButton(ui)
  local place = hub.play
  local function face(state)
    return {
      look.button(place, "green", state),
      draw.label("hubPlay", place:place("c", 200, 56, 0, 3), style.on("green", 44) {weight = 0.04}),
    }
  end
  local function die(tint, side)
    return draw.die(40, tint):rotated(-12 * side):at(place.cx + 118 * side, place.cy + 3)
  end
  ui:button("<btn>start", place, {
    art = {face(), die("white", -1):animated(motion.sway(10, 1600)), die("red", 1):animated(motion.sway(-10, 1600))},
    pressed = {face("pressed"), die("white", -1), die("red", 1)},
  })
end

local function giftPoints(ui)
  local meter, ticket = hub.giftPoints:columns({"*", 52}, 6)
  local hint, bar = meter:inset(10, 4, 10, 6):rows({18, "*"}, 2)
  ui:add("<scene>giftpoint", {look.panel(meter, {radius = 14}), look.groove(bar)})
  ui:text("<text>giftpointtext", hint, style.note {size = 12})
  ui:layer("<layer>gauge", bar)
  ui:text("<text>giftpoint", bar, style.body {size = 12})
  ui:button("<btn>freeTicket", ticket, {color = "gold", icon = "gift"})
  local count = ticket:place("tr", 24, 18, -4, -3)
  ui:add("<_scene>ticketBadge", look.badge(count, "ink"))
  ui:text("<text>freeTicket", count, style.body {size = 12, color = "white"})
end

local function ranking(ui)
  local friends, everyone, info = hub.tabs:moved(0, 2):columns({"*", "*", 46}, 6)
  local ticker, invite = hub.ticker:columns({"*", 112}, 6)
  ui:tab("<btn>TabRanking", friends:inset(0, 1), {icon = "🤝", text = "rankTabFriends"})
  ui:tab("<btn>TabRanking_ALL", everyone:inset(0, 1), {icon = "🌍", text = "rankTabEveryone"})
  ui:button("<btn>rankingInfo", info:inset(0, 1), {color = "gold", icon = "🏆"})
  ui:button("<btn>rankingInfo_K", info:inset(0, 1), {color = "purple", icon = "🏆"})
  ui:add({look.panel(hub.ranking), look.well(hub.list)})

  ui:add("<scene>ticker", draw.box(ticker:inset(0, 2), {fill = "cream", radius = 16}))
  ui:add("<_scene>ranking_imgtext", draw.label("hubRanking", ticker, style.heading {size = 18}))
  ui:text("<_text>endsin", ticker, style.heading {size = 17, color = "red"})
  ui:button("<btn>inviteevent", invite:inset(0, -2), {color = "orange", icon = "💌", text = "hubInvite"})
  ui:layer("<layer>list", hub.list)
  ui:layer("<layer>list_my", hub.myRow)
end

local function guestPanel(ui)
  local panel = hub.ranking:inset(0, -40, 0, 0)
  local name, note, banner, chat, messenger = panel:inset(22):rows({40, 24, "*", 54, 54}, 10)
  ui:add(look.panel(panel))
  ui:text("<text>guestName", name, style.heading {size = 26})
  ui:text("<text>guestNote", note, "hubGuest", style.note {size = 15})
  ui:text("<text>guestpoint", note, style.note)
  ui:button("<btn>faceBook", banner, {art = {look.well(banner), draw.emoji("🏆", 72):at(banner.cx, banner.top - 52)}})
  ui:text("<_text>guestOffer", banner:place("b", 300, 60, 0, 6), "hubGuestOffer", style.body {size = 17})
  ui:button("<btn>BRISEL", chat, {color = "green", icon = "💬", text = "loginChatApp@hub"})
  ui:button("<btn>Jv_2", messenger, {color = "blue", icon = "✉", text = "loginMessenger@hub"})
  ui:button("<btn>Jv", messenger:moved(0, 32), {color = "blue", icon = "✉", text = "loginMessenger@hub"})
end

local function hubLayout(name, ...)
  local parts = {...}
  spr:layout(name, {bound = screen}, function(ui)
    for _, part in ipairs(parts) do part(ui) end
  end)
end

hubLayout("facebookLogin", ranking, equipmentBack, equipmentFront, giftPoints, playButton)
hubLayout("questLogin", guestPanel, equipmentBack, equipmentFront, playButton)

spr:both("Light", effect.sparkle(30):at(200, 140))

-- The marks of running events sit on the upper edge of the play button.
local function bonusMark(name, text, tint)
  local place = hub.play:place("t", 112, 20, 0, -9)
  spr:animation(name, {time = 2400}, look.badge(place, tint, text):animated(motion.pulse(1.08, 800)))
end
bonusMark("BonusTimeEvent", "hubGoldEvent", "orange")
bonusMark("BonusTimeEvent2", "hubBonusEvent", "purple")
bonusMark("BonusTimeEvent3", "hubHappyEvent", "red")

local banner = hub.giftPoints:place("b", 130, 18, -28, -15)
spr:layout("resting_event", {bound = banner}, function(ui)
  ui:add(look.badge(banner, "red"))
  ui:text("<text>restingEvent", banner, "hubRestingEvent", style.body {size = 12, color = "white"})
end)
