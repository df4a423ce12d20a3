/*
 * Leads from a piece of mail to the offer to accept it, with the opening of its box in between
 * where there is one to play. The mail is handed on through the globally selected uid, not a
 * pointer, and is looked up again when the offer is made. Any failure to play the opening goes
 * straight to the offer.
 */
#include "social/mail/gift_box_open_effect.h"

#include "shell/lobby_tags.h"
#include "shell/scene_manager.h"
#include "social/shop/shop_pop_up.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sprite_files.h"
#include "widgets/plain_popup.h"

namespace quenza {
namespace {

constexpr int kNoAnimation = -1;

void offerSelectedMail() {
  // The mail may have left the list while the box was opening; then no offer appears.
  const cMailBoxInfo* mail = findRecord(global().getMailBoxList(), global().getSelectGiftOwnedMailUid());
  cSceneBase* screen = sceneManager().getCurScene();
  if (!mail || !screen) return;
  screen->getRoot()->removeChildByTag(LobbyChild::MailAcceptance);
  auto* offer = makeFilled(&cShopPopUp::InitShopPopUp, screen, ShopPopupType::AcceptMail,
                           global().GetItemInfo(mail->getInfo().itemId), false);
  screen->getRoot()->addChild(offer, LobbyDepth::Mail, LobbyChild::MailAcceptance);
}

}  // namespace

void openMail(const _MailBoxInfo& mail) {
  cSceneBase* screen = sceneManager().getCurScene();
  if (!screen) return;
  // Must precede both ways out of this function, since offerSelectedMail finds the mail by this
  // selection.
  global().setSelectGiftOwnedMailUid(+mail.uid);
  screen->getRoot()->removeChildByTag(LobbyChild::MailAcceptance);

  const _BOX_TYPE_INFO* box = itemCatalogue().GetBoxTypeInfo(mail.boxTypeId);
  auto* effect = box && box->openAnimation != kNoAnimation ? cGiftBoxOpenEffect::node() : nullptr;
  if (!effect || !effect->InitGiftBoxOpenEffect(box->openAnimation)) return offerSelectedMail();
  screen->getRoot()->addChild(effect, LobbyDepth::Mail, LobbyChild::MailBoxOpening);
}

bool cGiftBoxOpenEffect::InitGiftBoxOpenEffect(int animation) {
  auto* opening = CCVxSprite::spriteMultiSceneWithFile(kGoodsFile, animation);
  // Checks the animation before the popup is set up. On false the caller never adds this node and
  // shows the offer at once.
  if (!opening || !opening->isValidMultiScene(animation)) return false;
  if (!initWithMultiSceneOfFile(kGoodsFile, "ItemOpen_Bound", false)) return false;
  m_bClaimOutsideTouch = true;
  // The end callback is what brings the offer and removes this popup, so it is set before the
  // animation starts.
  opening->playEndTarget(this, &cGiftBoxOpenEffect::EndEffect);
  opening->replayAnimation();
  addChild(opening);
  return true;
}

void cGiftBoxOpenEffect::EndEffect() {
  offerSelectedMail();
  destroyUI();
}

}  // namespace quenza
