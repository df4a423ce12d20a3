// TODO(board): stand-ins for what the squares call, until the board and the panels define it. Then delete this file.
#include "board/object_board.h"
#include "game/ui_hud.h"

namespace quenza {

// A weak definition gives way at link time to an ordinary one with the same signature, so these
// can be replaced one by one without duplicate symbols.
[[gnu::weak]] bool CObjectBoard::isMoneyFlying() const { return false; }
[[gnu::weak]] int CObjectBoard::GetEffectFlyMoneySprClass5(int64_t, bool) { return 0; }
// Zero means no reduction to the price formulas that use it: a toll of 1000 stays 1000.
[[gnu::weak]] int CObjectBoard::GetApplyAbility(Tag, int) { return 0; }
// Callers get null while this definition is the one linked, so they have to check before use.
[[gnu::weak]] CUIHud* CObjectBoard::getHud(int) const { return nullptr; }
// This and the commands below ignore their arguments: nothing is shown, and the state machine
// passed in hears nothing back.
[[gnu::weak]] void CObjectBoard::BOARD_CHANGE_PANNEL_GAINMONEY(int, CStateMachine*) {}
[[gnu::weak]] void CObjectBoard::BOARD_POP_CITY_INFO(int, CStateMachine*, int) {}
[[gnu::weak]] void CObjectBoard::BOARD_POP_DELETE_OLYMPIC_NOTICE(int, CStateMachine*) {}
[[gnu::weak]] void CObjectBoard::BOARD_DELETE_TOUR_NOTICE(int, CStateMachine*) {}
[[gnu::weak]] void CObjectBoard::BOARD_DELETE_BLACKHOLE_NOTICE(int, CStateMachine*) {}
[[gnu::weak]] void CObjectBoard::BOARD_POP_CHANCECARD_DOUBLE_SELECT_DEL_NOTICE(int, CStateMachine*) {}
[[gnu::weak]] void CObjectBoard::BOARD_POP_CHANCECARD_DOUBLE_SELECT_NOTICE_EXCHANGE(int, CStateMachine*, int) {}
[[gnu::weak]] void CObjectBoard::BOARD_POP_CHANCECARD_DOUBLE_SELECT_NOTICE_TRANSFER(int, CStateMachine*, int) {}
[[gnu::weak]] void CObjectBoard::BOARD_READY_TRANSFERCITY(int, CStateMachine*) {}
[[gnu::weak]] void CObjectBoard::BOARD_MUST_SELL_FOR_TOLL_CLICK(int, CStateMachine*, int64_t) {}
[[gnu::weak]] void CUIHud::SetIsHudTouchEnable(bool) {}
[[gnu::weak]] void CUIHud::setSelectArrowVisible(bool) {}

}  // namespace quenza
