/*
 * Makes the choices for computer players and for people on auto play. Most decisions about squares
 * rest on usefulness(), which scores a square by the sets it would complete for the player or
 * spoil for an enemy, while spending is measured against spareCash(). Weaker computer players skip
 * some chances at random through overlooks(). The functions return a choice and leave the game
 * state alone, so the caller has to carry it out.
 */
#include "server/game/rules/computer_player.h"

#include <algorithm>

#include "server/game/rules/ownership.h"

namespace quenza::server {
namespace computer {
namespace {

// How much holding a square is worth, on a scale where an ordinary free city is about 10.
constexpr int kWinsGame = 1000;
// The gaps between these scores matter as much as their size: wantsTakeover() compares against
// kAvertsDefeat and kWorthItsPrice, so a change to one score can move a square across those
// limits.
constexpr int kAvertsDefeat = 200;
constexpr int kCompletesSet = 60;
constexpr int kBreaksSet = 40;
constexpr int kSetProgress = 20;
constexpr int kWorthItsPrice = 25;

constexpr int kLikeliestThrow = 7;
constexpr int kReservePercent = 12;  // of the starting money
constexpr int kEasyOversightPercent = 50;
constexpr int kNormalOversightPercent = 20;
// A whim is indulged when the spare cash covers it this many times.
constexpr int kEscapeCover = 2;
constexpr int kIdleTakeoverCover = 3;
constexpr int kHighBetCover = 5;

bool tossCoin(Table& table) { return table.random.percent(50); }

// A weaker player overlooks some chances.
bool overlooks(Table& table, int seat) {
  switch (table.player(seat).skill) {
    case ComputerSkill::Easy: return table.random.percent(kEasyOversightPercent);
    case ComputerSkill::Normal: return table.random.percent(kNormalOversightPercent);
    default: return false;
  }
}

// The cash that is not kept back for tolls.
int64_t spareCash(Table& table, int seat) {
  // With starting money of 1000 the reserve is 120. The result is negative for a player below the
  // reserve, which rules out any purchase tested against it.
  return table.player(seat).cash - table.option(OptionId::StartingMoney) * kReservePercent / 100;
}

const Squares& setAround(const Board& board, int square) {
  for (const Squares& group : board.colourGroups()) {
    if (isAmong(square, group)) return group;
  }
  // Whatever is in no colour group is treated as a tourist square, so the answer only makes sense
  // for a property.
  return board.touristSquares();
}

int usefulness(const GameState& state, int seat, int square) {
  if (winningSet(state, seat, square) != EndKind::None) return kWinsGame;
  const Squares& set = setAround(state.board, square);
  const int size = static_cast<int>(set.size());
  const int missing = missingFrom(state, seat, set, square);
  // The square being judged counts as already held. In a set of three, two missing gives 20 * 1 /
  // 3 = 6, one missing gives 13, and none missing gives 60.
  int score = missing == 0 ? kCompletesSet : kSetProgress * (size - missing) / size;
  for (const int enemy : state.enemiesOf(seat)) {
    // Stopping an enemy from winning ends the scoring at once, with the player's own progress
    // added to the 200. Merely spoiling a set adds 40 for each enemy who would complete it here.
    if (winningSet(state, enemy, square) != EndKind::None) return kAvertsDefeat + score;
    if (missingFrom(state, enemy, set, square) == 0) score += kBreaksSet;
  }
  return score + (state.board[square].festival ? kSetProgress : 0);
}

// How much the player would like to stop on a square.
int64_t appeal(Table& table, int seat, int square) {
  const GameState& state = table.state;
  const Board& board = state.board;
  // The fare is taken off first, so a flight is judged by the cash left on landing. The building
  // checks further down do not use this figure.
  const int64_t cash = state.players[seat].cash - table.option(OptionId::TravelPrice);
  // The start square gets 1 and other squares without property get 0, so start wins only when no
  // property appeals.
  if (!board.isProperty(square)) return square == board.map().startSquare;
  if (!board[square].owned) return state.canAffordToBuild(seat, square) ? usefulness(state, seat, square) : 0;
  if (state.sideOwns(seat, square)) {
    // A square of the player's own side is worth 10 if building there is affordable, doubled when
    // its monopoly mark is 1.
    return state.canAffordToBuild(seat, square) ? kSetProgress / 2 * (1 + board[square].monopoly) : 0;
  }
  // Landing on an enemy's city costs the toll before the takeover, so the cash has to cover both.
  // If it cannot, the square counts as a loss the size of its toll.
  const bool canTake = board.isCity(square) && !board.hasLandmark(square) &&
                       board.toll(square) + state.takeoverPrice(seat, square) <= cash;
  return canTake ? usefulness(state, seat, square) - kBreaksSet : -board.toll(square);
}

}  // namespace

int dearest(const GameState& state, const Squares& squares) {
  return bestOf(squares, [&](int square) { return state.board.toll(square); });
}

int mostUseful(const GameState& state, int seat, const Squares& squares) {
  // Pairs compare by their first part, so the building value only settles ties in usefulness.
  return bestOf(squares,
                [&](int square) { return std::pair(usefulness(state, seat, square), state.board.value(square)); });
}

int leastUseful(const GameState& state, int seat, const Squares& squares) {
  // Negating both parts makes the highest pair the least useful square, and the cheapest one among
  // equals.
  return bestOf(squares,
                [&](int square) { return std::pair(-usefulness(state, seat, square), -state.board.value(square)); });
}

// The odd/even item is saved for the island, where only an even throw can be a double. A person's is left alone.
CCS_DONE_THROW_DICE chooseThrow(Table& table, int seat) {
  const Player& player = table.player(seat);
  const bool usesItem = player.isComputer && player.oddEvenUses > 0 && player.islandTurns > 0;
  return {.power = static_cast<float>(table.random.unit()), .mode = usesItem ? ThrowMode::Even : ThrowMode::Plain};
}

// The island is a safe place once there is little left to buy.
IslandChoice chooseEscape(Table& table, int seat, int64_t charge) {
  const Board& board = table.board();
  if (table.player(seat).heldCard == ChanceCard::Escape) return IslandChoice::UseCard;
  const Squares free = board.where([&](int square) { return board.isProperty(square) && !board[square].owned; });
  // With a side of 8, at least 4 free properties must remain before paying to leave is considered.
  const bool worthLeaving = static_cast<int>(free.size()) >= board.map().side / 2;
  return worthLeaving && spareCash(table, seat) >= kEscapeCover * charge ? IslandChoice::Pay : IslandChoice::Wait;
}

stSTRUCT_CELL chooseBuildings(Table& table, int seat, int square) {
  const Player& player = table.player(seat);
  stSTRUCT_CELL order;
  for (const auto kind : table.board().buildableKinds(square, player.laps)) {
    stSTRUCT_CELL larger = order;
    SetStructBuild(larger, kind);
    const bool isLand = kind == enPROPERTY_KIND::Land;
    // The whole order is priced again with each addition. Land may use up all the cash, while
    // buildings may only use what is spare.
    if (table.state.buildPrice(seat, square, larger) > (isLand ? player.cash : spareCash(table, seat))) break;
    // The first refusal ends the order, so later kinds are not tried even if they would be
    // affordable. Land itself is never overlooked.
    if (!isLand && overlooks(table, seat)) break;
    order = larger;
  }
  return order;
}

bool wantsTakeover(Table& table, int seat, int square) {
  if (overlooks(table, seat)) return false;
  const int worth = usefulness(table.state, seat, square);
  const int64_t price = table.state.takeoverPrice(seat, square);
  // From 200 upwards the price plays no part, so a true answer does not prove that the player can
  // pay.
  if (worth >= kAvertsDefeat) return true;
  // A square worth less than 25 is bought only at a bargain: with 900 spare, its price may be at
  // most 300.
  return price <= (worth >= kWorthItsPrice ? spareCash(table, seat) : spareCash(table, seat) / kIdleTakeoverCover);
}

// A card is kept for a toll that hurts.
bool wantsToDefend(Table& table, const SScDefenceOffer& offer) {
  const int64_t threshold = std::min(table.option(OptionId::Salary) / 2, table.player(offer.serverSeat).cash / 2);
  return offer.question == DefenceQuestion::Attack || offer.toll >= threshold;
}

CCS_BETTING_MACAU chooseBet(Table& table, int seat, int round) {
  // Round 0 never stops, which matches the rule that the first guess cannot be skipped.
  if (round > 0 && tossCoin(table)) return {.choice = BetChoice::Stop};
  const bool isRich = spareCash(table, seat) >= kHighBetCover * table.option(OptionId::BonusBetHigh);
  return {.choice = tossCoin(table) ? BetChoice::Low : BetChoice::High,
          .betKey = static_cast<int>(isRich ? OptionId::BonusBetHigh : OptionId::BonusBetLow),
          .goOn = true};
}

Squares squaresToSell(const GameState& state, int seat, int64_t shortfall) {
  Squares kept = state.squaresOf(seat);
  Squares sold;
  while (shortfall > 0) {
    // Selling everything was not enough. A shortfall of 0 or less also gives an empty list, so
    // callers should ask only when money is really missing.
    if (kept.empty()) return {};
    sold.push_back(leastUseful(state, seat, kept));
    std::erase(kept, sold.back());
    shortfall -= state.salePrice(sold.back());
  }
  // The last sale may have made earlier ones needless.
  std::erase_if(sold, [&](int square) {
    // The shortfall is now zero or negative, and its surplus pays for taking squares back. For a
    // need of 100 met by 30, 40 and 60, the surplus of 30 frees the first square, and the other
    // two still bring exactly 100.
    const bool needless = shortfall + state.salePrice(square) <= 0;
    if (needless) shortfall += state.salePrice(square);
    return needless;
  });
  return sold;
}

int chooseFlight(Table& table, int seat, const Squares& choices) {
  if (overlooks(table, seat)) return kNoSquare;
  return bestOf(choices, [&](int square) { return appeal(table, seat, square); });
}

int chooseCityToImprove(Table& table, int seat, const Squares& cities) {
  return bestOf(
      cities, [&](int city) { return std::pair(table.state.canAffordToBuild(seat, city), table.board().toll(city)); });
}

int chooseBlackHole(Table& table, int seat) {
  const Seats enemies = table.state.enemiesOf(seat);
  const int leader = bestOf(enemies, [&](int enemy) { return table.state.worth(enemy); });
  // Aims where the richest enemy is most likely to land with two dice. On a board of 32 squares, a
  // leader on 28 gives 35, which wraps to 3.
  const int square = table.board().wrap(table.player(leader).square + kLikeliestThrow);
  return square == table.player(seat).square ? kNoSquare : square;
}

}  // namespace computer

}  // namespace quenza::server
