#include "room/matching/matching_common.h"

#include "rules/game_limits.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "social/event_popup.h"
#include "social/shop_pop_up.h"
#include "state/global.h"
#include "state/util.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr int kGuideTag = 28000;
constexpr int kGuideDepth = 3;
constexpr int kShopPopUpTag = 0;
constexpr int kShopPopUpDepth = 5;
// The refill clock stands still from this many clovers on.
constexpr int kFullClovers = 5;

bool startGuide(Node& root) {
  scriptSystem().ReleaseOutGameLayer();
  scriptMgr().SetUseOutGameScript(true);
  Node* overlay = scriptSystem().getOutGameScriptLayer();
  if (!overlay) return false;
  root.addChild(overlay, kGuideDepth, kGuideTag);
  if (!scriptMgr().LoadScript("Script/Guide/Guide.lua")) return false;
  scriptMgr().CallFn("Load", 1);
  return true;
}

}  // namespace

void setMatchGuide(cSceneBase& screen, bool wanted) {
  Node& root = *screen.getRoot();
  root.removeChildByTag(kGuideTag);
  if (wanted && startGuide(root)) return;
  scriptMgr().SetUseOutGameScript(false);
  root.removeChildByTag(kGuideTag);
}

bool guideHoldsTouches() { return scriptMgr().GetUseOutGameScript() && scriptSystem().getHoldTouch(); }

void offerItemAfterLosingStreak() {
  if (global().getShowLosingStreakPopup()) cUtil::showEventPopup(eventType::RecommendedItem);
}

void forgetLosingStreak() {
  global().setShowLosingStreakPopup(false);
  global().setLossReason(LossReason::None);
}

void showShopPopUp(cSceneBase& screen, int kind, const _ITEM_INFO* item, bool flag) {
  screen.getRoot()->removeChildByTag(kShopPopUpTag);
  auto* popup = cShopPopUp::node();
  popup->InitShopPopUp(&screen, kind, item, flag);
  screen.getRoot()->addChild(popup, kShopPopUpDepth, kShopPopUpTag);
}

void pressBackButton(cSceneBase& screen) {
  if (CCVxUILayerEx* background = screen.getBG()) background->sendCommand("<btn>lobbyBack");
}

ScreenTitle titleOfSelectedStake() {
  return static_cast<ScreenTitle>(static_cast<int>(ScreenTitle::FirstStake) + global().getSelectSeedType());
}

bool mayPlayEasyMode() { return global().GetMyLevel() <= global().limits().MAX_EASYMODE_LEVEL; }

void spendCloverLocally() {
  USERINFO& user = myUser();
  if (user.clovers == kFullClovers) user.cloverRefillTime = global().getServerTime();
  --user.clovers;
}

}  // namespace quenza
