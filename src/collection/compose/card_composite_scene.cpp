/*
 * Sets up and ends the popups that reveal a composed card, and plays the plain shuffle. An
 * animation calls build first and gives up if that fails; then it adds its sprites and schedules
 * its steps. In the plain one StartComposite leads to ShowResultCard, and both animations finish
 * in CloseComposite, which hands the kept item to a popup of its own.
 */
#include "collection/compose/card_composite_scene.h"

#include "collection/cards/card_info_popup.h"
#include "collection/compose/inventory_compose.h"
#include "collection/inventory/inventory_scene.h"
#include "collection/screen_parts.h"
#include "shell/scene_manager.h"
#include "state/sprite_files.h"

namespace quenza {
namespace {

constexpr Vec2 kFacePosition{321, 134};
constexpr float kRevealSeconds = 1.5f;
constexpr float kCloseSeconds = 2.5f;
enum class Depth { Face = 0, Shuffle = 1, Effect = 2, CardPopup = 8 };

}  // namespace

bool ComposeResultPopup::build(std::string_view layout, cQuenzaItem* result) {
  if (!initWithMultiSceneOfFile(kComposeEffectFile, layout)) return false;
  m_Item = result;
  m_bClaimOutsideTouch = true;
  dimForReveal(*this);
  return true;
}

CCVxSprite* ComposeResultPopup::addSprite(std::string_view name, Tag zOrder) {
  return addEffect(*getUIRoot(), kComposeEffectFile, name, zOrder);
}

void ComposeResultPopup::CloseComposite() {
  // If the inventory scene is not found, there is no tab to refresh and this popup simply closes.
  if (const auto* scene = sceneManager().find<cInventoryScene>(SCENE::Inventory)) {
    scene->getCompose()->UpdateInventoryCompose();
    auto* popup = cCardInfoPopup::node();
    if (popup) popup->InitCardInfoPopup(m_Item);
    // Goes to the parent, since a child of this popup would leave the screen with it.
    getParent()->addChild(popup, Depth::CardPopup);
  }
  close();
}

void cCardCompositeScene::InitCardComposite(cQuenzaItem* result) {
  if (!build("Low_Bottom", result)) return;
  m_CardShuffle = addSprite("Low_Shuffle", Depth::Shuffle);
  m_CardEffect = addSprite("Low_Above", Depth::Effect);
  m_CardInfo = makeCardFace(result);
  m_CardInfo->setPosition(kFacePosition);
  m_CardInfo->setIsVisible(false);
  getUIRoot()->addChild(m_CardInfo, Depth::Face);
  scheduleOnce(&cCardCompositeScene::StartComposite, kStartDelay);
}

void cCardCompositeScene::StartComposite() {
  startEffect(m_CardEffect);
  startEffect(m_CardShuffle);
  scheduleOnce(&cCardCompositeScene::ShowResultCard, kRevealSeconds);
  // Both timers start here, so the card is in view for one second, from 1.5 to 2.5.
  scheduleOnce(&cCardCompositeScene::CloseComposite, kCloseSeconds);
}

void cCardCompositeScene::ShowResultCard() {
  endEffect(m_CardShuffle);
  m_CardInfo->setIsVisible(true);
}

}  // namespace quenza
