// Short ways to make and dismiss the sprites of the board. All of them accept null, which stands for missing art.
#pragma once

#include <string_view>

#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"

namespace quenza {

inline constexpr std::string_view kBoardFile = "spr/GameBoardBlock.vxspr";

inline constexpr int kHeadlineDepth = 1000;

// Lowers a point of the board until the multi-scene, standing on it, is clear of the upper player panels and the turn
// tabs below them. What has to be clear is the rectangle of its script "Readable".
Vec2 belowPanels(Vec2 point, std::string_view file, SpriteItem multiScene);
Rect readableRect(std::string_view file, SpriteItem multiScene, std::string_view script = "Readable");

// A sprite that is playing; null when the file or the multi-scene is missing.
CCVxSpriteACT* playingSprite(std::string_view file, SpriteItem multiScene, Vec2 position = {});
// The same, and it removes itself at its end.
CCVxSpriteACT* playOnce(std::string_view file, SpriteItem multiScene, Vec2 position = {});
// A layout that is only there to be looked at: it is open at once, in its own co-ordinates, and lets touches through.
CCVxPopupX* overlay(std::string_view file, SpriteItem multiScene);
// The same with its opening animation, and its origin at `position`.
CCVxPopupX* passivePopup(std::string_view file, std::string_view multiScene, Vec2 position);

CCVxSpriteACT* oneShot(CCVxSpriteACT* sprite);
CCVxSpriteACT* looping(CCVxSpriteACT* sprite);
// `first` plays once, then `kept` loops in its place. Returns whichever comes first.
CCVxSpriteACT* chained(CCVxSpriteACT* first, CCVxSpriteACT* kept);
CCVxSpriteACT* fadingIn(CCVxSpriteACT* sprite, float seconds);

// Fades the node and its children out, and removes it a moment later.
void fadeAway(Node* node, float seconds);
void stopActionsTagged(Node& node, int tag);

}  // namespace quenza
