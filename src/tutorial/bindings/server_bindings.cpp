// The moves that the board tutorial makes in the server's place.
#include "board/board_context.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "protocol/game/square_records.h"
#include "protocol/message.h"
#include "script/script_system.h"
#include "tutorial/bindings/game_library.h"
#include "tutorial/tutorial_server.h"

namespace quenza::bindings {
namespace {

using Face = Within<1, 6>;

TutorialServer& referee() { return scriptSystem().server(); }

Then LuaDecisionPlay() {
  referee().DECISION_PLAY_TURN();
  return Then::Wait;
}

// The three squares reach CREATE_FESTIVAL in the order given, and one that has no block calls off
// the whole festival.
Then LuaFestival(int first, int second, int third) {
  referee().CREATE_FESTIVAL({first, second, third});
  return Then::Wait;
}

Then LuaPlayerMove(int seat, int square) {
  referee().PLAYER_MOVE(seat, square);
  return Then::Wait;
}

void LuaTurnChanged(int seat, int secondsLeft, int turnsLeft) { referee().TURN_CHANGED(seat, secondsLeft, turnsLeft); }
// The unnamed int holds the place of the script's first argument. The dice come second and third,
// each limited to 1 to 6 by Face, and the seat comes last, unlike in the neighbouring bindings.
void LuaSetDiceNum(int, Face first, Face second, int seat) { referee().DICE_THROW(first, second, seat); }

void LuaStructAsk(int seat, int square, int level) { referee().CHANGE_STRUCT_ASK(seat, square, level); }
void LuaStructBuild(int seat, int square, int level) { referee().CHANGE_STRUCT_BUILD(seat, square, level); }
void LuaStartStruct(int seat, int square) { referee().START_STRUCT(seat, square); }
bool LuaIsStruct(int owner, int square, int kind) { return referee().IS_STRUCT(owner, square, kind); }
void LuaTakeOverAsk(int seat) { referee().TAKE_OVER_ASK(seat); }
void LuaTakeOverOK(int seat, int square) { referee().TAKE_OVER_OK(seat, square); }
// Goes straight to the scene through feed, so neither the board's blocks nor the pending step is
// touched here.
void LuaBlockMonopoly(int group, bool held) { TutorialServer::feed(SScMonopoly{group, held}); }
void LuaCheckFinish(int seat, int square) { referee().FINISH_WARNNING(seat, square); }

// The flag does two jobs: anything but 0 means that the land is owned, and the same value is then
// cast to the StructMode that BLOCK_DESTROY_LAND gets. A flag of 0 sends only the land message,
// with owned false.
void LuaRgnChanged(int seat, int square, int level, int flag) {
  referee().RGN_CHANGED(seat, square, level, flag != 0);
  CObjectBlock* block = inGame().getObjectBlock(square);
  if (block && flag != 0) block->BLOCK_DESTROY_LAND(0, nullptr, 0, static_cast<StructMode>(flag));
}

void LuaSelectBuildClear(int square) { referee().clearSquare(square, /*resortLevel=*/0); }

// Walks every block index and clears with resortLevel 1, where the clearing of a single square
// sends 0.
void LuaAllBuildClear() {
  for (int square = 0; square < inGame().getObjectBlockCount(); ++square)
    referee().clearSquare(square, /*resortLevel=*/1);
}

void LuaCloseWindow() { cScriptSystem::WindowClose(); }

void LuaIslandOpen(int seat, int turnsSpent, int) { referee().ISLAND_CHARGE_CHOOSE(seat, turnsSpent); }
// Leaves card and square at their defaults, which ISLAND_PAYKIND does not read for Pay.
void LuaIslandPay(int seat) { referee().ISLAND_PAYKIND(seat, IslandChoice::Pay); }
// The card stays a plain int here and becomes a ChanceCard only in ISLAND_PAYKIND.
void LuaIsLandCard(int seat, int card, int square) {
  referee().ISLAND_PAYKIND(seat, IslandChoice::UseCard, card, square);
}
void LuaReturnChanceCard(int seat, ChanceCard card, int) { referee().RETURN_CHANCECARD(seat, card); }

void LuaMoneyState(int payer, int square, MoneyMoveKind kind, int payee) {
  referee().SCRIPT_MONEY_STATE(payer, square, kind, payee);
}

int LuaStartingMoney() { return static_cast<int>(board_context::startingMoney()); }
// The server works in int64_t, so a price has to fit into an int to reach the script whole.
int LuaBuildPrice(int square, int level) { return static_cast<int>(TutorialServer::buildPrice(square, level)); }

void LuaTax(int seat) { referee().DOTOTAX(seat); }
void LuaWithDraw(int seat) { referee().WITHDRAW(seat); }
void LuaBankruptcy(int seat) { referee().Bankruptcy(seat); }

}  // namespace

// The strings are the names that scripts call, and some differ from the functions behind them,
// such as WCLOSE and RETURN_CCARD. Renaming a function leaves scripts alone, while changing a
// string breaks them. The list has no closing null entry, which luaL_setfuncs would need.
Table server() {
  static constexpr luaL_Reg kBindings[]{
      {"DECISION_PLAY", bind<LuaDecisionPlay>},
      {"FESTIVAL", bind<LuaFestival>},
      {"PLAYER_MOVE", bind<LuaPlayerMove>},
      {"TURN_CHANGED", bind<LuaTurnChanged>},
      {"SET_DICE", bind<LuaSetDiceNum>},
      {"STRUCT_ASK", bind<LuaStructAsk>},
      {"STRUCT_BUILD", bind<LuaStructBuild>},
      {"START_STRUCT", bind<LuaStartStruct>},
      {"IS_STRUCT", bind<LuaIsStruct>},
      {"TAKE_OVER_ASK", bind<LuaTakeOverAsk>},
      {"TAKE_OVER_OK", bind<LuaTakeOverOK>},
      {"BLOCK_MONOPOLY", bind<LuaBlockMonopoly>},
      {"CHECK_FINISH", bind<LuaCheckFinish>},
      {"RGN_CHANGED", bind<LuaRgnChanged>},
      {"SELECT_BUILD_CLEAR", bind<LuaSelectBuildClear>},
      {"ALL_BUILD_CLEAR", bind<LuaAllBuildClear>},
      {"WCLOSE", bind<LuaCloseWindow>},
      {"ISLAND_OPEN", bind<LuaIslandOpen>},
      {"ISLAND_PAY", bind<LuaIslandPay>},
      {"ISLAND_CARD", bind<LuaIsLandCard>},
      {"RETURN_CCARD", bind<LuaReturnChanceCard>},
      {"MONEY_STATE", bind<LuaMoneyState>},
      {"STARTING_MONEY", bind<LuaStartingMoney>},
      {"BUILD_PRICE", bind<LuaBuildPrice>},
      {"DOTAX", bind<LuaTax>},
      {"WITHDRAW", bind<LuaWithDraw>},
      {"BANKRUPTCY", bind<LuaBankruptcy>},
  };
  return kBindings;
}

}  // namespace quenza::bindings
