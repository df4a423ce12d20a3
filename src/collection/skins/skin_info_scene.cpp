#include "collection/skins/skin_info_scene.h"

#include "state/inventory.h"
#include "state/string_table.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kFaceLayer = "<_layer>card";
// By SkinState.
constexpr std::array kStateTexts{"s3427", "s3428", "s3425", "s3426", "s3424", "s3424"};

}  // namespace

cQuenzaItem* wornSkin(int characterId) {
  const cQuenzaItem* card = inventory().GetItemForItemInfoUID(characterId);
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
    if (skin.limited == 1) return SkinState::Limited;
    return hasCard ? SkinState::ForSale : SkinState::NoCard;
  }
  if (!hasCard) return SkinState::OwnedWithoutCard;
  return worn && worn->getHaveItem().itemId == skin.itemInfoId ? SkinState::Worn : SkinState::Owned;
}

void cSkinInfoScene::InitSkinInfo(const _SkinInfo& skin, CCVxUILayer::CommandHandler onPress) {
  auto* layout = CCVxUILayerEx::simpleUI(kSkinFile, "skincard");
  if (!layout || !skin.record) return;
  skin_ = skin;
  UpdateSkinState(*layout);

  auto* face = cCardInfoScene::node();
  face->InitCardInfo(skin);
  face->UpdateSize(layout->getControlSize(kFaceLayer));
  layout->setControlChild(kFaceLayer, face);
  layout->setCommandTarget(std::move(onPress));
  layout->setControlEnabled(kCardButton, !skin.plainLook || state_ == SkinState::Owned);
  setContentSize(layout->getLayoutBounds().size);
  addChild(layout);
}

void cSkinInfoScene::UpdateSkinState(CCVxUILayer& layout) {
  state_ = skinStateOf(*skin_.record, skin_.plainLook);
  const bool limited = state_ == SkinState::Limited;
  layout.setText(limited ? "<_text>info2" : "<_text>info", tr(kStateTexts[static_cast<int>(state_)]));
  layout.setControlVisible("<_text>info", !limited);
  layout.setControlsVisible({"<_text>info2", "<_scene>disable"}, limited);
}

}  // namespace quenza
