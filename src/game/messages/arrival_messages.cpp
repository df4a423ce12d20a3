// What a square offers to the piece on it. The player who is asked gets a popup; the others see a bubble.
#include "game/messages/board_handler.h"
#include "protocol/game/square_records.h"
#include "protocol/game/turn_records.h"
#include "rules/ability.h"
#include "rules/rgn_info.h"
#include "script/script_system.h"

namespace quenza {
namespace {

// The handlers that return bool first check that the seat and squares they need exist, and return
// refuse() before changing anything if not; onGroupMove() merely skips such seats. Offers then
// split on isMe(): the local player gets something to answer, while for another player's offer
// there is a bubble, a sound or both.
class ArrivalMessages : public BoardHandler {
 public:
  using BoardHandler::BoardHandler;

  void onGroupMove(const SScGroupMove& move) {
    constexpr int kFirstMoveMs = 500, kBetweenMovesMs = 400, kIslandEffectMs = 2100;
    bool toIsland = false;
    for (int serverSeat = 0; serverSeat < kMaxSeats; ++serverSeat) {
      const int square = move.squares[serverSeat];
      CObjectPlayer* piece = pieceOf(serverSeat);
      if (!piece || !squareAt(square)) continue;
      piece->m_syncPos = square;
      // The delay grows with the seat number, not with the number of pieces moved: server seat 2
      // starts after 500 + 400 * 2 = 1300 ms even if seat 1 is empty.
      piece->PLAYER_FORCEMOVE(kFirstMoveMs + kBetweenMovesMs * serverSeat, scene_, square, CObjectPlayer::kFly);
      toIsland |= square == map_.islandSquare;
    }
    // squareAt() can't be null here: toIsland is set only by a piece whose target passed the check
    // above.
    if (toIsland) squareAt(map_.islandSquare)->BLOCK_EFFECT_ISLAND(kIslandEffectMs, scene_);
  }

  bool onFreeBuildOffer(const SScFreeBuildOffer& offer) {
    if (!hasClientSeat(offer.serverSeat)) return refuse();
    if (isMe(offer.serverSeat)) {
      offerFreeBuild(offer.serverSeat);
    } else {
      playEffect(SE::Arrive);
    }
    return true;
  }

  bool onBuildOffer(const SScBuildOffer& offer) {
    const CObjectBlock* square = squareAt(offer.square);
    if (!square || !pieceOf(offer.serverSeat)) return refuse();
    if (isMe(offer.serverSeat)) {
      board_.BOARD_POP_STRUCT_ASK(0, scene_, offer.square);
      showBuildTip(square->getStructInfo());
    } else {
      showBubble(offer.serverSeat, Bubble::Building, kUntilReplaced);
      playEffect(SE::Arrive);
    }
    return true;
  }

  bool onIslandOffer(const SScIslandOffer& offer) {
    CObjectPlayer* piece = pieceOf(offer.serverSeat);
    if (!piece) return refuse();
    // Set for the other players' pieces too, hence before the split on isMe().
    piece->m_islandTurns = offer.turnsLeft;  // decides what the throw is going to show
    if (isMe(offer.serverSeat)) {
      board_.BOARD_POP_ISLAND_CHARGE_CHOOSE(0, scene_);
      piece->PLAYER_ISLAND_ALARM(0, scene_, offer.turnsLeft);
    } else {
      showBubble(offer.serverSeat, Bubble::PlanningEscape, kUntilReplaced);
    }
    return true;
  }

  void onPieceNotice(const SScPieceNotice& notice) {
    if (!isMe(notice.serverSeat)) showBubble(notice.serverSeat, Bubble::LeavingIsland, kBubbleMs);
  }

  bool onTravelOffer(const SScTravelOffer& offer) {
    if (!hasClientSeat(offer.serverSeat)) return refuse();
    if (isMe(offer.serverSeat)) {
      offerDestinations();
    } else {
      showBubble(offer.serverSeat, Bubble::ChoosingDestination, kUntilReplaced);
    }
    // The timer stops and the lucky item is shown whoever is asked, so both calls stand after the
    // branch.
    board_.BOARD_STOP_TIMER(0, scene_);
    showLuckyItem(offer.serverSeat, offer.luckySkillId);
    return true;
  }

  bool onTravelResult(const SScTravelResult& result) {
    constexpr int kShipLeavesMs = 400;
    // kNoSquare means that the player stays. It is told apart from an unknown square, which is
    // refused.
    const bool declined = result.square == kNoSquare;
    if (!hasClientSeat(result.serverSeat) || (!declined && !squareAt(result.square))) return refuse();
    CObjectBlock* port = squareAt(map_.worldTourSquare);
    if (!declined) {
      board_.BOARD_ARRIVAL_MARK(0, scene_, result.square, true);
      if (port) port->BLOCK_EFFECT_START_TOUR(0, scene_);
    } else if (port && piecesOn(port) <= 1) {
      port->BLOCK_DELETE_EFFECT_START_TOUR(kShipLeavesMs, scene_);
    }
    return true;
  }

  bool onTakeoverOffer(const SScTakeoverOffer& offer) {
    // The message names no square: what is on offer is the one under the piece.
    const CObjectBlock* square = squareUnder(offer.serverSeat);
    if (!square) return refuse();
    if (isMe(offer.serverSeat)) {
      offerTakeover(*square);
    } else {
      showBubble(offer.serverSeat, Bubble::ConsideringTakeover, kUntilReplaced);
    }
    return true;
  }

 private:
  void offerFreeBuild(int serverSeat) {
    for (CObjectBlock* square : inGame().squares()) {
      // A tourist square is complete with its land, any other with its landmark. Only squares of
      // the player's side that still lack that last step can be picked; the rest are blocked.
      const auto last = isTouristSquare(square->getRule().type) ? enPROPERTY_KIND::Land : enPROPERTY_KIND::Landmark;
      if (isOwnedBySideOf(*square, serverSeat) && !IsStructBuild(square->getStructInfo(), last)) {
        square->BLOCK_SELECT_FREE_BUILD(0, scene_);
      } else {
        square->BLOCK_DONT_TOUCH_ME(0, scene_);
      }
    }
    board_.BOARD_DEFAULT_FOCUS(0, scene_);
    board_.BOARD_POP_SELECT_FREEBUILD_NOTICE(0, scene_);
  }

  // An unowned square brings the tip for buying, one of the player's side without a hotel the tip
  // for building more. Any other state shows none.
  static void showBuildTip(const stSTRUCT_INFO& state) {
    if (!state.owned) return showTipInEasyMode(GUIDETYPE::BuyLand);
    if (CObjectBoard::IsMyAndTeamStruct(state, kMySeat) && !IsStructBuild(state, enPROPERTY_KIND::Hotel)) {
      showTipInEasyMode(GUIDETYPE::BuildMore);
    }
  }

  void offerDestinations() {
    for (CObjectBlock* square : inGame().squares()) {
      square->changeState(square->getIndex() == map_.worldTourSquare ? SquareState::Dimmed : SquareState::TourPick);
    }
    board_.BOARD_SELECT_TOUR_NOTICE(0, scene_);
    playVoice(SE::WorldTour, SE::SpaceWorldTour);
    board_.BOARD_DEFAULT_FOCUS(0, scene_);
  }

  static int piecesOn(const CObjectBlock* square) {
    int count = 0;
    // The comparison adds 1 for a seat whose piece is on the square. A null square would also
    // match seats that have none, so the caller checks the port first.
    for (int serverSeat = 0; serverSeat < kMaxSeats; ++serverSeat) count += squareUnder(serverSeat) == square;
    return count;
  }

  void offerTakeover(const CObjectBlock& square) {
    constexpr int kAfterTollMs = 1200;
    const int64_t price = global().getRgnInfo()->GetRealTakePrice(room().mapKind, room().stake, square.getIndex(),
                                                                  square.getStructInfo());
    const int ability =
        scriptSystem().IsScriptLayer() ? 0 : CObjectBoard::GetApplyAbility(Ability::TakeOverDiscount, kMySeat);
    // The price is passed undiscounted and the discount as an amount of its own, which is 0 under
    // a script layer.
    board_.BOARD_POP_TAKE_OVER(kAfterTollMs, scene_, myPlayer().state.cash, price, price * ability / kPerMille);
  }
};

}  // namespace

Dispatch dispatchArrivalMessage(CSceneGame& scene, Packet& packet) {
  static const MessageTable<ArrivalMessages> table{
      &ArrivalMessages::onGroupMove,    &ArrivalMessages::onFreeBuildOffer, &ArrivalMessages::onBuildOffer,
      &ArrivalMessages::onIslandOffer,  &ArrivalMessages::onPieceNotice,    &ArrivalMessages::onTravelOffer,
      &ArrivalMessages::onTravelResult, &ArrivalMessages::onTakeoverOffer,
  };
  return dispatchTo(table, scene, packet);
}

}  // namespace quenza
