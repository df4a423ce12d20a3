/*
 * Fills the shared bar from the user's state and keeps its small animations going. refresh is the
 * central step: it writes clovers, coins, money and level, and starts or stops the refill
 * countdown. The bar does not watch the state, so callers refresh it after a change. Sparkles run
 * on their own, each with a timer that renews itself.
 */
#include "shell/info_bar.h"

#include "base/random.h"
#include "rules/game_limits.h"
#include "state/global.h"
#include "state/string_table.h"
#include "state/util.h"
#include "widgets/gauge.h"
#include "widgets/resizable_popup_ex.h"

namespace quenza {
namespace {

constexpr auto kLayoutFile = "spr/lobby_bg_infor.vxspr";
constexpr auto kRefillTimeText = "s1684";
constexpr auto kGuestHintText = "s2013";

constexpr int kCloverIcons = 5;
constexpr int kSparkleTag = 2000;
constexpr int kSparklePercent = 19;
constexpr int kCloverSparklePauseMs = 9000;
constexpr int kCurrencySparklePauseMs = 2000;

}  // namespace

bool InfoBar::init(std::string_view layout) {
  if (!initWithMultiSceneOfFile(kLayoutFile, layout)) return false;
  addSparkle(getControl("<layer>dia_ani"), "dia_ani", kCurrencySparklePauseMs);
  addSparkle(getControl("<layer>coin_ani"), "coin_ani", kCurrencySparklePauseMs);
  return true;
}

void InfoBar::refresh() {
  const bool loggedIn = global().getIsLogin();
  const int64_t clovers = myUser().clovers;
  showClovers(clovers);
  // The icons cover the first five clovers; with 8 the text reads "+3".
  setText("<text>socialPoint", loggedIn && clovers > kCloverIcons ? formatText("+%lld", clovers - kCloverIcons) : "");
  setText("<text>coin", loggedIn ? cUtil::NumToMoney(myPlayer().GetHaveCoin()) : "");
  // Raised to at least 0 first, because the clamp below needs an upper bound that is not under its
  // lower one. With 500 and 200 withheld the bar shows 300; with 800 withheld it shows 0.
  const int64_t money = std::max<int64_t>(+myUser().money, 0);
  setText("<text>quenzaMoney",
          loggedIn ? cUtil::NumToMoney(money - std::clamp<int64_t>(withheldMoney_, 0, money)) : "");
  showLevel();
  SetSocialPointTime();
}

// Writes the text only; the next refresh puts the computed amount back.
void InfoBar::showMoney(int64_t amount) { setText("<text>quenzaMoney", cUtil::NumToMoney(amount)); }

void InfoBar::withholdMoney(int64_t amount) {
  // Stays in force over later refreshes until another amount, such as 0, is set.
  withheldMoney_ = amount;
  refresh();
}

void InfoBar::showClovers(int64_t count) {
  for (int number = 1; number <= kCloverIcons; ++number) {
    Node* icon = getControl(formatText("<scene>clover%d", number));
    if (!icon) continue;
    icon->setIsVisible(count >= number);
    if (count < number) {
      // The tag tells whether an icon already has its sparkle, so repeated refreshes do not pile
      // them up. With 3 clovers, icons 4 and 5 are hidden and lose theirs.
      icon->removeChildByTag(kSparkleTag);
    } else if (!icon->getChildByTag(kSparkleTag)) {
      addSparkle(icon, "clover_light", kCloverSparklePauseMs);
    }
  }
}

void InfoBar::showLevel() {
  cGlobal& state = global();
  const bool known = state.getIsLogin() && state.getRgnInfo();
  setText("<text>Level", known ? trf("levelShort", state.GetMyLevel()) : "");

  const int span = known ? state.GetMyNextExp() - state.GetMyLevelToExp() : 0;
  // The share of the current level: from 1000 to 1500, an experience of 1200 gives 200 / 500, or
  // 0.4. An unknown or empty span gives 0 instead of a division by zero.
  const float ratio = span > 0 ? static_cast<float>(myUser().experience - state.GetMyLevelToExp()) / span : 0;
  showGauge(getControl("<layer>ExpGauge"), "gauge_8", ratio);
}

void InfoBar::addSparkle(Node* icon, std::string_view scene, int pauseLimitMs) {
  auto* sparkle = icon ? CCVxSprite::spriteMultiSceneWithFile(kLayoutFile, scene) : nullptr;
  if (!sparkle) return;
  icon->addChild(sparkle, 0, kSparkleTag);
  IconEffProc(sparkle, pauseLimitMs);
}

// One chain for each sparkle, which ends with it.
void InfoBar::IconEffProc(CCVxSprite* sparkle, int pauseLimitMs) {
  // Waits a random time under the limit, a draw of 4500 being 4.5 seconds, replays in 19 of 100
  // cases and sets the next wait either way.
  sparkle->runAfter(clientRandom().below(pauseLimitMs) / 1000.0f, [=, this] {
    if (clientRandom().percent(kSparklePercent)) sparkle->replayAnimation();
    IconEffProc(sparkle, pauseLimitMs);
  });
}

void InfoBar::SetSocialPointTime() {
  if (myUser().clovers < kCloverIcons) return schedule(&InfoBar::UpdateSocialPointTime);
  // Were the countdown left running, it would fill the emptied text again.
  unschedule(&InfoBar::UpdateSocialPointTime);
  setText("<text>time", "");
}

void InfoBar::UpdateSocialPointTime() {
  const int64_t interval = global().limits().SOCIAL_RECHARGE_TIME;
  const int64_t due = myUser().cloverRefillTime + interval;
  // Held between 0 and one interval, even if the server's time lies before the last refill or past
  // the due time. With interval 600, refill at 1000 and time 1130, 470 seconds are left, shown as
  // 7 and 50. At 0 it grants nothing itself and waits for the clover count to change.
  const int64_t left = std::max<int64_t>(0, std::min(due - global().getServerTime(), interval));
  setText("<text>time", trf(kRefillTimeText, left / 60, left % 60));
}

void InfoBar::showGuestHint() {
  auto* hint = CCVxResizablePopupEx::simplePopup(kLayoutFile, "guide", false, ePopupOpenActionType::UnfoldVertically);
  if (!hint) return;
  hint->adjustUINodeToPivot();
  hint->m_bCloseOnInsideTouch = hint->m_bCloseOnOutsideTouch = true;
  hint->resizeWithText(tr(kGuestHintText));
  // As a child of the bar, the hint goes when the bar does.
  addChild(hint);
}

}  // namespace quenza
