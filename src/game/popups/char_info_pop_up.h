// Tells about the player whose panel was tapped: face, greeting, card, abilities and lucky items. The local player can
// switch auto play here, and bookmark another.
#pragma once

#include "game/popups/ui_pop_up.h"

namespace quenza {

class cPlayer;

class CCharInfoPopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CCharInfoPopUp)
  void set(int seat);

 private:
  cPlayer& player() const;
  void showGreeting();
  void showCharacter();
  void showFace();
  void showButtons();
  void showLuckyItem(int slot);
  void showToolTip(int slot);

  void onCommand(Node* sender, const std::string& command) override;
  void toggleAutoPlay();
  void bookmark();

  int seat_ = 0;
};

}  // namespace quenza
