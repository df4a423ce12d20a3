// cNet's requests about friends, clover gifts, mail and rankings.
#include "engine/scheduler.h"
#include "net/net_send.h"
#include "protocol/requests/social_requests.h"
#include "state/global.h"

namespace quenza {
namespace {

// Counts ids, the player's own included. SendCS_ASK_FRIEND_LIST and SendFriendList must use the
// same limit, or the announced number of batches would be wrong.
constexpr std::size_t kFriendsPerBatch = 200;
constexpr float kBatchIntervalSeconds = 0.01f;

}  // namespace

// Queues the ids, works out the totals and sends the first batch at once; SendFriendList schedules
// the others.
void cNet::SendCS_ASK_FRIEND_LIST() {
  // Replaces whatever an earlier upload left over. The player's own login id comes first, so the
  // queue is never empty here and back() below is valid even without friends.
  friendUpload_ = {myUser().loginId.str()};
  for (const auto& [id, info] : global().getFriendData()) {
    if (info->getIsFriend()) friendUpload_.push_back(info->getUID());
  }
  // Rounds up: 199 friends and the own id make 200 entries and one batch, (200 + 199) / 200 = 1,
  // while one friend more gives 400 / 200 = 2.
  const std::size_t batches = (friendUpload_.size() + kFriendsPerBatch - 1) / kFriendsPerBatch;
  // Has to be read before SendFriendList, which takes the ids out of the queue.
  global().setSendFriendLastUID(friendUpload_.back());
  global().setRankscoreSendCount(static_cast<int>(batches));
  // Chosen once for the whole upload, so each of several batches carries the same kind, the last
  // one too.
  friendBatchKind_ = batches == 1 ? FriendBatchKind::Only : FriendBatchKind::OneOfSeveral;
  SendFriendList();
}

void cNet::SendFriendList() {
  if (friendUpload_.empty()) return;
  CCS_ASK_FRIEND_LIST batch{friendBatchKind_};
  // Moves ids from the front until the batch is full or the queue is empty, so their order is kept
  // across batches.
  for (; !friendUpload_.empty() && batch.friendIds.size() < kFriendsPerBatch; friendUpload_.pop_front()) {
    batch.friendIds.push_back(FriendIdText::fullWidth(friendUpload_.front()));
  }
  send(batch);
  // What is left stays in friendUpload_ for the next call; the chain ends with the batch that
  // empties it.
  if (!friendUpload_.empty()) Scheduler::shared().scheduleOnce(this, &cNet::SendFriendList, kBatchIntervalSeconds);
}

void cNet::SendCS_ASK_FRIEND_INFO(int dbConnectId, std::int64_t uid) { send(CCS_ASK_FRIEND_INFO{dbConnectId, uid}); }

void cNet::SendCS_SNS_INVITE_FRIEND(std::string_view friendId) {
  send(CCS_SNS_INVITE_FRIEND{NameText::wholeOrEmpty(friendId)});
}

void cNet::SendCS_ADD_BOOKMARKFRIEND(std::int64_t uid) { send(CCS_ADD_BOOKMARKFRIEND{uid}); }

void cNet::SendCS_DEL_BOOKMARKFRIEND(std::int64_t uid) { send(CCS_DEL_BOOKMARKFRIEND{uid}); }

void cNet::SendCS_ASK_SEND_SPOINT(int dbConnectId, std::int64_t uid, int kind) {
  send(CCS_ASK_SEND_SPOINT{dbConnectId, uid, kind});
}

void cNet::SendCS_ASK_RECEIVED_SPOINT(std::int64_t giftUid, std::int64_t senderUid) {
  send(CCS_ASK_RECEIVED_SPOINT{giftUid, senderUid});
}

void cNet::SendCS_SPOINT_SEND_LIST() { send(CCS_SPOINT_SEND_LIST{}); }

void cNet::SendCS_SPOINT_RECEIVE_LIST(std::int64_t lastUid) { send(CCS_SPOINT_RECEIVE_LIST{lastUid}); }

void cNet::SendCS_MAIL_BOX_LIST(std::int64_t lastUid) { send(CCS_MAIL_BOX_LIST{lastUid}); }

void cNet::SendCS_RECEIVED_MAILBOX(std::int64_t mailUid) { send(CCS_RECEIVED_MAILBOX{mailUid}); }

void cNet::SendCS_ASK_USER_RANK_INFO() { send(CCS_ASK_USER_RANK_INFO{myUser().uid}); }

void cNet::SendCS_ASK_RANK_INFO(int first, int last) { send(CCS_ASK_RANK_INFO{first, last}); }

void cNet::SendCS_RANKING_BOAST() { send(CCS_RANKING_BOAST{}); }

}  // namespace quenza
