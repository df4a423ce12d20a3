/*
 * Goes through a table of features that the server can switch, and sends the client a full set of
 * flags with one of them on, then off. After each push the screen is entered anew, and the
 * feature's control has to be visible exactly while its flag is on.
 */
#include <fmt/ranges.h>

#include "protocol/replies/login_replies.h"
#include "server/account/login_service.h"
#include "shell/scene_manager.h"
#include "social/events/event_popup.h"
#include "state/util.h"
#include "tests/journeys/lobby/lobby_journey.h"

namespace quenza {
namespace {

struct Feature {
  std::string name;  // in the server's JSON
  SCENE scene;
  std::vector<std::string> path;  // the buttons that lead on from there
  std::string control;            // stands there only while the feature is on
  void (*open)() = nullptr;       // instead of a path
};

void adviseDice() {
  global().setLossReason(LossReason::DiceKind);
  cUtil::showEventPopup(eventType::RecommendedItem);
}

const Feature kFeatures[]{
    {"ClassEnchant", SCENE::Inventory, {"<btn>Cardenchant"}, "<btn>compose#1"},
    {"Skin", SCENE::Inventory, {}, "<btn>skin"},
    {"WeekPlayReward", SCENE::Lobby, {}, "<btn>rankingInfo"},
    {"GameFriend", SCENE::Lobby, {"<btn>menu", "<btn>menu4"}, "<btn>contactbmOn"},
    {"LuckyItem", SCENE::Lobby, {}, "<btn>Lucky"},
    {"LuckyItemEnchant", SCENE::LuckyItem, {}, "<btn>yesBtn"},  // the offer of its guide
    {"LyckyItemInvenExtend", SCENE::LuckyItem, {}, "<btn>invenextend"},
    {"Coupon", SCENE::Shop, {}, "<btn>coupon"},
    {"ConsecutiveShop", SCENE::Lobby, {}, "<btn>gotest", &adviseDice},
};

class FeatureJourney : public LobbyJourney {
 protected:
  void switchFeature(const std::string& name, bool on) {
    // A copy, so the service keeps its own flags and a feature switched in an earlier round is
    // back at its own value in this one.
    auto features = server().world().service<server::LoginService>().features;
    features[name] = on;
    std::vector<std::string> members;
    for (const auto& [feature, value] : features) members.push_back(fmt::format("\"{}\": {}", feature, value));
    server().push(FeatureFlagsReply{fmt::format("{{{}}}", fmt::join(members, ", "))});
    waitRoundTrip();
    sleep(200);
  }

  // By another screen, as a change of features has the screens built anew.
  void visit(const Feature& feature) {
    // No row of the table has InventoryDice as its scene, so going there first makes the second
    // step a real change even when two rows in a run share a screen.
    for (const SCENE scene : {SCENE::InventoryDice, feature.scene}) {
      changeScene(scene);
      waitScene(scene);
    }
    for (const std::string& button : feature.path) tap(button);
    if (feature.open) feature.open();
    sleep(1500);
  }
};

TEST_F(FeatureJourney, WhatIsSwitchedOffIsNotOffered) {
  // The control of LuckyItemEnchant belongs to the guide's offer, so the account needs a guide
  // that has not begun before it logs in.
  account().luckyEnhanceGuideStep = 0;
  logIn();
  for (const Feature& feature : kFeatures) {
    // On comes first, so a wrong path or button name fails there instead of passing as switched
    // off. Off comes last and leaves the screen as the shot needs it.
    for (const bool on : {true, false}) {
      switchFeature(feature.name, on);
      visit(feature);
      EXPECT_EQ(visible(feature.control), on) << feature.name;
    }
    shot("features/without_" + feature.name);
  }
}

}  // namespace
}  // namespace quenza
