// The screen that shows how a game ended, over the board. It chains the follow-up popups, and leaves by its button or
// by itself. The members are defined by topic in the result*.cpp files.
#pragma once

#include "board/state_machine.h"
#include "protocol/game/result_records.h"
#include "result/result_figures.h"

namespace quenza {

class CCVxPopupX;

class cResult : public CStateMachine {
 public:
  QZ_NODE(cResult)

  // One of these is called once. The records are the game scene's, and the rows are sorted in place.
  void SetResultInfo(GAMEOVERRESULT* record);
  void SetResultInfo(SINGLEGAMEOVERRESULT* record);

  // Schedules the next follow-up, or ends the chain by enabling the exit button.
  void SetAnotherResultPop();
  void RESULT_POP_GAMEOVER_LEVELUP(int delay, CStateMachine* sender);
  void RESULT_POP_GAMEOVER_SCORE_BREAKING(int delay, CStateMachine* sender);
  void RESULT_POP_GAMEOVER_RANKUP(int delay, CStateMachine* sender, int newRank, int oldRank, int64_t score);
  void RESULT_POP_GAMEOVER_DEFENCE_RP(int delay, CStateMachine* sender);

  // Whether somebody in the room has lately been met in too many games of high score.
  static bool CheckAbuse();
  static int FindHistroyUserCount(int64_t uid);

  // The main popup, the local player's row in it, the button of the monopoly guide, and that guide while it is open.
  QZ_PROPERTY(WeakRef<CCVxPopupX>, CurResult);
  QZ_PROPERTY(WeakRef<CCVxPopupX>, MyResult);
  QZ_PROPERTY(WeakRef<CCVxPopupX>, MonopolyBtn);
  QZ_PROPERTY(WeakRef<CCVxPopupX>, ExpPop);

  QZ_PROPERTY(bool, MyWinFlag);
  QZ_PROPERTY(int, MyRankIndex);  // among the sorted rows
  QZ_PROPERTY(int, MyRewardRankScore);

  // Whether any follow-up has been scheduled, and which steps of the chain are done.
  QZ_PROPERTY(bool, isViewFirstPop);
  QZ_PROPERTY(bool, isViewLevelUpPop);
  QZ_PROPERTY(bool, isViewScorePop);
  QZ_PROPERTY(bool, isViewRankingPop);
  QZ_PROPERTY(bool, isViewDefenceRp);

 private:
  class RowStack;

  void beginShow();
  void openMainPopup(std::string_view layout);
  void playOutcomeEffects();
  void addGuideButton();
  void OnCommand(Node* sender, const std::string& command);
  void OnExpCommand();
  void openGuide();
  void onExitButton();
  void approchTimer();
  void closeTimer();

  // Games between people (result_rows.cpp).
  void findMyRow();
  Node* openListPopup(int players);
  void showRanking();
  void showTeams();
  void addRow(RowStack& stack, const GAMEOVERUSERINFO& row, bool winnerMark);
  void playEntrance(CCVxPopupX& item, std::string_view background);
  void setRsultCharInfo(CCVxPopupX* item, const GAMEOVERUSERINFO& row, bool winnerMark) const;
  void ShowVIPInfo();
  void showMoneyEvent();
  void showSeasonEvent();

  // Games against computer players (result_single.cpp).
  void showSingleWin(const SINGLEGAMEOVERRESULT& record);
  void singleAniTimer();

  // The chain (result_follow_ups.cpp). Each returns whether it has scheduled a popup.
  bool offerLevelUp(int delay);
  bool offerBestScore(int delay);
  bool offerRankUp(int delay);
  bool offerShield(int delay);

  GAMEOVERRESULT* record_ = nullptr;  // null after a game against computer players
  int entrancesPlayed_ = 0;
  GoldCountUp gold_;
};

}  // namespace quenza
