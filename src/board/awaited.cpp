// TODO(pieces): weak stand-ins that let the library link until dice, pieces and panels are defined. Then delete this.
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "game/ui_hud.h"

namespace quenza {

// A weak definition gives way at link time to an ordinary one, so a real function linked beside it
// causes no duplicate-symbol error.
[[gnu::weak]] void CObjectBoard::createDiceBtn() {}
[[gnu::weak]] void CObjectBoard::preloadDice() {}
[[gnu::weak]] void CObjectBoard::createGauge() {}
[[gnu::weak]] void CObjectBoard::updateGauge() {}
// No player is made here, so callers have to be ready for null.
[[gnu::weak]] CObjectPlayer* CObjectPlayer::createPlayer(const _ITEM_INFO*, int, int) { return nullptr; }
[[gnu::weak]] bool CUIHud::init() { return false; }
[[gnu::weak]] void CUIHud::doHud(const _ITEM_INFO*, int, int, bool) {}
[[gnu::weak]] void CUIHud::setHud(std::string_view, int64_t, int64_t, int64_t, int64_t, bool) {}
[[gnu::weak]] void CUIHud::setTurn(int64_t) {}
[[gnu::weak]] void CUIHud::setRanking() {}
[[gnu::weak]] void CUIHud::viewLuckyitemEffect(int) {}
// A fixed answer that does not depend on the players or the turn.
[[gnu::weak]] int CUIHud::getTurnOrderNum() const { return 1; }
[[gnu::weak]] void CUIHud::Counter::countTo(int64_t) {}
[[gnu::weak]] void CUIHud::SetIsHudTouchEnable(bool) {}
[[gnu::weak]] void CUIHud::setSelectArrowVisible(bool) {}
// Adds nothing to the scene, and the null result leaves the caller no node to position or remove.
[[gnu::weak]] Node* CUIHud::setluckyitemEffect(int, std::string_view, bool) { return nullptr; }

}  // namespace quenza
