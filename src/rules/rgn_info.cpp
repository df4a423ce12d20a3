/*
 * Loads the board rules and answers lookups in them. Each board file is read once and copied for
 * every stake grade, and its special squares are indexed; a later step scales each copy's prices
 * by that grade's stake settings. The step order in LoadRgnInfo matters: boards come before
 * scaling, and player levels before the board ratios that are checked against them. Scaling also
 * needs the options linked and loaded beforehand. Lookups answer a missing row with null, zero or
 * an all-zero record.
 */
#include "rules/rgn_info.h"

#include "base/log.h"
#include "rules/global_data_manager.h"
#include "rules/table_file.h"

namespace quenza {
namespace {

constexpr size_t kSideCount = 4;
constexpr size_t kMinSquareCount = 32;
constexpr int64_t kMillisecondsPerMinute = 60'000;

int findSquare(std::span<const stRGN_INFO> squares, SquareType type, int from = 0) {
  for (int index = from; index < std::ssize(squares); ++index) {
    if (squares[index].type == type) return index;
  }
  return kNoSquare;
}

int findSquareOr(std::span<const stRGN_INFO> squares, SquareType type, SquareType standIn) {
  const int index = findSquare(squares, type);
  return index != kNoSquare ? index : findSquare(squares, standIn);
}

// Each search starts just past the last hit, so two matches at 5 and 20 fill three slots as 5, 20
// and kNoSquare. Matches beyond the slots are left out.
void findSquares(std::span<const stRGN_INFO> squares, SquareType type, std::span<int> found) {
  int from = 0;
  for (int& index : found) {
    index = findSquare(squares, type, from);
    if (index != kNoSquare) from = index + 1;
  }
}

stMapRgnInfo makeBoard(std::span<const stRGN_INFO> squares) {
  stMapRgnInfo board;
  board.squareCount = static_cast<int>(squares.size());
  board.side = static_cast<int>(squares.size() / kSideCount);
  // Every grade starts with the same unscaled prices; scaleBoardsByStake sets them apart later.
  for (auto& graded : board.squaresByGrade) std::copy(squares.begin(), squares.end(), graded.begin());
  board.startSquare = findSquare(squares, SquareType::Start);
  board.bonusGameSquare = findSquareOr(squares, SquareType::BonusGame, SquareType::SpaceBonusGame);
  board.islandSquare = findSquareOr(squares, SquareType::Island, SquareType::SpaceIsland);
  board.olympicSquare = findSquareOr(squares, SquareType::Olympic, SquareType::SpaceOlympic);
  board.taxSquare = findSquare(squares, SquareType::Tax);
  board.worldTourSquare = findSquareOr(squares, SquareType::WorldTour, SquareType::SpaceWorldTour);
  findSquares(squares, SquareType::DrawGame, board.drawGameSquares);
  findSquares(squares, SquareType::Gate, board.gateSquares);
  return board;
}

void scalePrices(stRGN_INFO& square, const stSEED_CFG& stake) {
  for (auto& prices : square.pricesByKind) {
    prices = {.build = scaledByPercent(prices.build, stake.pricePercent),
              .sale = scaledByPercent(prices.sale, stake.pricePercent),
              .toll = scaledByPercent(prices.toll, stake.tollPercent),
              .takeOver = scaledByPercent(prices.takeOver, stake.pricePercent)};
  }
}

}  // namespace

// A grade's array can be longer than the board, so the index is held to squareCount to keep unused
// entries out.
const stRGN_INFO* stMapRgnInfo::square(int grade, int index) const {
  const auto* squares = rowAt(squaresByGrade, grade);
  return squares && index < squareCount ? rowAt(*squares, index) : nullptr;
}

LoadResult CRgnInfo::LoadRgnInfo(std::string_view directory) {
  const auto board = [this](int mapKind) { return [=, this](auto& path) { return loadBoard(mapKind, path); }; };
  return runLoadSteps(
      directory,
      {
          {"RgnInfo.dat", [this](auto& path) { return LoadExcelData(path, std::span(&buildLimits_, 1)); }},
          {"RgnInfo0.dat", board(0)},
          {"RgnInfo1.dat", board(1)},
          {"RgnInfo2.dat", board(2)},
          {"RgnInfo3.dat", board(3)},
          {"RgnInfo4.dat", board(4)},
          {"TourPrice.dat", [this](auto& path) { return LoadExcelData(path, std::span(&tourPercents_, 1)); }},
          {"BeachPrice.dat", [this](auto& path) { return LoadExcelData(path, std::span(&beachPercents_, 1)); }},
          {"GoldenKey.dat", [this](auto& path) { return loadChanceCards(path); }},
          {"TurnState.dat", [this](auto& path) { return LoadExcelData<stTURN_STATE_DATA>(path, turnStates_); }},
          {"SeedCfg.dat", [this](auto&) { return scaleBoardsByStake(); }},
          {"FreeTicket.dat", [this](auto& path) { return loadFreeCharge(path); }},
          {"PlayerLv.dat", [this](auto& path) { return LoadPlayerLv(path); }},
          {"WaitingRoomBoardRatio.dat", [this](auto& path) { return LoadWaitingRoomBoardRatio(path); }},
      });
}

bool CRgnInfo::loadBoard(int mapKind, const std::string& path) {
  const auto squares = readRecords<stRGN_INFO>(path);
  const size_t count = squares ? squares->size() : 0;
  // An unreadable file counts as 0 squares, which divides by four but fails the minimum. 34
  // squares fail the division, while 32 pass and give a side of 8. The upper limit matters to
  // makeBoard, whose copy checks no bounds.
  if (count % kSideCount != 0 || count < kMinSquareCount || count > kMaxSquareCount) return false;
  boards_[mapKind] = makeBoard(*squares);
  return true;
}

// GetGkTypeData uses the card number as the array index, so row n must carry id n; a gap or a
// swapped pair fails the load.
bool CRgnInfo::loadChanceCards(const std::string& path) {
  if (!LoadExcelData<stGK_TYPE_DATA>(path, chanceCards_)) return false;
  for (int index = 0; index < kChanceCardCount; ++index) {
    if (chanceCards_[index].id != index) return false;
  }
  return true;
}

// Multiplies the prices in place, so it must run once per load of the boards; a second run would
// scale them twice. LoadRgnInfo keeps to this by reading the boards afresh first.
bool CRgnInfo::scaleBoardsByStake() {
  if (options_ == nullptr) return false;
  for (auto& [mapKind, board] : boards_) {
    for (int grade = 0; grade < kStakeGradeCount; ++grade) {
      for (auto& square : board.squaresByGrade[grade]) scalePrices(square, options_->GetSeedCfg(grade));
    }
  }
  return true;
}

bool CRgnInfo::loadFreeCharge(const std::string& path) {
  freeCharge_ = {};
  if (!LoadExcelData(path, std::span(&freeCharge_, 1))) return false;
  // Turns minutes into milliseconds, so 30 becomes 1,800,000. The 32-bit field has room for up to
  // 35,791 minutes.
  freeCharge_.interval = static_cast<int32_t>(freeCharge_.interval * kMillisecondsPerMinute);
  return true;
}

bool CRgnInfo::LoadPlayerLv(const std::string& path) { return LoadExcelDataEx(path, maxPlayerLevel_, levels_, false); }

bool CRgnInfo::LoadWaitingRoomBoardRatio(const std::string& path) {
  // maxPlayerLevel_ must already hold the level count of PlayerLv.dat, so that table is loaded
  // first.
  if (LoadExcelDataEx(path, maxPlayerLevel_, boardRatios_, true)) return true;
  logWarning("{} needs a row for each of the {} levels of PlayerLv.dat", path, maxPlayerLevel_);
  return false;
}

const stMapRgnInfo* CRgnInfo::GetMapRgnInfo(int mapKind) const { return findRow(boards_, mapKind); }

const stRGN_INFO* CRgnInfo::square(int mapKind, int grade, int index) const {
  const auto* board = GetMapRgnInfo(mapKind);
  return board ? board->square(grade, index) : nullptr;
}

int CRgnInfo::GetLimitBuild(int mapKind, enPROPERTY_KIND kind) const {
  const auto* byKind = rowAt(buildLimits_.laps, mapKind);
  const auto* laps = byKind ? rowAt(*byKind, static_cast<int>(kind)) : nullptr;
  return laps ? *laps : 0;
}

// Card 0 counts as no card even though row 0 is loaded. The static record keeps the returned
// reference valid.
const stGK_TYPE_DATA& CRgnInfo::GetGkTypeData(int card) const {
  static constexpr stGK_TYPE_DATA kNoCard{};
  return card > 0 && card < kChanceCardCount ? chanceCards_[card] : kNoCard;
}

int64_t CRgnInfo::option(int grade, OptionId id) const { return options_ ? options_->GetOptionData(grade, id) : 0; }

// A percentage of 15 becomes 0.15; a zero or negative one, or options that are not linked, give
// 0.0.
double CRgnInfo::GetOptionDataRate(int grade, OptionId id) const {
  const int64_t percent = option(grade, id);
  return percent > 0 ? static_cast<double>(percent) / 100.0 : 0.0;
}

// Levels count from 1 and rows from 0. The 64-bit subtraction keeps the lowest int from
// overflowing.
const stLevelTableInfo* CRgnInfo::levelInfo(int level) const { return rowAt(levels_, int64_t{level} - 1); }

int CRgnInfo::GetExpToLevel(int exp) const { return levelAt(levels_, exp, &stLevelTableInfo::firstExp); }

int CRgnInfo::GetLevelToMaxExp(int level) const {
  const auto* info = levelInfo(level);
  return info ? info->firstExp : 0;
}

}  // namespace quenza
