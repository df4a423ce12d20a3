/*
 * Shows a won prize with its icon and name over a turning shine, and can lead back to another
 * draw. SetIcon must follow init, as it fills controls of the loaded layout and sets the grade
 * that the button for another box will use.
 */
#include "social/gift_boxes/free_rondom_box_result_popup.h"

#include "social/gift_boxes/free_rondom_box_choice_popup.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr auto kAgainButton = "<btn>dia";

// The layout has separate holders for skills, items and coin items. A prize that is no known item,
// the empty one included, falls to the skill holder.
std::string_view layerFor(const BoxPrize& prize) {
  const _ITEM_INFO* item = prize.isItem ? inventory().GetItemInfo(prize.id) : nullptr;
  if (!item) return "<layer>gift_1";
  return item->iconScene.view().find("Coin_") != std::string_view::npos ? "<layer>gift_2_coin" : "<layer>gift_2";
}

}  // namespace

bool cFreeRondomBoxResultPopup::init() {
  if (!initWithMultiSceneOfFile(kGiftBoxFile, "gift_3")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cFreeRondomBoxResultPopup::OnCommand);
  if (auto* shine = CCVxSpriteACT::spriteMultiSceneWithFile(kGiftBoxFile, "gift_3_effect")) {
    shine->playLooping();
    setControlChild("<layer>eft_rotate", shine);
  }
  return true;
}

void cFreeRondomBoxResultPopup::SetIcon(const BoxPrize& prize, eFreeRandomBox type) {
  boxType_ = type;
  prize.addIconTo(getControl(layerFor(prize)));
  setText("<text> gift", prize.name);
  showBoxPrice(*this, kAgainButton, "<_text>Btn_dia", type);
}

void cFreeRondomBoxResultPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  // The new popup or the shop is opened before this one closes. boxType_ may already be a coin
  // type, which offerBoxForCoins maps to itself.
  if (command == kAgainButton) offerBoxForCoins(boxType_);
  if (command == kAgainButton || command == "<btn>ok") closePopup();
}

}  // namespace quenza
