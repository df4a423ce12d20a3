// The countdown that sends a dawdler away, and the effect with which a game starts.
#include "room/matching/matching_common.h"
#include "room/waiting/room_common.h"
#include "room/waiting/room_item_scene.h"
#include "room/waiting/room_scene.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/sprite_act.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kTimerPlace = "<layer>dTimer";
constexpr auto kWarning = "<scene>idleWarning";
constexpr auto kMasterWarningText = "roomIdleHost";
constexpr auto kGuestWarningText = "roomIdleGuest";
constexpr float kTickSeconds = 1;
// UpdateScene() adds about one second per tick, so the eleventh counted tick reaches the limit.
constexpr float kCountdownSeconds = 11;

constexpr std::array kFeeEffects{"GameUse_1", "GameUse_2", "GameUse_3"};  // by stake
constexpr Vec2 kFeePlace{539, 108};
constexpr Vec2 kFriendMasterFeePlace{613, 108};
constexpr int kFeeDepth = 5;

CCVxSpriteACT* playFeeEffect(Node& parent, std::string_view name, Vec2 place) {
  auto* effect = CCVxSpriteACT::spriteMultiSceneWithFile(kEntryFeeFile, name);
  if (!effect) return nullptr;
  effect->setPosition(place);
  effect->setVolatilize(true);
  effect->playAnimation();
  parent.addChild(effect, kFeeDepth);
  return effect;
}

}  // namespace

// Ending the old countdown first removes its bar and its schedule, so two never run together. The
// time of 0 is what tells UpdateScene() to create the bar at its next counted tick.
void cRoomScene::StartReadyCheck() {
  EndReadyCheck();
  setReadyTime(0);
  if (!currentRoom().friendRoom) schedule(&cRoomScene::UpdateScene, kTickSeconds);
}

void cRoomScene::EndReadyCheck() {
  RemoveTimer();
  unschedule(&cRoomScene::UpdateScene);
}

void cRoomScene::UpdateScene(float seconds) {
  // A guest's schedule keeps ticking without counting until the start timeout is set, and the full
  // time begins only then.
  if (!global().IsMaster() && !getStartTimeOut()) return;
  if (getReadyTime() == 0) CreateTimer();
  setReadyTime(getReadyTime() + seconds);
  if (getReadyTime() < kCountdownSeconds) return;
  // Stopped before leaving, so that no further tick can ask to leave again.
  EndReadyCheck();
  global().SetSelfkickUserDescription(KickReason::ReadyTimeout);
  OnOutRoom();
}

// If the layer or the sprite is missing there is neither bar nor warning, but the countdown goes
// on.
void cRoomScene::CreateTimer() {
  auto* bar = m_UILayer ? CCVxSprite::spriteMultiSceneWithFile(kTimerBarFile, "BgTimer") : nullptr;
  if (!bar) return;
  bar->setName("BgTimer");
  // The speed stretches the animation over the 10 seconds that remain after the first tick: a
  // length of 30 gives a speed of 3.
  bar->m_fSpeed = bar->aniGetLength() / (kCountdownSeconds - kTickSeconds);  // it appears at the first tick
  bar->playAnimation();
  m_UILayer->setControlChild(kTimerPlace, bar);
  m_UILayer->setText("<_text>idleWarning", tr(global().IsMaster() ? kMasterWarningText : kGuestWarningText));
  m_UILayer->setControlVisible(kWarning, true);
}

void cRoomScene::RemoveTimer() {
  if (!m_UILayer) return;
  m_UILayer->setControlChild(kTimerPlace, nullptr);
  m_UILayer->setControlVisible(kWarning, false);
}

// The effects lie on the layout, so that one that the game cuts short is gone when the player comes back.
void cRoomScene::SetStartEffect() {
  EndReadyCheck();
  if (!m_UILayer) return;
  // Locked so that the player cannot leave, start or withdraw while the effect plays.
  for (const auto* name : {"<btn>closeBtn", "<btn>start", "<btn>release"}) m_UILayer->setControlEnabled(name, false);
  if (m_RoomItemScene) m_RoomItemScene->SetReady(true);
  playEffect(SE::PlayStart);
  // Kept now, before the game can change the experience.
  global().setBeforeExp(myUser().experience);

  const int stake = currentRoom().stake;
  // The stake is an index into kFeeEffects, so a value outside 0 to 2 stops here.
  if (stake < 0 || stake >= std::ssize(kFeeEffects)) return;
  // A master who pays with a friend ticket sees this effect as well as the clover fee, which is
  // then drawn further right in a friend room.
  if (stake != kEconomyStake && global().IsMaster() && costsFriendTicket()) {
    playFeeEffect(*m_UILayer, "GameItem_1", kFeePlace);
  }
  auto* fee = playFeeEffect(*m_UILayer, kFeeEffects[stake], isFriendRoomMaster() ? kFriendMasterFeePlace : kFeePlace);
  // The fee effect alone leads on to StartGame(); the ticket effect has no end target.
  if (fee) fee->playEndTarget(this, &cRoomScene::StartGame);
}

void cRoomScene::StartGame(Node* effect) {
  // The amount is taken off before the two displays are refreshed, or they would show the old
  // balance.
  spendCloverLocally();
  UpdateBaseUI();
  if (m_RoomItemScene) m_RoomItemScene->UpdateRoomMoney();
  effect->removeFromParent();
}

}  // namespace quenza
