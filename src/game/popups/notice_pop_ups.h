// The notices of a running game, and the question before leaving it.
#pragma once

#include "game/popups/ui_pop_up.h"

namespace quenza {

// One layout of the notice file. It closes by itself, or sooner by its button.
class TimedNotice : public CUIPopUp {
 protected:
  void openNotice(PopupType type, std::string_view scene);

 private:
  void onCommand(Node* sender, const std::string& command) override;
};

class CNoticePopUp : public TimedNotice {
 public:
  QZ_GAME_POPUP(CNoticePopUp)
  void set(std::string_view scene) { openNotice(PopupType::Notice, scene); }
};

// A title and two texts from the string table. It closes by itself.
class CNotice1PopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CNotice1PopUp)
  void set(std::string_view nameId, std::string_view firstTextId, std::string_view secondTextId);

 private:
  void onCommand(Node* sender, const std::string& command) override;
};

// Offers to give up a game against computer players, and stays open until the server ends it.
class CQuitPopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CQuitPopUp)
  void set();

 private:
  void onCommand(Node* sender, const std::string& command) override;
};

// Shows that the server plays for the local player; its button takes the control back.
class CAutoPlayPopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CAutoPlayPopUp)
  void set();

 private:
  void onCommand(Node* sender, const std::string& command) override;
};

class CBlackHoleInfoPopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CBlackHoleInfoPopUp)
  void set();

 private:
  void onCommand(Node* sender, const std::string& command) override;
};

}  // namespace quenza
