// The player's lucky items: the bag, the four equip slots, and the doors to boxes, book and enhancement. It applies the
// server's answers about lucky items whichever screen is shown.
#pragma once

#include <array>
#include <optional>

#include "collection/lucky/lucky_items.h"
#include "shell/scene_base.h"
#include "state/item_records.h"

namespace quenza {

class CLuckyItemEnhancePopup;
struct CSC_BUY_SKILL_BOX;
struct CSC_ENCHANT_SKILL_ITEM;
struct LuckyInventoryExtendedReply;
struct LuckyItemEquippedReply;
struct LuckyItemSoldReply;
enum class OutGameGuide;

// The children of the scene's root.
enum class LuckyChild {
  List = 0,
  ItemInfo = 1,
  SlotChoice = 2,
  Box = 3,
  Book = 4,
  NoItems = 10,
  Extension = 13,
  Enhance = 14,
  EnhanceSuccess = 15,
  EnhanceFailure = 16,
  EnhanceNotice = 17,
};

enum class LuckyInfoKind { Owned = 0, Equipped = 1 };

class cLuckyItemScene : public cSceneBase {
 public:
  QZ_SCREEN(cLuckyItemScene, SCENE::LuckyItem)
  bool init();

  void StartScene() override;
  void EndScene() override;
  void OnReceive(Packet& packet) override;
  void keyBackClicked() override;

  CCVxUILayerEx* getUILayer() const { return m_UILayer; }
  // The item picked for equipping.
  QZ_PROPERTY(int64_t, SelectOwnedSkillUID, lucky::kNoItem);
  // While on, the player is asked for a slot.
  QZ_PROPERTY(bool, IsSelectEquipMode);

  template <class Popup>
  Popup* findPopup(LuckyChild child) const {
    return getRoot()->getChildByTag<Popup>(child);
  }

  // What the buttons do. The guides call these too.
  void openBox();
  void openEnhance();
  void pressBagItem(Node* button);
  void pressEquipSlot(Node* button);

  void ShowInfoPopup(LuckyInfoKind kind, cSkillItem* item);
  void ShowSelectPopup(cSkillItem* item);
  void showNoneLuckyItemPopup();
  void CloseOtherPopup();

  void EquipLuckyItem(int slot, const cSkillItem* item);
  void UnEquipLuckyItem(int64_t uid);
  void requestEnhance(int64_t targetUid, int64_t materialUid);

  void UpdateEquipSkillItem();
  void SetEquipSkillItemSelect(bool selected);
  void UpdateSkillItemList();
  void UpdateSkillItemState();
  void ClearSkillItemList() { getRoot()->removeChildByTag(LuckyChild::List); }

  void StartScript();
  void StartScriptEnchant();
  // What the enhancement guide works on in place of the player's own; null outside it.
  const std::array<RefPtr<cSkillItem>, 2>& guideItems() const { return guideItems_; }

  void OnCommand(Node* sender, const std::string& command);

 private:
  void OnCommandLuckyItem(Node* sender, const std::string& command);
  void goBack();
  void openBook();
  void openExtension();
  void showBookMark();
  void UpdateEquipCardInfo();
  void showEquipSlot(int slot);
  void CheckEquipSlotToolTip(int slot);

  void greet();
  bool offerGuide();
  bool runGuide(OutGameGuide guide, int overlayDepth);

  void onBoxBought(const CSC_BUY_SKILL_BOX& reply);
  void onSold(const LuckyItemSoldReply& reply);
  void onEquipped(const LuckyItemEquippedReply& reply);
  void onEnhanced(const CSC_ENCHANT_SKILL_ITEM& reply);
  void onExtended(const LuckyInventoryExtendedReply& reply);
  void showGotchaResult(int kind, const OWNED_SKILL_INFO& record);
  void ShowSkillItemResellConfirmPopup();
  void ShowMaxSkillInventoryConfirmPopup(int oldCapacity, int newCapacity);
  void showConfirmation(std::string_view text);

  CCVxUILayerEx* m_UILayer = nullptr;
  std::array<RefPtr<cSkillItem>, 2> guideItems_;
  std::optional<int64_t> sentMaterialUid_;  // of the enhancement whose result is awaited
  WeakRef<Node> confirmation_;
};

}  // namespace quenza
