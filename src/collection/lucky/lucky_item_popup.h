// The opening of a lucky box: a capsule to tap, then the item that was in it.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

struct LuckyPrize {
  // The kind of the reward for a card at its top level.
  static constexpr int kCardReward = 0;

  int Itemtype = kCardReward;  // else the box's store id
  int SkillUID = 0;
  bool InvenToryFull = false;  // so it went to the mail box
};

class cLuckyItemPopup : public CCVxPopupEx {
 public:
  static constexpr int kTag = 9;

  // On the current screen, if there is one.
  static void show(const LuckyPrize& prize);

  QZ_CREATOR(cLuckyItemPopup, create, setItemTypeAndCreatePopup)
  bool setItemTypeAndCreatePopup(const LuckyPrize& prize);

 private:
  void showCapsule(bool shown);
  void endStartAni();
  void OnCommand();
  void showLuckyItemInfoPopup();
  void EndLuckyEffect();

  LuckyPrize prize_;
};

// Names the item, and offers the next box.
class cLuckyItemInfoPopup : public CCVxPopupEx {
 public:
  static constexpr int kTag = 1;

  QZ_CREATOR(cLuckyItemInfoPopup, create, setItemTypeAndCreatePopup)
  bool setItemTypeAndCreatePopup(const LuckyPrize& prize);

 private:
  void showPrize();
  void OnCommand(Node* sender, const std::string& command);

  LuckyPrize prize_;
};

}  // namespace quenza
