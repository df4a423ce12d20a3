-- The player's own row under the hub's ranking, and the remarks that lie over that ranking.
require "kit"
local hub = require "kit.lobby.hub"

local spr = file "lobby_main"
local row = rect(0, 0, hub.myRow.w, hub.myRow.h)

for place, medal in ipairs({"🥇", "🥈", "🥉"}) do spr:scene("rank_" .. place, draw.emoji(medal, 42)) end
-- The code puts this on the middle of the mail button's upper edge.
spr:scene("new", look.badge(around(25, -3, 44, 20), "red", "markNew"):animated(motion.pulse(1.12, 900)))
spr:digits("rankMe_num", style.body {size = 20, color = color.darken("orange", 0.2), outline = "white"})

local function myRow(name, actionWidth, addAction)
  spr:layout(name, {bound = row}, function(ui)
    local rank, photo, about, action = row:inset(6):columns({56, 50, "*", actionWidth}, 6)
    local id, score = about:rows(2)
    ui:add(look.tile(row, "selected"))
    ui:hotspot("<btn>mySlot", row:inset(0, 0, actionWidth + 12, 0))
    ui:add("<scene>123", "rank_1", {at = rank})
    ui:text("<text>MyRank", rank, style.heading)
    ui:add(draw.box(photo, {fill = "white", stroke = "gold", width = 2, radius = 8}))
    ui:layer("<layer>MyPhoto", photo:inset(3))
    ui:text("<text>MyID", id, style.body {size = 17, align = "l"})
    ui:layer("<layer>MyScore", score)
    ui:text("<text>MyScore", score, style.note {align = "l"})
    addAction(ui, action)
  end)
end

myRow("listbar_my", 86, function(ui, place)
  local count = place:place("br", 26, 20, -4, -3)
  ui:button("<btn>Mail", place, {color = "orange", icon = "📬"})
  ui:add("<scene>MailCount", look.badge(count, "ink"))
  ui:text("<text>MailCount", count, style.body {size = 13, color = "white"})
end)

myRow("listbar_my_ALL", 92, function(ui, place)
  ui:button("<btn>MyRANK", place:inset(0, 3), {color = "blue", text = "rankMine"})
  ui:button("<btn>BestRANK", place:inset(0, 3), {color = "purple", text = "rankTop"})
end)

spr:layout("RankingCover", {bound = hub.list}, function(ui)
  local picture, text = hub.list:inset(30):rows({"*", 60})
  ui:add(draw.emoji("🏆", 84):at(picture):animated(motion.bob(5, 2000)))
  ui:text("<text>cover", text, "rankCover", style.heading {color = "muted"})
end)

local function remark(name, place, tail, text)
  spr:layout(name, {bound = place}, function(ui)
    ui:add("<scene>resize", look.bubble(place, tail, "tip"))
    ui:text("<text>body", place:inset(10, 2), text, style.body {size = 15})
  end)
end
remark("ranking_alert", hub.ticker:inset(-8, -2), "tr", "rankRewardAlert")
remark("Alert_infopop", hub.list:place("b", 290, 24, 0, -5), "b", "hubGreetingTip")
