/*
 * Takes the player into the waiting room and out again, and manages the popups over it. Each entry
 * drops the old layout, checks that the player can pay, and only then builds the room and reports
 * not ready. Offers due on entry go into entryPopups_, which a poll empties one by one. Popups on
 * the root are kept one to a tag, so opening one replaces its predecessor.
 */
#include "room/waiting/room_scene.h"

#include "room/waiting/get_xp_num.h"
#include "room/waiting/play_ticket_popups.h"
#include "room/waiting/room_common.h"
#include "room/waiting/room_friend_list_popup.h"
#include "rules/item_info.h"
#include "shell/scene_manager.h"
#include "social/events/event_popup.h"
#include "social/shop/seed_ticket_popup.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "state/util.h"

namespace quenza {
namespace {

constexpr int kExperienceTag = 7;
constexpr int kExperienceDepth = 3;
constexpr int kPopupDepth = 5;
constexpr int kEnterSoundTakes = 3;
constexpr float kLeaveDelaySeconds = 0.2f;
constexpr float kPopupPollSeconds = 0.2f;

// For a player who keeps losing. Nothing records the day of a showing, so it is due on every entry.
bool isDiamondDiscountDue() {
  const USERINFO& user = myUser();
  return user.streaks.losses > 1 && !cUtil::sawDiscountDiamondPopupToday() &&
         (user.purchaseCount == 0 || cUtil::checkRebuyDate());
}

// Showing the popup moves the count on to kDiceEventShown, which is why it does not become due
// again by itself.
bool isDiceEventDue() {
  return isEventRunning(EventKind::Dice) && inventory().GetEventStoreInfo(item_id::kEventDice) &&
         global().getDiceEventPopupShowCount() == kDiceEventDue;
}

}  // namespace

bool cRoomScene::init() {
  if (!cSceneBase::init()) return false;
  BuildBaseUI("lobbyBg_1", "myInforBg", {this, &cRoomScene::OnCommand});
  return true;
}

bool cRoomScene::isShown() const { return sceneManager().getCurScene() == this; }

void cRoomScene::StartScene() {
  // The layout must go here and not just in UpdateRoomScene, because a refused entry returns
  // before that call and would leave the last room's seats in view.
  removeLayout();
  removeChildByTag(kExperienceTag);
  addChild(cGetXPNum::node(), kExperienceDepth, kExperienceTag);
  entryPopups_.clear();
  setStartTimeOut(false);
  playRandomEffect(SE::RoomEnter1, kEnterSoundTakes);
  playMusic(BGM::Lobby);
  forgetPlayersWhoLeft();
  // A refused player sees no layout and sends no ready state; the request to leave follows 0.2
  // seconds later. EndScene cancels it if the screen closes sooner.
  if (!checkAdmission()) return scheduleOnce(&cRoomScene::OnOutRoom, kLeaveDelaySeconds);

  global().ResetFriendInviteTime();
  // The own state is reset before the layout is built, so that the buttons are drawn for a player
  // who is not ready. The server is told afterwards.
  myPlayer().state.ready = ReadyState::NotReady;
  UpdateRoomScene();
  sendReadyState(ReadyState::NotReady);

  const int stake = currentRoom().stake;
  // Admission has passed, so whoever lacks the ticket here has passed the money check and may stay
  // while the offer is open.
  if (stake != kEconomyStake && !global().CheckTicket(stake)) entryPopups_.push_back(EntryPopup::SeedTicket);
  queueEventPopup();
  if (!entryPopups_.empty()) schedule(&cRoomScene::procPopupDisplay, kPopupPollSeconds);
}

void cRoomScene::EndScene() {
  global().ClearFriendInfoScene();
  EndReadyCheck();
  unschedule(&cRoomScene::OnOutRoom);
}

// The loop starts after the player's own seat, so the own record is never reset. Seats are in the
// client's order here and must be translated before they index the room's slots.
void cRoomScene::forgetPlayersWhoLeft() {
  for (int seat = kMySeat + 1; seat < kMaxSeats; ++seat) {
    const int serverSeat = global().GetServPNum_ByPN(seat);
    if (isSeat(serverSeat) && !currentRoom().slots[serverSeat].occupied) global().GetPlayerInfo(seat)->Reset();
  }
}

// Stores why the player may not stay, or that there is no such reason.
bool cRoomScene::checkAdmission() {
  const int stake = currentRoom().stake;
  KickReason reason = KickReason::None;
  if (!global().CheckSPoint()) reason = KickReason::NoClovers;
  // A ticket or enough money will do. This test comes second, so a player who fails both is told
  // about the money and not the clovers.
  if (!global().CheckTicket(stake) && !global().CheckMoney(stake)) reason = KickReason::NoMoney;
  global().SetSelfkickUserDescription(reason);
  return reason == KickReason::None;
}

void cRoomScene::queueEventPopup() {
  if (!global().getNeedShowEventPopup()) return;
  // The flag is used up before the login is tested, so a guest's entry spends it too. At most one
  // event is queued, and the discount goes before the dice.
  global().setNeedShowEventPopup(false);
  if (!global().getIsLogin() || !isPlatformLogin()) return;
  if (isDiamondDiscountDue()) {
    entryPopups_.push_back(EntryPopup::DiamondDiscount);
  } else if (isDiceEventDue()) {
    entryPopups_.push_back(EntryPopup::DiceEvent);
  }
}

void cRoomScene::procPopupDisplay() {
  if (entryPopups_.empty()) return unschedule(&cRoomScene::procPopupDisplay);
  // The poll waits while another screen is shown or a popup holds the tag. With the ticket offer
  // and the dice event queued, the second appears at the first poll after the first has closed.
  if (!isShown() || getChildByTag(kEventPopupTag)) return;
  const EntryPopup next = entryPopups_.front();
  entryPopups_.pop_front();
  switch (next) {
    case EntryPopup::SeedTicket: return offerSeedTicket();
    case EntryPopup::DiamondDiscount: return cUtil::showEventPopup(eventType::DiamondDiscount);
    case EntryPopup::DiceEvent:
      cUtil::showEventPopup(eventType::DiceEvent);
      return global().setDiceEventPopupShowCount(kDiceEventShown);
  }
}

void cRoomScene::offerSeedTicket() {
  auto* popup = cSeedTicketPopup::node();
  if (!popup) return;
  popup->InitSeedTicket(currentRoom().stake, true);
  popup->setRoomCommandTarget(this, &cRoomScene::OnKickUser);
  addChild(popup, kPopupDepth, kEventPopupTag);
}

void cRoomScene::replaceOnRoot(Node* popup, RootTag tag) {
  getRoot()->removeChildByTag(tag);
  getRoot()->addChild(popup, kPopupDepth, tag);
}

void cRoomScene::ShowPopUp(ShopPopupType type, const _ITEM_INFO* item, bool sale) {
  getRoot()->removeChildByTag(RootTag::ListOrShop);
  cSceneBase::ShowPopUp(type, item, sale);
}

void cRoomScene::showMagicCardPopup(Node* popup) { replaceOnRoot(popup, RootTag::MagicCard); }

void cRoomScene::ShowFriendPlayTicket() { replaceOnRoot(cFriendPlayTicketPopup::node(), RootTag::TicketPurchase); }

void cRoomScene::showTicketHelp() { replaceOnRoot(cPlayTicketInfoPopup::node(), RootTag::TicketHelp); }

cRoomFriendListPopup* cRoomScene::getFriendList() const {
  return getRoot()->getChildByTag<cRoomFriendListPopup>(RootTag::ListOrShop);
}

// Whoever is not the master of a friend room gets the list closed, even when show is true. A new
// list has no rows until UpdateFriendList builds them.
void cRoomScene::ShowFriendList(bool show) {
  replaceOnRoot(show && isFriendRoomMaster() ? cRoomFriendListPopup::node() : nullptr, RootTag::ListOrShop);
  UpdateFriendList();
}

void cRoomScene::UpdateFriendList() {
  if (auto* list = getFriendList()) list->InitRoomFriendListPopup();
}

void cRoomScene::SetFriendDetail(const _FRIEND_DETAIL_INFO* detail) {
  if (auto* list = getFriendList()) list->SetFriendDetail(detail);
}

}  // namespace quenza
