/*
 * Advises the local player of an easy room at three moments: a decision on the board, a stop on a
 * square, and a debt. The entry methods check the room before they advise, ask the static checks
 * for squares, and turn the answers into a mark, a tip or a highlighted button. Nothing is
 * remembered between calls. The value kNone travels through the checks as "nothing found", which
 * lets firstFound() rank several answers. Advice on a debt needs the sale popup to be on the board
 * already.
 */
#include "game/popups/cicerone_ai.h"
#include <algorithm>
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "board/open_popup.h"
#include "game/popups/debt_pop_ups.h"
#include "game/popups/easy_mode_info_popup.h"
#include "game/ui_hud.h"
#include "rules/map_kinds.h"
#include "rules/room_rules.h"
#include "shell/scene_manager.h"
#include "state/global.h"

namespace quenza {
namespace {

// The squares of the easy map that have a tip of their own.
constexpr int kStartSquare = 0;
constexpr int kBonusGameSquare = 2;
constexpr int kOlympicSquare = 16;
constexpr int kWorldTourSquare = 24;
constexpr int kTaxSquare = 30;
constexpr std::array kResortSquares{4, 14, 18};
constexpr std::array kBeachSquares{9, 25};

constexpr int kRivalSeat = 1;
// With a smaller percentage of the rival's assets, a game is not worth fighting for.
constexpr float kHopefulAssetRatio = 40;

struct Assets {
  // The cast comes before the division, because integers would give 0 whenever mine is below
  // rival. With 30 against 120 the ratio is 25, which lies under kHopefulAssetRatio.
  float ratio() const { return static_cast<float>(mine) / static_cast<float>(rival) * 100; }

  int64_t mine;
  int64_t rival;
};

std::optional<Assets> totalAssets() {
  const CObjectBoard* board = inGame().getObjectBoard();
  // Without the board or one of the two HUDs there is nothing to compare, and
  // recommendBankruptButton() and recommendSellButton() both answer false.
  if (!board || !board->getHud(kMySeat) || !board->getHud(kRivalSeat)) return std::nullopt;
  return Assets{board->getHud(kMySeat)->getTotalAsset(), board->getHud(kRivalSeat)->getTotalAsset()};
}

// The board is part of the test, and computingBankruptPopup() relies on that when it dereferences
// getObjectBoard().
bool isEasyRoom() {
  const ROOMINFO& room = *global().getRoomInfo();
  return room.stake == kEasyStake && room.mapKind == kEasyMap && inGame().getObjectBoard();
}

bool contains(std::span<const int> squares, int square) { return std::ranges::find(squares, square) != squares.end(); }

void showTip(GUIDETYPE tip) { cEasyModeInfoPopup::ShowEasyModeInfoPopup(tip); }

void mark(int square) {
  if (square != cCiceroneAi::kNone) inGame().getObjectBlock(square)->BLOCK_EASY_RECOM(0, nullptr);
}

// The order of the list is the order of preference: {0, 0, 12, 7} gives 12. The arguments are all
// worked out before the call, so a later check runs even if an earlier one has found a square.
int firstFound(std::initializer_list<int> squares) {
  const auto* found = std::ranges::find_if(squares, [](int square) { return square != cCiceroneAi::kNone; });
  return found != squares.end() ? *found : cCiceroneAi::kNone;
}

}  // namespace

void cCiceroneAi::computingPlaying(int seat, TurnState state) {
  // Old marks go before the tests, so they also vanish when another seat plays or the state calls
  // for no advice.
  if (CObjectBoard* board = inGame().getObjectBoard()) board->RemoveEasyRecom();
  if (!isEasyRoom() || seat != kMySeat) return;
  switch (state) {
    case TurnState::PickCardTarget: recommendAttack(); break;
    case TurnState::PickFreeBuild: recommendFreeConstruct(); break;
    case TurnState::PickTravel: recommendSpaceTravel(); break;
    case TurnState::PickOlympic: recommendOlympic(); break;
    default: return;
  }
  showTip(GUIDETYPE::Recommendation);
}

void cCiceroneAi::recommendAttack() {
  mark(checkHighValueOthersTerritory(/*withTourist=*/true, /*withLand=*/true, /*withLandmark=*/false));
}

void cCiceroneAi::recommendFreeConstruct() {
  mark(checkHighValueMyTerritory(/*withSpecial=*/false, /*withLandmark=*/false, /*roundLimit=*/false));
}

void cCiceroneAi::recommendOlympic() {
  mark(checkHighValueMyTerritory(/*withSpecial=*/true, /*withLandmark=*/true, /*roundLimit=*/false));
}

// A win comes first, then a colour, then the dearest purchase, and a city already held only if
// those find nothing. The lap limit applies to the last two choices; a square that completes a
// monopoly is marked on any lap.
void cCiceroneAi::recommendSpaceTravel() {
  mark(firstFound({winningSquare(), checkMonopolyColor(), checkHighValueEmptyTerritory(),
                   checkHighValueMyTerritory(/*withSpecial=*/false, /*withLandmark=*/false, /*roundLimit=*/true)}));
}

int cCiceroneAi::winningSquare() {
  return firstFound({checkMonopolyTourSpot(), checkMonopolyLine(), checkMonopolyTriple()});
}

void cCiceroneAi::computingPlayingTips(int seat, int square) {
  if (!isEasyRoom() || seat != kMySeat) return;
  // The warning of a near win is not to be pushed off the screen.
  if (checkMonopolyTriple() != kNone || checkMonopolyLine() != kNone) return;
  if (square == kBonusGameSquare) return global().setEasyInfoException(GUIDETYPE::BonusGame);
  showTip(tipFor(square));
}

// The first match wins, so the order settles squares that fit several tips.
GUIDETYPE cCiceroneAi::tipFor(int square) {
  if (square == kTaxSquare) return GUIDETYPE::Tax;
  if (checkTakeOverBlock(square)) return GUIDETYPE::TakeOver;
  if (square == kWorldTourSquare) return GUIDETYPE::WorldTour;
  if (square == kOlympicSquare) return GUIDETYPE::Olympic;
  if (isMine(square) && contains(kBeachSquares, square)) return GUIDETYPE::OwnBeach;
  if (isMine(square) && contains(kResortSquares, square)) return GUIDETYPE::OwnResort;

  Squares completingAColour;
  // The list matters here and not the result: the player may stand on a cheaper candidate than the
  // dearest one, which the call returns.
  checkMonopolyColor(&completingAColour);
  if (contains(completingAColour, square)) return GUIDETYPE::ColourMonopoly;
  if (checkPossibilityBuildLandMark(square)) return GUIDETYPE::Landmark;
  return square == kStartSquare ? GUIDETYPE::Start : GUIDETYPE::None;
}

void cCiceroneAi::computingBankruptPopup() {
  if (!isEasyRoom()) return;
  auto* popup = findPopup<CMustSelForTollPopUp>(*inGame().getObjectBoard(), GameLayer::Decision, PopupId::MustSell);
  if (!popup) return;

  using Way = CMustSelForTollPopUp::Recommendation;
  const auto recommend = [popup](Way way, GUIDETYPE tip) {
    popup->recommendButton(way);
    showTip(tip);
  };
  // At most one way is recommended. If no loan can be had, a winning square is in reach and the
  // ratio is 30, there is no advice at all: the square rules out bankruptcy, and the ratio rules
  // out a sale.
  if (recommendLoanButton()) return recommend(Way::Loan, GUIDETYPE::Loan);
  if (recommendBankruptButton()) return recommend(Way::Bankruptcy, GUIDETYPE::Bankruptcy);
  if (recommendSellButton() && popup->checkRecommendSellState()) recommend(Way::Sale, GUIDETYPE::Sale);
}

bool cCiceroneAi::recommendLoanButton() {
  const CObjectBoard::LoanOffer& offer = inGame().getObjectBoard()->getLoanOffer();
  // The price is measured against myUser().money, whereas canBuy() measures land against myCash().
  if (offer.loansLeft <= 0 || offer.price > myUser().money) return false;
  return winningSquare() != kNone || recommendSellButton();
}

bool cCiceroneAi::recommendBankruptButton() {
  const auto assets = totalAssets();
  return assets && assets->rival > assets->mine && winningSquare() == kNone && assets->ratio() < kHopefulAssetRatio;
}

bool cCiceroneAi::recommendSellButton() {
  const auto assets = totalAssets();
  return assets && assets->ratio() >= kHopefulAssetRatio;
}

}  // namespace quenza
