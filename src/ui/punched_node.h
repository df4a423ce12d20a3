// Stretches a picture, usually a dark veil, over its content size except for one rectangular hole.
#pragma once

#include <string_view>

#include "ui/node.h"

namespace quenza {

class CCVxSprite;

class CCVxPunchedNode : public CCVxNode {
 public:
  // Null when the file cannot be loaded.
  QZ_CREATOR(CCVxPunchedNode, nodeWithFile, initWithFile)
  static CCVxPunchedNode* nodeWithSceneName(std::string_view file, std::string_view scene);
  static CCVxPunchedNode* nodeWithScene(std::string_view file, int scene);
  static CCVxPunchedNode* nodeWithSheet(std::string_view file, int sheet);
  bool initWithFile(std::string_view file);

  void setContentSize(Size size) override;

  // In this node's space.
  void setPunchedRect(const Rect& hole);
  // The hole follows the node, whose colour and opacity the picture takes. It stays where it is when the node dies.
  void setPunchedRectWithNode(Node* node);
  void updatePunchedRect();
  Rect getPunchedRect();

  void draw() override;

 private:
  static CCVxPunchedNode* nodeShowing(std::string_view file, const std::function<void(CCVxSprite&)>& choose);

  RefPtr<CCVxSprite> overlay_;
  Rect hole_;
  WeakRef<Node> followed_;
};

}  // namespace quenza
