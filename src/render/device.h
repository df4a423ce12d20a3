// The life of the GL context, as the render library sees it.
#pragma once

namespace quenza {

// Starts and ends the library's use of caches that outlive a screen.
class VxRender {
 public:
  static VxRender* Singleton();

  bool Initialize();
  // Drops every cached file and glyph.
  void Cleanup();
};

// Tracks which context the GL names belong to. Resources compare generations and upload themselves again when drawn.
class VxResManager {
 public:
  static VxResManager* Singleton();

  // Call when the context is gone or was replaced: every GL name handed out so far is forgotten.
  void ProcessDeviceLost();
  // Call when the new context is current.
  void ProcessDeviceRestore();
  // Drops what was rasterised for the old surface.
  void RestoreResource();

  int generation() const { return generation_; }

 private:
  int generation_ = 1;
};

}  // namespace quenza
