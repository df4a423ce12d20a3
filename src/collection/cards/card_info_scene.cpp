/*
 * Draws a character card from layered sprites and turns it between front and back. The card
 * overloads of InitCardInfo come down to drawGraded, which needs a look, a row, a grade and a
 * level; the skin overload lays its own parts. Both rely on buildFront to create parts_, the node
 * that carries everything on the front. Only drawRecord fills record_, and without it there is no
 * back to turn to. Marks and turns asked for before an owned card is drawn are remembered and
 * applied by drawItem.
 */
#include "collection/cards/card_info_scene.h"

#include "engine/actions.h"
#include "protocol/user_info.h"
#include "state/inventory.h"
#include "state/sprite_files.h"
#include "state/util.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kPortraitScene = "photo";
constexpr auto kFrameControl = "<scene>back";
constexpr auto kEquippedFrame = "bgskin_equip";
// A level at or below this hides the number and its ground.
constexpr int kNoLevel = 0;
// Lets a new turn find and stop the one still running.
constexpr int kTurnActionTag = 1;
constexpr float kHalfTurnSeconds = 0.075f;

// Grades count from 0 but scene names from 1: grade 2 with "line%d" gives "line3".
std::string gradeScene(std::string_view format, int grade) { return formatText(format, grade + 1); }

CCVxSprite* loopingScene(std::string_view file, std::string_view scene) {
  auto* sprite = CCVxSprite::spriteSceneWithFile(file, scene);
  if (sprite) sprite->playLooping();
  return sprite;
}

// Reads the skin's record for its own background, so the caller must have ruled out a null record.
std::string skinBackground(const _SkinInfo& skin) {
  if (skin.background == SkinBackground::Book) return "bg_skin100";
  if (skin.background == SkinBackground::Character) return "bg_skincha";
  return skin.record->backgroundScene.str();
}

// The sprite that a side of the card is drawn on, now showing `scene`. Its children swell with a pressed button.
CCVxSprite* prepareSide(CCVxUILayer& side, std::string_view scene, Ref* buttonData) {
  // A clickable layout has a button whose normal sprite is the ground; the plain one has a bare
  // sprite instead. An empty scene name leaves the ground as the layout made it.
  CCVxMenuItemSprite* button = side.button(kCardButton);
  if (button) button->setUserData(buttonData);
  CCVxSprite* ground = button ? button->getNormalSprite() : side.sprite("<scene>bg");
  if (ground && !scene.empty()) ground->setSceneWithName(scene);
  return ground;
}

void addInCardSpace(CCVxSprite& ground, Node* part) {
  if (!part) return;
  // Moves the part's origin to the card's lower left corner. With a content offset of (0, 0) the
  // part sits at (-80, -105), half of 160 x 210.
  part->setPosition(ground.getContentOffset() - kCardSize.center());
  ground.addChild(part);
}

}  // namespace

bool isMaterialCard(int characterRow, int grade) {
  // The property is looked up by row and grade together, so one character can be material at one
  // grade and not at another.
  return itemCatalogue().GetCharacterTypePropertyInfo(characterRow, grade) == kMaterialCardProperty;
}

// A null card still leaves an empty face in the layer, as the constructor has already given it the
// size that placeIn needs.
cCardInfoScene* showCardIn(CCVxUILayer& layout, std::string_view layer, cQuenzaItem* card) {
  auto* face = cCardInfoScene::node();
  face->InitCardInfo(card);
  face->placeIn(layout, layer);
  return face;
}

cCardInfoScene::cCardInfoScene() {
  setAnchorPoint({});
  setContentSize(kCardSize);
}

void cCardInfoScene::InitCardInfo(cQuenzaItem* card, CommandHandler onCommand) {
  if (!card) return;
  m_Item = card;
  // Card and handler must be stored before fillWith, because drawItem reads the card and
  // buildFront picks the button layout by the handler.
  onCommand_ = std::move(onCommand);
  fillWith([this] { drawItem(); });
}

void cCardInfoScene::drawItem() {
  const stQUENZA_ITEM& record = m_Item->getHaveItem();
  // The worn skin is itself an inventory item, found by its uid; without one the character's own
  // look is drawn.
  const cQuenzaItem* skin = inventory().GetItem(record.skinUid);
  drawRecord(record, skin ? skin->getItemInfo() : nullptr);
  // Before the drawing there was no parts_ to hold the marks and no record_ for a back, so both
  // are caught up here.
  for (const auto& [tag, mark] : overlays_) showOverlay(tag);
  if (m_IsTurn) ImmediatelyTurnCard(true);
}

bool cCardInfoScene::InitCardInfo(const stCHARINFO* card, CommandHandler onCommand) {
  if (!card) return false;
  onCommand_ = std::move(onCommand);
  // A foreign record names its skin by item id, so the catalogue is asked instead of the player's
  // inventory.
  drawRecord({.itemId = card->cardItemId, .grade = card->grade, .experience = card->experience},
             inventory().GetItemInfo(card->skinItemId));
  // parts_ exists only if an item was found and the front could be built.
  return parts_ != nullptr;
}

void cCardInfoScene::InitCardInfo(const _FIRST_CREATE_CARD_INFO* starter) {
  if (starter) InitCardInfo(inventory().GetItemInfo(starter->itemInfoId), starter->grade, false);
}

void cCardInfoScene::InitCardInfo(int index, int grade) {
  const CatalogueItems cards = inventory().GetItemTypeItemList(ItemType::CharacterCard);
  // An index outside the list draws nothing.
  if (index >= 0 && index < std::ssize(cards)) drawGraded(*cards[index], cards[index]->characterRow, grade, 1);
}

void cCardInfoScene::InitCardInfo(const _ITEM_INFO* card, int grade, bool showLevel) {
  if (!card) return;
  const int row = card->characterRow;
  // Going straight to drawGraded leaves record_ empty, which is why these cards have no back.
  drawGraded(*card, row, grade, showLevel ? itemCatalogue().GetCharacterTypeMaxLevel(grade, row) : kNoLevel);
}

void cCardInfoScene::InitCardInfo(const _SkinInfo& skin, CommandHandler onCommand) {
  if (!skin.record) return;
  const _SKIN_INTEGRATION_INFO& record = *skin.record;
  m_SkinInfo = skin;
  onCommand_ = std::move(onCommand);

  // Added before the front so that it lies beneath it.
  if (skin.background == SkinBackground::Character) addChild(CCVxUILayerEx::simpleUI(kCardFaceFile, "frame_shadow"));
  if (!buildFront(skinBackground(skin), nullptr)) return;
  addHologram(record.hologramBack.str(), Depth::Backdrop);
  if (const _ITEM_INFO* look = inventory().GetItemInfo(skin.plainLook ? record.characterId : record.itemInfoId)) {
    addCharacter(*look, "skin");
  }
  m_FrameString = record.frameScene.str();
  // Kept so that SetLineVisible can change this frame later; the equipped frame below is an extra
  // one and is not kept.
  m_Frame = addFrame(skin.plainLook ? "bgskin1" : m_FrameString);
  if (skin.equipped) addFrame(kEquippedFrame);
  if (record.isNew == 1 && skin.mayShowNew) addPart(kCardFaceFile, "new", Depth::Name);
  addHologram(record.hologramFront.str(), Depth::Hologram);
}

void cCardInfoScene::InitSkinEmptyCardInfo(int number) {
  m_CardBack = CCVxUILayerEx::simpleUI(kSkinFile, "skinbook_noskin");
  if (!m_CardBack) return;
  m_CardBack->setText("<text>skinnum", formatText("NO.%d", number));
  m_CardBack->setText("<text>info", std::to_string(number));
  // The face takes the layout's own size here, so that UpdateSize scales from the right base.
  setContentSize(m_CardBack->getLayoutBounds().size);
  addChild(m_CardBack);
}

void cCardInfoScene::drawRecord(const stQUENZA_ITEM& card, const _ITEM_INFO* skin) {
  const _ITEM_INFO* character = inventory().GetItemInfo(card.itemId);
  // One of the two is enough: with an unknown character the skin supplies the row. With neither,
  // nothing is stored or drawn.
  if (!character && !skin) return;
  record_ = card;
  const int row = (character ? character : skin)->characterRow;
  drawGraded(skin ? *skin : *character, row, card.grade,
             itemCatalogue().GetCharacterCardLevel(row, card.grade, card.experience));
}

// The row and grade decide the background, frame and holograms, while the look decides only the
// picture and the name. That is how a skin changes the portrait without changing the rest of the
// card.
void cCardInfoScene::drawGraded(const _ITEM_INFO& look, int row, int grade, int level) {
  if (!buildFront(inventory().GetCardBackSprite(row, grade), m_Item)) return;
  addHologram(inventory().GetCardHologramBack(row, grade), Depth::Backdrop);
  addCharacter(look, kPortraitScene);
  addFrame(gradeScene("bg%d", grade));
  addGradeLine(grade, level);
  addHologram(inventory().GetCardHologramFront(row, grade), Depth::Hologram);
}

// On false the caller must stop, because parts_ is still null and addPart uses it untested. The
// parts hang on the ground sprite rather than on the face.
bool cCardInfoScene::buildFront(std::string_view background, Ref* buttonData) {
  m_CardBack = CCVxUILayerEx::simpleUI(kCardFaceFile, getIsButton() ? "btnCardBg" : "cardBg");
  if (!m_CardBack) return false;
  m_CardBack->setCommandTarget(onCommand_);
  addChild(m_CardBack);
  CCVxSprite* ground = prepareSide(*m_CardBack, background, buttonData);
  if (!ground) return false;
  parts_ = Node::node();
  addInCardSpace(*ground, parts_);
  return true;
}

CCVxUILayer* cCardInfoScene::addPart(std::string_view file, std::string_view layout, Depth depth) {
  auto* part = CCVxUILayerEx::simpleUI(file, layout);
  parts_->addChild(part, depth);
  return part;
}

CCVxUILayer* cCardInfoScene::addFrame(std::string_view scene) {
  CCVxUILayer* frame = addPart(kCardFaceFile, "back", Depth::Frame);
  if (frame) frame->setControlScene(kFrameControl, scene);
  return frame;
}

void cCardInfoScene::SetLineVisible(bool visible) {
  // drawGraded does not keep its frame, so this does nothing on a card that is not a skin.
  if (m_Frame) m_Frame->setControlScene(kFrameControl, visible ? kEquippedFrame : m_FrameString);
}

void cCardInfoScene::addGradeLine(int grade, int level) {
  CCVxUILayer* line = addPart(kCardFaceFile, "lineBg", Depth::GradeLine);
  if (!line) return;
  line->setControlScene("<scene>lingBg", gradeScene("line%d", grade));
  line->setControlScene("<scene>class", gradeScene("class_%d", grade));
  if (level <= kNoLevel) return line->setControlsVisible({"<scene>num", "<scene>reinforce_num"}, false);
  line->setControlScene("<scene>num", formatText("num_%d", level));
  line->setControlScene("<scene>reinforce_num", gradeScene("reinforce_bg%d", grade));
}

void cCardInfoScene::addCharacter(const _ITEM_INFO& look, std::string_view wantedScene) {
  const std::string file = "spr/" + look.spriteFile.str();
  // A file without the wanted scene falls back to the portrait. If that is missing too, the
  // picture is left out but the name is still added.
  const std::string_view scene = CCVxSprite::fileHasScene(file, wantedScene) ? wantedScene : kPortraitScene;
  if (CCVxSprite::fileHasScene(file, scene)) parts_->addChild(loopingScene(file, scene), Depth::Picture);
  addPart(file, "nameClass", Depth::Name);
}

// The tables write "no hologram" as one character.
void cCardInfoScene::addHologram(std::string_view scene, Depth depth) {
  if (scene.size() <= 1) return;
  if (CCVxUILayer* layer = addPart(kCardFaceFile, "HoloGramlayer", depth)) {
    layer->setControlChild("<layer>hologram", loopingScene(kCardFaceFile, scene));
  }
}

void cCardInfoScene::UpdateScale(float x, float y) {
  // A turn squeezes the width to 0, so the scale to return to has to be kept apart from the
  // current one.
  originScale_ = {x, y};
  setScale(x, y);
}

void cCardInfoScene::UpdateSize(Size size) {
  // Each axis is scaled by itself: a layer of 80 x 210 gives a standard face the scale (0.5, 1).
  UpdateScale(size.width / getContentSize().width, size.height / getContentSize().height);
}

void cCardInfoScene::placeIn(CCVxUILayer& layout, std::string_view layer) {
  UpdateSize(layout.getControlSize(layer));
  layout.setControlChild(layer, this, kCardHolderTag);
}

void cCardInfoScene::SetTurnCard(bool back) {
  if (m_IsTurn == back) return;
  // A turn nobody can see needs no animation.
  if (!isVisibleInTree()) return ImmediatelyTurnCard(back);
  // The flag changes at once, but the sides swap only after 0.075 seconds, when the width is 0.
  // showTurnedSide reads the flag at that moment, so the latest request wins.
  m_IsTurn = back;
  buildBack();
  // Two turns at once would both drive the scale.
  stopActionByTag(kTurnActionTag);
  runAction(
      act::sequence(act::scaleTo(kHalfTurnSeconds, 0, originScale_.y), act::call(this, &cCardInfoScene::showTurnedSide),
                    act::scaleTo(kHalfTurnSeconds, originScale_.x, originScale_.y)),
      kTurnActionTag);
}

void cCardInfoScene::ImmediatelyTurnCard(bool back) {
  m_IsTurn = back;
  buildBack();
  showTurnedSide();
}

void cCardInfoScene::showTurnedSide() {
  // Without a back the front stays visible, even though m_IsTurn may say otherwise.
  if (!m_CardTurn) return;
  m_CardBack->setIsVisible(!m_IsTurn);
  m_CardTurn->setIsVisible(m_IsTurn);
}

// Most cards of a list are never turned, so the back is made when it is first needed.
void cCardInfoScene::buildBack() {
  // Nothing to do if the back exists, the front is wanted, there is no record to tell of, or the
  // front is not drawn yet.
  if (m_CardTurn || !m_IsTurn || !record_ || !m_CardBack) return;
  m_CardTurn = CCVxUILayerEx::simpleUI(kCardFaceFile, "popCardInfor");
  if (!m_CardTurn) return;
  // The back waits for showTurnedSide, or it would cover the front during the first half of the
  // turn.
  m_CardTurn->setIsVisible(false);
  addChild(m_CardTurn);
  m_CardTurn->setCommandTarget(onCommand_);
  prepareSide(*m_CardTurn, gradeScene("bg_infor_%d", record_->grade), m_Item);
  // The back of a card without a handler must not take touches.
  if (!getIsButton()) m_CardTurn->recursiveLayerTouchEnabled(false);
  cUtil::UpdateAbilityGaugeForCardBack(m_CardTurn, &*record_);

  const _ITEM_INFO* character = inventory().GetItemInfo(record_->itemId);
  if (character && isMaterialCard(character->characterRow, record_->grade)) {
    m_CardTurn->addChild(CCVxUILayerEx::simpleUI(kCardFaceFile, "SpecialCardinfo"), kMaterialNoteDepth);
  }
}

void cCardInfoScene::setOverlay(Overlay tag, std::string_view scene, bool on, Depth depth) {
  // emplace leaves an existing key as it is, so the old mark must go first. A mark only views its
  // scene name, so the text has to outlive the face; the callers here pass literals.
  overlays_.erase(tag);
  if (on) overlays_.emplace(tag, Mark{scene, depth});
  showOverlay(tag);
}

void cCardInfoScene::showOverlay(Overlay tag) {
  if (!parts_) return;
  // Removing first keeps a repeated call from stacking the same mark, and is also how a mark is
  // switched off.
  parts_->removeChildByTag(tag);
  if (const auto mark = overlays_.find(tag); mark != overlays_.end()) {
    parts_->addChild(loopingScene(kCardFaceFile, mark->second.scene), mark->second.depth, tag);
  }
}

void cCardInfoScene::SetSelect(int64_t uid) {
  // Shares its tag with the other SetSelect, so either can undo the other, but this mark lies one
  // depth higher, above the equip and close marks. A face without an owned card is unselected.
  setOverlay(Overlay::Select, "select", m_Item && m_Item->uid() == uid, Depth::Selection);
}

void cCardInfoScene::SetScriptCardNum(int number) {
  // Only the front of a clickable card has this button; on other faces the call does nothing.
  if (auto* button = m_CardBack ? m_CardBack->button(kCardButton) : nullptr) button->setScriptNum(number);
}

}  // namespace quenza
