// The notices of a running game, and the question before leaving it.
#pragma once

#include "game/popups/ui_pop_up.h"

namespace quenza {

class CNoticePopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CNoticePopUp)
  void set(std::string_view /*scene*/) {}  // TODO(advisor)
};

class CNotice1PopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CNotice1PopUp)
  void set(std::string_view /*nameId*/, std::string_view /*firstTextId*/, std::string_view /*secondTextId*/) {
  }  // TODO(advisor)
};

class CQuitPopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CQuitPopUp)
  void set() {}  // TODO(advisor)
};

class CAutoPlayPopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CAutoPlayPopUp)
  void set() {}  // TODO(advisor)
};

class CBlackHoleInfoPopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CBlackHoleInfoPopUp)
  void set() {}  // TODO(advisor)
};

}  // namespace quenza
