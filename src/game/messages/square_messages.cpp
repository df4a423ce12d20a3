// Squares that are bought, built on, sold and taken over, and the black hole that opens on one.
#include "game/messages/board_handler.h"
#include "protocol/game/square_records.h"
#include "rules/fixed_limits.h"

namespace quenza {
namespace {

// Each handler looks up its squares and checks the owners before it changes anything. Some changes
// go through the scene, which takes a delay, and others are written straight into the square's
// record.
class SquareMessages : public BoardHandler {
 public:
  using BoardHandler::BoardHandler;

  bool onStructureChanged(const SScStructureChanged& change) {
    CObjectBlock* square = squareFor(change.square, change.state);
    if (!square) return refuse();
    // A tourist square takes over just its owner here, so its resort level stays as it was.
    // Buildings there are the business of onLandChanged. The other squares get the whole state.
    if (isTouristSquare(CSceneGame::getRgnPosType(change.square))) {
      square->getStructInfo().owned = change.state.owned;
      square->getStructInfo().owner = change.state.owner;
    } else {
      scene_->changeStructMsg(change.square, change.state, 0, StructMode::Normal);
    }
    board_.BOARD_STOP_TIMER(0, scene_);
    return true;
  }

  // An owned resort going from level 1 to 2 is torn down at once and built anew after 1000 ms. If
  // it had no owner before, it is just built. A change without a new level, or to one above the
  // top, updates the record without animation.
  bool onLandChanged(const SScLandChanged& change) {
    constexpr int kNewResortMs = 1000;
    CObjectBlock* square = squareFor(change.square, change.state);
    if (!square) return refuse();
    // A copy, not a reference, because setStructInfo below replaces the state that is still being
    // compared.
    const stSTRUCT_INFO old = square->getStructInfo();
    const bool rebuilds = isTouristSquare(CSceneGame::getRgnPosType(change.square)) &&
                          old.resortLevel != change.state.resortLevel && change.state.resortLevel <= kTopResortLevel;
    // Taken from the new owner, and used for tearing down as well as for building.
    const int colour = global().GetColorBySvrPNum(change.state.owner);
    if (rebuilds && old.owned) square->BLOCK_DESTROY_LAND(0, scene_, colour, StructMode::Normal);
    square->setStructInfo(change.state);
    if (rebuilds) square->BLOCK_BUILD_LAND(kNewResortMs, scene_, colour, StructMode::Normal);
    return true;
  }

  // Touches just the squares that the named player owns now, and checks the new owners of those
  // alone. They change one after another, 100 ms apart, so the third starts at 200 ms.
  bool onSquaresChanged(const SScSquaresChanged& change) {
    constexpr int kBetweenSquaresMs = 100;
    std::vector<CObjectBlock*> owned = inGame().squares();
    // The list holds pointers, so erasing from it does not affect the board.
    std::erase_if(owned, [&](const CObjectBlock* square) { return !isOwnedBy(*square, change.serverSeat); });
    if (!hasClientSeat(change.serverSeat) || !haveValidOwners(change.squares, owned)) return refuse();
    int delay = 0;
    for (const CObjectBlock* square : owned) {
      scene_->changeStructMsg(square->getIndex(), change.squares.at(square->getIndex()), delay, StructMode::Replaced);
      delay += kBetweenSquaresMs;
    }
    board_.BOARD_STOP_TIMER(0, scene_);
    return true;
  }

  // The owner changes in the record at once, while the display lags behind: the square is
  // repainted after 400 ms and the deed follows at 600 ms. Code that reads the owner in between
  // already sees the new one.
  bool onTakenOver(const SScSquareTakenOver& deal) {
    constexpr int kRepaintMs = 400, kDeedMs = 600;
    CObjectBlock* square = squareAt(deal.square);
    if (!square || !hasClientSeat(deal.newOwner) || !hasClientSeat(deal.oldOwner)) return refuse();
    board_.BOARD_CITY_DEED_PAPER_EFFECT(kDeedMs, scene_, DeedKind::Receipt, seatOf(deal.oldOwner),
                                        seatOf(deal.newOwner), deal.square);
    // The bubble over the buyer's piece is taken away, as the deal it may speak of is done.
    if (CObjectPlayer* piece = pieceOf(deal.newOwner)) piece->delAlarmMessage();
    square->getStructInfo().owner = deal.newOwner;
    square->BLOCK_UPDATE_STRUCT_COLOR(kRepaintMs, scene_, global().GetColorBySvrPNum(deal.newOwner));
    announceTakeover(deal);
    board_.BOARD_STOP_TIMER(0, scene_);
    return true;
  }

  bool onBlackHoleOffer(const SScBlackHoleOffer& offer) {
    if (!hasClientSeat(offer.serverSeat)) return refuse();
    // The choice belongs to one player, so the others accept the message without any change to
    // their board.
    if (!isMe(offer.serverSeat)) return true;
    const CObjectBlock* mine = squareUnder(offer.serverSeat);
    for (CObjectBlock* square : inGame().squares()) {
      // The square under the player's own piece is dimmed and the others are offered. If no square
      // is found there, every square is offered.
      square->changeState(square == mine ? SquareState::Dimmed : SquareState::BlackHolePick);
    }
    board_.BOARD_SELECT_BLACKHOLE_NOTICE(0, scene_);
    playEffect(SE::WorldTour);
    board_.BOARD_DEFAULT_FOCUS(0, scene_);
    return true;
  }

  // Both squares must exist even when the hole is being closed. Closing is told by naming the same
  // square twice, and then no hole is set again after the clearing.
  bool onBlackHoleChanged(const SScBlackHoleChanged& change) {
    CObjectBlock* black = squareAt(change.blackHole);
    CObjectBlock* white = squareAt(change.whiteHole);
    if (!black || !white) return refuse();
    // Clearing every square first removes the old pair, whose place the record does not give.
    for (CObjectBlock* square : inGame().squares()) square->SetBlackHoleValue(HoleKind::None);
    if (black != white) {
      black->SetBlackHoleValue(HoleKind::Black);
      white->SetBlackHoleValue(HoleKind::White);
    }
    return true;
  }

 private:
  // The confirming sound is for everybody, and the voice then depends on whether the local player
  // gained the square, lost it or just watched.
  static void announceTakeover(const SScSquareTakenOver& deal) {
    playEffect(SE::TakeOverConfirm);
    if (isMe(deal.newOwner)) return playVoice(SE::TakeOver1, SE::SpaceTakeOver1);
    if (isMe(deal.oldOwner)) return playVoice(SE::TakeOver2, SE::SpaceTakeOver2);
    playVoice(SE::TakenOver, SE::SpaceTakeOver3);
  }
};

}  // namespace

// Handlers that return false or refuse do so through this one dispatch, so the caller sees a
// single result for every square message.
Dispatch dispatchSquareMessage(CSceneGame& scene, Packet& packet) {
  static const MessageTable<SquareMessages> table{
      &SquareMessages::onStructureChanged, &SquareMessages::onLandChanged,    &SquareMessages::onSquaresChanged,
      &SquareMessages::onTakenOver,        &SquareMessages::onBlackHoleOffer, &SquareMessages::onBlackHoleChanged,
  };
  return dispatchTo(table, scene, packet);
}

}  // namespace quenza
