// What the lobby's buttons do.
#include "lobby/creation/name_input_popup.h"
#include "lobby/lobby_scene.h"
#include "lobby/popups/friend_detail.h"
#include "lobby/popups/lobby_event.h"
#include "net/net.h"
#include "platform/hx_platform.h"
#include "platform/java_gateway.h"
#include "platform/zantorq_manager.h"
#include "script/script_mgr.h"
#include "shell/box_texts.h"
#include "shell/dialogs/message_box.h"
#include "shell/guide/guide_scene.h"
#include "shell/scene_manager.h"
#include "shell/settings/option_popup.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/option.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "ui/command_table.h"
#include "widgets/plain_popup.h"

namespace quenza {
namespace {

// Turns the name of a pressed button into an action. OnCommand looks the name up in one table
// whose entries are scene methods or the free functions below, some with a bound argument, so that
// several buttons can share a handler. The handlers start a login, change the screen, open a popup
// or send a request. The guide offer and the review offer answer to handlers of their own instead
// of the table, and those find their box again by its tag.
constexpr auto kChatAppMissingText = "sc3002";
constexpr auto kGuideOfferText = "s1945";
constexpr auto kGuideOfferTitle = "s1944";
constexpr auto kGuideOfferCaption = "s1946";
constexpr auto kInvitationText = "s1718";

// The lobby is not used, but the table passes it to each free function ahead of the bound
// argument.
void goTo(cLobbyScene&, SCENE scene) { changeScene(scene); }

// A guest starts again from the intro, which takes up the choice.
void switchToPlatform(cLobbyScene&, eSNSTYPE platform) {
  // The guest's game connection is closed first, because the intro starts the way in again from
  // the beginning.
  cNet::sharedClass()->closeGameServerSocket();
  changeScene(SCENE::Intro);
  cZantorqManager::m_GuestLogin = platform;
}

void openDice(cLobbyScene&) {
  // UpdateNewUI shows the dice mark while the saved count differs from the present one. With 12
  // kinds known and 10 saved the mark is on; storing 12 here turns it off at the next refresh.
  // Nothing is written when the counts agree.
  if (diceKindCount() != userOptions().getLastDiceCount()) {
    userOptions().setLastDiceCount(diceKindCount());
    userOptions().SaveData();
  }
  changeScene(SCENE::InventoryDice);
}

void openSettings(cLobbyScene& lobby) { lobby.addChild(makeFilled(&cOptionPopup::InitOptionPopup)); }

void inviteFriends(cLobbyScene&) {
  // HxSendMessage is not given the tag, so it has to be set before the call.
  cZantorqManager::m_gameTag = GameTag::Invite;
  cZantorqManager::HxSendMessage(global().getloginUUID(), trf(kInvitationText, global().getSNSNickName()));
}

// UpdateEquip stores the side it shows, so each press turns to the other one.
void turnEquipment(cLobbyScene& lobby) { lobby.UpdateEquip(!lobby.getIsEquipFront()); }

// The queue waits while a popup with a queued tag hangs on the root, so this removal also lets the
// next one come up.
void closeAttendanceReward(cLobbyScene& lobby) { lobby.getRoot()->removeChildByTag(LobbyTag::AttendanceReward); }

}  // namespace

void cLobbyScene::OnCommand(Node* sender, const std::string& command) {
  // Built once, at the first command. It holds no lobby; dispatch is given the current one, so the
  // table stays valid when the scene is rebuilt.
  static const CommandTable<cLobbyScene> kCommands{
      {"<btn>guestlogin", &cLobbyScene::logInAsGuest},
      {"<btn>guest", &cLobbyScene::logInAsGuest},
      {"<btn>brisel1", &cLobbyScene::logInThrough, eSNSTYPE::Messenger},
      {"<btn>jvlogin", &cLobbyScene::logInThrough, eSNSTYPE::Messenger},
      {"<btn>brisel2", &cLobbyScene::logInThrough, eSNSTYPE::ChatApp},
      {"<btn>mirto", &cLobbyScene::ConnectToSNS},
      {"<btn>BRISEL", switchToPlatform, eSNSTYPE::ChatApp},
      {"<btn>Jv", switchToPlatform, eSNSTYPE::Messenger},
      {"<btn>Jv_2", switchToPlatform, eSNSTYPE::Messenger},

      {"<btn>start", &cLobbyScene::startPlaying},
      {"<_btn>change", goTo, SCENE::InventoryDice},
      {"<btn>Shop", goTo, SCENE::Shop},
      {"<btn>Inventory", goTo, SCENE::Inventory},
      {"<btn>Dice", openDice},
      {"<btn>Lucky", &cLobbyScene::openLuckyItems},
      {"<btn>Mail", &cLobbyScene::ShowGiftBox},
      {"<btn>Setting", openSettings},
      {"<btn>bg", turnEquipment},
      {"<btn>freeTicket", &cLobbyScene::openGiftBoxOffer},
      {"<btn>inviteevent", inviteFriends},
      {"<btn>mySlot", &cLobbyScene::showMyDetail},
      {"<_btn>idchange", &cLobbyScene::showNameInput},
      {"<btn>okBtn", closeAttendanceReward},

      {"<btn>rankingInfo", &cLobbyScene::showRankingRewards, RankListType::Friends},
      {"<btn>rankingInfo_K", &cLobbyScene::showRankingRewards, RankListType::AllUsers},
      {"<btn>TabRanking", &cLobbyScene::ChangeRankListType, RankListType::Friends},
      {"<btn>TabRanking_ALL", &cLobbyScene::ChangeRankListType, RankListType::AllUsers},
      {"<btn>MyRANK", &cLobbyScene::showMyRank},
      {"<btn>BestRANK", &cLobbyScene::SendAskRankInfo, false},
  };
  // During the first delay a press is dropped without a sound. While the guide holds the touches
  // the click is heard, but no handler runs.
  if (getFirstDelay()) return;
  playEffect(SE::Click);
  if (!guideHoldsTouches()) kCommands.dispatch(this, sender, command);
}

void cLobbyScene::logInAsGuest() {
  // With a server connection already up, another press must not open a second one.
  if (global().getServerConnect()) return;
  // Set before connecting, because LoginMasterServer reads the type to decide whether to use the
  // guest's own id.
  global().setLoginType(kGuestLogin);
  cNet::sharedClass()->connectToMaster();
}

void cLobbyScene::logInThrough(eSNSTYPE platform) {
  // Only the chat app has to be installed. The messenger login goes on without this check.
  if (platform == eSNSTYPE::ChatApp && !HxPlatform::GetInstance()->HxIsPlatformInstalled(_ePlatform::ChatApp)) {
    cMessageBox::ShowMessageBox(BoxType::Ok, kChatAppMissingText)->SetBtnText(kOkCaption);
    return;
  }
  // Must be set before the login starts: Login() takes no argument, and LoginGameServer later
  // picks the access token by this platform.
  cZantorqManager::m_platform = platform;
  ConnectToSNS();
}

void cLobbyScene::startPlaying() {
  // The tutorial comes before the guide, and both before a match. A player without the tutorial
  // gets its box even if the guide is already done.
  if (!myUser().tutorialDone) {
    cMessageBox::ShowMessageBoxTutorialPopup(true);
  } else if (!myUser().guideDone) {
    offerGuide();
  } else {
    changeScene(SCENE::MatchMode);
  }
}

void cLobbyScene::offerGuide() {
  // An offer still open is removed first, so that one box at most carries the tag by which
  // OnCommandGuide finds it.
  removeChildByTag(ScreenPopup::GuideOffer);
  cMessageBox::ShowMessageBox(BoxType::TitledOk, kGuideOfferText, kGuideOfferTitle,
                              {this, &cLobbyScene::OnCommandGuide}, this)
      ->SetBtnText(kGuideOfferCaption)
      ->setTag(ScreenPopup::GuideOffer);
}

void cLobbyScene::OnCommandGuide(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == cMessageBox::kOkButton) getRoot()->addChild(cGuideScene::node(), LobbyDepth::Popup, LobbyChild::Guide);
  // The offer closes on whatever command came, while only the ok button opens the guide.
  if (auto* offer = getChildByTag<cMessageBox>(ScreenPopup::GuideOffer)) offer->close();
}

void cLobbyScene::OnCommandAppReviewReward(Node*, const std::string& command) {
  playEffect(SE::Click);
  const bool reviews = command == cMessageBox::kYesButton;
  // Yes and no are both reported, as true and false, and any other command sends nothing. Only yes
  // goes on to the review page, but the box is taken away in each case.
  if (reviews || command == cMessageBox::kNoButton) cNet::sharedClass()->SendCS_APP_REVIEW_REWARD(reviews);
  if (reviews) cUrlLink::UrlLink(global().getGOOGLE_ReviewURL());
  if (auto* offer = getChildByTag<cMessageBox>(ScreenPopup::ReviewOffer)) offer->destroyUI();
}

void cLobbyScene::openLuckyItems() {
  // The option data is asked for without waiting for the answer. No popup is awaited with it,
  // since the lucky item screen opens right away.
  if (lacksOptionOverrides()) {
    cNet::sharedClass()->SendCS_CHAGE_OPTIONDATA();
    setWillShowSPointTag(AwaitedPopup::None);
  }
  // The counterpart of openDice for the second mark of UpdateNewUI. A changed count also resets
  // the viewed flag, so the illustrated list counts as unseen again.
  if (luckyItemKindCount() != userOptions().getLastLuckyItemCount()) {
    userOptions().setLastLuckyItemCount(luckyItemKindCount());
    userOptions().setViewedLuckyItemIllustrated(false);
    userOptions().SaveData();
  }
  changeScene(SCENE::LuckyItem);
}

void cLobbyScene::openGiftBoxOffer() {
  if (!lacksOptionOverrides()) return showGiftBoxOffer();
  // Without the overrides the offer is put off: the request goes out, and the gift box is noted as
  // the popup that awaits it.
  cNet::sharedClass()->SendCS_CHAGE_OPTIONDATA();
  setWillShowSPointTag(AwaitedPopup::GiftBox);
}

void cLobbyScene::showRankingRewards(RankListType type) {
  getRoot()->addChild(makeFilled(&cLobbyEvent::InitLobbyEvent, type), LobbyDepth::Popup, LobbyChild::RankingRewards);
}

void cLobbyScene::showMyDetail() {
  auto* detail = cFriendDetail::node();
  // Without a node nothing opens. The detail is filled before it is added to the screen.
  if (!detail) return;
  detail->InitFriendDetail();
  getRoot()->addChild(detail, LobbyDepth::Popup, LobbyChild::PlayerDetail);
}

void cLobbyScene::showNameInput() {
  // The name input has a depth of its own, apart from the other popups. Its tag is one of those
  // that RemovePopup closes.
  getRoot()->addChild(makeFilled(&cNameInputPopup::InitNameInput, true, 0, 0), LobbyDepth::NameInput,
                      LobbyChild::NameInput);
}

}  // namespace quenza
