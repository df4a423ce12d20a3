#include "lobby/lobby_state.h"

namespace quenza {

QueSpPopupData LobbyState::PopSpData() {
  if (giftPointNotices_.empty()) return {};
  const QueSpPopupData oldest = giftPointNotices_.front();
  giftPointNotices_.pop_front();
  return oldest;
}

void LobbyState::setPopupQueueShowState(LobbyTag tag) {
  if (const auto entry = popupQueue_.find(tag); entry != popupQueue_.end()) entry->second.shown = true;
}

}  // namespace quenza
