/*
 * Registers the factories of three collection scenes and the hook that starts their guides. A
 * guide starts only if the screen it belongs to is the current one; otherwise the request is
 * dropped.
 */
#include "app/wiring.h"
#include "collection/dice/inventory_dice_scene.h"
#include "collection/inventory/inventory_scene.h"
#include "collection/lucky/lucky_item_scene.h"
#include "shell/scene_manager.h"

namespace quenza {
namespace {

void startCardGuide(InventoryPage page) {
  auto* screen = sceneManager().current<cInventoryScene>();
  if (!screen) return;
  // The compose guide begins on the character page, so the screen switches there first, while the
  // guide itself is still started for Compose.
  if (page == InventoryPage::Compose) screen->UpdateState(InventoryPage::Character);
  screen->StartTutorialGuide(page);
}

void startGuide(OutGameGuide guide) {
  if (guide == OutGameGuide::CardEnchant) startCardGuide(InventoryPage::Enchant);
  if (guide == OutGameGuide::CardCompose) startCardGuide(InventoryPage::Compose);
  // The scene is checked before the guide, so a card guide passes through here without effect.
  if (auto* lucky = sceneManager().current<cLuckyItemScene>()) {
    if (guide == OutGameGuide::LuckyItem) lucky->StartScript();
    if (guide == OutGameGuide::LuckyItemEnchant) lucky->StartScriptEnchant();
  }
}

}  // namespace

void wireCollection() {
  shellHooks().sceneFactories[SCENE::Inventory] = cInventoryScene::scene;
  shellHooks().sceneFactories[SCENE::InventoryDice] = cInventoryDiceScene::scene;
  shellHooks().sceneFactories[SCENE::LuckyItem] = cLuckyItemScene::scene;
  shellHooks().collection.startGuide = startGuide;
}

}  // namespace quenza
