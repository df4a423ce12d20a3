#include "server/rooms/matching_service.h"

#include <algorithm>

#include "protocol/replies/room_replies.h"
#include "rules/room_rules.h"
#include "server/rooms/room_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

// One group, with a channel for each stake.
constexpr int kGroup = 0;
constexpr int kAnyPlayerCount = 0;

struct Search {
  std::optional<CCS_ASK_AUTO_MATCH> wish;
};

bool fits(const Room& room, const CCS_ASK_AUTO_MATCH& wish) {
  const ROOMINFO& info = room.info();
  return !info.friendRoom && room.hasPeople() && room.acceptsPlayers() && info.gameType == wish.gameType &&
         info.stake == wish.stake && info.mapKind == wish.mapKind &&
         (wish.maxPlayers == kAnyPlayerCount || wish.maxPlayers == info.maxPlayers);
}

}  // namespace

MatchingService::MatchingService(World& world) : Service(world), rooms_(world.service<RoomService>()) {
  handle(&MatchingService::onAutoMatch);
  handle(&MatchingService::onFriendMatch);
  handle(&MatchingService::onEnterChannel);
  handle(&MatchingService::onCreateRoom);
}

void MatchingService::onAutoMatch(Account& account, const CCS_ASK_AUTO_MATCH& request) {
  if (!rooms_.isFree(account)) return;
  account.data<Search>().wish = request;
  const auto room = std::ranges::find_if(rooms_.rooms(), [&](const Room& it) { return fits(it, request); });
  if (room == rooms_.rooms().end()) {
    return account.send(CSC_AUTO_MATCH_ROOM_INFO{.createRoom = true, .group = kGroup, .channel = request.stake});
  }
  account.send(CSC_AUTO_MATCH_ROOM_INFO{room->info().key, false, room->group, room->channel, room->info().number});
}

void MatchingService::onFriendMatch(Account& account, const CCS_FRIEND_MATCH&) {
  if (rooms_.isFree(account)) account.send(FriendMatchChannelReply{account.group, account.channel});
}

void MatchingService::onEnterChannel(Account& account, const CCS_ASK_ENTERCHAN& request) {
  if (request.group != kGroup || request.channel < 0 || request.channel >= kStakeCount || rooms_.roomOf(account)) {
    return account.send(ChannelEnteredReply{.result = static_cast<int>(ResultCode::ChannelMoveFailed)});
  }
  account.group = request.group;
  account.channel = request.channel;
  account.send(ChannelEnteredReply{.group = kGroup, .channel = static_cast<std::int16_t>(request.channel)});
}

void MatchingService::onCreateRoom(Account& account, const CCS_ASK_CREATEROOM& request) {
  if (!rooms_.isFree(account)) return;
  ROOMINFO settings = request.room;
  settings.friendRoom = !request.automatic;
  // The client asks for two seats whatever it searched for, and draws a random map anew.
  const auto wish = std::exchange(account.data<Search>().wish, std::nullopt);
  if (wish && request.automatic) {
    const int players =
        wish->maxPlayers == kAnyPlayerCount ? world().random().between(kMinRoomPlayers, kMaxSeats) : wish->maxPlayers;
    settings.mapKind = wish->mapKind;
    settings.maxPlayers = static_cast<std::uint8_t>(players);
  }
  if (!rooms_.create(account, settings)) account.sendResult(ResultCode::RoomNotCreated);
}

}  // namespace quenza::server
