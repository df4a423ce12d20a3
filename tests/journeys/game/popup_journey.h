// A game for two in which the player stops wherever a test says, while the rival keeps out of the way.
#pragma once

#include "tests/support/game_journey.h"

namespace quenza {

class PopupJourney : public GameJourney {
 protected:
  static constexpr int kMe = 0;
  static constexpr int kRival = 1;
  static constexpr int kStart = 0, kResort = 4, kIsland = 8, kChance = 12, kGames = 16, kAirport = 24, kTaxOffice = 30;
  static constexpr int kCity = 10, kOtherCity = 13, kRivalCity = 20;

  void start(const Arrangement& arrange = {}, const GameTable& table = {}) {
    startGame(table, [&](server::Game& game) {
      game.rigging().festivals = {1, 3, 31};
      if (arrange) arrange(game);
    });
  }

  void stopOn(int square, int rivalsSquare = kAirport - 1) {
    playUntilMyThrow();
    serverGame().placePiece(kMe, state().board.wrap(square - 3));
    serverGame().placePiece(kRival, rivalsSquare - 3);
    serverGame().rigging().dice = {{1, 2}};
    sleep(2500);
    throwDice(1, 2);
  }

  void draw(ChanceCard card) {
    serverGame().rigging().chanceCards = {card};
    stopOn(kChance);
    see(PopupType::ChanceCard);
  }

  // Waits until the popup has come to rest, and leaves a screenshot if given a name.
  void see(PopupType type, std::string_view name = {}) {
    waitUntil([&] { return popup(type) != nullptr; }, "the popup", kTurnPatienceMs);
    sleep(700);
    if (!name.empty()) shot("popups/" + std::string(name));
  }

  // Presses a button, and returns as soon as the server has taken the answer.
  void answerWith(std::string_view button) {
    answerBy([&] { tap(button); });
  }
  void answerBy(const std::function<void()>& touches) {
    const auto question = me().question;
    ASSERT_TRUE(question);
    touches();
    waitUntil([&] { return me().question != question; }, "the server to take the answer", 1000);
  }

  const server::GameState& state() { return serverGame().state(); }
  std::string builtOn(int square) { return fmt::format("{}", fmt::join(state().board[square].cell.built, "")); }
  int64_t amount(std::string_view control) { return std::stoll(textOf(control)); }
};

}  // namespace quenza
