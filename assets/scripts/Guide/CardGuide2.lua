-- The guide to composing cards.
Zq.REG("../Coach.lua")
Zq.REG("../Spots.lua")

function Load()
  Zq.REG("CardGuide2Steps.lua")
end
