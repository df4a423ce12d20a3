-- The coin of the high-or-low bonus game.
require("kit.mesh").coin():save("m_coin.ASE")
