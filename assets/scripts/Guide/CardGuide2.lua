-- The guide to composing cards.
Zq.REG("../Coach.lua")

function Load()
  Zq.REG("CardGuide2Steps.lua")
end
