/*
 * Shows which rewards a weekly ranking pays and how the player stands in it. InitLobbyEvent()
 * picks the layout by ranking type: friends get a separate page inside a scrolling area, while the
 * ranking of all users is written straight into the popup. UpdateLobbyEvent() fills in either from
 * the global state and the item catalogue, and it can be called again when these change. Commands
 * from the popup and from the page end in the same handler.
 */
#include "lobby/popups/lobby_event.h"

#include "lobby/popups/all_rank_reward_info_scene.h"
#include "lobby/rank_display.h"
#include "net/net.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "widgets/plain_popup.h"
#include "widgets/touch_priority.h"

namespace quenza {
namespace {

constexpr auto kRewardedPlacesText = "s1874";
constexpr auto kPlayerCountText = "s1875";
constexpr auto kDiamondsText = "s2958";
constexpr auto kGoldText = "s3059";

constexpr int kFewPlayers = 10;
constexpr int kDigitCount = 10;
constexpr int kLargestNumber = 99;
constexpr float kRowSpacing = 5;
constexpr int kInvitationSteps[] = {10, 20, 30};
constexpr int kGameSteps[] = {10, 30, 50, 70, 90, 100};
// By box type, from 1.
constexpr std::string_view kBoxScenes[] = {"gift_5", "gift_1", "gift_2", "gift_3", "gift_4"};
constexpr std::string_view kOtherBoxScene = "gift_6";

void showDigit(CCVxSprite* digits, int digit) {
  if (!digits) return;
  // The sprite has one layer per digit, so showing a digit means hiding the other nine.
  for (int layer = 0; layer < kDigitCount; ++layer) {
    if (auto* info = digits->aniGetOverrideLayerInfo(layer)) info->hidden = layer != digit;
  }
}

void showTwoDigits(CCVxUILayer& layout, int number) {
  // The clamp keeps both digits within 0 to 9: 120 shows as 99. Below 10 the tens sprite is
  // hidden, so 7 appears without a leading zero.
  number = std::clamp(number, 0, kLargestNumber);
  layout.setControlVisible("<scene>num1", number >= kDigitCount);
  showDigit(layout.sprite("<scene>num1"), number / kDigitCount);
  showDigit(layout.sprite("<scene>num2"), number % kDigitCount);
}

void markRewardSteps(CCVxUILayer& page, const RankRange& range) {
  for (int tier = 0; tier < kRankRewardCount; ++tier) {
    const RankRewardInfo* row = itemCatalogue().GetRankRewardInfo(tier);
    // Tiers count from 0 and the controls from 1. A tier without a catalogue row is left unmarked.
    page.setControlVisible(formatText("<scene>select%d", tier + 1), row && row->rankBound == range.first);
  }
  // The number of steps already reached, which is also the number of the highest one. With 30
  // games the bound lies after 10 and 30, so only select2_2 is shown; with fewer than 10 games the
  // result is 0 and no step is marked.
  const auto reached = std::ranges::upper_bound(kGameSteps, +global().ExtendRankRewardInfo.gamesPlayed) - kGameSteps;
  for (int step = 1; step <= std::ssize(kGameSteps); ++step) {
    page.setControlVisible(formatText("<scene>select2_%d", step), step == reached);
  }
}

void showFriendStanding(CCVxUILayer& page) {
  const RankRange range = global().GetRankRange(false);
  // The player adds one to the friends, but only with a nonzero update time.
  const int players = global().GetAppFriendRankCount() + (global().getMyUpdateDateTime() != 0);
  // A first place of -1 marks a range given as a percentage: 30 percent of 25 players make 7
  // places, since the division rounds down.
  const int rewardedPlaces = range.first == -1 ? players * range.percent / 100 : range.first;
  // Rewards count from 1, so reward 2 shows gift_1, the second entry. The check also keeps the
  // index inside the array; other values show gift_6.
  const bool hasOwnScene = range.reward >= 1 && range.reward <= std::ssize(kBoxScenes);

  showTwoDigits(page, cUtil::GetRank(global().getloginUUID(), false));
  page.setControlsVisible({"<scene>gift1_d", "<scene>gift2_d"}, players <= kFewPlayers);
  page.setControlScene("<scene>gift", hasOwnScene ? kBoxScenes[range.reward - 1] : kOtherBoxScene);
  page.setText("<text>playnum", trf(kPlayerCountText, players));
  page.setText("<text>lanktext1", players <= kFewPlayers ? "" : trf(kRewardedPlacesText, rewardedPlaces));
  markRewardSteps(page, range);
}

}  // namespace

void cLobbyEvent::InitLobbyEvent(RankListType type) {
  setType(type);
  const bool amongFriends = type == RankListType::Friends;
  if (!initWithMultiSceneOfFile(kHubFile, amongFriends ? "event_ranking" : "Ranking_RewardPop", false)) return;
  adjustUINodeToPivot();
  m_bClaimOutsideTouch = m_bCloseOnOutsideTouch = true;
  changeTouchPriority(touch_priority::kAboveMenus);
  setCommandTarget(this, &cLobbyEvent::OnCommand);

  // For all users the page stays null, and the popup's own controls are used.
  if (auto* page = amongFriends ? sizedToLayout(CCVxUILayerEx::simpleUI(kHubFile, "event_ranking_in")) : nullptr) {
    setpContent(page);
    // The page is a layout of its own and needs the handler set as well.
    page->setCommandTarget(this, &cLobbyEvent::OnCommand);
    showScrolling(*this, "<layer>content", stackVertically({page}, 0));
  }
  UpdateLobbyEvent();
}

void cLobbyEvent::UpdateLobbyEvent() {
  if (getType() == RankListType::AllUsers) {
    showAllRankStanding();
    showAllRankTable();
  } else if (getpContent()) {
    showFriendStanding(*getpContent());
  }
}

void cLobbyEvent::UpdateInviteCount() {
  const int count = myUser().appInvitations;
  showTwoDigits(*this, count);
  for (int step = 0; step < std::ssize(kInvitationSteps); ++step) {
    // Every step reached is checked, unlike the game steps, where one mark shows: 25 invitations
    // check 10 and 20. The count compared here is not limited to 99.
    setControlVisible(formatText("<scene>check%d", step + 1), count >= kInvitationSteps[step]);
  }
}

// Last week's until its reward has been claimed, and then this week's.
void cLobbyEvent::showAllRankStanding() {
  const cGlobal& state = global();
  const bool pending = state.getMyAllRankReward() != 0;
  const bool ranked = pending ? state.getMyLastWeekAllRank() > 0 : myUser().weekScore > 0;
  // The argument is true for this week's reward and false for last week's. Without a standing
  // there is no reward to look up, and its text stays empty.
  const _ALLRANK_REWARD_INFO* reward = ranked ? cUtil::GetAllRankReward(!pending) : nullptr;

  // A ranked player sees the button, but can press it only while last week's reward is pending.
  setControlEnabled("<btn>reward", pending);
  setControlVisible("<btn>reward", ranked);
  setControlVisible("<text>Rankinfo", !ranked);
  setText("<text>reward", reward ? rewardText(reward->currency, reward->amount, kDiamondsText, kGoldText) : "");
  setText("<text>rank", pending ? allRankText(state.getMyLastWeekAllRank(), state.getMyLastWeekAllRankTotalUser())
                                : allRankText(state.getMyCurrentAllRank(), state.getMyCurrentAllRankTotalUser()));
}

void cLobbyEvent::showAllRankTable() {
  std::vector<Node*> rows;
  // Goes through the catalogue twice, first for rewards by place and then for those by percentage.
  // Row kAllRankRewardCount is therefore entry 0 by percentage. Missing entries are skipped and
  // leave no gap.
  for (int row = 0; row < 2 * kAllRankRewardCount; ++row) {
    const bool byPercent = row >= kAllRankRewardCount;
    if (const auto* reward = itemCatalogue().GetAllRankRewardInfo(row % kAllRankRewardCount, byPercent)) {
      rows.push_back(sizedToLayout(cAllRankRewardInfoScene::node(row, *reward, byPercent)));
    }
  }
  showScrolling(*this, "<layer>list", stackVertically(rows, kRowSpacing));
}

void cLobbyEvent::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  // Both rankings share this handler, so the type is checked before anything is claimed. Commands
  // other than claiming and closing just play the click.
  const bool claims = command == "<btn>reward" && getType() == RankListType::AllUsers;
  if (claims) cNet::sharedClass()->SendCS_ASK_UPDATE_ALLRANKREWARD(global().getMyLastWeekAllRank());
  if (claims || command == "<btn>close") close();
}

}  // namespace quenza
