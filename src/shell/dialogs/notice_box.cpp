/*
 * Builds the toasts and puts them on the current screen. A static Show function creates one, its
 * init goes through initToast for layout, touch flags and tag, and showOnScreen then swaps it for
 * whatever holds the same tag there. The alert, the bookmark news and the kick message start a
 * closing timer in their init; the rolling strip has none and ends through its own chain of
 * actions: wait, roll, slide out, destroy.
 */
#include "shell/dialogs/notice_box.h"

#include "engine/actions.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/clipping_scroll_layer.h"

namespace quenza {
namespace {

constexpr auto kKickedText = "s3315";
constexpr float kAlertSeconds = 10;
constexpr float kShortToastSeconds = 3;

// The rolling text moves one window's width for every so many bytes.
constexpr float kBytesPerWindow = 60;
constexpr float kWindowWidth = 448;
constexpr float kSecondsPerWindow = 4.5f;
constexpr float kRollDelay = 2;
constexpr float kAboveTheScreen = 499;
constexpr float kSlideSeconds = 1;
constexpr float kSlidePeriod = 0.6f;

// Turns the option's percentage into a factor that divides the rolling time: 200 gives 2 and
// halves it. Zero or less counts as normal speed, which also keeps the division in startRolling
// valid.
float rollingSpeed() {
  const int64_t percent = global().getClientOption(ClientOption::NoticeSpeed);
  return percent > 0 ? static_cast<float>(percent) / 100 : 1;
}

}  // namespace

bool Toast::initToast(std::string_view layout, std::string_view text, Tag tag) {
  if (!initWithMultiSceneOfFile(kLobbyNoticeFile, layout, false, ePopupOpenActionType::UnfoldVertically)) return false;
  adjustUINodeToPivot();
  m_bClaimInsideTouch = false;
  m_bCloseOnInsideTouch = true;
  setTag(tag);
  resizeWithText(text);
  return true;
}

void Toast::showOnScreen(OverlayDepth depth) {
  cSceneBase* screen = sceneManager().getCurScene();
  if (!screen) return;
  // The tag is the identity of a toast, so this has to run before addChild; afterwards the new
  // toast would carry the tag too.
  screen->removeChildByTag(getTag());
  screen->addChild(this, depth);
}

bool cNoticeBox::InitNoticeBox(std::string_view text) {
  timeToSayGoodbye(kAlertSeconds);
  return initToast("server_alert", text, OverlayTag::MessageBox);
}

cNoticeBox* cNoticeBox::ShowNoticeBox(std::string_view text) {
  cNoticeBox* toast = node(text);
  if (toast) toast->showOnScreen(OverlayDepth::Top);
  return toast;
}

bool cRollNoticeBox::InitNoticeBox(std::string_view text, bool lobby) {
  // The strip keeps its size: the text runs on in one line behind the window.
  if (!initToast(lobby ? "server_roll_lobby" : "server_roll_in", {}, OverlayTag::RollingNotice)) return false;
  CCVxFont* body = getBodyFont();
  Node* window = getControl("<_layer>layer");
  if (!body || !window) return false;

  // The huge width limit keeps the text from wrapping, so the measured width is that of one long
  // line; the height comes from the window.
  const Size line{getRequiredBodyTextSize(std::numeric_limits<int16_t>::max(), text).width,
                  window->getContentSize().height};
  body->setLayoutContent(line, CCVxFont::TextAlignment::Left, CCVxFont::VertAlignment::Center);
  body->setText(text);
  body->setAnchorPoint({});
  body->setPosition({});
  window->addChild(cClippingLayer::CreateClippingLayer(0, window->contentRect(), body));
  startRolling(text.size());
  return true;
}

// Distance and time both follow the byte count, not the measured width. 120 bytes make 2 windows:
// 896 units to the left in 9 seconds at normal speed.
void cRollNoticeBox::startRolling(size_t textBytes) {
  const float windows = static_cast<float>(textBytes) / kBytesPerWindow;
  Action* roll = act::moveBy(windows * kSecondsPerWindow / rollingSpeed(), {-windows * kWindowWidth, 0});
  getBodyFont()->runAction(
      act::sequence(act::delay(kRollDelay), roll, act::call(this, &cRollNoticeBox::SlideNoticeBox)));
}

void cRollNoticeBox::SlideNoticeBox() {
  Node* strip = getControl("<scene>resize");
  // Without the part that slides, no action would be left to end the strip, so it goes at once.
  if (!strip) return destroyUI();
  Action* slide = act::moveTo(kSlideSeconds, {strip->getPosition().x, kAboveTheScreen});
  strip->runAction(
      act::sequence(act::easeElasticOut(slide, kSlidePeriod), act::call(this, &cRollNoticeBox::destroyUI)));
}

cRollNoticeBox* cRollNoticeBox::ShowNoticeBox(std::string_view text, bool lobby) {
  cRollNoticeBox* strip = node(text, lobby);
  if (strip) strip->showOnScreen(OverlayDepth::RollingNotice);
  return strip;
}

bool cBookMarkNoticeBox::InitNoticeBox(std::string_view text, Tag tag) {
  timeToSayGoodbye(kShortToastSeconds);
  return initToast(currentSceneId() == SCENE::Game ? "server_alert_ingame" : "server_alert_2", text, tag);
}

cBookMarkNoticeBox* cBookMarkNoticeBox::ShowNoticeBox(std::string_view text, Tag tag) {
  cBookMarkNoticeBox* toast = node(text, tag);
  if (toast) toast->showOnScreen(OverlayDepth::Top);
  return toast;
}

void cBookMarkNoticeBox::removeNoticeBox() {
  // Finds the toast by its default tag; one shown under another tag stays.
  if (cSceneBase* screen = sceneManager().getCurScene()) screen->removeChildByTag(OverlayTag::BookmarkToast);
}

// Shares its tag with cNoticeBox, so a server alert shown later on the same screen replaces it.
bool cKickAlretPop::InitKickAlretPop() {
  timeToSayGoodbye(kShortToastSeconds);
  return initToast("server_alert", tr(kKickedText), OverlayTag::MessageBox);
}

}  // namespace quenza
