// The ids under which the scene manager keeps the screens.
#pragma once

namespace quenza {

enum class SCENE {
  None = 0,
  Intro = 1,
  Patch = 2,
  Lobby = 3,
  CharCreate = 4,
  MatchMode = 5,  // stake choice
  Match = 6,
  Room = 7,
  InGameLoading = 8,
  Game = 9,
  Shop = 10,
  Inventory = 11,
  InventoryDice = 12,
  AiMatch = 13,
  LuckyItem = 14,
  EasyMatch = 16,
  Reconnect = 18,
};

}  // namespace quenza
