// The layers of the game scene. A child's z-order and tag are both its layer's bit combined with an id below 256, so a
// higher bit draws above a lower one and a whole layer can be cleared by its bit.
#pragma once

namespace quenza {

enum class GameLayer {
  Board = 256,
  Panels = 512,
  Decision = 1024,  // popups that wait for an answer; those of a selection mode are children of the board
  Information = 2048,
  Notice = 4096,
  PlayOrder = 8192,
  BonusGame = 16384,
  Messenger = 32768,
  Ending = 65536,
  Other = 131072,
  AutoPlay = 262144,
  Quit = 524288,
};

// The id of a popup within its layer.
enum class PopupId {
  Purchase = 0,
  TakeOver = 0,
  ChanceCard = 4,
  Olympic = 5,
  FreeBuild = 6,
  Tour = 7,
  BlackHole = 8,
  EscapeIsland = 9,
  Tax = 10,
  Transfer = 11,
  Exchange = 12,
  ChanceNotice = 13,
  ChanceSelectNotice = 14,
  Notice = 15,
  Notice1 = 16,
  Bankrupt = 18,
  MustSell = 18,
  BankLoan = 19,
  PlayOrder = 20,
  TollDefence = 21,
  AttackDefence = 22,
  Quit = 23,
  Emoticon = 24,
  PlayerInfo = 25,
  CityInfo = 26,
  BlackHoleInfo = 26,
  BackKeyNotice = 29,
};

// Plain tags of the board's own children.
enum class BoardTag { DarkBackdrop = -99, OddEvenHighlight = 1006, EasyRecommendation = 8000 };

}  // namespace quenza
