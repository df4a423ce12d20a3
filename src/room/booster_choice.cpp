/*
 * Keeps the boosters on offer for one stake together with their ticks, and copies each change of a
 * tick into the global state. load() has to come first, as prices and checks rest on the items it
 * finds. A tick goes through set(), which asks canAfford(), which in turn adds up cost() over the
 * boosters already ticked. The helpers at the end draw prices and the notice of missing money.
 */
#include "room/booster_choice.h"

#include "engine/actions.h"
#include "rules/item_info.h"
#include "state/global.h"
#include "state/util.h"
#include "ui/ui_layer.h"

namespace quenza {
namespace {

constexpr float kNoticeSeconds = 3;
constexpr float kFoldSeconds = 0.075f;

enum Position { kOddEven, kWithdraw, kDice };

void store(int position, int itemId) {
  if (position == kOddEven) global().setUseODDItem(itemId);
  if (position == kWithdraw) global().setUseWithDrawBooster(itemId);
  if (position == kDice) global().setUseDiceBooster(itemId);
}

std::string_view iconOf(Currency currency) {
  switch (currency) {
    case Currency::RealMoney: return "icon_zam";
    case Currency::Coins: return "icon_coin";
    case Currency::BankMoney:
    case Currency::Money: return "icon_Money";
    case Currency::Clovers: return "icon_social";
    default: return {};
  }
}

}  // namespace

// Clears only this object; the choices stored in the global state stay, so wasChosen() can still
// report them.
void BoosterChoice::load(int stake) {
  *this = {};
  if (stake < 0 || stake >= std::ssize(item_id::kBoosters)) return;
  for (int position = 0; position < kCount; ++position) {
    items_[position] = global().GetItemInfo(item_id::kBoosters[stake][position]);
  }
}

bool BoosterChoice::wasChosen(int position) {
  const std::array stored{global().getUseODDItem(), global().getUseWithDrawBooster(), global().getUseDiceBooster()};
  return stored.at(position) != kNoBooster;
}

bool BoosterChoice::canAfford(int position) const {
  if (!item(position)) return false;
  // cost() already includes a ticked booster, so its price is added only if it is unticked. With
  // 1000 money and 600 ticked, another at 500 would need 1100 and is refused.
  return myUser().money >= cost() + (isChecked(position) ? 0 : item(position)->wholePrice());
}

bool BoosterChoice::set(int position, bool on) {
  const bool granted = on && canAfford(position);
  checked_.at(position) = granted;
  store(position, granted ? item(position)->id : kNoBooster);
  // Switching off always succeeds: nothing is granted and nothing was asked for.
  return granted == on;
}

int64_t BoosterChoice::cost() const {
  int64_t sum = 0;
  for (int position = 0; position < kCount; ++position) {
    // A ticked position has an item: set() grants no tick without one, and load() clears ticks and
    // items together.
    if (checked_[position]) sum += items_[position]->wholePrice();
  }
  return sum;
}

void BoosterChoice::showPrices(CCVxUILayer& layout) const {
  for (int number = 1; const _ITEM_INFO* booster : items_) {
    if (booster) {
      layout.setText(formatText("<text>itemcost%d", number), cUtil::NumToMoney(booster->wholePrice()));
      showPriceIcon(layout, formatText("<scene>icon%d", number), *booster);
      layout.setControlCosts(formatText("<btn>item%d", number));
    }
    // Counts missing boosters too, so that the control numbers stay tied to the positions.
    ++number;
  }
}

void showPriceIcon(CCVxUILayer& layout, std::string_view control, const _ITEM_INFO& item) {
  if (const std::string_view icon = iconOf(item.priceKind); !icon.empty()) layout.setControlScene(control, icon);
}

void showShortageNotice(Node* notice, bool show) {
  if (!notice) return;
  notice->stopAllActions();
  notice->setIsVisible(show);
  // Folding away leaves the height at 0, so without this a second notice would be invisible.
  // Stopping the old actions keeps an earlier countdown from hiding the new notice.
  notice->setScale(1);
  if (show) notice->runAction(act::sequence(act::delay(kNoticeSeconds), act::scaleTo(kFoldSeconds, 1, 0), act::hide()));
}

}  // namespace quenza
