// How the bonus game shows the server's results: the end of each round, and the three ways in which the game ends.
#include "engine/actions.h"
#include "game/ui_hud.h"
#include "result/bonus/bonus_game.h"
#include "state/sprite_files.h"
#include "widgets/img_number.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr float kGuessMarkSeconds = 1.5f;
constexpr float kCardEffectSeconds = 1.4f;
constexpr float kTickOffSeconds = 0.5f;
constexpr float kRoundWinShownSeconds = 0.5f;
constexpr float kRoundWinFadeSeconds = 0.2f;
// Later than the end of the fade at 0.5 + 0.2 = 0.7 seconds, so the cheer is invisible when it is
// removed.
constexpr float kRoundWinRemovalSeconds = 0.8f;
constexpr float kEndingShownSeconds = 2;
constexpr float kSquareBrightenSeconds = 2.5f;
constexpr int kEndingDepth = 50;
constexpr int kGainTag = 102;
constexpr auto kStopEnding = "Result_StopWin";
constexpr auto kRoundWin = "Result_WinMini";
// Read at round - 1 to build control names: round 2 gives 2ndGame and 2ndWin.
constexpr std::array<const char*, kBonusGameRounds> kRoundNames{"1st", "2nd", "3rd"};

void setDisabledLook(CCVxMenuItemSprite* button, std::string_view file, std::string_view scene) {
  CCVxSpriteACT* look = button ? CCVxSpriteACT::spriteSceneWithFile(file, scene) : nullptr;
  if (!look) return;
  button->setDisabledSprite(look);
  // Depth -1 puts the look behind children of the button at depth 0 or above.
  button->reorderChild(look, -1);
}

}  // namespace

// Shows the server's answer for a round and leaves its consequences to endRound. The copy in
// result_ is needed because endRound and what it calls run later and read it there. A stop holds
// no guess, so it skips the stake, the mark and playGuess, and schedules endRound with a delay of
// 0.
void BonusGame::SetBettingResult(const SScBettingMacauResult& result) {
  result_ = result;
  if (const auto bet = static_cast<OptionId>(result.betKey); bet != m_BettingType && !result.stopped) {
    m_BettingType = bet;  // so that it stays chosen even if the local player could not afford it
    // Redraws the rows and amounts for the stake in the result, which a watcher had no way to know
    // before.
    UpdateBattingMoney(bet);
  }
  EnableBetBtn(false);
  // The server may have chosen in the player's place.
  EnableHighLowBtn(false);
  EnableStopBtn(false);
  removeWarningBar();
  if (!m_IsMyPlay && !result.stopped) markGuess(guessedHigh(result));
  scheduleOnce(&BonusGame::endRound, result.stopped ? 0 : playGuess(result));
}

// The buttons are locked by now, so their disabled look is what the watcher sees. Both are reset
// first, to clear a mark from an earlier round, and again after 1.5 seconds.
void BonusGame::markGuess(bool high) {
  InitHighLowBtnDisableSpr();
  setDisabledLook(m_PopLasvegas->button(high ? kHighButton : kLowButton), kBonusGameFile,
                  high ? "BtnHigh_s" : "BtnLow_s");
  scheduleOnce(&BonusGame::InitHighLowBtnDisableSpr, kGuessMarkSeconds);
}

void BonusGame::InitHighLowBtnDisableSpr() {
  setDisabledLook(m_PopLasvegas->button(kHighButton), kBonusGameFile, "BtnHigh_d");
  setDisabledLook(m_PopLasvegas->button(kLowButton), kBonusGameFile, "BtnLow_d");
}

// Decides where the game goes from here. A win in round 1 or 2 offers the next round and returns.
// A win in round 3 and a stop each get their own ending, and whatever remains is a loss.
// onRoundEnd runs first in all these cases, so a skin must expect it after a stop too.
void BonusGame::endRound() {
  onRoundEnd();
  // timerTick is still scheduled and counts down from here again.
  m_TimeCount = kCountdownStart;
  if (result_.showsCardEffect) playCardEffect();
  if (result_.won) tickOffRound(result_.round);
  if (result_.won && result_.round != kBonusGameRounds) return offerNextRound();

  // The game is over at this point, so the prize shows the server's gain in place of the amount
  // computed from the stake.
  UpdateGainMoney(result_.gain);
  if (result_.won) return SetBettingUserStop("Result_WinYou");
  if (result_.stopped) return SetBettingUserStop(kStopEnding);
  playIn(this, "Result_Lose");
  leave();
}

void BonusGame::playCardEffect() {
  Node* holder = control("<layer>cardbuff");
  CCVxPopupX* effect = holder ? CCVxPopupX::simplePopup(kCardBuffFile, "cardeffect_bonusGame") : nullptr;
  if (!effect) return;
  effect->adjustUINodeToPivot(true);
  effect->timeToSayGoodbye(kCardEffectSeconds);
  holder->addChild(effect);
}

void BonusGame::tickOffRound(int round) {
  // Keeps round - 1 inside kRoundNames.
  if (round < 1 || round > kBonusGameRounds) return;
  // Round 1 brings up Num4 and round 2 Num8. After the last round there is no further guess to
  // multiply, so the picture stays.
  if (round < kBonusGameRounds) showMultiplier(round);
  Node* open = control(formatText("<scene>%sGame", kRoundNames[round - 1]));
  Node* won = control(formatText("<scene>%sWin", kRoundNames[round - 1]));
  if (!open || !won) return;
  open->runAction(act::fadeOut(kTickOffSeconds));
  // InitBonusGame has hidden this control, and the fade alone would not make it visible.
  won->setIsVisible(true);
  won->runAction(act::fadeIn(kTickOffSeconds));
}

void BonusGame::offerNextRound() {
  armWarning();
  playRoundWin();
  EnableHighLowBtn(true);
  EnableStopBtn(true);
  showNextPrize(result_.round);
}

void BonusGame::playRoundWin() {
  CCVxSpriteACT* cheer = playIn(this, kRoundWin);
  if (!cheer) return;
  cheer->runAction(act::sequence(act::delay(kRoundWinShownSeconds), act::fadeOut(kRoundWinFadeSeconds)));
  cheer->timeToSayGoodbye(kRoundWinRemovalSeconds);
  if (result_.luckySkillId <= 0) return;
  Node* item = CUIHud::setluckyitemEffect(result_.luckySkillId, "LuckyItem_Bonusgame", true);
  item->setPosition(cheer->getScriptRect(kRoundWin, "<layer>luckyitem").origin);
  // As a child of the cheer, the item goes away together with it.
  cheer->addChild(item);
}

void BonusGame::SetBettingUserStop(std::string_view ending) {
  CCVxSpriteACT* sprite = playIn(this, ending);
  // Normally the end of the animation calls leave. Without a sprite nothing would, and the layer
  // would stay open.
  if (!sprite) return leave();
  reorderChild(sprite, kEndingDepth);
  sprite->playEndTarget(this, &BonusGame::leave);
  showGain(*sprite);
}

// Both winning endings take the place of the amount from the same entry.
void BonusGame::showGain(const CCVxSpriteACT& ending) {
  constexpr auto kEntry = "<_imgNum>MoneyWin";
  // Without this entry there is no place for the amount, and the ending plays without it.
  if (!ending.getScriptInfo(kStopEnding, kEntry)) return;
  cImgNumber* digits = cImgNumber::ImgNumberWithFile(kBonusDigitsFile, "num");
  if (!digits) return;
  const Rect box = ending.getScriptRect(kStopEnding, kEntry);
  digits->setName(kEntry);
  digits->setPosition(box.origin);
  digits->SetNumber(prizeText(result_.gain), 0, true, cImgNumber::TextAlignment::Center,
                    cImgNumber::VertAlignment::Center, box.size);
  // Replaces an amount that is already shown, so that two never overlap.
  removeChildByTag(kGainTag);
  addChild(digits, kGainTag, kGainTag);
}

void BonusGame::leave() { SetHideAction(kEndingShownSeconds, kSquareBrightenSeconds); }

}  // namespace quenza
