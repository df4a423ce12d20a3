// The advisor of easy mode. It marks the square that it would pick, explains the square that the player stops on, and
// points at a way out of a debt. It reads the board afresh each time, and tells the server nothing.
#pragma once

#include <vector>
#include "base/shared.h"
#include "protocol/game/turn_records.h"

namespace quenza {

enum class GUIDETYPE;

class cCiceroneAi : public Shared<cCiceroneAi> {
 public:
  // The start is never worth recommending, so its index means "no square".
  static constexpr int kNone = 0;
  using Squares = std::vector<int>;

  // These advise only the local player, and only in an easy room.
  void computingPlaying(int seat, TurnState state);
  void computingPlayingTips(int seat, int square);
  void computingBankruptPopup();

  // A free square that the player can afford and that completes a monopoly. `candidates` receives all such squares,
  // cheapest first. The result is the dearest for a colour, and else the cheapest.
  static int checkMonopolyTourSpot();
  static int checkMonopolyLine(Squares* candidates = nullptr);
  static int checkMonopolyTriple(Squares* candidates = nullptr);
  static int checkMonopolyColor(Squares* candidates = nullptr);

  // The dearest free square that the player can afford.
  static int checkHighValueEmptyTerritory();
  // The square with the highest toll.
  static int checkHighValueMyTerritory(bool withSpecial, bool withLandmark, bool roundLimit);
  static int checkHighValueOthersTerritory(bool withTourist, bool withLand, bool withLandmark);

  static bool checkPossibilityBuildLandMark(int square);
  static bool checkTakeOverBlock(int square);

  static bool recommendLoanButton();
  static bool recommendBankruptButton();
  static bool recommendSellButton();

 private:
  static void recommendAttack();
  static void recommendFreeConstruct();
  static void recommendOlympic();
  static void recommendSpaceTravel();

  static GUIDETYPE tipFor(int square);
  static bool isMine(int square);
  // The square that would win the game at once.
  static int winningSquare();
};

}  // namespace quenza
