// Quick taps that just go on do nothing that the player did not mean, and no touch that was meant is lost.
#include "base/clock.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "server/account/account.h"
#include "tests/journeys/game/popup_journey.h"
#include "tests/journeys/room/room_journey.h"

namespace quenza {
namespace {

constexpr auto kGapsMs = {100, 200, 300, 400, 480};
constexpr int kTaps = 5;
constexpr int kRestMs = 500;

// The base is a parameter so that the same drumming serves journeys in a game and in a room.
// Because of that, quickTap has to be called through this.
template <class Base>
class Drumming : public Base {
 protected:
  // The gap is that of one thumb, from lift to touch. Two thumbs tap by turns.
  void drum(const std::vector<Vec2>& thumbs, int gapMs, int times = kTaps) {
    constexpr int kFrameMs = 20, kTouchMs = 60;
    // The period runs from one touch to the next and is rounded down to whole frames. One thumb
    // with a gap of 100 gives 160, and a pause of 160 - 60 - 20 = 80. Two thumbs share it: 80 each
    // and a pause of 0. A smaller gap with two thumbs would make the pause negative.
    const int periodMs = (gapMs + kTouchMs) / static_cast<int>(thumbs.size()) / kFrameMs * kFrameMs;
    for (int time = 0; time < times; ++time) {
      for (const Vec2 point : thumbs) this->quickTap(point, periodMs - kTouchMs - kFrameMs);
    }
  }
};

class BurstInAGame : public Drumming<PopupJourney> {
 protected:
  static constexpr int kBelowCard = 31;

  void drumUntil(PopupType type, const std::vector<Vec2>& thumbs, int gapMs) {
    // One round at a time, so that the popup is noticed soon after it opens. The full burst then
    // follows on top of it, and the popup must survive that. After ten seconds without a popup the
    // last check fails.
    for (const int64_t end = Clock::nowMs() + 10'000; !popup(type) && Clock::nowMs() < end;) drum(thumbs, gapMs, 1);
    drum(thumbs, gapMs);
    sleep(kRestMs);
    EXPECT_TRUE(popup(type)) << gapMs;
  }
};

TEST_F(BurstInAGame, AtACardPicksNoCity) {
  start();
  for (const int gapMs : kGapsMs) {
    for (const auto& [card, button, owner, pick] :
         {std::tuple{ChanceCard::SellOut, "<btn>use", kRival, SquareState::AttackPick},
          {ChanceCard::CityTransfer, "<btn>ok", kMe, SquareState::TransferPick}}) {
      playUntilMyThrow();
      // The square below the card's button is made a valid target, so a stray tap through the
      // closing card would pick it. The block still being in its pick state shows that none did.
      serverGame().giveSquare(owner, kBelowCard);
      draw(card);
      drum({centerOf(button)}, gapMs);
      sleep(kRestMs);
      EXPECT_TRUE(inGame().getObjectBlock(kBelowCard)->isInState(pick)) << button << ' ' << gapMs;
    }
  }
}

TEST_F(BurstInAGame, AtRollRefusesNothing) {
  start([](server::Game& game) {
    // With these cities the player has something to choose from, both as a host and for building.
    for (const int square : {10, 14, 22}) game.giveSquare(kMe, square);
  });
  for (const int gapMs : kGapsMs) {
    for (const auto& [square, type, noThanks] :
         {std::tuple{kGames, PopupType::Olympic, "<btn>taxOk"}, {kStart, PopupType::FreeBuild, "<btn>Cancel"}}) {
      playUntilMyThrow();
      // The wrap keeps the result on the board when three steps back would lead below its first
      // square. Then 1 + 2 lands on the square under test.
      serverGame().placePiece(kMe, state().board.wrap(square - 3));
      serverGame().rigging().dice = {{1, 2}};
      sleep(2500);
      // The place is taken before the drumming, since the button may be gone once the popup opens.
      const Rect roll = find("<btn>roll")->worldBoundingBox();
      drumUntil(type, {{roll.center().x, roll.maxY() - 8}}, gapMs);
      answerWith(noThanks);
    }
  }
}

TEST_F(BurstInAGame, OfBothThumbsBuysNoCity) {
  start();
  for (const int gapMs : kGapsMs) {
    stopOn(kOtherCity);
    // Two thumbs at different places take turns, so the offer gets taps at both while it opens.
    drumUntil(PopupType::Purchase, {{477, 97}, {100, 300}}, gapMs);
    answerWith("<btn>cancel");
  }
}

using BurstOutsideAGame = Drumming<RoomJourney>;

TEST_F(BurstOutsideAGame, AtSendStartsNoGame) {
  enterRoom();
  seatBob();
  for (const int gapMs : kGapsMs) {
    // The start button appears when Bob is ready. He withdraws at the end of each round so that
    // the next one starts alike.
    bob->send(CCS_READY{.state = ReadyState::Ready});
    waitFor("<btn>start");
    tap("<btn>chat");
    tap("<btn>autokey");
    sleep(1000);
    drum({centerOf("<btn>send")}, gapMs);
    sleep(kRestMs);
    // An assertion stops the test here, since the later rounds need the room and not a running
    // game.
    ASSERT_EQ(server().requestCount(MessageId::StartGame), 0) << gapMs;
    bob->send(CCS_READY{.state = ReadyState::NotReady});
    waitGone("<btn>start");
  }
}

TEST_F(BurstOutsideAGame, AtBackStaysInTheRoom) {
  enterRoom();
  for (const int gapMs : kGapsMs) {
    tap("<btn>plus1");
    waitScene(SCENE::Shop);
    sleep(1000);
    // The first tap leaves the shop for the room. Those that follow must not carry on and leave
    // the room as well.
    drum({centerOf("<btn>lobbyBack")}, gapMs);
    sleep(2000);
    ASSERT_EQ(sceneId(), static_cast<int>(SCENE::Room)) << gapMs;
  }
}

TEST_F(BurstOutsideAGame, AThumbThatRestsOnTheGlassIsNotInTheWay) {
  logIn();
  // This finger has its own id and is never lifted, so it stays down while another one taps.
  touch(TouchPhase::Began, kWorldCenter, 1);
  tap("<btn>start");
  waitScene(SCENE::MatchMode);
}

TEST_F(BurstOutsideAGame, TouchesAtANormalPaceAreAllTaken) {
  logIn();
  // The short waits are the point: each tap must take effect at once, however soon it follows the
  // one before, and a swallowed tap would let the next wait run out.
  for (const int paceMs : {150, 300, 500, 1000, 1500}) {
    quickTap(centerOf("<btn>Shop"), paceMs);
    waitScene(SCENE::Shop, 2000);
    quickTap(centerOf("<btn>category#1"), paceMs);
    waitFor("<btn>slotShop", 500);
    quickTap(centerOf("<btn>lobbyBack"), paceMs);
    waitFor("<btn>category", 500);
    quickTap(centerOf("<btn>lobbyExit"), paceMs);
    waitScene(SCENE::Lobby, 2000);
  }
}

}  // namespace
}  // namespace quenza
