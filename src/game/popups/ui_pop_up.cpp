#include "game/popups/ui_pop_up.h"

#include <algorithm>
#include <array>

#include "base/text.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "game/popups/popup_helpers.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/sprite_actions.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr float kReadingSeconds = 3;
constexpr float kTakeOffScale = 0.15f;
constexpr float kFlightSeconds = 0.2f;
constexpr float kSpinSeconds = 0.23f;
constexpr float kFadeInSeconds = 0.4f;

bool isCloseCommand(std::string_view command) {
  constexpr std::array kNames{"<btn>closeBtn", "<btn>cancel", "<btn>close"};
  return std::ranges::any_of(kNames, [&](const char* name) { return equalsIgnoringCase(command, name); });
}

void showSquareScene(CCVxSprite* sprite, std::string_view firstScene, int square) {
  if (sprite) sprite->setScene(sprite->getSceneNo(firstScene) + square);
}

}  // namespace

bool CUIPopUp::init() {
  setContentSize(kWorldSize);
  return true;
}

bool CUIPopUp::openLayout(PopupType type, std::string_view file, std::string_view scene, Placement placement) {
  type_ = type;
  layout_ = CCVxPopupX::simplePopup(file, scene, false);
  if (!layout_) return false;
  layout_->m_bClaimInsideTouch = placement == Placement::Centered;
  if (placement == Placement::InPlace) layout_->adjustUINodeToPivot(true);
  layout_->setCommandTarget(this, &CUIPopUp::onLayoutCommand);
  addChild(layout_);
  return true;
}

void CUIPopUp::onLayoutCommand(Node* sender, const std::string& command) {
  playEffect(isCloseCommand(command) ? SE::Close : SE::Click);
  onCommand(sender, command);
}

void CUIPopUp::closeUiPopUp() {
  if (layout_) layout_->closePopup();
}

void CUIPopUp::autoRemove() {
  if (layout_) layout_->removeFromParent();
}

void CUIPopUp::closeAfterReading() {
  layout_->runAction(act::sequence(act::delay(kReadingSeconds), act::call(this, &CUIPopUp::autoClose)));
}

bool CUIPopUp::getSceneCtrlisVisible(std::string_view name) const { return layout_ && layout_->isControlVisible(name); }

void CUIPopUp::setSceneCtrlisVisible(std::string_view name, bool visible) {
  if (layout_) layout_->setControlVisible(name, visible);
}

void CUIPopUp::setBlockToViewAction(int square) {
  const CObjectBlock* block = inGame().getObjectBlock(square);
  const CObjectBoard* board = inGame().getObjectBoard();
  if (!block || !board) return;

  Node* root = layout_->getUIRoot();
  root->stopAllActions();
  root->setScale(kTakeOffScale);
  root->setOpacity(0);
  root->setPosition(board->convertToWorldSpace(block->getBlockCenterByBoard()));
  root->runAction(act::spawn(act::easeExponentialIn(act::scaleTo(kFlightSeconds, 1)), act::rotateBy(kSpinSeconds, 360),
                             CCVxRecurseFadeTo::actionWithDuration(kFadeInSeconds, kOpaque),
                             act::moveTo(kFlightSeconds, kWorldCenter)));
}

void CUIPopUp::setCityName(int square) {
  changCtrlMultiScene(layout_, "<text>blockName", TextKind::Plain, squareName(square));
  showSquareScene(layout_->sprite("<scene>title"), "titlebar0", square);
  showSquareScene(layout_->sprite("<scene>clip"), "clip1", square);
}

void CUIPopUp::showLandmark(int square) {
  constexpr float kDrawnHeight = 176;
  const Size area = layout_->getControlSize("<layer>landmark");
  auto* picture = CCVxSpriteACT::spriteWithFile(kLandmarkFile);
  if (!picture) return;
  showSquareScene(picture, "00_info", square);
  picture->setPosition(area.center());
  picture->setScale(area.height / kDrawnHeight);
  layout_->setControlChild("<layer>landmark", picture);

  // The plinth is the first layer; the file holds its sheets colour after colour, one for each square.
  const stSTRUCT_INFO& info = inGame().getObjectBlock(square)->getStructInfo();
  const int colour = info.owned ? global().GetColorBySvrPNum(info.owner) : global().GetColorByPNum(kMySeat);
  const XLayerData* plinth = picture->aniGetLayer(0);
  if (!plinth || plinth->firstSheet() < 0) return;
  picture->aniGetOverrideLayerInfo(0)->sheet = plinth->firstSheet() + colour * inGame().getObjectBlockCount();
}

std::string CUIPopUp::moneyText(int64_t amount) { return cUtil::NumToKorAccountMoney(amount); }

void CUIPopUp::showMoney(std::string_view control, int64_t amount) { layout_->setText(control, moneyText(amount)); }

void CUIPopUp::showVisitTolls(std::initializer_list<std::string_view> controls, int64_t toll) {
  for (const std::string_view control : controls) {
    showMoney(control, toll);
    toll *= 2;
  }
}

void CUIPopUp::changCtrlMultiScene(CCVxPopup* layout, std::string_view control, TextKind kind, std::string_view value) {
  CCVxFont* label = layout->label(control);
  if (!label) return;
  if (kind == TextKind::Plain) return label->setText(value);
  if (CCVxFont* styled = cStringTable::sharedClass()->getFont(value, label->getContentSize())) {
    label->setIsVisible(true);
    label->setText("");
    label->addChild(styled);
  }
}

void CUIPopUp::changCtrlMultiScene(CCVxPopup* layout, std::string_view control, Node* picture) {
  CCVxSprite* sprite = layout->sprite(control);
  if (!sprite) return;
  if (XOverrideTrackInfo* track = sprite->aniGetOverrideTrackInfo(control)) track->hidden = true;
  sprite->removeAllChildren();
  sprite->addChild(picture);
}

}  // namespace quenza
