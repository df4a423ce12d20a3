/*
 * Answers questions about the current room that its screen, item bar and buttons share, and builds
 * the small hints shown over them. The rules read the global room record and players anew on each
 * call, so an answer holds only until the next server message changes them. Seats are counted here
 * in the server's order, and playerAtServerSeat translates such a seat to the client's numbering
 * before it looks up the player.
 */
#include "room/waiting/room_common.h"

#include <algorithm>

#include "engine/actions.h"
#include "net/net.h"
#include "room/booster_choice.h"
#include "rules/item_info.h"
#include "rules/room_rules.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/sprite_files.h"
#include "state/util.h"
#include "widgets/popup_ex.h"
#include "widgets/resizable_popup_ex.h"

namespace quenza {
namespace {

constexpr int kIconTag = 1;
constexpr int kAlertDepth = 4;
constexpr int kAlertTag = 40;
constexpr float kAlertFoldSeconds = 0.075f;
constexpr float kAlertSeconds = 5;

}  // namespace

ROOMINFO& currentRoom() { return *global().getRoomInfo(); }

cPlayer* playerAtServerSeat(int serverSeat) { return global().GetPlayerInfo(global().GetPNum_ByServPN(serverSeat)); }

int seatCount(const ROOMINFO& room) { return std::clamp<int>(+room.maxPlayers, kMinRoomPlayers, kMaxSeats); }

bool isFriendRoomMaster() { return currentRoom().friendRoom && global().IsMaster(); }

bool costsFriendTicket() { return currentRoom().friendRoom && isFeatureOn(eLOCALIZE_FUNCID::FriendTicket); }

// The master counts as ready without having declared it. Someone the server counts but who has no
// record here adds nothing to ready, so the comparison with playerCount holds the start back.
// Example: three ready players in a four-seat solo room may start if it is a friend room, while a
// matched room waits for the fourth.
bool roomCanStart() {
  const ROOMINFO& room = currentRoom();
  int ready = 0;
  int red = 0;
  for (int seat = 0; seat < seatCount(room); ++seat) {
    const cPlayer* player = playerAtServerSeat(seat);
    if (!player || !room.slots[seat].occupied) continue;
    if (global().IsMaster(player->user.uid) || player->state.ready == ReadyState::Ready) ++ready;
    if (player->state.team == Team::Red) ++red;
  }
  if (ready < kMinRoomPlayers || ready != room.playerCount) return false;
  if (room.gameType == GameType::Team) return ready == kMaxSeats && red == kTeamSize;
  return room.friendRoom || ready == seatCount(room);
}

// Counting the red side is enough, because in a full room the rest are on the other one. Readiness
// plays no part, so the imbalance can be reported before anybody is ready.
bool hasUnevenTeams() {
  const ROOMINFO& room = currentRoom();
  const auto isRed = [](const cPlayer& player) { return player.state.team == Team::Red; };
  return room.gameType == GameType::Team && room.playerCount == kMaxSeats &&
         std::ranges::count_if(global().players(), isRed) != kTeamSize;
}

void sendReadyState(ReadyState state) { cNet::sharedClass()->SendCS_READY(myUser().userNumber, state); }

void showItemIcon(CCVxUILayer& layout, std::string_view control, std::string_view icon) {
  layout.setControlChild(control, nullptr, kIconTag);
  if (!icon.empty()) cUtil::AddItemIcon(layout.getControl(control), icon, kIconTag, false);
}

void showButtonPrice(CCVxUILayer& popup, const _ITEM_INFO& item) {
  popup.setText("<text>popBtnText", cUtil::NumToMoney(item.wholePrice()));
  showPriceIcon(popup, "<_scene>icon_", item);
  popup.setControlCosts("<btn>okBtn");
}

CCVxResizablePopupEx* createRoomTip(std::string_view layout, std::string_view text) {
  auto* tip = CCVxResizablePopupEx::simplePopup(kLobbyPopupFile, layout, false, ePopupOpenActionType::UnfoldVertically);
  if (!tip) return nullptr;
  tip->adjustUINodeToPivot();
  tip->resizeWithText(text);
  tip->m_bClaimInsideTouch = false;
  tip->m_bCloseOnInsideTouch = true;
  return tip;
}

// The old strip is removed first, so a repeated call starts the time again instead of stacking
// strips. The new one begins at zero height and lasts 0.075 + 5 + 0.075 = 5.15 seconds before it
// destroys itself.
void showRoomAlert(Node& parent, std::string_view layout) {
  parent.removeChildByTag(kAlertTag);
  auto* alert = CCVxPopupEx::simplePopup(kLobbyPopupFile, layout, false, ePopupOpenActionType::None);
  if (!alert) return;
  alert->adjustUINodeToPivot();
  alert->m_bClaimInsideTouch = false;
  alert->getUIRoot()->setScaleY(0);
  alert->getUIRoot()->runAction(act::sequence(act::scaleTo(kAlertFoldSeconds, 1, 1), act::delay(kAlertSeconds),
                                              act::scaleTo(kAlertFoldSeconds, 1, 0),
                                              act::call(alert, &CCVxPopupEx::destroyUI)));
  parent.addChild(alert, kAlertDepth, kAlertTag);
}

}  // namespace quenza
