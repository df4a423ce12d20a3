// The bar that most screens share: clovers with their refill countdown, coins, money, level and experience.
#pragma once

#include "widgets/ui_layer_ex.h"

namespace quenza {

class InfoBar : public CCVxUILayerEx {
 public:
  QZ_NODE(InfoBar)
  bool init(std::string_view layout);

  void refresh();
  void showMoney(int64_t amount);
  // Shows that much less money than the player has, for a reward that is yet to be revealed.
  void withholdMoney(int64_t amount);
  // Tells a guest why coins cannot be bought.
  void showGuestHint();

 private:
  void addSparkle(Node* icon, std::string_view scene, int pauseLimitMs);
  void IconEffProc(CCVxSprite* sparkle, int pauseLimitMs);
  void showClovers(int64_t count);
  void showLevel();
  void SetSocialPointTime();
  void UpdateSocialPointTime();

  int64_t withheldMoney_ = 0;
};

}  // namespace quenza
