/*
 * Leads a client from the master to the game server and into its account. The master connection
 * hands out an address and a ticket for a login id; the game server connection must bring the id
 * and that ticket, after which the world logs the account in and welcome sends the opening
 * messages. A player without a character is asked for one and comes back through
 * onCreateCharacter. Meanwhile heartbeatsDue_ holds each player's next heartbeat from onLogin to
 * onLogout, and update sends those that are due.
 */
#include "server/account/login_service.h"

#include <fmt/format.h>

#include <algorithm>

#include "base/clock.h"
#include "rules/rule_book.h"
#include "server/account/outfit.h"
#include "server/account/profile_service.h"
#include "server/shop/event_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

constexpr const char* kFeatures[] = {"MaxLevelMaterialCard",
                                     "ClassEnchant",
                                     "Skin",
                                     "WeekPlayReward",
                                     "GameFriend",
                                     "LuckyItem",
                                     "LuckyItemEnchant",
                                     "LuckyItemEnchant67",
                                     "LyckyItemInvenExtend",
                                     "SpaceMap",
                                     "ParkMap",
                                     "RandomUserSelect",
                                     "FriendTicket",
                                     "ConsecutiveReward",
                                     "ConsecutiveShop",
                                     "Coupon"};

constexpr std::int64_t kWeekSeconds = 7 * 24 * 60 * 60;
constexpr int kHeartbeatMs = 45'000;
constexpr auto kDefaultNickname = "Traveller";

}  // namespace

LoginService::LoginService(World& world) : Service(world) {
  for (const char* feature : kFeatures) features[feature] = 1;
  handle(&LoginService::onHeartbeat);
  handle(&LoginService::onAskGameServer);
  handle(&LoginService::onAskMapKind);
  handle(&LoginService::onLoginRequest);
  handle(&LoginService::onCreateCharacter);
  addHandler(MessageId::HeartbeatAnswer, [](Connection&, Packet&) {});
}

_WEEK_DATA LoginService::currentWeek() {
  // Weeks are counted from the epoch, so they turn at midnight UTC between Wednesday and Thursday.
  // At second 1,000,000 the division gives 1, and the week ends at 2 * 604,800 = 1,209,600. A time
  // exactly on the border belongs to the new week.
  return {.endTime = (Clock::epochSeconds() / kWeekSeconds + 1) * kWeekSeconds};
}

void LoginService::onLogin(Account& account) { heartbeatsDue_[&account] = Clock::nowMs() + kHeartbeatMs; }

// The map holds bare account pointers, so an entry left behind would keep update busy with a
// player who is gone.
void LoginService::onLogout(Account& account) { heartbeatsDue_.erase(&account); }

void LoginService::update() {
  for (auto& [account, due] : heartbeatsDue_) {
    if (Clock::nowMs() < due) continue;
    account->send(HeartbeatRecord{});
    // Counted from now and not from the old due time, so a late update sends one heartbeat and not
    // several to catch up.
    due = Clock::nowMs() + kHeartbeatMs;
  }
}

void LoginService::onHeartbeat(Connection& from, const HeartbeatRecord&) { from.send(HeartbeatAnswerRecord{}); }

void LoginService::onAskGameServer(Connection& from, const CCM_ASK_DESTSERVERINFO& request) {
  if (from.peer != Connection::Peer::Master) return;
  const MasterResult result = request.loginId.empty() ? MasterResult::Refused : masterResult;
  if (result != MasterResult::Ok) return from.send(GameServerAddressReply{result});

  // Not from the world's source, so that logging in again leaves the draws of a seeded run as they were.
  Random draws(entropySeed());
  // A second request for the same id overwrites the ticket, so only the latest one opens the game
  // server.
  LoginTicket& ticket = tickets_[request.loginId.str()];
  for (auto& byte : ticket) byte = static_cast<std::uint8_t>(draws.next());

  const Account* account = world().findAccount(request.loginId);
  from.send(GameServerAddressReply{.server = {.host = kLoopbackHost,
                                              .port = world().ports().game,
                                              .ticket = ticket,
                                              .socialPointsOff = socialPointsOff,
                                              .leftRunningGame = account && account->runningGameMap}});
}

// The game may have ended since the master spoke. The client waits for an answer all the same.
void LoginService::onAskMapKind(Connection& from, const CCS_ASK_MAPKIND& request) {
  // An unknown id and an account without a running game both get 0.
  const Account* account = world().findAccount(request.loginId);
  from.send(RunningGameMapReply{account ? account->runningGameMap.value_or(0) : 0});
}

void LoginService::onLoginRequest(Connection& from, const ASK_LOGININFO_ZANTORQ& request) {
  const auto issued = tickets_.find(request.loginId.str());
  // The order of the tests matters: the ticket may be read only once the id was found.
  if (from.peer != Connection::Peer::GameServer || issued == tickets_.end() || issued->second != request.ticket) {
    return from.close();
  }
  Account& account = world().accountOf(request.loginId);
  account.user.pictureUrl = request.pictureUrl;
  // This is for an account that has a character but no name; a new player picks the name in
  // onCreateCharacter.
  if (account.hasCharacter() && account.user.nickname.empty()) {
    account.user.nickname = request.platformNickname.empty() ? kDefaultNickname : request.platformNickname.view();
  }
  world().logIn(from, account, [&] { welcome(account); });
}

void LoginService::welcome(Account& account) {
  account.send(CSC_ACCEPT_LOGIN{.user = account.user,
                                .group = static_cast<std::uint16_t>(account.group),
                                .channel = static_cast<std::uint16_t>(account.channel),
                                .week = currentWeek(),
                                .serverTime = Clock::epochSeconds()});
  account.send(FeatureFlagsReply{featureJson()});
  account.sendItems();
  account.sendLuckyItems();
  if (!account.hasCharacter()) account.send(CharacterNeededReply{});
}

std::string LoginService::featureJson() const {
  std::vector<std::string> members;
  members.reserve(features.size());
  for (const auto& [name, value] : features) members.push_back(fmt::format("\"{}\":{}", name, value));
  // Doubled braces print as one. Names go in without escaping, so a feature name must not hold
  // quotes or backslashes.
  return fmt::format("{{{}}}", fmt::join(members, ","));
}

void LoginService::onCreateCharacter(Account& account, const CCS_CREATE_GAME_CHAR& request) {
  const auto starters = world().rules().items.firstCreateCards();
  const auto card = std::ranges::find(starters, +request.cardItemId, &_FIRST_CREATE_CARD_INFO::itemInfoId);
  // Nothing changes before all the checks are passed. These three refusals send the default reply,
  // while a taken nickname sends a result code instead.
  if (account.hasCharacter() || card == starters.end() || request.nickname.empty()) {
    return account.send(CharacterCreatedReply{});
  }
  if (isNicknameTaken(world(), request.nickname, account)) return account.sendResult(kNicknameTaken);
  account.user.nickname = request.nickname.view();
  outfitFirstCharacter(account, card->itemInfoId, card->grade);
  account.sendItems();
  // The item list made the client forget the event prices, so the sales have to follow it.
  world().service<EventService>().sendSales(account);
  account.sendUserInfo();
  account.send(CharacterCreatedReply{kCharacterCreated});
}

}  // namespace quenza::server
