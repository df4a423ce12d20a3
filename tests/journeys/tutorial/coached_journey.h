// The fixture of a journey through a tutorial or guide, for a player who does as the coach says or everything else.
#pragma once

#include "base/files.h"
#include "board/in_game_data.h"
#include "host/controls.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "server/practice_server.h"
#include "state/global.h"
#include "tests/support/match_journey.h"

namespace quenza {

class CoachedJourney : public MatchJourney {
 protected:
  static constexpr int kLessonPatienceMs = 900'000;

  USERINFO& account() { return server().player().user; }
  static bool scriptRuns() { return scriptMgr().IsHighScriptRun(); }

  // Reads each message and touches where the hand points. With a `shotPrefix`, takes a picture of each.
  void follow(const std::function<bool()>& done, const std::string& shotPrefix = {}) {
    for (int waited = 0; !done(); waited += kGlanceMs) {
      if (waited > kLessonPatienceMs) fail("The lesson does not end");
      sleep(kGlanceMs);
      const bool reads = visible("<scene>coach") && visible("<btn>ok");
      if (!reads && !visible("hand")) {
        if (!unprompted.empty()) tryTap(unprompted);
        continue;
      }
      sleep(600);
      if (!shotPrefix.empty()) shot(fmt::format("script/{}_{:02}", shotPrefix, ++shots_));
      if (!reads) expectSpotlightOnAButton();
      if (fidgets) fidget();
      reads ? static_cast<void>(tryTap("<btn>ok")) : touchHand();
    }
  }

  void followToTheEnd(const std::string& shotPrefix = {}) {
    waitUntil(scriptRuns, "a script");
    follow([] { return !scriptRuns(); }, shotPrefix);
  }

  void expectOrdinaryGame() {
    startGame();
    EXPECT_FALSE(scriptRuns());
    EXPECT_FALSE(scriptSystem().IsScriptLayer());
    throwDice(1, 2);
    playUntilMyThrow();
    EXPECT_EQ(games().timeouts(), 0);
    expectBoardMatchesServer();
  }

  // Before doing as asked, the player touches all over the screen, drags, and presses the back key.
  bool fidgets = false;
  // A button that the screen itself asks for, while the coach is silent.
  std::string unprompted;

 private:
  static constexpr int kGlanceMs = 200;

  void expectSpotlightOnAButton() {
    constexpr float kSlack = 2;
    Node* iris = find("<scene>iris");
    if (!iris) return;
    const Vec2 lit = host::screenRectOf(iris).center();
    std::string near;
    for (Node* node : host::visibleNodes()) {
      const Rect area = host::screenRectOf(node);
      if (!host::buttonOf(node) || !area.contains(lit)) continue;
      const Vec2 centre = area.center();
      if (std::abs(centre.x - lit.x) <= kSlack && std::abs(centre.y - lit.y) <= kSlack) return;
      near += fmt::format(" {{{:.0f}, {:.0f}, {:.0f}, {:.0f}}}", centre.x, centre.y, area.size.width, area.size.height);
    }
    ADD_FAILURE() << "The spotlight at " << lit.x << ", " << lit.y << " is off the buttons under it:" << near;
  }

  void touchHand() {
    const Node* hand = find("hand");
    if (!hand) return;
    if (++touchesInVain_[{hand->getPosition().x, hand->getPosition().y}] > 8) fail("The hand points at nothing");
    touch(hand->getPosition());
  }

  void fidget() {
    const Node* asked = visible("hand") ? find("hand") : find("<btn>ok");
    const Vec2 spared = asked ? asked->worldBoundingBox().center() : Vec2{};
    for (float y = 20; y < kWorldSize.height && scriptRuns(); y += 55) {
      for (float x = 25; x < kWorldSize.width && scriptRuns(); x += 62) {
        if (std::abs(x - spared.x) > 110 || std::abs(y - spared.y) > 75) touch({x, y});
      }
    }
    if (!scriptRuns()) return;
    drag({150, 300}, {650, 380});
    back();
  }

  int shots_ = 0;
  std::map<std::pair<float, float>, int> touchesInVain_;
};

}  // namespace quenza
