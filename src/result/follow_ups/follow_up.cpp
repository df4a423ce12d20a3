/*
 * Gives the follow-up popups their shared life: build loads the layout and wires the buttons,
 * OnCommand answers a tap and SetHideAction closes. A tap first lets the result screen schedule
 * what comes next, then runs the button's work, then starts the closing. The names in buttons_ are
 * views, so they must outlive the layer, as string literals do.
 */
#include "result/follow_ups/follow_up.h"

#include <algorithm>
#include <filesystem>

#include "base/files.h"
#include "platform/zantorq_manager.h"
#include "result/result.h"
#include "result/result_art.h"
#include "shell/scene_manager.h"
#include "state/sound_manager.h"
#include "ui/node_helpers.h"

namespace quenza {
namespace {

constexpr auto kPhotoFile = "popup_capture_breaking.png";
constexpr auto kSharedFolder = "/sdcard/";
constexpr float kRemovalSeconds = 0.5f;

// The messenger reads the picture itself, and cannot look into this app's own folder.
std::string photoFolder() {
  // With an error_code, is_directory reports a failure as false instead of throwing, and the app's
  // own folder is used.
  std::error_code error;
  const bool shares =
      cZantorqManager::m_platform == eSNSTYPE::Messenger && std::filesystem::is_directory(kSharedFolder, error);
  return shares ? kSharedFolder : std::string(VxFileUtils::GetWritablePath());
}

}  // namespace

bool FollowUp::build(std::string_view file, std::string_view layout, std::vector<Button> buttons) {
  m_Popup = CCVxPopupX::simplePopup(file, layout);
  if (!m_Popup) return false;
  buttons_ = std::move(buttons);
  m_Popup->setCommandTarget(this, &FollowUp::OnCommand);
  m_Popup->m_bClaimOutsideTouch = true;
  addChild(m_Popup);
  return true;
}

void FollowUp::showOnMessengerOnly(std::string_view button) {
  if (m_Popup) m_Popup->setControlVisible(button, cZantorqManager::m_platform == eSNSTYPE::Messenger);
}

cResult* FollowUp::resultScreen() const { return dynamic_cast<cResult*>(getParent()); }

void FollowUp::OnCommand(Node*, const std::string& command) {
  const auto button = std::ranges::find(buttons_, command, &Button::name);
  // Commands that were not registered through build are ignored.
  if (button == buttons_.end()) return;
  playEffect(SE::Click);
  if (cResult* screen = resultScreen()) screen->SetAnotherResultPop();
  if (button->work) button->work();
  SetHideAction();
}

void FollowUp::SetHideAction() {
  runAction(result_art::popOut());
  if (!m_Popup) return;
  // A second tap on the way out would open two follow-ups at once, or buy twice.
  m_Popup->enableUI(false);
  // popOut takes 0.3 seconds, so the popup is still there while the layer shrinks.
  m_Popup->timeToSayGoodbye(kRemovalSeconds);
}

void FollowUp::postPhoto(std::string_view text) {
  Node* scene = sceneManager().getCurScene();
  const std::optional<Image> photo = scene ? ccvxCreateCaptureImage(scene) : std::nullopt;
  // The name is fixed, so a new photo replaces the last one in that folder. Nothing is posted
  // unless the capture and the save both succeed.
  const std::string path = photoFolder() + kPhotoFile;
  if (photo && photo->savePng(path)) cZantorqManager::PostStory(text, path);
}

}  // namespace quenza
