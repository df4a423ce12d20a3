/*
 * Picks and fills the notice that follows a dice upgrade. Three levels get a popup with a text of
 * their own, and the others get a short line that leaves after a set time. Levels arrive counted
 * from 0 and are raised by one wherever a text shows them.
 */
#include "collection/dice/dice_upgrade_popup.h"

#include "collection/dice/inventory_dice_info.h"
#include "collection/screen_parts.h"
#include "rules/quenza_item_manager.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr auto kFirstUpgradeText = "s1973";
constexpr auto kTrailText = "s1734";
constexpr auto kTopLevelText = "s1749";
constexpr auto kUpgradedText = "s2103";
constexpr int kFirstUpgrade = 1;
constexpr int kTrailLevel = 4;
constexpr float kLineSeconds = 1.75f;

Node* makeLine(int level) {
  // Level 2 is told to the player as 3.
  CCVxPopup* line = makeBubble(kDiceLayoutFile, "alert", trf(kUpgradedText, level + 1));
  if (line) line->timeToSayGoodbye(kLineSeconds);
  return line;
}

}  // namespace

bool cDiceUpgradePopup::init() {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "system_pop")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cDiceUpgradePopup::OnCommand);
  return true;
}

// The levels tested here must match those in makeDiceUpgradeNotice. A level that passes there
// without a text here would leave the body as the layout has it.
void cDiceUpgradePopup::InitDiceUpgradePopup(int level, const _ITEM_INFO* dice) {
  constexpr auto kBody = "<text>popInfor";
  // Without item info the popup still opens, with an empty name in its text.
  const std::string name = dice ? tr(dice->nameId.view()) : "";
  if (level == kFirstUpgrade) setText(kBody, trf(kFirstUpgradeText, kTrailLevel + 1, kMaxDiceLevel + 1));
  if (level == kTrailLevel) setText(kBody, trf(kTrailText, name, kMaxDiceLevel + 1));
  if (level == kMaxDiceLevel) setText(kBody, trf(kTopLevelText, name));
}

void cDiceUpgradePopup::OnCommand() {
  playEffect(SE::Click);
  close();
}

Node* makeDiceUpgradeNotice(int level, const _ITEM_INFO* dice) {
  if (level != kFirstUpgrade && level != kTrailLevel && level != kMaxDiceLevel) return makeLine(level);
  auto* popup = cDiceUpgradePopup::node();
  if (popup) popup->InitDiceUpgradePopup(level, dice);
  return popup;
}

}  // namespace quenza
