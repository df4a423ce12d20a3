#include "base/format.h"
#include "board/squares/square_status.h"
#include "engine/actions.h"
#include "rules/rgn_info.h"
#include "state/util.h"
#include "ui/font.h"

namespace quenza {
namespace {

struct LabelStyle {
  std::string_view effect;
  float size;
  VxColorB outline;  // grey alone is too faint at the board's scale
};

constexpr LabelStyle kTollStyle{"Money", 18, {35, 48, 90, 255}};
constexpr LabelStyle kBadgeStyle{"Multi", 20, {230, 30, 20, 255}};
constexpr int kFestivalMultiplier = 2;

// A text that lies flat on the square, where the square's layout has that effect.
CCVxFont* addLabel(CObjectBlock& square, const LabelStyle& style) {
  constexpr Size kBox{100, 100};
  constexpr VxColorB kColour{120, 120, 120, 200};
  constexpr float kOutlineWidth = 0.04f;
  constexpr float kSkew = 25;
  constexpr float kSlope = 32;
  constexpr int kAboveEffects = 1;
  const _stateSprite* place = square.getEffect(style.effect, CStateMachine::kEffectStart);
  CCVxFont* label = place ? CCVxFont::fontWithFile("font/msyh.ttf", style.size) : nullptr;
  if (!label) return nullptr;
  const float direction = square.getSideNumber() % 2 == 0 ? 1 : -1;
  label->setLayoutContent(kBox, CCVxFont::TextAlignment::Center, CCVxFont::VertAlignment::Center);
  label->setAnchorPoint(kAnchorCenter);
  label->setPosition(place->bound.center());
  label->m_textColor = kColour;
  label->setOutline(style.outline, kOutlineWidth, CCVxFont::kFineOutlinePasses);
  label->setSkew({direction * kSkew, 0});
  label->setRotation(direction * kSlope);
  square.addChild(label, kAboveEffects);
  return label;
}

}  // namespace

Node* SquareLabels::toll() const { return toll_; }

Node* SquareLabels::badge() const { return badge_; }

void SquareLabels::update(CObjectBlock& square) {
  updateToll(square);
  updateMultiplier(square);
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
    toll_ = addLabel(square, kTollStyle);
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
    if (toll_) toll_->runAction(act::fadeTo(0.3f, kOpaque));
  }
}

void SquareLabels::showBadge(CObjectBlock& square, int multiplier) {
  if (!badge_) badge_ = addLabel(square, kBadgeStyle);
  if (!badge_) return;
  badge_->setText(formatText("X%d", multiplier));
  badge_->setIsVisible(true);
  if (!toll_) return;
  toll_->stopAllActions();
  toll_->setOpacity(0);
}

}  // namespace quenza
