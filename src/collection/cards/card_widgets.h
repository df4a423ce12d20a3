// What the screens that work on cards are put together from: faces, strips of them and sprites.
#pragma once

#include "collection/cards/card_info_scene.h"
#include "widgets/clipping_scroll_layer.h"

namespace quenza {

inline constexpr auto kLevelLabel = "<text>level";
inline constexpr auto kLevelWordText = "s2101";

// Cards that the player has picked. They may have left the inventory since.
using CardSelection = std::vector<RefPtr<cQuenzaItem>>;
std::vector<cQuenzaItem*> cardsOf(const CardSelection& selection);

// The card that a guide demonstrates with. Nobody owns it.
cQuenzaItem* makeGuideCard(int grade = 0);
int maxLevelOf(const cQuenzaItem& card);
bool hasMaxExperience(const cQuenzaItem& card);
// "Level 2/5"
std::string levelText(int level, int maxLevel);

cCardInfoScene* makeCardFace(cQuenzaItem* card, CCVxUILayer::CommandHandler onCommand = {});
// A button for a strip of cards, which shows it when it comes into view.
cCardInfoScene* makeListedCard(cQuenzaItem* card, CCVxUILayer::CommandHandler onCommand);
// Fits a face with a close mark into a "<layer>", in place of the last one. A null card empties the layer.
cCardInfoScene* showRemovableCard(CCVxUILayer& layout, std::string_view layer, cQuenzaItem* card,
                                  CCVxUILayer::CommandHandler onCommand);

struct StripStyle {
  float scale = 1;
  float gap = 0;  // before scaling

  float pitch() const { return (kCardSize.width + gap) * scale; }
};

// A horizontal list of the faces, with kCardHolderTag.
cClippingScrollLayer* makeCardStrip(const std::vector<cCardInfoScene*>& faces, const Rect& view, StripStyle style);
// Empty for a null strip.
std::vector<cCardInfoScene*> facesOf(const cClippingScrollLayer* strip);

// Adds a multi-scene of the file to `parent`, not yet playing. Null when the file is missing.
CCVxSprite* addEffect(Node& parent, std::string_view file, std::string_view name, Tag zOrder = 0);
// Shows the sprite and plays it from its start. Accepts null.
void startEffect(CCVxSprite* sprite, bool loop = false);
// Stops and hides it. Accepts null.
void endEffect(CCVxSprite* sprite);

}  // namespace quenza
