/*
 * Sells a ticket for playing with friends, and holds a plain information popup beside it. The
 * price is read once from the catalogue when the popup is set up and compared with the player's
 * coins when the buy button is pressed.
 */
#include "room/waiting/play_ticket_popups.h"

#include "net/net.h"
#include "room/waiting/room_common.h"
#include "rules/item_info.h"
#include "shell/dialogs/message_box.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"

namespace quenza {
namespace {

constexpr auto kShortOfCoinsText = "s2091";

}  // namespace

bool cFriendPlayTicketPopup::InitFriendPlayTicketPopup() {
  const _ITEM_INFO* ticket = global().GetItemInfo(item_id::kFriendPlayTicket);
  // A ticket absent from the catalogue makes the popup fail before its price is read.
  if (!ticket || !initWithMultiSceneOfFile(kLobbyPopupFile, "playtiket_pop")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cFriendPlayTicketPopup::OnCommand);
  price_ = ticket->wholePrice();
  showButtonPrice(*this, *ticket);
  return true;
}

void cFriendPlayTicketPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  close();
  if (command != "<btn>okBtn") return;
  // Coins equal to the price are enough. With fewer, a message appears and no request is sent.
  if (myPlayer().GetHaveCoin() < price_) {
    cMessageBox::ShowMessageBox(BoxType::Ok, kShortOfCoinsText);
  } else {
    global().setSelectItemInfoUID(item_id::kFriendPlayTicket);
    cNet::sharedClass()->SendCS_BUY_QUENZA_ITEM_FRIEND_TICKET(myUser().userNumber, item_id::kFriendPlayTicket, 1);
  }
}

bool cPlayTicketInfoPopup::init() { return build(kLobbyPopupFile, "play_pop", "<btn>closeBtn"); }

}  // namespace quenza
