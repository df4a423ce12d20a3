-- The guide to getting and equipping a lucky item.
Zq.REG("../Coach.lua")
Zq.REG("../Spots.lua")

function Load()
  Zq.REG("LuckGuideSteps.lua")
end
