/*
 * Turns each player's action into touches and keys for the Java side, with frames run in between
 * so that the game can react. The waiting methods share one loop, which tests a condition, runs a
 * frame and tests again until it holds, the game ends or patience runs out. Named taps and holds
 * go through that loop too, with the attempt to press as the condition. Nodes are looked up anew
 * for each attempt, because a frame may remove them.
 */
#include "host/driver.h"

#include <fmt/format.h>

#include <algorithm>

#include "base/clock.h"
#include "base/text.h"
#include "engine/director.h"
#include "host/controls.h"
#include "host/game_host.h"
#include "render/image.h"
#include "render/renderer.h"

namespace quenza::host {
namespace {

// Long enough for a popup to open or close. What still moves after that moves for good.
constexpr int kSettleMs = 1000;

// Starts at the parent, so an action on the control itself, such as a pulse, does not count as
// being carried.
bool isCarriedByAnAction(const Node* control) {
  for (const Node* node = control->getParent(); node; node = node->getParent()) {
    if (node->numberOfRunningActions() > 0) return true;
  }
  return false;
}

}  // namespace

void Driver::step(int frames) {
  for (int frame = 0; frame < frames; ++frame) game().runFrame();
}

// Rounds up to whole frames: at 20 ms a frame, 50 ms takes three. Zero runs none.
void Driver::sleep(int milliseconds) {
  for (const int64_t end = Clock::nowMs() + milliseconds; Clock::nowMs() < end;) step();
}

// The condition is tested before the first frame and again before the deadline is checked, so one
// that already holds costs no time. It may have effects of its own, as in press().
void Driver::waitUntil(const std::function<bool()>& condition, std::string_view what, int patienceMs) {
  const GameHost& host = game();
  for (const int64_t end = Clock::nowMs() + patienceMs; !condition(); step()) {
    if (host.isFinished()) fail(fmt::format("the game ended while waiting for {}", what));
    if (Clock::nowMs() >= end) fail(fmt::format("gave up after {} ms waiting for {}", patienceMs, what));
  }
}

void Driver::waitScene(Tag id, int patienceMs) {
  waitUntil([&] { return sceneId() == id; }, fmt::format("scene {}", id.value), patienceMs);
}

Node* Driver::waitFor(std::string_view control, int patienceMs) {
  waitUntil([&] { return visible(control); }, control, patienceMs);
  // No frame runs between the last test and this search, so the control is still there.
  return find(control);
}

void Driver::waitGone(std::string_view control, int patienceMs) {
  waitUntil([&] { return !visible(control); }, fmt::format("{} to go", control), patienceMs);
}

void Driver::waitText(std::string_view part, int patienceMs) {
  waitUntil([&] { return shows(part); }, fmt::format("the text {:?}", part), patienceMs);
}

void Driver::tap(std::string_view control, int patienceMs) { hold(control, 0, patienceMs); }

void Driver::tap(Node* control) {
  if (!control) fail("there is no such node to tap");
  // The frames run while waiting may destroy the node. The weak reference then yields no
  // candidates, and the wait times out instead of touching a dead pointer.
  const WeakRef<Node> target = control;
  press([&] { return target ? std::vector{target.get()} : std::vector<Node*>{}; }, "node " + control->getName(), 0,
        kDefaultPatienceMs);
}

void Driver::hold(std::string_view control, int milliseconds, int patienceMs) {
  press([&] { return findControls(control); }, control, milliseconds, patienceMs);
}

bool Driver::tryTap(std::string_view control) {
  return std::ranges::any_of(findControls(control), [&](Node* each) { return tryPress(each, 0); });
}

void Driver::press(const Candidates& candidates, std::string_view what, int holdMs, int patienceMs) {
  std::optional<int64_t> seenSince;
  const auto pressed = [&] {
    const std::vector<Node*> controls = candidates();
    // Keeps the time at which candidates first appeared, and forgets it once there are none, so a
    // control that comes back has to settle again.
    seenSince = controls.empty() ? std::nullopt : std::optional(seenSince.value_or(Clock::nowMs()));
    return std::ranges::any_of(controls, [&](Node* control) {
      // A control inside something that moves is left alone for the first second: seen at 5000 ms,
      // it is tried from 6000 ms on, even if the movement never stops.
      const bool settled = !isCarriedByAnAction(control) || Clock::nowMs() - *seenSince >= kSettleMs;
      return settled && tryPress(control, holdMs);
    });
  };
  waitUntil(pressed, fmt::format("{} to take a touch", what), patienceMs);
}

// Only a touch can tell who would get it. One that goes astray is cancelled, which activates nothing.
bool Driver::tryPress(Node* control, int holdMs) {
  const MenuItem* button = buttonOf(control);
  const Vec2 point = screenRectOf(control).center();
  const bool onScreen = control->getIsRunning() && control->isVisibleInTree() && Rect({}, kWorldSize).contains(point);
  if (!onScreen || !Director::shared().acceptsInput() || (button && !button->getIsEnabled())) return false;

  touch(TouchPhase::Began, point);
  // A button that did not become selected was not the one to get the touch, perhaps because
  // something covers it. Returning false lets the caller try the next candidate or a later frame.
  if (button && !button->getIsSelected()) {
    touch(TouchPhase::Cancelled, point);
    return false;
  }
  // Holding runs frames, which may remove the control; from here on only the saved point is used.
  sleep(holdMs);
  touch(TouchPhase::Ended, point);
  step();
  return true;
}

void Driver::touch(Vec2 point) {
  waitUntil([] { return Director::shared().acceptsInput(); }, "the screen to take touches");
  touch(TouchPhase::Began, point);
  touch(TouchPhase::Ended, point);
  step();
}

void Driver::touch(TouchPhase phase, Vec2 point, int finger) {
  game().java().touch(finger, phase, Director::shared().convertToUI(point));
}

void Driver::drag(Vec2 from, Vec2 to, int milliseconds) {
  // The default 300 ms gives 15 moves of 20 ms each, the last exactly at the end point. Even a
  // zero duration makes one move.
  const int frames = std::max(milliseconds / GameHost::kSteppedFrameMs, 1);
  touch(TouchPhase::Began, from);
  for (int frame = 1; frame <= frames; ++frame) {
    step();
    touch(TouchPhase::Moved, from + (to - from) * frame / frames);
  }
  touch(TouchPhase::Ended, to);
  step();
}

void Driver::type(std::string_view text) {
  JavaSide& java = game().java();
  waitUntil([&] { return java.isKeyboardShown(); }, "the keyboard");
  // Steps by whole UTF-8 characters, so one of several bytes is never split, and gives each a
  // frame of its own.
  for (; !text.empty(); text.remove_prefix(vxUTF8CharNextIndex(text, 0))) {
    text.front() == '\b' ? java.deleteBackward() : java.insertText(std::string(utf8Left(text, 1)));
    step();
  }
}

void Driver::back() {
  waitUntil([] { return Director::shared().acceptsInput(); }, "the screen to take keys");
  game().java().backKey();
  step();
}

void Driver::background() { game().java().setInBackground(true); }

void Driver::foreground() {
  // Must come before the step, because a frame in the background returns before it reaches the
  // game.
  game().java().setInBackground(false);
  step();
}

Node* Driver::find(std::string_view control) {
  const std::vector<Node*> found = findControls(control);
  // The list runs from the bottom up, so the last match is the topmost.
  return found.empty() ? nullptr : found.back();
}

bool Driver::enabled(std::string_view control) {
  const MenuItem* button = buttonOf(find(control));
  return button && button->getIsEnabled();
}

bool Driver::shows(std::string_view part) {
  return std::ranges::any_of(visibleTexts(), [part](const auto& text) { return text.find(part) != text.npos; });
}

int Driver::sceneId() { return shownSceneId(); }

std::string Driver::dump() { return describeScreen(); }

void Driver::saveScreenshot(const std::string& path) {
  // Draws afresh, since a headless game leaves most frames undrawn and the pixels could be old.
  Director::shared().drawScene();
  if (!Renderer::shared().readPixels().savePng(path)) throw DriverError("cannot write " + path);
}

}  // namespace quenza::host
