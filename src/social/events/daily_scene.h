// Reveals the day's free card and money. The server has already paid: the information bar leaves the amount out
// until the player takes it.
#pragma once

#include "state/item_records.h"
#include "widgets/popup_ex.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {

class cCardInfoScene;
class InfoBar;

class cDailyScene : public CCVxPopupEx {
 public:
  QZ_NODE(cDailyScene)
  bool init();
  void SetDaily(int64_t money, cQuenzaItem* item);
  void cleanup() override;

  QZ_PROPERTY(CCVxUILayerEx*, Result);
  QZ_PROPERTY(CCVxSprite*, Roll);
  QZ_PROPERTY(cCardInfoScene*, pCardInfo);
  QZ_PROPERTY(int64_t, AddMoney);
  QZ_PROPERTY(RefPtr<cQuenzaItem>, Item);  // a copy, which outlives the inventory's

 private:
  void OnCommand(Node* sender, const std::string& command);
  void EndStart();
  void VisibleCard();
  void EndRoll();
  void EndResult();
  void rollAmount();
  void showVipBonus();
  void receive();
  void releaseMoney();

  WeakRef<InfoBar> infoBar_;
};

}  // namespace quenza
