-- The guide to enchanting a card.
Zq.REG("../Coach.lua")

function Load()
  Zq.REG("CardGuideSteps.lua")
end
