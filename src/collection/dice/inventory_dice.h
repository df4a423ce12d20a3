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

  void UpdateInventoryDice();
  void ClearInventoryDice();
  void UpdateEquipDice(bool animate);

  QZ_PROPERTY(cInventoryDiceScene*, InventoryScene);
  QZ_PROPERTY(CCVxUILayerEx*, EquipDice);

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
};

}  // namespace quenza
