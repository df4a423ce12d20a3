// What the guides to enchanting and composing do in the inventory on the player's behalf.
#include "collection/compose/inventory_compose.h"
#include "collection/enchant/inventory_enchant.h"
#include "collection/enchant/select_enchant_card_popup.h"
#include "collection/inventory/inventory_scene.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "shell/scene_manager.h"
#include "tutorial/bindings/game_library.h"

namespace quenza::bindings {
namespace {

// Each is null unless it is on show.
cInventoryScene* screen() { return sceneManager().current<cInventoryScene>(); }
cInventoryCompose* composeTab() { return screen() ? screen()->getCompose() : nullptr; }

// The tab comes from the script system and not from the scene. Asking for the screen first keeps
// that pointer from being used while another scene is showing.
cInventoryEnchant* enchantTab() {
  return screen() ? dynamic_cast<cInventoryEnchant*>(scriptSystem().getInventoryEnchant()) : nullptr;
}

// Needs the whole chain: the inventory on show, its enchant tab, and a selection opened by
// LuaEnchantMaterialSelectPop.
cSelectEnchantCardPopup* materialChoice() { return enchantTab() ? enchantTab()->getGuideSelection() : nullptr; }

void LuaInventorySceneUpdateState(InventoryPage page) {
  if (screen()) screen()->UpdateState(page);
}

// Gives x, y, width and height, or nothing when the screen, its background or the named control is
// missing.
std::optional<std::array<float, 4>> LuaGetCurrentSceneBgMenuItemSizeAndPos(std::string_view name) {
  const CCVxUILayer* background = screen() ? screen()->getBG() : nullptr;
  const Node* control = background ? background->getControl(name) : nullptr;
  if (!control) return std::nullopt;
  const Vec2 place = control->getPosition();
  const Size size = control->getContentSize();
  // Only the height is shifted by the background's own position: a control at y 40 on a background
  // at y 100 is reported at 140, while x stays relative to the background.
  return std::array{place.x, place.y + background->getPosition().y, size.width, size.height};
}

// The script passes no card. It is read from the control pressed last, so this has to run before
// another press replaces that sender.
void LuaCardEnchantSelectCard() {
  const Node* sender = scriptMgr().getLastSender();
  auto* card = sender ? sender->getUserData<cQuenzaItem>() : nullptr;
  if (card && enchantTab()) enchantTab()->ShowSelectEquip(card);
}

void LuaEnchantMaterialSelectPop() {
  if (enchantTab()) enchantTab()->openGuideSelection();
}

// Works only between LuaEnchantMaterialSelectPop, which opens the choice, and the confirmation.
// Without an open choice it does nothing.
void LuaEnchantMaterialSelect(int row) {
  if (materialChoice()) materialChoice()->selectGuideRow(row);
}

void LuaEnchantMaterialSelectPopOKClick() {
  if (materialChoice()) materialChoice()->confirm();
}

void LuaEnchantAni() {
  constexpr int kShownMaterials = 5;
  // The count is fixed at five, however many materials were picked.
  if (screen()) screen()->SetCardEnchant(kShownMaterials, 0);
}

void LuaComposeCardSelect(Within<0, cInventoryCompose::kSlotCount - 1> number) {
  const auto* pressed = dynamic_cast<CCVxMenuItemSprite*>(scriptMgr().getLastSender());
  // A press on a slot other than the expected one is ignored. When the last sender is no such
  // button at all, the selection goes ahead, so a script can also choose a card without a press.
  if (!composeTab() || (pressed && pressed->getScriptNum() != number)) return;
  // Slots count from 0 and this is a count, so choosing slot 0 stores 1.
  scriptSystem().setComposeSelectCount(number + 1);
  composeTab()->selectGuideCard(number);
}

// Only asks the question; LuaComposeStart gives the confirmation as a separate step.
void LuaComposeClick() {
  if (composeTab()) composeTab()->askToCompose();
}

void LuaComposeStart() {
  if (composeTab()) composeTab()->confirmCompose();
}

}  // namespace

Table cardGuides() {
  // The view returned below points into this array, which is why it is static.
  static constexpr luaL_Reg kBindings[]{
      {"INVEN_UPTATE_STATE", bind<LuaInventorySceneUpdateState>},
      {"GET_CURRENT_SCENE_BG_MENUITEM_SIZE_AND_POS", bind<LuaGetCurrentSceneBgMenuItemSizeAndPos>},
      {"ENCHANT_CARD_SELECT", bind<LuaCardEnchantSelectCard>},
      {"ENCHANT_MATERIAL_SELECT_POP", bind<LuaEnchantMaterialSelectPop>},
      {"ENCHANT_MATERIAL_SELECT", bind<LuaEnchantMaterialSelect>},
      {"ENCHANT_MATERIAL_SELECT_POP_OK_CLICK", bind<LuaEnchantMaterialSelectPopOKClick>},
      {"ENCHANT_ANI", bind<LuaEnchantAni>},
      {"COMPOSE_CARD_SELECT", bind<LuaComposeCardSelect>},
      {"COMPOSE_BUTTON_CLICK", bind<LuaComposeClick>},
      {"COMPOSE_START", bind<LuaComposeStart>},
  };
  return kBindings;
}

}  // namespace quenza::bindings
