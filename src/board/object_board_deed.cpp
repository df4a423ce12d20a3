// The deed that travels from a city's old owner to its new one, and changes colour on the way.
#include "board/board_context.h"
#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "engine/actions.h"
#include "rules/board_records.h"
#include "rules/fixed_limits.h"
#include "state/global.h"
#include "state/string_table.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

using namespace board_context;

// Plays a deed that moves between two players' corners while the property pictured on it changes
// from the old owner's colour to the new one's. The command checks the square and both seats,
// makeDeed picks the layout for the two corners, and showProperty chooses the pictures. Each
// picture is made twice, once per colour, and crossFade swaps the two on a shared clock, so
// several buildings on one deed change together. The finished deed goes on the stage with a
// limited life.
constexpr auto kDeedFile = "spr/GameEffectReceipt.vxspr";
constexpr float kSwapAfterSeconds = 1;
constexpr float kSwapSeconds = 0.2f;
// Must outlast the swap, which is complete after 1 + 0.2 seconds; the new colour then shows for
// another 0.8.
constexpr float kLifeSeconds = 2;
constexpr int kResortViewSide = 2;

// The effect holds its scenes in blocks of variantsPerColour, one block per colour, and the layer
// names the control of the deed that receives the picture.
struct Picture {
  enPROPERTY_KIND kind;
  std::string_view effect;
  int variantsPerColour;
  std::string_view layer;
};

// Land borrows the building layer. The two cannot meet there, because showProperty draws land when
// nothing else stands on the square.
constexpr Picture kLand{enPROPERTY_KIND::Land, "Land", 2, "<_layer>building"};
constexpr std::array<Picture, 3> kStructures{{
    {enPROPERTY_KIND::Villa, "Villa", 6, "<_layer>villa"},
    {enPROPERTY_KIND::Building, "Building", 6, "<_layer>building"},
    {enPROPERTY_KIND::Hotel, "Hotel", 6, "<_layer>hotel"},
}};

struct Colours {
  int before;
  int after;
};

int firstLayoutOf(DeedKind kind, const CCVxSprite& file) {
  switch (kind) {
    case DeedKind::Receipt: return file.getMultiSceneNo("Receipt_A_to_A");
    case DeedKind::Change: return file.getMultiSceneNo("Change_A_to_A");
    case DeedKind::Give: return file.getMultiSceneNo("Give_A_to_A");
  }
  return 0;
}

// The layouts form a grid, with a row per starting corner and a column per destination, counted
// from the A_to_A scene. With four seats, corner 2 to corner 1 is first + 9. A missing file or
// scene gives null.
CCVxPopupX* makeDeed(DeedKind kind, int fromCorner, int toCorner) {
  const auto* file = CCVxSpriteACT::spriteWithFile(kDeedFile);
  const int first = file ? firstLayoutOf(kind, *file) : -1;
  if (first < 0) return nullptr;
  return overlay(kDeedFile, first + kMaxSeats * fromCorner + toCorner);
}

void crossFade(Node& layer, Node* before, Node* after) {
  if (before) before->runAction(act::sequence(act::delay(kSwapAfterSeconds), act::fadeOut(kSwapSeconds), act::hide()));
  // The new picture waits hidden at zero opacity and must be shown before it can fade in. Both
  // sequences wait equally long, so one fades out as the other fades in.
  if (after) {
    after->setOpacity(0);
    after->setIsVisible(false);
    after->runAction(act::sequence(act::delay(kSwapAfterSeconds), act::show(), act::fadeIn(kSwapSeconds)));
  }
  layer.addChild(before);
  layer.addChild(after);
}

void showStructure(CCVxPopupX& deed, const CObjectBlock& square, const Picture& picture, Colours colours) {
  Node* layer = deed.getControl(picture.layer);
  if (!layer) return;
  const auto inColour = [&](int colour) {
    // The first variant of the colour's block: colour 2 with 6 variants is scene 12.
    CCVxSpriteACT* sprite = square.getEffectKeepSpr(picture.effect, colour * picture.variantsPerColour);
    if (sprite) sprite->setPosition({});
    return sprite;
  };
  crossFade(*layer, inColour(colours.before), inColour(colours.after));
}

void showResort(CCVxPopupX& deed, const CObjectBlock& square, Colours colours) {
  Node* layer = deed.getControl("<_layer>resort");
  const int level = square.getStructInfo().resortLevel;
  // Levels outside 1 to kTopResortLevel have no picture, so the deed then travels without one.
  if (!layer || level < 1 || level > kTopResortLevel) return;
  const auto inColour = [&](int colour) {
    CCVxSpriteACT* sprite = square.getResortSpr(ResortPhase::Keep, colour, level, kResortViewSide);
    if (!sprite) return sprite;
    sprite->aniMakeContentToCenter();
    sprite->setPosition(layer->getContentSize().center());
    return sprite;
  };
  crossFade(*layer, inColour(colours.before), inColour(colours.after));
}

// Tourist squares are settled first, as their picture depends on the resort level. Otherwise bare
// land gets one picture, and a built square gets one for each kind of building standing on it.
void showProperty(CCVxPopupX& deed, const CObjectBlock& square, Colours colours) {
  if (isTouristSquare(square.getRule().type)) return showResort(deed, square, colours);
  if (IsOnlyStructBuild(square.getStructInfo(), kLand.kind)) return showStructure(deed, square, kLand, colours);
  for (const Picture& picture : kStructures) {
    if (IsStructBuild(square.getStructInfo(), picture.kind)) showStructure(deed, square, picture, colours);
  }
}

}  // namespace

void CObjectBoard::BOARD_CITY_DEED_PAPER_EFFECT(int delay, CStateMachine* sender, DeedKind kind, int oldSeat,
                                                int newSeat, int square) {
  if (defer(Command::BoardCityDeedPaperEffect, &CObjectBoard::BOARD_CITY_DEED_PAPER_EFFECT, delay, sender, kind,
            oldSeat, newSeat, square)) {
    return;
  }
  const CObjectBlock* city = inGame().getObjectBlock(square);
  // Both seats must be occupied before their corners and colours are looked up, and a deed that
  // stays with its owner has no journey to show.
  if (!city || oldSeat == newSeat || !isOccupied(oldSeat) || !isOccupied(newSeat)) return;
  // The route goes by the players' corners at the table, the colours further down by their seats.
  CCVxPopupX* deed = makeDeed(kind, GetGamePositionByPNum(oldSeat), GetGamePositionByPNum(newSeat));
  if (!deed) return;
  deed->setText("<_text>city", tr(city->getRule().nameId.view()));
  showProperty(*deed, *city, {global().GetColorByPNum(oldSeat), global().GetColorByPNum(newSeat)});
  deed->timeToSayGoodbye(kLifeSeconds);
  stage().addChild(deed, GameLayer::Panels);
}

}  // namespace quenza
