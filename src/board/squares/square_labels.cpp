#include <algorithm>

#include "base/format.h"
#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/object_board.h"
#include "board/pieces/piece_colours.h"
#include "board/squares/square_status.h"
#include "engine/actions.h"
#include "rules/rgn_info.h"
#include "state/global.h"
#include "state/util.h"
#include "ui/font.h"

namespace quenza {
namespace {

constexpr float kTollSize = 24;
constexpr float kBadgeSize = 24;
constexpr float kFadeSeconds = 0.3f;
constexpr int kFestivalMultiplier = 2;
constexpr int kAboveEffects = 1;

// What reads best on the owner's field.
VxColorB textColour(std::optional<int> ownerColour) {
  constexpr VxColorB kInk{20, 28, 66};
  constexpr VxColorB kWhite{255, 255, 255};
  constexpr VxColorB kUnowned{107, 118, 153};
  constexpr int kLightGreen = 160;  // green carries most of a colour's brightness
  if (!ownerColour) return kUnowned;
  return mainColour(*ownerColour).g > kLightGreen ? kInk : kWhite;
}

// The far squares beside the left and the right corner lie right behind the buildings of a near one.
bool liesBehindBuildings(const CObjectBlock& square) {
  const int side = inGame().getMapData()->side;
  return square.getIndex() == side + 1 || square.getIndex() == 3 * side - 1;
}

}  // namespace

// Drawn with their squares, tiles and labels would take turns, at two draw calls for each square.
Node& SquareLabels::holder(CObjectBlock& square) {
  if (!square.getParent()) return square;
  if (!overlay_) {
    constexpr int kUnderPiecesAndPans = 2;
    overlay_ = Node::node();
    follow(square);
    const int aboveBuildings = CObjectBoard::m_bottomPlayerZorder - kUnderPiecesAndPans;
    square.getParent()->addChild(overlay_, liesBehindBuildings(square) ? aboveBuildings : CObjectBoard::kLabelDepth);
  }
  return *overlay_;
}

void SquareLabels::removeFromBoard() const {
  if (overlay_) overlay_->removeFromParent();
  if (ownerField_) ownerField_->removeFromParent();
}

void SquareLabels::follow(const CObjectBlock& square) const {
  if (overlay_) overlay_->setPosition(square.getPosition());
  const Node* tile = square.getMainSprite();
  if (!ownerField_ || !tile) return;
  ownerField_->setPosition(square.getPosition() + tile->getPosition());
  // It dims with its tile for a pick, but the hue of a blink or a plague would make it another player's colour.
  const Color3 tint = tile->getColor();
  const uint8_t light = std::max({tint.r, tint.g, tint.b});
  ownerField_->setColor(tint == SquarePlague::tintOf(square.getStructInfo()) ? kNoTint : Color3{light, light, light});
}

// A text that lies flat on the square, where the square's layout has that effect.
CCVxFont* SquareLabels::addLabel(CObjectBlock& square, std::string_view effect, float size) {
  constexpr Size kBox{60, 40};  // longer amounts shrink to the square's width
  constexpr float kSkew = 25;
  constexpr float kSlope = 32;
  const _stateSprite* place = square.getEffect(effect, CStateMachine::kEffectStart);
  CCVxFont* label = place ? CCVxFont::fontWithFile("font/msyh.ttf", size) : nullptr;
  if (!label) return nullptr;
  const float direction = square.getSideNumber() % 2 == 0 ? 1 : -1;
  label->setLayoutContent(kBox, CCVxFont::TextAlignment::Center, CCVxFont::VertAlignment::Center);
  label->setAnchorPoint(kAnchorCenter);
  label->setPosition(place->bound.center());
  label->setSkew({direction * kSkew, 0});
  label->setRotation(direction * kSlope);
  holder(square).addChild(label, kAboveEffects);
  return label;
}

Node* SquareLabels::toll() const { return toll_; }

Node* SquareLabels::badge() const { return badge_; }

void SquareLabels::update(CObjectBlock& square) {
  updateToll(square);
  updateMultiplier(square);
  updateLitName(square);
  updateOwnerField(square);
  // An outline in the text's own colour makes it bold. Over buildings it needs a rim of its field's colour instead.
  constexpr float kBoldWidth = 0.016f;
  constexpr float kRimWidth = 0.1f;
  const VxColorB text = textColour(ownerColour_);
  const bool rimmed = ownerColour_ && liesBehindBuildings(square);
  for (CCVxFont* label : {toll_.get(), badge_.get()}) {
    if (!label) continue;
    label->m_textColor = text;
    label->setOutline(rimmed ? mainColour(*ownerColour_) : text, rimmed ? kRimWidth : kBoldWidth,
                      CCVxFont::kFineOutlinePasses);
  }
}

void SquareLabels::updateOwnerField(CObjectBlock& square) {
  const stSTRUCT_INFO& info = square.getStructInfo();
  std::optional<int> colour;
  if (info.owned && square.getRule().buildClass != BuildClass::Special) colour = global().GetColorBySvrPNum(info.owner);
  if (std::exchange(ownerColour_, colour) == colour) return;
  fadeAway(std::exchange(ownerField_, nullptr), kFadeSeconds);
  if (!colour || !square.getParent()) return;
  const std::string scene = formatText("owner_%d_%d", square.getSideNumber(), *colour);
  ownerField_ = fadingIn(CCVxSpriteACT::spriteSceneWithFile(square.getSpriteFile(), scene), kFadeSeconds);
  square.getParent()->addChild(ownerField_, CObjectBoard::kLabelDepth - 1);
}

void SquareLabels::updateLitName(CObjectBlock& square) {
  if (!square.getStructInfo().blackout) return fadeAway(std::exchange(litName_, nullptr), kFadeSeconds);
  if (litName_ || square.getRule().buildClass == BuildClass::Special) return;
  const std::string scene = formatText("lit_name_%d", square.getIndex());
  litName_ = fadingIn(CCVxSpriteACT::spriteSceneWithFile(square.getSpriteFile(), scene), kFadeSeconds);
  square.addChild(litName_, kAboveEffects);
}

void SquareLabels::updateToll(CObjectBlock& square) {
  const stSTRUCT_INFO& info = square.getStructInfo();
  const int64_t toll = square.getBlockRealTollPrice();
  const bool changed = std::exchange(shownToll_, toll) != toll;
  if (!info.owned || square.getRule().buildClass == BuildClass::Special) {
    if (toll_ && toll == 0) toll_->setText("");
    return;
  }
  if (!toll_) {
    toll_ = addLabel(square, "Money", kTollSize);
    if (toll_ && (multiplier_ > 1 || info.festival)) toll_->setOpacity(0);
  } else if (!changed) {
    return;
  }
  if (toll_) toll_->setText(cUtil::NumToKorAccountMoney(toll, 0));
}

void SquareLabels::updateMultiplier(CObjectBlock& square) {
  const stSTRUCT_INFO& info = square.getStructInfo();
  if (!info.owned) {
    multiplier_ = 0;  // so that the next owner's is shown, even if it is the same
    if (info.festival) return showBadge(square, kFestivalMultiplier);
    if (badge_) badge_->setIsVisible(false);
    return;
  }
  const float multiplier = CRgnInfo::GetOptionTollMoneyMutil(info);
  if (std::exchange(multiplier_, multiplier) == multiplier) return;
  if (multiplier > 1) {
    showBadge(square, static_cast<int>(multiplier));
  } else if (badge_) {
    badge_->setText("");
    if (toll_) toll_->runAction(act::fadeTo(kFadeSeconds, kOpaque));
  }
}

void SquareLabels::showBadge(CObjectBlock& square, int multiplier) {
  if (!badge_) badge_ = addLabel(square, "Multi", kBadgeSize);
  if (!badge_) return;
  badge_->setText(formatText("X%d", multiplier));
  badge_->setIsVisible(true);
  if (!toll_) return;
  toll_->stopAllActions();
  toll_->setOpacity(0);
}

}  // namespace quenza
