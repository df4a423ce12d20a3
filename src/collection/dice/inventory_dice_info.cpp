/*
 * Draws one row of the dice list and answers presses on it. On creation a kind that is not owned
 * gets either a coin price or, once money is accepted too, a small layout in which the two prices
 * fade into each other on a timer. UpdateEquipInfo later sets the marks for owned, equipped and
 * selected, and drops the prices once the dice is owned. A press sends an equip request or goes to
 * the handler given at creation.
 */
#include "collection/dice/inventory_dice_info.h"

#include "net/net.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sales.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "state/util.h"

namespace quenza {
namespace {

constexpr auto kSaleText = "s2201";
constexpr float kFlickerSeconds = 0.1f;
constexpr float kOpacityPerSecond = 300;
constexpr int kPricesDepth = 1;
constexpr float kRest = 140;
constexpr float kHiddenUpTo = 120;

// An opacity of 120 or less hides the control altogether instead of leaving it faint.
void fade(CCVxUILayer& layout, std::initializer_list<std::string_view> controls, float opacity) {
  for (const std::string_view name : controls) {
    Node* node = layout.getControl(name);
    if (!node) continue;
    // The running value goes below 0 and above 255, so it must be clamped before the cast; such a
    // float does not fit in a uint8_t.
    node->setOpacity(static_cast<uint8_t>(std::clamp<float>(opacity, 0, kOpaque)));
    node->setIsVisible(opacity > kHiddenUpTo);
  }
}

std::string coinPriceText(const _ITEM_INFO& dice) { return cUtil::NumToMoney(coinPriceOf(dice)); }

std::string saleText(const _ITEM_INFO& dice) {
  const _EVENT_STORE_INFO* sale = runningSale(dice.id);
  return sale ? trf(kSaleText, +sale->salePercent) : "";
}

}  // namespace

// Reaching the level exactly is enough: at level 10 a kind with moneySaleLevel 10 can be bought
// with money.
bool isSoldForMoney(const _ITEM_INFO& dice) { return global().GetMyLevel() >= dice.moneySaleLevel; }

bool cInventoryDiceInfo::InitInvenDice(const _ITEM_INFO& dice, Handler<> onShow) {
  if (!initWithMultiSceneOfFile(kDiceLayoutFile, "diceList")) return false;
  itemInfoId_ = dice.id;
  onShow_ = std::move(onShow);
  // Read once, so a sale that starts or ends later shows when the list is rebuilt.
  onSale_ = runningSale(dice.id) != nullptr;
  setCommandTarget(this, &cInventoryDiceInfo::OnCommand);
  cUtil::AddItemIcon(getControl("<layer>ItemIcon"), dice.iconScene.view(), kNoTag, false);
  setText("<text>name", tr(dice.nameId.view()));
  setControlVisible("<scene>new", cUtil::checkNewDice(dice.id));

  hidePrices();
  if (global().GetItemForItemInfoUID(dice.id)) return true;
  isSoldForMoney(dice) ? drawDirectBuyInfo(dice) : drawCoinPrice(dice);
  return true;
}

// Stops the timer before removing the price layout, because flickeringDicePrice uses prices_
// without a check.
void cInventoryDiceInfo::hidePrices() {
  setControlsVisible({"<text>buy", "<text>price", "<scene>icon", "<scene>sale", "<scene>slotlock", "<text>slotlock"},
                     false);
  unschedule(&cInventoryDiceInfo::flickeringDicePrice);
  getUIRoot()->removeChild(prices_);
}

void cInventoryDiceInfo::drawCoinPrice(const _ITEM_INFO& dice) {
  setControlsVisible({"<text>buy", "<text>price", "<scene>icon", "<scene>slotlock"}, true);
  setControlsVisible({"<scene>sale", "<text>slotlock"}, onSale_);
  setText("<text>price", coinPriceText(dice));
  setText("<text>slotlock", saleText(dice));
}

void cInventoryDiceInfo::drawDirectBuyInfo(const _ITEM_INFO& dice) {
  prices_ = CCVxUILayerEx::simpleUI(kDiceLayoutFile, "dicebuy");
  if (!prices_) return;
  prices_->setText("<_text>price", cUtil::NumToMoney(dice.wholePrice()));
  prices_->setText("<_text>price2", coinPriceText(dice));
  prices_->setText("<_text>sale_price", saleText(dice));
  getUIRoot()->addChild(prices_, kPricesDepth);
  // A first call with no time passed sets the opacities at once, so the two prices are not both
  // fully visible until the first tick.
  flickeringDicePrice(0);
  schedule(&cInventoryDiceInfo::flickeringDicePrice, kFlickerSeconds);
}

// Moves the money price's opacity up and down between about -140 and 395, at 300 per second, while
// the coin price gets 255 minus that value. The parts beyond 0 and 255 are clamped when drawn and
// act as pauses: from 255 up to 395 and back takes about 0.9 seconds, with the money price at full
// strength. At 130 the coin price stands at 125, so both show briefly as they change over.
void cInventoryDiceInfo::flickeringDicePrice(float dt) {
  // The direction turns on the tick after a limit is passed, so the value overshoots by at most
  // about one step, 30 at the usual interval.
  if (m_SubUiOpacity <= -kRest) m_FadeOutGold = false;
  if (m_SubUiOpacity >= kOpaque + kRest) m_FadeOutGold = true;
  m_SubUiOpacity += dt * (m_FadeOutGold ? -kOpacityPerSecond : kOpacityPerSecond);

  const float coinOpacity = kOpaque - m_SubUiOpacity;
  fade(*prices_, {"<scene>icon2", "<_text>price"}, m_SubUiOpacity);
  fade(*prices_, {"<scene>icon", "<_text>buy", "<_text>price2"}, coinOpacity);
  // Without a sale the opacity is held at 0, which keeps these controls hidden through every tick.
  fade(*prices_, {"<scene>sale", "<_text>sale_price"}, onSale_ ? coinOpacity : 0);
}

// Safe to repeat on a row that is already built: the three button groups exclude each other. The
// equipped row never gets the selection mark, even when its id is the selected one.
void cInventoryDiceInfo::UpdateEquipInfo(int selectedId) {
  const bool owned = global().GetItemForItemInfoUID(itemInfoId_) != nullptr;
  const bool equipped = myUser().character.diceItemId == itemInfoId_;
  if (owned) hidePrices();
  setControlsVisible({"<btn>keep", "<scene>keep"}, owned && !equipped);
  setControlsVisible({"<btn>equip", "<scene>equipDice"}, owned && equipped);
  setControlsVisible({"<btn>normal", "<scene>contentarea2"}, !owned);
  setControlVisible("<scene>select", selectedId == itemInfoId_ && !equipped);
}

void cInventoryDiceInfo::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  const cQuenzaItem* owned = global().GetItemForItemInfoUID(itemInfoId_);
  // Only the keep button of an owned dice asks to equip. The row itself is not changed here; its
  // marks follow at the next UpdateEquipInfo.
  if (command != "<btn>keep" || !owned) return onShow_();
  cNet::sharedClass()->SendCS_EQUIP_QUENZA_ITEM(myUser().userNumber, static_cast<int>(ItemType::Dice), owned->uid());
}

}  // namespace quenza
