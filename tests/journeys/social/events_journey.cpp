/*
 * Plays the daily card, the attendance board, the dice test, the adverts and the losing-streak
 * recommendations through the real screens, against a server the test can reach into. The server's
 * account is seeded or read first, controls are tapped by name, and the outcome is compared with
 * that account and with the number of requests received. Losing streaks are not played out: a loss
 * reason is put into the global state and the popup is opened from there. Reward claims are
 * counted on the server, so a reward that is announced twice or claimed without cause shows up.
 */
#include "base/clock.h"

#include "protocol/requests/account_requests.h"
#include "server/shop/event_service.h"
#include "shell/scene_manager.h"
#include "social/events/event_popup.h"
#include "social/events/free_charge_popup.h"
#include "state/util.h"
#include "tests/journeys/social/shop_journey.h"

namespace quenza {
namespace {

class EventsJourney : public ShopJourney {
 protected:
  // The popup call carries no reason of its own, so the reason has to be in the global state
  // before it opens.
  void showLosingStreak(LossReason reason) {
    global().setLossReason(reason);
    cUtil::showEventPopup(eventType::RecommendedItem);
  }

  int rewardRequests() { return server().requestCount(MessageId::ClaimDiceTestReward); }
};

TEST_F(EventsJourney, TheFirstLoginOfADayRollsACardAndStampsTheBoard) {
  options.events = true;
  // Four stamps are already on the board, and it ends nine days after the day on which the stepped
  // clock starts; dividing by 86,400 turns seconds into a day number. The checks for "9", stamp4
  // and stamp5 below rest on these two values.
  server().player().data<server::Attendance>() = {.stamps = 4,
                                                  .endDay = Clock::kDefaultSteppedEpochSeconds / 86'400 + 9};
  const int64_t withAttendance = account().money + 1000;
  logIn();
  waitText("Flip it");
  settledShot("daily_start");
  // Balances that arrive while the card is still unflipped must not give its prize away: the
  // display stays at the sum after login, and kDailyMoney joins it after Receive.
  server().player().sendBalances();
  sleep(200);
  EXPECT_EQ(textOf("<text>quenzaMoney"), cUtil::NumToMoney(withAttendance));
  tap("<btn>start");
  waitFor("<btn>Receive");
  sleep(800);
  settledShot("daily_result");
  EXPECT_FALSE(visible("<text>percent"));
  tap("<btn>Receive");
  EXPECT_EQ(textOf("<text>quenzaMoney"), cUtil::NumToMoney(withAttendance + server::EventService::kDailyMoney));

  EXPECT_EQ(textOf("<text>datenum"), "9");
  EXPECT_TRUE(visible("stamp4"));
  // The new stamp lands after the board has opened, so it is absent at first and then waited for.
  EXPECT_FALSE(visible("stamp5"));
  waitFor("stamp5");
  tap("<layer>item6");
  waitText("grade C to A+");
  settledShot("attendance");
  tap("<layer>item9");
  waitText("Gold pays");
  settledShot("attendance_tip");
  tap("<btn>info");
  tap("<btn>closeBtn");
  tap("<btn>close");
  waitText("collected today's reward");
  expectInStepWithServer();
}

TEST_F(EventsJourney, TheDiceTestSellsItsDiceAtTheOfferAndPaysItsReward) {
  goToStakes();
  const int64_t coins = account().coins(), money = account().money;
  showLosingStreak(LossReason::DiceKind);
  settledShot("losing_streak");
  tap("<btn>gotest");
  settledShot("test_start");
  tap("<btn>start");
  settledShot("test_question");
  for (const char* answer : {"<btn>no", "<btn>no", "<btn>no", "<btn>yes", "<btn>no"}) tap(answer);
  settledShot("test_loading");
  waitText("Challenger");
  tap("<btn>check_2");
  settledShot("test_result");

  tap("<btn>go");
  EXPECT_EQ(textOf("<text>popBtnText"), "48");
  tap("<btn>okBtn");
  waitText("Thank you");
  tap("<btn>okBtn");
  waitFor("<scene>holdbg2");
  settledShot("test_owned");
  EXPECT_EQ(account().coins(), coins - 48);
  // A dice bought through the test is put on at once, whereas the same dice bought in the shop
  // leaves the starter dice in place.
  EXPECT_EQ(+account().character.diceItemId, 60003);

  tap("<btn>close");
  waitUntil([&] { return rewardRequests() == 1; }, "the reward");
  waitText("Your reward for the dice test");
  expectInStepWithServer();
  // The dice was paid for in coins, so the reward alone may change the money.
  EXPECT_EQ(+account().money, money + server::EventService::kDiceTestMoney);
}

TEST_F(EventsJourney, TheDiceTestsRewardIsAnnouncedOnceInTheRoom) {
  keepComputersAway();
  enterRoom();
  showLosingStreak(LossReason::DiceKind);
  tap("<btn>gotest");
  tap("<btn>start");
  for (int question = 0; question < 5; ++question) tap("<btn>yes");
  waitFor("<btn>go");
  tap("<btn>close");
  tap("<btn>yesBtn");
  waitText("Your reward for the dice test");
  settledShot("room_test_reward");
  tap("<btn>okBtn");
  // A later message with balances must not bring the announcement back or cause a second claim.
  server().player().sendBalances();
  expectInStepWithServer();
  EXPECT_FALSE(shows("Your reward for the dice test"));
  EXPECT_EQ(rewardRequests(), 1);
}

TEST_F(EventsJourney, AfterAGameTheRoomAdvertisesTheDiceOnSale) {
  keepComputersAway();
  startSales();
  enterRoom();
  global().setDiceEventPopupShowCount(1);

  // A player who keeps losing is due the page of discounted diamonds, which is empty and must not be in the way.
  myUser().streaks.losses = 2;
  global().setNeedShowEventPopup(true);
  reenterRoom();
  // The empty page has no goods to wait for, so it is found by its tag.
  waitUntil([] { return sceneManager().getCurScene()->getChildByTag(kEventPopupTag) != nullptr; }, "the empty page");
  EXPECT_FALSE(visible("<layer>goods"));

  myUser().streaks.losses = 0;
  global().setNeedShowEventPopup(true);
  reenterRoom();
  EXPECT_THAT(textOf("<text>infor_4"), testing::HasSubstr("30%"));
  settledShot("dice_event");
  tap("<btn>ok");
  waitScene(SCENE::InventoryDice);
  settledShot("dice_event_goods");
  back();
  waitScene(SCENE::Room);
  sleep(1000);
  EXPECT_FALSE(visible("<layer>goods"));
}

TEST_F(EventsJourney, TheFreeTopUpNoticeClosesByItsButtonAndLikeTheEventPopup) {
  logIn();
  sceneManager().getCurScene()->addChild(cFreeChargePopup::node());
  settledShot("free_charge");
  tap("<btn>okBtn");
  waitGone("<btn>okBtn");
  EXPECT_EQ(server().requestCount(CCS_FREE_CHARGE_MONEY::kId), 0);

  sceneManager().getCurScene()->addChild(cFreeChargePopup::node());
  waitFor("<btn>okBtn");
  // The second copy is closed from outside, by the call that closes event popups, and must obey it
  // too.
  cUtil::closeEventPopup();
  waitGone("<btn>okBtn");
}

TEST_F(EventsJourney, RecommendationsLeadToTheirGoodsAndEarnNoReward) {
  goToStakes();
  showLosingStreak(LossReason::DiceLevel);
  tap("<btn>ok");
  waitText("Picked for you");
  tap("<btn>close");
  tap("<btn>yesBtn");
  waitGone("<btn>go");
  // This page is left through the same buttons as the dice test's result, yet it must claim
  // nothing.
  EXPECT_EQ(rewardRequests(), 0);

  showLosingStreak(LossReason::CardGrade);
  tap("<btn>ok");
  waitText("Card Pack x5");
  EXPECT_FALSE(global().getIsRoomMove()) << "invitations would be refused as if from a room";
  tap("<btn>lobbyBack");
  waitScene(SCENE::MatchMode);

  showLosingStreak(LossReason::LuckyItemCount);
  settledShot("losing_streak_lucky");
  tap("<btn>ok");
  waitScene(SCENE::LuckyItem);
  back();
  waitScene(SCENE::MatchMode);
}

}  // namespace
}  // namespace quenza
