/*
 * Puts one badge for each running event on a button, all in the same spot, and lets them take
 * turns. All badges start transparent and the first is shown at once; when a badge's animation
 * ends, it fades out while another fades in and plays. The end handlers link the badges into a
 * ring, so the turns go on for as long as the badges exist. Within each turn the bonus factor
 * appears a little later than the badge itself.
 */
#include "room/matching/bonus_badges.h"

#include "state/account_facts.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "ui/node_helpers.h"
#include "ui/sprite_actions.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

struct BadgeLook {
  EventKind kind;
  const char* animation;
  const char* figure;
};

constexpr BadgeLook kLooks[] = {{EventKind::MoneyIncrease, "BonusTimeEvent", "BonusTimeEvent_num"},
                                {EventKind::HappyHour, "BonusTimeEvent3", "BonusTimeEvent3_num"},
                                {EventKind::BonusTime, "BonusTimeEvent2", "BonusTimeEvent2_num"}};

constexpr auto kFactorText = "s2240";
constexpr auto kFactorControl = "<text>bonus1";
constexpr int kFigureTag = 1;
constexpr int kBadgeDepth = 1;
constexpr float kCrossFadeSeconds = 0.5f;
constexpr float kFactorFadeSeconds = 0.1f;
constexpr float kFirstFactorDelay = 0.75f;
constexpr float kLaterFactorDelay = 1.5f;

CCVxSprite* createBadge(const BadgeLook& look, int bonusPercent) {
  auto* badge = CCVxSprite::spriteMultiSceneWithFile(kMatchingFile, look.animation);
  auto* figure = CCVxUILayerEx::simpleUI(kMatchingFile, look.figure);
  // If either part is missing there is no badge, and addBonusBadges passes over that event.
  if (!badge || !figure) return nullptr;
  // The event gives the extra percentage, while the badge shows the whole factor: 50 becomes 150 /
  // 100.0 = 1.5. Dividing by an integer would cut that to 1.
  figure->setText(kFactorControl, trf(kFactorText, (bonusPercent + 100) / 100.0));
  badge->addChild(figure, kBadgeDepth, kFigureTag);
  ccvxRecursiveSetOpacity(badge, 0);
  return badge;
}

void revealFactor(CCVxSprite& badge, float delay) {
  Node* factor = badge.getChildByTag<CCVxUILayerEx>(kFigureTag)->getControl(kFactorControl);
  if (!factor) return;
  // The factor is hidden again on every turn, or it would still be showing from the last one.
  factor->setOpacity(0);
  factor->runAction(act::sequence(act::delay(delay), act::fadeIn(kFactorFadeSeconds)));
}

void handOver(Node* ended, CCVxSprite* next) {
  ended->runAction(CCVxRecurseFadeTo::actionWithDuration(kCrossFadeSeconds, 0));
  // Rewinding makes the next badge fade in on its first frame. The fade starts at 0.25 seconds,
  // halfway through the old badge's fade, and ends at 0.75, when the animation is replayed. The
  // factor follows at 1.5, again 0.75 seconds after the animation starts, as on the first badge.
  next->aniSetTime(0);
  next->runAction(act::sequence(act::delay(kCrossFadeSeconds / 2), act::fadeIn(kCrossFadeSeconds),
                                act::call(next, &CCVxSprite::replayAnimation)));
  revealFactor(*next, kLaterFactorDelay);
}

}  // namespace

void addBonusBadges(Node& button) {
  std::vector<CCVxSprite*> badges;
  for (const BadgeLook& look : kLooks) {
    const _EVENT_INFO_CL* event = runningEvent(look.kind);
    CCVxSprite* badge = event ? createBadge(look, event->value) : nullptr;
    if (!badge) continue;
    badge->setPosition(button.getContentSize().width / 2, button.getContentSize().height);
    button.addChild(badge, kBadgeDepth);
    badges.push_back(badge);
  }
  if (badges.empty()) return;

  badges.front()->setOpacity(kOpaque);
  badges.front()->playAnimation();
  revealFactor(*badges.front(), kFirstFactorDelay);
  // A lone badge gets no end handler, because the ring would make it hand over to itself.
  if (badges.size() == 1) return;

  // The badges are siblings, and so live and die together.
  for (CCVxSprite* previous = badges.back(); CCVxSprite * badge : badges) {
    badge->playEndTarget([previous](Node* ended) { handOver(ended, previous); });
    previous = badge;
  }
}

}  // namespace quenza
