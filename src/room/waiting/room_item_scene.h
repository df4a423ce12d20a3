// The bar under the room's seats: the equipped card and dice, the boosters and the magic card.
#pragma once

#include "room/booster_choice.h"
#include "state/scene_id.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {

class cRoomItemScene : public CCVxUILayerEx {
 public:
  QZ_NODE(cRoomItemScene)

  bool init();
  // Locks the bar while the player is ready or the game is starting.
  void SetReady(bool ready);
  void UpdateGoldCard();
  void UpdateEquip();
  // Makes the info bar show what is left after the ticked boosters.
  void UpdateRoomMoney();
  int64_t GetCheckCost() const { return boosters_.cost(); }
  // Whether the money left after the boosters pays for the next draw of a magic card.
  bool canDrawMagicCard() const;

 private:
  void InitItemCheck();
  void SetCheck(int position, bool on);
  void ShowToolTip(int position);
  void EndToolTip();
  void SetUnCheckMessage(bool show);

  void OnCommand(Node* sender, const std::string& command);
  void toggleBooster(int number);
  void offerMagicCard();
  void goToInventory(SCENE inventory);

  CCVxUILayerEx* m_Alert = nullptr;
  BoosterChoice boosters_;
};

}  // namespace quenza
