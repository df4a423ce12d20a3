/*
 * Plays a round as a coin toss: the model is placed on the table once and thrown back to that spot
 * for a guess, with the card and not the guess deciding its side.
 */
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
  m_CoinObj = place ? cCoinObject::newCoin("model/m_coin.ASE") : nullptr;
  if (!m_CoinObj) return;
  target_ = place->getPosition();
  m_CoinObj->setPosition(target_);
  getPopLasvegas()->addChild(m_CoinObj, kCoinDepth);
}

float cCoin::playGuess(const SScBettingMacauResult& result) {
  using enum cCoinObject::Side;
  if (m_CoinObj) m_CoinObj->rollCoin(target_, kTossSeconds, isHighCard(result.card) ? High : Low);
  // Returned even without a coin, so the round still ends.
  return kRoundSeconds;
}

}  // namespace quenza
