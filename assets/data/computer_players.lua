-- Whom the practice server seats. The client does not read this table.
require("world.tables").write("ComputerPlayers", "s16 i32", require "world.computer_players", function(player)
  return { player.name, player.character.id }
end)
