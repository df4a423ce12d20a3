/*
 * Shows what leaving the island costs and passes the chosen way out to the game scene. set fills
 * in the amounts and decides which buttons work, and each button leads to answer with its own
 * choice.
 */
#include "game/popups/escape_island_pop_up.h"

#include "game/popups/popup_helpers.h"
#include "game/scene_game.h"
#include "rules/rgn_info.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr std::string_view kPayButton = "<btn>btn_2";
constexpr std::string_view kCardButton = "<btn>btn_3";

}  // namespace

void CEscapeIslandPopUp::set() {
  if (!openLayout(PopupType::EscapeIsland, kNoticeFile, "popIsland_1")) return;
  const int64_t charge = global().getRgnInfo()->GetEscapeCharge(global().getRoomInfo()->stake);
  const int64_t reduction = abilityDiscount(charge, Ability::FeeDiscount);
  // The first amount is what remains after the ability's discount and the second is the discount
  // itself: a charge of 100000 with 10000 off shows 90000 and 10000.
  showMoney("<_text>escCost", charge - reduction);
  showMoney("<_text>cost", reduction);
  layout_->setControlEnabled(kPayButton, myCash() >= charge);
  // The card button works only while the held card is the escape card; another held card leaves it
  // disabled.
  layout_->setControlEnabled(kCardButton, ChanceCard{myPlayer().state.heldCard} == ChanceCard::Escape);
  for (const std::string_view button : {kPayButton, kCardButton}) layout_->setControlCosts(button);
}

void CEscapeIslandPopUp::onCommand(Node* sender, const std::string& command) {
  static const CommandTable<CEscapeIslandPopUp> kCommands{
      {"<btn>btn_1", &CEscapeIslandPopUp::answer, IslandChoice::Wait},
      {kPayButton, &CEscapeIslandPopUp::answer, IslandChoice::Pay},
      {kCardButton, &CEscapeIslandPopUp::answer, IslandChoice::UseCard},
  };
  kCommands.dispatch(this, sender, command);
}

void CEscapeIslandPopUp::answer(IslandChoice choice) {
  sceneGame().NET_ISLAND_CHARGE_PAY(0, nullptr, choice);
  closeUiPopUp();
  // Waiting and paying close the popup without this sound.
  if (choice == IslandChoice::UseCard) playEffect(SE::EscapeIsland);
}

}  // namespace quenza
