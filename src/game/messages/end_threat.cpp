/*
 * Splits the board into held and missing squares for one kind of winning set after another, and
 * returns the first set that is a single step from complete. collect does each split with a test
 * that its caller supplies. All indexes come out in board order, which the counting of groups
 * depends on.
 */
#include "game/messages/end_threat.h"

#include <algorithm>

namespace quenza {
namespace {

using Board = std::span<const ThreatSquare>;
using Kind = EndThreat::Kind;

constexpr int kNoGroup = -1;

bool isCity(const ThreatSquare& square) { return square.type == SquareType::City; }

// Sorts the squares that `belongs` picks by who holds them.
EndThreat collect(Board board, Kind kind, auto belongs) {
  EndThreat set{.kind = kind};
  for (int index = 0; index < std::ssize(board); ++index) {
    if (belongs(index, board[index])) (board[index].held ? set.held : set.missing).push_back(index);
  }
  return set;
}

int countGroups(Board board, const std::vector<int>& squares) {
  int count = 0;
  for (int last = kNoGroup; const int index : squares) {
    // Counts the changes of group along the list, so squares of one group must stand together:
    // groups 3, 3, 5 give 2, but 3, 5, 3 would give 3.
    count += board[index].group != last;
    last = board[index].group;
  }
  return count;
}

// The squares that would each complete a colour group.
std::vector<int> lastSquaresOfGroups(Board board) {
  std::vector<int> squares;
  for (int first = 0, group = kNoGroup; first < std::ssize(board); ++first) {
    // Only the first city of a group starts a count. This expects a group's cities to follow one
    // another, with nothing but other kinds of square between them.
    if (!isCity(board[first]) || board[first].group == group) continue;
    group = board[first].group;
    const EndThreat rest = collect(board, Kind::Triple, [&](int index, const ThreatSquare& square) {
      return index >= first && isCity(square) && square.group == group && !square.monopoly;
    });
    // With two of three cities held, the third is added; with one held, two are missing and the
    // group is passed over.
    if (rest.missing.size() == 1) squares.push_back(rest.missing.front());
  }
  return squares;
}

std::optional<EndThreat> findTriple(Board board, int group) {
  EndThreat triple = collect(board, Kind::Triple, [](int, const ThreatSquare& square) {
    return isCity(square) && square.held && square.monopoly;
  });
  // Exactly two complete groups leave the player one group short of three.
  if (countGroups(board, triple.held) != 2) return std::nullopt;
  triple.missing = lastSquaresOfGroups(board);
  const auto inGroup = [&](int index) { return board[index].group == group; };
  const bool concerned = std::ranges::any_of(triple.missing, inGroup) || std::ranges::any_of(triple.held, inGroup);
  return concerned && !triple.missing.empty() ? std::optional(triple) : std::nullopt;
}

}  // namespace

std::optional<EndThreat> findEndThreat(Board board, int sideLength, int square) {
  const EndThreat resorts =
      collect(board, Kind::Tourism, [](int, const ThreatSquare& other) { return isTouristSquare(other.type); });
  if (resorts.missing.size() == 1 && isTouristSquare(board[square].type)) return resorts;

  const EndThreat line = collect(board, Kind::Line, [&](int index, const ThreatSquare& other) {
    // Whole-number division gives the side: with a length of 8, squares 8 to 15 are all on side 1.
    return index / sideLength == square / sideLength && (isCity(other) || isTouristSquare(other.type));
  });
  if (line.missing.size() == 1) return line;

  return findTriple(board, board[square].group);
}

}  // namespace quenza
