// The popups that explain enchanting and composing.
#pragma once

#include "collection/help/help_popup.h"

namespace quenza {

class cCardEnchantHelpPopup : public HelpPopup {
 public:
  QZ_NODE(cCardEnchantHelpPopup)
  bool init();
  // The second tab is the class enchant, where that is offered.
  void InitCardEnchantHelp(HelpTab tab);

 private:
  void onTabPressed(HelpTab tab) override;
};

class cComposeHelpPopup : public HelpPopup {
 public:
  QZ_NODE(cComposeHelpPopup)
  bool init();
};

}  // namespace quenza
