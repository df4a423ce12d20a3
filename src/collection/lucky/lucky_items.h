// What the lucky-item screens have in common: where an item is worn, what it does at a level, and how it is named.
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

#include "ui/handler.h"

namespace quenza {

class CCVxUILayer;
class Node;
struct _LuckyItemDictionary;
struct _SKILL_UID_INFO;

namespace lucky {

inline constexpr auto kLayoutFile = "spr/lobby_Luckyitem_UI.vxspr";
inline constexpr auto kBoxFile = "spr/lobby_luckyitem.vxspr";
inline constexpr auto kStageLayer = "<layer>bgAni";
inline constexpr auto kItemLayer = "<layer>Luckitem";
inline constexpr int64_t kNoItem = -1;

// The local player's equip slot that holds the owned item.
std::optional<int> slotOf(int64_t uid);
// Whether the equipped card's grade opens that slot.
bool isSlotOpen(int slot);
int statAt(const _SKILL_UID_INFO& info, int level);
int topStat(const _SKILL_UID_INFO& info);
// Fills "<text>itemname", "<text>itemstat" and "<text>iteminfo". Null, and nothing changes, without a book entry.
const _LuckyItemDictionary* describe(CCVxUILayer& layout, const _SKILL_UID_INFO& info, int stat);

// Plays an animation of the box file in the stage layer, in place of the last one.
void playOnce(CCVxUILayer& layout, std::string_view animation, Handler<Node*> onEnd);

}  // namespace lucky
}  // namespace quenza
