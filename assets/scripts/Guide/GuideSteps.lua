local STAKES_SCENE = 5

Coach.pause(0.4)
if Zq.GET_SCENE(STAKES_SCENE) == 1 then
  Coach.say("guide_stakes", "guide_easy")
else
  Coach.say("guide_map", "guide_match")
end
Coach.finished = true
