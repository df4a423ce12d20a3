#include "render/offscreen_context.h"

#include <SDL.h>

#include "base/log.h"
#include "render/device.h"

namespace quenza {

OffscreenContext::OffscreenContext(int width, int height) {
  constexpr int kDepthBits = 16;
  SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 1);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 1);
    for (const SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE})
      SDL_GL_SetAttribute(channel, 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, kDepthBits);
    SDL_GL_LoadLibrary(nullptr);  // For good: a driver that is unloaded leaks what it had allocated.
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
