// Clovers, gift points, mail, invitations and bookmarks.
#include "lobby/lobby_scene.h"
#include "lobby/messages/lobby_messages.h"
#include "lobby/popups/lobby_event.h"
#include "lobby/rank_display.h"
#include "platform/zantorq_manager.h"
#include "protocol/message_table.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/friend_replies.h"
#include "protocol/replies/mail_replies.h"
#include "shell/dialogs/bookmark_news.h"
#include "shell/scene_manager.h"
#include "social/bookmarks/book_mark_friend_list_popup.h"
#include "social/friends/friend_info_scene.h"
#include "social/mail/gift_scene.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/string_table.h"
#include "state/util.h"

namespace quenza {
namespace {

// Stores gifts between friends, mail, invitations and bookmarks, and refreshes the parts of the
// lobby that show them. Received clovers and mail come in pages, each of which moves a cursor in
// the global state that decides whether the next page replaces the list or extends it. A sent
// clover is recorded, then messaged to the friend and animated if the friend's row is there.
// Invitations are tested against the player's friends, bookmarks and options before the answer
// popup is prepared. Bookmark changes are stored on every screen but drawn only in the lobby.
constexpr auto kCloverMessage = "s1717";
constexpr auto kCloverToDormantMessage = "s3264";
constexpr auto kAppInvitationMessage = "s1716";
// One day, 86400 seconds, for which onAppInvitation holds back another invitation to the same
// friend.
constexpr float kAppInvitationPauseSeconds = 24 * 60 * 60;

void messageFriend(std::string_view friendId, std::string_view textId) {
  // The tag is static, so it has to be set before the message it belongs to is sent.
  cZantorqManager::m_gameTag = GameTag::Invite;
  cZantorqManager::SendIDStringMessage(friendId, trf(textId, global().getSNSNickName()));
}

void storeSentClover(const _SendSPointTable& sent) {
  // A key that is already held keeps its first record.
  global().getSendSPList().try_emplace(+sent.key, create<cSendSocialPointInfo>(sent));
  // A friend without a row gets the record only; there is no countdown to start.
  if (auto* row = rowOf(global().GetFriendInfo(sent.receiverUid))) row->StartLimitTime();
}

void announceClover(const cFriendInfo& receiver, bool toDormant) {
  // The message goes out even when no row is shown. Only the animation needs the row and both of
  // its controls.
  messageFriend(receiver.getUID(), toDormant ? kCloverToDormantMessage : kCloverMessage);
  const CCVxUILayer* layout = rowOf(&receiver);
  if (!layout) return;
  Node* button = layout->getControl(toDormant ? "<btn>sendBtn2" : "<btn>send");
  Node* photo = layout->getControl("<layer>photo");
  if (button && photo) cUtil::AddSocialPointEffectLobby(button, photo, toDormant);
}

// Returns the cursor for the next page.
template <class Held, class Record>
int64_t storePage(RecordMap<int64_t, Held>& held, int64_t cursor, const std::vector<Record>& page) {
  // A cursor of -1 marks a fresh list. A first page with uids 40, 39 and 38 clears what was held
  // and returns 38, and the page after it is added to those three.
  if (cursor == kFirstPage) held.clear();
  for (const Record& record : page) held.try_emplace(+record.uid, create<Held>(record));
  // An empty page leaves the cursor where it was. For an empty first page that is still -1, so the
  // next page starts the list afresh.
  return page.empty() ? cursor : +page.back().uid;
}

// The inviter must be in the list that fits the kind of invitation, and the option for that list
// must not refuse. A kind with no case of its own is turned down.
bool acceptsInvitation(const CSC_INVITE_FRIEND& invitation) {
  const USER_OPTION options = myUser().options;
  switch (invitation.kind) {
    case eInviteType::Friend: return global().GetFriendInfo(invitation.inviterUid) && !options.refusesContact;
    case eInviteType::Bookmark:
      return global().getBookMarkFriendInfo(invitation.inviterUid) && !options.refusesBookmarkContact;
  }
  return false;
}

void announceBookmark(const BookMarkFriendInfo& bookmark) {
  // Comes before the switch, so that held news is forgotten even for a one-sided bookmark, which
  // announces nothing.
  forgetHeldBookmarkNews();
  switch (bookmark.state) {
    case BookmarkState::JustAdded: return cBookMarkFriendListPopup::ImRegistered(bookmark.nickname);
    case BookmarkState::Mutual: return cBookMarkFriendListPopup::procEachRegistered(bookmark.nickname, bookmark.uid);
    case BookmarkState::AddedMe: return cBookMarkFriendListPopup::procRegisteredSomeone(bookmark.nickname);
    case BookmarkState::OneSided: return;
  }
}

// Made for a single packet; the lists, cursors and counts it works on are in the global state.
struct SocialMessages {
  cLobbyScene& lobby;

  void onCloverSent(const CSC_RESULT_SEND_SPOINT& reply) {
    // A clover that was not sent is neither recorded nor announced, but the gift count is
    // refreshed all the same.
    if (reply.result != ResultCode::CloverNotSent) {
      storeSentClover(reply.sent);
      if (const auto* receiver = global().GetFriendInfo(reply.sent.receiverUid))
        announceClover(*receiver, reply.toDormant != 0);
    }
    lobby.UpdateGiftCount();
  }

  void onSentClovers(const CSC_SPOINT_SEND_LIST& list) {
    // Cleared first, because storeSentClover does not replace a record whose key is known.
    global().getSendSPList().clear();
    std::ranges::for_each(list.sent, storeSentClover);
  }

  void onReceivedClovers(const CSC_SPOINT_RECEIVE_LIST& page) {
    cGlobal& state = global();
    // The old cursor is read as storePage's argument and only then overwritten with the one it
    // returns.
    state.setLastOwnedReceiveSPUid(storePage(state.getReceiveSPList(), state.getLastOwnedReceiveSPUid(), page.gifts));
    state.setTotalReceiveSPCount(page.total);
    showGifts(lobby);
  }

  void onMail(const CSC_MAIL_BOX_LIST& page) {
    cGlobal& state = global();
    state.setLastOwnedMailUid(storePage(state.getMailBoxList(), state.getLastOwnedMailUid(), page.mails));
    state.setTotalMailBoxCount(page.total);
    // Away from the lobby only the data changes. Clovers call showGifts on every screen, so their
    // count is updated there as well.
    if (lobby.isCurrent()) showGifts(lobby);
  }

  // New mail and new clovers are mere signals: their contents are not read, and the list is
  // requested instead.
  void onNewMail(const NewMailReply&) { cLobbyScene::SendMailBoxList(); }
  void onNewClovers(const NewCloversReply&) { cLobbyScene::SendReceiveSPList(); }

  void onCloverBalance(const CloverBalanceReply& reply) {
    myUser().clovers = reply.clovers;
    showBalances();
  }

  void onGiftPoints(const CSC_UPDATE_SEND_SPOINT_EXP& reply) {
    USERINFO& me = myUser();
    // Has to be worked out before freeBoxTickets is overwritten. Going from 2 to 3 while the event
    // runs counts as a win; from 3 to 3, or with no event, it does not.
    const bool wonEventTicket = isEventRunning(EventKind::FreeBoxTicket) && me.freeBoxTickets < reply.freeBoxTickets;
    me.giftPoints = reply.giftPoints;
    me.freeBoxTickets = reply.freeBoxTickets;
    me.giftPointCounter = reply.giftPointCounter;
    lobby.UpdateGiftPoint();
    // Reads the notice after the new points are stored and drawn, and only where social points are
    // in use.
    if (hasSocialPoints()) lobby.procSPointExpType(reply.noticeSource, reply.noticeValue);
    if (wonEventTicket) lobby.pushPopupQueue(LobbyTag::EventTicket);
    lobby.UpdateFriendListCloverButtons();
  }

  void onInvitation(const CSC_INVITE_FRIEND& invitation) {
    global().setdatacenterServerCode(invitation.datacenterCode);
    if (!acceptsInvitation(invitation)) return;
    // Everything about the room must be stored before the last call, which is given only the kind
    // of invitation.
    global().setReserveFriendInvitePopup(true);
    global().setFriendInviteUID(invitation.inviterUid);
    global().setFriendInviteGroupNum(invitation.group);
    global().setFriendInviteChannelNum(invitation.channel);
    global().setFriendInviteRoomNum(invitation.roomNumber);
    global().setFriendInviteRoomNumUniqueKey(invitation.roomKey);
    sceneManager().CheckFriendInviteResponse(invitation.kind);
  }

  void onAppInvitation(const CSC_SNS_INVITE_FRIEND& reply) {
    if (!reply.succeeded) return;
    messageFriend(reply.friendId, kAppInvitationMessage);
    myUser().appInvitations = reply.invitationCount;
    if (auto* event = lobby.getRoot()->getChildByTag<cLobbyEvent>(LobbyChild::RankingRewards))
      event->UpdateInviteCount();
    cFriendInfo* person = global().GetFriendInfo(reply.friendId.view());
    // The pause is set on the friend before the row below starts counting it down.
    if (person) person->setUpdateAppInvitingTime(kAppInvitationPauseSeconds);
    if (auto* row = rowOf(person)) row->StartAppInvitingTime();
  }

  void onBookmarks(const CSC_BOOKMARK_FRIEND_LIST& list) {
    for (const BookMarkFriendInfo& record : list.bookmarks) {
      auto* bookmark = create<cBookMarkFriendInfo>(record);
      // Hiding includes refusing, so both values block an invitation; onOnlineFriends also shows
      // the hiding ones as offline.
      bookmark->setRefuseInvite(record.refusal == InvitationRefusal::Refuses ||
                                record.refusal == InvitationRefusal::RefusesAndHides);
      global().getBookMarkFriend()[+record.uid] = bookmark;
    }
  }

  void onBookmarkScores(const CSC_RESULT_BOOKMARK_WEEKSCORE_LIST& list) {
    for (const BookmarkScore& score : list.scores) {
      // Scores of users who are not bookmarked are skipped.
      if (auto* bookmark = global().getBookMarkFriendInfo(score.uid)) bookmark->getInfo().weekScore = score.weekScore;
    }
  }

  void onBookmarkEvent(const BookmarkEventReply& event) {
    announceBookmark(event.bookmark);
    // Puts a fresh record in place of an older one for the same uid.
    global().getBookMarkFriend()[+event.bookmark.uid] = create<cBookMarkFriendInfo>(event.bookmark);
    showBookmarks();
  }

  void onBookmarkState(const BookmarkStateChangedReply& reply) {
    cBookMarkFriendInfo* bookmark = global().getBookMarkFriendInfo(reply.uid);
    // A change for a bookmark that is not held needs no redraw either.
    if (!bookmark) return;
    if (reply.change == BookmarkStateChangedReply::Change::NowOneSided) {
      bookmark->getInfo().state = BookmarkState::OneSided;
    } else {
      // Any change other than NowOneSided removes the bookmark, after which the pointer above must
      // not be used.
      global().getBookMarkFriend().erase(+reply.uid);
    }
    showBookmarks();
  }

  void onBookmarkUpdated(const BookmarkUpdatedReply& reply) {
    cBookMarkFriendListPopup::procUpdateBookMarkInfo(reply.bookmark);
    showBookmarks();
  }

  void showBookmarks() {
    // Needs the lobby on screen and the game friend feature switched on; callers have stored their
    // change by then.
    if (lobby.isCurrent() && isFeatureOn(eLOCALIZE_FUNCID::GameFriend)) sceneManager().refreshBookMarkFriend();
  }
};

}  // namespace

// The list is redrawn only if the gift box is open in a shown lobby, whereas the count is
// refreshed on every call. Callers store the new gifts first.
void showGifts(cLobbyScene& lobby) {
  if (lobby.isCurrent() && lobby.GetGiftBox()) lobby.GetGiftBox()->UpdateList();
  lobby.UpdateGiftCount();
}

// Picks the handler from a table that is set up once; a handler not named in it receives nothing.
void receiveSocialMessage(cLobbyScene& lobby, Packet& packet) {
  static const MessageTable<SocialMessages> kTable{
      &SocialMessages::onCloverSent,    &SocialMessages::onSentClovers,   &SocialMessages::onReceivedClovers,
      &SocialMessages::onMail,          &SocialMessages::onNewMail,       &SocialMessages::onNewClovers,
      &SocialMessages::onCloverBalance, &SocialMessages::onGiftPoints,    &SocialMessages::onInvitation,
      &SocialMessages::onAppInvitation, &SocialMessages::onBookmarks,     &SocialMessages::onBookmarkScores,
      &SocialMessages::onBookmarkEvent, &SocialMessages::onBookmarkState, &SocialMessages::onBookmarkUpdated,
  };
  SocialMessages messages{lobby};
  kTable.dispatch(messages, packet);
}

}  // namespace quenza
