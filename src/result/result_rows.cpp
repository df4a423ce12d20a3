// cResult after a game between people: a row for each player, and the lines of running events.
#include <algorithm>

#include "board/pieces/object_player.h"
#include "engine/actions.h"
#include "game/scene_game.h"
#include "game/ui_hud.h"
#include "result/result.h"
#include "result/result_art.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"

namespace quenza {
namespace {

constexpr auto kListLayer = "<_layer>list";
constexpr auto kTeamWinVipCaptionText = "sc1005";
constexpr auto kTeamWinVipPercentText = "sc1006";
constexpr auto kTeamLossVipCaptionText = "sc1007";
constexpr auto kTeamLossVipPercentText = "sc1008";
constexpr auto kMoneyEventText = "s2241";
constexpr auto kSeasonPointsText = "s3355";

constexpr int kNoMoneyEvent = -1;
constexpr int kMoneyEventTag = 1;
constexpr int kSmallestLayout = 2;
constexpr float kFirstEntranceSeconds = 0.6f;
constexpr float kEntranceGapSeconds = 0.3f;

// How one kind of row is built: the layout to create and, where it has one, the control that
// carries its entrance.
struct RowLook {
  const char* layout;
  const char* entrance;  // the control that plays it; null for a row that is there from the start
};

struct RowLooks {
  RowLook myWin;
  RowLook myLoss;
  RowLook other;
};

constexpr RowLooks kSoloLooks{
    {"_myWinList", nullptr}, {"_myLoseList", "<scene>Lose_list_bg"}, {"_etcCharList", "<scene>object_list_bg"}};
constexpr RowLooks kTeamLooks{{"myWinList", nullptr}, {"myLoseList", "<scene>base"}, {"etcCharList", "<scene>base"}};

bool isTeamGame() { return global().getRoomInfo()->gameType == GameType::Team; }
// An empty row has uid 0 and is ruled out first, so its seat number is not even looked at.
bool isMine(const GAMEOVERUSERINFO& row) {
  return row.uid != 0 && global().GetPNum_ByServPN(row.serverSeat) == kMySeat;
}

// Rank 0 means first place in a solo game and the whole winning team in a team game, so the same
// test picks the winning look in both.
const RowLook& lookOf(const GAMEOVERUSERINFO& row) {
  const RowLooks& looks = isTeamGame() ? kTeamLooks : kSoloLooks;
  if (!isMine(row)) return looks.other;
  return row.rank == 0 ? looks.myWin : looks.myLoss;
}

CCVxPopupX* createTeamList(bool mine, bool won) {
  // The comparison gives the colour of the list asked for, not of the local player. For a player
  // on the blue team, mine = false compares false with false, and the enemy list is red.
  const bool red = (myPlayer().state.team == Team::Red) == mine;
  return result_art::createPart(
      formatText("Team%s%sList_%s", mine ? "My" : "Enemy", red ? "Red" : "Blue", won ? "win" : "lose"));
}

Node* rowHolderOf(const CCVxPopupX* list) { return list ? list->getControl(kListLayer) : nullptr; }

void showFace(CCVxPopupX& item, const GAMEOVERUSERINFO& row) {
  constexpr auto kFaceLayer = "<_layer>face";
  const CObjectPlayer* piece = inGame().getObjectPlayer(global().GetPNum_ByServPN(row.serverSeat));
  const bool known = global().GetItemInfo(row.skinItemId) || global().GetItemInfo(row.cardItemId);
  // Without a piece on the board, or when neither the skin nor the card is in the catalogue, the
  // face layer is left as it is.
  if (piece && known) item.setControlChild(kFaceLayer, piece->getFaceSpr(item.getControlSize(kFaceLayer), "hud_R"));
}

void showLuckyItem(CCVxPopupX& item, const GAMEOVERUSERINFO& row) {
  if (row.luckySkillId <= 0) return;
  const auto* layout = isMine(row) ? "pop_luckyitem_me" : "pop_luckyitem_other";
  item.setControlChild("<_layer>pop_luckyitem", CUIHud::setluckyitemEffect(row.luckySkillId, layout, false));
}

void showAmounts(CCVxPopupX& item, const GAMEOVERUSERINFO& row) {
  item.setText("<_text>money", cUtil::NumToMoney(row.money()));
  // A row with digit images has a line of its own for the VIP bonus.
  item.setText("<_imgNum>money", cUtil::NumToMoney(row.moneyBeforeVip()));
  for (const auto* control : {"<_text>record", "<_imgNum>record"}) {
    item.setText(control, cUtil::NumToMoney(row.scoreChange));
  }
  item.formatControlText("<_text>LevelBounus", cUtil::NumToMoney(row.levelBonus));
  item.formatControlText("<_text>weekScore", cUtil::NumToMoney(std::max<int64_t>(+row.weekScore, 0)));
  // Ranks count from 0, so rank 0 is displayed as 1.
  for (const auto* control : {"<_imgNum>rank", "<_imgNum>rankBig"}) item.setText(control, std::to_string(row.rank + 1));
}

}  // namespace

// Piles layouts up in a layer, from its bottom.
class cResult::RowStack {
 public:
  explicit RowStack(Node* holder) : holder_(holder) {}

  bool exists() const { return holder_ != nullptr; }
  // Places the item on top of those pushed before: after a layout 60 high, the next one starts at
  // 60. A null item is ignored and takes no space, but the holder must exist, which callers check
  // with exists().
  void push(CCVxPopupX* item) {
    if (!item) return;
    item->setPosition(0, static_cast<float>(height_));
    holder_->addChild(item);
    height_ += static_cast<int>(item->getLayoutBounds().size.height);
  }

 private:
  Node* holder_;
  int height_ = 0;
};

// The order matters. The rows are arranged before findMyRow() takes an index into them, and the
// win flag it sets chooses the popup and the lists. Building the rows sets m_MyResult, which
// ShowVIPInfo() fills in. The record is kept by pointer and read again by the later shield offer,
// so it must outlive this call.
void cResult::SetResultInfo(GAMEOVERRESULT* record) {
  record_ = record;
  beginShow();
  arrangeResultRows(*record, isTeamGame());
  findMyRow();
  isTeamGame() ? showTeams() : showRanking();
  ShowVIPInfo();
  if (m_CurResult) {
    showMoneyEvent();
    showSeasonEvent();
  }
  playOutcomeEffects();
  addGuideButton();
  // Starts the follow-ups, whose end enables the exit button. If the result is not ready,
  // openListPopup() has already enabled that button.
  if (sceneGame().getResultReady()) SetAnotherResultPop();
}

// If no row is the local player's, the index and the win flag keep the values they had.
void cResult::findMyRow() {
  const auto row = std::ranges::find_if(record_->rows, isMine);
  if (row == record_->rows.end()) return;
  m_MyRankIndex = static_cast<int>(row - record_->rows.begin());
  m_MyWinFlag = row->rank == 0;
}

Node* cResult::openListPopup(int players) {
  // The smallest layout is for two players, so a count of 1 also opens the one for 2.
  openMainPopup(formatText("Bg_%s_%dPlayer", m_MyWinFlag ? "Win" : "Lose", std::max(players, kSmallestLayout)));
  if (!m_CurResult) return nullptr;
  m_CurResult->setControlEnabled(result_art::kExitButton, !sceneGame().getResultReady());
  m_CurResult->setText("<text>Game_Free", "");
  return rowHolderOf(m_CurResult);
}

void cResult::showRanking() {
  const int players = global().getRoomInfo()->playersInGame;
  // The count indexes the rows below, so one outside 1 to kMaxSeats builds no list and opens no
  // popup.
  if (players < 1 || players > kMaxSeats) return;
  RowStack stack(openListPopup(players));
  // RowStack fills from the bottom, so the last row goes in first and row 0 ends at the top.
  for (int i = players - 1; i >= 0; --i) addRow(stack, record_->rows[i], record_->rows[i].rank == 0);
}

// Builds one list per team inside the main popup, then sorts the rows into them by rank: 0 for the
// winners, 1 for the losers. The losers' list is pushed first and so lies below the winners'.
void cResult::showTeams() {
  RowStack lists(openListPopup(kMaxSeats));
  if (!lists.exists()) return;
  CCVxPopupX* winnersList = createTeamList(m_MyWinFlag, true);
  CCVxPopupX* losersList = createTeamList(!m_MyWinFlag, false);
  lists.push(losersList);
  lists.push(winnersList);

  RowStack winners(rowHolderOf(winnersList));
  RowStack losers(rowHolderOf(losersList));
  const int players = std::min<int>(global().getRoomInfo()->playersInGame, kMaxSeats);
  // The count is capped at kMaxSeats above, which keeps first() from reaching beyond that many
  // rows.
  for (const GAMEOVERUSERINFO& row : std::span(record_->rows).first(players)) {
    if (row.rank == 0) addRow(winners, row, row.mvpBonus > 0);
    if (row.rank == 1) addRow(losers, row, false);
  }
}

// Creates nothing when the stack has no holder or the layout is missing. Otherwise it also records
// the local player's row in m_MyResult, on which the VIP lines and the shield offer depend.
void cResult::addRow(RowStack& stack, const GAMEOVERUSERINFO& row, bool winnerMark) {
  const RowLook& look = lookOf(row);
  CCVxPopupX* item = stack.exists() ? result_art::createPart(look.layout) : nullptr;
  if (!item) return;
  if (isMine(row)) m_MyResult = item;
  if (look.entrance) playEntrance(*item, look.entrance);
  setRsultCharInfo(item, row, winnerMark);
  stack.push(item);
}

void cResult::playEntrance(CCVxPopupX& item, std::string_view background) {
  CCVxSprite* sprite = item.sprite(background);
  Action* entrance = item.getTrackAction(0, true);
  if (!sprite || !entrance) return;
  // The counter rises only for rows that do play an entrance, so they start at 0.6, 0.9 and 1.2
  // seconds with no gap for a row that stands still. Rows are added from the bottom up, and the
  // entrances follow that order.
  const float delay = kFirstEntranceSeconds + kEntranceGapSeconds * static_cast<float>(entrancesPlayed_++);
  sprite->stopAllActions();
  sprite->runAction(act::sequence(act::delay(delay), entrance));
}

void cResult::setRsultCharInfo(CCVxPopupX* item, const GAMEOVERUSERINFO& row, bool winnerMark) const {
  // A row without a player shows the bankruptcy mark in place of name and rank, and none of its
  // figures are filled in.
  if (row.uid == 0) {
    item->setControlVisible("<_scene>bankruptcy", true);
    item->setControlsVisible({"<_text>UserName", "<_imgNum>rankBig", "<_imgNum>rank"}, false);
    return;
  }
  item->setControlsVisible({"<_scene>bankruptcy", "<_text>bankruptcy"}, false);
  item->setText("<_text>UserName", row.nickname.view());
  item->setControlVisible("<_scene>mvp", winnerMark);
  showLuckyItem(*item, row);
  showFace(*item, row);
  showAmounts(*item, row);
  if (const result_art::Monopoly* monopoly = result_art::monopolyOf(record_->endKind)) {
    item->setControlChild("<_layer>monopoly", result_art::playOnce(monopoly->rowEffect));
  }
}

// Needs the row made by addRow() and the index from findMyRow(). A percentage of 0 or less hides
// the VIP controls and leaves their texts alone.
void cResult::ShowVIPInfo() {
  if (!m_MyResult) return;
  const int percent = record_->rows[m_MyRankIndex].vipPercent;
  m_MyResult->setControlsVisible({"<_scene>vip", "<_text>bonus", "<_text>percent"}, percent > 0);
  if (percent <= 0) return;
  const auto pick = [this](const char* teamWin, const char* teamLoss, const char* solo) {
    // Only team games have separate texts for winning and losing; a solo game uses one pair for
    // both.
    return !isTeamGame() ? solo : m_MyWinFlag ? teamWin : teamLoss;
  };
  const auto* caption = pick(kTeamWinVipCaptionText, kTeamLossVipCaptionText, result_art::kVipCaptionText);
  const auto* amount = pick(kTeamWinVipPercentText, kTeamLossVipPercentText, result_art::kVipPercentText);
  m_MyResult->setText("<_text>bonus", tr(caption));
  m_MyResult->setText("<_text>percent", trf(amount, percent));
}

void cResult::showMoneyEvent() {
  // A running event refreshes the stored percentage first. What is read below is the stored value,
  // so it can also come from elsewhere, and -1 means there is nothing to announce.
  if (isEventRunning(EventKind::MoneyIncrease)) {
    global().setMoneyIncreaseEvent(inventory().GetEventInfoByKind(EventKind::MoneyIncrease)->getEventInfo().value);
  }
  const int percent = global().getMoneyIncreaseEvent();
  if (percent == kNoMoneyEvent) return;
  auto* line = CCVxUILayerEx::simpleUI(kResultFile, "BonusTimeEvent");
  if (!line) return;
  // The text takes a factor, not a percentage: 50 becomes (50 + 100) / 100 = 1.5. The cast keeps
  // the division from dropping the fraction.
  line->setText("<text>bonus", trf(kMoneyEventText, (static_cast<float>(percent) + 100) / 100));
  addChild(line, 0, kMoneyEventTag);
}

// Uses m_CurResult unchecked, so it may be called only once the main popup exists.
void cResult::showSeasonEvent() {
  const int points = record_->rows[m_MyRankIndex].seasonPoints;
  if (!global().CheckSPointEvent(EventKind::OptionOverride) || points == 0) return;
  auto* line = CCVxUILayerEx::simpleUI(kResultFile, "season_event");
  if (!line) return;
  line->setText("<text>point", trf(kSeasonPointsText, points));
  m_CurResult->setControlChild("<layer>event", line);
}

}  // namespace quenza
