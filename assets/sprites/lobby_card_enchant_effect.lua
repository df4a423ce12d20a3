-- The effects of an enchant.
require "kit"
file "lobby_card_enchant_effect"  -- TODO(enchant)
