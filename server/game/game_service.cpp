/*
 * Starts matches, polls them and routes requests to the match that an account is playing. `start`
 * admits the seats, builds a `Match` and records it in each person's `Participation`, through
 * which later requests, logins and logouts find it. `matches_` holds the matches until `update`
 * sees them settled and drops them. Without a running match a request is ignored here, apart from
 * a refresh, which is answered, and a single match, which starts one.
 */
#include "server/game/game_service.h"

#include <stdexcept>

#include "base/files.h"
#include "protocol/replies/room_replies.h"
#include "rules/rule_book.h"
#include "rules/table_file.h"
#include "server/game/admission.h"
#include "server/game/match.h"
#include "server/world.h"

namespace quenza::server {
namespace {

// Kept after the match has ended: the shared pointer holds the game alive, so that `gameOf` can
// still show it once `matches_` has let go of it.
struct Participation {
  std::shared_ptr<Match> match;
};

int timeoutsIn(Match& match) {
  int total = 0;
  for (const Player& player : match.game().state().players) total += player.timeouts;
  return total;
}

}  // namespace

template <class... Requests>
void GameService::forwardToMatch() {
  (handle(&GameService::onGameRequest<Requests>), ...);
}

template <class Request>
void GameService::onGameRequest(Account& account, const Request& request) {
  if (Match* match = runningMatchOf(account)) match->submit(account, request);
}

GameService::GameService(World& world) : Service(world) {
  const std::string path = VxFileUtils::GetResourcePath() + std::string(kDataDirectory) + "ComputerPlayers.dat";
  // `computerPlayer` takes numbers modulo the row count, so an empty table would divide by zero,
  // and one with fewer than `kMaxSeats` rows would repeat a player within a run of that many
  // numbers.
  if (!loadRows(path, computerPlayers_) || std::ssize(computerPlayers_) < kMaxSeats) {
    throw std::runtime_error("the practice server cannot load " + path);
  }
  forwardToMatch<CCS_DECIDED_PLAY_TURN, CCS_DONE_THROW_DICE, CCS_DONE_THROW_DICE_EFFECT, CCS_DONE_MOVE_PLAYER,
                 CCS_CHANGE_STRUCT_SHOW, CCS_CHANGE_STRUCT, CCS_ISLAND_CHARGE_PAY, CCS_SPACE_TRAVEL, CCS_SELL_FOR_TOLL,
                 CCS_ADD_LOAN, CCS_TAKE_OVER, CCS_CHANCE_CARD_CHECK, CCS_TAX_CHECKED, CCS_BANKRUPTCY,
                 CCS_CREATE_OLYMPIC, CCS_AUTOPLAY, CCS_KEEP_CHANCE_CARD_USE, CCS_ATTACK, CCS_BETTING_MACAU,
                 CCS_BOKBULBOK_CARD_OK, CCS_BOKBULBOK_TARGET_MAKE_OK, CCS_BLACKHOLE_CHOOSE>();
  handle(&GameService::onRefresh);
  handle(&GameService::onSingleMatch);
  handle(&GameService::onGiveUp);
  handle(&GameService::onLeave);
}

GameService::~GameService() = default;

void GameService::start(MatchPlan plan) {
  GameSetup setup{.mapKind = plan.room.mapKind, .stake = plan.room.stake, .seed = world().random().next64()};
  std::vector<Account*> people;
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    const Entrant& entrant = plan.seats[seat];
    // Payment is taken here, before the match exists, so the start record shows the balances that
    // are left after it.
    if (entrant.account) setup.seats[seat] = admit(world().rules(), plan, entrant);
    if (entrant.account && !entrant.isComputer) people.push_back(entrant.account);
  }
  if (adjustSetup) adjustSetup(setup);
  plan.mailReward = mailReward;
  // The copy is taken while `plan.onEnd` is still the caller's, so calling it here does not
  // recurse. It is needed because `plan` itself is moved into the match. Listeners run before the
  // caller's `onEnd`.
  plan.onEnd = [this, asPlanned = plan] {
    for (const auto& listener : onSettled) listener(asPlanned);
    if (asPlanned.onEnd) asPlanned.onEnd();
  };

  const auto match = matches_.emplace_back(std::make_shared<Match>(world().rules(), std::move(plan), setup));
  for (Account* account : people) {
    account->data<Participation>() = {match};
    account->sendBalances();
    account->sendInstantItems();
  }
  if (onGameStart) onGameStart(match->game());
}

Account& GameService::computerPlayer(int number) {
  // With 8 rows, number 9 gives row 1. The account is made on first use and found by its login id
  // afterwards.
  const ComputerPlayer& player = computerPlayers_[static_cast<size_t>(number) % computerPlayers_.size()];
  const std::string loginId = "computer:" + player.name.str();
  if (Account* known = world().findAccount(loginId)) return *known;
  Account& account = world().addBystander(loginId, player.name.view());
  account.user.dbConnectId = 0;
  account.equip(account.grantItem(player.cardItemId, account.user.character.grade).uid);
  return account;
}

Game* GameService::gameOf(Account& account) const {
  const auto& match = account.data<Participation>().match;
  return match ? &match->game() : nullptr;
}

int GameService::timeouts() const {
  int total = pastTimeouts_;
  for (const auto& match : matches_) total += timeoutsIn(*match);
  return total;
}

void GameService::onLogin(Account& account) {
  if (Match* match = runningMatchOf(account)) match->rejoin(account);
}

void GameService::onLogout(Account& account) {
  if (Match* match = runningMatchOf(account)) match->disconnect(account);
}

void GameService::update() {
  // A copy, since the end of one match may start another.
  for (const auto& match : std::vector(matches_)) {
    match->update();
    if (match->isRunning()) continue;
    // Added before the match is dropped, so that `timeouts()` does not fall when a game ends.
    pastTimeouts_ += timeoutsIn(*match);
    std::erase(matches_, match);
  }
}

// Somebody who has left has no seat, so this gives null and they can start another game while the
// old one runs on.
Match* GameService::runningMatchOf(Account& account) const {
  Match* match = account.data<Participation>().match.get();
  return match && match->isRunning() && match->hasSeat(account) ? match : nullptr;
}

// Answered even without a game: the client discards its delayed commands until it is.
void GameService::onRefresh(Account& account, const CCS_INGAME_REFRESH&) {
  if (Match* match = runningMatchOf(account)) match->comeBack(account);
  account.send(SScGameRefreshed{});
}

void GameService::onSingleMatch(Account& account, const CCS_SINGLE_MATCH& request) {
  if (isPlaying(account)) return;
  const RuleBook& rules = world().rules();
  // One clover is the entry price that `admit` will take, and `admit` does not check the balance
  // itself.
  if (!rules.boards.GetMapRgnInfo(request.mapKind) || !rules.client.aiReward(request.difficulty) ||
      account.user.clovers < 1) {
    return account.sendResult(ResultCode::ComputerMatchFailed);
  }
  // No stake is named, so the room keeps the default of `ROOMINFO`, which must be a stake that
  // `start` accepts.
  const ROOMINFO room{.masterUid = account.uid(),
                      .playerCount = 1,
                      .mapKind = request.mapKind,
                      .gameType = GameType::Computer,
                      .maxPlayers = 2,
                      .key = world().newUid()};
  account.send(RoomCreatedReply{room});
  // Difficulty 1 pairs computer player 0 with skill value 1.
  start({.room = room,
         .seats{Entrant{&account}, Entrant{&computerPlayer(request.difficulty - 1), true}},
         .computerSkill = static_cast<ComputerSkill>(request.difficulty)});
}

void GameService::onGiveUp(Account& account, const CCS_SINGLE_MATCH_GIVEUP&) {
  Match* match = runningMatchOf(account);
  if (match && match->isAgainstComputers()) match->giveUp(account);
}

void GameService::onLeave(Account& account, const CCS_ASK_OUTROOM&) {
  if (Match* match = runningMatchOf(account)) match->leave(account);
}

}  // namespace quenza::server
