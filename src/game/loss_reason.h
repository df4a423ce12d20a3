// Why the local player may have lost: the first thing in which the winner is better equipped.
#pragma once

#include "state/global_properties.h"

namespace quenza {

struct Equipment {
  int cardGrade = 0;
  int cardLevel = 0;
  int diceRank = 0;  // the place in the shop's list
  int diceLevel = 0;
  int luckyGradeSum = 0;
  int luckyLevelSum = 0;
  int luckyCount = 0;
};

// Dice come first for a player who has bought none yet.
LossReason compareEquipment(const Equipment& mine, const Equipment& winners, bool ownsOtherDice);
LossReason findLossReason(const USERINFO& me, const USERINFO& winner);

}  // namespace quenza
