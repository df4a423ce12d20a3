/*
 * Plays through the lobby after a login: its panels, popups, ranking and mail count, and what it
 * does with messages from the server. Some tests tap and look at the screen, others call the lobby
 * or set the client's global state and then read labels, counters or the requests that reached the
 * server. Messages go through deliver(), which returns once the client has handled them, so the
 * checks can follow at once.
 */
#include <gmock/gmock.h>

#include "protocol/replies/notice_replies.h"
#include "protocol/replies/reward_replies.h"
#include "protocol/requests/social_requests.h"
#include "shell/scene_manager.h"
#include "state/inventory.h"
#include "state/string_table.h"
#include "state/util.h"
#include "tests/journeys/lobby/lobby_journey.h"
#include "tests/support/platform_apps.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

class HubJourney : public LobbyJourney {
 protected:
  // The kind doubles as the uid, which keeps events of different kinds apart, and the end time is
  // out of reach, so none runs out during a test.
  void startEvent(int kind) {
    deliver(CSC_EVENT{{.uid = kind, .kind = EventKind{kind}, .state = EventState::Running, .endTime = INT64_MAX}});
  }

  // Replaces the client's loaded ranking with the places first to last, both included. Each record
  // is filed under its negated rank, which gives every place a key of its own.
  static void holdRanks(int first, int last) {
    global().getAllRankData().clear();
    for (int rank = first; rank <= last; ++rank) findOrAddRecord(global().getAllRankData(), -rank)->setRank(rank);
  }
};

TEST_F(HubJourney, TheEquipmentPanelTurnsOver) {
  logIn();
  EXPECT_FALSE(visible("<text>status_2"));
  tap("<btn>bg");
  sleep(1000);
  shot("lobby/abilities");
  EXPECT_TRUE(visible("<text>status_2"));
  EXPECT_FALSE(visible("<_btn>change"));
  // Only the sign is compared, so the amount of the bonus may change without breaking this.
  EXPECT_EQ(textOf("<text>diceNum_2").substr(0, 1), "+");
  tap("<btn>bg");
  EXPECT_EQ(textOf("<_text>Money"), "Classic Dice");
}

TEST_F(HubJourney, ButtonsLeadToTheirScreensAndBack) {
  logIn();
  const std::pair<std::string_view, SCENE> ways[] = {
      {"<btn>start", SCENE::MatchMode},    {"<btn>Inventory", SCENE::Inventory}, {"<_btn>change", SCENE::InventoryDice},
      {"<btn>Dice", SCENE::InventoryDice}, {"<btn>Lucky", SCENE::LuckyItem},     {"<btn>Shop", SCENE::Shop},
      {"<btn>plus1", SCENE::Shop},         {"<btn>plus2", SCENE::Shop},          {"<btn>plus3", SCENE::Shop}};
  for (const auto& [button, scene] : ways) {
    SCOPED_TRACE(button);
    tap(button);
    waitScene(scene);
    changeScene(SCENE::Lobby);
    // A text of the lobby has to be back before the next round, or its tap could come before the
    // button is there.
    waitText("Mabel");
  }
  sleep(5000);
  shot("lobby/back_in_hub");
}

TEST_F(HubJourney, ButtonsOpenTheirPopups) {
  logIn();
  for (const auto* button : {"<btn>Mail", "<btn>freeTicket", "<btn>rankingInfo", "<btn>event", "<btn>menu"}) {
    SCOPED_TRACE(button);
    tap(button);
    tap("<btn>close");
    waitGone("<btn>close");
  }
  tap("<btn>menu");
  waitFor("<btn>menu1");
  tap("<btn>event");  // beside the menu, not behind it
  tap("<btn>close");
  waitGone("<btn>close");
  tap("<btn>inviteevent");
  // The shared text is compared through the string table, with the player's name filled in, so a
  // new wording of s1718 needs no change here.
  EXPECT_THAT(platform_apps::lastShare(), testing::HasSubstr(trf("s1718", global().getSNSNickName())));
  waitFor("<text>address");
  sleep(600);
  shot("lobby/invite");
  back();
  tap("<btn>noBtn");  // the question lies over the page
  tap("<btn>ok");
  waitGone("<text>address");
}

TEST_F(HubJourney, ATapBesideAWindowOnlyClosesIt) {
  logIn();
  const std::pair<std::string_view, std::string_view> windows[] = {
      {"<btn>mySlot", "<btn>edit"},    {"<btn>rankingInfo", "<text>playnum"}, {"<btn>menu2", "<btn>tab1"},
      {"<btn>menu3", "<btn>tutorial"}, {"<btn>menu4", "<btn>bgmOff"},
  };
  for (const auto& [button, content] : windows) {
    SCOPED_TRACE(button);
    // The numbered buttons belong to the menu, which may or may not still be open after the round
    // before. Tapping it blindly could close it.
    if (button.starts_with("<btn>menu") && !visible(button)) tap("<btn>menu");
    tap(button);
    waitFor(content);
    sleep(500);
    touch({787, 40});  // PLAY, in the dark
    waitGone(content);
    sleep(500);
    // A touch that went through to PLAY as well would have led out of the lobby by now.
    EXPECT_EQ(sceneId(), static_cast<int>(SCENE::Lobby));
  }
}

TEST_F(HubJourney, ButtonsWaitAMomentAfterTheEnteringTouch) {
  logIn();
  // These two calls bring the touch prompt up again without a second login.
  lobby().StartConnect();
  lobby().EndConnect();
  waitFor("Loading_touch");
  touch(kWorldCenter);
  // This tap follows the entering touch at once and must do nothing. The same tap works 1.5
  // seconds later, which shows that only the timing held it back.
  tap("<_btn>idchange");
  EXPECT_FALSE(visible("<text>idinput"));
  sleep(1500);
  tap("<_btn>idchange");
  waitFor("<text>idinput");
}

TEST_F(HubJourney, PlayOffersTheGuideToThoseWhoLackIt) {
  account().guideDone = false;
  logIn();
  waitText("picture guide");
  tap("<btn>okBtn");
  waitUntil([] { return lobby().getRoot()->getChildByTag(LobbyChild::Guide) != nullptr; });
  waitGone("<btn>okBtn");
}

TEST_F(HubJourney, TheNewMarkGoesOnceTheDiceWereSeen) {
  logIn();
  EXPECT_TRUE(visible("<_scene>new1"));
  tap("<btn>Dice");
  changeScene(SCENE::Lobby);
  waitFor("<btn>start");
  EXPECT_FALSE(visible("<_scene>new1"));
  // The visit clears the mark of the dice alone; the other mark stays.
  EXPECT_TRUE(visible("<_scene>new2"));
}

TEST_F(HubJourney, QueuedPopupsShowOneAtATimeLowestFirstAndOnce) {
  logIn();
  global().setAttendanceEventStampedCount(1);
  // The reward is queued first, yet the welcome is shown first: the order goes by the tag's value,
  // not by arrival. The reward then waits until the welcome is closed.
  lobby().pushPopupQueue(LobbyTag::AttendanceReward);
  lobby().pushPopupQueue(LobbyTag::WelcomeBack);
  waitText("We've missed you");
  sleep(1000);
  shot("lobby/welcome_back");
  EXPECT_FALSE(shows("collected today's reward"));
  tap("<btn>ok");
  waitText("collected today's reward");
  tap("<btn>okBtn");

  // This tag has had its turn, so queueing it again brings nothing up.
  lobby().pushPopupQueue(LobbyTag::WelcomeBack);
  sleep(1000);
  EXPECT_FALSE(shows("We've missed you"));
  EXPECT_FALSE(shows("collected today's reward"));
}

TEST_F(HubJourney, BonusMarksTakeTurns) {
  logIn();
  for (const int kind : {3, 21, 22, 7}) startEvent(kind);
  changeScene(SCENE::Lobby);
  sleep(600);
  shot("lobby/events");
  // The marks play in the order 18, 20, 19, and the second 18 proves that the round starts over.
  // Each gets up to four seconds to begin.
  for (const int tag : {18, 20, 19, 18}) {
    auto* mark = lobby().getUILayer()->getChildByTag<CCVxSprite>(tag);
    waitUntil([&] { return mark->aniIsPlaying(); }, "the next mark", 4000);
  }
}

TEST_F(HubJourney, AsksForTheNeighbouringPagesOfTheRanking) {
  // An ignored request is still counted but gets no answer, so no reply can change the ranks that
  // holdRanks() puts in place.
  server().ignore(MessageId::AskRankPage);
  logIn();
  global().setMyCurrentAllRankTotalUser(1000);
  struct Case {
    int first, last;
    bool up;
    std::optional<std::pair<int, int>> asked;
  };
  // Going up asks for the 50 places before the first one held, cut off at 0: from 51 that is 1 to
  // 50, from 20 it is 0 to 19. Going down starts one below the last rank and spans 50, cut off at
  // the number of users less one: 100 gives 99 to 148, 990 gives 989 to 999. With rank 1 or rank
  // 1000 of 1000 already held, nothing is asked.
  const Case cases[] = {{51, 100, true, {{1, 50}}}, {51, 100, false, {{99, 148}}},   {20, 60, true, {{0, 19}}},
                        {1, 50, true, {}},          {951, 990, false, {{989, 999}}}, {951, 1000, false, {}}};
  for (const Case& each : cases) {
    // The count runs on through all cases, so each compares with its own start.
    const int before = server().requestCount(MessageId::AskRankPage);
    holdRanks(each.first, each.last);
    lobby().SendAskADDRankInfo(each.up);
    sleep(200);
    waitRoundTrip();
    // This has to stop the test on a mismatch, as the lines below read the last request and would
    // otherwise take one from an earlier case, or none.
    ASSERT_EQ(server().requestCount(MessageId::AskRankPage) - before, each.asked ? 1 : 0) << each.first;
    if (!each.asked) continue;
    const auto request = server().lastRequest<CCS_ASK_RANK_INFO>();
    // The unary plus turns each field into a plain number, from which std::pair can deduce its
    // types.
    EXPECT_EQ(std::pair(+request->first, +request->last), each.asked);
  }
}

TEST_F(HubJourney, TheOwnRowTellsThePlaceAmongAllUsers) {
  logIn();
  lobby().setRankListType(RankListType::AllUsers);
  lobby().ClearFriendList();
  myUser().weekScore = 1'234'567;
  global().setMyUpdateDateTime(1);
  struct Case {
    int rank, users;
    std::string_view text;
  };
  // Rank 1000 is still written out, while 2000 becomes a share: 2000 of 1,000,000 is 0.2 percent
  // and shows as 1. With no users known the share is 100 percent instead of a division by zero.
  // Ranks 1 to 3 have a picture in place of the text.
  for (const auto [rank, users, text] :
       {Case{1000, 5000, "#1000"}, {2000, 1'000'000, "Top 1%"}, {2000, 0, "Top 100%"}, {2, 9, ""}}) {
    global().setMyCurrentAllRank(rank);
    global().setMyCurrentAllRankTotalUser(users);
    lobby().UpdateMyFacebookInfo();
    EXPECT_EQ(textOf("<text>MyRank"), text);
    EXPECT_EQ(visible("<scene>123"), rank <= 3);
  }
  EXPECT_FALSE(enabled("<btn>TabRanking_ALL"));
  sleep(4500);
  shot("lobby/own_row");
}

TEST_F(HubJourney, AccountMessagesActWhicheverSceneIsShown) {
  logIn();
  changeScene(SCENE::CharCreate);
  account().money = 42;
  deliver(AccountCountersReply::of(account()));
  EXPECT_EQ(+myUser().money, 42);

  const int64_t card = myUser().character.cardUid;
  // The count at the front promises more than these five bytes can hold. Such a message must leave
  // the inventory as it was, so the card is still there afterwards.
  const std::vector<uint8_t> countBeyondBody{9, 0, 1, 2, 3};
  deliver(Message(MessageId::OwnedItems, countBeyondBody));
  EXPECT_TRUE(inventory().GetItem(card));
  deliver(ItemRemovedReply{card});
  EXPECT_FALSE(inventory().GetItem(card));

  VipStateReply vip{.count = 2};
  // Index 2 is the third membership. A count of 2 covers only indexes 0 and 1, so it is passed
  // over; with the count at 99 it is within reach and makes the player a VIP.
  vip.memberships[2].active = true;
  deliver(vip);
  EXPECT_EQ(global().getVip(), 0);
  vip.count = 99;
  deliver(vip);
  EXPECT_EQ(global().getVip(), 1);

  changeScene(SCENE::Lobby);
  // The lobby was not on show when the money arrived, so it has to read the new amount on being
  // entered.
  EXPECT_EQ(textOf("<text>quenzaMoney"), "42");
}

TEST_F(HubJourney, TheMailCountFollowsWhatIsTakenAndStopsAtNothing) {
  logIn();
  global().setTotalMailBoxCount(2);
  global().setTotalReceiveSPCount(1);
  // The label adds both counts, 2 and 1. A refused acceptance takes nothing away, so it still says
  // 3.
  deliver(CloversAcceptedReply{ResultCode::CloverNotAccepted, 5});
  EXPECT_EQ(textOf("<text>MailCount"), "3");
  shot("lobby/mail");
  // Three rounds are more than there is to take: mail goes 2, 1, 0, 0 and clovers 1, 0, 0, 0.
  // Neither may drop below zero, and at a sum of zero the label goes.
  for (int taken = 0; taken < 3; ++taken) {
    deliver(MailAcceptedReply{5});
    deliver(CloversAcceptedReply{ResultCode::Ok, 5});
  }
  EXPECT_EQ(global().getTotalMailBoxCount(), 0);
  EXPECT_EQ(global().getTotalReceiveSPCount(), 0);
  EXPECT_FALSE(visible("<text>MailCount"));
}

TEST_F(HubJourney, ANewWeekShowsHowTheLastOneEnded) {
  logIn();
  // Kept from before the message, as it has to turn up as last week's score once the new week
  // begins.
  const int64_t score = myUser().weekScore;
  deliver(NewWeekReply{{.endTime = global().getServerTime() + 7 * 86'400}});
  waitText("Last week's ranking");
  EXPECT_EQ(global().getMyLastWeekRankScore(), score);
  sleep(800);
  shot("lobby/new_week");
  tap("<btn>ok");
  // The week was set to end in exactly seven days, but some time has passed since, and the
  // countdown drops the started hour.
  waitText("Ends in 6d 23h");
}

TEST_F(HubJourney, RefusalsAreExplained) {
  logIn();
  deliver(RequestResultReply{ResultCode::MatchedRoomGone});
  EXPECT_FALSE(visible("<btn>okBtn")) << "only the match scene asks again";
  deliver(RequestResultReply{ResultCode::RoomUnavailable});
  tap("<btn>okBtn");

  // A planned automatic join has to be dropped when the channel refuses, or the address would
  // remain set after the player was told.
  global().setAutoJoinRoom(RoomAddress{.number = 7});
  deliver(RequestResultReply{ResultCode::ChannelUnavailable});
  waitText(tr(cUtil::GetStringForResultCode(54)));
  EXPECT_FALSE(global().getAutoJoinRoom());
  tap("<btn>okBtn");

  deliver(RequestResultReply{ResultCode::CloverSendLimit});
  waitText(formatText("send %lld clovers", global().GetOptionData(0, OptionId::SocialPointSendLimit)));

  deliver(RequestResultReply{ResultCode::InventoryFull});
  // A full inventory brings a question with a yes button, not just a notice to confirm.
  waitFor("<btn>yesBtn");
}

TEST_F(HubJourney, TheGiftBoxWaitsForOverriddenOptions) {
  // With the answer held back, the state between the tap and the reply can be looked at: the lobby
  // remembers which popup is due but does not open it yet.
  server().ignore(MessageId::AskOptionOverrides);
  logIn();
  startEvent(static_cast<int>(EventKind::OptionOverride));
  tap("<btn>freeTicket");
  EXPECT_EQ(lobby().getWillShowSPointTag(), AwaitedPopup::GiftBox);
  waitUntil([&] { return server().requestCount(MessageId::AskOptionOverrides) == 1; });
  EXPECT_FALSE(lobby().getChildByTag(ScreenPopup::GiftBoxOffer));

  // The reply does three things at once: it stores the new limit, opens the popup that was waiting
  // and clears the note of it.
  deliver(OptionOverridesReply{{{static_cast<int>(OptionId::MaxGiftPoints), 321}}});
  EXPECT_TRUE(lobby().getChildByTag(ScreenPopup::GiftBoxOffer));
  EXPECT_EQ(global().GetOptionData(0, OptionId::MaxGiftPoints), 321);
  EXPECT_EQ(lobby().getWillShowSPointTag(), AwaitedPopup::None);
  EXPECT_TRUE(global().getIsSPointChange());
}

}  // namespace

}  // namespace quenza
