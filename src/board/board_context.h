// What the board's own files ask of the room and the game scene.
#pragma once

#include <string>
#include <vector>

#include "base/vx_string.h"
#include "board/object_board.h"

namespace quenza {
class cPlayer;
struct _ITEM_INFO;
}  // namespace quenza

namespace quenza::board_context {

// Art that lies on the table is drawn this far below its place.
inline constexpr Vec2 kTableOffset{0, 25};

// The game scene. A board always has one while it runs.
CStateMachine& stage();

void closeNotices();
bool scriptHoldsTouches();

bool isOccupied(int seat);
std::vector<int> occupiedSeats();
// The catalogue's entry for the way that the player's character looks.
const _ITEM_INFO* characterOf(const cPlayer& player);
int64_t startingMoney();
VxString moneyText(int64_t amount);

// Removes the sprite, if there is one, and forgets it.
void removeNow(WeakRef<CCVxSpriteACT>& sprite);

}  // namespace quenza::board_context
