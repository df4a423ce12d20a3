/*
 * Shows a category's button and, when it is pressed, switches the shop scene to that category's
 * page. InitCategory() stores the category and the shop before it connects the button, and
 * OnCommand() relies on both.
 */
#include "social/shop/shop_category_scene.h"

#include "social/shop/shop_scene.h"
#include "state/account_facts.h"
#include "state/sound_manager.h"
#include "ui/menu_item_sprite.h"

namespace quenza {
namespace {

constexpr auto kButton = "<btn>category";
// Indexed by ShopCategory, so the order must follow the enum: value 1 shows "Category_gold".
constexpr std::array kPictures{"Category_dia", "Category_gold", "Category_clover", "Category_card"};

}  // namespace

void cShopCategoryScene::InitCategory(ShopCategory category, cShopScene* shop) {
  setCategory(category);
  setShopScene(shop);
  auto* layout = CCVxUILayerEx::simpleUI(kShopFile, "Category");
  if (!layout) return;
  setUILayer(layout);
  layout->setCommandTarget(this, &cShopCategoryScene::OnCommand);
  addChild(layout);

  if (auto* button = layout->button(kButton)) {
    button->setSceneOfFile(kShopFile, kPictures.at(static_cast<int>(category)));
  }
  const bool closedToGuest = category == ShopCategory::Coins && !isPlatformLogin();
  layout->setControlEnabled(kButton, !closedToGuest);
  layout->setControlVisible("<text>info", closedToGuest);
}

void cShopCategoryScene::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command != kButton) return;
  // The pages from ShopState::Coins on must follow the order of ShopCategory: value 2 leads to the
  // second page after Coins.
  getShopScene()->UpdateState(ShopState{static_cast<int>(ShopState::Coins) + static_cast<int>(getCategory())});
}

}  // namespace quenza
