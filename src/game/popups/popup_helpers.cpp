/*
 * Answers small questions of the popups from the shared game state and the script system, keeping
 * no state of its own.
 */
#include "game/popups/popup_helpers.h"

#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "rules/ability.h"
#include "rules/board_records.h"
#include "script/script_system.h"
#include "state/global.h"
#include "state/string_table.h"

namespace quenza {

int64_t myCash() { return myPlayer().state.cash; }

int64_t abilityDiscount(int64_t price, Ability ability, int seat) {
  // Multiplying first keeps the precision, and the division drops the rest: an ability of 50 per
  // mille takes 99 off a price of 1999.
  return price * CObjectBoard::GetApplyAbility(ability, seat) / kPerMille;
}

std::string squareName(int square) {
  const CObjectBlock* block = inGame().getObjectBlock(square);
  return block ? tr(block->getRule().nameId) : std::string();
}

bool scriptOverlayIsUp() { return scriptSystem().IsScriptLayer(); }

void reportAnswerToTutorial() {
  if (scriptOverlayIsUp()) scriptSystem().setButtonClick(cScriptSystem::kPopupButton, true);
}

}  // namespace quenza
