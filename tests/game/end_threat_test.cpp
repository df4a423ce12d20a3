/*
 * Draws small boards as strings and checks what findEndThreat reports for the square it is asked
 * about. An expected threat lists its kind, the squares already held towards it and the squares
 * that would complete it. Rows without a threat expect an empty optional.
 */
#include "game/messages/end_threat.h"

#include <gtest/gtest.h>

#include <string_view>

namespace quenza {
namespace {

using Kind = EndThreat::Kind;

// Four sides of six: a digit is a city of that group, 'r' a resort, '.' any other square.
constexpr std::string_view kLayout = ".11r22.33r44.5.5.r.666..";
// The 24 squares of the layout make four sides, which begin at 0, 6, 12 and 18.
constexpr int kSide = 6;

// In `holdings`, 'x' is held and 'M' is held as part of a monopoly.
std::vector<ThreatSquare> boardWith(std::string_view holdings) {
  // The loop runs over the length of the layout, so a holdings string must be at least that long.
  std::vector<ThreatSquare> board(kLayout.size());
  for (size_t i = 0; i < board.size(); ++i) {
    if (kLayout[i] == 'r') board[i].type = SquareType::Beach;
    // This assigns the whole record and would wipe the holding and the monopoly flag if it came
    // after them.
    if (std::isdigit(kLayout[i])) board[i] = {.type = SquareType::City, .group = kLayout[i] - '0'};
    board[i].held = holdings[i] != ' ';
    board[i].monopoly = holdings[i] == 'M';
  }
  return board;
}

TEST(EndThreat, FindsTheSetThatLacksOneSquare) {
  const struct {
    const char* what;
    std::string_view holdings;
    int square;
    std::optional<EndThreat> threat;
  } cases[]{
      // clang-format off
      //                                  ".11r22.33r44.5.5.r.666.."
      {"all resorts but one",             "   x     x              ", 9, EndThreat{Kind::Tourism, {3, 9}, {17}}},
      {"resorts come before the line",    " MMxx    x              ", 3, EndThreat{Kind::Tourism, {3, 9}, {17}}},
      {"a city asks about its line",      " MMxx    x              ", 4, EndThreat{Kind::Line, {1, 2, 3, 4}, {5}}},
      {"a line that lacks two",           " MMx                    ", 1, std::nullopt},
      {"a third group, split by a gap",   " MM    MM    x          ", 13, EndThreat{Kind::Triple, {1, 2, 7, 8}, {15}}},
      {"two ways to a triple",            " MM    MM    x     x x  ", 7, EndThreat{Kind::Triple, {1, 2, 7, 8}, {15, 20}}},
      {"a square of an unrelated group",  " MM    MM    x          ", 19, std::nullopt},
      {"two monopolies and nothing near", " MM    MM          x    ", 1, std::nullopt},
      {"one monopoly",                    " MM       x             ", 10, std::nullopt},
      {"three monopolies",                " MM    MM    M M   xx   ", 1, std::nullopt},
      // clang-format on
  };
  // The square asked about picks the answer: on the same holdings, 3 gives the resorts 3 and 9
  // that lack 17, and 4 gives the line that lacks 5.
  for (const auto& test : cases) {
    EXPECT_EQ(findEndThreat(boardWith(test.holdings), kSide, test.square), test.threat) << test.what;
  }
}

}  // namespace
}  // namespace quenza
