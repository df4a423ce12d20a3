/*
 * Offers a board packet to one topic's dispatcher after another until one returns something other
 * than NoHandler, and passes that result on; later topics never see it.
 */
#include "game/board_messages.h"

#include "game/messages/board_handler.h"

namespace quenza {

Dispatch dispatchBoardMessage(CSceneGame& scene, Packet& packet) {
  static constexpr std::array kTopics{dispatchArrivalMessage, dispatchSquareMessage,  dispatchMoneyMessage,
                                      dispatchCardMessage,    dispatchAttackMessage,  dispatchTollMarkMessage,
                                      dispatchNoticeMessage,  dispatchSideGameMessage};
  // This comes first because the arrival handlers, for one, use the board without a null check.
  if (!inGame().getObjectBoard() || !inGame().getMapData()) return Dispatch::Declined;
  for (const auto dispatch : kTopics) {
    if (const Dispatch result = dispatch(scene, packet); result != Dispatch::NoHandler) return result;
  }
  return Dispatch::NoHandler;
}

}  // namespace quenza
