// How long the rules leave the clients to show things. The figures follow the clients' animations.
#pragma once

#include "server/game/rules/timeline.h"

namespace quenza::server {
namespace pacing {

inline constexpr int kDecisionSeconds = 20;
inline constexpr int kOrderPickSeconds = 8;
// An answer given as the timer runs out still has to travel.
inline constexpr Millis kAnswerGrace = 1000;
// How much longer than an animation should take a client's report of its end is waited for.
inline constexpr Millis kReportGrace = 3000;
inline constexpr Millis kComputerThought = 600;

inline constexpr Millis kBoardEntrance = 1000;
inline constexpr Millis kFirstComputerPick = 2500;
inline constexpr Millis kNextComputerPick = 400;
inline constexpr Millis kOrderReveal = 3000;
inline constexpr Millis kFestivalTour = 3000;  // at the lowest stake the camera visits each festival
inline constexpr Millis kFestivals = 1500;

inline constexpr Millis kDice = 2400;
inline constexpr Millis kWalkStart = 1300;
inline constexpr Millis kWalkStep = 100;
inline constexpr Millis kTakeOff = 2200;
inline constexpr Millis kFlightStep = 50;
inline constexpr Millis kCarry = 1000;
inline constexpr Millis kWarp = 2000;
inline constexpr Millis kGroupMove = 3200;
inline constexpr Millis kCornerArrival = 1400;
inline constexpr Millis kIslandNotice = 3400;  // it covers the middle of the board and takes its touches

inline constexpr Millis kMoneyFlight = 3000;
inline constexpr Millis kBuilding = 1000;
inline constexpr Millis kDeed = 2600;
inline constexpr Millis kTakeoverPopup = 1200;
inline constexpr Millis kMonopoly = 1400;
inline constexpr Millis kThreat = 2200;
inline constexpr Millis kStadium = 1000;
inline constexpr Millis kNoticePopup = 2400;
inline constexpr Millis kBubble = 900;
inline constexpr Millis kBankruptcy = 5000;

inline constexpr Millis kCardOnShow = 2400;
inline constexpr Millis kCardUse = 1800;
inline constexpr Millis kAttack = 3200;
inline constexpr Millis kDemolition = 6000;

inline constexpr Millis kBonusEntrance = 900;
// Shorter than the quickest skin takes for a guess, so that the next question is open when its buttons come on.
inline constexpr Millis kBonusRound = 1200;
inline constexpr Millis kBonusLoss = 3200;
inline constexpr Millis kBonusWin = 4500;
inline constexpr Millis kDrawIntroduction = 3000;
inline constexpr Millis kDrawRoulette = 4000;
inline constexpr Millis kDrawClosing = 500;

}  // namespace pacing

}  // namespace quenza::server
