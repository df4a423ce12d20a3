// Server messages about friends, bookmarks, invitations and past games.
#pragma once

#include <vector>

#include "protocol/friend_info.h"
#include "protocol/invitation.h"

namespace quenza {

#pragma pack(push, 1)

// Describes friends, bookmarks, invitations and finished games, either one at a time in packed
// records or in bulk through vectors. Several bulk lists repeat the element type of a single-item
// message, such as BookMarkFriendInfo and GameResultsHistory, so a change to one of these types
// alters both forms. The variable-length types pass their members to a wire object in fields(),
// where the order of the calls is the order of the data.
struct CSC_INVITE_FRIEND {
  static constexpr MessageId kId = MessageId::Invitation;
  std::int64_t inviterUid{};
  std::int16_t group{};
  std::int16_t channel{};
  std::int16_t roomNumber{};
  // Starts at byte 14, after one 8-byte and three 2-byte fields, and so is not aligned. Take a
  // copy instead of binding a reference or pointer to it.
  std::int64_t roomKey{};
  eInviteType kind{};
  std::int16_t datacenterCode{};
};
static_assert(sizeof(CSC_INVITE_FRIEND) == 28);

struct CSC_SNS_INVITE_FRIEND {
  static constexpr MessageId kId = MessageId::AppInvitationResult;
  WireBool succeeded;
  WireCount invitationCount{};
  NameText friendId;
  Reserved<16> reserved{};
};
static_assert(sizeof(CSC_SNS_INVITE_FRIEND) == 86);

struct BookmarkScore {
  std::int64_t uid{};
  WireAmount weekScore{};
};
static_assert(sizeof(BookmarkScore) == 16);

// The id is part of the type, so coming online and going offline share a layout but remain
// separate messages. One size assertion covers both, as the id takes no space in the record.
template <MessageId Id>
struct PresenceReply {
  static constexpr MessageId kId = Id;
  std::int64_t uid{};
};
using UserOnlineReply = PresenceReply<MessageId::UserOnline>;
using UserOfflineReply = PresenceReply<MessageId::UserOffline>;
static_assert(sizeof(UserOnlineReply) == 8);

struct UserOptionsChangedReply {
  static constexpr MessageId kId = MessageId::UserOptionsChanged;
  Reserved<12> reserved{};
  std::int64_t uid{};
  USER_OPTION options;
};
static_assert(sizeof(UserOptionsChangedReply) == 23);

struct GameHistoryAddedReply {
  static constexpr MessageId kId = MessageId::GameHistoryAdded;
  GameResultsHistory game;
};
static_assert(sizeof(GameHistoryAddedReply) == 273);

template <MessageId Id>
struct BookmarkReply {
  static constexpr MessageId kId = Id;
  BookMarkFriendInfo bookmark;
};
using BookmarkEventReply = BookmarkReply<MessageId::BookmarkEvent>;
using BookmarkUpdatedReply = BookmarkReply<MessageId::BookmarkUpdated>;
static_assert(sizeof(BookmarkEventReply) == 189);

struct BookmarkStateChangedReply {
  static constexpr MessageId kId = MessageId::BookmarkStateChanged;
  // The fixed underlying type lets the enum hold a received number that has no name here, such as
  // 7, so code that switches on it needs a default branch.
  enum class Change : std::uint16_t { Removed = 1, NowOneSided = 2 };  // any other also removes
  std::int64_t uid{};
  Change change = Change::Removed;
};
static_assert(sizeof(BookmarkStateChangedReply) == 10);

#pragma pack(pop)

// A reply starts out as a success, since result is 0 until set. A refusal must set it before the
// reply is written.
struct CSC_ASK_FRIEND_INFO {
  static constexpr MessageId kId = MessageId::FriendDetail;
  std::uint16_t result{};  // 0 for success
  _FRIEND_DETAIL_INFO detail;

  void fields(auto& wire) {
    wire(result);
    // The result has to pass through the wire first, because on reading it decides whether a
    // detail follows. With a result of 3 the message ends after these two bytes and detail keeps
    // what it held.
    if (result == 0) wire(detail);
  }
};

struct CSC_ASK_FRIEND_LIST {
  static constexpr MessageId kId = MessageId::OnlinePlatformFriends;
  // Starts as 0, which is not kListWithBookmarks, so a list meant for bookmarked users too must
  // set it to 4.
  std::uint16_t listKind{};  // kListWithBookmarks or another
  std::vector<FixedText<64>> friendIds;

  void fields(auto& wire) {
    wire(listKind);
    wire.block(friendIds);
  }
};

struct CSC_BOOKMARK_FRIEND_LIST {
  static constexpr MessageId kId = MessageId::Bookmarks;
  std::vector<BookMarkFriendInfo> bookmarks;

  void fields(auto& wire) { wire(bookmarks); }
};

struct CSC_RESULT_BOOKMARK_WEEKSCORE_LIST {
  static constexpr MessageId kId = MessageId::BookmarkScores;
  std::vector<BookmarkScore> scores;

  void fields(auto& wire) { wire(scores); }
};

struct CSC_LIST_GAME_RESULTS_HISTORY {
  static constexpr MessageId kId = MessageId::GameHistory;
  std::vector<GameResultsHistory> games;

  void fields(auto& wire) { wire(games); }
};

// The online list also applies to bookmarked users.
inline constexpr std::uint16_t kListWithBookmarks = 4;

}  // namespace quenza
