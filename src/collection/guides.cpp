/*
 * Connects the collection's screens to the Lua guides: it tells whether one runs, sends it button
 * commands and manages its overlay. The order is prepareGuide, startGuide, endGuide, with the same
 * parent throughout, because the overlay is found again by its tag among that parent's children.
 * Nothing is stored here; the state lives in the script system and the script manager.
 */
#include "collection/guides.h"

#include "engine/node.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "state/global.h"

namespace quenza {
namespace {

constexpr int kOverlayTag = 28000;

std::string_view scriptOf(OutGameGuide guide) {
  switch (guide) {
    case OutGameGuide::CardEnchant: return "Script/Guide/CardGuide.lua";
    case OutGameGuide::CardCompose: return "Script/Guide/CardGuide2.lua";
    case OutGameGuide::LuckyItem: return "Script/Guide/LuckGuide.lua";
    case OutGameGuide::LuckyItemEnchant: return "Script/Guide/LuckEnchantGuide.lua";
    default: return {};
  }
}

}  // namespace

bool isGuideRunning() { return scriptSystem().getIsOutGameLayer(); }

bool isGuideRunning(OutGameGuide guide) { return isGuideRunning() && scriptSystem().GetCheckOutGameKind(guide); }

bool passToGuide(Node* sender, std::string_view command) {
  if (!isGuideRunning()) return false;
  scriptMgr().OnCommand(sender, command);
  return true;
}

bool mayOfferGuide(std::string_view dailyGate) {
  return !global().getIsRoomMove() && cGlobal::CheckOpenTime(dailyGate);
}

void prepareGuide(Node& parent, int depth) {
  // The release must come before the new layer is fetched and added, as it discards what the
  // script system held.
  scriptSystem().ReleaseOutGameLayer();
  scriptMgr().SetUseOutGameScript(true);
  parent.addChild(scriptSystem().getOutGameScriptLayer(), depth, kOverlayTag);
}

bool startGuide(OutGameGuide guide, Node& parent) {
  // The kind is set after prepareGuide has run, since the release there would wipe it.
  scriptSystem().SetCheckOutGameKind(guide);
  if (!scriptMgr().LoadScript(scriptOf(guide))) {
    endGuide(parent);
    return false;
  }
  scriptMgr().CallFn("Load", 1);
  return true;
}

void endGuide(Node& parent) {
  if (scriptMgr().GetUseOutGameScript()) scriptMgr().SetUseOutGameScript(false);
  parent.removeChildByTag(kOverlayTag);
}

}  // namespace quenza
