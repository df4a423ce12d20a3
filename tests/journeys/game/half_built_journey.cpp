// The board as a player mostly sees it, on every map. The screenshots are for judging whether it reads at a glance.
#include "board/in_game_data.h"
#include "board/pieces/object_player.h"
#include "rules/map_kinds.h"
#include "tests/support/game_journey.h"

namespace quenza {
namespace {

using enum enPROPERTY_KIND;

class HalfBuiltBoard : public GameJourney, public testing::WithParamInterface<int> {};

void buildHalf(server::Game& game, int map) {
  const std::pair<int, enPROPERTY_KIND> kEstate[] = {
      {1, Villa},     {4, Land},  {5, Hotel},  {7, Building},  {9, Land},   {11, Land}, {13, Landmark},
      {17, Building}, {18, Land}, {20, Hotel}, {23, Building}, {26, Villa}, {28, Land}, {31, Hotel}};
  int owner = map;
  for (const auto& [square, built] : kEstate) game.giveSquare(++owner % kMaxSeats, square, built);
  const int kPlaces[kMapKindCount][kMaxSeats] = {
      {5, 11, 20, 28}, {31, 16, 3, 22}, {0, 13, 7, 26}, {17, 1, 24, 10}, {23, 6, 15, 30}};
  for (int seat = 0; seat < kMaxSeats; ++seat) game.placePiece(seat, kPlaces[map][seat]);
}

TEST_P(HalfBuiltBoard, ShowsTheTurnAndThenItsLastSeconds) {
  const int map = GetParam();
  options.seed = map + 1;
  startGame({.mapKind = map, .players = kMaxSeats, .mySeat = map % kMaxSeats},
            [map](server::Game& game) { buildHalf(game, map); });
  sleep(5000);
  expectBoardMatchesServer();
  shot(fmt::format("game/half_built_{}", map));
  if (map != kWorldMap) return;

  sleep(11'000);
  shot("game/last_seconds");
  throwDice(2, 3);
  playUntil([] { return inGame().getObjectPlayer(1)->getActive(); }, "a rival's turn");
  sleep(300);  // a computer rolls soon after, which stops its timer
  shot("game/rivals_turn");
}

INSTANTIATE_TEST_SUITE_P(Maps, HalfBuiltBoard, testing::Range(0, kMapKindCount), testing::PrintToStringParamName());

}  // namespace
}  // namespace quenza
