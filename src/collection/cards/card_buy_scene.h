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

  QZ_PROPERTY(std::vector<RefPtr<cQuenzaItem>>, BuyItemList);
  QZ_PROPERTY(int, CurCount);  // the page's first card
  QZ_PROPERTY(CCVxUILayer*, ResultLayer);
  QZ_PROPERTY(CCVxUILayer*, BtnCardPack);
  QZ_PROPERTY(CCVxSprite*, OpenCardPack);

 private:
  CCVxUILayer* addLayout(std::string_view name);
  void buildPack(CardPackKind kind, int count);
  void StartCardBuy();
  void EndCardPackOpen();
  void StartCardOpen();
  cQuenzaItem* GetShowItem(int index) const { return m_BuyItemList[m_CurCount + index]; }
  Node* makeHolder(cQuenzaItem* card, Vec2 position, float scale, float delay);
  void ShowButton();
  void HideButton();
  void SetCardTurn(bool back);

  void OnCommand(Node* sender, const std::string& command);
  void showNextPage();
  void showCard(Node* pressed);
  void receive();
  void goToInventory();

  WeakRef<Node> page_;
};

}  // namespace quenza
