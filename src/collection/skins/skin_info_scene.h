// One look of a character in the skin tab: its card, and a word on whether the player has it.
#pragma once

#include "collection/card_info_scene.h"

namespace quenza {

// A character's own look is only ever Worn, Owned or NoCard.
enum class SkinState { Unknown = -1, ForSale, Limited, Worn, NoCard, Owned, OwnedWithoutCard };

// The skin that the player's card of that character wears, or null.
cQuenzaItem* wornSkin(int characterId);
SkinState skinStateOf(const _SKIN_INTEGRATION_INFO& skin, bool plainLook);

class cSkinInfoScene : public CCVxLayer {
 public:
  QZ_NODE(cSkinInfoScene)
  // `onPress` hears "<btn>bg". The character's own look can be pressed only while it wears a skin.
  void InitSkinInfo(const _SkinInfo& skin, CCVxUILayer::CommandHandler onPress);

  const _SkinInfo& getSkinInfo() const { return skin_; }
  SkinState getSkinState() const { return state_; }

 private:
  void UpdateSkinState(CCVxUILayer& layout);

  _SkinInfo skin_;
  SkinState state_ = SkinState::Unknown;
};

}  // namespace quenza
