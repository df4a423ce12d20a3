// What the server announces: broadcasts, notices, events with their overrides, and the turn of the week.
#include "game/scene_game.h"
#include "lobby/lobby_scene.h"
#include "lobby/messages/lobby_messages.h"
#include "platform/java_gateway.h"
#include "protocol/message_table.h"
#include "protocol/replies/notice_replies.h"
#include "protocol/replies/reward_replies.h"
#include "rules/global_data_manager.h"
#include "shell/dialogs/message_box.h"
#include "shell/dialogs/notice_box.h"
#include "shell/scene_manager.h"
#include "social/shop/shop_scene.h"
#include "state/global.h"
#include "state/inventory.h"

namespace quenza {
namespace {

// Turns the server's announcements into boxes, queued popups and changed game data. Broadcasts and
// due notices are shown at once, rewards wait in the lobby's popup queue, and events and overrides
// are stored before the screens that use them are refreshed. The override handlers also take down
// the waiting indicator, and the one for options opens the popup that the lobby had been holding
// back. A new week resets the weekly state first and touches the lobby's display only if the lobby
// is shown.
constexpr int kYes = 1;
constexpr std::array kKindsForPlayers{0, 2};

// Both ends of the period count: with a start of 100 and an end of 200, the notice is due at 100
// and at 200 but not at 99 or 201. A notice of kind 1 is never due.
bool isDue(const NoticeInfo& notice) {
  const int64_t now = cGlobal::getCurTimeSeconds();
  return notice.isShown == kYes && notice.startTime <= now && now <= notice.endTime &&
         std::ranges::count(kKindsForPlayers, +notice.kind) > 0;
}

// Links are left out. onNotices calls this only when the first notice is not a link, so there the
// result holds at least one text.
std::vector<std::string> textsOf(std::span<const NoticeInfo> notices) {
  std::vector<std::string> texts;
  for (const NoticeInfo& notice : notices) {
    if (notice.isLink != kYes) texts.push_back(notice.text.str());
  }
  return texts;
}

struct NoticeMessages {
  cLobbyScene& lobby;

  void onBroadcast(const CSV_SERVERMSG& broadcast) {
    // An empty text shows nothing, and so does a kind other than the two below.
    if (broadcast.text.empty()) return;
    if (broadcast.kind == BroadcastKind::Alert) cNoticeBox::ShowNoticeBox(broadcast.text);
    if (broadcast.kind == BroadcastKind::RollingNotice) {
      cRollNoticeBox::ShowNoticeBox(broadcast.text, currentSceneId() != SCENE::Game);
    }
  }

  // The first notice decides for all.
  void onNotices(const CSC_NOTICE& list) {
    // Later notices are not checked on their own: a due first one brings the others along, and an
    // expired first one hides them all.
    if (list.notices.empty() || !isDue(list.notices.front())) return;
    // A link in first place opens its page, and the texts behind it are not shown.
    if (list.notices.front().isLink == kYes) return JShowWebViewEX(list.notices.front().text);
    lobby.showNotices(textsOf(list.notices));
  }

  void onEvent(const CSC_EVENT& reply) {
    inventory().AddEventInfo(reply.event);
    global().UpdateSPointEvent(reply.event);
  }

  void onEventPrices(const CSC_EVENT_STORE& list) {
    for (const _EVENT_STORE_INFO& price : list.prices) inventory().AddEventStoreInfo(price);
    // Setting the shop to the state it already has redraws the open page with the new prices.
    if (auto* shop = sceneManager().current<cShopScene>()) shop->UpdateState(shop->getState());
  }

  // Only a uid is at hand, so both sorts of event are asked to stop it.
  void onEventStopped(const EventStoppedReply& reply) {
    global().StopEvent(reply.uid);
    global().StopTermEvent(reply.uid);
  }

  void onTermEvent(const TermEventReply& reply) { inventory().AddTermEventInfo(reply.event); }

  void onTermEventWithDays(const TermEventWithDaysReply& reply) {
    inventory().AddTermEventInfo(reply.event);
    // The days matter for attendance alone; any other event is finished once it is stored.
    if (reply.event.kind != kAttendanceTermEvent) return;
    lobby.setAttendance(reply);
  }

  void onOptionOverrides(const OptionOverridesReply& reply) {
    // An empty list changes no option but still counts as the answer: the indicator goes and the
    // awaited popup opens.
    if (!reply.options.empty()) inventory().getGlobalDataManager()->SetForceOptionData(reply.options);
    global().setIsSPointChange(true);
    sceneManager().BuildIndicator(false);
    showAwaitedPopup();
    // Reset last, because showAwaitedPopup reads the tag. Left in place, it would open the same
    // popup again on the next overrides.
    lobby.setWillShowSPointTag(AwaitedPopup::None);
  }

  // The friend and the score were left in the lobby by whoever asked for the popup. Only a boast
  // passes a score; the other messages go with 0.
  void showAwaitedPopup() {
    const auto askToSend = [this](FriendMessage kind, int64_t score = 0) {
      cMessageBox::ShowMirtoSendMessageBox(kind, lobby.getWillShowFriendUid(), score);
    };
    switch (lobby.getWillShowSPointTag()) {
      case AwaitedPopup::None: return;
      case AwaitedPopup::GiftBox: return cLobbyScene::showGiftBoxOffer();
      case AwaitedPopup::CloverMessage: return askToSend(FriendMessage::Clover);
      case AwaitedPopup::CloverToDormantMessage: return askToSend(FriendMessage::CloverToDormant);
      case AwaitedPopup::AppInvitationMessage: return askToSend(FriendMessage::AppInvitation);
      case AwaitedPopup::BoastMessage: return askToSend(FriendMessage::Boast, lobby.getWillShowHighScore());
    }
  }

  void onItemOverrides(const ItemOverridesReply& reply) {
    if (!reply.items.empty()) itemCatalogue().SetItemModifyInfo(reply.items);
    global().setIsSPointItemChange(true);
    sceneManager().BuildIndicator(false);
  }

  void onNewWeek(const NewWeekReply& reply) {
    // A running game closes its week while the old week data is still in place.
    if (inGame().getSceneGame()) sceneGame().endWeek();
    global().setWeekData(reply.week);
    global().RenewWeek();
    // Both marks are worked out after RenewWeek, from last week's figures. A rank of 0 expects no
    // reward, and the weekly check needs a game played as well as a score above 0.
    global().setMyAllRankReward(global().getMyLastWeekAllRank() > 0);
    global().setCheckLastWeekReward(global().getMyPlayLastWeek() && global().getMyLastWeekRankScore() > 0);
    global().setLastRewardCheck(false);
    lobby.forgetWeekPopups();
    // The state above is renewed on every screen; only the redraws need the lobby.
    if (!lobby.isCurrent()) return;
    lobby.ShowLastweekRank();
    lobby.getRoot()->removeChildByTag(LobbyTag::AllRankReward);
    lobby.RefreshFriendList();
  }

  void onRankReward(const RankRewardReply& reply) {
    if (!reply.reward.hasReward) return;
    // The popup is merely queued, so its contents have to wait in the global state until it opens.
    global().ExtendRankRewardInfo = reply.reward;
    lobby.pushPopupQueue(LobbyTag::RankReward);
  }

  void onAllRankReward(const AllRankRewardReply& reward) {
    if (!reward.hasReward) return;
    global().setMyAllRankReward(0);
    // The lobby gets every value before the popup is queued, so that it cannot open with the
    // figures of an earlier reward.
    lobby.setAllRankPlayRank(reward.rank);
    lobby.setAllRankPlayTotalUser(reward.rankedUsers);
    lobby.setAllRankCurrencyType(reward.currency);
    lobby.setAllRankCurrencyValue(reward.amount);
    lobby.setAllRankItemUID1(reward.firstItemId);
    lobby.setAllRankItemUID2(reward.secondItemId);
    lobby.pushPopupQueue(LobbyTag::AllRankReward);
  }
};

}  // namespace

// The handlers object lives for one packet, the table for the whole run. A handler missing from
// the list is not called.
void receiveNoticeMessage(cLobbyScene& lobby, Packet& packet) {
  static const MessageTable<NoticeMessages> kTable{
      &NoticeMessages::onBroadcast,         &NoticeMessages::onNotices,         &NoticeMessages::onEvent,
      &NoticeMessages::onEventPrices,       &NoticeMessages::onEventStopped,    &NoticeMessages::onTermEvent,
      &NoticeMessages::onTermEventWithDays, &NoticeMessages::onOptionOverrides, &NoticeMessages::onItemOverrides,
      &NoticeMessages::onNewWeek,           &NoticeMessages::onRankReward,      &NoticeMessages::onAllRankReward,
  };
  NoticeMessages messages{lobby};
  kTable.dispatch(messages, packet);
}

}  // namespace quenza
