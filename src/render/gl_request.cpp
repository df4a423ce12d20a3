#include "render/gl_request.h"

#include <SDL.h>

#include <initializer_list>

namespace quenza {

void requestOpenGlEs1() {
  constexpr int kChannelBits = 8;
  constexpr int kDepthBits = 16;
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 1);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 1);
  for (const SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE}) {
    SDL_GL_SetAttribute(channel, kChannelBits);
  }
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, kDepthBits);
  SDL_GL_LoadLibrary(nullptr);  // For good: a driver that is unloaded leaks what it had allocated.
}

}  // namespace quenza
