// The speech bubbles over pieces and squares, by their numbers in spr/alarm.vxspr.
#pragma once

#include "render/math.h"

namespace quenza {

class CCVxResizablePopupEx;
class CCVxUILayer;

struct Bubble {
  enum : int {
    ThrowAgain = 8,
    NoMoney = 9,
    Building = 10,
    PlanningEscape = 11,
    ChoosingHost = 12,
    ChoosingDestination = 13,
    PlayingBonusGame = 14,
    ConsideringTakeover = 15,
    RaisingMoney = 16,
    StillStuck = 18,
    EscapedByCard = 19,
    LeavingIsland = 20,
    ChoosingExchange = 22,
    ChoosingTarget = 23,
    Blackout = 24,
    Epidemic = 25,
    Shielded = 26,
    AngelPaysToll = 27,
    AngelGuards = 28,
    TollHalved = 29,
    ChoosingFreeBuild = 32,
    Sandstorm = 34,
    PowerBack = 35,
    StormOver = 36,
    Cured = 37,
    ChoosingGift = 39,
    LineThreat = 40,
    TripleThreat = 41,
    TourismThreat = 42,
    NoCityToAttack = 43,
    NoCityToExchange = 44,
    NoCityToGive = 45,
    NoCityToBuildOn = 48,
    NoMoneyToBet = 51,
    NoMoneyToTravel = 52,
  };
};

// Sized to its text, and taking no touches. Null for a number that the file lacks.
CCVxResizablePopupEx* createBubble(int bubble);
// It stands on `over`, a point of the board; where the upper panels would hide it there, it hangs from `under` instead.
void placeBubble(CCVxUILayer& bubble, Vec2 over, Vec2 under);

}  // namespace quenza
