/*
 * Looks a player colour up in a fixed palette and writes it to the colour override of one sprite
 * track. The three tinting functions differ just in palette and track; they share one helper,
 * which leaves the sprite untouched when the colour is out of range or the track has no override
 * info.
 */
#include "board/pieces/piece_colours.h"

#include <array>

#include "ui/sprite.h"

namespace quenza {
namespace {

using Palette = std::array<VxColorB, 6>;

constexpr Palette kMainColours{
    {{255, 36, 30}, {50, 122, 255}, {255, 187, 56}, {17, 209, 86}, {255, 99, 209}, {65, 209, 240}}};
constexpr Palette kGhostColours{{{122, 1, 1}, {1, 44, 122}, {139, 114, 0}, {0, 139, 3}, {0, 111, 139}, {137, 0, 139}}};
constexpr int kBodyTrack = 1;
constexpr int kFrameTrack = 0;

void tint(CCVxSprite& sprite, int track, const Palette& palette, int colour) {
  // With six entries, 5 is the last colour accepted and 6 returns.
  if (colour < 0 || colour >= std::ssize(palette)) return;
  if (XOverrideTrackInfo* info = sprite.aniGetOverrideTrackInfo(track)) info->color = palette[colour];
}

}  // namespace

VxColorB mainColour(int colour) {
  return colour >= 0 && colour < std::ssize(kMainColours) ? kMainColours[colour] : VxColorB{255, 255, 255};
}

void tintPiece(CCVxSprite& activity, int colour) { tint(activity, kBodyTrack, kMainColours, colour); }

void tintGhost(CCVxSprite& activity, int colour) { tint(activity, kBodyTrack, kGhostColours, colour); }

void tintFaceFrame(CCVxSprite& frame, int colour) { tint(frame, kFrameTrack, kMainColours, colour); }

}  // namespace quenza
