local STAKES_SCENE = 5

Coach.pause(0.4)
if Zq.GET_SCENE(STAKES_SCENE) == 1 then
  Coach.show(Spots.stakes, "guide_stakes")
  Coach.show(Spots.easy, "guide_easy")
else
  Coach.show(Spots.boards, "guide_map")
  Coach.show(Spots.matches, "guide_match")
end
Coach.finished = true
