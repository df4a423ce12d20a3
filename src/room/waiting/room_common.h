// What the room's parts share: its records, the rules for starting, and its hints.
#pragma once

#include <string_view>

#include "protocol/room_info.h"
#include "rules/room_rules.h"

namespace quenza {

class CCVxResizablePopupEx;
class CCVxUILayer;
class cPlayer;
class Node;
struct _ITEM_INFO;

inline constexpr auto kYesCaption = "s2177";
inline constexpr auto kNoCaption = "s2178";
inline constexpr int kNoMagicCard = 0;

// The values of cGlobal's DiceEventPopupShowCount.
inline constexpr int kDiceEventNotYet = 0;
inline constexpr int kDiceEventDue = 1;
inline constexpr int kDiceEventShown = 2;

ROOMINFO& currentRoom();
// Null for what is no seat.
cPlayer* playerAtServerSeat(int serverSeat);
// The room's size, within 2 to 4 whatever the server claims.
int seatCount(const ROOMINFO& room);
bool isFriendRoomMaster();
// Whether its master pays a ticket for each game.
bool costsFriendTicket();
// Whether everybody that the game needs is there and ready.
bool roomCanStart();
// Whether a full team game has more players on one side.
bool hasUnevenTeams();
void sendReadyState(ReadyState state);

// Replaces the picture in a "<layer>" control; an empty name only removes it.
void showItemIcon(CCVxUILayer& layout, std::string_view control, std::string_view icon);
// Puts the item's price on a popup's buy button.
void showButtonPrice(CCVxUILayer& popup, const _ITEM_INFO& item);

// A bubble where its layout has it, fitted to the text. A touch closes it.
CCVxResizablePopupEx* createRoomTip(std::string_view layout, std::string_view text);
// A strip that unfolds, stays a few seconds and goes. It replaces the parent's last one.
void showRoomAlert(Node& parent, std::string_view layout);

}  // namespace quenza
