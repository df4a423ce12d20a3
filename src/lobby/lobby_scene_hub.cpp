// Building the hub, and keeping its counters and marks up to date.
#include "engine/actions.h"
#include "lobby/equipment_panel.h"
#include "lobby/lobby_scene.h"
#include "platform/hx_platform.h"
#include "platform/zantorq_manager.h"
#include "shell/scene_manager.h"
#include "social/gift_boxes/gotcha_random_item_popup.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/option.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/gauge.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

// Builds the hub, or puts the login screen back, and refreshes the hub's parts as the data behind
// them changes. UpdateLobby chooses between the two; buildHub lays out the guest or the platform
// variant, fills it and, for a logged-in player, adds the greetings and bonus marks. The update
// methods can also be called alone, and check for the layout or background they write to. The card
// badge hangs on the root and the new marks belong to the background, so neither depends on the
// hub layout.
constexpr auto kGiftPointHintText = "s1682";
constexpr auto kTimeLeftText = "s1680";
constexpr Vec2 kCardCountPosition{0, 42};
constexpr int kNewMailTag = 0;
constexpr int kSettingsAlertTag = 21;
constexpr float kSettingsAlertSeconds = 5;
constexpr float kSettingsAlertFade = 0.2f;
constexpr float kBonusFadeSeconds = 0.5f;
constexpr int kSecondsPerMinute = 60;
constexpr int kMinutesPerHour = 60;
constexpr int kHoursPerDay = 24;

// Ties an event to its animation and to the tag by which its sprite is found again. The marks are
// children of the hub like the settings alert, so their tags must differ from each other and from
// kSettingsAlertTag.
struct BonusMark {
  EventKind kind;
  std::string_view animation;
  int tag;
};
// In the order in which they take turns.
constexpr std::array kBonusMarks{BonusMark{EventKind::MoneyIncrease, "BonusTimeEvent", 18},
                                 BonusMark{EventKind::BonusTime, "BonusTimeEvent2", 20},
                                 BonusMark{EventKind::HappyHour, "BonusTimeEvent3", 19}};

CCVxSprite* loopingSprite(std::string_view file, std::string_view animation) {
  auto* sprite = CCVxSprite::spriteMultiSceneWithFile(file, animation);
  if (sprite) sprite->playLooping();
  return sprite;
}

void offerPlatformLogins(CCVxUILayer& hub) {
  // With the chat app installed, Jv_2 and BRISEL stay visible; without it only Jv does. The switch
  // to the chat app is thus offered only where the app is present, and the messenger either way.
  if (HxPlatform::GetInstance()->HxIsPlatformInstalled(_ePlatform::ChatApp)) {
    hub.setControlVisible("<btn>Jv", false);
  } else {
    hub.setControlsVisible({"<btn>Jv_2", "<btn>BRISEL"}, false);
  }
  if (Node* banner = hub.getControl("<btn>faceBook")) banner->addChild(loopingSprite(kHubFile, "Light"));
}

void pointAtSettings(Node& hub) {
  CCVxSprite* alert = loopingSprite(kLobbyBackgroundFile, "option_alert");
  if (!alert) return;
  hub.addChild(alert, 0, kSettingsAlertTag);
  // The alert stays for 5 seconds and then fades within 0.2.
  alert->runAction(act::sequence(act::delay(kSettingsAlertSeconds), act::fadeOut(kSettingsAlertFade)));
}

void markNewMail(Node* button) {
  if (!button) return;
  // Removed before the count is looked at, so repeated refreshes do not stack marks and a count
  // back at 0 clears the old one.
  button->removeChildByTag(kNewMailTag);
  // Only mail counts here. With no mail and 2 received gift points, UpdateGiftCount shows the
  // number 2 but the button gets no mark.
  auto* mark = global().getTotalMailBoxCount() > 0 ? CCVxSprite::spriteSceneWithFile(kHubFile, "new") : nullptr;
  if (!mark) return;
  mark->setPosition(button->getContentSize().width / 2, button->getContentSize().height);
  mark->playLooping();
  button->addChild(mark, 1, kNewMailTag);
}

void showNewMark(CCVxUILayer& background, std::string_view name, bool shown) {
  CCVxSprite* mark = background.sprite(name);
  if (!mark) return;
  mark->setIsVisible(shown);
  // A hidden mark is stopped as well, so it does not go on playing unseen.
  shown ? mark->playLooping() : mark->stopAnimation();
}

// Collects the marks in the order of kBonusMarks, whatever their order among the children. Events
// that were not running when the marks were made have no sprite and are left out.
std::vector<CCVxSprite*> bonusMarksOf(const Node& hub) {
  std::vector<CCVxSprite*> marks;
  for (const BonusMark& mark : kBonusMarks) {
    if (auto* sprite = hub.getChildByTag<CCVxSprite>(mark.tag)) marks.push_back(sprite);
  }
  return marks;
}

void takeTurn(CCVxSprite& ended, const std::vector<CCVxSprite*>& marks) {
  // The ended mark must be one of the marks. The turn wraps round: with two marks, the end of the
  // one at place 1 gives (1 + 1) % 2 = 0, the first again.
  const auto place = std::ranges::find(marks, &ended) - marks.begin();
  CCVxSprite* next = marks[(place + 1) % marks.size()];
  ended.runAction(act::fadeOut(kBonusFadeSeconds));
  // The next mark starts to appear after 0.25 seconds, while the ended one is still fading over
  // 0.5, so the place is not left empty. It plays only once fully shown, and the end of that play
  // brings the next turn.
  next->runAction(act::sequence(act::delay(kBonusFadeSeconds / 2), act::show(), act::fadeIn(kBonusFadeSeconds),
                                act::call(next, &CCVxSprite::replayAnimation)));
}

}  // namespace

void cLobbyScene::UpdateLobby() {
  // The hub is also built when only the Facebook flag is set. In that case the login is not
  // complete and the greetings are left out.
  if (global().getIsLogin() || global().getCheckFacebookLogin()) {
    buildHub();
  } else {
    // The observer goes first, so that a late notification cannot start connecting again from the
    // login screen.
    stopObservingLogin();
    SetLogin();
    setConnectState(ConnectState::None);
  }
  if (global().getIsLogin()) ShowLastweekRank();
  sceneManager().BuildOption(true);
}

void cLobbyScene::buildHub() {
  // A guest is a player with neither the Facebook flag nor a platform login. Only the others get
  // the gift count and gift points filled in.
  const bool guest = !global().getCheckFacebookLogin() && !isPlatformLogin();
  showLayout(Layout::Hub, kHubFile, guest ? "questLogin" : "facebookLogin");
  if (!hub()) return;
  if (guest) {
    offerPlatformLogins(*hub());
    hub()->setText("<text>guestName", myUser().nickname);
    hub()->setText("<text>guestpoint", "");
  } else {
    UpdateGiftCount();
    UpdateGiftPoint();
  }
  UpdateEquip(true);
  if (global().getIsLogin()) greetPlayer();
}

void cLobbyScene::greetPlayer() {
  if (isPlatformLogin()) showGreetingTip();
  UpdateHaveCardCount();
  // Both guide flags are read before they are cleared below, so the explanation and the settings
  // alert are not repeated when the hub is rebuilt.
  if (userOptions().getFirstGuide()) pushPopupQueue(LobbyTag::Explanation);
  if (userOptions().getVideoGuide()) pointAtSettings(*hub());
  userOptions().setFirstGuide(false);
  userOptions().setVideoGuide(false);
  ShowBonusEvent(nullptr);
  playMusic(BGM::Lobby);
}

// The marks of the running bonus events share one place. Null makes them; the end of one's play passes the place on.
void cLobbyScene::ShowBonusEvent(Node* ended) {
  if (!hub()) return;
  // A null node fails the cast and falls through to making the marks; the end of a play hands over
  // to takeTurn.
  if (auto* mark = dynamic_cast<CCVxSprite*>(ended)) return takeTurn(*mark, bonusMarksOf(*hub()));

  for (const BonusMark& mark : kBonusMarks) {
    if (!isEventRunning(mark.kind)) continue;
    hub()->addChild(CCVxSprite::spriteMultiSceneWithFile(kHubFile, mark.animation), 0, mark.tag);
  }
  const auto marks = bonusMarksOf(*hub());
  for (CCVxSprite* mark : marks) {
    mark->setIsVisible(mark == marks.front());
    // A single mark loops, as there is no other to pass the place to. With two or more each plays
    // once, and its end calls this method again.
    mark->m_bLoop = marks.size() == 1;
    mark->playEndTarget(this, &cLobbyScene::ShowBonusEvent);
  }
  if (!marks.empty()) marks.front()->playAnimation();
}

void cLobbyScene::UpdateEquip(bool front) {
  // The side is stored even without the hub, because turnEquipment reads it back.
  setIsEquipFront(front);
  if (hub()) showEquipment(*hub(), front, {this, &cLobbyScene::OnCommand});
}

void cLobbyScene::UpdateGiftCount() {
  CCVxUILayerEx* row = myRow();
  if (!row) return;
  // Widened to 64 bits before the addition, so that two large counts cannot overflow. With 3 mails
  // and 4 received points the row shows 7, or 3 for a player without social points.
  const int64_t waiting =
      int64_t{global().getTotalMailBoxCount()} + (hasSocialPoints() ? global().getTotalReceiveSPCount() : 0);
  row->setControlsVisible({"<scene>MailCount", "<text>MailCount"}, waiting > 0);
  row->setText("<text>MailCount", std::to_string(waiting));
  markNewMail(row->getControl("<btn>Mail"));
}

void cLobbyScene::UpdateGiftPoint() {
  if (!hub()) return;
  const int points = myUser().giftPoints;
  const int tickets = myUser().freeBoxTickets;
  const int64_t goal = global().GetOptionData(0, OptionId::MaxGiftPoints);
  // A goal of zero or less leaves the gauge empty instead of dividing by it. Otherwise 30 points
  // of 120 fill it to 0.25.
  const float share = goal > 0 ? static_cast<float>(points) / static_cast<float>(goal) : 0;

  // Without social points these controls are hidden, yet they are still filled below.
  hub()->setControlsVisible({"<scene>giftpoint", "<layer>gauge", "<text>giftpoint", "<text>giftpointtext",
                             "<btn>freeTicket", "<text>freeTicket"},
                            hasSocialPoints());
  showGauge(hub()->getControl("<layer>gauge"), "gauge_5", share);
  hub()->setText("<text>giftpoint", formatText("%d/%lld", points, goal));
  hub()->setText("<text>freeTicket", std::to_string(tickets));
  const int64_t pointsForClover = global().GetOptionData(0, OptionId::GiftPointsWay4);
  hub()->setText("<text>giftpointtext", pointsForClover > 0 ? trf(kGiftPointHintText, pointsForClover) : "");
  showRestingBanner();
  // An offer that is open over the lobby shows the ticket count too, so it is kept in step. One
  // opened over another screen is a child of that screen and is not reached from here.
  if (auto* offer = getChildByTag<cGotchaRandomItemPopup>(ScreenPopup::GiftBoxOffer)) offer->setTiketNum(tickets);
}

void cLobbyScene::showRestingBanner() {
  // Taken down on each refresh and put back only while the event runs, so the banner disappears
  // with the event and is not doubled.
  getRoot()->removeChildByTag(LobbyChild::RestingBanner);
  if (!hasSocialPoints() || !isEventRunning(EventKind::FreeBoxTicket)) return;
  getRoot()->addChild(CCVxUILayerEx::simpleUI(kHubFile, "resting_event"), LobbyDepth::Notice,
                      LobbyChild::RestingBanner);
}

void cLobbyScene::UpdateHaveCardCount() {
  // The badge is made at the first call and found by its tag afterwards, so later calls only renew
  // its visibility and number.
  auto* badge = getRoot()->getChildByTag<CCVxUILayerEx>(LobbyChild::CardCount);
  if (!badge) {
    badge = CCVxUILayerEx::simpleUI(kLobbyBackgroundFile, "card_num");
    if (!badge) return;
    badge->setPosition(kCardCountPosition);
    getRoot()->addChild(badge, 0, LobbyChild::CardCount);
  }
  badge->setIsVisible(userOptions().getShowLobbyCardNum());
  const auto cards = inventory().GetHaveItemList(ItemType::CharacterCard, ItemOrder::Newest);
  badge->setText("<_text>card_num", std::to_string(cards.size()));
}

void cLobbyScene::UpdateButton() {
  if (!hub()) return;
  const bool loggedIn = global().getIsLogin();
  hub()->setControlVisible("<btn>start", loggedIn);
  // The background may be missing while the hub is up, so it has its own check.
  if (getBG()) getBG()->setControlsVisible({"<btn>Dice", "<btn>Shop", "<btn>Inventory"}, loggedIn);
  UpdateNewUI();
}

void cLobbyScene::UpdateNewUI() {
  if (!getBG()) return;
  // Any difference shows the mark, a smaller count as well as a larger one. openDice and
  // openLuckyItems store the present counts, and the next refresh then hides the marks.
  showNewMark(*getBG(), "<_scene>new1", diceKindCount() != userOptions().getLastDiceCount());
  showNewMark(*getBG(), "<_scene>new2", luckyItemKindCount() != userOptions().getLastLuckyItemCount());
}

void cLobbyScene::UpdateWeekClearTimeCounter() {
  if (!hub() || cZantorqManager::m_platform == eSNSTYPE::None) return;
  // Both times are in seconds. With 183900 left this gives 3065 minutes and 51 hours, shown as 2
  // days, 3 hours and 5 minutes. The division rounds toward zero, so the text goes blank only a
  // full minute after the end.
  const int64_t minutes = (global().getWeekData()->endTime - global().getServerTime()) / kSecondsPerMinute;
  const int64_t hours = minutes / kMinutesPerHour;
  hub()->setText(
      "<_text>endsin",
      minutes < 0 ? "" : trf(kTimeLeftText, hours / kHoursPerDay, hours % kHoursPerDay, minutes % kMinutesPerHour));
}

}  // namespace quenza
