// The road of a turn: play order, whose turn it is, dice and moves.
#include <algorithm>

#include "game/ending_art.h"
#include "game/messages/board_handler.h"
#include "game/popups/cicerone_ai.h"
#include "game/ui_hud.h"
#include "protocol/game/turn_records.h"
#include "shell/scene_manager.h"
#include "state/sprite_files.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

// Limits for warnOfTheEnd, each inclusive: the turn warning starts at 3 turns left, the time
// warning at 180 seconds, and the hurry music at 10 turns or 180 seconds.
constexpr int kWarningTurns = 3;
constexpr int kHurryTurns = 10;
constexpr int kWarningSeconds = 180;

// Milliseconds.
constexpr int kOpeningWithCameraTour = 3000;
constexpr int kOpening = 1500;
constexpr int kOrderRevealDelay = 500;
constexpr int kOrderCloseDelay = 3000;
constexpr int kLuckyEffectInterval = 500;
constexpr int kArrivalMarkDelay = 1500;
constexpr int kRefocusTime = 700;
constexpr int kForcedMarkTime = 900;
constexpr int kIslandEffectDelay = 1000;
constexpr int kMsPerSecond = 1000;

// Where the throw will lead, for the mark that shows it before the server has said so.
int destinationOf(const SScDiceResult& result, int from, const SeatBuffs& buffs) {
  // Reversing wins over doubling: a throw of 5 with both active goes 5 back, not 10.
  int64_t distance = result.sum();
  if (buffs.moveReverse || result.luckySkillIds[SScDiceResult::kReversingSkill] != 0) {
    distance = -distance;
  } else if (buffs.doubleMove || result.luckySkillIds[SScDiceResult::kDoublingSkill] > 0) {
    distance *= 2;
  }
  const int count = inGame().getObjectBlockCount();
  // The remainder of a negative number is negative in C++, so count is added and the remainder
  // taken again. On a board of 32, going 5 back from square 2 gives -3, then 29; going 12 on from
  // square 30 gives 10.
  return static_cast<int>(((from + distance) % count + count) % count);
}

// Flight time in milliseconds, taken from the longer of the ship's two scripts, so neither half is
// cut off. Scripts of 1.2 and 1.5 seconds give 1500. Without the sprite the flight waits for
// nothing.
int takeOffTime() {
  const auto* ship = CCVxSpriteACT::spriteWithFile(kTourFile);
  if (!ship) return 0;
  return static_cast<int>(kMsPerSecond * std::max(ship->getScriptDelay("spaceship_c_back", "PlayerStart"),
                                                  ship->getScriptDelay("spaceship_c_front", "PlayerStart")));
}

// Hides the board, so it waits while the player is asked something.
class EndWarning : public CCVxSpriteACT {
 public:
  QZ_NODE(EndWarning)
  bool init(std::string_view multiScene) {
    if (!initMultiSceneWithFile(fileHolding(kFinishWarningFile, multiScene), multiScene)) return false;
    setName(std::string(multiScene));
    setPosition(kWorldCenter);
    setVolatilize(true);
    playAnimation();
    return true;
  }

  // Runs each frame and looks through the direct children of the scene and of the board for a
  // question. The mask drops the low eight bits of a tag, leaving the layer to compare.
  void update(float dt) override {
    // The whole layer counts, since the tag of the dice's sum shares its bit.
    const auto isQuestion = [](const Node* child) { return (child->getTag() & ~0xff) == Tag(GameLayer::Decision); };
    const auto asks = [&](const Node& holder) { return std::ranges::any_of(holder.getChildren(), isQuestion); };
    setIsVisible(!asks(sceneGame()) && !asks(*inGame().getObjectBoard()));
    // While a question is up, the animation is held at time 0 instead of advancing, so the warning
    // plays from its beginning once the question has gone.
    getIsVisible() ? CCVxSpriteACT::update(dt) : aniSetTime(0);
  }
};

// Handlers for the steps of a turn, which lean on state left by earlier messages.
// onOrderCardsOffered records the first seat, which openingDelay uses to find out whether the
// opening is still running. onTurnOwner stores the turns left, which the same check compares with
// the limit. onDiceResult counts doubles in a row, and offerMyThrow picks its tip by that count.
class TurnMessages : public BoardHandler {
 public:
  using BoardHandler::BoardHandler;

  void onTurnChange(const SScTurnChange& change) {
    const int seat = seatOf(change.serverSeat);
    // While the order cards are being offered or picked, the turn timers stay as they are and open
    // questions are kept.
    if (change.state != TurnState::OrderOffered && change.state != TurnState::OrderPicking) {
      restartTimers(change, seat);
      if (myPlayer().state.autoPlay == AutoPlayMode::On) scene_->removeQuestions();
    }
    // Done for every state, so squares and popups of the previous step don't stay selectable in
    // the next one.
    leaveSelectionMode();
    scene_->setTurnTime(static_cast<float>(change.seconds));
    if (change.state == TurnState::OrderDecided) {
      board_.BOARD_DECIDED_PLAY_TURN_ANI(kOrderRevealDelay, scene_);
      board_.BOARD_DECIDED_PLAY_TURN_ANI_END(kOrderCloseDelay, scene_);
    }
    cCiceroneAi::sharedClass()->computingPlaying(seat, change.state);
  }

  void onOrderCardsOffered(const SScOrderCardsOffered& offer) {
    const stETC_ROOM_INFO& extra = *global().getEtcRoomInfo();
    // Searches down from the last place for the seat that starts, and ends at 0 when none matches.
    // The loop below then walks the order in a circle from there: with four seats, an order of 2,
    // 0, 3, 1 and first seat 3, the places go to 3, 1, 2, 0.
    int first = kMaxSeats - 1;
    while (first > 0 && extra.playOrder[first] != offer.firstServerSeat) --first;
    for (int place = 0; place < kMaxSeats; ++place) {
      const int seat = seatOf(extra.playOrder[(first + place) % kMaxSeats]);
      if (seat == kNoSeat) break;
      CObjectPlayer* piece = pieceOnSeat(seat);
      if (!piece) continue;
      piece->m_orderIndex = place;
      // Kept for firstPiece, on which the opening delay and the turn announcement depend.
      if (place == 0) scene_->getTurnMemory().firstSeat = seat;
    }
    board_.BOARD_POP_DECISION_PLAY_TURN(0, scene_, room().playerCount, seatOf(offer.firstServerSeat));
  }

  bool onOrderCardPicked(const SScOrderCardPicked& pick) {
    // A seat with no client seat is refused before the card is shown.
    if (!hasClientSeat(pick.serverSeat)) return refuse();
    board_.BOARD_DECIDED_PLAY_TURN(0, scene_, seatOf(pick.serverSeat), pick.card);
    return true;
  }

  void onTurnOwner(const SScTurnOwner& turn) {
    const int seat = seatOf(turn.serverSeat);
    board_.setNowTurnPNum(seat);
    if (board_.isPickingTransferTarget()) board_.endTransferPick();
    // Has to come before announceTurn: it stores the turns left, and openingDelay compares them
    // with the room's turn limit.
    showClock(turn);
    // Without a known first piece the turn is not announced, but the pieces and the clock are
    // still brought up to date.
    if (firstPiece()) announceTurn(seat);
    for (const SeatedPlayer& player : seatedPlayers()) {
      if (!player.piece) continue;
      player.piece->delAlarmMessage();
      // The owner's piece is made active and every other seated piece inactive, so just one stands
      // out.
      player.seat == seat ? player.piece->PLAYER_ACTIVE(0, scene_) : player.piece->PLAYER_DEACTIVE(0, scene_);
    }
    warnOfTheEnd(turn);
  }

  void onThrowOffer(const SScThrowOffer& offer) {
    CObjectPlayer* piece = pieceOf(offer.serverSeat);
    showLuckyItem(offer.serverSeat, offer.luckySkillId);
    board_.setGameStarted(true);
    // The local player gets the dice button; for anyone else's throw it is hidden, and the alarm
    // over the thrower's piece is dropped after a double.
    if (isMe(offer.serverSeat)) return offerMyThrow(offer, piece);
    board_.BOARD_INVISIBLE_DICE_BTN(0, scene_);
    if (piece && offer.afterDouble) piece->delAlarmMessage();
  }

  void onDiceResult(const SScDiceResult& result) {
    const int seat = seatOf(result.serverSeat);
    CObjectPlayer* piece = pieceOnSeat(seat);
    if (piece) piece->PLAYER_ACTIVITY_DICE(0, scene_);
    board_.BOARD_STOP_TIMER(0, scene_);
    board_.BOARD_INVISIBLE_DICE_BTN(0, scene_);
    showLuckyItems(result);

    board_.BOARD_DICE_THROW(0, scene_, result.steps[0], result.steps[1], seat, result.cardThrow);
    // A throw that leaves the piece on the island moves nothing, so no arrival mark is queued.
    if (result.kind != ThrowKind::StaysOnIsland) {
      // Uses the position before the move, as the piece has not moved yet. Without a piece the
      // mark falls back to square 0.
      const int square = piece ? destinationOf(result, piece->m_curPos, playerOf(result.serverSeat)->state.buffs) : 0;
      board_.BOARD_ARRIVAL_MARK(kArrivalMarkDelay, scene_, square, true);
    }
    // Standing on the island square is not enough: island turns must remain, which tells a held
    // piece from one that merely stopped there.
    if (piece && isIsland(piece->m_curPos) && piece->m_islandTurns > 0) showIslandOutcome(result, *piece);
    if (CUIHud* panel = board_.getHud(seat); panel && result.boosterUsed) panel->playEffectDoubleBooster();

    if (seat != kMySeat) return;
    if (result.boosterUsed) myPlayer().diceBoosterCount = 0;
    // Counts consecutive doubles of the local player: double, double, plain gives 1, 2, 0.
    myPlayer().doublesInARow = result.isDouble ? myPlayer().doublesInARow + 1 : 0;
  }

  bool onPieceMove(const SScPieceMove& move) {
    CObjectPlayer* piece = pieceOf(move.serverSeat);
    CObjectBlock* destination = squareAt(move.square);
    if (!piece || !destination) return refuse();
    // The synced position takes the destination at once, while the visible move is still queued
    // with a delay.
    piece->m_syncPos = move.square;

    const bool flies = move.kind == MoveKind::Flight;
    // The delay adds up the steps before the piece moves. A flight with a take-off of 1500 ms on a
    // zoomed board refocuses at 1500 and moves at 2200; a walk on an unzoomed board starts at 0.
    int delay = flies ? takeOffTime() : 0;
    if (board_.getScale() != CObjectBoard::kBaseScale) {
      board_.BOARD_DEFAULT_FOCUS(delay, scene_);
      delay += kRefocusTime;
    }
    if (flies) board_.BOARD_ARRIVAL_MARK(0, scene_, move.square, true);
    piece->PLAYER_MOVE(delay, scene_, move.square, flies, move.reverse);
    if (isMe(move.serverSeat)) showArrivalTip(*destination);
    return true;
  }

  bool onForcedMove(const SScForcedMove& move) {
    CObjectPlayer* piece = pieceOf(move.serverSeat);
    CObjectBlock* destination = squareAt(move.square);
    if (!piece || !destination) return refuse();
    piece->m_syncPos = move.square;
    piece->PLAYER_FORCEMOVE(0, scene_, move.square, static_cast<int>(move.kind));
    board_.BOARD_ARRIVAL_MARK(0, scene_, move.square, true);
    // Takes away the mark set just above after 900 ms, since its last argument is false.
    board_.BOARD_ARRIVAL_MARK(kForcedMarkTime, scene_, move.square, false);
    if (isIsland(move.square)) destination->BLOCK_EFFECT_ISLAND(kIslandEffectDelay, scene_);
    return true;
  }

 private:
  bool isIsland(int square) const { return square == map_.islandSquare; }
  CObjectPlayer* firstPiece() const { return pieceOnSeat(scene_->getTurnMemory().firstSeat); }

  // How long the opening animations keep the game's first turn waiting; 0 on every other turn.
  int openingDelay() const {
    if (scene_->getTurnMemory().rejoined) return 0;
    // The opening counts just while no turn has been used up and the first player's piece still
    // stands on square 0. Once that piece has moved on, this gives 0.
    if (room().turnsLeft != room().turnLimit || !firstPiece() || firstPiece()->m_curPos != 0) return 0;
    return toursTheFestivals() ? kOpeningWithCameraTour : kOpening;
  }

  void restartTimers(const SScTurnChange& change, int seat) {
    // Stopping comes before the seat check, so it works for an invalid seat too.
    if (change.stopsTimers) return board_.BOARD_STOP_TIMER(0, scene_);
    if (!CSceneGame::CheckPlayerPNum(seat)) return;
    const int delay = openingDelay();
    // The opening's wait is taken off the turn's time in whole seconds: 30 seconds become 27 after
    // 3000 ms and 29 after 1500 ms, as the division drops the half second.
    board_.BOARD_CHANGE_TURN(delay, scene_, seat, int64_t{change.seconds} - delay / kMsPerSecond);
    if (seat == kMySeat) scene_->removeLayers({GameLayer::Information});
  }

  // Clears what a choice leaves behind: the dark backdrop, the popups on the decision layer and
  // the marks on squares. Squares already idle get no new command.
  void leaveSelectionMode() {
    board_.removeChildWithTag(BoardTag::DarkBackdrop);
    board_.removeChildByFrontBitTag(GameLayer::Decision);
    for (CObjectBlock* square : inGame().squares()) {
      if (!square->isInState(SquareState::Idle)) square->BLOCK_IDLE(0, scene_);
    }
  }

  void showClock(const SScTurnOwner& turn) {
    global().getRoomInfo()->turnsLeft = static_cast<uint16_t>(turn.turnsLeft);
    global().getRoomInfo()->secondsLeft = static_cast<uint16_t>(turn.secondsLeft);
    // A turn that began during an absence is told late, when the board's own clock knows better.
    const int64_t left = turn.secondsLeft;
    // If the message says 55 seconds but the board's clock has run down to 40, the board keeps 40.
    // Outside that case the server's value is taken as it is.
    board_.setSecondsLeft(scene_->getInVisibleProcess() ? std::min(left, board_.getSecondsLeft()) : left);
    board_.BOARD_CHANGE_PANNEL_TURN(0, scene_);
    board_.BOARD_CHANGE_PANNEL_TIME(0, scene_);
  }

  void announceTurn(int seat) {
    const int delay = openingDelay();
    // The focus is reset at once just when there is no opening, so the opening's camera work is
    // not interrupted.
    if (delay == 0) board_.BOARD_DEFAULT_FOCUS(0, scene_);
    if (seat != kMySeat) return;
    // The scene's own commands would go to the script in the tutorial, so only a sound that has to wait is one.
    delay > 0 ? scene_->INGAME_PLAY_SOUND(delay, scene_, SE::MyTurn) : playEffect(SE::MyTurn);
    board_.BOARD_POP_CHATTING_WARNING_MYTURN(delay, scene_);
  }

  void warnOfTheEnd(const SScTurnOwner& turn) {
    CSceneGame::TurnMemory& memory = scene_->getTurnMemory();
    const bool timeIsShort = turn.secondsLeft <= kWarningSeconds;
    // The two warnings are independent, and one message can trigger both. The hurry music below is
    // asked for on every message within its limits.
    if (turn.turnsLeft <= kWarningTurns) warnOnce(memory.turnWarningShown, SE::TurnLimit, "EndWarning_2");
    if (timeIsShort) warnOnce(memory.timeWarningShown, SE::TimeLimit, "EndWarning_1");
    if (turn.turnsLeft <= kHurryTurns || timeIsShort) scene_->playHurryMusic();
  }

  void warnOnce(bool& shown, SE sound, std::string_view effect) {
    // Sets the flag and returns its old value in one step. The reference points into the scene's
    // turn memory, so the warning stays spent for later messages.
    if (std::exchange(shown, true)) return;
    playEffect(sound);
    scene_->addChildWithZorderTag(EndWarning::node(effect), GameLayer::Ending);
  }

  void offerMyThrow(const SScThrowOffer& offer, CObjectPlayer* piece) {
    const int delay = openingDelay();
    board_.BOARD_VISIBLE_DICE_BTN(delay, scene_);
    // As in announceTurn, the view is left alone while the opening runs.
    if (delay == 0) board_.BOARD_DEFAULT_FOCUS(0, scene_);
    if (piece && offer.leftIsland) piece->PLAYER_ESCAPE_ISLAND_ALARM(0, scene_, false);
    if (piece && offer.afterDouble) {
      playEffect(SE::MyTurn);
      piece->PLAYER_ALARM(0, scene_, Bubble::ThrowAgain, kBubbleMs);
      piece->PLAYER_ACTIVE(0, scene_);
    }
    // onDiceResult has already counted the last throw. With 0 or 1 doubles in a row the plain tip
    // is shown; with 2 the next double would be the third, so its tip is shown instead.
    showTipInEasyMode(myPlayer().doublesInARow <= 1 ? GUIDETYPE::Throw : GUIDETYPE::ThirdDouble);
  }

  void showLuckyItems(const SScDiceResult& result) {
    for (int i = 0, delay = 0; i < SScDiceResult::kLuckySkillCount; ++i) {
      const int skill = result.luckySkillIds[i];
      // Empty slots take up no time: skills 7, 0, 9 are shown at 0 and 500 ms, not at 0 and 1000.
      if (skill <= 0) continue;
      showLuckyItem(result.serverSeat, skill, delay);
      delay += kLuckyEffectInterval;
    }
  }

  static void showArrivalTip(const CObjectBlock& square) {
    const stSTRUCT_INFO& info = square.getStructInfo();
    const SquareType type = square.getRule().type;
    // Warns about a resort owned by someone outside the local player's side. The island tip below
    // needs a square with no owner.
    if (info.owned && isTouristSquare(type) && !CObjectBoard::IsMyAndTeamStruct(info, kMySeat)) {
      showTipInEasyMode(GUIDETYPE::RivalResort);
    } else if (!info.owned && (type == SquareType::Island || type == SquareType::SpaceIsland)) {
      showTipInEasyMode(GUIDETYPE::Island);
    }
  }

  void showIslandOutcome(const SScDiceResult& result, CObjectPlayer& piece) {
    const bool stays = result.kind == ThrowKind::StaysOnIsland;
    // Leaving the island without a card has no message here. Staying shows a bubble, and leaving
    // by card shows the escape alarm first.
    if (!stays && !result.leftIslandByCard) return;
    if (!stays) piece.PLAYER_ESCAPE_ISLAND_ALARM(0, scene_, true);
    // The bubble tells the others' fate; the local player's own piece gets none.
    if (piece.getPnum() == kMySeat) return;
    piece.PLAYER_ALARM(0, scene_, stays ? Bubble::StillStuck : Bubble::EscapedByCard, kBubbleMs);
  }
};

}  // namespace

Dispatch dispatchTurnMessage(CSceneGame& scene, Packet& packet) {
  // Built once, on the first packet, and shared by later calls.
  static const MessageTable<TurnMessages> table{
      &TurnMessages::onTurnChange, &TurnMessages::onOrderCardsOffered, &TurnMessages::onOrderCardPicked,
      &TurnMessages::onTurnOwner,  &TurnMessages::onThrowOffer,        &TurnMessages::onDiceResult,
      &TurnMessages::onPieceMove,  &TurnMessages::onForcedMove,
  };
  return dispatchTo(table, scene, packet);
}

}  // namespace quenza
