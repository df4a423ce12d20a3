// The fixture of a journey through a running game. It seats the player among computer players, and can play for the
// player by real touches, checking the board against the server's whenever it is at rest.
//
//   startGame({.players = 3}, [](server::Game& game) { game.giveSquare(1, 5); });
//   throwDice(2, 3);
//   waitPopup(PopupType::TakeOver);
//
// Seats are the server's. The player's is 0 unless the table says otherwise.
#pragma once

#include "game/popups/ui_pop_up.h"
#include "server/game/game_service.h"
#include "server/game/rules/game.h"
#include "server/practice_server.h"
#include "tests/support/journey.h"

namespace quenza {

struct GameTable {
  int mapKind = 0;
  int stake = 0;
  int players = 2;
  GameType type = GameType::Solo;  // a Computer game has two players and the lowest stake
  int mySeat = 0;
  bool iGoFirst = true;  // else chance decides
};

class GameJourney : public Journey {
 protected:
  using Arrangement = std::function<void(server::Game&)>;
  static constexpr int kTurnPatienceMs = 180'000;

  // Logs in if need be, and returns when the board is on show. `arrange` sets up the server's game.
  void enterGame(const GameTable& table = {}, const Arrangement& arrange = {});
  // The same, up to the player's first throw.
  void startGame(const GameTable& table = {}, const Arrangement& arrange = {});

  server::GameService& games();
  server::Game& serverGame();
  const server::Player& me() { return serverGame().state().players.at(mySeat()); }
  static int mySeat();

  // Waits for the player's throw, loads the dice and presses the button.
  void throwDice(int first, int second);
  // The popup of that type whose layout is on show, or null.
  static CUIPopUp* popup(PopupType type);
  CUIPopUp* waitPopup(PopupType type);
  void tapSquare(int square);
  void tapPanel(int seat);
  void takeOverFromAutoPlay();

  // These answer whatever the player is asked, and fail the journey when a decision runs out meanwhile.
  void playUntil(const std::function<bool()>& condition, std::string_view what, int patienceMs = kTurnPatienceMs);
  void playUntilMyThrow();
  // Returns when the result screen is up.
  void playToTheEnd();
  static bool showsResult();

  // Each seat's cash and square, and each square's record, are the server's.
  void expectBoardMatchesServer();

 private:
  void startRoomGame(const GameTable& table);
  std::vector<std::string> boardDifferences();
  bool awaitsMyThrow();
  bool answer();
  bool answerPopup();
  bool pickSquare();
  bool settleDebt();
  bool tapFirst(std::initializer_list<std::string_view> controls);

  int moves_ = 0;  // varies the choices
};

}  // namespace quenza
