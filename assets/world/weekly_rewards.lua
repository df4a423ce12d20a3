-- What a week earns among friends. Boxes are those of the catalogue, by id.
local champion, bronze, silver, gold, diamond = 1, 2, 3, 4, 5

return {
  -- By how many friends played: the places or the percentage rewarded. Ten or fewer earn only the consolation box.
  ranks = {
    { fewest = 11, most = 20, places = 3, winnerBox = gold, box = silver },
    { fewest = 21, most = 40, places = 5, winnerBox = diamond, box = silver },
    { fewest = 41, most = 70, places = 8, winnerBox = diamond, box = gold },
    { fewest = 71, percent = 15, winnerBox = champion, box = gold },
  },
  -- By the games played: the box and what it holds.
  games = {
    { games = 10, box = bronze, item = 30001 }, { games = 30, box = bronze, item = 20001 },
    { games = 50, box = silver, item = 50014 }, { games = 70, box = gold, item = 10001 },
    { games = 90, box = diamond, item = 50024 }, { games = 100, box = champion, item = 10002 },
  },
}
