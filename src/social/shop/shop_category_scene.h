// One of the four big buttons on the shop's first page.
#pragma once

#include "rules/item_info.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {

class cShopScene;

class cShopCategoryScene : public Layer {
 public:
  QZ_NODE(cShopCategoryScene)
  void InitCategory(ShopCategory category, cShopScene* shop);

  QZ_PROPERTY(CCVxUILayerEx*, UILayer);
  QZ_PROPERTY(ShopCategory, Category, ShopCategory::None);
  QZ_PROPERTY(cShopScene*, ShopScene);

 private:
  void OnCommand(Node* sender, const std::string& command);
};

}  // namespace quenza
