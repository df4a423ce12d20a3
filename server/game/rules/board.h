// The squares of one game: what the tables say about them at its stake, and what stands on them now.
#pragma once

#include <functional>
#include <vector>

#include "protocol/game/square_records.h"
#include "rules/rgn_info.h"

namespace quenza::server {

using Squares = std::vector<int>;

class Board {
 public:
  // The map and the stake have to exist.
  Board(const CRgnInfo& tables, int mapKind, int stake);

  const stMapRgnInfo& map() const { return map_; }
  int size() const { return map_.squareCount; }
  bool contains(int square) const { return square >= 0 && square < size(); }
  int wrap(int square) const { return (square % size() + size()) % size(); }
  int distance(int from, int to) const { return wrap(to - from); }
  Squares where(const std::function<bool(int)>& test) const;

  stSTRUCT_INFO& operator[](int square) { return squares_[square]; }
  const stSTRUCT_INFO& operator[](int square) const { return squares_[square]; }
  const BoardSquares& squares() const { return squares_; }

  // A stand-in type is given as the type that it stands for.
  SquareType type(int square) const;
  bool isCity(int square) const { return rule(square).type == SquareType::City; }
  bool isTourist(int square) const { return isTouristSquare(rule(square).type); }
  bool isProperty(int square) const { return isCity(square) || isTourist(square); }
  int colourGroup(int square) const { return rule(square).colourGroup; }

  // The sets that win a game: three colour groups, the properties of one side, or every tourist square.
  const std::vector<Squares>& colourGroups() const { return colourGroups_; }
  const std::vector<Squares>& lines() const { return lines_; }
  const Squares& touristSquares() const { return touristSquares_; }

  bool hasLandmark(int square) const { return IsStructBuild(squares_[square], enPROPERTY_KIND::Landmark); }
  // Land when nothing stands on it.
  enPROPERTY_KIND topBuilding(int square) const;
  // What a player with that many laps may add now. The landmark is only ever offered alone.
  std::vector<enPROPERTY_KIND> buildableKinds(int square, int laps) const;

  int64_t buildPrice(int square, const stSTRUCT_CELL& kinds) const;
  int64_t value(int square) const { return buildPrice(square, squares_[square].cell); }
  int64_t toll(int square) const { return tables_.GetRealTollPrice(mapKind_, stake_, square, squares_[square]); }
  int64_t takeoverPrice(int square) const;
  // The owner's two abilities are per mille.
  int64_t salePrice(int square, int buildDiscount, int saleBonus) const;

  // Gives the square back to the bank. A festival and a black hole belong to the place and stay.
  void vacate(int square);

 private:
  const stRGN_INFO& rule(int square) const { return map_.squaresByGrade[stake_][square]; }

  const CRgnInfo& tables_;
  const stMapRgnInfo& map_;
  int mapKind_;
  int stake_;
  BoardSquares squares_{};
  std::vector<Squares> colourGroups_;
  std::vector<Squares> lines_;
  Squares touristSquares_;
};

stSTRUCT_CELL cellOf(enPROPERTY_KIND kind);

}  // namespace quenza::server
