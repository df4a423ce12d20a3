-- Tell the player that the day's limit of clovers to send, or to accept, is reached.
require "kit"

local spr = file "lobby_gift"

spr:tooltip("alert1", around(400, 240, 340, 64))
spr:tooltip("alert2", around(400, 240, 340, 64))
