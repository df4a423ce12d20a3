/*
 * Ranks accounts by their weekly score and pays out for the week before. GameService's settlement
 * hook leads to bookGame, which updates the account's Week and tells the player and the followers.
 * The ranking isn't stored: ranking() builds it anew from the accounts, and placeOf and the page
 * handler work from that. turnWeek moves the running week into the last-week fields and sets the
 * flags that the two claim handlers later clear. Invented rivals fill the list from the start.
 */
#include "server/social/ranking_service.h"

#include <algorithm>
#include <map>

#include "base/clock.h"
#include "protocol/game/result_records.h"
#include "protocol/replies/notice_replies.h"
#include "protocol/replies/reward_replies.h"
#include "rules/rule_book.h"
#include "rules/score_shield.h"
#include "server/account/login_service.h"
#include "server/game/game_service.h"
#include "server/game/settlement.h"
#include "server/social/friend_service.h"
#include "server/social/grants.h"
#include "server/social/mail_service.h"
#include "server/social/week.h"
#include "server/world.h"

namespace quenza::server {
namespace {

// The counts have no common factor, so that walking both lists at once gives every pair.
constexpr const char* kFirstWords[] = {"Red", "Sly", "Big", "Zen", "Sun", "Icy", "Top", "Wee",
                                       "Sky", "Shy", "Mad", "Old", "Sea", "Fab", "Hip", "Fun"};
constexpr const char* kSecondWords[] = {"Fox",   "Otter", "Panda", "Crow", "Mango", "Tiger", "Moth", "Koala",
                                        "Gecko", "Lynx",  "Bison", "Wren", "Llama", "Newt",  "Yak"};
// 16 first words and 15 second words give 240 rivals. Index 16 is back at "Red" but has moved on
// to "Otter", so the name is new.
constexpr int kRivalCount = std::size(kFirstWords) * std::size(kSecondWords);
constexpr int kScoreStep = 45;

constexpr int kPageSize = 50;

constexpr int kReadyScore = 4270;
constexpr int kReadyLastWeekScore = 5630;
constexpr int kReadyLastWeekRank = 87;
constexpr int kReadyBestGame = 420;

constexpr int kConsolationBox = 10;
constexpr int kMoneyPerGame = 50;
constexpr int kTrophyPlaces = 3;

AllRankEntry entryOf(const USERINFO& user, int rank) {
  const stCHARINFO& card = user.character;
  return {user.uid, user.dbConnectId, card.cardItemId, card.grade, card.skinItemId, user.nickname,
          rank,     user.weekScore};
}

// The player counts as ranked from the start, hence 1 of 1. Friends without an account or without
// games last week are left out. Just a strictly higher score pushes the player down, so ties share
// the better place: with 900 against friends at 1200 and 900, the place is 2 of 3.
AllRankPlace lastWeekAmongFriends(World& world, Account& account) {
  AllRankPlace place{1, 1};
  for (const std::string& id : account.data<Friends>().ids) {
    Account* other = world.findAccount(id);
    if (!other || other->data<Week>().lastWeekGames == 0) continue;
    ++place.rankedUsers;
    place.rank += other->data<Week>().lastWeekScore > account.data<Week>().lastWeekScore;
  }
  return place;
}

// The loop doesn't stop at a match, so the last fitting row of the table decides and the order of
// the rows matters. If none fits, the consolation box remains.
int boxFor(const QuenzaItemManager& catalogue, AllRankPlace place) {
  int box = kConsolationBox;
  for (int index = 0; index < kRankRewardCount; ++index) {
    const RankRewardInfo& row = *catalogue.GetRankRewardInfo(index);
    // A percentage is turned into a place and rounded down: 10 percent of 30 users rewards places
    // 1 to 3, but 10 percent of 9 users gives 0, and the row then fits nobody.
    const int lastRewarded = row.percentBound > 0 ? place.rankedUsers * row.percentBound / 100 : row.rankBound;
    if (place.rankedUsers < row.minFriends || place.rank > lastRewarded) continue;
    box = place.rank == 1 ? row.firstPlaceReward : row.reward;
  }
  return box;
}

// A box holds the same whichever way it was earned.
int contentOf(const QuenzaItemManager& catalogue, int box) {
  // Searches from the last row down, so the highest index wins if rows share a box type. Row 0
  // isn't compared, as it is the answer when no other row matches.
  for (int index = kPlayRewardCount - 1; index > 0; --index) {
    if (const PlayRewardInfo* row = catalogue.GetPlayRewardInfo(index); row->boxType == box) return row->itemInfoId;
  }
  return catalogue.GetPlayRewardInfo(0)->itemInfoId;
}

}  // namespace

RankingService::RankingService(World& world) : Service(world) {
  handle(&RankingService::onAskOwnScore);
  handle(&RankingService::onAskPage);
  handle(&RankingService::onBuyScoreBack);
  handle(&RankingService::onClaimFriendReward);
  handle(&RankingService::onClaimAllRankReward);
  world.service<GameService>().onSettled.push_back([this](const MatchPlan& plan) {
    // Games against the computer leave the weekly record alone. In other games, seats without an
    // account and seats played by the computer are skipped.
    if (plan.room.gameType == GameType::Computer) return;
    for (const Entrant& entrant : plan.seats) {
      if (entrant.account && !entrant.isComputer) bookGame(*entrant.account, entrant.team != Team::None);
    }
  });
  addRivals();
}

void RankingService::addRivals() {
  for (int index = 0; index < kRivalCount; ++index) {
    const std::string name =
        std::string(kFirstWords[index % std::size(kFirstWords)]) + kSecondWords[index % std::size(kSecondWords)];
    Account& rival = world().addBystander("rival:" + name, name);
    // Scores fall by one step per index, from 240 * 45 = 10800 for the first rival to 45 for the
    // last, plus a random part below one step. The bands don't overlap, so rivals_ is filled best
    // first, and every rival has a score above zero and is ranked.
    inventWeek(world(), rival, (kRivalCount - index) * kScoreStep + world().random().below(kScoreStep), 0);
    rivals_.push_back(&rival);
  }
}

void RankingService::onAccountCreated(Account& account) {
  if (!account.hasCharacter()) return;
  inventWeek(world(), account, kReadyScore, kReadyLastWeekScore);
  Week& week = account.data<Week>();
  // inventWeek has to run first, since these totals build on its results. A last-week score of
  // 5630 makes 2 * 5630 / 300 = 37 games, and half of them, 18, goes to the wins and 18 to the
  // losses. With this week's 15 wins the total is 33.
  account.user.wins = week.results.wins + week.lastWeekGames / 2;
  account.user.losses = week.results.losses + week.lastWeekGames / 2;
  account.user.bestGameScore = kReadyBestGame;
  week.lastWeekPlace = {kReadyLastWeekRank, kRivalCount};
  week.allRankRewardWaits = true;
  week.friendRewardWaits = world().options().weekJustEnded;
}

std::vector<Account*> RankingService::ranking() const {
  std::vector<Account*> ranked;
  for (Account& account : world().accounts()) {
    if (account.user.weekScore > 0) ranked.push_back(&account);
  }
  // The sort is stable, so accounts with equal scores keep the order in which the world lists
  // them, and repeated calls don't shuffle them.
  std::ranges::stable_sort(ranked, std::greater{}, [](const Account* account) { return account->user.weekScore; });
  return ranked;
}

// Places count from 1. An account without a score isn't in the list and gets place 0, together
// with the number of ranked users.
AllRankPlace RankingService::placeOf(const Account& account) const {
  const std::vector<Account*> ranked = ranking();
  const auto found = std::ranges::find(ranked, &account);
  return {found == ranked.end() ? 0 : static_cast<int>(found - ranked.begin()) + 1, static_cast<int>(ranked.size())};
}

void RankingService::turnWeek() {
  // The places must be fixed before the loop below, which sets the scores to zero one account
  // after another.
  const std::vector<Account*> ranked = ranking();
  const auto rankedUsers = static_cast<int>(ranked.size());
  std::map<const Account*, int> ranks;
  for (const Account* account : ranked) ranks.emplace(account, static_cast<int>(ranks.size()) + 1);

  for (Account& account : world().accounts()) {
    Week& week = account.data<Week>();
    // For an account that isn't in the map, operator[] inserts 0, the same "no place" that placeOf
    // reports. Such an account has no reward waiting, even if it played.
    const int rank = ranks[&account];
    // The new Week is built in full from the old one before it is assigned. Fields not named here,
    // such as money, results and lastGameTime, fall back to their defaults. Reward flags still set
    // from the week before are replaced too, so an unclaimed reward doesn't carry over.
    week = {.dormant = week.dormant,
            .lastWeekScore = account.user.weekScore,
            .lastWeekGames = week.results.wins + week.results.losses,
            .lastWeekPlace = {rank, rankedUsers},
            .friendRewardWaits = rank > 0,
            .allRankRewardWaits = rank > 0};
    account.user.weekScore = 0;
    account.data<LastGame>() = {};  // a score shield would change the new week's score
    account.send(NewWeekReply{LoginService::currentWeek()});
  }
}

// Expects LastGame and weekScore to be up to date already: it adds the money and the win or loss,
// but sends the score as it finds it. Team results are also part of the overall wins and losses.
void RankingService::bookGame(Account& account, bool inTeam) {
  const LastGame& game = account.data<LastGame>();
  Week& week = account.data<Week>();
  week.lastGameTime = Clock::epochSeconds();
  week.money += game.money;
  week.results.wins += game.won;
  week.results.losses += !game.won;
  week.results.teamWins += inTeam && game.won;
  week.results.teamLosses += inTeam && !game.won;
  account.send(OwnScoreUpdatedReply{.weekScore = account.user.weekScore,
                                    .results = week.results,
                                    .place = placeOf(account),
                                    .profileScore = account.user.weekScore,
                                    .profileMoney = week.money});
  tellScore(account);
}

// The player and the followers get the same news, so call this after the score has changed.
void RankingService::tellScore(Account& account) {
  const ScoreChangedReply news{scoreInfoOf(world(), account)};
  account.send(news);
  world().service<FriendService>().tellFollowers(account, news);
}

void RankingService::onAskOwnScore(Account& account, const CCS_ASK_USER_RANK_INFO&) {
  const Week& week = account.data<Week>();
  // The reward mark is the opposite of the waiting flag: it is true when no friend reward is left
  // to claim.
  account.send(OwnScoreReply{.weekScore = account.user.weekScore,
                             .lastWeekScore = week.lastWeekScore,
                             .updateTime = week.lastGameTime,
                             .rewardMark = !week.friendRewardWaits,
                             .playedLastWeek = week.lastWeekGames > 0,
                             .results = week.results,
                             .place = placeOf(account),
                             .lastWeekPlace = week.lastWeekPlace,
                             .allRankRewardWaits = week.allRankRewardWaits,
                             .profileScore = account.user.weekScore,
                             .profileMoney = week.money,
                             .options = account.user.options});
}

void RankingService::onAskPage(Account& account, const CCS_ASK_RANK_INFO& request) {
  const std::vector<Account*> ranked = ranking();
  const bool aroundMe = request.first == CCS_ASK_RANK_INFO::kAroundMe;
  // Half a page is put before the player: place 87 starts at index 62, which is place 63. Near the
  // top the start is held at 0, and a player without a place, rank 0, sees the top as well.
  const int first = std::max(0, aroundMe ? placeOf(account).rank - kPageSize / 2 : request.first);
  CSC_RESULT_RANK_INFO page;
  for (int index = first; index < std::ssize(ranked) && index - first < kPageSize; ++index) {
    // The requested last index is included, so 0 to 9 brings ten entries. The loop still ends
    // after 50, however far the request reaches.
    if (aroundMe || index <= request.last) page.entries.push_back(entryOf(ranked[index]->user, index + 1));
  }
  account.send(page);
}

// The loss of the last game, once.
void RankingService::onBuyScoreBack(Account& account, const CCS_BUY_RANK_SCORE_SHIELD&) {
  LastGame& game = account.data<LastGame>();
  // A lost game has a negative change, so -120 becomes a loss of 120. After a win the value is
  // negative and the test below fails before any money is spent.
  const int64_t loss = -game.scoreChange;
  if (loss > 0 && account.spendMoney(scoreShieldCost(loss))) {
    account.user.weekScore += loss;
    // Clearing the change makes the purchase work once per game: a second request finds a loss of
    // 0.
    game.scoreChange = 0;
    tellScore(account);
  }
  // Also after a refusal, since the client takes the purchase for granted.
  account.send(AccountValueNotice{AccountValueKind::WeekScore, account.user.weekScore});
  account.sendBalances();
}

// The place is worked out here: the one in the request is only the client's word.
void RankingService::onClaimFriendReward(Account& account, const CCS_ASK_UPDATE_REWARD&) {
  Week& week = account.data<Week>();
  // The flag is read and cleared in one step, so a repeated claim gets the empty reply and no
  // second trophy, mail or money.
  if (!std::exchange(week.friendRewardWaits, false)) return account.send(RankRewardReply{});
  const AllRankPlace place = lastWeekAmongFriends(world(), account);
  if (place.rank <= kTrophyPlaces) ++account.user.trophies[place.rank - 1];

  const QuenzaItemManager& catalogue = world().rules().items;
  const int box = boxFor(catalogue, place);
  // Row 0 sets the least number of games for the money; with fewer, the amount is 0 but the box
  // still comes. If 37 games are enough, they bring 37 * 50 = 1850.
  const bool playedEnough = week.lastWeekGames >= catalogue.GetPlayRewardInfo(0)->minGames;
  const RESULT_REWARD_INFO reward{true, contentOf(catalogue, box), box, week.lastWeekGames,
                                  playedEnough ? week.lastWeekGames * kMoneyPerGame : 0};
  // The content of the box goes by mail and waits there until accepted, while the money is granted
  // at once.
  _MailBoxInfo mail = MailService::itemMail("Weekly ranking reward", reward.itemId);
  mail.kind = MailKind::AdminBox;
  mail.boxTypeId = box;
  world().service<MailService>().post(account, mail);
  grantAmount(world(), account, Currency::Money, reward.amount);
  account.send(RankRewardReply{reward});
}

void RankingService::onClaimAllRankReward(Account& account, const CCS_ASK_UPDATE_ALLRANKREWARD&) {
  Week& week = account.data<Week>();
  const AllRankPlace place = week.lastWeekPlace;
  const _ALLRANK_REWARD_INFO* reward = world().rules().items.allRankRewardFor(place.rank, place.rankedUsers);
  // The exchange stands first so that the flag is cleared even when the table has no reward for
  // this place. The second test also protects the use of the pointer below.
  if (!std::exchange(week.allRankRewardWaits, false) || !reward) return account.send(AllRankRewardReply{});
  grantAmount(world(), account, reward->currency, reward->amount);
  account.send(AllRankRewardReply{.hasReward = true,
                                  .rank = place.rank,
                                  .currency = static_cast<int>(reward->currency),
                                  .amount = reward->amount,
                                  .rankedUsers = place.rankedUsers});
}

}  // namespace quenza::server
