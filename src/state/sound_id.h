// The names of the tunes and the sound effects. Scripts know them by number.
#pragma once

namespace quenza {

// Scripts pass these numbers, so a tune must keep its value. None is no tune: the sound manager
// starts with it as the current one.
enum class BGM {
  None = 0,
  WorldBoard1 = 1,
  Chase = 2,
  WorldBoard2 = 3,
  Parade = 4,
  SpaceBoard = 5,
  ParkBoard = 6,
  Lobby = 7,
  Waiting = 8,
  LuckyBox = 9,
};

// Counting starts at 1, so zero is no effect. Numbered takes must stay consecutive, because
// operator+ simply adds to the value: PlayOrder1 + 2 is 58 + 2 = 60, which is PlayOrder3.
enum class SE {
  BoardStart = 1,
  PieceStep = 2,
  PieceHop = 3,
  PieceHopFast = 4,
  ChanceCard = 5,
  TakeOverConfirm = 6,
  Click = 7,
  DiceUpgrade = 8,
  Close = 9,
  ComposeStep = 10,
  ComposeRoll = 11,
  CoinThrow = 12,
  CoinBounce = 13,
  GuideHeart1 = 14,
  GuideHeart2 = 15,
  GuideHeart3 = 16,
  GuideHeart4 = 17,
  GuideHeart5 = 18,
  GuideHeart6 = 19,
  Bankrupt1 = 20,
  Bankrupt2 = 21,
  Bankrupt3 = 22,
  AttackCard = 23,
  DefenceCard = 24,
  CardKept = 25,
  CardOffer = 26,
  ChooseCity = 27,
  EscapeIsland = 28,
  GameLose = 29,
  GameStart = 30,
  GameWin = 31,
  TollReceived1 = 32,
  TollReceived2 = 33,
  TollReceivedBig = 34,
  TimeLimit = 35,
  TurnLimit = 36,
  LobbyEnter1 = 37,
  LobbyEnter2 = 38,
  MissionSuccess = 39,
  MyTurn = 40,
  TakeOver1 = 41,
  TakeOver2 = 42,
  TakenOver = 43,
  TollPaid = 44,
  WorldTour = 45,
  BankruptPopup = 46,
  Arrive = 47,
  SpaceAttackCard = 48,
  SpaceChooseCity = 49,
  SpaceTakeOver1 = 50,
  SpaceTakeOver2 = 51,
  SpaceTakeOver3 = 52,
  SpaceWorldTour = 53,
  RoomEnter1 = 54,
  RoomEnter2 = 55,
  RoomEnter3 = 56,
  RoomEnter4 = 57,
  PlayOrder1 = 58,
  PlayOrder2 = 59,
  PlayOrder3 = 60,
  PlayOrder4 = 61,
  PlayStart = 62,
  IslandFlight = 63,
  // Numbers from 64 up have no names here and reach the code as plain casts. A new named effect
  // must not take one of them, or it would share a table entry with a script's effect.
  FirstScripted = 64,  // scripts add their own from here on
};

using Music = BGM;
using Sound = SE;

// For numbered takes: Sound::PlayOrder1 + place.
constexpr Sound operator+(Sound first, int offset) { return static_cast<Sound>(static_cast<int>(first) + offset); }

}  // namespace quenza
