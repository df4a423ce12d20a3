-- The guide to enchanting a card.
Zq.REG("../Coach.lua")
Zq.REG("../Spots.lua")

function Load()
  Zq.REG("CardGuideSteps.lua")
end
