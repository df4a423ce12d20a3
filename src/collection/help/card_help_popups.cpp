/*
 * Picks the help pages on enchanting and composing by the features that are on. The enchant popup
 * has no page until InitCardEnchantHelp is called after init, whereas the compose popup shows its
 * single page from init.
 */
#include "collection/help/card_help_popups.h"

#include "state/localize_manager.h"

namespace quenza {

bool cCardEnchantHelpPopup::init() {
  return initHelp(isFeatureOn(eLOCALIZE_FUNCID::ClassEnchant) ? "enchant_i_toggle_2" : "enchant_i_toggle");
}

void cCardEnchantHelpPopup::InitCardEnchantHelp(HelpTab tab) {
  markTab(tab);
  if (tab == HelpTab::Second) return showPage({section("ClassEnchant_i_info")});
  showPage({section(isFeatureOn(eLOCALIZE_FUNCID::MaxLevelMaterialCard) ? "Enchant_i_info_2" : "Enchant_i_info_1"),
            isFeatureOn(eLOCALIZE_FUNCID::LuckyItem) ? section("Enchant_i_reward") : nullptr});
}

void cCardEnchantHelpPopup::onTabPressed(HelpTab tab) {
  // With class enchant off, a tab press does nothing.
  if (isFeatureOn(eLOCALIZE_FUNCID::ClassEnchant)) InitCardEnchantHelp(tab);
}

bool cComposeHelpPopup::init() {
  if (!initHelp("compose_i_toggle")) return false;
  showPage({section("compose_i_info")});
  return true;
}

}  // namespace quenza
