#include "collection/compose/card_composite_scene.h"

#include "collection/card_info_popup.h"
#include "collection/compose/inventory_compose.h"
#include "collection/inventory_scene.h"
#include "shell/scene_manager.h"

namespace quenza {
namespace {

constexpr auto kFile = "spr/lobby_cardcombi.vxspr";
constexpr uint8_t kDimOpacity = 192;
constexpr Vec2 kFacePosition{321, 134};
constexpr float kRevealSeconds = 1.5f;
constexpr float kCloseSeconds = 2.5f;
enum class Depth { Face = 0, Shuffle = 1, Effect = 2, CardPopup = 8 };

}  // namespace

bool ComposeResultPopup::build(std::string_view layout, cQuenzaItem* result) {
  if (!initWithMultiSceneOfFile(kFile, layout)) return false;
  result_ = result;
  m_bClaimOutsideTouch = true;
  getBackColorLayer()->stopAllActions();
  getBackColorLayer()->setOpacity(kDimOpacity);
  return true;
}

CCVxSprite* ComposeResultPopup::addSprite(std::string_view name, Tag zOrder) {
  return addEffect(*getUIRoot(), kFile, name, zOrder);
}

void ComposeResultPopup::CloseComposite() {
  if (const auto* scene = sceneManager().find<cInventoryScene>(SCENE::Inventory)) {
    scene->getCompose()->UpdateInventoryCompose();
    auto* popup = cCardInfoPopup::node();
    if (popup) popup->InitCardInfoPopup(result_);
    getParent()->addChild(popup, Depth::CardPopup);
  }
  close();
}

void cCardCompositeScene::InitCardComposite(cQuenzaItem* result) {
  if (!build("Low_Bottom", result)) return;
  shuffle_ = addSprite("Low_Shuffle", Depth::Shuffle);
  effect_ = addSprite("Low_Above", Depth::Effect);
  face_ = makeCardFace(result);
  face_->setPosition(kFacePosition);
  face_->setIsVisible(false);
  getUIRoot()->addChild(face_, Depth::Face);
  scheduleOnce(&cCardCompositeScene::StartComposite, kStartDelay);
}

void cCardCompositeScene::StartComposite() {
  startEffect(effect_);
  startEffect(shuffle_);
  scheduleOnce(&cCardCompositeScene::ShowResultCard, kRevealSeconds);
  scheduleOnce(&cCardCompositeScene::CloseComposite, kCloseSeconds);
}

void cCardCompositeScene::ShowResultCard() {
  endEffect(shuffle_);
  face_->setIsVisible(true);
}

}  // namespace quenza
