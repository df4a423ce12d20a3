/*
 * Supplies the hints, the effect, the result popups and the short notice that accompany the
 * enhancing of a lucky item. The hints follow the player's choice of target and material; the
 * effect then plays the outcome, and a popup for success or failure tells it in words. The effect
 * and the success popup work from the item as it was before the enhancement, so they add the
 * gained level themselves. The layouts come from the lucky items' file, except for the notice,
 * which uses the lobby's.
 */
#include "collection/lucky/enhance_companions.h"

#include "collection/lucky/lucky_item_info_scene.h"
#include "collection/lucky/lucky_items.h"
#include "rules/skill_records.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr auto kPickTargetText = "s3043";
constexpr auto kPickMaterialText = "s3044";
constexpr auto kLevelText = "s3052";
constexpr auto kConsolationText = "s3042";
constexpr auto kPlainFailureText = "s3257";
constexpr auto kTargetAtTopText = "s3233";
constexpr auto kMaterialEquippedText = "s3242";
constexpr float kRevealSeconds = 2.7f;
constexpr float kNoticeSeconds = 1;
constexpr float kNoticeDrop = 20;

// The level is passed separately because the item still carries its old one; SetItemLevel() puts
// the wanted level on the widget.
void showAtLevel(CCVxUILayer& layout, cSkillItem& item, int level) {
  auto* widget = cLuckyItemInfoScene::withLevel(&item);
  widget->SetEquip();
  widget->SetItemLevel(level);
  widget->placeIn(layout, lucky::kItemLayer);
}

}  // namespace

bool CLuckyItemEnhanceTooltip::init() { return initWithMultiSceneOfFile(lucky::kLayoutFile, "enhance_alert"); }

// At Done the hint is hidden, so the material text that it then receives is not seen.
void CLuckyItemEnhanceTooltip::SetStep(Step step) {
  setIsVisible(step != Step::Done);
  setText("<_text>select", tr(step == Step::Target ? kPickTargetText : kPickMaterialText));
}

bool CLuckyItemEnhanceTooltip1::init() { return initWithMultiSceneOfFile(lucky::kLayoutFile, "enhance_tip1"); }

// Null means that no target is chosen and hides the tip. At the highest level the two level lines
// give way to the "noitem_info" text.
void CLuckyItemEnhanceTooltip1::SetLevel(const cSkillItem* item) {
  setIsVisible(item != nullptr);
  if (!item) return;
  const int level = item->getSkillItem().level;
  const bool atTop = level >= item->GetMaxEnchant();
  setControlsVisible({"<text>lv", "<text>info"}, !atTop);
  setControlVisible("<text>noitem_info", atTop);
  setText("<text>lv", trf(kLevelText, item->GetMaxEnchant(), level));
}

bool CLuckyItemEnhanceTooltip2::init() { return initWithMultiSceneOfFile(lucky::kLayoutFile, "enhance_tip2"); }

// Plays the outcome and shows the item once the reveal time has passed. From level 4, success
// reveals 5 and failure reveals 4.
bool CLuckyItemEnhanceEffect::init(cSkillItem& target, bool success) {
  const auto* layout = success ? "eft_success" : "eft_fail";
  if (!initWithMultiSceneOfFile(lucky::kLayoutFile, layout, true, ePopupOpenActionType::None)) return false;
  adjustUINodeToPivot();
  m_bClaimOutsideTouch = true;
  const int level = target.getSkillItem().level + (success ? 1 : 0);
  // The level is fixed now, so a change to the item during the 2.7 seconds does not count twice.
  // The RefPtr keeps the item alive until then.
  runAfter(kRevealSeconds, [this, item = RefPtr<cSkillItem>(&target), level] { showAtLevel(*this, *item, level); });
  return true;
}

bool CLuckyItemEnhanceSuccessedPopup::init(cSkillItem& target) {
  if (!initWithMultiSceneOfFile(lucky::kLayoutFile, "enhancepop_success ")) return false;
  m_bClaimOutsideTouch = true;
  const int level = target.getSkillItem().level;
  showAtLevel(*this, target, level + 1);

  const _SKILL_UID_INFO* info = target.getSkillInfo();
  const _LuckyItemDictionary* entry = info ? global().GetLuckyItemDictionary(info->uid) : nullptr;
  // Without a dictionary entry the popup still opens, with the item but without its name and
  // values.
  if (!entry) return true;
  setText("<text>itemname", tr(entry->nameId.view()));
  // The two lines compare the old level with the new one: from level 4, `stat1` is worked out for
  // 4 and `stat2` for 5.
  setText("<text>stat1", trf(entry->statFormatId.view(), lucky::statAt(*info, level), +info->baseValue));
  setText("<text>stat2", trf(entry->statFormatId.view(), lucky::statAt(*info, level + 1), +info->baseValue));
  return true;
}

// While social points are off, the text switches to the plain one; otherwise it names the
// consolation.
bool CLuckyItemEnhanceFailedPopup::init(int consolation) {
  if (!initWithMultiSceneOfFile(lucky::kLayoutFile, "enhancepop_fail")) return false;
  m_bClaimOutsideTouch = true;
  const bool pointsOff = global().getGameServerInfo()->socialPointsOff;
  setText("<text>info", trf(pointsOff ? kPlainFailureText : kConsolationText, consolation));
  return true;
}

// A passing notice that closes by itself after one second and does not claim touches inside it.
bool CLuckItemEnhnaceNotice::init(EnhanceNotice notice) {
  if (!initWithMultiSceneOfFile(kLobbyNoticeFile, "server_alert_2", false, ePopupOpenActionType::UnfoldVertically)) {
    return false;
  }
  // The text sets the size, so this comes before the adjustment to the pivot.
  resizeWithText(tr(notice == EnhanceNotice::TargetAtTop ? kTargetAtTopText : kMaterialEquippedText));
  adjustUINodeToPivot();
  setPositionY(-kNoticeDrop);
  m_bClaimInsideTouch = false;
  timeToSayGoodbye(kNoticeSeconds);
  return true;
}

}  // namespace quenza
