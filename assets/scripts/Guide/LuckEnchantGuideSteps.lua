local say, await = Coach.say, Coach.await

-- This answer to FinishEnchant has the game claim the guide's reward.
local CLAIM_REWARD = 1
local SPOT = {
  workshop = {86, 44, iris = "short"},
  samples = {[0] = {95, 77, iris = "item"}, {183, 77, iris = "item"}},
  enhance = {624, 160, iris = "long"},
  closeResult = {440, 133},
}

local enhanced = Coach.onCallback("FinishEnchant", CLAIM_REWARD)

-- The samples are listed while this gives 0.
function GetListUpdate() return enhanced() and 1 or 0 end

local function pickSample(number)
  await(SPOT.samples[number], "<btn>slot", function() return Zq.LUCKYITEM_ENCHANT_SLOT_CLICK(number) == 1 end)
end

say("enhance_guide_intro")
await(SPOT.workshop, "<btn>enhance", Zq.LUCKYITEM_ENCHANT_POPUP)
say("enhance_guide_target")
pickSample(0)
say("enhance_guide_material")
pickSample(1)
-- Even here an attempt can fail.
repeat
  await(SPOT.enhance, "<btn>enhance", Zq.LUCKYITEM_ENCHANT_RUN)
  Coach.waitUntil(enhanced, 6)
until enhanced()
Coach.pause(1)
await(SPOT.closeResult, "<btn>ok", Zq.LUCKYITEM_ENCHANT_RESULT)
say("enhance_guide_done")
Coach.finished = true
