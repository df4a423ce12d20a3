// Choosing the target and the material.
#include "collection/lucky/enhance_popup.h"

#include "collection/guides.h"
#include "collection/lucky/lucky_item_info_scene.h"
#include "rules/skill_records.h"
#include "script/script_system.h"
#include "shell/dialogs/message_box.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr auto kRateText = "s3041";
constexpr auto kBetterMaterialText = "s3238";
constexpr auto kEnhancedMaterialText = "s3235";
constexpr auto kYesCaption = "s3039";
constexpr auto kNoCaption = "s3038";
// GetSkillEnchantRateValue deals in thousandths, while the text shows whole percents.
constexpr int kPerMillePerCent = 10;
constexpr int kHintDepth = 10;
constexpr int kNoticeDepth = 10;

// A level above the limit counts as the top too, so such an item is refused like one exactly at
// it.
bool isAtTop(const cSkillItem& item) { return item.getSkillItem().level >= item.GetMaxEnchant(); }

// The widgets store their item as the user data of the button, which is how a press finds its uid.
// A button without an item gives kNoItem.
int64_t uidOf(const Node* button) {
  const auto* item = button->getUserData<cSkillItem>();
  return item ? item->getSkillItem().uid : lucky::kNoItem;
}

}  // namespace

bool CLuckyItemEnhancePopup::InitLuckyItemEnhancePopup(cLuckyItemScene* scene) {
  m_LuckyItemScene = scene;
  stepHint_ = CLuckyItemEnhanceTooltip::node();
  m_ToolTip1 = CLuckyItemEnhanceTooltip1::node();
  m_ToolTip2 = CLuckyItemEnhanceTooltip2::node();
  // The scene and the hints are used later without another null check, so the popup refuses to
  // open if one of them is lacking.
  if (!scene || !stepHint_ || !m_ToolTip1 || !m_ToolTip2) return false;
  if (!initWithMultiSceneOfFile(lucky::kLayoutFile, "enhance_pop", true, ePopupOpenActionType::None)) return false;

  adjustUINodeToPivot();
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &CLuckyItemEnhancePopup::OnCommand);
  playControl("<scene>arrow_ef", true);
  for (Node* hint : std::array<Node*, 3>{stepHint_, m_ToolTip1, m_ToolTip2}) getUIRoot()->addChild(hint, kHintDepth);
  // The list comes before showChoice, because target() and material() look their uids up in it.
  SetLuckyItemList();
  showChoice();
  return true;
}

bool CLuckyItemEnhancePopup::isGuided() { return isGuideRunning(OutGameGuide::LuckyItemEnchant); }

// Unknown items, presses during a run and the target itself are ignored. Only an item meant as
// material passes through the questions; with both places taken, a further item changes nothing.
void CLuckyItemEnhancePopup::pick(int64_t uid) {
  const cSkillItem* item = GetSkillItem(uid);
  if (!item || getIsEnhance() || uid == targetUid_) return;
  if (target() && !getHasItem2()) return offerMaterial(*item);
  UpdateItemSelected(uid, true);
}

// The first check that applies decides, and at most one box appears. For a target of grade 2, a
// candidate of grade 3 at level 4 raises only the question about the better grade, not the one
// about its level.
void CLuckyItemEnhancePopup::offerMaterial(const cSkillItem& candidate) {
  const int64_t uid = candidate.getSkillItem().uid;
  // Holds the uid and not the item, because rebuilding the list replaces the copies.
  // UpdateItemSelected looks the uid up again when the answer comes.
  const auto take = [this, uid] { UpdateItemSelected(uid, true); };
  if (lucky::slotOf(uid)) return ShowNotice(EnhanceNotice::MaterialEquipped);
  if (target()->getSkillInfo()->grade < candidate.getSkillInfo()->grade) return ShowPopup(kBetterMaterialText, take);
  if (candidate.getSkillItem().level > 0) return ShowPopup(kEnhancedMaterialText, take);
  take();
}

// Selecting fills the target first and then the material; deselecting clears whichever place the
// uid holds. With target 7 and material 9, taking 7 away leaves 9 as the material, and the next
// item selected becomes the target.
void CLuckyItemEnhancePopup::UpdateItemSelected(int64_t uid, bool select) {
  const cSkillItem* item = GetSkillItem(uid);
  if (!select) {
    if (uid == targetUid_) targetUid_ = lucky::kNoItem;
    if (uid == materialUid_) materialUid_ = lucky::kNoItem;
  } else if (!item || uid == targetUid_ || uid == materialUid_) {
    return;
  } else if (!getHasItem1()) {
    if (isAtTop(*item)) return ShowNotice(EnhanceNotice::TargetAtTop);
    targetUid_ = uid;
  } else if (!getHasItem2()) {
    materialUid_ = uid;
  }
  showChoice();
}

// Redraws whatever depends on the two uids or on the phase, so it has to follow each change of
// them. During a run both places are drawn empty although the uids are still set.
void CLuckyItemEnhancePopup::showChoice() {
  using enum CLuckyItemEnhanceTooltip::Step;
  UpdateItem("<layer>Epuipitem1", getIsEnhance() ? nullptr : target());
  UpdateItem("<layer>Epuipitem2", getIsEnhance() ? nullptr : material());
  m_ToolTip1->SetLevel(target());
  m_ToolTip2->setIsVisible(material() != nullptr);
  stepHint_->SetStep(!target() ? Target : !material() ? Material : Done);

  // The target stays chosen after a success and may have reached its top level by then, so the
  // limit is tested here as well as on selection.
  const bool ready = target() && material() && !isAtTop(*target());
  setControlEnabled("<btn>enhance", ready);
  setControlsVisible({"<_text>enhance", "<_scene>coin", "<_text>price"}, ready);
  setControlVisible("<_text>unpriced", !ready);
  SetLuckyItemEnhancePrice();
  UpdateAllItemInfo();
}

// A null item still makes a widget, an empty slot, which is placed in the layer to show that
// nothing is chosen.
void CLuckyItemEnhancePopup::UpdateItem(std::string_view layer, cSkillItem* item) {
  auto* widget = cLuckyItemInfoScene::withLevel(item);
  if (item) {
    widget->SetEquip();
    widget->SetEnhanceMode(true, item->getSkillItem().level,
                           {this, &CLuckyItemEnhancePopup::OnCommandSelectedLuckyItem});
  }
  widget->placeIn(*this, layer);
}

// The rate stays visible while the effect plays and drops to 0 once the result is shown. Integer
// division cuts the fraction: 455 per mille becomes 45. Without a full choice the price text is
// left alone, since price() and ratePerMille() read the chosen items.
void CLuckyItemEnhancePopup::SetLuckyItemEnhancePrice() {
  const bool chosen = target() && material() && phase_ != Phase::Result;
  setText("<text>percent", trf(kRateText, chosen ? ratePerMille() / kPerMillePerCent : 0));
  if (chosen) setText("<_text>price", cUtil::NumToMoney(price()));
}

void CLuckyItemEnhancePopup::ShowNotice(EnhanceNotice notice) {
  // One notice at a time: while the earlier one is still on the scene, a new one is dropped.
  if (m_LuckyItemScene->findPopup<Node>(LuckyChild::EnhanceNotice)) return;
  m_LuckyItemScene->getRoot()->addChild(CLuckItemEnhnaceNotice::node(notice), kNoticeDepth, LuckyChild::EnhanceNotice);
}

// The box is removed when this popup closes, so `onYes` may refer to it.
void CLuckyItemEnhancePopup::ShowPopup(std::string_view question, Handler<> onYes) {
  m_PopupConfirm = cMessageBox::Ask(question, {}, std::move(onYes))->SetBtnText(kYesCaption, kNoCaption);
}

// Receives the buttons of the result popup too, as OnResult makes this popup their target. The
// guide sees each press first, and a press it takes never reaches the table.
void CLuckyItemEnhancePopup::OnCommand(Node* sender, const std::string& command) {
  using Self = CLuckyItemEnhancePopup;
  static const CommandTable<Self> kCommands{
      {"<btn>close", &Self::onClosePressed},
      {"<btn>ok", &Self::FinishEnhanceResult},
      {"<btn>enhance", &Self::confirmRun},
      {"<btn>class", &Self::toggleOrder, Order::GradeDescending, Order::GradeAscending},
      {"<btn>level", &Self::toggleOrder, Order::LevelDescending, Order::LevelAscending},
  };
  playEffect(SE::Click);
  if (!passToGuide(sender, command)) kCommands.dispatch(this, sender, command);
}

void CLuckyItemEnhancePopup::OnCommandLuckyItem(Node* sender, const std::string& command) {
  // Tested before the sound, so presses on the list during a run are silent.
  if (getIsEnhance()) return;
  playEffect(SE::Click);
  if (!passToGuide(sender, command)) pick(uidOf(sender));
}

void CLuckyItemEnhancePopup::OnCommandSelectedLuckyItem(Node* sender, const std::string&) {
  // In the guide a chosen item can't be taken back from its place.
  if (getIsEnhance() || isGuided()) return;
  playEffect(SE::Click);
  UpdateItemSelected(uidOf(sender), false);
}

// While a result is shown, closing only dismisses it and leads back to the choice. While the
// effect plays, nothing happens.
void CLuckyItemEnhancePopup::onClosePressed() {
  if (phase_ == Phase::Result) return FinishEnhanceResult();
  if (phase_ == Phase::Choosing) close();
}

// The effect and the result are children of the scene, so they would outlive this popup unless
// removed here. The weak references read as null for those already gone. The timer is stopped for
// the same reason.
void CLuckyItemEnhancePopup::onClosePopup() {
  unschedule(&CLuckyItemEnhancePopup::FinishEnhance);
  for (Node* companion : std::array<Node*, 3>{m_PopupConfirm, effect_, result_}) {
    if (companion) companion->removeFromParent();
  }
  m_LuckyItemScene->UpdateEquipSkillItem();
  m_LuckyItemScene->UpdateSkillItemList();
}

}  // namespace quenza
