/*
 * Keeps the seats of one room and tells its people of each change. The seats in members_ and the
 * slots and player count in info_ describe the same thing, so take and vacate change them
 * together. Outside a game, leaving frees the seat at once; during a game it is only marked, and
 * endGame frees it. Computer players hold seats like people but are sent nothing.
 */
#include "server/rooms/room.h"

#include <algorithm>

#include "protocol/replies/room_replies.h"
#include "rules/room_rules.h"
#include "server/account/account.h"
#include "server/game/rules/team_colour.h"

namespace quenza::server {

Room::Room(const ROOMINFO& settings, Account& master)
    : group(master.group),
      channel(master.channel),
      info_{.number = settings.number,
            .masterUserNumber = master.user.userNumber,
            .masterUid = master.uid(),
            .mapKind = settings.mapKind,
            .stake = settings.stake,
            .gameType = settings.gameType,
            .maxPlayers = settings.maxPlayers,
            .friendRoom = settings.friendRoom,
            .key = settings.key} {
  take(master, false);
  // Sent after take, so that the reply already shows the master in a seat.
  master.send(RoomCreatedReply{info_});
}

int Room::seatOf(const Account& account) const {
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    // Someone who left during a game no longer has a seat here, although the member stays until
    // the game ends.
    if (members_[seat].account == &account && !members_[seat].hasLeft) return seat;
  }
  return -1;
}

bool Room::isMaster(const Account& account) const { return account.uid() == info_.masterUid; }

bool Room::hasPeople() const { return std::ranges::any_of(members_, &Member::isPerson); }

bool Room::isAnybodyLoading() const {
  // An empty seat has the default state, Loading, so it must be told apart by its missing account.
  return std::ranges::any_of(members_, [](const Member& it) { return it.account && it.ready == ReadyState::Loading; });
}

bool Room::canStart() const {
  // The master need not be ready, as starting the game is the master's own step, but must have
  // finished loading. Computer players have to be ready like anybody else.
  const auto holdsUp = [this](const Member& it) {
    return it.account && !isMaster(*it.account) && it.ready != ReadyState::Ready;
  };
  if (playing_ || isAnybodyLoading() || std::ranges::any_of(members_, holdsUp)) return false;
  // A team game needs both sides at exactly kTeamSize. Otherwise friends can start from
  // kMinRoomPlayers on, while a room from matching waits until it is full.
  if (info_.gameType == GameType::Team) return teamSize(Team::Red) == kTeamSize && teamSize(Team::Blue) == kTeamSize;
  return info_.friendRoom ? info_.playerCount >= kMinRoomPlayers : isFull();
}

void Room::broadcast(const Message& message) const {
  for (const Member& member : members_) {
    if (member.isPerson()) member.account->send(message);
  }
}

int Room::take(Account& account, bool isComputer) {
  // Takes the first free seat. With none free, the index is one past the end and at() below throws
  // before the slots or the count change.
  const auto seat = std::ranges::find(members_, nullptr, &Member::account) - members_.begin();
  // A person counts as loading until their client reports a state; a computer player has nothing
  // to load.
  Member member{{&account, isComputer}, isComputer ? ReadyState::NotReady : ReadyState::Loading};
  if (info_.gameType == GameType::Team) member.team = teamSize(Team::Red) < kTeamSize ? Team::Red : Team::Blue;
  members_.at(seat) = member;
  info_.slots[seat] = RoomSlot::of(account.user);
  ++info_.playerCount;
  return static_cast<int>(seat);
}

void Room::add(Account& account, bool isComputer) {
  const int seat = take(account, isComputer);
  for (const Member& other : members_) {
    // The newcomer is left out here, because the snapshot that follows already holds every seat.
    if (other.isPerson() && other.account != &account) other.account->send(CSC_USERENTERROOM{seat, account.user});
  }
  if (!isComputer) account.send(RoomEnteredReply{snapshot()});
  // Comes after the snapshot, so that the newcomer too can follow the change of teams.
  settleTeams();
  broadcast(ReadyChangedReply{seat, members_[seat].ready});
}

// Needs an account that sits here, as the result of seatOf is used as an index.
void Room::remove(const Account& account) {
  const int seat = seatOf(account);
  if (playing_) {
    members_[seat].hasLeft = true;
  } else {
    vacate(seat);
  }
}

void Room::vacate(int seat) {
  // Refers to the account itself, not to the seat, so it can still be used once the seat is
  // cleared.
  const Account& account = *members_[seat].account;
  members_[seat] = {};
  info_.slots[seat] = {};
  --info_.playerCount;
  // With the seat already empty, the one who leaves is not told.
  broadcast(CSC_USEROUTROOM{info_.number, account.user.userNumber, account.uid()});
  if (isMaster(account)) passMastership();
}

void Room::passMastership() {
  // The person in the lowest seat takes over. If only computer players remain, the old master's
  // uid stays in info_.
  const auto heir = std::ranges::find_if(members_, &Member::isPerson);
  if (heir == members_.end()) return;
  info_.masterUid = heir->account->uid();
  info_.masterUserNumber = heir->account->user.userNumber;
  broadcast(MasterChangedReply{info_.number, info_.masterUserNumber, info_.masterUid});
}

void Room::setReady(const Account& account, ReadyState state, const RoomItemChoice& items) {
  const int seat = seatOf(account);
  // Has to be worked out before the state is overwritten: it is true just once, when a loading
  // member first reports another state.
  const bool hasArrived = members_[seat].ready == ReadyState::Loading && state != ReadyState::Loading;
  members_[seat].ready = state;
  members_[seat].items = items;
  members_[seat].owesGameOverReport = false;
  broadcast(ReadyChangedReply{seat, state});
  if (!hasArrived) return;

  // In easy mode the master starts on hearing that the other is ready, which was of no use while loading.
  for (int other = 0; other < kMaxSeats; ++other) {
    if (members_[other].ready == ReadyState::Ready) account.send(ReadyChangedReply{other, ReadyState::Ready});
  }
}

void Room::readyComputers() {
  for (const Member& member : members_) {
    // Goes through setReady, so that people hear of each computer player as they would of a
    // person.
    if (member.isComputer && member.ready != ReadyState::Ready) setReady(*member.account, ReadyState::Ready, {});
  }
}

int Room::teamSize(Team team) const { return static_cast<int>(std::ranges::count(members_, team, &Member::team)); }

// Only friends can change sides again, so strangers are never let into a full team.
void Room::setTeam(const Account& account, Team team) {
  // Friends may overfill a side for a while; canStart holds the game back until the sides are
  // even.
  if (info_.friendRoom || teamSize(team) < kTeamSize) members_[seatOf(account)].team = team;
  settleTeams();
}

// Computer players go where they are needed.
void Room::settleTeams() {
  if (info_.gameType != GameType::Team) return;
  for (Member& member : members_) {
    // Counts anew for each member, so no more move than needed: with one too many on Red, the
    // first computer player there goes to Blue and the next one stays.
    if (member.isComputer && teamSize(member.team) > kTeamSize) {
      member.team = member.team == Team::Red ? Team::Blue : Team::Red;
    }
  }
  TeamsChangedReply reply{.gameType = info_.gameType};
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    reply.teams[seat] = static_cast<int>(members_[seat].team);
    reply.teamColors[seat] = teamColorOf(members_[seat].team);
  }
  broadcast(reply);
}

void Room::openSeat() {
  if (info_.maxPlayers < kMaxSeats) ++info_.maxPlayers;
  broadcast(SeatCountChangedReply{info_.number, info_.maxPlayers});
}

void Room::openToMatching() {
  info_.friendRoom = false;
  broadcast(RoomOpenedToMatchingReply{});
}

void Room::beginGame(const RoomItemChoice& mastersItems) {
  playing_ = true;
  for (Member& member : members_) {
    // The others handed in their items with setReady; the master's come with the start.
    if (member.account && isMaster(*member.account)) member.items = mastersItems;
  }
  broadcast(StartConfirmedReply{});
}

MatchPlan Room::plan() const {
  MatchPlan plan{.room = info_};
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    plan.seats[seat] = members_[seat];
    // A seat left during the game is played on by the computer. Only the plan changes, as the
    // member itself must still count as a person who left.
    plan.seats[seat].isComputer |= members_[seat].hasLeft;
  }
  return plan;
}

void Room::endGame() {
  playing_ = false;
  computersReadyAt.reset();
  // Marks everybody who is offline before any seat is freed. Otherwise vacate could pass
  // mastership to someone about to be removed as well.
  for (Member& member : members_) member.hasLeft |= member.isPerson() && !member.account->online();
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    Member& member = members_[seat];
    if (member.hasLeft) vacate(seat);
    // True for seats that were empty and for those just vacated, since member refers to the seat
    // itself.
    if (!member.account) continue;
    member.ready = ReadyState::NotReady;
    member.owesGameOverReport = member.isPerson();
    broadcast(ReadyChangedReply{seat, member.ready});
  }
}

RoomSnapshot Room::snapshot() const {
  RoomSnapshot snapshot{.room = info_};
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    const Member& member = members_[seat];
    // Empty seats keep the default values of the snapshot.
    if (!member.account) continue;
    snapshot.users[seat] = member.account->user;
    snapshot.seats[seat] = {.team = member.team, .ready = member.ready, .teamColor = teamColorOf(member.team)};
  }
  return snapshot;
}

}  // namespace quenza::server
