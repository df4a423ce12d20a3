// The tips that slide in from the left in easy mode. Only one is on show at a time, each comes only a few times a game,
// and its stop button silences it for the rest of the game.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

// A tip's number is also the tag of its slide.
enum class GUIDETYPE {
  None = -1,
  Start = 201,
  Landmark,
  ColourMonopoly,
  NearTripleMonopoly,
  NearLineMonopoly,
  NearTourismMonopoly,
  OwnResort,
  OwnBeach,
  Olympic,
  WorldTour,
  TakeOver,
  Tax,
  BonusGame,
  Bankruptcy,
  Loan,
  Sale,
  Recommendation,
  Throw,
  ThirdDouble,
  Festival,
  BuyLand,
  BuildMore,
  ChanceCard,
  RivalResort,
  Island,
};

enum class EasyTipMode {
  Show,
  Stop,     // acts only with the flag
  Reset,    // of all tips, for a new game
  Touched,  // sends away the tip on show, if it is one that a touch dismisses
};

class cEasyModeInfoPopup : public CCVxPopupEx {
 public:
  QZ_NODE(cEasyModeInfoPopup)

  // Returns the new slide, if one is shown.
  static cEasyModeInfoPopup* ShowEasyModeInfoPopup(Tag tip, EasyTipMode mode = EasyTipMode::Show, bool flag = false);

  bool ccTouchBegan(const Touch& touch) override;

 private:
  struct Tip;

  static std::span<Tip> tips();
  static cEasyModeInfoPopup* show(Tip& tip);
  static void dismiss(Tip& tip);

  bool InitPop(Tag tip, std::string_view textId);
  Vec2 hiddenPosition() const;
  void slideOut(float seconds);
  void UpdatePop();
  void OnDestory() { removeFromParent(); }
  void OnCommand(Node* sender, const std::string& command);
};

}  // namespace quenza
