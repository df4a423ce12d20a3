-- The boards, the chance cards and the player levels.
local boards = require "world.boards"
local cards = require "world.chance_cards"
local tables = require "world.tables"

local buildClasses = { city = 15, tourist = 1, beach = 1 }
local unpriced = { build = 0, sale = 0, toll = 0, takeOver = 0 }

for _, map in ipairs(boards.maps) do
  tables.write("RgnInfo" .. map.kind, "i32 s16 u8 i32 u8 i64*20 x2", map.squares, function(square)
    local prices = tables.range(1, 5, function(kind)
      local price = square.prices and square.prices[kind] or unpriced
      return { price.build, price.sale, price.toll, price.takeOver }
    end)
    return { square.index, square.nameId, square.group, square.type, buildClasses[square.kind] or 0, prices }
  end)
end
tables.write("RgnInfo", "i32*5", boards.maps, function(map) return map.laps end)

-- The tourist squares' popup shows these as x1, x2 and x4.
tables.write("TourPrice", "i32", { 100, 200, 400 })
tables.write("BeachPrice", "i32", { 100, 200, 400 })

tables.write("GoldenKey", "i32 u8 i32 i32 x4 i32", tables.range(0, #cards), function(id)
  local card = cards[id] or { keep = false, grade = 0, deck = 0, mode = 0 }
  return { id, card.keep, card.grade, card.deck, card.mode }
end)
tables.write("TurnState", "i32 x1", tables.range(0, 32))

local freeTicketMinutes = 30
tables.write("FreeTicket", "x16 i32 x8", { freeTicketMinutes })

-- Each level brings gold, except that every fifth brings a gift pack and every tenth diamonds.
local levels = tables.range(1, 50)
tables.write("PlayerLv", "i32*3 x32", levels, function(level)
  local item = level % 10 == 0 and 10001 or level % 5 == 0 and 50014
  return { 20 * (level - 1) * (level + 3), item and 0 or 250 * level, item or -1 }
end)
tables.write("WaitingRoomBoardRatio", "i32*2", levels, function(level) return { level, 100 } end)
