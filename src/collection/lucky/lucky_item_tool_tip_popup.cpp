/*
 * Fills a small popup about one equip slot, either with the item's name, stat and description or
 * with the reason why the slot is empty. Both ways in start with build, which loads the layout,
 * connects the commands and points the arrow at the slot; if it fails, no text is set. A command
 * closes the popup, and "<btn>goinven" also leads to the lucky-item screen.
 */
#include "collection/lucky/lucky_item_tool_tip_popup.h"

#include "collection/inventory/inventory_tab.h"
#include "collection/lucky/lucky_items.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr std::array<std::string_view, 2> kFiles{kCharacterTabFile, kNoticeFile};
constexpr auto kEmptyText = "s2804";
constexpr auto kEmptyHint = "s2805";
constexpr auto kClosedText = "s2806";
constexpr std::array<std::string_view, kEquippedLuckyItemCount> kClosedHints{"s2807", "s2808", "s2809", "s2810"};

bool isSlot(int slot) { return slot >= 0 && slot < kEquippedLuckyItemCount; }

}  // namespace

bool cLuckyItemToolTipPopup::build(int slot, int layoutKind) {
  // The kind is an index into kFiles, so it is checked before use.
  if (layoutKind < 0 || layoutKind >= std::ssize(kFiles)) return false;
  if (!initWithMultiSceneOfFile(kFiles[layoutKind], "pop_iteminfo", false)) return false;
  adjustUINodeToPivot();
  m_bCloseOnInsideTouch = m_bCloseOnOutsideTouch = true;
  setCommandTarget(this, &cLuckyItemToolTipPopup::OnCommand);
  for (int arrow = 0; arrow < kEquippedLuckyItemCount; ++arrow) {
    // Slot 2 shows only "arrow3". A slot out of range hides all the arrows but does not make build
    // fail.
    setControlVisible(formatText("<scene>arrow%d", arrow + 1), arrow == slot);
  }
  return true;
}

void cLuckyItemToolTipPopup::InitLuckyItemToolTipPopup(int slot, const _SKILL_UID_INFO* info, int layoutKind,
                                                       int level) {
  if (!build(slot, layoutKind) || !info) return;
  // This must come before the lookup below. A slot out of range gets level 0, so even kOwnLevel
  // can't lead to reading luckyItems out of bounds.
  if (!isSlot(slot)) level = 0;
  if (level == kOwnLevel) level = myUser().luckyItems[slot].level;
  lucky::describe(*this, *info, lucky::statAt(*info, level));
}

void cLuckyItemToolTipPopup::InitLuckyItemToolTipPopup(int emptySlot) {
  if (!build(emptySlot, kInInventory) || !isSlot(emptySlot)) return;
  const bool open = lucky::isSlotOpen(emptySlot);
  setText("<text>itemstat", tr(open ? kEmptyText : kClosedText));
  setText("<text>iteminfo", tr(open ? kEmptyHint : kClosedHints[emptySlot]));
}

void cLuckyItemToolTipPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command != "<btn>goinven") return close();
  destroyUI();
  // Records the inventory's character page as the previous scene before leaving for the other
  // screen.
  global().AddPrevScene(SCENE::Inventory, static_cast<int>(InventoryPage::Character));
  changeScene(SCENE::LuckyItem);
}

}  // namespace quenza
