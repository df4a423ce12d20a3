/*
 * Opens an SDL window with an OpenGL ES context and turns SDL's events into calls on JavaSide.
 * forwardEvents first matches text input to what the game wants, then empties SDL's queue through
 * forward, which hands window events on to forwardWindowEvent. These two share pressIsSwallowed_,
 * which makes up for a mouse press that SDL misses around a minimise. A quit event only sets
 * closed_, so ending the program is left to the caller.
 */
#include "host/window.h"

#include <GLES/gl.h>
#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <utility>

#include "host/java_side.h"
#include "render/gl_request.h"
#include "render/image.h"

namespace quenza::host {
namespace {

constexpr auto kTitle = "Pelix Quenza";
constexpr auto kIconFile = "icon.png";
constexpr float kShareOfDisplay = 0.85f;  // leaves room for the frame, and a margin
constexpr float kShareOfTile = 0.97f;
constexpr int kTitleBarHeight = 40;
constexpr int kMinimumWidth = 320;
constexpr int kMinimumHeight = 192;
constexpr int kMouse = 0;  // the finger that it stands for

// SDL_GetError holds the latest error, so call this before any other SDL function.
[[noreturn]] void failTo(const std::string& what) {
  throw std::runtime_error("cannot " + what + ": " + SDL_GetError());
}

std::string titleFor(const std::string& user) { return user == kDefaultUser ? kTitle : user + " - " + kTitle; }

// With 800 by 480 on a usable area of 1600 by 1000, the smaller ratio is 2, and 0.85 of it gives
// 1360 by 816. Headless runs, fixed sizes and a failed display query keep the size from the
// options.
SDL_Rect openingPlace(const Options& options) {
  SDL_Rect place{SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.width, options.height};
  SDL_Rect display;
  if (options.headless || !options.sizeToDisplay || SDL_GetDisplayUsableBounds(0, &display) != 0) return place;
  const bool tiled = options.tile > 0;
  // Two columns: odd tiles go left, even ones right, and those above 2 to the bottom. On that same
  // area tile 2 gets 776 by 466 at x 812, which is 800 plus half of the 24 left over.
  if (tiled) display.w /= 2;
  const Size game{options.width, options.height};
  const Size room{display.w, display.h};
  const float share = tiled ? kShareOfTile : kShareOfDisplay;
  const float scale = share * std::min(room.width / game.width, room.height / game.height);
  place.w = static_cast<int>(std::lround(game.width * scale));
  place.h = static_cast<int>(std::lround(game.height * scale));
  if (!tiled) return place;
  const bool right = options.tile % 2 == 0;
  const bool low = options.tile > 2;
  place.x = display.x + (right ? display.w : 0) + (display.w - place.w) / 2;
  place.y = display.y + (low ? display.h - place.h : kTitleBarHeight);
  return place;
}

void setIcon(SDL_Window* window) {
  auto icon = Image::load(kIconFile);
  if (!icon) return;
  // The surface borrows the image's pixels and SDL copies them for the window, so both may go when
  // this returns.
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(icon->pixels().data(), icon->width(), icon->height(), 32,
                                                            icon->width() * 4, SDL_PIXELFORMAT_RGBA32);
  SDL_SetWindowIcon(window, surface);
  SDL_FreeSurface(surface);
}

void forwardKey(const SDL_KeyboardEvent& key, JavaSide& java) {
  switch (key.keysym.sym) {
    case SDLK_ESCAPE:
      // Holding Escape counts as one press, while Backspace and Enter repeat.
      if (!key.repeat) java.backKey();
      break;
    case SDLK_BACKSPACE: java.deleteBackward(); break;
    case SDLK_RETURN:
    case SDLK_KP_ENTER: java.insertText("\n"); break;
    default: break;
  }
}

// Off while no field wants it, so that an input method does not open over the board.
void followKeyboard(bool shown) {
  if (shown == (SDL_IsTextInputActive() == SDL_TRUE)) return;
  shown ? SDL_StartTextInput() : SDL_StopTextInput();
}

// What the desktop says, where SDL's own state may be out of date.
bool isMouseHeld() { return (SDL_GetGlobalMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK) != 0; }

}  // namespace

Window::Window(const Options& options) {
  if (options.headless) {
    // SDL reads the driver names when it starts a subsystem, so they have to be set before
    // SDL_InitSubSystem.
    SDL_setenv("SDL_VIDEODRIVER", "offscreen", true);
    SDL_setenv("SDL_AUDIODRIVER", "dummy", true);
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  }
  // Turns are timed: the click that brings the window to the front counts.
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) failTo("open the display");
  if (!options.headless && std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen") {
    throw std::runtime_error("there is no display; start it from a desktop, or pass --headless");
  }
  // SDL uses the GL attributes when it creates the window, so this has to come first.
  requestOpenGlEs1();
  const SDL_Rect place = openingPlace(options);
  window_ = SDL_CreateWindow(titleFor(options.user).c_str(), place.x, place.y, place.w, place.h,
                             SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (!window_) failTo("open a window");
  SDL_SetWindowMinimumSize(window_, kMinimumWidth, kMinimumHeight);
  if (!options.headless) setIcon(window_);
  recreateContext();
}

Window::~Window() {
  SDL_GL_DeleteContext(context_);
  SDL_DestroyWindow(window_);
}

// Textures and other GL objects belong to the old context and are lost with it, so the game must
// load them again.
void Window::recreateContext() {
  if (context_) SDL_GL_DeleteContext(context_);
  context_ = SDL_GL_CreateContext(window_);
  if (!context_) failTo("make an OpenGL ES 1.1 context");
  SDL_GL_SetSwapInterval(0);  // The frame interval is the game's own.
}

Size Window::pixelSize() const {
  int width = 0;
  int height = 0;
  SDL_GL_GetDrawableSize(window_, &width, &height);
  return {width, height};
}

void Window::present() {
  glFlush();  // Off screen a swap does not.
  SDL_GL_SwapWindow(window_);
}

void Window::awaitLastFrame() { glFinish(); }

void Window::forwardEvents(JavaSide& java) {
  followKeyboard(java.isKeyboardShown());
  for (SDL_Event event; SDL_PollEvent(&event);) forward(event, java);
}

void Window::forward(const SDL_Event& event, JavaSide& java) {
  switch (event.type) {
    case SDL_QUIT: closed_ = true; break;
    case SDL_WINDOWEVENT: forwardWindowEvent(event.window, java); break;
    case SDL_KEYDOWN: forwardKey(event.key, java); break;
    case SDL_TEXTINPUT: java.insertText(event.text.text); break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      if (event.button.button != SDL_BUTTON_LEFT) break;
      // After a swallowed press the release arrives alone. The game then gets Began and Ended from
      // this one event, a whole tap.
      if (std::exchange(pressIsSwallowed_, false))
        java.touch(kMouse, TouchPhase::Began, toPixels(event.button.x, event.button.y));
      java.touch(kMouse, event.button.state == SDL_PRESSED ? TouchPhase::Began : TouchPhase::Ended,
                 toPixels(event.button.x, event.button.y));
      break;
    case SDL_MOUSEMOTION:
      // While a press counts as swallowed, SDL still believes in the old one, so a move counts
      // only if the desktop says that the button is down. The first such move becomes Began, later
      // ones Moved.
      if (!(event.motion.state & SDL_BUTTON_LMASK) || (pressIsSwallowed_ && !isMouseHeld())) break;
      java.touch(kMouse, std::exchange(pressIsSwallowed_, false) ? TouchPhase::Began : TouchPhase::Moved,
                 toPixels(event.motion.x, event.motion.y));
      break;
    default: break;
  }
}

void Window::forwardWindowEvent(const SDL_WindowEvent& event, JavaSide& java) {
  switch (event.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED: java.surfaceChanged(pixelSize()); break;
    case SDL_WINDOWEVENT_MINIMIZED: java.setInBackground(true); break;
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_MAXIMIZED:
      java.setInBackground(false);
      // SDL does not hear of a button that is let go while the window is minimised, and then ignores its next press.
      pressIsSwallowed_ = (SDL_GetMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK) && !isMouseHeld();
      break;
    default: break;
  }
}

// SDL gives mouse positions in window units. On a high-density display a window 800 wide may have
// 1600 pixels, and x 100 becomes 200.
Vec2 Window::toPixels(int x, int y) const {
  int width = 1;
  int height = 1;
  SDL_GetWindowSize(window_, &width, &height);
  const Size pixels = pixelSize();
  return {x * pixels.width / width, y * pixels.height / height};
}

}  // namespace quenza::host
