/*
 * Keeps the rooms and takes them from entry to the start of a game. Apart from onEnter(), the
 * handlers find the room by its sender, and those that change its setup want one that isn't
 * playing. onReady() sets the time at which the computer players get ready; update() acts on it
 * and also fills the seats that stay open. onStart() settles what the master owes and begins the
 * game, and startGame() passes the plan to GameService, whose end callback closes the game in the
 * room again.
 */
#include "server/rooms/room_service.h"

#include <algorithm>

#include "base/clock.h"
#include "protocol/replies/room_replies.h"
#include "rules/room_rules.h"
#include "rules/rule_book.h"
#include "server/account/login_service.h"
#include "server/game/game_service.h"
#include "server/web/platform_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

// The clients take their clover when the start effect ends, and the balances that come with the game must be later.
constexpr int kStartEffectMs = 1500;
constexpr int kBetweenArrivalsMs = 600;
// Inviting takes longer than being matched.
constexpr int kFriendRoomPatience = 10;
// Once all are ready, the master of a matched room has eleven seconds to start or be sent out.
constexpr int kLookAtBoostersMs = 12'000;

// Friends have no countdown, and in easy mode the boosters are chosen beforehand.
int timeToLookAround(const ROOMINFO& room) {
  return room.friendRoom || room.stake == kEasyStake ? 0 : kLookAtBoostersMs;
}

// What keeps the player from playing at that stake.
ResultCode lackOf(const USERINFO& user, int stake) {
  // Clovers come first, so a player short of both hears about the clovers; stakes other than
  // business and first class need no ticket.
  if (user.clovers < 1) return ResultCode::NotEnoughClovers;
  if (stake == kBusinessStake && user.seedTickets[0] < 1) return ResultCode::NoBusinessTicket;
  if (stake == kFirstClassStake && user.seedTickets[1] < 1) return ResultCode::NoFirstClassTicket;
  return ResultCode::Ok;
}

bool canPay(const Account& account, int stake) {
  const ResultCode lack = lackOf(account.user, stake);
  if (lack != ResultCode::Ok) account.sendResult(lack);
  return lack == ResultCode::Ok;
}

}  // namespace

RoomService::RoomService(World& world) : Service(world) {
  handle(&RoomService::onEnter);
  handle(&RoomService::onLeave);
  handle(&RoomService::onReady);
  handle(&RoomService::onSelectTeam);
  handle(&RoomService::onOpenSeat);
  handle(&RoomService::onOpenToMatching);
  handle(&RoomService::onStart);
}

// A linear search by seat. The pointer stays good while other rooms come and go, because a
// std::list doesn't move its elements.
Room* RoomService::roomOf(const Account& account) {
  const auto room = std::ranges::find_if(rooms_, [&](const Room& it) { return it.seatOf(account) >= 0; });
  return room == rooms_.end() ? nullptr : &*room;
}

Room* RoomService::findRoom(std::int64_t key) {
  const auto room = std::ranges::find_if(rooms_, [key](const Room& it) { return it.info().key == key; });
  // A room without people stays listed until the next update(), and is treated as gone before
  // that.
  return room == rooms_.end() || !room->hasPeople() ? nullptr : &*room;
}

Room* RoomService::waitingRoomOf(const Account& account) {
  Room* room = roomOf(account);
  return room && !room->isPlaying() ? room : nullptr;
}

Room* RoomService::waitingRoomLedBy(const Account& account) {
  Room* room = waitingRoomOf(account);
  return room && room->isMaster(account) ? room : nullptr;
}

int RoomService::freeRoomNumber() const {
  // The lowest number not in use: with rooms 1, 2 and 4 open, the next one is 3.
  int number = 1;
  while (std::ranges::any_of(rooms_, [&](const Room& it) { return it.info().number == number; })) ++number;
  return number;
}

bool RoomService::isFree(Account& account) {
  const bool busy = roomOf(account) || world().service<GameService>().isPlaying(account);
  if (busy) account.sendResult(ResultCode::AlreadyInRoom);
  return !busy;
}

bool RoomService::create(Account& master, ROOMINFO settings) {
  const bool isTeamGame = settings.gameType == GameType::Team;
  if (!world().rules().boards.GetMapRgnInfo(settings.mapKind) || settings.stake < 0 ||
      settings.stake >= kStakeGradeCount || !(isTeamGame || settings.gameType == GameType::Solo)) {
    return false;
  }
  settings.number = static_cast<std::int16_t>(freeRoomNumber());
  settings.key = world().newUid();
  settings.maxPlayers = isTeamGame ? kMaxSeats : std::clamp<int>(settings.maxPlayers, kMinRoomPlayers, kMaxSeats);
  rooms_.emplace_back(settings, master);
  return true;
}

void RoomService::onEnter(Account& account, const CCS_ASK_ENTERROOM& request) {
  if (!isFree(account)) return;
  Room* room = findRoom(request.roomKey);
  if (!room || room->info().number != request.roomNumber || !room->acceptsPlayers()) {
    return account.sendResult(ResultCode::RoomUnavailable);
  }
  room->add(account, false);
}

// The client also leaves where there is no room here, as after a game against the computer, and waits for the answer.
void RoomService::onLeave(Account& account, const CCS_ASK_OUTROOM&) {
  if (Room* room = roomOf(account)) room->remove(account);
  account.send(RoomLeftReply{});
}

// A player who drops out of a game, or of its start, keeps the seat, and may come back.
void RoomService::onLogout(Account& account) {
  Room* room = roomOf(account);
  if (!room) return;
  if (!room->isPlaying()) return room->remove(account);
  // EventService::onLogin() looks at this and holds back the daily gifts while the player has a
  // game to return to.
  account.runningGameMap = +room->info().mapKind;
}

void RoomService::onReady(Account& account, const CCS_READY& request) {
  Room* room = waitingRoomOf(account);
  if (!room || request.state > ReadyState::Ready) return;
  if (request.state == ReadyState::Ready && !canPay(account, room->info().stake)) return;
  const bool isInTheRoom = !room->members()[room->seatOf(account)].owesGameOverReport;
  room->setReady(account, request.state, request.items);
  // A time that is already set isn't pushed back by another Ready, while a step back to NotReady
  // starts it over. Set at 1,000 ms in a matched room above easy stake it becomes 13,000; with
  // friends or in easy mode it is due at the next update().
  if (isInTheRoom && (request.state == ReadyState::NotReady || !room->computersReadyAt)) {
    room->computersReadyAt = Clock::nowMs() + timeToLookAround(room->info());
  }
  if (!room->info().friendRoom && room->isFull() && !room->isAnybodyLoading()) room->broadcast(StartTimeOutReply{});
}

void RoomService::onSelectTeam(Account& account, const CCS_SELECT_TEAM& request) {
  Room* room = waitingRoomOf(account);
  const bool isTeam = request.team == Team::Red || request.team == Team::Blue;
  if (room && isTeam && room->info().gameType == GameType::Team) room->setTeam(account, request.team);
}

void RoomService::onOpenSeat(Account& account, const CCS_SLOT_CHANGE&) {
  Room* room = waitingRoomLedBy(account);
  if (room && room->info().friendRoom) room->openSeat();
}

void RoomService::onOpenToMatching(Account& account, const CCS_INSERT_AUTO_MATCH_ROOM&) {
  Room* room = waitingRoomLedBy(account);
  if (!room || !room->info().friendRoom) return;
  room->openToMatching();
  // Drops the wait that was worked out with a friend room's patience, so that update() sets a new
  // one.
  room->fillAt.reset();
}

// A start that comes too early goes unanswered: a master who is still loading asks for one by itself.
void RoomService::onStart(Account& account, const CCS_ASK_STARTGAME& request) {
  Room* room = waitingRoomLedBy(account);
  if (!room || room->isAnybodyLoading()) return;
  if (!room->canStart()) return account.sendResult(ResultCode::NotEverybodyReady);
  if (!canPay(account, room->info().stake)) return;
  // The ticket is asked for last, after the other reasons to refuse, so a refused start costs
  // none.
  if (room->info().friendRoom && world().service<LoginService>().features["FriendTicket"] != 0) {
    if (account.user.friendTickets < 1) return account.sendResult(ResultCode::ItemNotOwned);
    --account.user.friendTickets;
  }
  room->beginGame(request.items);
  // The delayed call keeps a bare pointer, which holds because update() erases no room that is
  // playing.
  world().after(kStartEffectMs, [this, room] { startGame(*room); });
}

void RoomService::startGame(Room& room) {
  // The people may be gone by the time the start effect has run; the game then ends here and never
  // reaches GameService.
  if (!room.hasPeople()) return room.endGame();
  MatchPlan plan = room.plan();
  plan.onEnd = [&room] { room.endGame(); };
  world().service<GameService>().start(std::move(plan));
}

void RoomService::update() {
  rooms_.remove_if([](const Room& room) { return !room.isPlaying() && !room.hasPeople(); });
  for (Room& room : rooms_) {
    if (!room.acceptsPlayers() || room.isAnybodyLoading()) {
      // A room that stops accepting players, or has someone loading, loses its deadline, so the
      // full wait begins again afterwards.
      room.fillAt.reset();
    } else if (!room.fillAt) {
      // With the default delay of 3,000 ms a matched room waits 3 seconds for a person, and a
      // friend room 30.
      const std::int64_t patience = room.info().friendRoom ? kFriendRoomPatience : 1;
      room.fillAt = Clock::nowMs() + patience * world().options().seatFillDelayMs;
    } else if (Clock::nowMs() >= *room.fillAt) {
      fillSeat(room);
    }
    if (room.computersReadyAt && Clock::nowMs() >= *room.computersReadyAt) room.readyComputers();
  }
}

void RoomService::fillSeat(Room& room) {
  auto& games = world().service<GameService>();
  // Starts at a random computer player and steps on past those already seated here. Only this room
  // is looked at, so the same one may sit in several rooms.
  int number = world().random().below(games.computerPlayerCount());
  while (room.seatOf(games.computerPlayer(number)) >= 0) ++number;
  Account& computer = games.computerPlayer(number);
  computer.user.pictureUrl = world().service<PlatformService>().servePicture(computer.user.nickname.str());
  room.add(computer, true);
  // Takes the place of the longer first wait, so further seats fill 600 ms apart at the earliest.
  room.fillAt = Clock::nowMs() + kBetweenArrivalsMs;
}

}  // namespace quenza::server
