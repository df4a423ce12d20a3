// The Java VM and the app that runs in it. Every event reaches the library through here.
#pragma once

#include <string>

#include "engine/layer.h"
#include "host/options.h"

namespace quenza::host {

// Begins the log line of every misuse of JNI that the VM reports.
inline constexpr std::string_view kJniWarningPrefix = "JNI: ";

// A process can have only one. The constructor throws when the VM or the app cannot start.
class JavaSide {
 public:
  explicit JavaSide(const Options& options);
  JavaSide(const JavaSide&) = delete;
  ~JavaSide();

  // The first call launches the game; later ones tell it that the GL context was made anew.
  void surfaceCreated(Size pixels);
  void surfaceChanged(Size pixels);
  void drawFrame(bool draw);
  void touch(int finger, TouchPhase phase, Vec2 surfacePoint);
  void backKey();
  void insertText(const std::string& text);
  void deleteBackward();
  void setInBackground(bool inBackground);

  bool isInBackground() const { return inBackground_; }
  bool isKeyboardShown() const;
  bool isFinishing() const;

 private:
  bool inBackground_ = false;
};

}  // namespace quenza::host
