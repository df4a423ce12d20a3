#include "app/wiring.h"
#include "collection/inventory_scene.h"
#include "shell/scene_manager.h"

namespace quenza {
namespace {

void startCardGuide(InventoryPage page) {
  auto* screen = sceneManager().current<cInventoryScene>();
  if (!screen) return;
  if (page == InventoryPage::Compose) screen->UpdateState(InventoryPage::Character);
  screen->StartTutorialGuide(page);
}

void startGuide(CollectionGuide guide) {
  if (guide == CollectionGuide::CardEnchant) startCardGuide(InventoryPage::Enchant);
  if (guide == CollectionGuide::CardCompose) startCardGuide(InventoryPage::Compose);
  // TODO(collection): the guides, and the scenes, of lucky items and dice.
}

}  // namespace

void wireCollection() {
  shellHooks().sceneFactories[SCENE::Inventory] = cInventoryScene::scene;
  shellHooks().collection.startGuide = startGuide;
}

}  // namespace quenza
