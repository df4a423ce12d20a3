local say, show, await = Coach.say, Coach.show, Coach.await

-- This answer to FinishEnchant has the game claim the guide's reward.
local CLAIM_REWARD = 1

local enhanced = Coach.onCallback("FinishEnchant", CLAIM_REWARD)

-- The samples are listed while this gives 0.
function GetListUpdate() return enhanced() and 1 or 0 end

local function pickSample(number)
  await(Spots["sampleItem" .. number], "<btn>slot", function() return Zq.LUCKYITEM_ENCHANT_SLOT_CLICK(number) == 1 end)
end

show(Spots.workshop, "enhance_guide_intro")
await(Spots.workshop, "<btn>enhance", Zq.LUCKYITEM_ENCHANT_POPUP)
show(Spots.sampleItem0, "enhance_guide_target")
pickSample(0)
show(Spots.sampleItem1, "enhance_guide_material")
pickSample(1)
-- Even here an attempt can fail.
repeat
  await(Spots.enhance, "<btn>enhance", Zq.LUCKYITEM_ENCHANT_RUN)
  Coach.waitUntil(enhanced, 6)
until enhanced()
Coach.pause(1)
await(Spots.closeResult, "<btn>ok", Zq.LUCKYITEM_ENCHANT_RESULT)
say("enhance_guide_done")
Coach.finished = true
