/*
 * Serves the lobby's two queues. Gift-point notices leave in the order in which they came, while
 * the week's popups are forgotten only once shown, so one still waiting keeps its entry.
 */
#include "lobby/lobby_state.h"

namespace quenza {

QueSpPopupData LobbyState::PopSpData() {
  if (giftPointNotices_.empty()) return {};
  // This has to be a copy, since pop_front destroys the element.
  const QueSpPopupData oldest = giftPointNotices_.front();
  giftPointNotices_.pop_front();
  return oldest;
}

void LobbyState::setPopupQueueShowState(LobbyTag tag) {
  if (const auto entry = popupQueue_.find(tag); entry != popupQueue_.end()) entry->second.shown = true;
}

void LobbyState::forgetWeekPopups() {
  for (const LobbyTag tag : {LobbyTag::LastWeekRank, LobbyTag::RankReward, LobbyTag::AllRankReward}) {
    const auto entry = popupQueue_.find(tag);
    if (entry != popupQueue_.end() && entry->second.shown) popupQueue_.erase(entry);
  }
}

}  // namespace quenza
