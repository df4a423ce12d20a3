/*
 * Leads the player from a closed pack through its opening animation to pages of cards. InitCardBuy
 * builds the pack and a hidden result layout; a tap on the pack plays the animation, whose end
 * calls StartCardOpen. That builds one page, with the buttons hidden until its last card has had
 * time to appear, and runs again for each further page. Layouts and cards send their commands to
 * OnCommand, and firstShown_ tells which part of the list is on show.
 */
#include "collection/card_buy_scene.h"

#include "collection/card_info_popup.h"
#include "collection/card_widgets.h"
#include "engine/actions.h"
#include "lobby/lobby_scene.h"
#include "shell/scene_manager.h"
#include "state/inventory.h"
#include "state/option.h"
#include "state/sound_manager.h"
#include "ui/command_table.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kFile = "spr/lobby_cardbuy.vxspr";
constexpr uint8_t kDimOpacity = 192;
constexpr int kTouchPriority = -129;
constexpr int kPageSize = 10;
constexpr int kRowLength = 5;
constexpr float kRowPitch = 170;
constexpr float kFlashSeconds = 0.15f;
constexpr float kButtonDelay = 0.7f;

enum class Child { Glow = 1, Face = 2, Flash = 3, CardPopup = 4 };
enum class Depth { Face, Glow, Flash, CardPopup = 10 };

struct PageLayout {
  std::string_view buttons;
  float interval;
  float scale;
  Vec2 first;
  float pitch;

  // Fills rows of five from the left, the second row below the first. In the layout for ten, index
  // 7 is column 2 of row 1: x = 68 + 2 * 138 = 344 and y = 248 - 170 = 78.
  Vec2 place(int index) const {
    return first +
           Vec2{pitch * static_cast<float>(index % kRowLength), -kRowPitch * static_cast<float>(index / kRowLength)};
  }
};

// `count` is the number of cards in the whole purchase, not on the page. Twelve cards use the
// layout for ten on both pages, and the two on the second page take its first two places. Counts
// without a case of their own, such as 2, use it too.
PageLayout pageLayoutFor(size_t count) {
  switch (count) {
    case 1: return {"ResultUI_5", 0, 1, {320, 135}, 0};
    case 3: return {"ResultUI_5", 0.3f, 0.71f, {166, 173}, 178};
    case 5: return {"ResultUI_5", 0.3f, 0.71f, {68, 173}, 138};
    default: return {"ResultUI_10", 0.15f, 0.71f, {68, 248}, 138};
  }
}

struct PackArt {
  std::string closed;
  std::string opening;
  std::string sparkle = {};
};

// Builds the scene names from kind and size. A rare pack of 10 gives "BtnCard_10Rare",
// "CardBuy_10Rare" and "AniCard_10Rare"; a plain one of 10 gives "BtnCard_10" and "CardBuy_10"
// without a sparkle. A size that is not in the list, such as 7, takes the art of 30.
PackArt packArtFor(CardPackKind kind, int count) {
  if (kind == CardPackKind::Gift) return {"BtnCard_gift", "CardBuy_gift"};
  if (kind == CardPackKind::Lucky) return {"BtnLuckyCard_1", "LuckyCardBuy_1"};
  constexpr std::array kSizes{1, 3, 5, 10, 20, 30};
  const int size = std::ranges::count(kSizes, count) > 0 ? count : kSizes.back();
  const bool rare = kind == CardPackKind::Rare;
  // There is no plain pack of three.
  const std::string suffix = std::to_string(size) + (rare || size == 3 ? "Rare" : "");
  return {"BtnCard_" + suffix, "CardBuy_" + suffix, rare ? "AniCard_" + suffix : ""};
}

CCVxSprite* hiddenEffect(std::string_view name) {
  auto* effect = CCVxSprite::spriteMultiSceneWithFile(kFile, name);
  if (effect) effect->setIsVisible(false);
  return effect;
}

// The card and its glow come out from behind the flash.
void StartCardPackOpenEffect(Node* holder) {
  if (auto* flash = holder->getChildByTag<CCVxSprite>(Child::Flash)) startEffect(flash);
  for (const Child tag : {Child::Face, Child::Glow}) {
    if (Node* part = holder->getChildByTag(tag)) part->runAction(act::sequence(act::delay(kFlashSeconds), act::show()));
  }
}

void EndCardPackOpenEffect(Node* flash) { flash->setIsVisible(false); }

}  // namespace

void cCardBuyScene::InitCardBuy(std::span<const stQUENZA_ITEM> cards, CardPackKind kind) {
  if (!initWithMultiSceneOfFile(kFile, "BaseBound")) return;
  m_bClaimOutsideTouch = true;
  // An action still running on the layer could change the opacity set next.
  getBackColorLayer()->stopAllActions();
  getBackColorLayer()->setOpacity(kDimOpacity);

  for (const stQUENZA_ITEM& record : cards) {
    // The list holds references, so the cards stay alive while this popup shows them.
    if (cQuenzaItem* card = inventory().GetItem(record.uid)) buyItemList_.emplace_back(card);
  }
  resultLayer_ = addLayout(pageLayoutFor(buyItemList_.size()).buttons);
  if (resultLayer_) resultLayer_->setIsVisible(false);
  // The pack is drawn for the number of cards bought, while the pages go by those found in the
  // inventory. The two differ if a card was left out.
  buildPack(kind, static_cast<int>(cards.size()));
  changeTouchPriority(kTouchPriority);
}

CCVxUILayer* cCardBuyScene::addLayout(std::string_view name) {
  auto* layout = CCVxUILayerEx::simpleUI(kFile, name);
  if (layout) layout->setCommandTarget(this, &cCardBuyScene::OnCommand);
  getUIRoot()->addChild(layout);
  return layout;
}

void cCardBuyScene::buildPack(CardPackKind kind, int count) {
  const PackArt art = packArtFor(kind, count);
  btnCardPack_ = addLayout(art.closed);
  // Not every rare size needs a sparkle in the file; without one the pack is shown plain.
  if (btnCardPack_ && !art.sparkle.empty() && CCVxSprite::fileHasMultiScene(kFile, art.sparkle)) {
    auto* sparkle = CCVxSprite::spriteMultiSceneWithFile(kFile, art.sparkle);
    sparkle->playLooping();
    btnCardPack_->setControlChild("<btn>open", sparkle, Child::Glow);
  }
  openCardPack_ = hiddenEffect(art.opening);
  // The end of the animation leads on to the cards. Without an animation StartCardBuy goes there
  // itself.
  if (openCardPack_) openCardPack_->playEndTarget(this, &cCardBuyScene::EndCardPackOpen);
  getUIRoot()->addChild(openCardPack_);
}

void cCardBuyScene::StartCardBuy() {
  btnCardPack_->setIsVisible(false);
  if (!openCardPack_) return StartCardOpen();
  startEffect(openCardPack_);
}

void cCardBuyScene::EndCardPackOpen() {
  endEffect(openCardPack_);
  StartCardOpen();
}

// Serves the first page and each later one. The old page is taken away before the new one is built
// from firstShown_.
void cCardBuyScene::StartCardOpen() {
  if (!resultLayer_) return closePopup();
  getUIRoot()->removeChild(page_);
  resultLayer_->setIsVisible(true);
  HideButton();

  Node* page = Node::node();
  const PageLayout layout = pageLayoutFor(buyItemList_.size());
  // The last page may be short: with 12 cards and firstShown_ at 10, two are left.
  const int count = std::min(kPageSize, static_cast<int>(buyItemList_.size()) - firstShown_);
  float delay = 0;
  for (int index = 0; index < count; ++index) {
    delay = layout.interval * static_cast<float>(index);
    page->addChild(makeHolder(buyItemList_[firstShown_ + index], layout.place(index), layout.scale, delay));
  }
  // After the loop `delay` is that of the last card. For ten cards it is 9 * 0.15 = 1.35 s, so the
  // buttons come after 2.05 s.
  page->runAction(act::sequence(act::delay(delay + kButtonDelay), act::call(this, &cCardBuyScene::ShowButton)));
  getUIRoot()->addChild(page);
  page_ = page;
  changeTouchPriority(kTouchPriority);  // The new buttons have to be asked before this popup.
}

// Stacks face, glow and flash in one node, all hidden at first. After `delay` the holder starts
// its own flash, which uncovers the others. Cards of grade 0 get no glow, so code that looks for
// one must expect null.
Node* cCardBuyScene::makeHolder(cQuenzaItem* card, Vec2 position, float scale, float delay) {
  Node* holder = Node::node();
  holder->setPosition(position);
  holder->setScale(scale);

  cCardInfoScene* face = makeCardFace(card, {this, &cCardBuyScene::OnCommand});
  face->setIsVisible(false);
  holder->addChild(face, Depth::Face, Child::Face);
  if (CCVxSprite* glow = card->grade() > 0 ? hiddenEffect("CardBuy_ResultGood_Loop") : nullptr) {
    glow->playLooping();
    holder->addChild(glow, Depth::Glow, Child::Glow);
  }
  if (CCVxSprite* flash = hiddenEffect("CardBuy_Result")) {
    flash->playEndTarget(EndCardPackOpenEffect);
    holder->addChild(flash, Depth::Flash, Child::Flash);
  }
  holder->runAction(act::sequence(act::delay(delay), act::call([holder] { StartCardPackOpenEffect(holder); })));
  return holder;
}

// While cards remain, the player can turn the page but not yet receive. With 12 cards the first
// page offers "cardnext", as 0 + 10 < 12, and the second offers the buttons that finish.
void cCardBuyScene::ShowButton() {
  resultLayer_->setControlVisible("<btn>cardback", true);
  if (firstShown_ + kPageSize < std::ssize(buyItemList_)) return resultLayer_->setControlVisible("<btn>cardnext", true);
  resultLayer_->setControlsVisible({"<btn>Receive", "<text>Receive", "<btn>Cardinven"}, true);
  if (resultLayer_->getLayoutName() == "ResultUI_10") resultLayer_->setControlVisible("<btn>Close", false);
}

void cCardBuyScene::HideButton() {
  resultLayer_->setControlsVisible(
      {"<btn>Receive", "<btn>cardnext", "<btn>cardfront", "<btn>cardback", "<btn>Cardinven", "<text>Receive"}, false);
}

// Shows one of the two turn buttons at a time, the one that undoes the present turn. Each child of
// the page comes from makeHolder and so has a face to turn.
void cCardBuyScene::SetCardTurn(bool back) {
  resultLayer_->setControlVisible("<btn>cardfront", back);
  resultLayer_->setControlVisible("<btn>cardback", !back);
  for (const Node* holder : page_->getChildren()) holder->getChildByTag<cCardInfoScene>(Child::Face)->SetTurnCard(back);
  changeTouchPriority(kTouchPriority);
}

void cCardBuyScene::OnCommand(Node* sender, const std::string& command) {
  // The table is shared by all instances, so the target is passed with each dispatch. The two turn
  // commands share a method and differ in the argument stored with them.
  static const CommandTable<cCardBuyScene> kCommands{
      {"<btn>open", &cCardBuyScene::StartCardBuy},
      {"<btn>Close", &cCardBuyScene::close},
      {"<btn>Receive", &cCardBuyScene::receive},
      {"<btn>cardnext", &cCardBuyScene::showNextPage},
      {kCardButton, &cCardBuyScene::showCard},
      {"<btn>Cardinven", &cCardBuyScene::goToInventory},
      {"<btn>cardfront", &cCardBuyScene::SetCardTurn, false},
      {"<btn>cardback", &cCardBuyScene::SetCardTurn, true},
  };
  playEffect(Sound::Click);
  kCommands.dispatch(this, sender, command);
}

void cCardBuyScene::showNextPage() {
  // Needs no check against the end of the list, because ShowButton offers this command only while
  // cards remain beyond the page.
  firstShown_ += kPageSize;
  StartCardOpen();
}

// The pressed node carries its card as user data; without one nothing opens. An earlier popup is
// removed first, so at most one is open.
void cCardBuyScene::showCard(Node* pressed) {
  auto* card = pressed->getUserData<cQuenzaItem>();
  auto* popup = card ? cCardInfoPopup::node() : nullptr;
  if (!popup) return;
  removeChildByTag(Child::CardPopup);
  popup->InitCardInfoPopup(card);
  addChild(popup, Depth::CardPopup, Child::CardPopup);
  popup->changeTouchPriority(kTouchPriority);
}

void cCardBuyScene::receive() {
  // The option is saved only when it changes, so later purchases don't write it again.
  if (!userOptions().getShowLobbyCardNum()) {
    userOptions().setShowLobbyCardNum(true);
    userOptions().SaveData();
  }
  // The popup can be open over another scene, and then there is no lobby count to update.
  if (auto* lobby = sceneManager().current<cLobbyScene>()) lobby->UpdateHaveCardCount();
  closePopup();
}

void cCardBuyScene::goToInventory() {
  destroyUI();
  changeScene(SCENE::Inventory);
}

}  // namespace quenza
