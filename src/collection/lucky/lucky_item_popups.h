// The small popups of the lucky-item screen. Each lies under that screen's root, so the screen outlives it.
#pragma once

#include "collection/lucky/lucky_item_scene.h"
#include "widgets/popup_ex.h"

namespace quenza {

// What an item does, with the buttons to put it on or take it off, and to sell it.
class cLuckyItemEquipInfoPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(cLuckyItemEquipInfoPopup, node, InitLuckyItemPopup)
  bool InitLuckyItemPopup(cLuckyItemScene* scene, LuckyInfoKind kind, cSkillItem* item);

  LuckyInfoKind getType() const { return m_Type; }
  cSkillItem* getItem() const { return m_Item; }
  // Asks for a slot, or takes the item off.
  void confirm();
  void CloseLuckyItemInfoPopup();

  QZ_PROPERTY(cLuckyItemScene*, LuckyItemScene);

 private:
  void OnCommand(Node* sender, const std::string& command);
  void offerSale();

  LuckyInfoKind m_Type = LuckyInfoKind::Owned;
  RefPtr<cSkillItem> m_Item;
};

// Covers the bag while the player picks a slot.
class cLuckyItemEquipSelectPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(cLuckyItemEquipSelectPopup, node, InitLuckySelectPopup)
  bool InitLuckySelectPopup(cLuckyItemScene* scene, cSkillItem* item);
  void CloseLuckyItemSelectPopup();

  QZ_PROPERTY(cLuckyItemScene*, LuckyItemScene);

 private:
  void OnCommand();
};

// A child of the information popup, which closes with it.
class CLuckyItemResellPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(CLuckyItemResellPopup, node, InitLuckyItemResellPopup)
  bool InitLuckyItemResellPopup(cLuckyItemEquipInfoPopup* owner);

  QZ_PROPERTY(cLuckyItemEquipInfoPopup*, EquipInfoPopup);

 private:
  void OnCommandResell(Node* sender, const std::string& command);
};

class CLuckyItemInvenExtendPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(CLuckyItemInvenExtendPopup, node, InitLuckyItemInvenExtendPopup)
  bool InitLuckyItemInvenExtendPopup();

 private:
  void OnCommand(Node* sender, const std::string& command);
};

// Leads a player without lucky items to the boxes.
class cNoneLuckyItemPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(cNoneLuckyItemPopup, node, initNoneLuckyItemPopup)
  bool initNoneLuckyItemPopup(cLuckyItemScene* scene);
  void onCommand(Node* sender, const std::string& command) override;

  QZ_PROPERTY(cLuckyItemScene*, LuckyItemScene);
};

}  // namespace quenza
