// The player's collection of character cards, in four tabs: equip, enchant, compose and skins. It applies the
// server's answers about cards whichever screen is shown, and animates them when it is shown itself.
#pragma once

#include "collection/inventory/inventory_tab.h"
#include "shell/scene_base.h"

namespace quenza {

class cInventoryCharacter;
class cInventoryCompose;
class cInventoryEnchant;
class cInventorySkin;
struct CardsComposedReply;
struct ComposeGuideReply;
struct CSC_QUENZA_EQUIPSKIN_ITEM;
struct CSC_QUENZA_ITEM_CARD_ENCHANT;
struct EnchantGuideReply;

// The scene's own children.
enum class InventoryChild {
  ComposeResult = 0,
  EnchantResult = 2,
  FirstTabTip = 3,  // one for each tab
  BarTip = 7,
  MaxEnchantMessage = 8,
  Popup = 9,  // a skin, or the lucky item of the max-enchant message
};

class cInventoryScene : public cSceneBase {
 public:
  QZ_SCREEN(cInventoryScene, SCENE::Inventory)
  bool init();

  void StartScene() override;
  void EndScene() override;
  void OnReceive(Packet& packet) override;
  void keyBackClicked() override;
  int returnState() const override { return static_cast<int>(state_); }

  InventoryPage getState() const { return state_; }
  // Ignores what is no tab.
  void UpdateState(InventoryPage page);
  // Whether this is the current screen, and on that tab.
  bool isShowing(InventoryPage page) const { return isCurrent() && state_ == page; }
  cInventoryCharacter* getCharacter() const { return character_; }
  cInventoryEnchant* getEnchant() const { return enchant_; }
  cInventoryCompose* getCompose() const { return compose_; }
  cInventorySkin* getSkin() const { return skin_; }

  // Each refreshes its tab, if that is showing.
  void UpdateEquipCard();
  void UpdateEnchantCard();
  // Plays the enchant of the enchant tab's target with `count` materials.
  void SetCardEnchant(int count, int previousExp);
  void showMaxEnchantMessage();
  // Takes the enchant or the compose tab.
  void StartTutorialGuide(InventoryPage page);

  void OnCommand(Node* sender, const std::string& command);

 private:
  bool isCurrent() const;
  InventoryTab* tabOf(InventoryPage page) const;
  void refreshTab();
  void forgetUsedCards();
  void AllUnVisibleView();
  void UpdateTab();
  void markVisited();
  void showNewMarks();
  void openSkins();
  void offerGuide();

  void showFirstVisitTips();
  void ShowToolTip(InventoryPage page);
  void EndToolTip();
  void ShowBarToolTip(InventoryPage page);
  void EndBarToolTip() { removeChildByTag(InventoryChild::BarTip); }

  void onComposed(const CardsComposedReply& reply);
  void onEnchanted(const CSC_QUENZA_ITEM_CARD_ENCHANT& reply);
  void onSkinEquipped(const CSC_QUENZA_EQUIPSKIN_ITEM& reply);
  void onEnchantGuideFinished(const EnchantGuideReply& reply);
  void onComposeGuideFinished(const ComposeGuideReply& reply);
  void playComposeRoll(cQuenzaItem* card, int highestGrade, bool lucky);
  void onScheduleEnchantMessage();

  InventoryPage state_ = InventoryPage::None;
  cInventoryCharacter* character_ = nullptr;
  cInventoryEnchant* enchant_ = nullptr;
  cInventoryCompose* compose_ = nullptr;
  cInventorySkin* skin_ = nullptr;
};

}  // namespace quenza
