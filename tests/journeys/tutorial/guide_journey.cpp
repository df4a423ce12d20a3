/*
 * Plays the guides of the inventory and lucky item screens and checks that each one ends, even
 * when it is refused or disturbed. A row of kGuides clears one step in the server's account before
 * the login, so that this guide is offered on entering its scene. The inherited follow then obeys
 * the coach until the script stops, and expectDone compares the steps held by server and client.
 */
#include "protocol/replies/account_replies.h"
#include "shell/scene_manager.h"
#include "tests/journeys/tutorial/coached_journey.h"

namespace quenza {
namespace {

struct Guide {
  std::string name;
  SCENE scene;
  void (*forget)(USERINFO&);
  // Stays empty where the coach prompts throughout; otherwise follow taps it whenever neither a
  // message nor the hand shows.
  std::string unprompted = {};
};

// GoogleTest finds this by argument lookup and names the guide in its failures instead of dumping
// the struct's bytes.
void PrintTo(const Guide& guide, std::ostream* out) { *out << guide.name; }

const Guide kGuides[]{
    {"enchant", SCENE::Inventory, [](USERINFO& user) { user.enchantGuideStep = 0; }},
    {"compose", SCENE::Inventory, [](USERINFO& user) { user.composeGuideStep = 0; }, "<btn>close"},
    {"lucky", SCENE::LuckyItem, [](USERINFO& user) { user.luckyItemGuideStep = 0; }, "<btn>capsule"},
    {"enhance", SCENE::LuckyItem, [](USERINFO& user) { user.luckyEnhanceGuideStep = 0; }},
};

// Needs one entry for each row of kGuides, because expectDone sizes its expected vector by that
// table.
std::vector<int> stepsOf(const USERINFO& user) {
  return {user.enchantGuideStep, user.composeGuideStep, user.luckyItemGuideStep, user.luckyEnhanceGuideStep};
}

class GuideJourney : public CoachedJourney, public testing::WithParamInterface<Guide> {
 protected:
  void acceptGuide() {
    GetParam().forget(account());
    unprompted = GetParam().unprompted;
    logIn();
    changeScene(GetParam().scene);
    tap("<btn>yesBtn");
  }

  void expectDone() {
    sleep(1000);
    waitRoundTrip();
    EXPECT_EQ(stepsOf(account()), std::vector<int>(std::size(kGuides), kGuideStepDone));
    EXPECT_EQ(stepsOf(myUser()), stepsOf(account()));
    EXPECT_EQ(currentSceneId(), GetParam().scene);
    EXPECT_FALSE(scriptMgr().GetUseOutGameScript());
  }
};

TEST_P(GuideJourney, RunsToItsEnd) {
  acceptGuide();
  const int64_t gold = account().money;
  followToTheEnd(GetParam().name);
  expectDone();
  EXPECT_EQ(+account().money, gold);
  shot("script/" + GetParam().name + "_end");
  changeScene(SCENE::Lobby);
  waitScene(SCENE::Lobby);
  expectOrdinaryGame();
}

TEST_P(GuideJourney, CannotBeJammedByStrayTouches) {
  acceptGuide();
  fidgets = true;
  followToTheEnd();
  expectDone();
}

TEST_F(CoachedJourney, ARefusedGiftEndsItsGuideAtOnce) {
  account().composeGuideStep = account().luckyItemGuideStep = 0;
  logIn();
  for (const auto& [scene, gift] : {std::pair{SCENE::Inventory, MessageId::FinishComposeGuide},
                                    std::pair{SCENE::LuckyItem, MessageId::BuyLuckyBox}}) {
    // The server must leave the request unanswered, so that the refusal pushed below is the only
    // reply.
    server().ignore(gift);
    changeScene(scene);
    tap("<btn>yesBtn");
    waitUntil(scriptRuns, "a script");
    follow([&] { return server().requestCount(gift) > 0; });
    server().push(RequestResultReply{ResultCode::InventoryFull});
    waitUntil([] { return !scriptRuns(); }, "the end of the guide", 2'000);
    tap("<btn>noBtn");
    changeScene(SCENE::Lobby);
  }
}

TEST_F(CoachedJourney, AGuideEndsWhenTheButtonThatItWaitsForIsHidden) {
  account().luckyEnhanceGuideStep = 0;
  logIn();
  changeScene(SCENE::LuckyItem);
  tap("<btn>yesBtn");
  // Hidden while the first message is still up, before the script comes to wait for it.
  find("<btn>enhance")->setIsVisible(false);
  tap("<btn>ok");
  waitFor("hand");
  waitUntil([] { return !scriptRuns(); }, "the end of the guide");
  tap("<btn>ItemBook");
}

INSTANTIATE_TEST_SUITE_P(Collection, GuideJourney, testing::ValuesIn(kGuides),
                         [](const auto& guide) { return guide.param.name; });

}  // namespace
}  // namespace quenza
