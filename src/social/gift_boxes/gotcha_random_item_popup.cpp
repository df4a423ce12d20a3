/*
 * Fills a popup with the player's gift points, their tickets and a numbered list of the ways to
 * earn points that are active now, and routes its buttons to the gift boxes. The figures come from
 * the shared user record each time, while the list of ways is built once, in init. Boxes opened
 * with tickets are disabled when there are too few; the box for coins depends on whether it is on
 * sale.
 */
#include "social/gift_boxes/gotcha_random_item_popup.h"

#include <algorithm>

#include "rules/fixed_limits.h"
#include "rules/skill_manager.h"
#include "social/gift_boxes/free_rondom_box_choice_popup.h"
#include "state/account_facts.h"
#include "state/gift_points.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "ui/command_table.h"
#include "widgets/clipping_scroll_layer.h"
#include "widgets/gauge.h"
#include "widgets/list_content.h"

namespace quenza {
namespace {

constexpr int kNoWayText = 3514;  // the text of each way follows
constexpr int kLastNamedWay = 12;

constexpr int kWayListTag = 1000;
constexpr float kLineHeight = 20;
constexpr size_t kLinesInView = 8;

// Way 0 gives s3514, the text for when no way is active, and way 12 gives s3526.
std::string wayTextId(int way) { return formatText("s%d", kNoWayText + way); }

std::string describeWay(GiftPointWay way, size_t number) {
  const std::string text = wayTextId(static_cast<int>(way));
  // The text for purchases takes no amount, so it gets the line number alone.
  if (way == GiftPointWay::Purchase) return trf(text, number);
  if (way != GiftPointWay::FailedEnchant) return trf(text, number, giftPointsFor(way));
  // The reward for a failed enchantment varies, so the line gives a range: the reward at the
  // lowest grades and levels, then at the highest.
  constexpr int kTopGrade = kSkillGradeCount - 1;
  return trf(text, number, skillCatalogue().GetFailedEnchantReward(0, 0, 0, 0),
             skillCatalogue().GetFailedEnchantReward(kTopGrade, kTopGrade, kMaxSkillLevel, kMaxSkillLevel));
}

std::string activeWays() {
  std::string text;
  size_t count = 0;
  for (int way = 1; way <= kLastNamedWay; ++way) {
    // Skipped ways take no number. If just ways 1 and 3 are active, they appear as 1 and 2.
    if (!global().CheckSPointExpEnable(way)) continue;
    if (count > 0) text += '\n';
    text += describeWay(GiftPointWay{way}, ++count);
  }
  return count > 0 ? text : tr(wayTextId(0));
}

}  // namespace

bool cGotchaRandomItemPopup::init() {
  if (!initWithMultiSceneOfFile(kGiftBoxFile, "gift_1")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cGotchaRandomItemPopup::OnCommand);
  setControlsVisible({"<layer>gauge", "<text>giftpoint", "<text>gift"}, hasSocialPoints());
  showBoxPrice(*this, "<btn>speial_dia", "<_text>price", eFreeRandomBox::Special);
  setTiketNum(myUser().freeBoxTickets);
  showWays();
  return true;
}

void cGotchaRandomItemPopup::showGiftPoints() {
  const int points = myUser().giftPoints;
  const int64_t full = global().GetOptionData(0, OptionId::MaxGiftPoints);
  showGauge(getControl("<layer>gauge"), "gauge_14",
            full > 0 ? static_cast<float>(points) / static_cast<float>(full) : 0);
  setText("<text>giftpoint", formatText("%d/%lld", points, full));
  setText("<text>gift", std::to_string(myUser().freeBoxTickets));
}

// The count on show is read from myUser(), while the parameter decides just the buttons. A caller
// has to update the user record first, or the two will disagree.
void cGotchaRandomItemPopup::setTiketNum(int tickets) {
  showGiftPoints();
  if (tickets < 1) setControlEnabled("<btn>normal", false);
  if (tickets < kSpecialBoxTickets) setControlEnabled("<btn>special", false);
}

// An event's rates are written in a label of another colour.
void cGotchaRandomItemPopup::showWays() {
  const bool event = global().CheckSPointEvent(EventKind::OptionOverride);
  // Both labels are in the layout, so the one not in use is emptied.
  setText(event ? "<text>way" : "<text>way_2", "");
  CCVxFont* ways = label(event ? "<text>way_2" : "<text>way");
  Node* window = getControl("<layer>way");
  if (!ways || !window) return;

  const std::string text = activeWays();
  // Lines are separated by newlines without one at the end, hence the extra one. Three ways hold
  // two newlines, so the label is made 3 * 20 = 60 high.
  const size_t lines = std::ranges::count(text, '\n') + 1;
  ways->setLayoutContent({ways->getContentSize().width, kLineHeight * static_cast<float>(lines)},
                         ways->getTextAlignment(), CCVxFont::VertAlignment::Bottom);
  ways->setText(text);
  // Anchor and position are reset because the label becomes the content of the scrolling layer,
  // and no longer sits where the layout put it.
  ways->setAnchorPoint({});
  ways->setPosition({});
  auto* list =
      cClippingScrollLayer::CreateClippingScrollLayer(kWayListTag, ScrollType::Vertical, window->contentRect(), ways);
  list->getScrollBar()->setThumbColor(kThumbOnPaper);
  // Up to eight lines are taken to fit the window, and the list then does not react to touch.
  list->setTouchEnable(lines > kLinesInView);
  window->addChild(list);
}

void cGotchaRandomItemPopup::OnCommand(Node* sender, const std::string& command) {
  // The two boxes for tickets open while this popup stays; buying with coins closes it.
  static const CommandTable<cGotchaRandomItemPopup> kCommands{
      {"<btn>normal", [](cGotchaRandomItemPopup&) { showBoxChoice(eFreeRandomBox::Normal); }},
      {"<btn>special", [](cGotchaRandomItemPopup&) { showBoxChoice(eFreeRandomBox::Special); }},
      {"<btn>speial_dia", &cGotchaRandomItemPopup::buySpecialBox},
      {"<btn>close", &cGotchaRandomItemPopup::close},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

// Closes in each case, whether the offer led to the boxes, to the shop or to nothing.
void cGotchaRandomItemPopup::buySpecialBox() {
  offerBoxForCoins(eFreeRandomBox::Special);
  closePopup();
}

}  // namespace quenza
