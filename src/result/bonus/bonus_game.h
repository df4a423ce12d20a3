// The high/low bonus game, whichever skin it wears. Its player picks a stake and guesses up to three times, while the
// others watch. The server decides every outcome; a skin only acts it out.
#pragma once

#include "protocol/game/side_game_records.h"
#include "protocol/requests/game_requests.h"
#include "result/bonus/side_game_layer.h"
#include "rules/option_id.h"
#include "state/room_seats.h"

namespace quenza {

class CCVxPopupX;
class CCVxSpriteACT;

class BonusGame : public SideGameLayer {
 public:
  bool init();
  void InitBonusGame(const SScBettingMacau& start);
  void SetBettingResult(const SScBettingMacauResult& result);

  QZ_PROPERTY(WeakRef<CCVxPopupX>, PopLasvegas);  // the table, with all its controls
  // The player's seat here and on the server, and whether that is the local player.
  QZ_PROPERTY(int, PNum, kNoSeat);
  QZ_PROPERTY(int, UserNum);
  QZ_PROPERTY(bool, IsMyPlay);
  QZ_PROPERTY(OptionId, BettingType, OptionId::BonusBetLow);
  QZ_PROPERTY(int, TimeCount, kCountdownStart);

 protected:
  // Puts the skin's actors on the stage.
  virtual void initSkin() = 0;
  // Acts out a guess, and returns the seconds until its round ends.
  virtual float playGuess(const SScBettingMacauResult& result) = 0;
  virtual void onRoundEnd() {}

  static bool guessedHigh(const SScBettingMacauResult& result) { return isHighCard(result.card) == result.won; }
  // Null when the layout lacks it.
  Node* control(std::string_view name) const;
  // A sprite of the skin's file, playing in `parent`. Null without a parent or the file.
  static CCVxSpriteACT* playIn(Node* parent, std::string_view multiScene);
  static CCVxSpriteACT* loopIn(Node* parent, std::string_view multiScene);
  // Puts a looping sprite into that control, where it fades in a second later.
  void bringBack(std::string_view holder, std::string_view multiScene);

 private:
  static constexpr int kCountdownStart = 10;
  static constexpr std::string_view kHighButton = "<btn>BtnHigh";
  static constexpr std::string_view kLowButton = "<btn>BtnLow";
  static constexpr std::string_view kStopButton = "<btn>BtnStop";

  // bonus_game.cpp: the table and the player's choices.
  void showPlayer();
  void UpdateSmallCard(const SScBettingMacau& start);
  void showMultiplier(int roundsWon);
  void armWarning();
  void timerTick();
  void OnCommand(Node* sender, const std::string& command);
  void choose(BetChoice choice);
  void UpdateBattingMoney(OptionId bet);
  void showStakes();
  static std::string prizeText(int64_t amount);
  void UpdateGainMoney(int64_t amount);
  void showNextPrize(int roundsWon);
  void EnableHighLowBtn(bool on);
  void EnableStopBtn(bool on);
  void EnableBetBtn(bool on);

  // bonus_game_rounds.cpp: the server's results.
  void markGuess(bool high);
  void InitHighLowBtnDisableSpr();
  void endRound();
  void playCardEffect();
  void tickOffRound(int round);
  void offerNextRound();
  void playRoundWin();
  void SetBettingUserStop(std::string_view ending);
  void showGain(const CCVxSpriteACT& ending);
  void leave();

  SScBettingMacauResult result_;
};

}  // namespace quenza
