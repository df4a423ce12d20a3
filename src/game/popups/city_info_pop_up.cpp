/*
 * Fills one popup with the facts of a board square. The build class of the square picks one of
 * three descriptions, and each of them opens its own layout through openInfo() before it writes
 * any text. Cities and resorts take their figures from the block and its rule, while special
 * squares look up their layout and price in a table. Any command closes the popup, and the
 * recommendation button sends a message to the room first.
 */
#include "game/popups/city_info_pop_up.h"

#include <algorithm>
#include <array>

#include "base/text.h"
#include "board/object_block.h"
#include "game/popups/popup_helpers.h"
#include "game/scene_game.h"
#include "rules/rgn_info.h"
#include "state/global.h"
#include "state/sprite_files.h"

namespace quenza {
namespace {

constexpr std::string_view kStartLayout = "popStartPoint";
constexpr std::string_view kTitle = "<text>title_1";
// By enPROPERTY_KIND.
constexpr std::array kCostControls{"<text>landCost", "<text>villaCost", "<text>buildingCost", "<text>hotelCost",
                                   "<text>LandMarkCost"};

struct SpecialSquare {
  SquareType type;
  std::string_view layout;
  std::string_view priceControl{};
  // Null means that no price is written. Otherwise the method is called with the room's stake as
  // its grade.
  int64_t (CRgnInfo::*price)(int grade) const = nullptr;
};

constexpr std::array<SpecialSquare, 8> kSpecialSquares{{
    {SquareType::Chance, "popChance"},
    {SquareType::Start, kStartLayout, kTitle, &CRgnInfo::GetWithdrawMoney},
    {SquareType::Island, "popDesertIsland", "<text>sub_text_1", &CRgnInfo::GetEscapeCharge},
    {SquareType::WorldTour, "popWorldtour", kTitle, &CRgnInfo::GetSpaceTravelPrice},
    {SquareType::BonusGame, "popMacauInfo"},
    {SquareType::Tax, "popTax"},
    {SquareType::Olympic, "popDiceWorldCup", kTitle, &CRgnInfo::GetEventCreatePrice},
    {SquareType::DrawGame, "popBokbulbok"},
}};

}  // namespace

void CCityInfoPopUp::set(int square) {
  // Stored before a layout opens, because openInfo() reads it for the view and the name.
  square_ = square;
  const CObjectBlock* block = inGame().getObjectBlock(square);
  if (!block) return;
  switch (block->getRule().buildClass) {
    case BuildClass::City: return describeCity(*block);
    case BuildClass::Tourist: return describeResort(*block);
    case BuildClass::Special: return describeSpecialSquare(*block);
  }
}

bool CCityInfoPopUp::openInfo(std::string_view scene) {
  // A false result tells the describing method to stop before it writes to the controls.
  if (!openLayout(PopupType::CityInfo, kPurchaseFile, scene)) return false;
  setBlockToViewAction(square_);
  setCityName(square_);
  return true;
}

void CCityInfoPopUp::describeCity(const CObjectBlock& block) {
  if (!openInfo("popCityInfo")) return;
  for (const enPROPERTY_KIND kind : kPropertyKinds) {
    showMoney(kCostControls[static_cast<size_t>(kind)], block.getDefaultStructPrice(kind));
  }
  showLandmark(square_);

  const stSTRUCT_INFO& info = block.getStructInfo();
  const ROOMINFO& room = *global().getRoomInfo();
  // An unowned square shows 0 for both the take-over price and the toll.
  int64_t price = info.owned ? global().getRgnInfo()->GetRealTakePrice(room.mapKind, room.stake, square_, info) : 0;
  int64_t toll = info.owned ? block.getBlockRealTollPrice() : 0;
  // The owner's server seat has to be converted before it is compared with kMySeat. For another
  // player's city priced at 1,000,000, a discount of 100,000 shows 900,000; the local player's own
  // city shows the full price.
  if (info.owned && global().GetPNum_ByServPN(info.owner) != kMySeat) {  // what it costs the local player
    price -= abilityDiscount(price, Ability::TakeOverDiscount);
    toll = block.getTollFor(kMySeat);
  }
  showMoney("<text>price", price);
  showMoney("<text>toll", toll);
}

void CCityInfoPopUp::describeResort(const CObjectBlock& block) {
  if (!openInfo(block.getRule().type == SquareType::Tourist ? "popTouristInfo" : "popTouristInfo_pink")) return;
  // The row of visit tolls starts from the rule's land toll, while the current toll below comes
  // from the block and is 0 without an owner.
  const int64_t toll = block.getRule().prices(enPROPERTY_KIND::Land).toll;
  showMoney("<text>lankPrice", block.getRealStructPrice(enPROPERTY_KIND::Land));
  showVisitTolls({"<text>1visits", "<text>2visits", "<text>3visits"}, toll);
  showMoney("<text>toll", block.getStructInfo().owned ? block.getBlockRealTollPrice() : 0);
}

void CCityInfoPopUp::describeSpecialSquare(const CObjectBlock& block) {
  const auto special = std::ranges::find(kSpecialSquares, SquareType{block.getRule().type}, &SpecialSquare::type);
  if (special == kSpecialSquares.end()) {
    // A type that the table lacks borrows the start layout. Its title is hidden because it would
    // speak of the start.
    if (openInfo(kStartLayout)) setSceneCtrlisVisible(kTitle, false);
    return;
  }
  // The layout opens in the first operand, so a square without a price still shows its popup.
  if (!openInfo(special->layout) || !special->price) return;
  const int64_t price = (global().getRgnInfo()->*special->price)(global().getRoomInfo()->stake);
  layout_->formatControlText(special->priceControl, moneyText(price));
}

void CCityInfoPopUp::onCommand(Node*, const std::string& command) {
  if (equalsIgnoringCase(command, "<btn>Recom")) {
    // Square 14 and colour 2 travel as "<14><2>".
    sceneGame().NET_CHEAT(0, nullptr, ChatKind::SquareRecommendation,
                          formatText("<%d><%d>", square_, myPlayer().GetPlayerColor()));
  }
  closeUiPopUp();
}

}  // namespace quenza
