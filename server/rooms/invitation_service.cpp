/*
 * Brings guests into a room that still has a free seat. A bystander is seated by a timer, while an
 * online guest is sent the invitation and has the inviter noted, so that a later refusal can be
 * matched and passed back. The two online lists are answered from one shared list of reachable
 * accounts.
 */
#include "server/rooms/invitation_service.h"

#include "protocol/replies/friend_replies.h"
#include "protocol/replies/reward_replies.h"
#include "protocol/replies/room_replies.h"
#include "server/rooms/room_service.h"
#include "server/social/bookmark_service.h"
#include "server/social/friend_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

constexpr int kBystanderArrivalMs = 1200;

// Kept with the guest's account. It holds one inviter, so a newer invitation replaces the older; 0
// means that none is open.
struct Invited {
  std::int64_t inviterUid = 0;
};

// A client drops any other invitation without a word to either side.
bool wouldShow(Account& guest, Account& inviter, eInviteType kind) {
  const USER_OPTION options = guest.user.options;
  switch (kind) {
    case eInviteType::Friend: return guest.data<Friends>().has(inviter) && !options.refusesContact;
    case eInviteType::Bookmark: return isInBookmarkLists(guest, inviter) && !options.refusesBookmarkContact;
  }
  return false;
}

}  // namespace

InvitationService::InvitationService(World& world) : Service(world), rooms_(world.service<RoomService>()) {
  handle(&InvitationService::onInvite);
  handle(&InvitationService::onAnswer);
  handle(&InvitationService::onAskOnlineFriends);
  handle(&InvitationService::onAskOnlineBookmarks);
}

void InvitationService::onInvite(Account& account, const CCS_INVITE_FRIEND& request) {
  Room* room = rooms_.roomOf(account);
  Account* guest = world().findAccount(request.friendUid);
  // The null check comes first because the rest dereferences the guest. A bystander needs neither
  // to be online nor to pass wouldShow.
  const bool wouldHear = guest && (guest->isBystander || (guest->online() && wouldShow(*guest, account, request.kind)));
  // The order matters: seatOf is reached only when wouldHear holds, and so only with a guest that
  // exists.
  if (!room || !room->acceptsPlayers() || !wouldHear || room->seatOf(*guest) >= 0) {
    return account.sendResult(ResultCode::CannotInvite);
  }
  // Otherwise a computer player could take the seat before the guest comes.
  room->fillAt.reset();
  const std::int64_t key = room->info().key;
  // The timer carries the room's key rather than its pointer, as the room may be gone when it
  // fires.
  if (guest->isBystander) return world().after(kBystanderArrivalMs, [this, guest, key] { seatBystander(*guest, key); });

  guest->data<Invited>().inviterUid = account.uid();
  guest->send(CSC_INVITE_FRIEND{.inviterUid = account.uid(),
                                .group = static_cast<std::int16_t>(room->group),
                                .channel = static_cast<std::int16_t>(room->channel),
                                .roomNumber = room->info().number,
                                .roomKey = key,
                                .kind = request.kind});
}

void InvitationService::seatBystander(Account& guest, std::int64_t roomKey) {
  Room* room = rooms_.findRoom(roomKey);
  // Checks again, since in 1200 ms the room may have closed, filled up or begun its game. A
  // bystander invited twice in that time is seated once.
  if (room && room->acceptsPlayers() && room->seatOf(guest) < 0) room->add(guest, true);
}

// Every answer is a refusal: a guest who accepts just enters.
void InvitationService::onAnswer(Account& account, const CCS_RESPONSE_INVITE& answer) {
  // Reading the inviter also clears it, so a refusal is passed on once: a repeat finds 0 instead
  // of the uid.
  if (std::exchange(account.data<Invited>().inviterUid, 0) != answer.inviterUid) return;
  if (const Account* inviter = world().findAccount(answer.inviterUid)) {
    inviter->send(InvitedFriendBusyReply{account.uid()});
  }
}

// The client picks its own friends and bookmarks out of these.
std::vector<std::int64_t> InvitationService::reachableUsers() const {
  std::vector<std::int64_t> uids;
  for (const Account& account : world().accounts()) {
    // A bystander counts without being online. The asker isn't filtered out.
    if (account.online() || account.isBystander) uids.push_back(account.uid());
  }
  return uids;
}

void InvitationService::onAskOnlineFriends(Account& account, const CCS_ASK_LOGIN_FRIENDINFO&) {
  account.send(CSC_LOGIN_FRIENDINFO{reachableUsers()});
}

void InvitationService::onAskOnlineBookmarks(Account& account, const CCS_ASK_LOGIN_BOOKMARK_FRIENDINFO&) {
  account.send(CSC_LOGIN_BOOKMARKFRIENDINFO{reachableUsers()});
}

}  // namespace quenza::server
