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

 private:
  void InitRollingCard(int topGrade, bool lucky);
  void BuildRollingCardList(const RollStrip& strip);
  void StartComposite();
  void EndStep();
  void loopInPlaceOf(CCVxSprite*& sprite, std::string_view name);
  void ShowRollingCard();
  void BuildRollingCard();
  void raiseExcitement();
  void stopRolling();
  void EndResultEffect();

  CCVxSprite* backdrop_ = nullptr;
  CCVxSprite* shuffle_ = nullptr;
  CCVxSprite* effect_ = nullptr;
  CCVxSprite* resultEffect_ = nullptr;
  Node* strip_ = nullptr;
  std::array<Node*, kRollLength> faces_{};
  RollPace pace_;
  int laps_ = 0;
  bool rolling_ = false;
  bool skipped_ = false;
};

}  // namespace quenza
