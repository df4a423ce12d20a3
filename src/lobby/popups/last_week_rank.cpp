/*
 * Builds the popup from the player's own row and a list of friends, and refreshes the place in
 * that row twice a second. The reward request and the trophy use the rank known at opening, so a
 * later refresh changes just what is shown.
 */
#include "lobby/popups/last_week_rank.h"

#include "lobby/rank_display.h"
#include "net/net.h"
#include "social/friends/friend_list_scene.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/sprite_files.h"
#include "state/util.h"
#include "widgets/plain_popup.h"
#include "widgets/touch_priority.h"

namespace quenza {
namespace {

constexpr float kRankRefreshSeconds = 0.5f;

int myLastWeekRank() { return cUtil::GetRank(global().getloginUUID(), true); }

void claimReward(int rank) {
  if (!isFeatureOn(eLOCALIZE_FUNCID::WeekPlayReward) || global().getLastRewardCheck()) return;
  const int players = global().GetAppFriendLastWeekRankCount() + global().getMyPlayLastWeek();
  cNet::sharedClass()->SendCS_ASK_UPDATE_REWARD(players, rank);
  // Set on sending, without waiting for an answer; while it stays set, another opening asks for
  // nothing.
  global().setLastRewardCheck(true);
}

}  // namespace

void cLastWeekRank::InitLastWeekRank() {
  if (!build(kHubFile, "ranking_pop")) return;
  addMyRow();
  const Rect listArea{{}, getControlSize("<layer>list")};
  setControlChild("<layer>list",
                  makeFilled(&cFriendListScene::InitFriendList, FriendListKind::LastWeekRanking, listArea));
  upadteMyRank();
  // Friends' scores may still be coming in.
  schedule(&cLastWeekRank::upadteMyRank, kRankRefreshSeconds);
  changeTouchPriority(touch_priority::kLastWeekRank);

  const int rank = myLastWeekRank();
  claimReward(rank);
  // Places count from 1 and the array from 0, so third place raises trophies[2].
  if (rank >= 1 && rank <= kMedals) ++myUser().trophies[rank - 1];
}

void cLastWeekRank::addMyRow() {
  auto* row = CCVxUILayerEx::simpleUI(kHubFile, "listbar_my");
  if (!row) return;
  myRow_ = row;
  showMyProfile(*row, global().getMyPlayLastWeek(), global().getMyLastWeekRankScore());
  row->setControlsVisible({"<btn>mySlot", "<btn>Mail", "<scene>MailCount", "<text>MailCount"}, false);
  setControlChild("<layer>list_my", row);
}

void cLastWeekRank::upadteMyRank() {
  // The row is held weakly, and is null when its layout failed to load.
  if (myRow_) showMyFriendPlace(*myRow_, myLastWeekRank());
}

}  // namespace quenza
