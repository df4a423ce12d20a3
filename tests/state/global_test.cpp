/*
 * Drives the global state through a session, from login reset and server clock to kicks, stakes,
 * feature flags and timed events. Tests set the server time by hand and then ask a question whose
 * answer depends on it, so nothing waits for real time. Effects that would reach the screen go
 * through hooks, which must be set before the call that fires them. The fixture's own hook records
 * scene changes in order.
 */
#include <gmock/gmock.h>

#include "rules/global_data_manager.h"
#include "tests/support/state_fixture.h"

namespace quenza {
namespace {

using testing::ElementsAre;

class Global : public StateFixture {
 protected:
  Global() {
    stateHooks().changeScene = [this](SCENE scene) { shown.push_back(scene); };
  }

  std::vector<SCENE> shown;
};

TEST_F(Global, InitForgetsTheLoginButNotTheDevice) {
  global().setIsLogin(true);
  global().setUseODDItem(5);
  global().setNickName("Ada");
  global().getRoomInfo()->number = 9;
  global().getFriendData()["a"] = create<cFriendInfo>();
  myUser().uid = 1;
  inventory().AddEventInfo({.uid = 3});

  // Init drops what belongs to the login: booster, friends, own user and inventory events. The
  // nickname and the room info outlive it, as the last two checks show.
  global().Init();
  EXPECT_FALSE(global().getIsLogin());
  EXPECT_EQ(global().getUseODDItem(), kNoBooster);
  EXPECT_FALSE(global().GetFriendInfo("a"));
  EXPECT_TRUE(myUser().empty());
  EXPECT_FALSE(inventory().GetEventInfo(3));
  EXPECT_EQ(global().getNickName(), "Ada");
  EXPECT_EQ(global().getRoomInfo()->number, 9);
}

TEST_F(Global, TheServerClockGathersFractions) {
  for (int frame = 0; frame < 3; ++frame) global().UpdateServerTime(0.4f);
  EXPECT_EQ(global().getServerTime(), 1);
  // Three frames of 0.4 make 1.2: the whole second moves to the server time and 0.2 waits for
  // later frames. Float sums are inexact, hence the tolerance.
  EXPECT_NEAR(global().getServerIncTime(), 0.2f, 1e-5);
}

TEST_F(Global, ASaleEndsWithItsLastSecond) {
  std::vector<int> ended;
  stateHooks().saleEnded = [&](int itemId) { ended.push_back(itemId); };
  inventory().AddEventStoreInfo({.itemId = 7, .endTime = 1});
  inventory().AddEventStoreInfo({.itemId = 8, .endTime = 9});
  global().UpdateServerTime(1);
  // At time 1 the sale of item 7 is still on, because its end second belongs to it. The next tick,
  // to 2, ends it and reports it through the hook, while item 8 stays until after 9.
  EXPECT_THAT(ended, ElementsAre());
  global().UpdateServerTime(1);
  EXPECT_THAT(ended, ElementsAre(7));
  EXPECT_TRUE(inventory().GetEventStoreInfo(8));
}

TEST_F(Global, GoesBackToEachScreenOnce) {
  global().AddPrevScene(SCENE::Lobby, 2);
  // Adding the same screen again leaves one entry. The first step back therefore uses it up, with
  // state 2, and the second finds nothing and takes the fallback passed in, Room with state 5.
  global().AddPrevScene(SCENE::Lobby, 2);
  global().PrevScene(SCENE::Room, 5);
  EXPECT_EQ(global().getGotoState(), 2);
  global().PrevScene(SCENE::Room, 5);
  EXPECT_EQ(global().getGotoState(), 5);
  EXPECT_THAT(shown, ElementsAre(SCENE::Lobby, SCENE::Room));
}

TEST_F(Global, AKickIsExplainedOnceThereIsAScene) {
  std::vector<std::string> errors;
  stateHooks().showError = [&](std::string_view body, std::string_view) { errors.emplace_back(body); };
  global().SetSelfkickUserDescription(KickReason::NoClovers);
  // With no scene to show the error on, the reason stays pending and the flag stays false.
  global().ShowKickMessage();
  EXPECT_FALSE(global().getSelfKickUser());

  stateHooks().currentScene = [] { return SCENE::Lobby; };
  global().ShowKickMessage();
  // The call before this one used up the pending reason, so this one must add no second error. The
  // flag stays set.
  global().ShowKickMessage();
  EXPECT_THAT(errors, ElementsAre("s1918"));
  EXPECT_TRUE(global().getSelfKickUser());
}

TEST_F(Global, AStakeNeedsMoreThanItsTicketsPrice) {
  myUser().money = global().GetItemInfo(item_id::kFirstClassTicket)->wholePrice();
  // Money equal to the ticket's price is not enough; one more is needed.
  EXPECT_FALSE(global().CheckMoney(2));
  ++myUser().money;
  EXPECT_TRUE(global().CheckMoney(2));

  myUser().seedTickets[1] = 1;
  // The ticket in slot 1 serves stake 2, not stake 1.
  EXPECT_FALSE(global().CheckTicket(1));
  EXPECT_TRUE(global().CheckTicket(2));
}

TEST_F(Global, AFreeChargeAccruesEachIntervalUpToFive) {
  global().setServerTime(2'000'000'000);
  // Until the board rules are loaded no charge accrues, however long ago the last one was. After
  // loading, the same long wait gives the maximum of five.
  EXPECT_EQ(global().GetFreeChargeCount(), 0);
  ASSERT_TRUE(global().LoadRgnInfo());
  EXPECT_EQ(global().GetFreeChargeCount(), 5);

  constexpr int kIntervalSeconds = 30 * 60;
  myUser().lastFreeChargeTime = global().getServerTime() - 2 * kIntervalSeconds - 40;
  EXPECT_EQ(global().GetFreeChargeCount(), 2);
  // 3,640 seconds have passed, which is two intervals of 1,800 and a remainder of 40. The method
  // returns that remainder, not the 1,760 seconds until the next charge.
  EXPECT_EQ(global().GetFreeChargeLeftTime(), 40);
}

TEST_F(Global, TheSpaceMapIsOfferedOnlyWithItsFeature) {
  auto& maps = global().getEnableMapInfo();
  maps.Reload();
  // Map 1 needs the feature and is passed over, so one step from 0 gives 2. Four steps back from 0
  // wrap round to 5, and starting from 1, which is not on offer, gives 0.
  EXPECT_EQ(maps.GetNextMapKind(0, 1), 2);
  EXPECT_EQ(maps.GetNextMapKind(0, -4), 5);
  EXPECT_EQ(maps.GetNextMapKind(1, 1), 0);

  CLocalizeManager::sharedClass()->recvFuncEnableInfoJSON(R"({"SpaceMap": 1})");
  global().setSelectMapKind(cGlobal::CEnableMapInfo::kRandomMap);
  std::set<int> drawn;
  // The test does not call Reload again, so the new flag has to reach the draw without it. A
  // hundred draws make it all but certain that each of the three maps turns up.
  for (int draw = 0; draw < 100; ++draw) drawn.insert(global().getSelectMapKind(true));
  EXPECT_THAT(drawn, ElementsAre(0, 1, 2));
}

TEST_F(Global, EachReplyReplacesTheFeatureFlags) {
  // Expected results alternate, so a reply that left the previous flags in place would fail. A
  // number or a numeric string switches a feature on, a JSON true does not, letter case in the key
  // is ignored, and a reply cut short switches the feature off.
  const std::pair<const char*, bool> replies[] = {
      {R"({"SpaceMap": 1})", true},     {R"({"Skin": 1})", false},    {R"({"SpaceMap": "1"})", true},
      {R"({"SpaceMap": true})", false}, {R"({"spacemap": 2})", true}, {R"({"SpaceMap": 1)", false},
  };
  for (const auto& [json, on] : replies) {
    CLocalizeManager::sharedClass()->recvFuncEnableInfoJSON(json);
    EXPECT_EQ(isFeatureOn(eLOCALIZE_FUNCID::SpaceMap), on) << json;
  }
}

TEST_F(Global, NewFlagsRebuildTheScenesAtTheNextChangeOutsideAGame) {
  int rebuilds = 0;
  stateHooks().rebuildScenes = [&] { ++rebuilds; };
  CLocalizeManager& features = *CLocalizeManager::sharedClass();
  // An empty reply does not count as new flags, so no rebuild is due.
  features.recvFuncEnableInfoJSON("");
  EXPECT_FALSE(features.checkUpdateFuncEnableInfo(SCENE::Lobby));

  features.recvFuncEnableInfoJSON(R"({"Skin": 1})");
  // Entering a game puts the rebuild off without losing it: the change to the shop still finds it
  // due.
  EXPECT_FALSE(features.checkUpdateFuncEnableInfo(SCENE::Game));
  EXPECT_TRUE(features.checkUpdateFuncEnableInfo(SCENE::Shop));
  features.update(0);
  // The rebuild and the move to the shop happen in update, once. A second update must repeat
  // neither.
  features.update(0);
  EXPECT_EQ(rebuilds, 1);
  EXPECT_THAT(shown, ElementsAre(SCENE::Shop));
}

TEST_F(Global, TheLanguagePackIsRememberedAndSearchedFirst) {
  writeFileAtomically(home.path() + "_LanguagePack/fr/greeting", "salut");
  CLocalizeManager::sharedClass()->Init();
  EXPECT_FALSE(VxFileUtils::IsFileExist("greeting"));
  CLocalizeManager::sharedClass()->SetLocale("fr");

  // Purging the manager and clearing the download path leaves the stored locale as the one source
  // from which Init can find the pack again.
  CLocalizeManager::purgeSharedClass();
  VxFileUtils::SetDownloadedCachePath("");
  CLocalizeManager::sharedClass()->Init();
  EXPECT_EQ(VxFileUtils::GetFileData("greeting"), "salut");
}

TEST_F(Global, AnOverrideIsUndoneWhenItsEventEnds) {
  const int64_t usual = global().GetOptionData(OptionId::TaxPercent);
  const _EVENT_INFO_CL event{
      .uid = 4, .kind = EventKind::OptionOverride, .state = EventState::Running, .startTime = 10, .endTime = 20};
  inventory().AddEventInfo(event);
  global().UpdateSPointEvent(event);
  const _OPTION_DATA forced[] = {{static_cast<int>(OptionId::TaxPercent), 77}};
  inventory().getGlobalDataManager()->SetForceOptionData(forced);

  // Both bounds are exclusive: the event is not yet on at 10, is on at 19 and is over at 20.
  global().setServerTime(10);
  EXPECT_FALSE(global().CheckSPointEvent(EventKind::OptionOverride)) << "it has yet to begin";
  global().setServerTime(19);
  EXPECT_TRUE(global().CheckSPointEvent(EventKind::OptionOverride));
  EXPECT_EQ(global().GetOptionData(OptionId::TaxPercent), 77);
  global().setServerTime(20);
  // No clean-up call follows the end. Checking the event after its time is enough to bring the
  // usual value back.
  EXPECT_FALSE(global().CheckSPointEvent(EventKind::OptionOverride));
  EXPECT_EQ(global().GetOptionData(OptionId::TaxPercent), usual);
  EXPECT_FALSE(global().getIsSPointApply());
}

TEST_F(Global, AnEndedTermEventLosesItsProgressOnce) {
  inventory().AddTermEventInfo({.uid = 1, .kind = kAttendanceTermEvent, .progress = 3, .endTime = 10});
  TERM_EVENT_INFO& event = inventory().GetTermEventInfo(1)->getTermEventInfo();
  global().setServerTime(11);
  EXPECT_TRUE(global().CheckTermEvent(kAttendanceTermEvent));
  // True here means that the event is over. The first check after the end clears the progress; the
  // second still returns true but leaves a new value of 1 alone.
  EXPECT_EQ(event.progress, 0);
  event.progress = 1;
  EXPECT_TRUE(global().CheckTermEvent(kAttendanceTermEvent));
  EXPECT_EQ(event.progress, 1);
}

}  // namespace
}  // namespace quenza
