local say, await = Coach.say, Coach.await

local COMPOSE_TAB = 3
local SAMPLES = 3
-- The tab lists the samples until this switch passes 5.
local STEP_CTRL, SAMPLES_USED = 1, 6
local SPOT = {
  tab = {77, 257, iris = "tab"},
  sample = {303, 107, iris = "card"},
  compose = {701, 270, iris = "short"},
  yes = {550, 161},
}

local function showTab() Zq.INVEN_UPTATE_STATE(COMPOSE_TAB) end

say("compose_guide_intro")
await(SPOT.tab, "<btn>Compose", showTab)
say("compose_guide_cards")
for number = 0, SAMPLES - 1 do
  await(SPOT.sample, "card" .. number, function() Zq.COMPOSE_CARD_SELECT(number) end)
end
say("compose_guide_go")
await(SPOT.compose, "<btn>compose", Zq.COMPOSE_BUTTON_CLICK)

local cardSeen = Coach.onCallback("GetComposeCard")
await(SPOT.yes, "<btn>yesBtn", Zq.COMPOSE_START)
Zq.SET_CTRL(STEP_CTRL, SAMPLES_USED)
Coach.waitUntil(cardSeen, 60)
showTab()
if cardSeen() then say("compose_guide_done") end
Coach.finished = true
