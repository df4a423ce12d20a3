-- Where the parts of the hub lie. Its layouts are spread over several files, and meet on one screen.
local Rect = require "kit.rect"

local hub = {
  ranking = Rect.new(8, 8, 384, 384),
  tabs = Rect.new(8, 390, 384, 42),
  giftPoints = Rect.new(402, 386, 280, 46),
  equipment = Rect.new(402, 162, 390, 218),
  dock = Rect.new(402, 86, 390, 68),
  play = Rect.new(402, 8, 390, 72),
}
hub.ticker, hub.list, hub.myRow = hub.ranking:inset(8):rows({36, "*", 62}, 4)

return hub
