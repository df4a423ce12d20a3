-- The gift box: its two tabs, and the row that shows a clover or a mail.
require "kit"
local people = require "kit.social.people"
local spr = file "lobby_gift"

local list = around(400, 219, 600, 268)
local row = rect(0, 0, list.w, 76)
local PHOTO = 56

spr:popup("bg", {w = 640, h = 456, title = "giftBoxTitle", close = "<btn>close"}, function(ui, _, frame)
  local clovers, mail = rect(list.x, list.top + 6, list.w, 44):columns(2, 6)
  local count, notes, all = rect(list.x, frame.y + 16, list.w, 50):columns({104, "*", 170}, 12)
  local first, second = notes:inset(0, 4):rows(2)
  local icon, number = count:inset(10, 4):columns({32, "*"}, 4)
  ui:add({look.well(list:inset(-3)), draw.box(count:inset(0, 4), {fill = "cream", radius = 21})})
  ui:tab("<btn>heart", clovers, {icon = "clover", text = "giftBoxClovers"})
  ui:tab("<btn>item", mail, {icon = "📬", text = "giftBoxMail"})
  ui:add("<scene>icon_new", look.badge(mail:place("r", 46, 22, 12), "red", "markNew"))
  ui:add("<scene>empty", draw.emoji("📭", 80):at(list.cx, list.cy + 24))
  ui:text("<_text>empty", list:place("c", 400, 30, 0, -50), "giftBoxEmpty", style.heading {color = "muted"})
  ui:layer("<layer>giftinforslot", list)
  ui:add("<scene>giftnum", look.icon("clover", 28):at(icon))
  ui:add("<scene>giftnum2", draw.emoji("✉", 28):at(icon))
  ui:text("<text>giftnum", number, style.heading)
  ui:text("<text>giftnumtext", first, "giftBoxCloverUse", people.remark)
  ui:text("<text>giftnumtext2", second, "giftBoxCloverLife", people.remark)
  ui:button("<btn>receiveall_h", all, {color = "green", text = "giftBoxAcceptAll"})
end)

spr:layout("giftInfor", {bound = row}, function(ui)
  local tile = row:inset(3, 4, 8, 0)
  local photo, about, goods, action = tile:inset(8, 6):columns({PHOTO, "*", 58, 108}, 10)
  local heading, message = about:rows({26, "*"})
  local name, date = heading:columns({"*", 168}, 4)
  ui:add({look.tile(tile), draw.glow(36, color.alpha("gold", 0.55)):at(goods)})
  people.photo(ui, "<layer>userPhoto", photo)
  ui:text("<text>nickName", name, people.name)
  ui:text("<text>giftDay", date, style.note {align = "r"})
  ui:text("<text>giftMessage", message, style.body {size = 15, align = "l", color = color.darken("blue", 0.25)})
  ui:layer("<layer>receiveitem", goods:place("c", 56, 56))
  ui:button("<btn>giftOk", action:inset(0, 6), {color = "orange", text = "giftBoxAccept"})
end)

spr:animation("icon", look.icon("clover", 46))

local mascot = rect(0, 0, PHOTO - 6, PHOTO - 6)
spr:animation("Vellani", {
  draw.box(mascot, {fill = draw.vertical("#7b5cf0", "blue"), radius = 6}), draw.die(30, "white"):rotated(12):at(mascot),
})
