// cResult after a game against computer players: the gold, the monopoly rewards, and a tip for the loser.
#include <algorithm>

#include "base/random.h"
#include "result/result.h"
#include "result/result_art.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "ui/sprite_actions.h"

namespace quenza {
namespace {

constexpr auto kGoldControl = "<text>WIN_Gold";
constexpr auto kBasicTitle = "<scene>basicTitle";
constexpr const char* kTipTexts[] = {"s2409", "s2412", "s2413", "s2414", "s2415", "s2416", "s2417", "s2418", "s2419"};

constexpr float kCoinFlightDelay = 1.0f;
constexpr float kCountDelay = 1.3f;
constexpr float kCountInterval = 0.1f;
constexpr float kTitleFadeSeconds = 0.5f;

// One of the three rewards on the winner's popup.
struct RewardTile {
  SingleResult result;
  int32_t _AI_REWARD_INFO::*gold;
  const char* offer;
  const char* highlight;
  const char* earned;
  const char* title;
  const char* coins;
};

constexpr RewardTile kRewardTiles[] = {
    {SingleResult::TripleMonopoly, &_AI_REWARD_INFO::tripleMonopolyGold, "<text>Reward1", "<scene>Triple",
     "<_text>TripleReward", "<scene>tripleTitle", "SingleCoin_Triple"},
    {SingleResult::LineMonopoly, &_AI_REWARD_INFO::lineMonopolyGold, "<text>Reward2", "<scene>Line",
     "<_text>LineReward", "<scene>lineTitle", "SingleCoin_Line"},
    {SingleResult::TourismMonopoly, &_AI_REWARD_INFO::tourismMonopolyGold, "<text>Reward3", "<scene>Tour",
     "<text>TourReward", "<scene>tourTitle", "SingleCoin_Tourism"},
};

// At 10 percent, 1000 becomes 1000 + 100 = 1100.
int64_t withVipBonus(int64_t amount, int percent) { return amount + vipBonusOf(amount, percent); }

void showVipLine(CCVxPopupX& popup, int percent) {
  popup.setControlsVisible({"<scene>vip", "<text>bonus", "<text>percent"}, percent > 0);
  popup.setText("<text>bonus", tr(result_art::kVipCaptionText));
  popup.setText("<text>percent", trf(result_art::kVipPercentText, percent));
}

// Also hides what belongs to a won reward, so it has to run before the winner's tile is lit.
// Without rewards for the difficulty, the hiding still happens and the offers keep the layout's
// texts.
void showOffers(CCVxPopupX& popup) {
  const _AI_REWARD_INFO* rewards = global().aiReward(global().getAiDifficulty());
  for (const RewardTile& tile : kRewardTiles) {
    popup.setControlsVisible({tile.highlight, tile.earned, tile.title}, false);
    if (rewards) popup.setText(tile.offer, std::to_string(rewards->*tile.gold));
  }
}

void swapTitle(CCVxPopupX& popup, const RewardTile& tile) {
  Node* basic = popup.getControl(kBasicTitle);
  Node* title = popup.getControl(tile.title);
  // Both titles must be there before either one changes; otherwise the basic title would fade out
  // with nothing to replace it.
  if (!basic || !title) return;
  basic->runAction(act::sequence(act::delay(kCountDelay), act::fadeOut(kTitleFadeSeconds)));
  // The title was hidden by showOffers(), so it has to be shown as well as faded in. The wait
  // equals that of the gold, so both begin together.
  title->runAction(act::sequence(act::delay(kCountDelay), act::spawn(act::show(), act::fadeIn(kTitleFadeSeconds))));
}

Node* createCoinFlight(const RewardTile& tile) {
  auto* coins = CCVxSpriteACT::spriteWithFile(kResultFile);
  if (!coins) return nullptr;
  coins->setVolatilize(true);
  // The coins set off after 1.0 second, 0.3 seconds before the gold starts to count.
  coins->runAction(
      act::sequence(act::delay(kCoinFlightDelay), CCVxActPlay::actionWithMultiSceneName(coins, tile.coins, true)));
  return coins;
}

}  // namespace

void cResult::SetResultInfo(SINGLEGAMEOVERRESULT* record) {
  beginShow();
  // Set before the popup is opened and the effects are played, as it picks the layout; any result
  // other than Lost counts as a win.
  m_MyWinFlag = record->result != SingleResult::Lost;
  openMainPopup(m_MyWinFlag ? "SinglePlay_WIN" : "SinglePlay_LOSE");
  playOutcomeEffects();
  if (!m_CurResult) return;
  showVipLine(*m_CurResult, record->vipPercent);
  if (m_MyWinFlag) return showSingleWin(*record);
  m_CurResult->setText("<text>Lose_Gold", std::to_string(withVipBonus(record->money, record->vipPercent)));
  m_CurResult->setText("<text>Tip", tr(clientRandom().pick(kTipTexts)));
}

void cResult::showSingleWin(const SINGLEGAMEOVERRESULT& record) {
  CCVxPopupX& popup = *m_CurResult;
  const int64_t money = withVipBonus(record.money, record.vipPercent);
  const int64_t reward = withVipBonus(record.monopolyReward, record.vipPercent);
  const SingleResult result = record.result;
  popup.setText(kGoldControl, std::to_string(money));
  showOffers(popup);
  // A win without a monopoly has no reward to count in, so the gold set above is already the final
  // text.
  if (result == SingleResult::Won) return;

  const auto* tile = std::ranges::find(kRewardTiles, result, &RewardTile::result);
  if (tile != std::end(kRewardTiles)) {
    popup.setControlsVisible({tile->highlight, tile->earned}, true);
    popup.setText(tile->earned, std::to_string(reward));
    addChild(createCoinFlight(*tile));
    swapTitle(popup, *tile);
  }
  // Start and reward each carry their own VIP bonus, while the target is built from the plain
  // amounts and the record's bonus total. With 1000 gold, a reward of 500, 10 percent and a bonus
  // total of 150, this gives 1100, 550 and 1650. These are copies, so the timer does not need the
  // record.
  gold_ = {money, reward, record.money + record.monopolyReward + record.bonusTotal};
  schedule(&cResult::singleAniTimer, kCountDelay);
}

// The first call comes after 1.3 seconds; it then sets the interval to 0.1, so about ten ticks
// take about a second. The text is written after either branch, so the last tick also shows its
// amount.
void cResult::singleAniTimer() {
  gold_.tick();
  if (gold_.done()) {
    unschedule(&cResult::singleAniTimer);
  } else {
    schedule(&cResult::singleAniTimer, kCountInterval);
  }
  if (m_CurResult) m_CurResult->setText(kGoldControl, std::to_string(gold_.shown()));
}

}  // namespace quenza
