-- Toasts, connection notices, and the frames around web pages.
require "kit"

local spr = file "lobby_notice"
local toastText = style.body {color = "white"}

local function toastGround(place) return look.pill(place, "ink") end

local function toast(name, place)
  spr:layout(name, {bound = place}, function(ui)
    ui:add("<scene>resize", toastGround(place))
    ui:text("<text>body", place:inset(22, 6), toastText)
  end)
end

-- Toasts of different kinds can show at once, so each has a line of its own.
toast("server_alert", around(400, 383, 440, 36))
toast("server_alert_2", around(400, 344, 400, 36))
toast("server_alert_ingame", around(400, 344, 400, 36))

local function rollingStrip(name, y)
  local place = around(400, y, 500, 32)
  local window = place:place("r", 448, nil, 14)
  spr:layout(name, {bound = place}, function(ui)
    ui:add("<scene>resize", {toastGround(place), draw.emoji("📢", 20):at(place:place("l", 32, nil, 5))})
    ui:layer("<_layer>layer", window)
    ui:text("<_text>body", window, toastText {size = 15, align = "l"})
  end)
end

rollingStrip("server_roll_lobby", 420)
rollingStrip("server_roll_in", 384)

local function connectionNotice(name, icon)
  spr:popup(name, {w = 520, h = 230, title = true, titleName = "<text>notice1", color = "red"}, function(ui, body)
    local picture, advice = body:columns({130, "*"}, 16)
    ui:add(look.well(picture))
    ui:add(draw.emoji(icon, 84):at(picture))
    ui:text("<text>notice2", advice, style.body {size = 20})
  end)
end

connectionNotice("server_notice1", "🔌")
connectionNotice("server_notice2", "📡")

spr:popup("server_notice3", {w = 540, h = 320, title = "blockedTitle", color = "red"}, function(ui, body)
  local reason, duration, buttons = body:rows({"*", 40, 52}, 10)
  ui:text("<text>index", reason, "blockedReason", style.body {size = 18})
  ui:add(look.well(duration))
  ui:text("<text>index2", duration, style.body)
  local contact, rules, close = buttons:columns(3, 10)
  ui:button("<btn>notice1", contact, {color = "blue", text = "blockedContact"})
  ui:button("<btn>notice2", rules, {color = "blue", text = "blockedRules"})
  ui:button("<btn>close", close, {color = "blue", text = "boxOk"})
end)

local function tickButton(ui, box, tick, place)
  ui:button(box, place, {art = look.checkBox(place:inset(5))})
  ui:button(tick, place, {art = look.tick(place:inset(5))})
end

spr:popup("notice_1", {w = 720, h = 430, title = "termsTitle"}, function(ui, body)
  local pages, action = body:rows({"*", 52}, 8)
  for i, column in ipairs({pages:columns(2, 16)}) do
    local page, consent = column:rows({"*", 42}, 4)
    local box, label = consent:columns({42, "*"}, 6)
    ui:add(look.well(page))
    ui:layer("<layer>notice" .. i, page:inset(4))
    tickButton(ui, "<btn>check" .. i, "<btn>check_ok" .. i, box)
    ui:text(label, "termsConsent" .. i, style.body {align = "l"})
  end
  ui:button("<btn>ok", action:place("c", 240), {color = "green", text = "boxOk"})
end)

local function noticeFrame(name, daily)
  spr:popup(name, {w = 700, h = 430, title = "noticeTitle", close = "<btn>close"}, function(ui, body)
    local page, footer = body:rows({"*", daily and 42 or 0}, daily and 4 or 0)
    ui:add(look.well(page))
    ui:layer("<layer>notice", page:inset(4))
    ui:text("<text>notice", page:inset(16), style.body {align = "l", valign = "t"})
    if not daily then return end
    local box, label = footer:columns({42, "*"}, 6)
    ui:layer("<layer>footer", footer)
    tickButton(ui, "<_btn>check1", "<_btn>check_ok1", box)
    ui:text(label, "noticeNotToday", style.body {align = "l"})
  end)
end

noticeFrame("notice_2", true)
noticeFrame("notice_3")
noticeFrame("notice_4")
