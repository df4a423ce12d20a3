// The pages of the shop, for every screen that leads there.
#pragma once

namespace quenza {

// From Coins on, each lists one shop category.
enum class ShopState { None = 0, Categories = 1, Coins = 2, Money = 3, Clovers = 4, CardPacks = 5, LastShelf = 7 };

// Changes to the shop, which opens on that page.
void openShop(ShopState state);

}  // namespace quenza
