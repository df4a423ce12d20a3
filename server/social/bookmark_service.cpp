/*
 * Keeps favourites as one-directional records: each account stores its own, and what two players
 * see of each other is worked out afresh from both records. A bookmark is made by add, read
 * through describe, and ended by erasing the remover's own record and flagging the other's.
 * Settled games feed wins, losses and score into the player's own records, so the two sides of a
 * mutual bookmark can show different figures.
 */
#include "server/social/bookmark_service.h"

#include <algorithm>

#include "base/clock.h"
#include "protocol/replies/friend_replies.h"
#include "rules/fixed_limits.h"
#include "server/game/game_service.h"
#include "server/game/settlement.h"
#include "server/social/ranking_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

constexpr int kFirstAcquaintance = 100;  // a place among the rivals
constexpr Bookmark kOldRivalry{.wins = 3, .losses = 1, .score = 860};

Bookmark* bookmarkOf(Account& owner, const Account& other) {
  auto& bookmarks = owner.data<Bookmarks>().byUid;
  const auto found = bookmarks.find(other.uid());
  return found == bookmarks.end() ? nullptr : &found->second;
}

// At least one pointer must be set. If A marks B, A sees JustAdded and B sees AddedMe; once B
// marks A too, both see Mutual. If B strikes it instead, A's record is dismissed and A sees
// OneSided.
BookmarkState stateOf(const Bookmark* mine, const Bookmark* theirs) {
  if (!mine) return BookmarkState::AddedMe;
  if (theirs) return BookmarkState::Mutual;
  return mine->dismissed ? BookmarkState::OneSided : BookmarkState::JustAdded;
}

// How `other` appears in the viewer's lists, if at all.
std::optional<BookMarkFriendInfo> describe(Account& viewer, Account& other) {
  const Bookmark* mine = bookmarkOf(viewer, other);
  const Bookmark* theirs = bookmarkOf(other, viewer);
  if (!mine && (!theirs || theirs->dismissed)) return std::nullopt;
  // Without a record of their own, the viewer sees zeroes and the time at which the other player
  // added them.
  const Bookmark record = mine ? *mine : Bookmark{theirs->addedTime};
  const USERINFO& user = other.user;
  return BookMarkFriendInfo{
      .uid = user.uid,
      .loginId = user.loginId,
      .nickname = user.nickname,
      .scoreAgainst = record.score,
      .winsAgainst = record.wins,
      .lossesAgainst = record.losses,
      .state = stateOf(mine, theirs),
      .addedTime = record.addedTime,
      .weekScore = user.weekScore,
      .cardItemId = user.character.cardItemId,
      .skinItemId = user.character.skinItemId,
      .refusal = user.options.refusesBookmarkContact ? InvitationRefusal::Refuses : InvitationRefusal::None};
}

// As on the client, one that the other player has dismissed leaves room for another.
bool hasRoomForBookmark(Account& account) {
  const auto kept = [](const auto& entry) { return !entry.second.dismissed; };
  return std::ranges::count_if(account.data<Bookmarks>().byUid, kept) < kMaxBookmarks;
}

// Each bookmarked opponent is booked with the player's whole score change, not a share: a loss of
// 90 takes 90 off every such record. LastGame must already hold this game's result.
void bookGame(const MatchPlan& plan, const Entrant& player) {
  const LastGame& game = player.account->data<LastGame>();
  for (const Entrant& other : plan.seats) {
    Bookmark* bookmark = other.account ? bookmarkOf(*player.account, *other.account) : nullptr;
    // In a game without teams everybody has Team::None, so equal teams mean partners only when a
    // team is set.
    if (!bookmark || (player.team != Team::None && player.team == other.team)) continue;
    ++(game.won ? bookmark->wins : bookmark->losses);
    bookmark->score += game.scoreChange;
    player.account->send(BookmarkUpdatedReply{*describe(*player.account, *other.account)});
  }
}

}  // namespace

bool isInBookmarkLists(Account& viewer, Account& other) { return describe(viewer, other).has_value(); }

BookmarkService::BookmarkService(World& world) : Service(world) {
  handle(&BookmarkService::onAdd);
  handle(&BookmarkService::onRemove);
  world.service<GameService>().onSettled.push_back([](const MatchPlan& plan) {
    for (const Entrant& entrant : plan.seats) {
      if (entrant.account && !entrant.isComputer) bookGame(plan, entrant);
    }
  });
}

void BookmarkService::add(Account& account, Account& other) {
  // An existing record stops the call here, which keeps its score and sends no second event.
  if (!account.data<Bookmarks>().byUid.try_emplace(other.uid(), Bookmark{Clock::epochSeconds()}).second) return;
  if (Bookmark* theirs = bookmarkOf(other, account)) theirs->dismissed = false;
  account.send(BookmarkEventReply{*describe(account, other)});
  other.send(BookmarkEventReply{*describe(other, account)});
}

void BookmarkService::onAccountCreated(Account& account) {
  if (!account.hasCharacter()) return;
  const auto& rivals = world().service<RankingService>().rivals();
  Account& oldRival = *rivals[kFirstAcquaintance];
  Account& idol = *rivals[kFirstAcquaintance + 1];
  Account& admirer = *rivals[kFirstAcquaintance + 2];
  // Set before the rival's add, so that the event already shows a mutual bookmark with the 3 to 1
  // record. The idol then shows as JustAdded and the admirer as AddedMe.
  account.data<Bookmarks>().byUid[oldRival.uid()] = kOldRivalry;
  add(oldRival, account);
  add(account, idol);
  add(admirer, account);
}

void BookmarkService::onLogin(Account& account) {
  CSC_BOOKMARK_FRIEND_LIST list;
  CSC_RESULT_BOOKMARK_WEEKSCORE_LIST scores;
  for (Account& other : world().accounts()) {
    const auto bookmark = describe(account, other);
    if (!bookmark) continue;
    list.bookmarks.push_back(*bookmark);
    scores.scores.push_back({other.uid(), other.user.weekScore});
  }
  account.send(list);
  // After a reconnection the client keeps the bookmarks that it has, and takes only these.
  account.send(scores);
}

void BookmarkService::onAdd(Account& account, const CCS_ADD_BOOKMARKFRIEND& request) {
  Account* other = world().findAccount(request.uid);
  if (other && other != &account && hasRoomForBookmark(account)) add(account, *other);
}

// Works for either kind of entry: one's own record is erased, and one made by the other player is
// flagged so that it leaves this list but stays in theirs. If neither is visible, nothing is sent.
void BookmarkService::onRemove(Account& account, const CCS_DEL_BOOKMARKFRIEND& request) {
  using enum BookmarkStateChangedReply::Change;
  Account* other = world().findAccount(request.uid);
  if (!other || !describe(account, *other)) return;
  account.data<Bookmarks>().byUid.erase(other->uid());
  Bookmark* theirs = bookmarkOf(*other, account);
  if (theirs) theirs->dismissed = true;
  account.send(BookmarkStateChangedReply{other->uid(), Removed});
  other->send(BookmarkStateChangedReply{account.uid(), theirs ? NowOneSided : Removed});
}

}  // namespace quenza::server
