/*
 * Answers the board's questions by forwarding them to the game scene, the script system and the
 * global catalogue; it keeps no state of its own.
 */
#include "board/board_context.h"

#include "game/scene_game.h"
#include "script/script_system.h"
#include "state/global.h"
#include "state/util.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"

namespace quenza::board_context {

// Dereferences without a test, so the board's parent must be set before this or closeNotices() is
// called.
CStateMachine& stage() { return *CObjectBoard::m_parentNode; }

void closeNotices() { stage().removeChildByFrontBitTag(GameLayer::Notice); }

bool scriptHoldsTouches() { return scriptSystem().IsScriptLayer() && scriptSystem().getHoldTouch(); }

bool isOccupied(int seat) { return CSceneGame::CheckPlayerPNum(seat); }

std::vector<int> occupiedSeats() {
  std::vector<int> seats;
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    if (isOccupied(seat)) seats.push_back(seat);
  }
  return seats;
}

const _ITEM_INFO* characterOf(const cPlayer& player) {
  // A skin takes precedence over the card; when the catalogue lacks the skin, the card's entry is
  // returned.
  const _ITEM_INFO* skin = global().GetItemInfo(player.user.character.skinItemId);
  return skin ? skin : global().GetItemInfo(player.user.character.cardItemId);
}

int64_t startingMoney() { return global().GetOptionData(OptionId::StartingMoney); }

VxString moneyText(int64_t amount) { return cUtil::NumToKorAccountMoney(amount); }

void removeNow(WeakRef<CCVxSpriteACT>& sprite) {
  if (sprite) sprite->removeFromParent();
  // Cleared explicitly, so that a sprite kept alive elsewhere is not found through this reference
  // again.
  sprite = nullptr;
}

}  // namespace quenza::board_context
