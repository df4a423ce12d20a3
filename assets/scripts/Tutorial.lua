-- The board tutorial. Its turns are in TutorialSteps.lua.
Zq.REG("Coach.lua")
Zq.REG("Spots.lua")

function Load()
  Zq.HOLD(1)
  Zq.REG("TutorialSteps.lua")
end

function Update()
  return Coach.finished and Zq.END() or 0
end

-- The server has taken note of the end, or the player skips the rest.
function NetResult()
  Coach.finished = true
end
