// Building the board, and its periodic work.
#include "board/object_board.h"

#include "base/log.h"
#include "board/board_context.h"
#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/pieces/object_player.h"
#include "engine/director.h"
#include "game/popups/ui_pop_up.h"
#include "game/ui_hud.h"
#include "rules/board_records.h"
#include "rules/rgn_info.h"
#include "state/global.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

using namespace board_context;

constexpr auto kDiscFile = "spr/GameCharPanColor.vxspr";
constexpr int kBackgroundDepth = -100;
constexpr float kShortestLoopSeconds = 1;

constexpr int kTicksPerCycle = 10000;
constexpr int kTidyTicks = 60;
constexpr int kRefreshTicks = 30;

// The board's depths, from back to front: the squares, their labels, the far squares' effects, the far pieces, the
// structures of the far and then of the near squares, the near pieces, and the near squares' effects.
struct DepthPlan {
  static constexpr int kPerStructures = 10;
  static constexpr int kPerEffects = 5;
  static constexpr int kGap = 20;

  explicit DepthPlan(int squareCount) : count(squareCount) {}

  // The top corner is 0; the left half of the board has the odd depths and the right half the even ones.
  int square(int index) const { return index < half ? count - 1 - 2 * index : std::max(0, 2 * (index - half)); }
  int rank(int index) const { return square(index) > half ? square(index) - half : square(index); }

  int count;
  int half = count / 2;
  int farEffects = CObjectBoard::kLabelDepth + 1;
  int farPieces = farEffects + kPerEffects * half + 1;
  int farStructures = farPieces + kGap;
  int nearStructures = farStructures + kPerStructures * half;
  int nearPieces = nearStructures + kPerStructures * half + 1;
  int nearEffects = nearPieces + kGap;
};

// A popup's layer outlives its layout, which removes itself when it closes.
void removeEmptyPopups(Node& parent) {
  for (const RefPtr<Node>& child : std::vector(parent.getChildren())) {
    if (dynamic_cast<CUIPopUp*>(child.get()) && child->getChildrenCount() == 0) child->removeFromParent();
  }
}

}  // namespace

CObjectBoard::CObjectBoard() = default;
CObjectBoard::~CObjectBoard() = default;

CObjectBoard* CObjectBoard::createBoard(int mapKind) {
  CObjectBoard* board = node();
  return board && board->initBoard(mapKind) ? board : nullptr;
}

bool CObjectBoard::init() {
  if (!m_parentNode) return false;
  setContentSize(kSize);
  setAnchorPoint(kAnchorCenter);
  setIgnoreAnchor(false);
  setScale(kBaseScale);
  setPosition(kDefaultPosition);
  setTouchUse(true);
  setTouchMode(TouchMode::Swallowing, kMenuTouchPriority);
  setIsTouchEnabled(true);
  return true;
}

bool CObjectBoard::initBoard(int mapKind) {
  inGame().setObjectBoard(this);
  if (!createBlock(mapKind)) {
    logError("The board of map {} cannot be built", mapKind);
    inGame().Init();
    inGame().setObjectBoard(nullptr);
    return false;
  }
  createBackground();
  createPrizePanel();
  createChatPopup();
  createDiceBtn();
  preloadDice();
  createGauge();
  for (int seat = 0; seat < kMaxSeats; ++seat) createPiece(seat);
  return true;
}

void CObjectBoard::createBackground() {
  Director::shared().setPanorama(this, readableRect(kBoardFile, "camera_rest", "Panorama"));
  auto* background = CCVxSpriteACT::spriteSceneWithFile(kBoardFile, "game_bg");
  if (!background) return;
  if (background->aniGetLength() >= kShortestLoopSeconds) background->playLooping();
  addChild(background, kBackgroundDepth);
}

bool CObjectBoard::createBlock(int mapKind) {
  const CRgnInfo* rules = global().getRgnInfo();
  const stMapRgnInfo* map = rules ? rules->GetMapRgnInfo(mapKind) : nullptr;
  if (!map) return false;
  const DepthPlan plan(map->squareCount);
  m_topPlayerZorder = plan.farPieces;
  m_bottomPlayerZorder = plan.nearPieces;

  for (int index = 0; index < map->squareCount; ++index) {
    // The server's square numbers index the registry, so it can have no gap.
    CObjectBlock* square = CObjectBlock::createBlock(mapKind, index);
    if (!square) return false;
    const bool far = square->isTopBlock();
    const int rank = plan.rank(index);
    square->setDepth(plan.square(index));
    square->setStructTagBase((far ? plan.farStructures : plan.nearStructures) + DepthPlan::kPerStructures * rank);
    square->setEffectTagBase((far ? plan.farEffects : plan.nearEffects) + DepthPlan::kPerEffects * rank);
    inGame().addObjectBlock(square);
    addChild(square, square->getDepth());
    square->BLOCK_INIT(0, this);
    if (!square->isInState(SquareState::Idle)) return false;  // its layout is missing
  }
  return true;
}

// An empty seat has a hidden piece, so that nobody has to ask whether there is one.
void CObjectBoard::createPiece(int seat) {
  const bool occupied = isOccupied(seat);
  const cPlayer& player = *global().GetPlayerInfo(occupied ? seat : kMySeat);
  CObjectPlayer* piece = CObjectPlayer::createPlayer(characterOf(player), player.GetPlayerColor(), seat);
  inGame().setObjectPlayer(seat, piece);
  if (!piece) return;
  piece->setIsVisible(occupied);
  addChild(piece, m_bottomPlayerZorder);
  piece->takePlace();
  piece->calZorder();

  auto* disc = CCVxSpriteACT::spriteMultiSceneWithFile(kDiscFile, 0);
  if (!disc) return;
  disc->setPosition(piece->getPosition());
  disc->setIsVisible(occupied);
  addChild(disc, m_bottomPlayerZorder - 1);
  piece->m_pPan = disc;
}

void CObjectBoard::Execute() {
  if (++frameCounter_ > kTicksPerCycle) frameCounter_ = 0;
  if (isInState(BoardState::Created)) return changeState(BoardState::Running);
  if (!isInState(BoardState::Running)) return;

  if (frameCounter_ % kTidyTicks == 0) {
    restorePrizePanel();
    removeEmptyPopups(stage());
    removeEmptyPopups(*this);
  }
  for (int seat : occupiedSeats()) {
    if (frameCounter_ % kRefreshTicks == 0) refreshSeat(seat);
    updateHeldCard(seat);
    if (CObjectPlayer* piece = inGame().getObjectPlayer(seat)) piece->leanOutOfCrowd();
  }
  updateGauge();
}

// A salary is already in the seat's cash while the piece still walks towards it.
void CObjectBoard::refreshSeat(int seat) {
  const CObjectPlayer* piece = inGame().getObjectPlayer(seat);
  if (getGameOver() || (piece && piece->isSalaryPending())) return;
  BOARD_CHANGE_HUD_MONEY(0, this, seat);
  if (CUIHud* panel = getHud(seat)) panel->setRanking();
  setNowMoneySpr(seat);
}

}  // namespace quenza
