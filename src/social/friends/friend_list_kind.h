// The places that list friends. Each has its own choice and order of people, its row layout and its buttons.
#pragma once

namespace quenza {

enum class FriendListKind {
  Ranking = 1,
  RoomFriends = 2,
  GiftReceivers = 3,
  LastWeekRanking = 4,
  AppInvitations = 5,
  RoomBookmarks = 6,
};

}  // namespace quenza
