/*
 * Works out how the player stands to one look of a character, and builds the tile that shows it.
 * skinStateOf derives the state from the inventory: the character's card, the skin item and the
 * skin that the card wears. InitSkinInfo takes that state once while building, so a tile doesn't
 * follow later changes of the inventory.
 */
#include "collection/skins/skin_info_scene.h"

#include "state/inventory.h"
#include "state/string_table.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kBookCaption = "skinnum0";
// By SkinState.
constexpr std::array kStateTexts{"s3427", "s3428", "s3425", "s3426", "s3424", "s3424"};

}  // namespace

cQuenzaItem* wornSkin(int characterId) {
  const cQuenzaItem* card = inventory().GetItemForItemInfoUID(characterId);
  // Null stands for a missing card as well as for a card without a skin, so skinStateOf asks for
  // the card separately.
  return card ? inventory().GetItem(card->getHaveItem().skinUid) : nullptr;
}

SkinState skinStateOf(const _SKIN_INTEGRATION_INFO& skin, bool plainLook) {
  const bool hasCard = inventory().GetItemForItemInfoUID(skin.characterId) != nullptr;
  const cQuenzaItem* worn = wornSkin(skin.characterId);
  if (plainLook) {
    if (!hasCard) return SkinState::NoCard;
    return worn ? SkinState::Owned : SkinState::Worn;
  }
  if (!inventory().GetItemForItemInfoUID(skin.itemInfoId)) {
    // Tested before the card, so a limited skin that isn't owned reads Limited even when the
    // character's card is missing.
    if (skin.limited == 1) return SkinState::Limited;
    return hasCard ? SkinState::ForSale : SkinState::NoCard;
  }
  if (!hasCard) return SkinState::OwnedWithoutCard;
  // Compares item info ids, not uids, so wearing any copy of the skin counts.
  return worn && worn->getHaveItem().itemId == skin.itemInfoId ? SkinState::Worn : SkinState::Owned;
}

void cSkinInfoScene::InitSkinInfo(const _SkinInfo& skin, SkinCardMode mode, CCVxUILayer::CommandHandler onPress) {
  if (!skin.record) return;
  m_SkinBack = CCVxUILayerEx::simpleUI(kSkinFile, mode == SkinCardMode::Book ? "skinbook_cardskin" : "skincard");
  if (!m_SkinBack) return;
  if (mode == SkinCardMode::Book) m_SkinBack->setText("<text>skinnum", tr(kBookCaption));
  m_SkinInfo = skin;
  // Reads both m_SkinInfo and m_SkinBack, so they must be set by now; the button below needs the
  // resulting state.
  UpdateSkinState();

  auto* face = cCardInfoScene::node();
  face->InitCardInfo(skin);
  face->placeIn(*m_SkinBack, "<_layer>card");
  m_SkinBack->setCommandTarget(std::move(onPress));
  m_SkinBack->setControlEnabled(kCardButton, !skin.plainLook || m_SkinState == SkinState::Owned);
  setContentSize(m_SkinBack->getLayoutBounds().size);
  addChild(m_SkinBack);
}

void cSkinInfoScene::UpdateSkinState() {
  m_SkinState = skinStateOf(*m_SkinInfo.record, m_SkinInfo.plainLook);
  const bool limited = m_SkinState == SkinState::Limited;
  m_SkinBack->setText(limited ? "<_text>info2" : "<_text>info", tr(kStateTexts[static_cast<int>(m_SkinState)]));
  m_SkinBack->setControlVisible("<_text>info", !limited);
  m_SkinBack->setControlsVisible({"<_text>info2", "<_scene>disable"}, limited);
}

}  // namespace quenza
