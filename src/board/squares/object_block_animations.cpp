// The animations that move, tint and fade a square together with what stands on it.
#include <algorithm>

#include "board/board_sprites.h"
#include "board/pieces/object_player.h"
#include "board/squares/square_status.h"
#include "board/squares/structure.h"
#include "state/global.h"
#include "ui/sprite_actions.h"

namespace quenza {
namespace {

constexpr Vec2 kRaise{0, 10};
constexpr float kRaiseSeconds = 0.3f;
constexpr float kSettleSeconds = 0.25f;
constexpr Color3 kPickBlink{255, 247, 0};
constexpr uint8_t kCoveredEventOpacity = 64;
constexpr uint8_t kInactivePieceOpacity = 128;
// The event mark floats, so it is not raised with the rest.
constexpr unsigned kRaisedParts = SquarePart::AllButLabels & ~SquarePart::EventMark;

// Anything outside 0 to 5 gets the first colour, so a mark is tinted in every case.
Color3 selectionColour(int playerColour) {
  constexpr std::array<Color3, 6> kColours{
      {{247, 66, 66}, {90, 123, 231}, {239, 214, 41}, {107, 181, 49}, {247, 82, 198}, {0, 198, 255}}};
  return playerColour >= 0 && playerColour < std::ssize(kColours) ? kColours[playerColour] : kColours.front();
}

void tintPieces(const std::vector<CObjectPlayer*>& pieces, float seconds, Color3 colour) {
  for (const CObjectPlayer* piece : pieces) {
    if (Node* figure = piece->getMainSprite()) figure->runAction(act::tintTo(seconds, colour));
  }
}

}  // namespace

// Turns the mask into board tags and collects the board's children that carry them: 0x440 asks for
// the event mark and the near status. The bits for labels and bankrupt pieces have no tag here;
// changeStructOpacity() handles those. The result is empty while the square has no parent.
std::vector<Node*> CObjectBlock::partsOnBoard(unsigned parts) const {
  std::vector<int> tags;
  for (const Structure& structure : structures()) {
    if (parts & structure.part) tags.push_back(slot(structure.slot));
  }
  if (parts & SquarePart::EventMark) tags.push_back(slot(EffectSlot::EventMark));
  if (parts & SquarePart::NearStatus) tags.push_back(slot(StructSlot::NearStatus));
  if (parts & SquarePart::FarStatus) tags.push_back(slot(EffectSlot::FarStatus));

  std::vector<Node*> found;
  if (!getParent()) return found;
  for (Node* child : getParent()->getChildren()) {
    if (std::ranges::count(tags, child->getTag()) > 0) found.push_back(child);
  }
  return found;
}

std::vector<Node*> CObjectBlock::allParts() const {
  std::vector<Node*> parts = partsOnBoard(SquarePart::AllButLabels);
  if (mainSprite_) parts.push_back(mainSprite_);
  return parts;
}

// Resorts and status effects are drawn in the square's own space.
Vec2 CObjectBlock::restingPlaceOf(const Node& part) const {
  const auto structure =
      std::ranges::find(structures(), part.getTag(), [this](const Structure& entry) { return slot(entry.slot); });
  // A part whose tag matches no structure, such as a status effect, rests at the square's base
  // point.
  if (structure == structures().end() || isTourist()) return basePoint_;
  return structPoints_[static_cast<size_t>(structure->kind)];
}

void CObjectBlock::fadeEventSprite(uint8_t opacity) {
  if (eventSprite_) eventSprite_->runAction(CCVxRecurseFadeTo::actionWithDuration(0.5f, opacity));
}

void CObjectBlock::blinkTile(Color3 colour, float seconds, int times) {
  if (!mainSprite_) return;
  Action* blink = act::sequence(CCVxRecurseTintTo::actionWithDuration(seconds, colour),
                                CCVxRecurseTintTo::actionWithDuration(seconds, kNoTint));
  // The tag lets blockTintNormal() stop the blink. One round is a tint and a return, so 0.5 s and
  // two times last 2 s.
  mainSprite_->runAction(act::repeat(blink, times), kBlinkAction);
}

void CObjectBlock::showSelectionMark() {
  fadeEventSprite(kCoveredEventOpacity);
  // An earlier mark goes at once, so that repeated raising does not stack marks on the square.
  if (selectionMark_) selectionMark_->removeFromParent();
  selectionMark_ = fadingIn(getEffectKeepSpr("Select"), 1);
  if (!selectionMark_) return;
  selectionMark_->setColor(selectionColour(global().GetColorBySvrPNum(m_StructInfo.owner)));
  addChild(selectionMark_);
}

void CObjectBlock::blockUp(bool blink) {
  if (m_StructInfo.owned) showSelectionMark();
  // To a fixed height, so that a square raised twice, or while it settles, does not creep upwards.
  const auto raise = [](Node& node, Vec2 rest, float seconds) {
    // Raising and settling share one tag, so whichever starts last cancels the other and two moves
    // do not pull the node in different directions.
    stopActionsTagged(node, kRaiseAction);
    node.runAction(act::moveTo(seconds, rest + kRaise), kRaiseAction);
  };
  // This move carries the tile and the selection mark, which are the square's children. Structures
  // and status effects are children of the board, so they need their own moves to the same height,
  // and so do the pieces.
  raise(*this, basePoint_, kRaiseSeconds);
  for (Node* part : partsOnBoard(kRaisedParts)) raise(*part, restingPlaceOf(*part), kRaiseSeconds);
  for (CObjectPlayer* piece : piecesHere())
    raise(*piece, basePoint_ + getBlockCenterByBlock() + piece->getCrowdShift(), kSettleSeconds);
  if (blink) blinkTile(kPickBlink, 0.5f, 2);
}

void CObjectBlock::blockPosOrigin() {
  fadeAway(selectionMark_, kRaiseSeconds);
  // The faded mark is let go here, so the next blockUp() makes a new one and does not remove the
  // one still fading.
  selectionMark_.reset();
  const auto settle = [](Node& node, Vec2 rest) {
    stopActionsTagged(node, kRaiseAction);
    if (node.getPosition() != rest) node.runAction(act::moveTo(kSettleSeconds, rest), kRaiseAction);
  };
  // Goes to the same rest points that blockUp() starts from. Both functions have to compute them
  // alike, or parts would end up shifted after a raise and a settle.
  settle(*this, basePoint_);
  for (Node* part : partsOnBoard(kRaisedParts)) settle(*part, restingPlaceOf(*part));
  for (CObjectPlayer* piece : piecesHere())
    settle(*piece, basePoint_ + getBlockCenterByBlock() + piece->getCrowdShift());
}

Action* CObjectBlock::blockEarthquakeAction() {
  constexpr float kStepSeconds = 0.055f;
  constexpr Vec2 kStep{0, 3};
  constexpr int kShakes = 12;
  std::vector<Action*> steps;
  for (int i = 0; i < kShakes; ++i) {
    // Each shake goes down 3 and up 3, so the part ends where it began. Twelve shakes of 0.11 s
    // take 1.32 s.
    steps.insert(steps.end(), {act::moveBy(kStepSeconds, -kStep), act::moveBy(kStepSeconds, kStep)});
  }
  return act::easeBounceOut(act::sequence(steps));
}

void CObjectBlock::blockEarthquake() {
  for (Node* part : allParts()) part->runAction(blockEarthquakeAction());
}

void CObjectBlock::blockBounce() {
  // The moves are relative, and -15 + 20 - 5 is 0. Any change has to keep that sum at zero, or
  // each bounce would leave the part displaced.
  const auto step = [](float rise) { return act::moveBy(0.08f, {0, rise}); };
  for (Node* part : allParts()) part->runAction(act::easeBounceOut(act::sequence(step(-15), step(20), step(-5))));
}

void CObjectBlock::blockTint(float seconds, Color3 colour, bool withPieces) {
  for (Node* part : allParts()) part->runAction(CCVxRecurseTintTo::actionWithDuration(seconds, colour));
  if (withPieces) tintPieces(piecesHere(), seconds, colour);
}

void CObjectBlock::blockTintNormal(float seconds) {
  // The blink has to stop first, or its remaining rounds would paint over the tint set below.
  if (mainSprite_) stopActionsTagged(*mainSprite_, kBlinkAction);
  // The square and its structures return to the tint that SquarePlague gives for the current
  // state, which need not be kNoTint. Pieces do return to kNoTint, so they are left out of this
  // call and tinted separately.
  blockTint(seconds, SquarePlague::tintOf(m_StructInfo), false);
  tintPieces(piecesHere(), seconds, kNoTint);
}

void CObjectBlock::blockOpacityNormal(float seconds) {
  for (Node* part : allParts()) part->runAction(act::fadeTo(seconds, kOpaque));
}

void CObjectBlock::changeStructOpacity(unsigned parts, float seconds, uint8_t opacity) {
  std::vector<Node*> faded = partsOnBoard(parts);
  // The labels are not found by tag, so they are fetched from the status. Either may be null,
  // hence the check in the loop.
  if (parts & SquarePart::TollLabel) faded.push_back(status_->labels().toll());
  if (parts & SquarePart::MultiplierBadge) faded.push_back(status_->labels().badge());
  for (Node* part : faded) {
    if (part) part->runAction(act::fadeTo(seconds, opacity));
  }
  // AllButLabels (0xC7F) contains this bit (0x20), so fading with that mask reaches bankrupt
  // pieces as well.
  if (!(parts & SquarePart::BankruptPieces)) return;
  for (CObjectPlayer* piece : piecesHere()) {
    if (!piece->m_bBankrupt) continue;
    // An inactive piece comes back to 128 when the rest goes to kOpaque. Any other opacity is
    // applied as given, active or not.
    const bool dimmed = opacity == kOpaque && !piece->getActive();
    piece->runAction(CCVxRecurseFadeTo::actionWithDuration(seconds, dimmed ? kInactivePieceOpacity : opacity));
  }
}

void CObjectBlock::reOrderBlockEffect(CCVxSpriteACT* sprite) const {
  Node* board = sprite ? sprite->getParent() : nullptr;
  if (!board) return;
  const int status = nearOrFar(slot(StructSlot::NearStatus), slot(EffectSlot::FarStatus));
  if (sprite->isBlockEffect()) {
    // Takes the status tag as well as its depth, so that partsOnBoard() finds the effect and it
    // moves and fades with the square. Front and back effects change depth but keep their tag.
    sprite->setTag(status);
    board->reorderChild(sprite, status);
  } else if (sprite->isFrontEffect()) {
    board->reorderChild(sprite, nearOrFar(slot(EffectSlot::Above), slot(StructSlot::Above)));
  } else if (sprite->isBackEffect()) {
    board->reorderChild(sprite, status);
  }
}

}  // namespace quenza
