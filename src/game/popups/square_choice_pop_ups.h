// The notices that lie on the board while the player picks a square. They explain the choice and offer a way out; the
// pick itself is sent by the tapped square.
#pragma once

#include "game/popups/ui_pop_up.h"

namespace quenza {

class SquareChoiceNotice : public CUIPopUp {
 protected:
  bool openNotice(PopupType type, std::string_view scene);
  // For the cards that take two picks; `stage` is how many have been made.
  void openTwoStepNotice(PopupType type, std::string_view scene, int stage);
  // Sends the answer that picks nothing, and ends the choice.
  virtual void decline() {}
  void endChoice();

 private:
  void onCommand(Node* sender, const std::string& command) override;
};

class CCOlympicPopUp : public SquareChoiceNotice {
 public:
  QZ_GAME_POPUP(CCOlympicPopUp)
  // `level` counts the games held so far.
  void set(int level);

 private:
  void decline() override;
};

class CFreeBuildPopUp : public SquareChoiceNotice {
 public:
  QZ_GAME_POPUP(CFreeBuildPopUp)
  void set() { openNotice(PopupType::FreeBuild, "popFreeBuild"); }

 private:
  void decline() override;
};

class CSpaceTravePopUp : public SquareChoiceNotice {
 public:
  QZ_GAME_POPUP(CSpaceTravePopUp)
  void set();

 private:
  void decline() override;
};

class CBlackHolePopUp : public SquareChoiceNotice {
 public:
  QZ_GAME_POPUP(CBlackHolePopUp)
  void set() { openNotice(PopupType::BlackHole, "popBlackHole"); }

 private:
  void decline() override;
};

// A city has to be given away, so there is no way out.
class CTransferPopUp : public SquareChoiceNotice {
 public:
  QZ_GAME_POPUP(CTransferPopUp)
  void set(int stage) { openTwoStepNotice(PopupType::Transfer, "popUlban_Donation", stage); }
};

class CExchangePopUp : public SquareChoiceNotice {
 public:
  QZ_GAME_POPUP(CExchangePopUp)
  void set(int stage) { openTwoStepNotice(PopupType::Exchange, "popUlban_Change", stage); }

 private:
  void decline() override;
};

}  // namespace quenza
