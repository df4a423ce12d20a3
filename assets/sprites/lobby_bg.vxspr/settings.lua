-- The settings window and the list that scrolls in it.
require "kit"

local spr = file "lobby_bg"
local ROW_HEIGHT, ROW_GAP = 52, 6
local window

spr:popup("option", {w = 580, h = 420, title = "menuSettings@title", close = "<btn>close", dim = true}, function(ui, body)
  window = body
  ui:layer("<layer>content", body)
end)

-- A setting is a label and two buttons, of which the code disables the present choice.
local function onOff(name, icon, label, number)
  return {
    icon = icon, label = label, text = "option_" .. name,
    {"<btn>" .. name .. "On", "optionOn", "<text>on" .. number},
    {"<btn>" .. name .. "Off", "optionOff", "<text>off" .. number},
  }
end

local SETTINGS = {
  onOff("bgm", "🎵", "<text>bgm", 1),
  onOff("se", "🔊", "<text>se", 2),
  onOff("sleep", "🔋", "<text>sleep", 5),
  {
    icon = "🖥", label = "<text>screen", text = "option_screen",
    {"<btn>full", "optionFull", "<text>full"}, {"<btn>letterbox", "optionLetterbox", "<text>letterbox"},
  },
  onOff("clover", "🍀", "<text>clover", 3),
  onOff("photo", "📷", "<text>photo", 4),
  onOff("contact", "🔕", "<text>contact", 6),
  onOff("contactbm", "⭐", "<text>contact_bm", 7),
}

local function settingRow(ui, row, setting)
  local icon, label, first, second = row:inset(10, 5):columns({34, "*", 92, 92}, 8)
  ui:add({look.tile(row), draw.emoji(setting.icon, 28):at(icon)})
  ui:text(setting.label, label, setting.text, style.body {align = "l"})
  for i, cell in ipairs({first, second}) do
    local button, caption, captionName = unpack(setting[i])
    local face = cell:inset(0, 1)
    ui:button(button, cell, {art = look.button(face, "grey"), disabled = look.button(face, "green")})
    ui:text(captionName, cell:moved(0, 2), caption, style.on("grey", 16))
  end
end

local rowCount = #SETTINGS + 3
local list = rect(0, 0, window.w - 10, rowCount * (ROW_HEIGHT + ROW_GAP) - ROW_GAP)

spr:layout("option_IN", {bound = list}, function(ui)
  local rows = {list:rows(rowCount, ROW_GAP)}
  for i, setting in ipairs(SETTINGS) do settingRow(ui, rows[i], setting) end

  local help, community, channel = rows[#SETTINGS + 1]:inset(0, 2):columns(3, 10)
  ui:button("<btn>help", help, {color = "blue", icon = "❓", text = "optionHelp"})
  ui:button("<btn>cafe", community, {color = "blue", icon = "💬", text = "optionCommunity"})
  ui:button("<btn>mirrtoplus", channel, {color = "blue", icon = "📣", text = "optionChannel"})

  local withdraw, logout, manage = rows[#SETTINGS + 2]:inset(0, 2):columns(3, 10)
  ui:button("<btn>out", withdraw, {color = "red", text = "optionWithdraw"})
  for _, name in ipairs({"<btn>logout", "<btn>logout_jv"}) do ui:button(name, logout, {color = "red", text = "s2058"}) end
  ui:button("<btn>manage", manage, {color = "blue", text = "optionManage"})

  local account, version = rows[rowCount]:inset(8, 0):columns({"*", 80})
  ui:text("<text>appID", account, style.note {align = "l"})
  ui:text("<text>version", version, style.note {align = "r"})
end)

for _, name in ipairs {"option_guide", "option_guide2"} do spr:tooltip(name, screen:place("b", 380, 52, 0, 8)) end
