// What the advisor looks for on the board. "Mine" includes a team mate's squares.
#include <algorithm>
#include <functional>
#include <map>
#include <set>
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "game/popups/cicerone_ai.h"
#include "game/popups/popup_helpers.h"
#include "rules/rgn_info.h"
#include "state/global.h"

namespace quenza {
namespace {

using Block = const CObjectBlock*;
using Blocks = std::vector<Block>;

// With two colours held, the next one completes the triple.
constexpr int kMonopoliesBeforeTriple = 2;
// The last side is not recommended until the player has gone round twice.
constexpr int kFirstLateSquare = 25;
// Both ends belong to the range, so squares 25 to 31 are held back.
constexpr int kLastLateSquare = 31;
constexpr int kLapsForLateSquares = 2;

bool isFree(Block block) { return !block->getStructInfo().owned; }
bool isOurs(Block block) { return !isFree(block) && CObjectBoard::IsMyAndTeamStruct(block->getStructInfo(), kMySeat); }
// Free, ours and theirs exclude each other, and a square is exactly one of them. A team mate's
// square therefore never becomes a target.
bool isTheirs(Block block) { return !isFree(block) && !isOurs(block); }
bool isCity(Block block) { return block->getRule().type == SquareType::City; }
bool isTourist(Block block) { return isTouristSquare(block->getRule().type); }
bool isOwnable(Block block) { return isCity(block) || isTourist(block); }
bool has(Block block, enPROPERTY_KIND kind) { return IsStructBuild(block->getStructInfo(), kind); }
bool hasLandmark(Block block) { return has(block, enPROPERTY_KIND::Landmark); }
int64_t landPrice(Block block) { return block->getRealStructPrice(enPROPERTY_KIND::Land); }
// A price equal to the cash still passes.
bool canBuy(Block block) { return isFree(block) && landPrice(block) <= myCash(); }

// Square 24 passes on any lap, and square 28 only once m_roundCount has reached 2. If the local
// player has no piece, the late squares fail.
bool passesRoundLimit(Block block) {
  const CObjectPlayer* piece = inGame().getObjectPlayer(kMySeat);
  return block->getIndex() < kFirstLateSquare || block->getIndex() > kLastLateSquare ||
         (piece && piece->m_roundCount >= kLapsForLateSquares);
}

// The result keeps the order of the board, which decides between equal tolls in highestToll().
Blocks squaresWhere(const std::function<bool(Block)>& holds) {
  Blocks found;
  std::ranges::copy_if(inGame().squares(), std::back_inserter(found), holds);
  return found;
}

// Squares of one price keep their board order.
cCiceroneAi::Squares cheapestFirst(Blocks blocks) {
  // The index is part of the key because std::ranges::sort is not stable.
  std::ranges::sort(blocks, {}, [](Block block) { return std::pair(landPrice(block), block->getIndex()); });
  cCiceroneAi::Squares indices;
  for (Block block : blocks) indices.push_back(block->getIndex());
  return indices;
}

// Divides the squares into groups, and gives each one that can be bought and is all that the player lacks of its group.
cCiceroneAi::Squares lastMissing(const Blocks& blocks, int (*groupOf)(Block)) {
  // Only squares that are not ours are filed, so a complete group has no entry. If two squares of
  // a group of three are ours, the third stands alone in its list and is found when it is free and
  // affordable. If a rival owns it, the list still has size 1, but canBuy() turns it down.
  std::map<int, Blocks> lacking;
  for (Block block : blocks) {
    if (!isOurs(block)) lacking[groupOf(block)].push_back(block);
  }
  Blocks found;
  for (const auto& [group, squares] : lacking) {
    if (squares.size() == 1 && canBuy(squares.front())) found.push_back(squares.front());
  }
  return cheapestFirst(found);
}

int colourOf(Block block) { return block->getRule().colourGroup; }

cCiceroneAi::Squares completingAColour() {
  return lastMissing(squaresWhere([](Block block) { return isCity(block) && !block->getStructInfo().monopoly; }),
                     colourOf);
}

int myColourMonopolies() {
  // Several cities of one colour can carry the monopoly flag. The set counts their colour once.
  std::set<int> colours;
  for (Block block : inGame().squares()) {
    if (isOurs(block) && isCity(block) && block->getStructInfo().monopoly) colours.insert(colourOf(block));
  }
  return static_cast<int>(colours.size());
}

// Relies on the order made by cheapestFirst(). An empty result also empties the caller's list, so
// no earlier candidates survive in it.
int cheapest(const cCiceroneAi::Squares& found, cCiceroneAi::Squares* all = nullptr) {
  if (all) *all = found;
  return found.empty() ? cCiceroneAi::kNone : found.front();
}

// Reads the same ascending list from its other end. Among squares of one price, the highest index
// wins.
int dearest(const cCiceroneAi::Squares& found, cCiceroneAi::Squares* all = nullptr) {
  if (all) *all = found;
  return found.empty() ? cCiceroneAi::kNone : found.back();
}

int highestToll(const std::function<bool(Block)>& counts) {
  const Blocks blocks = squaresWhere(counts);
  // The first of equal tolls wins: 0, 500, 500 gives the second square. The test for the end
  // guards the dereference, and a best toll of 0 counts as nothing found.
  const auto best = std::ranges::max_element(blocks, {}, &CObjectBlock::getBlockRealTollPrice);
  return best != blocks.end() && (*best)->getBlockRealTollPrice() > 0 ? (*best)->getIndex() : cCiceroneAi::kNone;
}

}  // namespace

bool cCiceroneAi::isMine(int square) {
  Block block = inGame().getObjectBlock(square);
  return block && isOurs(block);
}

// One group number for all tourist squares makes them a single set, so there is an answer only
// when exactly one of them is not ours.
int cCiceroneAi::checkMonopolyTourSpot() {
  return cheapest(lastMissing(squaresWhere(isTourist), [](Block) { return 0; }));
}

// Only cities and tourist squares are grouped by side, so other squares on a side do not stand in
// the way of a line.
int cCiceroneAi::checkMonopolyLine(Squares* candidates) {
  return cheapest(lastMissing(squaresWhere(isOwnable), [](Block block) { return block->getSideNumber(); }), candidates);
}

// The count has to be exactly 2. With fewer or more, the candidates are cleared and the result is
// kNone, even if a colour could be completed.
int cCiceroneAi::checkMonopolyTriple(Squares* candidates) {
  return cheapest(myColourMonopolies() == kMonopoliesBeforeTriple ? completingAColour() : Squares{}, candidates);
}

int cCiceroneAi::checkMonopolyColor(Squares* candidates) { return dearest(completingAColour(), candidates); }

int cCiceroneAi::checkHighValueEmptyTerritory() {
  return dearest(cheapestFirst(
      squaresWhere([](Block block) { return isOwnable(block) && canBuy(block) && passesRoundLimit(block); })));
}

// Without withSpecial only cities count. With roundLimit the late squares drop out until the local
// player has done the laps.
int cCiceroneAi::checkHighValueMyTerritory(bool withSpecial, bool withLandmark, bool roundLimit) {
  return highestToll([=](Block block) {
    return isOurs(block) && (withSpecial || isCity(block)) && (withLandmark || !hasLandmark(block)) &&
           (!roundLimit || passesRoundLimit(block));
  });
}

int cCiceroneAi::checkHighValueOthersTerritory(bool withTourist, bool withLand, bool withLandmark) {
  return highestToll([=](Block block) {
    return isTheirs(block) && (isCity(block) || (withTourist && isTourist(block))) &&
           (withLand || !has(block, enPROPERTY_KIND::Land)) && (withLandmark || !hasLandmark(block));
  });
}

bool cCiceroneAi::checkPossibilityBuildLandMark(int square) {
  using enum enPROPERTY_KIND;
  Block block = inGame().getObjectBlock(square);
  // isMine() stands first because it rejects a null block before isCity() reads it. A single
  // missing stage of the four is enough for a no.
  return isMine(square) && isCity(block) && has(block, Land) && has(block, Villa) && has(block, Building) &&
         has(block, Hotel);
}

bool cCiceroneAi::checkTakeOverBlock(int square) {
  Block block = inGame().getObjectBlock(square);
  if (!block || !isTheirs(block) || !isCity(block) || hasLandmark(block)) return false;
  const ROOMINFO& room = *global().getRoomInfo();
  const int64_t price =
      global().getRgnInfo()->GetRealTakePrice(room.mapKind, room.stake, square, block->getStructInfo());
  // abilityDiscount() gives an amount and not a rate. With a price of 1,000,000 and a discount of
  // 200,000, cash of 800,000 is enough.
  return price - abilityDiscount(price, Ability::TakeOverDiscount) <= myCash();
}

}  // namespace quenza
