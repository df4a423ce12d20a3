/*
 * Lets the player choose a mode, a way to play and a board, then asks for a room. A mode button
 * unfolds in a chain: ShowMatch plays its animation, ShowBtn the ones of the team and solo
 * buttons, and BtnAniEnd puts the real buttons in their place. PlayGo gathers the choices, with
 * the board from the carousel, and RoomEntry handles the answers. The Multi property holds the
 * chosen mode, from which the names of its controls are formed.
 */
#include "room/matching/match_scene.h"

#include "net/net.h"
#include "room/matching/map_carousel.h"
#include "room/matching/matching_common.h"
#include "room/matching/room_entry.h"
#include "rules/item_info.h"
#include "rules/room_rules.h"
#include "script/script_mgr.h"
#include "shell/playing.h"
#include "shell/scene_manager.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/option.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "ui/command_table.h"
#include "widgets/popup_ex.h"

namespace quenza {
namespace {

// Each is there once for each mode.
constexpr auto kModeButton = "<btn>Match%d";
constexpr auto kModeAnimation = "<scene>Match%d_Ani";
constexpr auto kTeamButton = "<btn>PlayTeam%d";
constexpr auto kTeamAnimation = "<scene>PlayTeam%d_Ani";
constexpr auto kSoloButton = "<btn>PlaySolo%d";
constexpr auto kSoloAnimation = "<scene>PlaySolo%d_Ani";

constexpr int kChooserDepth = 4;
constexpr float kChooserIntroShare = 0.3f;

// The controls count from 1 and the modes from 0, so Friends, with value 1, belongs to
// "<btn>Match2".
int controlNumber(MatchMode mode) { return static_cast<int>(mode) + 1; }

}  // namespace

bool cMatchScene::init() {
  cSceneBase::init();
  const CommandHandler onCommand{this, &cMatchScene::OnCommand};
  BuildBaseUI("lobbyBg_3", "myInforBg", onCommand);
  // Comes first, because both the choice of layout and the carousel's init depend on the loaded
  // list.
  global().getEnableMapInfo().Reload();
  m_UILayer =
      CCVxUILayerEx::simpleUI(kMatchingFile, global().getEnableMapInfo().CanSelectMap() ? "start" : "start_off");
  carousel_ = MapCarousel::node(m_UILayer, "", onCommand);
  // Covers a missing layout too, since the carousel's init fails without one.
  if (!carousel_) return false;

  m_UILayer->setCommandTarget(onCommand);
  carousel_->onTouchOutside = {this, &cMatchScene::InvisibleSoloSelectUI};
  getRoot()->addChild(carousel_);
  getRoot()->addChild(m_UILayer);
  return true;
}

// The screen object may be started again after a visit, so everything the last one left open is
// folded, rebuilt or reset here.
void cMatchScene::StartScene() {
  setPlaying({.kind = Play::Automatic, .stake = global().getSelectSeedType()});
  UpdateTitle(titleOfSelectedStake());
  foldModes();
  EnableMatch();
  global().ShowKickMessage();
  userOptions().AddAppMatchOpencount();
  setMatchGuide(*this, userOptions().getAppMatchOpencount() <= 1);
  buildSoloSelectUI();
  carousel_->reset();
  offerItemAfterLosingStreak();
}

// Gives up a room request that PlayGo may have begun.
void cMatchScene::EndScene() {
  cNet::sharedClass()->dropRoomRequest();
  forgetLosingStreak();
}

void cMatchScene::OnReceive(Packet& packet) { RoomEntry().OnReceive(packet); }

void cMatchScene::keyBackClicked() { pressBackButton(*this); }

void cMatchScene::OnCommand(Node* sender, const std::string& command) {
  // The first solo button opens the choice of a player count, while that of the friends mode fits
  // only the pattern and plays at once with any count. In "<btn>%dp" the number in the name
  // becomes maxPlayers, so "<btn>3p" calls PlayGo with 3.
  static const CommandTable<cMatchScene> kCommands{
      {"<btn>lobbyBack", [](cMatchScene&) { changeScene(SCENE::MatchMode); }},
      {"<btn>lobbyExit", [](cMatchScene&) { changeScene(SCENE::Lobby); }},
      {"<btn>Match1", &cMatchScene::ShowMatch, MatchMode::Automatic},
      {"<btn>Match2", &cMatchScene::ShowMatch, MatchMode::Friends},
      {kTeamButton, &cMatchScene::PlayGo, kMaxSeats, GameType::Team},
      {"<btn>PlaySolo1", &cMatchScene::showSoloSelectUI},
      {kSoloButton, &cMatchScene::PlayGo, kAnyPlayerCount, GameType::Solo},
      {"<btn>%dp", &cMatchScene::PlayGo, GameType::Solo},
      {"<btn>random", &cMatchScene::PlayGo, kAnyPlayerCount, GameType::Solo},
  };
  if (guideHoldsTouches()) return;
  playEffect(SE::Click);
  // Has to run before the dispatch: afterwards it would hide the chooser that showSoloSelectUI has
  // just started.
  InvisibleSoloSelectUI();
  // What the table does not know may be for the carousel, such as its help button or the close
  // button of the help.
  if (!kCommands.dispatch(this, sender, command)) carousel_->OnCommand(sender, command);
}

// May be called while the carousel is rolling; getMapKind then gives the board that is coming in,
// not the one leaving.
void cMatchScene::PlayGo(int maxPlayers, GameType gameType) {
  setPlaying({.kind = getMulti() == MatchMode::Friends ? Play::Friends : Play::Automatic,
              .stake = global().getSelectSeedType(),
              .type = gameType,
              .board = carousel_->getMapKind(),
              .players = maxPlayers});
  forgetLosingStreak();
  cNet::sharedClass()->beginRoomRequest(false);
  RoomEntry::ask();
}

void cMatchScene::ShowPopUp(ShopPopupType type, const _ITEM_INFO* item, bool sale) {
  // While the guide's script is in use, offers of tickets and clovers are swallowed. Other items,
  // and calls without an item, go on to the base class.
  const bool isEntryFee = item && (item->type == ItemType::BusinessTicket || item->type == ItemType::FirstClassTicket ||
                                   item->type == ItemType::Clovers);
  if (isEntryFee && scriptMgr().GetUseOutGameScript()) return;
  cSceneBase::ShowPopUp(type, item, sale);
}

// For the friends mode "<btn>PlayTeam%d" becomes "<btn>PlayTeam2".
std::string cMatchScene::ofChosenMode(std::string_view controlFormat) const {
  return formatText(controlFormat, controlNumber(getMulti()));
}

void cMatchScene::foldModes() {
  for (const MatchMode mode : {MatchMode::Automatic, MatchMode::Friends}) {
    m_UILayer->setControlVisible(formatText(kModeButton, controlNumber(mode)), true);
    for (const char* format : {kModeAnimation, kTeamAnimation, kSoloAnimation, kTeamButton, kSoloButton}) {
      const std::string name = formatText(format, controlNumber(mode));
      m_UILayer->setControlVisible(name, false);
      // An animation left running would call ShowBtn or BtnAniEnd at its end, and these would
      // unfold whichever mode is chosen by then.
      if (CCVxSprite* animation = m_UILayer->sprite(name)) animation->stopAnimation();
    }
  }
}

// Playing with friends needs a platform login; without one the button is disabled and a hint takes
// the place of its caption.
void cMatchScene::EnableMatch() {
  const bool hasFriends = isPlatformLogin();
  m_UILayer->setControlEnabled("<btn>Match2", hasFriends);
  m_UILayer->setControlVisible("<_text>friendplay", hasFriends);
  m_UILayer->setControlVisible("<text>need_Pindor_login", !hasFriends);
}

// Folding first brings back the button of the mode chosen before; then only the new mode's button
// makes way for its animation.
void cMatchScene::ShowMatch(MatchMode mode) {
  foldModes();
  setMulti(mode);
  m_UILayer->setControlVisible(ofChosenMode(kModeButton), false);
  if (CCVxSprite* animation = m_UILayer->playControl(ofChosenMode(kModeAnimation))) {
    animation->playEndTarget(this, &cMatchScene::ShowBtn);
  }
}

void cMatchScene::ShowBtn() {
  m_UILayer->playControl(ofChosenMode(kSoloAnimation));
  // Both animations start together, but only the end of the team's is awaited; BtnAniEnd then
  // swaps both for their buttons.
  if (CCVxSprite* animation = m_UILayer->playControl(ofChosenMode(kTeamAnimation))) {
    animation->playEndTarget(this, &cMatchScene::BtnAniEnd);
  }
}

void cMatchScene::BtnAniEnd() {
  m_UILayer->setControlsVisible({ofChosenMode(kTeamAnimation), ofChosenMode(kSoloAnimation)}, false);
  m_UILayer->setControlsVisible({ofChosenMode(kTeamButton), ofChosenMode(kSoloButton)}, true);
}

// Runs at each start, so the sprite and popup of the last visit are removed before new ones are
// added. Both begin hidden.
void cMatchScene::buildSoloSelectUI() {
  removeChild(m_SoloCountSelectSpr);
  removeChild(m_SoloCountSelectPopup);
  m_SoloCountSelectSpr = CCVxSprite::spriteMultiSceneWithFile(kMatchingFile, "solo_mode");
  m_SoloCountSelectPopup = CCVxPopupEx::simplePopup(kMatchingFile, "solo_mode_bg", false);
  if (m_SoloCountSelectPopup) {
    m_SoloCountSelectPopup->adjustUINodeToPivot(false);
    m_SoloCountSelectPopup->skipOpenAction();
    m_SoloCountSelectPopup->setCommandTarget(this, &cMatchScene::OnCommand);
  }
  addChild(m_SoloCountSelectSpr, kChooserDepth);
  addChild(m_SoloCountSelectPopup, kChooserDepth);
  InvisibleSoloSelectUI();
}

void cMatchScene::showSoloSelectUI() {
  if (!m_SoloCountSelectSpr || !m_SoloCountSelectPopup) return;
  m_SoloCountSelectSpr->setIsVisible(true);
  m_SoloCountSelectSpr->replayAnimation();
  // The popup takes over after 30 percent of the animation: one of 2 seconds gives way after 0.6.
  scheduleOnce(&cMatchScene::EndSoloCountAnimation, kChooserIntroShare * m_SoloCountSelectSpr->aniGetLength());
}

void cMatchScene::EndSoloCountAnimation() {
  m_SoloCountSelectSpr->setIsVisible(false);
  m_SoloCountSelectPopup->setIsVisible(true);
}

// The timer is cancelled first, or the popup would still appear after the chooser was dismissed.
// Commands, touches beside the carousel and a rebuild all come through here.
void cMatchScene::InvisibleSoloSelectUI() {
  unschedule(&cMatchScene::EndSoloCountAnimation);
  if (m_SoloCountSelectSpr) m_SoloCountSelectSpr->setIsVisible(false);
  if (m_SoloCountSelectPopup) m_SoloCountSelectPopup->setIsVisible(false);
}

}  // namespace quenza
