// The pages that introduce the lobby to a newcomer. Each opens the next as it goes.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cLobbyExplanation : public CCVxPopupEx {
 public:
  QZ_NODE(cLobbyExplanation)
  bool init() { return true; }
  void InitLobbyExplanation(int page);

  QZ_PROPERTY(int, Type);  // the page, from 0

 private:
  void OnDestroy();
};

}  // namespace quenza
