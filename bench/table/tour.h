// A walk through the screens and popups, which notes the longest frame in each place that it visits.
#pragma once

#include "bench/table/played_game.h"

namespace quenza::bench {

class Tour : public PlayedGame {
 public:
  using PlayedGame::PlayedGame;

  void measure();

 private:
  struct Errand {
    std::string place;
    std::vector<std::string_view> buttons;  // tapped in turn
  };

  void noteFrame();
  void visit(const std::string& place, const std::function<void()>& open);

  // tour_menus.cpp
  void furnishAccount();
  void run(std::initializer_list<Errand> errands);
  void returnToHub();
  void visitHubPopups();
  void visitCollection();
  void visitShop();
  void visitMatching();

  // tour_games.cpp
  void stopOn(int square);
  void finishGame(int roundsLeft);
  void visitRoomGame();
  void visitGamePopups();
  void visitSideGames();
  void visitTutorial();

  int framesPerDrawing_ = 1;
  double frameEndMs_ = 0;
  double longestMs_ = 0;
  double worstMs_ = 0;
  std::string worstPlace_;
};

}  // namespace quenza::bench
