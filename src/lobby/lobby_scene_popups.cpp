// The queue that shows the lobby's greetings one at a time, and the popups that need no queue.
#include "engine/key_value_store.h"
#include "lobby/lobby_scene.h"
#include "lobby/popups/admin_message_popup.h"
#include "lobby/popups/extend_last_week_rank_reward.h"
#include "lobby/popups/last_week_all_rank_reward.h"
#include "lobby/popups/last_week_rank.h"
#include "lobby/popups/lobby_explanation.h"
#include "rules/gift_point_way.h"
#include "shell/box_texts.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "shell/web_pages.h"
#include "social/events/attendance_event.h"
#include "social/events/daily_scene.h"
#include "social/gift_boxes/gift_info_popup.h"
#include "social/gift_boxes/gotcha_random_item_popup.h"
#include "social/mail/gift_scene.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "widgets/plain_popup.h"
#include "widgets/popup_ex.h"
#include "widgets/resizable_popup_ex.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

// Shows the lobby's greetings one after another and opens the popups that need no turn.
// pushPopupQueue enters a tag and starts a repeating check; each run of procPopupDisplay takes an
// entry not yet shown, waits for the hub and for an open greeting to close, and adds what
// makeQueuedPopup builds. Entries stay in popupQueue_ after their turn, which keeps a tag from
// being shown twice. The builders read the lobby's state and the globals only when their turn
// comes, so the data has to stay there until then.
constexpr float kQueueInterval = 0.2f;
constexpr auto kEventTicketText = "s2695";
constexpr auto kAttendanceRewardText = "s2386";

constexpr auto kGreetingTipKey = "GREETING_TIP_SHOW_COUNT";
constexpr int kGreetingTipShowings = 3;
constexpr float kGreetingTipSeconds = 4;

Node* makeWelcomeBack() {
  auto* popup = CCVxPopupEx::simplePopup(kLobbyNoticeFile, "restingpop");
  if (popup) popup->m_bClaimOutsideTouch = true;
  return popup;
}

Node* makeAttendanceReward(cSceneBase::CommandHandler onCommand) {
  const auto* reward =
      itemCatalogue().GetTermDailyRewardItemInfo(kAttendanceTermEvent, global().getAttendanceEventStampedCount());
  // There is no popup if the stamped count has no reward, or if the reward holds neither an item
  // nor a currency. An item id of 0 counts as an item here; only negative ids mean none.
  if (!reward || (reward->itemInfoId < 0 && reward->currency <= Currency::None)) return nullptr;
  auto* popup = CCVxResizablePopupEx::simplePopup(kLobbyPopupFile, "system_pop2_ok", true,
                                                  ePopupOpenActionType::UnfoldVertically);
  if (!popup) return nullptr;
  popup->m_bClaimOutsideTouch = true;
  popup->resizeWithText(tr(kAttendanceRewardText));
  // The scene passes its OnCommand, whose okBtn entry removes this popup by its tag.
  popup->setCommandTarget(std::move(onCommand));
  return popup;
}

Node* makeRankReward() {
  // Copied, not referenced, because the global is cleared before the popup is filled. Clearing it
  // keeps the same reward from being shown again.
  const RESULT_REWARD_INFO reward = global().ExtendRankRewardInfo;
  // Both must be 0 for there to be no reward: item 0 with an amount of 500 is still shown.
  if (reward.itemId == 0 && reward.amount == 0) return nullptr;
  global().ExtendRankRewardInfo = {};
  return makeFilled(&cExtendLastWeekRankReward::InitExtendLastWeekRankReward, reward);
}

Node* makeAllRankReward(const LobbyState& state) {
  return makeFilled(&cLastWeekAllRankReward::InitLastWeekAllRankReward, state.getAllRankPlayRank(),
                    state.getAllRankPlayTotalUser(), state.getAllRankCurrencyType(), state.getAllRankCurrencyValue(),
                    state.getAllRankItemUID1(), state.getAllRankItemUID2());
}

}  // namespace

void cLobbyScene::pushPopupQueue(LobbyTag tag) {
  // A tag already in the queue is left as it is, shown or waiting, and the check is not started
  // again for it.
  if (popupQueue_.try_emplace(tag, QuePopupData{tag}).second) schedulePopups();
}

void cLobbyScene::schedulePopups() { schedule(&cLobbyScene::procPopupDisplay, kQueueInterval); }

void cLobbyScene::procPopupDisplay() {
  // Entries come up in the map's own order, not in the order in which they were pushed.
  const auto next = std::ranges::find_if(popupQueue_, [](const auto& entry) { return !entry.second.shown; });
  // With every entry shown the check stops itself, and the next new tag starts it again.
  if (next == popupQueue_.end()) return unschedule(&cLobbyScene::procPopupDisplay);

  // Until the hub is up, this lobby may yet be replaced, and an open popup would be lost with it.
  const auto isOpen = [this](const auto& entry) { return getRoot()->getChildByTag(entry.first) != nullptr; };
  if (!hub() || std::ranges::any_of(popupQueue_, isOpen)) return;

  const LobbyTag tag = next->first;
  // Marked before the popup is made, so a builder that returns null uses up its turn. Otherwise
  // the same tag would be tried every 0.2 seconds and hold up the rest.
  setPopupQueueShowState(tag);
  getRoot()->addChild(makeQueuedPopup(tag), LobbyDepth::QueuedPopup, tag);
}

Node* cLobbyScene::makeQueuedPopup(LobbyTag tag) {
  switch (tag) {
    case LobbyTag::EventTicket:
      // The message box puts itself on the screen. It is not added under the queue's tag, so the
      // queue does not wait for it to close.
      cMessageBox::ShowMessageBox(BoxType::Ok, kEventTicketText)->SetBtnText(kOkCaption);
      return nullptr;
    case LobbyTag::DailyCard: return makeDailyCard();
    // CloseConnect queues this popup only while the flag is set, so clearing it ends the matter.
    case LobbyTag::WelcomeBack: setCheckQuiescence(false); return makeWelcomeBack();
    case LobbyTag::Attendance: setAttendance(std::nullopt); return makeFilled(&cAttendanceEvent::showPopup);
    case LobbyTag::AttendanceReward: return makeAttendanceReward({this, &cLobbyScene::OnCommand});
    case LobbyTag::LastWeekRank: return makeFilled(&cLastWeekRank::InitLastWeekRank);
    case LobbyTag::RankReward: return makeRankReward();
    case LobbyTag::Explanation: return makeFilled(&cLobbyExplanation::InitLobbyExplanation, 0);
    case LobbyTag::AllRankReward: return makeAllRankReward(*this);
  }
  return nullptr;
}

Node* cLobbyScene::makeDailyCard() {
  if (!getDailyItem()) return nullptr;
  // The card has to be filled before the state below is cleared, since it takes the item and both
  // sums from there. A daily 1000 and a bonus of 200 are shown as 1200.
  Node* card = makeFilled(&cDailyScene::SetDaily, getDailyAddMoney() + getAddZantorqBonusMoney(), getDailyItem().get());
  setDailyItem(nullptr);
  setDailyAddMoney(0);
  setAddZantorqBonusMoney(0);
  return card;
}

void cLobbyScene::SetDaily(int64_t money, cQuenzaItem* item) {
  // The old card goes even when there is no new item. A null item then ends the call before the
  // attendance is looked at.
  getRoot()->removeChildByTag(LobbyTag::DailyCard);
  if (!item) return;
  setDailyAddMoney(money);
  setDailyItem(item);
  // Only the card depends on social points; the attendance below is queued either way.
  if (hasSocialPoints()) pushPopupQueue(LobbyTag::DailyCard);
  if (!getAttendance()) return;
  // Copied into the globals because the attendance popup clears the lobby's own record when it is
  // made, while makeAttendanceReward still needs the stamped count afterwards.
  global().setAttendanceEventEndDate(getAttendance()->event.endTime);
  global().setAttendanceEventLeftDate(getAttendance()->daysLeft);
  global().setAttendanceEventStampedCount(getAttendance()->event.progress);
  global().setShowAttendanceEvent(true);
  pushPopupQueue(LobbyTag::Attendance);
  pushPopupQueue(LobbyTag::AttendanceReward);
}

// Once the hub is open and the scores are in, whichever comes last.
void cLobbyScene::ShowLastweekRank() {
  if (!isCurrent() || layoutKind_ != Layout::Hub) return;
  if (!global().getCheckLastWeekReward() || !global().getCompleteScoreRankInfo()) return;
  // Several calls may find both conditions met, and clearing the flag lets only the first go on.
  global().setCheckLastWeekReward(false);
  cUtil::lastWeekRankingMan.ApplyScoreCache();
  pushPopupQueue(LobbyTag::LastWeekRank);
}

void cLobbyScene::procSPointExpType(int expType, int point) {
  const GiftPointWay way{expType};
  // The number is turned into the enum unchecked, so values outside the known span are dropped
  // here.
  if (way < GiftPointWay::Login || way > GiftPointWay::FailedEnchant) return;
  // Points for the login always wait. The others wait while another screen is shown or a notice is
  // still open, so that two notices do not lie on each other.
  const bool waits =
      way == GiftPointWay::Login || !isCurrent() || getRoot()->getChildByTag(LobbyChild::GiftPointNotice);
  waits ? PushSpData(expType, point) : showGiftPointNotice({expType, point});
}

void cLobbyScene::showGiftPointNotice(QueSpPopupData notice) {
  if (notice.point <= 0 || !hasSocialPoints()) return;
  getRoot()->addChild(makeFilled(&cGiftInfoPopup::SetMsg, notice.expType, notice.point), LobbyDepth::Notice,
                      LobbyChild::GiftPointNotice);
}

void cLobbyScene::showNotices(const std::vector<std::string>& texts) {
  auto* popup = cAdminMessagePopup::node();
  if (!popup) return;
  // All the texts go into one popup and have to be pushed before createNotice() is called.
  for (const std::string& text : texts) popup->pushMessage(text);
  popup->createNotice();
  addChild(popup);
}

cGiftScene* cLobbyScene::GetGiftBox() const { return getRoot()->getChildByTag<cGiftScene>(LobbyChild::GiftBox); }

void cLobbyScene::ShowGiftBox() {
  // A box still open is replaced, not kept, so the new one is filled afresh and GetGiftBox finds
  // only that.
  getRoot()->removeChildByTag(LobbyChild::GiftBox);
  getRoot()->addChild(makeFilled(&cGiftScene::InitGift), LobbyDepth::Popup, LobbyChild::GiftBox);
}

void cLobbyScene::showGiftBoxOffer() {
  // The offer goes to whichever screen is current, so it is a child of the lobby only when opened
  // there.
  if (Node* screen = sceneManager().getCurScene()) {
    screen->addChild(cGotchaRandomItemPopup::node(), LobbyDepth::Notice, ScreenPopup::GiftBoxOffer);
  }
}

void cLobbyScene::showGreetingTip() {
  KeyValueStore& store = KeyValueStore::shared();
  const int showings = store.getInt(kGreetingTipKey);
  // With a limit of 3 the tip appears at stored counts 0, 1 and 2. A player who already has a
  // greeting does not get it.
  if (showings >= kGreetingTipShowings || !myUser().greeting.empty()) return;
  auto* tip =
      CCVxResizablePopupEx::simplePopup(kHubFile, "Alert_infopop", false, ePopupOpenActionType::UnfoldVertically);
  if (!tip) return;
  tip->adjustUINodeToPivot();
  tip->m_bCloseOnInsideTouch = tip->m_bCloseOnOutsideTouch = true;
  tip->timeToSayGoodbye(kGreetingTipSeconds);
  getRoot()->addChild(tip, LobbyDepth::Notice);
  // Counted only after the tip was made, so a failed one does not use up a showing. The flush
  // writes the count out at once.
  store.setInt(kGreetingTipKey, showings + 1);
  store.flush();
}

void cLobbyScene::ShowRWPopNotice(NoticePage page) { showNoticePage(page); }

void cLobbyScene::RemovePopup() {
  // popupQueue_ is left as it is: a greeting closed here does not come back, while one still
  // waiting can come up at a later check.
  for (const LobbyTag tag : {LobbyTag::DailyCard, LobbyTag::Attendance, LobbyTag::AttendanceReward,
                             LobbyTag::LastWeekRank, LobbyTag::RankReward}) {
    getRoot()->removeChildByTag(tag);
  }
  for (const LobbyChild tag :
       {LobbyChild::GiftBox, LobbyChild::RankingRewards, LobbyChild::Guide, LobbyChild::MailAcceptance,
        LobbyChild::MailBoxOpening, LobbyChild::ClosedByBackKey, LobbyChild::NameInput, LobbyChild::PlayerDetail}) {
    getRoot()->removeChildByTag(tag);
  }
  // These hang on the scene itself and not on its root, so they need a removal of their own.
  for (const ScreenPopup tag : {ScreenPopup::GrantedCard, ScreenPopup::GiftBoxOffer, ScreenPopup::GiftBoxDraw,
                                ScreenPopup::GiftBoxPrize, ScreenPopup::GiftPointNotice, ScreenPopup::CardPack}) {
    removeChildByTag(tag);
  }
}

}  // namespace quenza
