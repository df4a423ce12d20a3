/*
 * Leads the draw game through three popups, each replacing the one before: the introduction of the
 * fate, the step where the drawer may press start, and the roulette. The record stored by
 * InitBokbulbok supplies the kind and the target to the later steps, so it must run before
 * playRoulette. Timers carry the introduction to the second step and the roulette to its end, but
 * playRoulette may cut in earlier. The drawer's client sends a request on the start button and,
 * without auto play, a confirmation at the end.
 */
#include "result/bonus/bokbulbok.h"
#include "base/random.h"
#include "engine/actions.h"
#include "game/scene_game.h"
#include "game/ui_hud.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "ui/command_table.h"
#include "ui/sprite_actions.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr auto kFile = "spr/GameBokbulbok.vxspr";
constexpr auto kIntroduction = "Step_01";
constexpr auto kRoulette = "Step_03_Usertype";
constexpr auto kDrawerText = "s2708";
// Indexed by kind - 1. Kinds 7, 8 and 9 share one text.
constexpr std::array<std::string_view, kDrawKindCount> kInfoTexts{"s2625", "s2626", "s2624", "s2623", "s2622",
                                                                  "s2621", "s2616", "s2616", "s2616", "s2620",
                                                                  "s2619", "s2618", "s2617"};

constexpr int kSpinStyles = 3;
constexpr int kBannerDepth = 100;
constexpr float kInfoFadeSeconds = 0.3f;
constexpr float kSquareBrightenSeconds = 0.5f;
// A step ends this long before its animation does.
constexpr float kIntroductionLeadSeconds = 0.5f;
constexpr float kRouletteLeadSeconds = 1;

// The records count from 1: number 3 of 4 gives index 2, while 0 or 5 gives none.
std::optional<int> indexOf(Tag number, int count) {
  return number >= 1 && number <= count ? std::optional(number - 1) : std::nullopt;
}

// The file has a layout for each target that it knows, one after the other.
std::optional<int> rouletteOf(Tag target) {
  const CCVxSpriteACT* file = CCVxSpriteACT::spriteWithFile(kFile);
  // Layouts are counted from the first one on, for as long as the prefix matches. With four of
  // them, target 3 opens first + 2, and target 5 gives nothing.
  const int first = file ? file->getMultiSceneNo(std::string(kRoulette) + "1") : -1;
  if (first < 0) return std::nullopt;
  int count = 0;
  while (file->getMultiSceneName(first + count).starts_with(kRoulette)) ++count;
  const auto index = indexOf(target, count);
  return index ? std::optional(first + *index) : std::nullopt;
}

float lengthOf(const CCVxPopupX& step) { return step.getLayoutSprite()->getMultiSceneLength(step.getLayoutName()); }

}  // namespace

void cBokbulbok::InitBokbulbok(const SScBokbulbokCardOpen& start) {
  m_BokbulbokData = start;
  m_Pnum = global().GetPNum_ByServPN(start.serverSeat);
  if (openStep(kIntroduction)) {
    introduceFate();
    scheduleOnce(&cBokbulbok::step0_End, lengthOf(*step_) - kIntroductionLeadSeconds);
  }
  darkenGame();
  pauseTurn();
}

bool cBokbulbok::openStep(SpriteItem layout) {
  removeChild(step_);
  step_ = CCVxPopupX::simplePopup(kFile, layout);
  // step_ is null from here on, so a caller must not touch its controls after a false.
  if (!step_) return false;
  step_->adjustUINodeToPivot(true);
  step_->skipOpenAction();
  step_->m_bClaimOutsideTouch = true;
  step_->setCommandTarget(this, &cBokbulbok::OnCommand);
  addChild(step_);
  return true;
}

std::optional<int> cBokbulbok::kindIndex() const { return indexOf(m_BokbulbokData.kind, kDrawKindCount); }

CCVxFont* cBokbulbok::getInfoText(Size size) const {
  const auto kind = kindIndex();
  return kind ? cStringTable::sharedClass()->getFont(kInfoTexts[*kind], size) : nullptr;
}

void cBokbulbok::showFate(std::initializer_list<std::string_view> titles, std::string_view info) {
  for (const std::string_view title : titles) {
    const auto kind = kindIndex();
    if (kind) {
      showScene(title, "PanaltyText_01", *kind, false);
    } else {
      step_->setControlVisible(title, false);
    }
  }
  step_->setControlChild(info, getInfoText(step_->getControlSize(info)));
}

void cBokbulbok::showScene(std::string_view control, std::string_view firstScene, int offset, bool play) {
  // Only the first scene is looked up by name, so the scenes of a series must follow each other in
  // the file, in the order of the kinds or styles.
  if (CCVxSprite* sprite = step_->sprite(control)) sprite->setScene(sprite->getSceneNo(firstScene) + offset, play);
}

void cBokbulbok::introduceFate() {
  constexpr auto kPictureTrack = "panaltyTextani";
  constexpr auto kInfo = "<_text>iteminfo";
  CCVxSprite* decoration = step_->getEffectSpriteContainingTrack(kPictureTrack);
  if (XOverrideTrackInfo* picture = decoration ? decoration->aniGetOverrideTrackInfo(kPictureTrack) : nullptr) {
    const auto kind = kindIndex();
    // A kind without an index hides the picture; the scene set below then does not matter.
    picture->hidden = !kind;
    picture->scene = decoration->getSceneNo("PenaltyTextani_01") + kind.value_or(0);
  }

  showFate({"<scene>panaltyText1", "<scene>panaltyText2"}, kInfo);
  Node* info = step_->getControl(kInfo);
  if (!info) return;
  // The text is a child of the control, so the whole tree has to turn transparent and later fade
  // in with it, once the control's script delay has passed.
  info->forEachInTree([](Node& node) { node.setOpacity(0); });
  info->runAction(act::sequence(act::delay(step_->getLayoutSprite()->getScriptDelay(kIntroduction, kInfo)),
                                CCVxRecurseFadeTo::actionWithDuration(kInfoFadeSeconds, kOpaque)));
}

void cBokbulbok::step0_End(float elapsed) {
  if (m_Pnum != kMySeat) showDrawer();
  if (!openStep("Step_02")) return;
  showFate({"<scene>panaltyText"}, "<text>iteminfo");
  step_->setControlEnabled("<btn>start", m_Pnum == kMySeat);

  CUIHud* panel = panelOf(m_Pnum);
  if (!panel) return;
  // The introduction counts against the turn: of 20 seconds with 3.5 elapsed, 16.5 are left. The
  // panel gets 16, as the cast drops the fraction, and the warning bar gets 16.5. An overrun gives
  // 0.
  const float secondsLeft = std::max(panel->getFullTurnTime() - elapsed, 0.0f);
  panel->setTurn(static_cast<int64_t>(secondsLeft));
  if (m_Pnum == kMySeat) armWarningBar(step_->getControl(kTimerControl), secondsLeft);
}

void cBokbulbok::showDrawer() {
  CCVxPopupX* banner = CCVxPopupX::simplePopup(kFile, "user_ID");
  if (!banner) return;
  banner->adjustUINodeToPivot(true);
  if (const cPlayer* drawer = global().GetPlayerInfo(m_Pnum)) {
    banner->setText("<text>ID", trf(kDrawerText, drawer->user.nickname.str()));
  }
  // A child of the layer and not of step_, so the banner stays when openStep replaces the popup.
  addChild(banner, kBannerDepth);
}

void cBokbulbok::OnCommand(Node*, const std::string& command) {
  // Presses by watchers are ignored. The drawer's press only sends the request; the popup changes
  // in playRoulette.
  if (m_Pnum != kMySeat || !matchCommand("<btn>start", command)) return;
  playEffect(SE::Click);
  sceneGame().NET_BOKBULBOK_CARD_OK(0, nullptr);
}

void cBokbulbok::pauseTurn() const {
  if (CUIHud* panel = panelOf(m_Pnum)) panel->setTurn(CUIHud::kTurnPaused);
}

// step0_End has to be cancelled before the roulette opens, or it would replace the roulette with
// the second step. When the target has no layout, the game goes straight to bokbulbokEnd, so the
// drawer's confirmation is still sent.
void cBokbulbok::playRoulette(const SScBokbulbokTargetMakeStart&) {
  // A computer player may start the roulette before the introduction is over.
  unschedule(&cBokbulbok::step0_End);
  removeWarningBar();
  pauseTurn();

  const auto layout = rouletteOf(m_BokbulbokData.target);
  if (!layout || !openStep(*layout)) return bokbulbokEnd();

  // One draw serves both controls, so the roulette and its pointer show scenes of the same style.
  const int style = clientRandom().below(kSpinStyles);
  showScene("<scene>Anitype_Roulette", "Roulette_Anitype_1", style, true);
  showScene("<scene>Anitype_Point", "Point_Anitype_1", style, true);
  showFate({"<scene>panaltyText"}, "<text>iteminfo");
  scheduleOnce(&cBokbulbok::bokbulbokEnd, lengthOf(*step_) - kRouletteLeadSeconds);
}

void cBokbulbok::bokbulbokEnd() {
  SetHideAction(0, kSquareBrightenSeconds);
  // Watchers send nothing, and neither does a drawer on auto play.
  if (m_Pnum == kMySeat && myPlayer().state.autoPlay == AutoPlayMode::Off) {
    sceneGame().NET_BOKBULBOK_TARGET_MAKE_OK(0, nullptr);
  }
}

}  // namespace quenza
