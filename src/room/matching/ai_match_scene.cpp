/*
 * Lets the player pick an opponent and a board, takes a clover at the start, and moves on to
 * loading once the clover's animation ends. The choice is kept in the global play state through
 * choose, and the opponent on screen is drawn from there. Between payment and loading
 * m_AlreadyStart is set: commands are ignored, and leaving the scene or a friend's accepted
 * invitation gives the clover back. The order of clearing that flag and changing the scene decides
 * whether the clover is kept.
 */
#include "room/matching/ai_match_scene.h"

#include "engine/key_value_store.h"
#include "net/net.h"
#include "room/matching/map_carousel.h"
#include "room/matching/matching_common.h"
#include "script/script_mgr.h"
#include "shell/playing.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/option.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "ui/command_table.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

struct Opponent {
  const char* pictureTrack;
  const char* nameTrack;
  const char* levelText;
};

// By difficulty, from 1.
constexpr std::array kOpponents{Opponent{"<scene>Cha_1", "<scene>Cha_Text", "s2401"},
                                Opponent{"<scene>Cha_3", "<scene>Cha_Text2", "s2402"},
                                Opponent{"<scene>Cha_2", "<scene>Cha_Text3", "s2403"}};

constexpr auto kRewardText = "s2420";
constexpr auto kCloverIcon = "<scene>Clover";
constexpr Vec2 kCloverPosition{610, 108};
constexpr int kCloverDepth = 5;

// Difficulties 1 to 3 become indexes 0 to 2. A difficulty of 0 wraps round to a huge unsigned
// index, so one comparison rejects values on both sides and gives null.
const Opponent* chosenOpponent() {
  const size_t index = global().getAiDifficulty() - 1;
  return index < kOpponents.size() ? &kOpponents[index] : nullptr;
}

// The member pointer picks which track name to use, so the same loop serves the pictures and the
// names. The chosen entry is recognised by its address in kOpponents. Without a valid choice the
// tracks keep their hidden flags.
void showChosenTrack(CCVxSprite& sprite, const char* Opponent::*track, bool settled) {
  const Opponent* chosen = chosenOpponent();
  for (const Opponent& opponent : kOpponents) {
    XOverrideTrackInfo* info = sprite.aniGetOverrideTrackInfo(opponent.*track);
    if (info && chosen) info->hidden = &opponent != chosen;
  }
  sprite.replayAnimation();
  // Setting the progress to 1 jumps to the end of the animation that was just restarted, which
  // skips the entrance.
  if (settled) sprite.aniSetProgressRatio(1);
}

}  // namespace

bool cAiMatchScene::init() {
  cSceneBase::init();
  const CommandHandler onCommand{this, &cAiMatchScene::OnCommand};
  BuildBaseUI("lobbyBg_7", "myInforBg", onCommand);
  // The map information is reloaded before it is asked, because the answer decides which of two
  // layouts is built.
  global().getEnableMapInfo().Reload();
  const bool hasChoice = global().getEnableMapInfo().CanSelectMap();
  m_UILayer = CCVxUILayerEx::simpleUI(kMatchingFile, hasChoice ? "start_single" : "start_single_off");
  carousel_ = MapCarousel::node(m_UILayer, "_SinglePlay", onCommand);
  m_SprAiCharacter = CCVxSprite::spriteMultiSceneWithFile(kMatchingFile, "single_Cha");
  m_SprAiCharacterName = CCVxSprite::spriteMultiSceneWithFile(kMatchingFile, "single_Text");
  if (!carousel_ || !m_SprAiCharacter || !m_SprAiCharacterName) return false;

  m_UILayer->setCommandTarget(onCommand);
  m_UILayer->addChild(m_SprAiCharacter);
  m_UILayer->addChild(m_SprAiCharacterName);
  getRoot()->addChild(carousel_);
  getRoot()->addChild(m_UILayer);
  return true;
}

void cAiMatchScene::StartScene() {
  // The carousel is reset first, since choose reads the board from it. Passing the current
  // difficulty keeps that and records the board.
  carousel_->reset();
  choose(global().getAiDifficulty());
  UpdateTitle(titleOfSelectedStake());
  m_UILayer->setControlVisible(kCloverIcon, true);
  refreshAiCharacter(true);
}

void cAiMatchScene::EndScene() {
  // After a completed start the flag is already cleared and this returns no clover; it matters
  // when the scene is left while the clover is still flying.
  takeBackStart();
  global().SetSelfkickUserDescription(KickReason::None);
}

void cAiMatchScene::keyBackClicked() { pressBackButton(*this); }

void cAiMatchScene::OnCommand(Node* sender, const std::string& command) {
  constexpr auto leave = [](cAiMatchScene&) { changeScene(SCENE::MatchMode); };
  static const CommandTable<cAiMatchScene> kCommands{
      {"<btn>Exit", leave},
      {"<btn>cancelSingle", leave},
      {"<btn>lobbyBack", leave},
      {"<btn>startSingle", &cAiMatchScene::PlayGo},
      {"<btn>Lv_R", &cAiMatchScene::changeDifficulty, 1},
      {"<btn>Lv_L", &cAiMatchScene::changeDifficulty, -1},
  };
  // Once the clover is taken there is no way back.
  if (guideHoldsTouches() || m_AlreadyStart) return;
  playEffect(SE::Click);
  // Commands that the table does not know are offered to the carousel, whose buttons report here
  // too.
  if (!kCommands.dispatch(this, sender, command)) carousel_->OnCommand(sender, command);
}

void cAiMatchScene::choose(int difficulty) {
  setPlaying({.kind = Play::Computer, .board = carousel_->getMapKind(), .difficulty = difficulty});
}

void cAiMatchScene::changeDifficulty(int step) {
  constexpr int kCount = kOpponents.size();
  // Adding the count keeps the left side of % from going negative, which would give a negative
  // remainder. From 1 a step of -1 gives (0 - 1 + 3) % 3 + 1 = 3, and from 3 a step of 1 gives (2
  // + 1 + 3) % 3 + 1 = 1.
  choose((global().getAiDifficulty() - 1 + step + kCount) % kCount + 1);
  refreshAiCharacter(false);
}

void cAiMatchScene::refreshAiCharacter(bool settled) {
  showChosenTrack(*m_SprAiCharacter, &Opponent::pictureTrack, settled);
  showChosenTrack(*m_SprAiCharacterName, &Opponent::nameTrack, settled);
  refreshDifficulty();
}

void cAiMatchScene::refreshDifficulty() {
  if (const Opponent* opponent = chosenOpponent()) m_UILayer->setText("<_text>level", tr(opponent->levelText));
  const _AI_REWARD_INFO* reward = global().aiReward(global().getAiDifficulty());
  m_UILayer->setText("<_text>gold tip", trf(kRewardText, reward ? reward->minGold : 0, reward ? reward->maxGold() : 0));
}

// The check comes before anything is changed, so a player sent to the shop has no start to undo.
// Calling choose again records the board that the carousel shows at this moment.
void cAiMatchScene::PlayGo() {
  if (!global().CheckSPoint()) return sceneManager().BuildGotoShop(Currency::Clovers);
  m_AlreadyStart = true;
  cNet::sharedClass()->beginRoomRequest(false);
  sceneManager().BuildIndicator(true);
  choose(global().getAiDifficulty());
  KeyValueStore::shared().setInt(store_key::kLastPlayDifficulty, global().getAiDifficulty());
  KeyValueStore::shared().flush();
  spendCloverLocally();
  // Taken after the spending, so that returnClover can tell whether the count has changed since.
  cloversLeft_ = myUser().clovers;
  UpdateBaseUI();

  auto* effect = CCVxSprite::spriteMultiSceneWithFile(kEntryFeeFile, "GameUse_1");
  // Without a playable effect there is no animation end to wait for, so loading begins at once.
  if (!effect || effect->getIndex() < 0) return startInGameLoading();
  m_UILayer->setControlVisible(kCloverIcon, false);
  effect->setPosition(kCloverPosition);
  effect->playEndTarget(this, &cAiMatchScene::startInGameLoading);
  effect->playAnimation();
  getRoot()->addChild(effect, kCloverDepth);
  cloverEffect_ = effect;
}

void cAiMatchScene::takeBackStart() {
  // The effect goes first, so that its end can no longer start the loading. The exchange then
  // makes a second call harmless: only the first one after a start returns the clover.
  getRoot()->removeChild(cloverEffect_);
  if (!std::exchange(m_AlreadyStart, false)) return;
  m_UILayer->setControlVisible(kCloverIcon, true);
  returnClover();
  UpdateBaseUI();
}

void cAiMatchScene::returnClover() const {
  // With 5 clovers a start leaves 4, and 4 is remembered. If the count is still 4, it goes back to
  // 5; any other number came from elsewhere and is left alone.
  if (myUser().clovers == cloversLeft_) ++myUser().clovers;
}

void cAiMatchScene::startInGameLoading() {
  if (global().getIsfriendInviteOK()) return takeBackStart();  // accepted while the clover flew
  // Cleared before the scene changes, so that EndScene finds no start to take back and the clover
  // stays spent.
  m_AlreadyStart = false;
  global().getRoomInfo()->mapKind = global().getSelectMapKind(true);
  sceneManager().BuildIndicator(false);
  changeScene(SCENE::InGameLoading);
}

}  // namespace quenza
