// The popups that the board opens over the game.
#include "board/board_context.h"
#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/open_popup.h"
#include "game/popups/chance_pop_ups.h"
#include "game/popups/char_info_pop_up.h"
#include "game/popups/city_info_pop_up.h"
#include "game/popups/debt_pop_ups.h"
#include "game/popups/decision_turn_pop_up.h"
#include "game/popups/defence_pop_ups.h"
#include "game/popups/emoticon_pop_up.h"
#include "game/popups/escape_island_pop_up.h"
#include "game/popups/notice_pop_ups.h"
#include "game/popups/purchase_pop_up.h"
#include "game/popups/takeover_pop_up.h"
#include "game/popups/tax_pop_up.h"
#include "game/seated_players.h"
#include "game/ui_hud.h"
#include "rules/board_records.h"
#include "script/script_system.h"
#include "state/room_seats.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "ui/node_helpers.h"
#include "ui/sprite_actions.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"
#include "widgets/touch_priority.h"

namespace quenza {
namespace {

using namespace board_context;

// Puts the game's questions, notices and information popups on the stage, each kind on a layer of
// its own. The BOARD_ methods first hand their call to defer and go no further when it returns
// true. Questions go through openDecision onto the Decision layer, which isDecisionOpen reads to
// keep some information popups from opening over a question. The play order popup is used across
// several calls: it is opened, given the drawn cards, animated together with the rankings on the
// player panels, and then removed.
constexpr float kItemEffectSeconds = 1.15f;
constexpr float kCardFadeSeconds = 0.2f;
// Ranks come up one after another: the first occupied seat at 2000 ms, the second at 2500, the
// third at 3000.
constexpr int kFirstRankMs = 2000;
constexpr int kNextRankMs = 500;

// Puts a question on the stage's Decision layer under the given id. The result can be tested for
// null, as BOARD_POP_CHANCECARD_OPEN does before it reaches into the layout.
template <class Popup, class... Args>
Popup* openDecision(PopupId id, const Args&... arguments) {
  return replacePopup<Popup>(stage(), GameLayer::Decision, id, arguments...);
}

// Goes by layer and not by PopupId, so a purchase, a tax or a notice popup counts alike. It asks
// stage(), whereas the selection notices are added to the board itself.
bool isDecisionOpen() { return stage().getChildByFrontBitTag(GameLayer::Decision) != nullptr; }

// Gives null when the popup is not there, so callers must test the result.
CDecisionTurnPopUp* playOrderPopup() {
  return findPopup<CDecisionTurnPopUp>(stage(), GameLayer::PlayOrder, PopupId::PlayOrder);
}

// Picks one of three popups by the kind of square. The tourist test comes first, so such a square
// never reaches the landmark test; a City square for which CanBuildLandMark is false gets the
// ordinary popup. All three share PopupId::Purchase, so other code can address the open purchase
// without knowing which one it is.
void openPurchase(const CObjectBlock& square) {
  const stRGN_INFO& rule = square.getRule();
  if (isTouristSquare(rule.type)) {
    openDecision<CPurchaseTouristPopUp>(PopupId::Purchase, square.getIndex());
  } else if (rule.buildClass == BuildClass::City && CanBuildLandMark(square.getStructInfo())) {
    openDecision<CPurchaseLandMarkPopUp>(PopupId::Purchase, square.getIndex());
  } else {
    openDecision<CPurchasePopUp>(PopupId::Purchase, square.getIndex());
  }
}

// Keeps the drawn card back until the item that changed it has had its moment.
void playItemEffectBefore(Node& card) {
  // The fade further down has to start from zero in the card and its children, or the card would
  // appear at full strength as soon as it is shown.
  ccvxRecursiveSetOpacity(&card, 0);
  card.setIsVisible(false);
  // The card stays hidden for 1.15 s and then fades in over 0.2 s, so it is fully visible after
  // about 1.35 s.
  card.runAction(act::sequence(act::delay(kItemEffectSeconds), act::show(),
                               CCVxRecurseFadeTo::actionWithDuration(kCardFadeSeconds, kOpaque)));
  // The effect is a child of the stage and not of the card, because a hidden card would hide its
  // children too.
  stage().addChild(playOnce(kChanceEffectFile, "Chance", card.getPosition()), GameLayer::Decision);
}

}  // namespace

// Has to come before the three methods below, which work on the popup opened here. It uses the
// PlayOrder layer, where playOrderPopup looks for it.
void CObjectBoard::BOARD_POP_DECISION_PLAY_TURN(int delay, CStateMachine* sender, int cardCount, int firstPlayer) {
  if (defer(Command::BoardPopDecisionPlayTurn, &CObjectBoard::BOARD_POP_DECISION_PLAY_TURN, delay, sender, cardCount,
            firstPlayer))
    return;
  replacePopup<CDecisionTurnPopUp>(stage(), GameLayer::PlayOrder, PopupId::PlayOrder, cardCount, firstPlayer);
}

// A card reported while the popup is not open is dropped.
void CObjectBoard::BOARD_DECIDED_PLAY_TURN(int delay, CStateMachine* sender, int seat, int card) {
  if (defer(Command::BoardDecidedPlayTurn, &CObjectBoard::BOARD_DECIDED_PLAY_TURN, delay, sender, seat, card)) return;
  if (auto* popup = playOrderPopup()) popup->setDecidedCard(seat, card);
}

// Moves the drawn cards, then brings up the ranks in play order, starting from the first player
// and wrapping round. If kMaxSeats is 4, the first player sits in seat 2 and seat 3 is empty, then
// seat 2 follows after 2000 ms, seat 0 after 2500 and seat 1 after 3000.
void CObjectBoard::BOARD_DECIDED_PLAY_TURN_ANI(int delay, CStateMachine* sender) {
  if (defer(Command::BoardDecidedPlayTurnAni, &CObjectBoard::BOARD_DECIDED_PLAY_TURN_ANI, delay, sender)) return;
  auto* popup = playOrderPopup();
  if (!popup) return;
  popup->moveDecidedCard();
  // Counts occupied seats only, so an empty seat leaves no gap in the timing.
  int shown = 0;
  for (int step = 0; step < kMaxSeats; ++step) {
    const int seat = (popup->getFirstPlayerPnum() + step) % kMaxSeats;
    if (isOccupied(seat)) BOARD_USE_HUD_RANKING(kFirstRankMs + kNextRankMs * shown++, this, seat, true);
  }
  // Relies on the play order sounds having consecutive values and on turn numbers starting at 1:
  // number 1 gives PlayOrder1 itself, number 3 the value two after it.
  if (const CUIHud* mine = getHud(kMySeat)) playEffect(SE::PlayOrder1 + (mine->getTurnOrderNum() - 1));
}

void CObjectBoard::BOARD_DECIDED_PLAY_TURN_ANI_END(int delay, CStateMachine* sender) {
  if (defer(Command::BoardDecidedPlayTurnAniEnd, &CObjectBoard::BOARD_DECIDED_PLAY_TURN_ANI_END, delay, sender)) return;
  stage().removeChildWithZorderTag(GameLayer::PlayOrder, PopupId::PlayOrder);
}

// An unknown square is turned away before closeNotices, so the notices on screen stay and no sound
// is played.
void CObjectBoard::BOARD_POP_STRUCT_ASK(int delay, CStateMachine* sender, int square) {
  if (defer(Command::BoardPopStructAsk, &CObjectBoard::BOARD_POP_STRUCT_ASK, delay, sender, square)) return;
  const CObjectBlock* offered = inGame().getObjectBlock(square);
  if (!offered) return;
  closeNotices();
  openPurchase(*offered);
  playEffect(SE::Arrive);
}

void CObjectBoard::BOARD_POP_TAX(int delay, CStateMachine* sender, int64_t money, int64_t tax, int64_t discount) {
  if (defer(Command::BoardPopTax, &CObjectBoard::BOARD_POP_TAX, delay, sender, money, tax, discount)) return;
  closeNotices();
  openDecision<CTaxPopUp>(PopupId::Tax, money, tax, discount);
}

void CObjectBoard::BOARD_POP_TAKE_OVER(int delay, CStateMachine* sender, int64_t money, int64_t price,
                                       int64_t discount) {
  if (defer(Command::BoardPopTakeOver, &CObjectBoard::BOARD_POP_TAKE_OVER, delay, sender, money, price, discount))
    return;
  closeNotices();
  // Names only the layer, so a question with another id, such as a purchase, is cleared as well
  // before the takeover is offered.
  stage().removeChildByFrontBitTag(GameLayer::Decision);
  openDecision<CTakeoverPopUp>(PopupId::TakeOver, money, price, discount);
}

// serverSeat is the server's number for the player, not a local seat index, and is handed to the
// popup unconverted. The same holds for the toll, bankruptcy and loan popups.
void CObjectBoard::BOARD_POP_ATTACK_DEFENCE(int delay, CStateMachine* sender, int serverSeat, int card, int square,
                                            int attack) {
  if (defer(Command::BoardPopAttackDefence, &CObjectBoard::BOARD_POP_ATTACK_DEFENCE, delay, sender, serverSeat, card,
            square, attack))
    return;
  openDecision<CDepenceAttackPopUp>(PopupId::AttackDefence, serverSeat, card, square, attack);
}

void CObjectBoard::BOARD_POP_TOLL_DEFENCE(int delay, CStateMachine* sender, int serverSeat, int card, int square,
                                          int64_t toll) {
  if (defer(Command::BoardPopTollDefence, &CObjectBoard::BOARD_POP_TOLL_DEFENCE, delay, sender, serverSeat, card,
            square, toll))
    return;
  openDecision<CDepenceTollPopUp>(PopupId::TollDefence, serverSeat, card, square, toll);
}

void CObjectBoard::BOARD_POP_BANKRUPTCY(int delay, CStateMachine* sender, int serverSeat, int64_t debt, int loansLeft) {
  if (defer(Command::BoardPopBankruptcy, &CObjectBoard::BOARD_POP_BANKRUPTCY, delay, sender, serverSeat, debt,
            loansLeft))
    return;
  // Bankruptcy can follow a forced sale, so the sale notice is removed and the squares go back to
  // Idle before the question appears. endSale closes the notices as well.
  endSale();
  openDecision<CBankruptPopUp>(PopupId::Bankrupt, serverSeat, debt, loansLeft);
}

void CObjectBoard::BOARD_POP_BANKLOANS(int delay, CStateMachine* sender, int serverSeat, int64_t debt, int loansLeft) {
  if (defer(Command::BoardPopBankloans, &CObjectBoard::BOARD_POP_BANKLOANS, delay, sender, serverSeat, debt, loansLeft))
    return;
  // As with bankruptcy, squares still marked for sale must not stay so behind the loan question.
  endSale();
  openDecision<CBankLoanPopUp>(PopupId::BankLoan, serverSeat, debt, loansLeft);
}

void CObjectBoard::BOARD_POP_ISLAND_CHARGE_CHOOSE(int delay, CStateMachine* sender) {
  if (defer(Command::BoardPopIslandChargeChoose, &CObjectBoard::BOARD_POP_ISLAND_CHARGE_CHOOSE, delay, sender)) return;
  closeNotices();
  BOARD_DEFAULT_FOCUS(0, this);
  openDecision<CEscapeIslandPopUp>(PopupId::EscapeIsland);
}

void CObjectBoard::BOARD_POP_NOTICE(int delay, CStateMachine* sender, std::string_view layout) {
  if (defer(Command::BoardPopNotice, &CObjectBoard::BOARD_POP_NOTICE, delay, sender, layout)) return;
  openDecision<CNoticePopUp>(PopupId::Notice, layout);
}

void CObjectBoard::BOARD_POP_NOTICE1(int delay, CStateMachine* sender, std::string_view nameId,
                                     std::string_view firstTextId, std::string_view secondTextId) {
  if (defer(Command::BoardPopNotice1, &CObjectBoard::BOARD_POP_NOTICE1, delay, sender, nameId, firstTextId,
            secondTextId))
    return;
  openDecision<CNotice1PopUp>(PopupId::Notice1, nameId, firstTextId, secondTextId);
}

void CObjectBoard::BOARD_POP_CHANCECARD_NOTICE(int delay, CStateMachine* sender, std::string_view layout) {
  if (defer(Command::BoardPopChancecardNotice, &CObjectBoard::BOARD_POP_CHANCECARD_NOTICE, delay, sender, layout))
    return;
  openDecision<CChanceNoticePopUp>(PopupId::ChanceNotice, layout);
}

// With itemEffect set, the card is opened first and then hidden again, to be revealed once the
// effect has had its time.
void CObjectBoard::BOARD_POP_CHANCECARD_OPEN(int delay, CStateMachine* sender, int card, bool lookOnly,
                                             bool itemEffect) {
  if (defer(Command::BoardPopChancecardOpen, &CObjectBoard::BOARD_POP_CHANCECARD_OPEN, delay, sender, card, lookOnly,
            itemEffect))
    return;
  closeNotices();
  auto* popup = openDecision<CChanceCardPopUp>(PopupId::ChanceCard, card, lookOnly, itemEffect);
  // The effect works on the root of the layout; without a layout it is skipped and the popup stays
  // as it was opened.
  if (itemEffect && popup && popup->getLayout()) playItemEffectBefore(*popup->getLayout()->getUIRoot());
}

void CObjectBoard::BOARD_POP_CITY_INFO(int delay, CStateMachine* sender, int square) {
  if (defer(Command::BoardPopCityInfo, &CObjectBoard::BOARD_POP_CITY_INFO, delay, sender, square)) return;
  // All the refusals come before closeNotices, so a refused request changes nothing on screen.
  if (!inGame().getObjectBlock(square) || scriptHoldsTouches() || isDecisionOpen()) return;
  closeNotices();
  replacePopup<CCityInfoPopUp>(stage(), GameLayer::Information, PopupId::CityInfo, square);
}

// Unlike the city popup, this closes the notices and the player popup even when a question is
// open. The question only prevents the new popup from opening.
void CObjectBoard::BOARD_POP_BLACKHOLE_INFO(int delay, CStateMachine* sender) {
  if (defer(Command::BoardPopBlackholeInfo, &CObjectBoard::BOARD_POP_BLACKHOLE_INFO, delay, sender)) return;
  closeNotices();
  stage().removeChildWithZorderTag(GameLayer::Information, PopupId::PlayerInfo);
  if (!isDecisionOpen()) replacePopup<CBlackHoleInfoPopUp>(stage(), GameLayer::Information, PopupId::BlackHoleInfo);
}

// Reached from BOARD_HUD_CLICK, which has already been through defer, when no transfer target is
// being picked. An open question does not prevent it.
void CObjectBoard::openPlayerInfo(int seat) {
  closeNotices();
  replacePopup<CCharInfoPopUp>(stage(), GameLayer::Information, PopupId::PlayerInfo, seat);
}

void CObjectBoard::BOARD_POP_EMOTICON(int delay, CStateMachine* sender) {
  if (defer(Command::BoardPopEmoticon, &CObjectBoard::BOARD_POP_EMOTICON, delay, sender)) return;
  // Clears information popups by layer, whichever id they have, while the emoticons themselves go
  // on the Notice layer.
  stage().removeChildByFrontBitTag(GameLayer::Information);
  replacePopup<CEmoticonPopUp>(stage(), GameLayer::Notice, PopupId::Emoticon);
}

void CObjectBoard::BOARD_POP_QUIT(int delay, CStateMachine* sender) {
  if (defer(Command::BoardPopQuit, &CObjectBoard::BOARD_POP_QUIT, delay, sender)) return;
  auto* popup = replacePopup<CQuitPopUp>(stage(), GameLayer::Quit, PopupId::Quit);
  // The popup has to receive touches ahead of the menus that lie under it.
  if (popup && popup->getLayout()) popup->getLayout()->changeTouchPriority(touch_priority::kAboveMenus);
}

void CObjectBoard::BOARD_POP_AUTOPLAY(int delay, CStateMachine* sender) {
  if (defer(Command::BoardPopAutoplay, &CObjectBoard::BOARD_POP_AUTOPLAY, delay, sender)) return;
  // During a script or after the end of the game the request is ignored, and an autoplay popup
  // that is already open is left alone.
  if (scriptSystem().IsScriptLayer() || getGameOver()) return;
  // Comes before the bankruptcy test, so a bankrupt player loses an open autoplay popup and gets
  // no new one. It also means that openPopup is enough below, with nothing to replace.
  BOARD_POP_DEL_AUTOPLAY(0, this);
  if (isBankrupt(kMySeat)) return;  // there is nothing left to take over
  openPopup<CAutoPlayPopUp>(stage(), GameLayer::AutoPlay, 0);
}

// Goes by layer alone, which suits a popup that is opened with 0 in place of a PopupId.
void CObjectBoard::BOARD_POP_DEL_AUTOPLAY(int delay, CStateMachine* sender) {
  if (defer(Command::BoardPopDelAutoplay, &CObjectBoard::BOARD_POP_DEL_AUTOPLAY, delay, sender)) return;
  stage().removeChildByFrontBitTag(GameLayer::AutoPlay);
}

}  // namespace quenza
