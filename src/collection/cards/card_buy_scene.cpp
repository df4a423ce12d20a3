/*
 * Shows a closed card pack and, once it is tapped, plays its opening effect and deals the cards
 * out in pages. InitCardBuy has to come first: it fills the card list and makes the two layouts
 * that the later steps use. The end of the opening effect leads to StartCardOpen, which builds a
 * page of holders, each with a face, a flash and perhaps a glow. The page itself runs the timer
 * that brings up the buttons. The next-page button moves m_CurCount on and goes through
 * StartCardOpen again, so that field alone decides which cards are on show.
 */
#include "collection/cards/card_buy_scene.h"

#include "collection/cards/card_info_popup.h"
#include "collection/cards/card_widgets.h"
#include "collection/screen_parts.h"
#include "engine/actions.h"
#include "lobby/lobby_scene.h"
#include "shell/scene_manager.h"
#include "state/inventory.h"
#include "state/option.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "ui/command_table.h"
#include "widgets/touch_priority.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

// Two full rows of kRowLength. The ten-card layout starts at y 248, so a third row would land at
// 248 - 340 = -92, below the origin.
constexpr int kPageSize = 10;
constexpr int kRowLength = 5;
constexpr float kRowPitch = 170;
constexpr float kFlashSeconds = 0.15f;
// Counted from the moment the page's last card starts, not from the start of the page.
constexpr float kButtonDelay = 0.7f;

enum class Child { Glow = 1, Face = 2, Flash = 3, CardPopup = 4 };
// The flash lies over the glow and the face, so both can be switched on behind it.
enum class Depth { Face, Glow, Flash, CardPopup = 10 };

struct PageLayout {
  std::string_view buttons;
  float interval;
  float scale;
  Vec2 first;
  float pitch;

  // Rows fill from the left and go downwards. In the ten-card layout index 7 is column 2 of row 1:
  // x = 68 + 2 * 138 = 344, y = 248 - 170 = 78.
  Vec2 place(int index) const {
    return first +
           Vec2{pitch * static_cast<float>(index % kRowLength), -kRowPitch * static_cast<float>(index / kRowLength)};
  }
};

// Takes the size of the whole list, not of one page, so all pages of a pack look alike and a short
// last page keeps the ten-card places. A count without a case of its own, such as 4, also gets the
// ten-card layout.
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

// Gift and lucky packs have one picture whatever their count. For the others the names are built
// from the size: a rare pack of 10 gives "BtnCard_10Rare", "CardBuy_10Rare" and "AniCard_10Rare",
// a plain pack of 5 gives "BtnCard_5" and "CardBuy_5" with no sparkle. A size that is not in the
// list, say 7, is drawn as 30.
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

// Null when the sprite cannot be made, so callers have to test the result.
CCVxSprite* hiddenEffect(std::string_view name) {
  auto* effect = CCVxSprite::spriteMultiSceneWithFile(kCardPackFile, name);
  if (effect) effect->setIsVisible(false);
  return effect;
}

// The card and its glow come out from behind the flash.
void StartCardPackOpenEffect(Node* holder) {
  if (auto* flash = holder->getChildByTag<CCVxSprite>(Child::Flash)) startEffect(flash);
  for (const Child tag : {Child::Face, Child::Glow}) {
    // The wait does not depend on the flash: if that sprite is missing, the card still appears
    // after 0.15 seconds.
    if (Node* part = holder->getChildByTag(tag)) part->runAction(act::sequence(act::delay(kFlashSeconds), act::show()));
  }
}

// The flash is hidden but stays a child of its holder, and goes when the page is removed.
void EndCardPackOpenEffect(Node* flash) { flash->setIsVisible(false); }

}  // namespace

void cCardBuyScene::InitCardBuy(std::span<const stQUENZA_ITEM> cards, CardPackKind kind) {
  if (!initWithMultiSceneOfFile(kCardPackFile, "BaseBound")) return;
  m_bClaimOutsideTouch = true;
  dimForReveal(*this);

  // The list holds counted references, which keep the cards alive while the popup is open.
  for (const stQUENZA_ITEM& record : cards) {
    if (cQuenzaItem* card = inventory().GetItem(record.uid)) m_BuyItemList.emplace_back(card);
  }
  // The list must be complete here, because its size picks the layout.
  m_ResultLayer = addLayout(pageLayoutFor(m_BuyItemList.size()).buttons);
  if (m_ResultLayer) m_ResultLayer->setIsVisible(false);
  // The pack's picture follows the number of records handed in, even when some of them were not
  // found and the list is shorter.
  buildPack(kind, static_cast<int>(cards.size()));
  changeTouchPriority(touch_priority::kAboveMenus);
}

// Layouts made here send their commands to OnCommand, so one table serves both the pack and the
// result buttons.
CCVxUILayer* cCardBuyScene::addLayout(std::string_view name) {
  auto* layout = CCVxUILayerEx::simpleUI(kCardPackFile, name);
  if (layout) layout->setCommandTarget(this, &cCardBuyScene::OnCommand);
  getUIRoot()->addChild(layout);
  return layout;
}

void cCardBuyScene::buildPack(CardPackKind kind, int count) {
  const PackArt art = packArtFor(kind, count);
  m_BtnCardPack = addLayout(art.closed);
  // The sparkle is optional twice over: the kind may have none, and the sprite file may lack the
  // scene.
  if (m_BtnCardPack && !art.sparkle.empty() && CCVxSprite::fileHasMultiScene(kCardPackFile, art.sparkle)) {
    auto* sparkle = CCVxSprite::spriteMultiSceneWithFile(kCardPackFile, art.sparkle);
    sparkle->playLooping();
    m_BtnCardPack->setControlChild("<btn>open", sparkle, Child::Glow);
  }
  m_OpenCardPack = hiddenEffect(art.opening);
  // The end of this effect is what carries the flow on to the cards.
  if (m_OpenCardPack) m_OpenCardPack->playEndTarget(this, &cCardBuyScene::EndCardPackOpen);
  getUIRoot()->addChild(m_OpenCardPack);
}

void cCardBuyScene::StartCardBuy() {
  m_BtnCardPack->setIsVisible(false);
  // Without an effect there is no end callback to wait for, so the cards come at once.
  if (!m_OpenCardPack) return StartCardOpen();
  startEffect(m_OpenCardPack);
}

void cCardBuyScene::EndCardPackOpen() {
  endEffect(m_OpenCardPack);
  StartCardOpen();
}

void cCardBuyScene::StartCardOpen() {
  if (!m_ResultLayer) return closePopup();
  // The former page takes its holders with it; m_BuyItemList still owns the cards.
  getUIRoot()->removeChild(page_);
  m_ResultLayer->setIsVisible(true);
  // The buttons stay away until the page's timer calls ShowButton.
  HideButton();

  Node* page = Node::node();
  const PageLayout layout = pageLayoutFor(m_BuyItemList.size());
  // The last page may be short: with 13 cards and m_CurCount at 10, min(10, 3) leaves 3.
  const int count = std::min(kPageSize, static_cast<int>(m_BuyItemList.size()) - m_CurCount);
  float delay = 0;
  for (int index = 0; index < count; ++index) {
    // The variable outlives the loop on purpose, as the button timer below builds on the last
    // card's delay. Ten cards give 9 * 0.15 = 1.35, so the buttons come after 2.05 seconds.
    delay = layout.interval * static_cast<float>(index);
    page->addChild(makeHolder(GetShowItem(index), layout.place(index), layout.scale, delay));
  }
  page->runAction(act::sequence(act::delay(delay + kButtonDelay), act::call(this, &cCardBuyScene::ShowButton)));
  getUIRoot()->addChild(page);
  page_ = page;
  changeTouchPriority(touch_priority::kAboveMenus);  // The new buttons have to be asked before this popup.
}

Node* cCardBuyScene::makeHolder(cQuenzaItem* card, Vec2 position, float scale, float delay) {
  Node* holder = Node::node();
  holder->setPosition(position);
  holder->setScale(scale);

  cCardInfoScene* face = makeCardFace(card, {this, &cCardBuyScene::OnCommand});
  // Hidden until the flash of this holder starts, otherwise all cards of the page would be seen
  // before their turn.
  face->setIsVisible(false);
  holder->addChild(face, Depth::Face, Child::Face);
  // Cards of grade 0 get no glow. The loop already runs while the glow is hidden.
  if (CCVxSprite* glow = card->grade() > 0 ? hiddenEffect("CardBuy_ResultGood_Loop") : nullptr) {
    glow->playLooping();
    holder->addChild(glow, Depth::Glow, Child::Glow);
  }
  if (CCVxSprite* flash = hiddenEffect("CardBuy_Result")) {
    flash->playEndTarget(EndCardPackOpenEffect);
    holder->addChild(flash, Depth::Flash, Child::Flash);
  }
  // The action belongs to the holder it captures, so the plain pointer is good for as long as the
  // action can run.
  holder->runAction(act::sequence(act::delay(delay), act::call([holder] { StartCardPackOpenEffect(holder); })));
  return holder;
}

// Turning is offered on each page, but the receive and inventory buttons wait for the last one.
// With 30 cards the next button shows at m_CurCount 0 and 10; at 20 the test is 30 < 30 and the
// final buttons come instead.
void cCardBuyScene::ShowButton() {
  m_ResultLayer->setControlVisible("<btn>cardback", true);
  if (m_CurCount + kPageSize < std::ssize(m_BuyItemList))
    return m_ResultLayer->setControlVisible("<btn>cardnext", true);
  m_ResultLayer->setControlsVisible({"<btn>Receive", "<text>Receive", "<btn>Cardinven"}, true);
  if (m_ResultLayer->getLayoutName() == "ResultUI_10") m_ResultLayer->setControlVisible("<btn>Close", false);
}

// The button for turning to the front goes too, because a new page starts with its cards front
// side up.
void cCardBuyScene::HideButton() {
  m_ResultLayer->setControlsVisible(
      {"<btn>Receive", "<btn>cardnext", "<btn>cardfront", "<btn>cardback", "<btn>Cardinven", "<text>Receive"}, false);
}

// The two turn buttons exclude each other: while the backs show, only the way to the front is
// offered.
void cCardBuyScene::SetCardTurn(bool back) {
  m_ResultLayer->setControlVisible("<btn>cardfront", back);
  m_ResultLayer->setControlVisible("<btn>cardback", !back);
  // The children of the page are all holders from makeHolder, which gives each one a face under
  // this tag, so the lookup needs no test.
  for (const Node* holder : page_->getChildren()) holder->getChildByTag<cCardInfoScene>(Child::Face)->SetTurnCard(back);
  // The turn may just have built the backs, and their buttons need the priority as well.
  changeTouchPriority(touch_priority::kAboveMenus);
}

// The table is built once and shared by all instances. Its last two rows carry the argument for
// SetCardTurn. The click sounds before the lookup, so it does not depend on the command being
// known.
void cCardBuyScene::OnCommand(Node* sender, const std::string& command) {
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
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

// ShowButton offers this command only while cards remain after the page, which keeps m_CurCount
// inside the list.
void cCardBuyScene::showNextPage() {
  m_CurCount += kPageSize;
  StartCardOpen();
}

void cCardBuyScene::showCard(Node* pressed) {
  // The face put its owned card on the button as user data, on the front and on the back alike.
  auto* card = pressed->getUserData<cQuenzaItem>();
  auto* popup = card ? cCardInfoPopup::node() : nullptr;
  if (!popup) return;
  // The old popup goes only after the new one could be made, and the shared tag keeps it to one at
  // a time.
  removeChildByTag(Child::CardPopup);
  popup->InitCardInfoPopup(card);
  addChild(popup, Depth::CardPopup, Child::CardPopup);
  popup->changeTouchPriority(touch_priority::kAboveMenus);
}

// The cards are in the inventory by now, so nothing is added here. The option is saved only when
// it changes, and the lobby's count is refreshed only if the lobby is the current scene.
void cCardBuyScene::receive() {
  if (!userOptions().getShowLobbyCardNum()) {
    userOptions().setShowLobbyCardNum(true);
    userOptions().SaveData();
  }
  if (auto* lobby = sceneManager().current<cLobbyScene>()) lobby->UpdateHaveCardCount();
  closePopup();
}

void cCardBuyScene::goToInventory() {
  destroyUI();
  changeScene(SCENE::Inventory);
}

}  // namespace quenza
