// CObjectPlayer: creation, the face picture, depth, and catching up after a pause.
#include "board/pieces/object_player.h"

#include "base/format.h"
#include "base/random.h"
#include "board/board_context.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "board/pieces/piece_colours.h"
#include "board/pieces/piece_trail.h"
#include "game/scene_game.h"
#include "rules/board_records.h"
#include "state/global.h"
#include "state/inventory.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

// Creates a piece for a seat, builds its face picture, keeps its depth among the pieces on a
// square and brings it back in line with the server's report. Creation and refresh both put the
// piece on a square through standOn, which sets m_curPos before the position is worked out from
// it. Seat and colour are stored before the first pose, because the pose is tinted with the
// colour.
constexpr int kGradeS = kTopCardGrade;
constexpr int kGradeAPlus = kGradeS - 1;
constexpr int kOnlyState = 0;
constexpr std::string_view kFrameFile = "spr/CardHudEffect.vxspr";
constexpr Size kFrameSize{59, 66};

std::string spriteFileOf(const _ITEM_INFO& item) { return "spr/" + item.spriteFile.str(); }

bool isAtTopLevel(const _ITEM_INFO& item, const stCHARINFO& card) {
  const QuenzaItemManager& catalogue = itemCatalogue();
  return catalogue.GetCharacterCardLevel(item.characterRow, card.grade, card.experience) ==
         catalogue.GetCharacterTypeMaxLevel(card.grade, item.characterRow);
}

// The A+ frame is drawn at random, so two pictures of one player can differ. Other grades, and a
// scene that the frame file lacks, end as "Default".
std::string frameOfGrade(int grade) {
  const std::string frame = grade == kGradeAPlus ? formatText("A+_%d", clientRandom().between(1, 3))
                            : grade == kGradeS   ? "S_1"
                                                 : "";
  return !frame.empty() && CCVxSprite::fileHasMultiScene(kFrameFile, frame) ? frame : "Default";
}

}  // namespace

CObjectPlayer::CObjectPlayer() = default;
CObjectPlayer::~CObjectPlayer() = default;

bool CObjectPlayer::init() {
  setContentSize(CObjectBoard::kSize);
  setIgnoreAnchor(false);
  setAnchorPoint({});
  changeState(kOnlyState);
  return true;
}

CObjectPlayer* CObjectPlayer::createPlayer(const _ITEM_INFO* item, int colour, int seat) {
  CObjectPlayer* piece = node();
  return piece && piece->initPlayer(item, colour, seat) ? piece : nullptr;
}

// Fails before a field is touched when the item is null or its file lacks the activity. A seat
// without a player record keeps the default user info, and the grade test works on that.
bool CObjectPlayer::initPlayer(const _ITEM_INFO* item, int colour, int seat) {
  if (!item || !activityFromMultiScene(spriteFileOf(*item), "playerObj")) return false;
  m_pnum = seat;
  m_colour = colour;
  if (const cPlayer* player = global().GetPlayerInfo(seat)) m_userInfo = player->user;

  const stCHARINFO& card = m_userInfo.character;
  // update is scheduled only together with the trail, which is why it can use trail_ unchecked.
  if ((card.grade == kGradeAPlus || card.grade == kGradeS) && isAtTopLevel(*item, card)) {
    trail_ = std::make_unique<PieceTrail>(*this, card.grade == kGradeS);
    schedule(&CObjectPlayer::update);
  }
  PLAYER_ACTIVITY_IDLE(0, this);
  if (const stMapRgnInfo* map = inGame().getMapData()) standOn(map->startSquare);
  return true;
}

void CObjectPlayer::update(float dt) { trail_->update(dt); }

// The face comes from the player's present record, the frame's grade from the user info stored at
// creation. Null if the player, the item or either sprite is missing.
CCVxSpriteACT* CObjectPlayer::getFaceSpr(Size size, std::string_view scene) const {
  const cPlayer* player = global().GetPlayerInfo(m_pnum);
  const _ITEM_INFO* item = player ? board_context::characterOf(*player) : nullptr;
  if (!item) return nullptr;

  CCVxSpriteACT* face = CCVxSpriteACT::spriteMultiSceneWithFile(spriteFileOf(*item), scene);
  CCVxSpriteACT* frame = CCVxSpriteACT::spriteMultiSceneWithFile(kFrameFile, frameOfGrade(m_userInfo.character.grade));
  if (!face || !frame) return nullptr;
  tintFaceFrame(*frame, m_colour);
  frame->playLooping();
  frame->addChild(face);
  // The face is a child of the frame and scales with it: a size of 118 by 132 gives 2 both ways.
  frame->setScale(size.width / kFrameSize.width, size.height / kFrameSize.height);
  return frame;
}

void CObjectPlayer::standOn(int index) {
  if (!inGame().getObjectBlock(index)) return;
  m_curPos = index;
  takePlace();
}

// The pan is the board's child and does not follow the piece, so it is moved here too. Its slide
// is stopped first, or it would carry the pan off again, and the scale is reset because a slide
// can be cut off while squashed.
void CObjectPlayer::placeAt(Vec2 point) {
  setPosition(point);
  if (!m_pPan) return;
  m_pPan->stopActionByTag(kMotionTag);
  m_pPan->setScale(1);
  m_pPan->setPosition(point);
}

// Ends a move wherever it has got to, and undoes what it had done to the looks of the piece and its pan.
void CObjectPlayer::stopMoving() {
  // With the actions goes a walk's closing call of moveEnd, so a walk that is cut off reports no
  // arrival.
  stopAllActions();
  crowdShift_ = {};
  setScale(1);
  setSkew({});
  if (activity_) activity_->setColor(kNoTint);  // it may be leaving a dimmed square
  if (trail_) trail_->stop();
  if (!m_pPan) return;
  m_pPan->stopActionByTag(kMotionTag);
  // A warp or a flight cut off midway may have left the pan hidden.
  m_pPan->setIsVisible(getIsVisible());
}

int CObjectPlayer::rowDepth() const {
  const CObjectBlock* square = inGame().getObjectBlock(m_curPos);
  return square && square->isTopBlock() ? CObjectBoard::m_topPlayerZorder : CObjectBoard::m_bottomPlayerZorder;
}

// Of equally deep pieces on one square the lower seat is in front, so that none stands behind both its neighbours.
void CObjectPlayer::setDepth(int depth) {
  if (!getParent()) return;
  // A reordered child is drawn after its equals, so going down the seats leaves the lowest in
  // front: for seat 2 the order becomes 2, 1, 0.
  getParent()->reorderChild(this, depth);
  for (int seat = m_pnum - 1; seat >= 0; --seat) {
    CObjectPlayer* other = inGame().getObjectPlayer(seat);
    if (other && other->m_curPos == m_curPos && other->getZOrder() == depth) getParent()->reorderChild(other, depth);
  }
}

void CObjectPlayer::calZorder() {
  setDepth(rowDepth());
  if (m_pPan && m_pPan->getParent()) m_pPan->getParent()->reorderChild(m_pPan, rowDepth() - 1);
}

void CObjectPlayer::PLAYER_REFRESH(int delay, CStateMachine* sender) {
  if (defer(Command::PlayerRefresh, &CObjectPlayer::PLAYER_REFRESH, delay, sender)) return;
  refresh();
}

void CObjectPlayer::refresh() {
  stopMoving();
  m_salary.reset();  // the walk past the start will not be shown, and the panel waits for it
  if (sceneGame().getGameOver()) return;
  PLAYER_ACTIVITY_IDLE(0, this);
  // Must come before standOn, which makes both squares equal.
  if (m_syncPos != m_curPos) removeBalloon();
  standOn(m_syncPos);
  calZorder();
  setDepth(rowDepth() + 1);

  const cPlayer* player = global().GetPlayerInfo(m_pnum);
  if (!player) return;
  const SeatBuffs& buffs = player->state.buffs;
  // Adding replaces a mark and deleting without one does nothing, so a repeated refresh ends with
  // the same marks.
  buffs.ripOffPrice ? PLAYER_ADD_RIPOFF_PRICE_EFFECT(0, this) : PLAYER_DEL_RIPOFF_PRICE_EFFECT(0, this);
  buffs.moveReverse ? PLAYER_ADD_MOVE_REVERSE_EFFECT(0, this) : PLAYER_DEL_MOVE_REVERSE_EFFECT(0, this);
  buffs.doubleMove ? PLAYER_ADD_MOVEX2_EFFECT(0, this) : PLAYER_DEL_MOVEX2_EFFECT(0, this);
}

}  // namespace quenza
