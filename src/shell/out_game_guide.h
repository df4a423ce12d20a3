// The guides that explain the collection's screens. The shell offers them, and a script plays each.
#pragma once

namespace quenza {

enum class OutGameGuide { None, CardEnchant, CardCompose, LuckyItem, LuckyItemEnchant };

}  // namespace quenza
