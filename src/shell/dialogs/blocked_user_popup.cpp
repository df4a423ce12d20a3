/*
 * Shows why and for how long an account is blocked, then leaves for the intro whichever button is
 * pressed. ShowBlockedUserPopup creates the popup, adds it to the current screen and records it in
 * cGlobal. The texts are filled in once, at creation, so the remaining time does not count down
 * while the popup is open.
 */
#include "shell/dialogs/blocked_user_popup.h"

#include "shell/scene_manager.h"
#include "shell/web_pages.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/touch_priority.h"

namespace quenza {
namespace {

constexpr int kFirstBlockCode = 59;
constexpr std::array kReasonTexts{"s2253", "s2254", "s2255", "s2256", "s2365", "s2366", "s2367", "s2368"};
constexpr auto kDaysLeftText = "s3317";
constexpr auto kOpenEndedText = "s3318";
constexpr auto kEndsSoonText = "s3335";
constexpr int64_t kDay = 86'400;

// Both times are in seconds. An end that has passed, or lies more than 30 days ahead, counts as
// open-ended. From 2 days up, the division drops the partial day: 216,000 seconds left (2.5 days)
// shows 2, while 47 hours gives kEndsSoonText.
std::string remainingTime(int64_t endTime) {
  const int64_t now = cGlobal::getCurTimeSeconds();
  if (endTime < now || endTime - now > 30 * kDay) return tr(kOpenEndedText);
  return endTime - now >= 2 * kDay ? trf(kDaysLeftText, (endTime - now) / kDay) : tr(kEndsSoonText);
}

}  // namespace

bool cBlockedUserPopup::InitBlockedUserPopup(int64_t endTime, ResultCode code, std::optional<std::string_view> reason) {
  if (!initWithMultiSceneOfFile(kLobbyNoticeFile, "server_notice3")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cBlockedUserPopup::OnCommand);
  changeTouchPriority(touch_priority::kBlockedUser);
  setTag(OverlayTag::MessageBox);

  // The subtraction is unsigned, so a code below 59 wraps to a huge index and the one size check
  // rejects codes on either side. Codes 59 to 66 pick entries 0 to 7.
  const size_t reasonIndex = static_cast<size_t>(code) - kFirstBlockCode;
  if (reason) {
    setText("<text>index", *reason);
  } else if (reasonIndex < kReasonTexts.size()) {
    setText("<text>index", tr(kReasonTexts[reasonIndex]));
  }
  setText("<text>index2", remainingTime(endTime));
  return true;
}

cBlockedUserPopup* cBlockedUserPopup::ShowBlockedUserPopup(int64_t endTime, ResultCode code,
                                                           std::optional<std::string_view> reason) {
  cBlockedUserPopup* popup = node(endTime, code, reason);
  if (cSceneBase* screen = sceneManager().getCurScene()) screen->addChild(popup, OverlayDepth::ConnectionNotice);
  global().setBlockMsgBox(popup);
  return popup;
}

void cBlockedUserPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  destroyUI();
  if (command == "<btn>notice1") shellHooks().platform.openBrowser(consultationUrl());
  if (command == "<btn>notice2") shellHooks().platform.openBrowser(blockingRulesUrl());
  changeScene(SCENE::Intro);
}

}  // namespace quenza
