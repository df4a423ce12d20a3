// CUIHud: building a panel, and the money, rank and turn that it shows.
#include "game/ui_hud.h"

#include <algorithm>

#include "board/board_sprites.h"
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "game/scene_game.h"
#include "game/seated_players.h"
#include "rules/map_kinds.h"
#include "script/script_mgr.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/option.h"
#include "state/sprite_files.h"
#include "state/util.h"
#include "ui/sprite_actions.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr Vec2 kFarCorner{kWorldSize.width - 282, kWorldSize.height - 75};
// Indexed by slot, the place on the screen, and not by seat. Slots 0 and 1 share the height 0, and
// 2 and 3 the far one.
constexpr std::array<Vec2, kMaxSeats> kPositions{{{kFarCorner.x, 0}, {0, 0}, {0, kFarCorner.y}, kFarCorner}};

// Indexed by colour. The sheets below run in step with it, six to a set: 72 to 77, 78 to 83 and 84
// onwards. A new colour would need room in all three.
constexpr std::array<VxColorB, 6> kTotalColours{
    {{255, 98, 94}, {46, 161, 241}, {255, 202, 58}, {111, 203, 31}, {255, 126, 188}, {74, 215, 253}}};
// The sheets of rank 1, and of colour 0.
constexpr int kFirstRankSheet = 68;
constexpr int kFirstUpperPlateSheet = 72;
constexpr int kFirstLowerPlateSheet = 78;
constexpr int kFirstCircleSheet = 84;

constexpr int kLastGameWithBlackHoleHelp = 3;
constexpr int kCountingFrames = 16;
constexpr float kOwnMarkSeconds = 10;
constexpr float kTurnTintSeconds = 0.5f;
constexpr Color3 kWaitingTint{150, 150, 150};

// Does nothing if the sprite or the layer is missing, so callers can pass on a lookup unchecked.
void swapSheet(CCVxSprite* sprite, SpriteItem layer, int sheet) {
  if (XOverrideLayerInfo* info = sprite ? sprite->aniGetOverrideLayerInfo(layer) : nullptr) info->sheet = sheet;
}

// Null for an empty seat.
CUIHud* panelOf(int seat) {
  const CObjectBoard* board = inGame().getObjectBoard();
  return board && CSceneGame::CheckPlayerPNum(seat) ? board->getHud(seat) : nullptr;
}

int orderIndexOf(int seat) {
  const CObjectPlayer* piece = inGame().getObjectPlayer(seat);
  return piece ? piece->m_orderIndex : 0;
}

}  // namespace

// Sets the step so that a count takes about 16 frames. From 0 to 100 the step is (100 + 15) / 16 =
// 7, which takes 15 frames; from 100 to 0 it is 100 / 16 = 6, which takes 17. At least 1 is
// needed, or a small change would never arrive. A target that is already set keeps its step, so
// repeating it does not slow the count.
void CUIHud::Counter::countTo(int64_t value) {
  if (value == target) return;
  target = value;
  const int64_t distance = std::abs(shown - target);
  step = std::max<int64_t>(1, (distance + (shown < target ? kCountingFrames - 1 : 0)) / kCountingFrames);
}

// The clamp shortens the last step, so the count lands on the target and cannot swing past it. The
// result tells the caller whether the text has to be redrawn.
bool CUIHud::Counter::calAniMoney() {
  if (shown == target) return false;
  shown += std::clamp(target - shown, -step, step);
  return true;
}

bool CUIHud::init() {
  setContentSize(kWorldSize);
  return true;
}

bool CUIHud::isMine() const { return seat_ == kMySeat; }

// Rebuilds the panel for a player. Nothing is touched until player and slot have proved valid. A
// blank panel keeps its seat but has no layout, which is why the other methods test layout_ first.
void CUIHud::doHud(const _ITEM_INFO* card, int serverSeat, int slot, bool blank) {
  const int seat = global().GetPNum_ByServPN(serverSeat);
  const cPlayer* player = global().GetPlayerInfo(seat);
  if (!player || slot < 0 || slot >= kMaxSeats) return;
  serverSeat_ = serverSeat;
  seat_ = seat;
  slot_ = slot;
  colour_ = std::clamp<int>(player->GetPlayerColor(), 0, kTotalColours.size() - 1);
  cash_ = total_ = {};
  // A shownRank_ of 0 matches no rank that is displayed, so the next update() is sure to draw one.
  bank_ = rank_ = shownRank_ = 0;
  schedule(&CUIHud::update);

  removeChild(layout_);
  layout_ = blank ? nullptr : overlay(kHudFile, formatText("hud_%d", slot + 1));
  if (!layout_) return;
  layout_->setCommandTarget(this, &CUIHud::onCommand);
  addChild(layout_);
  setPosition(kPositions[slot]);
  showRoomControls();
  showCard(card);
  showColour();
  prepareMarks();
}

void CUIHud::showRoomControls() {
  const ROOMINFO& room = *global().getRoomInfo();
  const bool againstComputer = room.gameType == GameType::Computer;
  const bool inTutorial = inGame().getSceneGame() && sceneGame().GetScriptLayer();
  layout_->setControlVisible("<btn>chatting", !againstComputer && !inTutorial);
  layout_->setControlVisible("<btn>emoticon", !againstComputer && !scriptMgr().GetUseInGameScirpt());
  layout_->setControlVisible("<btn>stop", againstComputer);

  const bool isRed = global().GetPlayerInfo(seat_)->state.team == Team::Red;
  layout_->setControlVisible("<scene>team_red", room.gameType == GameType::Team && isRed);
  layout_->setControlVisible("<scene>team_blue", room.gameType == GameType::Team && !isRed);

  cOption& settings = *global().getOption();
  // Testing for the button first keeps a panel without one from using up the limited number of
  // times that the help is offered.
  const bool offersHelp = layout_->getControl("<btn>blackhole") && room.mapKind == kSpaceMap && !inTutorial &&
                          settings.getSpaceMapGuideCount() <= kLastGameWithBlackHoleHelp;
  layout_->setControlVisible("<btn>blackhole", offersHelp);
  if (offersHelp) settings.AddSpaceMapGuideCount();
}

// The face comes from the piece and is shown even without a card; class and level need the card.
// Grades count from 0 and scene names from 1, so grade 0 shows "class_1", and a level below 1 is
// shown as 1.
void CUIHud::showCard(const _ITEM_INFO* card) {
  if (const CObjectPlayer* piece = inGame().getObjectPlayer(seat_)) {
    const Size size = layout_->getControlSize("<layer>face");
    layout_->setControlChild("<layer>face", piece->getFaceSpr(size, isOnLeft() ? "hud_L" : "hud_R"));
  }
  if (!card) return;
  const stCHARINFO& equipped = global().GetPlayerInfo(seat_)->user.character;
  const int level = itemCatalogue().GetCharacterCardLevel(card->characterRow, equipped.grade, equipped.experience);
  layout_->setControlScene("<scene>card_class", formatText("class_%d", equipped.grade + 1));
  layout_->setControlScene("<scene>card_levelbg", formatText("LevelBG_%d", equipped.grade + 1));
  layout_->setControlScene("<scene>card_levelnum", formatText("Levelnum_%d", std::max(level, 1)));
}

// Colour 2 in slot 1 takes plate 78 + 2 = 80, in slot 2 plate 72 + 2 = 74, and circle 86 in both.
void CUIHud::showColour() {
  const int firstPlate = slot_ < 2 ? kFirstLowerPlateSheet : kFirstUpperPlateSheet;
  swapSheet(layout_->playControl("<scene>base", true), "nameBack", firstPlate + colour_);
  swapSheet(layout_->sprite("<scene>circle"), 0, kFirstCircleSheet + colour_);
  layout_->setTextColor("<text>totalAsset", kTotalColours[colour_]);
}

void CUIHud::prepareMarks() {
  layout_->setControlChild("<layer>autoIcon", looping(playingSprite(kHudFile, "auto_01")));
  if (CCVxSprite* ownMark = layout_->playControl("<scene>myPlayer", true)) {
    ownMark->runAction(act::sequence(act::delay(kOwnMarkSeconds), act::fadeOut(1)));
  }
  layout_->playControl("<scene>hudTurnColor", true);
  // Hidden until something in the game calls for them. This has to follow the lines that fill or
  // start the controls.
  layout_->setControlsVisible({"<btn>exit", "<layer>autoIcon", "<scene>bankruptcy", "<scene>item_dubble",
                               "<scene>item_salary", "<scene>seletHudArr", "<scene>1stLight"},
                              false);
  setTurn(kTurnOver);
}

// Sets the figures without counting: target and shown start out equal, so the amounts appear at
// once. Needs a layout from doHud().
void CUIHud::setHud(std::string_view name, int64_t cash, int64_t total, int64_t bank, int64_t rank, bool bankrupt) {
  if (!layout_) return;
  cash_ = {.target = cash, .shown = cash};
  total_ = {.target = total, .shown = total};
  bank_ = bank;
  rank_ = static_cast<int>(rank);
  layout_->setTextFitted("<text>playerName", name);
  layout_->setControlVisible("<scene>bankruptcy", bankrupt);
  if (isMine()) setExitBtnVisible(bankrupt);
  showMoney();
  showRank();
}

void CUIHud::update(float dt) {
  // The time runs down even on a panel without a layout.
  remainingTurnTime_ = std::max(0.0f, remainingTurnTime_ - dt);
  if (!layout_) return;
  // Kept in a variable because || would skip the second count whenever the first one moved, and
  // the cash would stand still while the total ran.
  const bool cashMoved = cash_.calAniMoney();
  if (total_.calAniMoney() || cashMoved) showMoney();
  if (std::max(rank_, 1) != shownRank_) showRank();
}

void CUIHud::showMoney() {
  layout_->setText("<text>asset", cUtil::NumToKorAccountMoney(cash_.shown));
  layout_->setText("<text>totalAsset", cUtil::NumToKorAccountMoney(total_.shown));
}

// A rank of 0, not yet worked out, is drawn as 1. Rank 1 takes sheet 68 and rank 4 sheet 71; the
// cap keeps larger numbers off the plate sheets that follow.
void CUIHud::showRank() {
  shownRank_ = std::max(rank_, 1);
  swapSheet(layout_->sprite("<_scene>grade"), 0, kFirstRankSheet + std::min(shownRank_, kMaxSeats) - 1);
}

// One more than the number of occupied seats with a lower order index. With indexes 2, 0, 1 and 3
// the first of them is third.
int CUIHud::getTurnOrderNum() const {
  int place = 1;
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    if (CSceneGame::CheckPlayerPNum(seat) && orderIndexOf(seat) < orderIndexOf(seat_)) ++place;
  }
  return place;
}

// Counts the panels that stand better than this one. Pairs compare by total first and then by the
// negated order index, so of two players with 500 each, the one who moves earlier ranks higher:
// (500, 0) beats (500, -1). Bankrupt players are not counted against others and take the last rank
// themselves.
void CUIHud::setRanking() {
  if (!rankingOn_) return;
  const auto standing = [](const CUIHud& panel) {
    return std::pair(panel.getTotalAsset(), -orderIndexOf(panel.seat_));
  };
  rank_ = 1;
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    const CUIHud* other = panelOf(seat);
    if (other && !isBankrupt(seat) && standing(*other) > standing(*this)) ++rank_;
  }
  if (isBankrupt(seat_)) rank_ = global().getRoomInfo()->playerCount;

  // Goes on only if the light has to change, so the animation does not start afresh each time the
  // ranking is worked out.
  if (!layout_ || layout_->isControlVisible("<scene>1stLight") == (rank_ == 1)) return;
  layout_->playControl("<scene>1stLight", true);
  layout_->setControlVisible("<scene>1stLight", rank_ == 1);
}

// A positive value starts a new turn time, while kTurnPaused and kTurnOver are signals and leave
// the stored times alone.
void CUIHud::setTurn(int64_t seconds) {
  if (seconds > 0) remainingTurnTime_ = fullTurnTime_ = static_cast<float>(seconds);
  if (!layout_) return;
  if (CCVxSprite* bar = layout_->sprite("<scene>timeBar")) {
    bar->setOpacity(seconds > 0 ? kOpaque : 0);
    if (seconds == kTurnPaused) bar->pauseAnimation();
    if (seconds > 0) {
      // For a turn of 20 seconds the speed is 0.05, which stretches the bar over the whole turn.
      bar->m_fSpeed = 1 / fullTurnTime_;  // its animation is one second long
      bar->replayAnimation();
    }
  }
  // A pause belongs to the turn that is running, so the turn colour and the dimmed panels stay as
  // they are.
  if (seconds == kTurnPaused) return;
  layout_->setControlVisible("<scene>hudTurnColor", seconds != kTurnOver);
  if (seconds != kTurnOver) dimOtherPanels();
}

// Tints this panel back to normal and the others grey, so whoever had the turn before is dimmed in
// the same pass. Panels without a layout or circle are passed over.
void CUIHud::dimOtherPanels() const {
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    const CUIHud* panel = panelOf(seat);
    Node* circle = panel && panel->layout_ ? panel->layout_->getControl("<scene>circle") : nullptr;
    if (!circle) continue;
    circle->runAction(CCVxRecurseTintTo::actionWithDuration(kTurnTintSeconds, panel == this ? kNoTint : kWaitingTint));
  }
}

}  // namespace quenza
