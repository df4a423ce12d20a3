/*
 * Checks the translation between server seats and client seats, in which the local player sits at
 * 0, and what builds on it: the search for a free seat, colours and enemies. The seats object
 * stands alone here, so tests fill its players and room info directly.
 */
#include "state/room_seats.h"

#include <gtest/gtest.h>

namespace quenza {
namespace {

TEST(RoomSeats, MapsSeatsAroundTheLocalPlayer) {
  // The row is the local player's server seat, the column the seat being asked for. With the local
  // player at 2, server seats 0, 1, 2 and 3 become 1, 2, 0 and 3: the others keep their order.
  constexpr int kClientSeats[kMaxSeats][kMaxSeats] = {{0, 1, 2, 3}, {1, 0, 2, 3}, {1, 2, 0, 3}, {1, 2, 3, 0}};
  RoomSeats seats;
  for (int mine = 0; mine < kMaxSeats; ++mine) {
    seats.setMyPosPNum(mine);
    for (int server = 0; server < kMaxSeats; ++server) {
      EXPECT_EQ(seats.GetPNum_ByServPN(server), kClientSeats[mine][server]);
      EXPECT_EQ(seats.GetServPNum_ByPN(kClientSeats[mine][server]), server);
    }
  }
  for (int outside : {-1, 4}) {
    EXPECT_EQ(seats.GetPNum_ByServPN(outside), kNoSeat);
    EXPECT_EQ(seats.GetServPNum_ByPN(outside), kNoSeat);
    EXPECT_FALSE(seats.GetPlayerInfo(outside));
  }
}

TEST(RoomSeats, TheSearchForAnEmptySeatStaysWithinFourSeats) {
  RoomSeats seats;
  seats.setMyPosPNum(2);
  seats.setNo1PosPNum(2);
  // A room size beyond the four seats must not lead the search past the array.
  seats.getRoomInfo()->maxPlayers = 200;
  const USERINFO me{.uid = 7};
  seats.SetPlayerInfo(kMySeat, me);
  for (int expected : {2, 3, 1}) {
    EXPECT_EQ(seats.GetPNum_ByServPNZero(0, me), expected);
    seats.SetPlayerInfo(expected, {.uid = 100 + expected});
  }
  // With the table full, uid 7, already seated, still gets a seat, while the stranger below gets
  // none.
  EXPECT_EQ(seats.GetPNum_ByServPNZero(0, me), 1);
  EXPECT_EQ(seats.GetPNum_ByServPNZero(2, {.uid = 8}), kNoSeat);
}

TEST(RoomSeats, TeamsDecideColoursAndEnemies) {
  RoomSeats seats;
  seats.players()[1].serverSeat = 3;
  EXPECT_EQ(seats.GetColorByPNum(1), 3);
  EXPECT_TRUE(seats.checkEnemyBySvrPnum(0, 1));

  seats.getRoomInfo()->gameType = GameType::Team;
  seats.players()[0].state = seats.players()[1].state = {.team = Team::Blue, .teamColor = 2};
  seats.players()[2].state = {.team = Team::Red, .teamColor = 1};
  // Team and team colour now decide, not server seat 3: Blue with 2 gives 1, Red with 1 gives 4.
  EXPECT_EQ(seats.GetColorByPNum(1), 1);
  EXPECT_EQ(seats.GetColorBySvrPNum(2), 4);
  EXPECT_FALSE(seats.checkEnemyBySvrPnum(0, 1));
  EXPECT_TRUE(seats.checkEnemyBySvrPnum(0, 2));
  // A seat outside the table counts as an enemy.
  EXPECT_TRUE(seats.checkEnemyBySvrPnum(0, -1));
}

TEST(RoomSeats, ANewPlayerKeepsTheSeatButNothingOfTheGame) {
  cPlayer player{.user = {.uid = 5}, .serverSeat = 2, .clientSeat = 1, .state = {.heldCard = 7}};
  // The player's own user is passed in, so a reset that cleared it before reading it could lose
  // the uid.
  player.SetNewPlayer(player.user);
  EXPECT_EQ(player.user.uid, 5);
  EXPECT_EQ(player.state.heldCard, 0);
  EXPECT_EQ(player.serverSeat, 2);
  EXPECT_EQ(player.clientSeat, 1);
}

}  // namespace
}  // namespace quenza
