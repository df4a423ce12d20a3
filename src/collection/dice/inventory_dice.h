// The content of the dice screen: the list of all kinds, and the panel that shows one of them.
#pragma once

#include "base/property.h"
#include "engine/layer.h"

namespace quenza {

class CCVxUILayerEx;
class cInventoryDiceScene;
class cQuenzaItem;
struct _ITEM_INFO;

class cInventoryDice : public Layer {
 public:
  static constexpr int kEquipped = -1;

  QZ_NODE(cInventoryDice)
  bool init(cInventoryDiceScene* scene);

  // The kind that the panel shows.
  QZ_PROPERTY(int, SelectItemInfoUID, kEquipped);
  CCVxUILayerEx* getEquipDice() const { return panel_; }

  void UpdateInventoryDice();
  void ClearInventoryDice();
  void UpdateEquipDice(bool animate);

 private:
  void show(int itemInfoId);
  void showUpgrade(const cQuenzaItem& dice);
  void showOffer(const _ITEM_INFO& dice);
  void refreshDiceDescription(const _ITEM_INFO& dice, int level);
  void updateRows();

  void OnCommand(Node* sender, const std::string& command);
  void buy();
  void upgrade();
  void showHelp();
  void showPreview();

  cInventoryDiceScene* scene_ = nullptr;
  CCVxUILayerEx* panel_ = nullptr;
};

}  // namespace quenza
