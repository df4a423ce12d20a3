// The opening of a card pack: the player taps the pack, and its cards appear one by one, ten to a page.
#pragma once

#include <span>

#include "rules/item_info.h"
#include "state/item_records.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cCardBuyScene : public CCVxPopupEx {
 public:
  QZ_NODE(cCardBuyScene)
  // The cards must be in the inventory already; any that is not there is left out.
  void InitCardBuy(std::span<const stQUENZA_ITEM> cards, CardPackKind kind);

 private:
  CCVxUILayer* addLayout(std::string_view name);
  void buildPack(CardPackKind kind, int count);
  void StartCardBuy();
  void EndCardPackOpen();
  void StartCardOpen();
  Node* makeHolder(cQuenzaItem* card, Vec2 position, float scale, float delay);
  void ShowButton();
  void HideButton();
  void SetCardTurn(bool back);

  void OnCommand(Node* sender, const std::string& command);
  void showNextPage();
  void showCard(Node* pressed);
  void receive();
  void goToInventory();

  std::vector<RefPtr<cQuenzaItem>> buyItemList_;
  int firstShown_ = 0;
  CCVxUILayer* resultLayer_ = nullptr;
  CCVxUILayer* btnCardPack_ = nullptr;
  CCVxSprite* openCardPack_ = nullptr;
  WeakRef<Node> page_;
};

}  // namespace quenza
