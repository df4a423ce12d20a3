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

  QZ_PROPERTY(RefPtr<cQuenzaItem>, SelectCard);
  QZ_PROPERTY(RefPtr<CCVxUILayer>, ParentUILayer);
  QZ_PROPERTY(RefPtr<CCVxSprite>, Gauge);
  QZ_PROPERTY(CCVxSprite*, PowerEffect);
  QZ_PROPERTY(CCVxSprite*, PowerRemoveEffect);
  QZ_PROPERTY(CCVxSprite*, FinalEffect);
  QZ_PROPERTY(int, PrevExp);
  QZ_PROPERTY(int, PrevLevel);  // on the gauge, so it climbs
  QZ_PROPERTY(int, CurLevel);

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
};

}  // namespace quenza
