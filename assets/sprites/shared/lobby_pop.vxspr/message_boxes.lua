-- The message boxes. Each grows around its body text.
require "kit"

local spr = file "lobby_pop"

local OK = {name = "okBtn", text = "boxOk", color = "green"}
local YES = {name = "yesBtn", text = "boxYes", color = "green"}
local NO = {name = "noBtn", text = "boxNo", color = "blue"}
local CANCEL = {name = "cancelBtn", text = "boxCancel", color = "blue"}

-- What heads a box that has no title.
local EMBLEM = draw.group({
  draw.circle(36, {fill = draw.vertical(color.lighten("blue", 0.25), "blue"), stroke = "paper", width = 5}), draw.die(44),
}):flat()

local function messageBox(name, titled, buttons)
  -- A question without a title gets a second dim, or the title of the popup beneath would pass for its own.
  local dim = not titled and #buttons > 1
  spr:popup(name, {w = 460, h = titled and 250 or 206, title = titled, resizable = true, dim = dim}, function(ui, body, frame)
    local text, bar = body:inset(8, titled and 0 or 16, 8, 0):rows({"*", 52}, 12)
    if not titled then ui:add("<scene>emblem", EMBLEM, {at = {frame.cx, frame.top}}) end
    ui:text("<text>body", text, style.body {size = 18})
    local cells = {bar:place("c", #buttons == 1 and 200 or nil):columns(#buttons, 14)}
    for i, button in ipairs(buttons) do
      ui:button("<btn>" .. button.name, cells[i], {
        color = button.color, text = button.text, textName = "<_text>" .. button.name .. "Text",
      })
    end
  end)
end

-- What the code puts on the yes of a pair when it gives something up.
spr:button("warningBtn", around(0, 0, 195, 52), {color = "red"})

messageBox("system_pop_ok", true, {OK})
messageBox("System_pop_ok", true, {OK})
messageBox("system_pop_notice", true, {OK})
messageBox("system_pop_yesno", true, {NO, YES})
messageBox("system_pop_yesnocancel", true, {CANCEL, NO, YES})
messageBox("system_pop2_ok", false, {OK})
messageBox("system_pop2_yesno", false, {NO, YES})
