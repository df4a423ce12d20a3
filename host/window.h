// The desktop window with its GL context. The mouse is the finger, Escape the back key, the keyboard the soft
// keyboard, and minimising is going to the background.
#pragma once

#include "host/options.h"
#include "render/math.h"

struct SDL_Window;
struct SDL_WindowEvent;
union SDL_Event;

namespace quenza::host {

class JavaSide;

class Window {
 public:
  // Throws when there is no display or no OpenGL ES 1.1.
  explicit Window(const Options& options);
  Window(const Window&) = delete;
  ~Window();

  Size pixelSize() const;
  void forwardEvents(JavaSide& java);
  bool wasClosed() const { return closed_; }
  void present();
  // Off screen nothing holds the game back, and the driver would pile up frames with all the textures that they use.
  void awaitLastFrame();
  // Replaces the GL context, as a phone may while the app is in the background.
  void recreateContext();

 private:
  void forward(const SDL_Event& event, JavaSide& java);
  void forwardWindowEvent(const SDL_WindowEvent& event, JavaSide& java);
  Vec2 toPixels(int x, int y) const;

  SDL_Window* window_ = nullptr;
  void* context_ = nullptr;
  bool closed_ = false;
  bool pressIsSwallowed_ = false;
};

}  // namespace quenza::host
