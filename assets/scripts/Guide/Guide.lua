-- A few words on the first visit to the stakes, and to the match screen.
Zq.REG("../Coach.lua")
Zq.REG("../Spots.lua")

function Load()
  Zq.HOLD(1)
  Zq.REG("GuideSteps.lua")
end
