// Easy mode, whose waiting room is the loading screen.
#include "rules/item_info.h"
#include "tests/journeys/room/room_journey.h"

namespace quenza {
namespace {

using EasyMatch = RoomJourney;

// The purse holds exactly the prices of the first two boosters of the last row, so the third tap
// raises the alert, leaves its box unticked and the shown money stays at 0.
TEST_F(EasyMatch, EasyModeTakesTheBoostersThatThePlayerCanPay) {
  const auto [oddEven, salary, dice] = item_id::kBoosters.back();
  options.seatFillDelayMs = 1000;
  account().money = priceOf(oddEven) + priceOf(salary);
  goToStakes();
  tap("<btn>easy");
  tap("<btn>info");
  settleAndShoot("easy_info");
  tap("<btn>closeBtn");
  tap("<btn>item1");
  tap("<btn>item2");
  tap("<btn>item3");
  EXPECT_TRUE(visible("<scene>itemalert3"));
  EXPECT_FALSE(visible("<scene>check3"));
  EXPECT_EQ(textOf("<text>quenzaMoney"), "0");
  settleAndShoot("easy");
  waitGone("<scene>itemalert3");
  // A second tap takes the second booster off again. Only the first is then paid for at the start,
  // which leaves the price of the second on the account.
  tap("<btn>item2");

  tap("<btn>start");
  waitScene(SCENE::Game);
  playUntilMyThrow();
  EXPECT_EQ(+global().getRoomInfo()->mapKind, 3);
  EXPECT_EQ(+account().money, priceOf(salary));
}

TEST_F(EasyMatch, EasyModeMeetsAPersonWhoIsAlreadyWaiting) {
  constexpr int kSearchMs = 60'000;
  goToStakes();
  BotClient ann(server());
  const server::Account* host = ann.logIn("ann");
  ann.send(CCS_ASK_ENTERCHAN{.channel = 3});
  // Board 3 and stake 3 are what the easy screen itself asks for, so the player's search finds
  // this room and takes seat 1 behind its host.
  ann.send(CCS_ASK_CREATEROOM{.automatic = true, .room{.mapKind = 3, .stake = 3}});
  ann.send(CCS_READY{.state = ReadyState::NotReady});

  tap("<btn>easy");
  tap("<btn>start");
  waitUntil([&] { return serverRoom() && serverRoom()->canStart(); }, "the player to be ready");
  EXPECT_EQ(myPlayer().serverSeat, 1);
  EXPECT_EQ(+global().players()[1].user.uid, host->uid());

  // The silence is centred on the end of the search minute. It begins half its length before and
  // ends half its length after, so the minute runs out while nothing arrives.
  sleep(kSearchMs - kSilenceMs / 2);
  fallSilent(kSilenceMs);
  ann.send(CCS_ASK_STARTGAME{});
  waitScene(SCENE::Game);
  sleep(kSettleMs);
  EXPECT_EQ(sceneId(), static_cast<int>(SCENE::Game)) << "the search was given up";
}

TEST_F(EasyMatch, ASearchForAnOpponentEndsAfterAMinute) {
  goToStakes();
  tap("<btn>easy");
  tap("<btn>start");
  waitText("Game Matching");
  sleep(55'000);
  EXPECT_TRUE(serverRoom());
  waitScene(SCENE::EasyMatch);
  EXPECT_FALSE(serverRoom());
}

TEST_F(EasyMatch, ASearchEndsThoughTheServerNoLongerAnswersHeartbeats) {
  goToStakes();
  tap("<btn>easy");
  tap("<btn>start");
  waitText("Game Matching");
  // One entry per lost answer, enough to cover the whole search.
  for (int i = 0; i < 1000; ++i) server().line().lostAnswers.insert(MessageId::HeartbeatAnswer);
  waitScene(SCENE::EasyMatch, 200'000);
}

}  // namespace
}  // namespace quenza
