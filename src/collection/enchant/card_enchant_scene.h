// The animation of an enchant, played over the enchant tab: the materials fly into the target, its gauge climbs level
// by level, and each ability shows what it has gained.
#pragma once

#include "state/item_records.h"
#include "widgets/popup_ex.h"

namespace quenza {

// A plus sign and a number of one or two digits.
class cCardEnchantNum : public Layer {
 public:
  QZ_NODE(cCardEnchantNum)
  // Returns its height.
  float InitCardEnchantNum(int gain);

 private:
  CCVxUILayer* addGlyph(std::string_view glyph, int column);
};

class cCardEnchantScene : public CCVxPopupEx {
 public:
  QZ_NODE(cCardEnchantScene)
  // `count` is 1 to 5. `card` has its new experience already, while `panel` still shows the old.
  void InitCardEnchant(int count, cQuenzaItem* card, int previousExp, CCVxUILayer* panel);

 private:
  CCVxSprite* addWaitingEffect(std::string_view name, Handler<Node*> onEnd = {});
  void UpdateSelectCard();
  void SetGaugeEffect();
  void CheckGaugeEffect();
  Action* fillGauge(float seconds, float share) const;
  void ShowLevelEffect();
  void EndGaugeEffect();
  void finishGuideCard();
  void EndPowerRemove();
  void UpdateInventory();
  void ShowAbilityIncEffect();
  void showGain(int gaugeNumber, int gain);
  void EndFinalEffect();

  RefPtr<cQuenzaItem> selectCard_;
  RefPtr<CCVxUILayer> parentUILayer_;
  RefPtr<CCVxSprite> gauge_;
  CCVxSprite* powerEffect_ = nullptr;
  CCVxSprite* powerRemoveEffect_ = nullptr;
  CCVxSprite* finalEffect_ = nullptr;
  int prevExp_ = 0;
  int shownLevel_ = 0;
  int newLevel_ = 0;
};

}  // namespace quenza
