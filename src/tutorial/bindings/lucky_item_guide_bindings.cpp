// What the guides to lucky items and their enhancement do on the player's behalf.
#include "collection/lucky/enhance_popup.h"
#include "collection/lucky/gotcha_popup.h"
#include "collection/lucky/lucky_item_popup.h"
#include "collection/lucky/lucky_item_popups.h"
#include "collection/lucky/lucky_item_scene.h"
#include "net/net.h"
#include "script/script_mgr.h"
#include "shell/scene_manager.h"
#include "tutorial/bindings/game_library.h"

namespace quenza::bindings {
namespace {

// A press that was dealt with gives the script a 1, and any other nothing.
using Handled = std::optional<int>;
constexpr Handled kHandled = 1;

// Each is null unless it is on show.
cLuckyItemScene* screen() { return sceneManager().current<cLuckyItemScene>(); }

// Finds a popup of the lucky item scene by its child id, or null while that scene is not showing.
// The type and the id are given separately, so a caller has to name a matching pair.
template <class Popup>
Popup* popup(LuckyChild child) {
  return screen() ? screen()->findPopup<Popup>(child) : nullptr;
}

CLuckyItemEnhancePopup* enhancement() { return popup<CLuckyItemEnhancePopup>(LuckyChild::Enhance); }

// Null when nothing has been pressed or when the last sender is another kind of control.
CCVxMenuItemSprite* pressedButton() { return dynamic_cast<CCVxMenuItemSprite*>(scriptMgr().getLastSender()); }

void LuaGotchaPopup() {
  if (screen()) screen()->openBox();
}

void LuaGotchaNormalClick() {
  auto* machine = popup<cGotchaPopup>(LuckyChild::Box);
  // Without an open box no message is sent, so a stray call does not report the guide as done.
  if (!machine) return;
  cNet::sharedClass()->SendCS_SCRIPT_SUCCESS_TUTORIAL_LUCKITEM();
  machine->close();
}

void LuaLuckyItemInfoPopupClose() {
  // This popup is looked up by its own tag as a direct child of the scene, not through a
  // LuckyChild id like the others.
  if (auto* prize = screen() ? screen()->getChildByTag<CCVxPopup>(cLuckyItemInfoPopup::kTag) : nullptr) prize->close();
}

void LuaLuckyItemSlotClick() {
  if (screen()) screen()->pressBagItem(pressedButton());
}

void LuaLuckyItemEquip() {
  if (auto* info = popup<cLuckyItemEquipInfoPopup>(LuckyChild::ItemInfo)) info->confirm();
}

// Only the first slot, which every card has.
Handled LuaLuckyItemSlotEquip() {
  // A press on any later slot gives the script nothing, so it can go on waiting for the right one:
  // script number 0 returns 1, number 1 returns no value.
  if (!screen() || !pressedButton() || pressedButton()->getScriptNum() > 0) return std::nullopt;
  screen()->pressEquipSlot(pressedButton());
  return kHandled;
}

void LuaLuckyItemEnchantPopup() {
  if (screen()) screen()->openEnhance();
}

// Accepts the last press only if its script number is the expected one and it carries an item. The
// popup is told the item's uid, not the slot number, and the script gets its 1 only after the
// pick.
Handled LuaLuckyItemEnchantSlotClick(int number) {
  const CCVxMenuItemSprite* button = pressedButton();
  const auto* item = button && button->getScriptNum() == number ? button->getUserData<cSkillItem>() : nullptr;
  if (!item || !enhancement()) return std::nullopt;
  enhancement()->pick(item->getSkillItem().uid);
  return kHandled;
}

void LuaRunLuckyItemEnhance() {
  if (!enhancement()) return;
  // The run comes first, so that the update of the items works from what it has left behind.
  enhancement()->RunLuckyItemEnhance();
  enhancement()->UpdateSkillItems();
}

void LuaFinishEnhanceResult() {
  // A step of its own after LuaRunLuckyItemEnhance, so a script decides how long the result stays
  // up.
  if (enhancement()) enhancement()->FinishEnhanceResult();
}

}  // namespace

Table luckyItemGuides() {
  // Only the two slot entries that return Handled tell the script whether a press counted. The
  // others return no value, even when their popup is missing.
  static constexpr luaL_Reg kBindings[]{
      {"LUCKYITEM_GOTCHA_POPUP", bind<LuaGotchaPopup>},
      {"LUCKYITEM_GOTCHA_NORMAL_CLICK", bind<LuaGotchaNormalClick>},
      {"LUCKYITEM_INFO_POP_CLOSE", bind<LuaLuckyItemInfoPopupClose>},
      {"LUCKYITEM_SLOT_CLICK", bind<LuaLuckyItemSlotClick>},
      {"LUCKYITEM_EQUIP", bind<LuaLuckyItemEquip>},
      {"LUCKYITEM_SLOT_EQUIP", bind<LuaLuckyItemSlotEquip>},
      {"LUCKYITEM_ENCHANT_POPUP", bind<LuaLuckyItemEnchantPopup>},
      {"LUCKYITEM_ENCHANT_SLOT_CLICK", bind<LuaLuckyItemEnchantSlotClick>},
      {"LUCKYITEM_ENCHANT_RUN", bind<LuaRunLuckyItemEnhance>},
      {"LUCKYITEM_ENCHANT_RESULT", bind<LuaFinishEnhanceResult>},
  };
  return kBindings;
}

}  // namespace quenza::bindings
