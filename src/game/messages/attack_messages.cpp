// What the chance cards that are aimed at squares do to them.
#include <algorithm>

#include "game/messages/board_handler.h"
#include "game/messages/card_icons.h"
#include "protocol/game/card_records.h"

namespace quenza {
namespace {

constexpr int kDeedMs = 600;

class AttackMessages : public BoardHandler {
 public:
  using BoardHandler::BoardHandler;

  // changeStructMsg gets the same delay as showIcon, so the new state and the picture are due
  // together instead of the state changing at once.
  bool onSellOut(const SScSellOut& sale) {
    if (!squareFor(sale.square, sale.state)) return refuse();
    scene_->changeStructMsg(sale.square, sale.state, kCardIconDelayMs, StructMode::Replaced);
    showIcon(sale.square, CardIcon::SellOut, kCardIconDelayMs);
    return true;
  }

  // The calls do not stand in the order of their times: the icon is due at 400 ms, the bounce at
  // 1400 and the collapse at 3400, so the bounce starts two seconds before the new state is due.
  bool onEarthquake(const SScEarthquake& attack) {
    constexpr int kShakeMs = 1400, kCollapseMs = 3400;
    CObjectBlock* square = squareFor(attack.square, attack.state);
    if (!square) return refuse();
    scene_->changeStructMsg(attack.square, attack.state, kCollapseMs, StructMode::Slow);
    square->BLOCK_EARTHQUAKE_BOUNCE(kShakeMs, scene_);
    showIcon(attack.square, CardIcon::Earthquake, kCardIconDelayMs);
    showReactions(attack);
    return true;
  }

  bool onAlienInvasion(const SScAlienInvasion& attack) {
    constexpr int kAbductionMs = 1900;
    // Every hit square is checked before the loop changes the first one, so a record with one bad
    // owner leaves the whole board as it was.
    if (!canApply(attack)) return refuse();
    for (const int index : squaresHitBy(attack)) {
      scene_->changeStructMsg(index, attack.squares[index].state, kAbductionMs, StructMode::Abducted);
      showIcon(index, CardIcon::AlienInvasion, kCardIconDelayMs);
    }
    showReactions(attack);
    return true;
  }

  bool onEpidemic(const SScEpidemic& attack) {
    if (!canApply(attack)) return refuse();
    // The list must be taken before the loop, because squaresHitBy reads the ownership that
    // setStructInfo overwrites. A square that the new state sets free would be absent from a list
    // made later.
    const std::vector<int> hit = squaresHitBy(attack);
    for (const int index : hit) {
      squareAt(index)->setStructInfo(attack.squares[index].state);
      showIcon(index, CardIcon::Epidemic, kCardIconDelayMs);
    }
    // One bubble speaks for the whole area, over the first hit square. With no square hit there is
    // no front() to read, but the reactions below still play.
    if (!hit.empty()) squareAt(hit.front())->BLOCK_ALARM(kAfterCardIconMs, scene_, Bubble::Epidemic, kBubbleMs);
    showReactions(attack);
    return true;
  }

  bool onBlackout(const SScBlackout& attack) { return afflict(attack, CardIcon::Blackout, Bubble::Blackout); }
  bool onSandstorm(const SScSandstorm& attack) { return afflict(attack, CardIcon::Sandstorm, Bubble::Sandstorm); }

  bool onCityExchange(const SScCityExchange& swap) {
    // Both squares and both seats are resolved before either square changes, so an exchange is
    // applied whole or not at all.
    CObjectBlock* first = squareFor(swap.firstSquare, swap.firstState);
    CObjectBlock* second = squareFor(swap.secondSquare, swap.secondState);
    if (!first || !second || !hasClientSeat(swap.firstServerSeat) || !hasClientSeat(swap.secondServerSeat))
      return refuse();
    handOver(*first, swap.firstState, swap.firstServerSeat);
    handOver(*second, swap.secondState, swap.secondServerSeat);
    showDeed(DeedKind::Change, swap.firstServerSeat, swap.secondServerSeat, swap.firstSquare);
    showDeed(DeedKind::Change, swap.secondServerSeat, swap.firstServerSeat, swap.secondSquare);
    return true;
  }

  bool onCityTransfer(const SScCityTransfer& gift) {
    CObjectBlock* square = squareFor(gift.square, gift.state);
    if (!square || !hasClientSeat(gift.newOwner)) return refuse();
    // This must come before handOver: the giver is read from the square's present state, which
    // setStructInfo then replaces.
    showDeed(DeedKind::Give, square->getStructInfo().owner, gift.state.owner, gift.square);
    handOver(*square, gift.state, gift.newOwner);
    board_.endTransferPick();
    return true;
  }

 private:
  template <MessageId Id>
  static bool canApply(const AreaAttack<Id>& attack) {
    // Only the entries that squaresHitBy picks need a valid owner. The others are not applied, so
    // their content does not matter.
    const auto fits = [&](int index) { return hasValidOwner(attack.squares[index].state); };
    return hasClientSeat(attack.attacker) && hasClientSeat(attack.owner) &&
           std::ranges::all_of(squaresHitBy(attack), fits);
  }

  template <MessageId Id>
  static std::vector<int> squaresHitBy(const AreaAttack<Id>& attack) {
    std::vector<int> hit;
    for (const CObjectBlock* square : inGame().squares()) {
      const int index = square->getIndex();
      // An entry counts only if it is marked as changed and the square is owned on the board right
      // now; a changed entry for a free square is skipped. The index goes through at() here, and
      // the plain subscripts in the callers use only indexes that came through this list.
      if (attack.squares.at(index).changed && square->getStructInfo().owned) hit.push_back(index);
    }
    return hit;
  }

  template <MessageId Id>
  bool afflict(const SquareAttack<Id>& attack, int icon, int bubble) {
    CObjectBlock* square = squareFor(attack.square, attack.state);
    if (!square) return refuse();
    // The state changes at once, while the icon follows at 400 ms and the bubble at 2900.
    square->setStructInfo(attack.state);
    showIcon(attack.square, icon, kCardIconDelayMs);
    showReactions(attack);
    square->BLOCK_ALARM(kAfterCardIconMs, scene_, bubble, kBubbleMs);
    return true;
  }

  void showReactions(const auto& attack) {
    grieve(attack.owner, kCardIconDelayMs);
    cheer(attack.attacker, kCardIconDelayMs);
  }

  void handOver(CObjectBlock& square, const stSTRUCT_INFO& state, int newOwner) {
    square.setStructInfo(state);
    // The square already has its new state here; the visible colour waits so that it turns as the
    // deed icon rises.
    square.BLOCK_UPDATE_STRUCT_COLOR(kCardIconDelayMs, scene_, global().GetColorBySvrPNum(newOwner));
    showIcon(square.getIndex(), CardIcon::Deed, kCardIconDelayMs);
  }

  void showDeed(DeedKind kind, int from, int to, int square) {
    board_.BOARD_CITY_DEED_PAPER_EFFECT(kDeedMs, scene_, kind, seatOf(from), seatOf(to), square);
  }
};

}  // namespace

Dispatch dispatchAttackMessage(CSceneGame& scene, Packet& packet) {
  static const MessageTable<AttackMessages> table{
      &AttackMessages::onSellOut,      &AttackMessages::onEarthquake,   &AttackMessages::onAlienInvasion,
      &AttackMessages::onEpidemic,     &AttackMessages::onBlackout,     &AttackMessages::onSandstorm,
      &AttackMessages::onCityExchange, &AttackMessages::onCityTransfer,
  };
  return dispatchTo(table, scene, packet);
}

}  // namespace quenza
