// Payments, salary, tax, debt and bankruptcy, and the other changes to a seat. The balances are the server's: the
// client copies them and shows the way there.
#include <cmath>
#include <limits>

#include "base/random.h"
#include "game/messages/board_handler.h"
#include "game/messages/card_icons.h"
#include "game/ui_hud.h"
#include "protocol/game/turn_records.h"
#include "rules/ability.h"
#include "rules/rgn_info.h"
#include "ui/node_helpers.h"

namespace quenza {
namespace {

// The draw is added to SE::TollReceived1, so the voices must have consecutive values from there
// on.
constexpr int kTollVoiceCount = 2;
constexpr int kBankruptVoiceCount = 3;

// Gives 1500 for 1.5. A value too large for an int, an infinity or NaN gives 0, because converting
// it would be undefined behaviour. The limit becomes 2147483648 as a float, so the comparison has
// to be strict.
int toMilliseconds(float seconds) {
  const float milliseconds = seconds * 1000;
  const bool fits = std::abs(milliseconds) < static_cast<float>(std::numeric_limits<int>::max());  // not so for NaN
  return fits ? static_cast<int>(milliseconds) : 0;
}

// Each handler that checks its record does so before it changes a balance or a panel, so a refused
// message leaves those as they were. Balances are then overwritten with the server's figures
// instead of being worked out here.
class MoneyMessages : public BoardHandler {
 public:
  using BoardHandler::BoardHandler;

  // The payer or the payee may be a seat without a piece. Such a side has its cash neither checked
  // nor copied, and the other side is settled alone.
  bool onMovement(const SScPlayMoneyState& move) {
    const auto isSound = [](int serverSeat, WireAmount cash) { return !pieceOf(serverSeat) || isAmount(cash); };
    if (!isAmount(move.amount) || !isSound(move.payer, move.payerCash) || !isSound(move.payee, move.payeeCash)) {
      return refuse();
    }
    scene_->removeChildWithZorderTag(GameLayer::Decision, PopupId::AttackDefence);
    scene_->removeChildWithZorderTag(GameLayer::Decision, PopupId::TollDefence);
    // This comes before the early return below, so a lucky item that brought the toll down to
    // nothing is still shown.
    applyLuckyItem(move);
    if (pieceOf(move.payer) && pieceOf(move.payee)) {
      if (move.kind == MoneyMoveKind::Toll) announceToll(move);
      // When two players are involved, a zero amount with both balances already right leaves
      // nothing to animate, so settling and the flying money are skipped. The toll has been
      // announced by then.
      if (changesNothing(move)) return false;
    }
    if (pieceOf(move.payer)) settlePayer(move);
    if (pieceOf(move.payee)) settlePayee(move);
    // A Silent movement still updates the balances above and leaves out just the animation.
    if (move.kind != MoneyMoveKind::Silent) board_.BOARD_PLAY_MONEY(toMilliseconds(move.delaySeconds), scene_, move);
    return true;
  }

  // Cash, bank money and prize money are replaced by the server's values, while accumulatedTotal
  // grows by the change in each message.
  bool onMoneyState(const SScUserMoneyState& money) {
    cPlayer* player = playerOf(money.serverSeat);
    if (!player || !isAmount(money.cash) || !isAmount(money.bankMoney) || !isAmount(money.change) ||
        !isAmount(money.salary) || !isAmount(money.prizeMoney)) {
      return refuse();
    }
    showLuckyItem(money.serverSeat, money.luckySkillId);
    player->state.accumulatedTotal += money.change;
    player->state.cash = money.cash;
    player->user.bankMoney = money.bankMoney;
    global().getEtcRoomInfo()->prizeMoney = money.prizeMoney;
    // A salary is handed to the piece here, without refreshing the prize panel as the other kinds
    // do.
    if (money.kind == MoneyStateKind::Salary) {
      prepareSalary(money);
    } else {
      board_.BOARD_CHANGE_PANNEL_GAINMONEY(0, scene_);
    }
    return true;
  }

  bool onPrizeMoney(const SScPrizeMoney& prize) {
    if (!isAmount(prize.prizeMoney)) return refuse();
    global().getEtcRoomInfo()->prizeMoney = prize.prizeMoney;
    board_.BOARD_CHANGE_PANNEL_GAINMONEY(0, scene_);
    return true;
  }

  // The question goes to the local player alone, but the lucky item and the shield on the tax
  // square are shown for whichever seat is due.
  bool onTaxDue(const SScTaxDue& due) {
    if (!pieceOf(due.serverSeat) || !isAmount(due.estate)) return refuse();
    if (isMe(due.serverSeat)) askForTax(due);
    showLuckyItem(due.serverSeat, due.luckySkillId);
    if (due.luckySkillId > 0) showIcon(map_.taxSquare, CardIcon::Shield);
    return true;
  }

  bool onSellOffer(const SScSellOffer& offer) {
    if (!pieceOf(offer.serverSeat) || !isAmount(offer.debt) || !isAmount(offer.loanPrice)) return refuse();
    // With a debt of 500 and 320 in cash, the shortfall is 180. It rests on the client's copy of
    // the cash, so earlier payments must have been applied by now.
    const int64_t shortfall = offer.debt - playerOf(offer.serverSeat)->state.cash;
    // The offer is stored for any seat and before the popup is asked for. The popup call itself
    // does not carry the loan price or the skill.
    board_.setLoanOffer({offer.loansLeft, shortfall, offer.loanPrice, offer.luckySkillId});
    if (isMe(offer.serverSeat)) {
      board_.BOARD_POP_MUST_SELL_FOR_TOLL(0, scene_, offer.serverSeat, shortfall, offer.loansLeft);
    } else {
      showBubble(offer.serverSeat, Bubble::RaisingMoney, kBubbleMs);
    }
    showLuckyItem(offer.serverSeat, offer.luckySkillId);
    return true;
  }

  // Cash and panel are set before the check for a known bankruptcy, so a repeated message still
  // puts them right. The collapse, the voice and the change of focus happen just once.
  bool onBankruptcy(const SScBankruptcy& bankruptcy) {
    constexpr int kCollapseMs = 2000;
    CObjectPlayer* piece = pieceOf(bankruptcy.serverSeat);
    if (!piece) return refuse();
    playerOf(bankruptcy.serverSeat)->state.cash = 0;
    if (CUIHud* panel = board_.getHud(seatOf(bankruptcy.serverSeat))) retirePanel(*panel);
    if (piece->m_bBankrupt) return true;  // long known: a game that is rejoined says it again
    piece->PLAYER_BANKRUPT(kCollapseMs, scene_);
    if (isMe(bankruptcy.serverSeat)) playEffect(SE::Bankrupt1 + clientRandom().below(kBankruptVoiceCount));
    board_.BOARD_DEFAULT_FOCUS(0, scene_);
    return true;
  }

  // The mode is recorded even after the end of the game. The panel is left alone then, because the
  // end of play has already switched its display off.
  bool onAutoPlayChanged(const SScAutoPlayChanged& change) {
    cPlayer* player = playerOf(change.serverSeat);
    if (!player) return refuse();
    player->state.autoPlay = change.mode;
    if (scene_->getGameOver()) return false;
    if (CUIHud* panel = board_.getHud(seatOf(change.serverSeat))) panel->setAutoPlayer(change.mode);
    // Once the server plays for the local player, questions still open on the screen no longer
    // need an answer.
    if (isMe(change.serverSeat) && change.mode != AutoPlayMode::Off) scene_->removeQuestions();
    return true;
  }

  bool onDiceItemUsed(const SScDiceItemUsed& use) {
    // Another player's dice item changes nothing here, and its record is accepted without looking
    // at the kind.
    if (!isMe(use.serverSeat)) return true;
    // The kind is passed on below as a plain int, so anything but Odd and Even has to be stopped
    // here.
    if (use.kind != DiceItemKind::Odd && use.kind != DiceItemKind::Even) return refuse();
    myUser().clovers = use.clovers;
    myPlayer().state.oddEvenUses = use.usesLeft;
    board_.BOARD_USE_DICE_FUNC(0, scene_, static_cast<int>(use.kind));
    return true;
  }

 private:
  // Does nothing when the seat has no piece or the skill has no known effect. An island allowance
  // is stored on the piece for later, and the other effects are shown at once.
  void applyLuckyItem(const SScPlayMoneyState& move) {
    CObjectPlayer* piece = pieceOf(move.luckyServerSeat);
    const std::optional<SkillEffect> effect = effectOfSkill(move.luckySkillId);
    if (!piece || !effect) return;
    if (effect == SkillEffect::IslandAllowance) {  // shown when the piece has landed
      piece->m_luckySkill = move.luckySkillId;
      piece->m_luckyValue = move.amount;
      return;
    }
    showLuckyItem(move.luckyServerSeat, move.luckySkillId);
    if (effect == SkillEffect::TaxExemption) showIcon(piece->m_curPos, CardIcon::Shield);
    if (effect == SkillEffect::PrizeBonus) {
      // The movement's amount is the bonus itself, so the local prize money grows by it and the
      // displayed total follows.
      global().getEtcRoomInfo()->prizeMoney += move.amount;
      board_.refreshTotalGameMoney(global().getEtcRoomInfo()->prizeMoney);
    }
  }

  // The toll is shown on the square under the payer, since the record does not name one. The payer
  // and the payee each hear their own sound, and other players hear none from here.
  void announceToll(const SScPlayMoneyState& move) {
    CObjectBlock* square = squareUnder(move.payer);
    if (square && move.amount != 0) square->BLOCK_EFFECT_TOLLS(0, scene_, seatOf(move.payer), move.amount);
    if (isMe(move.payer)) playEffect(SE::TollPaid);
    if (!isMe(move.payee)) return;
    // More than half of the stake's starting money counts as big. With a start of 1000000, a toll
    // of 500001 is big and one of 500000 is not.
    const bool big = move.amount > global().getRgnInfo()->GetWithdrawInitMoney(room().stake) / 2;
    playEffect(big ? SE::TollReceivedBig : SE::TollReceived1 + clientRandom().below(kTollVoiceCount));
  }

  // The caller must have found a piece on both seats, because both player records are used here
  // without a check.
  static bool changesNothing(const SScPlayMoneyState& move) {
    return move.amount == 0 && playerOf(move.payer)->state.cash == move.payerCash &&
           playerOf(move.payee)->state.cash == move.payeeCash;
  }

  void settlePayer(const SScPlayMoneyState& move) {
    SeatState& payer = playerOf(move.payer)->state;
    // The old balance goes to the board before it is overwritten, otherwise the previous and the
    // new cash would be the same.
    board_.setPayerPreviousCash(+payer.cash);
    payer.cash = move.payerCash;
    if (move.kind == MoneyMoveKind::Toll || move.kind == MoneyMoveKind::Tax) grieve(move.payer);
  }

  // Mirrors settlePayer, with the mood chosen by kind: a Toll or Gain cheers the payee, while a
  // Penalty makes the payee grieve.
  void settlePayee(const SScPlayMoneyState& move) {
    SeatState& payee = playerOf(move.payee)->state;
    board_.setPayeePreviousCash(+payee.cash);
    payee.cash = move.payeeCash;
    if (move.kind == MoneyMoveKind::Toll || move.kind == MoneyMoveKind::Gain) cheer(move.payee);
    if (move.kind == MoneyMoveKind::Penalty) grieve(move.payee);
  }

  void prepareSalary(const SScUserMoneyState& money) {
    // The lap is counted together with the salary display, so a salary that is not to be shown
    // does not raise the count.
    if (CObjectPlayer* piece = pieceOf(money.serverSeat); piece && money.showsSalary) {
      piece->PLAYER_READY_SALARY_MONEY(scene_, money);
      ++piece->m_roundCount;
    }
    CUIHud* panel = board_.getHud(kMySeat);
    if (panel && money.boosterUsed && isMe(money.serverSeat)) panel->playEffectSalaryBooster();
  }

  // A lucky skill answers the tax at once, without a popup. Otherwise the popup gets the cash, the
  // full tax and the discount. With an estate of 1000000, a rate of 0.1 and an ability of 200 per
  // mille, the tax is 100000, the payable part 80000 and the discount 20000.
  void askForTax(const SScTaxDue& due) {
    if (due.luckySkillId != 0) return scene_->NET_TAX_CHECK(0, nullptr);
    const int ability = CObjectBoard::GetApplyAbility(Ability::FeeDiscount, kMySeat);
    const double rate = global().getRgnInfo()->GetTaxRate(room().stake);
    const auto tax = static_cast<int64_t>(static_cast<double>(due.estate) * rate);
    // The fraction is cut off the payable part, so rounding falls in the player's favour and the
    // discount passed below takes up the rest.
    const auto payable = static_cast<int64_t>(static_cast<double>(tax) * (double{kPerMille} - ability) / kPerMille);
    board_.BOARD_POP_TAX(0, scene_, myPlayer().state.cash, tax, tax - payable);
  }

  // The local player's panel stays touchable for its exit button.
  static void retirePanel(CUIHud& panel) {
    if (panel.getSeat() == kMySeat) {
      panel.setExitBtnVisible(true);
    } else {
      ccvxRecursiveSetIsTouchEnabled(&panel, false);
    }
    panel.setAsset(0);
    panel.setTotalAsset(0);
  }
};

}  // namespace

// The table is built on the first call and shared by later ones. A new handler must be entered
// here to be reached.
Dispatch dispatchMoneyMessage(CSceneGame& scene, Packet& packet) {
  static const MessageTable<MoneyMessages> table{
      &MoneyMessages::onMovement,        &MoneyMessages::onMoneyState,   &MoneyMessages::onPrizeMoney,
      &MoneyMessages::onTaxDue,          &MoneyMessages::onSellOffer,    &MoneyMessages::onBankruptcy,
      &MoneyMessages::onAutoPlayChanged, &MoneyMessages::onDiceItemUsed,
  };
  return dispatchTo(table, scene, packet);
}

}  // namespace quenza
