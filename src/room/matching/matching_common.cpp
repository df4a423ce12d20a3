/*
 * Holds the steps that the matching screens share, from the guide overlay to the bookkeeping of a
 * losing streak. The guide hangs under a fixed tag on the screen's root, by which a later call
 * finds and removes it.
 */
#include "room/matching/matching_common.h"

#include "rules/fixed_limits.h"
#include "rules/game_limits.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "social/events/event_popup.h"
#include "state/global.h"
#include "state/util.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr int kGuideTag = 28000;
constexpr int kGuideDepth = 3;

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

// Clears any former guide first. startGuide can fail after it has set the script flag and added
// the overlay, so both are undone here, just as when no guide is wanted.
void setMatchGuide(cSceneBase& screen, bool wanted) {
  Node& root = *screen.getRoot();
  root.removeChildByTag(kGuideTag);
  if (wanted && startGuide(root)) return;
  scriptMgr().SetUseOutGameScript(false);
  root.removeChildByTag(kGuideTag);
}

void offerItemAfterLosingStreak() {
  if (global().getShowLosingStreakPopup()) cUtil::showEventPopup(eventType::RecommendedItem);
}

void forgetLosingStreak() {
  global().setShowLosingStreakPopup(false);
  global().setLossReason(LossReason::None);
}

void pressBackButton(cSceneBase& screen) {
  if (CCVxUILayerEx* background = screen.getBG()) background->sendCommand("<btn>lobbyBack");
}

ScreenTitle titleOfSelectedStake() {
  // Relies on the titles standing in the same order as the stakes, beginning with FirstStake for
  // 0.
  return static_cast<ScreenTitle>(static_cast<int>(ScreenTitle::FirstStake) + global().getSelectSeedType());
}

bool mayPlayEasyMode() { return global().GetMyLevel() <= global().limits().MAX_EASYMODE_LEVEL; }

void spendCloverLocally() {
  USERINFO& user = myUser();
  // The refill time starts only on the step down from full; below that it is already running and
  // must not be set back.
  if (user.clovers == kFullClovers) user.cloverRefillTime = global().getServerTime();
  --user.clovers;
}

}  // namespace quenza
