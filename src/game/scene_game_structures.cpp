// Turns a square's new record into building and demolition commands that follow one another.
#include "board/object_block.h"
#include "game/scene_game.h"
#include "rules/board_records.h"
#include "state/global.h"

namespace quenza {
namespace {

using Kind = enPROPERTY_KIND;

// The order in which houses are handled, and so the order in which new ones rise.
constexpr std::array kHouses{Kind::Villa, Kind::Building, Kind::Hotel};
// As a delay this switches the stagger off: stagger() leaves it as it is, so all houses get the
// same value.
constexpr int kUnstaggered = -1;
constexpr int kStaggerMs = 400;
constexpr int kLandmarkMs = 600;
constexpr int kLandReturnMs = 500;
constexpr int kLandReturnAfterAttackMs = 5500;
constexpr auto kNoSquareType = static_cast<SquareType>(16);

// Compares the square's present record with the next one and issues the commands for the
// difference. It holds references, so it must not outlive the square or the new record; it is made
// for one call of play().
class StructureChange {
 public:
  StructureChange(CStateMachine* sender, CObjectBlock& square, const stSTRUCT_INFO& next, int delay, StructMode mode)
      : sender_(sender), square_(square), next_(next), mode_(mode), demolitionDelay_(delay), buildDelay_(delay) {}

  // From bare land to land with villa and building, at delay 0: the land flag goes at 0, the villa
  // rises at 0 and the building at 400 ms. Houses come first because builtSomething_ then tells
  // the last line that the plot is taken and needs no land flag.
  void play() {
    for (const Kind house : kHouses) {
      // A house that came with its landmark would rise after the landmark has cleared the plot, and stay.
      if (added(house) && !added(Kind::Landmark)) addHouse(house);
      if (removed(house)) destroy(demolitionDelay_, house);
    }
    if (IsOnlyStructBuild(next_, Kind::Land) && lostAHouse()) bringBackLand();
    if (added(Kind::Landmark)) addLandmark();
    if (removed(Kind::Landmark)) destroy(demolitionDelay_, Kind::Landmark);
    if (removed(Kind::Land)) destroy(demolitionDelay_, Kind::Land);
    if (added(Kind::Land) && !builtSomething_) build(0, Kind::Land);
  }

 private:
  bool added(Kind kind) const { return !IsStructBuild(old_, kind) && IsStructBuild(next_, kind); }
  bool removed(Kind kind) const { return IsStructBuild(old_, kind) && !IsStructBuild(next_, kind); }
  bool lostAHouse() const {
    return std::ranges::any_of(kHouses, [this](Kind house) { return removed(house); });
  }

  static void stagger(int& delay) {
    if (delay != kUnstaggered) delay += kStaggerMs;
  }

  // The flag of bare land makes way for the first house.
  void addHouse(Kind house) {
    if (IsOnlyStructBuild(old_, Kind::Land) && !builtSomething_) {
      destroy(demolitionDelay_, Kind::Land);
      stagger(demolitionDelay_);
    }
    build(buildDelay_, house);
    stagger(buildDelay_);
    builtSomething_ = true;
  }

  void bringBackLand() {
    const bool goesSlowly = mode_ == StructMode::Abducted || mode_ == StructMode::Slow;
    build(goesSlowly ? kLandReturnAfterAttackMs : kLandReturnMs, Kind::Land);
  }

  // Uses fixed times, not the caller's delay: the plot is cleared at 0 and the landmark follows
  // 600 ms later. All four kinds are cleared without asking which of them stood there.
  void addLandmark() {
    for (const Kind kind : {Kind::Land, Kind::Villa, Kind::Building, Kind::Hotel}) destroy(0, kind);
    build(kLandmarkMs, Kind::Landmark);
    builtSomething_ = true;
  }

  // Building takes the new owner's colour and demolition the old owner's, which keeps the two
  // apart when a square changes hands.
  void build(int delay, Kind kind) {
    square_.buildStruct(delay, sender_, kind, global().GetColorBySvrPNum(next_.owner), mode_);
  }
  void destroy(int delay, Kind kind) {
    square_.destroyStruct(delay, sender_, kind, global().GetColorBySvrPNum(old_.owner), mode_);
  }

  CStateMachine* sender_;
  CObjectBlock& square_;
  // Taken when the object is made, so that has to happen before the square receives its new
  // record. It is initialised from square_ and therefore has to stay declared after it.
  const stSTRUCT_INFO old_ = square_.getStructInfo();
  const stSTRUCT_INFO& next_;
  StructMode mode_;
  int demolitionDelay_;
  int buildDelay_;
  bool builtSomething_ = false;
};

}  // namespace

void CSceneGame::changeStructMsg(int index, const stSTRUCT_INFO& state, int delay, StructMode mode) {
  CObjectBlock* square = inGame().getObjectBlock(index);
  if (!square) return;
  // Must come before setStructInfo(): afterwards old and new would be equal and nothing would be
  // built or torn down.
  StructureChange(this, *square, state, delay, mode).play();
  square->setStructInfo(state);
  if (!state.owned) square->BLOCK_DELETE_ALL_FESTIVAL(0, this);
}

// The type depends on the room's stake as well as the square. Without a map or a rule the answer
// is kNoSquareType.
SquareType CSceneGame::getRgnPosType(int index) {
  const stMapRgnInfo* map = inGame().getMapData();
  const stRGN_INFO* rule = map ? map->square(global().getRoomInfo()->stake, index) : nullptr;
  return rule ? rule->type : kNoSquareType;
}

}  // namespace quenza
