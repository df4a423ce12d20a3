// The notice of the dice event, or a recommendation after a losing streak. cUtil::showEventPopup() lays it over the
// current scene.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

enum class eventType { DiceEvent = 0, DiamondDiscount = 1, RecommendedItem = 2 };

// The room's ticket offer and the free top-up take the same place on the scene.
inline constexpr int kEventPopupTag = 1500;

class cEventPopup : public CCVxPopupEx {
 public:
  // Also the key of the general recommendations.
  enum class Advice { None = 0, Cards = 1, Dice = 2, LuckyItems = 3 };

  QZ_NODE(cEventPopup)
  void showPopup(eventType page);
  void closePopup(Action* = nullptr) override { removeFromParent(); }
  // Makes the next screen lead back to the current one.
  static void roomMove();

  QZ_PROPERTY(CCVxPopupEx*, UILayer);
  QZ_PROPERTY(eventType, PopupType, eventType::DiceEvent);
  QZ_PROPERTY(Advice, RandType, Advice::None);  // drawn when the streak has no known reason

 private:
  static CCVxPopupEx* makeDiceEventPage();
  CCVxPopupEx* makeRecommendation();
  Advice advice() const;

  void OnCommand(Node* sender, const std::string& command);
  void followAdvice();
  void playComputer();
  void startDiceTest();
};

}  // namespace quenza
