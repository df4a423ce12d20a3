/*
 * Builds a playable board out of the shared game state and takes it down again. The scene comes
 * first, then the players, then the board, which is created for a map and put into the scene.
 * Seats exist in two numberings, the server's and the client's, and the helpers translate between
 * them.
 */
#include "tests/support/board_stage.h"

#include "base/vx_string.h"
#include "rules/item_info.h"

namespace quenza {

void BoardStage::SetUp() {
  // A failed assertion in the base only leaves the base's function, so this macro is needed to
  // stop here as well.
  ASSERT_NO_FATAL_FAILURE(StateFixture::SetUp());
  ASSERT_TRUE(global().LoadRgnInfo());
  game_ = add(CSceneGame::node());
  CMessenger::sharedClass()->init();
  CObjectBoard::m_parentNode = game_.get();
}

void BoardStage::TearDown() {
  // Teardown also runs after a setup that stopped early, when there is no scene yet.
  if (game_) game_->removeFromParent();
  game_ = nullptr;
  step();
  CMessenger::purgeSharedClass();
  CInGameData::purgeSharedClass();
}

void BoardStage::seatPlayers(int count, int myServerSeat) {
  constexpr std::array kNames{"Rusty", "Bao", "Amber", "Moss"};
  ROOMINFO& room = *global().getRoomInfo();
  room.playerCount = room.maxPlayers = room.playersInGame = static_cast<uint8_t>(count);
  room.turnsLeft = room.turnLimit = static_cast<uint16_t>(global().GetOptionData(OptionId::TurnLimit));
  global().setMyPosPNum(myServerSeat);
  const CatalogueItems cards = inventory().GetItemTypeItemList(ItemType::CharacterCard);

  for (int serverSeat = 0; serverSeat < kMaxSeats; ++serverSeat) {
    const int seat = global().GetPNum_ByServPN(serverSeat);
    // Assigning a whole record wipes what an earlier call left, for empty seats too.
    cPlayer& seated = player(seat) = {.serverSeat = serverSeat, .clientSeat = seat};
    global().getEtcRoomInfo()->playOrder[serverSeat] = serverSeat < count ? serverSeat : kNoSeat;
    if (serverSeat >= count) continue;
    seated.user.uid = serverSeat + 1;
    seated.user.nickname = kNames[serverSeat];
    // Spreads the seats over the card list: with 8 cards, the four seats get cards 0, 2, 4 and 6.
    // Multiplying before dividing keeps the fractions from being lost.
    seated.user.character.cardItemId = cards[cards.size() * serverSeat / kMaxSeats]->id;
    seated.user.character.diceUid = -1;
    seated.state.cash = global().GetOptionData(OptionId::StartingMoney);
  }
}

void BoardStage::openBoard(int mapKind) {
  if (myUser().empty()) seatPlayers(kMaxSeats);
  game_->removeLayers({GameLayer::Board, GameLayer::Panels, GameLayer::Quit});
  global().getRoomInfo()->mapKind = mapKind;
  inGame().Init();
  CObjectBoard* created = CObjectBoard::createBoard(mapKind);
  if (!created) throw std::runtime_error("The board could not be made.");
  created->changeState(BoardState::Created);
  game_->addChildWithZorderTag(created, GameLayer::Board);
  created->BOARD_SET_STARTINFO(0, game_, false);
  created->setGameStarted(true);
  step(2);
}

void BoardStage::own(int index, int seat, std::initializer_list<enPROPERTY_KIND> built) {
  stSTRUCT_INFO& info = square(index).getStructInfo();
  // Starts from a fresh record, so earlier buildings and effects are gone. The record holds the
  // owner's server seat, although the caller names a client seat.
  info = {.owned = 1, .owner = player(seat).serverSeat};
  for (enPROPERTY_KIND kind : built) SetStructBuild(info, kind);
  square(index).refresh();
}

void BoardStage::renameInSpriteFile(const std::string& stem, std::string_view name, std::string_view newName) {
  const std::string path = "spr/" + stem + ".vxspr";
  VxString file = VxFileUtils::GetFileData(path).value();
  // A name that is not in the file fails here, before an unchanged file could pass for a patched
  // one.
  ASSERT_GT(file.Replace(name, newName), 0);
  patchFile(path, file);
}

}  // namespace quenza
