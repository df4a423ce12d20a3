// The inventory's tab for composing: two to five cards go into its slots, and the server makes a new one of them.
#pragma once

#include <array>

#include "collection/cards/card_widgets.h"
#include "collection/inventory/inventory_tab.h"

namespace quenza {

class cInventoryCompose : public CardListTab {
 public:
  static constexpr int kSlotCount = 5;

  QZ_NODE(cInventoryCompose)
  bool init();

  // Empties the slots too.
  void UpdateInventoryCompose();
  // After others than the chosen cards were used up. What is still there stays in its slot.
  void forgetUsedCards();
  void ClearInventoryCompose() { removeChildByTag(kListTag); }
  // The panel with the slots.
  CCVxUILayerEx* getComposeList() const { return m_ComposeList; }
  // Whether there are enough cards in the slots.
  bool CheckComposeCard() const;

  // The steps that the guide takes on the player's behalf.
  // Moves the sample card of that number, 0 to 2, into its slot.
  void selectGuideCard(int number);
  // As "<btn>compose".
  void askToCompose();
  // As saying yes to that: composes, or first warns of cards that have been enchanted.
  void confirmCompose();
  // The guide's compose has been answered.
  void CardLayerRemove();

  QZ_PROPERTY(bool, CardTurn);
  QZ_PROPERTY(bool, IsLuckyCompose);

 private:
  static constexpr int64_t kEmpty = -1;

  void UpdateInventoryScroll() { listCards({}); }
  void Script_UpdateInventoryCompose();
  void listCards(std::vector<cCardInfoScene*> faces);
  cClippingScrollLayer* list() const { return getChildByTag<cClippingScrollLayer>(kListTag); }

  OwnedItems slottedCards() const;
  // The highest grade in the slots.
  int getLuckyComposeGradeType() const;
  void SelectComposeCard(Node* pressed);
  void AddCardInfo(cQuenzaItem* card);
  void ClearComposeCard();
  void UpdateComposeCard();
  void showInSlot(int slot, cQuenzaItem* card);
  void showButtons(bool ready);
  void showOdds(const OwnedItems& cards);
  void SetTurnCard();

  void OnCommand(Node* sender, const std::string& command);
  void ScriptOnCommand(Node* sender, const std::string& command);
  void onOrderChanged() override { UpdateInventoryScroll(); }
  void showHelp();

  void askToComposeLucky();
  void ask(std::string_view question, std::string_view title, std::string_view yesCaption);
  void OnCommandCompose(Node* sender, const std::string& command);
  void OnCommandLuckyCompose(Node* sender, const std::string& command);
  void OnCommandLevelCheckCompose(Node* sender, const std::string& command);
  void Composite();

  CCVxUILayerEx* m_ComposeList = nullptr;
  std::array<int64_t, kSlotCount> slots_{};
};

}  // namespace quenza
