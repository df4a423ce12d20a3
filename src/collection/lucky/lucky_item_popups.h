// The small popups of the lucky-item screen. Each lies under that screen's root, so the screen outlives it.
#pragma once

#include "collection/lucky_item_scene.h"
#include "widgets/popup_ex.h"

namespace quenza {

// What an item does, with the buttons to put it on or take it off, and to sell it.
class cLuckyItemEquipInfoPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(cLuckyItemEquipInfoPopup, node, InitLuckyItemPopup)
  bool InitLuckyItemPopup(cLuckyItemScene* scene, LuckyInfoKind kind, cSkillItem* item);

  LuckyInfoKind getType() const { return kind_; }
  cSkillItem* getItem() const { return item_; }
  // Asks for a slot, or takes the item off.
  void confirm();
  void CloseLuckyItemInfoPopup();

 private:
  void OnCommand(Node* sender, const std::string& command);
  void offerSale();

  cLuckyItemScene* scene_ = nullptr;
  LuckyInfoKind kind_ = LuckyInfoKind::Owned;
  RefPtr<cSkillItem> item_;
};

// Covers the bag while the player picks a slot.
class cLuckyItemEquipSelectPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(cLuckyItemEquipSelectPopup, node, InitLuckySelectPopup)
  bool InitLuckySelectPopup(cLuckyItemScene* scene, cSkillItem* item);
  void CloseLuckyItemSelectPopup();

 private:
  void OnCommand();

  cLuckyItemScene* scene_ = nullptr;
};

// A child of the information popup, which closes with it.
class CLuckyItemResellPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(CLuckyItemResellPopup, node, InitLuckyItemResellPopup)
  bool InitLuckyItemResellPopup(cLuckyItemEquipInfoPopup* owner);

 private:
  void OnCommandResell(Node* sender, const std::string& command);

  cLuckyItemEquipInfoPopup* equipInfoPopup_ = nullptr;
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

 private:
  cLuckyItemScene* scene_ = nullptr;
};

}  // namespace quenza
