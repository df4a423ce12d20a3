/*
 * Ties accounts to the friend ids that clients upload, and sends news of a player to whoever
 * follows them. The ids are login ids, and tellFollowers finds the followers by asking every
 * online account whether it lists the player, instead of keeping a reverse index. Profiles are
 * answered for any known uid, and app invitations and boasts earn gift points within limits kept
 * in Friends. Construction also gives the platform's friends invented results.
 */
#include "server/social/friend_service.h"

#include "base/clock.h"
#include "base/text.h"
#include "protocol/replies/friend_replies.h"
#include "rules/fixed_limits.h"
#include "rules/rule_book.h"
#include "server/social/bookmark_service.h"
#include "server/social/grants.h"
#include "server/social/week.h"
#include "server/web/platform_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

constexpr std::uint16_t kUnknownUser = 1;
constexpr int kBoastRewardIntervalSeconds = 60 * 60;

struct FriendStory {
  int score;
  int lastWeekScore;
  const char* greeting;
  bool dormant = false;
};

// One for each of the platform's friends who play.
constexpr FriendStory kStories[] = {
    {9840, 7210, "Catch me if you can!"},
    {7315, 3950, "Doubles, please!"},
    {5120, 4480, "Lisbon is mine."},
    {3660, 2730, "One more game?"},
    {2480, 3120, ""},
    {1975, 860, "Saving for a hotel"},
    {1240, 1540, "Send me clovers!"},
    {610, 2050, ""},
    {185, 420, "Just got here"},
    {60, 300, "Back soon...", true},
};

void castFriend(World& world, Account& account, const FriendStory& story) {
  inventWeek(world, account, story.score, story.lastWeekScore);
  account.data<Week>().dormant = story.dormant;
  account.user.greeting = story.greeting;
  const auto& skills = world.rules().skills.skills();
  const auto skill = std::next(skills.begin(), world.random().below(static_cast<int>(skills.size())));
  // Slot 0 is filled only if the character's grade opens it; otherwise the drawn skill goes
  // unused.
  if (world.rules().skills.CheckSkillSlotEnable(0, account.user.character.grade)) {
    account.user.luckyItems[0] = account.grantLuckyItem(skill->first);
  }
}

}  // namespace

FriendService::FriendService(World& world) : Service(world) {
  handle(&FriendService::onFriendList);
  handle(&FriendService::onAskDetail);
  handle(&FriendService::onChangeGreeting);
  handle(&FriendService::onSetOptions);
  handle(&FriendService::onInviteToApp);
  handle(&FriendService::onBoast);

  size_t index = 0;
  for (const PlatformService::Person& person : world.service<PlatformService>().friends) {
    // The index moves on just for people with an account, so none of the stories is lost on the
    // others. With ten stories, the eleventh account starts over at the first.
    if (person.account) castFriend(world, *person.account, kStories[index++ % std::size(kStories)]);
  }
}

void FriendService::tellFollowers(const Account& account, const Message& news) {
  for (Account& other : world().accounts()) {
    if (!other.online()) continue;
    // Friends are matched by login id and bookmarks by uid; someone who has both gets the news
    // once.
    if (other.data<Friends>().has(account) || other.data<Bookmarks>().has(account)) other.send(news);
  }
}

void FriendService::onLogin(Account& account) { tellFollowers(account, UserOnlineReply{account.uid()}); }

void FriendService::onLogout(Account& account) { tellFollowers(account, UserOfflineReply{account.uid()}); }

// Answers with two lists: the ids of friends online now, and the scores of those who have an
// account, online or not. Ids are added and never removed here, so a shorter upload leaves the
// earlier ones.
void FriendService::onFriendList(Account& account, const CCS_ASK_FRIEND_LIST& upload) {
  CSC_ASK_FRIEND_LIST online{.listKind = static_cast<std::uint16_t>(upload.kind)};
  CSC_RESULT_SCORE_RANK_INFO_LIST list;
  for (const FriendIdText& id : upload.friendIds) {
    Account* other = world().findAccount(id.view());
    if (other == &account) continue;
    // Stored even without an account, so that a friend who joins later counts at once.
    account.data<Friends>().ids.insert(id.str());
    if (other) list.scores.push_back(scoreInfoOf(world(), *other));
    if (other && other->online()) online.friendIds.push_back(id);
  }
  account.send(online);
  account.send(list);
}

void FriendService::onAskDetail(Account& account, const CCS_ASK_FRIEND_INFO& request) {
  Account* other = world().findAccount(request.uid);
  if (!other) return account.send(CSC_ASK_FRIEND_INFO{kUnknownUser});
  const USERINFO& user = other->user;
  const Week& week = other->data<Week>();
  account.send(CSC_ASK_FRIEND_INFO{.detail = {.uid = user.uid,
                                              .nickname = user.nickname,
                                              .greeting = user.greeting,
                                              .character = user.character,
                                              .weekScore = user.weekScore,
                                              .weekMoney = week.money,
                                              .wins = week.results.wins,
                                              .losses = week.results.losses,
                                              .luckyItems = user.luckyItems}});
}

void FriendService::onChangeGreeting(Account& account, const CCS_CHANGE_GREETING& request) {
  account.user.greeting = utf8Left(request.greeting, kLongestGreeting);
}

void FriendService::onSetOptions(Account& account, const CCS_SET_OPTION& request) {
  tellFollowers(account, UserOptionsChangedReply{.uid = account.uid(), .options = request.options});
}

void FriendService::onInviteToApp(Account& account, const CCS_SNS_INVITE_FRIEND& request) {
  Friends& friends = account.data<Friends>();
  // The account check comes first, so the id of somebody who already plays is not remembered as
  // invited. A repeated invitation fails at the set's insert; both cases still get a reply, with
  // the counter unchanged.
  const bool isNew =
      !world().findAccount(request.friendId.view()) && friends.invitedToApp.insert(request.friendId.str()).second;
  account.user.appInvitations += isNew;
  account.send(CSC_SNS_INVITE_FRIEND{isNew, account.user.appInvitations, request.friendId});
  if (isNew) grantGiftPoints(world(), account, GiftPointWay::AppInvitation);
}

void FriendService::onBoast(Account& account, const CCS_RANKING_BOAST&) {
  // A reference into the account's data, so the new time is kept. It starts at 0, which lets the
  // first boast earn at once; another within the next hour ends silently.
  std::int64_t& nextReward = account.data<Friends>().nextBoastReward;
  if (Clock::epochSeconds() < nextReward) return;
  nextReward = Clock::epochSeconds() + kBoastRewardIntervalSeconds;
  grantGiftPoints(world(), account, GiftPointWay::Boast);
}

}  // namespace quenza::server
