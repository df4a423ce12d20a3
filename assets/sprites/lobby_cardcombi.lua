-- The effects of a compose.
require "kit"
file "lobby_cardcombi"  -- TODO(enchant)
