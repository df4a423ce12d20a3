// TutorialServer: its answers to the game scene's requests, and what it remembers between them.
#include "board/object_block.h"
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "game/scene_game.h"
#include "protocol/game/square_records.h"
#include "protocol/game/turn_records.h"
#include "protocol/message.h"
#include "rules/ability.h"
#include "rules/rgn_info.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "state/global.h"
#include "tutorial/tutorial_server.h"

namespace quenza {
namespace {

constexpr int kOrderRevealMs = 500;
constexpr int kOrderCloseMs = 3000;

// Also guards the index into turnsPlayed_, which has room for seats 0 and 1 only.
bool isPlayingSeat(int seat) { return seat == kMySeat || seat == TutorialServer::kCoachSeat; }

}  // namespace

// Covers all that is kept between requests. A new field of that sort must be reset here too, or it
// carries over into the next run.
void TutorialServer::reset() {
  setSAuto(false);
  pending_ = {};
  turnsPlayed_ = {};
  nextSeat_ = kMySeat;
}

void TutorialServer::InGameTurnStateUp(int seat) {
  if (!isPlayingSeat(seat)) return;
  ++turnsPlayed_[seat];
  // The automatic mode plays for this seat, in onArrival and onTakeOver. After seat 0 finishes a
  // turn it is seat 1, and the other way round.
  nextSeat_ = seat == kMySeat ? kCoachSeat : kMySeat;
}

int TutorialServer::GetGameTurnState(int seat) const { return isPlayingSeat(seat) ? turnsPlayed_[seat] : 0; }

void TutorialServer::record(Action action) { system_.setButtonClick(Tag(action), false); }

// Offers the request to each command in turn. A handler runs only if argumentsOf yields the
// arguments of its command, and a request that fits none of them has no effect.
void TutorialServer::OnMessage(const defaulTel& request) {
  // A handler takes exactly what its command takes, or this does not compile.
  const auto answer = [&]<class... Params>(void (CSceneGame::*command)(int, CStateMachine*, Params...),
                                           void (TutorialServer::*handler)(Params...)) {
    if (const auto* arguments = request.argumentsOf(command)) std::apply(std::bind_front(handler, this), *arguments);
  };
  answer(&CSceneGame::NET_DONE_THROW, &TutorialServer::onRoll);
  answer(&CSceneGame::NET_DONE_MOVE_PLAYER, &TutorialServer::onArrival);
  answer(&CSceneGame::NET_CHANGE_STRUCT, &TutorialServer::onBuild);
  answer(&CSceneGame::NET_ISLAND_CHARGE_PAY, &TutorialServer::onIslandChoice);
  answer(&CSceneGame::NET_CHANCE_CARD_CHECK, &TutorialServer::onChanceCard);
  answer(&CSceneGame::NET_CHANGE_STRUCT_SHOW, &TutorialServer::onFreeBuildSquare);
  answer(&CSceneGame::NET_TAX_CHECK, &TutorialServer::onTaxChecked);
  answer(&CSceneGame::NET_TAKE_OVER, &TutorialServer::onTakeOver);
  answer(&CSceneGame::NET_DECIDED_PLAY_TURN, &TutorialServer::onOrderCard);
}

// No dice are thrown here. The script gets the power through DiceCheck, and a throw reaches the
// scene through DICE_THROW.
void TutorialServer::onRoll(int power, ThrowMode) {
  system_.ScriptFunctionCall("DiceCheck", power);
  record(Action::Rolled);
}

void TutorialServer::onArrival() {
  // True while a scripted move is being played out and its tax has not yet been asked for. The
  // automatic mode never follows a step.
  const bool followsStep = !getSAuto() && pending_.underWay && !pending_.done;
  // The coach's arrival in such a step is not recorded, so the script does not see Arrived for it.
  if (followsStep && pending_.seat == kCoachSeat) return;
  record(Action::Arrived);
  if (getSAuto()) ProcessBoardBlock(nextSeat_);
  // Nothing in this class sets the card; it comes in through GetChanceCardInfo. As PLAYER_MOVE
  // puts it back to -1, it must be filled in after the move has been started.
  if (followsStep && pending_.card == Tag(ChanceCard::GoToTax)) {
    DOTOTAX(pending_.seat);
    // Lets onTaxChecked take the money outside the automatic mode, and keeps a second arrival from
    // asking for the tax again.
    pending_.done = true;
  }
}

void TutorialServer::ProcessBoardBlock(int seat) {
  const CObjectPlayer* piece = inGame().getObjectPlayer(seat);
  const CObjectBlock* block = piece ? inGame().getObjectBlock(piece->m_curPos) : nullptr;
  if (!block) return;
  const SquareType type = block->getRule().type;
  if (type == SquareType::Start) return system_.CompleteActionType(ActionBit::Start);
  if (type == SquareType::Island || type == SquareType::SpaceIsland)
    return ISLAND_CHARGE_CHOOSE(seat, /*turnsSpent=*/1);
  if (type == SquareType::Tax) return DOTOTAX(seat);
  // Besides cities and tourist squares, every type from Gate upwards can be built on or charged
  // for. This leans on the order of SquareType, so a new type's place in the enum decides how it
  // is treated here.
  if (type != SquareType::City && !isTouristSquare(type) && type < SquareType::Gate) return;

  const stSTRUCT_INFO& state = block->getStructInfo();
  // A free square, or one's own, leads to building. On another's square the toll comes first and
  // the takeover offer after it. The toll is the price of what stands there, limited to the
  // visitor's cash.
  if (!state.owned || state.owner == seat) return CHANGE_STRUCT_ASK(seat, block->getIndex(), 0);
  SCRIPT_MONEY_STATE(seat, block->getIndex(), MoneyMoveKind::Toll, state.owner);
  TAKE_OVER_ASK(seat);
}

void TutorialServer::onBuild(int square, bool /*accepted*/, const stSTRUCT_CELL& chosen) {
  CObjectBlock* block = inGame().getObjectBlock(square);
  if (!block) return;
  record(Action::Built);
  system_.CompleteActionType(ActionBit::Build);
  if (IsStructBuild(chosen, enPROPERTY_KIND::Landmark)) system_.CompleteActionType(ActionBit::Landmark);

  // Starts from the cells that already stand, since the message describes the whole square. If one
  // kind stands and another is chosen, the message shows both, while the price below covers only
  // the chosen one.
  stSTRUCT_INFO state{.owned = true, .owner = kMySeat, .cell = block->getStructInfo().cell};
  for (const enPROPERTY_KIND kind : kPropertyKinds) {
    if (IsStructBuild(chosen, kind)) SetStructBuild(state, kind);
  }
  block->getStructInfo().owner = kMySeat;
  feed(SScStructureChanged{kMySeat, square, state});
  // As in the popups: the lesson on cities leaves abilities out.
  const bool resort = isTouristSquare(block->getRule().type);
  // Only tourist squares use the ability. Dividing by a double keeps the fraction, which whole
  // numbers would cut to 0 for any value below kPerMille.
  const double discount =
      resort ? CObjectBoard::GetApplyAbility(Ability::BuildDiscount, kMySeat) / double{kPerMille} : 0;
  MONEY_STATE(kMySeat, MoneyMoveKind::Silent, GetRealConPrice(square, {.cell = chosen}, discount));
}

void TutorialServer::onIslandChoice(IslandChoice choice) {
  // The choice is added to the action's number, 1. Choices must stay within 0 to 2, as a 3 would
  // read as Built, which is 4.
  system_.setButtonClick(Tag(Action::IslandChoice) + Tag(choice), false);
  if (choice != IslandChoice::Pay) return;
  MONEY_STATE(kMySeat, MoneyMoveKind::Silent, global().getRgnInfo()->GetEscapeCharge(kStake));
}

void TutorialServer::onChanceCard(bool use, bool keep) {
  system_.setButtonClick(cScriptSystem::kPopupButton, true);
  const ChanceCardMode mode = global().getRgnInfo()->GetGkTypeData(pending_.card).mode;
  // With an Optional card the player's answer is in `keep`; in every other mode it is in `use`.
  // The script gets one value for both, along with the mode.
  const bool choice = mode == ChanceCardMode::Optional ? keep : use;
  scriptMgr().CallFn("ChanceCardInfo", std::array<int, 4>{pending_.seat, pending_.card, Tag(mode), choice});
  record(Action::CardAnswered);
}

void TutorialServer::onFreeBuildSquare(int square, bool /*accepted*/) {
  // The seat is the one that START_STRUCT stored, so it must be read before pending_ is cleared.
  // The player gets a build offer for the square, while the coach builds there at level 0 and
  // pays.
  CHANGE_STRUCT_ASK(pending_.seat, square, 0);
  pending_ = {};
  system_.SetCtrl(ScriptCtrl::Choice, 1);
}

void TutorialServer::onTaxChecked() {
  // Outside the automatic mode money moves only after onArrival has marked the step as done.
  // Clearing pending_ drops that mark, so a repeated check takes nothing more. In either case the
  // Tax action is completed.
  if (getSAuto() || pending_.done) {
    MONEY_STATE(pending_.seat, MoneyMoveKind::Tax, pending_.amount);
    record(Action::TaxPaid);
    pending_ = {};
  }
  system_.CompleteActionType(ActionBit::Tax);
}

void TutorialServer::onTakeOver(bool accepted) {
  // Square 0 stands for the one under the piece. Outside the automatic mode the answer is only
  // recorded, and the purchase is left to the script's own TAKE_OVER_OK.
  if (accepted && getSAuto()) TAKE_OVER_OK(nextSeat_, 0);
  record(accepted ? Action::TakeOverAccepted : Action::TakeOverDeclined);
  system_.CompleteActionType(ActionBit::TakeOver);
}

void TutorialServer::onOrderCard(int card) {
  CObjectBoard* board = inGame().getObjectBoard();
  if (!board) return;
  feed(SScOrderCardPicked{.serverSeat = kMySeat, .card = card});
  board->BOARD_DECIDED_PLAY_TURN_ANI(kOrderRevealMs, nullptr);
  board->BOARD_DECIDED_PLAY_TURN_ANI_END(kOrderCloseMs, nullptr);
  // The coach gets the card that the player left: 1 if the player took 0, otherwise 0.
  feed(SScOrderCardPicked{.serverSeat = kCoachSeat, .card = card == 0 ? 1 : 0});
  system_.CompleteActionType(ActionBit::PlayOrder);
}

}  // namespace quenza
