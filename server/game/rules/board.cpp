/*
 * Joins the fixed rules of one map and stake with the changing state of its squares. The
 * constructor sorts the squares once into colour groups, sides and tourist squares, and nothing
 * alters those sets later. Takeover and sale prices depend on what stands on a square at that
 * moment, so a caller that needs one has to read it before vacate() clears the square.
 */
#include "server/game/rules/board.h"

#include <map>

#include "rules/ability.h"

namespace quenza::server {

Board::Board(const CRgnInfo& tables, int mapKind, int stake)
    : tables_(tables), map_(*tables.GetMapRgnInfo(mapKind)), mapKind_(mapKind), stake_(stake) {
  std::map<int, Squares> groups;
  lines_.resize(size() / map_.side);
  for (int square = 0; square < size(); ++square) {
    if (isCity(square)) groups[colourGroup(square)].push_back(square);
    if (isTourist(square)) touristSquares_.push_back(square);
    if (isProperty(square)) lines_[square / map_.side].push_back(square);
  }
  for (auto& [colour, squares] : groups) colourGroups_.push_back(std::move(squares));
}

Squares Board::where(const std::function<bool(int)>& test) const {
  Squares found;
  for (int square = 0; square < size(); ++square) {
    if (test(square)) found.push_back(square);
  }
  return found;
}

SquareType Board::type(int square) const {
  switch (rule(square).type) {
    case SquareType::SpaceIsland: return SquareType::Island;
    case SquareType::SpaceOlympic: return SquareType::Olympic;
    case SquareType::SpaceWorldTour: return SquareType::WorldTour;
    case SquareType::SpaceBonusGame: return SquareType::BonusGame;
    default: return rule(square).type;
  }
}

enPROPERTY_KIND Board::topBuilding(int square) const {
  auto top = enPROPERTY_KIND::Land;
  for (const auto kind : kPropertyKinds) {
    // A later kind overwrites an earlier one, so the order of kPropertyKinds decides which
    // building counts as the top.
    if (IsStructBuild(squares_[square], kind)) top = kind;
  }
  return top;
}

std::vector<enPROPERTY_KIND> Board::buildableKinds(int square, int laps) const {
  if (CanBuildLandMark(squares_[square])) return {enPROPERTY_KIND::Landmark};
  std::vector<enPROPERTY_KIND> kinds;
  for (const auto kind : kPropertyKinds) {
    if (kind == enPROPERTY_KIND::Landmark || IsStructBuild(squares_[square], kind)) continue;
    const bool isLand = kind == enPROPERTY_KIND::Land;
    // Laps hold back only what is built on a city. Land is offered at any lap count, and a tourist
    // square is offered nothing else.
    if (isLand ? isProperty(square) : isCity(square) && laps >= tables_.GetLimitBuild(mapKind_, kind)) {
      kinds.push_back(kind);
    }
  }
  return kinds;
}

int64_t Board::buildPrice(int square, const stSTRUCT_CELL& kinds) const {
  // Prices just the kinds passed in, whatever already stands there. value() relies on this and
  // passes the whole standing cell.
  return tables_.GetRealConPrice(mapKind_, stake_, square, {.cell = kinds});
}

int64_t Board::takeoverPrice(int square) const {
  return tables_.GetRealTakePrice(mapKind_, stake_, square, squares_[square]);
}

int64_t Board::salePrice(int square, int buildDiscount, int saleBonus) const {
  const auto rate = [](int perMille) { return perMille / double{kPerMille}; };
  return tables_.GetRealSellPrice(mapKind_, stake_, square, squares_[square], nullptr, rate(buildDiscount),
                                  rate(saleBonus));
}

void Board::vacate(int square) {
  // The monopoly mark goes with the rest of its group's, in a message of its own.
  const stSTRUCT_INFO old = squares_[square];
  // Every field not named here falls back to its default, which is how the owner and the buildings
  // go.
  squares_[square] = {.monopoly = old.monopoly, .festival = old.festival, .blackHole = old.blackHole};
}

stSTRUCT_CELL cellOf(enPROPERTY_KIND kind) {
  stSTRUCT_CELL cell;
  SetStructBuild(cell, kind);
  return cell;
}

}  // namespace quenza::server
