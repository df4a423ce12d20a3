local say, show, await = Coach.say, Coach.show, Coach.await

local COMPOSE_TAB = 3
local SAMPLES = 3
-- The tab lists the samples until this switch passes 5.
local STEP_CTRL, SAMPLES_USED = 1, 6

local function showTab() Zq.INVEN_UPTATE_STATE(COMPOSE_TAB) end

show(Spots.composeTab, "compose_guide_intro")
await(Spots.composeTab, "<btn>Compose", showTab)
show(Spots.sampleCard, "compose_guide_cards")
for number = 0, SAMPLES - 1 do
  await(Spots.sampleCard, "card" .. number, function() Zq.COMPOSE_CARD_SELECT(number) end)
end
show(Spots.compose, "compose_guide_go")
await(Spots.compose, "<btn>compose", Zq.COMPOSE_BUTTON_CLICK)

local cardSeen, refused = Coach.onCallback("GetComposeCard"), Coach.onCallback("RequestRefused")
await(Spots.confirmCompose, "<btn>yesBtn", Zq.COMPOSE_START)
Zq.SET_CTRL(STEP_CTRL, SAMPLES_USED)
Coach.waitUntil(function() return cardSeen() or refused() end, 60)
showTab()
if cardSeen() then say("compose_guide_done") end
Coach.finished = true
