/*
 * Makes game setups for computer players from a seed, so that the same seed gives the same game
 * again. The rules are loaded once and shared, and the lucky items are drawn from their skills.
 */
#include "tests/support/computer_games.h"

#include <stdexcept>

#include "rules/rule_book.h"

namespace quenza::server {
namespace {

PlayerSetup variedPlayer(Random& random) {
  PlayerSetup player{.skill = static_cast<ComputerSkill>(random.between(1, 3)), .accountMoney = 1000};
  // Half the players stay plain, with neither abilities nor items.
  if (random.percent(50)) return player;
  for (auto& ability : player.abilities) ability = random.below(100);
  for (const auto& [id, skill] : bakedRules().skills.skills()) {
    // Items are kept by effect, so a later skill with the same effect replaces the earlier one.
    if (random.percent(20)) player.luckyItems[skill.effect] = {id, skill.baseValue};
  }
  player.diceBooster = player.salaryBooster = true;
  player.oddEvenUses = 3;
  return player;
}

}  // namespace

const RuleBook& bakedRules() {
  static RuleBook rules;
  static const LoadResult loaded = rules.load();
  if (!loaded) throw std::runtime_error("cannot load " + loaded.failedPath);
  return rules;
}

GameSetup variedSetup(uint64_t seed) {
  constexpr int kPlayerCounts[] = {2, 3, 4, 4};
  // The remainders 0, 1 and 2 give two, three and four single players; 3 gives two teams of two.
  const bool inTeams = seed % 4 == 3;
  Random random(seed);
  GameSetup setup{
      .mapKind = static_cast<int>(seed % kMapKindCount), .stake = random.below(kStakeGradeCount), .seed = seed};
  for (int seat = 0; seat < kPlayerCounts[seed % 4]; ++seat) {
    setup.seats[seat] = variedPlayer(random);
    if (inTeams) setup.seats[seat]->team = seat < 2 ? Team::Red : Team::Blue;
  }
  // Teams are dealt before the shuffle and move with their players, so partners and empty seats
  // can end up anywhere.
  random.shuffle(setup.seats);
  return setup;
}

}  // namespace quenza::server
