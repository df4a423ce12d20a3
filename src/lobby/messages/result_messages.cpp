// The server's refusals of the player's last request.
#include "lobby/lobby_scene.h"
#include "lobby/messages/lobby_messages.h"
#include "lobby/rank_display.h"
#include "net/net.h"
#include "platform/zantorq_manager.h"
#include "protocol/message_table.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/reward_replies.h"
#include "room/matching/ai_match_scene.h"
#include "room/matching/room_entry.h"
#include "room/waiting/room_scene.h"
#include "rules/item_info.h"
#include "rules/result_code_text.h"
#include "rules/room_rules.h"
#include "script/script_mgr.h"
#include "shell/box_texts.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "social/friends/friend_info_scene.h"
#include "social/gift_boxes/free_rondom_box_choice_popup.h"
#include "social/shop/shop_scene.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"

namespace quenza {
namespace {

// Undoes what a refused request had begun and tells the player the reason. onResult first releases
// a gift box draw and informs the script, then drops room refusals that nobody awaits, and last
// chooses the consequence by code. A refused room is either tried again through matching or given
// up, an expired or withdrawn account loses its connection, and codes without a case of their own
// end in an error box. The retry count, the awaited room answer and the login flag are shared
// through the global state.
constexpr auto kSendLimitText = "s2142";
constexpr auto kReceiveLimitText = "s2143";
constexpr auto kLoginExpiredText = "s1828";
constexpr int kMaxMatchRetries = 2;

VxString textIdOf(ResultCode code) { return cUtil::GetStringForResultCode(static_cast<int>(code)); }

// A login that is refused leaves no screen to go on with.
void showError(ResultCode code) {
  // The flag is set once a login is accepted, so a refusal before that takes the box that
  // disconnects.
  if (!global().getIsLogin()) {
    cMessageBox::ShowMessageBoxErrorDisconnect(textIdOf(code));
    return;
  }
  cMessageBox::ShowMessageBoxError(textIdOf(code), kNoticeTitle);
}

// The pending room request is dropped along with the message, so that it does not outlive its
// refusal.
void giveUpJoining(ResultCode code) {
  cNet::sharedClass()->dropRoomRequest();
  showError(code);
}

void matchAgain(ResultCode code) {
  // Refusals at a count of 0 and 1 ask again and raise it; at 2 the player gets the error instead.
  if (global().getAutoJoinCount() >= kMaxMatchRetries) return giveUpJoining(code);
  // A player who has left the match screen is neither matched again nor shown an error.
  if (currentSceneId() != SCENE::Match) return;
  global().setAutoJoinCount(global().getAutoJoinCount() + 1);
  RoomEntry::ask();
}

// Outside the match screen it was a friend's room, and no other one will do.
void refuseRoom(ResultCode code) {
  // An accepted invitation names one particular room, so it is not replaced by another even on the
  // match screen.
  const bool invited = global().getIsfriendInviteOK() || currentSceneId() != SCENE::Match;
  invited ? giveUpJoining(code) : matchAgain(code);
}

// The reason is stored first, because ShowKickMessage takes no argument. The match screen shows it
// at once, whereas a waiting room is left through OnOutRoom.
void leaveForLackOfTicket(KickReason reason) {
  global().SetSelfkickUserDescription(reason);
  if (currentSceneId() == SCENE::Match) global().ShowKickMessage();
  if (auto* room = sceneManager().current<cRoomScene>()) room->OnOutRoom();
}

void refusePurchase() {
  const _ITEM_INFO* item = global().GetItemInfoForSelectItemUID();
  // With no item selected there is nothing to explain, and the refusal passes silently.
  if (!item) return;
  // True only if the refused item is this ticket and the player cannot cover the stake without it.
  // Someone who still can stays and gets the shop's own error popup.
  const auto lacks = [&](ItemType ticket, int stake) { return item->type == ticket && !global().CheckTicket(stake); };
  if (lacks(ItemType::BusinessTicket, kBusinessStake)) return leaveForLackOfTicket(KickReason::NoBusinessTicket);
  if (lacks(ItemType::FirstClassTicket, kFirstClassStake)) return leaveForLackOfTicket(KickReason::NoFirstClassTicket);
  showShopPopUpHere(ShopPopupType::Error, item);
}

// The connection closes before the box appears, but the scene is left only from the box's
// callback.
void endExpiredLogin() {
  cNet::sharedClass()->closeGameServerSocket();
  cMessageBox::ShowMessageBox(BoxType::Ok, kLoginExpiredText, {}, [] { cNet::sharedClass()->DisConnectScene(); });
  cZantorqManager::Logout();
}

// Both withdrawal answers need the master connection closed, and differ only in the box passed in.
void showWithdrawalBox(cMessageBox* (*show)()) {
  cNet::sharedClass()->closeMasterServerSocket();
  show();
}

void abandonComputerMatch(ResultCode code) {
  // The clover goes back only if the match scene can still be found; it need not be the one on
  // top.
  if (const auto* start = sceneManager().find<cAiMatchScene>(SCENE::AiMatch)) start->returnClover();
  // Also clears the mark when the player was merely in a room already.
  global().setFaildAiMatchStart(code == ResultCode::ComputerMatchFailed);
  global().setMasterPlayerUID(myUser().uid);  // the loading screen waits to be led out
  cNet::sharedClass()->SendCS_ASK_OUTROOM();
}

struct ResultMessages {
  cLobbyScene& lobby;

  void onResult(const RequestResultReply& reply) {
    const ResultCode code = reply.code;
    Node* screen = sceneManager().getCurScene();
    auto* box = screen ? screen->getChildByTag<cFreeRondomBoxChoicePopup>(ScreenPopup::GiftBoxDraw) : nullptr;
    // Done for every code, so that a refusal of any kind releases the draw.
    if (box) box->giveUp();
    scriptMgr().CallFn("RequestRefused", static_cast<int>(code));
    // takeAnswer is asked only for room refusals, so other codes leave the awaited answer alone. A
    // refusal nobody waits for ends here, after the script has heard of it.
    if (refusesARoom(code) && !RoomEntry::takeAnswer(global().getAwaitedRoomAnswer())) return;
    switch (code) {
      case ResultCode::CloseItemPopups: return abandonGiftBox(code);
      case ResultCode::InventoryFull: cMessageBox::ShowMoveInventory(); return;
      case ResultCode::NotEnoughMoney: return refusePurchase();
      case ResultCode::CloverSendLimit: return showLimit("alert1", kSendLimitText, OptionId::SocialPointSendLimit);
      case ResultCode::CloverReceiveLimit:
        return showLimit("alert2", kReceiveLimitText, OptionId::SocialPointReceiveLimit);
      case ResultCode::WithdrawalPending: return showWithdrawalBox(cMessageBox::ShowMessageWithDrawalRollback);
      case ResultCode::AccountWithdrawn: return showWithdrawalBox(cMessageBox::ShowMessageWithDrawal2);
      case ResultCode::RoomUnavailable: return refuseRoom(code);
      case ResultCode::AlreadyInRoom:
        // The same code answers two requests, and the computer match flag tells which was made.
        return global().getAiPlayFlag() ? abandonComputerMatch(code) : giveUpJoining(code);
      case ResultCode::MatchedRoomGone: return matchAgain(code);
      case ResultCode::LoginExpired: return endExpiredLogin();
      case ResultCode::ComputerMatchFailed: return abandonComputerMatch(code);
      case ResultCode::PlainNotice:
      case ResultCode::PlatformNotice: cMessageBox::ShowMessageBox(BoxType::Ok, textIdOf(code)); return;
      case ResultCode::ChannelUnavailable:
      case ResultCode::ChannelFull:
      case ResultCode::ChannelMoveFailed: return giveUpJoining(code);
      default: return showError(code);
    }
  }

  void abandonGiftBox(ResultCode code) {
    // The code does not say how far the gift box had got, so all three of its popups are removed.
    for (const auto popup : {ScreenPopup::GiftBoxOffer, ScreenPopup::GiftBoxDraw, ScreenPopup::GiftBoxPrize}) {
      lobby.removeChildByTag(popup);
    }
    showError(code);
  }

  void showLimit(std::string_view layout, std::string_view text, OptionId limit) {
    auto* alert = CCVxResizablePopupEx::simplePopup(kGiftFile, layout, false, ePopupOpenActionType::UnfoldVertically);
    // Without its layout the alert is left out, and the limit is not reported another way.
    if (!alert) return;
    alert->m_bCloseOnInsideTouch = alert->m_bCloseOnOutsideTouch = true;
    // The number comes from the option data and is filled into the text, so the string need not
    // change with the limit.
    alert->resizeWithText(trf(text, global().GetOptionData(0, limit)));
    lobby.getRoot()->addChild(alert, LobbyDepth::Alert);
  }

  void onFriendBusy(const InvitedFriendBusyReply& reply) {
    cFriendInfoScene* row = rowOf(global().GetFriendInfo(reply.friendUid));
    auto* room = sceneManager().current<cRoomScene>();
    // The mark needs a row for the friend and a waiting room whose friend list is open; otherwise
    // the answer is dropped.
    if (row && room && room->CheckFriendList()) row->ShowInviteBusy();
  }
};

}  // namespace

// Both handlers share one table, built on the first packet.
void receiveResultMessage(cLobbyScene& lobby, Packet& packet) {
  static const MessageTable<ResultMessages> kTable{&ResultMessages::onResult, &ResultMessages::onFriendBusy};
  ResultMessages messages{lobby};
  kTable.dispatch(messages, packet);
}

}  // namespace quenza
