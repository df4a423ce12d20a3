-- The chance cards, listed by their number from 1. `deck` is how many copies the server's deck holds.
local gold, silver, bronze = 0, 1, 2
local optional, benefit, penalty = 0, 1, 2

local function card(icon, grade, mode, deck, keep)
  return { icon = icon, grade = grade, mode = mode, deck = deck, keep = keep or false }
end

local cards = {
  card("🌊", bronze, penalty, 1),  -- Shipwreck
  card("🛫", gold, benefit, 1),  -- Free Flight
  card("🏆", silver, benefit, 1),  -- Opening Night
  card("🎯", silver, benefit, 1),  -- Game Time
  card("💸", bronze, penalty, 1),  -- Rip-Off
  card("🔙", bronze, penalty, 1),  -- Wrong Way
  card("🗝", silver, benefit, 1, true),  -- Escape
  card("🏁", silver, benefit, 2),  -- Homecoming
  card("💨", silver, benefit, 1),  -- Tailwind
  card("🧾", bronze, penalty, 1),  -- Audit
  card("🏚", gold, optional, 1),  -- Earthquake
  card("🔄", gold, optional, 1),  -- City Swap
  card("🔨", gold, optional, 1),  -- Forced Sale
  card("🔌", silver, optional, 2),  -- Blackout
  card("🌪", silver, optional, 1),  -- Sandstorm
  card("🛡", silver, benefit, 2, true),  -- Shield
  card("👼", gold, benefit, 1, true),  -- Angel
  card("🤒", silver, optional, 1),  -- Epidemic
  card("🛸", gold, optional, 1),  -- Alien Raid
  card("✂", silver, benefit, 2, true),  -- Half Toll
  card("💝", bronze, penalty, 1),  -- Generous Gift
  card("🤑", gold, benefit, 1),  -- Lottery Win
  card("🤝", bronze, penalty, 1),  -- Charity
  card("🎂", silver, benefit, 1),  -- Birthday
  card("🔧", bronze, penalty, 1),  -- Repair Bill
  card("🎫", gold, benefit, 1, true),  -- Free Pass
}

-- The card popup finds its texts from this prefix and base number.
cards.textPrefix, cards.textBase = "chance", 1
for id, entry in ipairs(cards) do
  entry.id = id
  entry.nameId = cards.textPrefix .. (cards.textBase + 2 * id - 2)
  entry.textId = cards.textPrefix .. (cards.textBase + 2 * id - 1)
end

return cards
