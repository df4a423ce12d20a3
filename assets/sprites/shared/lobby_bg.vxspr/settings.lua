-- The settings window: the device's settings on the left, the account's on the right.
require "kit"

local spr = file "lobby_bg"
local window

spr:popup("option", {w = 760, h = 424, title = "menuSettings@title", close = "<btn>close", dim = true}, function(ui, body)
  window = body
  ui:layer("<layer>content", body)
end)

-- A setting is a label and two buttons, of which the code disables the present choice.
local function onOff(name, icon, label, number)
  return {
    icon = icon, label = label, text = "option_" .. name,
    {"<btn>" .. name .. "On", "optionOn", "<text>on" .. number, "green"},
    {"<btn>" .. name .. "Off", "optionOff", "<text>off" .. number, "muted"},
  }
end

-- To the code, "On" is the refusal.
local function allowOrBlock(name, icon, label, number)
  return {
    icon = icon, label = label, text = "option_" .. name,
    {"<btn>" .. name .. "Off", "optionAllow", "<text>off" .. number, "green"},
    {"<btn>" .. name .. "On", "optionBlock", "<text>on" .. number, "muted"},
  }
end

local SETTINGS = {
  onOff("bgm", "🎵", "<text>bgm", 1),
  onOff("se", "🔊", "<text>se", 2),
  onOff("sleep", "🔋", "<text>sleep", 5),
  {
    icon = "🖥", label = "<text>screen", text = "option_screen",
    {"<btn>full", "optionFull", "<text>full", "green"}, {"<btn>letterbox", "optionLetterbox", "<text>letterbox", "green"},
  },
  onOff("clover", "🍀", "<text>clover", 3),
  onOff("photo", "📷", "<text>photo", 4),
  allowOrBlock("contact", "💌", "<text>contact", 6),
  allowOrBlock("contactbm", "⭐", "<text>contact_bm", 7),
}

-- The two buttons lie in one groove, and the choice looks like the thumb of a switch.
local GROOVE = "#dde2f1"

local function settingRow(ui, row, setting)
  local icon, label, first, second = row:inset(2, 8):columns({36, "*", 66, 66}, 4)
  ui:text(setting.label, label:inset(2, -4), setting.text, style.body {align = "l"})
  -- As the label's children, these go with it when there is no account.
  ui:add(ui:freshName("<_scene>"), {draw.emoji(setting.icon, 28):at(icon), look.divider(row:place("b", nil, 2))})
  ui:add(ui:freshName("<_scene>"), look.groove(rect(first.x, first.y, second.right - first.x, first.h), GROOVE))
  for i, cell in ipairs({first, second}) do
    local button, caption, captionName, tint = unpack(setting[i])
    local thumb = cell:inset(3)
    local chosen = draw.box(thumb, {fill = "white", stroke = tint, width = 3, radius = thumb.h / 2, shadow = 1})
    ui:button(button, cell, {art = look.groove(thumb, GROOVE), disabled = chosen})
    ui:text(captionName, cell, caption, style.body)
  end
end

local page = rect(0, 0, window.w, window.h)

spr:layout("option_IN", {bound = page}, function(ui)
  local settings, links, footer = page:inset(2, 0):rows({"*", 50, 24}, 12)
  local columns, perColumn = {settings:columns(2, 24)}, #SETTINGS / 2
  for i, setting in ipairs(SETTINGS) do
    local rows = {columns[math.ceil(i / perColumn)]:rows(perColumn)}
    settingRow(ui, rows[(i - 1) % perColumn + 1], setting)
  end
  local caption, account, withdraw, manage, version = footer:inset(4, 0):columns({78, "*", 130, 130, 50}, 4)
  ui:text("<text>account", caption, "optionAccountId", style.note {align = "l"})

  local help, community, channel, logout = links:inset(0, 1):columns(4, 10)
  ui:button("<btn>help", help, {color = "blue", icon = "❔", text = "optionHelp"})
  ui:button("<btn>cafe", community, {color = "blue", icon = "💬", text = "optionCommunity"})
  ui:button("<btn>mirrtoplus", channel, {color = "blue", icon = "📣", text = "optionChannel"})
  for _, name in ipairs({"<btn>logout", "<btn>logout_jv"}) do ui:button(name, logout, {color = "red", text = "s2058"}) end

  ui:text("<text>appID", account, style.body {size = 14, align = "l"})
  ui:button("<btn>out", withdraw, {color = "red", text = "optionWithdraw"})
  ui:button("<btn>manage", manage, {color = "blue", text = "optionManage"})
  ui:text("<text>version", version, style.note {align = "r"})
end)

for _, name in ipairs {"option_guide", "option_guide2"} do
  spr:tooltip(name, screen:place("b", 340, 34, 0, 6), {style = {size = 15}})
end
