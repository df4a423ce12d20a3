// TutorialServer: the messages that it makes.
#include "tutorial/tutorial_server.h"

#include "board/object_block.h"
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "game/scene_game.h"
#include "protocol/game/card_records.h"
#include "protocol/game/notice_records.h"
#include "protocol/game/turn_records.h"
#include "protocol/message.h"
#include "rules/fixed_limits.h"
#include "rules/rgn_info.h"
#include "script/script_system.h"
#include "state/global.h"

namespace quenza {
namespace {

const CRgnInfo& rules() { return *global().getRgnInfo(); }

// The product is worked out in double and cut down to a whole amount: at a rate of 0.125, an
// estate of 1001 gives 125.125, so the tax is 125.
int64_t taxOf(int seat) {
  return static_cast<int64_t>(static_cast<double>(CObjectBoard::GetTotEstate(seat)) *
                              rules().GetTaxRate(TutorialServer::kStake));
}

// A seat without a player counts as having no cash, so TAKE_OVER_OK refuses it any price of 0 or
// more.
int64_t cashOf(int seat) {
  const cPlayer* player = global().GetPlayerInfo(seat);
  return player ? +player->state.cash : 0;
}

// Makes a fresh state and reads nothing from the board. Each kind whose value is at most the level
// is set, so level 2 also brings the kinds valued 0 and 1 that kPropertyKinds lists. A level below
// the lowest kind gives an owned square with nothing built.
stSTRUCT_INFO builtUpTo(int level, int owner) {
  stSTRUCT_INFO state{.owned = true, .owner = owner};
  for (const enPROPERTY_KIND kind : kPropertyKinds) {
    if (static_cast<int>(kind) <= level) SetStructBuild(state, kind);
  }
  return state;
}

}  // namespace

// The message takes the scene's own receiving path, OnReceive. Without a game scene it is dropped,
// and the caller is not told.
void TutorialServer::feed(const Message& message) {
  Packet packet = message.packet();
  if (CSceneGame* game = inGame().getSceneGame()) game->OnReceive(packet);
}

// The discount is a fraction, not a percentage: onBuild divides an ability by kPerMille, so an
// ability equal to kPerMille arrives as 1.0.
int64_t TutorialServer::GetRealConPrice(int square, const stSTRUCT_INFO& state, double discountRate) {
  return rules().GetRealConPrice(kMap, kStake, square, state, nullptr, discountRate);
}

// Prices everything up to the level as if the player owned it, whoever holds the square and
// whatever stands there now. It is the full price, not the step up from the present buildings.
int64_t TutorialServer::buildPrice(int square, int level) { return GetRealConPrice(square, builtUpTo(level, kMySeat)); }

// Only opens the choice of order cards. The player's pick comes back later as a request, and
// onOrderCard deals with it.
void TutorialServer::DECISION_PLAY_TURN() {
  feed(SScOrderCardsOffered{kCoachSeat});
  system_.SetState(cScriptSystem::State::Process);
}

// The board's clock has run while the player read, and never goes back.
void TutorialServer::TURN_CHANGED(int seat, int secondsLeft, int turnsLeft) {
  if (const CObjectBoard* board = inGame().getObjectBoard()) {
    // The smaller time wins: if the script asks for 20 seconds and the board has 12 left, 12 is
    // sent. Without a board the script's figure goes out unchanged.
    secondsLeft = static_cast<int>(std::min<int64_t>(secondsLeft, board->getSecondsLeft()));
  }
  feed(SScTurnOwner{seat, turnsLeft, secondsLeft});
}

void TutorialServer::DICE_THROW(int first, int second, int seat) {
  // The kind is Normal for every throw, two equal faces included.
  feed(SScDiceResult{.serverSeat = seat, .stepCount = 2, .steps{first, second}, .kind = ThrowKind::Normal});
  if (seat == kMySeat) system_.SetState(cScriptSystem::State::Process);
  system_.setDiceFlag(false);
  system_.SetCtrl(ScriptCtrl::Roll, 0);
}

void TutorialServer::PLAYER_MOVE(int seat, int square) {
  feed(SScPieceMove{.serverSeat = seat, .square = square});
  system_.SetState(cScriptSystem::State::Process);
  // Replaces the whole step, so seat, card and amount fall back to -1. Whatever a caller still
  // needs from the old step must be read before this call, and a card for the new one must be set
  // after it.
  pending_ = {.underWay = seat == kMySeat};
  // Without a piece or a square there is no arrival to wait for, so the process is stopped. This
  // has to follow SetState, which would otherwise start it again.
  if (!inGame().getObjectPlayer(seat) || !inGame().getObjectBlock(square)) system_.StopProcess();
}

void TutorialServer::CREATE_FESTIVAL(const std::array<int, 3>& squares) {
  SScFestivals festivals;
  for (int i = 0; i < SScFestivals::kCount; ++i) {
    const CObjectBlock* block = inGame().getObjectBlock(squares[i]);
    // Leaving before anything is fed means that the scene gets all the squares or none. The delay
    // is set to 0 and the process state is not entered.
    if (!block) return system_.SetDelay(0);
    festivals.squares[i] = squares[i];
    festivals.states[i] = block->getStructInfo();
    // Marks the copy in the message. The block's own state is not changed here.
    festivals.states[i].festival = true;
  }
  feed(festivals);
  system_.SetState(cScriptSystem::State::Process);
}

void TutorialServer::CHANGE_STRUCT_BUILD(int seat, int square, int level) {
  CObjectBlock* block = inGame().getObjectBlock(square);
  if (!block) return;
  // `shown` refers to the block's own state, so an unowned square gets its owner on the board
  // before the message goes out. A square that is already owned keeps its owner here.
  if (stSTRUCT_INFO& shown = block->getStructInfo(); !shown.owned) {
    shown.owned = true;
    shown.owner = seat;
  }
  stSTRUCT_INFO state = builtUpTo(level, seat);
  state.resortLevel = 1;
  feed(SScStructureChanged{seat, square, state});
}

// For the player this sends only an offer, without the level; building and payment follow in
// onBuild. For the coach the building and the full price up to the level go out at once, with the
// bank as payee. Any other seat is ignored.
void TutorialServer::CHANGE_STRUCT_ASK(int seat, int square, int level) {
  CObjectBlock* block = inGame().getObjectBlock(square);
  if (!block) return;
  if (seat == kMySeat) return feed(SScBuildOffer{seat, square});
  if (seat != kCoachSeat) return;
  const stSTRUCT_INFO state = builtUpTo(level, seat);
  block->getStructInfo().owner = seat;
  feed(SScStructureChanged{seat, square, state});
  MONEY_STATE(seat, MoneyMoveKind::Silent, GetRealConPrice(square, state));
}

void TutorialServer::RGN_CHANGED(int seat, int square, int level, bool owned) {
  if (!inGame().getObjectBlock(square)) return;
  stSTRUCT_INFO state = builtUpTo(level, kMySeat);
  state.owned = owned;
  // The level serves twice, as the highest kind that stands and as the resort level.
  state.resortLevel = level;
  feed(SScLandChanged{seat, square, state});
}

void TutorialServer::clearSquare(int square, int resortLevel) {
  CObjectBlock* block = inGame().getObjectBlock(square);
  if (!block) return;
  block->getStructInfo().owner = kNoSeat;
  feed(SScStructureChanged{kCoachSeat, square, {.owner = kCoachSeat, .resortLevel = resortLevel}});
}

// The owner and the building must both match. The kind is cast without a check, so the script has
// to pass a value of enPROPERTY_KIND.
bool TutorialServer::IS_STRUCT(int owner, int square, int kind) const {
  const CObjectBlock* block = inGame().getObjectBlock(square);
  return block && block->getStructInfo().owner == owner &&
         IsStructBuild(block->getStructInfo(), static_cast<enPROPERTY_KIND>(kind));
}

void TutorialServer::START_STRUCT(int seat, int square) {
  // The amount is shared between squares and taxes. A negative square therefore works only while
  // TAKE_OVER_OK was the last to write it, with no DOTOTAX or PLAYER_MOVE in between.
  CObjectBlock* block = inGame().getObjectBlock(square < 0 ? static_cast<int>(pending_.amount) : square);
  if (!block) return;
  block->getStructInfo().owned = true;
  feed(SScFreeBuildOffer{seat});
  // Keeps just the seat, which onFreeBuildSquare needs to know who builds. The amount is lost
  // here, so the block has to be looked up first.
  pending_ = {.seat = seat};
}

void TutorialServer::TAKE_OVER_ASK(int seat) { feed(SScTakeoverOffer{seat}); }

void TutorialServer::TAKE_OVER_OK(int seat, int square) {
  const CObjectPlayer* piece = inGame().getObjectPlayer(seat);
  const int here = piece ? piece->m_curPos : 0;
  const CObjectBlock* bought = inGame().getObjectBlock(here);
  CObjectBlock* target = inGame().getObjectBlock(square == 0 ? here : square);
  if (!bought || !target) return;

  const bool mine = seat == kMySeat;
  // The price is that of the square under the piece, even when the target is another one. It uses
  // the room's stake, while building prices use kStake.
  const int64_t price = rules().GetRealTakePrice(kMap, global().getRoomInfo()->stake, here, bought->getStructInfo());
  // The buyer must have more than the price: with 500 in cash, a price of 500 is refused and
  // nothing changes.
  if (price >= cashOf(seat)) return;

  target->getStructInfo().owned = true;
  feed(SScSquareTakenOver{seat, seat == kCoachSeat ? kMySeat : kCoachSeat, here});
  // The player's payment is credited to the coach. The coach's goes to the bank, so it adds
  // nothing to the player's cash.
  MONEY_STATE(seat, MoneyMoveKind::Payment, price, mine ? kCoachSeat : kBankSeat);
  pending_.seat = seat;
  pending_.amount = square;
}

void TutorialServer::ISLAND_CHARGE_CHOOSE(int seat, int turnsSpent) {
  // Sends the turns that remain. One turn spent leaves kIslandTurns - 1, a negative count leaves
  // all of them, and a count beyond kIslandTurns leaves 0. The coach gets no offer.
  if (seat == kMySeat) feed(SScIslandOffer{seat, kIslandTurns - std::clamp(turnsSpent, 0, kIslandTurns)});
}

void TutorialServer::ISLAND_PAYKIND(int seat, IslandChoice way, int card, int square) {
  constexpr uint8_t kPaidRemark = 4;
  if (seat != kMySeat) return;
  // Paying sends only a remark here; the escape charge itself is taken in onIslandChoice. Every
  // choice other than Pay goes on to the line below as the use of a card.
  if (way == IslandChoice::Pay) return feed(SScGameRemark{seat, {kPaidRemark}});
  feed(SScChanceCardUsed{.serverSeat = seat, .card = static_cast<ChanceCard>(card), .square = square});
}

void TutorialServer::FINISH_WARNNING(int seat, int square) { feed(SScEndThreat{seat, square}); }

void TutorialServer::RETURN_CHANCECARD(int seat, ChanceCard card) {
  const stMapRgnInfo* map = rules().GetMapRgnInfo(kMap);
  if (!map) return;
  if (card == ChanceCard::GoToStart) {
    // Must come before the move, because PLAYER_MOVE resets pending_ and with it the seat that
    // gets the salary.
    WITHDRAW(pending_.seat);
    PLAYER_MOVE(seat, map->startSquare);
  } else if (card == ChanceCard::GoToTax) {
    PLAYER_MOVE(seat, map->taxSquare);
  }
}

// The message carries the balances after the move, worked out from the present cash: a payer with
// 1000 who gives 300 to a payee with 200 is sent as 700 and 500. The amount is not limited here,
// so a caller that must not push the payer below 0 has to cap it first, as SCRIPT_MONEY_STATE
// does.
void TutorialServer::MONEY_STATE(int payer, MoneyMoveKind kind, int64_t amount, int payee) {
  if (payer == kCoachSeat && kind == MoneyMoveKind::Tax) amount = taxOf(payer);
  feed(SScPlayMoneyState{.payer = payer,
                         .payerCash = cashOf(payer) - amount,
                         .payee = payee,
                         .payeeCash = payee == kBankSeat ? 0 : cashOf(payee) + amount,
                         .amount = amount,
                         .kind = kind});
}

void TutorialServer::SCRIPT_MONEY_STATE(int payer, int square, MoneyMoveKind kind, int payee) {
  const CObjectBlock* block = inGame().getObjectBlock(square);
  if (!block) return;
  const int64_t price = GetRealConPrice(square, block->getStructInfo());
  // A seat pays no more than it has: a price of 800 against 500 in cash moves 500. The bank has no
  // such limit and pays the full price.
  MONEY_STATE(payer, kind, payer == kBankSeat ? price : std::min(price, cashOf(payer)), payee);
}

// The cash sent is the new balance, while salary and change both hold the amount: 1000 in cash and
// a salary of 200 give 1200, 200 and 200. The bank money is passed on as it is.
void TutorialServer::WITHDRAW_MONEY(int seat, int64_t amount, MoneyStateKind kind) {
  const cPlayer* player = global().GetPlayerInfo(seat);
  if (!player) return;
  feed(SScUserMoneyState{.serverSeat = seat,
                         .bankMoney = player->user.bankMoney,
                         .cash = player->state.cash + amount,
                         .salary = amount,
                         .change = amount,
                         .showsSalary = true,
                         .kind = kind,
                         .prizeMoney = global().getEtcRoomInfo()->prizeMoney});
}

void TutorialServer::WITHDRAW(int seat) {
  WITHDRAW_MONEY(seat, rules().GetWithdrawMoney(kStake), MoneyStateKind::Salary);
}

// The coach is charged at once. The player only gets the bill, and onTaxChecked later takes the
// amount kept in pending_, so that has to be stored before the bill goes out.
void TutorialServer::DOTOTAX(int seat) {
  const int64_t tax = taxOf(seat);
  pending_.seat = seat;
  pending_.amount = tax;
  if (seat == kCoachSeat) return MONEY_STATE(seat, MoneyMoveKind::Tax, tax);
  feed(SScTaxDue{.serverSeat = seat, .tax = tax, .estate = CObjectBoard::GetTotEstate(seat)});
}

void TutorialServer::Bankruptcy(int seat) {
  const cPlayer* player = global().GetPlayerInfo(seat);
  // A seat without a player is still reported, with an empty SeatState.
  feed(SScBankruptcy{seat, player ? player->state : SeatState{}});
}

}  // namespace quenza
