/*
 * Builds the server by adding its areas to the World one at a time. The order matters beyond
 * construction: a new service goes below those its constructor asks for, and at the place where
 * its login, logout and update hooks should take their turn.
 */
#include "server/services.h"

#include "server/account/clover_service.h"
#include "server/account/login_service.h"
#include "server/account/profile_service.h"
#include "server/collection/card_craft_service.h"
#include "server/collection/dice_service.h"
#include "server/collection/equipment_service.h"
#include "server/collection/lucky_item_service.h"
#include "server/game/game_service.h"
#include "server/rooms/chat_service.h"
#include "server/rooms/invitation_service.h"
#include "server/rooms/matching_service.h"
#include "server/rooms/room_item_service.h"
#include "server/rooms/room_service.h"
#include "server/shop/event_service.h"
#include "server/shop/shop_service.h"
#include "server/social/bookmark_service.h"
#include "server/social/clover_gift_service.h"
#include "server/social/friend_service.h"
#include "server/social/gift_box_service.h"
#include "server/social/history_service.h"
#include "server/social/mail_service.h"
#include "server/social/ranking_service.h"
#include "server/web/cdn_service.h"
#include "server/web/platform_service.h"
#include "server/world.h"

namespace quenza::server {

// Hooks run in this order, and a constructor can use the services above its own.
void addServices(World& world) {
  world.add<CdnService>();
  world.add<PlatformService>();
  world.add<LoginService>();
  world.add<ProfileService>();
  world.add<CloverService>();
  world.add<EquipmentService>();
  world.add<CardCraftService>();
  // Reaches MailService, further down, when an attendance reward finds no room, but only from its
  // login hook and never from its constructor.
  world.add<EventService>();
  world.add<ShopService>();
  world.add<DiceService>();
  world.add<LuckyItemService>();
  world.add<GameService>();
  world.add<MailService>();
  world.add<CloverGiftService>();
  world.add<GiftBoxService>();
  world.add<FriendService>();
  world.add<RankingService>();
  world.add<HistoryService>();
  world.add<BookmarkService>();
  // Works with the login, platform and game services above it; its logout and update hooks have
  // their turn after those of GameService.
  world.add<RoomService>();
  world.add<MatchingService>();
  world.add<InvitationService>();
  world.add<ChatService>();
  world.add<RoomItemService>();
}

}  // namespace quenza::server
