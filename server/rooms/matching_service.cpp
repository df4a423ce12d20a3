/*
 * Sends each searching player to an open room, lets them wait for one that is being created, or
 * orders a new one from their client. An order is kept in plannedRooms_ until the client's create
 * request takes it out or the player's search ends. Each search has a number, and a delayed retry
 * goes on only if its number is still the latest. The server seats nobody while searching: it only
 * tells the client where to go.
 */
#include "server/rooms/matching_service.h"

#include <algorithm>

#include "base/clock.h"
#include "protocol/replies/room_replies.h"
#include "rules/room_rules.h"
#include "server/rooms/room_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

// One group, with a channel for each stake.
constexpr int kGroup = 0;
// How long others wait for a room that a client was told to create, and how often they look for it.
constexpr int kCreationPatienceMs = 3000;
constexpr int kLookAgainMs = 100;

// Not the board: by default each client draws its own, and people would seldom meet.
bool fits(const ROOMINFO& room, const CCS_ASK_AUTO_MATCH& wish) {
  // Friend rooms never fit. A wish for any number of players takes every size; a wish for a
  // certain number takes only rooms of exactly that size.
  return !room.friendRoom && room.gameType == wish.gameType && room.stake == wish.stake &&
         (wish.maxPlayers == kAnyPlayerCount || wish.maxPlayers == room.maxPlayers);
}

}  // namespace

MatchingService::MatchingService(World& world) : Service(world), rooms_(world.service<RoomService>()) {
  handle(&MatchingService::onAutoMatch);
  handle(&MatchingService::onFriendMatch);
  handle(&MatchingService::onEnterChannel);
  handle(&MatchingService::onCreateRoom);
  handle(&MatchingService::onLeave);
  handle(&MatchingService::onSingleMatch);
}

int MatchingService::endSearch(const Account& account) {
  // Without this, others would go on waiting for a room that its master no longer wants.
  plannedRooms_.erase(account.uid());
  // A new number makes any retry still on the timer void. Counting starts from the map's 0, so a
  // player's first search is number 1.
  return ++searches_[account.uid()];
}

void MatchingService::onAutoMatch(Account& account, const CCS_ASK_AUTO_MATCH& request) {
  if (!rooms_.isFree(account)) return;
  // Has to come before isRoomComing, or a player who asks again would find their own planned room
  // and wait for it.
  const int search = endSearch(account);
  const auto room = std::ranges::find_if(rooms_.rooms(), [&](const Room& it) {
    return it.hasPeople() && it.acceptsPlayers() && fits(it.info(), request);
  });
  if (room != rooms_.rooms().end()) {
    account.send(CSC_AUTO_MATCH_ROOM_INFO{room->info().key, false, room->group, room->channel, room->info().number});
  } else if (isRoomComing(request)) {
    // The retry runs this method from the start and so takes a new number. It stops if the player
    // has meanwhile searched anew, left the search or entered a room.
    world().after(kLookAgainMs, [this, &account, request, search] {
      if (searches_[account.uid()] == search && !rooms_.roomOf(account)) onAutoMatch(account, request);
    });
  } else {
    orderRoom(account, request);
  }
}

bool MatchingService::isRoomComing(const CCS_ASK_AUTO_MATCH& wish) const {
  return std::ranges::any_of(plannedRooms_, [&](const auto& entry) {
    // An order made at 10,000 ms is waited for until just before 13,000. After that others no
    // longer wait, but the plan stays for onCreateRoom.
    return Clock::nowMs() < entry.second.awaitedUntil && fits(entry.second.settings, wish);
  });
}

void MatchingService::orderRoom(Account& master, const CCS_ASK_AUTO_MATCH& wish) {
  // Settles a wish for any number on a definite size now, so that the plan can be compared with
  // the wishes of others.
  const int players =
      wish.maxPlayers == kAnyPlayerCount ? world().random().between(kMinRoomPlayers, kMaxSeats) : wish.maxPlayers;
  plannedRooms_[master.uid()] = {.settings = {.mapKind = wish.mapKind,
                                              .stake = wish.stake,
                                              .gameType = wish.gameType,
                                              .maxPlayers = static_cast<std::uint8_t>(players)},
                                 .awaitedUntil = Clock::nowMs() + kCreationPatienceMs};
  master.send(CSC_AUTO_MATCH_ROOM_INFO{.createRoom = true, .group = kGroup, .channel = wish.stake});
}

void MatchingService::onFriendMatch(Account& account, const CCS_FRIEND_MATCH&) {
  endSearch(account);
  if (rooms_.isFree(account)) account.send(FriendMatchChannelReply{account.group, account.channel});
}

void MatchingService::onEnterChannel(Account& account, const CCS_ASK_ENTERCHAN& request) {
  if (request.group != kGroup || request.channel < 0 || request.channel >= kStakeGradeCount || rooms_.roomOf(account)) {
    return account.send(ChannelEnteredReply{.result = static_cast<int>(ResultCode::ChannelMoveFailed)});
  }
  // A room that this player creates later takes its group and channel from here.
  account.group = request.group;
  account.channel = request.channel;
  account.send(ChannelEnteredReply{.group = kGroup, .channel = static_cast<std::int16_t>(request.channel)});
}

void MatchingService::onCreateRoom(Account& account, const CCS_ASK_CREATEROOM& request) {
  if (!rooms_.isFree(account)) return;
  ROOMINFO settings = request.room;
  // Rooms not made by automatic matching are friend rooms, which fits never offers to a search.
  settings.friendRoom = !request.automatic;
  // The client asks for two seats whatever it searched for, and draws a random map anew.
  if (const auto planned = plannedRooms_.extract(account.uid()); planned && request.automatic) {
    // extract has already removed the plan, even if this request is not automatic. Only map and
    // size come from it; the rest stays as the client asked.
    settings.mapKind = planned.mapped().settings.mapKind;
    settings.maxPlayers = planned.mapped().settings.maxPlayers;
  }
  if (!rooms_.create(account, settings)) account.sendResult(ResultCode::RoomNotCreated);
}

}  // namespace quenza::server
