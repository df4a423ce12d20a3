/*
 * Tests the friend ranking, the ranking of all users, the favourites and the invitations from the
 * player's side, with other players acted by the server or by a BotClient. Replies pushed by the
 * server change the client's records, and the rows that belong to those records are then inspected
 * directly. Bots send real requests and must be polled before their answers can be taken. Accounts
 * on the server are changed through references, so a test can alter what the server will answer
 * without the client knowing.
 */
#include "protocol/replies/friend_replies.h"
#include "protocol/replies/rank_replies.h"
#include "protocol/requests/room_requests.h"
#include "protocol/requests/social_requests.h"
#include "server/social/bookmark_service.h"
#include "server/social/clover_gift_service.h"
#include "state/util.h"
#include "tests/journeys/social/shop_journey.h"
#include "tests/support/bot_client.h"
#include "ui/ui_layer.h"

namespace quenza {
namespace {

constexpr auto kAmara = "friend:Amara";
constexpr auto kMabel = "friend:Mabel";
constexpr auto kOtto = "friend:Otto";
constexpr auto kJonas = "friend:Jonas";
constexpr auto kYuna = "friend:Yuna";
constexpr int kBusyMarkTag = 1;

// A record's row is a plain node, so it is cast to the layer that gives access to its buttons and
// texts. The cast to a reference throws if the row is of another type, which fails the test on the
// spot. The record must exist and its row must have been built.
CCVxUILayer& rowOf(const ListedRecord* record) { return dynamic_cast<CCVxUILayer&>(*record->getInfoScene()); }
CCVxUILayer& rowOf(std::string_view friendId) { return rowOf(global().GetFriendInfo(friendId)); }

class FriendsJourney : public ShopJourney {
 protected:
  server::Account& mabel() { return *server().world().findAccount(std::string_view(kMabel)); }

  void openBookmarks() {
    tap("<btn>menu");
    tap("<btn>menu2");
    waitText("Favourites");
  }

  // Mabel plays from a client of her own, and waits for friends in a room of another channel.
  void hostAsMabel(BotClient& host) {
    // The account has to stop being a bystander before the bot logs in with it; the ticket is
    // there for the room she creates.
    mabel().isBystander = false;
    mabel().user.friendTickets = 1;
    ASSERT_TRUE(host.logIn(kMabel));
    // Her channel is the one after the player's, so whoever accepts her invitation has to change
    // channels first. The invitation test counts that move.
    host.send(CCS_ASK_ENTERCHAN{global().getNowGroupNo(), global().getNowChannelNo() + 1});
    host.send(CCS_ASK_CREATEROOM{false, {.gameType = GameType::Solo, .maxPlayers = 2}});
  }
};

TEST_F(FriendsJourney, ACloverIsSentAndItsButtonRests) {
  logIn();
  settledShot("friend_ranking");
  CCVxMenuItemSprite* send = rowOf(kMabel).button("<btn>send");
  // The refusal is set on the server alone. The client therefore sends its request, and the button
  // must stay usable when the answer is no.
  mabel().user.options.refusesClovers = true;
  tap(send);
  tap("<btn>yesBtn");
  sleep(1000);
  EXPECT_EQ(server().requestCount(CCS_ASK_SEND_SPOINT::kId), 1);
  EXPECT_TRUE(send->getIsEnabled()) << "a refused clover starts no rest";

  mabel().user.options.refusesClovers = false;
  tap(send);
  tap("<btn>yesBtn");
  waitUntil([&] { return !send->getIsEnabled(); });
  settledShot("clover_sent");
  const Node* groove = find("<layer>gauge");
  const auto* fill = groove->getChildByTag<CCVxSprite>(0);
  ASSERT_TRUE(fill);
  // The gauge's fill is a frame of a sprite, so its bound is read from the current frame and must
  // be as tall as the groove it runs in.
  EXPECT_EQ(fill->getScriptRect(fill->getIndex(), "<bound>").size.height, groove->getContentSize().height);
  EXPECT_EQ(mabel().data<server::CloverGifts>().received.size(), 1u);
  // The rest belongs to one friend: Otto's button must not be stopped by a clover sent to Mabel.
  EXPECT_TRUE(rowOf(kOtto).isControlEnabled("<btn>send"));

  // Moving the client's idea of the server time to the end of the rest saves waiting for it. The
  // entry must then be dropped and the button return.
  global().setServerTime(global().getSendSPList().begin()->second->getInfo().nextSendTime);
  waitUntil([&] { return send->getIsEnabled(); }, "the button", 200);
  EXPECT_TRUE(global().getSendSPList().empty());
}

TEST_F(FriendsJourney, ARowOpensItsProfileAndTheListEndsWithAnInvitation) {
  logIn();
  tap(rowOf(kOtto).button("<btn>flistSlot"));
  waitText("Doubles, please!");
  settledShot("friend_profile");
  tap("<btn>exit");
  waitGone("<btn>exit");
  for (int swipe = 0; swipe < 4; ++swipe) drag({200, 100}, {200, 320});
  waitFor("<btn>listinvite");
  EXPECT_TRUE(shows("weekly prizes"));
  settledShot("friend_ranking_end");
}

TEST_F(FriendsJourney, AFriendWhoOvertakesMovesUpInAListThatStaysInPlace) {
  logIn();
  drag({200, 120}, {200, 200});
  sleep(1500);
  const cFriendInfo& yuna = *global().GetFriendInfo(kYuna);
  // The reference keeps the old row alive. Were the row rebuilt, the new one could not take the
  // same address, so the comparison of pointers below is reliable.
  const RefPtr<Node> row = yuna.getInfoScene();
  const Node& list = *row->getParent();
  const Vec2 place = list.getPosition();
  const float height = row->getPosition().y;
  global().GetFriendInfo(kJonas)->setRank(6);  // as last week's list may leave it
  // The score is far above the others', so Yuna must reach rank 1. Her row has to move within the
  // list, which itself keeps the position it was dragged to.
  server().push(
      ScoreChangedReply{{.uid = yuna.getUserUID(), .weekScore = 999'999'999, .updateTime = 1, .loginId = kYuna}});
  waitUntil([&] { return yuna.getRank() == 1; }, "the new rank");
  EXPECT_EQ(yuna.getInfoScene(), row);
  EXPECT_GT(row->getPosition().y, height);
  EXPECT_EQ(list.getPosition(), place);
  EXPECT_EQ(list.getChildren().front(), row);
  EXPECT_EQ(rowOf(kJonas).getText("<text>rank"), "#6");
  settledShot("friend_overtakes");
}

TEST_F(FriendsJourney, TheRankingOfAllUsersScrollsThroughAWindowOf200) {
  logIn();
  tap("<btn>TabRanking_ALL");
  waitText("#151");
  settledShot("all_ranking");
  tap("<btn>BestRANK");
  waitUntil([] { return cUtil::GetAllRankByRank(1) != nullptr; });
  // Swipes until the entry of that rank is loaded and its row is visible. A rank outside the
  // loaded window has no entry, hence the null check. The pause after each drag leaves time for
  // more entries to arrive, and after 150 swipes the search gives up with false.
  const auto swipeUntilShown = [&](int rank, float from, float to) {
    for (int swipe = 0; swipe < 150; ++swipe) {
      const cAllRankInfo* entry = cUtil::GetAllRankByRank(rank);
      if (entry && entry->getInfoScene()->getIsVisible()) return true;
      drag({200, from}, {200, to}, 100);
      sleep(1000);
    }
    return false;
  };
  // The rank equal to the number of users is the last one. On the way there the window keeps 200
  // entries, so rank 1 must have been dropped, and the way back has to fetch it again.
  ASSERT_TRUE(swipeUntilShown(global().getMyCurrentAllRankTotalUser(), 100, 320));
  EXPECT_EQ(global().getAllRankData().size(), 200u);
  EXPECT_FALSE(cUtil::GetAllRankByRank(1));
  ASSERT_TRUE(swipeUntilShown(1, 320, 100));
  EXPECT_EQ(global().getAllRankData().size(), 200u);
  settledShot("all_ranking_top");
  EXPECT_FALSE(shows("reward is on its way")) << "the alert covers the first place";
  tap(rowOf(cUtil::GetAllRankByRank(1)).button("<btn>flistSlot"));
  waitFor("<btn>exit");
  EXPECT_EQ(+server().lastRequest<CCS_ASK_FRIEND_INFO>()->uid, cUtil::GetAllRankByRank(1)->getUserUID());
}

TEST_F(FriendsJourney, BookmarksAreComparedRemovedAndReturned) {
  // This refers to the server's own map, so its size follows each removal and addition below.
  const auto& stored = server().player().data<server::Bookmarks>().byUid;
  logIn();
  openBookmarks();
  settledShot("bookmarks");
  EXPECT_EQ(textOf("<text>page"), "2/20");
  const auto isMutual = [](const auto& entry) { return entry.second->getInfo().state == BookmarkState::Mutual; };
  // The entry is copied, so the client's record changes through the pushed reply and not through
  // this variable.
  BookMarkFriendInfo rival = std::ranges::find_if(global().getBookMarkFriend(), isMutual)->second->getInfo();
  rival.weekScore = 7654;
  rival.winsAgainst = 4;
  server().push(BookmarkUpdatedReply{rival});
  waitText("7,654");
  tap("<btn>score");
  // Four wins out of 5 games make 80%; the one loss comes from the record the test started with.
  waitText("5 played (80%");
  settledShot("bookmark_record");
  tap("<btn>popFdel");
  tap("<btn>yesBtn");
  waitUntil([&] { return textOf("<text>page") == "1/20"; });
  waitGone("<btn>popFdel");
  EXPECT_EQ(stored.size(), 1u);

  tap("<btn>info");
  settledShot("bookmark_tips");
  waitText("About favourites");
  tap("<btn>close");
  waitGone("<layer>info");
  tap("<btn>tab2");
  settledShot("bookmarks_added_me");
  // The player on this tab has already added us, so adding them makes the pair mutual and brings
  // the count back to 2.
  tap("<btn>fplus");
  waitText("each other's favourites");
  EXPECT_EQ(stored.size(), 2u);
  tap("<btn>tab1");
  EXPECT_EQ(textOf("<text>page"), "2/20");
}

TEST_F(FriendsJourney, ATwentyFirstBookmarkIsNotAskedFor) {
  logIn();
  // Eighteen records join the two favourites that the account starts with, which makes the full
  // 20. They exist in the client alone, so it is the client that must refuse, without sending a
  // request.
  for (int uid = 1; uid <= 18; ++uid) {
    findOrAddRecord(global().getBookMarkFriend(), -uid)->SetInfo({.uid = -uid, .state = BookmarkState::JustAdded});
  }
  openBookmarks();
  tap("<btn>tab2");
  tap("<btn>fplus");
  waitText("up to 20");
  EXPECT_EQ(server().requestCount(MessageId::AddBookmark), 0);
}

TEST_F(FriendsJourney, ASixtyFirstAdmirerPushesOutTheOldest) {
  logIn();
  for (int uid = -1; uid >= -60; --uid) {
    // The added times run from 1 for uid -1 to 60 for uid -60, so -1 is the oldest. One admirer is
    // in the list from the start; the sixtieth push therefore goes over the limit and -1 has to
    // leave.
    server().push(BookmarkEventReply{{.uid = uid, .state = BookmarkState::AddedMe, .addedTime = -uid}});
  }
  waitUntil([] { return global().getBookMarkFriendInfo(-60) != nullptr; }, "the last one");
  EXPECT_EQ(global().getAddMeBookMarkFriendCount(), 60);
  EXPECT_EQ(global().getBookMarkFriendInfo(-1), nullptr);
}

TEST_F(FriendsJourney, AnInvitationIsDeclinedOnceAndThenAccepted) {
  logIn();
  BotClient host(server());
  hostAsMabel(host);
  const CCS_INVITE_FRIEND invitation{.friendUid = account().uid};
  host.send(invitation);
  waitText("saved you a seat");
  settledShot("invitation");
  tap("<btn>closeBtn");
  // A second tap may find the button still there while the window closes. Either way a single
  // answer may reach the server.
  tryTap("<btn>closeBtn");
  waitGone("<btn>okBtn");
  // The server must have handled the answer before the bot looks for it.
  waitRoundTrip();
  host.poll();
  EXPECT_TRUE(host.take(MessageId::InvitedFriendBusy));
  EXPECT_EQ(server().requestCount(CCS_RESPONSE_INVITE::kId), 1);

  const int channelMoves = server().requestCount(CCS_ASK_ENTERCHAN::kId);
  host.send(invitation);
  tap("<btn>okBtn");
  waitUntil([&] { return serverRoom() && serverRoom()->seatOf(mabel()) >= 0; }, "Mabel's room");
  waitScene(SCENE::Room);
  settledShot("invitation_accepted");
  // Exactly one more channel request shows that the client moved to Mabel's channel and did not
  // ask twice.
  EXPECT_EQ(server().requestCount(CCS_ASK_ENTERCHAN::kId), channelMoves + 1);
  EXPECT_FALSE(global().getReserveFriendInvitePopup());
}

TEST_F(FriendsJourney, InARoomInvitationsAreSentAndTurnedDown) {
  keepComputersAway();
  enterRoom({.withFriends = true});
  BotClient guest(server());
  server::Account& amara = *server().world().findAccount(std::string_view(kAmara));
  amara.isBystander = false;
  ASSERT_TRUE(guest.logIn(kAmara));
  guest.send(CCS_ASK_FRIEND_LIST{.friendIds = {account().loginId.view()}});
  tap("<btn>finvite");
  waitFor("<btn>invite");
  sleep(1000);
  tap(rowOf(kAmara).button("<btn>invite"));
  waitText("Invited... 9");
  waitRoundTrip();
  guest.poll();
  EXPECT_TRUE(guest.take(MessageId::Invitation));
  guest.send(CCS_RESPONSE_INVITE{account().uid, InviteAnswer::Declined});
  waitRoundTrip();
  sleep(400);
  // A refusal puts a mark on the friend's row. The invite button comes back later, when the
  // countdown seen above has run out, hence the long wait.
  EXPECT_NE(rowOf(kAmara).getChildByTag(kBusyMarkTag), nullptr);
  shot("shop/room_friends");
  waitUntil([] { return rowOf(kAmara).isControlVisible("<btn>invite"); }, "the button's return", 10'000);

  tap("<btn>flist_tab2");
  server().push(CSC_INVITE_FRIEND{.inviterUid = amara.uid()});
  waitText("you were busy");
  settledShot("room_bookmarks");
  // Nothing was tapped here: in a room the client turns the invitation down by itself, gives the
  // room as its reason and tells the player afterwards.
  EXPECT_EQ(InviteAnswer{server().lastRequest<CCS_RESPONSE_INVITE>()->answer}, InviteAnswer::InRoom);
  waitGone("<text>popInfor_3", 4000);
}

}  // namespace

}  // namespace quenza
