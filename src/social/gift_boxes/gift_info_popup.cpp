/*
 * Shows how gift points were earned and how many, then closes itself after four seconds or at a
 * touch. Each close asks the lobby for the next queued notice, so a series of them plays one after
 * another.
 */
#include "social/gift_boxes/gift_info_popup.h"

#include <array>

#include "lobby/lobby_scene.h"
#include "state/sprite_files.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr auto kPointsText = "s3088";
// By the way in which the points were earned, from 1. The later ways have none.
constexpr std::array kWayTexts{"s3090", "s3091", "s3092", "s3093", "s3093", "s3094", "s3095", "s3231"};
constexpr int kLastWay = 13;

constexpr float kShownSeconds = 4;
constexpr float kTextDelay = 0.3f;

}  // namespace

bool cGiftInfoPopup::init() {
  if (!initWithMultiSceneOfFile(kHubFile, "Gift_info", false)) return false;
  adjustUINodeToPivot();
  m_bCloseOnInsideTouch = m_bCloseOnOutsideTouch = true;
  scheduleOnce(&cGiftInfoPopup::CloseTime, kShownSeconds);
  return true;
}

// Blanks both labels at once, so the layout's own text does not show during the 0.3 seconds before
// OutputText fills them.
void cGiftInfoPopup::SetMsg(int way, int points) {
  way_ = way;
  points_ = points;
  setText("<_text>gift", "");
  setText("<_text>point", "");
  scheduleOnce(&cGiftInfoPopup::OutputText, kTextDelay);
}

void cGiftInfoPopup::OutputText() {
  // Ways 1 to 8 have a text. Way 0 and ways 9 to 13 show the points alone, and anything outside 0
  // to 13 leaves both labels empty.
  if (way_ < 0 || way_ > kLastWay) return;
  if (way_ >= 1 && way_ <= std::ssize(kWayTexts)) setText("<_text>gift", tr(kWayTexts[way_ - 1]));
  setText("<_text>point", trf(kPointsText, points_));
}

void cGiftInfoPopup::closePopup(Action* action) {
  // A touch and the timer can both ask to close. Without this guard the second would take another
  // notice from the lobby's queue.
  if (isClosing()) return;
  CCVxPopupEx::closePopup(action);
  if (cLobbyScene* lobby = lobbyScene()) lobby->showGiftPointNotice(lobby->PopSpData());
}

}  // namespace quenza
