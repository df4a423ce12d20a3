// Plays the game as a player would: it looks at the screen's controls, and sends real touches and keys through the
// Java side. Times are milliseconds of game time, points are world co-ordinates, and control names are those of
// host/controls.h. A step that cannot be done throws DriverError.
#pragma once

#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/layer.h"

namespace quenza::host {

class GameHost;

struct DriverError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

class Driver {
 public:
  static constexpr int kDefaultPatienceMs = 30'000;

  virtual ~Driver() = default;

  void step(int frames = 1);
  void sleep(int milliseconds);
  void waitUntil(const std::function<bool()>& condition, std::string_view what = "a condition",
                 int patienceMs = kDefaultPatienceMs);
  void waitScene(Tag sceneId, int patienceMs = kDefaultPatienceMs);
  Node* waitFor(std::string_view control, int patienceMs = kDefaultPatienceMs);
  void waitGone(std::string_view control, int patienceMs = kDefaultPatienceMs);
  // For any visible text that contains `part`.
  void waitText(std::string_view part, int patienceMs = kDefaultPatienceMs);

  // These wait until the control has come to rest and, if it is a button, until a touch really presses it. Of several
  // controls with one name they take the first that can be touched.
  void tap(std::string_view control, int patienceMs = kDefaultPatienceMs);
  void tap(Node* control);
  void hold(std::string_view control, int milliseconds, int patienceMs = kDefaultPatienceMs);
  // Does not wait: returns whether the control could be tapped now.
  bool tryTap(std::string_view control);

  void touch(Vec2 point);
  void touch(TouchPhase phase, Vec2 point, int finger = 0);
  void drag(Vec2 from, Vec2 to, int milliseconds = 300);
  // Waits for the keyboard and types a character at a time; '\n' is Enter and '\b' backspace.
  void type(std::string_view text);
  void back();
  void background();
  void foreground();

  // These look at the screen as it is, and take the topmost control of a name.
  Node* find(std::string_view control);
  bool visible(std::string_view control) { return find(control) != nullptr; }
  bool enabled(std::string_view control);
  bool shows(std::string_view part);
  int sceneId();
  // Waits for the control to be visible.
  std::string textOf(std::string_view control) { return waitFor(control)->displayedText(); }
  std::string dump();
  void saveScreenshot(const std::string& path);

 protected:
  // The launched game.
  virtual GameHost& game() = 0;
  [[noreturn]] virtual void fail(const std::string& message) { throw DriverError(message); }

 private:
  using Candidates = std::function<std::vector<Node*>()>;

  void press(const Candidates& candidates, std::string_view what, int holdMs, int patienceMs);
  bool tryPress(Node* control, int holdMs);
};

}  // namespace quenza::host
