// A current OpenGL ES 1.1 context without a display, for tools and tests that draw.
#pragma once

struct SDL_Window;

namespace quenza {

class OffscreenContext {
 public:
  OffscreenContext(int width, int height);
  OffscreenContext(const OffscreenContext&) = delete;
  OffscreenContext& operator=(const OffscreenContext&) = delete;
  // Reports the device as lost, so that another context may follow.
  ~OffscreenContext();

  explicit operator bool() const { return context_ != nullptr; }

 private:
  SDL_Window* window_ = nullptr;
  void* context_ = nullptr;
};

}  // namespace quenza
