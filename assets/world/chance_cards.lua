-- The chance cards, listed by their number from 1. `deck` is how many copies the server's deck holds.
local gold, silver, bronze = 0, 1, 2
local optional, benefit, penalty = 0, 1, 2

local function card(name, icon, grade, mode, deck, text, keep)
  return { name = name, icon = icon, grade = grade, mode = mode, deck = deck, text = text, keep = keep or false }
end

local cards = {
  card("Shipwreck", "🌊", bronze, penalty, 1, "You're swept away and left stranded."),
  card("Free Flight", "🛫", gold, benefit, 1, "Go to the travel square and pick your next stop."),
  card("Opening Night", "🏆", silver, benefit, 1, "Go to the Games and choose a host city."),
  card("Game Time", "🎯", silver, benefit, 1, "Go to the bonus game."),
  card("Rip-Off", "💸", bronze, penalty, 1, "Your next toll costs double."),
  card("Wrong Way", "🔙", bronze, penalty, 1, "Your next roll moves you backwards."),
  card("Escape", "🗝", silver, benefit, 1, "Keep this card to escape for free when stranded.", true),
  card("Homecoming", "🏁", silver, benefit, 2, "Go to Start and collect your salary."),
  card("Tailwind", "💨", silver, benefit, 1, "Your next roll moves you twice as far."),
  card("Audit", "🧾", bronze, penalty, 1, "Go to the tax square and pay up."),
  card("Earthquake", "🏚", gold, optional, 1, "Knock down a building in a rival's city."),
  card("City Swap", "🔄", gold, optional, 1, "Trade one of your cities for a rival's."),
  card("Forced Sale", "🔨", gold, optional, 1, "Make a rival sell a city."),
  card("Blackout", "🔌", silver, optional, 2, "A rival's city charges no toll for a while."),
  card("Sandstorm", "🌪", silver, optional, 1, "A rival's city charges half toll for a while."),
  card("Shield", "🛡", silver, benefit, 2, "Keep this card to block one attack.", true),
  card("Angel", "👼", gold, benefit, 1, "Keep this card to skip a toll or block an attack.", true),
  card("Epidemic", "🤒", silver, optional, 1, "A rival's colour group charges half toll for a while."),
  card("Alien Raid", "🛸", gold, optional, 1, "Aliens carry off buildings from a rival's colour group."),
  card("Half Toll", "✂", silver, benefit, 2, "Keep this card to pay half of one toll.", true),
  card("Generous Gift", "💝", bronze, penalty, 1, "Give one of your cities to a rival."),
  card("Lottery Win", "🤑", gold, benefit, 1, "Collect a prize from the bank."),
  card("Charity", "🤝", bronze, penalty, 1, "Make a donation to the poorest rival."),
  card("Birthday", "🎂", silver, benefit, 1, "Every rival gives you a gift."),
  card("Repair Bill", "🔧", bronze, penalty, 1, "Pay the bank for the upkeep of your cities."),
  card("Free Pass", "🎫", gold, benefit, 1, "Keep this card to skip one toll.", true),
}

-- The card popup finds its texts from this prefix and base number.
cards.textPrefix, cards.textBase = "chance", 1
for id, entry in ipairs(cards) do
  entry.id = id
  entry.nameId = cards.textPrefix .. (cards.textBase + 2 * id - 2)
  entry.textId = cards.textPrefix .. (cards.textBase + 2 * id - 1)
end

return cards
