// The hub's ranking panel: the list of friends or of all users, its pages, and the player's own row below it.
#include <ranges>

#include "engine/actions.h"
#include "lobby/lobby_scene.h"
#include "lobby/popups/friend_detail.h"
#include "lobby/rank_display.h"
#include "net/net.h"
#include "protocol/requests/social_requests.h"
#include "social/friends/friend_info_scene.h"
#include "social/friends/friend_list_scene.h"
#include "social/ranking/all_rank_list_scene.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/sprite_files.h"
#include "state/util.h"
#include "widgets/plain_popup.h"
#include "widgets/popup_ex.h"
#include "widgets/touch_priority.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

// UpdateMyFacebookInfo hangs the player's own row under this tag, and myRow looks it up by the
// same one.
constexpr int kMyRowTag = 1;
constexpr int kPageSpan = 49;  // from the first rank of a page to its last

// Added to a button's home position by showTab to put the button of the tab that is not shown out
// of view.
constexpr Vec2 kOffScreen{0, 389};
constexpr float kInfoButtonDelay = 0.2f;
constexpr float kInfoButtonSlide = 0.1f;

constexpr float kTickerFlip = 0.25f;
constexpr float kTickerHold = 3;
// One whole turn of the other line: 3 + 2 * 0.25 = 3.5 seconds. ActionRankingRewardTime depends on
// this match to keep its two lines from showing together.
constexpr float kTickerRest = kTickerHold + 2 * kTickerFlip;
constexpr float kTickerEase = 7;

bool hasWeekScore() { return myUser().weekScore > 0; }

bool mayAskLists() { return global().getIsLogin() && isPlatformLogin(); }

// The best and the worst placed of the entries, of which there must be one.
auto rankBounds(const AllRankMap& entries) {
  // Rank 1 is the best, so the smallest rank is the best placed: ranks 50, 51 and 99 give the
  // entries of 50 and 99. Both callers check for an empty map first.
  return std::ranges::minmax(entries | std::views::values, {}, [](const auto& entry) { return entry->getRank(); });
}

// Called once for each tab, with `shown` true for one of them. The tab of the shown list is
// disabled, and its parent is drawn above the parent of the other.
void showTab(CCVxUILayer& hub, std::string_view tabName, std::string_view infoName, bool shown) {
  hub.setControlEnabled(tabName, !shown);
  if (Node* tab = hub.getControl(tabName)) hub.getUIRoot()->reorderChild(tab->getParent(), shown ? 1 : 0);

  Node* info = hub.getControl(infoName);
  if (!info) return;
  // Home comes from the layout and not from the node, which may be parked or halfway through a
  // slide. Otherwise the offset would add up over repeated calls.
  const Vec2 home = hub.getControlProperty(infoName)->center();
  // A slide that is still running would carry the button back after it has been parked.
  info->stopAllActions();
  if (!shown) return info->setPosition(home + kOffScreen);
  info->runAction(act::sequence(act::delay(kInfoButtonDelay), act::moveTo(kInfoButtonSlide, home)));
}

// The line grows to full height in 0.25 seconds, stays for 3 and flattens again in 0.25, which
// makes 3.5 seconds in all.
Action* tickerTurn() {
  return act::sequence(act::easeOut(act::scaleTo(kTickerFlip, 1), kTickerEase), act::delay(kTickerHold),
                       act::easeIn(act::scaleTo(kTickerFlip, 1, 0), kTickerEase));
}

void restartTicker(Node* line, Action* cycle) {
  if (!line) return;
  line->stopAllActions();
  // A turn starts by growing from zero height. A line whose cycle starts with a rest must also be
  // invisible until its turn comes.
  line->setScale(1, 0);
  line->runAction(act::forever(cycle));
}

Node* makeRewardAlert() {
  auto* alert = CCVxPopupEx::simplePopup(kHubFile, "ranking_alert", false);
  if (!alert) return nullptr;
  alert->adjustUINodeToPivot();
  alert->m_bCloseOnInsideTouch = alert->m_bCloseOnOutsideTouch = true;
  // The list is built later, and would take the touches that are meant to close the alert.
  alert->changeTouchPriority(touch_priority::kAboveMenus);
  return alert;
}

void openDetail(Node& root, const _FRIEND_DETAIL_INFO& record, cFriendInfo* person, FriendDetailKind kind) {
  root.addChild(makeFriendDetail(record, person, kind), LobbyDepth::Popup, LobbyChild::PlayerDetail);
}

// A friend without a row opens nothing, and one who has not played gets a notice in the row
// instead. The list scrolls only when the popup does open.
void openFromList(Node& root, cFriendListScene& list, const _FRIEND_DETAIL_INFO& record) {
  cFriendInfo* person = global().GetFriendInfo(record.uid);
  cFriendInfoScene* row = rowOf(person);
  if (!row) return;
  if (!hasPlayed(record)) return row->ShowNoPlay();
  list.SetScrollTop(row);
  openDetail(root, record, person, FriendDetailKind::FriendRanking);
}

// Unlike the friends' version, this one ignores a player who has not played without any notice,
// and the popup gets no friend record.
void openFromList(Node& root, cAllRankListScene& list, const _FRIEND_DETAIL_INFO& record) {
  const cAllRankInfo* entry = global().GetAllRankInfo(record.uid);
  if (!entry || !entry->getInfoScene() || !hasPlayed(record)) return;
  list.SetScrollTop(entry->getInfoScene());
  openDetail(root, record, nullptr, FriendDetailKind::AllRanking);
}

}  // namespace

// The type is stored first because UpdateFriendList and UpdateMyFacebookInfo choose what to build
// from it.
void cLobbyScene::ChangeRankListType(RankListType type) {
  setRankListType(type);
  if (type == RankListType::AllUsers) {
    // With the old entries gone, SendAskADDRankInfo has no row to page from and sends nothing
    // until the map is filled again.
    global().getAllRankData().clear();
    // This also clears the flag for a further page, so it has to come before UpdateFriendList,
    // which would otherwise extend a list that is shown instead of building a new one.
    SendAskRankInfo(getAllRankMySort());
    if (global().getMyAllRankReward() != 0 && global().getMyLastWeekAllRank() > 0) {
      getRoot()->addChild(makeRewardAlert(), LobbyDepth::Notice, LobbyChild::RankingAlert);
    }
  }
  UpdateFriendList();
  if (type == RankListType::Friends) UpdateMyFacebookInfo();
}

// Without a score this week no request is sent. The two flags are then set here as SendAskRankInfo
// would set them, and in the list of all users showAllRanking puts up its cover.
void cLobbyScene::showMyRank() {
  if (hasWeekScore()) return SendAskRankInfo(true);
  setAllRankMySort(true);
  setCheckAllRankListADD(false);
  UpdateFriendList();
  UpdateMyFacebookInfo();
}

void cLobbyScene::SendAskRankInfo(bool aroundMe) {
  setAllRankMySort(aroundMe);
  setCheckAllRankListADD(false);
  // Around the player, both bounds carry the same marker in place of ranks. From the top the
  // bounds are 0 and 49, which are ranks 1 to 50.
  cNet::sharedClass()->SendCS_ASK_RANK_INFO(aroundMe ? CCS_ASK_RANK_INFO::kAroundMe : 0,
                                            aroundMe ? CCS_ASK_RANK_INFO::kAroundMe : kPageSpan);
}

// Requests count ranks from 0, and a page includes the row at which it joins the list.
void cLobbyScene::SendAskADDRankInfo(bool up) {
  // extendAllRanking reads both flags later, to tell a further page from a new list and to know at
  // which end it belongs.
  setCheckAllRankListADD(true);
  setCheckIsUpAllRankListADD(up);
  if (global().getAllRankData().empty()) return;

  const auto [best, worst] = rankBounds(global().getAllRankData());
  const int first = best->getRank() - 1;
  const int last = worst->getRank() - 1;
  const int end = global().getMyCurrentAllRankTotalUser() - 1;
  // With ranks 51 to 100 loaded, `first` is 50 and the request runs from 1 to 50, which are ranks
  // 2 to 51, so rank 51 comes again as the joint. Near the top the lower bound stops at 0.
  if (up && first > 0) cNet::sharedClass()->SendCS_ASK_RANK_INFO(std::max(0, first - kPageSpan), first);
  // With 120 users and ranks up to 100 loaded, `last` is 99 and `end` is 119, so the request runs
  // from 99 to 99 + min(49, 20) = 119. At the last rank nothing is sent.
  if (!up && last < end) cNet::sharedClass()->SendCS_ASK_RANK_INFO(last, last + std::min(kPageSpan, end - last));
}

void cLobbyScene::AddRankScoreInfo(const _UserScoreInfo& score) {
  // An update time of 0 means no score, which is kept apart from a real score of 0. This only
  // fills the cache: this week's scores take effect when RefreshFriendList applies them.
  cUtil::rankingMan.AddScoreInfoCache(
      {score.updateTime != 0 ? +score.weekScore : cUtilRank::kNoScore, score.loginId.str()});
  if (score.playedLastWeek) cUtil::lastWeekRankingMan.AddScoreInfoCache({score.lastWeekScore, score.loginId.str()});
}

void cLobbyScene::RefreshFriendList() {
  // The cache must be applied before the redraw, since the player's place among friends is taken
  // from cUtil::GetRank.
  cUtil::rankingMan.ApplyScoreCache();
  UpdateFriendList();
  UpdateMyFacebookInfo();
}

// The friends' list, the list of all users and the cover share one tag, so this removes whichever
// of them is there.
void cLobbyScene::ClearFriendList() { getRoot()->removeChildByTag(LobbyChild::RankingList); }

void cLobbyScene::UpdateFriendList() {
  const auto* area = hub() ? hub()->getControlProperty("<layer>list") : nullptr;
  if (!area) return;
  if (getRankListType() == RankListType::Friends) return showFriendRanking(area->layoutRect);
  // A list that is waiting for a further page is extended in place. Otherwise it is built anew.
  if (!extendAllRanking()) showAllRanking(area->layoutRect);
}

void cLobbyScene::showFriendRanking(Rect area) {
  // Returning before ClearFriendList leaves the panel as it is until the friends have been loaded.
  if (!global().getFriendDataLoad()) return;
  auto* shown = getRoot()->getChildByTag<cFriendListScene>(LobbyChild::RankingList);
  if (shown && shown->refreshRanking()) return;
  ClearFriendList();
  getRoot()->addChild(makeFilled(&cFriendListScene::InitFriendList, FriendListKind::Ranking, area), LobbyDepth::List,
                      LobbyChild::RankingList);
}

void cLobbyScene::showAllRanking(Rect area) {
  ClearFriendList();
  if (getAllRankMySort() && !hasWeekScore()) {
    return getRoot()->addChild(CCVxUILayerEx::simpleUI(kHubFile, "RankingCover"), LobbyDepth::List,
                               LobbyChild::RankingList);
  }
  auto* list = makeFilled(&cAllRankListScene::InitAllRankList, this, area);
  getRoot()->addChild(list, LobbyDepth::List, LobbyChild::RankingList);
  const cAllRankInfo* me = global().GetAllRankInfo(myUser().uid);
  // Only the view around the player is centred on the player's row. The view from the top stays at
  // its start.
  if (list && me && getAllRankMySort()) list->SetScrollMiddle(me->getInfoScene());
}

// False unless a page has come for the list that is shown.
bool cLobbyScene::extendAllRanking() {
  auto* list = getRoot()->getChildByTag<cAllRankListScene>(LobbyChild::RankingList);
  if (!list || !getCheckAllRankListADD()) return false;
  const bool up = getCheckIsUpAllRankListADD();
  list->UpdateList(up);
  if (!global().getAllRankAddData().empty()) {
    const auto [best, worst] = rankBounds(global().getAllRankAddData());
    // The page's entry nearest the old rows is centred, so that reading goes on where it stopped:
    // the worst placed one for a page above, the best placed for a page below.
    list->SetScrollMiddle((up ? worst : best)->getInfoScene());
  }
  // Even an empty page counts as handled, or UpdateFriendList would throw the list away and build
  // it again.
  return true;
}

void cLobbyScene::UpdateFriendListCloverButtons() {
  if (getRankListType() != RankListType::Friends) return;
  for (const auto& [id, person] : global().getFriendData()) {
    if (auto* row = rowOf(person)) row->UpdateCloverBtn();
  }
}

// Without a detail the list only has its scroll target reset. Both kinds of list are looked up
// under the same tag, which relies on the typed lookup giving null for the other kind.
void cLobbyScene::SetFriendDetail(const _FRIEND_DETAIL_INFO* detail) {
  const auto actOn = [&](auto* list) {
    if (list) detail ? openFromList(*getRoot(), *list, *detail) : list->SetScrollTop(nullptr);
  };
  actOn(getRoot()->getChildByTag<cFriendListScene>(LobbyChild::RankingList));
  actOn(getRoot()->getChildByTag<cAllRankListScene>(LobbyChild::RankingList));
}

CCVxUILayerEx* cLobbyScene::myRow() const {
  const Node* holder = hub() ? hub()->getControl("<layer>list_my") : nullptr;
  return holder ? holder->getChildByTag<CCVxUILayerEx>(kMyRowTag) : nullptr;
}

void cLobbyScene::UpdateMyFacebookInfo() {
  if (!hub() || !hub()->getControl("<layer>list_my")) return;
  const bool amongFriends = getRankListType() == RankListType::Friends;
  auto* row = CCVxUILayerEx::simpleUI(kHubFile, amongFriends ? "listbar_my" : "listbar_my_ALL");
  hub()->setControlChild("<layer>list_my", row, kMyRowTag);
  if (!row) return;

  row->setCommandTarget(this, &cLobbyScene::OnCommand);
  showMyProfile(*row, global().getMyUpdateDateTime() != 0, myUser().weekScore);
  row->setControlVisible("<btn>MyRANK", !getAllRankMySort());
  row->setControlVisible("<btn>BestRANK", getAllRankMySort());
  if (amongFriends) {
    showMyFriendPlace(*row, cUtil::GetRank(global().getloginUUID(), false));
  } else {
    // Without a score this week the rank is passed as 0, whatever rank is stored.
    showMyAllRankPlace(*row, hasWeekScore() ? global().getMyCurrentAllRank() : 0);
  }

  // showRankingTabs and ActionRankingRewardTime use the hub without a check, and rely on the one
  // at the top of this method.
  showRankingTabs();
  if (amongFriends) UpdateGiftCount();
  ActionRankingRewardTime();
}

void cLobbyScene::showRankingTabs() {
  showTab(*hub(), "<btn>TabRanking", "<btn>rankingInfo", getRankListType() == RankListType::Friends);
  hub()->setControlVisible("<btn>rankingInfo", isFeatureOn(eLOCALIZE_FUNCID::WeekPlayReward));
  showTab(*hub(), "<btn>TabRanking_ALL", "<btn>rankingInfo_K", getRankListType() == RankListType::AllUsers);
}

// The heading and the countdown take turns in one place.
void cLobbyScene::ActionRankingRewardTime() {
  // The heading shows from 0 to 3.5 seconds and the countdown from 3.5 to 7, after which both
  // cycles repeat. They must be restarted together to stay in step.
  restartTicker(hub()->getControl("<_scene>ranking_imgtext"), act::sequence(tickerTurn(), act::delay(kTickerRest)));
  restartTicker(hub()->getControl("<_text>endsin"), act::sequence(act::delay(kTickerRest), tickerTurn()));
}

void cLobbyScene::SendMailBoxList() {
  if (mayAskLists()) cNet::sharedClass()->SendCS_MAIL_BOX_LIST(global().getLastOwnedMailUid());
}

void cLobbyScene::SendReceiveSPList() {
  if (mayAskLists()) cNet::sharedClass()->SendCS_SPOINT_RECEIVE_LIST(global().getLastOwnedReceiveSPUid());
}

void cLobbyScene::SendSendSPList() {
  if (mayAskLists()) cNet::sharedClass()->SendCS_SPOINT_SEND_LIST();
}

}  // namespace quenza
