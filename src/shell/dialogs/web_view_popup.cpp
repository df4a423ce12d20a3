/*
 * Places web views over layout controls and offers a closable frame for them. The popup loads its
 * layout, is opened without animation and only then gets its page, whose position is taken from
 * the frame at that moment. ShowWebViewPopup adds the popup to the current root;
 * ZantorqShowWebViewPopup puts a bare view there instead.
 */
#include "shell/dialogs/web_view_popup.h"

#include "shell/dialogs/present_at_once.h"
#include "shell/scene_manager.h"
#include "shell/web_pages.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"

namespace quenza {
namespace {

constexpr int kPageDepth = 100;
constexpr int kFullWindowViewId = 3;

}  // namespace

Node* showPageInControl(CCVxUILayer& layout, std::string_view control, std::string_view url, int viewId) {
  Node* frame = layout.getControl(control);
  if (!frame) return nullptr;
  // The bounding box is in the coordinates of the frame's parent, hence the parent as reference.
  // The node itself hangs under the frame and so goes when the frame does.
  Node* page = shellHooks().platform.makeWebView(frame->getParent(), frame->boundingBox(), viewId, url);
  frame->addChild(page, kPageDepth);
  return page;
}

bool cWebViewPopup::InitWebViewPopup(std::string_view url) {
  if (!initWithMultiSceneOfFile(kLobbyNoticeFile, "notice_3")) return false;
  setCommandTarget(this, &cWebViewPopup::OnCommand);
  presentAtOnce(*this);
  if (!url.empty()) page_ = showPageInControl(*this, "<layer>notice", url);
  return true;
}

cWebViewPopup* cWebViewPopup::ShowWebViewPopup(WebPage page) {
  switch (page) {
    case WebPage::GameGuide: return ShowWebViewPopup(gameGuideUrl(), kDefaultTag);
    case WebPage::AccountManagement: return ShowWebViewPopup(global().getPOLICY_URL(), kDefaultTag);
    // The page opens in the browser outside the game; control then leaves the switch and an empty
    // frame is shown.
    case WebPage::Consultation: shellHooks().platform.openBrowser(consultationUrl());
  }
  return ShowWebViewPopup({}, kDefaultTag);
}

cWebViewPopup* cWebViewPopup::ShowWebViewPopup(std::string_view url, Tag tag) {
  cWebViewPopup* popup = node(url);
  if (Layer* root = sceneManager().currentRoot()) root->addChild(popup, OverlayDepth::Popup, tag);
  return popup;
}

void cWebViewPopup::ZantorqShowWebViewPopup(std::string_view url) {
  Layer* root = sceneManager().currentRoot();
  if (url.empty() || !root) return;
  root->addChild(shellHooks().platform.makeWebView(root, root->contentRect(), kFullWindowViewId, url),
                 OverlayDepth::Popup);
}

void cWebViewPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command != "<btn>close") return;
  // The page is taken away before the frame starts to close. The reference is weak and stays null
  // for an empty address or a missing control.
  if (page_) page_->removeFromParent();
  closePopup();
}

}  // namespace quenza
