// What the tabs of the inventory share: the bar beside the list with its shop button, and for the tabs that list the
// player's cards, the sort buttons and the counter. The layouts' side of this is assets/kit/collection/inventory.lua.
#pragma once

#include "state/inventory.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {

class cInventoryScene;

enum class InventoryPage { None = 0, Character = 1, Enchant = 2, Compose = 3, Skin = 4 };

class InventoryTab : public Layer {
 public:
  static constexpr int kListTag = 1;
  static constexpr int kPopupTag = 3;  // removed when the scene is left

  QZ_PROPERTY(cInventoryScene*, InventoryScene, nullptr);
  CCVxUILayerEx* getMenu() const { return m_Menu; }
  void ResetShopButton();

 protected:
  // Adds the file's "listBtn".
  bool buildMenu(std::string_view file, CCVxUILayer::CommandHandler onCommand);
  // A panel swallows the touches inside it, as it may slide over the tab buttons.
  CCVxUILayerEx* addPanel(std::string_view file, std::string_view layout, Vec2 position,
                          CCVxUILayer::CommandHandler onCommand);
  void closeChildPopup(Tag tag);
  // The shop's cards, from which the player comes back to `page`.
  static void goToShop(InventoryPage page);

 private:
  CCVxUILayerEx* m_Menu = nullptr;
};

// Where a tab's two sliding panels stand.
struct PanelPlaces {
  Vec2 left;
  Vec2 right;
};

class CardListTab : public InventoryTab {
 public:
  static constexpr Rect kListView{255, 44, 540, 130};
  static constexpr float kListScale = 0.6f;
  static constexpr float kListGap = 10;  // before scaling

  QZ_PROPERTY(ItemOrder, SortType, ItemOrder::HighestGrade);
  // The sample that a guide shows; nobody owns it.
  QZ_PROPERTY(RefPtr<cQuenzaItem>, GuideCard);

 protected:
  // "<btn>Rating" and "<btn>Latest".
  void toggleGradeOrder();
  void toggleAgeOrder();
  virtual void onOrderChanged() = 0;
  void showSortMarks();
  void showCardCount(int count);
  // Cards of the top grade have another ability in a panel's first gauge.
  static void nameFirstAbility(CCVxUILayer& panel, bool topGrade);
  // The card's level in words, and the mark of one that can gain no more.
  static void showLevel(CCVxUILayer& panel, const cQuenzaItem& card);
  // The left panel lies on a wide sheet; once it is `aside`, on one that ends within the screen.
  static void slide(CCVxUILayer& left, Node& right, const PanelPlaces& places, bool aside);
};

}  // namespace quenza
