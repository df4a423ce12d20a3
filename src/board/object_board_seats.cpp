// The players around the board: their corners, their worth, their panels and whose turn it is.
#include "board/board_context.h"
#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "game/scene_game.h"
#include "game/ui_hud.h"
#include "rules/quenza_item_manager.h"
#include "rules/rgn_info.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sprite_files.h"
#include "ui/sprite_actions.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

using namespace board_context;

// Builds a panel for each occupied seat and keeps its money, rank and turn clock up to date.
// Players are numbered in two ways: local seats index seats_, while the play order and the owners
// of squares use server seats, which GetPNum_ByServPN converts. BOARD_SET_STARTINFO creates the
// panels, and later calls fetch them through getHud and skip a seat without one. Between
// BOARD_READY_TRANSFERCITY and endTransferPick, a click on a panel picks the target of a transfer
// instead of opening the player's information.
constexpr int kOppositeCorner = 2;
// Must stay at one second, since limitTimeCallbak takes one second off the clock at each call.
constexpr float kClockSeconds = 1;

constexpr float kArrivalFadeSeconds = 0.1f;

constexpr int kTransferDoneStage = 2;
// How long the last transfer notice stays up before it is removed.
constexpr int kTransferDoneMs = 800;
constexpr float kPanelRestoreSeconds = 1;

// kMaxSeats when the server seat does not play.
int placeInPlayOrder(int serverSeat) {
  // The bound is tested before playOrder is read, so a missing seat ends the search without
  // reading past the array.
  int place = 0;
  while (place < kMaxSeats && global().getEtcRoomInfo()->playOrder[place] != serverSeat) ++place;
  return place;
}

}  // namespace

int CObjectBoard::GetGamePositionByPNum(int seat) {
  const cPlayer* player = global().GetPlayerInfo(seat);
  if (!player) return kNoCorner;
  const int playerCount = global().getRoomInfo()->playersInGame;
  if (seat == kMySeat || playerCount == 1) return 0;
  if (playerCount == 2) return kOppositeCorner;
  const int after = placeInPlayOrder(player->serverSeat) - placeInPlayOrder(myPlayer().serverSeat);
  return after > 0 ? after : after + kMaxSeats;
}

// Adds up the price of the squares that the seat owns, worked out anew at each call; an empty seat
// has 0. The panels add it to the cash: 500 in cash and squares worth 200 and 300 show a total of
// 1000.
int64_t CObjectBoard::GetTotEstate(int seat) {
  if (!global().GetPlayerInfo(seat)) return 0;
  const ROOMINFO& room = *global().getRoomInfo();
  int64_t total = 0;
  for (const CObjectBlock* square : inGame().squares()) {
    const stSTRUCT_INFO& info = square->getStructInfo();
    // The owner is looked up only for a square that is marked as owned.
    if (!info.owned || global().GetPNum_ByServPN(info.owner) != seat) continue;
    total += global().getRgnInfo()->GetRealConPrice(room.mapKind, room.stake, square->getIndex(), info);
  }
  return total;
}

// Team mates count only in a team game. The method does not look at info.owned, and gives false
// when either the seat or the owner has no player.
bool CObjectBoard::IsMyAndTeamStruct(const stSTRUCT_INFO& info, int seat) {
  const cPlayer* player = global().GetPlayerInfo(seat);
  const cPlayer* owner = global().GetPlayerInfo(global().GetPNum_ByServPN(info.owner));
  if (!player || !owner) return false;
  return owner == player ||
         (global().getRoomInfo()->gameType == GameType::Team && owner->state.team == player->state.team);
}

// Adds the character's own value and its bonus, then lets the item catalogue correct the sum: 3
// and 2 are passed on as 5. The range is tested first because the ability indexes both arrays.
int CObjectBoard::GetApplyAbility(Tag ability, int seat) {
  const cPlayer* player = global().GetPlayerInfo(seat);
  if (!player || ability < 0 || ability >= kAbilityCount) return 0;
  const stCHARINFO& character = player->user.character;
  return itemCatalogue().GetCorrectAbility(static_cast<Ability>(ability.value),
                                           character.abilities[ability] + character.bonusAbilities[ability]);
}

// Null for a seat out of range as well as for one without a panel, so callers can pass a seat
// unchecked but must test the result.
CUIHud* CObjectBoard::getHud(int seat) const {
  return seat >= 0 && seat < kMaxSeats ? seats_[seat].panel.get() : nullptr;
}

void CObjectBoard::BOARD_SET_STARTINFO(int delay, CStateMachine* sender, bool playMapMusic) {
  // Without its music: by the time a delayed start comes, the game may be playing another tune.
  if (defer(Command::BoardSetStartinfo, &CObjectBoard::BOARD_SET_STARTINFO, delay, sender, false)) return;
  // Panels are made in play order from this player onwards. If this player is not in the order,
  // the place is kMaxSeats, and the remainder below makes the walk start at the first place.
  const int myPlace = placeInPlayOrder(myPlayer().serverSeat);
  for (int step = 0; step < kMaxSeats; ++step) {
    const int seat = global().GetPNum_ByServPN(global().getEtcRoomInfo()->playOrder[(myPlace + step) % kMaxSeats]);
    if (isOccupied(seat)) createPlayerPanel(seat);
  }
  schedule(&CObjectBoard::limitTimeCallbak, kClockSeconds);

  if (CCVxUILayer* mine = panelLayout(kMySeat); mine && scriptSystem().IsScriptLayer()) {
    mine->setControlVisible("<scene>myPlayer", false);
  }
  if (CSceneGame* game = inGame().getSceneGame(); game && playMapMusic) game->setMapBGM();
}

// The seat must be occupied, since the player's record is used without a test. The old panel is
// removed only once a new one exists, so a failure leaves the old one in use.
void CObjectBoard::createPlayerPanel(int seat) {
  CUIHud* panel = CUIHud::creatUIHud();
  if (!panel) return;
  if (CUIHud* old = getHud(seat)) old->removeFromParent();
  seats_[seat].panel = panel;
  const cPlayer& player = *global().GetPlayerInfo(seat);
  const int64_t cash = player.state.cash;
  panel->doHud(characterOf(player), player.serverSeat, GetGamePositionByPNum(seat));
  panel->setHud(player.user.nickname.str(), cash, cash + GetTotEstate(seat), player.user.bankMoney, 1, false);
  stage().addChildWithZorderTag(panel, GameLayer::Panels);
  setNowMoneySpr(seat);
}

CCVxUILayer* CObjectBoard::panelLayout(int seat) const {
  const CUIHud* panel = getHud(seat);
  return panel ? panel->getLayout() : nullptr;
}

// One mark serves all squares: it is made on first use, then moved and faded in or out.
void CObjectBoard::BOARD_ARRIVAL_MARK(int delay, CStateMachine* sender, int square, bool show) {
  if (defer(Command::BoardArrivalMark, &CObjectBoard::BOARD_ARRIVAL_MARK, delay, sender, square, show)) return;
  const CObjectBlock* target = inGame().getObjectBlock(square);
  if (!target) return;
  if (!arrivalMark_) createArrivalMark();
  if (arrivalMark_) {
    // Ends a fade still running from an earlier call, which would otherwise work against the new
    // one.
    arrivalMark_->stopAllActions();
    arrivalMark_->runAction(act::fadeTo(kArrivalFadeSeconds, show ? kOpaque : 0));
    arrivalMark_->setPosition(target->getBlockCenterByBoard());
    // The depth depends on the row of the square, so it has to be set again at each move.
    reorderChild(arrivalMark_, target->isTopBlock() ? m_topPlayerZorder : m_bottomPlayerZorder);
  }
  // Reached when the mark is being hidden too, and even if its sprite could not be made, but not
  // for an unknown square.
  if (scriptMgr().GetUseInGameScirpt()) scriptSystem().StopProcess();
}

void CObjectBoard::createArrivalMark() {
  arrivalMark_ = playingSprite(kArrivalMarkFile, "arrival mark");
  if (!arrivalMark_) return;
  arrivalMark_->m_bLoop = true;
  // Starts out transparent; the fade in BOARD_ARRIVAL_MARK makes it visible.
  arrivalMark_->setOpacity(0);
  addChild(arrivalMark_);
}

// Gives the seconds to one seat and ends the turn on the other panels, so two clocks never run at
// once.
void CObjectBoard::BOARD_CHANGE_TURN(int delay, CStateMachine* sender, int seat, int64_t seconds) {
  if (defer(Command::BoardChangeTurn, &CObjectBoard::BOARD_CHANGE_TURN, delay, sender, seat, seconds)) return;
  for (int each : occupiedSeats()) {
    if (CUIHud* panel = getHud(each)) panel->setTurn(each == seat ? seconds : CUIHud::kTurnOver);
  }
}

void CObjectBoard::BOARD_STOP_TIMER(int delay, CStateMachine* sender) {
  if (defer(Command::BoardStopTimer, &CObjectBoard::BOARD_STOP_TIMER, delay, sender)) return;
  for (int seat : occupiedSeats()) {
    if (CUIHud* panel = getHud(seat)) panel->setTurn(CUIHud::kTurnPaused);
  }
}

// The panel is looked up after defer, when the call really runs, so a delayed call for a seat that
// has since lost its player does nothing.
void CObjectBoard::BOARD_USE_HUD_RANKING(int delay, CStateMachine* sender, int seat, bool on) {
  if (defer(Command::BoardUseHudRanking, &CObjectBoard::BOARD_USE_HUD_RANKING, delay, sender, seat, on)) return;
  CUIHud* panel = getHud(seat);
  if (!panel || !isOccupied(seat)) return;
  panel->setUseRanking(on);
  panel->setRanking();
}

// Reads the cash and the squares as they stand now, so the records must be updated before this
// call.
void CObjectBoard::BOARD_CHANGE_HUD_MONEY(int delay, CStateMachine* sender, int seat) {
  if (defer(Command::BoardChangeHudMoney, &CObjectBoard::BOARD_CHANGE_HUD_MONEY, delay, sender, seat)) return;
  CUIHud* panel = getHud(seat);
  if (!panel) return;
  const cPlayer& player = *global().GetPlayerInfo(seat);
  panel->setAsset(player.state.cash);
  panel->setTotalAsset(player.state.cash + GetTotEstate(seat));
  panel->setBankMoney(player.user.bankMoney);
}

void CObjectBoard::BOARD_HUD_LUCKY_EFFECT(int delay, CStateMachine* sender, int seat, int skill) {
  if (defer(Command::BoardHudLuckyEffect, &CObjectBoard::BOARD_HUD_LUCKY_EFFECT, delay, sender, seat, skill)) return;
  if (CUIHud* panel = getHud(seat); panel && !scriptMgr().GetUseInGameScirpt()) panel->viewLuckyitemEffect(skill);
}

void CObjectBoard::BOARD_READY_TRANSFERCITY(int delay, CStateMachine* sender) {
  if (defer(Command::BoardReadyTransfercity, &CObjectBoard::BOARD_READY_TRANSFERCITY, delay, sender)) return;
  pickingTransferTarget_ = true;
}

void CObjectBoard::BOARD_HUD_CLICK(int delay, CStateMachine* sender, int serverSeat, int seat) {
  if (defer(Command::BoardHudClick, &CObjectBoard::BOARD_HUD_CLICK, delay, sender, serverSeat, seat)) return;
  if (!pickingTransferTarget_) return openPlayerInfo(seat);
  // A click on the attacker's own panel is ignored, and the picking goes on.
  if (serverSeat != CObjectBlock::m_AttackerSvrPNum) pickTransferTarget(serverSeat);
}

void CObjectBoard::pickTransferTarget(int serverSeat) {
  // sendAttack takes no arguments, so the target has to be in place before it is called.
  CObjectBlock::m_targetServerPNum = serverSeat;
  CObjectBlock::sendAttack();
  // Only schedules the removal, 800 ms from now; the notice that it will remove is opened by the
  // next line.
  BOARD_POP_CHANCECARD_DOUBLE_SELECT_DEL_NOTICE(kTransferDoneMs, this);
  BOARD_POP_CHANCECARD_DOUBLE_SELECT_NOTICE_TRANSFER(0, this, kTransferDoneStage);
  endTransferPick();
}

void CObjectBoard::endTransferPick() {
  // Squares are reset only if a pick was under way; the panels below are restored in either case.
  if (std::exchange(pickingTransferTarget_, false)) CObjectBlock::changeStateOfAll(SquareState::Idle);
  for (const SeatProps& seat : seats_) {
    if (!seat.panel) continue;
    seat.panel->runAction(CCVxRecurseTintTo::actionWithDuration(kPanelRestoreSeconds, kNoTint));
    seat.panel->SetIsHudTouchEnable(true);
    seat.panel->setSelectArrowVisible(false);
  }
}

}  // namespace quenza
