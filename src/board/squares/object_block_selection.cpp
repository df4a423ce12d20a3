// A square's states, and what a tap does in each.
#include <algorithm>

#include "base/clock.h"
#include "board/board_context.h"
#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "engine/touch_dispatcher.h"
#include "game/scene_game.h"
#include "game/seated_players.h"
#include "game/ui_hud.h"
#include "net/net.h"
#include "rules/map_kinds.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/util.h"
#include "ui/sprite_actions.h"

namespace quenza {
namespace {

using enum SquareState;

constexpr float kSettleSeconds = 0.25f;
constexpr Color3 kDimmedTint{128, 128, 128};
constexpr uint8_t kDimmedEventOpacity = 64;
constexpr int kExchangeNoticeMs = 800;
constexpr int kFirstCityPicked = 1;
constexpr int kBothCitiesPicked = 2;

// Points at the panels of those who may be given a city of that owner, and greys the others.
void offerPanels(CObjectBoard& board, int ownerServerSeat) {
  constexpr Color3 kUnavailableTint{80, 80, 80};
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    CUIHud* panel = CSceneGame::CheckPlayerPNum(seat) ? board.getHud(seat) : nullptr;
    if (!panel) continue;
    // A seat that is no enemy of the city's owner is greyed and made deaf to touches. Of the
    // others, a bankrupt one keeps its looks but gets no arrow.
    if (!global().checkEnemyBySvrPnum(global().GetServPNum_ByPN(seat), ownerServerSeat)) {
      panel->runAction(CCVxRecurseTintTo::actionWithDuration(1, kUnavailableTint));
      panel->SetIsHudTouchEnable(false);
    } else if (!isBankrupt(seat)) {
      panel->setSelectArrowVisible(true);
    }
  }
}

int64_t totalMarkedForSale() {
  int64_t total = 0;
  for (const CObjectBlock* square : inGame().squares()) {
    // Both tests are needed for the sum: a square must be up for sale now and have been tapped.
    // Untapped squares add nothing.
    if (square->isInState(ForSale) && square->isMarkedForSale()) total += square->getBlockRealSellPrice();
  }
  return total;
}

}  // namespace

void CObjectBlock::changeStateOfAll(SquareState state) {
  for (CObjectBlock* square : inGame().squares()) square->changeState(state);
}

void CObjectBlock::Enter() {
  enteredMs_ = Clock::nowMs();
  // A swap asks for one of the player's own cities before the one that the advisor has picked.
  if (advisorsMark_) advisorsMark_->setIsVisible(!isInState(Idle) && !isInState(Dimmed));
  switch (static_cast<SquareState>(getState())) {
    case Initialising:
      // The square stays in this state as long as initBlock reports false, and turns idle once it
      // succeeds.
      if (initBlock()) changeState(Idle);
      break;
    case Idle:
      // A square that is not on the board yet has nothing to bring back to normal, so the
      // animations are left out.
      if (!getParent()) break;
      blockOpacityNormal(kSettleSeconds);
      blockTintNormal(kSettleSeconds);
      fadeEventSprite(kOpaque);
      blockPosOrigin();
      break;
    case Dimmed:
      // The blinking also works on the tile's colour, so it is stopped before the tile is dimmed.
      if (mainSprite_) stopActionsTagged(*mainSprite_, kBlinkAction);
      blockTint(kSettleSeconds, kDimmedTint, true);
      blockPosOrigin();
      fadeEventSprite(kDimmedEventOpacity);
      break;
    case ForSale:
      // Must come before the tag is shown, since showSaleTag picks its picture by this mark. Each
      // sale thus starts with no square chosen.
      markedForSale_ = false;
      showSaleTag(nearOrFar(slot(EffectSlot::SaleTag), slot(StructSlot::Above)));
      blockUp(true);
      break;
    case TourPick:
    case BlackHolePick: blockUp(false); break;
    default: blockUp(true); break;
  }
}

// The sale tag is a child of the board, not of the square, so it has to be taken away by hand when
// the sale ends. Other states leave nothing to undo here.
void CObjectBlock::Exit() {
  if (!isInState(ForSale)) return;
  removeSaleTag();
  markedForSale_ = false;
}

bool CObjectBlock::containsTouch(const Touch& touch) const {
  return InsidePolygon(getTapPolygon(), touch.locationIn(this));
}

// The board owns the drag, so it hears every touch that a square claims.
bool CObjectBlock::ccTouchBegan(const Touch& touch) {
  CObjectBoard* board = inGame().getObjectBoard();
  // While the board already follows a finger, a second one is refused, so there is one drag at a
  // time.
  if (!board || board->isTouchDown() || !containsTouch(touch)) return false;
  board->ccTouchBegan(touch);
  // A comparison by order: the states from OlympicPick to BlackHolePick must stay together in the
  // enum, and a state put between them becomes a pick too.
  const bool picks = getState() >= static_cast<int>(OlympicPick) && getState() <= static_cast<int>(BlackHolePick);
  // In a pick state the touch counts as a tap only if it was made in view of that state, judged by
  // the time it was entered. Otherwise touchedState_ is not set and lifting the finger picks
  // nothing, but the touch is still claimed and can drag the board.
  if (!picks || TouchDispatcher::shared().isMadeInViewOf(enteredMs_)) touchedState_ = getState();
  return true;
}

void CObjectBlock::ccTouchMoved(const Touch& touch) {
  if (CObjectBoard* board = inGame().getObjectBoard(); board && board->isTouchDown()) board->ccTouchMoved(touch);
}

void CObjectBlock::ccTouchCancelled(const Touch& touch) {
  // Forgetting the state means that a cancelled touch can never end in a click.
  touchedState_.reset();
  if (CObjectBoard* board = inGame().getObjectBoard(); board && board->isTouchDown()) board->ccTouchCancelled(touch);
}

void CObjectBlock::ccTouchEnded(const Touch& touch) {
  if (CObjectBoard* board = inGame().getObjectBoard(); board && board->isTouchDown()) board->ccTouchEnded(touch);
  // The state must be the same as at the press. If an idle square is put up for sale while the
  // finger is down, lifting it neither sells nor opens the city's details. The exchange clears the
  // memory in either case.
  if (std::exchange(touchedState_, std::nullopt) == getState() && containsTouch(touch)) clickBlock();
}

// Both the board and the scene are checked here, and the methods called from the switch use the
// board without asking again.
void CObjectBlock::clickBlock() {
  CObjectBoard* board = inGame().getObjectBoard();
  CSceneGame* scene = inGame().getSceneGame();
  if (!board || !scene) return;
  if (!board_context::scriptHoldsTouches()) flashTap();
  switch (static_cast<SquareState>(getState())) {
    case Initialising:
    case Idle: board->BOARD_POP_CITY_INFO(0, this, index_); break;
    case OlympicPick:
      // The switch has already chosen its branch, so turning every square idle does not disturb
      // it. It makes the choice final: the next tap opens city details instead of sending a second
      // pick.
      changeStateOfAll(Idle);
      scene->NET_CREATE_OLYMPIC(0, this, index_, true);
      board->BOARD_POP_DELETE_OLYMPIC_NOTICE(0, this);
      break;
    case TourPick:
      scene->NET_SPACE_TRAVEL(0, this, index_, true);
      board->BOARD_DELETE_TOUR_NOTICE(0, this);
      changeStateOfAll(Idle);
      break;
    case FreeBuildPick:
      changeStateOfAll(Idle);
      scene->NET_CHANGE_STRUCT_SHOW(0, this, index_, true);
      board->removeChildWithZorderTag(GameLayer::Decision, PopupId::FreeBuild);
      break;
    case BlackHolePick:
      scene->NET_BLACKHOLE(0, this, index_, true);
      board->BOARD_DELETE_BLACKHOLE_NOTICE(0, this);
      changeStateOfAll(Idle);
      break;
    case AttackPick:
      // Fills in the target fields that sendAttack reads, so it has to come first.
      pickTarget();
      sendAttack();
      break;
    case ExchangeOtherPick:
      pickTarget();
      sendAttack();
      // The old notice is told to go after 800 ms, while the notice for both cities is asked for
      // at once.
      board->BOARD_POP_CHANCECARD_DOUBLE_SELECT_DEL_NOTICE(kExchangeNoticeMs, this);
      board->BOARD_POP_CHANCECARD_DOUBLE_SELECT_NOTICE_EXCHANGE(0, this, kBothCitiesPicked);
      break;
    case TransferPick: pickCityToTransfer(); break;
    case ExchangeOwnPick: pickOwnCityToExchange(); break;
    case ForSale: toggleSale(); break;
    case Dimmed: break;
  }
}

// In an exchange, one square's tap sets m_MyRgnNum and another square's tap sends it. The message
// therefore relies on these fields being common to all squares.
void CObjectBlock::sendAttack() {
  cNet::sharedClass()->SendCS_ATTACK(m_AttackUserNum, m_AttackFlag, m_AttackGKNum, m_MyRgnNum, m_targetServerPNum,
                                     m_TargetRgnNum);
}

// Records this city and its owner as the target and ends the picking on all squares. Sending is
// left to the caller, because a transfer still lacks its receiver.
void CObjectBlock::pickTarget() {
  m_AttackFlag = true;
  m_targetServerPNum = m_StructInfo.owner;
  m_TargetRgnNum = index_;
  changeStateOfAll(Idle);
}

// A tap on a player's panel completes this pick. Until then the city stands out.
void CObjectBlock::pickCityToTransfer() {
  CObjectBoard& board = *inGame().getObjectBoard();
  m_MyRgnNum = index_;
  // This turns every square idle, and that restores their tint. The dimming must follow it, and it
  // changes the looks alone: the squares stay idle underneath.
  pickTarget();
  for (CObjectBlock* square : inGame().squares()) {
    if (square != this) square->blockTint(kSettleSeconds, kDimmedTint, true);
  }
  blockUp(false);
  offerPanels(board, m_StructInfo.owner);
  board.BOARD_READY_TRANSFERCITY(0, this);
  board.BOARD_POP_CHANCECARD_DOUBLE_SELECT_NOTICE_TRANSFER(0, this, kFirstCityPicked);
}

void CObjectBlock::pickOwnCityToExchange() {
  m_MyRgnNum = index_;
  bool anyCandidate = false;
  for (CObjectBlock* square : inGame().squares()) {
    const stSTRUCT_INFO& info = square->m_StructInfo;
    // The other city must have an owner who is an enemy of the attacker, and must not carry a
    // landmark. Squares that fail are dimmed and ignore taps.
    const bool candidate = info.owned && global().checkEnemyBySvrPnum(m_AttackerSvrPNum, info.owner) &&
                           !IsStructBuild(info, enPROPERTY_KIND::Landmark);
    // Comes before the change of state, since entering Dimmed sets a tint of its own that must
    // have the last word.
    square->blockTintNormal(kSettleSeconds);
    square->changeState(candidate ? ExchangeOtherPick : Dimmed);
    anyCandidate = anyCandidate || candidate;
  }
  // The loop has treated this square like all the others, so its normal tint and raised position
  // are restored afterwards to show the city that was picked.
  blockTintNormal(kSettleSeconds);
  blockUp(false);
  if (anyCandidate) playEffect(mapKind_ == kSpaceMap ? SE::SpaceChooseCity : SE::ChooseCity);
  inGame().getObjectBoard()->BOARD_POP_CHANCECARD_DOUBLE_SELECT_NOTICE_EXCHANGE(0, this, kFirstCityPicked);
}

void CObjectBlock::toggleSale() {
  // Flipped first, because both the tag and the total read it. With 300 already marked, tapping a
  // square worth 500 reports 800, and tapping it again reports 300.
  markedForSale_ = !markedForSale_;
  showSaleTag(nearOrFar(slot(StructSlot::Above), slot(EffectSlot::TappedSaleTag)));
  inGame().getObjectBoard()->BOARD_MUST_SELL_FOR_TOLL_CLICK(0, this, totalMarkedForSale());
}

void CObjectBlock::showSaleTag(int depth) {
  constexpr float kScale = 1.3f;
  constexpr Vec2 kRise{0, 20};
  // The tag is built anew each time, since its picture depends on the mark. Removing the old one
  // first keeps a square at one tag.
  removeSaleTag();
  CCVxPopupX* tag =
      passivePopup(kSaleTagFile, markedForSale_ ? "SelectComplete" : "Select", getBlockCenterByBoard() + kRise);
  if (!tag) return;
  tag->skipOpenAction();
  tag->getUIRoot()->setScale(kScale);
  tag->setText("<_text>money", cUtil::NumToKorAccountMoney(getBlockRealSellPrice()));
  // The sign stands right before the amount, which is centred.
  Node* sign = tag->getControl("<_scene>plus");
  if (const CCVxFont* money = tag->label("<_text>money"); sign && money) {
    // The label may be wider than its text. With a label of 120 and a text of 80, 40 are spare,
    // half on each side, so the sign moves 20 to the right. A text wider than its label moves
    // nothing.
    const float spare = money->getContentSize().width - money->getTextBounding().size.width;
    sign->setPosition(sign->getPosition() + Vec2{std::max(spare, 0.0f) / 2, 0});
  }
  // The labels start unseen and fade in after 0.2 s. A tag without one of them is fine, as a null
  // label is skipped.
  for (CCVxFont* text : {tag->label("<_text>money"), tag->label("<_text>SelectComplete")}) {
    if (!text) continue;
    text->setOpacity(0);
    text->runAction(act::sequence(act::delay(0.2f), act::fadeIn(0.5f)));
  }
  tag->playControl("<scene>bg");
  addToBoard(tag, depth);
  // Remembered so that removeSaleTag can reach it among the board's children.
  saleTag_ = tag;
}

void CObjectBlock::removeSaleTag() {
  if (saleTag_) saleTag_->removeFromParent();
  saleTag_.reset();
}

}  // namespace quenza
