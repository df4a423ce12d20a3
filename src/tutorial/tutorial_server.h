// Plays the server's part in the board tutorial: it hands the game scene the messages that the script asks for, and
// answers the scene's requests. Seat 0 is the player and seat 1 the coach. What names no seat or square does nothing.
#pragma once

#include <array>
#include <cstdint>

#include "base/property.h"
#include "protocol/chance_card.h"
#include "protocol/game/money_records.h"
#include "protocol/requests/game_requests.h"
#include "protocol/struct_info.h"

namespace quenza {

class cScriptSystem;
class Message;
struct defaulTel;

class TutorialServer {
 public:
  static constexpr int kCoachSeat = 1;
  // The tutorial is played on the first board, at the lowest stake.
  static constexpr int kMap = 0;
  static constexpr int kStake = 0;

  // The move or chance card that is being played out.
  struct PendingStep {
    int seat = -1;
    int card = -1;
    bool underWay = false;
    int64_t amount = -1;  // a tax, or a square
    bool done = false;
  };

  explicit TutorialServer(cScriptSystem& system) : system_(system) {}
  void reset();
  void OnMessage(const defaulTel& request);

  // While on, a piece that arrives gets what its square brings without the script's help.
  QZ_PROPERTY(bool, SAuto);
  // Counts a finished turn of seat 0 or 1.
  void InGameTurnStateUp(int seat);
  int GetGameTurnState(int seat) const;
  PendingStep& GetChanceCardInfo() { return pending_; }

  // These four leave the step waiting for the board, DICE_THROW only for the player's own throw.
  void DECISION_PLAY_TURN();
  void DICE_THROW(int first, int second, int seat);
  void PLAYER_MOVE(int seat, int square);
  void CREATE_FESTIVAL(const std::array<int, 3>& squares);

  // A level is the highest enPROPERTY_KIND that stands.
  void CHANGE_STRUCT_BUILD(int seat, int square, int level);
  // The player is asked; the coach builds and pays.
  void CHANGE_STRUCT_ASK(int seat, int square, int level);
  void RGN_CHANGED(int seat, int square, int level, bool owned);
  void clearSquare(int square, int resortLevel);
  bool IS_STRUCT(int owner, int square, int kind) const;
  // A negative square is the one that was last taken over.
  void START_STRUCT(int seat, int square);
  void TAKE_OVER_ASK(int seat);
  // Square 0 is the one that the piece stands on.
  void TAKE_OVER_OK(int seat, int square);

  void TURN_CHANGED(int seat, int secondsLeft, int turnsLeft);
  void ISLAND_CHARGE_CHOOSE(int seat, int turnsSpent);
  void ISLAND_PAYKIND(int seat, IslandChoice way, int card = 0, int square = 0);
  void FINISH_WARNNING(int seat, int square);
  void RETURN_CHANCECARD(int seat, ChanceCard card);

  // The coach's tax is worked out here, whatever the amount.
  void MONEY_STATE(int payer, MoneyMoveKind kind, int64_t amount, int payee = kBankSeat);
  // The amount is what the square's buildings cost, or all that the payer has.
  void SCRIPT_MONEY_STATE(int payer, int square, MoneyMoveKind kind, int payee);
  void WITHDRAW_MONEY(int seat, int64_t amount, MoneyStateKind kind);
  // The salary.
  void WITHDRAW(int seat);
  void DOTOTAX(int seat);
  void Bankruptcy(int seat);
  static int64_t buildPrice(int square, int level);

  // Hands any message to the game scene.
  static void feed(const Message& message);

 private:
  // What scripts learn through CHECK_ACT.
  enum class Action {
    Rolled = 0,
    IslandChoice = 1,  // plus the choice
    Built = 4,
    CardAnswered = 5,
    Arrived = 6,
    TaxPaid = 7,
    TakeOverDeclined = 8,
    TakeOverAccepted = 9,
  };
  // And through CHECK_ACTION.
  enum class ActionBit { PlayOrder = 0, Build = 2, Start = 3, Landmark = 4, TakeOver = 7, Tax = 9 };

  static int64_t GetRealConPrice(int square, const stSTRUCT_INFO& state, double discountRate = 0);
  void record(Action action);
  void ProcessBoardBlock(int seat);

  void onRoll(int power, ThrowMode mode);
  void onArrival();
  void onBuild(int square, bool accepted, const stSTRUCT_CELL& chosen);
  void onIslandChoice(IslandChoice choice);
  void onChanceCard(bool use, bool keep);
  void onFreeBuildSquare(int square, bool accepted);
  void onTaxChecked();
  void onTakeOver(bool accepted);
  void onOrderCard(int card);

  cScriptSystem& system_;
  PendingStep pending_;
  std::array<int, 2> turnsPlayed_{};
  int nextSeat_ = 0;
};

}  // namespace quenza
