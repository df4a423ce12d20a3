/*
 * Plays through the lobby's ranking, profile, greeting, mail and notice popups by tapping named
 * widgets, then compares the screen with the client's state and with the practice server's own
 * records. Account data that a login must bring is changed on the server before logIn, because the
 * client only learns of it there. Other tests hand a reply straight to the client with deliver,
 * which lets them choose stale, oversized or malformed content. Steps that depend on an answer
 * wait for a text, a widget or a condition before the next tap.
 */
#include "lobby/popups/friend_detail.h"
#include "net/net.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/friend_replies.h"
#include "protocol/replies/mail_replies.h"
#include "protocol/replies/notice_replies.h"
#include "protocol/replies/rank_replies.h"
#include "server/social/bookmark_service.h"
#include "server/social/mail_service.h"
#include "server/social/week.h"
#include "server/web/platform_service.h"
#include "shell/scene_manager.h"
#include "state/util.h"
#include "tests/journeys/lobby/lobby_journey.h"

namespace quenza {
namespace {

class RanksJourney : public LobbyJourney {
 protected:
  void look(const std::string& name) {
    sleep(900);
    shot("ranks/" + name);
  }
  // Dereferences the lookup unchecked, so call it only after logIn has filled the friend list. It
  // looks the friend up anew each time, so a check after deliver reads the record as it is then.
  static cFriendInfo& mabel() { return *global().GetFriendInfo("friend:Mabel"); }
};

// The expected place, mail count, score and bookmarks come from the world the practice server sets
// up. A change to that world has to be followed here.
TEST_F(RanksJourney, TheHubShowsThePlayersPlacesAndMail) {
  logIn();
  EXPECT_EQ(textOf("<text>MyRank"), "#4");
  EXPECT_EQ(textOf("<text>MailCount"), "7");
  EXPECT_EQ(mabel().getScore(), 9840);
  EXPECT_EQ(global().getMyBookMarkFriendCount(), 2);
  tap("<btn>rankingInfo");
  waitText("Players this week: 11");
  look("friend_rewards");
  EXPECT_TRUE(visible("<scene>select1"));
  EXPECT_FALSE(visible("<scene>num1"));
  tap("<btn>close");
  waitGone("<text>playnum");
}

TEST_F(RanksJourney, LastWeekIsShownAndRewarded) {
  // Has to be set before logIn, since the login is what finds the reward waiting and opens last
  // week's ranking.
  server().player().data<server::Week>().friendRewardWaits = true;
  const int64_t before = account().money;
  logIn();
  waitText("Last week's ranking");
  look("last_week");
  tap("<btn>ok");
  waitText("Silver Box");
  look("week_reward");
  EXPECT_EQ(+myUser().trophies[1], 1);
  EXPECT_EQ(+account().trophies[1], 1);
  // The amount is read from the popup itself, so this ties the money credited on the server to
  // what the player was told. It is a lower bound because the balance was taken before the login,
  // which may add money of its own.
  EXPECT_GE(+account().money, before + std::stoi(textOf("<text>goods3")));
  tap("<btn>ok");
  waitGone("<text>goods3");
  tap("<btn>flistSlot#0");
  waitText("Mabel says");
}

TEST_F(RanksJourney, TheRewardAmongAllUsersIsClaimedOnce) {
  logIn();
  // Taken after the login, unlike a balance read before it, so the exact difference of 60 further
  // down can only come from the claim.
  const int64_t before = account().coins();
  tap("<btn>TabRanking_ALL");
  sleep(1000);
  tap("<btn>rankingInfo_K");
  waitText("World ranking rewards");
  look("all_rewards");
  tap("<btn>reward");
  waitText("You finished #87");
  look("all_reward");
  EXPECT_EQ(myUser().coins(), before + 60);
  tap("<btn>ok");
  // Opening the popup a second time shows that the claim is remembered outside the popup that made
  // it.
  tap("<btn>rankingInfo_K");
  waitText("World ranking rewards");
  EXPECT_FALSE(enabled("<btn>reward"));
}

TEST_F(RanksJourney, TheRankingOfAllUsersPagesToItsEnd) {
  logIn();
  tap("<btn>TabRanking_ALL");
  waitUntil([] { return global().GetAllRankInfo(myUser().uid) != nullptr; });
  tap("<btn>BestRANK");
  waitUntil([] { return cUtil::GetAllRankByRank(1) != nullptr; });
  EXPECT_EQ(global().getAllRankData().size(), 50u);
  const int users = global().getMyCurrentAllRankTotalUser();
  // Guarantees that the loop below has several pages to ask for: 201 users would already take four
  // requests.
  ASSERT_GT(users, 200);
  for (int last = 50; last < users;) {
    // Each answer must reach at least 49 places further than the last one. With 201 users the
    // awaited ranks are 99, 148, 197 and then 201, where min stops at the final place. Waiting for
    // that rank before asking again keeps two requests from overlapping.
    last = std::min(last + 49, users);
    lobby().SendAskADDRankInfo(false);
    waitUntil([&] { return cUtil::GetAllRankByRank(last) != nullptr; });
  }
  // The last of all users must come out at exactly 100, whatever their number.
  EXPECT_EQ(cUtil::GetAllRankByRank(users)->getAverageRank(), 100);
  tap("<btn>MyRANK");
  waitFor("<btn>BestRANK");
  tap("<btn>TabRanking");
  waitText("Mabel");
}

TEST_F(RanksJourney, TheTopLevelHasAFullBar) {
  // The largest int lies beyond what any level can ask for, and code that added to it would
  // overflow. It is set before logIn so that the profile is built from it.
  account().experience = std::numeric_limits<int>::max();
  logIn();
  tap("<btn>mySlot");
  waitText("My profile");
  look("top_level");
  const auto* bar = find("<layer>ExpGauge")->getChildByTag<CCVxSprite>(0);
  EXPECT_GT(bar->aniGetProgressRatio(), 0.9f);
}

TEST_F(RanksJourney, AGreetingIsSentUnlessCancelled) {
  logIn();
  tap("<btn>mySlot");
  waitText("My profile");
  // Captures the account while it still has the old greeting. Delivered after the change, it plays
  // the part of a late answer, which must not bring the old greeting back.
  const UserInfoReply beforeTheChange{account()};
  look("own_week");
  tap("<btn>bg");
  waitFor("<btn>close");
  look("own_card");
  tap("<btn>close");
  tap("<btn>edit");
  sleep(1000);
  type("Oops");
  look("greeting");
  tap("<btn>noBtn");
  waitGone("<btn>noBtn");
  EXPECT_EQ(server().requestCount(MessageId::ChangeGreeting), 0);

  tap("<btn>edit");
  sleep(1000);
  type("idiot\n");
  waitText("isn't allowed");
  tap("<btn>okBtn");
  sleep(600);
  // The message box took the focus, so the field has to be touched again before typing reaches it.
  touch({400, 268});  // the field
  type("Good luck to all of you out there\n");
  // The greeting is cut after 20 characters, and the space behind "of" is the twentieth, so it
  // stays. The newline that was typed submits the text and does not become part of it.
  waitUntil([&] { return account().greeting == "Good luck to all of "; });
  waitGone("<btn>noBtn");
  EXPECT_EQ(textOf("<text>input"), "Good luck to all of ");
  deliver(beforeTheChange);
  EXPECT_EQ(myUser().greeting, "Good luck to all of ") << "an answer that was on its way";
  tap("<btn>edit");
  waitText("just changed your greeting");
}

TEST_F(RanksJourney, APastOpponentIsBookmarked) {
  logIn();
  const int64_t opponent = global().getGameHistory().front()->getInfo().opponentUids[1];
  GameResultsHistory game = global().getGameHistory().front()->getInfo();
  // Too large for 32 bits, whose unsigned maximum is 4,294,967,295, so the total shown below is
  // right only if the points stay 64 bits wide all the way to the screen.
  game.ownPoints = 5'000'000'000;
  deliver(GameHistoryAddedReply{game});
  EXPECT_EQ(global().getGameHistory().size(), 4u) << "the same game replaces its entry";

  tap("<btn>mySlot");
  tap("<btn>total");
  look("own_total");
  EXPECT_TRUE(shows("5000000000"));
  tap("<btn>fplus2");
  tap("<btn>noBtn");
  waitGone("<btn>noBtn");
  EXPECT_EQ(server().requestCount(MessageId::AddBookmark), 0);
  tap("<btn>fplus2");
  tap("<btn>yesBtn");
  // The bookmark is awaited in the client's state first; the check after it confirms that the
  // server stored the same uid.
  waitUntil([&] { return global().getBookMarkFriendInfo(opponent) != nullptr; });
  EXPECT_TRUE(server().player().data<server::Bookmarks>().byUid.contains(opponent));
}

TEST_F(RanksJourney, AFriendsProfileTellsTheirWeek) {
  logIn();
  const USERINFO& user = server().world().findAccount("friend:Mabel")->user;
  auto* profile = cFriendDetail::node();
  // One win and two losses make 1 / 3, which the profile must show as 33%. Character and lucky
  // items are taken from the server's account so that the popup has real items to show.
  profile->InitFriendDetail({.nickname = "Mabel",
                             .greeting = "Hi!",
                             .character = user.character,
                             .weekScore = 9840,
                             .wins = 1,
                             .losses = 2,
                             .luckyItems = user.luckyItems},
                            &mabel(), FriendDetailKind::FriendRanking);
  lobby().getRoot()->addChild(profile, LobbyDepth::Popup);
  waitText("Mabel says");
  look("friend");
  EXPECT_EQ(textOf("<text>score_p"), "33% wins");
  tap("<btn>bg");
  look("friend_card");
  tap("<btn>close");
  tap("<btn>slot");
  waitText("Block chance");
  look("friend_lucky_item");
  tap("<btn>exit");
  waitGone("<text>nick");

  // A uid without an account has to end in a message to the player, not in an empty profile. The
  // popup above is gone by now, so the text cannot come from it.
  cNet::sharedClass()->SendCS_ASK_FRIEND_INFO(1, -5);
  waitText("isn't available");
}

TEST_F(RanksJourney, SocialMessagesActWhicheverSceneIsShown) {
  logIn();
  changeScene(SCENE::CharCreate);
  server().world().service<server::MailService>().post(server().player(), server::MailService::itemMail("Hi", 20001));
  waitUntil([] { return global().GetMailBoxActiveCount() == 5; });
  const std::vector<uint8_t> countBeyondBody{9, 0, 0, 0, 0, 0, 0, 0, 3, 0, 0, 0};
  // A list that cannot be read in full must change nothing: the five mails held before are still
  // counted.
  deliver(Message(MessageId::MailList, countBeyondBody));
  EXPECT_EQ(global().getTotalMailBoxCount(), 5);

  deliver(UserOnlineReply{mabel().getUserUID()});
  EXPECT_TRUE(mabel().getIsLogin());
  cNet::sharedClass()->SendCS_ASK_SEND_SPOINT(1, mabel().getUserUID(), 1);
  waitUntil([] { return myUser().giftPoints > 0; });
  EXPECT_TRUE(global().GetSendSocialPointInfoByReceiveSNSUid(mabel().getUserUID()));
  EXPECT_EQ(server().world().service<server::PlatformService>().messages.at(0).to, "friend:Mabel");

  // An invitation to a player who refuses contact still updates the datacenter code, but no
  // inviter is kept, so the uid stays at -1.
  myUser().options.refusesContact = true;
  deliver(CSC_INVITE_FRIEND{.inviterUid = mabel().getUserUID(), .datacenterCode = 9});
  EXPECT_EQ(global().getdatacenterServerCode(), 9);
  EXPECT_EQ(global().getFriendInviteUID(), -1);
}

TEST_F(RanksJourney, ChangedScoresReorderTheRanking) {
  logIn();
  // No place among all users is given in this reply. The total must nevertheless read 1 and not 0.
  deliver(OwnScoreUpdatedReply{.weekScore = 6000});
  EXPECT_TRUE(visible("<scene>123")) << "third, with a medal";
  EXPECT_EQ(cUtil::GetRank(global().getloginUUID(), false), 3);
  EXPECT_EQ(global().getMyCurrentAllRankTotalUser(), 1) << "never nobody";
  // Mabel falls from 9840 points to 10, below the player's 6000, which lifts the player from third
  // to second without any change to their own score.
  deliver(
      ScoreChangedReply{{.uid = mabel().getUserUID(), .weekScore = 10, .updateTime = 1, .loginId = "friend:Mabel"}});
  EXPECT_EQ(cUtil::GetRank(global().getloginUUID(), false), 2);

  deliver(UserOptionsChangedReply{.uid = mabel().getUserUID(), .options = {.refusesClovers = true}});
  EXPECT_TRUE(mabel().getSPBlocked());
  deliver(UserOfflineReply{mabel().getUserUID()});
  EXPECT_FALSE(mabel().getIsLogin());
  // A friend named in this list counts as online, so the list alone undoes the offline notice
  // before it.
  deliver(CSC_ASK_FRIEND_LIST{.friendIds = {"friend:Mabel"}});
  EXPECT_TRUE(mabel().getIsLogin());
}

TEST_F(RanksJourney, TheTourLeadsThroughItsPages) {
  logIn();
  lobby().pushPopupQueue(LobbyTag::Explanation);
  for (int page = 1; const char* title : {"Ready to roll?", "Your card and dice", "Race your friends", "Free gifts"}) {
    waitText(title);
    waitFor("<btn>ok");
    look("tour_" + std::to_string(page++));
    tap("<btn>ok");
  }
  waitUntil([] { return !lobby().getRoot()->getChildByTag(LobbyTag::Explanation); });
}

TEST_F(RanksJourney, NoticesAreListedInOrder) {
  logIn();
  CSC_NOTICE list;
  for (const char* text : {"The world tour is back! Roll doubles this weekend for twice the gold in every room.",
                           "Short break on Monday."}) {
    list.notices.push_back({.text = text, .isShown = 1, .endTime = INT64_MAX});
  }
  deliver(list);
  waitText("Short break");
  look("notices");
  // World y grows upwards, so the notice delivered first has to have the greater y.
  EXPECT_GT(find("<text>index3#0")->convertToWorldSpace({}).y, find("<text>index3#1")->convertToWorldSpace({}).y);
  tap("<btn>notice1");
  waitGone("<text>index3");
}

}  // namespace
}  // namespace quenza
