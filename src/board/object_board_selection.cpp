// The notices that the board shows in its middle while the player picks squares.
#include "board/board_context.h"
#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/open_popup.h"
#include "game/popups/chance_pop_ups.h"
#include "game/popups/cicerone_ai.h"
#include "game/popups/debt_pop_ups.h"
#include "game/popups/square_choice_pop_ups.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

using namespace board_context;

// Shows notices on the board itself while the player picks squares. openSelectionNotice closes
// older notices, opens the new one and calls enterSelectionMode, which fades the prize panel and
// darkens the board; the delete methods later remove a notice by its id. A forced sale also
// changes the squares: this function marks the player's own as ForSale and dims the rest, unowned
// ones included, BOARD_MUST_SELL_FOR_TOLL_CLICK passes on the running total, and endSale sets all
// squares back to Idle.
void offerMySquaresForSale() {
  for (CObjectBlock* square : inGame().squares()) {
    const stSTRUCT_INFO& info = square->getStructInfo();
    const bool mine = info.owned && info.owner == myPlayer().serverSeat;
    square->changeState(mine ? SquareState::ForSale : SquareState::Dimmed);
  }
}

}  // namespace

// While the backdrop added here is on the board, restorePrizePanel does nothing, so the prize
// panel stays faded out.
void CObjectBoard::enterSelectionMode() {
  hidePrizePanel();
  BOARD_DEFAULT_FOCUS(0, this);
  // Selection can be entered again while a backdrop is up, as when a transfer moves to its next
  // stage. Without the removal, backdrops would pile up and darken the board further.
  removeChildWithTag(BoardTag::DarkBackdrop);
  // The same value serves as depth and as tag; the removal above and restorePrizePanel find the
  // backdrop by the tag.
  addChild(playingSprite(kNoticeFile, "centerPopupBack"), BoardTag::DarkBackdrop, BoardTag::DarkBackdrop);
}

// The notice becomes a child of the board, not of the stage, so it must also be looked up and
// removed on the board.
template <class Popup, class... Args>
void CObjectBoard::openSelectionNotice(PopupId id, const Args&... arguments) {
  closeNotices();
  replacePopup<Popup>(*this, GameLayer::Decision, id, arguments...);
  enterSelectionMode();
}

void CObjectBoard::BOARD_POP_SELECT_FREEBUILD_NOTICE(int delay, CStateMachine* sender) {
  if (defer(Command::BoardPopSelectFreebuildNotice, &CObjectBoard::BOARD_POP_SELECT_FREEBUILD_NOTICE, delay, sender))
    return;
  openSelectionNotice<CFreeBuildPopUp>(PopupId::FreeBuild);
}

// Does not go through openSelectionNotice: the popup is opened without closing notices or
// replacing an earlier popup, and only the selection mode is shared.
void CObjectBoard::BOARD_POP_CHANCECARD_NOTICE_BLOCK_SELECT(int delay, CStateMachine* sender, int card, int titleKind) {
  if (defer(Command::BoardPopChancecardNoticeBlockSelect, &CObjectBoard::BOARD_POP_CHANCECARD_NOTICE_BLOCK_SELECT,
            delay, sender, card, titleKind))
    return;
  openPopup<CChanceSelectNoticePopUp>(*this, GameLayer::Decision, PopupId::ChanceSelectNotice, card, titleKind);
  enterSelectionMode();
}

// The parameter hides the function stage() in this method, which does no harm as the notice goes
// on the board. pickTransferTarget passes 2 once the target has been chosen.
void CObjectBoard::BOARD_POP_CHANCECARD_DOUBLE_SELECT_NOTICE_TRANSFER(int delay, CStateMachine* sender, int stage) {
  if (defer(Command::BoardPopChancecardDoubleSelectNoticeTransfer,
            &CObjectBoard::BOARD_POP_CHANCECARD_DOUBLE_SELECT_NOTICE_TRANSFER, delay, sender, stage))
    return;
  openSelectionNotice<CTransferPopUp>(PopupId::Transfer, stage);
}

void CObjectBoard::BOARD_POP_CHANCECARD_DOUBLE_SELECT_NOTICE_EXCHANGE(int delay, CStateMachine* sender, int stage) {
  if (defer(Command::BoardPopChancecardDoubleSelectNoticeExchange,
            &CObjectBoard::BOARD_POP_CHANCECARD_DOUBLE_SELECT_NOTICE_EXCHANGE, delay, sender, stage))
    return;
  openSelectionNotice<CExchangePopUp>(PopupId::Exchange, stage);
}

// Serves both two-step cards, so the caller need not know which of the notices is up.
// pickTransferTarget calls it with a delay to leave the last notice readable for a moment.
void CObjectBoard::BOARD_POP_CHANCECARD_DOUBLE_SELECT_DEL_NOTICE(int delay, CStateMachine* sender) {
  if (defer(Command::BoardPopChancecardDoubleSelectDelNotice,
            &CObjectBoard::BOARD_POP_CHANCECARD_DOUBLE_SELECT_DEL_NOTICE, delay, sender))
    return;
  removeChildWithZorderTag(GameLayer::Decision, PopupId::Exchange);
  removeChildWithZorderTag(GameLayer::Decision, PopupId::Transfer);
}

void CObjectBoard::BOARD_POP_SELECT_OLYMPIC_NOTICE(int delay, CStateMachine* sender, int level) {
  if (defer(Command::BoardPopSelectOlympicNotice, &CObjectBoard::BOARD_POP_SELECT_OLYMPIC_NOTICE, delay, sender, level))
    return;
  openSelectionNotice<CCOlympicPopUp>(PopupId::Olympic, level);
}

// Removes the notice alone; the backdrop and the states of the squares are not touched here.
void CObjectBoard::BOARD_POP_DELETE_OLYMPIC_NOTICE(int delay, CStateMachine* sender) {
  if (defer(Command::BoardPopDeleteOlympicNotice, &CObjectBoard::BOARD_POP_DELETE_OLYMPIC_NOTICE, delay, sender))
    return;
  removeChildWithZorderTag(GameLayer::Decision, PopupId::Olympic);
}

void CObjectBoard::BOARD_SELECT_TOUR_NOTICE(int delay, CStateMachine* sender) {
  if (defer(Command::BoardSelectTourNotice, &CObjectBoard::BOARD_SELECT_TOUR_NOTICE, delay, sender)) return;
  openSelectionNotice<CSpaceTravePopUp>(PopupId::Tour);
}

void CObjectBoard::BOARD_DELETE_TOUR_NOTICE(int delay, CStateMachine* sender) {
  if (defer(Command::BoardDeleteTourNotice, &CObjectBoard::BOARD_DELETE_TOUR_NOTICE, delay, sender)) return;
  removeChildWithZorderTag(GameLayer::Decision, PopupId::Tour);
}

void CObjectBoard::BOARD_SELECT_BLACKHOLE_NOTICE(int delay, CStateMachine* sender) {
  if (defer(Command::BoardSelectBlackholeNotice, &CObjectBoard::BOARD_SELECT_BLACKHOLE_NOTICE, delay, sender)) return;
  openSelectionNotice<CBlackHolePopUp>(PopupId::BlackHole);
}

void CObjectBoard::BOARD_DELETE_BLACKHOLE_NOTICE(int delay, CStateMachine* sender) {
  if (defer(Command::BoardDeleteBlackholeNotice, &CObjectBoard::BOARD_DELETE_BLACKHOLE_NOTICE, delay, sender)) return;
  removeChildWithZorderTag(GameLayer::Decision, PopupId::BlackHole);
}

void CObjectBoard::BOARD_POP_MUST_SELL_FOR_TOLL(int delay, CStateMachine* sender, int serverSeat, int64_t debt,
                                                int loansLeft) {
  if (defer(Command::BoardPopMustSellForToll, &CObjectBoard::BOARD_POP_MUST_SELL_FOR_TOLL, delay, sender, serverSeat,
            debt, loansLeft))
    return;
  // Marks the squares before the notice opens, so the player sees at once what can be sold.
  offerMySquaresForSale();
  openSelectionNotice<CMustSelForTollPopUp>(PopupId::MustSell, serverSeat, debt, loansLeft);
  // Comes last, when the sale notice is already on the board.
  cCiceroneAi::sharedClass()->computingBankruptPopup();
}

// Takes the total of the sale so far, not the price of the square just clicked. If the notice has
// gone by the time a delayed call runs, the total is dropped.
void CObjectBoard::BOARD_MUST_SELL_FOR_TOLL_CLICK(int delay, CStateMachine* sender, int64_t saleTotal) {
  if (defer(Command::BoardMustSellForTollClick, &CObjectBoard::BOARD_MUST_SELL_FOR_TOLL_CLICK, delay, sender,
            saleTotal))
    return;
  auto* popup = findPopup<CMustSelForTollPopUp>(*this, GameLayer::Decision, PopupId::MustSell);
  if (popup) popup->setSaleCost(saleTotal);
}

// Undoes offerMySquaresForSale along with removing the notice. The bankruptcy and loan popups call
// it before they open.
void CObjectBoard::endSale() {
  closeNotices();
  removeChildWithZorderTag(GameLayer::Decision, PopupId::MustSell);
  CObjectBlock::changeStateOfAll(SquareState::Idle);
}

void CObjectBoard::RemoveEasyRecom() { removeChildWithTag(BoardTag::EasyRecommendation); }

}  // namespace quenza
