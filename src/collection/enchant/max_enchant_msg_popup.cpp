/*
 * A popup for a card at its maximum, whose two lines of text depend on which features are switched
 * on. Its OK button also shows the reward kept in the global state, if there is one; every command
 * closes the popup.
 */
#include "collection/enchant/max_enchant_msg_popup.h"

#include "collection/lucky/lucky_item_popup.h"
#include "rules/skill_manager.h"
#include "shell/dialogs/message_box.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr auto kFeedsOthersText = "s2600";
constexpr auto kAtItsBestText = "sc1001";
constexpr auto kClassEnchantText = "s2780";
constexpr auto kTryComposeText = "sc1002";

// A reward for which the player had no room has gone to the mail box.
void showReward(const MaxEnchantReward& reward) {
  // A positive mail uid means that the reward was mailed. Its skill is then found through the
  // store row, and without that row nothing is shown.
  const bool mailed = reward.mail.uid > 0;
  const _SKILL_STORE_INFO* box = mailed ? skillCatalogue().GetSkillStoreInfo(reward.mail.luckyStoreId) : nullptr;
  if (mailed && !box) return;
  cLuckyItemPopup::show({.SkillUID = mailed ? box->skillUid : reward.skill.skillId, .InvenToryFull = mailed});
}

}  // namespace

void cMaxEnchantMsgPopup::initMaxEnchantMsgPopup() {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "maxlevel_pop")) return;
  m_bClaimOutsideTouch = true;
  setText("<text>popInfor_1",
          tr(isFeatureOn(eLOCALIZE_FUNCID::MaxLevelMaterialCard) ? kFeedsOthersText : kAtItsBestText));
  setText("<text>popInfor_2", tr(isFeatureOn(eLOCALIZE_FUNCID::ClassEnchant) ? kClassEnchantText : kTryComposeText));
}

void cMaxEnchantMsgPopup::onCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  const auto& reward = global().getMaxEnchantReward();
  // The reward is shown before this popup closes, and is read but not cleared here.
  if (command == cMessageBox::kOkButton && reward) showReward(*reward);
  close();
}

}  // namespace quenza
