/*
 * Takes a player who cannot pay through a sale of squares, a loan or bankruptcy. The sale popup
 * works out whether the squares can cover the debt, follows the marks on the board, and sends them
 * when the player sells. The loan and bankruptcy popups share one command handler, which either
 * confirms or asks the board for the sale popup again. Each popup keeps the seat, the debt and the
 * loans left, and passes them on through the board, so the way back starts from the same debt. The
 * state of the squares is shared by all steps of the sale.
 */
#include "game/popups/debt_pop_ups.h"

#include <array>

#include "base/text.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "game/popups/sale_recommendation.h"
#include "game/scene_game.h"
#include "game/ui_hud.h"
#include "net/net.h"
#include "rules/board_records.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/util.h"
#include "ui/command_table.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr std::string_view kSuggestButton = "<btn>Tax_1";
constexpr std::string_view kLoanButton = "<btn>Tax_2";
constexpr std::string_view kSellButton = "<btn>taxOk";
// By Recommendation.
constexpr std::array kButtonHighlights{"<layer>recom_tax2", "<layer>recom_tax3", "<layer>recom_tax1"};
constexpr std::string_view kSellHighlight = "<layer>recom_ok";
constexpr int kButtonHighlightTag = 300;
constexpr int kSellHighlightTag = 301;
// Loans are counted in whole units of this size.
constexpr int64_t kLoanUnit = 1'000'000;

CObjectBoard& board() { return *inGame().getObjectBoard(); }

std::vector<CObjectBlock*> squaresForSale() {
  // This is a copy of the list, so erasing from it leaves the board's own list alone.
  std::vector<CObjectBlock*> squares = inGame().squares();
  std::erase_if(squares, [](const CObjectBlock* square) { return !square->isInState(SquareState::ForSale); });
  return squares;
}

// Chooses by owner and not by state. A team mate's squares are left out, unlike in the advisor's
// checks.
std::vector<SELL_BLOCK_TYP> mySaleValues() {
  std::vector<SELL_BLOCK_TYP> values;
  for (const CObjectBlock* square : inGame().squares()) {
    const stSTRUCT_INFO& info = square->getStructInfo();
    if (!info.owned || global().GetPNum_ByServPN(info.owner) != kMySeat) continue;
    values.push_back({square->getIndex(), square->getBlockRealSellPrice()});
  }
  return values;
}

}  // namespace

void CMustSelForTollPopUp::set(int serverSeat, int64_t debt, int loansLeft) {
  // Has to be set before setSaleCost(), which subtracts from the shortfall.
  debt_ = {serverSeat, debt, loansLeft};
  if (!openLayout(PopupType::MustSell, kNoticeFile, "popBankrupt", Placement::InPlace)) return;
  layout_->setControlCosts(kSellButton);
  // Nothing is marked yet, so the whole debt shows as missing and the sell button starts disabled.
  setSaleCost(0);
  layout_->setControlEnabled(kLoanButton, loansLeft > 0 && myUser().money >= board().getLoanOffer().price);
  layout_->setText("<_text>subTitle_2", std::to_string(loansLeft));

  int64_t sellable = 0;
  // Counts all squares on offer, marked or not, to learn whether a sale can help at all.
  for (const CObjectBlock* square : squaresForSale()) sellable += square->getBlockRealSellPrice();
  const bool covered = sellable >= debt;
  setSceneCtrlisVisible(kSellButton, covered);
  setSceneCtrlisVisible("<text>saleHint", covered);
  setSceneCtrlisVisible("<text>the sale of", !covered);
  layout_->setControlEnabled(kSuggestButton, covered);
  if (!covered) {
    // The list is built once before the loop, so a change of state does not disturb the iteration.
    for (CObjectBlock* square : squaresForSale()) square->changeState(SquareState::Dimmed);
  }
  playEffect(SE::BankruptPopup);
}

void CMustSelForTollPopUp::setSaleCost(int64_t total) {
  if (!layout_) return;
  // With a debt of 5,000,000 and marks worth 3,000,000, the rest is 2,000,000: it shows with a
  // minus sign, and selling stays disabled. Marks worth 6,000,000 give -1,000,000: the first
  // number becomes 0, the second shows 1,000,000 as the surplus, and selling is enabled.
  const int64_t rest = debt_.shortfall - total;
  layout_->setText("<text>subNum_1", rest < 0 ? moneyText(0) : "-" + moneyText(rest));
  showMoney("<text>subNum_2", rest < 0 ? -rest : 0);
  layout_->setControlEnabled(kSellButton, rest < 0);
}

void CMustSelForTollPopUp::recommendButton(Recommendation kind) {
  // The enum value is the index, so a new Recommendation needs its layer at the same place in the
  // array.
  highlight(kButtonHighlights.at(static_cast<size_t>(kind)), "eft_Recom", kButtonHighlightTag);
}

// The layer and tag have to match those in clearRecommendEffect(), which clears by the same pair.
// Without a layout or the effect, nothing happens.
void CMustSelForTollPopUp::highlight(std::string_view layer, std::string_view effect, int tag) {
  auto* glow = layout_ ? CCVxSprite::spriteMultiSceneWithFile(layout_->getLayoutFile(), effect) : nullptr;
  if (!glow) return;
  glow->playLooping();
  layout_->setControlChild(layer, glow, tag);
}

void CMustSelForTollPopUp::clearRecommendEffect() {
  if (!layout_) return;
  for (const char* layer : kButtonHighlights) layout_->setControlChild(layer, nullptr, kButtonHighlightTag);
  layout_->setControlChild(kSellHighlight, nullptr, kSellHighlightTag);
}

bool CMustSelForTollPopUp::checkRecommendSellState() const {
  // Reads back what set() decided when the popup opened. Marks made since then do not change it.
  return layout_ && layout_->isControlEnabled(kSuggestButton);
}

void CMustSelForTollPopUp::onCommand(Node* sender, const std::string& command) {
  static const CommandTable<CMustSelForTollPopUp> kCommands{
      {kSuggestButton, &CMustSelForTollPopUp::markRecommendedSquares},
      {kLoanButton, &CMustSelForTollPopUp::askForLoan},
      {"<btn>Tax_3", &CMustSelForTollPopUp::askForBankruptcy},
      {kSellButton, &CMustSelForTollPopUp::sell},
  };
  // Has to come before the dispatch, because markRecommendedSquares() puts up a new highlight that
  // would otherwise be cleared at once.
  clearRecommendEffect();
  kCommands.dispatch(this, sender, command);
}

void CMustSelForTollPopUp::markRecommendedSquares() {
  highlight(kSellHighlight, "eft_Recom_OK", kSellHighlightTag);
  const std::vector<SELL_BLOCK_TYP> sale = recommendSale(mySaleValues(), debt_.shortfall);
  // Without a proposal the player's own marks stay as they are.
  if (sale.empty()) return;
  // A tap toggles a square's mark and reports the new total.
  for (CObjectBlock* square : squaresForSale()) {
    // All marks are taken off first, since a tap on a marked square would remove it. With 5 and 9
    // marked and 9 and 12 proposed, the second loop alone would leave 5 and 12.
    if (square->isMarkedForSale()) square->clickBlock();
  }
  for (const SELL_BLOCK_TYP& entry : sale) inGame().getObjectBlock(entry.square)->clickBlock();
}

void CMustSelForTollPopUp::askForLoan() {
  board().BOARD_POP_BANKLOANS(0, nullptr, debt_.serverSeat, debt_.shortfall, debt_.loansLeft);
}

void CMustSelForTollPopUp::askForBankruptcy() {
  board().BOARD_POP_BANKRUPTCY(0, nullptr, debt_.serverSeat, debt_.shortfall, debt_.loansLeft);
}

void CMustSelForTollPopUp::sell() {
  std::array<bool, kMaxSquareCount> marked{};
  // The marks are read before the states change, because squaresForSale() finds squares by their
  // for-sale state. The position in the array is the square's index.
  for (const CObjectBlock* square : squaresForSale()) marked.at(square->getIndex()) = square->isMarkedForSale();
  CObjectBlock::changeStateOfAll(SquareState::Idle);
  cNet::sharedClass()->SendCS_SELL_FOR_TOLL(myUser().userNumber, true, marked);
  closeUiPopUp();
}

void DebtConfirmation::onCommand(Node*, const std::string& command) {
  if (equalsIgnoringCase(command, "<btn>ok")) {
    confirm();
  } else if (equalsIgnoringCase(command, "<btn>closeBtn")) {
    // Hands the debt back unchanged, and only then does this popup close.
    board().BOARD_POP_MUST_SELL_FOR_TOLL(0, nullptr, debt_.serverSeat, debt_.shortfall, debt_.loansLeft);
  } else {
    // Other commands leave the popup open.
    return;
  }
  closeUiPopUp();
}

void CBankLoanPopUp::set(int serverSeat, int64_t debt, int loansLeft) {
  debt_ = {serverSeat, debt, loansLeft};
  if (!openLayout(PopupType::BankLoan, kNoticeFile, "popLoan_MiRto")) return;
  layout_->setControlCosts("<btn>ok");
  const auto& offer = board().getLoanOffer();
  if (offer.luckySkill > 0) {
    layout_->setControlChild("<layer>pop_luckyitem_loan",
                             CUIHud::setluckyitemEffect(offer.luckySkill, "pop_luckyitem_loan", false));
  }
  showMoney("<text>subNum_2", offer.shortfall);
  // Rounds up to whole units: 2,500,000 gives 2 plus 1, so 3, while 3,000,000 gives exactly 3.
  layout_->formatControlText("<text>subNum_3", offer.shortfall / kLoanUnit + (offer.shortfall % kLoanUnit != 0));
  layout_->setText("<_text>okCost", cUtil::NumToMoney(offer.price));
  layout_->setText("<text>goldvalue", cUtil::NumToMoney(myUser().money));
}

void CBankLoanPopUp::confirm() { sceneGame().NET_ADD_LOAN(0, nullptr); }

void CBankruptPopUp::set(int serverSeat, int64_t debt, int loansLeft) {
  debt_ = {serverSeat, debt, loansLeft};
  if (!openLayout(PopupType::Bankrupt, kNoticeFile, "popBankrup_1")) return;
  layout_->setControlCosts("<btn>ok");
  showMoney("<text>subNum_1", myPlayer().state.accumulatedTotal);
}

void CBankruptPopUp::confirm() { sceneGame().NET_BANKRUPTCY(0, nullptr); }

}  // namespace quenza
