// The attendance board: a reward for each of 24 days, a stamp on every day that the player came, and a tip about any
// reward that is touched.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

inline constexpr auto kDailyBonusFile = "spr/pop_daily_bonus.vxspr";

// Explains the board.
class cAttendanceEventInfoPopup : public CCVxPopupEx {
 public:
  QZ_NODE(cAttendanceEventInfoPopup)
  bool init();
};

class cAttendanceEvent : public Layer {
 public:
  QZ_NODE(cAttendanceEvent)
  void showPopup();
  // Hands over to the next notice of gift points.
  void closePopup();

  QZ_PROPERTY(CCVxPopupEx*, UILayer);

 private:
  void showDates();
  void showRewardItems();
  void showStampedStatus();
  void playStampingEffect();
  CCVxSprite* addStamp(int day);
  void onBoardTouched(const Touch& touch);
  void showRewardTip(const Node* layer, Vec2 point, int day);
  void OnCommand(Node* sender, const std::string& command);
};

}  // namespace quenza
