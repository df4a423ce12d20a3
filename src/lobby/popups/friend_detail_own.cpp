// The local player's own profile: the week's tab, the tab of totals and past games, and the greeting.
#include "lobby/popups/friend_detail.h"
#include "lobby/popups/game_result_history_layer.h"
#include "lobby/popups/greeting_input_popup.h"
#include "lobby/rank_display.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/gauge.h"
#include "widgets/plain_popup.h"

namespace quenza {
namespace {

constexpr auto kRecordText = "s2060";
constexpr auto kModeRecordText = "s2930";
constexpr auto kTeamHeading = "s3260";
constexpr auto kSoloHeading = "s3261";
constexpr auto kExperienceText = "s2064";
constexpr auto kTooSoonText = "s2330";

constexpr auto kTabLayer = "<layer>";
constexpr int kMaxLevelBonusPercent = 50;
constexpr int kGreetingPauseSeconds = 10;
constexpr int kGreetingInputTag = 23;
constexpr int kGreetingInputDepth = 1;
constexpr float kRowSpacing = 4;

// Names the two texts showRecord writes and the format of the first, so one function can serve the
// overall, team and solo records.
struct RecordControls {
  std::string_view games;
  std::string_view rate;
  std::string_view format;
};
// Used on the weekly page and on the totals page, so both layouts need controls with these names.
constexpr RecordControls kAllGames{"<text>totalscore", "<text>score_p", kRecordText};
constexpr RecordControls kTeamGames{"<text>total_score2", "<text>score_p2", kModeRecordText};
constexpr RecordControls kSoloGames{"<text>total_score3", "<text>score_p3", kModeRecordText};

void showRecord(CCVxUILayer& page, const RecordControls& controls, int64_t wins, int64_t losses) {
  page.setText(controls.games, trf(controls.format, wins, losses, wins + losses));
  page.setText(controls.rate, formatText("%d%%", winRate(wins, losses)));
}

void showWeek(CCVxUILayer& page) {
  const cGlobal& week = global();
  const int64_t wins = week.getMywinNum();
  const int64_t losses = week.getMyloseNum();
  page.setText("<text>score2", std::to_string(week.getMycurrentWeekScore()));
  page.setText("<text>money2", std::to_string(week.getMycurrentWeekScore2()));
  page.setText("<text>total_2", tr(kTeamHeading));
  page.setText("<text>total_3", tr(kSoloHeading));
  showRecord(page, kAllGames, wins, losses);
  showRecord(page, kTeamGames, week.getMyTeamWinNum(), week.getMyTeamLoseNum());
  // Solo games aren't counted separately: they are what remains after the team games. 10 wins with
  // 4 in a team leave 6 solo wins, so the overall numbers must include the team's.
  showRecord(page, kSoloGames, wins - week.getMyTeamWinNum(), losses - week.getMyTeamLoseNum());
}

void showBonuses(CCVxUILayer& page) {
  // The bonus grows with the level up to a cap: at 2 percent a level, level 20 shows +40% and
  // level 30 shows +50% instead of 60.
  const int64_t levelBonus = global().GetOptionData(0, OptionId::LevelBonusPercent) * global().GetMyLevel();
  page.setText("<text>level_p", formatText("+%d%%", std::min<int64_t>(levelBonus, kMaxLevelBonusPercent)));

  const cQuenzaItem* dice = inventory().GetItem(myUser().character.diceUid);
  // Without a dice, or without abilities for its item and level, the text stays as the layout has
  // it.
  if (!dice) return;
  if (const auto abilities =
          itemCatalogue().GetDiceAbilityInfo(dice->getHaveItem().itemId, dice->getHaveItem().level)) {
    page.setText("<text>dice_p", formatText("+%d", (*abilities)[static_cast<int>(Ability::ExpBonus)]));
  }
}

// Experience is a running total, so the start of the level is subtracted from both ends. If the
// level starts at 1000 and the next at 1500, 1200 points show as 200 of 500 and fill 0.4 of the
// gauge.
void showLevel(CCVxUILayer& page) {
  const int gained = myUser().experience - global().GetMyLevelToExp();
  const int needed = global().GetMyNextExp() - global().GetMyLevelToExp();
  page.setText("<text>Level", trf("levelShort", global().GetMyLevel()));
  const bool atTop = needed < 0;  // there is no next level
  page.setText("<_text>Expnum", atTop ? "" : trf(kExperienceText, gained, needed));
  // The test also keeps a level of zero length from dividing by zero.
  const float share = needed > 0 ? static_cast<float>(gained) / static_cast<float>(needed) : 0;
  // At the top level the gauge is full regardless of login; below it, a player who isn't logged in
  // sees it empty.
  const float ratio = atTop ? 1 : global().getIsLogin() ? share : 0;
  showGauge(page.getControl("<layer>ExpGauge"), "gauge_12", ratio, 0, -1);
}

Node* makeTotals() {
  CCVxUILayer* page = sizedToLayout(CCVxUILayerEx::simpleUI(kHubFile, "infoPop_lobby_total"));
  if (!page) return nullptr;
  const USERINFO& me = myUser();
  page->setText("<text>score2", std::to_string(me.bestWeekScore));
  page->setText("<text>money2", std::to_string(me.bestGameScore));
  showRecord(*page, kAllGames, me.wins, me.losses);
  // Places count from 0 in the array and from 1 in the control names: trophies[0] goes to
  // "trophy1".
  for (int place = 0; place < kMedals; ++place) {
    page->setText(formatText("<text>trophy%d", place + 1), std::to_string(me.trophies[place]));
  }
  return page;
}

}  // namespace

void cFriendDetail::InitFriendDetail() {
  // No record is stored on this path, so code shared with other players' profiles has to check the
  // type, or its `own` argument, before it reads getInfo().
  setType(FriendDetailKind::Own);
  if (!build("infoPop_lobby_my")) return;
  m_bClaimOutsideTouch = true;
  UpdateWeeklyInfo();
  UpdateGreeting(true);
}

// The open tab's button is disabled and the other enabled, so a press always leads to the other
// tab.
void cFriendDetail::showTab(bool weekly) {
  setControlEnabled("<btn>weekly", !weekly);
  setControlEnabled("<btn>total", weekly);
}

void cFriendDetail::UpdateWeeklyInfo() {
  showTab(true);
  auto* page = CCVxUILayerEx::simpleUI(kHubFile, "infoPop_lobby_weekly");
  setControlChild(kTabLayer, page);
  if (!page) return;
  showWeek(*page);
  showBonuses(*page);
  showLevel(*page);
}

// History is sorted before the rows are made, because they are stacked in list order. The totals
// come first and scroll together with the games.
void cFriendDetail::UpdateTotalInfo() {
  showTab(false);
  sortHistory();
  std::vector<Node*> parts{makeTotals()};
  for (const auto& game : global().getGameHistory()) {
    parts.push_back(sizedToLayout(cGameResultHistoryLayer::node(game->getInfo())));
  }
  showScrolling(*this, kTabLayer, stackVertically(parts, kRowSpacing));
}

// Reorders the global history itself, not a copy, with the newest game first. Games with equal
// times keep their order: times 5, 9, 5 become 9, 5, 5.
void cFriendDetail::sortHistory() {
  std::ranges::stable_sort(global().getGameHistory(), std::greater{},
                           [](const auto& game) { return game->getInfo().time; });
}

void cFriendDetail::editGreeting() {
  // The limit itself is still too soon: after a change at second 100, an edit is refused up to 110
  // and possible from 111.
  if (global().getServerTime() - getLastChangeGreetingTime() <= kGreetingPauseSeconds) {
    return setErrorPopup(cMessageBox::ShowMessageBox(BoxType::Ok, kTooSoonText));
  }
  // The input popup goes on the current screen and is given this profile; with no screen nothing
  // opens.
  if (Node* screen = sceneManager().getCurScene()) {
    screen->addChild(makeFilled(&cGreetingInputPopup::InitGreetingInput, true, 0, this), kGreetingInputDepth,
                     kGreetingInputTag);
  }
}

}  // namespace quenza
