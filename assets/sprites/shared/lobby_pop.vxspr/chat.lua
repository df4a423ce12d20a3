-- The chat window of rooms and games: history, quick phrases, the input line, and reporting a player.
require "kit"

local spr = file "lobby_pop"
local header, lists, input = screen:rows({52, "*", 52})
local log, phrases = lists:columns({638, "*"})
local BEYOND = 200 -- a game shows more than the screen: the sky beside its board
local ROW_PITCH = 47 -- the code moves the editing tip by this

local function heading(ui, icon, text)
  ui:add(draw.emoji(icon, 32):at(header:place("l", 32, 32, 14)))
  ui:text(header:place("l", 240, nil, 56), text, style.title {align = "l"})
end

spr:layout("chatBody", {bound = screen}, function(ui)
  local glow = color.lighten("blue", 0.1)
  ui:add(draw.box(screen:inset(-BEYOND, 0), draw.vertical("#34468a", "ink")))
  ui:add(draw.box(header:inset(-BEYOND, 0), draw.vertical(glow, "blue")))
  ui:add(draw.box(rect(-BEYOND, screen.top, screen.w + 2 * BEYOND, BEYOND), glow))
end)

spr:layout("chat_List", {bound = screen}, function(ui)
  heading(ui, "💬", "roomChat@title")
  ui:add(draw.box(phrases:inset(0, 0, -BEYOND, 0), color.alpha("navy", 0.5)))
  ui:button("<btn>Qcahtadd", header:place("r", 150, 42, 6), {color = "orange", text = "chatMyPhrases", style = {size = 17}})
  ui:layer("<layer>chatList", log)
  ui:layer("<layer>chatMacroList", phrases)
end)

spr:layout("Qchat_tip", {bound = header}, function(ui)
  local hint = draw.label("chatHint", header:place("r", 300, 30, 170), style.body {color = "white", align = "r"})
  ui:add("<scene>bg", hint:animated(motion.wait(3000) .. motion.fadeOut()))
end)

spr:layout("chat_input", {bound = input}, function(ui)
  local cancel, report, field, erase, send = input:inset(6, 5):columns({92, 48, "*", 48, 150}, 6)
  ui:add(draw.box(input:inset(-BEYOND, 0, -BEYOND, -BEYOND), "mist"))
  ui:button("<btn>cancle", cancel, {color = "blue", text = "roomClose"})
  ui:button("<btn>112", report, {color = "gold", icon = "🚨"})
  ui:add(look.field(field))
  ui:text("<text>chat", field:inset(12, 2), style.body {size = 19, align = "l"})
  ui:button("<btn>erase", erase, {color = "blue", icon = "close"})
  ui:button("<btn>send", send, {color = "green", text = "chatSend"})
  ui:button("<btn>ok", send, {color = "green", text = "chatSave"})
end)

spr:layout("chat_field", {bound = rect(0, 0, log.w, 38)}, function(ui, row)
  ui:add(look.pill(row:inset(10, 3), color.alpha("#0d1438", 0.55)))
  ui:text("<text>chatfield", row:inset(24, 3), style.body {size = 18, color = "white", align = "l"})
end)

spr:layout("autokey", {bound = rect(0, 0, phrases.w, 44)}, function(ui, row)
  local place = row:inset(6, 2)
  ui:button("<btn>autokey", place, {color = "blue"})
  ui:button("<btn>Qautokey", place, {color = "purple"})
  ui:button("<btn>add_macro", place, {color = "orange"})
  ui:text("<text>autokey", place:inset(8, 2, 8, 6), style.on("ink", 16))
end)

local sheet = rect(130, input.top + 8, 540, lists.h - 16)
local function macroRow(number) return rect(sheet.x + 16, sheet.top - 10 - number * ROW_PITCH, sheet.w - 32, 42) end

spr:layout("Qchat", {bound = screen}, function(ui)
  heading(ui, "📝", "chatMyPhrases@title")
  ui:button("<btn>closeMacro", header:place("r", 48, 42, 6), {color = "red", icon = "close"})
  ui:add(look.panel(sheet, {radius = 20}))
  for number = 1, 6 do
    local index, field, delete = macroRow(number):columns({32, "*", 44}, 8)
    ui:add(look.badge(index:place("c", 30, 30), "purple", tostring(number)))
    ui:button("<btn>field" .. number, field, {art = look.field(field), pressed = look.tile(field, "selected")})
    ui:text("<text>content" .. number, field:inset(12, 2), style.body {size = 18, align = "l"})
    ui:button("<btn>close" .. number, delete, {color = "red", icon = "minus"})
  end
  ui:button("<btn>complete", sheet:place("b", 200, 48, 0, 10), {color = "green", text = "chatDone"})
end)

spr:tooltip("Qchat_alert", around(sheet.right - 178, macroRow(1).cy, 190, 26))

spr:popup("pop_112", {w = 400, h = 360, title = true, close = "<btn>close"}, function(ui, body)
  ui:layer("<layer>List", body:place("c", 360))
end)

spr:layout("pop_112slot", {bound = rect(0, 0, 360, 44)}, function(ui, row)
  local place = row:inset(4, 2)
  local arrow = look.icon("right", place:place("r", 18, 18, 12), "muted")
  ui:button("<btn>112slot", place, {art = {look.tile(place), arrow}, pressed = {look.tile(place, "selected"), arrow}})
  ui:text("<text>id", place:inset(14, 0, 36, 0), style.body {size = 18, align = "l"})
end)
