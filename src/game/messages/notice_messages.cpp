// Messages that only tell: why a player could not act, and who is one square short of winning.
#include <algorithm>

#include "board/board_sprites.h"
#include "game/ending_art.h"
#include "game/messages/board_handler.h"
#include "game/messages/end_threat.h"
#include "protocol/game/notice_records.h"
#include "rules/room_rules.h"
#include "shell/scene_manager.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

// The default for a notice that other players are not told about. It has to differ from every
// Bubble value used in the table.
constexpr int kNoBubble = -1;

// The player concerned reads the popup; the others see the bubble over that player's piece.
struct Notice {
  NoticeReason reason;
  // When empty, the player concerned gets no popup, and no bubble takes its place.
  std::string_view popup;
  int bubble = kNoBubble;
  // When set, the bubble stays until another replaces it, instead of going after kBubbleMs.
  bool bubbleStays = false;
};

// Looked up by reason, and the first match wins, so a reason should have one row. The reasons that
// onNotice handles in its own cases have no row here.
constexpr Notice kNotices[]{
    {NoticeReason::OtherHasNoMoney, "", Bubble::NoMoney},
    {NoticeReason::NoMoneyForOlympic, "popNoMoneyOlympic", Bubble::NoMoney},
    {NoticeReason::NoCityForOlympic, "popNoCityOlympic"},
    {NoticeReason::ChoosingFreeBuild, "", Bubble::ChoosingFreeBuild, true},
    {NoticeReason::NoCityToBuildOn, "popNoCityBuild", Bubble::NoCityToBuildOn},
    {NoticeReason::NoMoneyToBuild, "popNoMoneyBuild", Bubble::NoMoney},
    {NoticeReason::NoMoneyToBuy, "popNoMoney", Bubble::NoMoney},
    {NoticeReason::NoCityToAttack, "popNoCityAttack", Bubble::NoCityToAttack, true},
    {NoticeReason::NoCityToExchange, "popNoCityChange", Bubble::NoCityToExchange, true},
    {NoticeReason::NoCityToGive, "popNoCityTrans", Bubble::NoCityToGive, true},
    {NoticeReason::NoMoneyToTravel, "popNoMoneyArriveTour", Bubble::NoMoneyToTravel},
    {NoticeReason::NoMoneyForTakeover, "popNoMoneyTakeover", Bubble::NoMoney},
};

// How one kind of threat is presented. The banner differs between the player about to win and the
// others, while the bubble is the same for both.
struct ThreatLook {
  int bubble;
  int myBanner;  // multi-scenes of the warning file
  int othersBanner;
  GUIDETYPE tip;
};

// By EndThreat::Kind.
constexpr ThreatLook kThreatLooks[]{
    {.bubble = Bubble::TripleThreat, .myBanner = 10, .othersBanner = 7, .tip = GUIDETYPE::None},
    {.bubble = Bubble::LineThreat, .myBanner = 9, .othersBanner = 6, .tip = GUIDETYPE::NearLineMonopoly},
    {.bubble = Bubble::TourismThreat, .myBanner = 11, .othersBanner = 8, .tip = GUIDETYPE::NearTourismMonopoly},
};

// Nothing here changes balances, owners or turns. The handlers pick popups, bubbles, flashes and
// banners by whether the message concerns the local player.
class NoticeMessages : public BoardHandler {
 public:
  using BoardHandler::BoardHandler;

  void onNotice(const SScGameNotice& notice) {
    switch (notice.reason) {
      case NoticeReason::NoMoney: return showBubble(notice.serverSeat, Bubble::NoMoney, kBubbleMs);
      case NoticeReason::NoMoneyToBet: return showBubble(notice.serverSeat, Bubble::NoMoneyToBet, kBubbleMs);
      case NoticeReason::NoOlympicHost: return board_.BOARD_POP_CHANCECARD_NOTICE(0, scene_, "popNoCityMoveOlympic");
      case NoticeReason::ThirdDouble:
        // Other players get no sign of a third double from this handler.
        if (isMe(notice.serverSeat)) board_.BOARD_POP_NOTICE(0, scene_, "popTripleBouble");
        return;
      default: return showPopupOrBubble(notice.serverSeat, notice.reason);
    }
  }

  // The server names the seat and the square, and the client works out from its own board which
  // kind of ending is near. If it finds none, the message is accepted and nothing is shown.
  bool onEndThreat(const SScEndThreat& warning) {
    if (!hasClientSeat(warning.serverSeat) || !squareAt(warning.square)) return refuse();
    if (scene_->getInVisibleProcess()) return false;
    // The board is judged from the warned player's seat, not the local one, so the squares of that
    // player's team count as held.
    const auto threat = findEndThreat(boardAsSeenBy(seatOf(warning.serverSeat)), map_.side, warning.square);
    if (threat) showThreat(*threat, isMe(warning.serverSeat));
    return true;
  }

  // The casino messages show nothing. Their handlers merely report whether the client is currently
  // displaying the game.
  bool onCasinoStart(const SScCasinoGameStart&) { return !scene_->getInVisibleProcess(); }
  bool onCasinoResult(const SScCasinoGameResult&) { return !scene_->getInVisibleProcess(); }
  void onRemark(const SScGameRemark&) {}

 private:
  // A reason without a row is ignored. NoCityForOlympic has a popup but no bubble, so the others
  // see nothing, and ChoosingFreeBuild is the reverse.
  void showPopupOrBubble(int serverSeat, NoticeReason reason) {
    const auto* notice = std::ranges::find(kNotices, reason, &Notice::reason);
    if (notice == std::end(kNotices)) return;
    if (isMe(serverSeat)) {
      if (!notice->popup.empty()) board_.BOARD_POP_CHANCECARD_NOTICE(0, scene_, notice->popup);
    } else if (notice->bubble != kNoBubble) {
      showBubble(serverSeat, notice->bubble, notice->bubbleStays ? kUntilReplaced : kBubbleMs);
    }
  }

  // The entries carry no square number, so their position stands for it. They must stay in board
  // order, because the positions found in them are used with squareAt later.
  static std::vector<ThreatSquare> boardAsSeenBy(int seat) {
    std::vector<ThreatSquare> squares;
    for (const CObjectBlock* square : inGame().squares()) {
      const stSTRUCT_INFO& state = square->getStructInfo();
      squares.push_back({.type = square->getRule().type,
                         .group = square->getRule().colourGroup,
                         .held = state.owned && CObjectBoard::IsMyAndTeamStruct(state, seat),
                         .monopoly = state.monopoly != 0});
    }
    return squares;
  }

  void showThreat(const EndThreat& threat, bool mine) {
    // The kind is used directly as an index, so a new kind needs a row at the same place in the
    // table, or this reads past its end.
    const ThreatLook& look = kThreatLooks[static_cast<int>(threat.kind)];
    // The squares still needed flash red and carry the bubble, and those already held flash
    // yellow. The indices come from the same board, so the squares are used without a null check.
    for (const int index : threat.missing) {
      squareAt(index)->BLOCK_GAMEOVER_WARNING(0, scene_, WarningFlash::Red);
      squareAt(index)->BLOCK_ALARM(0, scene_, look.bubble, kBubbleMs);
    }
    for (const int index : threat.held) squareAt(index)->BLOCK_GAMEOVER_WARNING(0, scene_, WarningFlash::Yellow);
    CCVxSpriteACT* banner = playOnce(kFinishWarningFile, mine ? look.myBanner : look.othersBanner, kWorldCenter);
    scene_->addChildWithZorderTag(banner, GameLayer::Other);
    // The tip is for the player about to win, and just on the easy map at the easy stake. A triple
    // threat has no tip.
    if (mine && look.tip != GUIDETYPE::None && room().stake == kEasyStake && room().mapKind == kEasyMap)
      showTip(look.tip);
  }
};

}  // namespace

Dispatch dispatchNoticeMessage(CSceneGame& scene, Packet& packet) {
  static const MessageTable<NoticeMessages> table{
      &NoticeMessages::onNotice,       &NoticeMessages::onEndThreat, &NoticeMessages::onCasinoStart,
      &NoticeMessages::onCasinoResult, &NoticeMessages::onRemark,
  };
  return dispatchTo(table, scene, packet);
}

}  // namespace quenza
