// A stage on which a board stands in a game scene, with its squares, pieces and panels, but without a server.
//
//   TEST_F(MyTest, Something) {
//     seatPlayers(2);  // then change the room and the players as needed
//     openBoard();
#pragma once

#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "game/scene_game.h"
#include "tests/support/state_fixture.h"

namespace quenza {

class BoardStage : public StateFixture {
 protected:
  void SetUp() override;
  void TearDown() override;

  // Fills the first server seats with players who have the starting money, and lets them play in that order.
  void seatPlayers(int count, int myServerSeat = 0);
  // Seats four players if nobody sits yet. A second call replaces the board.
  void openBoard(int mapKind = 0);
  // Gives a square to a client seat. What it shows follows within a few frames.
  void own(int index, int seat, std::initializer_list<enPROPERTY_KIND> built = {enPROPERTY_KIND::Land});

  // Patches spr/<stem>.vxspr, with its pages, so that one of its names is another.
  void renameInSpriteFile(const std::string& stem, std::string_view name, std::string_view newName);

  CSceneGame& game() const { return *game_; }
  static CObjectBoard& board() { return *inGame().getObjectBoard(); }
  static CObjectBlock& square(int index) { return *inGame().getObjectBlock(index); }
  static cPlayer& player(int seat) { return *global().GetPlayerInfo(seat); }

 private:
  RefPtr<CSceneGame> game_;
};

}  // namespace quenza
