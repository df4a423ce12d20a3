/*
 * Puts on screen what a script asks for: a message over a dimmed background, animations, an iris
 * around one spot, a popup with buttons and a skip button. initScriptLayer() has to succeed first,
 * because the message methods use message_ and dim_ without a check. The iris, the popup and the
 * skip button are found again by tag, while animations are kept by the caller's id. Presses travel
 * the other way, through the two command handlers to scriptSystem().
 */
#include "script/script_layer.h"

#include "base/text.h"
#include "engine/actions.h"
#include "script/script_system.h"
#include "shell/dialogs/message_box.h"
#include "state/sound_manager.h"
#include "ui/node_helpers.h"
#include "ui/punched_node.h"
#include "ui/sprite_actions.h"
#include "widgets/popup_x.h"
#include "widgets/resizable_popup_ex.h"
#include "widgets/touch_priority.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kOverlayFile = "spr/SinglePlay.vxspr";
constexpr auto kIrisFile = "spr/GameTutoIris.vxspr";
constexpr auto kNextButton = "<btn>ok";

// Both tag and depth.
enum class Child {
  // Below the default depth of 0, so that it lies behind its siblings. The veil of the iris uses
  // it too, inside its own popup.
  Dim = -1,
  Message = 21000,
  Iris = 22000,
  Animation = 22001,
  Buttons = 23000,
  Skip = 23001,
  SkipQuestion = 23002
};

constexpr VxColorB kDimColor{0, 0, 0, 180};
constexpr float kMessageWidthShare = 0.8f;
constexpr float kFadeSeconds = 0.25f;
constexpr int kLeavingAction = 1;
constexpr float kOpenIrisScale = 2;

std::string spritePath(std::string_view file) { return "spr/" + std::string(file); }

// The popup's buttons come before the popup, which would swallow their touches.
void takeTouchesAt(CCVxPopup& popup, int priority) {
  popup.forEachInTree([&](Node& node) {
    // Lower numbers are asked first: for a priority of -100 the popup gets -100 and the layers
    // inside it -101.
    if (auto* layer = dynamic_cast<Layer*>(&node)) layer->setTouchPriority(layer == &popup ? priority : priority - 1);
  });
}

// Leaves the popup at its layout's co-ordinates, without an entrance. Accepts null.
template <class Popup>
Popup* inPlace(Popup* popup) {
  if (!popup) return nullptr;
  popup->skipOpenAction();
  popup->adjustUINodeToPivot();
  return popup;
}

}  // namespace

bool cScriptLayer::initScriptLayer() {
  message_ = inPlace(CCVxResizablePopupEx::simplePopup(kOverlayFile, "guide_left", false));
  if (!message_) return false;
  message_->setMaxPopupSize({kWorldSize.width * kMessageWidthShare, kWorldSize.height});
  message_->setCommandTarget(this, &cScriptLayer::OnCommand);
  takeTouchesAt(*message_, touch_priority::kCoach);
  addChild(message_, Child::Message, Child::Message);

  dim_ = ColorLayer::node(kDimColor);
  addChild(dim_, Child::Dim);
  dim_->setIsVisible(false);
  // Starts from the state a finished fade-out leaves, hidden, transparent and empty, from which
  // StartMessage() fades in.
  hideMessage();
  return true;
}

void cScriptLayer::StartMessage() {
  // The last message may still be fading out. Its closing hideMessage() would hide the new one, so
  // that action is stopped, and the emptying it would have done happens here.
  if (message_->getActionByTag(kLeavingAction)) SetMessage({}, false);
  message_->stopActionByTag(kLeavingAction);
  message_->m_bClaimInsideTouch = message_->m_bClaimOutsideTouch = true;
  message_->setIsVisible(true);
  message_->runAction(CCVxRecurseFadeTo::actionWithDuration(kFadeSeconds, kOpaque));
  dim_->setIsVisible(scriptSystem().getIsOutGameLayer());
}

void cScriptLayer::SetMessage(std::string_view text, bool complete) {
  // The same text is not laid out again, so a call that only shows or hides the button stays
  // cheap.
  if (text != message_->getText("<text>body")) message_->resizeWithText(text);
  message_->setControlVisible(kNextButton, complete);
}

// The player can touch the screen again at once.
void cScriptLayer::EndMessage() {
  message_->m_bClaimInsideTouch = message_->m_bClaimOutsideTouch = false;
  message_->setControlVisible(kNextButton, false);
  // A fade-in may still be under way and would work against the fade-out.
  message_->stopAllActions();
  message_->runAction(act::sequence(CCVxRecurseFadeTo::actionWithDuration(kFadeSeconds, 0),
                                    act::call(this, &cScriptLayer::hideMessage)),
                      kLeavingAction);
  dim_->setIsVisible(false);
}

void cScriptLayer::hideMessage() {
  ccvxRecursiveSetOpacity(message_, 0);
  message_->setIsVisible(false);
  SetMessage({}, false);
}

void cScriptLayer::OnCommand() {
  playEffect(SE::Click);
  scriptSystem().setTouch(true);
  message_->setControlVisible(kNextButton, false);
}

void cScriptLayer::LoadAnimation(std::string_view file) {
  // Sprites are kept under the name as given, without the "spr/" prefix. PlayAnimation() looks
  // them up by that name and loads nothing itself, so this has to come first.
  if (!FindSprite(file)) AddVxSprite(CCVxSprite::spriteWithFile(spritePath(file)), file);
}

bool cScriptLayer::AddVxSprite(CCVxSprite* sprite, std::string_view name) {
  // A null sprite gives false, and so does a name already taken, which keeps its first sprite.
  return sprite && sprites_.emplace(name, sprite).second;
}

CCVxSprite* cScriptLayer::FindSprite(std::string_view file) const {
  const auto found = sprites_.find(file);
  return found == sprites_.end() ? nullptr : found->second.get();
}

bool cScriptLayer::PlayAnimation(std::string_view file, std::string_view scene, bool loop, Vec2 point, int id) {
  CCVxSprite* sprite = FindSprite(file);
  if (!sprite) return false;
  // Forgets any id this sprite was shown under before. Otherwise stopping that old id later would
  // take away the new showing.
  std::erase_if(animations_, [sprite](const auto& shown) { return shown.second.get() == sprite; });
  addAnimation(sprite, id);
  sprite->isValidMultiScene(scene) ? sprite->setMultiSceneWithName(scene) : sprite->setSceneWithName(scene);
  sprite->setName(scene);
  sprite->setPosition(point);
  sprite->m_bLoop = loop;
  sprite->replayAnimation();
  return true;
}

void cScriptLayer::PlayAniFromFile(std::string_view file, std::string_view scene, std::string_view control, bool loop,
                                   int id) {
  auto* layout = CCVxUILayerEx::simpleUI(file, scene);
  if (!layout) return;
  // A layout without that control is still shown and registered under the id; only the playing is
  // left out.
  if (CCVxSprite* sprite = layout->playControl(control, loop)) sprite->setOpacity(kOpaque);
  addAnimation(layout, id);
}

// Found by id rather than by tag, so that no id can be mistaken for the message or the iris.
void cScriptLayer::addAnimation(Node* animation, int id) {
  // An id stands for one animation at a time: playing a second one as 3 removes the first 3.
  StopAnimaiton(id);
  animations_[id] = animation;
  addChild(animation, Child::Animation);
}

void cScriptLayer::StopAnimaiton(int id) {
  const auto entry = animations_.extract(id);
  if (entry && entry.mapped()) entry.mapped()->removeFromParent();
}

void cScriptLayer::MaskEffect(std::string_view scene, std::string_view control, Vec2 point, bool closable,
                              float seconds) {
  auto* popup = inPlace(CCVxPopupEx::simplePopup(kIrisFile, scene, false));
  CCVxSprite* hole = popup ? popup->sprite(control) : nullptr;
  auto* veil = CCVxPunchedNode::nodeWithSceneName(kIrisFile, "Fillbox");
  // Checked before StopMask(), so an iris that cannot be built leaves the present one in place.
  if (!hole || !veil) return;
  popup->m_bCloseOnInsideTouch = closable;
  popup->m_bClaimInsideTouch = false;
  // The point is an offset from the laid-out position. Only the root moves and not the popup,
  // because the veil hangs on the popup and has to go on covering the screen.
  popup->getUIRoot()->setPosition(popup->getUIRoot()->getPosition() + point);

  veil->setContentSize(kWorldSize * 2);  // a wide surface shows more than the world
  // Centres the doubled veil: in a world 800 wide with its centre at 400, it reaches from -400 to
  // 1200.
  veil->setPosition(-kWorldCenter);
  veil->setPunchedRectWithNode(hole);
  popup->addChild(veil, Child::Dim);
  hole->m_bClipToBounds = true;  // as the veil is, so that the two meet without a seam at any window size
  hole->stopAllActions();
  // The hole begins invisible at twice its size, then shrinks to its normal scale with a bounce
  // while it fades in, both over `seconds`.
  hole->setScale(kOpenIrisScale);
  hole->setOpacity(0);
  hole->runAction(act::spawn(act::easeBounceOut(act::scaleTo(seconds, 1)), act::fadeTo(seconds, kOpaque)));

  StopMask();
  addChild(popup, Child::Iris, Child::Iris);
}

void cScriptLayer::StopMask() { removeChildByTag(Child::Iris); }

void cScriptLayer::UIAnimation(std::string_view file, std::string_view scene, Vec2 point, bool peephole) {
  auto* popup = inPlace(CCVxPopupX::simplePopup(spritePath(file), scene));
  if (!popup) return;
  if (peephole) {
    // Touches outside the popup are claimed and those inside pass through, so the player reaches
    // only what lies beneath it.
    popup->m_bClaimOutsideTouch = true;
    popup->m_bClaimInsideTouch = false;
    takeTouchesAt(*popup, touch_priority::kCoach);
  }
  popup->setCommandTarget(this, &cScriptLayer::OnScriptCommand);
  popup->setPosition(point);
  // The old popup goes only once the new one exists, so a file that fails to load changes nothing.
  StopUIAnimation();
  addChild(popup, Child::Buttons, Child::Buttons);
}

void cScriptLayer::StopUIAnimation() { removeChildByTag(Child::Buttons); }

void cScriptLayer::SkipButtonMake() {
  auto* button = inPlace(CCVxPopupX::simplePopup(kOverlayFile, "btn_stop"));
  if (!button) return;
  button->setCommandTarget(this, &cScriptLayer::OnScriptCommand);
  takeTouchesAt(*button, touch_priority::kCoachSkip);
  addChild(button, Child::Skip, Child::Skip);
}

void cScriptLayer::SkipButtonShow(bool show) {
  // There may be no button yet, in which case the call has no effect.
  if (Node* button = getChildByTag(Child::Skip)) button->setIsVisible(show);
}

void cScriptLayer::OnScriptCommand(Node*, const std::string& command) {
  if (equalsIgnoringCase(command, "<btn>ok") || equalsIgnoringCase(command, "<btn>exit")) {
    // Both commands count as the same button; the second argument is false while the popup is to
    // be held.
    scriptSystem().setButtonClick(cScriptSystem::kPopupButton, !scriptSystem().getPopupHold());
  } else if (equalsIgnoringCase(command, "<btn>stop")) {
    askToSkip();
  }
}

// Where boxes usually go, the overlay would cover the question and take its touches.
void cScriptLayer::askToSkip() {
  playEffect(SE::Click);
  cMessageBox* question = cMessageBox::ShowMessageBoxTutorialSkip();
  takeTouchesAt(*question, touch_priority::kCoachSkipQuestion);
  addChild(question, Child::SkipQuestion, Child::SkipQuestion);
}

}  // namespace quenza
