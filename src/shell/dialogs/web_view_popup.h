// A popup frame around a page that the device's web view draws.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

enum class WebPage { GameGuide = 0, Consultation = 1, AccountManagement = 2 };

// Lays a web view over a "<layer>" control, for as long as the returned node lives. Null without that control.
Node* showPageInControl(CCVxUILayer& layout, std::string_view control, std::string_view url, int viewId = 0);

class cWebViewPopup : public CCVxPopupEx {
 public:
  static constexpr int kDefaultTag = 10;

  // An empty address leaves the frame empty.
  QZ_CREATOR(cWebViewPopup, node, InitWebViewPopup)
  bool InitWebViewPopup(std::string_view url);

  static cWebViewPopup* ShowWebViewPopup(WebPage page);
  static cWebViewPopup* ShowWebViewPopup(std::string_view url, Tag tag);
  // Without a frame, over the whole window.
  static void ZantorqShowWebViewPopup(std::string_view url);

 private:
  void OnCommand(Node* sender, const std::string& command);

  WeakRef<Node> page_;
};

}  // namespace quenza
