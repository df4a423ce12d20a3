-- The guide to enhancing a lucky item.
Zq.REG("../Coach.lua")
Zq.REG("../Spots.lua")

function Load()
  Zq.REG("LuckEnchantGuideSteps.lua")
end
