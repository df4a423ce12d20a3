// A still picture as a node: as large as its texture, and anchored at its centre.
#pragma once

#include "engine/node.h"

namespace quenza {

class Texture;

class Sprite : public Node {
 public:
  QZ_NODE(Sprite)
  bool init(std::shared_ptr<Texture> texture);
  // Sprites of one file share a texture while any of them lives.
  bool init(std::string_view file);

  const std::shared_ptr<Texture>& getTexture() const { return texture_; }
  void draw() override;

 private:
  std::shared_ptr<Texture> texture_;
};

}  // namespace quenza
