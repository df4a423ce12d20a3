/*
 * Gives the shell its shop, invitation and bookmark popups as factories that return plain nodes,
 * so callers need not know the concrete classes. Hooks that receive a node or screen back cast it
 * to the type they need and do nothing if it is another.
 */
#include "app/wiring.h"
#include "collection/dice/inventory_dice_scene.h"
#include "lobby/lobby_scene.h"
#include "protocol/invitation.h"
#include "shell/scene_manager.h"
#include "shell/shell_hooks.h"
#include "social/bookmarks/book_mark_friend_list_popup.h"
#include "social/friends/friend_info_scene.h"
#include "social/friends/friend_invite_popup.h"
#include "social/shop/goto_shop_pop_up.h"
#include "social/shop/shop_pop_up.h"
#include "social/shop/shop_scene.h"
#include "state/state_hooks.h"
#include "widgets/plain_popup.h"

namespace quenza {

namespace {

Node* makeGotoShopPopup(Currency lacking) {
  // A popup that could not be made is returned as null, without being filled.
  auto* popup = cGotoShopPopUp::node();
  if (popup) popup->InitGotoShopPopUp(lacking);
  return popup;
}

Node* makeInviteFailedPopup(eInviteType kind) {
  // Both kinds use the same popup class and differ in the method that fills it. Every kind but
  // Friend gets the bookmark version.
  return makeFilled(kind == eInviteType::Friend ? &cFriendInviteFailedPopup::InitFriendInviteFailed
                                                : &cFriendInviteFailedPopup::InitBookMarkFriendInviteFailed);
}

void refreshBookmarkPopup(Node* popup) {
  if (auto* list = dynamic_cast<cBookMarkFriendListPopup*>(popup)) list->showBookMarkList(BookmarkTab::Current);
}

void startInviteCountdown(cFriendInfo& person) {
  // A person without an info scene, or with one of another type, starts no countdown.
  if (auto* row = dynamic_cast<cFriendInfoScene*>(person.getInfoScene())) row->StartInvitingTime();
}

void endSale(int itemId) {
  cSceneBase* screen = sceneManager().getCurScene();
  if (!screen) return;
  // An open question about this item is closed first, before the screen beneath is brought up to
  // date.
  closeQuestionAbout(*screen, itemId);
  // Passing the shop its own state refreshes it without moving the player to another page.
  if (auto* shop = dynamic_cast<cShopScene*>(screen)) shop->UpdateState(shop->getState());
  if (auto* dice = dynamic_cast<cInventoryDiceScene*>(screen)) dice->updatePrices();
}

}  // namespace

void wireSocial() {
  stateHooks().saleEnded = endSale;
  shellHooks().sceneFactories[SCENE::Shop] = cShopScene::scene;
  shellHooks().social = {
      .makeInvitePopup = [](bool slideIn) { return makeFilled(&cFriendInvitePopup::InitFriendInvite, slideIn); },
      .makeInviteFailedPopup = makeInviteFailedPopup,
      .makeBookmarkPopup = [] { return cBookMarkFriendListPopup::create(); },
      .refreshBookmarkPopup = refreshBookmarkPopup,
      .makeGotoShopPopup = makeGotoShopPopup,
      .showShopPopUp = showShopPopUp,
      .startInviteCountdown = startInviteCountdown,
  };
}

}  // namespace quenza
