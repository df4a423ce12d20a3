/*
 * Draws one seat of the room and turns its buttons into requests to the server. SetPlayer() fixes
 * who sits there, and the background, photo, icons and buttons all follow from that player and
 * from the current room. Pressing a button does not alter the seat itself: the request goes out,
 * and the display changes when the room passes new data to SetPlayer() or SetReady(). The slot
 * does not own the player it points to, so an empty seat is a null pointer that the methods test
 * for.
 */
#include "room/waiting/room_user_slot.h"

#include "net/net.h"
#include "room/waiting/room_common.h"
#include "room/waiting/room_friend_list_popup.h"
#include "room/waiting/room_scene.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/command_table.h"
#include "widgets/url_image_layer.h"

namespace quenza {
namespace {

constexpr auto kAwaitingMatchText = "s2029";
constexpr auto kInviteHereText = "s1070";
constexpr auto kAwaitingFriendText = "s1068";
constexpr auto kPhoto = "<layer>userPhoto";
// Also the number of backgrounds: UpdateBack() runs from 1 to this value, which leaves 1 to 4 for
// players.
constexpr int kEmptyBackground = 5;
constexpr int kBubbleTag = 1;
constexpr int kBubbleDepth = 2;
constexpr float kBubbleSeconds = 6;
constexpr Size kBubbleLimit{kWorldSize.width * 0.3f, 130};

std::string_view emptySeatText() {
  if (!currentRoom().friendRoom) return kAwaitingMatchText;
  return global().IsMaster() ? kInviteHereText : kAwaitingFriendText;
}

// Without a team the colour picks the background, shifted by one because the names start at
// slot_1: colour 0 gives slot_1. With a team, the enum's own number is used.
int backgroundOf(const cPlayer& player) {
  return player.state.team == Team::None ? player.GetPlayerColor() + 1 : static_cast<int>(player.state.team);
}

}  // namespace

bool cRoomUserSlot::init() {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "slot")) return false;
  setCommandTarget(this, &cRoomUserSlot::OnCommand);
  setControlCosts("<btn>slot_random");
  return true;
}

bool cRoomUserSlot::isMine() const { return m_Player && m_Player->user.uid == myUser().uid; }

bool cRoomUserSlot::isMaster() const { return m_Player && global().IsMaster(m_Player->user.uid); }

// Resets the whole seat, so it can be called again for a new occupant or none.
void cRoomUserSlot::SetPlayer(cRoomScene* room, const cPlayer* player, bool exist, bool closed, bool openable) {
  m_RoomScene = room;
  // Set before the rest, because UpdateBack(), showPlayer() and SetReady() read it. The `player`
  // passed for an empty seat is ignored.
  m_Player = exist ? player : nullptr;
  UpdateBack();
  const bool vacant = !m_Player && !closed;
  setControlVisible(kPhoto, !closed);
  setControlVisible("<scene>slot_random_lock", closed);
  setControlVisible("<scene>vacant", vacant);
  setControlVisible("<text>Standbyposition", vacant);
  setText("<text>Standbyposition", tr(emptySeatText()));
  setControlVisible("<btn>slot_random", openable);
  // The invitation and the button that opens a seat exclude each other.
  setControlVisible("<btn>finvite", vacant && !openable && isFriendRoomMaster());
  showPlayer();
  // For an empty seat the state does not matter, as SetReady() hides its icons whenever there is
  // no player.
  SetReady(m_Player ? m_Player->state.ready : ReadyState::Loading);
}

void cRoomUserSlot::UpdateBack() {
  const int shown = m_Player ? backgroundOf(*m_Player) : kEmptyBackground;
  for (int number = 1; number <= kEmptyBackground; ++number) {
    setControlVisible(formatText("<scene>slot_%d", number), number == shown);
  }
}

void cRoomUserSlot::showPlayer() {
  playControl("<scene>me_icon", true);
  setControlVisible("<scene>me_icon", isMine());
  setControlVisible("<scene>roomMaster", isMaster());
  setTextFitted("<text>userName", m_Player ? m_Player->user.nickname.view() : "");
  // Adding a friend is offered only for another person with a nonzero dbConnectId, and only if the
  // local player has a platform login and the feature is on.
  setVisbleAddFriendButton(m_Player && !isMine() && m_Player->user.dbConnectId != 0 && isPlatformLogin() &&
                           isFeatureOn(eLOCALIZE_FUNCID::GameFriend));
  // An empty seat must drop the photo of whoever sat there before.
  if (!m_Player) return setControlChild(kPhoto, nullptr);

  const USERINFO& user = m_Player->user;
  // A hidden picture is still shown to its owner and to friends; others get an empty address
  // instead.
  const bool mayShow = user.showsPicture || isMine() || global().GetFriendInfo(user.loginId.view());
  UpdateUserPicture(mayShow ? user.pictureUrl.view() : "");
}

void cRoomUserSlot::UpdateUserPicture(std::string_view url) {
  setControlChild(kPhoto, nullptr);
  if (auto* picture = CUrlImageLayer::addTo(getControl(kPhoto), url)) picture->setTag(0);
}

void cRoomUserSlot::SetReady(ReadyState state) {
  // False for the master and for an empty seat, which hides the ready, loading and waiting marks
  // together.
  const bool guest = m_Player && !isMaster();
  const bool ready = state == ReadyState::Ready;
  setControlVisible("<scene>ready", guest && ready);
  setControlVisible("<scene>loading", guest && state == ReadyState::Loading);
  setControlVisible("<scene>ready_d", guest && !ready && state != ReadyState::Loading);
  playControl("<scene>wait", true);
  // Unlike ready_d, this one also shows while the player is loading, but never on the local
  // player's own seat.
  setControlVisible("<scene>wait", guest && !ready && !isMine());

  const ROOMINFO& room = currentRoom();
  // Teams can be changed only on one's own seat, before being ready, in a team game of a friend
  // room with more than kMinRoomPlayers people. isMine() is false without a player, so the two
  // lines that use mayMove never read a null m_Player.
  const bool mayMove =
      isMine() && !ready && room.friendRoom && room.gameType == GameType::Team && room.playerCount > kMinRoomPlayers;
  setControlVisible("<btn>gotored", mayMove && m_Player->state.team == Team::Blue);
  setControlVisible("<btn>gotoblue", mayMove && m_Player->state.team == Team::Red);
}

void cRoomUserSlot::SetChat(std::string_view text) {
  // The earlier bubble goes first, so a quick second line replaces it instead of covering it.
  removeChildByTag(kBubbleTag);
  auto* bubble = createRoomTip("chatbox", "");
  if (!bubble) return;
  bubble->setMaxPopupSize(kBubbleLimit);
  bubble->resizeWithText(text);
  bubble->timeToSayGoodbye(kBubbleSeconds);
  addChild(bubble, kBubbleDepth, kBubbleTag);
}

void cRoomUserSlot::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cRoomUserSlot> kCommands{
      {"<btn>gotored", &cRoomUserSlot::changeTeam, Team::Red},
      {"<btn>gotoblue", &cRoomUserSlot::changeTeam, Team::Blue},
      {"<btn>slot_random", &cRoomUserSlot::openSeat},
      {"<btn>finvite", &cRoomUserSlot::invite},
      {"<btn>friend+", &cRoomUserSlot::askToBookmark},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

void cRoomUserSlot::changeTeam(Team team) {
  // Only asks; the team is stored when cRoomScene::onTeamsChanged() gets the answer.
  if (m_Player) cNet::sharedClass()->SendCS_SELECT_TEAM(m_Player->user.userNumber, team);
}

void cRoomUserSlot::openSeat() { cNet::sharedClass()->SendCS_SLOT_CHANGE(currentRoom().number, 0); }

// Opens the friend list and asks who is online, at most once per kHoldSeconds from this seat.
void cRoomUserSlot::invite() {
  if (!m_RoomScene) return;
  m_RoomScene->ShowFriendList(true);
  cRoomFriendListPopup* list = m_RoomScene->getFriendList();
  if (!list) return;
  list->setFriendLoginResetTimer(true);
  // The timer of an earlier request is still running, so the list is opened and held but nothing
  // is sent.
  if (getResetTimer()) return;
  cNet::sharedClass()->SendCS_ASK_LOGIN_FRIENDINFO();
  scheduleOnce(&cRoomUserSlot::resetTimer, cRoomFriendListPopup::kHoldSeconds);
}

void cRoomUserSlot::resetTimer() {
  // Looked up again, because the list or the room may have been closed while the timer ran.
  if (auto* list = m_RoomScene ? m_RoomScene->getFriendList() : nullptr) list->setFriendLoginResetTimer(false);
}

// The seat may change hands before the answer, so the question remembers whom it is about.
void cRoomUserSlot::askToBookmark() {
  if (!m_Player) return;
  const int64_t uid = m_Player->user.uid;
  // Captures the uid and not the slot, so the answer still works if the slot is gone or has
  // another player by then.
  const auto bookMarkMsgBox = [uid](Node*, const std::string& command) {
    playEffect(SE::Click);
    // The box is removed for either answer; only Yes sends the request.
    sceneManager().getCurScene()->removeChildByTag(cUtil::kBookmarkQuestionTag);
    if (command == cMessageBox::kYesButton) cNet::sharedClass()->SendCS_ADD_BOOKMARKFRIEND(uid);
  };
  cUtil::requestionBookMarking(m_Player->user.nickname.view(), uid, bookMarkMsgBox, true);
}

}  // namespace quenza
