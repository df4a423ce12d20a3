#include "result/bonus/coin.h"
#include "result/bonus/coin_object.h"
#include "widgets/popup_x.h"

namespace quenza {
namespace {

constexpr int kCoinDepth = 1000;
constexpr float kTossSeconds = 0.8f;
constexpr float kRoundSeconds = 2;

}  // namespace

void cCoin::initSkin() {
  const Node* place = control("<layer>coinPosition");
  coin_ = place ? cCoinObject::newCoin("model/m_coin.ASE") : nullptr;
  if (!coin_) return;
  target_ = place->getPosition();
  coin_->setPosition(target_);
  getPopup()->addChild(coin_, kCoinDepth);
}

float cCoin::playGuess(const SScBettingMacauResult& result) {
  using enum cCoinObject::Side;
  if (coin_) coin_->rollCoin(target_, kTossSeconds, isHighCard(result.card) ? High : Low);
  return kRoundSeconds;
}

}  // namespace quenza
