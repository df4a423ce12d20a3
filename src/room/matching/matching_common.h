// What the screens between the lobby and a room have in common.
#pragma once

#include "shell/scene_base.h"

namespace quenza {

// Runs the first-visit guide over the screen, or makes sure that none runs.
void setMatchGuide(cSceneBase& screen, bool wanted);

void offerItemAfterLosingStreak();
void forgetLosingStreak();

void pressBackButton(cSceneBase& screen);
ScreenTitle titleOfSelectedStake();
bool mayPlayEasyMode();

// Takes a clover off the local record, ahead of the server, which takes it when the game starts.
void spendCloverLocally();

}  // namespace quenza
