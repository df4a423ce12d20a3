// The popups of the chance cards.
#pragma once

#include "game/popups/notice_pop_ups.h"

namespace quenza {

// The card just drawn. Another player's is only looked at, and closes by itself.
class CChanceCardPopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CChanceCardPopUp)
  // With `itemEffect` the layout's root starts hidden, for the board to fade in.
  void set(int card, bool lookOnly, bool itemEffect);

 private:
  void showFace(int card);
  void prepareItemEffect();
  void onCommand(Node* sender, const std::string& command) override;
  void answer(bool use);
};

// A short message that closes by itself.
class CChanceNoticePopUp : public TimedNotice {
 public:
  QZ_GAME_POPUP(CChanceNoticePopUp)
  void set(std::string_view scene) { openNotice(PopupType::ChanceNotice, scene); }
};

// Lies on the board while the target of an attack card is picked. The tapped square sends the answer.
class CChanceSelectNoticePopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CChanceSelectNoticePopUp)
  // `titleCard` adds the lettering of that attack card; any other number adds none.
  void set(int card, int titleCard);
};

}  // namespace quenza
