#include "shell/scene_manager.h"

#include "base/log.h"
#include "engine/director.h"
#include "engine/text_field.h"
#include "net/net.h"
#include "protocol/packet.h"
#include "rules/room_rules.h"
#include "shell/boot/in_game_loading_scene.h"
#include "shell/boot/intro_scene.h"
#include "shell/boot/patch_scene.h"
#include "shell/boot/re_connect_scene.h"
#include "shell/dialogs/message_box.h"
#include "state/global.h"
#include "state/localize_manager.h"

namespace quenza {
namespace {

constexpr float kFadeSeconds = 0.2f;

// A player may go there from a room and keep the seat.
bool leadsBackToTheRoom(SCENE scene) {
  constexpr std::array kScreens{SCENE::Shop, SCENE::Inventory, SCENE::InventoryDice, SCENE::LuckyItem};
  return std::ranges::count(kScreens, scene) > 0;
}

cSceneBase* screenOf(Scene* scene) { return scene ? scene->getChildByTag<cSceneBase>(cSceneBase::kLayerTag) : nullptr; }

// The player does not leave these by choice, so a box there may have just come up.
bool passesByItself(SCENE scene) { return scene == SCENE::Reconnect || scene == SCENE::InGameLoading; }

// What holds on every screen until the player has answered it. It may still be opening.
std::vector<RefPtr<Node>> takeUnanswered(cSceneBase* screen) {
  std::vector<RefPtr<Node>> boxes;
  if (!screen) return boxes;
  std::ranges::copy_if(screen->getChildren(), std::back_inserter(boxes), [](const RefPtr<Node>& child) {
    return child->getTag() == Tag(OverlayTag::ConnectionNotice) ||
           (passesByItself(currentSceneId()) && dynamic_cast<const cMessageBox*>(child.get()));
  });
  for (const RefPtr<Node>& box : boxes) box->removeFromParent(false);
  return boxes;
}

}  // namespace

void cSceneManager::Init() {
  if (!scenes_.empty()) return;
  registerScene(SCENE::Intro, cIntroScene::scene());
  registerScene(SCENE::Patch, cPatchScene::scene());
  registerScene(SCENE::Reconnect, cReConnectScene::scene());
}

void cSceneManager::RestoreScene(SCENE keep) {
  auto factories = shellHooks().sceneFactories;
  factories[SCENE::InGameLoading] = cInGameLoadingScene::scene;
  if (keep == SCENE::Game) factories.erase(keep);
  const RefPtr<cSceneBase> oldLobby = find<cSceneBase>(SCENE::Lobby);
  // The old screens go first, so that none of them undoes in its destructor what its successor has set up. Only the
  // lobby, which undoes nothing, stays until its news have been taken over.
  for (const auto& [id, make] : factories) scenes_.erase(id);
  for (const auto& [id, make] : factories) registerScene(id, make());
  shellHooks().lobby.takeOverNews(find<cSceneBase>(SCENE::Lobby), oldLobby);
}

void cSceneManager::registerScene(SCENE id, Scene* scene) {
  if (scene) scenes_[id] = scene;
}

Scene* cSceneManager::GetScene(SCENE id, bool start) {
  const auto found = scenes_.find(id);
  if (found == scenes_.end()) {
    logError("Not Exist Scene = {}", static_cast<int>(id));
    return nullptr;
  }
  if (start) {
    setCurScene(screenOf(found->second));
    curScene_->StartScene();
  }
  return found->second;
}

cSceneBase* cSceneManager::GetSceneBase(SCENE id) { return screenOf(GetScene(id)); }

Layer* cSceneManager::currentRoot() const { return curScene_ ? curScene_->getRoot() : nullptr; }

void cSceneManager::ChangeScene(SCENE id) {
  if (CLocalizeManager::sharedClass()->checkUpdateFuncEnableInfo(id)) return;
  id = detourThroughLoading(id);
  vxHideSoftKeyboard();
  const RefPtr<Scene> target = GetScene(id);
  if (!target) return;

  const std::vector<RefPtr<Node>> unanswered = takeUnanswered(curScene_);
  if (curScene_) {
    curScene_->EndScene();
    closeOverlays(*curScene_);
  }
  if (shown_ != target.get()) {
    shown_ = target.get();
    Director::shared().replaceScene(target, id == SCENE::Patch ? 0 : kFadeSeconds);
  }
  setCurScene(screenOf(target));
  setCurSceneID(id);
  if (!leadsBackToTheRoom(id)) global().setIsRoomMove(false);
  // The intro, where most answers lead, starts over anyway.
  if (id != SCENE::Intro) {
    for (const RefPtr<Node>& box : unanswered) curScene_->addChild(box);
  }

  curScene_->UpdateBaseUI();
  curScene_->StartScene();
  BuildIndicator(false);
  BuildFriendInvite(true);
  BuildGotoShop(std::nullopt);
}

// A room is entered by way of the loading scene when its board is not the one that was loaded last, and always in
// easy mode, where the loading scene is also the waiting room.
SCENE cSceneManager::detourThroughLoading(SCENE target) {
  const bool firstTry = !getInGameLoading();
  setInGameLoading(target == SCENE::Room);
  if (target != SCENE::Room) return target;

  const bool otherBoard = firstTry && getMapKind() != global().getRoomInfo()->mapKind;
  return otherBoard || global().getSelectSeedType() == kEasyStake ? SCENE::InGameLoading : target;
}

void cSceneManager::PauseScene() {
  if (curScene_) curScene_->PauseScene();
}

void cSceneManager::ResumeScene() {
  if (curScene_) curScene_->ResumeScene();
}

void cSceneManager::RecvPacketProcess(Packet& packet) {
  if (packet.id() == MessageId::Heartbeat) return answerHeartbeat();
  for (const auto& [id, scene] : scenes_) screenOf(scene)->OnReceive(packet);
}

void cSceneManager::answerHeartbeat() {
  cNet* net = cNet::sharedClass();
  if (net->checkServerScoket()) net->SendCS_HEARTBEAT_RES();
  if (net->checkMasterScoket()) net->SendCM_HEARTBEAT_RES();
}

}  // namespace quenza
