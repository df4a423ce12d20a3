// The base of the popups that explain the collection: a scrolling page, under two tabs or none.
#pragma once

#include "state/sprite_files.h"
#include "widgets/popup_ex.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {

// Character cards and dice; or enchant and class enchant.
enum class HelpTab { First = 0, Second = 1 };

class HelpPopup : public CCVxPopupEx {
 protected:
  bool initHelp(std::string_view layout);
  static CCVxUILayerEx* section(std::string_view layout) { return CCVxUILayerEx::simpleUI(kLobbyPopupFile, layout); }
  // From the top down. Null ones are left out.
  void showPage(std::vector<CCVxUILayerEx*> sections);
  void markTab(HelpTab shown);
  virtual void onTabPressed(HelpTab) {}

 private:
  void OnCommand(Node* sender, const std::string& command);
};

}  // namespace quenza
