// Who plays which game: all that the rules need to know before the first throw.
#pragma once

#include <array>
#include <map>
#include <optional>

#include "protocol/chance_card.h"
#include "protocol/seat_state.h"
#include "rules/ability.h"
#include "rules/skill_records.h"

namespace quenza::server {

enum class ComputerSkill { Easy = 1, Normal = 2, Hard = 3 };

struct LuckyItem {
  int skillId = 0;
  int percent = 0;  // the chance of its effect, or the size
};

struct PlayerSetup {
  bool isComputer = true;
  ComputerSkill skill = ComputerSkill::Hard;  // also plays for a person who is away
  Team team = Team::None;
  AbilityValues abilities{};  // as they act in the game, per mille
  std::map<SkillEffect, LuckyItem> luckyItems;

  ChanceCard heldCard = ChanceCard::None;
  int oddEvenUses = 0;
  bool diceBooster = false;    // the first plain throw is a double
  bool salaryBooster = false;  // the first salary is paid twice over

  int64_t accountMoney = 0;  // pays for loans
  int64_t bankMoney = 0;     // these two are only repeated in messages
  int64_t clovers = 0;
};

struct GameSetup {
  int mapKind = 0;
  int stake = 0;
  uint64_t seed = 0;
  bool autoPlayAfterTimeout = true;  // else only the question that ran out is answered for the player
  std::array<std::optional<PlayerSetup>, kMaxSeats> seats;
};

}  // namespace quenza::server
