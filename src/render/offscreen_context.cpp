/*
 * Builds a hidden window and a GL context on it step by step; a step that fails leaves the later
 * handles null, and the object then tests false.
 */
#include "render/offscreen_context.h"

#include <SDL.h>

#include "base/log.h"
#include "render/device.h"
#include "render/gl_request.h"

namespace quenza {

OffscreenContext::OffscreenContext(int width, int height) {
  // Override priority beats an SDL_VIDEODRIVER set in the environment.
  SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0) {
    requestOpenGlEs1();
    window_ = SDL_CreateWindow("", 0, 0, width, height, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN);
  }
  if (window_) context_ = SDL_GL_CreateContext(window_);
  if (!context_) logError("Cannot make an off-screen GL context: {}", SDL_GetError());
}

OffscreenContext::~OffscreenContext() {
  VxResManager::Singleton()->ProcessDeviceLost();
  if (context_) SDL_GL_DeleteContext(context_);
  if (window_) SDL_DestroyWindow(window_);
}

}  // namespace quenza
