/*
 * Runs the lobby from entry to exit. StartScene resets the lists and then either turns to the
 * platform login or fills the hub through enterHub, and EndScene stops whatever is still waiting.
 * RestoreScene carries the state of an earlier lobby over into a new one. Packets are handed to
 * free functions that work on the scene, and showLayout swaps the single layer that shows the hub
 * or a login screen.
 */
#include "lobby/lobby_scene.h"

#include "lobby/messages/lobby_messages.h"
#include "lobby/popups/admin_message_popup.h"
#include "platform/zantorq_manager.h"
#include "shell/dialogs/blocked_user_popup.h"
#include "shell/dialogs/message_box.h"
#include "shell/playing.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "widgets/pre_load_manager.h"
#include "widgets/touch_priority.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr float kFirstDelaySeconds = 1.5f;
constexpr float kGiftListRefreshSeconds = 10;

void preloadSprites() {
  std::vector<std::string> files{kLobbyPopupFile, kCardFaceFile, kNoticeFile, kRollingDigitsFile, kCardPackFile};
  // Each character card names its own sprite file, so the list grows with the inventory's answer.
  for (const _ITEM_INFO* card : inventory().GetItemTypeItemList(ItemType::CharacterCard)) {
    files.push_back("spr/" + card->spriteFile.str());
  }
  cPreLoadManager::sharedClass()->AddPreLoads(files);
}

}  // namespace

cLobbyScene* lobbyScene() { return sceneManager().find<cLobbyScene>(SCENE::Lobby); }

bool cLobbyScene::init() {
  cSceneBase::init();
  BuildBaseUI(isFeatureOn(eLOCALIZE_FUNCID::LuckyItem) ? "lobbyBg_5" : "lobbyBg_5_off", "myInforBg",
              {this, &cLobbyScene::OnCommand});
  return true;
}

bool cLobbyScene::RestoreScene(const cLobbyScene* old) {
  if (!old) return false;
  // Copies only the LobbyState part. The child nodes and the layout stay those of the new scene.
  LobbyState::operator=(*old);
  // The queue comes along with the state but the old scene's timer does not, so it has to be
  // started again.
  if (!popupQueue_.empty()) schedulePopups();
  // Notices that came with the login are still open, since the entering touch went past them.
  for (Node* child : old->getChildren()) {
    if (const auto* notices = dynamic_cast<cAdminMessagePopup*>(child)) showNotices(notices->messages());
  }
  return true;
}

bool cLobbyScene::isCurrent() const { return sceneManager().getCurScene() == this; }

void cLobbyScene::StartScene() {
  setPlaying({.kind = Play::None});
  setRankListType(RankListType::Friends);
  setAllRankMySort(true);
  setCheckAllRankListADD(false);
  preloadSprites();
  RemovePopup();
  // Everything below waits for the login in this case, including the hub's requests.
  if (!global().getIsLogin() && global().getCheckFacebookLogin()) return ConnectToSNS();

  global().setUpdateGiftListTime(kGiftListRefreshSeconds);
  global().DeleteAllPrevScene();
  // Has to come before enterHub, which refreshes the friends; clearing later would drop what that
  // brought.
  ClearFriendList();
  enterHub();
  if (myUser().tutorialDone && !myUser().guideDone) offerGuide();
  setFirstDelay(false);
  showGiftPointNotice(PopSpData());
  if (global().getIsLogin()) cZantorqManager::GetRunParam();
}

// Without a login this ends at the login buttons.
void cLobbyScene::enterHub() {
  UpdateLobby();
  UpdateButton();
  RefreshFriendList();
  SendMailBoxList();
  SendReceiveSPList();
  SendSendSPList();
  // A daily item of zero or null means there is nothing to show.
  if (getDailyItem()) SetDaily(getDailyAddMoney(), getDailyItem());
}

void cLobbyScene::EndScene() {
  stopAwaitingTouch();
  ClearFriendList();
  ClearSpDataQueue();
  stopObservingLogin();
}

// The player came back from the platform's app without having logged in there.
void cLobbyScene::ResumeScene() {
  // The observer flag tells that a login was still being waited for, so an ordinary return to the
  // game does nothing here.
  if (getIsNotificationObserver()) SetLogin();
}

void cLobbyScene::OnReceive(Packet& packet) {
  // Every receiver gets every packet, with no stop at the first that knows it. Each one has to
  // pass over messages that are not its own.
  for (const auto receive : {receiveLoginMessage, receiveAccountMessage, receiveResultMessage, receiveItemMessage,
                             receiveNoticeMessage, receiveRankMessage, receiveSocialMessage}) {
    receive(*this, packet);
  }
}

void cLobbyScene::keyBackClicked() {
  getRoot()->removeChildByTag(LobbyChild::ClosedByBackKey);
  cMessageBox::ShowMessageBoxTerminate();
  // Comes after the new message box is opened, so that a blocked-user popup still gets the touches
  // ahead of it.
  if (cBlockedUserPopup* blocked = global().getBlockMsgBox()) blocked->changeTouchPriority(touch_priority::kAboveMenus);
}

// Refusing the touch here also keeps ccTouchEnded from being called, so nobody enters before the
// connection is ready.
bool cLobbyScene::ccTouchBegan(const Touch&) { return getConnectState() == ConnectState::Ready; }

void cLobbyScene::ccTouchEnded(const Touch&) {
  playEffect(SE::Click);
  stopAwaitingTouch();
  // A player without a character leaves for the creation screen before the login screen is closed
  // or the delay begins.
  if (global().getIsCreateCharacter()) return changeScene(SCENE::CharCreate);
  CloseConnect();
  setFirstDelay(true);
  scheduleOnce(&cLobbyScene::DisableFirstDelay, kFirstDelaySeconds);
}

void cLobbyScene::showLayout(Layout kind, std::string_view file, std::string_view name) {
  const bool isHub = kind == Layout::Hub;
  for (Node* part : {getInfor(), getBG()}) {
    // Either part may be missing, so each is checked.
    if (part) part->setIsVisible(isHub);
  }
  if (!isHub) sceneManager().BuildOption(false);

  // The old layer has to leave the root before the pointer to it is overwritten.
  getRoot()->removeChild(m_UILayer);
  m_UILayer = CCVxUILayerEx::simpleUI(file, name);
  // Set even if the file gave no layer, so m_UILayer can be null while a kind is recorded.
  layoutKind_ = kind;
  if (!m_UILayer) return;
  m_UILayer->setCommandTarget(this, &cLobbyScene::OnCommand);
  getRoot()->addChild(m_UILayer, isHub ? Tag(0) : Tag(LobbyDepth::LoginScreen));
}

}  // namespace quenza
