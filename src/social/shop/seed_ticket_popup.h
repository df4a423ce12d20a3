// Offers the ticket that a stake needs. The shop scene handles the reply to the purchase.
#pragma once

#include "rules/item_info.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cSeedTicketPopup : public CCVxPopupEx {
 public:
  // Hears that the player has declined a ticket of that type.
  using Refusal = Handler<Node*, ItemType>;

  QZ_NODE(cSeedTicketPopup)
  bool init();
  void InitSeedTicket(int stake, bool inRoom);

  void setRoomCommandTarget(Refusal handler) { onRefusal_ = std::move(handler); }
  template <class T, class Method>
  void setRoomCommandTarget(T* target, Method method) {
    setRoomCommandTarget({target, method});
  }

  QZ_PROPERTY(int, Type);  // the stake grade
  QZ_PROPERTY(bool, IsRoom);
  const _ITEM_INFO* getItemInfo() const;

 private:
  void OnCommand(Node* sender, const std::string& command);
  void buy();
  void decline();

  Refusal onRefusal_;
};

}  // namespace quenza
