// The three boosters that a player can tick before a game. The ticks live in cGlobal, from where they travel with the
// ready and start requests; nothing is paid until the game starts.
#pragma once

#include <array>
#include <cstdint>
#include <string_view>

namespace quenza {

struct _ITEM_INFO;
class CCVxUILayer;
class Node;

// Positions are those on the screen: odd/even, withdraw booster, dice booster.
class BoosterChoice {
 public:
  static constexpr int kCount = 3;

  // Takes the offer of a stake from the catalogue, with nothing ticked. An unknown stake offers nothing.
  void load(int stake);
  // Null for a booster that is not on offer.
  const _ITEM_INFO* item(int position) const { return items_.at(position); }
  bool isChecked(int position) const { return checked_.at(position); }
  // Whether it was ticked earlier, for this stake or another.
  static bool wasChosen(int position);

  // On top of the other ticked boosters.
  bool canAfford(int position) const;
  // False when a tick is refused for lack of money; the booster is then off.
  bool set(int position, bool on);
  int64_t cost() const;

  // Fills the layout's "<text>itemcost%d" and "<scene>icon%d".
  void showPrices(CCVxUILayer& layout) const;

 private:
  std::array<const _ITEM_INFO*, kCount> items_{};
  std::array<bool, kCount> checked_{};
};

// Shows the currency of the item's price in a "<scene>" control of the lobby's popup file.
void showPriceIcon(CCVxUILayer& layout, std::string_view control, const _ITEM_INFO& item);

// Shows a notice that the gold does not suffice, which folds away by itself, or hides it at once. Accepts null.
void showShortageNotice(Node* notice, bool show);

}  // namespace quenza
