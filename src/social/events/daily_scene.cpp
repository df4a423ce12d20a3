/*
 * Runs the daily bonus through its stages: the start button plays a roll, the card appears during
 * it, and the end of the roll leads to a result page with the amount. SetDaily() must supply the
 * money and item before the player starts. The information bar holds the amount back until
 * receive() or cleanup() releases it. Both pages send their commands to the same handler, and a
 * bonus without a card skips the slide.
 */
#include "social/events/daily_scene.h"

#include "collection/cards/card_info_scene.h"
#include "engine/actions.h"
#include "lobby/lobby_scene.h"
#include "net/net.h"
#include "shell/info_bar.h"
#include "social/events/attendance_event.h"
#include "social/events/event_popup.h"
#include "state/account_facts.h"
#include "state/gift_points.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/sprite.h"
#include "widgets/img_number.h"
#include "widgets/touch_priority.h"

namespace quenza {
namespace {

constexpr float kRevealSeconds = 1;
constexpr float kSlideSeconds = 0.2f;
constexpr Vec2 kSlide{-179, -12};
constexpr float kDigitSeconds = 0.23f;
constexpr int kLeastDigits = 5;

constexpr auto kGiftPointsText = "s3365";
constexpr auto kVipText = "sc1003";
constexpr auto kVipRateText = "sc1004";

}  // namespace

bool cDailyScene::init() {
  if (!initWithMultiSceneOfFile(kDailyBonusFile, "1")) return false;
  setResult(CCVxUILayerEx::simpleUI(kDailyBonusFile, "2"));
  setRoll(CCVxSprite::spriteMultiSceneWithFile(kDailyBonusFile, "Card_Roll"));
  if (!getResult() || !getRoll()) return false;

  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cDailyScene::OnCommand);
  getResult()->setCommandTarget(this, &cDailyScene::OnCommand);
  getRoll()->playEndTarget(this, &cDailyScene::EndRoll);
  // Both are added now but hidden; EndStart() shows the roll and EndResult() the result page.
  for (Node* later : std::initializer_list<Node*>{getResult(), getRoll()}) {
    later->setIsVisible(false);
    getUIRoot()->addChild(later, 1);
  }
  changeTouchPriority(touch_priority::kEventPopup);
  return true;
}

void cDailyScene::SetDaily(int64_t money, cQuenzaItem* item) {
  setAddMoney(money);
  // A null item is allowed and stands for a bonus of money alone.
  setItem(item ? create<cQuenzaItem>(item->getHaveItem()) : nullptr);
  setpCardInfo(showCardIn(*this, "<layer>card", getItem().get()));
  // Hidden until VisibleCard(), so the card is not given away before the roll.
  if (getpCardInfo()) getpCardInfo()->setIsVisible(false);

  cLobbyScene* lobby = lobbyScene();
  if (!lobby) return;
  infoBar_ = dynamic_cast<InfoBar*>(lobby->getInfor());
  if (infoBar_) infoBar_->withholdMoney(money);
  // Everything below concerns accounts without option overrides; the others are done here.
  if (!lacksOptionOverrides()) return;
  cNet::sharedClass()->SendCS_CHAGE_OPTIONDATA();
  lobby->setWillShowSPointTag(AwaitedPopup::None);
}

void cDailyScene::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>start") EndStart();
  if (command == "<btn>Receive") receive();
}

void cDailyScene::EndStart() {
  setControlVisible("<btn>start", false);
  getRoll()->setIsVisible(true);
  getRoll()->replayAnimation();
  // The card turns up beneath the roll by timer, while EndRoll() waits for the end of the
  // animation.
  scheduleOnce(&cDailyScene::VisibleCard, kRevealSeconds);
}

void cDailyScene::VisibleCard() {
  getResult()->setText("<text>LoginBonus", trf(kGiftPointsText, giftPointsFor(GiftPointWay::Login)));
  getResult()->setControlVisible("<text>LoginBonus", earnsGiftPoints(GiftPointWay::Login));
  if (getpCardInfo()) getpCardInfo()->setIsVisible(true);
}

void cDailyScene::EndRoll() {
  getRoll()->stopAnimation();
  getRoll()->setIsVisible(false);
  // With no card there is nothing to slide, so the result follows at once.
  if (!getpCardInfo()) return EndResult();
  // EndResult() runs before the hiding, so the result page's card is in place when this one
  // vanishes. It also replaces getpCardInfo(), but act::hide() still applies to the old card,
  // which is the node running the sequence.
  getpCardInfo()->runAction(
      act::sequence(act::moveBy(kSlideSeconds, kSlide), act::call(this, &cDailyScene::EndResult), act::hide()));
}

void cDailyScene::EndResult() {
  getResult()->setIsVisible(true);
  setpCardInfo(showCardIn(*getResult(), "<layer>card", getItem().get()));
  rollAmount();
  showVipBonus();
}

void cDailyScene::rollAmount() {
  auto* digits = cImgNumber::ImgNumberWithFile(kRollingDigitsFile, "numberscroll");
  if (!digits) return;
  const std::string amount = cUtil::NumToString(getAddMoney(), kLeastDigits, "_");
  digits->SetNumber(amount, 0, false, cImgNumber::TextAlignment::Center, cImgNumber::VertAlignment::Center,
                    getResult()->getControlSize("<layer>bonus"), false);
  getResult()->setControlChild("<layer>bonus", digits);
  digits->SetAnimateNumber1(amount, kDigitSeconds);
}

void cDailyScene::showVipBonus() {
  // Outside the lobby the rate counts as 0, which hides the three VIP controls.
  const int rate = lobbyScene() ? lobbyScene()->getZantorqVIPBonusRate() : 0;
  getResult()->setControlsVisible({"<scene>vip", "<text>point", "<text>percent"}, rate > 0);
  getResult()->setText("<text>point", tr(kVipText));
  getResult()->setText("<text>percent", trf(kVipRateText, rate));
}

void cDailyScene::receive() {
  releaseMoney();
  if (cLobbyScene* lobby = lobbyScene()) lobby->UpdateEquip(true);
  closePopup();
}

// Covers a popup that goes away without the receive button, so the bar does not keep leaving the
// amount out.
void cDailyScene::cleanup() {
  releaseMoney();
  CCVxPopupEx::cleanup();
}

// May run twice, from receive() and again from cleanup(): the reference is cleared after the
// first, so the second does nothing.
void cDailyScene::releaseMoney() {
  if (infoBar_) infoBar_->withholdMoney(0);
  infoBar_ = nullptr;
}

}  // namespace quenza
