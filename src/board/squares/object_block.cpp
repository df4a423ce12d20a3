// A square's creation, its place on the board and its prices.
#include "board/object_block.h"

#include "base/log.h"
#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "board/squares/square_status.h"
#include "board/squares/structure.h"
#include "game/scene_game.h"
#include "rules/ability.h"
#include "rules/rgn_info.h"
#include "state/global.h"

namespace quenza {
namespace {

constexpr std::string_view kIdleActivity = "activity_Idle";

struct Side {
  std::string_view cornerLayout;
  std::string_view layout;
  Vec2 standingPoint;
};

// Indexed by getSideNumber(), and its size also limits the index in createBlock(). The standing
// point serves the squares between corners; a corner uses the middle of its idle bounds.
constexpr std::array<Side, 4> kSides{{
    {"nObjBlockB", "nObjBlockLB", {54, 45}},
    {"nObjBlockL", "nObjBlockLT", {54, 60}},
    {"nObjBlockT", "nObjBlockRT", {79, 61}},
    {"nObjBlockR", "nObjBlockRB", {79, 49}},
}};

int stake() { return global().getRoomInfo()->stake; }

}  // namespace

// Even-odd test: counts the edges crossed by a ray from the point towards larger x, and an odd
// count means inside. For the square (0,0) to (10,10) and the point (4,5), the edge at x = 10
// flips the result and the edge at x = 0 does not, so the answer is true. An empty polygon gives
// false.
bool InsidePolygon(std::span<const Vec2> corners, Vec2 point) {
  bool inside = false;
  for (size_t i = 0; i < corners.size(); ++i) {
    const Vec2 to = corners[i];
    const Vec2 from = i == 0 ? corners.back() : corners[i - 1];
    // Skips edges that do not span the point's height. That includes level ones, so the division
    // below cannot meet from.y equal to to.y. A corner at exactly this height counts as not above
    // it, so that a ray through it is not counted twice on a side that runs on.
    if ((from.y > point.y) == (to.y > point.y)) continue;
    if (point.x < to.x + (from.x - to.x) * (point.y - to.y) / (from.y - to.y)) inside = !inside;
  }
  return inside;
}

CObjectBlock::CObjectBlock() : status_(std::make_unique<SquareStatus>(*this)) {}

CObjectBlock::~CObjectBlock() = default;

bool CObjectBlock::init() {
  setContentSize(CObjectBoard::kSize);
  setTouchUse(true);
  setTouchMode(TouchMode::Swallowing, kMenuTouchPriority);
  setIsTouchEnabled(true);
  return true;
}

CObjectBlock* CObjectBlock::createBlock(int mapKind, int index) {
  const CRgnInfo* rules = global().getRgnInfo();
  const stMapRgnInfo* map = rules ? rules->GetMapRgnInfo(mapKind) : nullptr;
  // The index has to fit both the map's own count and four full sides: with a side of 8, nothing
  // from 32 up is accepted, even if squareCount is larger.
  if (!map || index < 0 || index >= std::min(map->squareCount, map->side * static_cast<int>(kSides.size()))) {
    return nullptr;
  }
  // The square comes back without its tile or its place; initBlock() supplies both, using the
  // index set here.
  CObjectBlock* square = node();
  square->mapKind_ = mapKind;
  square->index_ = index;
  square->sideLength_ = map->side;
  return square;
}

// Returns the square to an unowned, unbuilt state and draws it afresh, so it can run more than
// once. It fails just when the layout does not load. Without an idle sprite it still returns true,
// so mainSprite_ may be null after success and its users have to check.
bool CObjectBlock::initBlock() {
  removeAllChildren();
  // The labels come off while the old status still exists. removeAllChildren() reaches the
  // square's own children, not what was added to the board.
  status_->labels().removeFromBoard();
  status_ = std::make_unique<SquareStatus>(*this);
  eventSprite_.reset();
  m_StructInfo = {};
  shownResortLevel_ = 0;
  m_FestivalPending = markedForSale_ = false;

  const Side& side = kSides[getSideNumber()];
  if (!activityFromMultiScene(kBoardFile, isCorner() ? side.cornerLayout : side.layout)) return false;
  mainSprite_ = getActivitySpr(kIdleActivity);
  if (!mainSprite_) return true;

  // The tile is drawn in board co-ordinates: where it lies there is where the square goes.
  mainSprite_->setScene(index_, false);
  const Rect tile = mainSprite_->aniGetBoundingRect();
  mainSprite_->adjustContentWithBound(tile, {});
  setPosition(tile.origin);
  // Has to follow setPosition(), because it records the current position as the rest point that
  // raising and settling refer to.
  initBlockObjPosition();
  addChild(mainSprite_);
  return true;
}

void CObjectBlock::initBlockObjPosition() {
  basePoint_ = getPosition();
  for (const Structure& structure : structures()) {
    const _stateSprite* start = getEffect(structure.effect, kEffectStart);
    // The effect's bound is relative to the square: a base of (100, 200) and an origin of (12, 30)
    // give the board point (112, 230). A structure without a start effect gets (0, 0).
    structPoints_[static_cast<size_t>(structure.kind)] = start ? basePoint_ + start->bound.origin : Vec2{};
  }
}

Vec2 CObjectBlock::getBlockCenterByBlock() const {
  const _stateSprite* idle = getActivity(kIdleActivity);
  if (!idle) return {};
  return isCorner() ? Vec2{idle->bound.size.width / 2, idle->bound.size.height / 2}
                    : kSides[getSideNumber()].standingPoint;
}

Vec2 CObjectBlock::getBlockCenterByBoard() const {
  // Tested here because the zero that getBlockCenterByBlock() returns without an idle activity
  // would make the square's origin pass for its centre.
  if (getActivity(kIdleActivity)) return getPosition() + getBlockCenterByBlock();
  logError("ERROR(CObjectBlock::getBlockCenterPoint)");
  return {};
}

Vec2 CObjectBlock::getBlackHolePoint() const { return status_->holes().entryPoint(); }

Vec2 CObjectBlock::getWhiteHolePoint() const { return status_->holes().exitPoint(); }

float CObjectBlock::getTollMultiplier() const { return status_->labels().multiplier(); }

// Falls back to one shared empty rule, so callers can read fields without a null check.
const stRGN_INFO& CObjectBlock::getRule() const {
  static const stRGN_INFO kNoRule{};
  const CRgnInfo* rules = global().getRgnInfo();
  const stRGN_INFO* rule = rules ? rules->square(mapKind_, stake(), index_) : nullptr;
  return rule ? *rule : kNoRule;
}

bool CObjectBlock::isTourist() const { return isTouristSquare(getRule().type); }

int64_t CObjectBlock::getBlockRealTollPrice() const {
  const CRgnInfo* rules = global().getRgnInfo();
  return rules ? rules->GetRealTollPrice(mapKind_, stake(), index_, m_StructInfo) : 0;
}

int64_t CObjectBlock::getTollFor(int seat) const {
  int64_t toll = getBlockRealTollPrice();
  // Each discount works on the toll already lowered, not on the full one: 1000 less 100 per mille
  // is 900, and less a further 200 per mille is 720, not 700. Multiplying before dividing keeps
  // the whole-number division from losing small rates.
  const auto lower = [&](Ability ability) { toll -= toll * CObjectBoard::GetApplyAbility(ability, seat) / kPerMille; };
  lower(Ability::TollDiscount);
  if (IsStructBuild(m_StructInfo, enPROPERTY_KIND::Landmark)) lower(Ability::TopGradeDiscount);
  return toll;
}

int64_t CObjectBlock::getBlockRealSellPrice() const {
  const CRgnInfo* rules = global().getRgnInfo();
  if (!rules) return 0;
  const int owner = m_StructInfo.owned ? global().GetPNum_ByServPN(m_StructInfo.owner) : kNoSeat;
  // Converts to double before dividing, so 150 per mille becomes 0.15 and not 0. An owner that
  // fails the seat check gets a rate of 0.0.
  const auto rate = [owner](Ability ability) {
    return CSceneGame::CheckPlayerPNum(owner)
               ? static_cast<double>(CObjectBoard::GetApplyAbility(ability, owner)) / kPerMille
               : 0.0;
  };
  return rules->GetRealSellPrice(mapKind_, stake(), index_, m_StructInfo, nullptr, rate(Ability::BuildDiscount),
                                 rate(Ability::FeeDiscount));
}

int64_t CObjectBlock::getDefaultStructPrice(enPROPERTY_KIND kind) const { return getRule().prices(kind).build; }

int64_t CObjectBlock::getRealStructPrice(enPROPERTY_KIND kind) const {
  const int64_t price = getDefaultStructPrice(kind);
  // Uses the ability of kMySeat, whoever owns the square, while the sell price uses the owner's.
  // The discount rounds down: 100 per mille of 999 is 99, which leaves 900.
  return price - CObjectBoard::GetApplyAbility(Ability::BuildDiscount, kMySeat) * price / kPerMille;
}

int CObjectBlock::abovePieces() const {
  // One step over the depth of the pieces in this square's row, so that what is added there covers
  // them.
  return nearOrFar(CObjectBoard::m_bottomPlayerZorder, CObjectBoard::m_topPlayerZorder) + 1;
}

Node* CObjectBlock::boardChild(int tag) const { return getParent() ? getParent()->getChildByTag(tag) : nullptr; }

void CObjectBlock::addToBoard(Node* node, int depth, int tag) const {
  // A square that is not on the board drops the request, and the node is not added.
  if (getParent()) getParent()->addChild(node, depth, tag);
}

void CObjectBlock::removeFromBoard(int tag) const {
  if (Node* child = boardChild(tag)) child->removeFromParent();
}

void CObjectBlock::playOnBoard(std::string_view file, std::string_view name, Vec2 position, int depth) const {
  addToBoard(playOnce(file, name, position), depth);
}

// Reads each seat's current position on every call, so the result is in seat order and is not
// updated when a piece moves on.
std::vector<CObjectPlayer*> CObjectBlock::piecesHere() const {
  std::vector<CObjectPlayer*> pieces;
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    CObjectPlayer* piece = inGame().getObjectPlayer(seat);
    if (piece && piece->m_curPos == index_ && CSceneGame::CheckPlayerPNum(seat)) pieces.push_back(piece);
  }
  return pieces;
}

}  // namespace quenza
