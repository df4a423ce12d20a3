// Explains character cards, with each character at its best, and on its second tab the dice.
#pragma once

#include "collection/help/help_popup.h"

namespace quenza {

struct _ITEM_INFO;

// One character at the top level of a grade.
class cCardStatusInfo : public CCVxUILayerEx {
 public:
  QZ_NODE(cCardStatusInfo)
  void InitInfo(const _ITEM_INFO& card, int grade);
};

class cCardStatusInfoPopup : public HelpPopup {
 public:
  QZ_NODE(cCardStatusInfoPopup)
  bool init() { return initHelp("character_i_toggle"); }
  void InitCardStatusInfo(HelpTab tab);

  // Whether some character can be had only by composing.
  static bool CheckMixCard();

 private:
  void onTabPressed(HelpTab tab) override { InitCardStatusInfo(tab); }
  void showCharacters();
};

}  // namespace quenza
