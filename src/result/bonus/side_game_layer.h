// What the games within the game share: they darken the board and the panels, warn when the turn is running out, and
// remove themselves when they are over.
#pragma once

#include "base/property.h"
#include "engine/layer.h"

namespace quenza {

class CUIHud;

class SideGameLayer : public Layer {
 public:
  QZ_PROPERTY(float, TimerDelay);  // until the warning bar; negative when that is overdue

 protected:
  static constexpr std::string_view kTimerControl = "<layer>dTimer";

  // Null for an empty seat.
  static CUIHud* panelOf(int seat);
  static void darkenGame();
  // After `delay` the layer pops out and the game brightens. The squares begin at once, and take `squareSeconds`.
  void SetHideAction(float delay, float squareSeconds);

  // Shows a bar in `holder` for the last seconds of a turn.
  void armWarningBar(Node* holder, float secondsLeft);
  void removeWarningBar();

 private:
  void approchTimer();
  void CloseRemoveFromParent() { removeFromParent(); }

  WeakRef<Node> barHolder_;
};

}  // namespace quenza
