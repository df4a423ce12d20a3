// One look of a character in the skin tab: its card, and a word on whether the player has it.
#pragma once

#include "collection/cards/card_info_scene.h"

namespace quenza {

// A character's own look is only ever Worn, Owned or NoCard.
enum class SkinState { Unknown = -1, ForSale, Limited, Worn, NoCard, Owned, OwnedWithoutCard };

// A tile of the skin tab, or a numbered page of a skin book.
enum class SkinCardMode { Book = 0, Tab = 1 };

// The skin that the player's card of that character wears, or null.
cQuenzaItem* wornSkin(int characterId);
SkinState skinStateOf(const _SKIN_INTEGRATION_INFO& skin, bool plainLook);

class cSkinInfoScene : public CCVxLayer {
 public:
  QZ_NODE(cSkinInfoScene)
  // `onPress` hears "<btn>bg". The character's own look can be pressed only while it wears a skin.
  void InitSkinInfo(const _SkinInfo& skin, SkinCardMode mode, CCVxUILayer::CommandHandler onPress);

  const _SkinInfo& getSkinInfo() const { return m_SkinInfo; }
  SkinState getSkinState() const { return m_SkinState; }

  QZ_PROPERTY(CCVxUILayer*, SkinBack);

 private:
  void UpdateSkinState();

  _SkinInfo m_SkinInfo;
  SkinState m_SkinState = SkinState::Unknown;
};

}  // namespace quenza
