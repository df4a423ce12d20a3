// The animation of a compose above the lowest grade: a strip of cards rolls by and stops at the new one. A touch cuts
// the roll short.
#pragma once

#include "collection/compose/card_composite_scene.h"
#include "collection/compose/compose_roll.h"

namespace quenza {

class cCardCompositeHighScene : public ComposeResultPopup {
 public:
  QZ_NODE(cCardCompositeHighScene)
  // `topGrade` is the best among the cards that were put in.
  void InitCardComposite(cQuenzaItem* result, int topGrade, bool lucky);

  bool ccTouchBegan(const Touch& touch) override;
  void onExit() override;

  QZ_PROPERTY(CCVxSprite*, CardBack);
  QZ_PROPERTY(CCVxSprite*, CardShuffle);
  QZ_PROPERTY(CCVxSprite*, CardEffect);
  QZ_PROPERTY(CCVxSprite*, ResultEffect);
  QZ_PROPERTY(bool, IsCanSkip);  // for as long as the strip moves
  QZ_PROPERTY(bool, Skip);
  QZ_PROPERTY(bool, RollingEnd);  // the running step is the last

 private:
  void InitRollingCard(int topGrade, bool lucky);
  void BuildRollingCardList(const RollStrip& strip);
  void StartComposite();
  void EndStep();
  void loopInPlaceOf(CCVxSprite*& sprite, std::string_view name);
  void ShowRollingCard();
  void BuildRollingCard();
  void raiseExcitement();
  void ResetRollingCard();
  void EndRollingCard() { pace_.skip(); }
  void EndResultEffect();

  Node* strip_ = nullptr;
  std::array<Node*, kRollLength> faces_{};
  RollPace pace_;
  int laps_ = 0;
};

}  // namespace quenza
