// TODO(board): weak stand-ins that let the library link until these are defined. Delete this file then.
#include "board/object_board.h"
#include "game/ui_hud.h"

namespace quenza {

[[gnu::weak]] int CObjectBoard::GetGamePositionByPNum(int) { return kNoCorner; }
[[gnu::weak]] void CObjectBoard::BOARD_POP_BANKLOANS(int, CStateMachine*, int, int64_t, int) {}
[[gnu::weak]] void CObjectBoard::BOARD_POP_BANKRUPTCY(int, CStateMachine*, int, int64_t, int) {}
[[gnu::weak]] void CObjectBoard::BOARD_POP_MUST_SELL_FOR_TOLL(int, CStateMachine*, int, int64_t, int) {}
[[gnu::weak]] Node* CUIHud::setluckyitemEffect(int, std::string_view, bool) { return nullptr; }

}  // namespace quenza
