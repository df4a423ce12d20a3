// An off-screen surface with colour and depth, which takes all drawing for as long as it lives.
#pragma once

namespace quenza {

class Framebuffer {
 public:
  Framebuffer(int width, int height);
  Framebuffer(const Framebuffer&) = delete;
  Framebuffer& operator=(const Framebuffer&) = delete;
  ~Framebuffer();

  explicit operator bool() const { return complete_; }

 private:
  int outer_ = 0;
  unsigned name_ = 0;
  unsigned color_ = 0;
  unsigned depth_ = 0;
  bool complete_ = false;
};

}  // namespace quenza
