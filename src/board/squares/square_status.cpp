/*
 * Compares a square's record with what the square shows and changes the looks where the two
 * differ. Execute drives it: the labels follow the square every frame, while the full comparison
 * runs at intervals and just in the states that allow it. SquareStatus::update first handles the
 * effects tied to special squares of the map, then passes the square on to labels, event sprite,
 * holes and plagues. These parts remember what they last saw, so they must be updated regularly,
 * and they put their sprites on the board through the add methods here.
 */
#include "board/squares/square_status.h"

#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "rules/board_records.h"
#include "state/sprite_files.h"
#include "state/util.h"

namespace quenza {
namespace {

constexpr int kFramesBetweenUpdates = 10;
constexpr int kLastFrame = 10000;

// A piece counts as moving while its current position differs from its synchronised one. Seats
// without a piece are skipped.
bool anyPieceMoves() {
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    const CObjectPlayer* piece = inGame().getObjectPlayer(seat);
    if (piece && piece->m_curPos != piece->m_syncPos) return true;
  }
  return false;
}

}  // namespace

// While most picks are open the square keeps its looks.
void CObjectBlock::Execute() {
  // Starts again at 0 after 10000, so the counter cannot overflow in a long game.
  if (++frameCounter_ > kLastFrame) frameCounter_ = 0;
  const bool follows = isInState(SquareState::Idle) || isInState(SquareState::TourPick);
  if (follows && frameCounter_ % kFramesBetweenUpdates == 0) status_->update();
  // Runs in every state, unlike the update above, because the labels lie outside the square and
  // must move along with it.
  status_->followSquare();
}

void SquareStatus::update() {
  const stMapRgnInfo* map = inGame().getMapData();
  if (!map) return;
  const int index = square_.getIndex();
  // The tour effect stays until the square is empty and no piece on the board is still on its way.
  if (index == map->worldTourSquare && square_.piecesHere().empty() && !anyPieceMoves()) {
    square_.BLOCK_DELETE_EFFECT_START_TOUR(0, &square_);
  }
  if (index == map->islandSquare) square_.BLOCK_DELETE_EFFECT_ISLAND(0, &square_);
  if (index == map->taxSquare) updatePot(inGame().getObjectBlock(map->startSquare));
  if (square_.isTourist()) updateWaves();
  labels_.update(square_);
  updateEventSprite();
  holes_.update(*this);
  // The position in the array is also the index of the plague's entry in the table of kinds.
  for (size_t kind = 0; kind < plagues_.size(); ++kind) plagues_[kind].update(*this, kind);
}

void SquareStatus::addEffect(CCVxSpriteACT* sprite) const {
  square_.addToBoard(sprite, square_.getDepth());
  square_.reOrderBlockEffect(sprite);
}

void SquareStatus::addAboveStructures(Node* node) const {
  square_.addToBoard(node, square_.slot(CObjectBlock::StructSlot::Above));
}

void SquareStatus::addAmongStructures(Node* node) const {
  square_.addToBoard(node, square_.slot(CObjectBlock::StructSlot::Villa));
}

void SquareStatus::updateWaves() {
  if (!square_.getStructInfo().owned) return square_.removeChildByTag(CObjectBlock::kWaveTag);
  // One wave is enough: the tag shows that it is already running.
  if (square_.getChildByTag(CObjectBlock::kWaveTag)) return;
  const char* format = square_.getRule().type == SquareType::Beach ? "wave_%d_p" : "wave_%d";
  CCVxSpriteACT* wave = playingSprite("spr/GameStructResort0.vxspr", formatText(format, square_.getSideNumber() + 1));
  square_.addChild(fadingIn(looping(wave), 0.5f), 0, CObjectBlock::kWaveTag);
}

// The tax square keeps the pot, but it is shown on the start square.
void SquareStatus::updatePot(const CObjectBlock* start) {
  CObjectBoard* board = inGame().getObjectBoard();
  if (!start || !board) return;
  const int64_t pot = square_.getStructInfo().potAmount;
  if (pot != shownPot_) {
    // Leaves shownPot_ as it was, so the change is noticed again in a later update, once the money
    // has landed.
    if (board->isMoneyFlying()) return;
    shownPot_ = pot;
    if (pot > 0) showPot(*start);
  } else if (pot == 0) {
    if (potLabel_) potLabel_->close();
    potLabel_.reset();
    start->removeFromBoard(start->slot(CObjectBlock::EffectSlot::Back));
  }
}

void SquareStatus::showPot(const CObjectBlock& start) {
  constexpr int kFirstPotPile = 238;
  constexpr Vec2 kPileRise{0, 25};
  const int depth = start.slot(CObjectBlock::StructSlot::Front);
  const int pileTag = start.slot(CObjectBlock::EffectSlot::Back);
  // The label is made once and then just gets new text, whereas the pile is replaced each time.
  if (!potLabel_) {
    potLabel_ = passivePopup(kAlarmFile, "popSaveTax", start.getBlockCenterByBoard());
    start.addToBoard(potLabel_, depth + 1);
  }
  if (potLabel_) potLabel_->setText("<text>money", cUtil::NumToKorAccountMoney(shownPot_, 0));
  start.removeFromBoard(pileTag);
  // The class of the amount is added to the first pile's number: class 3 gives 238 + 3 = 241.
  const int pile = kFirstPotPile + CObjectBoard::GetEffectFlyMoneySprClass5(shownPot_, true);
  start.addToBoard(playingSprite(kNotesFile, pile, kPileRise), depth, pileTag);
}

void SquareStatus::updateEventSprite() {
  const stSTRUCT_INFO& info = square_.getStructInfo();
  const bool plain = !info.monopoly && !info.festival;
  if (plain) square_.removeChildByTag(CObjectBlock::kMonopolyTag);
  // While a festival is pending, the event sprite is neither removed nor created here.
  if (square_.getFestivalPending()) return;
  if (plain) {
    square_.BLOCK_DELETE_MONOPOLY(0, &square_);
  } else if (info.festival && !square_.getEventSprite()) {
    // Made only if the square has none, so repeated updates do not stack sprites.
    square_.keepEventSprite(square_.getEffectKeepSpr("FestivalInit"));
  }
}

}  // namespace quenza
