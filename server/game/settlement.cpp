/*
 * Turns a finished game into result records and account entries. settle() builds a Settlement,
 * which fixes the ranks at construction, and then takes the path for a room game or for one
 * against the computer. Both work out the rewards, book them and announce the result last, so that
 * the balances sent already include them. The state must hold an outcome by then. A result row is
 * calculated before its account is booked, because booking changes the score and experience that
 * it reads.
 */
#include "server/game/settlement.h"

#include <algorithm>

#include "rules/ability.h"
#include "rules/rule_book.h"
#include "server/account/account.h"
#include "server/game/rules/standings.h"

namespace quenza::server {
namespace {

// The winning side shares these parts of the prize money.
constexpr int kGoldPercent = 30;
constexpr int kScorePercent = 15;
constexpr int kMvpPercent = 20;          // of the player's gold
constexpr int kConsolationPercent = 10;  // of what a winner gets
constexpr int kScoreLossPercent = 9;     // of the starting money
// For room games; against the computer the reward table gives the experience.
constexpr int kWinExperience = 60;
constexpr int kLoserExperiencePercent = 40;

// Team endings count as their single-player kinds, and an ending without a monopoly, EndKind::None
// included, is a plain win.
SingleResult winKind(EndKind kind) {
  switch (kind) {
    case EndKind::TripleMonopoly: return SingleResult::TripleMonopoly;
    case EndKind::LineMonopoly:
    case EndKind::TeamLineMonopoly: return SingleResult::LineMonopoly;
    case EndKind::TourismMonopoly:
    case EndKind::TeamTourismMonopoly: return SingleResult::TourismMonopoly;
    default: return SingleResult::Won;
  }
}

int64_t byMonopoly(SingleResult result, int64_t triple, int64_t line, int64_t tourism) {
  switch (result) {
    case SingleResult::TripleMonopoly: return triple;
    case SingleResult::LineMonopoly: return line;
    case SingleResult::TourismMonopoly: return tourism;
    default: return 0;
  }
}

// Whoever walked out of the game ranks last, however well auto play did. A team needs one player who stayed.
std::array<int, kMaxSeats> ranksAfterForfeits(const GameState& state, const std::array<bool, kMaxSeats>& hasLeft) {
  const auto onTheBoard = finalRanks(state);
  const auto standing = [&](int seat) {
    // True when no ally is left who stayed or went bankrupt. Going bankrupt before leaving is an
    // ordinary defeat, not a forfeit.
    const bool forfeits = std::ranges::all_of(state.order, [&](int other) {
      return !state.allied(seat, other) || (hasLeft[other] && !state.players[other].bankrupt());
    });
    // Pairs compare the forfeit first, and false sorts before true, so the place on the board
    // decides only between seats that are equal in that.
    return std::pair(forfeits, onTheBoard[seat]);
  };
  std::array<int, kMaxSeats> ranks{};
  for (const int seat : state.order) {
    // The rank is the number of seats ahead. If the first of four single players walks out, the
    // others move up to 0, 1 and 2 and the leaver gets 3. In a team game the rank is only 0 for
    // the winning side or 1 for the losing one.
    const auto ahead = std::ranges::count_if(state.order, [&](int other) { return standing(other) < standing(seat); });
    ranks[seat] = state.isTeamGame() ? ahead > 0 : static_cast<int>(ahead);
  }
  return ranks;
}

struct Earnings {
  int64_t money = 0;
  int64_t score = 0;
  int experience = 0;  // for a win
};

// Keeps references to its arguments, so it must not outlive the call to settle().
class Settlement {
 public:
  Settlement(const RuleBook& rules, const MatchPlan& plan, const GameState& state,
             const std::array<bool, kMaxSeats>& hasLeft)
      : rules_(rules), plan_(plan), state_(state), hasLeft_(hasLeft), ranks_(ranksAfterForfeits(state, hasLeft)) {}

  void settleRoomGame() {
    GAMEOVERRESULT result{.endKind = endKind()};
    for (size_t i = 0; i < state_.order.size(); ++i) {
      const int seat = state_.order[i];
      GAMEOVERUSERINFO& row = result.rows[i] = rowOf(seat);
      row.playOrder = static_cast<int64_t>(i);
      if (plan_.seats[seat].isComputer) continue;
      book(seat, {row.money(), row.scoreChange, kWinExperience});
      // Read after book(), which has just counted this game into the streaks.
      row.streaks = user(seat).streaks;
      // Equality sets the flag at exactly that length, not again on every further loss.
      row.showsLosingStreak = row.streaks.losses == option(OptionId::LosingStreakLength);
    }
    announce(result);
  }

  void settleComputerGame() {
    // A person scores 1 and a computer 0, which makes the person's seat the best.
    const int seat = bestOf(state_.order, [&](int other) { return !plan_.seats[other].isComputer; });
    const _AI_REWARD_INFO& reward = *rules_.client.aiReward(static_cast<int>(plan_.computerSkill));
    SINGLEGAMEOVERRESULT result{.endKind = state_.outcome->kind};
    if (won(seat)) {
      result.result = winKind(result.endKind);
      result.money = reward.minGold;
      result.monopolyReward =
          byMonopoly(result.result, reward.tripleMonopolyGold, reward.lineMonopolyGold, reward.tourismMonopolyGold);
    } else if (!gaveUp(seat)) {
      // With a minGold of 500 a loser who played to the end gets 50, and one who gave up gets
      // nothing.
      result.money = reward.minGold * kConsolationPercent / 100;
    }
    book(seat, {.money = result.money + result.monopolyReward, .experience = reward.exp});
    announce(result);
  }

 private:
  USERINFO& user(int seat) const { return plan_.seats[seat].account->user; }
  int64_t option(OptionId id) const { return rules_.options.GetOptionData(plan_.room.stake, id); }
  // A win that was inherited brings no monopoly with it.
  EndKind endKind() const { return ranks_[state_.outcome->winner] == 0 ? state_.outcome->kind : EndKind::None; }
  // The rank alone is not enough: someone who walked out while a teammate stayed can hold rank 0
  // and still has not won.
  bool won(int seat) const { return ranks_[seat] == 0 && !gaveUp(seat); }
  bool gaveUp(int seat) const {
    // Either the player left without being bankrupt, or the game ended with EndKind::None, in
    // which case everyone ranked below first counts as having given up.
    return (hasLeft_[seat] && !state_.players[seat].bankrupt()) ||
           (state_.outcome->kind == EndKind::None && ranks_[seat] > 0);
  }
  int64_t bonus(int seat, int64_t amount, Ability ability) const {
    // Abilities are in parts per thousand: 50 on an amount of 2000 gives 100.
    return amount * state_.players[seat].ability(ability) / kPerMille;
  }

  // A winner's part of the prize. The options list its caps for a team game and then for two, three and four players.
  int64_t share(int percent, OptionId teamCap) const {
    // Steps from the team cap to the cap for the number of players: 1 for two, 2 for three, 3 for
    // four. It relies on these option ids being consecutive and in that order.
    const int offset = state_.isTeamGame() ? 0 : static_cast<int>(state_.order.size()) - 1;
    // A team's part is split evenly among its members, and the cap then applies to each member's
    // share.
    const int64_t amount = state_.prizeMoney * percent / 100 / (state_.isTeamGame() ? kTeamSize : 1);
    return std::min(amount, option(static_cast<OptionId>(static_cast<int>(teamCap) + offset)));
  }

  bool isMvp(int seat) const {
    // Losers get -1, so that they rank below any winner whose worth is not negative.
    const auto merit = [&](int other) { return ranks_[other] == 0 ? state_.worth(other) : -1; };
    return state_.isTeamGame() && seat == bestOf(state_.order, merit);
  }

  void addWinnings(GAMEOVERUSERINFO& row, int64_t gold) const {
    const int64_t score = share(kScorePercent, OptionId::MaxScoreTeam);
    const int level = rules_.boards.GetExpToLevel(user(row.serverSeat).experience);
    row.prizeMoney = gold;
    row.monopolyBonus = byMonopoly(winKind(endKind()), gold / 2, gold, 2 * gold);
    row.eventBonus = bonus(row.serverSeat, gold, Ability::GoldBonus);
    row.mvpBonus = isMvp(row.serverSeat) ? gold * kMvpPercent / 100 : 0;
    // The percentage counts once per level: a score of 1000 at level 5 with 2 percent gives 100.
    row.levelBonus = score * level * option(OptionId::LevelBonusPercent) / 100;
    row.scoreChange = score + row.levelBonus + bonus(row.serverSeat, score, Ability::ScoreBonus);
  }

  GAMEOVERUSERINFO rowOf(int seat) const {
    const USERINFO& player = user(seat);
    GAMEOVERUSERINFO row{.uid = player.uid,
                         .nickname = player.nickname,
                         .serverSeat = static_cast<uint8_t>(seat),
                         .rank = static_cast<uint8_t>(ranks_[seat]),
                         .cardItemId = player.character.cardItemId,
                         .skinItemId = player.character.skinItemId,
                         .totalAssets = state_.worth(seat)};
    // The game charge comes off after the cap: a share of 300000 with a charge of 5 percent leaves
    // 285000. The score has no such deduction.
    const int64_t gold = share(kGoldPercent, OptionId::MaxGoldTeam) *
                         (100 - rules_.options.GetSeedCfg(plan_.room.stake).gameChargePercent) / 100;
    if (won(seat)) {
      addWinnings(row, gold);
    } else {
      row.prizeMoney = gaveUp(seat) ? 0 : gold * kConsolationPercent / 100;
      // The loss is limited to the score the player has: if 9 percent of the starting money is
      // 9000, someone with 4000 loses 4000. The unary plus makes a temporary, so std::min does not
      // bind a reference to the record's field.
      row.scoreChange = -std::min(option(OptionId::StartingMoney) * kScoreLossPercent / 100, +player.weekScore);
    }
    row.weekScore = player.weekScore + row.scoreChange;
    return row;
  }

  void count(int seat) const {
    USERINFO& player = user(seat);
    ++player.gamesToday;
    player.abandonedGames += gaveUp(seat);
    player.wins += won(seat);
    player.losses += !won(seat);
    player.teamWins += state_.isTeamGame() && won(seat);
    player.teamLosses += state_.isTeamGame() && !won(seat);
    // A fresh GameStreaks leaves the opposite streak at zero, so a win ends a losing streak and
    // the reverse.
    player.streaks =
        won(seat) ? GameStreaks{.wins = player.streaks.wins + 1} : GameStreaks{.losses = player.streaks.losses + 1};
  }

  CSC_RESULT_PLAYER_EXP_RANKSCORE gainExperience(int seat, int forWin) const {
    USERINFO& player = user(seat);
    // With 60 for a win, a loser gets 24 and a player who gave up 0.
    const int base = won(seat) ? forWin : gaveUp(seat) ? 0 : forWin * kLoserExperiencePercent / 100;
    const int levelBefore = rules_.boards.GetExpToLevel(player.experience);
    player.experience += base + static_cast<int>(bonus(seat, base, Ability::ExpBonus));

    CSC_RESULT_PLAYER_EXP_RANKSCORE report{.weekScore = player.weekScore, .experience = player.experience};
    // Goes through every level gained: from 3 to 5 it pays for 4 and 5. Money adds up and each
    // item is granted, but the report names only the last item.
    for (int level = levelBefore + 1; level <= rules_.boards.GetExpToLevel(player.experience); ++level) {
      report.leveledUp = true;
      report.levelUpMoney += rules_.boards.levelInfo(level)->rewardMoney;
      const int itemId = rules_.boards.levelInfo(level)->rewardItemId;
      if (itemId <= 0) continue;
      report.levelUpItemId = itemId;
      grantReward(seat, itemId);
    }
    // The money goes either by mail or straight to the account, never both.
    if (hasLeft_[seat] && report.levelUpMoney > 0) {
      mailReward(seat, {.money = report.levelUpMoney});
    } else {
      player.money += report.levelUpMoney;
    }
    return report;
  }

  void grantReward(int seat, int itemId) const {
    const _ITEM_INFO* item = rules_.items.GetItemInfo(itemId);
    // Coins are credited at once to a player who is still there. Other items, and coins for
    // someone who left, go by mail; an unknown item id grants nothing.
    if (item && item->type == ItemType::Coins && !hasLeft_[seat]) {
      user(seat).freeCoins += item->amount;
    } else if (item) {
      mailReward(seat, {.itemId = itemId});
    }
  }

  void mailReward(int seat, const LevelReward& reward) const {
    if (plan_.mailReward) plan_.mailReward(*plan_.seats[seat].account, reward);
  }

  void book(int seat, Earnings earnings) const {
    Account& account = *plan_.seats[seat].account;
    USERINFO& player = account.user;
    count(seat);
    // Loan fees can use up the money but not push it below zero: 100 plus 50 earned less 200 in
    // fees leaves 0. Level rewards are added later, so the fees do not touch them.
    player.money = std::max<int64_t>(0, player.money + earnings.money - state_.players[seat].loanFees);
    player.weekScore += earnings.score;
    player.bestWeekScore = std::max(+player.bestWeekScore, +player.weekScore);
    player.bestGameScore = std::max(+player.bestGameScore, earnings.score);
    // Replaces the record of the previous game; ScoreShieldService reads the score change from
    // here.
    account.data<LastGame>() = {earnings.score, earnings.money, won(seat), state_.players[seat].bankrupt()};
    // Has to follow the change of weekScore, which the report carries.
    const auto report = gainExperience(seat, earnings.experience);
    hasLeft_[seat] ? account.sendUserInfo() : account.send(report);
  }

  void announce(const Message& result) const {
    for (const int seat : state_.order) {
      const Entrant& entrant = plan_.seats[seat];
      if (entrant.isComputer) continue;
      if (!hasLeft_[seat]) entrant.account->send(result);
      // Sent to those who left as well, although they get no result.
      entrant.account->sendBalances();
    }
  }

  const RuleBook& rules_;
  const MatchPlan& plan_;
  const GameState& state_;
  const std::array<bool, kMaxSeats>& hasLeft_;
  const std::array<int, kMaxSeats> ranks_;
};

}  // namespace

void settle(const RuleBook& rules, const MatchPlan& plan, const GameState& state,
            const std::array<bool, kMaxSeats>& hasLeft) {
  Settlement settlement(rules, plan, state, hasLeft);
  if (plan.room.gameType == GameType::Computer) {
    settlement.settleComputerGame();
  } else {
    settlement.settleRoomGame();
  }
}

}  // namespace quenza::server
