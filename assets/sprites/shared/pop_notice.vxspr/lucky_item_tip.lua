-- What a lucky item on a player's card does.
require "kit"

require("kit.collection.lucky").toolTip(file "pop_notice", rect(330, 80, 246, 160), {198, 198, 124, 124})
