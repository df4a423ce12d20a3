/*
 * Keeps a table of tips and slides them in from the left edge, one at a time.
 * ShowEasyModeInfoPopup is the single entry: it walks the table and shows, silences, resets or
 * dismisses tips according to the mode. A shown slide starts off screen, moves in, waits for its
 * timer and moves out again, and then removes itself. The table is static, so its counts and stop
 * marks outlive both slides and scenes until a Reset clears them.
 */
#include "game/popups/easy_mode_info_popup.h"
#include <algorithm>
#include "engine/actions.h"
#include "shell/scene_base.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr int kSlideDepth = 1 << 30;
constexpr float kSlideInSeconds = 0.4f;
constexpr float kShownSeconds = 6;
constexpr float kSlideOutSeconds = 0.8f;
constexpr float kDismissSeconds = 0.7f;

enum class OnTouch { Stays, Leaves };

Node* currentScene() { return sceneManager().getCurScene(); }

}  // namespace

struct cEasyModeInfoPopup::Tip {
  // A slide left in another scene does not count, so the tip can be shown again after a scene
  // change. The middle test matters when there is no current scene: a detached slide's null parent
  // would otherwise equal the null scene.
  bool isShown() const { return slide && slide->getParent() && slide->getParent() == currentScene(); }

  GUIDETYPE id;
  std::string_view textId;
  OnTouch onTouch;
  bool stopped = false;
  int count = 0;
  WeakRef<cEasyModeInfoPopup> slide{};  // null once it has been dismissed
};

std::span<cEasyModeInfoPopup::Tip> cEasyModeInfoPopup::tips() {
  using enum OnTouch;
  static Tip table[] = {
      {GUIDETYPE::Start, "s3292", Stays},
      {GUIDETYPE::Landmark, "s3294", Leaves},
      {GUIDETYPE::ColourMonopoly, "s3296", Leaves},
      {GUIDETYPE::NearTripleMonopoly, "s3300", Stays},
      {GUIDETYPE::NearLineMonopoly, "s3301", Stays},
      {GUIDETYPE::NearTourismMonopoly, "s3299", Stays},
      {GUIDETYPE::OwnResort, "s3297", Leaves},
      {GUIDETYPE::OwnBeach, "s3298", Leaves},
      {GUIDETYPE::Olympic, "s3302", Stays},
      {GUIDETYPE::WorldTour, "s3303", Stays},
      {GUIDETYPE::TakeOver, "s3304", Leaves},
      {GUIDETYPE::Tax, "s3305", Leaves},
      {GUIDETYPE::BonusGame, "s3306", Stays},
      {GUIDETYPE::Bankruptcy, "s3308", Leaves},
      {GUIDETYPE::Loan, "s3309", Leaves},
      {GUIDETYPE::Sale, "s3310", Leaves},
      {GUIDETYPE::Recommendation, "s3311", Leaves},
      {GUIDETYPE::Throw, "s3567", Leaves},
      {GUIDETYPE::ThirdDouble, "s3568", Leaves},
      {GUIDETYPE::Festival, "s3569", Leaves},
      {GUIDETYPE::BuyLand, "s3570", Leaves},
      {GUIDETYPE::BuildMore, "s3571", Leaves},
      {GUIDETYPE::ChanceCard, "s3572", Leaves},
      {GUIDETYPE::RivalResort, "s3573", Leaves},
      {GUIDETYPE::Island, "s3574", Leaves},
  };
  return table;
}

// Show and Stop act on the named tip, while Reset and Touched ignore the id and go through the
// whole table. Only Show can return a slide.
cEasyModeInfoPopup* cEasyModeInfoPopup::ShowEasyModeInfoPopup(Tag id, EasyTipMode mode, bool flag) {
  for (Tip& tip : tips()) {
    const bool named = Tag(tip.id) == id;
    switch (mode) {
      case EasyTipMode::Show:
        if (named) return show(tip);
        break;
      case EasyTipMode::Stop:
        if (!named || !flag) break;
        tip.stopped = true;
        dismiss(tip);
        break;
      case EasyTipMode::Reset:
        // A reset takes the slide away at once, without the slide-out.
        if (tip.slide) tip.slide->removeFromParent();
        // The three fixed fields are carried over and the others fall back to their defaults: not
        // stopped, count 0, no slide.
        tip = {tip.id, tip.textId, tip.onTouch};
        break;
      case EasyTipMode::Touched:
        if (tip.onTouch == OnTouch::Leaves) dismiss(tip);
        break;
    }
  }
  return nullptr;
}

cEasyModeInfoPopup* cEasyModeInfoPopup::show(Tip& tip) {
  // With a limit of 3, the counts 0, 1 and 2 pass and the fourth request is refused.
  if (tip.stopped || tip.isShown() || tip.count >= global().getClientOption(ClientOption::EasyTipLimit)) return nullptr;
  Node* scene = currentScene();
  cEasyModeInfoPopup* slide = node();
  // The slide is built before anything else changes, so a failure neither uses up a showing nor
  // sends away the tip on show.
  if (!scene || !slide->InitPop(tip.id, tip.textId)) return nullptr;
  // This has to come before tip.slide is set, or the new slide would be dismissed along with the
  // old one.
  std::ranges::for_each(tips(), dismiss);
  ++tip.count;
  tip.slide = slide;
  scene->addChild(slide, kSlideDepth, tip.id);
  return slide;
}

void cEasyModeInfoPopup::dismiss(Tip& tip) {
  if (tip.slide) tip.slide->slideOut(kDismissSeconds);
  // Forgetting the slide keeps a second dismissal from restarting its way out; the slide still
  // removes itself at the end.
  tip.slide = nullptr;
}

bool cEasyModeInfoPopup::InitPop(Tag tip, std::string_view textId) {
  if (!initWithMultiSceneOfFile("spr/pop_guide.vxspr", "slide_guide1", false, ePopupOpenActionType::None)) return false;
  setCommandTarget(this, &cEasyModeInfoPopup::OnCommand);
  adjustUINodeToPivot(false);
  m_bClaimInsideTouch = false;
  setTag(tip);
  setText("<_text>guide", tr(textId));
  // The hidden position is measured from the background's width, so the layout must be loaded by
  // now. A width of 300 gives a start at x = -300.
  setPosition(hiddenPosition());
  runAction(act::moveTo(kSlideInSeconds, {0, 0}));
  // The timer starts together with the slide-in, so the tip rests in place for about 5.6 of the 6
  // seconds.
  scheduleOnce(&cEasyModeInfoPopup::UpdatePop, kShownSeconds);
  return true;
}

Vec2 cEasyModeInfoPopup::hiddenPosition() const { return {-getControlSize("<scene>bg").width, 0}; }

void cEasyModeInfoPopup::slideOut(float seconds) {
  // Dropping the timer prevents a second slide-out, and stopping the actions lets a slide that is
  // still coming in turn back from where it is.
  unschedule(&cEasyModeInfoPopup::UpdatePop);
  stopAllActions();
  runAction(act::sequence(act::easeSineOut(act::moveTo(seconds, hiddenPosition())),
                          act::call(this, &cEasyModeInfoPopup::OnDestory)));
}

// Unlike dismiss, this leaves the tip's reference in place, so the tip still counts as shown until
// the slide has been removed.
void cEasyModeInfoPopup::UpdatePop() { slideOut(kSlideOutSeconds); }

bool cEasyModeInfoPopup::ccTouchBegan(const Touch& touch) {
  ShowEasyModeInfoPopup(GUIDETYPE::None, EasyTipMode::Touched);
  return CCVxPopupEx::ccTouchBegan(touch);
}

void cEasyModeInfoPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  // InitPop stored the tip's number as the tag, which is how the button knows which tip to
  // silence.
  if (command == "<_btn>stop") ShowEasyModeInfoPopup(getTag(), EasyTipMode::Stop, true);
}

}  // namespace quenza
