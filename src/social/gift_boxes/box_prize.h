// The kinds of gift box, and what their popups show of a prize.
#pragma once

#include <array>
#include <string>

namespace quenza {

class Node;
struct _ITEM_INFO;

inline constexpr auto kGiftBoxFile = "spr/lobby_sp_reward.vxspr";

enum class eFreeRandomBox { Normal = 0, Special = 1, NormalForCoins = 2, SpecialForCoins = 3 };

inline bool isNormalBox(eFreeRandomBox type) {
  return type == eFreeRandomBox::Normal || type == eFreeRandomBox::NormalForCoins;
}

// The catalogue's entry for buying a box of that grade with coins. Null when it is not sold.
const _ITEM_INFO* boxOnSale(eFreeRandomBox type);

struct BoxPrize {
  int id = -1;  // of an item, or of a skill
  bool isItem = false;
  std::string name;

  // `id` is that of an item, or of an entry of the lucky-item store. What the tables lack gives an empty prize.
  static BoxPrize resolve(int id, bool isItem);
  void addIconTo(Node* holder) const;
};

// What the two boxes that were not picked could have held: other prizes of the box, and different ones. Where the box
// has too few, they are empty.
std::array<BoxPrize, 2> drawDecoys(eFreeRandomBox type, int wonId, bool wonItem);

}  // namespace quenza
