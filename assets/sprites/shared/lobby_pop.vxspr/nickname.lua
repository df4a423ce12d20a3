-- Typing a nickname, confirming it, and hearing that it was accepted.
require "kit"

local spr = file "lobby_pop"
local nameStyle = style.heading {size = 28, color = "blue"}

spr:popup("Id_inpup", {w = 460, h = 230, margin = 10, title = "nameTitle"}, function(ui, body)
  local field, rule, action = body:rows({54, "*", 50}, 8)
  ui:add(look.field(field:inset(30, 0)))
  ui:text("<text>idinput", field:inset(40, 2), style.body {size = 22})
  ui:text("<text>rule", rule, "nameRule", style.note {size = 15})
  ui:button("<btn>noBtn", action:place("c", 180), {color = "blue", text = "boxCancel"})
end)

local function confirmation(name, question, addOk)
  spr:popup(name, {w = 460, h = 260, title = "nameTitle"}, function(ui, body)
    local text, id, actions = body:rows({30, "*", 52}, 10)
    local no, ok = actions:columns(2, 14)
    ui:text("<text>question", text, question, style.body {size = 18})
    ui:add(look.well(id))
    ui:text("<text>id", id:inset(8, 0), nameStyle)
    ui:button("<btn>noBtn", no, {color = "blue", text = "boxCancel"})
    addOk(ui, ok)
  end)
end

confirmation("id_pop", "nameConfirm", function(ui, place) ui:button("<btn>ok", place, {color = "green", text = "boxYes"}) end)

confirmation("idchange_pop", "nameChangeConfirm", function(ui, place)
  ui:priceButton("<btn>ok", place, {icon = "diamond", price = "<_text>cost", sample = "00"})
end)

spr:popup("id_success", {w = 460, h = 270, title = "nameWelcomeTitle", color = "green"}, function(ui, body)
  local id, text, action = body:rows({"*", 30, 52}, 10)
  for _, side in ipairs({-1, 1}) do
    ui:add(draw.emoji("🎉", 54):scaled(-side, 1):at(id.cx + 164 * side, id.cy):animated(motion.sway(8, 1200)))
  end
  ui:text("<text>id", id:inset(76, 0), nameStyle)
  ui:text("<text>id2", text, "nameWelcome", style.body {size = 18})
  ui:button("<btn>ok", action:place("c", 200), {color = "green", text = "boxOk"})
end)
