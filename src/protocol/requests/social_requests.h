// Requests about friends, clover gifts, mail and rankings.
#pragma once

#include <vector>

#include "protocol/wire_types.h"

namespace quenza {

// A value-initialised kind is OneOfSeveral, so a list that fits in one request has to be marked
// Only.
enum class FriendBatchKind : std::uint16_t { OneOfSeveral = 0, Only = 3 };

using FriendIdText = FixedText<64>;

using CCS_SPOINT_SEND_LIST = EmptyRecord<MessageId::AskSentClovers>;
using CCS_RANKING_BOAST = EmptyRecord<MessageId::BoastRanking>;

#pragma pack(push, 1)

// Packed to 4 + 8 = 12 bytes; aligned, the uid would move to offset 8.
struct CCS_ASK_FRIEND_INFO {
  static constexpr MessageId kId = MessageId::AskFriendDetail;
  std::int32_t dbConnectId{};
  std::int64_t uid{};
};
static_assert(sizeof(CCS_ASK_FRIEND_INFO) == 12);

struct CCS_ASK_RECEIVED_SPOINT {
  static constexpr MessageId kId = MessageId::AcceptClovers;
  // The fields start at 0, so accepting everything means setting both to -1.
  std::int64_t giftUid{};  // -1 in both fields accepts all
  std::int64_t senderUid{};
};
static_assert(sizeof(CCS_ASK_RECEIVED_SPOINT) == 16);

struct CCS_ASK_SEND_SPOINT {
  static constexpr MessageId kId = MessageId::SendClover;
  std::int32_t dbConnectId{};
  std::int64_t uid{};
  // Four bytes for a value of 0 or 1, which brings the record to 4 + 8 + 4 = 16.
  std::int32_t kind{};  // 1 for an active friend, 0 for a dormant one
};
static_assert(sizeof(CCS_ASK_SEND_SPOINT) == 16);

struct CCS_RECEIVED_MAILBOX {
  static constexpr MessageId kId = MessageId::AcceptMail;
  std::int64_t mailUid{};
};
static_assert(sizeof(CCS_RECEIVED_MAILBOX) == 8);

struct CCS_ASK_RANK_INFO {
  static constexpr MessageId kId = MessageId::AskRankPage;
  // Cannot be mistaken for a row, as rows count from 0. Being static, it adds nothing to the 8
  // bytes.
  static constexpr int kAroundMe = -1;  // in both fields, asks for the rows around the player
  std::int32_t first{};                 // from 0
  std::int32_t last{};
};
static_assert(sizeof(CCS_ASK_RANK_INFO) == 8);

template <MessageId Id>
struct NextPageRequest {
  static constexpr MessageId kId = Id;
  // Paging goes by entry, not by page number: the uid of the last entry held asks for what follows
  // it. The initial 0 is not the first page; -1 has to be set.
  std::int64_t lastUid{};  // the last entry already held, -1 for the first page
};
using CCS_MAIL_BOX_LIST = NextPageRequest<MessageId::AskMailList>;
using CCS_SPOINT_RECEIVE_LIST = NextPageRequest<MessageId::AskReceivedClovers>;
static_assert(sizeof(CCS_MAIL_BOX_LIST) == 8);

struct CCS_SNS_INVITE_FRIEND {
  static constexpr MessageId kId = MessageId::InviteToApp;
  NameText friendId;
};
static_assert(sizeof(CCS_SNS_INVITE_FRIEND) == 65);

// Same layout as NextPageRequest, but this uid names a user, not a list entry.
template <MessageId Id>
struct UserRequest {
  static constexpr MessageId kId = Id;
  std::int64_t uid{};
};
using CCS_ASK_USER_RANK_INFO = UserRequest<MessageId::AskOwnScore>;
using CCS_ADD_BOOKMARKFRIEND = UserRequest<MessageId::AddBookmark>;
using CCS_DEL_BOOKMARKFRIEND = UserRequest<MessageId::RemoveBookmark>;
static_assert(sizeof(CCS_ASK_USER_RANK_INFO) == 8);

#pragma pack(pop)

struct CCS_ASK_FRIEND_LIST {
  static constexpr MessageId kId = MessageId::UploadFriendList;
  FriendBatchKind kind{};
  std::vector<FriendIdText> friendIds;

  void fields(auto& wire) {
    // The width of one id, 64 bytes, is sent between the kind and the ids.
    std::uint16_t entrySize = sizeof(FriendIdText);
    wire(kind, entrySize, friendIds);
    // Stands after the wire call because a wire that reads may have replaced entrySize by then.
    // Entries of another width would not match FriendIdText. When writing, the condition holds by
    // construction.
    wire.require(entrySize == sizeof(FriendIdText));
  }
};

}  // namespace quenza
