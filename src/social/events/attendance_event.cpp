/*
 * Builds the attendance board, stamps the days already counted and explains a reward when its cell
 * is touched. showPopup() creates the board, stores it as the UI layer and then fills it, so the
 * other methods rely on getUILayer() being set. Rewards come from the item catalogue by day
 * number, and the same number forms the names of the controls. The newest stamp is played a little
 * later than the others appear, and closing the board passes control back to the lobby.
 */
#include "social/events/attendance_event.h"

#include <ctime>

#include "lobby/lobby_scene.h"
#include "shell/dialogs/present_at_once.h"
#include "social/events/event_popup.h"
#include "social/shop/offers.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/font.h"
#include "ui/sprite.h"
#include "widgets/resizable_popup_ex.h"

namespace quenza {
namespace {

using Reward = _TERM_DAILY_EVENT_REWARD_ITEM_INFO;

constexpr int kDays = 24;
constexpr float kStampDelay = 1;
constexpr int kStampDepth = 1;

constexpr float kTipOpensLeftFromX = 283;
constexpr Vec2 kLeftTipOffset{-13, 18};
constexpr Vec2 kRightTipOffset{10, 18};
constexpr Size kLargestTip{240, 120};
constexpr float kTipSeconds = 3;
constexpr int kTipDepth = 100;

constexpr auto kTipStyle = "in1376";
constexpr auto kEndDateText = "s2380";
constexpr auto kCoinsTip = "s2389";
constexpr auto kGiftPackTip = "s2390";
constexpr auto kRareGiftPackTip = "s2391";
constexpr auto kMoneyTip = "s2392";
constexpr auto kRareGiftPackLabel = "s2394";
constexpr auto kGiftPackLabel = "s2395";

// Being modal, it gets every touch that none of its buttons took.
class BoardPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(BoardPopup, simplePopup, initWithMultiSceneOfFile)

  bool ccTouchBegan(const Touch& touch) override {
    // Reported before the base class handles the touch, and whatever that returns is passed on
    // unchanged.
    onTouch(touch);
    return CCVxPopupEx::ccTouchBegan(touch);
  }

  Handler<const Touch&> onTouch;
};

const Reward* rewardOf(int day) { return itemCatalogue().GetTermDailyRewardItemInfo(kAttendanceTermEvent, day); }

// Takes null for a day without a record. Item id 0 counts as an item here, while a negative id
// needs a currency to count as a reward.
bool givesSomething(const Reward* reward) {
  return reward && (reward->itemInfoId >= 0 || reward->currency > Currency::None);
}

std::string layerOf(int day) { return formatText("<layer>item%d", day); }

struct RewardLook {
  std::string icon;
  std::string label;
};

std::string labelOf(const _ITEM_INFO& item) {
  if (item.id == item_id::kGiftCardPack) return tr(kGiftPackLabel);
  return item.id == item_id::kRareGiftCardPack ? tr(kRareGiftPackLabel) : itemName(item);
}

// An item goes before a currency, so a reward that has both is shown as the item. Without a known
// item, coins or money the result is empty, and the cell gets no icon or label.
std::optional<RewardLook> lookOf(const Reward& reward) {
  if (const _ITEM_INFO* item = global().GetItemInfo(reward.itemInfoId)) {
    return RewardLook{item->iconScene.str(), labelOf(*item)};
  }
  if (reward.currency == Currency::Coins) {
    // The last day has its own coin picture.
    return RewardLook{reward.day == kDays ? "Ruby_2" : "Ruby_1", tr(reward.labelId)};
  }
  if (reward.currency == Currency::Money) return RewardLook{"Coin_2", tr(reward.labelId)};
  return std::nullopt;
}

void styleTip(CCVxFont* body) {
  const _stringTableData* style = cStringTable::sharedClass()->getTableData(kTipStyle);
  if (body && style) body->setFontSize(static_cast<float>(style->size));
}

// The order matters: the two gift packs have their own texts, coins come next, and whatever else
// has no positive item id is described as money. Only then is the item's own description looked
// up, and an unknown item gives an empty text.
std::string tipFor(const Reward& reward) {
  if (reward.itemInfoId == item_id::kGiftCardPack) return tr(kGiftPackTip);
  if (reward.itemInfoId == item_id::kRareGiftCardPack) return tr(kRareGiftPackTip);
  if (reward.currency == Currency::Coins) return tr(kCoinsTip);
  if (reward.itemInfoId <= 0) return tr(kMoneyTip);
  const _ITEM_INFO* item = global().GetItemInfo(reward.itemInfoId);
  return item ? tr(item->descriptionId) : "";
}

}  // namespace

bool cAttendanceEventInfoPopup::init() {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "DailyEvent_i")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget([this](Node*, const std::string& command) {
    playEffect(SE::Click);
    if (command == "<btn>closeBtn") close();
  });
  return true;
}

void cAttendanceEvent::showPopup() {
  auto* board = BoardPopup::simplePopup(kDailyBonusFile, "LoginBonus");
  if (!board) return;
  // Must come before the show methods below, which all reach the board through getUILayer().
  setUILayer(board);
  presentAtOnce(*board);
  board->setCommandTarget(this, &cAttendanceEvent::OnCommand);
  board->onTouch = {this, &cAttendanceEvent::onBoardTouched};
  addChild(board);

  showDates();
  showRewardItems();
  showStampedStatus();
  scheduleOnce(&cAttendanceEvent::playStampingEffect, kStampDelay);
}

void cAttendanceEvent::showDates() {
  const std::time_t end = global().getAttendanceEventEndDate();
  std::tm date{};
  localtime_r(&end, &date);
  getUILayer()->setText("<text>datenum", std::to_string(global().getAttendanceEventLeftDate()));
  // tm_mon counts from 0, so January needs the 1 added.
  getUILayer()->setText("<text>date2", trf(kEndDateText, date.tm_mon + 1, date.tm_mday));
}

void cAttendanceEvent::showRewardItems() {
  CCVxPopupEx& board = *getUILayer();
  for (int day = 1; day <= kDays; ++day) {
    const Reward* reward = rewardOf(day);
    if (!reward) continue;
    // The plain day number stays visible just on days that give nothing; elsewhere the icon and
    // label take its place.
    board.setControlVisible(formatText("<scene>num%d", day), !givesSomething(reward));
    if (const auto look = lookOf(*reward)) {
      cUtil::AddItemIcon(board.getControl(layerOf(day)), look->icon, kNoTag, true);
      board.setText(formatText("<text>item%d", day), look->label);
    }
  }
}

void cAttendanceEvent::showStampedStatus() {
  // The newest day is left to playStampingEffect(): with a count of 5, days 1 to 4 are stamped
  // here. The cap of 25 keeps the loop within the 24 days, and a count of 25 or more stamps them
  // all here.
  const int today = std::min(global().getAttendanceEventStampedCount(), kDays + 1);
  for (int day = 1; day < today; ++day) {
    // Setting the progress to its end shows the finished stamp without playing it.
    if (CCVxSprite* stamp = addStamp(day)) stamp->aniSetProgressRatio(1);
  }
}

void cAttendanceEvent::playStampingEffect() {
  if (CCVxSprite* stamp = addStamp(global().getAttendanceEventStampedCount())) stamp->playAnimation();
}

// Returns null when the board has no cell for the day, which covers counts beyond the board, or
// when the sprite cannot be loaded. Callers must check for it. Days with a reward use a different
// effect from empty ones.
CCVxSprite* cAttendanceEvent::addStamp(int day) {
  const auto* cell = getUILayer()->getControlProperty(layerOf(day));
  if (!cell) return nullptr;
  const char* scene = givesSomething(rewardOf(day)) ? "LoginBonusEffect2" : "LoginBonusEffect1";
  auto* stamp = CCVxSprite::spriteMultiSceneWithFile(kDailyBonusFile, scene);
  if (!stamp) return nullptr;
  stamp->setName(formatText("stamp%d", day));
  stamp->setPosition(cell->center());
  getUILayer()->getUIRoot()->addChild(stamp, kStampDepth);
  return stamp;
}

void cAttendanceEvent::onBoardTouched(const Touch& touch) {
  for (int day = 1; day <= kDays; ++day) {
    const Node* layer = getUILayer()->getControl(layerOf(day));
    // The touch is converted to each cell's own coordinates before the test, as contentRect() is
    // relative to the cell.
    if (layer && layer->contentRect().contains(touch.locationIn(layer))) showRewardTip(layer, touch.location, day);
  }
}

// The point decides which side the tip opens to, while its position is worked out from the cell,
// so touching different spots of one cell on the same side of the limit gives the same place.
void cAttendanceEvent::showRewardTip(const Node* layer, Vec2 point, int day) {
  const Reward* reward = rewardOf(day);
  if (!givesSomething(reward)) return;
  const bool opensLeft = point.x >= kTipOpensLeftFromX;
  auto* tip = CCVxResizablePopupEx::simplePopup(kDailyBonusFile, opensLeft ? "tooltip1" : "tooltip2", false,
                                                ePopupOpenActionType::UnfoldVertically);
  if (!tip) return;
  tip->adjustUINodeToPivot();
  tip->setMaxPopupSize(kLargestTip);
  styleTip(tip->getBodyFont());
  // The width has to be read before resizeWithText() changes it, because the shift below needs the
  // old and the new value.
  const float textWidth = tip->getControlSize("<text>body").width;
  tip->resizeWithText(tipFor(*reward));

  // The tip grows to both sides: move it so that the edge by the reward stays where it is.
  const float shift = std::max(tip->getControlSize("<text>body").width - textWidth, 0.0f) / 2;
  // If the text grows from 100 to 140, the shift is 20. A tip to the left then gets x = -13 + 100
  // - 20 = 67, and one to the right 10 + 100 + 20 = 130, both from the cell's origin. A text that
  // shrinks gives a shift of 0.
  const Vec2 offset =
      opensLeft ? kLeftTipOffset + Vec2{textWidth - shift, 0} : kRightTipOffset + Vec2{textWidth + shift, 0};
  tip->setPosition(layer->convertToWorldSpace({}) + offset);
  // The tip goes away at a touch inside or outside it, or by itself when its time is up.
  tip->m_bCloseOnInsideTouch = tip->m_bCloseOnOutsideTouch = true;
  tip->timeToSayGoodbye(kTipSeconds);
  getUILayer()->addChild(tip, kTipDepth);
}

void cAttendanceEvent::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>close") closePopup();
  if (command == "<btn>info") addChild(cAttendanceEventInfoPopup::node());
}

// The board is removed first, so the next notice does not open beneath it. Without a lobby nothing
// follows.
void cAttendanceEvent::closePopup() {
  removeFromParent();
  if (cLobbyScene* lobby = lobbyScene()) lobby->showGiftPointNotice(lobby->PopSpData());
}

}  // namespace quenza
