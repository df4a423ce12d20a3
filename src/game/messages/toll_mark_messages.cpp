// The marks that raise a city's toll: monopolies, the olympic games and the festivals.
#include <algorithm>

#include "game/messages/board_handler.h"
#include "protocol/game/square_records.h"

namespace quenza {
namespace {

// Ceiling for the level shown in the host notice. offerHosts takes the smaller of the two, so an
// offer of level 2 shows 2 and one of level 5 shows 3.
constexpr int kTopOlympicLevel = 3;
constexpr int kOlympicShowMs = 400;

// Turns each message about a toll mark into changes of the squares' struct info plus effects
// queued on the scene. The handlers that return bool look up their squares first and refuse the
// message before they queue or store anything. The first argument of the BLOCK_ and BOARD_ calls
// is a delay in milliseconds.
class TollMarkMessages : public BoardHandler {
 public:
  using BoardHandler::BoardHandler;

  void onMonopoly(const SScMonopoly& monopoly) {
    std::vector<CObjectBlock*> group = inGame().squares();
    // Filters a local list, so the board keeps its squares. Their order survives, and middleOf
    // relies on it.
    std::erase_if(group, [&](CObjectBlock* square) { return square->getRule().colourGroup != monopoly.colorGroup; });
    // The code below calls front() and back(), which need at least one square.
    if (group.empty()) return;
    // A message with held false clears the flag here and skips the fireworks, but still reaches
    // cheer with the owner of the group's last square.
    for (CObjectBlock* square : group) square->getStructInfo().monopoly = monopoly.held;
    if (monopoly.held) celebrateMonopoly(group);
    cheer(group.back()->getStructInfo().owner);
  }

  bool onOlympicOffer(const SScOlympicOffer& offer) {
    constexpr int kStadiumOpensMs = 1000;
    CObjectBlock* square = squareUnder(offer.serverSeat);
    if (!square) return refuse();
    // A player standing on the olympic square sees the stadium effect at once and gets the host
    // choice 1000 ms later. Anywhere else the choice comes with no delay.
    const bool atStadium = square->getIndex() == map_.olympicSquare;
    if (atStadium) square->BLOCK_EFFECT_OLYMPIC_BLOCK(0, scene_);
    if (isMe(offer.serverSeat)) {
      offerHosts(offer, atStadium ? kStadiumOpensMs : 0);
    } else {
      showBubble(offer.serverSeat, Bubble::ChoosingHost, kUntilReplaced);
    }
    showLuckyItem(offer.serverSeat, offer.luckySkillId);
    return true;
  }

  bool onOlympicChanged(const SScOlympicChanged& change) {
    CObjectBlock* stadium = squareAt(map_.olympicSquare);
    // No square means there is no host now: the stadium's effect is removed and no struct info
    // changes.
    if (change.square == kNoSquare) {
      if (stadium) stadium->BLOCK_DELETE_EFFECT_OLYMPIC(kOlympicShowMs, scene_);
      return true;
    }
    CObjectBlock* host = squareFor(change.square, change.state);
    if (!host) return refuse();
    // The other hosts are closed before the new one opens. The host is left out of that clearing
    // because its own state arrives whole with setStructInfo below.
    endOtherGames(*host);
    openGames(*host, change.state.festival);
    if (stadium) stadium->BLOCK_EFFECT_END_OLYMPIC(kOlympicShowMs, scene_);
    host->setStructInfo(change.state);
    return true;
  }

  bool onOlympicRemoved(const SScOlympicRemoved& removal) {
    constexpr int kRemovalMs = 200;
    CObjectBlock* square = squareFor(removal.square, removal.state);
    if (!square) return refuse();
    square->setStructInfo(removal.state);
    square->BLOCK_DELETE_OLYMPIC(kRemovalMs, scene_);
    return true;
  }

  bool onFestivals(const SScFestivals& festivals) {
    constexpr int kQuickStepMs = 500, kVisitStepMs = 1000, kZoomMs = 300, kZoomPercent = 100;
    // Checks every entry before the second loop changes a square, so one bad entry refuses the
    // whole message instead of leaving half the festivals set. The second loop dereferences its
    // squares on the strength of this pass.
    for (int i = 0; i < SScFestivals::kCount; ++i) {
      if (!squareFor(festivals.squares[i], festivals.states[i])) return refuse();
    }
    const bool visits = toursTheFestivals();
    // Spacing between festivals. With camera visits, square i starts at i * 1000 ms, so the third
    // starts at 2000 ms; without them it starts at 1000 ms.
    const int step = visits ? kVisitStepMs : kQuickStepMs;
    for (int i = 0; i < SScFestivals::kCount; ++i) {
      CObjectBlock& square = *squareAt(festivals.squares[i]);
      square.setStructInfo(festivals.states[i]);
      square.setFestivalPending(true);
      square.BLOCK_EFFECT_FESTIVAL(i * step, scene_);
      if (visits) board_.BOARD_BLOCK_FOCUS(i * step, scene_, square.getIndex(), kZoomMs, kZoomPercent);
    }
    // Queued one full step after the last festival starts, so that the last visit gets its time
    // before the view goes back.
    board_.BOARD_DEFAULT_FOCUS(SScFestivals::kCount * step, scene_);
    playEffect(SE::BoardStart);
    showTipInEasyMode(GUIDETYPE::Festival);
    scene_->setMapBGM();
    return true;
  }

 private:
  void celebrateMonopoly(const std::vector<CObjectBlock*>& group) {
    constexpr int kFireworksMs = 300, kTextMs = 500;
    // The fireworks start at 300, 301, 302 ms and so on, one millisecond apart, after the monopoly
    // marks queued at 0.
    for (int delay = kFireworksMs; CObjectBlock * square : group) {
      square->BLOCK_MONOPOLY(0, scene_);
      square->BLOCK_EFFECT_BLOCK_FIREWORKS(delay++, scene_);
    }
    if (CObjectBlock* middle = middleOf(group)) middle->BLOCK_MONOPOLY_TEXT(kTextMs, scene_);
  }

  // The middle of a pair may be a square between them that belongs to no group.
  static CObjectBlock* middleOf(const std::vector<CObjectBlock*>& group) {
    // Needs a non-empty group in board order. Three squares give the second one; a pair at 10 and
    // 12 gives square 11. A group of more than three has no middle here, and the caller then shows
    // no text.
    if (group.size() > 3) return nullptr;
    return group.size() == 3 ? group[1] : squareAt((group.front()->getIndex() + group.back()->getIndex()) / 2);
  }

  void offerHosts(const SScOlympicOffer& offer, int delay) {
    for (CObjectBlock* square : inGame().squares()) {
      if (isOwnedBySideOf(*square, offer.serverSeat)) {
        square->BLOCK_SELECT_OLYMPIC(delay, scene_);
      } else {
        square->BLOCK_DONT_TOUCH_ME(delay, scene_);
      }
    }
    // std::min needs both arguments of one type, and the unary plus makes the level an int.
    board_.BOARD_POP_SELECT_OLYMPIC_NOTICE(delay, scene_, std::min(+offer.level, kTopOlympicLevel));
    board_.BOARD_DEFAULT_FOCUS(0, scene_);
  }

  void endOtherGames(const CObjectBlock& host) {
    for (CObjectBlock* square : inGame().squares()) {
      // Squares with a count of 0 are skipped, so the removal effect is queued just for those that
      // were hosting.
      if (square == &host || square->getStructInfo().olympicCount == 0) continue;
      square->getStructInfo().olympicCount = 0;
      square->BLOCK_DELETE_OLYMPIC(kOlympicShowMs, scene_);
    }
  }

  void openGames(CObjectBlock& host, bool withFestival) {
    host.BLOCK_EFFECT_BLOCK_FIREWORKS(kOlympicShowMs, scene_);
    host.BLOCK_EFFECT_OLYMPIC(kOlympicShowMs, scene_);
    if (withFestival) {
      host.BLOCK_OPEN_BIGFESTIVAL(kOlympicShowMs, scene_);
    } else {
      host.BLOCK_OPEN_OLYMPIC(kOlympicShowMs, scene_);
    }
  }
};

}  // namespace

Dispatch dispatchTollMarkMessage(CSceneGame& scene, Packet& packet) {
  // Built on the first call and reused for later packets. A new handler has to be listed here to
  // be reached through this dispatch.
  static const MessageTable<TollMarkMessages> table{
      &TollMarkMessages::onMonopoly,       &TollMarkMessages::onOlympicOffer, &TollMarkMessages::onOlympicChanged,
      &TollMarkMessages::onOlympicRemoved, &TollMarkMessages::onFestivals,
  };
  return dispatchTo(table, scene, packet);
}

}  // namespace quenza
