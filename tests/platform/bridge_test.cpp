/*
 * Feeds JSON replies, launch strings and notices into the platform layer and checks what comes
 * out. The parsers return only success or failure, and their results land in shared state: the
 * static members of Manager, global() and the scene manager. The fixture therefore sets that state
 * before each bridge test. The tests of launch strings and early notices work on plain values and
 * local objects and need no fixture.
 */
#include <gmock/gmock.h>

#include "base/json.h"
#include "platform/hx_platform.h"
#include "platform/sns_bridge.h"
#include "platform/zantorq_manager.h"
#include "shell/scene_manager.h"
#include "tests/support/state_fixture.h"

namespace quenza {
namespace {

using Manager = cZantorqManager;

class Bridge : public StateFixture {
 protected:
  Bridge() {
    // Static members keep their values from one test to the next, so they are set anew here.
    Manager::m_platform = eSNSTYPE::Messenger;
    Manager::m_bLimitUser = false;
    global().setloginUUID("Me");
  }
  ~Bridge() override { cSceneManager::purgeSharedClass(); }
};

TEST_F(Bridge, CarriesAnyNicknameIntoTheProfile) {
  EXPECT_TRUE(Manager::SetJvParseProfile(R"({"ret":0,"nickName":"a\"b\\","picture100":7,"ochre_vip_level":3})"));
  EXPECT_EQ(global().getSNSNickName(), "a\"b\\");
  EXPECT_EQ(global().getPicture(), "");
  EXPECT_EQ(global().getVip(), 0);
  EXPECT_EQ(global().getVipLevel(), 3);
  EXPECT_EQ(global().getLoginType(), 5);

  EXPECT_FALSE(Manager::SetTkParseProfile(R"({"ret":0,"lists":[]})"));
  EXPECT_EQ(Manager::m_platform, eSNSTYPE::Messenger);
  // This reply has no "ret", and the platform falls back to None, while the empty list above left
  // it alone.
  snsBridge().ParseMyInfo(R"({"nickname":"nobody"})");
  EXPECT_EQ(Manager::m_platform, eSNSTYPE::None);
}

TEST_F(Bridge, StoresTheFirstFriendListAndCachesLaterOnes) {
  EXPECT_FALSE(Manager::SetZantorqParseFriends(R"({"ret":0})"));
  // The first entry is the player, whose id differs from "Me" only in case, so it is not stored as
  // a friend. For the second, the null picture gives way to the smaller one.
  EXPECT_TRUE(Manager::SetZantorqParseFriends(
      R"({"lists":[{"openid":"mE"},{"openid":"a","nickName":"Ann","jvpicture100":null,"jvpicture50":"p50"}]})"));
  EXPECT_TRUE(global().getFriendDataLoad());
  ASSERT_THAT(global().getFriendData(), testing::ElementsAre(testing::Key("a")));
  EXPECT_EQ(global().GetFriendInfo("a")->getPicture(), "p50");
  EXPECT_TRUE(global().GetFriendInfo("a")->getIsFriend());

  // A list is already stored, so this one goes to the scene manager's cache and leaves the stored
  // friends as they were.
  snsBridge().ParseFriendInfo(R"({"friends_info":[{"user_id":"b"}]})");
  EXPECT_EQ(global().getFriendData().size(), 1u);
  EXPECT_TRUE(sceneManager().getIsFriendCacheData());
  EXPECT_FALSE(sceneManager().getFriendCacheData().at("b")->getIsFriend());
}

TEST_F(Bridge, KeepsFiveHundredFriendsAtMost) {
  // The limit flag is already set at exactly 500, where nobody has been left out yet.
  for (const int count : {499, 500, 600}) {
    std::vector<JsonWriter> friends;
    for (int id = 0; id < count; ++id) friends.push_back(JsonWriter().add("openid", std::to_string(id)));
    global().getFriendData().clear();
    Manager::m_bLimitUser = false;
    Manager::SetZantorqParseFriends(JsonWriter().add("lists", friends).text());
    EXPECT_EQ(std::ssize(global().getFriendData()), std::min(count, 500));
    EXPECT_EQ(Manager::m_bLimitUser, count >= 500);
  }
}

TEST(LaunchParameters, AreReadExactlyOrRefused) {
  // The RoomSeq is 2^53 + 1, which a double cannot hold, so a detour through floating point would
  // show. Platform is accepted but leaves no trace in the result.
  EXPECT_EQ(LaunchParameter::parse("InviteTime=1000&Group=1&Channel=2&RoomSeq=9007199254740993&Room=5&Platform=4"),
            (LaunchParameter{1000, 1, 2, 9007199254740993, 5}));
  EXPECT_EQ(LaunchParameter::parse("Room=5"), (LaunchParameter{.room = 5}));
  // One bad field refuses the whole string. 32768 and 9223372036854775808 are one past the signed
  // 16-bit and 64-bit limits, and 65537 would turn into 1 if cut to 16 bits.
  for (const char* text : {"", "MSG_INVITE", "Platform=4", "Room=", "Room=5&", "Room=5=6", "Room=5x", "Room=32768",
                           "Room=5&Group=65537", "RoomSeq=9223372036854775808", "Room=5,\"Group\":1"}) {
    EXPECT_FALSE(LaunchParameter::parse(text)) << text;
  }
}

struct RecordingObserver : HxPlatformObserver {
  void OnLoginNotify(const LoginRet& result) override { heard.push_back(result.desc); }
  void OnShareNotify(const ShareRet& result) override { heard.push_back(result.desc); }
  void OnWakeupNotify(const WakeupRet& result) override { heard.push_back(result.desc); }

  std::vector<std::string> heard;
};

TEST(EarlyNotices, WaitForAnObserverAndComeOneAtATime) {
  HxPlatform sdk;
  RecordingObserver observer;
  // Only the newest login is kept, so this one must never be heard.
  sdk.notify(LoginRet{.desc = "old login"});
  sdk.notify(LoginRet{.desc = "login"});
  sdk.notify(ShareRet{.desc = "share"});
  sdk.notify(WakeupRet{.desc = "wake-up"});
  // Setting no observer must not use up a waiting notice.
  sdk.HxSetObserver(nullptr);

  sdk.init(nullptr, &observer);
  EXPECT_THAT(observer.heard, testing::ElementsAre("wake-up"));
  // Registering the same observer again brings the waiting login. The share is not heard even
  // after the second time.
  sdk.HxSetObserver(&observer);
  sdk.HxSetObserver(&observer);
  EXPECT_THAT(observer.heard, testing::ElementsAre("wake-up", "login"));
}

}  // namespace
}  // namespace quenza
