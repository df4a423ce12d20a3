// Tells what a tapped square costs and earns, and lets the player recommend it to the others.
#pragma once

#include "game/popups/ui_pop_up.h"

namespace quenza {

class CObjectBlock;

class CCityInfoPopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CCityInfoPopUp)
  void set(int square);

 private:
  bool openInfo(std::string_view scene);
  void describeCity(const CObjectBlock& block);
  void describeResort(const CObjectBlock& block);
  void describeSpecialSquare(const CObjectBlock& block);
  void onCommand(Node* sender, const std::string& command) override;

  int square_ = 0;
};

}  // namespace quenza
