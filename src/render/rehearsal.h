// Gets ready for a later frame. Until the end of its scope nothing is drawn, but glyphs are made and workers start on a
// few of the pages that are lacking. It belongs last in a frame, and in several frames running. GL thread only.
#pragma once

#include "render/renderer.h"

namespace quenza {

class ScopedRehearsal {
 public:
  // Flushes first, since a later flush would wait for the rehearsal's pages.
  ScopedRehearsal() {
    Renderer::shared().flush();
    active_ = true;
  }
  ScopedRehearsal(const ScopedRehearsal&) = delete;
  ScopedRehearsal& operator=(const ScopedRehearsal&) = delete;
  ~ScopedRehearsal() { active_ = false; }

  static bool isActive() { return active_; }

 private:
  static inline bool active_ = false;
};

}  // namespace quenza
