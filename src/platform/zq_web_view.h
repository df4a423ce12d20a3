// Stands in the scene for a web page that the Java side shows over the game, for as long as the node is visible.
#pragma once

#include <string>
#include <string_view>

#include "engine/layer.h"

namespace quenza {

class ZqWebView : public Layer {
 public:
  QZ_NODE(ZqWebView)
  ~ZqWebView() override;
  bool init();

  // The rectangle is in the space of `space`. Views that are up together need different ids.
  void setBoundRect(const Node* space, Rect rect, int viewId);
  void ShowWebView(std::string_view url);
  void removeWebView();
  void setIsVisible(bool visible) override;

 private:
  static constexpr int kNoView = -1;

  void keyboardWillShow();

  std::string url_;
  Vec2 topLeft_;  // in surface pixels, y down
  Vec2 extent_;
  int viewId_ = kNoView;
};

}  // namespace quenza
