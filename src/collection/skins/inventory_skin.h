// The inventory's skin tab: a list of the characters that have skins, and above it the looks of the selected one.
#pragma once

#include "collection/cards/card_info_scene.h"
#include "collection/inventory/inventory_tab.h"

namespace quenza {

class cSkinInfoScene;

class cInventorySkin : public InventoryTab {
 public:
  QZ_NODE(cInventorySkin)
  bool init() { return buildMenu(kSkinFile, {this, &cInventorySkin::OnCommand}); }

  void UpdateInventorySkin();
  void ClearInventorySkin();
  void UpdateSkinList();
  // Redraws the selected character in the owned skin of that uid, or without one in its own look.
  void UpdateSeleteCard(int64_t skinUid);
  // The selected character's card; null while the tab is empty.
  cCardInfoScene* getSeleteCardInfo() const { return m_SeleteCardInfo; }

 private:
  void ClearCardList();
  void ClearSkinList();
  void UpdateCardList();
  cCardInfoScene* makeCharacterCard(const _SKIN_INTEGRATION_INFO& skin);
  void select(cCardInfoScene* card);
  Node* makeLook(const _SKIN_INTEGRATION_INFO& skin, bool plainLook);

  void OnCommand(Node* sender, const std::string& command);
  void OnCommandSkin(const cSkinInfoScene& look);

  WeakRef<cCardInfoScene> m_SeleteCardInfo;
  WeakRef<Node> question_;
};

}  // namespace quenza
