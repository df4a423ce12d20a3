/*
 * Creates an offscreen target with colour and depth storage and directs drawing to it for as long
 * as the object lives. The destructor returns to the framebuffer that was bound before, so nested
 * targets must end in reverse order.
 */
#include "render/framebuffer.h"

#include <GLES/gl.h>
#include <GLES/glext.h>
#include <SDL_video.h>

namespace quenza {
namespace {

// Framebuffers are an extension of ES 1.1, so their functions have to be looked up.
template <class Function, class... Args>
auto callGl(const char* name, Args... args) {
  // The cast is unchecked: `Function` has to be the type that belongs to the name.
  return reinterpret_cast<Function>(SDL_GL_GetProcAddress(name))(args...);
}

void bindFramebuffer(GLuint name) {
  callGl<PFNGLBINDFRAMEBUFFEROESPROC>("glBindFramebufferOES", GL_FRAMEBUFFER_OES, name);
}

GLuint attachRenderbuffer(GLenum attachment, GLenum format, int width, int height) {
  GLuint name = 0;
  callGl<PFNGLGENRENDERBUFFERSOESPROC>("glGenRenderbuffersOES", 1, &name);
  callGl<PFNGLBINDRENDERBUFFEROESPROC>("glBindRenderbufferOES", GL_RENDERBUFFER_OES, name);
  callGl<PFNGLRENDERBUFFERSTORAGEOESPROC>("glRenderbufferStorageOES", GL_RENDERBUFFER_OES, format, width, height);
  callGl<PFNGLFRAMEBUFFERRENDERBUFFEROESPROC>("glFramebufferRenderbufferOES", GL_FRAMEBUFFER_OES, attachment,
                                              GL_RENDERBUFFER_OES, name);
  return name;
}

}  // namespace

Framebuffer::Framebuffer(int width, int height) {
  // Creates nothing, which the destructor recognises by the name 0.
  if (!SDL_GL_GetCurrentContext() || !SDL_GL_ExtensionSupported("GL_OES_framebuffer_object")) return;
  glGetIntegerv(GL_FRAMEBUFFER_BINDING_OES, &outer_);
  callGl<PFNGLGENFRAMEBUFFERSOESPROC>("glGenFramebuffersOES", 1, &name_);
  // Must come before the attachments, which go to whichever framebuffer is bound.
  bindFramebuffer(name_);
  color_ = attachRenderbuffer(GL_COLOR_ATTACHMENT0_OES, GL_RGBA8_OES, width, height);
  depth_ = attachRenderbuffer(GL_DEPTH_ATTACHMENT_OES, GL_DEPTH_COMPONENT16_OES, width, height);
  complete_ = callGl<PFNGLCHECKFRAMEBUFFERSTATUSOESPROC>("glCheckFramebufferStatusOES", GL_FRAMEBUFFER_OES) ==
              GL_FRAMEBUFFER_COMPLETE_OES;
}

Framebuffer::~Framebuffer() {
  if (name_ == 0) return;
  // Deleting a bound framebuffer makes GL fall back to number 0, which need not be the outer one.
  bindFramebuffer(static_cast<GLuint>(outer_));
  const GLuint renderbuffers[] = {color_, depth_};
  callGl<PFNGLDELETERENDERBUFFERSOESPROC>("glDeleteRenderbuffersOES", 2, renderbuffers);
  callGl<PFNGLDELETEFRAMEBUFFERSOESPROC>("glDeleteFramebuffersOES", 1, &name_);
}

}  // namespace quenza
