/*
 * Builds and removes what lies over the current screen: the busy indicator, the shop and
 * invitation popups, and the lobby's buttons with the popups they open. Several builders first
 * remove the child with their tag, so a repeated call replaces it, and a call that may not show
 * anything still clears the old one. An arriving invitation goes through
 * CheckFriendInviteResponse(), which either offers it or sends the server a refusal.
 */
#include "net/net.h"
#include "shell/dialogs/loading_scene.h"
#include "shell/dialogs/notice_box.h"
#include "shell/scene_manager.h"
#include "shell/settings/guide_popup.h"
#include "shell/settings/menu_button.h"
#include "shell/settings/notice_button.h"
#include "shell/settings/option_popup_ex.h"
#include "shell/stays_open.h"
#include "shell/web_pages.h"
#include "state/global.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr float kBusyIndicatorSeconds = 17;
constexpr float kNoticeButtonDelay = 1;
constexpr float kNoticeButtonFade = 1;
constexpr auto kInvitedDuringGameText = "s2341";

bool isKnownInviter(int64_t uid) {
  const cBookMarkFriendInfo* bookmark = global().getBookMarkFriendInfo(uid);
  return global().GetFriendInfo(uid) || (bookmark && bookmark->getInfo().state == BookmarkState::Mutual);
}

std::string inviterName(int64_t uid) {
  if (const cFriendInfo* inviter = global().GetFriendInfo(uid)) return inviter->getName();
  const cBookMarkFriendInfo* bookmark = global().getBookMarkFriendInfo(uid);
  return bookmark ? bookmark->getInfo().nickname.str() : "";
}

// A popup, or a layer that holds nothing else.
bool isOverlay(const Node& node) {
  // Asked before the popup test, so that a popup that is also a StaysOpen is kept when the screen
  // is left.
  if (dynamic_cast<const StaysOpen*>(&node)) return false;
  if (dynamic_cast<const CCVxPopup*>(&node)) return true;
  const auto& children = node.getChildren();
  // An empty layer would pass all_of, hence the check for children. A layer with two popups is an
  // overlay; one with a popup and a childless sprite is not.
  return !children.empty() && std::ranges::all_of(children, [](const auto& child) { return isOverlay(*child); });
}

bool holdsASeat(SCENE scene) { return scene == SCENE::Room || scene == SCENE::Game || global().getIsRoomMove(); }

// The first match is the answer sent to the server, and a guide that runs counts as InGame. An
// empty result means that the invitation may be offered.
std::optional<InviteAnswer> reasonToRefuseInvitation(SCENE scene) {
  if (scene == SCENE::Game) return InviteAnswer::InGame;
  if (scene == SCENE::InGameLoading) return InviteAnswer::Loading;
  if (scene == SCENE::Room || global().getIsRoomMove()) return InviteAnswer::InRoom;
  if (shellHooks().script.guideRuns()) return InviteAnswer::InGame;
  return std::nullopt;
}

}  // namespace

void cSceneManager::addToRoot(Node* overlay, OverlayDepth depth, OverlayTag tag) {
  if (Layer* root = currentRoot()) root->addChild(overlay, depth, tag);
}

void cSceneManager::removeFromRoot(OverlayTag tag) {
  if (Layer* root = currentRoot()) root->removeChildByTag(tag);
}

Node* cSceneManager::lobbyOverlay(OverlayTag tag) const {
  return inLobby() ? currentRoot()->getChildByTag(tag) : nullptr;
}

void cSceneManager::BuildIndicator(bool show) {
  if (!curScene_) return;
  if (!show) return curScene_->removeChildByTag(OverlayTag::BusyIndicator);
  // One that is already up stays, and its 17 seconds are not started again.
  if (curScene_->getChildByTag(OverlayTag::BusyIndicator)) return;
  if (auto* indicator = cLoadingScene::node()) {
    indicator->setIsVisible(curSceneID_ != SCENE::InGameLoading);  // which says itself that there is a wait
    curScene_->addChild(indicator, OverlayDepth::Top, OverlayTag::BusyIndicator);
    indicator->runAfter(kBusyIndicatorSeconds, [indicator] { indicator->destroyUI(); });
  }
}

void cSceneManager::BuildGotoShop(std::optional<Currency> lacking) {
  if (!curScene_) return;
  curScene_->removeChildByTag(OverlayTag::GotoShop);
  if (!lacking) return;
  curScene_->addChild(shellHooks().social.makeGotoShopPopup(*lacking), OverlayDepth::GotoShop, OverlayTag::GotoShop);
}

// The popups of a screen that is being left.
void cSceneManager::closeOverlays(cSceneBase& screen) {
  for (Node* holder : {static_cast<Node*>(&screen), static_cast<Node*>(screen.getRoot())}) {
    // Goes over a copy, because removeChild() changes the list being walked. Popups are sought
    // directly under the screen and directly under its root.
    for (const RefPtr<Node>& child : std::vector(holder->getChildren())) {
      if (isOverlay(*child)) holder->removeChild(child);
    }
  }
}

bool cSceneManager::sceneShowsInvitations() const {
  constexpr std::array kWithout{SCENE::Intro, SCENE::Patch, SCENE::CharCreate, SCENE::InGameLoading, SCENE::Reconnect};
  return std::ranges::count(kWithout, curSceneID_) == 0;
}

void cSceneManager::BuildFriendInvite(bool slideIn) {
  curScene_->removeChildByTag(OverlayTag::FriendInvite);
  // Returning here leaves the reservation as it is, and ChangeScene() calls this after each
  // change, so the popup can still come up on a later screen.
  if (!sceneShowsInvitations() || holdsASeat(curSceneID_) || !global().getReserveFriendInvitePopup()) return;
  if (!isKnownInviter(global().getFriendInviteUID())) return;
  curScene_->addChild(shellHooks().social.makeInvitePopup(slideIn), OverlayDepth::Invitation, OverlayTag::FriendInvite);
}

void cSceneManager::CheckFriendInviteResponse(eInviteType kind) {
  const auto refusal = reasonToRefuseInvitation(curSceneID_);
  if (!refusal) return BuildFriendInvite(true);
  BuildSomeOneFriendInvite(kind);
  // The answer is sent even when nothing was shown, as on the loading scene or during a guide.
  cNet::sharedClass()->SendCS_RESPONSE_INVITE(global().getFriendInviteUID(), *refusal);
}

void cSceneManager::BuildSomeOneFriendInvite(eInviteType kind) {
  curScene_->removeChildByTag(OverlayTag::FriendInvite);
  if (!sceneShowsInvitations() || shellHooks().script.guideRuns()) return;

  const int64_t inviter = global().getFriendInviteUID();
  // A game gets a notice box with the inviter's name in place of the popup. The name is empty if
  // the uid is neither a friend nor a bookmark.
  if (curSceneID_ == SCENE::Game) {
    cNoticeBox::ShowNoticeBox(trf(kInvitedDuringGameText, inviterName(inviter)));
    return;
  }
  if (global().getInviteFriendType(inviter) == InviteFriendType::Both) kind = eInviteType::Friend;
  curScene_->addChild(shellHooks().social.makeInviteFailedPopup(kind), OverlayDepth::Invitation,
                      OverlayTag::FriendInvite);
}

void cSceneManager::BuildBookMarkFriend(bool open) {
  removeFromRoot(OverlayTag::BookmarkList);
  if (!open || !inLobby() || global().getLoginType() == kGuestLogin) return;
  addToRoot(shellHooks().social.makeBookmarkPopup(), OverlayDepth::Popup, OverlayTag::BookmarkList);
}

void cSceneManager::refreshBookMarkFriend() {
  if (Node* popup = lobbyOverlay(OverlayTag::BookmarkList)) shellHooks().social.refreshBookmarkPopup(popup);
}

void cSceneManager::BuildOption(bool show) {
  // Everything goes first, whatever show says. Only the two buttons come back, so a call also
  // closes an open options or guide popup.
  RemoveOptionPopup();
  RemoveGuidePopup();
  RemoveNoticeButton();
  RemoveMenuButton();
  if (!show || !inLobby() || !global().getIsLogin()) return;
  CreateNoticeButton();
  CreateMenuButton();
}

void cSceneManager::UpdateOption() {
  // Does nothing outside the lobby or when the popup is not open, as the cast of null gives null.
  if (auto* popup = dynamic_cast<cOptionPopupEx*>(lobbyOverlay(OverlayTag::Options))) popup->UpdateOption();
}

void cSceneManager::CreateOptionPopup() { addToRoot(cOptionPopupEx::node(), OverlayDepth::Popup, OverlayTag::Options); }

void cSceneManager::CreateGuidePopup() { addToRoot(cGuidePopup::node(), OverlayDepth::Popup, OverlayTag::GuidePopup); }

void cSceneManager::CreateMenuButton() { addToRoot(cMenuButton::node(), OverlayDepth::Button, OverlayTag::MenuButton); }

void cSceneManager::CreateNoticeButton() {
  // Without a game notice page there is no button. It hangs under the lobby's UI layer and not the
  // root, so RemoveNoticeButton() looks there too.
  Node* lobbyUI = shellHooks().lobby.uiLayer();
  auto* button = lobbyUI && hasNoticePage(NoticePage::Game) ? cNoticeButton::node() : nullptr;
  if (!button) return;
  button->ShowAction(kNoticeButtonDelay, kNoticeButtonFade);
  lobbyUI->addChild(button, OverlayDepth::Button, OverlayTag::NoticeButton);
}

void cSceneManager::RemoveNoticeButton() {
  if (Node* lobbyUI = shellHooks().lobby.uiLayer()) lobbyUI->removeChildByTag(OverlayTag::NoticeButton);
}

}  // namespace quenza
