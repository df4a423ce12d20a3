// CObjectPlayer: walks and forced moves.
#include "board/object_block.h"
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "board/pieces/piece_trail.h"
#include "engine/actions.h"
#include "game/popups/cicerone_ai.h"
#include "game/scene_game.h"
#include "rules/board_records.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

// Moves a piece over the board, either walking hop by hop or in one warp or flight. PLAYER_MOVE
// has move build a sequence whose callbacks advance m_curPos at each landing and end in moveEnd,
// which reports the arrival and gives the piece its place. PLAYER_FORCEMOVE sets m_curPos at once
// and reports after a fixed time instead. Pieces sharing a square are shifted by makeRoomOnSquare,
// then turned and shrunk bit by bit by leanOutOfCrowd. A pending salary or lucky item is shown
// once along the way.
struct Hop {
  float seconds;
  float height;
};
constexpr Hop kForcedHop{0.05f, 10};
constexpr Hop kHopOverStart{0.4f, 55};

constexpr int kSalaryDelayMs = 200;
constexpr int kTourNoticeDelayMs = 500;
constexpr int kLuckyEffectDelayMs = 1000;
constexpr int kWarpMs = 2000;
// The flight's steps of 0.4, 0.2 and 0.4 seconds together; change both at once.
constexpr int kFlightMs = 1000;
constexpr float kSkyHeight = 925;
constexpr float kMarkFadeSeconds = 0.1f;
constexpr std::array<float, kMaxSeats> kCrowdShifts{-10, 10, -20, 20};
constexpr float kLeanPerNeighbour = 10;  // degrees
constexpr float kLeanPerFrame = 4;
constexpr float kShrinkPerNeighbour = 0.08f;
constexpr float kShrinkPerFrame = 0.02f;

// The longer the way, the brisker the pace.
Hop hopOfWalk(int squares) {
  // A walk of 4 squares takes 0.8 seconds, one of 9 takes 1.35 and one of 12 takes 1.2.
  if (squares <= 4) return {0.2f, 40};
  return squares <= 9 ? Hop{0.15f, 30} : Hop{0.1f, 20};
}

int squareCount() { return inGame().getObjectBlockCount(); }

// Going back adds the count less 1 to avoid a negative remainder: with 32 squares, 0 leads to 31.
// The board must have squares.
int nextSquare(int square, bool reverse) { return (square + (reverse ? squareCount() - 1 : 1)) % squareCount(); }

// Adding the count covers a way past square 0: with 32 squares, from 30 forward to 2 is -28 + 32 =
// 4. Equal squares give 0.
int squaresBetween(int from, int to, bool reverse) {
  return ((reverse ? from - to : to - from) + squareCount()) % squareCount();
}

Vec2 centreOf(int square) { return inGame().getObjectBlock(square)->getBlockCenterByBoard(); }

Action* squashedSlide(float seconds, Vec2 to) {
  return act::spawn(act::moveTo(seconds, to),
                    act::sequence(act::scaleTo(seconds / 2, 0.6f, 0.3f), act::scaleTo(seconds / 2, 1)));
}

Action* cameraStep(const CObjectBoard& board, float seconds, Vec2 point) {
  return act::spawn(act::scaleTo(seconds, 1), act::moveTo(seconds, board.getDistanceByPoint(1, point)));
}

}  // namespace

// Some moves wait for the camera or a take-off, and others don't. One that the server's next move has overtaken would
// lead back.
void CObjectPlayer::OnMessage(defaulTel* message) {
  // The first argument of either command is its target. m_syncPos must therefore be set before the
  // message arrives: a move to 12 is dropped while m_syncPos is 20.
  const auto leadsBack = [this](const auto* arguments) { return arguments && std::get<0>(*arguments) != m_syncPos; };
  if (leadsBack(message->argumentsOf(&CObjectPlayer::PLAYER_MOVE))) return;
  if (leadsBack(message->argumentsOf(&CObjectPlayer::PLAYER_FORCEMOVE))) return;
  CStateMachine::OnMessage(message);
}

void CObjectPlayer::PLAYER_MOVE(int delay, CStateMachine* sender, int target, bool forced, bool reverse) {
  if (defer(Command::PlayerMove, &CObjectPlayer::PLAYER_MOVE, delay, sender, target, forced, reverse)) return;
  if (!inGame().getObjectBlock(target)) return;
  removeBalloon();
  // move picks the hop by this flag, so it is set first.
  m_bForceMove = forced;
  move(target, reverse);
  fadeTurnMarks(kMarkFadeSeconds);
  if (scriptMgr().GetUseInGameScirpt()) scriptSystem().StopProcess();
}

void CObjectPlayer::move(int target, bool reverse) {
  CObjectBoard* board = inGame().getObjectBoard();
  if (!board || !inGame().getObjectBlock(target)) return;
  // Counted from the last walk's target, which a forced move does not change.
  const Hop usualHop = hopOfWalk(squaresBetween(m_destPos, target, reverse));
  m_bReverse = reverse;
  m_destPos = target;

  std::vector<Action*> hops;
  std::vector<Action*> slides;
  std::vector<Action*> camera;
  // Starts at the square last landed on, so a walk overtaken in mid-hop goes on from there. If the
  // target is that square, there are no hops and moveEnd still runs.
  for (int square = m_curPos; square != target;) {
    square = nextSquare(square, reverse);
    const bool overStart = square == inGame().getMapData()->startSquare && target != 0;
    const Hop hop = m_bForceMove ? kForcedHop : overStart ? kHopOverStart : usualHop;
    const Vec2 centre = centreOf(square);
    // The first square gets no camera step, so the camera runs one square ahead of the local
    // player's piece: 5 hops have 4 steps, the first of them to the second square.
    if (m_pnum == kMySeat && !hops.empty()) camera.push_back(cameraStep(*board, hop.seconds, centre));
    hops.push_back(act::sequence(act::jumpTo(hop.seconds, centre, hop.height),
                                 act::call(this, &CObjectPlayer::moveSound),
                                 act::call(this, &CObjectPlayer::moveZorder)));
    slides.push_back(squashedSlide(hop.seconds, centre));
  }
  hops.push_back(act::call(this, &CObjectPlayer::moveEnd));

  // Must come before runAction, because it would stop the new walk as well.
  stopMoving();
  const float seconds = runAction(act::sequence(hops), kMotionTag)->getDuration();
  if (trail_) trail_->start(seconds);
  if (m_pPan && !slides.empty()) m_pPan->runAction(act::sequence(slides), kMotionTag);
  if (!camera.empty()) board->runAction(act::sequence(camera));
}

void CObjectPlayer::moveSound() const { playEffect(m_bForceMove ? SE::PieceHopFast : SE::PieceHop); }

void CObjectPlayer::moveZorder() {
  m_curPos = nextSquare(m_curPos, m_bReverse);
  calZorder();

  // With the start at 0, a forward walk shows the salary one hop early, on the last square;
  // showSalary empties m_salary, so the call on the start itself then does nothing.
  if (m_curPos == squareCount() - 1 || m_curPos == inGame().getMapData()->startSquare) showSalary();
  // Walking forward to 8, the mark is asked for on 7 and again on 8.
  if (m_curPos == m_destPos || nextSquare(m_curPos, false) == m_destPos) {
    inGame().getObjectBoard()->BOARD_ARRIVAL_MARK(0, this, m_destPos, false);
  }

  CObjectBlock& square = *inGame().getObjectBlock(m_curPos);
  square.blockBounce();
  if (trail_) trail_->markLanding(square);
}

void CObjectPlayer::showSalary() {
  const std::optional<SScUserMoneyState> money = std::exchange(m_salary, std::nullopt);
  CObjectBlock* start = inGame().getObjectBlock(inGame().getMapData()->startSquare);
  if (money && start) start->BLOCK_EFFECT_SALARY(kSalaryDelayMs, this, money->salary, m_pnum);
}

void CObjectPlayer::moveEnd() {
  m_bForceMove = false;
  showSalary();  // after a silence the way that is left can be too short to pass the start
  sceneGame().NET_DONE_MOVE_PLAYER(0, this);
  announceArrival();
  // The hops led to the centre of the square; this moves the piece to its share of it.
  takePlace();
  if (m_pnum == kMySeat) inGame().getObjectBoard()->BOARD_DEFAULT_FOCUS(0, this);
  if (trail_) trail_->stop();
  showLuckySkill(0);
  cCiceroneAi::sharedClass()->computingPlayingTips(m_pnum, m_curPos);
}

void CObjectPlayer::announceArrival() {
  CObjectBlock& square = *inGame().getObjectBlock(m_curPos);
  CObjectBoard& board = *inGame().getObjectBoard();
  if (square.getRule().type == SquareType::Island) {
    square.BLOCK_EFFECT_ISLAND(0, this);
    if (m_pnum == kMySeat) board.BOARD_POP_NOTICE(0, this, "popDesertIsland");
  } else if (square.getRule().type == SquareType::WorldTour) {
    square.BLOCK_EFFECT_TOUR(0, this);
    if (m_pnum == kMySeat) board.BOARD_POP_NOTICE(kTourNoticeDelayMs, this, "popArriveTourBlock");
  }
}

void CObjectPlayer::takePlace() {
  // Comes first, since standingPlace reads the shift it sets.
  makeRoomOnSquare();
  placeAt(standingPlace());
}

// The middle of a square is kept for the local player. A piece that is on its way takes its place when it arrives.
void CObjectPlayer::makeRoomOnSquare() {
  size_t shifted = 0;
  for (int seat = kMySeat + 1; seat < kMaxSeats; ++seat) {
    CObjectPlayer* piece = CSceneGame::CheckPlayerPNum(seat) ? inGame().getObjectPlayer(seat) : nullptr;
    if (!piece || piece->m_curPos != m_curPos) continue;
    // Shifts go out in seat order: two such pieces here stand at -10 and 10, and a third at -20.
    piece->crowdShift_ = {kCrowdShifts[shifted++], 0};
    // This piece is left to the caller, which may be sending it through the air.
    if (piece != this && !piece->getActionByTag(kMotionTag)) piece->placeAt(piece->standingPlace());
  }
}

void CObjectPlayer::leanOutOfCrowd() {
  const auto stands = [](CObjectPlayer* piece) {
    return piece && piece->getIsVisible() && !piece->getActionByTag(kMotionTag);
  };
  if (!activity_) return;
  float lean = 0;
  float scale = 1;
  // A piece in motion or hidden skips the loop and so straightens up step by step.
  for (int seat = 0; seat < kMaxSeats && stands(this); ++seat) {
    CObjectPlayer* other = inGame().getObjectPlayer(seat);
    if (other == this || !stands(other) || other->m_curPos != m_curPos) continue;
    // Leans away from each neighbour: at -10 with others at 0 and 10 it aims for -20 degrees and a
    // scale of 0.84.
    lean += other->crowdShift_.x < crowdShift_.x ? kLeanPerNeighbour : -kLeanPerNeighbour;
    scale -= kShrinkPerNeighbour;
  }
  const float now = activity_->getRotation();
  // At most 4 degrees a call, so -20 degrees from upright take five calls.
  activity_->setRotation(std::clamp(lean, now - kLeanPerFrame, now + kLeanPerFrame));
  // In motion the scale belongs to the running actions.
  if (!stands(this)) return;
  const float size = getScale();
  setScale(std::clamp(scale, size - kShrinkPerFrame, size + kShrinkPerFrame));
}

Vec2 CObjectPlayer::standingPlace() const { return centreOf(m_curPos) + crowdShift_; }

void CObjectPlayer::showLuckySkill(int panelDelay) {
  // Emptied on reading, so that an item is shown after one move only.
  const int skill = std::exchange(m_luckySkill, 0);
  if (skill <= 0) return;
  inGame().getObjectBoard()->BOARD_HUD_LUCKY_EFFECT(panelDelay, this, m_pnum, skill);
  if (CObjectBlock* island = islandSquare()) {
    island->BLOCK_LUCKY_EFFECT(kLuckyEffectDelayMs, this, m_pnum, skill, m_luckyValue);
  }
}

void CObjectPlayer::PLAYER_FORCEMOVE(int delay, CStateMachine* sender, int target, int kind) {
  if (defer(Command::PlayerForcemove, &CObjectPlayer::PLAYER_FORCEMOVE, delay, sender, target, kind)) return;
  const CObjectBlock* from = inGame().getObjectBlock(m_curPos);
  const CObjectBlock* to = inGame().getObjectBlock(target);
  if (!from || !to) return;
  stopMoving();
  removeBalloon();
  showSalary();  // no walk past the start will
  // From here standingPlace gives a point on the target, which warp and fly rely on; the square
  // being left was looked up before.
  m_curPos = target;
  makeRoomOnSquare();
  playEffect(SE::IslandFlight);
  kind == kWarp ? warp(*from, *to) : fly();
  sceneGame().NET_DONE_MOVE_PLAYER(kind == kWarp ? kWarpMs : kFlightMs, this);
  showLuckySkill(kLuckyEffectDelayMs);
}

// The piece is sucked into one square's black hole and, unseen at scale 0, goes to leap out of the other's white hole.
void CObjectPlayer::warp(const CObjectBlock& from, const CObjectBlock& to) {
  const Vec2 blackHole = from.getBlockOriginByBoard() + from.getBlackHolePoint();
  const Vec2 whiteHole = to.getBlockOriginByBoard() + to.getWhiteHolePoint();
  const Vec2 place = standingPlace();
  const float skew = from.getSideNumber() < 2 ? -45 : 45;

  Action* rise = act::easeSineOut(act::spawn(act::moveBy(0.25f, {0, 30}), act::scaleTo(0.25f, 1.4f)));
  Action* sink =
      act::easeBackOut(act::spawn(act::moveTo(0.7f, blackHole), act::skewTo(0.7f, skew, 0), act::scaleTo(0.7f, 0)));
  Action* leap =
      act::spawn(act::jumpTo(0.4f, place, 250), act::sequence(act::scaleTo(0.2f, 1.4f), act::scaleTo(0.2f, 1)));
  PLAYER_ACTIVITY_SUCCESS(0, this);
  // The skew is undone and the depth changed while the piece is at scale 0. The steps add up to
  // 2.05 seconds.
  runAction(act::sequence(rise, act::delay(0.3f), sink, act::delay(0.2f), act::moveTo(0.2f, whiteHole),
                          act::skewTo(0, 0, 0), act::call(this, &CObjectPlayer::calZorder), leap),
            kMotionTag);
  if (!m_pPan) return;
  // Hidden from 0.25 to 2.35 seconds, so the pan returns shortly after the piece has landed.
  m_pPan->runAction(
      act::sequence(act::delay(0.25f), act::hide(), act::moveTo(0.4f, place), act::delay(1.7f), act::show()),
      kMotionTag);
}

void CObjectPlayer::fly() {
  const Vec2 place = standingPlace();
  constexpr float kEaseRate = 5;
  runAction(act::sequence(act::easeIn(act::moveTo(0.4f, {getPosition().x, kSkyHeight}), kEaseRate),
                          act::moveTo(0.2f, {place.x, kSkyHeight}), act::easeIn(act::moveTo(0.4f, place), kEaseRate),
                          act::call(this, &CObjectPlayer::calZorder)),
            kMotionTag);
  if (!m_pPan) return;
  // Shown again after 1 second, just as the piece comes down.
  m_pPan->runAction(
      act::sequence(act::delay(0.4f), act::hide(), act::delay(0.2f), act::moveTo(0.4f, place), act::show()),
      kMotionTag);
}

// Kept for showSalary; a second record replaces the first, and refresh drops it.
void CObjectPlayer::PLAYER_READY_SALARY_MONEY(CStateMachine*, const SScUserMoneyState& state) { m_salary = state; }

}  // namespace quenza
